using Engine;
using Game;

namespace Content;

/// <summary>Escape presses the cross of whatever menu is open.</summary>
public sealed class EscapeFromMenus : Component
{
    [Needed] public GameMenuController menus = null!;

    private PressButton? cross;

    protected override void FrameHook()
    {
        // Decided as the key goes down: by the time it comes up, a popup above may have gone.
        if (Host.Input.WentDown(InputKey.Escape))
            cross = menus.MenuFullyOpened && menus.CurrentMenu!.closeButton.Live is { } button && PressedByEscape.CanReach(button) ? button : null;
        if (!Host.Input.WentUp(InputKey.Escape))
            return;
        var pressed = cross;
        cross = null;
        pressed.Live?.Click();
    }
}
