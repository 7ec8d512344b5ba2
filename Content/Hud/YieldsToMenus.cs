/*
 * Adds a canvas group to its object and, late in each frame, makes it invisible and deaf to
 * pointers while a menu or the purchase screen is open.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Makes room for an open menu, in narrow windows or in all.</summary>
public class YieldsToMenus : Component
{
    public bool inWideToo;

    private CanvasGroup group = null!;
    private GameMenuController? menus;

    protected override void CreateHook() => Object.Add(group = new CanvasGroup());

    protected override void LateFrameHook()
    {
        menus = menus.Live ?? Host.Scenes.Find<GameMenuController>();
        // Seen when nothing is open, or, unless `inWideToo` is set, whenever the window is wide.
        var isSeen = !(menus.Live is { } open && (open.MenuOpen || open.GameManager.Live is { IapVisible: true })) || !inWideToo && WindowScaler.IsWide(Host.Drawing.ScreenSize);
        group.alpha = isSeen ? 1 : 0;
        group.blocksPointers = isSeen;
    }
}
