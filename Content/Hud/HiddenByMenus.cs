using Engine;
using Game;

namespace Content;

/// <summary>Switches a part of the screen off as long as a menu hides all of it.</summary>
public class HiddenByMenus : Component
{
    [Needed] public SceneObject part = null!;

    private GameMenuController? menus;

    protected override void LateFrameHook()
    {
        menus = menus.Live ?? Host.Scenes.Find<GameMenuController>();
        var isHidden = menus.Live is { } open && (open.MenuFullyOpened && open.CurrentMenu!.IsFullScreen || open.GameManager.Live is { IapVisible: true });
        if (part.Active == isHidden)
            part.Active = !isHidden;
    }
}
