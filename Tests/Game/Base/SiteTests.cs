/*
 * Each test begins with the site that OpenASite unlocks, then closes the game, moves a clock, pays
 * gems or changes the base, and compares the state and the time left. CloseFor takes the seconds
 * the game stays shut and, if wanted, a shift of the date or the time zone. Expected times allow a
 * margin, because the game also runs for a moment around each check.
 */
using Game;
using Template;

namespace Tests.Game.Base;

/// <summary>Areas under construction, whatever happens to the game and its clocks.</summary>
public class SiteTests : LineTest
{
    private const string Area = "Area_Water";

    /// <summary>
    /// Looked up at each use, so after a restart it gives the building of the game that runs then.
    /// </summary>
    private Building Site => Lot(Area);

    [SetUp]
    public void OpenASite()
    {
        StartGame();
        Base.DebugUnlockArea(Area);
        PlayFor(2);
        // With more than 20 seconds in total, the site is still unfinished after these 2 seconds
        // and a closure of 5.
        Assert.That((Site.BuildState, Site.constructionParent!.Active, Site.TotalBuildTime > 20), Is.EqualTo((Building.BuildingState.Building, true, true)));
    }

    [Test]
    public void ItGoesOnWhileTheGameIsClosedAndOpensByItself()
    {
        var left = Site.RemainingBuildTime;
        CloseFor(5);
        Assert.That(Site.RemainingBuildTime, Is.EqualTo(left - 5).Within(1));

        PlayFor(Site.RemainingBuildTime + 1.5);
        Assert.That((Site.BuildState, Site.builtParent!.Active, Site.constructionParent!.Active), Is.EqualTo((Building.BuildingState.Built, true, false)));
        var soldier = Soldier(Site.exitPosition);
        // With the exercise area marked as visited, the search is expected to choose the new one.
        soldier.AreasVisited.Add(AreaId.Area_Excercise);
        soldier.SearchNextBuilding();
        Assert.That(soldier.TargetQueue.Live?.Building, Is.EqualTo(Site), "The next soldiers go there.");
    }

    [Test]
    public void ItIsFinishedWhenItsTimeRanOutMeanwhile()
    {
        // About 28 hours, far beyond the time the work needs.
        CloseFor(1e5);

        Assert.That((Site.BuildState, Buildings.BuiltBuildings.Contains(Site)), Is.EqualTo((Building.BuildingState.Built, true)));
    }

    [TestCase(-86400)]
    [TestCase(-86400 * 400)]
    public void AClockSetBackBeginsTheWorkAnewAndItEnds(double dateMoved)
    {
        CloseFor(5, dateMoved);
        // A start that lies a day ahead would count as -86400 seconds of work and leave more than
        // the total, which the upper bound catches.
        Assert.That(Site.RemainingBuildTime, Is.InRange(0, Site.TotalBuildTime));
        Assert.That(Site.GetRushBuildCost(), Is.GreaterThanOrEqualTo(0));

        // And once more in the open game.
        Host.Clock.Wall = Host.Clock.Wall.AddSeconds(dateMoved);
        // The work may begin anew when the clock jumps, so the whole build time is played and not
        // just the rest.
        PlayFor(Site.TotalBuildTime + 2.5);
        Assert.That(Site.BuildState, Is.EqualTo(Building.BuildingState.Built));
    }

    [TestCase(-9)]
    [TestCase(9)]
    public void AFlightToAnotherTimeZoneChangesNothing(int hours)
    {
        var left = Site.RemainingBuildTime;
        CloseFor(5, hoursFlown: hours);
        // Nine hours taken for time passed would be 32400 seconds; only the 5 of the closure may
        // count.
        Assert.That(Site.RemainingBuildTime, Is.EqualTo(left - 5).Within(1));
    }

    [Test]
    public void AnUnreadableStartCountsAsNone()
    {
        // The text is no date, so the reopened site must have its full time left.
        Base.SaveGameManager.SetString($"{Area}_time", "yesterday");
        CloseFor(0);

        Assert.That(Site.BuildState, Is.EqualTo(Building.BuildingState.Building));
        Assert.That(Site.RemainingBuildTime, Is.EqualTo(Site.TotalBuildTime).Within(3));
    }

    [Test]
    public void TheOfficeCallsWithinASecondWhenTheNextAreaCanBePaid()
    {
        var arrow = Host.Scenes.Find<Management>()!.arrow!;
        StopTheBus();
        // One coin short of the price keeps the arrow hidden, and one coin more must show it. Each
        // wait is a little over a second, as the call may take that long.
        Base.Currency = Lot(nameof(AreaId.Area_ObstacleCourse)).UnlockCost - 1;
        PlayFor(1.1);
        Assert.That(arrow.Active, Is.False);
        Base.Currency++;
        PlayFor(1.1);
        Assert.That(arrow.Active);
    }

    [Test]
    public void NobodyIsRemindedOfItInTheNextBase()
    {
        Assert.That(Reminders(), Is.EqualTo(1));
        Base.SelectWorld(1);
        Steps(2);
        Assert.That(Reminders(), Is.Zero);

        static int Reminders() => Host.Device.Notifications.Waiting.Count(static one => one.Channel == BuildingsController.ConstructionNotificationChannel);
    }

    [Test]
    public void GemsFinishItAtOnceIfThereAreEnough()
    {
        var price = Site.GetRushBuildCost();
        Assert.That(price, Is.GreaterThan(0));
        Base.HardCurrency = price - 1;
        // The tuple is evaluated from left to right, so state and gems are read after the attempt.
        // A refusal must take nothing.
        Assert.That((Buildings.RushBuildingCompletion(Site), Site.BuildState, Base.HardCurrency), Is.EqualTo((false, Building.BuildingState.Building, price - 1d)));

        Base.HardCurrency = price;
        Assert.That((Buildings.RushBuildingCompletion(Site), Site.BuildState, Base.HardCurrency), Is.EqualTo((true, Building.BuildingState.Built, 0d)));
        Assert.That(Buildings.RushBuildingCompletion(Site), Is.False, "Nothing is left to finish.");
    }
}
