/*
 * Plays mission ends in the opened game and checks when the toast about them appears, what it says
 * and in which order. Begin opens the game and looks up two missions. The tests then end them by
 * calling the war controller directly, without landing troops, while a menu, the welcome or a
 * restart comes in between. ExpectToast reads the toast and also closes it, so two calls in a row
 * demand two toasts in that order.
 */
using Game;
using Game.Services;
using Tests.Game.Hud;
using State = Template.IdleTemplateGameManager.MenuState;

namespace Tests.Game.War;

/// <summary>The toast at a mission's end, and what may be in its way.</summary>
public class MissionEndTests : HudTest
{
    private WarMission first = null!, second = null!;

    private GameMenuController Menus => Base.GameMenuController!;
    private WarController War => Base.WarController!;

    [SetUp]
    public void Begin()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        OpenGame();
        FindMissions();
    }

    /// <summary>
    /// Needed again after a restart: SameAs compares references, so the fields must hold missions
    /// of the controller that runs by then.
    /// </summary>
    private void FindMissions() => (first, second) = (War.GetMission("region_01"), War.GetMission("region_02"));

    /// <summary>The toast tells how a mission ended, and its button leads on.</summary>
    private void ExpectToast(WarMission mission, bool isWon)
    {
        // This only says that some menu is open. The cast below throws if it is not the toast.
        StepUntil(() => Menus.MenuFullyOpened, Frame);
        var toast = (DominationToast)Menus.CurrentMenu!;
        Assert.That((toast.Object.FindNamed("Won")!.Active, toast.Object.FindNamed("Lost")!.Active), Is.EqualTo((isWon, !isWon)));
        Assert.That((isWon ? toast.missionName : toast.missionLostName)!.text, Is.EqualTo(Base.Localise(mission.ID, "domination")));
        PlayFor(1);
        Finger.Tap(toast.closeButton!, 2, 2);
        Assert.That(Menus.MenuOpen, Is.False);
    }

    [Test]
    public void APrizeWaitsForTheMenuInItsWay()
    {
        first.Start(Base);
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        War.MissionCompleted(first);
        PlayFor(2);
        Assert.That(Menus.CurrentMenu, Is.InstanceOf<WorldMap>());

        Menus.CurrentMenu!.Close();
        ExpectToast(first, isWon: true);
        Assert.That(first.RewardWaits, Is.False);
        // A prize that was told but still counted as waiting would open its toast again within
        // these seconds.
        PlayFor(2);
        Assert.That(Menus.MenuFullyClosed);
    }

    /// <summary>Between its two pages no popup is open, with a video or without.</summary>
    [Test]
    public void APrizeWaitsForTheWholeWelcome([Values] bool ownsNoAdverts)
    {
        StepUntil(() => Base.OfflineEarningsAdvertAvailable, Frame);
        Base.DebugNoAds = ownsNoAdverts;
        Outside.Here.Adverts.UnseenSeconds = 3;
        first.Start(Base);
        Hud.OnOnline(10800, new(Base, 100), 180_000, 10800);
        War.MissionCompleted(first);
        Press(Nodes.offlineReward.multiplierButton);
        StepUntil(() => Hud.CurrentMenuState == State.OfflineRewards2, Frame);
        PlayFor(1);
        // Neither flag shows that the welcome is still going on, so a toast that relied on these
        // two alone would open here, between the pages.
        Assert.That((Menus.MenuFullyClosed, Base.Busy), Is.EqualTo((true, false)));

        Press(Nodes.offlineReward.collectButton);
        ExpectToast(first, isWon: true);
    }

    [Test]
    public void EachEndIsToldAndAPrizeHidesNoOtherMission()
    {
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        first.Start(Base);
        War.MissionCompleted(first);
        second.Start(Base);
        PlayFor(3);
        // The toast of the first mission is still held back by the map, yet the HUD must already
        // count for the second one, from 0.
        Assert.That(Base.WarHUD!.troopsCount!.text, Is.EqualTo($"0 / {second.RequiredTroops}"));

        // Two ends now wait behind the map, and they must be told in the order in which they
        // happened.
        War.MissionFailed(second);
        Menus.CurrentMenu!.Close();
        ExpectToast(first, isWon: true);
        ExpectToast(second, isWon: false);
    }

    [Test]
    public void APrizeAndARunningMissionSurviveARestart()
    {
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        first.Start(Base);
        PlayFor(3);
        War.MissionCompleted(first);
        second.Start(Base);
        PlayFor(3);

        Base.RestartTemplate();
        WaitForStart();
        Assert.That(Menus.MenuOpen, Is.False, "The splash is seen first.");
        FindMissions();
        Assert.That(War.CurrentMission, Is.SameAs(second));
        ExpectToast(first, isWon: true);
    }
}
