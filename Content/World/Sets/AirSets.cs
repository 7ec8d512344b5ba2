using System.Numerics;
using Engine;

namespace Content;

/// <summary>Where people leave the ground: the jump tower, the jetpacks and the ropes.</summary>
public static class AirSets
{
    private const int Jumpers = 6;

    // Measures of the tower, seen from its station.
    private static readonly Vector3 tower = new(2.3f, 0, 7.4f), target = new(-7.2f, 0, 4.4f);
    private const float Platform = 8.99f;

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
            jumper.Add(new SceneObject("Parachute", At.Point(0, 2.4f, 0), active: false) { workshop.Moving($"Parachute {i % 3}", (spot, _) => ParachuteShape(spot, colour)) });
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
        flyer.Add(new SceneObject("Jet", new At(new(0, 1.15f, -.6f), Angles.Turn(180, 0), Vector3.One), active: false)
        {
            new ParticleSystem
            {
                loops = true, rate = 90, limit = 60, shortestLife = .2f, longestLife = .45f, slowest = 3, fastest = 6, spreadDegrees = 8, box = new(.5f, 0, .1f),
                startSize = .5f, endSize = .12f, startColour = Colour.Hex("FFD45A"), endColour = Colour.Hex("F0583E").WithAlpha(.4f), glow = .4f,
            },
        });
        return set;
    }

    public static SceneObject Rope(Workshop workshop, int number)
    {
        var set = SetPiece.Build(rope, number, HeldThings.Rifle.Mesh);
        set.ChildNamed(SetPiece.Spot)!.Add(new SceneObject("Muzzle", At.Point(.15f, 1.75f, 1.3f)));
        set.Add(new SceneObject("Window", At.Point(0, 2.1f, 1.3f, 180)));
        return set;
    }

    /// <summary>One after another up the ladder, out on the arm and down to the target.</summary>
    private static AnimationClip JumpRun()
    {
        var run = new AnimationClip("Jump", SetPiece.RunSeconds, loops: false);
        for (var i = 0; i < Jumpers; i++)
        {
            var path = $"{SetPiece.Spot}/Jumper {i + 1}";
            var land = target + new Vector3(MathF.Sin(i * 1.05f), 0, MathF.Cos(i * 1.05f)) * 2.5f;
            // They wait in two rows.
            var course = new Course(new((i % 3 - 1) * 1.1f, 0, i / 3 * -.9f));
            if (i > 0)
                course.Do(i % 2 == 0 ? Clips.Look : Clips.HandsOnHips, i * 2.4f);
            course.Run(tower.X, tower.Z - 2.1f, 3.6f).Face(0).Go(Clips.Climb, new(tower.X, Platform - .5f, tower.Z - 1.45f), 5, 1.5f).Leap(new(tower.X, Platform, tower.Z - .7f), .35f, .1f)
                .Walk(tower.X - 1.1f, tower.Z, 2.6f).Leap(new(tower.X - 1.5f, Platform + .15f, tower.Z), .15f, .02f).Walk(tower.X - 3.6f, tower.Z, 2.4f);
            var off = course.Now;
            course.Leap(new(tower.X - 5, Platform - 1, tower.Z - .3f), .7f, .6f, Clips.Jump)
                .Go(Clips.Float, Vector3.Lerp(new(tower.X - 5, Platform - 1, tower.Z - .3f), land, .5f) + new Vector3(.5f, 0, .8f), 2.7f).Go(Clips.Float, land, 2.6f);
            var down = course.Now;
            course.Do(Clips.Land, .8f).Face(180).Do(Clips.Cheer, .7f);
            run.Show($"{path}/Parachute", (0, false), (off + .45f, true), (down + .35f, false))
                .Scale($"{path}/Parachute", (off + .45f, new(.1f, .4f, .1f)), (off + 1, new(1.1f)), (off + 1.3f, new(1)), (down, new(1)), (down + .35f, new(1.2f, .1f, 1.2f)))
                .Call(off + .45f, "Say", "parachute").Call(down, "Puff", path);
            SetPiece.Enter(run, path, course.Until(SetPiece.SpawnSeconds));
        }
        return SetPiece.Leave(run);
    }

    private static AnimationClip JetRun()
    {
        var course = new Course(default).Do(Clips.Stand, .5f).Leap(new(0, .33f, 0), .3f, .1f);
        var off = course.Now;
        course.Do(Clips.Hover, .4f).Go(Clips.Hover, new(0, 1, 0), 1.2f);
        Vector3[] flight = [new(.2f, 2.6f, .2f), new(1.1f, 3, .9f), new(1, 3.5f, -.8f), new(-.2f, 4.1f, -1.2f), new(-1.2f, 4.5f, 0), new(-.4f, 4.9f, 1.1f), new(.9f, 4.2f, .7f), new(.8f, 3.1f, -.7f), new(-.3f, 2.3f, -.9f), new(-.8f, 1.9f, .1f), new(-.1f, 1.4f, .2f)];
        foreach (var point in flight)
            course.Go(Clips.Hover, point, 1.85f);
        course.Face(180).Go(Clips.Hover, new(0, .33f, 0), 1.7f);
        var down = course.Now;
        course.Do(Clips.Land, .8f).Do(Clips.Cheer, 1.4f).Leap(default, .3f, .1f);
        var run = SetPiece.Run("Flight", course).Show($"{SetPiece.Spot}/Jet", (0, false), (off, true), (down, false))
            .Call(off, "Puff", SetPiece.Spot).Call(off + .3f, "Puff", SetPiece.Spot).Call(down, "Puff", SetPiece.Spot);
        for (var time = off; time < down - 2; time += 3.2f)
            run.Call(time, "Say", "jetpack-loop");
        return run;
    }

    /// <summary>Up the rope, down again in one go, and through the window.</summary>
    private static AnimationClip RopeRun()
    {
        const string muzzle = $"{SetPiece.Spot}/Muzzle";
        var course = new Course(default).Do(Clips.Stand, .5f).Go(Clips.Climb, new(0, .1f, .18f), .25f).Go(Clips.Climb, new(0, 3.1f, .18f), 4.6f).Do(Clips.RopeDown, 1.1f);
        var slide = course.Now;
        course.Go(Clips.RopeDown, new(0, 0, .16f), 1.1f, 1.4f);
        var landed = course.Now;
        course.Do(Clips.Land, .8f).Do(Clips.Shoot, 2.1f);
        var entry = course.Now;
        course.Leap(new(0, 1.1f, 2.3f), .6f, .25f, Clips.Jump).Leap(new(0, 0, 3.2f), .4f, .1f).Do(Clips.Guard, 7.4f);
        var exit = course.Now;
        course.Leap(new(0, 1.1f, 1.6f), .4f, .15f).Leap(new(0, 0, 0), .5f, .2f).Face(180).Do(Clips.Land, .6f).Do(Clips.Salute, 1.8f).Do(Clips.Cheer, 1.4f);
        var run = SetPiece.Run("Storm", course)
            .Drive(SetPiece.Spot, StandIn.Holds, Curve.Through(Joint.Step, (0, 0), (landed + .4f, 1), (exit + 1, 0)))
            .Call(slide, "Say", "rope").Call(landed, "Puff", SetPiece.Spot);
        for (var shot = 0; shot < 3; shot++)
            run.Call(entry - 2 + shot * .7f, "Shot", muzzle).Call(entry + 2 + shot * shot * .8f, "Shot", "Window");
        return run.Call(entry + 5.6f, "Puff", "Window");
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
            spot.At(side * .3f, -.1f, -.62f).Cylinder(.23f, .85f, Palette.Steel, 8);
            spot.At(side * .3f, .75f, -.62f).Dome(.23f, .2f, Palette.Red, 8, 3);
            spot.At(side * .3f, -.3f, -.62f).Cylinder(.14f, .2f, Palette.DarkSteel, 7, .2f);
        }
    }
}
