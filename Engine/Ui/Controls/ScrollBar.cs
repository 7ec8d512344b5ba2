namespace Engine;

/// <summary>Shows which part of a list is seen, and scrolls by dragging. Its value is 0 at the left or bottom, 1 at the right or top.</summary>
public class ScrollBar : DragControl
{
    private float grip;

    public ScrollBar() => upright = true;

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

    private protected override float Fitting(float wanted) => Math.Clamp(wanted, 0, 1);

    private protected override void Follow(Pointer pointer)
    {
        if (size < 1 && Place(pointer) is { } place)
            value = (place - grip) / (1 - size);
    }

    private protected override void Show()
    {
        var low = value * (1 - size);
        ShowHandle(low, low + size);
    }
}
