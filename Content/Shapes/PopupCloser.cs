using Engine;

namespace Content;

/// <summary>Sends a popup away at the press of a button or Escape, where no panel does.</summary>
public class PopupCloser : Component
{
    [Needed] public PopupMotion motion = null!;
    [Needed] public PressButton close = null!;

    /// <summary>The dimmed screen around it.</summary>
    [Needed] public PressButton beside = null!;

    protected override void CreateHook()
    {
        close.Clicked += Close;
        beside.Clicked += Close;
    }

    protected override void FrameHook()
    {
        if (Host.Input.BackDown && Host.Input.TypingIn is null)
            Close();
    }

    private void Close() => motion.Leave();
}
