using Engine;

namespace Content;

/// <summary>
/// The ring has no actors: trainees stand and fight themselves, each on a spot of its own, and copy what the instructor shows.
/// </summary>
public static class RingSet
{
    public const string Instructor = "Instructor";

    private static readonly AnimatorController controller = SetPiece.Controller("Ring", "Fight", Lesson());

    /// <summary>Spots in the measures of the station.</summary>
    public static SceneObject Build(IEnumerable<Place> spots) => new("Set")
    {
        new Animator { controller = controller, keepsState = true }, new SetPiece(),
        new SceneObject(SetPiece.Spot) { spots.Select(spot => new SceneObject(spot.Name, At.Ground(spot.X, spot.Z, spot.Yaw))) },
        new SceneObject(Instructor, At.Ground(0, 8.4f, 180))
        {
            new Animator { controller = PersonAnimator.Controller },
            new Figure { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.12f },
        },
    };

    /// <summary>The instructor shows the trainees; the set only sends them home.</summary>
    private static AnimationClip Lesson() => SetPiece.Leave(new AnimationClip("Lesson", SetPiece.RunSeconds, loops: false));
}
