using System.Collections;
using Engine;
using Game.Services;
using Halvik;
using Halvik.Extensions;
using Halvik.Iap;
using IapType = Template.RuntimeIapConfiguration.Iap.IapType;

namespace Template;

/// <summary>
/// The game's products: fills the store with them, turns what was paid for into news for the rest of the game,
/// and answers what the player owns.
/// </summary>
public partial class TemplateIapManager : IapManager
{
    /// <summary>Seconds until the start goes on without the store.</summary>
    public float initialiseWaitTime;

    private readonly List<IIapListener> listeners = [];
    private readonly List<string> pendingConsumableList = [];
    private readonly Dictionary<string, HashSet<string>> iapAliasMap = [];

    private RuntimeIapConfiguration configuration = null!;
    private Action<string>? pendingConsumablePurchased;
    private Routine? waitRoutine;

    /// <summary>The store is open, and sells these. Each of the first four is raised once at most; ask <see cref="IapManager.Initialised"/> first.</summary>
    public event Action<StoreProductCollection>? OnIapInitialised;
    public event Action? OnInitialised;
    public event Action? OnInitialisationFailed;

    /// <summary>The store takes its time. It may still open.</summary>
    public event Action? OnInitialisationDelayed;

    /// <summary>Something used up by having it was paid for, such as gems.</summary>
    public event Action<Purchase>? OnCustomConsumablePurchased;

    /// <summary>Something lasting was bought that only this game knows.</summary>
    public event Action<Purchase>? OnCustomNonConsumablePurchased;

    /// <summary>Something lasting was bought that every game knows, such as no adverts.</summary>
    public event Action<Purchase>? OnBuiltInPurchased;
    public event Action? OnNoAdsPurchased;

    /// <summary>Another product now counts as owning this one.</summary>
    public event Action<string>? AliasHasBeenAdded;

    public override bool Populated => Activated;
    public bool Delayed { get; private set; }

    protected override bool SaveKeepsWrites => SaveGameManager.Live is not TemplateSaveGameManager { KeepsWrites: false };

