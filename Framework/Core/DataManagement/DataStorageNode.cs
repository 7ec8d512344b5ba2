using Engine;

namespace Halvik.DataManagement;

/// <summary>One record. Its fields are the columns of a sheet; the attributes in here say what the names alone do not.</summary>
public abstract partial class DataStorageNode : HostScriptableObject
{
    /// <summary>The asset that holds the record.</summary>
    [SerialiseIgnore] public DataStorageAsset? asset;

    public virtual bool NicifyDisplayName => false;

    [SerialiseIgnore]
    public abstract string StorageIdentifier { get; }

    public abstract string GetDisplayName(int index, List<DataStorageNode> nodeList);

    public virtual void OnValidate() => asset.Live?.OnEditorNodeChanged(this);
}

public abstract class ApplicationDataStorageNode : DataStorageNode
{
    public override string StorageIdentifier => GetType().Name;
}

public abstract class ConfigurationDataStorageNode : DataStorageNode
{
    public override string StorageIdentifier => GetType().Name;
}

/// <summary>The base of all records that tune the game.</summary>
public abstract class MetaDataStorageNode : DataStorageNode
{
    public override string StorageIdentifier => GetType().Name;
}

/// <summary>Marks a text that names a record.</summary>
public class DataStorageNodeIdentifierAttribute : PropertyAttribute;
