/*
 * Defines the level tables for arrivals, training, departures and raids. A level has no number of
 * its own: its place in the table is its level, so inserting or moving a row shifts the levels
 * after it. Most tables add nothing to a shared base for rates, capacities or class multipliers,
 * and exist so that each sheet has its own type. CheckCosts relies on that, for it groups the
 * levels by type and demands rising costs with 0 in the last row.
 */
using Halvik.DataManagement;

namespace Template;

/// <summary>One level of something that can be upgraded. The first row of a level table is level 0.</summary>
public abstract class MetaDataStorageIdleUpgrade : MetaDataStorageNodeIdle
{
    /// <summary>What the next level costs.</summary>
    public double cost;
    /// <summary>The number shown for this level.</summary>
    public double display;
    public string displayName = "";

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"Level {index}";
}

public abstract class MetaDataStorageIdleRate : MetaDataStorageIdleUpgrade
{
    /// <summary>
    /// CheckFactors wants this and time above 0. CheckTraining divides the last processing time by
    /// an area's multiplier to find the shortest training.
    /// </summary>
    public double multiplier;
    public double time;
}

public abstract class MetaDataStorageIdleCapacity : MetaDataStorageIdleUpgrade
{
    /// <summary>
    /// Must be above 0, except in MetaDataStorageIdleRaidHQPowerBonus, whose first level adds
    /// nothing. In the two processing capacity tables it must also equal display.
    /// </summary>
    public int amount;
}

public abstract class MetaDataStorageIdleCharacterClassMultiplier : MetaDataStorageIdleUpgrade
{
    public double multiplier;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"Class multiplier: {index}";
}

// ---- Arrivals ----

[Sheet("Input Rate")] public class MetaDataStorageIdleInputRate : MetaDataStorageIdleRate;
[Sheet("Input Capacity 1")] public class MetaDataStorageIdleInputCapacity1 : MetaDataStorageIdleCapacity;
[Sheet("Input Capacity 2")] public class MetaDataStorageIdleInputCapacity2 : MetaDataStorageIdleCapacity;
[Sheet("Input 2 Rate")] public class MetaDataStorageIdleInput2Rate : MetaDataStorageIdleRate;
[Sheet("Input 2 Capacity 1")] public class MetaDataStorageIdleInput2Capacity1 : MetaDataStorageIdleCapacity;
[Sheet("Input 2 Capacity 2")] public class MetaDataStorageIdleInput2Capacity2 : MetaDataStorageIdleCapacity;
[Sheet("Input 3 Rate")] public class MetaDataStorageIdleInput3Rate : MetaDataStorageIdleRate;
[Sheet("Input 3 Capacity 1")] public class MetaDataStorageIdleInput3Capacity1 : MetaDataStorageIdleCapacity;

/// <summary>One entrance gate.</summary>
[Sheet("Input 3 Modifier")]
public class MetaDataStorageIdleInput3Modifier : MetaDataStorageIdleUpgrade
{
    /// <summary>
    /// Must follow the row: Gate_01 in the first, the next enum value in the second, and so on.
    /// </summary>
    public AreaId id;
    public int unlockLevel;
    /// <summary>
    /// This and inputCapacityCost must be above 0, like the multipliers, though their names do not
    /// end in "multiplier".
    /// </summary>
    public double inputRateCost;
    public double inputCapacityCost;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id.ToString();
}

// ---- Training areas ----

[Sheet("Product")]
public class MetaDataStorageIdleProduct : MetaDataStorageIdleUpgrade
{
    public double value;
    /// <summary>
    /// Left out of the rule that multipliers must be above 0, so 0 is allowed.
    /// </summary>
    public double displayMultiplier;
    /// <summary>
    /// Must be above display, except in the last row, where it equals display because no further
    /// milestone follows.
    /// </summary>
    public int nextMilestone;
    /// <summary>
    /// The milestone reached before this level, or 0 before the first. With milestones at 3 and 5,
    /// the rows shown as 3 and 4 have 3 here and 5 in nextMilestone.
    /// </summary>
    public int lastMilestone;
}

[Sheet("PremiumProductMultiplier")]
public class MetaDataStorageIdlePremiumProductMultiplier : MetaDataStorageIdleUpgrade
{
    public double productMultiplier;
    public double displayMultiplier;
}

[Sheet("Processing Rate")] public class MetaDataStorageIdleProcessingRate : MetaDataStorageIdleRate;
[Sheet("Processing Capacity 1")] public class MetaDataStorageIdleProcessingCapacity1 : MetaDataStorageIdleCapacity;
[Sheet("Processing Capacity 2")] public class MetaDataStorageIdleProcessingCapacity2 : MetaDataStorageIdleCapacity;

/// <summary>
/// This table and the rate table below must both have rows, or training would never end.
/// </summary>
[Sheet("Character Class Value Multiplier")] public class MetaDataStorageIdleCharacterClassValueModifier : MetaDataStorageIdleCharacterClassMultiplier;
[Sheet("Character Class Rate Multiplier")] public class MetaDataStorageIdleCharacterClassRateModifier : MetaDataStorageIdleCharacterClassMultiplier;

// ---- Departures ----

[Sheet("Output Rate")] public class MetaDataStorageIdleOutputRate : MetaDataStorageIdleRate;
[Sheet("Output Capacity 1")] public class MetaDataStorageIdleOutputCapacity1 : MetaDataStorageIdleCapacity;
[Sheet("Output Capacity 2")] public class MetaDataStorageIdleOutputCapacity2 : MetaDataStorageIdleCapacity;
[Sheet("Delivery Rate")] public class MetaDataStorageIdleDeliveryRate : MetaDataStorageIdleRate;
[Sheet("Delivery Capacity 1")] public class MetaDataStorageIdleDeliveryCapacity1 : MetaDataStorageIdleCapacity;
[Sheet("Delivery Capacity 2")] public class MetaDataStorageIdleDeliveryCapacity2 : MetaDataStorageIdleCapacity;

// ---- War and raids ----

[Sheet("DBoat Capacity 1")] public class MetaDataStorageIdleBoatCapacity1 : MetaDataStorageIdleCapacity;
[Sheet("RaidHQ Capacity")] public class MetaDataStorageIdleRaidHQCapacity : MetaDataStorageIdleCapacity;
[Sheet("RaidHQ Power Bonus")] public class MetaDataStorageIdleRaidHQPowerBonus : MetaDataStorageIdleCapacity;
