/*
 * Lets goods be bought without a running game. The scene services-purchase holds only
 * PurchaseInitialiser, which names the counter scene as its assets and acquires the managers. When
 * loading is complete, it hands the PurchaseManager to PurchaseCounter.Begin, which must come
 * before any call of Buy. From then on the buttons made in Build call Buy, and FrameHook lets both
 * counters run towards the amounts that the manager reports.
 */
using Content.Store;
using Engine;
using Halvik;
using Halvik.Ui;
using Template;
using static Content.Shapes;
using Currency = Template.BaseTemplateGameManager.CurrencyType;

namespace Content.Services;

/// <summary>Buys packs and lasting goods, with two counters to fly to.</summary>
public static class PurchaseScene
{
    /// <summary>
    /// Without a currency a row is a lasting good: Buy then takes the plain purchase and leaves the
    /// amount unused.
    /// </summary>
    private static readonly (string Words, string Product, Currency? Currency, double Amount)[] goods =
    [
        ("550", "gems2", Currency.Hard, 550), ("2,600", "gems4", Currency.Hard, 2600), ("loc_iap_store_coins", "coins1", Currency.Soft, 4_820_000),
        ("loc_idle_customization_iap_title", "customise", null, 0), ("loc_idle_no_adverts_title", "noadverts", null, 0),
    ];

    public static void Register()
    {
        Host.Scenes.Register("services-purchase", "Buys from the store: at once, later, or not at all", () => new SceneObject("Purchase")
        {
            new PurchaseInitialiser(),
        });
        Host.Scenes.Register("services-purchase-counter", "", Build);
    }

    private static SceneObject Build()
    {
        var shop = new PurchaseCounter();
        var shelf = new Seat("Shelf", Rect.Bottom(96, 60, 40), Rect.BottomCentre(440, 560, 60))
        {
            new GridGroup { spacing = new(16) }.As(out var grid), new GridForWindow { grid = grid, wide = new(224, 84), tall = new(440, 84), wideColumns = 5, tallColumns = 1 },
        };
        foreach (var (words, product, currency, amount) in goods)
        {
            shelf.Add(Button(words, currency == Currency.Hard ? Colours.Gems : Colours.Buy, Rect.Fill(), out var press, currency == Currency.Hard ? "gem" : null, 26));
            // The loop's variables are new in each round, so each button keeps its own product.
            press.Clicked += () => shop.Buy(product, currency, amount);
        }
        return new Box("Counter")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            Page(Colour.Hex("#8A4BE0")),
            Counter("gem", Rect.TopLeft(40, 30, 200, 40), out shop.gems), Counter("coin", Rect.TopRight(40, 30, 220, 40), out shop.coins),
            shelf, shop,
        };
    }
}

/// <summary>The managers that a purchase needs, and no game.</summary>
public class PurchaseInitialiser : SceneInitialiser
{
    public override SaveGameManager? SaveGameManager => GetManager<SaveGameManager>();

    protected override void OnInitialise()
    {
        // Must be the same name under which Register lists Build, or the counter isn't found. It
        // is set before the base method runs.
        assetSceneName = "services-purchase-counter";
        base.OnInitialise();
        AcquireManager<SaveGameManager>();
        var texts = AcquireManager<TemplateDataManager>();
        var ui = AcquireManager<TemplateUiManager>();
        // Needs the texts, so their manager is acquired before this.
        ui.SetDataMananger(texts);
        AcquireManager<UiSoundManager>();
        AcquireManager<TemplateAnalyticsManager>();
        AcquireManager<TemplateIapManager>().Populate();
        AcquireManager<PurchaseManager>();
    }

    protected override void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
        base.OnAssetLoadingComplete(scene);
        // Relies on the loaded scene for the counter and on OnInitialise for the manager; neither
        // may be missing here.
        Host.Scenes.Find<PurchaseCounter>()!.Begin(GetManager<PurchaseManager>()!);
    }
}

/// <summary>Shows what the player owns, and asks the store.</summary>
public class PurchaseCounter : Component
{
    [Needed] public Label gems = null!, coins = null!;

    private const double CountSeconds = .5;

    /// <summary>
    /// Null until Begin has run; until then FrameHook leaves the counters alone.
    /// </summary>
    private PurchaseManager? purchases;
    private double shownGems, shownCoins;

    public void Begin(PurchaseManager manager)
    {
        purchases = manager;
        // The counters' icons are where bought things arrive.
        gems.Object.Parent!.ChildNamed("Icon")!.Add(Goods.Target(Goods.GemCounter));
        coins.Object.Parent!.ChildNamed("Icon")!.Add(Goods.Target(Goods.CoinCounter));
        manager.Initialise(_ => null);
        // One purchase starts by itself, with the same values as the first row of goods.
        Buy("gems2", Currency.Hard, 550);
    }

    public void Buy(string product, Currency? currency, double amount)
    {
        // The store's name for a product is the configured identifier, a dot and the short name,
        // so "gems2" ends up as the last part.
        var iap = RuntimeIapConfiguration.GetInstance()!.IapIdentifier + "." + product;
        if (currency is { } kind)
            purchases!.PurchaseCurrency(iap, true, kind, amount, null, "sample");
        else
            purchases!.Purchase(iap, true, null, "sample");
    }

    protected override void FrameHook()
    {
        if (purchases.Live is not { } manager)
            return;
        Count(gems, ref shownGems, manager.GetCurrency(Currency.Hard, 0));
        Count(coins, ref shownCoins, manager.GetCurrency(Currency.Soft, 0));
    }

    private static void Count(Label label, ref double shown, double amount)
    {
        var left = amount - shown;
        // Each frame covers a share of what is left, 8 times its length in seconds: at 1/80 second
        // a way of 550 begins with a step of 55. The limit of 1 stops a long frame from
        // overshooting, and a gap below 1 is closed at once, since shares alone would never quite
        // arrive.
        shown = Math.Abs(left) < 1 ? amount : shown + left * Math.Min(1, Host.Clock.UnscaledDelta * 4 / CountSeconds);
        label.text = UiManager.ShortValue(Math.Floor(shown));
    }
}
