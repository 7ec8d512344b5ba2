namespace Engine;

/// <summary>A value between two ends, chosen by dragging. Its handle stands at the value, in the width of its parent.</summary>
public class Slider : DragControl
{
    /// <summary>Grows with the value, from the low end of its parent. A filled picture is filled instead.</summary>
    public Box? fill;

    [field: Stored] public float minimum { get; set => SetRange(ref field, value); }
    [field: Stored] public float maximum { get; set => SetRange(ref field, value); } = 1;
    [field: Stored] public bool wholeNumbers { get; set { field = value; this.value = this.value; } }

    /// <summary>The value as a part of the way, 0 to 1.</summary>
    public float Part
    {
        get => maximum > minimum ? Math.Clamp((value - minimum) / (maximum - minimum), 0, 1) : 0;
        set => this.value = float.Lerp(minimum, maximum, Math.Clamp(value, 0, 1));
    }

    private protected override Box? SecondHandle => fill;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
    }

    private protected override float Fitting(float wanted)
    {
        if (wholeNumbers)
            wanted = MathF.Round(wanted);
        return maximum >= minimum ? Math.Clamp(wanted, minimum, maximum) : minimum;
    }

    private protected override void Follow(Pointer pointer)
    {
        if (IsInteractable && Place(pointer) is { } place)
            Part = place;
    }

    private protected override void Show()
    {
        if (fill != null)
        {
            if (fill.Get<Picture>() is { Live: { style: PictureStyle.Filled } picture })
            {
                picture.fillAmount = Part;
            }
            else
            {
                var end = fill.BoxTransform.AnchorMaximum;
                end[upright ? 1 : 0] = Part;
                fill.BoxTransform.AnchorMaximum = end;
            }
        }
        ShowHandle(Part, Part);
    }

    private void SetRange(ref float field, float end)
    {
        if (field == end || !float.IsFinite(end))
            return;
        field = end;
        value = value;
        Show();
    }
}
