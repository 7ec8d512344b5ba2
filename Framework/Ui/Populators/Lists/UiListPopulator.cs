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
        // A node that was added twice has one row.
        if (listData!.AcquireModifiedList(out var nodes))
            UpdateMap(nodes.Distinct());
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

    private void UpdateMap(IEnumerable<UiDataStorageNode> nodes)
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
        order.Live?.SortAgain();
    }

    private void Make(UiDataStorageNode node)
    {
        var populator = element!.Copy(element!.Object.Parent);
        populator.Register(node);
        // Binding may have switched it on.
        if (!populator.Object.Active)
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
