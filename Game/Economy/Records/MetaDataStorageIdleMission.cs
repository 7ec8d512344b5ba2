/*
 * Tunes the war: its missions, the boats, the raids between players and the names of raid
 * opponents. Missions, boats and names are rows with a unique key, which is also their display
 * name, while the raid settings are one single record. The types live in the namespace Game,
 * unlike the other records, so their base class and AreaId come in through the using of Template.
 */
using Halvik.DataManagement;
using Template;

namespace Game;

/// <summary>A mission of the war, called after a region of the map.</summary>
[Sheet("Missions")]
public class MetaDataStorageIdleMission : MetaDataStorageNodeIdle
{
    [Column("id", unique: true)] public string id = "";
    public float duration;
    /// <summary>
    /// A dependency left unset is Area_Null, the enum's 0, so no flag is needed to tell it from a
    /// real area.
    /// </summary>
    public AreaId dependency1;
    public AreaId dependency2;
    public AreaId dependency3;
    /// <summary>Coins, as hours of offline pay.</summary>
    public double softReward;
    public double hardReward;
    public double requiredTroops;
    public double boatCycleTime;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

[Sheet("Boats")]
public class MetaDataStorageIdleBoatModifier : MetaDataStorageNodeIdle
{
    [Column("id", unique: true)] public string id = "";
    public double softUlockCost;
    public double hardUlockCost;
    public double costMultiplier;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

/// <summary>
/// One row for the whole game, hence the fixed display name. No field has a starting value here, so
/// a number that the sheet does not supply stays 0.
/// </summary>
[Sheet("PVP Settings"), SingleElement]
public class MetaDataStorageIdlePVPSettings : MetaDataStorageNodeIdle
{
    public float winValueBase;
    public float lossValueBase;
    public float lowePowerRange;
    public float upperPowerRange;
    public float lowerTrophyRange;
    public float upperTrophyRange;
    public float baseTrophyWin;
    public float baseTrophyLoss;
    public int startUserTrophy;
    public int minUserTrophy;
    public int startFakePlayerTrophy;
    public int minFakePlayerTropy;
    public float offlineAttackTime;
    public float attackGracePeriod;
    public float mapRefresh;
    public int numberOfEnemies;
    public float enemyShieldPeriod;
    public float raidMatchedOddsBonus;
    public float raidScalingOddsCap;
    public float raidDeltaAtScalingCap;
    public float raidScalingOddsExpont;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => "PVP Settings";
}

[Sheet("Raid Player Names")]
public class MetaDataStorageIdleRaidPlayerNames : MetaDataStorageNodeIdle
{
    /// <summary>
    /// The name is the key itself, so the same name cannot be listed twice to make it come up more
    /// often.
    /// </summary>
    [Column("name", unique: true)] public string name = "";

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => name;
}
