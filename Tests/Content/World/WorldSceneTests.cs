/*
 * Checks the built world against the ground plan and against what the game looks up in it. The
 * set-up loads both scenes and steps once before any test looks. Some tests ask navigation whether
 * people can stand and walk where the plan sends them, with IsReached as the common question.
 * Others compare names, layers, colliders and capacities of the lots with the game's data, and the
 * last ones move the view. Most gather every failure in a list and compare it with an empty one,
 * so that one run names them all.
 */
using System.Numerics;
using Content;
using Game;
using Template;

namespace Tests.Content.World;

public class WorldSceneTests : HostTest
{
    /// <summary>
    /// Kept for the tappable check, which goes through the roots of this scene and leaves the
    /// shared one out.
    /// </summary>
    private Scene world = null!;

    [SetUp]
    public void OpenTheBase()
    {
        WorldBook.Register();
        world = Host.Scenes.Load(WorldScene.Name);
        Host.Scenes.Load(SharedScene.Name);
        Host.Step(.03);
    }

    [Test]
    public void EveryStandingPlaceLiesOnTheGroundAndIsReachedFromTheBus()
    {
        var plan = GroundPlan.Base;
        var bus = plan["Getting off 3"].Position;
        // Each name stands for a numbered row, such as "Getting off 3" in the first. Single places
        // without a number are added by themselves further down.
        string[] rows = ["Getting off", "Ferry/Getting off", "Parade ground/Place", "Turning away"];
        var places = rows.SelectMany(plan.Row)
            .Concat(Enumerable.Range(1, GroundPlan.Lanes).SelectMany(lane => plan.Row($"Gate {lane}/Place")))
            .Concat(GroundPlan.Lots.SelectMany(lot => plan.Row($"{lot}/Queue").Append(plan[$"{lot}/Exit"])))
            .Concat(Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => plan[$"Jetty {jetty}/Boarding"]))
            .Concat([plan["Parade ground"], plan["Parade ground/Gathering"], plan["March/End"]])
            .Concat(Stations());

