using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>An element that a scroll view can be scrolled to.</summary>
public interface IUiLocator
{
    string? Id { get; }
    Vector2 Position { get; }
    bool Active { get; }
}

/// <summary>Can name the elements it has made.</summary>
public abstract class UiLocatorContainerPopulator : UiPopulator
{
    public abstract Dictionary<string, IUiLocator> GetLocators();
}

/// <summary>
/// Keeps one object for each element of a list: a copy of the inactive template object, bound to the element's node.
/// One populator to a list, since asking for changes clears them.
/// </summary>
public class UiListPopulator : UiLocatorContainerPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeList? listData;

    /// <summary>Stands on the root of the template object.</summary>
    [Needed] public UiPopulator? element;
    public UiListOrderPopulator? order;

    /// <summary>Elements follow the template object instead of coming first.</summary>
    public bool orderAfterElement;

    private readonly OrderedDictionary<UiDataStorageNode, UiPopulator> elementMap = [];
    private readonly HashSet<UiDataStorageNode> disabledElementMap = [];

    public override UiDataStorageNode? Node => listData;

    public override void Register(UiDataStorageNode node) => listData = (UiDataStorageNodeList)node;

    public override void Refresh()
    {
        if (listData!.AcquireModifiedList(out var nodes))
            UpdateMap(nodes);
        if (listData.AcquireModifiedDisableMap(out var hidden))
            UpdateDisableMap(hidden);
    }

    public override Dictionary<string, IUiLocator> GetLocators()
    {
        var locators = new Dictionary<string, IUiLocator>();
        foreach (var populator in elementMap.Values)
        {
            if (populator.Live is IUiLocator { Id: { Length: > 0 } id } locator)
                locators[id] = locator;
        }
        return locators;
    }

    protected override bool Setup() => listData != null && element != null;

    /// <summary>Before any first frame, or the template's own populators would write into what all rows are copied from.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        if (element.Live is { } template)
            template.Object.Active = false;
    }

    private void UpdateMap(LinkedList<UiDataStorageNode> nodes)
    {
        var stale = new HashSet<UiDataStorageNode>(elementMap.Keys);
        foreach (var node in nodes)
        {
            if (!stale.Remove(node))
                Make(node);
        }
        foreach (var node in stale)
        {
            elementMap[node].Live?.Object.Destroy();
            elementMap.Remove(node);
            disabledElementMap.Remove(node);
            order.Live?.Remove(node);
        }
        var place = orderAfterElement ? element!.Object.SiblingIndex + 1 : 0;
        foreach (var node in nodes)
            elementMap[node].Object.SiblingIndex = place++;
    }

    private void Make(UiDataStorageNode node)
    {
        var populator = element!.Copy(element!.Object.Parent);
        populator.Register(node);
        disabledElementMap.Add(node);
        elementMap.Add(node, populator);
        order.Live?.Add(node, populator);
    }

    private void UpdateDisableMap(HashSet<UiDataStorageNode> hidden)
    {
        var toShow = disabledElementMap.Except(hidden).ToArray();
        var toHide = hidden.Except(disabledElementMap).ToArray();
        foreach (var node in toHide)
            elementMap[node].Object.Active = false;
        foreach (var node in toShow)
            elementMap[node].Object.Active = true;
        disabledElementMap.ExceptWith(toShow);
        disabledElementMap.UnionWith(toHide);
    }
}

/// <summary>Stands on an element made of several nodes and leads each of its populators to its own.</summary>
public class UiCellPopulator : UiPopulator, IUiLocator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeCell? cellData;
    public UiPopulator[] cellElementList = [];

    public override UiDataStorageNode? Node => cellData;
    public virtual string? Id => cellData.Live?.customIdentifier;
    public virtual Vector2 Position => new(Transform.LocalPosition.X, Transform.LocalPosition.Y);
    public virtual bool Active => ActiveAndEnabled;

    public override void Register(UiDataStorageNode node)
    {
        cellData = (UiDataStorageNodeCell)node;
        foreach (var child in cellElementList)
        {
            // Bound to the template's nodes so far: the cell's own copies match them.
            if (child.Live?.Node.Live is not { } template)
                continue;
            foreach (var component in cellData.components)
            {
                if (!component.Matches(template))
                    continue;
                child.Register(component);
                break;
            }
        }
    }

    public override void Refresh()
    {
    }

    /// <summary>Forgets populators that are about to be destroyed.</summary>
    public void Dereference(IReadOnlySet<UiPopulator> populators)
    {
        if (Array.Exists(cellElementList, populators.Contains))
            cellElementList = Array.FindAll(cellElementList, one => !populators.Contains(one));
    }

    protected override bool Setup() => cellData != null;
}

/// <summary>Sorts the objects of a list by an order of its own.</summary>
public class UiListOrderPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeListOrder? orderData;

    private readonly Dictionary<UiDataStorageNode, UiPopulator> map = [];
    private bool modified;

    public override UiDataStorageNode? Node => orderData;

    public override void Register(UiDataStorageNode node) => orderData = (UiDataStorageNodeListOrder)node;

    public void Add(UiDataStorageNode node, UiPopulator populator)
    {
        map.Add(node, populator);
        modified = true;
    }

    public void Remove(UiDataStorageNode node) => map.Remove(node);

    public override void Refresh()
    {
        modified |= orderData!.AcquireModified();
        if (modified)
            modified = !TryReorder();
    }

    protected override bool Setup() => orderData != null;

    /// <summary>Waits for the next frame while order and objects don't hold the same elements yet.</summary>
    private bool TryReorder()
    {
        var sorted = new UiPopulator?[map.Count];
        foreach (var (node, populator) in map)
        {
            var place = orderData!.GetIndex(node);
            if (place < 0 || place >= sorted.Length)
                return false;
            sorted[place] = populator;
        }
        for (var i = 0; i < sorted.Length; i++)
            sorted[i]!.Object.SiblingIndex = i;
        return true;
    }
}
