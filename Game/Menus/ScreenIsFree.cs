using Engine;
using Template;

namespace Game;

/// <summary>News wait until the player has nothing else in front of him: no splash, no menu that is open or moving, no popup, no store, no video and no lesson.</summary>
public static class ScreenIsFree
{
    public static bool For(IdleTemplateGameManager game) => ShowsBase(game) && !TutorialController.active;

    /// <summary>Also while the sergeant speaks.</summary>
    public static bool ShowsBase(IdleTemplateGameManager game) => Play.Here.HasBegun && game.GameMenuController.Live is { MenuFullyClosed: true } && !IsCovered(game);

    /// <summary>Something lies over base and menus.</summary>
    public static bool IsCovered(IdleTemplateGameManager game) =>
        game.DisplayingMenu || game.IapVisible || game.Busy || game.ShowsMessage || game.PurchaseManager.ShowingDialog;
}
