using System.Numerics;

namespace Engine;

/// <summary>A plain rectangle: its lower left corner and its size. Sizes may be negative.</summary>
public readonly record struct RectArea(float X, float Y, float Width, float Height)
{
    public RectArea(Vector2 corner, Vector2 size) : this(corner.X, corner.Y, size.X, size.Y) { }

    public static RectArea Between(Vector2 minimum, Vector2 maximum) => new(minimum, maximum - minimum);

    public Vector2 Size => new(Width, Height);
    public Vector2 Centre => new(X + Width / 2, Y + Height / 2);

    /// <summary>The lower left corner, also of a rectangle with negative sizes.</summary>
    public Vector2 Minimum => new(Math.Min(X, X + Width), Math.Min(Y, Y + Height));
    public Vector2 Maximum => new(Math.Max(X, X + Width), Math.Max(Y, Y + Height));

    public bool Contains(Vector2 point) =>
        point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    /// <summary>The part that both cover; sizes are 0 where they don't meet.</summary>
    public RectArea Common(RectArea other)
    {
        var minimum = Vector2.Max(Minimum, other.Minimum);
        return new RectArea(minimum, Vector2.Max(Vector2.Min(Maximum, other.Maximum) - minimum, Vector2.Zero));
    }

    /// <summary>The point at a place given in parts of the size, (0, 0) to (1, 1).</summary>
    public Vector2 At(Vector2 part) => new(X + Width * part.X, Y + Height * part.Y);
}
