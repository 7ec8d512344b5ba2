using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Template;

/// <summary>Products that are cheaper for some days. Until the sheets have loaded, or without them, there is no sale.</summary>
public abstract partial class BasicTemplateGameManager
{
    private TimedSales? sales;
    private MetaDataStorageSale? saleMetaData;
    private int saleUpdateTime;
    private bool saleDisabled;

    /// <summary>Another sale runs than before, or none.</summary>
    public event Action? SaleHasChanged;

    public MetaDataStorageSale? SaleMetaData
    {
        get => saleMetaData;
        set => (saleMetaData, sales) = (value, value.Live is { } data ? new TimedSales(data) : null);
    }

    public bool HasSaleMetaData => sales is not null;
    public bool HasActiveSale => sales is { Active.Count: > 0 };
    public bool HasActiveSaleWithReductions => sales is { } known && known.Active.Keys.Any(id => known.Products[id].ReplaceIap.Length > 0);

    /// <summary>The sale's product, and the one that it stands in for, by the sale's id.</summary>
    public IReadOnlyDictionary<string, (string Iap, string ReplaceIap)> SaleIapMap => sales?.Products ?? [];

    /// <summary>Ends all sales while something else is on offer.</summary>
    public bool SaleDisabled
    {
        get => saleDisabled;
        set
        {
            var ends = value && !saleDisabled;
            saleDisabled = value;
            if (ends)
                UpdateSale();
        }
    }

    // ---- The sale that runs now ----

    public bool SaleActive(string id) => sales is { } known && known.Active.ContainsKey(id);

    public bool ActiveSaleCode(out string? code)
    {
        code = sales?.First.Live?.code;
        return code is not null;
    }

    public bool ActiveSaleCode(string id, out string? code)
    {
        code = sales?.Active.GetValueOrDefault(id).Live?.code;
        return code is not null;
    }

    /// <summary>In seconds since 1970.</summary>
    public bool ActiveSaleEndTime(out double endTime)
    {
        endTime = 0;
        return sales is not null && sales.TryGetEnd(RealEpochSeconds, out endTime);
    }

    public bool ActiveSaleIap(string id, out string iap)
    {
        iap = SaleActive(id) ? sales!.Products[id].Iap : "";
        return iap.Length > 0;
    }

    public bool ActiveSalePrice(string id, out string price)
    {
        price = ActiveSaleIap(id, out var iap) ? IapManager.LocalisedPrice(iap) : "";
        return iap.Length > 0;
    }

    /// <summary>A running sale of something that can't be had otherwise, and that the player has not got yet.</summary>
    public bool SaleSpecialEventActive(out string? id)
    {
        id = sales?.Active.Keys.FirstOrDefault(one => one.StartsWith("sale_special_", StringComparison.Ordinal) && !SaleNonConsumablePurchased(one));
        return id is not null;
    }

    public string SaleSpecialEventPrice => SaleSpecialEventActive(out var id) ? IapManager.ProductCost(sales!.Products[id!].Iap) : "";

    // ---- All sales ----

    public bool SaleNonConsumablePurchased(string id) => SaleIapMap.TryGetValue(id, out var product) && IapManager.HasPurchasedNonConsumable(product.Iap);

    /// <summary>The sale in which the product is cheaper.</summary>
    public bool FindSale(string iap, out string? saleId)
    {
        saleId = null;
        foreach (var (id, product) in SaleIapMap)
        {
            if (product.ReplaceIap != iap)
                continue;
            saleId = id;
            return true;
        }
        return false;
    }

    /// <summary>The sale that sells this, and what it stands in for.</summary>
    public bool FindSale(string saleIap, out string? saleId, out string? iap)
    {
        (saleId, iap) = (null, null);
        foreach (var (id, product) in SaleIapMap)
        {
            if (product.Iap != saleIap)
                continue;
            (saleId, iap) = (id, product.ReplaceIap);
            return true;
        }
        return false;
    }

    public bool PurchaseSale(string id, bool showPurchaseDialog, Action? onFinished, string marker) => PurchaseSale(id, showPurchaseDialog, out _, onFinished, marker);

    public bool PurchaseSale(string id, bool showPurchaseDialog, out string? purchasedIap, Action? onFinished, string marker)
    {
        purchasedIap = ActiveSaleIap(id, out var iap) ? iap : null;
        return purchasedIap is not null && Purchase(iap, showPurchaseDialog, onFinished, marker);
    }

    public void UpdateSale()
    {
        saleUpdateTime = (int)Host.Clock.Real;
        if (sales is not null && sales.Refresh(RealEpochSeconds, saleDisabled))
            SaleHasChanged?.Invoke();
    }

    partial void StepSales()
    {
        if (sales is not null && !saleDisabled && (int)Host.Clock.Real > saleUpdateTime)
            UpdateSale();
    }

    partial void LoadSaleData(AssetManager.IHandle parentHandle) => AssetManager.LoadAsset("metadata_sale", new DefaultAsynchronousOperation<MetaDataStorageSale>(data =>
    {
        if (!data.Valid)
            return;
        SaleMetaData = data;
        // Whoever has bought it cheaper owns the usual one, also when the sale will never come again.
        foreach (var product in data.GetDataStorage<MetaDataStorageSaleIap>())
        {
            if (product.iap.Length > 0 && product.replaceIap.Length > 0)
                IapManager.AddIapAlias(product.replaceIap, product.iap);
        }
    }), parentHandle);
}
