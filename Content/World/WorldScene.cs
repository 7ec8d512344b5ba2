using System.Numerics;
using Engine;

namespace Content;

/// <summary>The base by the sea: everything of one world. What all worlds share stands in <see cref="SharedScene"/>.</summary>
public static class WorldScene
{
    public const string Name = "IdleGame_03";

    public static IEnumerable<SceneObject> Build() => Build(GroundPlan.Base, new Dress());

    public static IEnumerable<SceneObject> Build(GroundPlan plan, Dress dress)
    {
        var workshop = new Workshop(dress);
        SceneObject[] roots =
        [
            DraggedView.Build(At.Ground(SharedScene.Home.X, SharedScene.Home.Z, 45), At.Ground(2, 11), new(128, 1, 114), size: 35, closest: 4, widest: 40, 1u << Layers.Ground),
            Land(plan, workshop),
            Scenery(plan, workshop),
            WestSide(plan, workshop),
            Entrance(plan, workshop),
            BusStop(plan, workshop),
            HarbourSide(plan, workshop),
            new("Lots")
            {
                TrainingLots.All.Select(design => LotTree.Build(design, plan, workshop)),
                GroundEffects.Build(out var effects), effects, new Grenades { effects = effects },
            },
            Crate(plan, workshop),
            SendOff.Build(At.Point(plan["Parade ground"].Position), workshop),
            RaidDamage.Build(At.Ground(plan["Special forces"].X + 1, plan["Special forces"].Z - 9.6f), workshop),
            new("Together") { new NeedsSharedScene() },
            new("Ambience") { new Ambience(), new ElbowRoom() },
            Crowd.Build(),
        ];
        workshop.Finish();
        return roots;
    }

    private static SceneObject Land(GroundPlan plan, Workshop workshop)
    {
        var ground = OffLimits.Ground;
        return new("Land")
        {
            new SceneObject("Ground") { new GroundCollider() }.On(Layers.Ground),
            new SceneObject("Walkable", At.Point(ground.Centre)) { new NavGround { size = new(ground.Width, ground.Depth), margin = .3f } },
            new SceneObject("Off limits")
            {
                OffLimits.Fields.Select(LotTree.Blocker),
                // Nobody walks through a hero, whoever of them is there.
                plan.Row("Hero").Select(place => LotTree.Blocker(new Field(place.Name, place.X - .9f, place.Z - .9f, place.X + .9f, place.Z + .9f))),
            },
            new SceneObject("Sea") { new WaterSurface { mesh = Coast.Water() }, new MeshRenderer { mesh = Coast.Bed() } },
            new SceneObject("Grass and sand") { workshop.Still(Landscape.Land) },
            new SceneObject("Paths") { workshop.Still(Ways.Paths) },
            new SceneObject("Road") { workshop.Still(Ways.Road) },
            new SceneObject("Markings") { workshop.Still((spot, dress) => Ways.Markings(spot, dress, plan)) },
            new SceneObject("Tunnel west", At.Ground(-60.5f, GroundPlan.RoadZ, -90)) { workshop.Still((spot, dress) => Landscape.Tunnel(spot, dress, 10, 4.3f, 22, 1)) },
            new SceneObject("Tunnel east", At.Ground(40.5f, GroundPlan.RoadZ, 90)) { workshop.Still((spot, dress) => Landscape.Tunnel(spot, dress, 8.6f, 3.8f, 20, 2, 1.2f, isLow: true)) },
            new SceneObject("Tunnel north", At.Ground(plan["March/Tunnel"].X, plan["March/Tunnel"].Z)) { workshop.Still((spot, dress) => Landscape.Tunnel(spot, dress, 9.4f, 3.6f, 22, 3)) },
            new SceneObject("Lighthouse", At.Ground(94, 6)) { workshop.Still(Landscape.Lighthouse), LighthouseBeam.Build(At.Point(0, 12.3f, 0)) },
        };
    }

