using System.Numerics;

namespace Engine;

/// <summary>A value between two ends, chosen by dragging. Writing the value tells of the change, if it really changed.</summary>
public class Slider : Control, IPointerDrag
{
    /// <summary>Grows with the value, from the low end of its parent. A filled picture is filled instead.</summary>
    public Box? fill;

    /// <summary>Stands at the value, in the width of its parent.</summary>
    public Box? handle;

    public bool upright;

    public event Action<float>? Changed;

    [field: Stored] public float minimum { get; set => SetRange(ref field, value); }
    [field: Stored] public float maximum { get; set => SetRange(ref field, value); } = 1;
    [field: Stored] public bool wholeNumbers { get; set { field = value; this.value = this.value; } }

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

    /// <summary>The value as a part of the way, 0 to 1.</summary>
    public float Part
    {
        get => maximum > minimum ? Math.Clamp((value - minimum) / (maximum - minimum), 0, 1) : 0;
        set => this.value = float.Lerp(minimum, maximum, Math.Clamp(value, 0, 1));
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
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

    private void SetRange(ref float field, float end)
    {
        if (field == end || !float.IsFinite(end))
            return;
        field = end;
        value = value;
        Show();
    }

    private float Fitting(float wanted)
    {
        if (wholeNumbers)
            wanted = MathF.Round(wanted);
        return maximum >= minimum ? Math.Clamp(wanted, minimum, maximum) : minimum;
    }

    private void Follow(Pointer pointer)
    {
        if (!IsInteractable)
            return;
        var way = (handle.Live ?? fill.Live)?.BoxTransform.ParentBox.Live ?? (BoxTransform)Transform;
        var axis = upright ? 1 : 0;
        if (way.Size[axis] > 0 && way.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local))
            Part = (local[axis] - way.Area.Minimum[axis]) / way.Size[axis];
    }

    private void Show()
    {
        var axis = upright ? 1 : 0;
        if (fill != null)
        {
            if (fill.Get<Picture>() is { Live: { style: PictureStyle.Filled } picture })
            {
                picture.fillAmount = Part;
            }
            else
            {
                var end = fill.BoxTransform.AnchorMaximum;
                end[axis] = Part;
                fill.BoxTransform.AnchorMaximum = end;
            }
        }
        if (handle == null)
            return;
        Vector2 low = handle.BoxTransform.AnchorMinimum, high = handle.BoxTransform.AnchorMaximum;
        low[axis] = high[axis] = Part;
        (handle.BoxTransform.AnchorMinimum, handle.BoxTransform.AnchorMaximum) = (low, high);
    }
}
