using Engine;

namespace Content;

/// <summary>Escape presses this button, where it is the only way on.</summary>
public class PressedByBack : Component
{
    [Needed] public PressButton button = null!;

    protected override void FrameHook()
    {
        if (Host.Input.BackDown && Host.Input.TypingIn is null)
            button.Click();
    }
}
