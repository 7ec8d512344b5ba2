/*
 * Holds the achievements, each with a goal, an amount to reach and a reward in two currencies,
 * along with the enums that describe a goal. CheckAwards treats condition and areaId together as
 * the goal and wants the amount to rise from row to row within it.
 */
using Halvik.DataManagement;

namespace Template;

[Sheet("Achievements")]
public class MetaDataStorageNodeAchievements : MetaDataStorageNodeIdle
{
    /// <summary>
    /// Also the stem of two text keys, one ending in _title and one in _description.
    /// </summary>
    [Column("achievementID", unique: true)] public string achievementID = "";
    public Achievements.Condition condition;
    public AreaId areaId;
    public Achievements.Element element;
    public int amount;
    public Achievements.AmountType amountType;
    public double rewardSoftCurrency;
    public double rewardHardCurrency;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => achievementID;
}

public static partial class Achievements
{
    public enum Condition
    {
        areabuilt,
        Product,
        ProcessingRate,
        ProcessingCapacity1,
        ProcessingCapacity2,
        gatebuilt,
        Input3Rate,
        InputRate,
        InputCapacity1,
        soldiercomplete,
    }

    public enum Element
    {
        element_null,
        soldierclass_all,
    }

    public enum AmountType
    {
        total,
        delta,
        level,
        boolean,
    }
}
