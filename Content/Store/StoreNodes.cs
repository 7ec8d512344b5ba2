using Engine;
using Halvik.Ui;
using Template;

namespace Content.Store;

/// <summary>One card for each pack of the design data, and how the store writes its numbers.</summary>
public class StoreNodes : UiDataPanelIdleIap
{
    public StoreNodes()
    {
        iapList = [.. Packs.Select(static _ => new Iap { valueText = new() { displayShortText = true } })];
        retryText = Words("retry");
        failedText = Words("error");
        managerFailedText = Words("manager_failed");
        specialOfferTimer.unitLimit = 2;
        // Escape presses whichever of the two can be reached.
        closeButton.backButtonMode = dialogCloseButton.backButtonMode = UiDataStorageNodeButton.BackButtonMode.Back;
    }

    public static List<MetaDataStorageIdleIap> Packs => Host.Resources.Get<MetaDataStorageIdle>(PlayerGroups.DesignData)!.GetDataStorage<MetaDataStorageIdleIap>();

    private static DialogText Words(string kind) => new() { title = $"loc_iap_{kind}_title", body = $"loc_iap_{kind}_body", button = $"loc_iap_{kind}_button" };
}
