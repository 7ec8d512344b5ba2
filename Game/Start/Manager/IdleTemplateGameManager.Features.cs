
/*
 * Sells three lasting features and hands out the heroes that come with two of them. Price and
 * purchase both look for a running sale first and fall back to the usual product.
 * OnBuiltInPurchased turns a purchase into its effects: it enables the hero, if there is one, and
 * then raises the matching event. Ownership is read from IapManager, while the enabled heroes are
 * a list in the save.
 */
namespace Template;

/// <summary>Lasting features that are bought once: the manager, no adverts, double money.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string ManagerCharacterEnabledKey = "IdleGameManager_ManagerCharacterEnabled";

    public virtual bool HasManager => IapManager.ManagerPurchased;
    public bool HasDoubleMoney => IapManager.DoubleMoneyPurchased;
    /// <summary>
    /// An owner keeps the manager even where SupportsManager is false, but without
    /// IapManager.ManagerSupported nobody has it.
    /// </summary>
    public bool ManagerAvailable => IapManager.ManagerSupported && (SupportsManager || HasManager);

    /// <summary>As the store writes it; empty when it does not know the product.</summary>
    public string ManagerPrice => PriceOf(ManagerSale, IapManager.ManagerIap);
    public string NoAdvertsPrice => PriceOf(NoAdsSale, IapManager.NoAdsIap);
    public string DoubleMoneyPrice => PriceOf(DoubleMoneySale, IapManager.DoubleMoneyIap);

    // ---- Buying. False when nothing has begun; the action follows whatever comes of it ----

    public bool PurchaseManagerIap(Action? finishedAction) => PurchaseFeatureOrSale(ManagerSale, IapManager.ManagerIap, finishedAction);
    public bool PurchaseNoAdverts(Action? finishedAction) => PurchaseFeatureOrSale(NoAdsSale, IapManager.NoAdsIap, finishedAction);
    public bool PurchaseDoubleMoney(Action? finishedAction) => PurchaseFeatureOrSale(DoubleMoneySale, IapManager.DoubleMoneyIap, finishedAction);

    private bool PurchaseFeatureOrSale(string sale, string iap, Action? finishedAction) =>
        SaleActive(sale) ? PurchaseSale(sale, false, finishedAction, "") : Purchase(iap, false, finishedAction, "");

    private string PriceOf(string sale, string iap) => IapManager.ProductCost(ActiveSaleIap(sale, out var cheaper) ? cheaper : iap);

    private void OnBuiltInPurchased(TemplateIapManager.Purchase purchase)
    {
        if (purchase.IsManager)
        {
            // Enabled before the event is raised, so listeners already find the hero in the saved
            // list.
            EnableManagerCharacter(ManagerCharacter.Manager);
            ManagerHasBeenPurchased?.Invoke();
        }
        else if (purchase.IsNoAds)
        {
            NoAdvertsHasBeenPurchased?.Invoke();
        }
        else if (purchase.IsDoubleMoney)
        {
            EnableManagerCharacter(ManagerCharacter.DoubleMoney);
            DoubleMoneyHasBeenPurchased?.Invoke();
        }
    }

    // ---- Heroes that come with them ----

    public List<ManagerCharacter> ManagerCharacterEnabledList
    {
        // With nothing saved this is an empty list, so callers need no null check.
        get => SaveGameManager.GetList<ManagerCharacter>(ManagerCharacterEnabledKey) ?? [];
        set => SaveGameManager.SetList(ManagerCharacterEnabledKey, value);
    }

    public bool ManagerCharacterEnabled(ManagerCharacter managerCharacter) => ManagerCharacterEnabledList.Contains(managerCharacter);

    public void EnableManagerCharacter(ManagerCharacter managerCharacter)
    {
        if (ManagerCharacterEnabled(managerCharacter))
            return;
        // Assigning a new list goes through the setter, which saves it. The check above keeps a
        // hero from being listed twice and the event from being raised again for a repeated
        // purchase.
        ManagerCharacterEnabledList = [.. ManagerCharacterEnabledList, managerCharacter];
        ManagerCharacterHasBeenEnabled?.Invoke();
    }
}
