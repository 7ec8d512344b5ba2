/*
 * Answers what a level costs, whether it can be bought and how it is shown, and passes purchases
 * on. Prices and CanUpgrade come from costs, changes of level and display values from upgrades.
 * The short overloads fill in World and Zone at the moment of the call, so they follow SelectZone
 * and SelectWorld, while the long ones can ask about another place. A purchase goes from
 * CanUpgrade to Upgrade with the same arguments, since the methods that buy do not ask CanUpgrade
 * here.
 */
using Engine;
using Halvik.Localisation;

namespace Template;

/// <summary>What the next level costs, and buying it.</summary>
public abstract partial class IdleTemplateGameManager
{
    // ---- Prices ----

    public double GetUpgradeCost(IdleUpgrade idleUpgrade) => costs.Of(idleUpgrade, World, Zone);
    public double GetUpgradeCost(IdleUpgrade idleUpgrade, int world, int zone) => costs.Of(idleUpgrade, world, zone);
    /// <summary>
    /// The exact price. The overload without world and zone rounds halves to even, so 2.5 shows as
    /// 2 and 3.5 as 4; compare coins with this one.
    /// </summary>
    public double GetUpgradeCost(IdleUpgrade idleUpgrade, string extraId, int world, int zone) => costs.Of(idleUpgrade, extraId, world, zone);
    /// <summary>
    /// Areas are looked up by name, hence the conversion. Unlike the overload that takes the name
    /// as text, this one does not round.
    /// </summary>
    public double GetUpgradeCost(IdleUpgrade idleUpgrade, AreaId areaId) => costs.Of(idleUpgrade, AreaNames.Of(areaId), World, Zone);
    /// <summary>Rounded, for display: what is bought costs the exact price.</summary>
    public double GetUpgradeCost(IdleUpgrade idleUpgrade, string extraId) => Math.Round(costs.Of(idleUpgrade, extraId, World, Zone), MidpointRounding.ToEven);
    /// <summary>The price of leaving a level, whatever the present one is.</summary>
    public double GetUpgradeCost(IdleUpgrade idleUpgrade, string extraId, int requiredLevel) => costs.From(idleUpgrade, extraId, requiredLevel);
    public double GetHardCurrencyItemUpgradeCost(MetaDataStorageIdleHardCurrencyItem item) => costs.Of(item);

    public IdleModifier GetCostModifier(IdleUpgrade idleUpgrade) => Costs.ModifierOf(idleUpgrade);
    public double GetModifierCostMuliplier(IdleUpgrade idleUpgrade, MetaDataStorageIdleModifier modifier) => Costs.Factor(idleUpgrade, modifier);
    public double GetWorldCostMuliplier(IdleUpgrade idleUpgrade, int world) => costs.WorldFactor(idleUpgrade, world);
    public double GetZoneCostMuliplier(IdleUpgrade idleUpgrade, int zone) => costs.ZoneFactor(idleUpgrade, zone);
    public double GetAreaCostModifier(IdleUpgrade idleUpgrade, string extraId) => costs.AreaFactor(idleUpgrade, extraId);
    public double GetCharacterClassUpgradeCostMultiplier(IdleUpgrade idleUpgrade, string characterClassId) => costs.ClassFactor(idleUpgrade, characterClassId);
    /// <summary>
    /// Goes in two steps: the upgrade gives its modifier, and the multiplier is asked for that
    /// modifier. Upgrades that share a modifier therefore share this factor.
    /// </summary>
    public double GetHardCurrencyCostMultiplier(IdleUpgrade idleUpgrade) => GetHardCurrencyMultiplier(GetCostModifier(idleUpgrade));
    public double GetDailyRewardCostMultiplier(IdleUpgrade idleUpgrade) => GetDailyRewardMultiplier(GetCostModifier(idleUpgrade));

    /// <summary>
    /// A derived class overrides these to bring in a factor of its own; 1 leaves a product
    /// unchanged. The two overloads do not call each other, so a factor for both kinds needs both
    /// overrides.
    /// </summary>
    public virtual double GetGameCostMuliplier(IdleUpgrade idleUpgrade, int world, int zone) => 1;
    public virtual double GetGameCostMuliplier(IdleUpgrade idleUpgrade, string extraId, int world, int zone) => 1;

    // ---- Questions to ask before buying ----

    public bool CanUpgrade(IdleUpgrade idleUpgrade, bool ignoreCost = false) => costs.CanUpgrade(idleUpgrade, World, Zone, ignoreCost);
    public bool CanUpgrade(IdleUpgrade idleUpgrade, int world, int zone, bool ignoreCost = false) => costs.CanUpgrade(idleUpgrade, world, zone, ignoreCost);
    public bool CanUpgrade(IdleUpgrade idleUpgrade, AreaId areaId, bool ignoreCost = false) => costs.CanUpgrade(idleUpgrade, AreaNames.Of(areaId), World, Zone, ignoreCost);
    public bool CanUpgrade(IdleUpgrade idleUpgrade, string extraId, bool ignoreCost = false) => costs.CanUpgrade(idleUpgrade, extraId, World, Zone, ignoreCost);
    public bool CanUpgrade(IdleUpgrade idleUpgrade, string extraId, int world, int zone, bool ignoreCost = false) =>
        costs.CanUpgrade(idleUpgrade, extraId, world, zone, ignoreCost);

