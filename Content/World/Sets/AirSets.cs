/*
 * Builds three training sets and the clips that play on them. Each builder makes the objects,
 * while a static controller, made once, holds the clip for all sets of its sort. A clip is planned
 * with a Course: its Now is read at turning points such as take-off and landing, and sounds, puffs
 * and switches are hung on those times. Clips find objects by name or path, so "Jumper 1",
 * "Parachute", "Jet" and "Window" must be spelt alike in builder and clip.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Where people leave the ground: the jump tower, the jetpacks and the ropes.</summary>
public static class AirSets
{
    /// <summary>
    /// Tower and JumpRun both count to this, so each jumper has his part in the clip. Tower asks
    /// for "Soldier 1" to "Soldier 6", and PeopleBook has eight.
    /// </summary>
    private const int Jumpers = 6;

    // Measures of the tower, seen from its station.
    private static readonly Vector3 tower = new(1.1f, 0, 5.4f), target = new(-8.4f, 0, 2.4f);
    private const float Platform = 8.99f;

    /// <summary>How high the middle of the windows lies that are stormed.</summary>
    private const float Window = 2.1f;

    /// <summary>
    /// Static fields are set in the order they are written, and JumpRun reads tower and target.
    /// Both must stay above this line, or the course would be planned with zeros.
    /// </summary>
    private static readonly AnimatorController jump = SetPiece.Controller("Jump tower", "Jump", JumpRun());
    private static readonly AnimatorController jetpack = SetPiece.Controller("Jetpack pad", "Fly", JetRun());
    private static readonly AnimatorController rope = SetPiece.Controller("Rope", "Storm", RopeRun());

    private static readonly Mesh pack = HeldThings.Make(JetpackShape);

    public static SceneObject Tower(Workshop workshop, int _)
    {
        var spots = new SceneObject(SetPiece.Spot);
        var set = new SceneObject("Set") { new Animator { controller = jump, keepsState = true }.As(out var animator), new SetPiece(), spots };
        for (var i = 0; i < Jumpers; i++)
        {
            var colour = i % 3 == 0 ? Palette.Red : i % 3 == 1 ? Palette.Blue : Palette.Yellow;
            var jumper = SetPiece.Actor($"Jumper {i + 1}", animator, i, $"Soldier {i + 1}");
            // Starts switched off. JumpRun drives StandIn.HasExtra to 1 when the parachute opens
            // and back to 0 just after the landing.
            jumper.Add(new SceneObject("Parachute", At.Point(0, 2.4f, 0), active: false) { workshop.Moving($"Parachute {i % 3}", (spot, _) => ParachuteShape(spot, colour)) }.As(out var parachute));
            jumper.Get<StandIn>()!.extra = parachute;
            spots.Add(jumper);
        }
        return set;
    }

    public static SceneObject Pad(Workshop workshop, int number)
    {
        var set = SetPiece.Build(jetpack, number);
        var flyer = set.ChildNamed(SetPiece.Spot)!;
        var figure = flyer.Get<Figure>()!;
        (figure.worn, figure.wornAt) = (pack, FigurePart.Chest);
        // Must come before the jet, or the jet would be the first thing below the spot and be
        // taken for the trainee's place.
        flyer.Add(Landing());
        flyer.Add(new SceneObject("Jet", new At(new(0, 1.15f, -.6f), Angles.Turn(180, 0), Vector3.One), active: false)
        {
            new ParticleSystem
            {
                // At 90 a second and .45 seconds of life at most, about 40 particles are alive at
                // once, so the limit of 60 doesn't cut the jet short.
                loops = true, rate = 90, limit = 60, shortestLife = .2f, longestLife = .45f, slowest = 3, fastest = 6, spreadDegrees = 8, box = new(.5f, 0, .1f),
                startSize = .5f, endSize = .12f, startColour = Colour.Hex("FFD45A"), endColour = Colour.Hex("F0583E").WithAlpha(.4f), glow = .4f,
            },
        });
        return set;
    }

    public static SceneObject Rope(Workshop workshop, int number)
    {
        var set = SetPiece.Build(rope, number, HeldThings.Rifle.Mesh);
        set.ChildNamed(SetPiece.Spot)!.Add(Landing());
        // RopeRun sends its shots and last puff to this name. The height equals the constant
        // Window, through which the trainee dives: change both together.
        set.Add(new SceneObject("Window", At.Point(0, 2.1f, 1.3f, 180)));
        return set;
    }

    /// <summary>The first thing below a spot is taken for its trainee's place.</summary>
    private static SceneObject Landing() => new("Place");

    /// <summary>One after another up the rope, out on the arm and down to the target.</summary>
    private static AnimationClip JumpRun()
    {
        var run = new AnimationClip("Jump", SetPiece.RunSeconds, loops: false);
        for (var i = 0; i < Jumpers; i++)
        {
            var path = $"{SetPiece.Spot}/Jumper {i + 1}";
            // Steps of 1.05 are about a sixth of a circle, so the six land in a ring of radius 2.5
            // around the target. The first comes down at (-8.4, 0, 4.9).
            var land = target + new Vector3(MathF.Sin(i * 1.05f), 0, MathF.Cos(i * 1.05f)) * 2.5f;
            Vector3 edge = new(tower.X - 3.3f, Platform + .15f, tower.Z), off = new(tower.X - 4.8f, Platform - .7f, tower.Z - .3f);
            // They wait in two rows.
            var course = new Course(new((i % 3 - 1) * 1.1f, 0, i / 3 * -.9f));
            // The sixth jumper waits 2.1 seconds. All his later times come from course.Now and
            // shift with him.
            if (i > 0)
                course.Do(Clips.Look, i * .42f);
            course.Run(tower.X, tower.Z - ParachuteLot.RopeBefore - .3f).Face(0).Go(SetClips.Hoisted, new(tower.X, Platform, tower.Z - ParachuteLot.RopeBefore - .3f), 1.75f)
                .Leap(new(tower.X - .5f, Platform, tower.Z - .8f), .3f, .15f).Run(edge.X, edge.Z, 3.6f).Leap(off, .45f, .5f, Clips.Jump);
            var open = course.Now - .1f;
            // The halfway point is pushed aside and up, to a height of 4.445, so the way down is a
            // bend and not a straight line.
            course.Go(Clips.Float, Vector3.Lerp(off, land, .5f) + new Vector3(.4f, .3f, .8f), 1.3f).Go(Clips.Float, land, 1.3f);
            var down = course.Now;
            course.Do(Clips.Land, .45f, 2);
            // The parachute springs open a little too wide, settles after .6 seconds and is
            // pressed flat within .3 seconds of landing, just when HasExtra falls to 0. The keys
            // stay in order because down comes 2.7 seconds after open.
            run.Drive(path, StandIn.HasExtra, Curve.Through(Joint.Step, (0, 0), (open, 1), (down + .3f, 0)))
                .Scale($"{path}/Parachute", (open, new(.1f, .4f, .1f)), (open + .4f, new(1.1f)), (open + .6f, new(1)), (down, new(1)), (down + .3f, new(1.2f, .1f, 1.2f)))
                .Call(open, "Say", "parachute").Call(down, "Puff", path);
            SetPiece.Enter(run, path, course.Until(SetPiece.SpawnSeconds));
        }
        return SetPiece.Leave(run);
    }

    /// <summary>One hop: up, round, and down on the same pad.</summary>
    private static AnimationClip JetRun()
    {
        var course = new Course(default).Do(Clips.Stand, .3f).Leap(new(0, .33f, 0), .3f, .1f).Do(Clips.Stand, .15f);
        var off = course.Now;
        // The last leg ends at .33, the height of the first hop, so he lands on the pad he left.
        course.Go(Clips.Hover, new(0, .8f, 0), .7f).Go(Clips.Hover, new(.3f, 2.6f, .4f), 1.1f).Go(Clips.Hover, new(1, 3.7f, -.4f), 1.1f)
            .Go(Clips.Hover, new(-.3f, 4, -1), 1.1f).Go(Clips.Hover, new(-.8f, 2.9f, .1f), 1.1f).Go(Clips.Hover, new(0, 1.3f, .1f), 1.1f).Face(180).Go(Clips.Hover, new(0, .33f, 0), .9f);
        var down = course.Now;
        course.Do(Clips.Land, .5f, 1.8f).Leap(default, .3f, .1f).Do(Clips.Cheer, .7f);
        return SetPiece.Run("Flight", course).Show($"{SetPiece.Spot}/Jet", (0, false), (off, true), (down, false))
            .Call(off, "Puff", SetPiece.Spot).Call(off + .3f, "Puff", SetPiece.Spot).Call(down, "Puff", SetPiece.Spot)
            .Call(off, "Say", "jetpack-loop").Call(off + 3.2f, "Say", "jetpack-loop");
    }

    /// <summary>Up the rope, in through the window, and out again.</summary>
    private static AnimationClip RopeRun()
    {
        var course = new Course(default).Do(Clips.Stand, .2f).Go(Clips.Climb, new(0, .1f, .18f), .2f).Go(Clips.Climb, new(0, 3.1f, .18f), 2.5f).Do(Clips.RopeDown, .2f);
        var slide = course.Now;
        course.Go(Clips.RopeDown, new(0, 1.5f, .1f), .5f, 1.4f).Go(SetClips.DiveIn, new(0, Window, .7f), .25f).Go(SetClips.DiveIn, new(0, Window, 3), .45f).Go(SetClips.DiveIn, new(0, .8f, 3.5f), .2f)
            // Below the roof from the first moment on.
            .Go(Clips.Guard, new(0, 0, 3.5f), .1f);
        var entry = course.Now;
        course.Do(Clips.Guard, 1.7f);
        var exit = course.Now;
        // The way out passes the same two points as the way in, in reverse. Its dives and leap
        // take .3, .45 and .3 seconds, which is why the puff of the landing comes at exit + 1.05.
        course.Go(SetClips.DiveIn, new(0, Window, 3), .3f).Go(SetClips.DiveIn, new(0, Window, .7f), .45f).Leap(default, .3f, .05f, Clips.Jump).Face(180).Do(Clips.Land, .4f, 2).Do(Clips.Salute, 1.5f);
        var run = SetPiece.Run("Storm", course)
            .Drive(SetPiece.Spot, StandIn.Holds, Curve.Through(Joint.Step, (0, 0), (entry, 1), (exit + .6f, 0)))
            .Call(slide, "Say", "rope").Call(exit + 1.05f, "Puff", SetPiece.Spot);
        // Shots fall .3, .7 and 1.1 seconds after entry and the puff at 1.5, all within the 1.7
        // seconds he stays inside. A shorter stay needs earlier calls.
        for (var shot = 0; shot < 3; shot++)
            run.Call(entry + .3f + shot * .4f, "Shot", "Window");
        return run.Call(entry + 1.5f, "Puff", "Window");
    }

    private static void ParachuteShape(Spot spot, Colour colour)
    {
        spot.At(0, 1.5f, 0).Loft(Outline.Circle(1.9f, 12), [new(-.12f, .02f), new(.3f, .1f, Palette.Cream), new(.72f, .5f, colour), new(1, 1.1f, Palette.Cream), new(1.08f, 1.6f, colour)], colour, colour.Times(1.1f));
        for (var line = 0; line < 6; line++)
        {
            var (sin, cos) = MathF.SinCos(line * MathF.Tau / 6);
            spot.Beam(new(sin * .2f, -.5f, cos * .2f), new(sin * 1.8f, 1.4f, cos * 1.8f), .05f, Palette.Cream, 3);
        }
    }

    /// <summary>At the chest: two bottles and their nozzles.</summary>
    private static void JetpackShape(Spot spot)
    {
        spot.At(0, 0, -.42f).Box(.5f, .6f, .2f, Palette.DarkSteel, .04f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Negative z puts the bottles on the back, as figures look along +z. Each reaches from
            // -.1 up to .75, where its dome sits.
            spot.At(side * .3f, -.1f, -.62f).Cylinder(.23f, .85f, Palette.Steel, 8);
            spot.At(side * .3f, .75f, -.62f).Dome(.23f, .2f, Palette.Red, 8, 3);
            spot.At(side * .3f, -.3f, -.62f).Cylinder(.14f, .2f, Palette.DarkSteel, 7, .2f);
        }
    }
}