        // A failure lists the places themselves, not just that there are some.
        Assert.That(places.Where(place => !IsReached(bus, place.Position)), Is.Empty);
    }

    [Test]
    public void SoldiersLeaveFromEveryLotToTheParadeGroundAndAllJetties()
    {
        var plan = GroundPlan.Base;
        // Pairs every lot with every jetty and with the parade ground, and keeps the pairs between
        // which no way is found.
        var lost = from lot in GroundPlan.Lots
                   from goal in Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => plan[$"Jetty {jetty}/Boarding"]).Append(plan["Parade ground/Gathering"])
                   where !IsReached(plan[$"{lot}/Exit"].Position, goal.Position)
                   select $"{lot} to {goal}";

        Assert.That(lost, Is.Empty);
    }

    [Test]
    public void OpenGroundIsFreeOfObstacles()
    {
        var stuck = new List<string>();
        // Groups stroll anywhere in their box.
        var strolls = Host.Scenes.FindAll<BoxCollider>().Where(box => box.Object.Name == "Walk").Select(box => (box.Bounds.Centre, Half: box.Bounds.Size / 2, Lot: box.Object.Parent!.Path))
            .Select(box => new Field(box.Lot, box.Centre.X - box.Half.X, box.Centre.Z - box.Half.Z, box.Centre.X + box.Half.X, box.Centre.Z + box.Half.Z));
        // Probes a grid with points 1 apart in X and .7 in Z, edges included. A field from 0 to 3
        // and from 0 to 1.5 gets 4 times 3 points.
        foreach (var field in GroundPlan.Base.Fields.Concat(strolls))
            for (var x = field.Left; x <= field.Right; x += 1)
                for (var z = field.Front; z <= field.Back; z += .7f)
                {
                    // A point counts as free if walkable ground lies within .3 of it, so the very
                    // edge of a field may be slightly off.
                    if (!Host.Navigation.Nearest(new Vector3(x, 0, z), .3f, out _))
                        stuck.Add($"{field.Name} ({x}, {z})");
                }

        Assert.That(stuck, Is.Empty);
    }

    [Test]
    public void LotsHaveTheTreeThatTheGameLooksFor()
    {
        // The design data has to be registered before the next line can ask the resources for it.
        GameData.Register();
        var areas = Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!.GetDataStorage<MetaDataStorageIdleAreasModifier>();
        foreach (var name in GroundPlan.Lots)
        {
            var lot = ObjectNamed(name);
            var built = lot.ChildNamed("Built")!;
            // A station is for one, or for a group.
            var places = built.GetAllBelow<Activity>(inactive: true).Sum(station => station.numberOfCharactersRequired);
            Assert.Multiple(() =>
            {
                // Layer 14 is the one that taps are expected on; the tests below hold other things
                // to the same number.
                Assert.That(lot.Layer, Is.EqualTo(14), name);
                Assert.That(lot.Get<BoxCollider>().Live?.isTrigger, Is.False, name);
                Assert.That(lot.ChildNamed("Site"), Is.Not.Null, name);
                Assert.That(lot.ChildNamed("Timer")!.Transform.LocalPosition, Is.EqualTo(new Vector3(0, 9, 0)), name);
                Assert.That(built.ChildNamed("Exit"), Is.Not.Null, name);
                // The places of a queue follow its forward axis, away from the front.
                var queue = built.ChildNamed("Queue")!.Transform;
                // One step of 1.5 along the queue's forward axis must lead to the second place of
                // the plan. This ties the object's position and its turn to the plan at once.
                Assert.That(Vector3.Distance(queue.Position + queue.Forward * 1.5f, GroundPlan.Base[$"{name}/Queue 2"].Position), Is.LessThan(.01f), name);
                // The area is found by comparing its id, written as text, with the lot's name. A
                // lot without an area gives null here, which no sum equals, so it fails too.
                Assert.That(places, Is.EqualTo(areas.Find(area => $"{area.areaId}" == name).Live?.processingCapacity1Max), $"{name}: places to train, as \"Areas Modifier\" sells them");
            });
        }
    }

    [Test]
    public void ALotShowsItsLockedGroundOnlyWhileNothingIsBuilt()
    {
        var lot = ObjectNamed("Area_Sand");
        SceneObject site = lot.ChildNamed("Site")!, built = lot.ChildNamed("Built")!, locked = lot.ChildNamed("Locked")!;
        Assert.That(locked.Active, Is.False);

        // The locked ground follows its neighbours during a step, not at once, hence a step after
        // each change.
        built.Active = false;
        Host.Step(.03);
        Assert.That(locked.Active, Is.True);

        // Work in progress hides the locked ground just as a finished building does, although
        // "Built" is still off.
        site.Active = true;
        Host.Step(.03);
        Assert.That(locked.Active, Is.False);
    }

    [TestCase("Entrance")]
    [TestCase("BusStop")]
    [TestCase("ManagementAcademy")]
    [TestCase("WorldMap")]
    [TestCase("BoatsUpgrade")]
    [TestCase("SpecOps")]
    [TestCase("SpecOpsRecruitDialog")]
    [TestCase("Tap target")]
    public void WhatCanBeTappedLiesOnItsLayer(string name)
    {
        var thing = ObjectNamed(name);

        // A missing box fails the pattern as well as a trigger does.
        Assert.That((thing.Layer, thing.Get<BoxCollider>().Live is { isTrigger: false }), Is.EqualTo((14, true)));
    }

    [Test]
    public void TriggerBoxesAreNeverTappable()
    {
        // Hidden objects are included, because they may be shown later in the game.
        var wrong = world.Roots.SelectMany(root => root.GetAllBelow<BoxCollider>(inactive: true)).Where(box => box.isTrigger && box.Object.Layer == 14);

        Assert.That(wrong.Select(box => box.Object.Path), Is.Empty);
    }

    [Test]
    public void AFingerDragsTheView()
    {
        Host.Step(.03);
        var focus = ObjectNamed("View").ChildNamed("Focus")!.Transform;
        var before = focus.Position;

        Finger.Drag(new(640, 360), new(740, 360), 5);

        Assert.That(Vector3.Distance(focus.Position, before), Is.GreaterThan(5));
    }

    [TestCase(1280, 720)]
    [TestCase(2560, 1080)]
    [TestCase(540, 960)]
    public void TheWidestViewShowsLandAndSeaToItsEdges(int width, int height)
    {
        Host.Drawing.ScreenSize = new Vector2(width, height);
        Host.Step(.03);
        var view = ObjectNamed("View");
        SceneObject focus = view.ChildNamed("Focus")!, eye = view.ChildNamed("Virtual camera")!;
        // Switched off so that dragging does not interfere with the size and focus that the test
        // sets itself.
        eye.Get<DragCameraController>()!.enabled = false;
        eye.Get<VirtualCamera>()!.size = eye.Get<FollowZoom>()!.maximumFieldOfView;
        // The narrower the window, the larger the size has to be: at 540 by 960 the ratio is
        // .5625, so the size must exceed about 126.
        Assert.That(eye.Get<VirtualCamera>()!.size * width / height, Is.GreaterThan(71), "the whole base fits into the window's width");
        var limits = view.ChildNamed("Limits")!.Get<BoxCollider>()!.Bounds;
        var bare = new List<string>();
        for (var place = 0; place < 4; place++)
            for (var yaw = 0; yaw < 360; yaw += 30)
            {
                // Goes to the four corners of the limits: place 0 is low X and low Z, 1 high X and
                // low Z, 2 low X and high Z, 3 high in both. With 12 turns each, that makes 48
                // views.
                focus.Transform.Position = limits.Centre + new Vector3(place % 2 == 0 ? -limits.Size.X : limits.Size.X, 0, place < 2 ? -limits.Size.Z : limits.Size.Z) / 2;
                focus.Transform.EulerAngles = new Vector3(0, yaw, 0);
                Host.Step(.03);
                for (var corner = 0; corner < 4; corner++)
                {
                    // Corners 0 to 3 are (0, 0), (width, 0), (0, height) and (width, height).
                    var ray = Host.Drawing.Main!.ToRay(new Vector2(corner % 2 * width, corner / 2 * height));
                    // Follows the ray to height 0. From a height of 50 with a direction of -.5 in
                    // Y, the quotient is -100, so the point lies 100 directions along the ray. The
                    // ray must not run level, or the division has no result.
                    var seen = ray.Origin - ray.Direction * (ray.Origin.Y / ray.Direction.Y);
                    // The west ends where the landscape does; the other three sides share the
                    // reach of the coast.
                    if (seen.X is < Landscape.West or > Coast.Reach || MathF.Abs(seen.Z) > Coast.Reach)
                        bare.Add($"{seen} from {focus.Transform.Position}, {yaw} degrees");
                }
            }

        Assert.That(bare, Is.Empty);
    }

    private IEnumerable<Place> Stations() =>
        from lot in GroundPlan.Lots
        from station in ObjectNamed(lot).ChildNamed("Built")!.Children
        where station.Name.StartsWith("Station ")
        let at = station.Transform.Position
        select new Place($"{lot}/{station.Name}", at.X, at.Z);

    /// <summary>
    /// The goal must have walkable ground within .05, and a way must lead there. The start gets no
    /// such check of its own.
    /// </summary>
    private static bool IsReached(Vector3 from, Vector3 to) =>
        Host.Navigation.Nearest(to, .05f, out _) && Host.Navigation.FindWay(from, to, []);
}
