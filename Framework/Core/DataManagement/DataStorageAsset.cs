using Engine;

namespace Halvik.DataManagement;

/// <summary>Holds records, filed by the name of their class.</summary>
public class DataStorageAsset : HostScriptableObject
{
    public static readonly string LogCategory = typeof(DataStorageAsset).FullName!;

    [SerialiseInclude] private protected readonly OrderedDictionary<string, List<DataStorageNode>> nodeMap = [];

    /// <summary>Who asks for a kind of record again and again gets it from here.</summary>
    private readonly Dictionary<Type, Array> index = [];

    private List<DataStorageNode>? originalNodeAssetList;

    [SerialiseIgnore] public BitField filterBitFieldMask = new(32);
    [SerialiseIgnore] public string[] dataStorageTypeList = [];
    [SerialiseIgnore] public Entry[] mapEntryList = [];

    public event Action<DataStorageNode>? editorNodeChanged;

    /// <summary>Called when the asset has left memory, so that the next request reads its sheets again.</summary>
    internal Action? hasUnloaded;

    public class Entry : IRecord
    {
        public string key = "";
        public List<DataStorageNode> value = [];
    }

    public virtual Type BaseNodeType => typeof(DataStorageNode);
    public virtual string[] NamePrefixList => ["DataStorage"];

    /// <summary>The class for rows of sheets that no class names; none means that such sheets are mistakes.</summary>
    internal virtual Type? AnySheetType => null;

    public string[] DataStorageTypes => dataStorageTypeList;

    [SerialiseIgnore]
    public List<DataStorageNode> DataStorage => [.. nodeMap.Values.SelectMany(nodes => nodes)];

    protected override void AfterLoadHook()
    {
        base.AfterLoadHook();
        OnAfterDeserialise();
    }

    public virtual void OnBeforeSerialise() =>
        mapEntryList = [.. nodeMap.Where(entry => entry.Value.Count > 0).Select(entry => new Entry { key = entry.Key, value = entry.Value })];

    public virtual void OnAfterDeserialise()
    {
        nodeMap.Clear();
        index.Clear();
        originalNodeAssetList = [];
        foreach (var entry in mapEntryList)
        {
            if (entry.value.Count == 0)
                continue;
            nodeMap.Add(entry.key, entry.value);
            originalNodeAssetList.AddRange(entry.value);
        }
    }

    /// <summary>All records, each as the given type; one of another type is an error.</summary>
    public List<TDataStorage> GetDataStorageList<TDataStorage>() where TDataStorage : DataStorageNode =>
        DataStorage.ConvertAll(node => (TDataStorage)node);

    /// <summary>Only records of exactly this class.</summary>
    public List<DataStorageNode> GetSpecificDataStorage<TDataStorage>() where TDataStorage : DataStorageNode =>
        nodeMap.TryGetValue(typeof(TDataStorage).Name, out var nodes) ? nodes : [];

    /// <summary>Every record that is of the type or derived from it. The list belongs to the caller.</summary>
    internal List<TDataStorage> GetDataStorage<TDataStorage>()
    {
        if (!index.TryGetValue(typeof(TDataStorage), out var found))
            index[typeof(TDataStorage)] = found = nodeMap.Values.SelectMany(nodes => nodes).OfType<TDataStorage>().ToArray();
        return [.. (TDataStorage[])found];
    }

    internal bool HasDataStorage<TDataStorage>() => nodeMap.Values.Any(nodes => nodes.Exists(node => node.Live is TDataStorage));

    public virtual void Unload()
    {
        foreach (var node in originalNodeAssetList ?? [])
            node.DestroyNow();
        originalNodeAssetList = null;
        DestroyNow();
        hasUnloaded?.Invoke();
    }

    /// <summary>
    /// Mistakes that only show when records are seen together, for the check of the game's content.
    /// The function tells the row in which a record stands.
    /// </summary>
    public virtual IEnumerable<SheetProblem> FindProblems(Func<object, int> rowOf) => [];

    public void OnEditorNodeChanged(DataStorageNode node) => editorNodeChanged?.Invoke(node);

    /// <summary>Files a record that came into being while the game runs.</summary>
    protected void FileNode(DataStorageNode node) => FileNode(node, node.StorageIdentifier);

    protected void FileNode(DataStorageNode node, string key)
    {
        if (!nodeMap.TryGetValue(key, out var nodes))
            nodeMap[key] = nodes = [];
        nodes.Add(node);
        node.asset = this;
        index.Clear();
    }

    protected bool RemoveNode(DataStorageNode node) => nodeMap.ContainsKey(node.StorageIdentifier) && RemoveNode(node, node.StorageIdentifier);

    /// <summary>Takes a record out again; a list left empty is not kept.</summary>
    protected bool RemoveNode(DataStorageNode node, string key)
    {
        index.Clear();
        var nodes = nodeMap[key];
        var removed = nodes.RemoveAll(one => one == node) > 0;
        if (nodes.Count == 0)
            nodeMap.Remove(key);
        return removed;
    }
}

public class ApplicationDataStorageAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(ApplicationDataStorageNode);
}

public class ConfigurationDataStorageAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(ConfigurationDataStorageNode);
    public override string[] NamePrefixList => ["DataStorage", "ConfigurationDataStorage"];

    public List<TDataStorage> GetConfigurationDataStorageList<TDataStorage>() where TDataStorage : DataStorageNode =>
        GetSpecificDataStorage<TDataStorage>().ConvertAll(node => (TDataStorage)node);
}

public class MetaDataStorageAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(MetaDataStorageNode);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorage"];
}
