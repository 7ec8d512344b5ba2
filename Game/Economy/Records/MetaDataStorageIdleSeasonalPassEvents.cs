/*
 * Describes the seasons, their reward tiers and their quests as the sheets give them. A season
 * takes its tiers from a second sheet, joined by the text in its Rewards column, while quests are
 * rows of their own and not tied to a season here. Readers can go through SeasonPassRewardsBase
 * and ISeasonPassQuest, whose members just return the sheet fields. The order of rows matters:
 * CheckSeasons and CheckOrders compare each season or seasonal quest with the one before it.
 */
using Engine;
using Halvik.DataManagement;

namespace Template;

/// <summary>The theme of a season. Saves and sheets hold the numbers.</summary>
public enum SeasonPassEventType
{
    /// <summary>
    /// Refused by CheckSeasons, because the picture path and the title texts are made from the
    /// theme's name.
    /// </summary>
    None,
    OldMovies,
    MightyJungle,
    Pajama,
    Ghost,
    Arctic,
    JollyGood,
    Resolution,
    Dry,
    DeadlySafari,
    CherryBlossom,
    Monsoon,
}

public enum SeasonPassRewardType
{
    Nothing,
    SoftCurrency,
    HardCurrency,
    EventDurationBuffs,
    PermanentUpgrades,
    Army,
    CostDiscount,
    Skin,
}

public enum SeasonPassQuestType
{
    DailyQuests,
    SeasonalQuests,
}

/// <summary>A season with its tiers. Its dates are seconds since 1970.</summary>
[Sheet("Seasonal Pass Events")]
public class MetaDataStorageIdleSeasonalPassEvents : MetaDataStorageNodeIdle
{
    [Column("Event UID", unique: true)] public string EventId = "";
    [Column("Start Date")] public double StartDate;
    /// <summary>
    /// Must lie after StartDate and before the StartDate of the next row, so that two seasons never
    /// overlap.
    /// </summary>
    [Column("End Date")] public double EndDate;
    [Column("iap string id"), Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string IapString = "";
    [Column("Quests")] public string QuestsString = "";
    /// <summary>
    /// The name that joins a season to its tiers: the condition on SeasonPassRewards picks the rows
    /// whose Rewards cell equals it.
    /// </summary>
    [Column("Rewards")] public string RewardsString = "";
    [Column("Event Type")] public SeasonPassEventType EventType;
    [Column("Manager Character")] public IdleTemplateGameManager.ManagerCharacter managerCharacter;
    /// <summary>
    /// Stays empty when no row bears the season's name. The first tier must need 0 points, since it
    /// is open from the start.
    /// </summary>
    public SeasonPassRewards[] rewards = [];

    [SheetCondition("Seasonal Pass Rewards", "where [>Rewards<] = '{Rewards}'")]
    public class SeasonPassRewards : SeasonPassRewardsBase, IRecord
    {
        [Column("Pass Level")] public string passLevel = "";
        [Column("Season Points")] public int seasonPointsNeeded;
        [Column("Free Reward")] public SeasonPassRewardType rewardTypeFree;
        [Column("Free Amount")] public double amountFree;
        [Column("Paid Reward")] public SeasonPassRewardType rewardTypePaid;
        [Column("Paid Amount")] public double amountPaid;

        public override string PassLevel => passLevel;
        public override int SeasonPointsNeeded => seasonPointsNeeded;
        public override SeasonPassRewardType RewardTypeFree => rewardTypeFree;
        public override double AmountFree => amountFree;
        public override SeasonPassRewardType RewardTypePaid => rewardTypePaid;
        public override double AmountPaid => amountPaid;
    }

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => EventId.Length > 0 ? EventId : "Seasonal Pass Events List";
}

/// <summary>One tier of a season.</summary>
public abstract class SeasonPassRewardsBase
{
    public abstract string PassLevel { get; }
    public abstract int SeasonPointsNeeded { get; }
    public abstract SeasonPassRewardType RewardTypeFree { get; }
    public abstract double AmountFree { get; }
    public abstract SeasonPassRewardType RewardTypePaid { get; }
    public abstract double AmountPaid { get; }
}

public interface ISeasonPassQuest
{
    string UniqueId { get; }
    SeasonPassQuestType QuestType { get; }
    int Grouping { get; }
    double Amount { get; }
    int PointsGiven { get; }
    int GroupingIndex { get; }
}

[Sheet("Seasonal Pass Quests")]
public class MetaDataStorageIdleSeasonalPassQuest : MetaDataStorageNodeIdle, ISeasonPassQuest
{
    [Column("UID", unique: true)] public string uid = "";
    [Column("Type")] public SeasonPassQuestType questType;
    /// <summary>
    /// Counts from 1 up to the number of order kinds. For seasonal quests it also names the chain,
    /// whose rows must stand directly below each other.
    /// </summary>
    [Column("Grouping")] public int grouping;
    [Column("Amount")] public double amount;
    [Column("Points given")] public int pointsGiven;
    /// <summary>
    /// Position within a chain of seasonal quests: 0 for the first row, then one more for each row.
    /// A chain of three reads 0, 1, 2. Daily quests are not checked for it.
    /// </summary>
    [Column("Seasonal Grouping Index"), OptionalColumn] public int groupingIndex;

    public string UniqueId => uid;
    public SeasonPassQuestType QuestType => questType;
    public int Grouping => grouping;
    public double Amount => amount;
    public int PointsGiven => pointsGiven;
    public int GroupingIndex => groupingIndex;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => uid;
}
