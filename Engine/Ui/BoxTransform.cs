using System.Numerics;

namespace Engine;

/// <summary>
/// The place of a box: two anchors in parts of the parent, a pivot, a position from there and what is added to the
/// size between the anchors. Changes reach the boxes below within the call.
/// </summary>
public sealed class BoxTransform : Transform
{
    [Stored] private Vector2 anchorMinimum = new(.5f), anchorMaximum = new(.5f), pivot = new(.5f);
    [Stored] private Vector2 anchoredPosition, sizeDelta = new(100);
    [Stored] private Vector2 size = new(100);

    internal LayoutNode? Layout;

    /// <summary>A root canvas takes its place from the screen.</summary>
    internal bool Driven { get; private set; }

    public Vector2 AnchorMinimum
    {
        get => anchorMinimum;
        set => Write(ref anchorMinimum, value);
    }

    public Vector2 AnchorMaximum
    {
        get => anchorMaximum;
        set => Write(ref anchorMaximum, value);
    }

    /// <summary>The point of the box, in parts of its size, that it is held and turned by.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Write(ref pivot, value);
    }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => anchoredPosition;
        set => Write(ref anchoredPosition, value);
    }

    /// <summary>The size less the distance between the anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set => Write(ref sizeDelta, value);
    }

    /// <summary>How far the box stands before its parent.</summary>
    public float Depth
    {
        get => LocalPosition.Z;
        set => LocalPosition = LocalPosition with { Z = value };
    }

    /// <summary>From the lower anchor to the lower left corner.</summary>
    public Vector2 OffsetMinimum
    {
        get => anchoredPosition - pivot * sizeDelta;
        set
        {
            var change = value - OffsetMinimum;
            Set(anchorMinimum, anchorMaximum, pivot, anchoredPosition + change * (Vector2.One - pivot), sizeDelta - change);
        }
    }

    /// <summary>From the upper anchor to the upper right corner.</summary>
    public Vector2 OffsetMaximum
    {
        get => anchoredPosition + (Vector2.One - pivot) * sizeDelta;
        set
        {
            var change = value - OffsetMaximum;
            Set(anchorMinimum, anchorMaximum, pivot, anchoredPosition + change * pivot, sizeDelta + change);
        }
    }

    public Vector2 Size => size;
    public float Width => size.X;
    public float Height => size.Y;

    /// <summary>The own rectangle, seen from the pivot.</summary>
    public RectArea Area => new(-pivot * size, size);

    /// <summary>The box that this one stands in, if it stands in one.</summary>
    public BoxTransform? ParentBox => Above as BoxTransform;

    public void Place(Rect rect) => Set(rect.AnchorMinimum, rect.AnchorMaximum, rect.Pivot, rect.Position, rect.SizeDelta);

    /// <summary>Makes the box that long along an axis (0 across, 1 up), with its anchors as they are.</summary>
    public void SetSize(int axis, float length)
    {
        var between = ParentBox is { } parent ? parent.size[axis] * (anchorMaximum[axis] - anchorMinimum[axis]) : 0;
        var delta = sizeDelta;
        delta[axis] = length - between;
        SizeDelta = delta;
    }

    public void SetSize(Vector2 size)
    {
        SetSize(0, size.X);
        SetSize(1, size.Y);
    }

    /// <summary>Holds the box at one edge of its parent, that far inwards and that long.</summary>
    public void SetFromEdge(Edge edge, float distance, float length)
    {
        var axis = edge is Edge.Left or Edge.Right ? 0 : 1;
        var far = edge is Edge.Right or Edge.Top;
        Vector2 minimum = anchorMinimum, maximum = anchorMaximum, position = anchoredPosition, delta = sizeDelta;
        minimum[axis] = maximum[axis] = far ? 1 : 0;
        delta[axis] = length;
        position[axis] = far ? -distance - length * (1 - pivot[axis]) : distance + length * pivot[axis];
        Set(minimum, maximum, pivot, position, delta);
    }

    /// <summary>Corners in the world: bottom left, top left, top right, bottom right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        ref readonly var matrix = ref Matrix;
        var area = Area;
        corners[0] = Vector3.Transform(new Vector3(area.X, area.Y, 0), matrix);
        corners[1] = Vector3.Transform(new Vector3(area.X, area.Y + area.Height, 0), matrix);
        corners[2] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y + area.Height, 0), matrix);
        corners[3] = Vector3.Transform(new Vector3(area.X + area.Width, area.Y, 0), matrix);
    }

    public Vector3[] GetWorldCorners()
    {
        var corners = new Vector3[4];
        GetWorldCorners(corners);
        return corners;
    }

    /// <summary>
    /// A screen point in the space of this box. Without a camera, points of the world are screen pixels.
    /// False with (0, 0) if the camera looks along the box.
    /// </summary>
    public bool TryScreenToLocal(Vector2 screenPoint, Camera? camera, out Vector2 local)
    {
        local = default;
        ref readonly var matrix = ref Matrix;
        if (camera == null)
        {
            // A flat box: two equations are enough, and a box scaled to nothing has no solution.
            var determinant = matrix.M11 * matrix.M22 - matrix.M12 * matrix.M21;
            if (Math.Abs(determinant) < 1e-12f)
                return false;
            var (x, y) = (screenPoint.X - matrix.M41, screenPoint.Y - matrix.M42);
            local = new Vector2((x * matrix.M22 - y * matrix.M21) / determinant, (y * matrix.M11 - x * matrix.M12) / determinant);
            return true;
        }
        if (!Matrix4x4.Invert(matrix, out var inverse))
            return false;
        var ray = camera.ToRay(screenPoint);
        var from = Vector3.Transform(ray.Origin, inverse);
        var along = Vector3.TransformNormal(ray.Direction, inverse);
        if (Math.Abs(along.Z) < 1e-9f)
            return false;
        var distance = -from.Z / along.Z;
        if (distance < 0)
            return false;
        local = new Vector2(from.X + along.X * distance, from.Y + along.Y * distance);
        return true;
    }

    public bool Contains(Vector2 screenPoint, Camera? camera = null) =>
        TryScreenToLocal(screenPoint, camera, out var local) && Area.Contains(local);

    public static Vector2 WorldToScreen(Vector3 point, Camera? camera)
    {
        if (camera == null)
            return new Vector2(point.X, point.Y);
        var screen = camera.ToScreen(point);
        return new Vector2(screen.X, screen.Y);
    }

    /// <summary>
    /// What this box wishes for its size may have changed. Layout runs at the end of the frame, so marks made
    /// in late hooks still count.
    /// </summary>
    public void MarkLayout()
    {
        if (Layout is { } own)
            own.Mark();
        else
            ParentBox?.Layout?.Mark();
    }

    /// <summary>Lays out at once what is marked, this box included.</summary>
    public void LayoutNow()
    {
        MarkLayout();
        Host.Ui.Layout.Run();
    }

    /// <summary>For a root canvas: stands where the screen says, whatever the anchors are.</summary>
    internal void Drive(Vector3 position, Vector2 size, float scale)
    {
        Driven = true;
        anchorMinimum = anchorMaximum = Vector2.Zero;
        pivot = new Vector2(.5f);
        sizeDelta = size;
        LocalScale = new Vector3(scale);
        LocalPosition = position;
        Resize(size, renewChildren: false);
    }

    internal void StopDriving() => Driven = false;

    protected internal override void ParentWasSet() => Resolve();

    protected override void LocalPositionWasSet()
    {
        if (Driven)
            return;
        var position = new Vector2(LocalPosition.X, LocalPosition.Y);
        var anchor = AnchorPoint();
        // Writing only the depth must not shift the box by a rounding error.
        if (anchor + anchoredPosition != position)
            anchoredPosition = position - anchor;
    }

    private void Write(ref Vector2 field, Vector2 value)
    {
        if (field == value || !IsFinite(value))
            return;
        var pivotBefore = pivot;
        field = value;
        Resolve(pivotBefore != pivot);
    }

    private void Set(Vector2 minimum, Vector2 maximum, Vector2 pivot, Vector2 position, Vector2 delta)
    {
        if (minimum == anchorMinimum && maximum == anchorMaximum && pivot == this.pivot && position == anchoredPosition && delta == sizeDelta)
            return;
        if (!IsFinite(minimum + maximum + pivot + position + delta))
            return;
        var pivotMoves = pivot != this.pivot;
        (anchorMinimum, anchorMaximum, this.pivot, anchoredPosition, sizeDelta) = (minimum, maximum, pivot, position, delta);
        Resolve(pivotMoves);
    }

    /// <summary>Where the position counts from, in the parent's space.</summary>
    private Vector2 AnchorPoint()
    {
        if (ParentBox is not { } parent)
            return Vector2.Zero;
        return (anchorMinimum + (anchorMaximum - anchorMinimum) * pivot - parent.pivot) * parent.size;
    }

    private void Resolve(bool pivotMoves = false)
    {
        if (Driven)
            return;
        var parentSize = ParentBox is { } parent ? parent.size : Vector2.Zero;
        var place = AnchorPoint() + anchoredPosition;
        var old = LocalPosition;
        if (old.X != place.X || old.Y != place.Y)
        {
            ArrangeAt(new Vector3(place, old.Z));
            MarkMoved();
        }
        Resize((anchorMaximum - anchorMinimum) * parentSize + sizeDelta, pivotMoves);
    }

    private void Resize(Vector2 newSize, bool renewChildren)
    {
        var resized = newSize != size;
        if (!resized && !renewChildren)
            return;
        size = newSize;
        if (!HasObject)
            return;
        // By index: a hook may add or remove boxes.
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            (children[i].Transform as BoxTransform)?.Resolve();
        if (Object.ActiveInHierarchy)
        {
            Layout?.BoxHasChanged();
            if (resized)
                ParentBox?.Layout?.ChildHasResized();
            Object.CallHere(Hook.Box);
        }
    }

    private bool IsFinite(Vector2 value)
    {
        if (float.IsFinite(value.X + value.Y))
            return true;
        Host.Log.Once($"A place or size that is not finite was written to '{(HasObject ? Object.Path : "a box")}' and ignored.");
        return false;
    }
}

public enum Edge
{
    Left,
    Right,
    Top,
    Bottom,
}