    private static SceneObject Scenery(GroundPlan plan, Workshop workshop)
    {
        const int woods = 6;
        return new("Scenery")
        {
            Enumerable.Range(0, woods).Select(i => new SceneObject($"Woods {i + 1}") { workshop.Still((spot, dress) => Furniture.Woods(spot, dress, i, woods)) }),
            new SceneObject("Roadside") { workshop.Still(Furniture.Roadside) },
            new SceneObject("Beach") { workshop.Still(Furniture.Beach) },
            Meadow.Build(workshop),
            Landscape.Ponds.Select((at, i) => new SceneObject("Pond", At.Ground(at.X, at.Y, i * 130)) { workshop.Still((spot, dress) => Landscape.Pond(spot, dress, i + 1)) }),
            new SceneObject("Lamps")
            {
                Furniture.Lamps().Select(at => new SceneObject("Lamp", At.Ground(at.X, at.Y))
                {
                    workshop.Still("Lamp", (spot, _) => Furniture.Lamp(spot)), workshop.Core(.16f, 3.6f, Furniture.LampPole), new LightArea(), new BoxCollider { size = new(.3f, 1, .3f), blocksWay = true },
                }),
            },
            new SceneObject("Green strips")
            {
                Enumerable.Range(0, 12).Select(i => new SceneObject("Strip", At.Ground(-24.6f + i % 3 * 24, -4 + i / 3 * 18))
                {
                    workshop.Still($"Strip {i % 6}", (spot, dress) => Furniture.GreenStrip(spot, dress, i % 6)),
                    new BoxCollider { size = new(1.8f, 1, 8.8f), blocksWay = true },
                }),
            },
            new SceneObject("Huts")
            {
                Enumerable.Range(0, 4).Select(i => new SceneObject("Hut", At.Ground(7 + i * 7, -18.9f))
                {
                    workshop.Still($"Hut {i % 2}", (spot, dress) => Buildings.Hut(spot, dress, i % 2 == 0 ? Palette.Olive : Palette.Khaki)),
                    new BoxCollider { size = new(5, 1, 5.4f), blocksWay = true },
                }),
            },
            new SceneObject("Fences") { Furniture.Fences.Select(fence => Fence(fence.From, fence.To, workshop)) },
            new SceneObject("Statues")
            {
                workshop.Still(Furniture.StatueLawn),
                plan.Row("Statue").Select((place, i) => new SceneObject(place.Name, At.Point(place.Position, place.Yaw))
                {
                    workshop.Still($"Statue base {i % 3}", (spot, dress) => Signs.StatueBase(spot, dress, i % 3 * 2)), new BoxCollider { size = new(1.9f, 1, 1.9f), blocksWay = true },
                }),
            },
        };
    }

    private static SceneObject Fence(Vector2 from, Vector2 to, Workshop workshop)
    {
        var middle = (from + to) / 2;
        return new("Fence", At.Ground(middle.X, middle.Y))
        {
            workshop.Still((spot, dress) => Furniture.Fence(spot, dress, from - middle, to - middle)),
            new BoxCollider { size = new(MathF.Abs(to.X - from.X) + .3f, 1, MathF.Abs(to.Y - from.Y) + .3f), blocksWay = true },
        };
    }

    private static SceneObject WestSide(GroundPlan plan, Workshop workshop) => new("West side")
    {
        // Objects are named after the menu that a tap on them opens.
        House("ManagementAcademy", plan["Management"], new(9.8f, 8, 11.8f), workshop.Still(Buildings.Management), workshop, 0,
            new SceneObject("Arrow", At.Point(0, 11.5f, 0), active: false) { workshop.Moving("Arrow", (spot, _) => Signs.Arrow(spot)), new FacesView() }),
        House("WorldMap", plan["War office"], new(10, 6, 12), workshop.Still(Buildings.WarOffice), workshop, 1),
        House("SpecOpsRecruitDialog", plan["Special forces"], new(10, 6, 12), workshop.Still(Buildings.SpecialForces), workshop, 3,
            new SceneObject("Exclamation mark", At.Point(0, 8.5f, 0), active: false) { workshop.Moving("Exclamation mark", (spot, _) => Signs.ExclamationMark(spot)) }, Strollers.Build()),
        new SceneObject("Truck", At.Ground(-44.5f, -17.6f, 82)) { workshop.Machine("Truck", Machines.Truck()), new BoxCollider { size = new(2.4f, 1, 6.6f), blocksWay = true } },
    };

