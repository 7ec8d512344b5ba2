using Engine;
using Halvik.DataManagement;

namespace Halvik.Ui;

/// <summary>Files all nodes of a panel, by the name of their kind.</summary>
public class UiDataStorageAsset : DataStorageAsset, ExtendedSerialisationBehaviour.ISerialisationControl
{
    /// <summary>Shared beyond one panel.</summary>
    public bool globalData;

    /// <summary>Shared data that stays loaded when the UI manager deactivates.</summary>
    public bool persistentData;

    private UiManager? uiManager;

    public UiManager? Manager => uiManager;
    public bool Persistent => persistentData;
    public bool AllowNodeReferences => globalData;
    public bool AllowPrefabReferences => globalData;

    public override Type BaseNodeType => typeof(UiDataStorageNode);
    public override string[] NamePrefixList => ["DataStorage", "UiDataStorageNode", "UiData"];

    public List<UiDataStorageNode> UiDataStorage => GetDataStorageList<UiDataStorageNode>();

    /// <summary>Files a node while the asset is being made.</summary>
    public void File(UiDataStorageNode node) => FileNode(node, node.GetType().Name);

    public virtual void Initialise(UiManager ownerManager)
    {
        uiManager = ownerManager;
        foreach (var node in UiDataStorage)
            node.OnInitialise(null);
    }

    public virtual void Shutdown()
    {
        foreach (var node in UiDataStorage)
            node.OnShutdown();
        uiManager = null;
    }

    /// <summary>All nodes go with their storage, rows still in it included.</summary>
    public override void Unload()
    {
        foreach (var node in DataStorage)
            node.DestroyNow();
        base.Unload();
    }

    /// <summary>Adds a copy of a node. Whoever calls records the pair in the map.</summary>
    public UiDataStorageNode AddNode(ref UiDataStorageNode.ReferenceMap referenceMap, Type nodeType, UiDataStorageNode original, string? customIdentifier)
    {
        var copy = original.Copy();
        FileNode(copy, nodeType.Name);
        copy.customIdentifier = customIdentifier;
        copy.OnAddNode(ref referenceMap);
        copy.OnInitialise(original);
        return copy;
    }

    public TNode AddNode<TNode>(ref UiDataStorageNode.ReferenceMap referenceMap, TNode original, string? customIdentifier) where TNode : UiDataStorageNode =>
        (TNode)AddNode(ref referenceMap, typeof(TNode), original, customIdentifier);

    /// <summary>The type under which a node is filed: the given one, its own, or one that it derives from.</summary>
    internal Type KindOf(UiDataStorageNode node, Type likely)
    {
        if (Holds(likely))
            return likely;
        for (var type = node.GetType(); type is not null; type = type.BaseType)
        {
            if (Holds(type))
                return type;
        }
        throw new InvalidOperationException($"'{node.identifier}' is not filed here. Remove a row once, and from the panel that it was added to.");

        bool Holds(Type type) => nodeMap.TryGetValue(type.Name, out var nodes) && nodes.Contains(node);
    }

    /// <summary>Removes a copy. It must be named by the type under which it was filed.</summary>
    public void RemoveNode(Type nodeType, UiDataStorageNode node)
    {
        RemoveNode(node, nodeType.Name);
        node.OnRemoveNode();
        node.OnShutdown();
        node.DestroyNow();
    }
}
