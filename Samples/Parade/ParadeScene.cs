/*
 * Lays out the whole yard in code and returns its root objects. Land holds the ground, buildings
 * and training places, View the camera, and Life the people, vehicles and things that react. The
 * training places are drawn in local coordinates while Stations gives the soldiers' spots in world
 * coordinates, so the two must be changed together. Life hands those stations to the yard and
 * shares one effects object among grenades, yard and road works.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>
/// The yard, as a living example: soldiers arrive, walk round houses, train and leave. It shows scenes as code, ways,
/// animators, triggers, paths and the camera, each in its own small file beside this one.
/// </summary>
public static class ParadeScene
{
    public static IEnumerable<SceneObject> Build() => [Land(), View(), .. Life()];

    private static MeshRenderer Still(Action<Spot> shape) => new() { mesh = YardModels.Make(shape) };

    private static MeshRenderer Moving(Action<Spot> shape) => new() { mesh = YardModels.Make(shape), moves = true };

    private static SceneObject View()
    {
        // The camera follows and looks at this object, so moving it shifts the view. The offset of
        // 66.9 up and 74.3 back makes a distance of about 100, well within far = 260.
        var focus = new SceneObject("Focus", At.Ground(0, 0, 45)) { new SoundListener() };
        return new("View")
        {
            focus,
            new SceneObject("Limits") { new BoxCollider { size = new Vector3(60, 1, 44) }.As(out var limits) },
            new SceneObject("Virtual camera")
            {
                // Pitch 42: the offset says it, since the camera looks at what it follows.
                new VirtualCamera { follow = focus.Transform, lookAt = focus.Transform, offset = new Vector3(0, 66.9f, -74.3f), size = 15, near = 1, far = 260 },
                new FollowZoom { damping = .12f, minimumFieldOfView = 5, maximumFieldOfView = 30 },
                new DragCameraController { touchLayer = 1u << Layers.Ground, limitCollider = limits },
            },
            new SceneObject("Camera") { new Camera(), new CameraRig() }.Tagged(Camera.MainTag),
        };
    }

    private static SceneObject Land()
    {
        // The layer set below has to stay Ground, since the camera's drag controller is given a
        // mask of that layer alone.
        var ground = new SceneObject("Ground") { new GroundCollider(), Still(YardModels.Ground) };
        ground.Layer = Layers.Ground;
        return new("Land")
        {
            ground,
            new SceneObject("Trees") { Still(YardModels.Trees) },
            new SceneObject("Walkable") { new NavGround { size = new Vector2(66, 48) } },
            new SceneObject("Barracks", At.Ground(9, -3)) { Still(YardModels.Barracks), new BoxCollider { centre = new Vector3(0, 2, 0), size = new Vector3(10.4f, 4, 6.4f), blocksWay = true } },
            new SceneObject("Tent", At.Ground(28, .4f, 90)) { Still(YardModels.Tent), Wall(0, 3.3f, 6.6f, .4f), Wall(-3.1f, .4f, .4f, 6.4f), Wall(3.1f, .4f, .4f, 6.4f) },
            Exercises(), Range(), Square(), Pit(),
        };
    }

    /// <summary>
    /// Blocks the way but has no mesh. Three of these round the tent leave its fourth side open, as
    /// the way to Home inside.
    /// </summary>
    private static SceneObject Wall(float x, float z, float width, float depth) =>
        new("Wall", At.Ground(x, z)) { new BoxCollider { size = new Vector3(width, 3, depth), blocksWay = true } };

    /// <summary>
    /// Three rows of seven mats, 3.8 apart in x and 3.7 in z; the teal middle row is where Stations
    /// sets the star jumps.
    /// </summary>
    private static SceneObject Exercises() => new("Exercises", At.Ground(-14, 14))
    {
        Still(spot =>
        {
            YardModels.Island(spot, 28, 12, Colour.Hex("F2A765"));
            for (var i = 0; i < 21; i++)
                YardModels.Mat(spot.At(-11.4f + i % 7 * 3.8f, -3.7f + i / 7 * 3.7f), i / 7 == 1 ? Teal : Blue);
        }),
    };

    private static SceneObject Range() => new("Range", At.Ground(16, 13))
    {
        Still(spot =>
        {
            YardModels.Island(spot, 26, 14, Colour.Hex("9FC564"));
            for (var lane = 0; lane < 8; lane++)
            {
                if (lane % 2 == 0)
                    spot.At(-10.5f + lane * 3, 0, .4f).Paint(Modeller.Rectangle(2.9f, 13), .03f, Colour.Hex("B4D477"));
                YardModels.Target(spot.At(-10.5f + lane * 3, 5.6f));
                YardModels.Sandbags(spot.At(-10.5f + lane * 3, -3), 3, 2);
            }
        }),
        // Nobody walks between the shooters and their targets.
        Wall(0, 2.2f, 25, 10),
    };

    private static SceneObject Square() => new("Square", At.Ground(-9.5f, -6))
    {
        Still(spot =>
        {
            // The layers lie at .012, .022 and .032, since faces at one height would flicker.
            spot.Paint(Modeller.Rounded(19.8f, 13.8f, 1.3f), .012f, Cream);
            spot.Paint(Modeller.Rounded(19, 13, 1), .022f, Colour.Hex("E8B58C"));
            for (var i = 0; i < 40; i++)
                spot.At(-7.9f + i % 8 * 2.25f, -4.6f + i / 8 * 2.25f).Paint(Modeller.Rectangle(.7f, .14f), .032f, Colour.Hex("FFD3AE"));
        }),
    };

    /// <summary>
    /// The wall covers the craters, world x 19.6 to 30.6, and leaves the throwers' places at x 16.2
    /// free to reach.
    /// </summary>
    private static SceneObject Pit() => new("Grenade pit", At.Ground(22.5f, -12))
    {
        Still(spot =>
        {
            YardModels.Island(spot, 17, 13, Colour.Hex("C6A46F"));
            foreach (var (x, z, size) in ((float, float, float)[])[(3, 2.6f, 1.5f), (5.6f, -1.6f, 1.8f), (1.4f, -3.6f, 1.3f), (6.2f, 4.2f, 1.1f)])
                RaidDamage.Crater(spot.At(x, z), size, inside: Colour.Hex("8C6E45"));
            for (var i = 0; i < 4; i++)
                YardModels.Sandbags(spot.At(-4.9f, 0, -4.4f + i * 2.9f, 90), 2, 2);
        }),
        Wall(2.6f, 0, 11, 12.6f),
    };

    /// <summary>
    /// A station joins a world place, a heading and a name. The names, "Drill" apart, are also
    /// triggers of the soldier's animator and must be spelt as there.
    /// </summary>
    private static Station[] Stations()
    {
        // Matches the mats: Exercises stands at (-14, 14), so its first mat at (-11.4, -3.7) is
        // (-25.4, 10.3) in the world.
        var stations = new List<Station>();
        for (var i = 0; i < 21; i++)
            stations.Add(new Station(new Vector3(-25.4f + i % 7 * 3.8f, 0, 10.3f + i / 7 * 3.7f), 180, i / 7 == 1 ? "Star jump" : "Push-up"));
        // x follows the lanes, 16 - 10.5 = 5.5; z 8.5 lies before the sandbags at 10 and outside
        // the wall, which starts at 10.2.
        for (var lane = 0; lane < 8; lane++)
            stations.Add(new Station(new Vector3(5.5f + lane * 3, 0, 8.5f), 0, "Shoot"));
        // Each spot is .4 further in z than its painted mark: the first mark is at -6 - 4.6 =
        // -10.6, the soldier at -10.2.
        for (var i = 0; i < 40; i++)
            stations.Add(new Station(new Vector3(-17.4f + i % 8 * 2.25f, 0, -10.2f + i / 8 * 2.25f), 180, "Drill"));
        for (var i = 0; i < 4; i++)
            stations.Add(new Station(new Vector3(16.2f, 0, -16.4f + i * 2.9f), 90, "Throw"));
        return [.. stations];
    }

    private static IEnumerable<SceneObject> Life()
    {
        // People, home, effects and grenades have to exist before the yard, which takes them all;
        // the stations are opened once it is made.
        var people = new SceneObject("People");
        var air = GroundEffects.Build(out var effects);
        air.Add(effects);
        var home = new SceneObject("Home", At.Ground(28.4f, .4f));
        var yard = new SceneObject("Yard") { new Grenades { effects = effects }.As(out var pit), new Yard { home = home, people = people, pit = pit, effects = effects }.As(out var work), new Meters { people = work.Soldiers } };
        work.Open(Stations());

        // The clip finds its target by the child's name, Arrow, so the two must match. The mark
        // starts hidden and is handed to YardHand.
        var mark = new SceneObject("Mark", active: false)
        {
            Moving(YardModels.Choice),
            new SceneObject("Arrow") { Moving(YardModels.Arrow) },
            new ClipPlayer { clips = [new AnimationClip("Bob", .9f).Move("Arrow", (0, new(0, 3.1f, 0)), (.45f, new(0, 3.5f, 0)), (.9f, new(0, 3.1f, 0))).Turn("Arrow", (0, default), (.9f, new(0, 90, 0)))] },
        };
        var lamp = new SceneObject("Lamp", At.Ground(0, 4.6f))
        {
            Still(YardModels.LampPost),
            new BoxCollider { size = new Vector3(.6f, 3, .6f), blocksWay = true },
            new SceneObject("Glass", At.Point(0, 3.95f, 0)) { Moving(YardModels.LampGlass).As(out var glass) },
            new SceneObject("Glow", At.Point(0, .06f, 0), active: false) { Moving(spot => spot.Paint(Outline.Circle(2.3f, 28), 0, Colour.Hex("FFF8D6"))).As(out var pool) },
            new SceneObject("Watch") { new BoxCollider { size = new Vector3(5, 3, 5), isTrigger = true } },
            new WatchfulLamp { glass = glass, glow = pool.Object },
        };
        pool.casts = false;

        // Mesh and collider share one object, so the way is blocked just while the barrier shows.
        // Turned by 90, its width of 8.8 runs along z from -1 to 7.8.
        var barrier = new SceneObject("Barrier", active: false) { Moving(YardModels.Barrier), new BoxCollider { size = new Vector3(8.8f, 2, 1), blocksWay = true } };
        var works = new SceneObject("Road works", At.Ground(5.5f, 3.4f, 90)) { barrier, new RoadWorks { barrier = barrier, effects = effects } };

        var road = new SceneObject("Ring road")
        {
            new WaypointPath
            {
                // The points all lie outside the 66 by 48 walkable ground, which keeps the trucks
                // clear of the soldiers.
                looped = true,
                points = WaypointPath.Through(true,
                    new(-26, 0, -28), new(0, 0, -28), new(26, 0, -28), new(34, 0, -25.4f), new(37, 0, -18), new(37, 0, 0), new(37, 0, 18), new(34, 0, 25.4f),
                    new(26, 0, 28), new(0, 0, 28), new(-26, 0, 28), new(-34, 0, 25.4f), new(-37, 0, 18), new(-37, 0, 0), new(-37, 0, -18), new(-34, 0, -25.4f)),
            }.As(out var path),
        };
        // Kept in a variable so that the second truck can use the same mesh with a tint. Equal
        // speeds keep the distance between the two.
        var truck = Moving(YardModels.Truck);
        return
        [
            people, home, air, yard, mark, lamp, works, road,
            new("Truck") { truck, new PathCart { path = path, speed = 7 } },
            new("Second truck") { new MeshRenderer { mesh = truck.mesh, moves = true, tint = Colour.Hex("E8F0FF") }, new PathCart { path = path, speed = 7, position = 110 } },
            new("Hand") { new YardHand { yard = work, mark = mark } },
            .. YardPanel.Build(work),
        ];
    }
}
