using Brivant.Analytics;
using Engine;
using Game.Services;
using Halvik.Helper;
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

    private const bool IsProd = true;

    private readonly EventLogger logger = EventLoggerBuilder.Build(ServiceAddresses.Here.EventsKey ?? "", IsProd, DeviceHelper.DeviceId, null);

    public IEventLogger EventLogger => logger;

    /// <summary>Makes the one instance; it lives on through restarts.</summary>
    public static void Create() => Instance ??= new TorvexInitialiser();

    /// <summary>Nothing is sent before the player's yes, nor after a no.</summary>
    public void Allow(bool isAllowed) => logger.Allow(isAllowed);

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
