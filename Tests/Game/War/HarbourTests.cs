/*
 * Plays the war at the harbour in the running game: soldiers walk to boats, boats fill, sail and
 * come back, missions are won or lost, and a voyage outlasts a restart. OpenTheGame starts the
 * game before each test. A test that needs a voyage starts a mission, brings the first boat, Duck,
 * to ReadyToLaunch, either with graduates and time or by a direct call, and then launches it by
 * its hud, its button or Launch. The seconds given to PlayFor have to cover the walks and voyages,
 * so slower soldiers or boats need longer ones.
 */
using Content;
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.War;

/// <summary>Boats, soldiers and missions in the real base.</summary>
public class HarbourTests : LineTest
{
    private const string Mission = "region_01";

    /// <summary>
    /// Looked up at each use and not kept, so that after KillAndRestart it is the boat of the game
    /// that runs then.
    /// </summary>
    private WarBoat Duck => Base.WarBoatsController!.Boats[0];
    private WarMission First => Base.WarController!.GetMission(Mission);

    [SetUp]
    public void OpenTheGame() => StartGame();

    /// <summary>
    /// Puts the soldiers in a line, 1.5 apart from z = 22 on: three of them stand at 22, 23.5 and
    /// 25. ToList makes them all before the first one joins an exit. TargetExit is set by
    /// JoinWorldExit, so a test can read it without playing a frame.
    /// </summary>
    private List<Character> SendGraduates(int number, float fromX = 56)
    {
        var exits = WorldExitController.FindAll();
        var soldier = Host.Resources.Get<SceneObject>("People/Soldier 1")!;
        var graduates = Enumerable.Range(0, number).Select(i => CharacterSpawner.Spawn(soldier, new(fromX, 0, 22 + i * 1.5f), default, Base.BuildingsController!, exits, null)).ToList();
        graduates.ForEach(one => one.JoinWorldExit());
        return graduates;
    }

    /// <summary>
    /// Eight troops are more than the five seats of the boat, so it takes two voyages: 5 arrive
    /// with the first and 3 with the second, which makes 8.
    /// </summary>
    [Test]
    public void SoldiersFillTheBoatSailAndWinTheMission()
    {
        // More than one boat carries.
        Base.GetMission(Mission).requiredTroops = 8;
        First.Start(Base);
        var graduates = SendGraduates(9);
        Assert.That(graduates.Count(one => one.TargetExit.Live is WarBoatsController), Is.EqualTo(Duck.Capacity), "The rest marches.");

        PlayFor(25);
        Assert.That((Duck.CurrentState, Duck.TroopsInside), Is.EqualTo((WarBoat.State.ReadyToLaunch, 5)));

        Duck.hud!.OnLaunch();
        PlayFor(16);
        Assert.That(First.CurrentTroops, Is.EqualTo(5));

        // There and back, and the way home to its jetty. It need not be full.
        PlayFor(30);
        SendGraduates(3);
        PlayFor(25);
        Duck.hud.OnLaunch();
        PlayFor(17);
        Assert.That(First.CurrentState, Is.EqualTo(WarMission.State.Completed));
    }

    [Test]
    public void ASeatOfSomebodyWhoVanishedIsTakenByTheNext()
    {
        First.Start(Base);
        var crew = SendGraduates(Duck.Capacity);
        PlayFor(1);
        // All seats are promised by now. Unless the boat gives up the seat of the one who
        // vanishes, the soldier sent after him finds none, and TroopsInside stays one short.
        crew[0].Object.Destroy();
        PlayFor(1);
        SendGraduates(1);
        PlayFor(40);
        Assert.That(Duck.TroopsInside, Is.EqualTo(Duck.Capacity));
    }

