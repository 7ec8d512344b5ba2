/*
 * Fills a desk with cards through which the services and the game's managers can be tried by hand.
 * Begin must be called first with the game's manager: it adds the cards, each with a function for
 * its text and its named actions. From then on FrameHook renews the counters, the heading and the
 * cards five times a second. Actions report back through Note, whose last words take the heading's
 * place, and the state functions read the managers afresh at each look.
 */
using Content.Reports;
using Engine;
using Game.Services;
using Halvik;
using Halvik.Ui;
using Halvik.Utilities.Adverts;
using Template;
using Service = Game.Services.StandIn;
using Currency = Template.BaseTemplateGameManager.CurrencyType;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;

namespace Content.Services;

/// <summary>Puts a card on the desk for each service, and keeps what they say true.</summary>
public class ServicesDesk : Component
{
    private const double SecondsBetweenLooks = .2;

    [Needed] public Box cards = null!;
    [Needed] public Label gems = null!, coins = null!, heading = null!;

    private readonly List<ServiceCard> all = [];
    private ServicesGameManager game = null!;
    /// <summary>
    /// Empty until the first note. Nothing clears it later, so the heading then keeps the latest
    /// note.
    /// </summary>
    private string last = "";
    /// <summary>
    /// Starts at the full interval, so the first frame after the game has begun already shows the
    /// figures.
    /// </summary>
    private double sinceLook = SecondsBetweenLooks;

    private Outside World => Outside.Here;
    private PurchaseManager Purchases => game.PurchaseManager;

    public void Begin(ServicesGameManager manager)
    {
        // The actions and state functions below read this field when they run, so it has to be set
        // before any card is shown or pressed.
        game = manager;
        // The counter's icon is found by name next to the label, so renaming "Icon" in the tree
        // would break this line.
        gems.Object.Parent!.ChildNamed("Icon")!.Add(Store.Goods.Target(Store.Goods.GemCounter));
        coins.Object.Parent!.ChildNamed("Icon")!.Add(Store.Goods.Target(Store.Goods.CoinCounter));

        Add("video", "Adverts", World.Adverts, Adverts,
            ("Load", game.RequestAdverts), ("Watch", Watch), ("Between", () => game.ShowInterstitial(Reason.CloseMenu, () => Note("The film between two pages is over."), Note)),
            ("Banner", () => game.BannerVisible = !game.BannerVisible), ("Move it", MoveBanner), ("Debugger", game.AdvertManager.ShowDebugger));
        // Settle, Drop and Refund walk over a copy made by ToList, so a product that leaves the
        // collection on the way does not upset the loop.
        Add("cart", "Store", World.Store, StoreState,
            ("550 gems", () => Purchases.PurchaseCurrency(Product("gems2"), true, Currency.Hard, 550, null, "desk")),
            ("Coins", () => Purchases.PurchaseCurrency(Product("coins1"), true, Currency.Soft, 4_820_000, null, "desk")),
            ("No adverts", () => game.Purchase(Product("noadverts"), true, null, "desk")),
            ("Settle", () => World.Store.Promised.ToList().ForEach(World.Store.Settle)), ("Drop", () => World.Store.Promised.ToList().ForEach(World.Store.Drop)),
            ("Refund", () => World.Store.Paid.ToList().ForEach(World.Store.Refund)));
        // No service stands behind this card, so it gets no answer chips. Its first two actions
        // let time pass instead: 3600 seconds and 86400.
        Add("calendar", "Sales", null, Sales, ("An hour on", () => Host.Sleep(3600)), ("A day on", () => Host.Sleep(86400)), ("News", () => game.ShowChangelog(null)));
        Add("check", "Consent", World.Consent, Consent,
            ("Settings", () => game.ShowGdprSettings(null)), ("California", () => game.ShowCcpa(null)), ("Region", ChangeRegion), ("Policy", () => game.TemplateInitialiser.ShowPrivacyPolicy(Host.Device.Product, "Close")));
        Add("cloud", "Cloud", World.SavedGames, Cloud,
            ("Other copy", OfferCopy), ("Adopt", () => Decide(game.TemplateSaveGameManager.ReplaceGame)), ("Refuse", () => Decide(game.TemplateSaveGameManager.RejectGame)));
        Add("chat", "Facebook", World.Facebook, Facebook,
            ("Log in", () => game.FacebookManager.Login(FacebookManager.LoginOption.Profile, success => Note(success ? "Logged in." : "Not logged in."))));
        Add("news", "Reports", World.Firebase, Reports, ("Report", () => game.AnalyticsManager.LogDesignEvent("Desk", "Pressed")), ("Board", ReportsBoard.Toggle));
        Add("flag", "Phone", World.Identity, Phone,
            ("Picture", () => game.TemplateInitialiser.ScreenCaptureManager.CaptureScreenshot("desk", path => Note("Written to " + path), () => Note("The picture failed."))),
            ("Away", World.LeaveAndReturn), ("Pauses", () => World.PausesGame = !World.PausesGame),
            ("Message", () => game.ShowMessage("loc_shared_no_connection_title", "Somebody has painted the tank pink.", "loc_shared_ok")), ("Busy", Wait), ("Restart", game.RestartTemplate));
        Add("chest", "Save", null, Save, ("Save now", game.SaveGameManager.Save));
    }

