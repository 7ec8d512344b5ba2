/*
 * Describes how the sergeant looks and moves, and offers him in three forms: a clip for the filmed
 * figure, a model for photos, and boxes that show a photo. All three draw on one table of poses,
 * indexed by the number of the pose. Register must have run before a box can find its photo,
 * because boxes know photos only by the name that Name makes.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Shapes;

namespace Content;

/// <summary>The sergeant who gives the lessons. On pages he is a photo of himself, taken when it is first shown.</summary>
public static class Sergeant
{
    /// <summary>
    /// Widths in pixels, and also part of each photo's name.
    /// </summary>
    private const int Large = 600, Small = 256;

    /// <summary>
    /// The same angles as in SergeantTree's film, so photo and film show him from the same side.
    /// There the turn into the sun is added to the angle; here it goes to the studio as a separate
    /// argument.
    /// </summary>
    private static readonly Quaternion towards = Angles.Turn(8, 196);

    /// <summary>Seven poses in the order of their numbers, each between two moments.</summary>
    private static readonly (string Name, float Seconds, FigurePose First, FigurePose Second)[] poses =
    [
        ("Salutes", 2, new() { Height = .01f, LeftArm = new(0, 4, 2), RightArm = new(94, 50, 126) }, new() { Height = .03f, Nod = -4, LeftArm = new(0, 5, 3), RightArm = new(96, 52, 128) }),
        ("Points up", 1.2f, new() { Nod = -8, Look = 12, LeftArm = new(20, 150, 8), RightArm = new(-8, 48, 74) }, new() { Height = .04f, Nod = -14, Look = 16, LeftArm = new(20, 166, 2), RightArm = new(-8, 50, 78) }),
        ("Points aside", 1.4f, new() { Look = 18, Twist = 4, LeftArm = new(34, 78, 16), RightArm = new(-6, 20, 30) }, new() { Height = .02f, Look = 24, Nod = 4, Twist = 8, LeftArm = new(36, 88, 2), RightArm = new(-8, 24, 34) }),
        ("Shouts", .7f, new() { Lean = 2, Nod = -4, LeftArm = new(70, 30, 118), RightArm = new(-8, 48, 74) }, new() { Height = .05f, Lean = 9, Nod = -12, LeftArm = new(74, 28, 122), RightArm = new(-8, 52, 80) }),
        ("Laughs", .5f, new() { Lean = -6, Nod = -16, LeftArm = new(-8, 48, 74), RightArm = new(-8, 48, 74) }, new() { Height = .05f, Lean = -9, Nod = -24, LeftArm = new(-8, 54, 82), RightArm = new(-8, 54, 82) }),
        ("Thumbs up", 1.3f, new() { Nod = 4, LeftArm = new(62, 26, 46), RightArm = new(-8, 48, 74) }, new() { Height = .03f, Nod = -6, Look = 8, LeftArm = new(78, 26, 34), RightArm = new(-8, 48, 74) }),
        ("Wipes a tear", 1.6f, new() { Nod = 16, Look = -8, LeftArm = new(4, 8, 10), RightArm = new(82, 10, 132) }, new() { Height = -.02f, Nod = 20, Look = 2, LeftArm = new(4, 8, 10), RightArm = new(86, -6, 128) }),
    ];

    public static readonly FigureKind Kind = new FigureKind("Sergeant", Headgear.Cap).Wears(FigurePart.Head, head =>
    {
        // Two mirrored boxes on the face, .15 to either side of the middle, leaning 14 degrees in
        // opposite directions.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            head.At(side * .15f, -.06f, .4f).Leaning(0, side * 14).Box(.32f, .13f, .12f, Colour.Hex("6B3F24"), .04f);
    });

    /// <summary>
    /// Registers a large and a small photo for each pose. Only the recipe is stored here; the photo
    /// is taken when the recipe runs. The large one has the middle and size of the film (1.42 and
    /// 1.42), the small one looks higher and closer (2.12 and .86).
    /// </summary>
    public static void Register()
    {
        foreach (var pose in Enum.GetValues<TutorialCharacter.Pose>())
        {
            Host.Resources.Register(Name(pose, Large), () => Take(pose, new(0, 1.42f, 0), 1.42f, Large));
            Host.Resources.Register(Name(pose, Small), () => Take(pose, new(0, 2.12f, 0), .86f, Small));
        }
    }

    /// <summary>What he does over and over while he talks.</summary>
    public static AnimationClip Moves(TutorialCharacter.Pose pose)
    {
        // The number of the pose is the index, so a new pose needs a row at the same position in
        // the table, or this throws.
        var (name, seconds, first, second) = poses[(int)pose];
        return new AnimationClip(name, seconds).Pose(OnHisFeet(first)).Pose(OnHisFeet(second));
    }

    /// <summary>For a photo.</summary>
    public static SceneObject Model(TutorialCharacter.Pose pose) => new("Sergeant")
    {
        new Figure { kind = Kind, dress = FigureDress.Instructor }, new StandsStill { pose = OnHisFeet(poses[(int)pose].Second) },
    };

    /// <summary>From the knees up. The lower edge of his place cuts him off.</summary>
    public static Box Standing(TutorialCharacter.Pose pose, Rect place) => ShownPhoto.Of(Name(pose, Large), place);

    /// <summary>Head and shoulders in a round window.</summary>
    public static Box InWindow(TutorialCharacter.Pose pose, Rect place) => new("Sergeant", place)
    {
        Plate("circle", Colours.Ink),
        new Box("Window", Rect.Fill(4)) { Plate("circle", Colour.Hex("#FFD77A")) },
        new Box("Round", Rect.Fill(4)) { new Photo { radius = 1000 }.As(out var photo), new ShownPhoto { photo = photo, resource = Name(pose, Small) } },
    };

    /// <summary>
    /// Register and the boxes must build the same text, so both go through here. A size that
    /// Register doesn't know gives a name without a photo.
    /// </summary>
    private static string Name(TutorialCharacter.Pose pose, int pixels) => $"Sergeant/{pose} {pixels}";

    /// <summary>
    /// Sets both legs whatever the table says, so its rows leave them out and his feet stay put
    /// between the two moments.
    /// </summary>
    private static FigurePose OnHisFeet(FigurePose pose) => pose with { LeftLeg = new(0, 4), RightLeg = new(0, 4) };

    /// <summary>
    /// The factor pixels * 4 / 400 grows with the photo, 6 for the large one and 2.56 for the small
    /// one, so it keeps its share of the picture. If the studio returns nothing, the soldier sprite
    /// stands in.
    /// </summary>
    private static Sprite Take(TutorialCharacter.Pose pose, Vector3 middle, float size, int pixels) =>
        PhotoStudio.Take(Model(pose), middle, size, pixels, pixels, towards, pixels * 4f / 400, PhotoStudio.IntoTheSun) ?? Sprite.Find("soldier")!;
}
