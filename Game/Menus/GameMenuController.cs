using Engine;
using Template;

namespace Game;

/// <summary>Shows the game's menus by their ids. There are none yet: it says which one was asked for.</summary>
public class GameMenuController : Component
{
    public event Action<GameMenu?>? TransitionDoneAction;

    public IdleTemplateGameManager? GameManager { get; private set; }
    public bool MenuOpen => CurrentMenu.Live is not null;
    public GameMenu? CurrentMenu { get; private set; }

    /// <summary>The next change of menus is not followed by an advert.</summary>
    public bool SkipAdvert { get; set; }

    public void Setup(IdleTemplateGameManager gameManager) => GameManager = gameManager;

    public GameMenu? OpenMenu(string menuId)
    {
        Host.Log.Info($"The menu '{menuId}' was asked for.");
        return null;
    }

    public GameMenu? OpenVideoRewardPopup(string menuId, AdPowerUp adPowerUp) => OpenMenu(menuId);
    public GameMenu? OpenRushConstructionPopUp(string menuId, Building building) => OpenMenu(menuId);

    public void CloseMenu() => TransitionDoneAction?.Invoke(null);

    public void ForceCloseMenu()
    {
    }
}
