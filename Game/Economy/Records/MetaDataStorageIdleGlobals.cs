using Halvik.DataManagement;

namespace Template;

[Sheet("Globals"), SingleElement]
public class MetaDataStorageIdleGlobals : MetaDataStorageNodeIdle
{
    public float cycleTime;
    /// <summary>Seconds; whoever was away for less is paid without a word.</summary>
    public int minimumOfflineTime;
    public int maximumOfflineTime;
    public int maximumManagedOfflineTime;
    public double offlineAdvertMultiplier;
    public double levelUpAdvertMultiplier;
    public double bankCollectAdvertMultiplier = 3;
    public int minimumOpportunityLockout;
    public int levelUpValueTime;
    /// <summary>Save keys end in the world's id instead of its number.</summary>
    public bool useWorldId;
    public double crossPromotionDuration = 60;
    /// <summary>The share of a soldier's earnings that is paid once more when he leaves.</summary>
    public double graduationEarnMultiplier = .1;
    public float busArrivalTime = 7.8f;
    public float busExitTime = 8;
    public int spinsPerDay = 3;
    public int spinRewardMultiplier = 2;
    public float contructionTimeBase = 1;
    public int contstructionTimeCostBase = 1;
    public double surveyHardCurrencyReward = 500;

    public double LevelUpValueMultiplier => levelUpValueTime / cycleTime;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => "Globals";
}
