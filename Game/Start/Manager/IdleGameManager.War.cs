/*
 * Indexes the design data's mission and boat modifier records by id, once while the manager
 * initialises, and registers the boat capacity upgrade with the economy.
 */
using Template;

namespace Game;

/// <summary>The records of the war, and how dear its boats are.</summary>
public partial class IdleGameManager
{
    private readonly Dictionary<string, MetaDataStorageIdleMission> warMissions = [];
    private readonly Dictionary<string, MetaDataStorageIdleBoatModifier> warBoatModifiers = [];

    private void SetupDominationData()
    {
        // Indexer assignment lets a later record with the same id replace an earlier one; Add
        // would throw.
        foreach (var mission in MetaDataStorage.GetDataStorage<MetaDataStorageIdleMission>())
            warMissions[mission.id] = mission;
        foreach (var boat in MetaDataStorage.GetDataStorage<MetaDataStorageIdleBoatModifier>())
            warBoatModifiers[boat.id] = boat;
        AddUpgrade<MetaDataStorageIdleBoatCapacity1>(IdleUpgrade.DominationBoatCapacity1);
    }
}
