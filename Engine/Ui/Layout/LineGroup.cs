namespace Engine;

/// <summary>Arranges its children in one line. Subclasses say in which direction, anew at each layout if they like.</summary>
public abstract class LineGroup : LayoutGroup
{
    [field: Stored] public float spacing { get; set => Set(ref field, value); }

    /// <summary>Children get the size they wish, instead of keeping the one they have.</summary>
    [field: Stored] public bool controlsWidth { get; set => Set(ref field, value); }
    [field: Stored] public bool controlsHeight { get; set => Set(ref field, value); }

    /// <summary>Children share the room that is left over.</summary>
    [field: Stored] public bool expandsWidth { get; set => Set(ref field, value); }
    [field: Stored] public bool expandsHeight { get; set => Set(ref field, value); }

    internal override bool KeepsChildSizes => !controlsWidth || !controlsHeight;

    protected void MeasureLine(int axis, bool upright)
    {
        var along = (axis == 1) == upright;
        float minimum = 0, preferred = 0, flexible = 0;
        foreach (var child in Arranged)
        {
            var wishes = WishesOf(child, axis);
            if (along)
            {
                minimum += wishes.Minimum + spacing;
                preferred += wishes.Preferred + spacing;
                flexible += wishes.Flexible;
            }
            else
            {
                minimum = Math.Max(minimum, wishes.Minimum);
                preferred = Math.Max(preferred, wishes.Preferred);
                flexible = Math.Max(flexible, wishes.Flexible);
            }
        }
        var space = padding.Both(axis) - (along && Arranged.Length > 0 ? spacing : 0);
        SetSizes(axis, new LayoutSizes(minimum + space, Math.Max(minimum, preferred) + space, flexible));
    }

    protected void PlaceLine(int axis, bool upright)
    {
        var box = (BoxTransform)Transform;
        var room = box.Size[axis] - padding.Both(axis);
        if ((axis == 1) == upright)
            PlaceOneAfterAnother(axis, room);
        else
            PlaceSideBySide(axis, room);
    }

    private void PlaceOneAfterAnother(int axis, float room)
    {
        var wishes = SizesAlong(axis);
        var space = padding.Both(axis);
        var (minimum, preferred) = (wishes.Minimum - space, wishes.Preferred - space);
        var left = room - preferred;
        var at = (float)padding.Before(axis);
        var share = 0f;
        if (left > 0 && wishes.Flexible > 0)
            share = left / wishes.Flexible;
        else if (left > 0)
            at += left * Part(axis);
        // With too little room, all shrink towards their smallest size alike.
        var comfort = preferred > minimum ? Math.Clamp((room - minimum) / (preferred - minimum), 0, 1) : 1;
        foreach (var child in Arranged)
        {
            var wish = WishesOf(child, axis);
            var size = float.Lerp(wish.Minimum, wish.Preferred, comfort) + wish.Flexible * share;
            PlaceChild(child, axis, at, size);
            at += size + spacing;
        }
    }

    private void PlaceSideBySide(int axis, float room)
    {
        foreach (var child in Arranged)
        {
            // A child that stretches with the group already has its place.
            if (!Controls(axis) && child.AnchorMinimum[axis] != child.AnchorMaximum[axis])
                continue;
            var wish = WishesOf(child, axis);
            var size = Math.Clamp(room, wish.Minimum, Math.Max(wish.Minimum, wish.Flexible > 0 ? room : wish.Preferred));
            PlaceChild(child, axis, padding.Before(axis) + (room - size) * Part(axis), size);
        }
    }

    private void PlaceChild(BoxTransform child, int axis, float at, float size)
    {
        if (!Controls(axis))
        {
            // It keeps its size and stands in its share of the room.
            var own = child.Size[axis];
            at += (size - own) * Part(axis);
            size = own;
        }
        child.SetFromEdge(axis == 0 ? Edge.Left : Edge.Top, at, size);
    }

    private LayoutSizes WishesOf(BoxTransform child, int axis)
    {
        var wishes = Controls(axis) ? LayoutSizes.Of(child, axis) : new LayoutSizes(child.Size[axis], child.Size[axis], 0);
        return (axis == 0 ? expandsWidth : expandsHeight) ? wishes with { Flexible = Math.Max(wishes.Flexible, 1) } : wishes;
    }

    private bool Controls(int axis) => axis == 0 ? controlsWidth : controlsHeight;

    /// <summary>How the room that is left lies before a child, counted from the left or from the top.</summary>
    private float Part(int axis) => axis == 0 ? align.Part().X : 1 - align.Part().Y;
}

/// <summary>A row, half way up its box unless told otherwise.</summary>
public class HorizontalGroup : LineGroup
{
    public HorizontalGroup() => align = Align.Left;

    protected override void MeasureAlong(int axis) => MeasureLine(axis, upright: false);
    protected override void PlaceAlong(int axis) => PlaceLine(axis, upright: false);
}

/// <summary>A column, from the top of its box unless told otherwise.</summary>
public class VerticalGroup : LineGroup
{
    public VerticalGroup() => align = Align.Top;

    protected override void MeasureAlong(int axis) => MeasureLine(axis, upright: true);
    protected override void PlaceAlong(int axis) => PlaceLine(axis, upright: true);
}
