/*
 * Raises levels for coins or gems, sets them for free, and looks up what is shown of a level. Each
 * purchase reads the cost, throws if the player has too little, and then changes balance and
 * level, logs and raises its event while writes are held back. Levels live in Levels or GemItems,
 * and their table rows come from LevelTables. Because the checks come before the first change, a
 * refused purchase leaves nothing half done.
 */
using System.Globalization;
using Engine;
using Halvik;

namespace Template;

/// <summary>
/// Sells levels. Nobody in here asks whether there is a next level: that is CanUpgrade's question, and callers put it first.
/// Every save waits until a purchase is complete, since those who hear of the price may ask for one.
/// </summary>
internal sealed class Upgrades(IdleTemplateGameManager game, LevelTables tables, Levels levels, GemItems items)
{
    private SaveGameManager Save => game.SaveGameManager;

    public void Buy(IdleUpgrade upgrade, int world, int zone)
    {
        // The cost is fetched before the level rises and reused for the check, the payment and the
        // log, so the three cannot differ.
        var cost = game.GetUpgradeCost(upgrade, world, zone);
        DemandCoins(upgrade, cost);
        int level;
        using (Save.HoldWrites())
        {
            level = levels.Of(upgrade, world, zone) + 1;
            levels.Set(upgrade, world, zone, level);
            // The level is already stored here, so whoever reacts to the new balance meets the new
            // level. The overload for an extra id takes the coins first.
            game.Currency -= cost;
            Tell(upgrade, level, cost);
            game.RaiseUpgradeHasChangedLevel(upgrade, level);
        }
    }

    public void Buy(IdleUpgrade upgrade, string extraId, int world, int zone)
    {
        var cost = game.GetUpgradeCost(upgrade, extraId, world, zone);
        // This upgrade is paid in gems and shared by all worlds; going on would charge coins and
        // raise it in one world.
        if (upgrade == IdleUpgrade.PremiumProductMultiplier)
            throw new InvalidOperationException("Use UpgradePremium for PremiumProductMultiplier");
        DemandCoins(upgrade, cost);
        using (Save.HoldWrites())
        {
            game.Currency -= cost;
            var level = levels.Of(upgrade, extraId, world, zone) + 1;
            levels.Set(upgrade, extraId, world, zone, level);
            Tell(upgrade, level, cost);
            game.RaiseAreaUpgradeHasChangedLevel(upgrade, extraId, level);
        }
    }

    /// <summary>Its level is the same in all worlds, for it was paid with gems.</summary>
    public void BuyPremium(string extraId, int world, int zone)
    {
        const IdleUpgrade premium = IdleUpgrade.PremiumProductMultiplier;
        var cost = game.GetUpgradeCost(premium, extraId, world, zone);
        if (cost > game.HardCurrency)
            throw new InvalidOperationException(Text($"Insufficient hard currency to upgrade: {premium}: have: {game.HardCurrency}: require: {cost}"));
        using (Save.HoldWrites())
        {
            game.HardCurrency -= cost;
            // World 0 serves as the reference: if it stands at 4, every world is set to 5,
            // whatever it held before. The world passed in affects the cost alone.
            var level = levels.Of(premium, extraId, 0, zone) + 1;
            for (var each = 0; each < game.WorldCount; each++)
                levels.Set(premium, extraId, each, zone, level);
            game.LogHardCurrencySink(TemplateAnalyticsManager.ResourceItemType.Upgrade, nameof(IdleUpgrade.PremiumProductMultiplier), cost);
            game.AnalyticsManager.LogIdleUpgrade("Upgrade", nameof(IdleUpgrade.PremiumProductMultiplier), level, cost);
            game.RaiseAreaUpgradeHasChangedLevel(premium, extraId, level);
            Save.Autosave();
        }
    }

