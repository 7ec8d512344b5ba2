/*
 * Adds rows to a panel's lists and takes them out again. A row stands in two places, the list and
 * the storage asset of its panel, and both must change together. The overloads that add all end in
 * Clone, which copies the list's template, and those that remove end in the one that takes a Type.
 */
namespace Halvik.Ui;

public abstract partial class UiManager
{
    /// <summary>
    /// Takes the type from the template itself, so the list must have one.
    /// </summary>
    public UiDataStorageNode CloneListElement(Panel panel, UiDataStorageNodeList list, string? customIdentifier = null, bool disabled = false) =>
        CloneListElement(list.element!.GetType(), panel, list, customIdentifier, disabled);

    /// <summary>
    /// The caller keeps the map, which afterwards also holds the pair of template and copy.
    /// </summary>
    public UiDataStorageNode CloneListElement(
        ref UiDataStorageNode.ReferenceMap referenceMap, Panel panel, UiDataStorageNodeList list, string? customIdentifier = null, bool disabled = false) =>
        Clone(ref referenceMap, list.element!.GetType(), panel, list, customIdentifier, disabled);

    /// <summary>
    /// Starts with an empty map, so nothing from an earlier copy plays into this one.
    /// </summary>
    public UiDataStorageNode CloneListElement(Type elementType, Panel panel, UiDataStorageNodeList list, string? customIdentifier = null, bool disabled = false)
    {
        var referenceMap = new UiDataStorageNode.ReferenceMap();
        return Clone(ref referenceMap, elementType, panel, list, customIdentifier, disabled);
    }

    /// <summary>Adds an element to a list: a copy of the list's template with nodes of its own.</summary>
    public TElement CloneListElement<TElement>(Panel panel, UiDataStorageNodeList list, string? customIdentifier = null, bool disabled = false)
        where TElement : UiDataStorageNode => (TElement)CloneListElement(typeof(TElement), panel, list, customIdentifier, disabled);

    /// <summary>
    /// The cast throws if the copy isn't a TElement, and by then the row is already in the list.
    /// </summary>
    public TElement CloneListElement<TElement>(
        ref UiDataStorageNode.ReferenceMap referenceMap, Panel panel, UiDataStorageNodeList list, string? customIdentifier = null, bool disabled = false)
        where TElement : UiDataStorageNode => (TElement)Clone(ref referenceMap, typeof(TElement), panel, list, customIdentifier, disabled);

    public void RemoveListElement(Panel panel, UiDataStorageNodeList list, UiDataStorageNode node) => RemoveListElement(node.GetType(), panel, list, node);

    /// <summary>Removes an element. The type may be any that it is known by.</summary>
    public void RemoveListElement(Type elementType, Panel panel, UiDataStorageNodeList list, UiDataStorageNode node)
    {
        // Asked first: a row that belongs to another panel leaves the list untouched.
        var filedAs = panel.Data.UiAsset.KindOf(node, elementType);
        list.RemoveNode(node);
        // Uses the type that the asset itself gave above, since the caller may have named another
        // one that fits the node.
        panel.Data.UiAsset.RemoveNode(filedAs, node);
    }

    /// <summary>
    /// Passes the type known at the call, which may be a base class of the node's own.
    /// </summary>
    public void RemoveListElement<TElement>(Panel panel, UiDataStorageNodeList list, TElement node) where TElement : UiDataStorageNode =>
        RemoveListElement(typeof(TElement), panel, list, node);

    private static UiDataStorageNode Clone(
        ref UiDataStorageNode.ReferenceMap referenceMap, Type elementType, Panel panel, UiDataStorageNodeList list, string? customIdentifier, bool disabled)
    {
        var template = list.element!;
        var copy = panel.Data.UiAsset.AddNode(ref referenceMap, elementType, template, customIdentifier);
        // Must stand in the map before RemapReferences reads it, so that references to the
        // template can be turned to the copy.
        referenceMap.AddMapping(template, copy);
        list.AddNode(copy, disabled);
        copy.RemapReferences(referenceMap);
        return copy;
    }
}
