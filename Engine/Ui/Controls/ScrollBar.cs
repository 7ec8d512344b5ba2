using System.Numerics;

namespace Engine;

/// <summary>Shows which part of a list is seen, and scrolls by dragging.</summary>
public class ScrollBar : Control, IPointerDrag
{
    private float grip;

    /// <summary>Its parent is the way that it moves on.</summary>
    public Box? handle;

    public bool upright = true;

    public event Action<float>? Changed;

    /// <summary>0 at the left or bottom, 1 at the right or top.</summary>
    [field: Stored]
    public float value
    {
        get;
        set
        {
            var fitting = Math.Clamp(value, 0, 1);
            if (field == fitting || !float.IsFinite(fitting))
                return;
            field = fitting;
            Show();
            Changed?.Invoke(fitting);
        }
    }

    /// <summary>The part that is seen.</summary>
    [field: Stored]
    public float size
    {
        get;
        set
        {
            var fitting = Math.Clamp(value, .05f, 1);
            if (field == fitting || !float.IsFinite(fitting))
                return;
            field = fitting;
            Show();
        }
    } = .2f;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable || Place(pointer) is not { } place)
            return;
        var low = value * (1 - size);
        // Beside the handle: it comes to the finger.
        grip = place >= low && place <= low + size ? place - low : size / 2;
        Follow(pointer);
    }

    bool IPointerDrag.TakesDrag(Pointer pointer) => IsInteractable;
    public virtual void OnBeginDrag(Pointer pointer) { }
    public virtual void OnDrag(Pointer pointer) => Follow(pointer);
    public virtual void OnEndDrag(Pointer pointer) { }

    protected override void EnableHook()
    {
        base.EnableHook();
        Show();
    }

    private void Follow(Pointer pointer)
    {
        if (size < 1 && Place(pointer) is { } place)
            value = (place - grip) / (1 - size);
    }

    private float? Place(Pointer pointer)
    {
        var way = handle.Live?.BoxTransform.ParentBox.Live ?? (BoxTransform)Transform;
        var axis = upright ? 1 : 0;
        return way.Size[axis] > 0 && way.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local)
            ? (local[axis] - way.Area.Minimum[axis]) / way.Size[axis] : null;
    }

    private void Show()
    {
        if (handle == null)
            return;
        var axis = upright ? 1 : 0;
        Vector2 low = handle.BoxTransform.AnchorMinimum, high = handle.BoxTransform.AnchorMaximum;
        low[axis] = value * (1 - size);
        high[axis] = low[axis] + size;
        (handle.BoxTransform.AnchorMinimum, handle.BoxTransform.AnchorMaximum) = (low, high);
    }
}
