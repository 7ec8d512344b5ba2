using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>
/// Escape presses this button if a finger could. It does so as the key comes up again, or what lies below would take the rest of the press for its own.
/// </summary>
public class PressedByEscape : Component
{
    [Needed] public PressButton button = null!;

    private bool isMine;

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.Escape))
            isMine = CanReach(button);
        if (!isMine || !Host.Input.WentUp(InputKey.Escape))
            return;
        isMine = false;
        button.Click();
    }

    /// <summary>Nothing lies over it, and nobody is typing.</summary>
    public static bool CanReach(PressButton button) =>
        Host.Input.TypingIn is null && Host.Events.WouldPress(button.OnScreen().Centre) == button.Object;
}
