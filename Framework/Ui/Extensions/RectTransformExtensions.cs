using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>
/// Between elements and screen pixels, which count from the lower left corner. The setters change anchors, so a stretched
/// element no longer follows its parent: use them for things that fly, never inside a layout.
/// </summary>
public static class RectTransformExtensions
{
    private static readonly Vector2 middle = new(.5f, .5f);

    public enum Alignment
    {
        BottomLeft = 0,
        TopLeft = 1,
        TopRight = 2,
        BottomRight = 3,
        Centre = 4,
    }

    /// <summary>Only a canvas in the world has a camera; elsewhere points of the world are pixels.</summary>
    public static Camera? GetWorldCamera(Canvas? canvas) => canvas.Live is { mode: CanvasMode.World } shown ? shown.camera : null;

    public static Vector2[] GetScreenCorners(this BoxTransform transform, Canvas? canvas)
    {
        var corners = new Vector2[4];
        GetScreenCorners(transform, canvas, corners);
        return corners;
    }

    public static RectArea GetScreenRectangle(this BoxTransform transform, Canvas? canvas)
    {
        Span<Vector2> corners = stackalloc Vector2[4];
        GetScreenCorners(transform, canvas, corners);
        var (minimum, maximum) = (corners[0], corners[0]);
        foreach (var corner in corners)
            (minimum, maximum) = (Vector2.Min(minimum, corner), Vector2.Max(maximum, corner));
        return RectArea.Between(minimum, maximum);
    }

    /// <summary>Where a part of the interface stands on the screen, whatever canvas it is on.</summary>
    public static RectArea OnScreen(this Component part) => ((BoxTransform)part.Transform).GetScreenRectangle(Canvas.Of(part.Object));

    public static RectArea OnScreen(this Box box) => box.BoxTransform.OnScreen();

    public static Vector2 GetScreenPosition(this BoxTransform transform, Canvas? canvas) => GetScreenPosition(transform, canvas, transform.Pivot);

    public static Vector2 GetScreenPosition(this BoxTransform transform, Canvas? canvas, Vector2 pivot) =>
        GetScreenRectangle(transform, canvas).At(Vector2.Clamp(pivot, Vector2.Zero, Vector2.One));

    public static void SetScreenPosition(this BoxTransform transform, Canvas? canvas, Vector2 position) =>
        SetScreenPosition(transform, canvas, position, transform.Pivot);

    public static void SetScreenPosition(this BoxTransform transform, Canvas? canvas, Vector2 position, Alignment alignment) =>
        SetScreenPosition(transform, canvas, position, PivotOf(alignment));

    public static void SetScreenPosition(this BoxTransform transform, Canvas? canvas, Vector2 position, Vector2 pivot)
    {
        transform.AnchorMinimum = transform.AnchorMaximum = middle;
        transform.Pivot = pivot;
        transform.TryScreenToLocal(position, GetWorldCamera(canvas), out var local);
        MoveBy(transform, local);
    }

    public static void SetScreenRectangle(this BoxTransform transform, Canvas? canvas, RectArea rectangle)
    {
        transform.AnchorMinimum = transform.AnchorMaximum = transform.Pivot = middle;
        var camera = GetWorldCamera(canvas);
        transform.TryScreenToLocal(new Vector2(rectangle.X, rectangle.Y), camera, out var from);
        transform.TryScreenToLocal(new Vector2(rectangle.X + rectangle.Width, rectangle.Y + rectangle.Height), camera, out var to);
        MoveBy(transform, (from + to) / 2);
        transform.SizeDelta = to - from;
    }

    /// <summary>A point of the element's own space is turned and scaled on its way to the parent's.</summary>
    private static void MoveBy(BoxTransform transform, Vector2 local) =>
        transform.LocalPosition += Vector3.Transform(new Vector3(local, 0) * transform.LocalScale, transform.LocalRotation);

    private static void GetScreenCorners(BoxTransform transform, Canvas? canvas, Span<Vector2> screen)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        transform.GetWorldCorners(corners);
        var camera = GetWorldCamera(canvas);
        for (var i = 0; i < 4; i++)
            screen[i] = BoxTransform.WorldToScreen(corners[i], camera);
    }

    private static Vector2 PivotOf(Alignment alignment) => alignment switch
    {
        Alignment.BottomLeft => new Vector2(0, 0),
        Alignment.TopLeft => new Vector2(0, 1),
        Alignment.TopRight => new Vector2(1, 1),
        Alignment.BottomRight => new Vector2(1, 0),
        Alignment.Centre => middle,
        _ => throw new NotImplementedException(),
    };
}
