using System.Collections;
using Engine;
using Halvik.Extensions;

namespace Halvik.Iap;

/// <summary>
/// Stands between the game and the store. It runs one purchase per product, remembers what the player owns and what
/// is still to be paid, and makes sure that everything paid for arrives exactly once, whenever the game may be killed.
/// </summary>
public abstract partial class IapManager : Manager
{
    private readonly Dictionary<StoreProduct, Operation> purchaseOperationMap = [];
    private readonly HashSet<Receipt> replayedPurchaseSet = [];
    private readonly HashSet<StoreProduct> awaitingProductSet = [];
    private readonly HashSet<StoreProduct> removedProductSet = [];

    private Listener listener = null!;
    private IStoreService? store;
    private List<StoreProductDefinition>? catalogue;
    private IStoreController? controller;
    private IStoreExtensions? extensions;
    private bool restoring;

    /// <summary>A payment has become pending (true), or is not any more.</summary>
    public event Action<string, bool>? AwaitingIapAction;

    /// <summary>The store has taken a lasting product back.</summary>
    public event Action<string>? IapRemovedAction;

    /// <summary>The store is open.</summary>
    public bool Initialised { get; private set; }

    /// <summary>The store could not be opened, and the game does without it.</summary>
    public bool Unavailable { get; private set; }

    /// <summary>Whether a lasting product goes when the store no longer knows of its payment.</summary>
    public bool AllowRemoval { get; set; } = true;

    /// <summary>The end of a pending payment is told by <see cref="AwaitingIapAction"/> alone, not also as a failed purchase.</summary>
    public bool AreFailedPendingPurchasesReported => false;

    /// <summary>The store is open and everything that it had in stock for the player has been handed out.</summary>
    public bool Ready => controller is not null && !listener.Busy && replayedPurchaseSet.Count == 0;

    /// <summary>The catalogue has been handed to the store.</summary>
    public bool Activated => Ready || catalogue is null;

    public abstract bool Populated { get; }

    protected SaveGameManager SaveGameManager => ((SceneInitialiser)Initialiser!).SaveGameManager!;
    protected DebugManager? DebugManager => Initialiser.Live is SceneInitialiser scene ? scene.DebugManager : null;

    /// <summary>False while the save forgets what is written to it. What is paid for then waits at the store until the next start.</summary>
    protected virtual bool SaveKeepsWrites => true;

    /// <summary>Adds every product with <see cref="AddProduct"/> and calls <see cref="Activate"/>.</summary>
    public abstract void Populate();

    protected abstract IStoreService ConnectTo(AppStore appStore);

    /// <summary>A consumable has arrived that nobody is waiting for.</summary>
    protected abstract void ProcessPendingConsumable(string id);

