using System.Globalization;
using Engine;
using Halvik.DataManagement;
using Halvik.Iap;

namespace Game.Services;

/// <summary>
/// Plays the store. The player buys on its sheet; without anybody to see it, purchases end as their control says:
/// <list type="bullet">
/// <item>succeed: paid. "succeed later": the player promises to pay, which <see cref="Settle"/> or <see cref="Drop"/> ends.
/// "succeed soon": he promises, and the payment arrives by itself.</item>
/// <item>fail, with the name of a <see cref="PurchaseFailureReason"/> as its detail.</item>
/// <item>cancel: the player refuses. "cancel silently": the sheet is left without an answer.</item>
/// </list>
/// Its ledger knows every payment, also when the game has been killed or its save is gone.
/// </summary>
public sealed class AppMarket : StandIn, IStoreService, IStoreController, IStoreExtensions
{
    public const string Later = "later", Soon = "soon", Silently = "silently";

    private const double ArrivesAfter = 20;

    // A save that knows nothing of this name belongs to a new installation.
    private const string InstallationKey = "AppMarket_Installation";
    private const string LedgerFile = "store.json";

    private Ledger? ledger;
    private IStoreListener? listener;
    private bool isOpen;
    private Sheet? sheet;

    public AppMarket() : base("store") => (Open, Buy) = (Operation("open"), Operation("buy"));

    public ServiceControl Open { get; }
    public ServiceControl Buy { get; }

    /// <summary>Handed to the game with each purchase.</summary>
    public PurchaseEnvironment Environment { get; set; } = PurchaseEnvironment.Production;

    public StoreProductCollection Products { get; private set; } = new([]);

    public bool IsAsking => sheet is { IsOpen: true };

    /// <summary>Products whose payment is promised.</summary>
    public IEnumerable<string> Promised => Payments.Where(payment => payment.Promised).Select(payment => payment.Product);

    /// <summary>Products that are paid for and not used up.</summary>
    public IEnumerable<string> Paid => Payments.Where(payment => !payment.Promised).Select(payment => payment.Product);

    /// <summary>How often it was paid for, ever.</summary>
    public int TimesPaid(string product) => Book.TimesPaid.GetValueOrDefault(product);

    private List<Payment> Payments => Book.Payments;
    private Ledger Book => ledger ??= Outside.Recall<Ledger>(LedgerFile) ?? new Ledger();

    // ---- What a player or the shop's people do apart from the game ----

    /// <summary>A promised payment arrives. A game that doesn't run gets its goods at its next start.</summary>
    public void Settle(string product)
    {
        if (Payments.Find(payment => payment.Product == product && payment.Promised) is not { } payment)
            return;
        payment.Promised = false;
        CountPaid(product);
        WriteDown();
        Deliver(payment);
    }

    /// <summary>Nobody pays what was promised. The game notices when the player comes back to it.</summary>
    public void Drop(string product) => Forget(payment => payment.Product == product && payment.Promised);

    /// <summary>The money goes back. The game notices when the player comes back to it.</summary>
    public void Refund(string product) => Forget(payment => payment.Product == product && !payment.Promised);

    private void Forget(Predicate<Payment> which)
    {
        if (Payments.RemoveAll(which) == 0)
            return;
        WriteDown();
        foreach (var product in Products.All)
            ShowReceipt(product);
        Outside.Here.LeaveAndReturn();
    }

    // ---- What the game asks ----

    public void Initialise(IStoreListener storeListener, IReadOnlyList<StoreProductDefinition> catalogue)
    {
        listener = storeListener;
        isOpen = false;
        Products = new StoreProductCollection(Describe(catalogue));
        Open.Ask($"{catalogue.Count} products", answer =>
        {
            // The game has begun anew meanwhile.
            if (listener != storeListener)
                return;
            if (!answer.Succeeds)
            {
                storeListener.OnInitialiseFailed(StoreInitialisationFailure.PurchasingUnavailable, answer.Detail);
                return;
            }
            foreach (var product in Products.All)
                ShowReceipt(product);
            isOpen = true;
            storeListener.OnInitialised(this, this);
            DeliverWhatWaits();
        });
    }

    public void InitiatePurchase(StoreProduct product)
    {
        if (Payments.Exists(payment => payment.Product == product.Id))
        {
            Buy.Later(0, () => listener!.OnPurchaseFailed(product, PurchaseFailureReason.DuplicateTransaction));
            return;
        }
        Buy.Ask(product.Id, answer =>
        {
            switch (answer)
            {
                case { Outcome: Outcome.Succeed }:
                    Pay(product, promised: answer.Detail is Later or Soon, isOnItsWay: answer.Detail == Soon);
                    break;
                case { Outcome: Outcome.Cancel, Detail: Silently }:
                    Outside.Here.LeaveAndReturn();
                    break;
                case { Outcome: Outcome.Cancel }:
                    listener!.OnPurchaseFailed(product, PurchaseFailureReason.UserCancelled);
                    break;
                default:
                    listener!.OnPurchaseFailed(product, Enum.TryParse<PurchaseFailureReason>(answer.Detail, out var reason) ? reason : PurchaseFailureReason.PaymentDeclined);
                    break;
            }
        }, decide => sheet = new Sheet(product.Metadata.LocalisedTitle, product.Metadata.LocalisedPriceText,
            new SheetButton("loc_shared_buy", () => decide(new Answer(Outcome.Succeed))) { IsMain = true },
            new SheetButton("loc_shared_pay_later", () => decide(new Answer(Outcome.Succeed, Soon))),
            new SheetButton("loc_shared_cancel", () => decide(new Answer(Outcome.Cancel))),
            new SheetButton("loc_shared_close", () => decide(new Answer(Outcome.Cancel, Silently))) { IsHidden = true })
        {
            // Tells the player that nothing is charged.
            Note = "loc_shared_store_pretends",
        });
    }

