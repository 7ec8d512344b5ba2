/*
 * Measures finding ways, baking the ground and stepping whole crowds, all on one town of blockers
 * that comes out the same in every run. Town makes the blockers and Places picks free points on a
 * mesh baked from them. PlaceCrowd turns both into a scene of walkers, which FrameOf and MomentOf
 * then step at 30 frames a second. FrameOf measures in the host as it stands, while MomentOf ends
 * and begins the host first, so that crowds of different sizes can follow one another.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Ways over the ground, and crowds that walk them.</summary>
internal static class MotionLines
{
    /// <summary>
    /// One list for the corners of all ways, so that the measure itself makes no new list per
    /// search.
    /// </summary>
    private static readonly List<Vector2> corners = [];

    /// <summary>
    /// The median is in milliseconds for 100 ways, so times 1000 and divided by 100 it is
    /// microseconds for one: .8 ms gives 8 us.
    /// </summary>
    [Line("path_us", "us")]
    private static double Path()
    {
        var mesh = new NavMesh(Vector2.Zero, new Vector2(150, 130));
        mesh.Bake(Town(), .5f);
        var places = Places(mesh, 512);
        var next = 0;
        // Many ways in one run: a single one is shorter than the clock can tell.
        return Measure.Milliseconds(() =>
        {
            // The counter runs on from call to call, so the pairs keep changing: 0 to 3, then 1 to
            // 10, then 2 to 17. Start and goal are never the same entry, for their indices differ
            // by 6 * next + 3, which is odd, while 512 is even.
            for (var i = 0; i < 100; i++, next++)
                mesh.FindWay(places[next % places.Length], places[(next * 7 + 3) % places.Length], corners, out _);
        }) * 1000 / 100;
    }

    /// <summary>
    /// The blockers are made once outside the lambda, so only the baking counts. The same mesh is
    /// baked again in each call.
    /// </summary>
    [Line("nav_bake_ms", "ms")]
    private static double Bake()
    {
        var mesh = new NavMesh(Vector2.Zero, new Vector2(150, 130));
        var town = Town();
        return Measure.Milliseconds(() => mesh.Bake(town, .5f));
    }

    /// <summary>How many times faster than real time 500 people walk, animated, through the whole frame.</summary>
    [Line("agents_x", "x")]
    private static double Agents() => 1000 / 30.0 / FrameOf(500);

    /// <summary>Small and large crowds take turns, so that whatever else the machine does slows both.</summary>
    [Line("agents_growth", "x")]
    private static double Growth()
    {
        // The result is dropped: this run only warms up the code, since MomentOf has no more than
        // 100 frames for that.
        FrameOf(500);
        var growth = new double[15];
        // Each ratio comes from two crowds measured one right after the other. With four times the
        // people, 4 means that the cost grows in step with the crowd, and more means that it grows
        // faster.
        for (var round = 0; round < growth.Length; round++)
            growth[round] = MomentOf(2000) / MomentOf(500);
        return Measure.Median(growth);
    }

    private static double MomentOf(int people)
    {
        Host.End();
        Host.Begin();
        PlaceCrowd(people);
        var times = new double[60];
        // The 100 frames below zero all write to slot 0, and frame 0 then overwrites it, so the
        // median sees just the last 60.
        for (var frame = -100; frame < times.Length; frame++)
        {
            var start = Stopwatch.GetTimestamp();
            Host.Step(1 / 30.0);
            times[Math.Max(0, frame)] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        return Measure.Median(times);
    }

    private static double FrameOf(int people)
    {
        PlaceCrowd(people);
        return Measure.Milliseconds(static () => Host.Step(1 / 30.0), runs: 600);
    }

    /// <summary>
    /// The town is used twice: as colliders in the scene, and as blockers of a mesh that serves
    /// only to pick free places. Both must describe the same ground, or people would start inside a
    /// house.
    /// </summary>
    private static void PlaceCrowd(int people)
    {
        var town = Town();
        var yard = new SceneObject("Yard") { new NavGround { size = new Vector2(150, 130) } };
        foreach (var house in town)
        {
            yard.Add(new SceneObject("House", At.Ground(house.Centre.X, house.Centre.Y, -MathF.Atan2(house.Along.Y, house.Along.X) * Angles.ToDegrees))
            {
                new BoxCollider { size = new Vector3(house.Half.X * 2, 4, house.Half.Y * 2), blocksWay = true },
            });
        }
        var mesh = new NavMesh(Vector2.Zero, new Vector2(150, 130));
        mesh.Bake(town, .5f);
        var places = Places(mesh, people);
        var soldier = Soldier();
        // All share one array of places and one controller. Speeds run from 3 to 3.8 in five
        // steps, and each starts on the place that is also its first goal.
        for (var i = 0; i < people; i++)
        {
            yard.Add(new SceneObject("Soldier", At.Ground(places[i].X, places[i].Y))
            {
                new NavAgent { speed = 3 + i % 5 * .2f }, new Animator { controller = soldier }, new Wanderer { places = places, next = i },
            });
        }
        Host.Scenes.Create("yard").Place(yard);
    }

    private static AnimatorController Soldier()
    {
        var soldier = new AnimatorController("Soldier").Float("Speed").Bool("Walk").Trigger("Idle", "Push-up", "Aim");
        var stand = soldier.State("Stand", new AnimationClip("Stand", 2).Pose(FigurePose.Standing));
        var walk = soldier.State("Walk", new AnimationClip("Walk", .8f).Pose(FigurePose.Standing).Call(0, "OnStep").Call(.4f, "OnStep"));
        stand.To(walk).When("Walk");
        walk.To(stand).Unless("Walk");
        soldier.FromAny(soldier.State("Push-up", new AnimationClip("Push-up", 1.3f))).When("Push-up");
        soldier.FromAny(soldier.State("Aim", new AnimationClip("Aim", .7f))).When("Aim");
        return soldier;
    }

    /// <summary>Walks to one place after another and tells its animator each frame, as the game's characters do.</summary>
    private sealed class Wanderer : Component
    {
        public Vector2[] places = [];
        public int next;

        private NavAgent agent = null!;
        private Animator animator = null!;

        protected override void StartHook()
        {
            agent = Object.Get<NavAgent>()!;
            animator = Object.Get<Animator>()!;
        }

        protected override void FrameHook()
        {
            // With 500 places, entry 0 leads to 11, then 88, then 127. For the 500 and 2000 used
            // here, different entries lead to different ones and none leads to itself, so the
            // walkers stay spread out and always get a new goal.
            if (agent.HasArrived)
                next = (next * 7 + 11) % places.Length;
            agent.Destination = new Vector3(places[next].X, 0, places[next].Y);
            var pace = agent.Velocity.Length();
            animator.SetFloat("Speed", pace / agent.speed);
            animator.SetBool("Walk", pace > 0);
        }
    }

    /// <summary>As dense as the base: rows of lots with things on them, booths, houses, and some at an angle.</summary>
    private static NavBlocker[] Town()
    {
        // The fixed seed keeps results comparable between runs. The order of the draws matters
        // too: one more or one fewer changes everything placed after it.
        var random = new Random(5);
        var town = new List<NavBlocker>();
        for (var lot = 0; lot < 16; lot++)
        {
            var centre = new Vector2(-36 + lot % 4 * 24, -30 + lot / 4 * 18);
            for (var thing = 0; thing < 12; thing++)
            {
                // Things 0, 4 and 8 of a lot are turned by up to 3 radians; the others draw no
                // angle.
                var yaw = thing % 4 == 0 ? random.NextSingle() * 3 : 0;
                town.Add(new NavBlocker(centre + new Vector2(random.NextSingle() * 18 - 9, random.NextSingle() * 10 - 4),
                    new Vector2(.4f + random.NextSingle(), .3f + random.NextSingle()), new Vector2(MathF.Cos(yaw), MathF.Sin(yaw))));
            }
        }
        for (var lane = 0; lane < 10; lane++)
            town.Add(new NavBlocker(new Vector2(-36 + 3.5f * lane, -50), new Vector2(.7f, 1.5f), Vector2.UnitX));
        for (var house = 0; house < 6; house++)
            town.Add(new NavBlocker(new Vector2(-62, -40 + house * 16), new Vector2(5, 5), Vector2.UnitX));
        return [.. town];
    }

    private static Vector2[] Places(NavMesh mesh, int count)
    {
        var random = new Random(3);
        var places = new List<Vector2>();
        // Draws until enough free points are found, so the mesh must be baked and have free ground
        // within the drawn range.
        while (places.Count < count)
        {
            var place = new Vector2(random.NextSingle() * 140 - 70, random.NextSingle() * 120 - 60);
            if (mesh.IsFree(place))
                places.Add(place);
        }
        return [.. places];
    }
}
