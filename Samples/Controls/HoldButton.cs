using Engine;

namespace Content;

/// <summary>Acts at the press and, while held, again and again, faster and faster. Sliding off pauses it.</summary>
public class HoldButton : PressButton
{
    private const double firstWait = .45, slowest = .22, fastest = .04, speedsUpFor = 2.5;

    private double wait, heldFor;

    public event Action? Acted;

    public override void OnPointerDown(Pointer pointer)
    {
        base.OnPointerDown(pointer);
        if (!IsPressed || !IsInteractable)
            return;
        (wait, heldFor) = (firstWait, 0);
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
        wait += double.Lerp(slowest, fastest, Math.Min(heldFor / speedsUpFor, 1));
        Acted?.Invoke();
    }
}
