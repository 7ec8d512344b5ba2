/*
 * Takes the purchase manager through asking, paying, thanking and crediting, with the test
 * pressing the dialog buttons and the market answering as it was told to. Begin has an order to
 * keep: products are populated, the interface gets time to become ready, and only then are
 * purchases initialised and currency changes observed. After a restart this setup has to run again
 * before anything can be credited. Most tests read the shared list told, where callbacks and
 * currency differences land in the order they happen, so a missing, doubled or early credit shows
 * up.
 */
using Content.Store;
using Game.Services;
using Template;
using Mode = Template.PurchaseManager.DialogMode;

namespace Tests.Game.Store;

public class PurchaseManagerTests : StoreTest
{
    private readonly List<string> told = [];

    private static Mode Dialog => Seen.dialog.selector.CurrentState;

    private void Begin()
    {
        told.Clear();
        Iaps.Populate();
        // Waits for the interface, but gives up once the clock has passed frame 20, so a start
        // that never gets ready ends in a failed assertion.
        StepUntil(() => Host.Scenes.Find<TemplateUiManager>()!.Ready || Host.Clock.Frame > 20, .02);
        Steps(10);
        // Builds a purchase from nothing but a product id. No test here buys an amount of 7, so a
        // credit that came from this callback instead of from Buy's own amount would be noticed.
        Purchases.Initialise(iap => PurchaseManager.CreateCurrencyPurchase(Purse.Hard, iap, 7));
        Purchases.CurrencyHasChanged += (_, previous, current) => told.Add($"{current - previous}");
        Steps(10);
    }

    /// <summary>
    /// The result tells whether the purchase began. The callback also runs for a purchase that was
    /// cancelled or failed, so "finished" in the list doesn't mean paid.
    /// </summary>
    private bool Buy(string suffix, double amount, bool asks = false) =>
        Purchases.PurchaseCurrency(Id(suffix), asks, Purse.Hard, amount, () => told.Add("finished"), "");

    private static void Press(Halvik.Ui.UiDataStorageNodeButton button)
    {
        button.OnPressed(null);
        Steps(20);
    }

    private double Gems => Purchases.GetCurrency(Purse.Hard, 0);

    [Test]
    public void APackIsAskedAboutPaidThankedForAndCredited()
    {
        Begin();
        // With asks set, the first press confirms the purchase and the second answers the thanks.
        // Without it the Purchase dialog is skipped, which is why other tests press only once.
        Assert.That(Buy("gems2", 550, asks: true), Is.True);
        Steps(20);
        Assert.That(Dialog, Is.EqualTo(Mode.Purchase));
        Assert.That(Seen.dialog.iapCost.AssignedText, Is.EqualTo("4.99 €"));

        Press(Seen.dialog.confirmButton);
        Assert.That((Dialog, Gems), Is.EqualTo((Mode.Success, 0)), "First the player is thanked.");
        Press(Seen.dialog.confirmButton);
        Assert.That((Dialog, Gems), Is.EqualTo((Mode.None, 550)));
        Assert.That(told, Is.EqualTo(new[] { "finished", "550" }));
    }

    [Test]
    public void PacksFlyToTheirCounterBeforeTheyCount()
    {
        // The scene gets a target for gems to fly to. With it the credit waits for their arrival;
        // the test above has none and sees its credit within twenty frames.
        Host.Scenes.Active.Place(new Box("Screen") { new Canvas(), new Box("Gems", Rect.TopLeft(40, 40, 50, 50)) { Goods.Target("gem") } });
        Begin();
        Buy("gems1", 100);
        Steps(20);

        // Pressed directly, because Press would run twenty frames and the state after three is
        // wanted.
        Seen.dialog.confirmButton.OnPressed(null);
        Steps(3);
        Assert.That((Dialog, Gems), Is.EqualTo((Mode.Success, 0)), "They are on their way.");
        Steps(80);
        Assert.That((Dialog, Gems), Is.EqualTo((Mode.None, 100)));
        Steps(90);
        Assert.That(Seen.dialog.effectPrefab.prefab.Assigned, Is.False, "Nothing is left of them.");
    }

