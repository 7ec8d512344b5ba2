/*
 * Plays purchases against the simulated store and checks what the purchase manager reports, saves
 * and still knows after a restart, a kill or a change of save. A test opens the store, sets the
 * outcome of the coming purchase, starts it and then steps the host, since results arrive through
 * callbacks and not from the call itself. Events and callbacks write into one shared list of short
 * texts, which the assertions compare. A restart brings new managers, so the store has to be
 * opened, and listened to, again.
 */
using Game.Services;
using Halvik.Iap;

namespace Tests.Game.Store;

public class TemplateIapManagerTests : StoreTest
{
    private readonly List<string> told = [];

    /// <summary>
    /// Subscribes to the manager that Iaps holds at this moment. After StartAgain that is another
    /// one, without these handlers, and older entries are dropped so that a test sees just what the
    /// new session reports.
    /// </summary>
    private void Listen()
    {
        told.Clear();
        Iaps.OnCustomConsumablePurchased += bought => told.Add("consumable " + Suffix(bought.Iap));
        Iaps.OnCustomNonConsumablePurchased += bought => told.Add((bought.Restored ? "restored " : "custom ") + Suffix(bought.Iap));
        Iaps.OnBuiltInPurchased += bought => told.Add((bought.Restored ? "restored " : "built-in ") + Suffix(bought.Iap));
        Iaps.OnNoAdsPurchased += () => told.Add("no ads");
        Iaps.RegisterAwaitingIapAction((id, awaiting) => told.Add($"{(awaiting ? "awaiting" : "no longer awaiting")} {Suffix(id)}"));
        Iaps.RegisterIapRemovedAction(id => told.Add("removed " + Suffix(id)));
    }

    /// <summary>
    /// Undoes Id: the text after the last dot is kept. Without a dot LastIndexOf gives -1, so the
    /// range starts at 0 and an alias such as "a" comes back whole.
    /// </summary>
    private static string Suffix(string id) => id[(id.LastIndexOf('.') + 1)..];

    private void OpenStore()
    {
        // Listening comes before Populate, so that goods restored or delivered while the store
        // opens are recorded as well.
        Listen();
        Iaps.Populate();
        Steps(3);
        Assert.That(Iaps.Initialised);
    }

    /// <summary>
    /// The result tells only whether the purchase was started. How it ended is told later by one of
    /// the callbacks, where "aborted True" means that the payment is still awaited.
    /// </summary>
    private bool Buy(string suffix, string marker = "") => Iaps.PurchaseProductAndValidate(Id(suffix), () => told.Add("done"), reason => told.Add("failed " + reason),
        () => told.Add("cancelled"), awaiting => told.Add("aborted " + awaiting), marker);

    /// <summary>
    /// The expected text also fixes the order: the event that hands out the goods comes before
    /// "done", and the awaiting notice before "aborted True".
    /// </summary>
    [TestCase("gems1", Outcome.Succeed, "", "consumable gems1, done")]
    [TestCase("mma", Outcome.Succeed, "", "custom mma, done")]
    [TestCase("noadverts", Outcome.Succeed, "", "built-in noadverts, no ads, done")]
    [TestCase("gems1", Outcome.Cancel, "", "cancelled")]
    [TestCase("gems1", Outcome.Fail, "PaymentDeclined", "failed PaymentDeclined")]
    [TestCase("gems1", Outcome.Cancel, AppMarket.Silently, "aborted False")]
    [TestCase("gems1", Outcome.Succeed, AppMarket.Later, "awaiting gems1, aborted True")]
    public void EveryWayOutOfTheSheetEndsThePurchase(string suffix, Outcome outcome, string detail, string expected)
    {
        OpenStore();
        Market.Buy.Next(outcome, detail);

        Assert.That(Buy(suffix), Is.True);
        Steps(30);

        Assert.That(string.Join(", ", told), Is.EqualTo(expected));
        Assert.That(Buy("gems2"), Is.True, "The shop is free for the next one.");
    }

    [Test]
    public void AnEndedPromiseIsEitherDeliveredOrTold()
    {
        OpenStore();
        foreach (var suffix in new[] { "gems1", "gems2" })
        {
            Market.Buy.Next(Outcome.Succeed, AppMarket.Later);
            Buy(suffix, "store");
            Steps(30);
        }
        // Drops the "awaiting" and "aborted True" entries of both purchases, so that what remains
        // comes from settling and dropping them. No "done" follows, because the callbacks of Buy
        // have already had their end.
        told.Clear();

        Market.Settle(Id("gems1"));
        Market.Drop(Id("gems2"));
        Steps(30);

        Assert.That(told, Is.EqualTo(new[] { "consumable gems1", "no longer awaiting gems2" }));
        Assert.That(Save.GetInt("TemplateIapManager_Consumable_" + Id("gems1")), Is.EqualTo(1));
        Assert.That(Save.GetDouble("TemplateIapManager_Consumable_" + Id("gems1") + "_EUR"), Is.EqualTo(.99).Within(1e-9));
    }

