/*
 * Works out what the next level of an upgrade or gem item costs, and whether the player can pay
 * for it. An upgrade's price starts from the cost in the row of the level to be left. It is then
 * multiplied by factors for area or class, world and zone, by what the game itself adds, and by
 * the discount in Levels. The CanUpgrade methods ask Levels whether a level is left, then compare
 * the matching price with the balance. Nothing is kept between calls, so a price follows the
 * levels and the world at once.
 */
using Engine;

namespace Template;

/// <summary>
/// What the next level costs. Gem items and daily rewards change only prices without an extra id, not those of areas and classes.
/// As in the formulas, each product runs from left to right.
/// </summary>
internal sealed class Costs(IdleTemplateGameManager game, LevelTables tables, Levels levels, GemItems items)
{
    public double Of(IdleUpgrade upgrade, int world, int zone)
    {
        // Comes first, so an upgrade that ModifierOf does not list, such as
        // PremiumProductMultiplier, throws before any table is read.
        var modifier = ModifierOf(upgrade);
        // A row holds the price of leaving its level. With a row cost of 200, a gem item factor of
        // 0.5, a world factor of 3, a discount of 0.9 and all else 1, the price is 200 * 0.5 * 3 *
        // 0.9 = 270.
        return tables.Get(upgrade, levels.Of(upgrade, world, zone)).cost * items.Multiplier(modifier)
            * WorldFactor(upgrade, world) * ZoneFactor(upgrade, zone) * game.GetGameCostMuliplier(upgrade, world, zone)
            * game.GetDailyRewardMultiplier(modifier) * levels.CostDiscount;
    }

    /// <summary>
    /// World and zone choose the level even for classes, but a class price takes no world, zone or
    /// game factor. Only the premium price is rounded, and halves go to the even number: 12.5
    /// becomes 12, and 13.5 becomes 14.
    /// </summary>
    public double Of(IdleUpgrade upgrade, string extraId, int world, int zone)
    {
        var cost = tables.Get(upgrade, levels.Of(upgrade, extraId, world, zone)).cost;
        cost = upgrade is IdleUpgrade.CharacterClassValue or IdleUpgrade.CharacterClassRate
            ? cost * ClassFactor(upgrade, extraId) * levels.CostDiscount
            : cost * AreaFactor(upgrade, extraId) * WorldFactor(upgrade, world) * ZoneFactor(upgrade, zone)
                * game.GetGameCostMuliplier(upgrade, extraId, world, zone) * levels.CostDiscount;
        // Nobody has half a gem, so this price is paid as it is shown.
        return upgrade == IdleUpgrade.PremiumProductMultiplier ? Math.Round(cost, MidpointRounding.ToEven) : cost;
    }

    /// <summary>The price of leaving that level, whatever the present one is.</summary>
    public double From(IdleUpgrade upgrade, string extraId, int level)
    {
        // The level comes from the caller and not from Levels, while world and zone are the
        // present ones. The extra id reaches only the game's own multiplier. Upgrades that
        // ModifierOf does not list throw here.
        var modifier = ModifierOf(upgrade);
        return tables.Get(upgrade, level).cost * items.Multiplier(modifier)
            * WorldFactor(upgrade, game.World) * ZoneFactor(upgrade, game.Zone) * game.GetGameCostMuliplier(upgrade, extraId, game.World, game.Zone)
            * game.GetDailyRewardMultiplier(modifier) * levels.CostDiscount;
    }

    /// <summary>
    /// At the last level this still gives that row's cost, so whether another level can be bought
    /// has to be asked separately.
    /// </summary>
    public double Of(MetaDataStorageIdleHardCurrencyItem item) => item.levelList[items.Level(item)].cost;

    /// <summary>
    /// With ignoreCost this asks only whether a level is left.
    /// </summary>
    public bool CanUpgrade(IdleUpgrade upgrade, int world, int zone, bool ignoreCost)
    {
        var hasNext = levels.Of(upgrade, world, zone) < levels.Maximum(upgrade);
        // The price is worked out only when a level is left and the cost matters, so with
        // ignoreCost ModifierOf is never reached. A balance equal to the price is enough.
        return hasNext && (ignoreCost || Of(upgrade, world, zone) <= game.Currency);
    }

    /// <summary>
    /// The maximum can depend on the extra id, so it is asked for with the same id as the level.
    /// </summary>
    public bool CanUpgrade(IdleUpgrade upgrade, string extraId, int world, int zone, bool ignoreCost)
    {
        var hasNext = levels.Of(upgrade, extraId, world, zone) < levels.Maximum(upgrade, extraId);
        // Premium levels are compared with gems, all others with coins. The gem price is already
        // rounded here, so a computed 12.5 can be bought with 12.
        return hasNext && (ignoreCost
            || Of(upgrade, extraId, world, zone) <= (upgrade == IdleUpgrade.PremiumProductMultiplier ? game.HardCurrency : game.Currency));
    }

    // ---- Factors ----

