namespace Halvik.Iap;

/// <summary>Where the application was installed from, and where it sells.</summary>
public enum AppStore { GooglePlay, Amazon }

/// <summary>A store that purchases go through. It answers on the main thread, and never within a call.</summary>
public interface IStoreService
{
    /// <summary>Opens the store for these products. Everything that happens there is told to the listener.</summary>
    void Initialise(IStoreListener listener, IReadOnlyList<StoreProductDefinition> catalogue);
}

/// <summary>The store once it is open.</summary>
public interface IStoreController
{
    StoreProductCollection Products { get; }

    /// <summary>Shows the player the store's own sheet for the product.</summary>
    void InitiatePurchase(StoreProduct product);

    /// <summary>The store's sheet is open. On a phone the game would be paused behind it; elsewhere it may come back while the player still thinks.</summary>
    bool IsAsking { get; }

    /// <summary>The player has what was paid for. Until then the store delivers the purchase again at each start.</summary>
    void ConfirmPendingPurchase(StoreProduct product);
}

/// <summary>What only some stores can do.</summary>
public interface IStoreExtensions
{
    void RestoreTransactions(Action<bool, string> onComplete);
    string GetTransactionReceiptForProduct(StoreProduct product);
}

public interface IStoreListener
{
    void OnInitialised(IStoreController controller, IStoreExtensions extensions);
    void OnInitialiseFailed(StoreInitialisationFailure reason);
    void OnInitialiseFailed(StoreInitialisationFailure reason, string message);

    /// <summary>Something was paid for, now or earlier. The answer says whether the store may close the purchase at once.</summary>
    PurchaseProcessingResult ProcessPurchase(StorePurchase purchase);

    void OnPurchaseFailed(StoreProduct product, PurchaseFailureReason reason);
}

public readonly record struct StorePurchase(StoreProduct Product, PurchaseEnvironment Environment);

/// <summary>Whether real money was paid.</summary>
public enum PurchaseEnvironment { Unknown, Test, Production }

public enum PurchaseProcessingResult { Complete, Pending }

public enum StoreInitialisationFailure { PurchasingUnavailable, NoProductsAvailable, AppNotKnown }

public enum PurchaseFailureReason
{
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}
