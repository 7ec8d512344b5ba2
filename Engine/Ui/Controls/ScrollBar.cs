using System.Numerics;

namespace Engine;

/// <summary>Shows which part of a long content is seen, and can be dragged. 1 is the top, or the right end.</summary>
public class ScrollBar : Pressable, IPointerDrag
{
    [Stored] private float storedValue = 1, storedSize = .2f;

    [Needed] public BoxTransform? handle;
    public bool horizontal;

    private float grip;

    public event Action<float>? Changed;

    public float value
    {
        get => storedValue;
        set
        {
            var held = float.IsFinite(value) ? Math.Clamp(value, 0, 1) : storedValue;
            if (held == storedValue)
                return;
            storedValue = held;
            Show();
            Changed?.Invoke(held);
        }
    }

    /// <summary>How much of the content is seen, 0 to 1.</summary>
    public float size
    {
        get => storedSize;
        set
        {
            var held = float.IsFinite(value) ? Math.Clamp(value, .05f, 1) : storedSize;
            if (held == storedSize)
                return;
            storedSize = held;
            Show();
        }
    }

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (PartAt(pointer) is not { } part)
            return;
        // Beside the handle it jumps there; on the handle it is held where it was touched.
        grip = part - storedValue * (1 - storedSize);
        if (grip < 0 || grip > storedSize)
        {
            grip = storedSize / 2;
            Follow(pointer);
        }
    }

    public void OnBeginDrag(Pointer pointer)
    {
    }

    public void OnDrag(Pointer pointer) => Follow(pointer);

    public void OnEndDrag(Pointer pointer)
    {
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        Show();
    }

    private void Follow(Pointer pointer)
    {
        if (IsInteractable && PartAt(pointer) is { } part && storedSize < 1)
            value = (part - grip) / (1 - storedSize);
    }

    private float? PartAt(Pointer pointer)
    {
        var track = (BoxTransform)Transform;
        if (!track.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local))
            return null;
        var area = track.Area;
        return horizontal ? (local.X - area.X) / Math.Max(area.Width, 1) : (local.Y - area.Y) / Math.Max(area.Height, 1);
    }

    private void Show()
    {
        if (handle.Live is not { } knob)
            return;
        var from = storedValue * (1 - storedSize);
        knob.AnchorMinimum = horizontal ? new Vector2(from, 0) : new Vector2(0, from);
        knob.AnchorMaximum = horizontal ? new Vector2(from + storedSize, 1) : new Vector2(1, from + storedSize);
    }
}
