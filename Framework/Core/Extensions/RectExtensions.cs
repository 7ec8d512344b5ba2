/*
 * Computes with rectangles by turning corner and size into four edges, working on those, and
 * letting Between turn them back. Each method returns a new rectangle and leaves its inputs alone.
 */
using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>Rectangles by their edges. Inverted ones, with negative sizes, stay as they are.</summary>
public static class RectExtensions
{
    public static RectArea NonInverted(this RectArea rectangle) => Between(rectangle.X, rectangle.Y, Right(rectangle), Top(rectangle));

    /// <summary>
    /// A gap between the two is covered as well: widths from 0 to 1 and from 3 to 4 give 0 to 4.
    /// </summary>
    public static RectArea Union(this RectArea rectangle, RectArea otherRectangle) => Between(
        MathF.Min(rectangle.X, otherRectangle.X), MathF.Min(rectangle.Y, otherRectangle.Y),
        MathF.Max(Right(rectangle), Right(otherRectangle)), MathF.Max(Top(rectangle), Top(otherRectangle)));

    /// <summary>Rectangles that only touch intersect too, in a rectangle without width or height.</summary>
    public static bool Intersect(this RectArea rectangle, RectArea otherRectangle, out RectArea intersection)
    {
        // The larger of the lower edges and the smaller of the upper ones bound the overlap. From
        // 0 to 4 and 3 to 6 give 3 to 4, width 1; from 0 to 2 and 3 to 5 give a width of -1, so
        // the answer is false, though the out value is still filled.
        intersection = Between(
            MathF.Max(rectangle.X, otherRectangle.X), MathF.Max(rectangle.Y, otherRectangle.Y),
            MathF.Min(Right(rectangle), Right(otherRectangle)), MathF.Min(Top(rectangle), Top(otherRectangle)));
        return intersection.Width >= 0 && intersection.Height >= 0;
    }

    /// <summary>
    /// A point inside changes no edge; one outside moves only the edges it lies beyond.
    /// </summary>
    public static RectArea AddPoint(this RectArea rectangle, Vector2 point) => Between(
        MathF.Min(rectangle.X, point.X), MathF.Min(rectangle.Y, point.Y),
        MathF.Max(Right(rectangle), point.X), MathF.Max(Top(rectangle), point.Y));

    public static RectArea Offset(this RectArea rectangle, Vector2 offset) => Between(
        rectangle.X + offset.X, rectangle.Y + offset.Y, Right(rectangle) + offset.X, Top(rectangle) + offset.Y);

    private static float Right(RectArea rectangle) => rectangle.X + rectangle.Width;
    private static float Top(RectArea rectangle) => rectangle.Y + rectangle.Height;
    private static RectArea Between(float left, float bottom, float right, float top) => new(left, bottom, right - left, top - bottom);
}
