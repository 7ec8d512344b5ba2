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

    private WarBoat Duck => Base.WarBoatsController!.Boats[0];
    private WarMission First => Base.WarController!.GetMission(Mission);

    [SetUp]
    public void OpenTheGame() => StartGame();

    private List<Character> SendGraduates(int number, float fromX = 56)
    {
        var exits = WorldExitController.FindAll();
        var soldier = Host.Resources.Get<SceneObject>("People/Soldier 1")!;
        var graduates = Enumerable.Range(0, number).Select(i => CharacterSpawner.Spawn(soldier, new(fromX, 0, 22 + i * 1.5f), default, Base.BuildingsController!, exits, null)).ToList();
        graduates.ForEach(one => one.JoinWorldExit());
        return graduates;
    }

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

        // There and back, and the way home to its jetty. Those who had fallen in for the march now come along.
        PlayFor(60);
        Assert.That(Duck.hud.HasEnough, "Three more win it.");
        Duck.hud.OnLaunch();
        PlayFor(17);
        Assert.That(First.CurrentState, Is.EqualTo(WarMission.State.Completed));
    }

    [TestCase(0, 15)]
    [TestCase(3, 30)]
    public void AFullBlockStaysForTheNextVoyage(int newSeats, int soldiers)
    {
        Base.GetMission(Mission).requiredTroops = 100;
        Base.DebugMoney = 1e9;
        for (var i = 0; i < newSeats; i++)
            Base.Upgrade(IdleUpgrade.DominationBoatCapacity1, Duck.id);
        First.Start(Base);
        SendGraduates(Duck.Capacity);
        PlayFor(25);
        Duck.hud!.OnLaunch();
        var block = SendGraduates(soldiers);
        PlayFor(75);
        Assert.That(block.Count(static one => one.Live is null), Is.EqualTo(Duck.Capacity), "So many of them are aboard, and the others wait for the next boat or march.");
        Assert.That(Duck.TroopsInside, Is.EqualTo(Duck.Capacity));
    }

    [Test]
    public void ASeatOfSomebodyWhoVanishedIsTakenByTheNext()
    {
        First.Start(Base);
        var crew = SendGraduates(Duck.Capacity + 3);
        PlayFor(1);
        crew[0].Object.Destroy();
        PlayFor(40);
        Assert.That(Duck.TroopsInside, Is.EqualTo(Duck.Capacity));
    }

    [Test]
    public void ASeatGoesToWhoeverIsThereFirst()
    {
        First.Start(Base);
        SendGraduates(Duck.Capacity, fromX: -46);
        PlayFor(1);
        SendGraduates(Duck.Capacity);
        PlayFor(12);
        Assert.That(Duck.TroopsInside, Is.EqualTo(Duck.Capacity));
    }

    /// <summary>The first boat comes home while all who are still needed walk to the second.</summary>
    [Test]
    public void WhoeverTakesASeatSailsWithTheSameBoat()
    {
        Base.GetMission(Mission).requiredTroops = 2 * Duck.Capacity;
        Base.DebugMoney = 300_000;
        Base.UnlockBoat("dboat_02");
        First.Start(Base);
        Duck.ReadyToLaunch();
        Duck.hud!.OnLaunch();
        PlayFor(36);
        SendGraduates(Duck.Capacity, fromX: -46);
        PlayFor(8);
        SendGraduates(Duck.Capacity);
        PlayFor(15);
        Assert.That((Duck.TroopsInside, Base.WarBoatsController!.Boats[1].TroopsInside), Is.EqualTo((0, Duck.Capacity)));
    }

    /// <summary>Or its soldiers would fill the base while boats go to and fro.</summary>
    [Test]
    public void ABlockMarchesOnceThereIsNoRoomBehindIt()
    {
        Base.GetMission(Mission).requiredTroops = 100;
        First.Start(Base);
        Duck.ReadyToLaunch();
        Duck.hud!.OnLaunch();
        int marched = 0, left = 0;
        Host.Scenes.Find<RegimentController>()!.RegimentIsLeaving += _ => (marched, left) = (marched + 1, Base.CurrentSoldiers);
        SendGraduates(45);
        PlayFor(25);
        Assert.That((marched, Duck.CurrentState), Is.EqualTo((1, WarBoat.State.Traveling)));
        Assert.That(left, Is.EqualTo(30), "Whoever marches is no longer counted, as after a restart.");
        PlayFor(50);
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
        Finger.Drag(new(900, 300), new(1020, 300), 4);
        Finger.Lift(new(1020, 300));

        var launch = Duck.Object.GetBelow<HalvikButton>()!;
        var pressed = launch.OnScreen().Minimum + new System.Numerics.Vector2(6, 20);
        Finger.Tap(pressed, down: 8, after: 3);

        Assert.That(launch.OnScreen().Minimum.X, Is.GreaterThan(pressed.X), "It has gone on below the finger.");
        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void ABoatGetsTheSeatsThatItsRowPromises()
    {
        const IdleUpgrade seats = IdleUpgrade.DominationBoatCapacity1;
        Base.DebugMoney = 1e300;
        Base.WarController!.GetMission("region_02").Start(Base);
        Duck.ReadyToLaunch();
        while (Base.CanUpgrade(seats, Duck.id))
        {
            var promised = Base.OneLevelOn(seats, () => $"{Base.GetBoatCapacity(Duck.id)}");
            Base.Upgrade(seats, Duck.id);
            Assert.That($"{Duck.Capacity}", Is.EqualTo(promised));
        }
        Assert.That((Duck.Capacity, Duck.TroopsInside, Duck.TakesMore), Is.EqualTo((50, 5, true)), "It was full, and fills again.");
    }

    [Test]
    public void NobodySailsWhomTheMissionDoesNotNeed()
    {
        Base.DebugMoney = 1e300;
        First.Start(Base);
        for (var i = 0; i < 3; i++)
            Base.Upgrade(IdleUpgrade.DominationBoatCapacity1, Duck.id);
        Base.UnlockBoat("dboat_02");
        var graduates = SendGraduates(9);
        PlayFor(25);

        Assert.That((Duck.Capacity > 9, Duck.hud!.board!.text, Duck.CurrentState), Is.EqualTo((true, "5/5", WarBoat.State.ReadyToLaunch)));
        Assert.That(graduates.Count(static one => one.Live is not null && !one.SelfDestroying), Is.EqualTo(4), "The others stay.");
        Assert.That(Base.WarBoatsController!.Boats[1].Seats, Is.Zero);

        Duck.hud.OnLaunch();
        PlayFor(1);
        Assert.That(Base.WarBoatsController!.Boats.Sum(static boat => boat.LiesHere ? boat.Seats : 0), Is.Zero, "Five are on their way.");
    }

    [Test]
    public void ABoatThatHasLeftHasLeft()
    {
        First.Start(Base);
        SendGraduates(3);
        PlayFor(25);
        Assert.That(Duck.hud!.HasEnough, Is.False, "Two more would fill it.");
        Duck.hud.OnLaunch();
        PlayFor(10);

        KillAndRestart();

        Assert.That(Duck.CurrentState, Is.EqualTo(WarBoat.State.Traveling));
    }

    [Test]
    public void ABoatAlsoTakesThoseWhoHaveFallenInAndTheOthersCloseUp()
    {
        var graduates = SendGraduates(9);
        PlayFor(20);
        Assert.That(graduates.Select(one => one.InPosition), Is.All.True, "They stand on the parade ground.");

        First.Start(Base);
        PlayFor(30);

        Assert.That(Duck.TroopsInside, Is.EqualTo(Duck.Capacity));
        var left = graduates.Where(one => one.Live is not null && !one.SelfDestroying).ToList();
        Assert.That(left, Has.Count.EqualTo(graduates.Count - Duck.Capacity));
        Assert.That(left.Select(one => one.InPosition), Is.All.True);
        Assert.That(left.Max(one => one.Transform.Position.Z) - left.Min(one => one.Transform.Position.Z), Is.LessThan(2), "Four stand in one row.");
    }

    [Test]
    public void NobodyIsLeftOnTheJettyWhenAMissionEnds()
    {
        First.Start(Base);
        var graduates = SendGraduates(4);
        Steps(30);
        Base.WarController!.MissionFailed(First);
        Steps(2);

        Assert.That(graduates.Where(one => one.Live is not null && !one.SelfDestroying).Select(one => one.TargetExit), Is.All.InstanceOf<RegimentController>());
        Assert.That(Duck.HasSpace);
    }

    [Test]
    public void ABoatForCoinsIsBoughtOnceAndPaidOnce()
    {
        Base.DebugMoney = 300_000;
        var before = Base.Currency;
        Base.UnlockBoat("dboat_02");

        Assert.That((Base.GetBoatUnlocked("dboat_02"), Base.GetBoatsUnlocked(), before - Base.Currency), Is.EqualTo((true, 2, 200_000d)));
        Assert.That(Base.WarBoatsController!.Boats[1].CurrentState, Is.EqualTo(WarBoat.State.Filling));
        Base.UnlockBoat("dboat_04");
        Assert.That(Base.GetBoatUnlocked("dboat_04"), Is.False);
    }
}
