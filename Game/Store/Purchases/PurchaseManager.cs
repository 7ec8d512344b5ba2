using Engine;
using Halvik;
using Halvik.Extensions;

namespace Template;

/// <summary>The player's currencies, and everything that is bought with real money.</summary>
public partial class PurchaseManager : Manager
{
    private Currencies currencies = null!;
    private ProductDefinitions products = null!;
    private CurrencyPacks packs = null!;
    private PurchaseFlow flow = null!;
    private DialogQueue dialogs = null!;
    private Func<string, CurrencyPurchase?>? missingCurrencyPurchase;
    private bool isInitialised;

    /// <summary>Which panel asks and thanks the player.</summary>
    public enum Theme { Default, Quarn, Tessel, Prolt }

    // ---- Designed into the manager's template ----

    public Theme theme;
    public List<Definition> definitionList = [];
    public List<Currency> currencyList = [];
    public List<Display> displayList = [];

    public TemplateIapManager IapManager { get; private set; } = null!;

    /// <summary>The panel is there, and the game has said what its packs hold. Until then dialogs wait.</summary>
    public bool Ready => panel is not null && isInitialised;

    internal SaveGameManager SaveGameManager => ((SceneInitialiser)Initialiser!).SaveGameManager!;
    internal ProductDefinitions Products => products;

    protected override void OnInitialise()
    {
        base.OnInitialise();
        currencies = new Currencies(() => SaveGameManager);
        products = new ProductDefinitions(definitionList, RuntimeIapConfiguration.GetInstance());
        dialogs = new DialogQueue(this);
        packs = new CurrencyPacks(this);
        flow = new PurchaseFlow(this, packs);
        SaveGameManager.SaveGameWillBeReplaced += packs.Retain;
        SaveGameManager.SaveGameHasBeenReplaced += packs.BringBack;
        packs.CreditLeftOver();
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        IapManager = Initialiser!.AcquireManager<TemplateIapManager>();
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        if (IapManager.Initialised)
            ForgetLostPromises();
        else
            IapManager.OnInitialised += ForgetLostPromises;
        IapManager.OnCustomConsumablePurchased += OnConsumablePurchased;
        IapManager.OnCustomNonConsumablePurchased += OnNonConsumablePurchased;
        IapManager.OnBuiltInPurchased += OnBuiltInPurchased;
        IapManager.RegisterAwaitingIapAction(OnAwaitingChanged);
        IapManager.RegisterIapRemovedAction(OnRemoved);
        ((SceneInitialiser)Initialiser!).DebugManager.RegisterObject(this, "Store");
        LoadScene();
    }

    protected override void OnDeactivate()
    {
        CloseScene();
        ((SceneInitialiser)Initialiser!).DebugManager.UnregisterObject(this);
        IapManager.OnInitialised -= ForgetLostPromises;
        IapManager.OnCustomConsumablePurchased -= OnConsumablePurchased;
        IapManager.OnCustomNonConsumablePurchased -= OnNonConsumablePurchased;
        IapManager.OnBuiltInPurchased -= OnBuiltInPurchased;
        IapManager.UnregisterAwaitingIapAction(OnAwaitingChanged);
        IapManager.UnregisterIapRemovedAction(OnRemoved);
        base.OnDeactivate();
    }

    protected override void OnShutdown()
    {
        SaveGameManager.SaveGameWillBeReplaced -= packs.Retain;
        SaveGameManager.SaveGameHasBeenReplaced -= packs.BringBack;
        base.OnShutdown();
    }

    // ---- Buying ----

    /// <summary>Shows what had to wait, and hands out packs whose content only the game knows.</summary>
    public void Initialise(Func<string, CurrencyPurchase?>? onMissingCurrencyPurchase)
    {
        missingCurrencyPurchase = onMissingCurrencyPurchase;
        isInitialised = true;
        HandOutWhatWaited();
    }

    /// <summary>What a product brings. While one is still to be paid, no other that brings the same can be bought.</summary>
    public Func<string, string>? GoodsOf { get; set; }

