using Brivant.Analytics;
using Engine;
using Halvik.Iap;

namespace Template;

/// <summary>Makes the publisher's event logger before anything can log to it.</summary>
public class TorvexInitialiser
{
    public static TorvexInitialiser? Instance
    {
        get => Host.Own<Holder>().Instance;
        private set => Host.Own<Holder>().Instance = value;
    }

    public IEventLogger EventLogger { get; } = new EarningsMemory();

    /// <summary>Makes the one instance; it lives on through restarts.</summary>
    public static void Create() => Instance ??= new TorvexInitialiser();

    /// <summary>What was bought earlier has been reported then.</summary>
    public void InAppPurchase(IapManager.Receipt receipt, PurchaseEnvironment environment)
    {
        if (receipt.Restored)
            return;
        var product = receipt.Product;
        EventLogger.InAppPurchase(
            environment != PurchaseEnvironment.Test, product.Metadata.LocalisedPrice, product.Metadata.IsoCurrencyCode, 1,
            product.Definition.StoreSpecificId, product.TransactionId, true);
    }

    private sealed class Holder
    {
        public TorvexInitialiser? Instance { get; set; }
    }
}