    private static SceneObject House(string name, Place place, Vector3 size, MeshRenderer shape, Workshop workshop, int flag, SceneObject? pointer = null, IEnumerable<SceneObject>? people = null)
    {
        var house = new SceneObject(name, At.Ground(place.X, place.Z))
        {
            shape,
            new BoxCollider { centre = new(0, size.Y / 2, .2f), size = size, blocksWay = true },
            Flagpole(-5.2f, -7.3f, 7.5f, flag, workshop),
        }.On(Layers.Tappable);
        if (pointer.Live is { } shown)
            house.Add(shown);
        if (people is not null)
            house.Add(people);
        return house;
    }

    public static SceneObject Flagpole(float x, float z, float height, int column, Workshop workshop, float foot = 0) => new("Flag", At.Point(x, foot, z))
    {
        workshop.Still($"Flagpole {height}", (spot, _) => Signs.Flagpole(spot, height)), workshop.Core(.12f, height, Palette.Cream),
        new SceneObject("Cloth", At.Point(0, height - .1f, 0))
        {
            new MeshRenderer { moves = true }.As(out var cloth), new FacesView(), new Flag { column = column, cloth = cloth },
        },
    };

    private static SceneObject Entrance(GroundPlan plan, Workshop workshop)
    {
        var gates = new SceneObject("Entrance", At.Ground(0, GroundPlan.BoothZ))
        {
            new BoxCollider { centre = new(-19.5f, 1.3f, 0), size = new(37, 2.6f, 2.4f) },
            Enumerable.Range(1, GroundPlan.Lanes).Select(lane => Lane(lane, plan, workshop)),
            GateTower(-40.1f, 0, workshop),
            GateTower(1, 1, workshop),
            Signs.BaseName(At.Point(-19.6f, 0, 3.2f), workshop),
            new SceneObject("Watch tower", At.Ground(-47, -1)) { workshop.Still("Watch tower", (spot, _) => Buildings.WatchTower(spot)) },
        };
        return gates.On(Layers.Tappable);
    }

    private static SceneObject Lane(int lane, GroundPlan plan, Workshop workshop)
    {
        var gate = plan[$"Gate {lane}"];
        return new($"Lane {lane}", At.Point(gate.X, 0, 0))
        {
            new SceneObject("Booth", At.Point(Gates.BoothOffset, 0, 0))
            {
                new BoxCollider { size = new(1.5f, 1, 1.9f), blocksWay = true },
                new Animator { controller = BoothAnimator.Controller },
                new SceneObject("House") { workshop.Moving($"Booth {lane % 2}", (spot, _) => Gates.Booth(spot, lane)) },
                new SceneObject("Barrier", At.Point(-.7f, 1.05f, -.5f)) { workshop.Moving("Barrier", (spot, _) => Gates.Arm(spot)) },
            },
            new SceneObject("Queue", At.Point(0, 0, 0, 180))
            {
                new SceneObject("Express", At.Point(0, 0, 3), active: false) { workshop.Still("Express", (spot, _) => Gates.Express(spot)) },
                plan.Row($"Gate {lane}/Place").Select((place, i) => new SceneObject($"Place {i + 1}", At.Point(0, 0, GroundPlan.BoothZ - place.Z, 180))),
            },
        };
    }

    private static SceneObject GateTower(float x, int flag, Workshop workshop) => new("Gate tower", At.Ground(x, 0))
    {
        workshop.Still("Gate tower", (spot, _) => Buildings.GateTower(spot)),
        new BoxCollider { size = new(3.4f, 1, 3.4f), blocksWay = true },
        Flagpole(0, 0, 4, flag, workshop, 5.6f),
    };

    private static SceneObject BusStop(GroundPlan plan, Workshop workshop) => new SceneObject("BusStop", At.Point(plan["Bus shelter"].Position))
    {
        workshop.Still((spot, _) => Buildings.BusShelter(spot)),
        new BoxCollider { centre = new(0, 1.6f, 0), size = new(8, 3.2f, 3.4f) },
    }.On(Layers.Tappable);

