/*
 * Turns levels into the numbers the game runs on: times, rates, capacities, pay and yield. Each
 * method asks Levels for the present level, reads that row in LevelTables, and applies gem items,
 * daily rewards and whichever area, world, zone and game factors belong to that number. Volume
 * joins rate and capacity, and Yield multiplies it by the pay of a product. The largest double and
 * the largest int stand outside the arithmetic and are passed on unchanged by Time, Rate and the
 * private Capacity.
 */
using Halvik;

namespace Template;

/// <summary>
/// What the present levels mean: seconds, capacities, and what a soldier pays.
/// The order of the factors decides about the last digits, and two places must never disagree about one number:
/// each product runs from left to right.
/// </summary>
internal sealed class Formulas(IdleTemplateGameManager game, LevelTables tables, Levels levels, GemItems items)
{
    /// <summary>
    /// Both are read through Buff, where a missing entry counts as 1 and leaves the pay as it is.
    /// </summary>
    private const string EventBuffKey = "EventDurationGoldBuffsKey";
    private const string PermanentBuffKey = "PermanentGoldBuffsKey";

    // ---- Times and rates ----

    public double Time(IdleUpgrade upgrade, int world, int zone)
    {
        var time = tables.Time(upgrade, levels.Of(upgrade, world, zone));
        // The largest double is returned untouched, because a division would turn it into another
        // number that no longer compares equal. Otherwise better multipliers shorten the time: 10
        // s with an item factor of 2 and a daily factor of 1.25 gives 10 / 2.5 = 4 s.
        return time == double.MaxValue ? time : time / (items.Multiplier(upgrade) * game.GetDailyRewardMultiplier(upgrade));
    }

    /// <summary>
    /// The area's factor divides first, then the product of the other two: 12 s with 1.5 for the
    /// area and 2 for items gives 8 and then 4 s.
    /// </summary>
    public double Time(IdleUpgrade upgrade, string extraId, int world, int zone)
    {
        var time = tables.Time(upgrade, levels.Of(upgrade, extraId, world, zone));
        return time == double.MaxValue
            ? time
            : time / AreaFactor(upgrade, extraId) / (items.Multiplier(upgrade) * game.GetDailyRewardMultiplier(upgrade));
    }

    /// <summary>
    /// The area only chooses the level; its own rate multiplier is not part of this number, though
    /// Time does use it. Unless the table gives the largest double, an upgrade that RateFactor does
    /// not list can throw here.
    /// </summary>
    public double Rate(IdleUpgrade upgrade, string areaId, int world, int zone)
    {
        var rate = tables.Rate(upgrade, levels.Of(upgrade, areaId, world, zone));
        return rate == double.MaxValue
            ? rate
            : rate * items.Multiplier(upgrade) * WorldRateFactor(upgrade, world) * ZoneRateFactor(upgrade, zone)
                * game.GetGameRateMuliplier(upgrade, world, zone) * game.GetDailyRewardMultiplier(upgrade);
    }

    // ---- Capacities ----

    public int Capacity(IdleUpgrade upgrade, int world, int zone) => Capacity(upgrade, levels.Of(upgrade, world, zone), world, zone);

    public int Capacity(IdleUpgrade upgrade, string extraId, int world, int zone) =>
        Capacity(upgrade, levels.Of(upgrade, extraId, world, zone), world, zone);

    /// <summary>
    /// Uses the present world and zone, and limits the processing capacities to the area's maximum:
    /// a level worth 7 in an area with a maximum of 5 gives 5. The limit also holds when the table
    /// gives no amount.
    /// </summary>
    public int AreaCapacity(IdleUpgrade upgrade, AreaId areaId)
    {
        switch (upgrade)
        {
            case IdleUpgrade.InputCapacity1:
                return Capacity(upgrade, AreaNames.Of(areaId), game.World, game.Zone);
            case IdleUpgrade.Input3Capacity1:
                // Fixed, whatever the level, gem items or daily rewards say.
                return 8;
            case IdleUpgrade.ProcessingCapacity1:
                return Math.Min(Capacity(upgrade, AreaNames.Of(areaId), game.World, game.Zone), tables.Area(areaId).processingCapacity1Max);
            case IdleUpgrade.ProcessingCapacity2:
                return Math.Min(Capacity(upgrade, AreaNames.Of(areaId), game.World, game.Zone), tables.Area(areaId).processingCapacity2Max);
            default:
                throw new ArgumentException($"{upgrade} is not a processing capacity.");
        }
    }

    /// <summary>
    /// When the table gives no amount, nothing is added to int.MaxValue, since one more would wrap
    /// round to a negative capacity.
    /// </summary>
    private int Capacity(IdleUpgrade upgrade, int level, int world, int zone) => tables.Capacity(upgrade, level) is { } amount
        ? unchecked(game.GetGameCapacityModifier(upgrade, world, zone) + amount + items.Offset(upgrade) + game.GetDailyRewardOffset(upgrade))
        : int.MaxValue;

    // ---- Money ----

    public double ProductValue(string areaId, int zone)
    {
        var save = game.SaveGameManager;
        // The daily reward goes in as a factor and the two buffs follow, so LastingProductValue
        // can leave out all three by passing 1 and skipping Buff.
        var value = ProductValue(areaId, zone, game.GetDailyRewardMultiplier(IdleModifier.ProductValue));
        return value * Buff(save, EventBuffKey) * Buff(save, PermanentBuffKey);
    }