    // ---- Life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        ChooseStore();
        SaveGameManager.SaveGameWillBeReplaced += OnBeforeReplaceSaveGame;
        SaveGameManager.SaveGameHasBeenReplaced += OnAfterReplaceSaveGame;
    }

    protected override void OnShutdown()
    {
        SaveGameManager.SaveGameWillBeReplaced -= OnBeforeReplaceSaveGame;
        SaveGameManager.SaveGameHasBeenReplaced -= OnAfterReplaceSaveGame;
        listener.Retire();
        base.OnShutdown();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        listener.OnPause(paused);
        if (!paused)
            CheckForRemoval();
    }

    protected void AddProduct(string id, StoreProductType type)
    {
        if (catalogue is null)
            throw new InvalidOperationException("The store has its catalogue already. Add products before calling Activate.");
        catalogue.Add(new StoreProductDefinition(id, type, id));
    }

    public void Activate()
    {
        var products = catalogue ?? throw new InvalidOperationException("The store has its catalogue already.");
        catalogue = null;
        store!.Initialise(listener, products);
    }

    /// <summary>Opens the store anew, after it could not be opened.</summary>
    public void Reactivate()
    {
        if (Initialised)
            return;
        listener.Retire();
        ChooseStore();
        Populate();
        if (catalogue is null)
            return;
        Activate();
        Initialised = true;
    }

    private void ChooseStore()
    {
        var appStore = ApplicationHelper.configuration.CurrentPlatform == Helper.ApplicationConfiguration.Platform.Amazon ? AppStore.Amazon : AppStore.GooglePlay;
        store = ConnectTo(appStore);
        listener = new AndroidListener(this);
        catalogue = [];
    }

    protected virtual void OnInitialisationSuccessful()
    {
        foreach (var id in AwaitingIapSet)
        {
            if (GetProduct(id) is { } product)
                awaitingProductSet.Add(product);
        }
        Initialised = true;
        Unavailable = false;
        RecoverOwnership();
        CheckForRemoval();
    }

    protected virtual void OnInitialisationFailure() => Unavailable = true;

    // ---- Buying ----

    /// <summary>
    /// Starts to buy a product in the next frame. False when the store does not sell it now. Exactly one of the callbacks follows;
    /// the last one tells whether the payment is still to come.
    /// </summary>
    public bool PurchaseProduct(
        string id, Action<Receipt, PurchaseEnvironment>? success, Action<StoreProduct, PurchaseFailureReason>? failure, Action<StoreProduct, string?, bool>? aborted)
    {
        if (success is null || failure is null)
            throw new ArgumentException("Actions must be supplied when purchaing products");
        return PurchaseProduct(id, new Operation(success, failure, aborted));
    }

    public bool PurchaseProduct(string id, Operation operation)
    {
        if (!Initialised || GetProduct(id) is not { } product)
            return false;
        if (purchaseOperationMap.ContainsKey(product))
            throw new ArgumentException("Product: " + id + ": is already being purchased");
        if (!product.AvailableToPurchase)
            return false;
        purchaseOperationMap.Add(product, operation);
        Run(InitiatePurchase(product));
        return true;
    }

    private IEnumerator InitiatePurchase(StoreProduct product)
    {
        yield return null;
        try
        {
            // Noted before the store is asked: a refusal must not reach its sheet, and an answer must find whom it is for.
            listener.InitiatePurchase(product);
        }
        catch (InvalidOperationException exception)
        {
            Host.Log.Info($"purchase({product}): {exception.Message}");
            Fail(product, PurchaseFailureReason.ExistingPurchasePending);
            yield break;
        }
        try
        {
            controller!.InitiatePurchase(product);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, $"purchase({product})");
            listener.OnInitiatePurchaseComplete(product);
            Fail(product, PurchaseFailureReason.Unknown);
        }
    }

    /// <summary>The store says that something was paid for.</summary>
    private PurchaseProcessingResult Process(StorePurchase purchase)
    {
        var product = purchase.Product;
        if (!listener.GetPayload(product, out var payload))
        {
            listener.OnInitiatePurchaseComplete(product);
            ProcessingPurchase(product);
            return PurchaseProcessingResult.Complete;
        }
        if (!listener.PayloadReady(payload, out var acknowledged, out var orderId))
        {
            // The payment itself is still to come, perhaps in days. Whoever buys is told now, or the shop would wait as long.
            Abort(product, orderId, awaiting: true);
            return PurchaseProcessingResult.Pending;
        }
        listener.OnInitiatePurchaseComplete(product);
        if (!SaveKeepsWrites)
            return PurchaseProcessingResult.Pending;

        ProcessingPurchase(product);
        purchaseOperationMap.Remove(product, out var operation);
        var receipt = new Receipt(this, product, payload)
        {
            Restored = restoring || acknowledged && operation is null,
            Repeated = !product.IsConsumable && Owns(product.Id),
            OrderId = orderId,
        };
        if (operation is null)
            ReplayProcessReceipt(receipt, purchase.Environment);
        else
            operation.Succeed(receipt, purchase.Environment);
        return PurchaseProcessingResult.Pending;
    }

    private void Fail(StoreProduct product, PurchaseFailureReason reason)
    {
        if (purchaseOperationMap.Remove(product, out var operation))
            operation.Fail(product, reason);
        else if (!Initialised)
            OnInitialisationFailure();
    }

    /// <summary>The player has left the store's sheet without having paid.</summary>
    private void Abort(StoreProduct product, string? orderId, bool awaiting)
    {
        ProductAwaiting(product, awaiting);
        if (purchaseOperationMap.Remove(product, out var operation))
            operation.Abort(product, orderId, awaiting);
        listener.OnInitiatePurchaseComplete(product);
    }

    /// <summary>A payment has become pending, or is not any more.</summary>
    protected virtual void ProductAwaiting(StoreProduct product, bool awaiting)
    {
        if (!(awaiting ? awaitingProductSet.Add(product) : awaitingProductSet.Remove(product)))
            return;
        KeepAwaiting(product, awaiting);
        AwaitingIapAction.SafeInvoke(product.Id, awaiting);
    }

    /// <summary>A payment has arrived, so nobody waits for it any more.</summary>
    protected virtual void ProcessingPurchase(StoreProduct product)
    {
        if (awaitingProductSet.Remove(product))
            KeepAwaiting(product, false);
    }

    private void KeepAwaiting(StoreProduct product, bool awaiting)
    {
        // A copy: what the save hands out is what it keeps.
        HashSet<string> ids = [.. AwaitingIapSet];
        if (awaiting)
            ids.Add(product.Id);
        else
            ids.Remove(product.Id);
        AwaitingIapSet = ids;
    }

    // ---- Restoring ----

    public virtual bool RestorePurchases(Action<bool>? onComplete)
    {
        if (!Initialised)
            return false;
        Run(Restore(onComplete));
        return true;
    }

    private IEnumerator Restore(Action<bool>? onComplete)
    {
        yield return null;
        bool? result = null;
        restoring = true;
        try
        {
            listener.RestorePurchases(success => result = success);
            while (result is null)
                yield return null;
        }
        finally
        {
            restoring = false;
        }
        onComplete.SafeInvoke(result.Value);
    }

    // ---- Listening ----

    /// <summary>The action hears at once of every payment that is pending now.</summary>
    public void RegisterAwaitingIapAction(Action<string, bool> action)
    {
        foreach (var product in awaitingProductSet.ToArray())
            Present(action).SafeInvoke(product.Id, true);
        AwaitingIapAction += Present(action);
    }

    public void UnregisterAwaitingIapAction(Action<string, bool> action) => AwaitingIapAction -= Present(action);

    /// <summary>The action hears at once of everything that was taken back since the start.</summary>
    public void RegisterIapRemovedAction(Action<string> action)
    {
        foreach (var product in removedProductSet.ToArray())
            Present(action).SafeInvoke(product.Id);
        IapRemovedAction += Present(action);
    }

    public void UnregisterIapRemovedAction(Action<string> action) => IapRemovedAction -= Present(action);

    private static TAction Present<TAction>(TAction? action) where TAction : Delegate =>
        action ?? throw new ArgumentException("Supplied action cannot be null");
}
