/*
 * Builds the sets for tanks and buggies: a machine, a looped path beside it, and an animator whose
 * clip adds dust, turret, shot and driver. The clips do not move the machine along the path;
 * Stations finds "Path" and makes a VehicleActivity for that, while SetLook starts the clip. Tank
 * and Buggy hand their machine to Vehicle, which assembles the set.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Tanks and buggies, each on a loop of its own. They start softly and go on from where they stopped the last time.</summary>
public static class VehicleSets
{
    private const float Bend = 1.3f, Straight = 1.9f, Height = .17f, Arrival = 8.8f;

    private static readonly AnimatorController tank = SetPiece.Controller("Tank", "Drive", TankRun()), buggy = SetPiece.Controller("Buggy", "Drive", BuggyRun());

    public static SceneObject Tank(Workshop workshop, int number)
    {
        // Numbers count from 1, because the colour is taken at number - 1.
        var hull = workshop.Machine($"Tank {number}", Machines.Tank(Machines.TankColours[number - 1]));
        hull.ChildNamed("Turret/Barrel")!.Add(new SceneObject("Muzzle", At.Point(0, .07f, 1.8f)));
        return Vehicle(tank, hull, number);
    }

    public static SceneObject Buggy(Workshop workshop, int number)
    {
        var frame = workshop.Machine($"Buggy {number}", Machines.Buggy(Machines.BuggyColours[number - 1]));
        var set = Vehicle(buggy, frame, number);
        // The driver needs the set's animator, so the set is assembled first. As actor 0 he takes
        // the look of the first trainee.
        var driver = SetPiece.Actor("Driver", set.Get<Animator>()!, 0, $"Soldier {number}");
        frame.Add(new Wheels());
        driver.Transform.LocalPosition = new(0, .52f, -.3f);
        driver.Transform.LocalScale = new(.82f);
        driver.Add(new Driver { set = set.Get<Animator>(), figure = driver.Get<Figure>(), actor = driver.Get<Actor>() });
        frame.Add(driver);
        return set;
    }

    private static SceneObject Vehicle(AnimatorController controller, SceneObject machine, int number)
    {
        var set = new SceneObject("Set")
        {
            new Animator { controller = controller, keepsState = true }, new SetPiece(),
            new SceneObject("Path") { new WaypointPath { looped = true, points = Loop() }.As(out var path) },
            machine,
        };
        // Spreads the vehicles out: number 1 starts at 4.3 along its loop, number 2 at 8.6.
        var start = number * 4.3f;
        (machine.Transform.LocalPosition, machine.Transform.LocalRotation) = (path.PlaceAt(start), path.TurnAt(start));
        return set;
    }

    /// <summary>Two straights along z with a half circle at each end.</summary>
    private static Waypoint[] Loop()
    {
        // A handle of .5523 times the radius makes a cubic curve follow a quarter circle closely;
        // here it is 1.3 * .5523 = .718.
        const float round = Bend * .5523f;
        return
        [
            new(new(Bend, Height, -Straight), new(0, 0, round)), new(new(Bend, Height, Straight), new(0, 0, round)), new(new(0, Height, Straight + Bend), new(-round, 0, 0)),
            new(new(-Bend, Height, Straight), new(0, 0, -round)), new(new(-Bend, Height, -Straight), new(0, 0, -round)), new(new(0, Height, -Straight - Bend), new(round, 0, 0)),
        ];
    }

    private static AnimationClip TankRun()
    {
        // The turret rests at -32 degrees from 5.2 to 6.3, so it is still when the gun fires at
        // 5.6. The barrel jumps back within .06 seconds and needs until 6.4 to return.
        const float shot = 5.6f;
        var run = Drive("Tank run", "Hull")
            .Turn("Hull/Turret", (.6f, default), (2.2f, new(0, 38, 0)), (3.4f, new(0, 38, 0)), (5.2f, new(0, -32, 0)), (shot + .7f, new(0, -32, 0)), (8.6f, default))
            .Move("Hull/Turret/Barrel", (shot, new(0, .3f, .7f)), (shot + .06f, new(0, .3f, .36f)), (shot + .8f, new(0, .3f, .7f)))
            .Call(shot, "Bang", "Hull/Turret/Barrel/Muzzle");
        return SetPiece.Leave(run);
    }

    private static AnimationClip BuggyRun()
    {
        var run = Drive("Buggy run", "Frame").Act("Frame/Driver", 0, SetPiece.RunSeconds, Clips.Drive);
        // The driver vanishes at 9.5, the moment at which Leave calls the trainee back.
        run.Drive("Frame/Driver", StandIn.OnStage, Curve.Through(Joint.Step, (0, 1), (SetPiece.SpawnSeconds, 0)));
        return SetPiece.Leave(run);
    }

    private static AnimationClip Drive(string name, string machine)
    {
        var run = new AnimationClip(name, SetPiece.RunSeconds, loops: false);
        // Dust every .4 seconds from .8 until just before 8.8, about twenty puffs, each where the
        // machine is by then.
        for (var time = .8f; time < Arrival; time += .4f)
            run.Call(time, "Puff", machine);
        return run;
    }
}
