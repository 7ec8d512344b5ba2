using System.Numerics;
using Content;
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Tutorial;

/// <summary>The lessons over the real base, with players of all kinds. Whatever they do, they end up free.</summary>
public class FirstMinuteTests : LineTest
{
    private static readonly Vector2 wide = new(1280, 720), tall = new(540, 960);

    private static readonly DateTime inSeason = new(2026, 11, 5, 12, 0, 0, DateTimeKind.Utc);

    private TutorialController Lessons => Base.TutorialController!;
    private TutorialPhase First => Lessons.Phases[0];

    /// <param name="bringsTiles">Otherwise the player has them all, and no lesson waits for a word about one.</param>
    private void Begin(Vector2 screen, bool bringsTiles = false)
    {
        Host.Drawing.ScreenSize = screen;
        StartGame(withLessons: true);
        foreach (var phase in Lessons.Phases)
            phase.Complete |= phase.onlyTells && !bringsTiles;
    }

    private double Learn(Pupil pupil, double longest = 1500, Func<bool>? until = null)
    {
        var passed = 0.0;
        while (TutorialController.active && until?.Invoke() != true)
        {
            pupil.Act(Frame);
            Host.Step(Frame);
            passed += Frame;
            if (passed > longest)
                Assert.Fail($"Still in '{Lessons.CurrentPhase.Live?.name}/{Lessons.CurrentPhase.Live?.CurrentState.Live?.id}' after {passed:0} s.\n{Tell()}");
        }
        pupil.LetGo();
        return passed;
    }

