using Engine;
using Template;

namespace Content.Store;

/// <summary>Everything that is sold for real money. What it costs and is called stands at the store.</summary>
public static class Goods
{
    public static void Register()
    {
        Host.Resources.Register(RuntimeIapConfiguration.ResourcePath, () => DataAsset.Make<RuntimeIapConfiguration>(configuration => configuration.iapList =
        [
            // Used up by having it, so it can be bought again.
            .. Of(IapType.Consumable, "gems1", "gems2", "gems3", "gems4", "coins1", "coins2", "offer_gems", "seasonpass", "iap44"),
            // Lasting goods that every game knows.
            .. Of(IapType.NoAds, "noadverts"),
            .. Of(IapType.Manager, "manager"),
            .. Of(IapType.DoubleMoney, "doublemoney"),
            // Lasting goods of this game, and those that stand in for others while there is a sale.
            .. Of(IapType.NonConsumable, "customise", "mma", "offer_mma", "offer_starter",
                "sale_noadverts", "sale_manager", "sale_doublemoney", "sale_customise", "sale_mma"),
        ]));
        Host.Resources.Register("Managers/TemplateIapManager", () => new SceneObject("TemplateIapManager") { new TemplateIapManager { initialiseWaitTime = 5 } });
    }

    private static IEnumerable<Iap> Of(IapType type, params string[] suffixes) => suffixes.Select(suffix => new Iap { suffix = suffix, type = type });
}
