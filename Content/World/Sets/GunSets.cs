/*
 * Builds the cannon set and the one clip that drives its crew and its gun together. OneShot first
 * writes the actor's course and notes the times at which the ball is lifted, brought to the gun,
 * loaded and fired. The keys for barrel, carriage, held ball and sounds hang on those times, so a
 * change to an earlier step shifts them all along.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>The cannons: fetch a ball, load, aim, cover the ears.</summary>
public static class GunSets
{
    private const string Carriage = "Carriage", Barrel = "Carriage/Barrel", Muzzle = "Carriage/Barrel/Muzzle";

    private static readonly Vector3 stand = new(0, .29f, 2.9f), pivot = new(0, 1.05f, 0);
    private static readonly Mesh ball = HeldThings.Make(static spot => spot.At(0, -.1f, .2f).Ball(.27f, Palette.DarkSteel, 8, 5));

    /// <summary>
    /// Static fields are set in the order they are written, and OneShot reads stand and pivot. They
    /// must stay above this line, or the clip would be built with zeros.
    /// </summary>
    private static readonly AnimatorController controller = SetPiece.Controller("Cannon", "Fire", OneShot());

    public static SceneObject Cannon(Workshop workshop, int number)
    {
        var set = SetPiece.Build(controller, number, ball);
        var carriage = workshop.Machine("Cannon", Machines.Cannon() with { Pivot = stand });
        // Forwards out of the barrel, which leans 58 degrees from upright.
        carriage.ChildNamed("Barrel")!.Add(new SceneObject("Muzzle", new At(new(0, .87f, 1.4f), Angles.Turn(-32, 0), Vector3.One)));
        set.Add(carriage);
        return set;
    }

    private static AnimationClip OneShot()
    {
        Vector3 low = new(-14, 0, 0), aimed = new(3, 4, 0);
        var course = new Course(default).Walk(1.2f, .75f).Face(30).Do(SetClips.PickUp, .9f, 1.5f);
        // Halfway through the .9 s of picking up, at about 1.09 s of the run; from here until
        // loaded the actor holds the ball.
        var lifted = course.Now - .45f;
        course.Stride(SetClips.Carry, SetClips.CarryStride, new(.1f, 0, 1.15f), 1.7f).Face(0);
        var ready = course.Now;
        course.Do(SetClips.PushHome, 1.4f, 1.4f);
        var loaded = course.Now - .5f;
        course.Walk(-1.35f, .7f, 2.4f).Face(10).Do(Clips.Aim, .8f).Do(Clips.CoverEars, 1.7f);
        // The ears are covered for 1.7 s, so the shot falls .9 s after the hands go up, at about
        // 5.96 s.
        var fire = course.Now - .8f;
        course.Do(Clips.Cheer, .7f).Walk(0, 0, 2.4f).Face(0);
        var run = new AnimationClip("One shot", SetPiece.RunSeconds, loops: false)
            .Call(loaded, "Say", "metal-clank").Call(fire, "Bang", Muzzle)
            // The barrel jumps back, the carriage rolls after it; both come home slowly.
            .Move(Barrel, (0, pivot), (fire, pivot), (fire + .07f, pivot + new Vector3(0, -.26f, -.42f)), (fire + .7f, pivot))
            .Move(Carriage, (0, stand), (fire, stand), (fire + .16f, stand - new Vector3(0, 0, .5f)), (fire + 1.5f, stand))
            .Turn(Barrel, (0, default), (ready - .7f, default), (ready, low), (loaded + .2f, low), (fire - 1.2f, aimed), (fire + .9f, aimed), (fire + 1.8f, default))
            .Drive(SetPiece.Spot, StandIn.Holds, Curve.Through(Joint.Step, (0, 0), (lifted, 1), (loaded, 0)));
        // Until fills the rest with standing, but throws if the steps above, about 8.1 s, outlast
        // SpawnSeconds.
        SetPiece.Enter(run, SetPiece.Spot, course.Until(SetPiece.SpawnSeconds));
        return SetPiece.Leave(run);
    }
}