    protected override void FrameHook()
    {
        // The time is added inside the condition, and only once the game has begun, as the left
        // side is tested first.
        if (!Play.Here.HasBegun || (sinceLook += Host.Clock.UnscaledDelta) < SecondsBetweenLooks)
            return;
        sinceLook = 0;
        gems.text = UiManager.ShortValue(Purchases.GetCurrency(Currency.Hard, 0));
        coins.text = UiManager.ShortValue(Purchases.GetCurrency(Currency.Soft, 0));
        heading.text = last.Length > 0 ? last : $"{game.TemplateInitialiser.Segment}, {game.TemplateInitialiser.VersionText}";
        foreach (var card in all)
            card.Show();
    }

    private void Add(string icon, string title, Service? service, Func<string> state, params (string Words, Action Press)[] actions)
    {
        var card = ServiceCard.Build(icon, title, service, state, actions);
        cards.Add(card);
        // Kept apart from the box, so that FrameHook can call Show without searching the tree.
        all.Add(card.Get<ServiceCard>()!);
    }

    private void Note(string what) => last = what;

    /// <summary>
    /// The inverse of Short: the identifier, a dot and "gems2" make the full product name, and
    /// Short gives back "gems2". A name without a dot passes through Short unchanged, as
    /// LastIndexOf gives -1.
    /// </summary>
    private static string Product(string suffix) => RuntimeIapConfiguration.GetInstance()!.IapIdentifier + "." + suffix;

    private static string Short(string product) => product[(product.LastIndexOf('.') + 1)..];

    // ---- What the cards say and do ----

    private string Adverts() =>
        $"Ready: {game.AdvertManager.Ready}. Loaded: {string.Join(", ", Enum.GetValues<AdType>().Where(game.AdvertManager.HasAdvert))}. Watched today: {game.AdvertManager.DailyVideoRewardCount.GetValueOrDefault(0)}.";

    private void Watch()
    {
        // False means that no film was started, so none of the three callbacks can be counted on
        // to say so.
        if (!game.ShowVideoReward(Reason.Bonus, () => Note("Watched to the end: here is the reward."), () => Note("Closed early: no reward."), Note, "desk"))
            Note("There is no film to watch.");
    }

    private void MoveBanner()
    {
        // The position comes from this desk's own flag, not from the manager. The flag starts as
        // false, so the first press moves the banner to the top.
        game.AdvertManager.SetBannerPosition(isBannerOnTop ? BannerPosition.Bottom : BannerPosition.Top);
        isBannerOnTop = !isBannerOnTop;
    }

    private bool isBannerOnTop;

    private string StoreState() =>
        $"Open: {game.IapManager.Initialised}. Paid: {List(World.Store.Paid)}. To be paid: {List(World.Store.Promised)}.";

    private static string List(IEnumerable<string> products) => string.Join(", ", products.Select(Short).DefaultIfEmpty("nothing"));

