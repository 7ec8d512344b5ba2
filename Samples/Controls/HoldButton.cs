using Engine;

namespace Content;

/// <summary>Acts at the press and, while held, again and again, faster and faster. Sliding off pauses it.</summary>
public class HoldButton : PressButton
{
    private const double FirstWait = .45, Slowest = .22, Fastest = .04, SpeedsUpFor = 2.5;

    private double wait, heldFor;

    public event Action? Acted;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsPressed || !IsInteractable)
            return;
        (wait, heldFor) = (FirstWait, 0);
        Acted?.Invoke();
    }

    protected override void FrameHook()
    {
        if (State != ControlState.Pressed)
            return;
        heldFor += Host.Clock.UnscaledDelta;
        wait -= Host.Clock.UnscaledDelta;
        if (wait > 0)
            return;
        wait += double.Lerp(Slowest, Fastest, Math.Min(heldFor / SpeedsUpFor, 1));
        Acted?.Invoke();
    }
}
