using System.Numerics;

namespace Engine;

/// <summary>What sliders and scroll bars have in common: a value chosen by dragging a handle along its way.</summary>
public abstract class DragControl : Control, IPointerDrag
{
    /// <summary>Its parent is the way that it moves on.</summary>
    public Box? handle;

    public bool upright;

    /// <summary>Tells a new value, also one written by code.</summary>
    public event Action<float>? Changed;

    [field: Stored]
    public float value
    {
        get;
        set
        {
            var fitting = Fitting(value);
            if (field == fitting || !float.IsFinite(fitting))
                return;
            field = fitting;
            Show();
            Changed?.Invoke(fitting);
        }
    }

    /// <summary>What moves in place of a missing handle.</summary>
    private protected virtual Box? SecondHandle => null;

    bool IPointerDrag.TakesDrag(Pointer pointer) => IsInteractable;
    public virtual void OnBeginDrag(Pointer pointer) { }
    public virtual void OnDrag(Pointer pointer) => Follow(pointer);
    public virtual void OnEndDrag(Pointer pointer) { }

    protected override void EnableHook()
    {
        base.EnableHook();
        Show();
    }

    private protected abstract float Fitting(float wanted);
    private protected abstract void Follow(Pointer pointer);
    private protected abstract void Show();

    private BoxTransform Way => (handle.Live ?? SecondHandle.Live)?.BoxTransform.ParentBox.Live ?? (BoxTransform)Transform;

    private protected float WayLength => Way.Size[upright ? 1 : 0];

    /// <summary>Where the pointer is along the way: 0 at the left or bottom, 1 at the right or top.</summary>
    private protected float? Place(Pointer pointer)
    {
        var way = Way;
        var axis = upright ? 1 : 0;
        return way.Size[axis] > 0 && way.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local)
            ? (local[axis] - way.Area.Minimum[axis]) / way.Size[axis] : null;
    }

    private protected void ShowHandle(float from, float to)
    {
        if (handle == null)
            return;
        var axis = upright ? 1 : 0;
        Vector2 low = handle.BoxTransform.AnchorMinimum, high = handle.BoxTransform.AnchorMaximum;
        (low[axis], high[axis]) = (from, to);
        (handle.BoxTransform.AnchorMinimum, handle.BoxTransform.AnchorMaximum) = (low, high);
    }
}