    /// <summary>The last gems vanish long after their page has left, and the player may be taking the next pack at that very moment.</summary>
    [Test]
    public void ThanksEndWheneverTheyAreAnswered()
    {
        Host.Scenes.Active.Place(new Box("Screen") { new Canvas(), new Box("Counters", Rect.TopLeft(40, 40, 50, 50)) { Goods.Target("gem"), Goods.Target("coin") } });
        Begin();
        TakeGems();
        var flight = 0;
        // Measures how many frames pass from the press until the effect is gone; the loop below
        // aims at that moment.
        for (; Seen.dialog.effectPrefab.prefab.Assigned; flight++)
            Steps(1);

        for (var moment = -5; moment <= 5; moment++)
        {
            TakeGems();
            Steps(45);
            Buy("coins1", 10);
            // Places the answer from five frames before to five after the end of the first flight.
            // Were the flight 90 frames, moment -2 would wait 45 and then 43, and press at frame
            // 88. The flight must last at least 50 frames, or the count turns negative.
            Steps(flight - 45 + moment);
            Assert.That(Dialog, Is.EqualTo(Mode.Success));
            Seen.dialog.confirmButton.OnPressed(null);
            Steps(150);
            Assert.That(Dialog, Is.EqualTo(Mode.None), $"Taken {moment} frames after the last gem.");
        }

        void TakeGems()
        {
            Buy("gems1", 100);
            Steps(20);
            Seen.dialog.confirmButton.OnPressed(null);
        }
    }

    [TestCase(Outcome.Cancel, "", Mode.None), TestCase(Outcome.Fail, "", Mode.Error), TestCase(Outcome.Cancel, AppMarket.Silently, Mode.None)]
    public void APackThatWasNotBoughtIsForgotten(Outcome outcome, string detail, Mode mode)
    {
        Begin();
        Market.Buy.Next(outcome, detail);
        Buy("gems1", 100);
        Steps(40);
        Assert.That(Dialog, Is.EqualTo(mode));
        Press(Seen.dialog.confirmButton);

        // The second try asks for 120 instead of 100, so an amount remembered from the first would
        // appear in the list as its own entry.
        Buy("gems1", 120);
        Steps(20);
        Press(Seen.dialog.confirmButton);
        Assert.That(told, Is.EqualTo(new[] { "finished", "finished", "120" }));
    }

    [Test]
    public void APromisedPackIsCreditedWhenItIsPaidEvenAfterARestart()
    {
        Begin();
        Market.Buy.Next(Outcome.Succeed, AppMarket.Later);
        Buy("gems1", 123);
        Steps(40);
        Assert.That(Dialog, Is.EqualTo(Mode.Pending));
        Press(Seen.dialog.confirmButton);

        StartAgain();
        Begin();
        Assert.That(Dialog, Is.EqualTo(Mode.None));
        // The payment arrives only after the restart. The balance must still become 123, so the
        // amount has to come from what was saved, as Begin's callback would give 7.
        Market.Settle(Id("gems1"));
        Steps(20);
        Press(Seen.dialog.closeButton);
        Assert.That(Gems, Is.EqualTo(123));
    }

    [Test]
    public void DialogsComeOneAfterTheOtherInTheirOrder()
    {
        Begin();
        foreach (var mode in new[] { Mode.Error, Mode.Restored, Mode.Removed })
            Purchases.ShowDialog(mode, Id("mma"), null, () => told.Add($"{mode}"), null);
        // Four dialogs are queued but only three presses follow, so the one for an unknown product
        // has to end through its last callback, without a press of its own.
        Purchases.ShowDialog(Mode.Error, "unknown", null, null, () => told.Add("unknown"));
        for (var i = 0; i < 3; i++)
        {
            Steps(20);
            Purchases.DequeueDialog();
            Press(Seen.dialog.confirmButton);
        }

        Assert.That(told, Is.EqualTo(new[] { "Error", "Restored", "Removed", "unknown" }));
    }

    [Test]
    public void WithoutAConnectionNothingBegins()
    {
        Begin();
        Host.Device.HasNetwork = false;

        Assert.That(Buy("gems1", 100, asks: true), Is.False);
        Steps(10);
        Assert.That(Seen.popup.message.AssignedText, Does.Contain("connection"));
        Steps(100);
        Assert.That(Seen.popup.message.Assigned, Is.False, "The line leaves by itself.");
    }

