/*
 * Builds the root objects of one world from a ground plan, which says where things stand, and a
 * dress, which the shapes are drawn with. The seaside and the mountain scene both go through the
 * same Build and differ only in the dress. One workshop passes through the builders and is
 * finished after the last of them. Land, Scenery and Regiments each return one root; Fence and
 * Flagpole make smaller pieces, and the houses in the west use Flagpole, too.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The base by the sea: everything of one world. What all worlds share stands in <see cref="SharedScene"/>.</summary>
public static class WorldScene
{
    /// <summary>
    /// Scenes are registered and asked for by these strings. Games.Prepare keeps Mountains as it is
    /// and takes Name for the other scenes that lead through the start.
    /// </summary>
    public const string Name = "IdleGame_03", Mountains = "IdleGame_02";

    public static IEnumerable<SceneObject> Build() => Build(GroundPlan.Base, new Dress());

    public static IEnumerable<SceneObject> Build(GroundPlan plan, Dress dress)
    {
        var workshop = new Workshop(dress);
        // The entries are built from top to bottom, and two of them need an earlier one: ElbowRoom
        // takes the grounds that BaseTree hands out, and the crate takes the field from
        // CrateField. An array, unlike a lazy sequence, has all of them built before the workshop
        // is finished.
        SceneObject[] roots =
        [
            DraggedView.Build(At.Ground(SharedScene.Home.X, SharedScene.Home.Z, 45), At.Ground(2, 11), new(128, 1, 114), size: 35, closest: 7, widest: 60, 1u << Layers.Ground),
            Land(plan, workshop),
            Scenery(plan, workshop),
            BaseTree.Build(plan, workshop).As(out var grounds),
            HarbourTree.Build(plan, workshop),
            Regiments(plan, workshop),
            Visitors.CrateField(plan, out var field),
            Visitors.Crate(field, workshop),
            RaidDamage.Build(At.Ground(plan["Special forces"].X + 1, plan["Special forces"].Z - 9.6f), workshop),
            new("Ambience") { new Ambience(), new MusicWish { clip = MusicWish.Base }, new ElbowRoom { stations = grounds } },
            new("Gulls") { new Gulls() },
            Residents.Build(),
        ];
        // One Finish serves all roots, so a new root that uses the workshop belongs in the array
        // above.
        workshop.Finish();
        return roots;
    }

    /// <summary>
    /// Only the markings, the heroes' blockers and the north tunnel follow the plan. Land, paths,
    /// road, the fixed blockers and the X of the other two tunnels don't, so another plan has to
    /// fit them. A hero at x 10 blocks 9.1 to 10.9, and the same in z. The Ground layer is the one
    /// that DraggedView gets as its mask.
    /// </summary>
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
        // Each wood gets its index and this total, so the number changes here alone.
        const int woods = 6;
        // Strips stand in three columns, 24 apart, and four rows, 18 apart: strip 7 is in column 1
        // and row 2, at x -0.6 and z 32. Strips 1 and 7 share a name and a shape, as huts 0 and 2
        // do. Whatever changes a named shape must therefore show in its name, too.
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
            SeasonStatues.Build(plan, workshop),
        };
    }

    private static SceneObject Fence(Vector2 from, Vector2 to, Workshop workshop)
    {
        // The object stands in the middle and its shape is drawn from there: a fence from (0, 0)
        // to (10, 0) stands at (5, 0) and runs from -5 to 5. Its box is 10.3 by .3; the extra .3
        // gives it thickness where both ends share a coordinate. The box isn't turned, so a
        // slanting fence would block its whole rectangle.
        var middle = (from + to) / 2;
        return new("Fence", At.Ground(middle.X, middle.Y))
        {
            workshop.Still((spot, dress) => Furniture.Fence(spot, dress, from - middle, to - middle)),
            new BoxCollider { size = new(MathF.Abs(to.X - from.X) + .3f, 1, MathF.Abs(to.Y - from.Y) + .3f), blocksWay = true },
        };
    }

    /// <summary>
    /// The foot lifts pole and cloth together, for poles that don't stand on the ground. The height
    /// is part of the shape's name, since poles of different heights need different shapes.
    /// </summary>
    public static SceneObject Flagpole(float x, float z, float height, int column, Workshop workshop, float foot = 0) => new("Flag", At.Point(x, foot, z))
    {
        workshop.Still($"Flagpole {height}", (spot, _) => Signs.Flagpole(spot, height)), workshop.Core(.12f, height, Palette.Cream),
        new SceneObject("Cloth", At.Point(0, height - .1f, 0))
        {
            new MeshRenderer { moves = true }.As(out var cloth), new FacesView(), new Flag { column = column, cloth = cloth },
        },
    };

    /// <summary>Soldiers fall in on the parade ground and march away to the north.</summary>
    private static SceneObject Regiments(GroundPlan plan, Workshop workshop)
    {
        Vector3 start = plan["March/Start"].Position, end = plan["March/End"].Position;
        // Built first, because the regiment's controller needs its Animator. It stands at the
        // plan's parade ground, while the object of that name below stands where the march starts.
        var sendOff = SendOff.Build(At.Point(plan["Parade ground"].Position), workshop);
        return new("Regiments")
        {
            sendOff,
            new SceneObject("March") { new WaypointPath { points = WaypointPath.Through(false, start, end) }.As(out var path) },
            new SceneObject("Parade ground", At.Point(start))
            {
                new RegimentController { path = path, speed = Clips.MarchSpeed, falloutAnimator = sendOff.Get<Animator>() }.As(out var parade), new Farewell { parade = parade },
            },
        };
    }
}