    private TemplateAnalyticsManager Analytics => Initialiser!.GetManager<TemplateAnalyticsManager>()!;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        configuration = RuntimeIapConfiguration.GetInstance().Live
            ?? throw new InvalidOperationException($"There are no products. Register '{RuntimeIapConfiguration.ResourcePath}'.");
        ReadBuiltInProducts();
    }

    protected override IStoreService ConnectTo(AppStore appStore) => Outside.Here.Store;

    public override void Populate()
    {
        foreach (var iap in configuration.iapList)
            AddProduct(configuration.GetIapIdentifier(iap), StoreTypeOf(iap.type));
        waitRoutine = Run(WaitForStore());
        Activate();
    }

    private static StoreProductType StoreTypeOf(IapType type) => type switch
    {
        IapType.Consumable or IapType.Skip => StoreProductType.Consumable,
        IapType.NonConsumable or IapType.NoAds or IapType.Manager or IapType.DoubleMoney or IapType.Customise => StoreProductType.NonConsumable,
        _ => throw new InvalidOperationException("IAP type: " + type + ": requires classification"),
    };

    // ---- The store opens, or does not ----

    private IEnumerator WaitForStore()
    {
        yield return initialiseWaitTime;
        waitRoutine = null;
        Delayed = true;
        OnInitialisationDelayed.SafeInvoke();
    }

    protected override void OnInitialisationSuccessful()
    {
        base.OnInitialisationSuccessful();
        var first = OnIapInitialised;
        OnIapInitialised = null;
        first.SafeInvoke(ProductCollection!);
        foreach (var listener in listeners.ToArray())
            listener.OnInitializeSuccess();
        EndWaiting(OnInitialised);
    }

    protected override void OnInitialisationFailure()
    {
        base.OnInitialisationFailure();
        foreach (var listener in listeners.ToArray())
            listener.OnInitializeFailure();
        EndWaiting(OnInitialisationFailed);
    }

    private void EndWaiting(Action? news)
    {
        waitRoutine?.Stop();
        waitRoutine = null;
        news.SafeInvoke();
        OnIapInitialised = null;
        OnInitialised = OnInitialisationFailed = OnInitialisationDelayed = null;
    }

    // ---- Buying ----

    /// <summary>
    /// Buys a product. False when the store does not sell it now. The marker says in reports where the player bought it.
    /// An abort tells whether the payment is still to come.
    /// </summary>
    public bool PurchaseProductAndValidate(
        string id, Action? completionAction, Action<string>? failureAction, Action? onCancelled, Action<bool>? onAborted, string marker) =>
        PurchaseProduct(id, (receipt, environment) =>
        {
            HandOut(receipt, environment, marker);
            completionAction.SafeInvoke();
            TellOfPurchase(id);
        }, (_, reason) =>
        {
            if (reason == PurchaseFailureReason.UserCancelled)
                onCancelled.SafeInvoke();
            else
                failureAction.SafeInvoke(reason.ToString());
            foreach (var listener in listeners.ToArray())
                listener.OnPurchaseFailure(id, reason);
        }, (_, orderId, awaiting) =>
        {
            if (awaiting)
                KeepMarker(orderId, marker);
            onAborted.SafeInvoke(awaiting);
            foreach (var listener in listeners.ToArray())
                listener.OnPurchaseAborted(id, awaiting);
        });

    /// <summary>The finished action follows success and failure alike.</summary>
    public bool PurchaseCustomConsumable(string id, Action? finishedAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        PurchaseProductAndValidate(id, finishedAction, _ => finishedAction.SafeInvoke(), cancelledAction, abortedAction, marker);

    /// <summary>The finished action follows success and failure alike.</summary>
    public bool PurchaseCustomNonConsumable(string iap, Action? finishedAction, Action? cancelledAction, Action<bool>? abortedAction, string marker) =>
        IsCustomNonConsumable(iap)
            ? PurchaseProductAndValidate(iap, finishedAction, _ => finishedAction.SafeInvoke(), cancelledAction, abortedAction, marker)
            : throw new InvalidOperationException("IAP: " + iap + ": is not supported by this game");

    public override bool RestorePurchases(Action<bool>? onComplete) => base.RestorePurchases(result =>
    {
        onComplete.SafeInvoke(result);
        foreach (var listener in listeners.ToArray())
            listener.OnRestorePurchasesComplete(result);
    });

    // ---- What was paid for arrives ----

    public override void ReplayProcessReceipt(Receipt receipt, PurchaseEnvironment environment)
    {
        base.ReplayProcessReceipt(receipt, environment);
        HandOut(receipt, environment, TakeMarker(receipt.OrderId));
        TellOfPurchase(receipt.Iap);
    }

    private void HandOut(Receipt receipt, PurchaseEnvironment environment, string marker) => Settle(receipt, () =>
    {
        ConfirmPurchase(receipt, environment, marker);
        ProcessValidReceipt(receipt);
    });

    public override void ConfirmPurchase(Receipt receipt, PurchaseEnvironment environment, string marker) => Settle(receipt, () =>
    {
        base.ConfirmPurchase(receipt, environment, marker);
        if (receipt.Consumable)
            CountConsumable(receipt.Product);
        Report(() => TorvexInitialiser.Instance?.InAppPurchase(receipt, environment));
        Report(() => Analytics.LogTransaction(receipt, marker));
    });

    private void ProcessValidReceipt(Receipt receipt)
    {
        if (!IsProductAvailable(receipt.Iap))
        {
            Report(() => Analytics.LogDebugEvent("ProcessValidReceipt: Skipped Consumed IAP: " + receipt.Iap));
            return;
        }
        var purchase = new Purchase(this, receipt.Iap, receipt.Restored);
        if (receipt.Consumable)
        {
            OnCustomConsumablePurchased.SafeInvoke(purchase);
        }
        else if (!receipt.Repeated)
        {
            (IsCustomNonConsumable(receipt.Iap) ? OnCustomNonConsumablePurchased : OnBuiltInPurchased).SafeInvoke(purchase);
            if (IsNoAdsIap(UsualIap(receipt.Iap)))
                OnNoAdsPurchased.SafeInvoke();
        }
    }

    // The player has paid: whoever counts purchases must not stand in the way of the goods.
    private void Report(Action report)
    {
        try
        {
            report();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, "report of a purchase");
        }
    }

    private void TellOfPurchase(string id)
    {
        foreach (var listener in listeners.ToArray())
            listener.OnPurchaseComplete(id);
    }

    protected override void ProcessPendingConsumable(string id)
    {
        if (pendingConsumablePurchased is null)
            pendingConsumableList.Add(id);
        else
            pendingConsumablePurchased(id);
    }

    /// <summary>Who hears of consumables that arrive late. Those that came before are told at once.</summary>
    public void SetPendingConsumablePurchasedAction(Action<string>? action)
    {
        if (action is not null && pendingConsumablePurchased is not null)
            throw new InvalidOperationException("Pending Consumable Purchase Action is already set");
        pendingConsumablePurchased = action;
        if (action is null)
            return;
        foreach (var id in pendingConsumableList)
            action(id);
        pendingConsumableList.Clear();
    }

    // ---- Listeners ----

    public void RegisterListener(IIapListener listener)
    {
        if (listeners.Contains(listener))
            return;
        listeners.Add(listener);
        if (Initialised)
            listener.OnInitializeSuccess();
    }

    public void UnregisterListener(IIapListener listener) => listeners.Remove(listener);

    /// <summary>Something that was paid for.</summary>
    public sealed class Purchase(TemplateIapManager manager, string iap, bool restored)
    {
        public TemplateIapManager Manager { get; } = manager;
        public string Iap { get; } = iap;

        /// <summary>Bought earlier, perhaps on another device.</summary>
        public bool Restored { get; } = restored;

        public bool IsNoAds => Iap == Manager.NoAdsIap;
        public bool IsManager => Iap == Manager.ManagerIap;
        public bool IsContinueSkip => Iap == Manager.ContinueSkipIap;
        public bool IsDoubleMoney => Iap == Manager.DoubleMoneyIap;
        public bool IsCustomise => Iap == Manager.CustomiseIap;
    }
}

/// <summary>Hears everything that happens at the store.</summary>
public interface IIapListener
{
    void OnInitializeSuccess();
    void OnInitializeFailure();

    /// <summary>The answer has no meaning.</summary>
    bool OnPurchaseComplete(string productId);
    void OnRestorePurchasesComplete(bool result);
    void OnPurchaseFailure(string productId, PurchaseFailureReason reason);
    void OnPurchaseAborted(string productId, bool awaiting);
}
