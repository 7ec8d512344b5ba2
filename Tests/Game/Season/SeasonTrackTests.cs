using Game;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Game.Season;

public class SeasonTrackTests : LineTest
{
    /// <param name="stars">Earned before the menu opens.</param>
    /// <param name="claimed">How many free rewards are the player's already.</param>
    private SeasonalPassMenu OpenMenu(int stars = 0, int claimed = 0)
    {
        // Ten days before the ghosts leave.
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1795910399 - 10 * 86400);
        StartGame();
        if (stars > 0)
            Base.SeasonalPassManager.ChangeCurrentPointsValue(stars, false);
        for (var tier = 0; tier < claimed; tier++)
            Base.SeasonalPassManager.ClaimReward(tier, false);
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(2);
        return (SeasonalPassMenu)Base.GameMenuController!.CurrentMenu!;
    }

    [Test]
    public void TiersReachedBehindAnotherTabAreCelebratedOnTheTrack()
    {
        var menu = OpenMenu();
        var season = Base.SeasonalPassManager;
        var reached = new List<int>();
        foreach (var (i, step) in menu.Steps.Index())
            step.IsReached += () => reached.Add(i + 1);

        menu.TabButtonPressed(1);
        season.SkipToNextTierStartPoint();
        season.SkipToNextTierStartPoint();
        PlayFor(2);
        Assert.That(reached, Is.Empty, "Nobody would see it.");

        menu.TabButtonPressed(0);
        PlayFor(3);
        Assert.That(reached, Is.EqualTo(new[] { 2, 3 }));
        Assert.That((menu.Steps[2].Fillbar!.fillAmount, menu.Steps[2].freeReward!.lockedShadow!.Active), Is.EqualTo((1f, false)));
    }

    [TestCase(0)]
    [TestCase(11)]
    [TestCase(24)]
    public void TheFirstWaitingRewardIsInSight(int tier)
    {
        var menu = OpenMenu(stars: 2000, claimed: tier);
        var track = (BoxTransform)menu.tierCheckpointsParent!.Transform;
        var step = (BoxTransform)menu.Steps[tier].Transform;
        var middle = track.LocalPosition.Y + step.LocalPosition.Y + step.Area.Centre.Y;
        Assert.That(middle, Is.InRange(track.ParentBox!.Area.Y, track.ParentBox.Area.Maximum.Y));
    }

    [Test]
    public void OrdersOpenWhereThePlayerHasSomethingToDoAndStayWhereHeLeavesThem()
    {
        var menu = OpenMenu();
        var season = Base.SeasonalPassManager;
        for (var i = 0; i < 100; i++)
            season.SoftCurrencyPurchaseMade(-1);
        foreach (var order in (string[])["daily_gold_purchase", "season_gold_purchase_1", "season_gold_purchase_2", "season_login_1"])
        {
            season.QuestClaimed(Base.SeasonalPassQuests.Find(one => one.UniqueId == order)!);
            PlayFor(.2);
        }

        Assert.That(InSight(1), Does.Contain("daily_login"), "It waits at the end of the list.");
        Assert.That(InSight(2)[0], Is.EqualTo("season_gold_purchase_3"), "Nothing can be claimed, and this comes next.");

        menu.seasonalSection!.GetBelow<ScrollView>()!.VerticalPosition = 1;
        InSight(1);
        Assert.That(InSight(2)[0], Is.EqualTo("season_gold_purchase_1"), "The player wanted to see it.");

        menu.Close();
        PlayFor(1);
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(1);
        Assert.That(InSight(2)[0], Is.EqualTo("season_gold_purchase_3"));

        string[] InSight(int tab)
        {
            menu.TabButtonPressed(tab);
            PlayFor(.1);
            var rows = tab == 1 ? menu.dailiesContentParent! : menu.seasonalsContentParent!;
            var view = ((BoxTransform)rows.Transform).ParentBox!.OnScreen();
            return
            [
                .. rows.GetAllBelow<SeasonalPassQuestCell>().Where(cell => cell.OnScreen().Minimum.Y > view.Minimum.Y - 1 && cell.OnScreen().Maximum.Y < view.Maximum.Y + 1)
                    .OrderBy(static cell => cell.Object.SiblingIndex).Select(static cell => cell.questData.UniqueId),
            ];
        }
    }

    [Test]
    public void OrdersSayWhatToDo()
    {
        var menu = OpenMenu();
        foreach (var tab in (ReadOnlySpan<int>)[1, 2])
        {
            menu.TabButtonPressed(tab);
            var words = menu.Object.GetAllBelow<SeasonalPassQuestCell>().SelectMany(static cell => new[] { cell.titleText!.text, cell.descriptionText!.text }).ToArray();
            Assert.That(words, Is.Not.Empty.And.All.Not.Contains("_"), "A key that no sheet knows stands there as it is.");
        }
    }

    [Test]
    public void TheNextOrderOfAChainStandsBehindTheClaimedOne()
    {
        var menu = OpenMenu();
        menu.TabButtonPressed(2);
        PlayFor(.2);
        var before = Orders();
        Assert.That(before, Is.EqualTo(Base.SeasonalPassManager.SeasonalQuests.Select(static order => order.UniqueId)), "In the list's order.");
        for (var i = 0; i < 100; i++)
            Base.SeasonalPassManager.AdWatched();
        PlayFor(.2);
        var place = Array.FindIndex(before, static order => order.Contains("adverts"));

        Finger.Tap(menu.Object.GetAllBelow<SeasonalPassQuestCell>().Single(cell => cell.questData.UniqueId == before[place]).buyButton!, down: 2);
        PlayFor(.5);

        var after = Orders();
        Assert.That(after[place + 1], Does.Contain("adverts"));
        Assert.That(after.Where((_, index) => index != place + 1), Is.EqualTo(before));

        string[] Orders() =>
            [.. menu.seasonalsContentParent!.GetAllBelow<SeasonalPassQuestCell>().OrderBy(static cell => cell.Object.SiblingIndex).Select(static cell => cell.questData.UniqueId)];
    }

    [TestCase(75, "75/102", .25f)]
    [TestCase(66, "66/102", 0f, TestName = "A tier that was just reached begins with an empty bar")]
    public void TheBarShowsTheStarsOfItsTier(int stars, string sum, float share)
    {
        var menu = OpenMenu(stars);

        Assert.That((menu.currencyValueText!.text, menu.tierProgressSmall!.fillAmount), Is.EqualTo((sum, share)));
    }
}
