/*
 * Gives scene objects access to the records of a data asset. Queries and Unload go through the
 * Asset property, which throws when no live asset is set, and the asset does the actual work. The
 * derived classes name the asset type that belongs to each kind of storage.
 */
using Engine;

namespace Halvik.DataManagement;

/// <summary>Stands on an object and answers questions about the records of its asset.</summary>
public class DataStorage : HostBehaviour
{
    public DataStorageAsset? asset;

    public virtual Type AssetType => typeof(DataStorageAsset);

    protected DataStorageAsset Asset =>
        asset.Live ?? throw new InvalidOperationException(GetType().Name + " has no data asset, or it has been unloaded.");

    /// <summary>All records of the type, derived ones included, in the order of their sheets.</summary>
    public List<TDataStorage> GetDataStorage<TDataStorage>() => Asset.GetDataStorage<TDataStorage>();

    public TDataStorage GetSingleDataStorage<TDataStorage>() => SingleOf(GetDataStorage<TDataStorage>());

    public bool HasDataStorage<TDataStorage>() => Asset.HasDataStorage<TDataStorage>();

    /// <summary>
    /// Compares the field itself, so unlike the queries it does not go through the check that
    /// throws for a missing asset.
    /// </summary>
    public bool IsOwner(DataStorageAsset checkAsset) => asset == checkAsset;

    /// <summary>
    /// Destroys the records and the asset itself, so later queries throw until another asset is
    /// set.
    /// </summary>
    public void Unload() => Asset.Unload();

    /// <summary>
    /// Zero matches are as much an error as two, and the message gives the count.
    /// </summary>
    internal static TDataStorage SingleOf<TDataStorage>(List<TDataStorage> list) => list.Count == 1
        ? list[0]
        : throw new InvalidOperationException("There must be exactly 1: " + typeof(TDataStorage).Name + " data entry (currently " + list.Count + ")");
}

public class ApplicationDataStorage : DataStorage
{
    public override Type AssetType => typeof(ApplicationDataStorageAsset);
    /// <summary>
    /// The cast throws if an asset of another kind was assigned.
    /// </summary>
    public ApplicationDataStorageAsset ApplicationAsset => (ApplicationDataStorageAsset)Asset;
}

public class ConfigurationDataStorage : DataStorage
{
    public override Type AssetType => typeof(ConfigurationDataStorageAsset);
}

/// <summary>The records that tune the game.</summary>
public class MetaDataStorage : DataStorage
{
    [ReadOnlyInInspector] public string assetHash = "";

    public override Type AssetType => typeof(MetaDataStorageAsset);
    public string Hash => assetHash;

    public virtual void OnBeforeSerialise()
    {
    }

    public virtual void OnAfterDeserialise()
    {
    }
}
