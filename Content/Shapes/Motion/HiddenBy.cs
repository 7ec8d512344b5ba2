using Engine;
using Game;

namespace Content;

/// <summary>Hides its object while one of these shows; its clocks go on.</summary>
public sealed class HiddenBy : Component
{
    /// <summary>The store, or a menu that fills the window.</summary>
    public bool fullMenus;

    /// <summary>The store, or any menu, from its first moment on: in all windows, or only in narrow ones, where there is no room beside it.</summary>
    public bool menus, menusIfTall;

    /// <summary>Later lessons are too short to hide anything for.</summary>
    public bool firstLesson;

    /// <summary>The dark ground below the wheel and all popups, beside which half of the object would stick out.</summary>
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
