using Engine;
using Template;

namespace Game;

/// <summary>News wait until the player has nothing else in front of him: no splash, no menu that is open or moving, no popup, no store and no lesson.</summary>
public static class ScreenIsFree
{
    public static bool For(IdleTemplateGameManager game) =>
        Play.Here.HasBegun && game.GameMenuController.Live is { MenuFullyClosed: true } && !game.DisplayingMenu && !game.IapVisible && !TutorialController.active;
}
