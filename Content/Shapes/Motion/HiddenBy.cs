using Engine;
using Game;

namespace Content;

/// <summary>Neither seen nor pressed while one of these is there; its clocks go on.</summary>
public sealed class HiddenBy : Component
{
    /// <summary>The store, or a menu that fills the window.</summary>
    public bool fullMenus;

    /// <summary>The store, or any menu, from its first moment on: in all windows, or only in narrow ones, where there is no room beside it.</summary>
    public bool menus, menusIfTall;

    /// <summary>The later ones are too short to hide anything for.</summary>
    public bool firstLesson;

    /// <summary>The night below the wheel and all popups: half of what lies at the edges or above the world would be read beside them.</summary>
    public bool night;

    /// <summary>The same only in narrow windows, where it lies below the strip.</summary>
    public bool nightIfTall;

    private CanvasGroup group = null!;
    private GameMenuController? controller;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void LateFrameHook()
    {
        var isHidden = firstLesson && Controller.Live?.GameManager.Live?.TutorialController.Live is { IsFirstPhase: true } || (fullMenus || menus || menusIfTall) && IsBehindMenus();
        group.alpha = isHidden ? 0 : night || nightIfTall && IsTall ? Nightfall.Light : 1;
        group.blocksPointers = !isHidden;
    }

    private GameMenuController? Controller => controller = controller.Live ?? Host.Scenes.Find<GameMenuController>();

    private bool IsBehindMenus()
    {
        if (Controller.Live is not { } open)
            return false;
        if (open.GameManager.Live is { IapVisible: true })
            return fullMenus || menus || IsTall;
        return fullMenus && (open.IsCovered || open.MenuFullyOpened && open.CurrentMenu!.IsFullScreen) || open.MenuOpen && (menus || menusIfTall && IsTall);
    }

    private static bool IsTall => !WindowScaler.IsWide(Host.Drawing.ScreenSize);
}
