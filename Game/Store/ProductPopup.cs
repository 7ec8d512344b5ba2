/*
 * Clones one button per product in Load, and each button opens the shared popup through Show. Show
 * remembers the product in shown, so that RenewPrice can write the price again later without being
 * told which product is open. HasBeenBought takes the button away once the product is owned.
 */
using Engine;
using Halvik.Localisation;
using Halvik.Ui;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Lasting goods on the main screen: a button for each, and the popup that sells it.</summary>
internal sealed class ProductPopup(Panel panel)
{
    /// <summary>
    /// A null cell means that the product was bought. Its key stays, so Load finds it and does not
    /// make the button again.
    /// </summary>
    private readonly Dictionary<MetaDataStorageIdleNonConsumable, UiDataStorageNodeCell?> loaded = [];
    private MetaDataStorageIdleNonConsumable? shown;
    private PopupStay? stay;

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;

    public void Load(MetaDataStorageIdleNonConsumable product)
    {
        if (loaded.ContainsKey(product))
            return;
        var cell = panel.Manager!.CloneListElement<UiDataStorageNodeCell>(panel, Nodes.nonConsumableButtonsList, $"{product.id}");
        loaded.Add(product, cell);
        if (product.sprite is { } picture)
            cell.FindNode(Nodes.nonConsumableCellImage)!.sprite.Value = picture;
        cell.FindNode(Nodes.nonConsumableCellButton)!.pressedAction += () => Show(product);
    }

    /// <summary>Its button goes, and does not come back in this run.</summary>
    public void HasBeenBought(string iap)
    {
        foreach (var (product, cell) in loaded.ToArray())
        {
            if (product.iap != iap || cell.Live is not { } button)
                continue;
            loaded[product] = null;
            panel.Manager!.RemoveListElement(panel, Nodes.nonConsumableButtonsList, button);
        }
    }

    public void Show(MetaDataStorageIdleNonConsumable product)
    {
        shown = product;
        Nodes.nonConsumableTitleText.text.Value = new(LocalisationHelper.FormatLocalisationKey("idle", product.id + "_iap_title"));
        if (product.uiPrefab.Live is { } art)
            Nodes.nonConsumablePopUpPrefab.prefab.Value = art;
        else
            Nodes.nonConsumablePopUpPrefab.prefab.Unset();
        RenewPrice();
        panel.CurrentMenuState = MenuState.NonConsumable;
        // Another product may have been open in the same popup.
        stay?.End();
        stay = new PopupStay(panel);
        // The press is bound to this product and not to the field shown, which a later Show
        // changes.
        stay.Press(Nodes.nonConsumableBuyButton, () => Game.PurchaseNonConsumable(product, panel.CloseAll));
    }

    public void RenewPrice()
    {
        // Nothing has been shown yet, so there is no price to renew.
        if (shown.Live is not { } product)
            return;
        var sold = Game.SoldAs(product.iap);
        Nodes.nonConsumableCostText.text.Value = Game.IapManager.LocalisedPrice(sold);
        // The price text cannot tell whether the store knows the product, as LocalisedPrice puts a
        // "coming soon" text in place of an empty one. The raw cost can: when it is empty, the
        // button is locked.
        Nodes.nonConsumableBuyButton.pressEnabled.Value = Game.IapManager.ProductCost(sold).Length > 0;
    }
}
