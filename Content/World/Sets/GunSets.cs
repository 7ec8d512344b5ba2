using System.Numerics;
using Engine;

namespace Content;

/// <summary>The cannons: fetch a ball, load, aim, cover the ears.</summary>
public static class GunSets
{
    private const string Carriage = "Carriage", Barrel = "Carriage/Barrel", Muzzle = "Carriage/Barrel/Muzzle";

    private static readonly Vector3 stand = new(0, .29f, 2.9f), pivot = new(0, 1.05f, 0);
    private static readonly Mesh ball = HeldThings.Make(static spot => spot.At(0, -.1f, .2f).Ball(.27f, Palette.DarkSteel, 8, 5));

    private static readonly AnimatorController controller = SetPiece.Controller("Cannon", "Fire", TwoShots());

    public static SceneObject Cannon(Workshop workshop, int number)
    {
        var set = SetPiece.Build(controller, number, ball);
        var carriage = workshop.Machine("Cannon", Machines.Cannon() with { Pivot = stand });
        // Forwards out of the barrel, which leans 58 degrees from upright.
        carriage.ChildNamed("Barrel")!.Add(new SceneObject("Muzzle", new At(new(0, .87f, 1.4f), Angles.Turn(-32, 0), Vector3.One)));
        set.Add(carriage);
        return set;
    }

    private static AnimationClip TwoShots()
    {
        var course = new Course(default).Do(Clips.Stand, .4f);
        var run = new AnimationClip("Two shots", SetPiece.RunSeconds, loops: false);
        List<(float, Vector3)> kick = [(0, stand)], slide = [(0, pivot)], aim = [(0, default)];
        List<(float, float)> held = [(0, 0)];
        for (var shot = 0; shot < 2; shot++)
        {
            course.Walk(1.2f, .75f, 1.8f).Face(30).Do(SetClips.PickUp, 1.4f);
            held.Add((course.Now - .7f, 1));
            course.Stride(SetClips.Carry, SetClips.CarryStride, new(.1f, 0, 1.15f), 1.2f).Face(0);
            aim.AddRange([(course.Now - 1, default), (course.Now, new(-14, 0, 0))]);
            course.Do(SetClips.PushHome, 2);
            held.Add((course.Now - .7f, 0));
            run.Call(course.Now - .7f, "Say", "metal-clank");
            aim.AddRange([(course.Now + .4f, new(-14, 0, 0)), (course.Now + 2.2f, new(6, shot * 5 - 3, 0)), (course.Now + 2.9f, new(0, shot * 5 - 3, 0))]);
            course.Walk(-1.35f, .7f, 1.8f).Face(10).Do(Clips.Aim, 1.7f).Do(Clips.CoverEars, 2.2f);
            var fire = course.Now - 1.1f;
            run.Call(fire, "Bang", Muzzle);
            // The barrel jumps back, the carriage rolls after it; both come home slowly.
            slide.AddRange([(fire, pivot), (fire + .07f, pivot + new Vector3(0, -.26f, -.42f)), (fire + .7f, pivot)]);
            kick.AddRange([(fire, stand), (fire + .16f, stand - new Vector3(0, 0, .5f)), (fire + 1.7f, stand)]);
            aim.AddRange([(fire + 1.2f, new(0, shot * 5 - 3, 0)), (fire + 2, default)]);
        }
        course.Do(Clips.Cheer, 1.4f).Walk(0, 0).Face(0);
        run.Move(Carriage, [.. kick]).Move(Barrel, [.. slide]).Turn(Barrel, [.. aim])
            .Drive(SetPiece.Spot, StandIn.Holds, Curve.Through(Joint.Step, [.. held]));
        SetPiece.Enter(run, SetPiece.Spot, course.Until(SetPiece.SpawnSeconds));
        return SetPiece.Leave(run);
    }
}