    /// <summary>
    /// Buys a product, perhaps after asking the player. False when nothing has begun. The action runs at the end, however it ends;
    /// the marker says in reports where the player bought it.
    /// </summary>
    public bool Purchase(string iap, bool showPurchaseDialog, Action? onFinished, string marker) => flow.Begin(iap, showPurchaseDialog, onFinished, marker);

    /// <summary>Buys a pack of a currency, which is credited when it is paid for, be it days later.</summary>
    public bool PurchaseCurrency(string iap, bool showPurchaseDialog, string currency, double amount, Action? onFinished, string marker)
    {
        if (!Purchase(iap, showPurchaseDialog, onFinished, marker))
            return false;
        // Not when another purchase is still under way: then this one has not begun.
        if (flow.IsFor(iap))
            packs.Remember(CreateCurrencyPurchase(currency, iap, amount));
        return true;
    }

    /// <summary>Hears of each pack of the product that is credited, those since the start of the game at once.</summary>
    public void RegisterCurrencyPurchaseCompleteAction(string iap, Action<CurrencyPurchase> action) => packs.Listen(iap, Present(action));
    public void UnregisterCurrencyPurchaseCompleteAction(Action<CurrencyPurchase> action) => packs.Forget(Present(action));

    // ---- News from the store ----

    private void OnConsumablePurchased(TemplateIapManager.Purchase purchase)
    {
        flow.HasArrived(purchase.Iap);
        if (!CompleteCurrencyPurchase(purchase.Iap))
            CheckMissingCurrencyPurchase(purchase.Iap);
    }

    private void OnNonConsumablePurchased(TemplateIapManager.Purchase purchase)
    {
        OnBuiltInPurchased(purchase);
        if (products.FeatureOf(IapManager.UsualIap(purchase.Iap)) is { } feature)
            FeatureHasBeenPurchased.SafeInvoke(feature);
    }

    private void OnBuiltInPurchased(TemplateIapManager.Purchase purchase)
    {
        flow.HasArrived(purchase.Iap);
        ShowDialog(purchase.Restored ? DialogMode.Restored : DialogMode.Success, purchase.Iap, null, null, null);
    }

    private void OnAwaitingChanged(string iap, bool awaiting)
    {
        if (!awaiting)
        {
            // This payment will never come: one that arrives is a purchase.
            ShowDialog(DialogMode.Error, iap, null, null, null);
            return;
        }
        if (Ready)
            ShowDialog(DialogMode.Pending, iap, null, null, null);
        packs.Park(iap, IapManager.ProductTransactionId(iap));
    }

    /// <summary>The product whose payment is on its way, and that brings the same.</summary>
    internal string? PromisedInsteadOf(string iap)
    {
        var goods = GoodsOf?.Invoke(iap) ?? iap;
        return IapManager.AwaitingIapSet.FirstOrDefault(promised => promised == iap || GoodsOf?.Invoke(promised) == goods);
    }

    private void OnRemoved(string iap) => ShowDialog(DialogMode.Removed, iap, null, null, null);

    private void ForgetLostPromises() => packs.KeepOnly([.. IapManager.ProductList.Select(product => product.TransactionId).Where(id => id.Length > 0)]);

    private bool CompleteCurrencyPurchase(string iap) => packs.Complete(iap, IapManager.ProductTransactionId(iap));

    /// <summary>A consumable has arrived without a pack that belongs to it: the game says what it holds, now or as soon as it can.</summary>
    private void CheckMissingCurrencyPurchase(string iap)
    {
        if (!Ready || missingCurrencyPurchase is null)
            packs.AskLater(iap);
        else if (missingCurrencyPurchase(iap) is { } pack)
            packs.Complete(pack);
        else
            ShowDialog(DialogMode.Success, iap, null, null, null);
    }

    private void HandOutWhatWaited()
    {
        if (!Ready)
            return;
        dialogs.Next();
        using var hold = SaveGameManager.HoldWrites();
        foreach (var iap in packs.TakeUnasked())
        {
            try
            {
                CheckMissingCurrencyPurchase(iap);
            }
            catch (Exception exception)
            {
                // It was paid for, so it is asked about again at the next start.
                packs.AskLater(iap);
                Host.Faults.Report(exception, this, $"what {iap} holds");
            }
        }
    }
}