    private static SceneObject HarbourSide(GroundPlan plan, Workshop workshop)
    {
        Colour[] colours = [Palette.Blue, Palette.Red, Palette.Teal, Palette.Orange];
        var house = plan["Harbour house"];
        return new("Harbour")
        {
            new SceneObject("Quay") { workshop.Still(Harbour.Quay), Harbour.Cargo.Select(LotTree.Blocker) },
            new SceneObject("Crane", At.Ground(60.9f, 57.5f))
            {
                workshop.Still((spot, _) => Harbour.Crane(spot)), new BoxCollider { size = new(2.2f, 1, 2.2f), blocksWay = true },
            },
            Enumerable.Range(1, GroundPlan.Jetties).Select(jetty => Jetty(jetty, colours[jetty - 1], plan, workshop)),
            new SceneObject("BoatsUpgrade", At.Point(house.Position))
            {
                workshop.Still(Buildings.HarbourHouse),
                new BoxCollider { centre = new(0, 2.2f, 0), size = new(7.4f, 4.4f, 6.4f), blocksWay = true },
            }.On(Layers.Tappable),
            Signs.BaseName(At.Point(60.3f, 0, 14.6f, -90), workshop),
            new SceneObject("Ferry landing", At.Point(plan["Ferry/Landing"].Position)) { workshop.Still(Harbour.FerryLanding) },
            new SceneObject("Watch tower", At.Ground(49.4f, -26.2f)) { workshop.Still("Watch tower", (spot, _) => Buildings.WatchTower(spot)) },
            Flagpole(48.2f, 30.6f, 7, 4, workshop),
            Flagpole(48.2f, 19.4f, 7, 4, workshop),
        };
    }

    private static SceneObject Jetty(int number, Colour colour, GroundPlan plan, Workshop workshop)
    {
        Place boarding = plan[$"Jetty {number}/Boarding"], boat = plan[$"Jetty {number}/Boat"];
        // Seen from its object, which looks out to sea, the boat lies ahead and to the left.
        var berth = new Vector3(boarding.Z - boat.Z, 0, boat.X - boarding.X);
        // The boat's object stays on the jetty, where soldiers walk to it; only the hull below it goes to sea.
        return new($"Jetty {number}", At.Point(plan[$"Jetty {number}"].Position))
        {
            workshop.Still("Jetty", (spot, _) => Harbour.Jetty(spot)),
            new SceneObject($"Boat {number}", At.Ground(boarding.X - GroundPlan.QuayEdge, 0, boarding.Yaw))
            {
                new BoxCollider { centre = new(0, 1, 0), size = new(2.4f, 2, 2), isTrigger = true },
                new Animator { controller = BoatAnimator.Build(berth, turnsFarOut: number % 2 == 0) },
                new SceneObject("Voyage", At.Point(berth)) { new EngineSound { clip = "boat-loop", idleVolume = 0 }, workshop.Machine($"Boat {number}", Machines.Boat(colour), shadowHeight: Coast.SeaLevel), Wake.Build(4.2f, 12.6f) },
            },
        };
    }

    private static SceneObject Crate(GroundPlan plan, Workshop workshop) => new SceneObject("Crate", At.Point(plan.Field("Crate").Centre), active: false)
    {
        new BoxCollider { centre = new(0, 1, 0), size = new(2.2f, 2, 2.2f) },
        new Animator { controller = VisitAnimator.Crate },
        workshop.Machine("Supply crate", Machines.SupplyCrate()),
        new SceneObject("Glitter", At.Point(0, 1.3f, 0), active: false)
        {
            new ParticleSystem
            {
                limit = 40, burst = 34, duration = .2f, shortestLife = .7f, longestLife = 1.3f, slowest = 3, fastest = 7, spreadDegrees = 28, gravity = 9,
                startSize = .3f, endSize = .16f, startColour = Palette.Yellow, endColour = Palette.Orange, glow = .25f,
            },
        },
    }.On(Layers.Tappable);
}
