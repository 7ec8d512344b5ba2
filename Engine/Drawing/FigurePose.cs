namespace Engine;

/// <summary>One arm or leg, in degrees. Swing is forwards, spread outwards; the elbow bends forwards, the knee backwards.</summary>
public record struct Limb(float Swing, float Spread = 0, float Bend = 0)
{
    public static Limb Mix(in Limb a, in Limb b, float partOfB) => new(
        a.Swing + (b.Swing - a.Swing) * partOfB, a.Spread + (b.Spread - a.Spread) * partOfB, a.Bend + (b.Bend - a.Bend) * partOfB);
}

/// <summary>
/// How a person holds itself: 18 numbers. Height lifts or lowers the hips, lean tips the whole body forwards,
/// bend only the chest; twist turns the chest, nod and look move the head. Angles are degrees.
/// </summary>
public record struct FigurePose
{
    public float Height, Lean, Bend, Twist, Nod, Look;
    public Limb LeftArm, RightArm, LeftLeg, RightLeg;

    /// <summary>At ease, arms a little away from the body.</summary>
    public static readonly FigurePose Standing = new() { LeftArm = new(4, 8, 8), RightArm = new(4, 8, 8), LeftLeg = new(0, 2), RightLeg = new(0, 2) };

    public static FigurePose Mix(in FigurePose a, in FigurePose b, float partOfB) => new()
    {
        Height = a.Height + (b.Height - a.Height) * partOfB,
        Lean = a.Lean + (b.Lean - a.Lean) * partOfB,
        Bend = a.Bend + (b.Bend - a.Bend) * partOfB,
        Twist = a.Twist + (b.Twist - a.Twist) * partOfB,
        Nod = a.Nod + (b.Nod - a.Nod) * partOfB,
        Look = a.Look + (b.Look - a.Look) * partOfB,
        LeftArm = Limb.Mix(a.LeftArm, b.LeftArm, partOfB),
        RightArm = Limb.Mix(a.RightArm, b.RightArm, partOfB),
        LeftLeg = Limb.Mix(a.LeftLeg, b.LeftLeg, partOfB),
        RightLeg = Limb.Mix(a.RightLeg, b.RightLeg, partOfB),
    };
}

/// <summary>Gives a figure its pose. Asked only while the figure is seen, or when somebody wants a bone's place.</summary>
public interface IPoseSource
{
    void WritePose(ref FigurePose pose);
}
