using Engine;

namespace Template;

/// <summary>Opens what sells the things that the wardrobe locks.</summary>
public abstract partial class IdleTemplateGameManager
{
    /// <summary>The popup that sells the style pack, if the store has one.</summary>
    public void ShowCustomisation()
    {
        var iap = PurchaseManager.GetFeatureIap(PurchaseFeature.Customisation);
        if (NonConsumableList.Find(product => product.iap == iap).Live is { } pack)
            mainMenuPanel?.ShowNonConsumable(pack);
    }

    /// <summary>The season's menu, as long as one runs.</summary>
    public void ShowSeasonPassPopup() => mainMenuPanel?.ShowSeasonPassPopup();
}
