namespace Engine;

/// <summary>Shows which part of a list is seen, and scrolls by dragging. Its value is 0 at the left or bottom, 1 at the right or top.</summary>
public class ScrollBar : DragControl
{
    /// <summary>A finger needs that much to grip, however long the list is.</summary>
    private const float ShortestHandle = 32;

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

    private float HandlePart => HasObject ? Math.Clamp(ShortestHandle / Math.Max(WayLength, 1), size, 1) : size;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsInteractable || Place(pointer) is not { } place)
            return;
        var low = value * (1 - HandlePart);
        // Beside the handle: it comes to the finger.
        grip = place >= low && place <= low + HandlePart ? place - low : HandlePart / 2;
        Follow(pointer);
    }

    protected override void BoxHook() => Show();

    private protected override float Fitting(float wanted) => Math.Clamp(wanted, 0, 1);

    private protected override void Follow(Pointer pointer)
    {
        if (HandlePart < 1 && Place(pointer) is { } place)
            value = (place - grip) / (1 - HandlePart);
    }

    private protected override void Show()
    {
        var low = value * (1 - HandlePart);
        ShowHandle(low, low + HandlePart);
    }
}
