using Engine;
using Halvik.Json;

namespace Halvik.Iap;

public abstract partial class IapManager
{
    // Before the store is open, and for what it does not sell, every question has an empty answer.

    public StoreProductCollection? ProductCollection => controller?.Products;
    public IReadOnlyList<StoreProduct> ProductList => ProductCollection?.All ?? [];
    public List<string> ProductIdList => [.. ProductList.Select(product => product.Id)];

    public StoreProduct? GetProduct(string id) => ProductCollection?.WithId(id);

    public bool GetProductMetadata(string id, out StoreProductMetadata? metadata)
    {
        metadata = GetProduct(id)?.Metadata;
        return metadata is not null;
    }

    public string ProductCost(string id) => GetProduct(id)?.Metadata.LocalisedPriceText ?? "";
    public string GetProductCost(string id) => ProductCost(id);
    public double ProductCostValue(string id) => (double)(GetProduct(id)?.Metadata.LocalisedPrice ?? 0);
    public string ProductTitle(string id) => GetProduct(id)?.Metadata.LocalisedTitle ?? "";
    public string ProductDescription(string id) => GetProduct(id)?.Metadata.LocalisedDescription ?? "";
    public bool ProductAvailable(string id) => GetProduct(id) is { AvailableToPurchase: true };
    public bool ProductHasReceipt(string id) => GetProduct(id) is { HasReceipt: true };
    public string ProductTransactionId(string id) => GetProduct(id)?.TransactionId ?? "";

    public bool IsProductAvailable(string id) => Initialised && ProductAvailable(id);

    public bool IsProductConsumable(string id) =>
        Initialised ? GetProduct(id) is { IsConsumable: true } : throw new InvalidOperationException("Not initialised");

    /// <summary>The player has ordered it, and the payment is still to come.</summary>
    public bool IsAwaiting(string id) => GetProduct(id) is { } product && awaitingProductSet.Contains(product);

    // ---- For whoever looks for a fault ----

    public bool DebugForceFailure { get; set; }
    public bool DebugForceCancel { get; set; }
    public bool DebugForceSlowPurchase { get; set; }

    /// <summary>Hands out some consumable, as if it had been paid for long ago.</summary>
    public bool DebugFakePendingConsumablePurchase
    {
        set
        {
            var consumables = ProductList.Where(product => product.IsConsumable).ToArray();
            if (consumables.Length > 0)
                ProcessPendingConsumable(consumables[Chance.Range(0, consumables.Length)].Id);
        }
    }

    // Without the receipt's text and the transaction's name, which some stores make of its token: whoever reads that in a log could
    // pass the purchase off as their own.
    public static string DebugProductString(StoreProduct product) => JsonDotNetHelper.SerialiseObject(new
    {
        product.Definition,
        product.Metadata,
        product.AvailableToPurchase,
        product.HasReceipt,
    });

    public static string DebugReceiptString(Receipt receipt) => "product: " + DebugProductString(receipt.Product);

    public static string DebugPurchaseReciept(Receipt receipt) => JsonDotNetHelper.SerialiseObject(new
    {
        receipt.Iap,
        receipt.Restored,
        receipt.Repeated,
        receipt.OrderId,
    });
}
