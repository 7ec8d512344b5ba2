using Engine;
using Game;

namespace Content;

/// <summary>Not drawn while a menu, the store or the wheel's night hides all of it; its clocks go on.</summary>
public class BehindMenus : Component
{
    [Needed] public CanvasGroup group = null!;

    private GameMenuController? menus;

    protected override void LateFrameHook()
    {
        menus = menus.Live ?? Host.Scenes.Find<GameMenuController>();
        var isSeen = !(menus.Live is { IsCovered: true } || menus.Live is { MenuFullyOpened: true } open && open.CurrentMenu!.IsFullScreen);
        group.alpha = isSeen ? Nightfall.Light : 0;
        group.blocksPointers = isSeen;
    }
}
