/*
 * Scales upgrade costs: a gem item's multiplier applies to upgrades other than
 * PremiumProductMultiplier, and DominationBoatCapacity1 is also multiplied by the costMultiplier
 * stored under extraId.
 */
using Engine;
using Template;

namespace Game;

/// <summary>What makes upgrades cheaper or dearer here.</summary>
public partial class IdleGameManager
{
    private const string DiscountItem = "hc_upgradediscount";

    private MetaDataStorageIdleHardCurrencyItem? discount;

    public override double GetGameCostMuliplier(IdleUpgrade idleUpgrade, int world, int zone) =>
        idleUpgrade != IdleUpgrade.PremiumProductMultiplier && discount.Live is { } item ? GetHardCurrencyItemMultiplier(item) : 1;

    public override double GetGameCostMuliplier(IdleUpgrade idleUpgrade, string extraId, int world, int zone)
    {
        // The shared factor comes first, so both stack: 0.8 and 1.5 give 1.2.
        var factor = GetGameCostMuliplier(idleUpgrade, world, zone);
        return idleUpgrade == IdleUpgrade.DominationBoatCapacity1 ? factor * warBoatModifiers[extraId].costMultiplier : factor;
    }
}
