using Engine;

namespace Content;

/// <summary>
/// The ring has no actors: trainees stand and fight themselves, each on a spot of its own, and copy what the instructor shows.
/// </summary>
public static class RingSet
{
    private static readonly AnimatorController controller = SetPiece.Controller("Ring", "Fight", Lesson());

    /// <summary>Spots in the measures of the station.</summary>
    public static SceneObject Build(IEnumerable<Place> spots) => new("Set")
    {
        new Animator { controller = controller, keepsState = true }, new SetPiece(),
        new SceneObject(SetPiece.Spot) { spots.Select(spot => new SceneObject(spot.Name, At.Ground(spot.X, spot.Z, spot.Yaw))) },
        new SceneObject("Instructor", At.Ground(0, 8.4f, 180))
        {
            new Animator { controller = PersonAnimator.Controller },
            new Figure { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.12f },
        },
    };

    private static AnimationClip Lesson()
    {
        var run = new AnimationClip("Lesson", SetPiece.RunSeconds, loops: false).Call(0, "OnSpawn").Call(.3f, "OnSetTrigger", PersonAnimator.Salute);
        for (var move = 0; move < 9; move++)
            run.Call(2.6f + move * 2.8f, "ShowMove", move * 2 % 3 + 1).Call(2.9f + move * 2.8f, "ShowMove", 0);
        return run.Call(SetPiece.SpawnSeconds, "OnDisableTracking").Call(SetPiece.SpawnSeconds, "OnGotoExit");
    }
}
