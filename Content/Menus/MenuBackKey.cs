using Engine;
using Game;
using Halvik.Ui;

namespace Content;

/// <summary>
/// Escape leaves the open menu by its cross, if a finger could press that. It does so as the key comes up again, or what lies below
/// would take the rest of the press for its own.
/// </summary>
public sealed class MenuBackKey : Component
{
    [Needed] public GameMenuController menus = null!;

    private PressButton? pressed;

    protected override void FrameHook()
    {
        if (Host.Input.WentDown(InputKey.Escape))
            pressed = Host.Input.TypingIn is null && menus.MenuFullyOpened && menus.CurrentMenu!.closeButton.Live is { } cross && IsReached(cross) ? cross : null;
        if (!Host.Input.WentUp(InputKey.Escape))
            return;
        if (pressed.Live is { ActiveAndEnabled: true } button)
            button.Click();
        pressed = null;
    }

    private static bool IsReached(PressButton button) =>
        button.IsInteractable && Host.Events.WouldPress(button.OnScreen().Centre) == button.Object;
}