    /// <summary>Nobody but the store's own people could end it otherwise.</summary>
    [Test]
    public void WhatAPlayerPaysLaterArrivesAlsoAfterARestart()
    {
        OpenStore();
        // Unlike Later, which other tests end with Settle or Drop, Soon is paid without further
        // help from the test, here after the restart.
        Market.Buy.Next(Outcome.Succeed, AppMarket.Soon);
        Buy("gems1");
        Steps(30);
        StartAgain();
        OpenStore();
        Assert.That(Iaps.IsAwaiting(Id("gems1")));

        StepUntil(() => told.Count > 0, 25);
        Assert.That(told, Is.EqualTo(new[] { "consumable gems1" }));
    }

    [Test]
    public void PromisesAndLastingGoodsSurviveARestart()
    {
        OpenStore();
        Buy("mma");
        Steps(30);
        Market.Buy.Next(Outcome.Succeed, AppMarket.Later);
        Buy("gems1");
        Steps(30);

        StartAgain();
        OpenStore();

        // The save still knows the building, so opening the store reports nothing. Compare the new
        // installation below, where the save is gone and the same building is reported as
        // restored.
        Assert.That(told, Is.Empty, "What is owned is not bought again.");
        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")));
        Assert.That(Iaps.IsAwaiting(Id("gems1")));
        Market.Refund(Id("mma"));
        Market.Settle(Id("gems1"));
        Steps(30);
        Assert.That(told, Is.EquivalentTo(new[] { "removed mma", "consumable gems1" }));
        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")), Is.False);
    }

    [Test]
    public void ANewInstallationFindsWhatItsPlayerOwns()
    {
        OpenStore();
        Buy("mma");
        Buy("gems1");
        Steps(30);
        // With the saved state gone, the store is the one that still knows of the purchases. The
        // building comes back from there, but the gems do not, as they were consumed on delivery.
        Host.Preferences.DeleteAll();

        StartAgain();
        OpenStore();

        Assert.That(told, Is.EqualTo(new[] { "restored mma" }));
    }

    [Test]
    public void NothingThatIsLoggedProvesAPurchase()
    {
        OpenStore();
        var logged = new List<string>();
        Host.Log.Handler = (_, text) => logged.Add(text);

        Buy("mma");
        Steps(5);
        var product = Iaps.GetProduct(Id("mma"))!;
        logged.Add(IapManager.DebugProductString(product));

        // Shows that the receipt really contains the transaction id and that there is an id to
        // look for. Otherwise the search through the log would prove nothing.
        Assert.That(product.Receipt, Does.Contain(product.TransactionId).And.Not.Empty, "The store makes it the token.");
        Assert.That(logged, Has.None.Contains(product.TransactionId));
    }

    [Test]
    public void TheStoreHearsOfADeliveryLast()
    {
        OpenStore();
        Dictionary<string, byte[]> disk = [];
        // Takes a new snapshot at each save while the store still lists a payment as open. Once it
        // is settled, later saves keep the old snapshot, which is thus the last state before the
        // store heard of the delivery.
        Save.HasSaved += _ => disk = Market.Paid.Any() ? Disk() : disk;
        Buy("gems1");
        Steps(5);

        StartAfterKill(disk);
        Assert.That(Market.Paid, Is.EqualTo(new[] { Id("gems1") }), "It was killed before the store heard of it.");
        OpenStore();

        // The open payment is closed on opening without a second delivery: no event is raised and
        // the saved count stays 1 instead of becoming 2.
        Assert.That(told, Is.Empty, "It was handed out already.");
        Assert.That(Market.Paid, Is.Empty);
        Assert.That(Save.GetInt("TemplateIapManager_Consumable_" + Id("gems1")), Is.EqualTo(1));
    }

    [Test]
    public void WhatIsOwnedComesAlongWhenAnotherSaveIsAdopted([Values] bool storeIsOpen)
    {
        OpenStore();
        Buy("mma");
        Steps(5);
        // In this case the managers exist again but Populate has not been called, so the save is
        // replaced before the store has opened.
        if (!storeIsOpen)
            StartAgain();

        ReplaceSave(ownsBuilding: false);
        StartAgain();
        OpenStore();

        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")));
        Assert.That(told, Is.Empty);
    }