    public void Buy(MetaDataStorageIdleHardCurrencyItem item)
    {
        var level = items.Level(item);
        // Levels count from zero, so an item with 5 levels ends at level 4. Unlike the other
        // purchases, this one checks for a next level itself.
        if (level >= item.LevelCount - 1)
            throw new InvalidOperationException($"{item.id} is at its last level");
        var cost = game.GetHardCurrencyItemUpgradeCost(item);
        if (cost > game.HardCurrency)
            throw new InvalidOperationException("Cannot afford this upgrade");
        using (Save.HoldWrites())
        {
            game.HardCurrency -= cost;
            // The new level is computed from the one read before the payment, and the same value
            // goes to the event below.
            items.SetLevel(item, level + 1);
            game.FillPiggyBank(bank => bank.hcUpgrade);
            game.LogHardCurrencySink(TemplateAnalyticsManager.ResourceItemType.Upgrade, item.id, cost);
            game.RaiseHardCurrencyItemHasChangedLevel(item, level + 1);
            Save.Autosave();
        }
    }

    /// <summary>Sets a level for free, as a share of the highest one.</summary>
    public void SetForFree(IdleUpgrade upgrade, string extraId, int world, int zone, float share)
    {
        // With a maximum of 10, a share of .25 gives 2.5 and is rounded to 2, while .75 gives 7.5
        // and becomes 8: halves go to the even number. Shares outside 0 to 1 are clamped, so the
        // level stays within its range.
        var level = (int)MathF.Round(Math.Clamp(share, 0, 1) * levels.Maximum(upgrade, extraId), MidpointRounding.ToEven);
        levels.Set(upgrade, extraId, world, zone, level);
        game.RaiseAreaUpgradeHasChangedLevel(upgrade, extraId, level);
    }

    // ---- What is shown of a level ----

    public double Display(IdleUpgrade upgrade, int level) => tables.Get(upgrade, level).display;

    /// <summary>
    /// Null stands for both a missing row and an empty name, so callers have one case to handle.
    /// </summary>
    public string? DisplayName(IdleUpgrade upgrade, int level) => tables.Find(upgrade, level).Live is { displayName.Length: > 0 } row ? row.displayName : null;

    /// <summary>
    /// Two kinds of row carry a multiplier; for others, or without a row, the result is null rather
    /// than 1.
    /// </summary>
    public double? DisplayMultiplier(IdleUpgrade upgrade, int level) => tables.Find(upgrade, level).Live switch
    {
        MetaDataStorageIdleProduct product => product.displayMultiplier,
        MetaDataStorageIdlePremiumProductMultiplier premium => premium.displayMultiplier,
        _ => null,
    };

    /// <summary>
    /// Null if the row is missing or is not a product, since milestones are read from product rows
    /// alone.
    /// </summary>
    public (int Last, int Next)? Milestones(IdleUpgrade upgrade, int level) =>
        tables.Find(upgrade, level).Live is MetaDataStorageIdleProduct product ? (product.lastMilestone, product.nextMilestone) : null;

    /// <summary>
    /// Having exactly the cost is enough. It must run before the writes are held and anything is
    /// changed.
    /// </summary>
    private void DemandCoins(IdleUpgrade upgrade, double cost)
    {
        if (cost > game.Currency)
            throw new InvalidOperationException(Text($"Insufficient currency to upgrade: {upgrade}: have: {game.Currency}: require: {cost}"));
    }

    /// <summary>
    /// Shared by both coin purchases and called within their hold, after the level is stored and
    /// the coins are taken. It expects the new level, not the old one.
    /// </summary>
    private void Tell(IdleUpgrade upgrade, int level, double cost)
    {
        var name = Enum.GetName(upgrade)!;
        game.LogCurrencySink(TemplateAnalyticsManager.ResourceItemType.Upgrade, name, cost);
        game.AnalyticsManager.LogIdleUpgrade("Upgrade", name, level, cost);
        game.ShowInterstitial(BaseTemplateGameManager.AdvertServedReason.Upgrade);
        game.FillPiggyBank(bank => bank.scUpgrade);
    }

    private static string Text(FormattableString text) => text.ToString(CultureInfo.InvariantCulture);
}
