using Engine;
using ResourceItemType = Template.TemplateAnalyticsManager.ResourceItemType;

namespace Template;

/// <summary>What the store sells beside coins and gems: lasting goods, and offers that run out.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string NoAdsSale = "sale_noads";
    public const string ManagerSale = "sale_manager";
    public const string DoubleMoneySale = "sale_double";
    public const string CustomisationSale = "sale_custom";
    public const string MmaSale = "sale_mma";

    private SpecialOffers specialOffers = null!;

    /// <summary>Where a product is offered.</summary>
    public enum DisplayArea
    {
        MainHUD,
        Store,
    }

    public List<MetaDataStorageIdleIap> IapList => MetaDataStorage.GetDataStorage<MetaDataStorageIdleIap>();
    public List<MetaDataStorageIdleNonConsumable> NonConsumableList => specialOffers.NonConsumables;

    /// <summary>What is charged for a product now: the product itself, or the cheaper one of a running sale.</summary>
    public string SoldAs(string iap)
    {
        foreach (var (sale, product) in SaleIapMap)
        {
            if (product.ReplaceIap == iap && SaleActive(sale))
                return product.Iap;
        }
        return iap;
    }

    // ---- Lasting goods ----

    public virtual bool CanShowNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable, DisplayArea displayArea) =>
        !IapManager.HasPurchasedNonConsumable(nonConsumable.iap);

    public bool PurchaseNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable, Action? finishedAction) => Purchase(SoldAs(nonConsumable.iap), false, finishedAction, "");

    /// <summary>The season's gold pass.</summary>
    public bool PurchaseSeasonPass(string iapString, Action? finishedAction) => Purchase(iapString, false, finishedAction, "");

    /// <summary>Offers them on the main screen a frame later, when everybody knows what was bought.</summary>
    public virtual void UpdateNonConsumables() => mainMenuPanel?.DelayedAction(0, () =>
    {
        foreach (var product in NonConsumableList.Where(product => CanShowNonConsumable(product, DisplayArea.MainHUD)))
            mainMenuPanel.LoadNonConsumable(product);
    });

    // ---- Offers that run out ----

    public List<MetaDataStorageIdleSpecialOffer> SpecialOfferList => specialOffers.Rotation;

    /// <summary>Offers that open an area, whether they run or not.</summary>
    public List<MetaDataStorageIdleSpecialOffer> SpecialOfferAreaList => specialOffers.ForAreas;

    public bool HasSpecialOffer => specialOffers.Rotation.Count > 0;
    public bool StartedSpecialOffer { get => specialOffers.IsRunning; set => specialOffers.IsRunning = value; }
    public double SpecialOfferStartTime { get => specialOffers.StartTime; set => specialOffers.StartTime = value; }
    public double SpecialOfferEndTime { get => specialOffers.EndTime; set => specialOffers.EndTime = value; }
    public int TimeSinceSpecialOfferStart => specialOffers.SecondsSince(SpecialOfferStartTime);
    public int TimeSinceSpecialOfferEnd => specialOffers.SecondsSince(SpecialOfferEndTime);
    public string CurrentSpecialOfferId { get => specialOffers.CurrentId; set => specialOffers.CurrentId = value; }
    public MetaDataStorageIdleSpecialOffer CurrentSpecialOffer { get => specialOffers.Current; set => specialOffers.Current = value; }
    public HashSet<string> CompletedSpecialOfferSet { get => specialOffers.Completed; set => specialOffers.Completed = value; }
    public HashSet<string> PurchasedSpecialOfferSet { get => specialOffers.Purchased; set => specialOffers.Purchased = value; }

    public void CheckSpecialOffer() => specialOffers.Check();
    public void StartSpecialOffer() => specialOffers.Start();
    public void CompleteSpecialOffer() => specialOffers.Complete();
    public void RegenerateSpecialOfferList() => specialOffers.Forget();
    public void SpecialOfferPurchased(MetaDataStorageIdleSpecialOffer offer) => specialOffers.Grant(offer);

    public void ExpireSpecialOffer(string id)
    {
        if (SpecialOfferList.Find(offer => offer.id == id).Live is { } found)
            ExpireSpecialOffer(found);
    }

    public void ExpireSpecialOffer(MetaDataStorageIdleSpecialOffer offer) => specialOffers.Expire(offer);

    /// <summary>Retires the offers of an area that was bought in another way.</summary>
    public void ExpireSpecialOffer(AreaId unlockArea) => specialOffers.Expire(unlockArea);

    /// <summary>The action follows whatever comes of it. Whether it was bought is heard from the purchase itself.</summary>
    public bool PurchaseSpecialOffer(MetaDataStorageIdleSpecialOffer offer, Action? finishedAction) => Purchase(SoldAs(offer.iap), false, finishedAction, "");

    /// <summary>Until when the running offer can be had, in seconds since 1970.</summary>
    internal double SpecialOfferLasts(MetaDataStorageIdleSpecialOffer offer) => Math.Truncate(RealEpochSeconds + offer.duration - TimeSinceSpecialOfferStart);

    // ---- Areas from the store ----

    /// <summary>The area is sold in the store and has no price in coins.</summary>
    public bool IsSpecialOfferArea(string areaId) => specialOffers.HasArea(areaId);
    public bool HasPuchasedSpecialOfferArea(string areaId) => specialOffers.IsOwned(areaId);
    public bool HasPuchasedSpecialOffer(MetaDataStorageIdleSpecialOffer specialOffer) => specialOffers.IsOwned(specialOffer);

    // ---- What bought things hold ----

    public void AwardCurrency(double amount, string type, string id)
    {
        if (!(amount > Numbers.Epsilon))
            return;
        Currency += amount;
        LogCurrencySource(ResourceItemType.Iap, id, amount);
    }

    public void AwardHardCurrency(double amount, string type, string id, ResourceItemType resourceType)
    {
        if (!(amount > Numbers.Epsilon))
            return;
        HardCurrency += amount;
        LogHardCurrencySource(resourceType, id, amount);
    }
}