    private string Sales()
    {
        // Sales are asked for one by one at each look, so moving the clock with the buttons shows
        // here by itself. The end is in seconds from the Unix epoch and is added only when the
        // game knows one.
        var running = game.SaleIapMap.Keys.Where(game.SaleActive).ToList();
        return running.Count == 0
            ? $"No sale on {Host.Clock.Local:ddd d MMM}."
            : $"{Host.Clock.Local:ddd d MMM}: {string.Join(", ", running)}" + (game.ActiveSaleEndTime(out var end) ? $", until {DateTime.UnixEpoch.AddSeconds(end):ddd d MMM, HH:mm}." : ".");
    }

    private string Consent() =>
        $"{Locale.Region}. Europe's rules: {game.GdprApplicable}, California's: {game.CcpaApplicable}. Asked: {game.CompletedGdpr}. Reports: {game.AcceptedGdprAnalytics}, personal adverts: {game.AcceptedGdprAds}.";

    private void ChangeRegion()
    {
        string[] regions = ["US", "DE", "JP"];
        // Goes from US to DE to JP and back. A region outside the list has index -1, so the next
        // one is US.
        Host.Device.Region = regions[(Array.IndexOf(regions, Locale.Region) + 1) % regions.Length];
        Note("The next start asks again, if the rules there want it.");
    }

    /// <summary>
    /// The copy waiting for a decision. While it is null, Adopt and Refuse do nothing.
    /// </summary>
    private TemplateSaveGameManager.Game? offered;

    private string Cloud() => offered is { } copy ? $"Offered: {copy.Name}, {copy.Keys.Count()} entries." : $"Asked for a copy: {game.TemplateSaveGameManager.PlatformInitialised}. None has come.";

    private void OfferCopy()
    {
        // Registered before the load is asked for, so that the action is in place when the copy
        // comes.
        game.TemplateSaveGameManager.RegisterGameLoadedAction(copy => offered = copy);
        game.TemplateSaveGameManager.DebugFakeLoad = true;
    }

    private void Decide(Action<TemplateSaveGameManager.Game> decision)
    {
        // Adopt and Refuse both pass here. The offer is forgotten afterwards, so one copy cannot
        // be decided on twice.
        if (offered is { } copy)
            decision(copy);
        offered = null;
    }

    private string Facebook() =>
        $"Logged in: {(game.FacebookManager.LoggedIn ? game.FacebookManager.Username : "nobody")}. May track: {World.Facebook.TrackingEnabled}. Limits: {string.Join(", ", World.Facebook.DataProcessingOptions.DefaultIfEmpty("none"))}.";

    /// <summary>
    /// The last four, with the newest on top. Each is cut to 42 characters, and Math.Min keeps a
    /// shorter line whole, where the range alone would throw.
    /// </summary>
    private string Reports() => string.Join('\n', World.Firebase.Events.TakeLast(4).Reverse().Select(one => one.ToString()).Select(line => line[..Math.Min(line.Length, 42)]));

    private string Phone() => $"{Host.Device.Platform} {Host.Device.Model}, {Locale.Identifier}. Reminders: {Host.Device.Notifications.Waiting.Count}. Films and sheets pause the game: {World.PausesGame}.";

    private string Save()
    {
        var keys = game.TemplateSaveGameManager.AdvancedKeys.ToList();
        // The count is of all the keys, but only the last twelve are named, to suit the room on a
        // card.
        return $"{keys.Count} entries: {string.Join(", ", keys.TakeLast(12))}";
    }

    private void Wait()
    {
        var busy = game.SetBusy(false, "loc_worlds_loading_message");
        // Whatever SetBusy returned ends the busy state when disposed, so this must follow, here
        // after two seconds.
        CallLater(busy.Dispose, 2);
    }

    private void CallLater(Action what, double seconds) => Run(After(what, seconds));

    private static System.Collections.IEnumerator After(Action what, double seconds)
    {
        // Written with Engine in front because this class has its own method called Wait, which
        // would be found first.
        yield return Engine.Wait.Real(seconds);
        what();
    }
}
