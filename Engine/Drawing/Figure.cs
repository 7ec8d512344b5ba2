using System.Numerics;

namespace Engine;

/// <summary>The rigid parts of a person. Grip is the right hand's hold: its y runs along the forearm, its z up from the back of the hand.</summary>
public enum FigurePart { Hips, Chest, Head, LeftUpperArm, LeftForearm, RightUpperArm, RightForearm, LeftThigh, LeftShin, RightThigh, RightShin, Grip }

/// <summary>What of a person takes the colours of its dress.</summary>
public enum DressPart { Headgear, Shirt, Trousers, Pack, Skin }

/// <summary>
/// The colours of a uniform. Many figures share one dress: changing it changes all of them at once.
/// A part whose colour has no alpha is not worn.
/// </summary>
public sealed class FigureDress
{
    public Colour headgear = Colour.Hex("#56762F");
    public Colour shirt = Colour.Hex("#86A34A");
    public Colour trousers = Colour.Hex("#E0C68E");
    public Colour pack = Colour.Hex("#9C7A4C");

    public static readonly FigureDress Soldier = new();
    public static readonly FigureDress Instructor = new() { headgear = Colour.Hex("#F0583E"), shirt = Colour.Hex("#F0583E"), trousers = Colour.Hex("#F2E4C8"), pack = Colour.Clear };
    public static readonly FigureDress Builder = new() { headgear = Colour.Hex("#FFC637"), shirt = Colour.Hex("#FF8F3A"), trousers = Colour.Hex("#3C6FB0"), pack = Colour.Clear };
}

/// <summary>
/// Draws a person. All figures of a crowd kind go to the graphics card in one call. The pose comes from the
/// <see cref="IPoseSource"/> on the same object, and is asked for only while the figure is seen.
/// </summary>
public sealed class Figure : Component, IListed
{
    public static readonly Colour[] Skins = [Colour.Hex("#FFCFA0"), Colour.Hex("#F2B583"), Colour.Hex("#C98A5B"), Colour.Hex("#8E5F42")];

    /// <summary>From the units of the model to those of the world.</summary>
    public const float ModelScale = 1.26f;

    public FigureKind kind = FigureKind.Soldier;
    public FigureDress dress = FigureDress.Soldier;
    public Colour skin = Skins[0];
    public float scale = 1;
    /// <summary>Hides the drawn figure; everything else goes on.</summary>
    public bool visible = true;
    /// <summary>Lifts the drawn figure, as on a podium. Its object stays on the ground.</summary>
    public float lift;
    /// <summary>Moves the drawn figure over the ground, along x and z, as when it makes way. Its object stays where it is.</summary>
    public Vector2 aside;
    /// <summary>The thing in the right hand. It costs no draw call of its own.</summary>
    public Mesh? held;
    /// <summary>A further thing, worn at any part: a mask, a heavy pack. It costs no draw call either.</summary>
    public Mesh? worn;
    public FigurePart wornAt = FigurePart.Head;

    private IPoseSource? poseSource;

    /// <summary>Seen by a camera in the last frame drawn.</summary>
    public bool IsSeen { get; internal set; }

    int IListed.ListPlace { get; set; } = -1;
    internal MovingPieces.Slot? Body, Thing, Garment;

    /// <summary>The point above the head where meters and marks belong.</summary>
    public Vector3 Above => Transform.Position + new Vector3(aside.X, lift + 2.95f * scale, aside.Y);

    /// <summary>Where a part is right now, in the world; also for figures that nobody sees.</summary>
    public Matrix4x4 Bone(FigurePart part)
    {
        Span<Bone> bones = stackalloc Bone[Skeleton.Parts];
        Skeleton.Arrange(Pose(), Root(), bones);
        return bones[(int)part].ToMatrix();
    }

    public FigurePose Pose()
    {
        var pose = FigurePose.Standing;
        if (HasObject)
            (poseSource = poseSource.Live ?? Object.Get<IPoseSource>()).Live?.WritePose(ref pose);
        return pose;
    }

    internal bool Shows(Camera camera, in Sight sight) =>
        // The shadow falls to the right and may be seen when its owner is not.
        visible && camera.Sees(Object) && sight.Sees(Transform.Position + new Vector3(.6f, 1.2f + lift, 0), 2.4f * scale);

    internal Bone Root()
    {
        ref readonly var matrix = ref Transform.Matrix;
        var size = ModelScale * scale;
        return new Bone(
            new Vector4(matrix.M11, matrix.M12, matrix.M13, 0) * size, new Vector4(matrix.M21, matrix.M22, matrix.M23, 0) * size,
            new Vector4(matrix.M31, matrix.M32, matrix.M33, 0) * size, new Vector4(matrix.M41 + aside.X, matrix.M42 + lift, matrix.M43 + aside.Y, 0));
    }

    protected override void EnableHook()
    {
        poseSource = Object.Get<IPoseSource>();
        Host.Drawing.Figures.Add(this);
    }

    protected override void DisableHook() => Host.Drawing.Figures.Remove(this);
}
