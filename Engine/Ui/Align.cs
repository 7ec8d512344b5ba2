using System.Numerics;

namespace Engine;

/// <summary>Nine places within a rectangle.</summary>
public enum Align
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Centre,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Alignment
{
    /// <summary>The place in parts of the size: (0, 0) is the lower left corner.</summary>
    public static Vector2 Part(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