    [Test]
    public void WhatWasRefundedHereDoesNotComeBackWithAnOlderSave()
    {
        OpenStore();
        Buy("mma");
        Steps(5);
        Market.Refund(Id("mma"));
        Steps(5);
        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")), Is.False);

        // The adopted save claims the building, yet the refund known on this device outweighs it.
        // In the next test nothing was bought or refunded here, and the same claim is believed.
        ReplaceSave(ownsBuilding: true);
        StartAgain();
        OpenStore();

        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")), Is.False);
    }

    [Test]
    public void WhatOthersBoughtStaysWithTheirSave()
    {
        OpenStore();
        ReplaceSave(ownsBuilding: true);
        StartAgain();
        OpenStore();
        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")), "No receipt is here for it, nor can it be taken back.");

        // Ownership that merely came with the previous save must not be carried over into this
        // one.
        ReplaceSave(ownsBuilding: false);
        StartAgain();
        OpenStore();

        Assert.That(Iaps.HasPurchasedNonConsumable(Id("mma")), Is.False);
    }

    [Test]
    public void WhileTheStoreSellsOneThingItRefusesAnother()
    {
        OpenStore();
        Steps(20);
        // The delay keeps gems1 under way during the next two steps. Meanwhile another product is
        // refused through the failure callback, whereas the same product again throws at once.
        Market.Buy.Next(Outcome.Succeed, delay: 1);
        Buy("gems1");
        Steps(2);
        Buy("gems2");
        Assert.That(() => Buy("gems1"), Throws.ArgumentException.With.Message.Contains("is already being purchased"));
        Steps(40);

        Assert.That(told, Is.EqualTo(new[] { "failed ExistingPurchasePending", "consumable gems1", "done" }));
        Assert.That(Market.Buy.Calls, Has.Count.EqualTo(1), "The store was not even asked.");
        Assert.That(Buy("gems2") && !Iaps.Unavailable);
    }

    [Test]
    public void WhoeverThinksItOverMayLeaveTheWindowMeanwhile()
    {
        OpenStore();
        // With this look the sheet stays open until the test presses a button itself, so leaving
        // and returning happens while the purchase is undecided.
        Outside.Here.Look = new Unseen();
        Buy("gems1");
        Steps(3);
        Outside.Here.LeaveAndReturn();
        Steps(40);
        Assert.That(told, Is.Empty, "The sheet is still open.");

        var sheet = (Sheet)Outside.Here.Overlays.Single();
        sheet.Press(sheet.Buttons[0]);
        Steps(3);
        Assert.That(told, Is.EqualTo(new[] { "consumable gems1", "done" }));
    }

    private sealed class Unseen : IOverlayLook
    {
        public SceneObject Build(Overlay overlay) => new("Sheet");
    }

    [Test]
    public void OwningTheAliasIsOwningTheProductButNoFurther()
    {
        OpenStore();
        // Aliases are followed for one step: "a" leads to the product that was bought, but "b"
        // leads to "a" and no further, so it does not count as owned.
        Iaps.AddIapAlias("a", Id("sale_mma"));
        Iaps.AddIapAlias("b", "a");
        Buy("sale_mma");
        Steps(5);

        Assert.That((Iaps.HasPurchasedNonConsumable("a"), Iaps.HasPurchasedNonConsumable("b")), Is.EqualTo((true, false)));

        Iaps.AddIapAlias(Id("noadverts"), Id("sale_noadverts"));
        told.Clear();
        Buy("sale_noadverts");
        Steps(5);
        // The sale product is reported as custom under its own id, and still raises the "no ads"
        // event because the built-in product is its alias.
        Assert.That(told, Is.EqualTo(new[] { "custom sale_noadverts", "no ads", "done" }));
    }

    [TestCase(Outcome.Fail, true, false), TestCase(Outcome.Never, false, true)]
    public void AStoreThatDoesNotOpenIsNoticed(Outcome outcome, bool unavailable, bool delayed)
    {
        Market.Open.Next(outcome);
        var late = false;
        Iaps.OnInitialisationDelayed += () => late = true;
        // OpenStore cannot be used here, since it asserts that the store has opened. The handler
        // above is added first so that the delay is not missed.
        Iaps.Populate();
        Steps(12, seconds: .5);

        Assert.That((Iaps.Unavailable, Iaps.Delayed, late), Is.EqualTo((unavailable, delayed, delayed)));
        Assert.That(Buy("gems1"), Is.False);
        Assert.That(Iaps.LocalisedPrice(Id("gems1")), Is.EqualTo("Soon"));
    }
}