    /// <summary>What the season adds to the pay. It never takes any, whatever a save says.</summary>
    public static double Buff(SaveGameManager save, string key) => save.GetDouble(key, 1) is var buff and >= 1 ? buff : 1;

    /// <summary>Without what helps for a day or a season only.</summary>
    public double LastingProductValue(string areaId, int zone) => ProductValue(areaId, zone, 1);

    /// <summary>
    /// The world is always the present one, while the zone is the caller's.
    /// </summary>
    private double ProductValue(string areaId, int zone, double daily)
    {
        var world = game.World;
        // The levels are used directly as indexes, so both lists need a row for every level that
        // can be reached. A row of 10 with a premium factor of 2, an item factor of 1.5, a daily
        // factor of 1.2 and all else 1 pays 36.
        var value = tables.ProductValues[levels.Of(IdleUpgrade.Product, areaId, world, zone)]
            * tables.PremiumMultipliers[levels.Of(IdleUpgrade.PremiumProductMultiplier, areaId, world, zone)]
            * items.Multiplier(IdleModifier.ProductValue)
            * tables.Area(areaId).productValueMultiplier
            * tables.Worlds[world].productValueMultiplier
            * ZoneValueFactor(IdleUpgrade.Product, zone)
            * game.GetGameValueMuliplier(IdleUpgrade.Product, world, zone)
            * daily;
        // Doubling is part of the lasting value too, as it is applied in the shared method: 36
        // becomes 72.
        return game.HasDoubleMoney ? value * 2 : value;
    }

    /// <summary>
    /// The smaller capacity decides: a rate of 0.5 with capacities of 6 and 4 gives 2. A capacity
    /// of int.MaxValue leaves the choice to the other one.
    /// </summary>
    public double Volume(IdleUpgrade rate, AreaId areaId, IdleUpgrade capacity1, IdleUpgrade capacity2, int world, int zone)
    {
        var area = AreaNames.Of(areaId);
        return Rate(rate, area, world, zone) * Math.Min(Capacity(capacity1, area, world, zone), Capacity(capacity2, area, world, zone));
    }

    /// <summary>
    /// Pay for one product times the volume, with buffs and daily rewards included: 36 * 2 = 72.
    /// </summary>
    public double Yield(AreaId areaId, int zone) => ProductValue(AreaNames.Of(areaId), zone)
        * Volume(IdleUpgrade.ProcessingRate, areaId, IdleUpgrade.ProcessingCapacity1, IdleUpgrade.ProcessingCapacity2, game.World, zone);

    public double Yield()
    {
        var sum = 0.0;
        // The number of zones is part of the condition, so the loop adds up zones only where there
        // are several; with one zone the sum stays 0.
        for (var zone = 0; tables.Zones.Count > 1 && zone < tables.Zones.Count; zone++)
        {
            if (!game.GetZoneUnlocked(zone))
                continue;
            foreach (var (name, area) in tables.Areas)
            {
                // The unlock is asked for without a zone, so an open area counts in every open
                // zone.
                if (game.GetAreaUnlocked(name))
                    sum += Yield(area.areaId, zone);
            }
        }
        return sum;
    }

    /// <summary>Soldiers that the bus brings in that many seconds.</summary>
    public double InputVolume(double duration) => duration / Time(IdleUpgrade.InputRate, nameof(AreaId.BusStop), game.World, game.Zone)
        * Capacity(IdleUpgrade.InputCapacity1, nameof(AreaId.BusStop), game.World, game.Zone);

    // ---- Factors ----

    public double AreaFactor(IdleUpgrade upgrade, string areaId) => upgrade switch
    {
        IdleUpgrade.ProcessingRate => tables.Area(areaId).processingRateMultiplier,
        IdleUpgrade.Product => tables.Area(areaId).productValueMultiplier,
        _ => 1,
    };

    public double WorldRateFactor(IdleUpgrade upgrade, int world) => RateFactor(upgrade, tables.Worlds[world]);
    public double WorldValueFactor(IdleUpgrade upgrade, int world) => ValueFactor(upgrade, tables.Worlds[world]);

    // A single zone is the base itself and changes nothing.
    public double ZoneRateFactor(IdleUpgrade upgrade, int zone) => tables.Zones.Count > 1 ? RateFactor(upgrade, tables.Zones[zone]) : 1;
    /// <summary>
    /// With a single zone the answer is 1 for any upgrade; with several, ValueFactor throws for all
    /// but Product.
    /// </summary>
    public double ZoneValueFactor(IdleUpgrade upgrade, int zone) => tables.Zones.Count > 1 ? ValueFactor(upgrade, tables.Zones[zone]) : 1;

    /// <summary>
    /// Upgrades without a rate column throw, whereas Costs.Factor gives 1 for those it does not
    /// list.
    /// </summary>
    public static double RateFactor(IdleUpgrade upgrade, MetaDataStorageIdleModifier modifier) => upgrade switch
    {
        IdleUpgrade.InputRate => modifier.inputRateMultiplier,
        IdleUpgrade.ProcessingRate => modifier.processingRateMultiplier,
        IdleUpgrade.OutputRate => modifier.outputRateMultiplier,
        IdleUpgrade.DeliveryRate => modifier.deliveryRateMultiplier,
        _ => throw new InvalidOperationException("Cannot get the rate multiplier for: " + upgrade),
    };

    public static double ValueFactor(IdleUpgrade upgrade, MetaDataStorageIdleModifier modifier) => upgrade == IdleUpgrade.Product
        ? modifier.productValueMultiplier
        : throw new InvalidOperationException("Cannot get the value multiplier for: " + upgrade);
}