    /// <summary>
    /// True at the first upgrade that can be bought, false for an empty list. Each one is asked
    /// alone: with 100 coins and two upgrades at 60 the answer is true, though both cannot be paid.
    /// </summary>
    public bool CanUpgrade(List<IdleUpgrade> idleUpgradeList, string extraId, int world, int zone)
    {
        foreach (var upgrade in idleUpgradeList)
        {
            if (CanUpgrade(upgrade, extraId, world, zone))
                return true;
        }
        return false;
    }

    /// <summary>
    /// Gives 0, 1 or 2. No purchase lies between the two questions, so 2 does not promise that the
    /// coins suffice for both.
    /// </summary>
    public int GetCharacterClassAvailableUpgrades(string classId) =>
        (CanUpgrade(IdleUpgrade.CharacterClassRate, classId) ? 1 : 0) + (CanUpgrade(IdleUpgrade.CharacterClassValue, classId) ? 1 : 0);

    // ---- Buying. Ask CanUpgrade first: at the last level an empty one would be sold. ----

    public void Upgrade(IdleUpgrade idleUpgrade) => upgrades.Buy(idleUpgrade, World, Zone);
    public void Upgrade(IdleUpgrade idleUpgrade, int world, int zone) => upgrades.Buy(idleUpgrade, world, zone);
    public void Upgrade(IdleUpgrade idleUpgrade, string extraId) => upgrades.Buy(idleUpgrade, extraId, World, Zone);
    public void Upgrade(IdleUpgrade idleUpgrade, string extraId, int world, int zone) => upgrades.Buy(idleUpgrade, extraId, world, zone);
    public void UpgradePremium(string extraId) => upgrades.BuyPremium(extraId, World, Zone);
    public void UpgradePremium(string extraId, int world, int zone) => upgrades.BuyPremium(extraId, world, zone);
    public void UpgradeHardCurrencyItem(MetaDataStorageIdleHardCurrencyItem item) => upgrades.Buy(item);

    public void DebugUpgrade(IdleUpgrade idleUpgrade, string extraId, int world, int zone, float upgradeLerp) =>
        upgrades.SetForFree(idleUpgrade, extraId, world, zone, upgradeLerp);

    // ---- What is shown of a level ----

    public double GetUpgradeLevelDisplay(IdleUpgrade idleUpgrade) => upgrades.Display(idleUpgrade, GetUpgradeLevel(idleUpgrade));
    public double GetUpgradeLevelDisplay(IdleUpgrade idleUpgrade, string extraId) => upgrades.Display(idleUpgrade, GetUpgradeLevel(idleUpgrade, extraId));
    public string? GetUpgradeLevelDisplayName(IdleUpgrade idleUpgrade) => upgrades.DisplayName(idleUpgrade, GetUpgradeLevel(idleUpgrade));
    public string? GetUpgradeLevelDisplayName(IdleUpgrade idleUpgrade, int world, int zone) => upgrades.DisplayName(idleUpgrade, GetUpgradeLevel(idleUpgrade, world, zone));
    public string? GetUpgradeLevelDisplayName(IdleUpgrade idleUpgrade, string extraId) => upgrades.DisplayName(idleUpgrade, GetUpgradeLevel(idleUpgrade, extraId));
    public string? GetUpgradeLevelDisplayName(IdleUpgrade idleUpgrade, string extraId, int world, int zone) =>
        upgrades.DisplayName(idleUpgrade, GetUpgradeLevel(idleUpgrade, extraId, world, zone));

    /// <summary>
    /// Null means that the level has no multiplier. GetUpgradeLevelDisplayMultiplierDouble gives 0
    /// for the same case, which is a sign of absence and no factor to multiply with.
    /// </summary>
    public string? GetUpgradeLevelDisplayMultiplier(IdleUpgrade idleUpgrade, string extraId) =>
        upgrades.DisplayMultiplier(idleUpgrade, GetUpgradeLevel(idleUpgrade, extraId)) is { } multiplier ? Numbers.Format(multiplier, "0.00") : null;

    public double GetUpgradeLevelDisplayMultiplierDouble(IdleUpgrade idleUpgrade, string extraId) =>
        upgrades.DisplayMultiplier(idleUpgrade, GetUpgradeLevel(idleUpgrade, extraId)) ?? 0;

    /// <summary>True when there is a text for it; otherwise the subtitle is its key.</summary>
    public bool GetUpgradeSubtitle(IdleUpgrade idleUpgrade, out string subtitle)
    {
        var key = LocalisationHelper.FormatLocalisationKey("idle", "level_prefix_" + idleUpgrade.ToString().ToLowerInvariant());
        subtitle = DataManager.ConvertLocalisationText(key);
        // A missing text is recognised by getting the key back, so a text that equals its key
        // counts as missing too.
        return subtitle != key;
    }

    /// <summary>Between which shown levels the bar of the next bonus runs.</summary>
    public (int Last, int Next)? GetMilestones(IdleUpgrade idleUpgrade, AreaId areaId) => upgrades.Milestones(idleUpgrade, GetUpgradeLevel(idleUpgrade, areaId));

    /// <summary>
    /// Levels count from 0, so the last level plus one is the number of levels: 4 gives 5.
    /// </summary>
    public int GetGatesCap() => GetMaximumUpgradeLevel(IdleUpgrade.Input3Modifier) + 1;
}
