/*
 * Keeps coins and gems through Purse, grants rewards and reports them to analytics. An immediate
 * reward raises the balance, is logged and may start flying coins. A DeferredChange books its
 * amount as deferred when constructed, and Release later moves it to the balance. Income from
 * production is summed in two fields and reported as one event, at the latest before coin spending
 * is logged. ScreenCoveredHandle counts overlays, so listeners hear only of the first cover and
 * the last removal.
 */
using System.Numerics;
using Engine;

namespace Template;

/// <summary>Coins, gems, and rewards that wait to be collected.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string CurrencyKey = "SoftCurrency";
    public const string GameManagerCurrencyKey = "IdleGameManager_SoftCurrency";
    public const string HardCurrencyKey = "HardCurrency";
    public const string GameManagerHardCurrencyKey = "IdleGameManager_HardCurrency";

    private Purse purse = null!;
    /// <summary>
    /// screenCovers counts the handles not yet disposed of. accumulatedProduct and
    /// accumulatedCurrency belong together: soldiers and coins since the last earnings report, held
    /// in memory only.
    /// </summary>
    private int screenCovers, accumulatedProduct;
    private double accumulatedCurrency;

    public double Currency
    {
        get => purse.Coins;
        set => purse.Coins = value;
    }

    public double HardCurrency
    {
        get => purse.Gems;
        set => purse.Gems = value;
    }

    /// <summary>Coins that were granted and wait for their popup. The next start pays what is left here.</summary>
    public double DeferredCurrency
    {
        get => purse.DeferredCoins;
        set => purse.DeferredCoins = value;
    }

    public double DeferredHardCurrency
    {
        get => purse.DeferredGems;
        set => purse.DeferredGems = value;
    }

    public double GetStartingCurrency(int world) => WorldList[world].initialCurrency;
    public double GetStartingHardCurrency(int world) => WorldList[world].initialHardCurrency;

    public void ApplyDeferredCurrencies() => purse.Settle();

    /// <summary>Tells the world that something lies over it, until the result is disposed of.</summary>
    public IDisposable SetScreenCovered() => new ScreenCoveredHandle(this);

    // ---- Rewards with flying coins ----

    public void AwardUICurrency(double amount, string type, string id, Vector3 earnEffectPosition, TemplateAnalyticsManager.ResourceItemType resourceType)
    {
        // Written as a negated comparison so that NaN is refused too; amount <= Epsilon would let
        // it through and spoil the balance.
        if (!(amount > Numbers.Epsilon))
            return;
        // The balance rises before the effect is raised, so the reward does not depend on anyone
        // listening.
        Currency += amount;
        LogCurrencySource(resourceType, id, amount);
        ShowSoftCurrencyUIEarnEffect?.Invoke(FlyingCoins(amount), earnEffectPosition);
    }

    public void AwardUIHardCurrency(double amount, string type, string id, Vector3 earnEffectPosition, TemplateAnalyticsManager.ResourceItemType resourceType)
    {
        // The same guard as for coins: zero, negative and NaN amounts leave balance, report and
        // effect untouched.
        if (!(amount > Numbers.Epsilon))
            return;
        HardCurrency += amount;
        LogHardCurrencySource(resourceType, id, amount);
        ShowHardCurrencyUIEarnEffect?.Invoke(FlyingCoins(amount), earnEffectPosition);
    }

    /// <summary>Coins that burst from something in the world and fly to their counter.</summary>
    public void AwardCoinsFrom(Component source, double amount)
    {
        // Unlike AwardUICurrency, this neither filters small amounts nor logs a source; a caller
        // that wants a report logs it itself. Without a camera only the effect is skipped, not the
        // payment.
        Currency += amount;
        if (MainCam.Live is { } camera)
            ShowSoftCurrencyUIEarnEffect?.Invoke(FlyingCoins(amount), camera.ToScreen(source.Transform.Position));
    }

    // ---- Reports ----

    public void LogCurrencySource(TemplateAnalyticsManager.ResourceItemType type, string id, double amount) =>
        AnalyticsManager.LogResourceEvent(TemplateAnalyticsManager.Flow.Source, type, id, amount, CurrencyKey);

    public void LogCurrencySink(TemplateAnalyticsManager.ResourceItemType type, string id, double cost)
    {
        // Reports the summed income first, so that in the event order the coins are earned before
        // they are spent.
        LogAccumulatedProduct();
        AnalyticsManager.LogResourceEvent(TemplateAnalyticsManager.Flow.Sink, type, id, cost, CurrencyKey);
    }

    public void LogHardCurrencySource(TemplateAnalyticsManager.ResourceItemType type, string id, double amount) =>
        AnalyticsManager.LogResourceEvent(TemplateAnalyticsManager.Flow.Source, type, id, amount, HardCurrencyKey);

    /// <summary>
    /// Nothing is flushed first, because the accumulated sums are in coins only.
    /// </summary>
    public void LogHardCurrencySink(TemplateAnalyticsManager.ResourceItemType type, string id, double cost) =>
        AnalyticsManager.LogResourceEvent(TemplateAnalyticsManager.Flow.Sink, type, id, cost, HardCurrencyKey);

    /// <summary>Soldiers pay all the time; what they paid is reported together.</summary>
    public void LogAccumulatedProduct()
    {
        if (accumulatedProduct <= 0)
            return;
        // The soldier count travels as the id and the summed coins as the amount. Both are then
        // reset, so no income is reported twice.
        LogCurrencySource(TemplateAnalyticsManager.ResourceItemType.Earnings, Numbers.Text((double)accumulatedProduct), accumulatedCurrency);
        (accumulatedProduct, accumulatedCurrency) = (0, 0);
    }

    private void OnPurchaseManagerSoftCurrencyChanged(double from, double to)
    {
        // The purse is told before the listeners, so its own handling of the change is finished
        // when they run.
        purse.CoinsHaveChanged(to);
        CurrencyHasChanged?.Invoke(from, to);
    }

    private void OnPurchaseManagerHardCurrencyChanged(double from, double to)
    {
        purse.GemsHaveChanged(to);
        HardCurrencyHasChanged?.Invoke(from, to);
    }

    /// <summary>The first thousand, million, billion … are good moments to ask for a review.</summary>
    private void OnCurrencyChangedReview(double from, double to)
    {
        if (IsReviewMoment(from, to))
            ShowSocialDialogSoon();
    }

    /// <summary>
    /// True when a rise reaches 4, 7, 10 … digits from fewer. 900 to 1200 goes from 3 to 4 digits
    /// and counts; 1200 to 1500 stays at 4 and does not; 900 to 15000 ends at 5 and does not
    /// either. The 999.5 limit spares small balances the digit count, and rounds to 1000.
    /// </summary>
    internal static bool IsReviewMoment(double from, double to) => to > from && to >= 999.5 && Digits(to) is var digits && digits % 3 == 1 && Digits(from) < digits;

    // Balances pass the largest whole number within hours: limit first, then count.
    private static int FlyingCoins(double amount) => double.IsFinite(amount) ? (int)Math.Clamp(amount, 1, 5) : 1;

    /// <summary>How long the whole number is, without writing it down: coins come in with every soldier.</summary>
    private static int Digits(double value)
    {
        // Rounds halves up so that 999.5 has four digits, in step with the limit in
        // IsReviewMoment.
        var whole = Math.Round(value, MidpointRounding.AwayFromZero);
        // The negated comparison also catches NaN. Values below 10, negative ones included, and
        // infinity count as one digit, because their logarithm would give no usable length.
        if (!(whole >= 10) || !double.IsFinite(whole))
            return 1;
        // Log10 may land a hair beside a whole number near a power of ten, so this is an estimate
        // that the next line checks.
        var digits = (int)Math.Log10(whole) + 1;
        // If the logarithm of 1000 came out as 2.9999…, the estimate would be 3; 1000 >= 10^3 then
        // corrects it to 4. The second test corrects an estimate that is one too high.
        return whole >= Math.Pow(10, digits) ? digits + 1 : whole < Math.Pow(10, digits - 1) ? digits - 1 : digits;
    }

    /// <summary>
    /// A reward that was granted and is not collected yet. It lies in the save from the first moment on. Whoever makes one releases
    /// it, exactly once.
    /// </summary>
    public abstract class DeferredChange
    {
        protected DeferredChange(IdleTemplateGameManager manager, double amount)
        {
            Manager = manager;
            Amount = amount;
            // Calls the derived override while the base constructor still runs. The overrides need
            // only Manager, so it must be set before this, and an override must not rely on fields
            // that its own constructor fills.
            DeferredValue += amount;
            manager.purse.Open(this);
        }

        /// <summary>A bonus on top of another reward; releasing it releases both.</summary>
        protected DeferredChange(DeferredChange link, double amount) : this(link.Manager, amount) => Link = link;

        public IdleTemplateGameManager Manager { get; }
        public double Amount { get; private set; }
        public DeferredChange? Link { get; }
        /// <summary>
        /// Sums the whole chain: a bonus of 100 linked to a reward of 50 gives 150. Released parts
        /// count as 0.
        /// </summary>
        public double LinkedAmount => Amount + (Link?.LinkedAmount ?? 0);

        /// <summary>
        /// The balance that is paid into; DeferredValue is the sum still waiting. Each change in a
        /// chain uses its own pair, so a gem bonus can be linked to a coin reward.
        /// </summary>
        public abstract double Value { get; set; }
        public abstract double DeferredValue { get; set; }

        /// <summary>
        /// Walks from this change to the ones it links to, never the other way: releasing the first
        /// reward leaves a bonus on top of it waiting. With a bonus, release the bonus.
        /// </summary>
        public void Release()
        {
            // Lasts until the method returns, so it covers the whole chain and the Autosave call.
            using var hold = Manager.SaveGameManager.HoldWrites();
            for (var change = this; change is not null; change = change.Link)
                change.ReleaseAlone();
            Manager.SaveGameManager.Autosave();
        }

        private void ReleaseAlone()
        {
            Manager.purse.Close(this);
            var amount = Amount;
            // Cleared before the balances move, so listeners that react to the new balance already
            // see nothing left in this change.
            Amount = 0;
            DeferredValue -= amount;
            Value += amount;
        }
    }

    public class DeferredCurrencyChange : DeferredChange
    {
        public DeferredCurrencyChange(IdleTemplateGameManager manager, double amount) : base(manager, amount)
        {
        }

        public DeferredCurrencyChange(DeferredChange link, double amount) : base(link, amount)
        {
        }

        public override double Value
        {
            get => Manager.Currency;
            set => Manager.Currency = value;
        }

        public override double DeferredValue
        {
            get => Manager.DeferredCurrency;
            set => Manager.DeferredCurrency = value;
        }
    }

    public class DeferredHardCurrencyChange : DeferredChange
    {
        public DeferredHardCurrencyChange(IdleTemplateGameManager manager, double amount) : base(manager, amount)
        {
        }

        public DeferredHardCurrencyChange(DeferredChange link, double amount) : base(link, amount)
        {
        }

        public override double Value
        {
            get => Manager.HardCurrency;
            set => Manager.HardCurrency = value;
        }

        public override double DeferredValue
        {
            get => Manager.DeferredHardCurrency;
            set => Manager.DeferredHardCurrency = value;
        }
    }

    public sealed class ScreenCoveredHandle : IDisposable
    {
        /// <summary>
        /// Lets Dispose be called twice. Without it the count would drop twice and report the
        /// screen as free while another cover is still open.
        /// </summary>
        private bool hasEnded;

        public ScreenCoveredHandle(IdleTemplateGameManager parent)
        {
            Parent = parent;
            // Compares the count before it is raised, so only the step from 0 to 1 raises the
            // event; a second overlay stays silent.
            if (parent.screenCovers++ == 0)
                parent.UiHasCoveredScreen?.Invoke(true);
        }

        public IdleTemplateGameManager Parent { get; }

        public void Dispose()
        {
            if (hasEnded)
                return;
            hasEnded = true;
            // Compares the count after it is lowered: 2 to 1 is silent, 1 to 0 reports the screen
            // as free.
            if (--Parent.screenCovers == 0)
                Parent.UiHasCoveredScreen?.Invoke(false);
        }
    }
}
