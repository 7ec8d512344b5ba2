using Engine;

namespace Content;

/// <summary>Sends a popup away at the press of a button, where no panel does.</summary>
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

    private void Close() => motion.Leave();
}
