using Game;

namespace Template;

/// <summary>Ways from the wardrobe to whoever sells what is locked there.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>Where the style pack is sold.</summary>
    public void ShowCustomisation() => ShowIapStorePanel();

    /// <summary>The season's menu, as long as one runs.</summary>
    public void ShowSeasonPassPopup() => mainMenuPanel?.ShowSeasonPassPopup();
}
