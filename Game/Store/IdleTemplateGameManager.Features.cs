using Engine;
using Halvik.Extensions;

namespace Template;

/// <summary>Lasting features that are bought once: the manager, no adverts, double money.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string ManagerCharacterEnabledKey = "IdleGameManager_ManagerCharacterEnabled";

    public virtual bool HasManager => IapManager.ManagerPurchased;
    public bool HasDoubleMoney => IapManager.DoubleMoneyPurchased;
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

    // ---- What was bought ----

    /// <summary>
    /// Everything that the store delivers passes here, also before the base has loaded. A sale's product counts as the usual one.
    /// </summary>
    private void OnPurchased(TemplateIapManager.Purchase purchase) => OnProductPurchased(IapManager.UsualIap(purchase.Iap));

    protected virtual void OnProductPurchased(string iap)
    {
        if (IapManager.IsManagerIap(iap))
        {
            EnableManagerCharacter(ManagerCharacter.Manager);
            ManagerHasBeenPurchased.SafeInvoke();
        }
        else if (IapManager.IsNoAdsIap(iap))
        {
            NoAdvertsHasBeenPurchased.SafeInvoke();
        }
        else if (IapManager.IsDoubleMoneyIap(iap))
        {
            EnableManagerCharacter(ManagerCharacter.DoubleMoney);
            DoubleMoneyHasBeenPurchased.SafeInvoke();
        }
        specialOffers.HasBeenPaid(iap);
        ProductHasBeenPurchased.SafeInvoke(iap);
    }

    /// <summary>What was delivered before anybody here could hear of it.</summary>
    private void MakeUpForPurchases()
    {
        using var hold = SaveGameManager.HoldWrites();
        if (HasManager)
            EnableManagerCharacter(ManagerCharacter.Manager);
        if (HasDoubleMoney)
            EnableManagerCharacter(ManagerCharacter.DoubleMoney);
        foreach (var area in SpecialOfferAreaList.Select(offer => offer.unlockArea).Distinct().Where(area => HasPuchasedSpecialOfferArea(AreaNames.Of(area))).ToArray())
        {
            ExpireSpecialOffer(area);
            if (!Enumerable.Range(0, WorldCount).Any(world => SaveGameManager.GetBoolean(GetAreaUnlockedKey(area, world))))
                UnlockIAPArea(AreaNames.Of(area));
        }
    }

    /// <summary>What a product brings, so that nobody buys the same area twice, in the store and as an offer.</summary>
    private string GoodsOf(string iap)
    {
        var usual = IapManager.UsualIap(iap);
        var area = NonConsumableList.Find(product => product.iap == usual).Live?.UnlockArea ?? SpecialOfferAreaList.Find(offer => offer.iap == usual).Live?.UnlockArea;
        return area is { } opened ? AreaNames.Of(opened) : usual;
    }

    // ---- Heroes that come with them ----

    public List<ManagerCharacter> ManagerCharacterEnabledList
    {
        get => SaveGameManager.GetList<ManagerCharacter>(ManagerCharacterEnabledKey) ?? [];
        set => SaveGameManager.SetList(ManagerCharacterEnabledKey, value);
    }

    public bool ManagerCharacterEnabled(ManagerCharacter managerCharacter) => ManagerCharacterEnabledList.Contains(managerCharacter);

    public void EnableManagerCharacter(ManagerCharacter managerCharacter)
    {
        if (ManagerCharacterEnabled(managerCharacter))
            return;
        ManagerCharacterEnabledList = [.. ManagerCharacterEnabledList, managerCharacter];
        ManagerCharacterHasBeenEnabled?.Invoke();
    }
}
