/*
 * Treats a list of nodes as one element: it finds them by type or by the template node they match,
 * and copies or removes them together. OnAddNode puts a copy in place of each entry of components,
 * after which FindNode can lead from a template's node to this cell's own. The lookups go through
 * components in array order and pass over entries that are not live.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>An element made of several nodes. Copying it copies them all, and references among them lead to the copies.</summary>
public class UiDataStorageNodeCell : UiDataStorageNode
{
    public UiDataStorageNode[] components = [];

    /// <summary>This cell's own copy of a component of the template cell.</summary>
    public T? FindNode<T>(T? matching) where T : UiDataStorageNode
    {
        if (matching.Live is not { } template)
            return null;
        foreach (var component in components)
        {
            if (component.Live is T node && node.Matches(template))
                return node;
        }
        return null;
    }

    /// <summary>
    /// Without a live matching node the filter falls away and each live T is returned, whereas
    /// FindNode returns null in that case.
    /// </summary>
    public List<T> FindNodes<T>(T? matching = null) where T : UiDataStorageNode
    {
        var found = new List<T>();
        foreach (var component in components)
        {
            if (component.Live is T node && (matching.Live is not { } template || node.Matches(template)))
                found.Add(node);
        }
        return found;
    }

    public UiDataStorageNodeButton? FirstButton => FirstComponent<UiDataStorageNodeButton>();
    public UiDataStorageNodeText? FirstText => FirstComponent<UiDataStorageNodeText>();
    public UiDataStorageNodeImage? FirstImage => FirstComponent<UiDataStorageNodeImage>();

    public T? FirstComponent<T>() where T : UiDataStorageNode
    {
        foreach (var component in components)
        {
            if (component.Live is T node)
                return node;
        }
        return null;
    }

    public override void OnAddNode(ref ReferenceMap referenceMap)
    {
        for (var i = 0; i < components.Length; i++)
        {
            var original = components[i];
            var copy = DataStorageAsset!.AddNode(ref referenceMap, original.GetType(), original, customIdentifier);
            referenceMap.AddMapping(original, copy);
            components[i] = copy;
        }
        // References are remapped in a second pass, once the map holds the copies of all
        // components, because one may refer to another that stands later in the array.
        foreach (var copy in referenceMap.RemappedNodes)
            copy.RemapReferences(referenceMap);
    }

    public override void OnRemoveNode()
    {
        foreach (var component in components)
            DataStorageAsset!.RemoveNode(component.GetType(), component);
    }
}
