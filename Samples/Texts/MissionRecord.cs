/*
 * Describes one sheet through three types that point to each other: the storage names its asset
 * type, and the asset names MissionRecord as the type of its nodes.
 */
using Halvik.DataManagement;

namespace Content;

/// <summary>A boat mission as the scene "texts" lists it.</summary>
[DataStorageNode.Sheet("Missions")]
public class MissionRecord : MetaDataStorageNode
{
    /// <summary>
    /// LogBook also builds the key of the mission's translated name from it.
    /// </summary>
    [Column("id", unique: true)] public string id = "";
    public int duration;
    public string dependency1 = "";
    public string dependency2 = "";
    public string dependency3 = "";
    public double softReward;
    public double hardReward;
    public int requiredTroops;
    public int boatCycleTime;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}

public class MissionStorage : MetaDataStorage
{
    public override Type AssetType => typeof(MissionStorageAsset);
}

public class MissionStorageAsset : MetaDataStorageAsset
{
    public override Type BaseNodeType => typeof(MissionRecord);
}