    public void ConfirmPendingPurchase(StoreProduct product)
    {
        if (Payments.Find(payment => payment.Product == product.Id && !payment.Promised) is not { } payment)
            return;
        if (product.IsConsumable)
            Payments.Remove(payment);
        else
            (payment.Confirmed, payment.KnownTo) = (true, Installation);
        WriteDown();
        ShowReceipt(product);
    }

    public void RestoreTransactions(Action<bool, string> onComplete) => Open.Later(0, () => onComplete(true, ""));

    public string GetTransactionReceiptForProduct(StoreProduct product) => product.Receipt;

    // ---- Payments ----

    private void Pay(StoreProduct product, bool promised, bool isOnItsWay)
    {
        var payment = new Payment
        {
            Product = product.Id,
            Transaction = Guid.NewGuid().ToString("N"),
            Order = $"BAY.{Chance.Range(0, 10000):0000}-{Chance.Range(0, 10000):0000}-{Payments.Count:0000}",
            Time = new DateTimeOffset(Host.Clock.Wall, TimeSpan.Zero).ToUnixTimeMilliseconds(),
            Promised = promised, IsOnItsWay = isOnItsWay,
        };
        Payments.Add(payment);
        if (!promised)
            CountPaid(product.Id);
        WriteDown();
        if (promised)
        {
            // The store says nothing now: the game finds out when the player is back.
            ShowReceipt(product);
            Outside.Here.LeaveAndReturn();
            Await(payment);
        }
        else
        {
            Deliver(payment);
        }
    }

    private void CountPaid(string product) => Book.TimesPaid[product] = TimesPaid(product) + 1;

    private void Await(Payment payment)
    {
        if (payment is { Promised: true, IsOnItsWay: true })
            Buy.Later(ArrivesAfter, () => Settle(payment.Product));
    }

    private void DeliverWhatWaits()
    {
        Payments.ForEach(Await);
        foreach (var payment in Payments.Where(payment => !payment.Confirmed || payment.KnownTo != Installation).ToArray())
            Buy.Later(0, () => Deliver(payment));
    }

    private void Deliver(Payment payment)
    {
        if (!isOpen || !Payments.Contains(payment) || Products.WithId(payment.Product) is not { } product)
            return;
        ShowReceipt(product);
        if (listener!.ProcessPurchase(new StorePurchase(product, Environment)) == PurchaseProcessingResult.Complete)
            ConfirmPendingPurchase(product);
    }

    private void WriteDown() => Outside.Keep(LedgerFile, Book);

    private static string Installation
    {
        get
        {
            if (!Host.Preferences.Has(InstallationKey))
                Host.Preferences.SetText(InstallationKey, Guid.NewGuid().ToString("N"));
            return Host.Preferences.GetText(InstallationKey);
        }
    }

    // ---- What the game sees of it ----

    /// <summary>The player has taken another language, and reads about the products in that one.</summary>
    public void Translate()
    {
        foreach (var (product, anew) in Products.All.Zip(Describe([.. Products.All.Select(static product => product.Definition)])))
            product.Metadata = anew.Metadata;
    }

    private void ShowReceipt(StoreProduct product)
    {
        var payment = Payments.Find(payment => payment.Product == product.Id);
        product.TransactionId = payment?.Transaction ?? "";
        product.Receipt = payment is null ? "" : StoreReceipt.Write(payment, product);
    }

    private static IEnumerable<StoreProduct> Describe(IEnumerable<StoreProductDefinition> catalogue)
    {
        var rows = Host.Resources.Has("data_store_catalogue")
            ? Host.Resources.Get<StoreCatalogue>("data_store_catalogue")!.GetDataStorage<StoreCatalogueRow>().ToDictionary(row => row.id)
            : [];
        foreach (var definition in catalogue)
        {
            // What the store has never heard of cannot be bought there.
            yield return rows.TryGetValue(definition.Id, out var known)
                ? new StoreProduct(definition, new StoreProductMetadata(
                    Price((decimal)known.price), (decimal)known.price, known.currency, Words(known.title), Words(known.description)))
                { AvailableToPurchase = true }
                : new StoreProduct(definition, new StoreProductMetadata());
        }
    }

    /// <summary>4.99 €, and 4,99 € where people write it so.</summary>
    private static string Price(decimal euros) => string.Format(CultureInfo.InvariantCulture, Words("loc_iap_price"), (int)euros, $"{(int)(euros * 100) % 100:00}");

    // A store speaks the player's language by itself.
    private static string Words(string key) =>
        Host.Resources.Has("data_template_localisation") ? Host.Resources.Get<LocalisationDataStorage>("data_template_localisation")!.Translate(key) : key;

    private sealed class Ledger
    {
        public List<Payment> Payments { get; set; } = [];
        public Dictionary<string, int> TimesPaid { get; set; } = [];
    }
}

/// <summary>One line of the store's ledger.</summary>
public sealed class Payment
{
    public string Product { get; set; } = "";
    public string Transaction { get; set; } = "";
    public string Order { get; set; } = "";

    /// <summary>Milliseconds since 1970.</summary>
    public long Time { get; set; }

    /// <summary>The player will pay, but has not yet.</summary>
    public bool Promised { get; set; }

    /// <summary>It arrives by itself.</summary>
    public bool IsOnItsWay { get; set; }

    /// <summary>The game has said that the player got it.</summary>
    public bool Confirmed { get; set; }

    /// <summary>The installation that said so.</summary>
    public string KnownTo { get; set; } = "";
}