    /// <summary>The second lesson comes with the first coins.</summary>
    private void GetRicher(Pupil pupil)
    {
        PlayFor(8);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("value"));
        Learn(pupil, 40);
        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Product, nameof(AreaId.Area_Excercise)), Is.EqualTo(4));
        Base.GameMenuController!.CloseMenu();
    }

    private void AssertFree()
    {
        PlayFor(1);
        Assert.Multiple(() =>
        {
            Assert.That(First.Complete, "the lesson counts as given");
            Assert.That(Base.InputEnabled && Base.CameraController!.InputEnabled, "the world can be touched");
            Assert.That(Lessons.uiBlocker!.Object.ActiveInHierarchy || Lessons.arrow!.Active || Lessons.tutorialNode!.Active, Is.False, "nothing is in the way");
            Assert.That(Base.CameraController!.followOverride, Is.Null);
            Assert.That(Base.CameraController.ZoomedClose, Is.False, "the whole base is seen");
            Assert.That(ObjectNamed("Ways on").ActiveInHierarchy, "the tiles are there");
        });
    }

    private double Spent()
    {
        var area = nameof(AreaId.Area_Excercise);
        return new[] { IdleUpgrade.Product, IdleUpgrade.ProcessingRate, IdleUpgrade.ProcessingCapacity1 }.Sum(upgrade => (double)Base.GetUpgradeLevel(upgrade, area));
    }

    [TestCase(.6, true)]
    [TestCase(.6, false)]
    [TestCase(180, true)]
    public void APlayerIsLedToHisFirstCoins(double thinks, bool isWide)
    {
        Begin(isWide ? wide : tall);
        var pupil = new Pupil(Base) { Thinks = thinks };
        var calls = 0;
        Lessons.CallsAgain += () => calls++;

        var seconds = Learn(pupil);

        TestContext.Out.WriteLine($"{seconds:0.0} s");
        Assert.That(pupil.Presses, Is.EqualTo(5), "yard, three upgrades and the cross");
        Assert.That(Spent(), Is.EqualTo(3), "one of each");
        Assert.That(seconds, Is.LessThan(65 + 5 * thinks));
        Assert.That(calls, Is.EqualTo(thinks < 10 ? 0 : 5 * 4), "who thinks for three minutes is called four times");
        AssertFree();
    }

    [Test]
    public void WhoeverTapsEverywhereGetsThere()
    {
        Begin(wide);

        Learn(new Pupil(Base) { Fidgets = static () => new(Chance.Range(0f, 1280), Chance.Range(0f, 640)) });

        Assert.That(Spent(), Is.EqualTo(3), "nothing but what he was shown");
        Base.CloseAllMenus();
        AssertFree();
    }

    [Test]
    public void WhoeverTapsInVainIsToldAgainWhatToPress()
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => Lessons.HoldsPlayer && Lessons.uiBlocker!.Hole is not null);
        PlayFor(3);
        Finger.Tap(new Vector2(700, 40), 2, 15);
        Assert.That(Lessons.canvasListener!.toHide!.ActiveInHierarchy, Is.False, "a tap sends the sergeant away");

        PlayFor(1.5);

        Assert.That(Lessons.canvasListener.toHide.ActiveInHierarchy);
    }

    [TestCase(AreaId.BusStop)]
    [TestCase(AreaId.Entrance)]
    public void AnotherMenuIsPutRight(AreaId other)
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil, until: () => First.CurrentState.Live?.id == "open_building");
        Base.OpenPanel(other);

        Learn(pupil);

        Assert.That(Spent(), Is.EqualTo(3));
        AssertFree();
    }

    [Test]
    public void LaterLessonsLeaveAPlayerWhoLooksElsewhereAlone()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        PlayFor(8);
        Base.OpenPanel(AreaId.BusStop);
        PlayFor(2);
        Assert.That((Base.CurrentBuilding!.AreaId, Lessons.HoldsPlayer, Lessons.arrow!.Active, Speaks()), Is.EqualTo((AreaId.BusStop, false, false, false)));

        Base.GameMenuController!.CloseMenu();
        PlayFor(2);
        Assert.That((Lessons.arrow.Active, Speaks()), Is.EqualTo((true, true)), "he is called to the yard again");

        bool Speaks() => Lessons.canvasListener!.toHide!.ActiveInHierarchy;
    }

    /// <summary>Troops that happen to leave would have their say first.</summary>
    private void ExpectNoFarewell() => Lessons.Phases.Single(static phase => phase.name == "farewell").Complete = true;

    /// <summary>After the first lesson nothing holds him, whatever the sergeant points at.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void WhoeverDoesNotWantToBuyLeavesTheMenu(bool byKey)
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil);
        GetRicher(pupil);
        ExpectNoFarewell();
        PlayFor(8);
        Base.Currency = 150;
        Learn(pupil, 30, () => Base.GameMenuController!.MenuFullyOpened && Lessons.uiBlocker!.Hole is not null);
        PlayFor(.3);

        if (byKey)
            Finger.Escape();
        else
            Finger.Tap(Base.GameMenuController!.CurrentMenu!.closeButton!);
        PlayFor(1);
        Assert.That((Base.GameMenuController!.MenuFullyClosed, TutorialController.active, Lessons.uiBlocker!.Object.ActiveInHierarchy), Is.EqualTo((true, false, false)));

        Base.Currency = 150;
        PlayFor(60);
        Assert.That(TutorialController.active, Is.False, "he is left alone");
        Base.Currency = 150;
        PlayFor(70);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("bus"), "and hears of it again later");
    }

    /// <summary>Before the first gift the lesson begins again; after it, the base is free and keeps what was given.</summary>
    [TestCase("first_gate", false)]
    [TestCase("buy_value", false)]
    [TestCase("buy_speed", true)]
    [TestCase("first_training", true)]
    public void WhoeverQuitsInTheMiddleGoesOnAfterwards(string step, bool isOver)
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == step);
        var (coins, levels) = (Base.Currency, Spent());

        Host.Quit();
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Begin(wide);
        PlayFor(3);

        Assert.That(Lessons.IsFirstPhase, Is.EqualTo(!isOver));
        Assert.That((Base.Currency, Spent()), Is.EqualTo((coins, levels)), "nothing is lost and no gift is given twice");
        Learn(new Pupil(Base));
        Base.CloseAllMenus();
        AssertFree();
    }

    /// <summary>Nobody is ever locked in.</summary>
    [Test]
    public void ALostButtonEndsTheLesson()
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "buy_speed");
        Base.CloseAllMenus();

        Learn(new Pupil(Base), 5);

        AssertFree();
    }

    [Test]
    public void LaterLessonsComeWhenTheyCanBePaid()
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil);
        GetRicher(pupil);
        foreach (var (name, coins) in new[] { ("bus", 150), ("area", Base.GetAreaUnlockCost(nameof(AreaId.Area_ObstacleCourse))), ("gate", 1000), ("missions", 3000) })
        {
            PlayFor(8);
            Assert.That(TutorialController.active, Is.False, name);
            Base.Currency = coins;
            Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo(name));
            if (name == "missions")
                Learn(pupil, 30, () => Lessons.CurrentPhase!.CurrentState.Live?.id == "first_mission");
            else
                Learn(pupil, 30, () => name == "area" && pupil.Goal is null && Lessons.CurrentPhase!.CurrentState.Live?.id == "open_areas" && !Base.CameraController!.IsPanning);
            if (name == "area")
            {
                Base.OpenPanel("ManagementAcademy");
                Learn(pupil, 30);
                Assert.That(Base.GetAreaUnlocked(nameof(AreaId.Area_ObstacleCourse)));
            }
            PlayFor(1);
            Base.GameMenuController!.CloseMenu();
            Learn(pupil, 30);
        }
        Assert.That(Lessons.Phases.Where(static phase => !phase.Complete).Select(static phase => phase.name), Is.EqualTo(new[] { "farewell", "launch", "special_troops", "more_gates" }),
            "they come with the first regiment, the first full boat, the first raid and a long queue");
        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Input3Modifier), Is.EqualTo(1), "the second gate stands");
        AssertFree();
    }

    /// <summary>The lesson comes first, then the office that has something to sell, then the invitation to the map.</summary>
    [Test]
    public void OnlyOneArrowPointsAtATime()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        PlayFor(8);
        Base.DebugMoney = 600;
        PlayFor(2);
        Assert.That(Arrows(), Is.EqualTo(new[] { "Place arrow" }));

        TutorialController.SkipsLessons = true;
        Base.DebugUpgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise), Base.World, Base.Zone, 5);
        Learn(new Pupil(Base));
        PlayFor(2);
        Assert.That(Arrows(), Is.EqualTo(new[] { "ManagementAcademy" }));

        Base.DebugMoney = 0;
        PlayFor(2);
        Assert.That(Arrows(), Is.EqualTo(new[] { "WorldMap" }));

        static string[] Arrows() => [.. Host.Scenes.FindAll<ArrowBounce>().Where(static arrow => arrow.Transform.LocalScale.X > 0).Select(static arrow => arrow.Object.Parent!).Select(static place => place.Name == "Arrow" ? place.Parent!.Name : place.Name)];
    }

    [Test]
    public void AMenuShowsItsCrossWhenItMayBeLeft()
    {
        Begin(wide);
        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "buy_speed");
        PlayFor(Frame);
        Assert.That(Cross(), Is.Zero);

        Learn(new Pupil(Base), until: () => First.CurrentState.Live?.id == "close_menu");
        PlayFor(Frame);
        Assert.That(Cross(), Is.EqualTo(1));

        float Cross() => CanvasGroup.AlphaOf(Base.GameMenuController!.CurrentMenu!.closeButton!.Object);
    }

    /// <summary>Each when he can do something with it, with a sentence, and when he has tried the one before or had two minutes for it.</summary>
    [Test]
    public void TheTilesComeOneByOne()
    {
        Host.Clock.Wall = inSeason;
        Begin(wide, bringsTiles: true);
        Learn(new Pupil(Base));
        Assert.That(Tiles(), Is.EqualTo(new[] { "Missions" }), "the first island is in reach from the beginning");

        GetRicher(new Pupil(Base));
        PlayFor(8);
        Assert.That((New().Single(), Lessons.tutorialText!.text, Lessons.HoldsPlayer), Is.EqualTo(("Spin", Base.Localise("loc_ftue_tile_spin"), false)));
        foreach (var phase in Lessons.Phases)
            phase.Complete |= phase.Live is { onlyTells: false, name: not "missions" };
        Base.HardCurrency = 0;
        PlayFor(100);
        Assert.That(New(), Is.EqualTo(new[] { "Spin" }), "he has not tried it");
        // Otherwise the office would call him, and nobody else.
        Base.Currency = 0;
        PlayFor(35);
        Assert.That(New(), Is.EquivalentTo(new[] { "Spin", "Awards" }), "without gems there is nothing to upgrade");

        Base.HardCurrency = 50;
        Finger.Tap(TileNamed("Awards"), 2, 30);
        Base.GameMenuController!.CloseMenu();
        PlayFor(10);
        Assert.That(New(), Is.EquivalentTo(new[] { "Spin", "Upgrades", "Awards" }));

        Host.Quit();
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = inSeason.AddMinutes(5);
        Begin(wide, bringsTiles: true);
        PlayFor(1);
        Assert.That(New(), Is.EquivalentTo(new[] { "Spin", "Upgrades", "Awards" }), "what he has seen is there at once");

        IEnumerable<string> New() => Tiles().Where(static name => name != "Missions");
    }

    [Test]
    public void WhoeverNeverRestsGetsHisTilesAllTheSame()
    {
        Begin(wide, bringsTiles: true);
        Learn(new Pupil(Base));
        for (var second = 0; second < 60; second += 2)
        {
            // On the strip, where nothing happens.
            Finger.Tap(new Vector2(640, 700), 3, 3);
            PlayFor(1.8);
        }
        Assert.That(Tiles(), Does.Contain("Spin"));
    }

    [Test]
    public void ATileThatHasNotComeTakesNoPresses([Values] bool isWide)
    {
        Begin(isWide ? wide : tall, bringsTiles: true);
        Learn(new Pupil(Base));
        PlayFor(2);
        var place = ObjectNamed("Longer pay").Transform.Live is BoxTransform disc ? disc.OnScreen().Centre : default;
        Assert.That(Host.Events.IsInterfaceAt(place), Is.False);
    }

    /// <summary>His game began when the lessons brought no tiles.</summary>
    [Test]
    public void WhoeverHasHadAllTilesKeepsThem()
    {
        Host.Clock.Wall = inSeason;
        Host.Preferences.SetInt("tutorial_phase_recruit", 1);
        Begin(wide, bringsTiles: true);
        PlayFor(1);
        Assert.That(Tiles(), Is.SupersetOf(new[] { "Missions", "Raid", "Awards", "Upgrades", "Store", "Spin", "Tier 1" }));
    }

    [Test]
    public void WhoeverGetsNoLessonsHasAllTilesAtOnce()
    {
        Host.Clock.Wall = inSeason;
        StartGame("Control", withLessons: true);
        PlayFor(1);
        Assert.That(Tiles(), Is.SupersetOf(new[] { "Missions", "Raid", "Awards", "Upgrades", "Store", "Spin", "Tier 1" }));
    }

    private static IEnumerable<PlateLook> SeenTiles => ObjectNamed("Tiles").GetAllBelow<PlateLook>().Where(static tile => CanvasGroup.AlphaOf(tile.Object) > 0 && Word(tile) != "News");
    private static string[] Tiles() => [.. SeenTiles.Select(Word)];
    private static PressButton TileNamed(string word) => SeenTiles.First(tile => Word(tile) == word).Object.GetBelow<PressButton>()!;
    private static string Word(PlateLook tile) => tile.Object.GetBelow<Label>().Live?.text ?? "";

    [Test]
    public void RecruitsWaveBackWhileThePlayerCanOnlyWatch()
    {
        Begin(wide);
        PlayFor(11);
        Finger.Hold(new(900, 300), 15);
        Assert.That(Waving(), Is.GreaterThan(0));

        Finger.Lift(new(900, 300), 75);
        Assert.That(Waving(), Is.Zero);

        static int Waving() => Character.charactersRoot.Object.Children.Count(static person => person.Get<Animator>().Live?.Moment().Is("Wave") == true);
    }

    [Test]
    public void AnInvitationThatNobodyFollowsComesMoreAndMoreSeldom()
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil);
        GetRicher(pupil);
        ExpectNoFarewell();
        var first = Rest();
        Assert.That(Rest(), Is.GreaterThan(first * 1.8));

        double Rest()
        {
            Wait(invited: true);
            Wait(invited: false);
            var since = Host.Clock.UnscaledTime;
            Wait(invited: true);
            return Host.Clock.UnscaledTime - since;
        }

        void Wait(bool invited)
        {
            for (var second = 0; second < 400 && invited != (TutorialController.active && Lessons.CurrentPhase.Live?.name == "bus"); second++)
            {
                Base.Currency = 150 + second % 2;
                PlayFor(1);
            }
        }
    }

    [Test]
    public void LessonsLetAPlayerWatchHisBoatsAndNeverKeepAVictoryFromHim()
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil);
        GetRicher(pupil);
        PlayFor(8);
        var mission = Base.WarController!.GetMission("region_01");
        mission.Start(Base);
        Base.GoToHarbour();
        Finger.Tap(new Vector2(640, 650));
        PlayFor(2);
        Base.Currency = 150;
        PlayFor(2);
        Assert.That(TutorialController.active, Is.False, "he watches his boats");

        PlayFor(4);
        Base.Currency = 160;
        PlayFor(2);
        Assert.That((Lessons.CurrentPhase.Live?.name, Base.IsAtHarbour), Is.EqualTo(("bus", true)), "he hears of the bus and stays with them");
        Base.WarController.MissionCompleted(mission);
        PlayFor(2);
        Assert.That(Base.WarHUD!.HasPrize, "the victory is told at once");
        Base.WarHUD.OnTap();
        Assert.That(Base.GameMenuController!.MenuOpen);

        Base.WarController.AcknowledgeMissionComplete(mission.ID, mission.RewardType, mission.RewardAmount, false);
        Base.CloseAllMenus();
        Base.Currency = 160;
        PlayFor(8);
        Base.Currency += 1;
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("bus"), "and the lesson comes again");
    }

    [Test]
    public void WhatHasToBeTappedAndIsNotSeenHasAnArrowAtTheWindowsEdge([Values] bool isWide)
    {
        Begin(isWide ? wide : tall);
        Learn(new Pupil(Base));
        PlayFor(8);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("value"));
        Base.CameraController!.PanToTarget(Base.WarBoatsController!.Transform, .3f);
        PlayFor(30);
        Assert.That(Distance(), Is.GreaterThan(50), "the player looks where he likes");

        Finger.Tap(WayThere, 2, 60);

        Assert.That((Distance(), WayThere.Object.Active), Is.EqualTo((0, false)));

        float Distance() => Vector3.Distance(Base.CameraController!.FollowPosition, Buildings.GetBuildingById(AreaId.Area_Excercise)!.Transform.Position);
    }

    /// <summary>He may have an eye on it, and a hand on its way.</summary>
    [Test]
    public void NoOtherLessonBeginsWhileTheOfficeCalls()
    {
        Begin(wide);
        var pupil = new Pupil(Base);
        Learn(pupil);
        GetRicher(pupil);
        ExpectNoFarewell();
        PlayFor(2);
        Lessons.Phases.Single(static phase => phase.name == "area").Complete = true;
        Base.Currency = Base.GetAreaUnlockCost(nameof(AreaId.Area_ObstacleCourse));
        PlayFor(100);
        Assert.That(TutorialController.active, Is.False);

        PlayFor(30);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("bus"), "he doesn't want to build");
    }

    [Test]
    public void WhenTheGatesHoldEverybodyUpTheSergeantSaysSo()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        foreach (var phase in Lessons.Phases)
            phase.Complete |= phase.name != "more_gates";
        Base.SaveGameManager.SetInt(Base.GetUpgradeLevelKey(IdleUpgrade.Input3Modifier, Base.World, Base.Zone), 1);
        Base.Currency = 1e6;
        // The office has called him in vain meanwhile.
        PlayFor(130);
        Assert.That(TutorialController.active, Is.False, "there is room in front of them");

        foreach (var queue in Buildings.Entrance!.Queues)
            queue.numSpaces = 0;
        for (var i = 0; i < 30; i++)
        {
            Base.Currency++;
            PlayFor(1);
        }
        Assert.That((Lessons.CurrentPhase.Live?.name, Lessons.tutorialText!.text), Is.EqualTo(("more_gates", Base.Localise("loc_ftue_open_gate_menu"))));

        Learn(new Pupil(Base), 30);
        Assert.That(Base.GetUpgradeLevel(IdleUpgrade.Input3Modifier), Is.GreaterThan(1));
    }

    /// <summary>Later the sergeant only points.</summary>
    [Test]
    public void TheWholeScreenStaysOpenWhileTheMapIsShown()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        foreach (var phase in Lessons.Phases)
            phase.Complete = phase.name != "missions";
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        PlayFor(8);
        Base.Currency = 3000;
        PlayFor(1);
        Assert.That((Lessons.uiBlocker!.Hole is not null, Lessons.uiBlocker.hand!.ActiveInHierarchy), Is.EqualTo((true, true)), "the hand points at the map's tile");

        Finger.Tap(TileNamed("Awards"), 2, 30);
        Assert.That((Base.GameMenuController!.CurrentMenu.Live is AchievementsMenu, Lessons.uiBlocker.hand.ActiveInHierarchy), Is.EqualTo((true, false)));

        Base.GameMenuController.CloseMenu();
        PlayFor(3);
        Assert.That(Lessons.uiBlocker.hand.ActiveInHierarchy);
        Learn(new Pupil(Base), 10, () => Base.GameMenuController.CurrentMenu.Live is WorldMap);
    }

    [Test]
    public void TheFirstTroopsThatLeaveAreExplained()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        PlayFor(8);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("value"));
        var parade = Host.Scenes.Find<RegimentController>()!;
        var left = 0;
        parade.RegimentIsLeaving += _ => left++;

        for (var i = 0; i < 15; i++)
            parade.AddToRegiment(Soldier(parade.Transform.Position));
        StepUntil(() => left > 0, Frame);
        PlayFor(8);
        Assert.That(Lessons.CurrentPhase.Live?.CurrentState.Live?.id, Is.EqualTo("troops_leave"));

        PlayFor(12);
        Assert.That(Lessons.CurrentPhase.Live?.name, Is.EqualTo("value"), "and then he goes on");
    }

    [Test]
    public void NobodyIsShownWhatHeDoesAlready()
    {
        Begin(wide);
        Learn(new Pupil(Base));
        Base.DebugUpgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise), Base.World, Base.Zone, 3);
        Base.DebugUpgrade(IdleUpgrade.InputRate, nameof(AreaId.BusStop), Base.World, Base.Zone, 1);
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        Base.SaveGameManager.SetInt(Base.GetUpgradeLevelKey(IdleUpgrade.Input3Modifier, Base.World, Base.Zone), 1);
        Base.WarController!.GetMission("region_01").Start(Base);
        PlayFor(8);

        Base.Currency = 5000;

        Assert.That(TutorialController.active, Is.False);
        Assert.That(Lessons.Phases.Where(static phase => phase.Live is { Complete: true, onlyTells: false }).Select(static phase => phase.name), Is.EquivalentTo(new[] { "recruit", "value", "bus", "area", "gate", "missions" }));
    }

    [Test]
    public void EveryStepHasItsTextAndEveryPlaceExists()
    {
        Begin(wide);
        Assert.That(Lessons.Phases.Single(phase => phase.name == "gate").phaseConditions.OfType<TutorialConditionEnoughMoney>().Single().moneyToReach,
            Is.EqualTo(Base.GetUpgradeCost(IdleUpgrade.Input3Modifier)), "gate: the coins it waits for are no longer the second gate's price");
        foreach (var phase in Lessons.Phases)
        {
            foreach (var step in phase.states)
            {
                var hasText = !Base.Localise(step.id, "ftue").EndsWith(step.id, StringComparison.Ordinal);
                Assert.That(hasText, Is.EqualTo(!step.id.StartsWith("quiet_", StringComparison.Ordinal)), $"{phase.name}/{step.id}: text");
                foreach (var place in step.actions.OfType<TutorialActionAtPlace>().Select(action => action.place).Where(place => place.Length > 0))
                    Assert.That(TutorialActionAtPlace.FindPlace(place), Is.Not.Null, $"{phase.name}/{step.id}: there is no '{place}'");
                foreach (var tag in step.actions.OfType<TutorialActionFocusOnButtonByTag>().Select(action => action.buttonTag))
                    Assert.That(Host.Scenes.FindAll<PressButton>(inactive: true).Exists(button => button.Object.Tag == tag), $"{phase.name}/{step.id}: nothing is tagged '{tag}'");
            }
        }
    }
}
