/*
 * Describes the goods for real money and registers what sells them. One table of products feeds
 * both the store's list and the definitions of the PurchaseManager, and each definition names one
 * of three looks. A look decides which pictures surround the goods and, for gems and coins, which
 * burst flies to a counter. Target marks an element of a panel as such a counter, through the
 * storage that Register sets up, so Register has to come first.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Shapes;
using Currency = Template.BaseTemplateGameManager.CurrencyType;
using Feature = Template.IdleTemplateGameManager.PurchaseFeature;
using IapType = Template.RuntimeIapConfiguration.Iap.IapType;

namespace Content.Store;

/// <summary>Everything that is sold for real money. What it costs and is called stands at the store.</summary>
public static class Goods
{
    /// <summary>Names of the counters that bought gems and coins fly to.</summary>
    public const string GemCounter = "gem", CoinCounter = "coin";

    /// <summary>
    /// These join products to displays: a definition carries one as its displayName, a display as
    /// its id. A new look needs a constant here and an entry in displayList.
    /// </summary>
    private const string Gems = "Gems", Coins = "Coins", Features = "Features";

    /// <summary>
    /// Each row becomes an Iap and a Definition with the same suffix and type, so the two lists
    /// cannot drift apart. Feature is the id of what a purchase unlocks and is filled for
    /// customise, mma and offer_starter. The row of mma, for example, gives a NonConsumable with
    /// the glove as its icon, the look Features and the id of Feature.Mma.
    /// </summary>
    private static readonly (string Suffix, IapType Type, string Icon, string Look, string Feature)[] products =
    [
        // Handed out at once, so they can be bought again.
        ("gems1", IapType.Consumable, "gem", Gems, ""), ("gems2", IapType.Consumable, "gems", Gems, ""),
        ("gems3", IapType.Consumable, "gems", Gems, ""), ("gems4", IapType.Consumable, "chest", Gems, ""),
        ("coins1", IapType.Consumable, "coins", Coins, ""), ("coins2", IapType.Consumable, "safe", Coins, ""),
        ("offer_gems", IapType.Consumable, "chest", Gems, ""), ("seasonpass", IapType.Consumable, "ticket", Features, ""),
        ("iap44", IapType.Consumable, "piggy-bank", Gems, ""),
        // Lasting goods that every game knows.
        ("noadverts", IapType.NoAds, "no-adverts", Features, ""), ("manager", IapType.Manager, "manager", Features, ""),
        ("doublemoney", IapType.DoubleMoney, "coins", Features, ""),
        // Lasting goods of this game, and those that stand in for others while there is a sale.
        ("customise", IapType.NonConsumable, "paint", Features, PurchaseManager.GetEnumId(Feature.Customisation)),
        ("mma", IapType.NonConsumable, "glove", Features, PurchaseManager.GetEnumId(Feature.Mma)),
        ("offer_mma", IapType.NonConsumable, "glove", Features, ""),
        ("offer_starter", IapType.NonConsumable, "chest", Features, PurchaseManager.GetEnumId(Feature.StarterPack)),
        ("sale_noadverts", IapType.NonConsumable, "no-adverts", Features, ""), ("sale_manager", IapType.NonConsumable, "manager", Features, ""),
        ("sale_doublemoney", IapType.NonConsumable, "coins", Features, ""), ("sale_customise", IapType.NonConsumable, "paint", Features, ""),
        ("sale_mma", IapType.NonConsumable, "glove", Features, ""),
    ];

    /// <summary>
    /// Nothing is built yet: each registration holds a function that makes its object when the
    /// resource is asked for.
    /// </summary>
    public static void Register()
    {
        Host.Resources.Register(RuntimeIapConfiguration.ResourcePath, () => DataAsset.Make<RuntimeIapConfiguration>(configuration =>
            configuration.iapList = [.. products.Select(product => new RuntimeIapConfiguration.Iap { suffix = product.Suffix, type = product.Type })]));
        Host.Resources.Register("Managers/TemplateIapManager", () => new SceneObject("TemplateIapManager") { new TemplateIapManager { initialiseWaitTime = 5 } });
        Host.Resources.Register("Managers/PurchaseManager", () => new SceneObject("PurchaseManager")
        {
            new PurchaseManager
            {
                // Here displayName is not a text for the player but the key of a look, such as
                // Gems, and has to match an id in displayList below.
                definitionList = [.. products.Select(product => new PurchaseManager.Definition
                {
                    type = product.Type, iapSuffix = product.Suffix, icon = product.Icon, displayName = product.Look, id = product.Feature,
                })],
                currencyList = [new() { name = PurchaseManager.GetEnumId(Currency.Hard), textPrefix = "+" }, new() { name = PurchaseManager.GetEnumId(Currency.Soft), textPrefix = "+" }],
                displayList =
                [
                    Look(Gems, "gem", Flight("gem", ["ui-gem"]), GemCounter), Look(Coins, "coin", Flight("coin", ["ui-coin-1", "ui-coin-2", "ui-coin-3"]), CoinCounter), Look(Features, "star"),
                ],
            },
        });
        Host.Resources.Register(UiDataPanelPurchaseEffects.Storage, () =>
        {
            // Target finds this storage by the same key and takes its rect node with Single, so
            // the panel must hold exactly one UiDataStorageNodeRectTransform. None or a second one
            // would make Target throw.
            var shared = PanelScenes.Storage(new UiDataPanelPurchaseEffects());
            shared.globalData = shared.persistentData = true;
            return shared;
        });
    }

    /// <summary>Makes an element of any panel the place where bought gems or coins fly to.</summary>
    public static UiRectTransformPopulator Target(string counter) => new()
    {
        id = counter, unregisterWhenDisabled = true,
        rectTransformData = Host.Resources.Get<UiDataStorageAsset>(UiDataPanelPurchaseEffects.Storage)!.GetDataStorageList<UiDataStorageNode>().OfType<UiDataStorageNodeRectTransform>().Single(),
    };

    /// <summary>
    /// Scattered runs twice so that the purchase and the success each get boxes of their own. The
    /// targets are the counter names given to Target: the look of coins lists "coin", which
    /// Target(CoinCounter) registers. Features passes neither effect nor targets, so nothing flies
    /// for it.
    /// </summary>
    private static PurchaseManager.Display Look(string id, string around, PurchaseManagerEffect? effect = null, params string[] targets) => new()
    {
        id = id, purchasePrefab = Scattered(around), successPrefab = Scattered(around),
        collectEffect = new() { effect = effect, targetIdList = [.. targets] },
        text = new()
        {
            purchaseTitle = "loc_iap_purchase_title", purchaseBody = "loc_iap_purchase_body",
            successTitle = "loc_iap_success_title", successBody = "loc_iap_success_body", successButton = "loc_iap_success_button",
        },
    };

    /// <summary>Small ones to the left and right of what is bought.</summary>
    private static Box Scattered(string sprite) => new("Around")
    {
        Icon(sprite, Rect.Centre(56, 56, -128, 22)), Icon(sprite, Rect.Centre(56, 56, 128, 22)),
        Icon(sprite, Rect.Centre(76, 76, -176, -22)), Icon(sprite, Rect.Centre(76, 76, 176, -22)),
    };

    /// <summary>
    /// The sprite's name also serves as the kind by which Arrivals finds the counter to swell. A
    /// new flight therefore needs a sprite and a counter of the same name, as "gem" and "coin"
    /// have. The sounds are played in turn, one for each piece that arrives.
    /// </summary>
    private static PurchaseManagerEffect Flight(string sprite, string[] sounds)
    {
        // The box itself is dropped, as the caller wants the effect inside it. The order of the
        // children matters: burst and counter must be set by As before the effect takes them.
        _ = new Box("Flight of " + sprite)
        {
            new SpriteBurst { sprites = [sprite], size = 54, seconds = 4, speed = 420, startsAt = .3f }.As(out var burst),
            new Arrivals { burst = burst, kind = sprite, clips = sounds },
            new Box("Counter", Rect.Centre(10, 10)).As(out var counter),
            new PurchaseManagerEffect { particleSystem = burst, forceField = counter }.As(out var effect),
        };
        return effect;
    }
}
