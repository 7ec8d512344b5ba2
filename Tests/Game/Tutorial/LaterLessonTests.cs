/*
 * Checks the later lessons, which speak without holding the player. Begin starts the game with the
 * named lessons open and the rest complete, and Tell takes one lesson through its whole course. A
 * lesson needs its situation, enough coins, a free view and no menu on top. Since a change of
 * currency makes the controller look again, many tests add a single coin just before they ask
 * whether a lesson is active. The remaining tests cover interruptions, touches, and players who
 * already did what the lesson teaches.
 */
using System.Numerics;
using Game;
using Halvik.Helper;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

/// <summary>After the first lesson the sergeant only tells, and everything can be pressed meanwhile.</summary>
public class LaterLessonTests : LineTest
{
    private static readonly Vector2 wide = new(1280, 720), tall = new(540, 960);

    private TutorialController Lessons => Base.TutorialController!;

    [Test]
    public void EachComesWithItsCoinsAndGoesByItself([Values] bool isWide)
    {
        Host.Drawing.ScreenSize = isWide ? wide : tall;
        StartGame();
        TutorialController.SkipsLessons = false;
        StopTheBus();
        PlayFor(1);
        var mission = Base.WarController!.GetMission("region_01");

        // The calls share one game and build on each other: the mission started for the boat gets
        // its troops in the seats lesson, and areas unlocked on the way stay open.
        Tell("value", "open_building", 25, seconds: 20);
        Tell("farewell", "troops_leave", 1, () =>
        {
            var parade = Host.Scenes.Find<RegimentController>()!;
            for (var i = 0; i < 15; i++)
                parade.AddToRegiment(Soldier(parade.Transform.Position));
            // Fifteen soldiers are enough to fill the parade. The lesson speaks of troops that
            // leave, so they must have been sent off first.
            StepUntil(() => parade.HasSentOff, Frame);
        }, pointsAtPlace: false);
        Tell("launch", "launch_boat", 1, () =>
        {
            mission.Start(Base);
            Base.WarBoatsController!.Boats[0].ReadyToLaunch();
        });
        Tell("area", "open_areas", Base.GetAreaUnlockCost(nameof(AreaId.Area_ObstacleCourse)), pointsAtPlace: false);
        // The cost is worked out before Tell runs, and so before the area is unlocked inside it.
        Tell("gate", "open_gate_menu", Base.GetUpgradeCost(IdleUpgrade.Input3Modifier), () => Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse)));
        Tell("view", "turn_wheel", 1, pointsAtPlace: false);
        Tell("seats", "more_seats", 2000, () => mission.AddTroops(1));
        Tell("bus", "more_recruits", Base.GetUpgradeCost(IdleUpgrade.InputCapacity1, nameof(AreaId.BusStop)), () => Base.DebugUnlockArea(nameof(AreaId.Area_Battlefield)));
    }

    /// <summary>The view shows what was just bought, and only then what the sergeant speaks of.</summary>
    [Test]
    public void HeWaitsUntilTheViewHasArrived()
    {
        Begin("gate");
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        Base.FocusOnBuilding(AreaId.Area_ObstacleCourse, false);
        // The camera is still on its way to the new area after half a second, so even 5000 coins
        // must not start the lesson.
        PlayFor(.5);
        Base.Currency = 5000;
        Assert.That(TutorialController.active, Is.False);

        PlayFor(1);
        // The coins are already enough. Adding one makes the controller look again now that the
        // view has arrived.
        Base.Currency += 1;
        PlayFor(2);

        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("gate"));
        // On a screen 720 high the lane has to lie between 310 and 410, close to the middle.
        Assert.That(Base.MainCam!.ToScreen(ObjectNamed("Lane 2").Transform.Position).Y, Is.EqualTo(wide.Y / 2).Within(50));
    }

    [Test]
    public void WhoeverHasSentABoatNeedsNoLesson()
    {
        Begin("launch");
        Base.WarController!.GetMission("region_01").Start(Base);
        var duck = Base.WarBoatsController!.Boats[0];
        duck.ReadyToLaunch();
        // The boat is sent before the coin prompts a look, so the launch lesson has lost its
        // reason.
        duck.hud!.OnLaunch();
        Base.Currency += 1;
        Assert.That(TutorialController.active, Is.False);
    }

    /// <summary>It hangs in the air, so the view decides what lies behind it. Some press the rings, others the arrow itself.</summary>
    [TestCase(true, false, 0)]
    [TestCase(true, true, 0)]
    [TestCase(false, false, 0)]
    [TestCase(true, false, 6)]
    [TestCase(false, false, 6)]
    public void TheArrowOfAFullBoatLeadsToTheButtonThatSendsItOff(bool isWide, bool isTurned, float above)
    {
        Begin("launch");
        Host.Drawing.ScreenSize = isWide ? wide : tall;
        if (isTurned)
        {
            Base.GoToHarbour();
            PlayFor(1.5);
            // Both fingers move 160 to the right and stay 200 apart, which turns the view without
            // zooming.
            Host.Input.Press(0, new(300, 360));
            Host.Input.Press(1, new(500, 360));
            Steps(1);
            Host.Input.Move(0, new(460, 360));
            Host.Input.Move(1, new(660, 360));
            Steps(1);
            Host.Input.Release(0, new(460, 360));
            Host.Input.Release(1, new(660, 360));
        }
        Base.WarController!.GetMission("region_01").Start(Base);
        var duck = Base.WarBoatsController!.Boats[0];
        duck.ReadyToLaunch();
        PlayFor(5.5);
        // The wait before this leaves the view untouched long enough, and the coin then starts the
        // lesson.
        Base.Currency += 1;
        PlayFor(2);
        // Makes sure that the two fingers really turned the camera, or the turned case would test
        // nothing new.
        Assert.That(Base.MainCam!.Transform.EulerAngles.Y > 90, Is.EqualTo(isTurned));

        var pressed = Base.MainCam.ToScreen(Lessons.arrow!.Transform.Position + Vector3.UnitY * above);
        // The point is found in the world and then projected, so the tap lands where this view
        // shows the arrow.
        Finger.Tap(new Vector2(pressed.X, pressed.Y), down: 2, after: 30);

        Assert.That((duck.CurrentState, TutorialController.active), Is.EqualTo((WarBoat.State.Traveling, false)), "and then nothing more is to be said");
    }

    [Test]
    public void WhoeverHasDoneItIsNotTold([Values("bus", "gate", "seats", "view")] string lesson, [Values] bool hasDone)
    {
        Begin(lesson);
        // The needs of all four lessons are met here whichever is tested, so whether the player
        // has done it is the sole difference between the two runs.
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        Base.DebugUnlockArea(nameof(AreaId.Area_Battlefield));
        Base.WarController!.GetMission("region_01").Start(Base);
        Base.WarController.AddTroops(1);
        // The view is touched in both runs. Dragging therefore must not count as having turned the
        // wheel, or the view lesson would not start when hasDone is false.
        DragTheView();
        Base.Currency = 1e6;
        if (hasDone)
            Do();
        // Six seconds let the touch above fade, since a recent one holds a lesson back.
        PlayFor(6);
        Base.Currency += 1;
        Assert.That(TutorialController.active, Is.EqualTo(!hasDone));

        void Do()
        {
            switch (lesson)
            {
                case "bus": Base.Upgrade(IdleUpgrade.InputCapacity1, nameof(AreaId.BusStop)); break;
                case "gate": Base.Upgrade(IdleUpgrade.Input3Modifier); break;
                case "seats": Base.Upgrade(IdleUpgrade.DominationBoatCapacity1, "dboat_01"); break;
                default: Host.Input.TurnWheel(-2); break;
            }
        }
    }

    /// <summary>He ends at once when something lies over the base, and what was seen of him counts together.</summary>
    [TestCase("a menu")]
    [TestCase("a popup")]
    [TestCase("the store")]
    [TestCase("the store's thanks")]
    [TestCase("a message")]
    [TestCase("a video")]
    public void AHintComesAgainUntilItWasRead(string between)
    {
        Begin("gate");
        StopTheBus();
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        Base.Currency = 5000;
        // Kept, because the controller's current phase may change while the same hint has to be
        // checked later.
        var hint = Lessons.CurrentPhase!;
        // Two seconds are too short for the hint to count as read, but they must be remembered.
        PlayFor(2);
        IDisposable? video = null;
        switch (between)
        {
            case "a menu": Base.OpenPanel("WorldMap"); break;
            case "a popup": Base.ShowPopup("", new SceneObject("Content")); break;
            case "the store": Base.ShowIapStorePanel(); break;
            case "the store's thanks": Base.PurchaseManager.ShowDialog(PurchaseManager.DialogMode.Success, ApplicationConfiguration.BuildIdentifier + ".mma", null, null, null); break;
            case "a message": Base.ShowMessage("", "", ""); break;
            default: video = Base.SetBusy(); break;
        }
        // A single frame has to be enough to remove the arrow and the words.
        Steps(1);
        Assert.That((TutorialController.active, Lessons.arrow!.Active, Lessons.tutorialNode!.Active, hint.Complete), Is.EqualTo((false, false, false, false)));

        // Time under the cover must not count as reading.
        PlayFor(3);
        video?.Dispose();
        // The video has already been ended by Dispose. The other covers are closed by this.
        Finger.Escape();
        PlayFor(5);
        Base.Currency += 1;
        Assert.That(TutorialController.active);
        PlayFor(.5);
        Assert.That((Lessons.Speaks, hint.Complete), Is.EqualTo((true, false)));
        // The hint has now been seen for about 1.5 seconds since it came back, less than the 2
        // that were not enough before. It completes because both spells are added up, to about
        // 3.5.
        PlayFor(1);
        Assert.That((Lessons.Speaks, hint.Complete), Is.EqualTo((true, true)), "so a restart doesn't bring it back");
    }

    [Test]
    public void ATouchSendsTheArrowAwayWithTheWords()
    {
        Begin("gate");
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        Base.Currency = 5000;
        PlayFor(1);
        // After one second the words count as unread, so this touch must leave them and the arrow
        // in place. The same touch a second later sends both away.
        DragTheView();
        Assert.That((Lessons.Speaks, Lessons.arrow!.Active), Is.EqualTo((true, true)), "Nobody has read them yet.");

        PlayFor(1);
        DragTheView();
        Assert.That((Lessons.Speaks, Lessons.arrow.Active), Is.EqualTo((false, false)));
        // The words vanish at once, but the lesson may need a moment more to end.
        PlayFor(1);
        Assert.That(TutorialController.active, Is.False);
    }

    /// <summary>He may be watching what he has just sent off.</summary>
    [Test]
    public void TheViewIsLeftToWhoeverHasJustTouchedIt()
    {
        Begin("gate");
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        DragTheView();
        // The coins come 4.5 seconds after the touch and start nothing. One second later a single
        // coin does, so the quiet time ends between 4.5 and 5.5 seconds.
        PlayFor(4.5);
        Base.Currency = 5000;
        Assert.That(TutorialController.active, Is.False);

        PlayFor(1);
        Base.Currency += 1;
        Assert.That(TutorialController.active);
    }

    /// <summary>However long he leaves the yard alone, and whatever else he opens first.</summary>
    [Test]
    public void HeSpeaksOfTheButtonOnceThePlayerHasItBeforeHim()
    {
        // Both lessons are left open, because the hold lesson is to follow the value lesson.
        Begin("value", "hold");
        StopTheBus();
        Base.Currency = 30;
        // Long enough for the value lesson to come and go. The hold lesson must stay silent
        // meanwhile, as its button is not on the screen.
        PlayFor(24);
        Assert.That((Lessons.Phases.Single(phase => phase.name == "value").Complete, TutorialController.active), Is.EqualTo((true, false)));

        foreach (var other in (ReadOnlySpan<string>)["WorldMap", nameof(AreaId.BusStop)])
        {
            Open(other);
            Assert.That(TutorialController.active, Is.False, $"{other}: there is no such button");
            Base.GameMenuController!.CloseMenu();
            PlayFor(1);
        }
        Open(nameof(AreaId.Area_Excercise));
        // Compares the words actually shown, so another lesson starting here would not pass.
        Assert.That((Lessons.tutorialText!.text, Lessons.canvasListener!.toHide!.ActiveInHierarchy), Is.EqualTo((Base.Localise("hold_value", "ftue"), true)));

        Base.GameMenuController!.CloseMenu();
        PlayFor(1.5);
        Assert.That(TutorialController.active, Is.False, "nothing is said over the open base");
    }

    /// <summary>"Hold the button!" must not stand beside buttons that cost money.</summary>
    [Test]
    public void HeIsSilentWhileTheStoreOrAPopupLiesOverTheButton([Values] bool isStore)
    {
        Begin("hold");
        Base.OpenPanel(AreaId.Area_Excercise);
        // The first cover comes before the sergeant has spoken and must keep him from starting.
        // The second comes while he speaks and must silence him.
        Cover();
        Finger.Escape();
        Base.Currency += 1;
        Assert.That(TutorialController.active);
        Cover();

        void Cover()
        {
            if (isStore)
                Base.ShowIapStorePanel();
            else
                Base.ShowPopup("", new SceneObject("Content"));
            PlayFor(1);
            // Without this the test might pass merely because nothing had made the controller
            // look.
            Base.Currency += 1;
            Assert.That(TutorialController.active, Is.False);
        }
    }

    /// <summary>His words come while the first coins are spent, and go while the finger still rests there.</summary>
    [Test]
    public void WhoeverHoldsTheButtonGoesOnBuyingWhileHeSpeaksOfIt()
    {
        Begin("value", "hold");
        StopTheBus();
        // So many coins that the purchases never stop for lack of them.
        Base.Currency = 1e12;
        PlayFor(4);
        Base.OpenPanel(AreaId.Area_Excercise);
        PlayFor(1.3);

        // The finger goes down on the centre of the button and is not lifted in this test, so a
        // lesson that swallowed the touch would show in the levels below.
        Finger.Hold(Base.GameMenuController!.CurrentMenu!.Cells.First(cell => cell.idleUpgrade == IdleUpgrade.Product).buyButton!.OnScreen().Centre);
        // The level must pass 20 after six seconds and 120 after twelve, so buying has to go on
        // through the words and after them.
        foreach (var levels in (ReadOnlySpan<int>)[20, 120])
        {
            PlayFor(6);
            Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Product, nameof(AreaId.Area_Excercise)), Is.GreaterThan(levels));
        }
        Assert.That(Lessons.AllTutorialsDone);
    }

    /// <summary>
    /// Names that parse as an area open that area's panel, and others are passed on as panel names.
    /// The second played lets a due lesson begin.
    /// </summary>
    private void Open(string menu)
    {
        if (Enum.TryParse<AreaId>(menu, out var area))
            Base.OpenPanel(area);
        else
            Base.OpenPanel(menu);
        PlayFor(1);
    }

    /// <summary>
    /// A short drag of 20 to the right, which counts as a touch of the view but hardly moves it.
    /// </summary>
    private static void DragTheView()
    {
        Finger.Drag(new(640, 500), new(660, 500), 1);
        Finger.Lift(new(660, 500));
    }

    /// <summary>All other lessons have been given.</summary>
    private void Begin(params string[] lessons)
    {
        Host.Drawing.ScreenSize = wide;
        StartGame();
        TutorialController.SkipsLessons = false;
        // Set after the start, so it overrides whatever progress the game began with.
        foreach (var phase in Lessons.Phases)
            phase.Complete = !lessons.Contains(phase.name);
        PlayFor(1);
    }

    /// <summary>
    /// Takes one lesson through its course: silent over a menu, silent with one coin too few,
    /// started by the exact price, and gone after about the given seconds without any press.
    /// </summary>
    private void Tell(string name, string words, double coins, Action? happens = null, bool pointsAtPlace = true, double seconds = 8)
    {
        var lesson = Lessons.Phases.Single(phase => phase.name == name);
        Base.OpenPanel("WorldMap");
        PlayFor(1);
        // The hold lesson stays open as well. It must not push itself forward in place of the one
        // under test.
        foreach (var phase in Lessons.Phases)
            phase.Complete = phase != lesson && phase.name != "hold";
        happens?.Invoke();
        // More than enough coins, so the open menu is what keeps the lesson back. Afterwards one
        // coin is missing, so the price alone does.
        Base.Currency = coins + 1;
        Assert.That(TutorialController.active, Is.False, $"{name}: over a menu");
        Base.Currency = coins - 1;
        Base.GameMenuController!.CloseMenu();
        PlayFor(1);
        Assert.That(TutorialController.active, Is.False, $"{name}: too early");

        // The price itself is enough, and the lesson starts with the assignment, before any frame
        // is played.
        Base.Currency = coins;
        Assert.That(Lessons.CurrentPhase.Live, Is.EqualTo(lesson), name);
        PlayFor(1.5);
        Assert.That((Lessons.canvasListener!.toHide!.ActiveInHierarchy, Lessons.HoldsPlayer, Base.InputEnabled), Is.EqualTo((true, false, true)), name);
        Assert.That(Lessons.arrow!.Active, Is.EqualTo(pointsAtPlace), $"{name}: the arrow");
        // With 1.5 seconds already played, this reaches half a second before the end: 7.5 for the
        // usual 8. The words must still be there, and 1.5 seconds later, at 9, the lesson must be
        // over.
        PlayFor(seconds - 2);
        Assert.That(Lessons.tutorialText!.text, Is.EqualTo(Base.Localise(words, "ftue")));
        PlayFor(1.5);
        Assert.That((lesson.Complete, TutorialController.active, Lessons.arrow.Active, Lessons.tutorialNode!.Active), Is.EqualTo((true, false, false, false)), $"{name} is over");
        PlayFor(2);
    }
}
