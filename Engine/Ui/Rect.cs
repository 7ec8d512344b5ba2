using System.Numerics;

namespace Engine;

/// <summary>
/// Where a box stands in its parent, said in words. Distances are counted inwards from the edge that is named;
/// x and y without an edge move the box right and up.
/// </summary>
public readonly record struct Rect(Vector2 AnchorMinimum, Vector2 AnchorMaximum, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    /// <summary>Covers the parent, the same margin all round.</summary>
    public static Rect Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    public static Rect Fill(float left, float top, float right, float bottom) => new(
        Vector2.Zero, Vector2.One, new(.5f), new((left - right) / 2, (bottom - top) / 2), new(-left - right, -top - bottom));

    /// <summary>A strip along the top edge, as wide as the parent but for the margin.</summary>
    public static Rect Top(float height, float down = 0, float margin = 0) => new(new(0, 1), Vector2.One, new(.5f, 1), new(0, -down), new(-2 * margin, height));

    /// <summary>A strip along the bottom edge, as wide as the parent but for the margin.</summary>
    public static Rect Bottom(float height, float up = 0, float margin = 0) => new(Vector2.Zero, new(1, 0), new(.5f, 0), new(0, up), new(-2 * margin, height));

    /// <summary>At the left edge, half way up.</summary>
    public static Rect Left(float x, float width, float height, float y = 0) => new(new(0, .5f), new(0, .5f), new(0, .5f), new(x, y), new(width, height));

    /// <summary>At the right edge, half way up; x counts inwards.</summary>
    public static Rect Right(float x, float width, float height, float y = 0) => new(new(1, .5f), new(1, .5f), new(1, .5f), new(-x, y), new(width, height));

    /// <summary>A column along the left edge, as high as the parent.</summary>
    public static Rect LeftColumn(float width, float x = 0, float top = 0, float bottom = 0) => new(
        Vector2.Zero, new(0, 1), new(0, .5f), new(x, (bottom - top) / 2), new(width, -top - bottom));

    /// <summary>A column along the right edge, as high as the parent.</summary>
    public static Rect RightColumn(float width, float x = 0, float top = 0, float bottom = 0) => new(
        new(1, 0), Vector2.One, new(1, .5f), new(-x, (bottom - top) / 2), new(width, -top - bottom));

    /// <summary>A column in the middle, as high as the parent but for what is left free above and below.</summary>
    public static Rect MiddleColumn(float width, float top = 0, float bottom = 0, float x = 0) => new(
        new(.5f, 0), new(.5f, 1), new(.5f), new(x, (bottom - top) / 2), new(width, -top - bottom));

    public static Rect Centre(float width, float height, float x = 0, float y = 0) => Point(.5f, .5f, width, height, x, y);

    /// <summary>From the upper left corner, y counting down: the way screens are drawn up.</summary>
    public static Rect TopLeft(float x, float y, float width, float height) => Point(0, 1, width, height, x, -y);
    public static Rect TopRight(float x, float y, float width, float height) => Point(1, 1, width, height, -x, -y);
    public static Rect BottomLeft(float x, float y, float width, float height) => Point(0, 0, width, height, x, y);
    public static Rect BottomRight(float x, float y, float width, float height) => Point(1, 0, width, height, -x, y);

    /// <summary>In the middle of the top edge, y counting down.</summary>
    public static Rect TopCentre(float width, float height, float y = 0, float x = 0) => Point(.5f, 1, width, height, x, -y);
    public static Rect BottomCentre(float width, float height, float y = 0, float x = 0) => Point(.5f, 0, width, height, x, y);

    /// <summary>A part of the parent, from (0, 0) to (1, 1), with a margin inside it.</summary>
    public static Rect Part(float left, float bottom, float right, float top, float margin = 0) => new(
        new(left, bottom), new(right, top), new(.5f), Vector2.Zero, new(-2 * margin));

    /// <summary>The same place, held and turned at another point of the box.</summary>
    public Rect Around(float pivotX, float pivotY)
    {
        var pivot = new Vector2(pivotX, pivotY);
        return this with { Pivot = pivot, Position = Position + (pivot - Pivot) * SizeDelta };
    }

    private static Rect Point(float anchorX, float anchorY, float width, float height, float x, float y) => new(
        new(anchorX, anchorY), new(anchorX, anchorY), new(anchorX, anchorY), new(x, y), new(width, height));
}