    [TestCase(1280, 720)]
    [TestCase(540, 960)]
    public void APressOnThePlateBelowItsSternSendsABoatOff(int width, int height)
    {
        Host.Drawing.ScreenSize = new(width, height);
        First.Start(Base);
        SendGraduates(3);
        PlayFor(25);
        Base.CameraController!.FollowTransform(Duck.Transform);
        PlayFor(2);

        var launch = Duck.Object.GetBelow<HalvikButton>()!;
        // The button is drawn 156 units wide, while OnScreen measures pixels, so the width is
        // multiplied by the pixels that a unit has in this window.
        Assert.That(launch.OnScreen().Width, Is.EqualTo(156 * WindowScaler.PixelsPerUnit(new(width, height))).Within(8), "At home it is as large as drawn.");
        Finger.Tap(launch, down: 2, after: 3);

        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void AFingerFindsItsPlateFromAfar()
    {
        Host.Drawing.ScreenSize = new(540, 960);
        First.Start(Base);
        Duck.ReadyToLaunch();
        Base.GoToHarbour();
        PlayFor(1);
        Host.Input.PointerMoved(new(270, 480));
        Host.Input.TurnWheel(-40);
        PlayFor(2);

        var plate = Duck.Object.GetBelow<HalvikButton>()!.OnScreen();
        // A plate less than 24 pixels high ends less than 12 from its centre. The tap 24 pixels
        // away therefore lands at least 12 outside it, and the boat must sail all the same.
        Assert.That(plate.Height, Is.LessThan(24));
        Finger.Tap(plate.Centre + new System.Numerics.Vector2(0, 24), 2, 3);
        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void TheWheelZoomsAlsoOverItsPlate()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        First.Start(Base);
        Duck.ReadyToLaunch();
        Base.GoToHarbour();
        PlayFor(2);
        var size = Base.MainCam!.size;
        Host.Input.PointerMoved(Duck.Object.GetBelow<HalvikButton>()!.OnScreen().Centre);
        Steps(1);
        Host.Input.TurnWheel(2);
        PlayFor(1);
        // A smaller size is a closer view. If the plate kept the wheel to itself, the size would
        // stay as it was.
        Assert.That(Base.MainCam.size, Is.LessThan(size * .9f));
    }

    [Test]
    public void APressOnItsPlateCountsWhileTheViewDrifts()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        First.Start(Base);
        Duck.ReadyToLaunch();
        Base.GoToHarbour();
        PlayFor(1);
        // The drag to the right sets the view moving. The press then lands 6 pixels inside the
        // left edge of the plate, which moves on while the finger is down. The check of Minimum.X
        // proves that it did; without it the test could pass on a view at rest.
        Finger.Drag(new(900, 300), new(1020, 300), 4);
        Finger.Lift(new(1020, 300));

        var launch = Duck.Object.GetBelow<HalvikButton>()!;
        var pressed = launch.OnScreen().Minimum + new System.Numerics.Vector2(6, 20);
        Finger.Tap(pressed, down: 8, after: 3);

        Assert.That(launch.OnScreen().Minimum.X, Is.GreaterThan(pressed.X), "It has gone on below the finger.");
        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void ABoatGetsTheSeatsThatItsRowPromisesAndAFullOneSailsAsItIs()
    {
        const IdleUpgrade seats = IdleUpgrade.DominationBoatCapacity1;
        // So much that the loop below doesn't end for want of money.
        Base.DebugMoney = 1e300;
        First.Start(Base);
        Duck.ReadyToLaunch();
        while (Base.CanUpgrade(seats, Duck.id))
        {
            // Has to be read before Upgrade, because it tells the capacity one level above the
            // present one.
            var promised = Base.OneLevelOn(seats, () => $"{Base.GetBoatCapacity(Duck.id)}");
            Base.Upgrade(seats, Duck.id);
            Assert.That($"{Duck.Capacity}", Is.EqualTo(promised));
        }
        PlayFor(1);
        // The boat was made ready with five seats and has 50 now. It must not go back to Filling
        // for the other 45.
        Assert.That((Duck.hud!.board!.text, Duck.CurrentState), Is.EqualTo(("5/50", WarBoat.State.ReadyToLaunch)));
    }

    [Test]
    public void OnlyWhoStillWalksToTheParadeGroundLeavesForABoat()
    {
        var block = SendGraduates(4);
        PlayFor(20);
        // These two start far off and have had one second when the mission begins, while the first
        // four have had more than twenty to reach the ground. Only the two may turn to the boat.
        var late = SendGraduates(2, fromX: -46);
        PlayFor(1);
        First.Start(Base);
        Assert.That((block.Count(ToBoat), late.Count(ToBoat)), Is.EqualTo((0, 2)));

        static bool ToBoat(Character one) => one.TargetExit.Live is WarBoatsController;
    }

    [Test]
    public void ASoldierCountsUntilHeIsGone()
    {
        // A bus that brought more people could change the count. All 17 must still count at the
        // moment the regiment leaves; when 15 of them are gone, 2 remain.
        StopTheBus();
        Host.Scenes.Find<RegimentController>()!.RegimentIsLeaving += _ => Assert.That(Base.CurrentSoldiers, Is.EqualTo(17));
        SendGraduates(17);
        PlayFor(60);
        Assert.That(Base.CurrentSoldiers, Is.EqualTo(2));
    }

    [Test]
    public void ABoatThatHasLeftHasLeft()
    {
        First.Start(Base);
        SendGraduates(3);
        PlayFor(25);
        Duck.hud!.OnLaunch();
        PlayFor(10);

        KillAndRestart();

        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void ASpeedUpShortensNoLaterVoyage()
    {
        Base.WarController!.GetMission("region_02").Start(Base);
        Duck.ReadyToLaunch();
        // Has to be set before Launch, so that the first voyage is the one sped up. It ends while
        // the game is closed. The second must still be under way after the restart, with an
        // ActiveTime of 0, so nothing is left over from the first.
        WarBoatsController.BoatBoostActive = true;
        Duck.Launch();
        PlayFor(10);
        CloseFor(60);
        PlayFor(5);

        Duck.ReadyToLaunch();
        Duck.Launch();
        KillAndRestart();

        Assert.That((Duck.CurrentState, Duck.ActiveTime), Is.EqualTo((WarBoat.State.Traveling, 0)));
    }

    [Test]
    public void NobodyIsLeftOnTheJettyWhenAMissionEnds()
    {
        First.Start(Base);
        var graduates = SendGraduates(4);
        Steps(30);
        Base.WarController!.MissionFailed(First);
        Steps(2);

        // Soldiers who are gone or about to go are left out. The others must have turned to the
        // regiment, and the seats they held must be free again.
        Assert.That(graduates.Where(one => one.Live is not null && !one.SelfDestroying).Select(one => one.TargetExit), Is.All.InstanceOf<RegimentController>());
        Assert.That(Duck.HasSpace);
    }

    [Test]
    public void ABoatForCoinsIsBoughtOnceAndPaidOnce()
    {
        Base.DebugMoney = 300_000;
        var before = Base.Currency;
        Base.UnlockBoat("dboat_02");

        // The 2 counts the first boat as well, which is open without being bought. Of the 300,000
        // the price leaves 100,000, with which "dboat_04" must stay locked.
        Assert.That((Base.GetBoatUnlocked("dboat_02"), Base.GetBoatsUnlocked(), before - Base.Currency), Is.EqualTo((true, 2, 200_000d)));
        Assert.That(Base.WarBoatsController!.Boats[1].CurrentState, Is.EqualTo(WarBoat.State.Filling));
        Base.UnlockBoat("dboat_04");
        Assert.That(Base.GetBoatUnlocked("dboat_04"), Is.False);
    }
}