    public static IdleModifier ModifierOf(IdleUpgrade upgrade) => upgrade switch
    {
        IdleUpgrade.InputRate => IdleModifier.InputRateCost,
        IdleUpgrade.InputCapacity1 => IdleModifier.InputCapacity1Cost,
        IdleUpgrade.Input3Rate => IdleModifier.Input3RateCost,
        IdleUpgrade.Input3Capacity1 => IdleModifier.Input3Capacity1Cost,
        IdleUpgrade.Input3Modifier => IdleModifier.Input3ModifierCost,
        IdleUpgrade.Product => IdleModifier.ProductCost,
        IdleUpgrade.ProcessingRate => IdleModifier.ProcessingRateCost,
        IdleUpgrade.ProcessingCapacity1 => IdleModifier.ProcessingCapacity1Cost,
        IdleUpgrade.ProcessingCapacity2 => IdleModifier.ProcessingCapacity2Cost,
        IdleUpgrade.RaidHQCapacity => IdleModifier.RaidHQCapacityCost,
        IdleUpgrade.RaidHQPowerBonus => IdleModifier.RaidHQPowerBonusCost,
        IdleUpgrade.InputCapacity2 => IdleModifier.InputCapacity2Cost,
        IdleUpgrade.OutputRate => IdleModifier.OutputRateCost,
        IdleUpgrade.OutputCapacity1 => IdleModifier.OutputCapacity1Cost,
        IdleUpgrade.OutputCapacity2 => IdleModifier.OutputCapacity2Cost,
        IdleUpgrade.DeliveryRate => IdleModifier.DeliveryRateCost,
        IdleUpgrade.DeliveryCapacity1 => IdleModifier.DeliveryCapacity1Cost,
        IdleUpgrade.DeliveryCapacity2 => IdleModifier.DeliveryCapacity2Cost,
        _ => throw new NotImplementedException($"{upgrade} has a price only for an area, class or boat."),
    };

    /// <summary>
    /// The bus stop gets 1 before any table is asked, so it needs no row there. For the rest, the
    /// upgrade decides whether the id is looked up as a gate, an area or a class. Of sends class
    /// upgrades to ClassFactor instead.
    /// </summary>
    public double AreaFactor(IdleUpgrade upgrade, string extraId) => extraId == nameof(AreaId.BusStop) ? 1 : upgrade switch
    {
        IdleUpgrade.Input3Rate => GateOf(extraId).inputRateCost,
        IdleUpgrade.Input3Capacity1 => GateOf(extraId).inputCapacityCost,
        IdleUpgrade.Product => tables.Area(extraId).productCostMultiplier,
        IdleUpgrade.ProcessingRate => tables.Area(extraId).processingCostMultiplier,
        IdleUpgrade.ProcessingCapacity1 => tables.Area(extraId).processingCapacity1CostMultiplier,
        IdleUpgrade.ProcessingCapacity2 => tables.Area(extraId).processingCapacity2CostMultiplier,
        IdleUpgrade.CharacterClassValue => tables.Class(extraId).productValueCostMultiplier,
        IdleUpgrade.CharacterClassRate => tables.Class(extraId).processingRateCostMultiplier,
        IdleUpgrade.PremiumProductMultiplier => tables.Area(extraId).premiumProductMultiplier,
        _ => 1,
    };

    /// <summary>
    /// Throws for other upgrades, where AreaFactor would give 1.
    /// </summary>
    public double ClassFactor(IdleUpgrade upgrade, string classId) => upgrade switch
    {
        IdleUpgrade.CharacterClassValue => tables.Class(classId).productValueCostMultiplier,
        IdleUpgrade.CharacterClassRate => tables.Class(classId).processingRateCostMultiplier,
        _ => throw new ArgumentException($"{upgrade} is not a character class upgrade."),
    };

    /// <summary>
    /// The world's row counts even if there is only one world, unlike that of a single zone below.
    /// </summary>
    public double WorldFactor(IdleUpgrade upgrade, int world) => Factor(upgrade, tables.Worlds[world]);
    public double ZoneFactor(IdleUpgrade upgrade, int zone) => tables.Zones.Count > 1 ? Factor(upgrade, tables.Zones[zone]) : 1;

    /// <summary>
    /// An upgrade without an arm, such as Input3Rate, gives 1 and keeps its price in every world
    /// and zone. A new cost column has no effect until it gets an arm here.
    /// </summary>
    public static double Factor(IdleUpgrade upgrade, MetaDataStorageIdleModifier modifier) => upgrade switch
    {
        IdleUpgrade.InputRate => modifier.inputRateCostMultiplier,
        IdleUpgrade.InputCapacity1 => modifier.inputCapacity1CostMultiplier,
        IdleUpgrade.InputCapacity2 => modifier.inputCapacity2CostMultiplier,
        IdleUpgrade.Product => modifier.productCostMultiplier,
        IdleUpgrade.ProcessingRate => modifier.processingCostMultiplier,
        IdleUpgrade.ProcessingCapacity1 => modifier.processingCapacity1CostMultiplier,
        IdleUpgrade.ProcessingCapacity2 => modifier.processingCapacity2CostMultiplier,
        IdleUpgrade.OutputRate => modifier.outputRateCostMultiplier,
        IdleUpgrade.OutputCapacity1 => modifier.outputCapacity1CostMultiplier,
        IdleUpgrade.OutputCapacity2 => modifier.outputCapacity2CostMultiplier,
        IdleUpgrade.DeliveryRate => modifier.deliveryRateCostMultiplier,
        IdleUpgrade.DeliveryCapacity1 => modifier.deliveryCapacity1CostMultiplier,
        IdleUpgrade.DeliveryCapacity2 => modifier.deliveryCapacity2CostMultiplier,
        _ => 1,
    };

    /// <summary>
    /// Without a row the price fails with the name of the area, instead of being worked out without
    /// the gate's factor.
    /// </summary>
    private MetaDataStorageIdleInput3Modifier GateOf(string areaId) =>
        tables.Gate(areaId).Live ?? throw new KeyNotFoundException($"\"Input 3 Modifier\" has no row for {areaId}.");
}
