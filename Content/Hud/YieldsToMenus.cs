using Engine;
using Game;

namespace Content;

/// <summary>Makes room for an open menu in narrow windows.</summary>
public class YieldsToMenus : Component
{
    private CanvasGroup group = null!;
    private GameMenuController? menus;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void LateFrameHook()
    {
        menus = menus.Live ?? Host.Scenes.Find<GameMenuController>();
        var isSeen = !(menus.Live is { } open && (open.MenuOpen || open.GameManager.Live is { IapVisible: true })) || WindowScaler.IsWide(Host.Drawing.ScreenSize);
        group.alpha = isSeen ? 1 : 0;
        group.blocksPointers = isSeen;
    }
}