    [Test]
    public void FeaturesAreSoldUnderTheGamesOwnNames()
    {
        Begin();
        Purchases.RegisterFeaturePurchasedAction(IdleTemplateGameManager.PurchaseFeature.Customisation, () => told.Add("styles"));
        Purchases.PurchaseFeature(IdleTemplateGameManager.PurchaseFeature.Customisation, false, null, "");
        Steps(20);

        Assert.That(told, Is.EqualTo(new[] { "styles" }));
        Assert.That(Purchases.HasFeatureBeenPurchased(IdleTemplateGameManager.PurchaseFeature.Customisation));
        Assert.That(() => Purchases.GetFeatureIap("Other.Thing"), Throws.InvalidOperationException.With.Message.EqualTo("Cannot find definition for purchase feature: Other.Thing"));
    }

    /// <summary>A player buys at random, pays, promises, walks away and closes what comes up. The game is ended and killed in between.</summary>
    [Test]
    public void EveryPaidPackIsCreditedOnceWhateverHappens([Range(1, 4)] int seed)
    {
        // The amounts below lie a factor of 100 apart, so a wrong total tells which pack was
        // miscounted: 2,030,100 means gems3 twice, gems2 three times and gems1 once, as long as
        // none reaches a hundred.
        var luck = new Random(seed);
        (string Suffix, double Amount)[] packs = [("gems1", 100), ("gems2", 10_000), ("gems3", 1_000_000)];
        (Outcome, string)[] ways =
            [(Outcome.Succeed, ""), (Outcome.Succeed, ""), (Outcome.Succeed, AppMarket.Later), (Outcome.Cancel, ""), (Outcome.Cancel, AppMarket.Silently), (Outcome.Fail, "Unknown")];
        List<Dictionary<string, byte[]>> disks = [];
        Start();
        for (var i = 0; i < 200; i++)
        {
            var pack = packs[luck.Next(packs.Length)];
            switch (luck.Next(12))
            {
                case < 4:
                    var (outcome, detail) = ways[luck.Next(ways.Length)];
                    Market.Buy.Next(outcome, detail);
                    Purchases.PurchaseCurrency(Id(pack.Suffix), luck.Next(2) == 0, Purse.Hard, pack.Amount, null, "");
                    break;
                case < 8:
                    (luck.Next(3) == 0 ? Seen.dialog.closeButton : Seen.dialog.confirmButton).OnPressed(null);
                    break;
                case 8:
                    Market.Settle(Id(pack.Suffix));
                    break;
                case 9:
                    Market.Drop(Id(pack.Suffix));
                    break;
                case 10:
                    Outside.Here.LeaveAndReturn();
                    break;
                // When 11 is drawn, one time in five the game ends in good order. Otherwise the
                // next case applies and kills it, going back to a random copy of the disk.
                case 11 when luck.Next(5) == 0:
                    StartAgain();
                    Start();
                    break;
                case 11:
                    StartAfterKill(disks[luck.Next(disks.Count)]);
                    Start();
                    break;
            }
            // The copies start afresh with the state after this action, and the handlers from
            // Start add more during the frames below. A kill in the next round can therefore go
            // back no further than this point, and the list is never empty when it is drawn from.
            disks.Clear();
            disks.Add(Disk());
            Steps(luck.Next(1, 30));
        }

        StartAgain();
        Start();
        // Twenty presses answer whatever dialogs are still waiting, since a pack may be credited
        // only when its thanks are closed.
        for (var i = 0; i < 20; i++)
            Press(Seen.dialog.confirmButton);
        Assert.That(Gems, Is.EqualTo(packs.Sum(pack => pack.Amount * Market.TimesPaid(Id(pack.Suffix)))));
        // Keeps a run without any paid pack from passing as zero equals zero.
        Assert.That(Gems, Is.GreaterThan(0));

        void Start()
        {
            disks.Clear();
            // Killed in the middle of a delivery, or right behind a save.
            Iaps.OnCustomConsumablePurchased += _ => disks.Add(Disk());
            Save.HasSaved += _ => disks.Add(Disk());
            Iaps.Populate();
            // Zero to fourteen frames lie between populating and initialising, so deliveries may
            // arrive before the manager is ready for them.
            Steps(luck.Next(15));
            // Unlike in Begin, the true amount is returned here, because after a kill the manager
            // may know only the product id. Single throws for a product that isn't in packs.
            Purchases.Initialise(iap => PurchaseManager.CreateCurrencyPurchase(Purse.Hard, iap, packs.Single(pack => Id(pack.Suffix) == iap).Amount));
            Steps(10);
            disks.Add(Disk());
        }
    }
}
