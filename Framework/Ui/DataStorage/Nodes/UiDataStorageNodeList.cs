using Engine;

namespace Halvik.Ui;

/// <summary>The elements that a list shows, and which of them are hidden. Its populator polls the two flags.</summary>
public class UiDataStorageNodeList : UiDataStorageNode
{
    /// <summary>Copied for each new element.</summary>
    public UiDataStorageNode? element;
    public UiDataStorageNodeListOrder? order;

    private readonly LinkedList<UiDataStorageNode> nodeList = [];
    private readonly HashSet<UiDataStorageNode> disabledNodeMap = [];
    private bool dirty, disabledDirty;

    public int Count => nodeList.Count;

    public void AddNode(UiDataStorageNode node, bool disabled)
    {
        nodeList.AddLast(node);
        dirty = disabledDirty = true;
        if (disabled)
            DisableNode(node);
        order.Live?.AddNode(node);
    }

    public void RemoveNode(UiDataStorageNode node)
    {
        order.Live?.RemoveNode(node);
        EnableNode(node);
        nodeList.Remove(node);
        dirty = true;
    }

    /// <summary>Empties the list; the nodes themselves stay filed.</summary>
    public void RemoveAll()
    {
        if (order.Live is { } ordered)
        {
            foreach (var node in nodeList)
                ordered.RemoveNode(node);
        }
        nodeList.Clear();
        disabledNodeMap.Clear();
        dirty = disabledDirty = true;
    }

    /// <summary>The list goes, and its elements with it.</summary>
    public override void OnRemoveNode()
    {
        foreach (var node in nodeList)
            DataStorageAsset!.RemoveNode(DataStorageAsset.KindOf(node, node.GetType()), node);
        RemoveAll();
    }

    public bool DisableNode(UiDataStorageNode node) => Changed(disabledNodeMap.Add(node));
    public bool EnableNode(UiDataStorageNode node) => Changed(disabledNodeMap.Remove(node));

    /// <summary>Hands out the live list and tells, once, whether it has changed.</summary>
    public bool AcquireModifiedList(out LinkedList<UiDataStorageNode> list)
    {
        list = nodeList;
        var result = dirty;
        dirty = false;
        return result;
    }

    public bool AcquireModifiedDisableMap(out HashSet<UiDataStorageNode> map)
    {
        map = disabledNodeMap;
        var result = disabledDirty;
        disabledDirty = false;
        return result;
    }

    private bool Changed(bool changed)
    {
        disabledDirty |= changed;
        return changed;
    }
}
