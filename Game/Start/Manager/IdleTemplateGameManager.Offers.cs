namespace Template;

/// <summary>What the store sells beside coins and gems.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string NoAdsSale = "sale_noads";
    public const string ManagerSale = "sale_manager";
    public const string DoubleMoneySale = "sale_double";
    public const string CustomisationSale = "sale_custom";
    public const string MmaSale = "sale_mma";

    private SpecialAreas specialAreas = null!;

    /// <summary>Where a product is offered.</summary>
    public enum DisplayArea
    {
        MainHUD,
        Store,
    }

    public List<MetaDataStorageIdleIap> IapList => MetaDataStorage.GetDataStorage<MetaDataStorageIdleIap>();
    public List<MetaDataStorageIdleNonConsumable> NonConsumableList => specialAreas.NonConsumables;

    /// <summary>Offers that open an area, whether they run or not.</summary>
    public List<MetaDataStorageIdleSpecialOffer> SpecialOfferAreaList => specialAreas.Offers;

    public virtual bool CanShowNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable, DisplayArea displayArea) =>
        !IapManager.HasPurchasedNonConsumable(nonConsumable.iap);

    /// <summary>The area is sold in the store and has no price in coins.</summary>
    public bool IsSpecialOfferArea(string areaId) => specialAreas.Has(areaId);
    public bool HasPuchasedSpecialOfferArea(string areaId) => specialAreas.IsOwned(areaId);
    public bool HasPuchasedSpecialOffer(MetaDataStorageIdleSpecialOffer specialOffer) => specialAreas.IsOwned(specialOffer);

    /// <summary>Retires the offers of an area that was bought in another way.</summary>
    public void ExpireSpecialOffer(AreaId unlockArea) => specialAreas.Expire(unlockArea);
}
