using System.Numerics;

namespace Engine;

public enum SlideDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
}

/// <summary>A value on a track. Writing it tells the listeners, too, but only if it really changed.</summary>
public class Slider : Pressable, IPointerDrag
{
    [Stored] private float storedValue, storedMinimum, storedMaximum = 1;
    [Stored] private bool storedWhole;

    /// <summary>The box that the fill and the handle stand in; the pointer is measured against it.</summary>
    [Needed] public BoxTransform? track;
    public BoxTransform? fill;
    public BoxTransform? handle;
    public SlideDirection direction;

    public event Action<float>? Changed;

    public float minimum { get => storedMinimum; set => SetRange(value, storedMaximum); }
    public float maximum { get => storedMaximum; set => SetRange(storedMinimum, value); }

    public bool wholeNumbers
    {
        get => storedWhole;
        set
        {
            storedWhole = value;
            this.value = storedValue;
        }
    }

    public float value
    {
        get => storedValue;
        set
        {
            if (!float.IsFinite(value))
                return;
            var held = Math.Clamp(storedWhole ? MathF.Round(value) : value, storedMinimum, Math.Max(storedMinimum, storedMaximum));
            if (held == storedValue)
                return;
            storedValue = held;
            Show();
            Changed?.Invoke(held);
        }
    }

    /// <summary>The value from 0 to 1.</summary>
    public float Part
    {
        get => storedMaximum <= storedMinimum ? 0 : (storedValue - storedMinimum) / (storedMaximum - storedMinimum);
        set => this.value = storedMinimum + value * (storedMaximum - storedMinimum);
    }

    private int Axis => direction is SlideDirection.LeftToRight or SlideDirection.RightToLeft ? 0 : 1;
    private bool Backward => direction is SlideDirection.RightToLeft or SlideDirection.TopToBottom;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        Follow(pointer);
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

    private void SetRange(float from, float to)
    {
        (storedMinimum, storedMaximum) = (from, to);
        value = storedValue;
        Show();
    }

    private void Follow(Pointer pointer)
    {
        if (!IsInteractable || track.Live is not { } line || !line.TryScreenToLocal(pointer.Position, Canvas.Of(Object).Live?.ViewCamera, out var local))
            return;
        var area = line.Area;
        var length = Axis == 0 ? area.Width : area.Height;
        if (length <= 0)
            return;
        var part = (Axis == 0 ? local.X - area.X : local.Y - area.Y) / length;
        Part = Math.Clamp(Backward ? 1 - part : part, 0, 1);
    }

    private void Show()
    {
        var part = Backward ? 1 - Part : Part;
        var along = Axis == 0 ? new Vector2(1, 0) : new Vector2(0, 1);
        var across = Vector2.One - along;
        if (fill.Live is { } filled)
        {
            filled.AnchorMinimum = Backward ? along * part : Vector2.Zero;
            filled.AnchorMaximum = Backward ? Vector2.One : along * part + across;
        }
        if (handle.Live is { } knob)
        {
            knob.AnchorMinimum = along * part + across * knob.AnchorMinimum;
            knob.AnchorMaximum = along * part + across * knob.AnchorMaximum;
        }
    }
}
