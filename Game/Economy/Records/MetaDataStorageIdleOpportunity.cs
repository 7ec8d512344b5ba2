/*
 * Holds the rows for rewards the player is offered: boosts paid with a video, the fields of a
 * wheel and the cells of a daily ladder. The records only carry data and small lookups. SheetRules
 * holds them to rules across rows: a row for each video type, wheel probabilities that add up to
 * more than 0, and ladder levels from 1 to 10 with fixed cell types.
 */
using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>An offer in the world that is paid with a video. All times are seconds.</summary>
public abstract class MetaDataStorageIdleOpportunity : MetaDataStorageNodeIdle
{
    public int offerDuration;
    public int duration;
    public int lockout;
    public float multiplier;

    public abstract string Placement { get; }

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"x{Numbers.Text(multiplier)} {duration}s";
}

[Sheet("Rewarded Videos")]
public class MetaDataStorageRewardedVideo : MetaDataStorageIdleOpportunity
{
    public Type type;

    public enum Type
    {
        RecruitsCargo,
        ActivitySpeedup,
        ExpressCheckIn,
        Helicopter,
        DeploymentSpeedup,
        CrateSoft,
    }

    /// <summary>
    /// Built from the enum name, so CrateSoft becomes "cratesoft_boost". Renaming a member of Type
    /// therefore changes the placement too.
    /// </summary>
    public override string Placement => type.ToString().ToLowerInvariant() + "_boost";

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"{type} boost {base.GetDisplayName(index, nodeList)}";
}

/// <summary>A field of the wheel.</summary>
[Sheet("Spin")]
public class MetaDataStorageIdleSpin : MetaDataStorageNodeIdle
{
    public Type type;
    public int value;
    /// <summary>
    /// A single field may be 0 here; CheckGoods only demands that all fields together add up to
    /// more than 0.
    /// </summary>
    public int probability;
    public Sprite? icon;
    public Colour backgroundColour;
    public SceneObject? rewardPrefab;
    public SceneObject? rewardMultipliedPrefab;

    public enum Type
    {
        FreeSpin,
        Reward,
        HardCurrency,
        RecruitsCargo,
        ActivitySpeedup,
        ExpressCheckIn,
        DeploymentSpeedup,
    }

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"{type} {value}";
}

/// <summary>
/// The order counts: CheckRewards reports these as numbers, and its text for levels 5 and 10 names
/// Chest as 2.
/// </summary>
public enum DailyCellType
{
    Coins,
    Gems_,
    Chest,
}

/// <summary>A reward of the daily ladder: coins, gems, or something that helps for a while.</summary>
[Sheet("Daily Rvs")]
public class MetaDataStorageIdleDailyReward : MetaDataStorageNodeIdle
{
    [Column("id", unique: true)] public string id = "";
    public DailyCellType type;
    public int level;
    public IdleUpgrade type1Upgrade;
    /// <summary>
    /// If this and type1ModifierHasValue were both true, Boosts would name the upgrade, while both
    /// getters below would return true.
    /// </summary>
    public bool type1UpgradeHasValue;
    public IdleModifier type1Modifier;
    public bool type1ModifierHasValue;
    public string type1Id = "";
    public float multiplier1;
    public float duration;

    /// <summary>By name, which is also the key of its text.</summary>
    internal string Boosts => type1UpgradeHasValue ? $"{type1Upgrade}" : type1ModifierHasValue ? $"{type1Modifier}" : type1Id;

    public bool GetType1Upgrade(out IdleUpgrade upgrade)
    {
        upgrade = type1UpgradeHasValue ? type1Upgrade : default;
        return type1UpgradeHasValue;
    }

    public bool GetType1Modifier(out IdleModifier modifier)
    {
        modifier = type1ModifierHasValue ? type1Modifier : default;
        return type1ModifierHasValue;
    }

    public bool GetType1Identifier(out string identifier)
    {
        // Handed out even when the result is false, and it may be empty when the result is true.
        // Callers must look at the result before they use it.
        identifier = type1Id;
        return !type1UpgradeHasValue && !type1ModifierHasValue;
    }

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}
