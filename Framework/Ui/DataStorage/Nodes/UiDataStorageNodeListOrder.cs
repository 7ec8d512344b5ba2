/*
 * Keeps a separate sequence of a list's nodes, so that sorting here leaves the list's own order
 * alone. Adding, removing and sorting raise one shared flag; AcquireModified returns and lowers
 * it, so only the first caller after a change hears of it.
 */
namespace Halvik.Ui;

/// <summary>An order of its own for the elements of a list.</summary>
public class UiDataStorageNodeListOrder : UiDataStorageNode
{
    private readonly List<UiDataStorageNode> nodeList = [];
    private bool modified;

    public void AddNode(UiDataStorageNode node)
    {
        nodeList.Add(node);
        modified = true;
    }

    public void RemoveNode(UiDataStorageNode node)
    {
        nodeList.Remove(node);
        modified = true;
    }

    /// <summary>
    /// Searches from the start; -1 means that the node is not here.
    /// </summary>
    public int GetIndex(UiDataStorageNode node) => nodeList.IndexOf(node);

    public void Sort(Func<UiDataStorageNode, UiDataStorageNode, int> compare)
    {
        // List.Sort is not stable, so nodes that compare as equal may change places.
        nodeList.Sort(new Comparer { CompareFunction = compare });
        modified = true;
    }

    public bool AcquireModified()
    {
        var result = modified;
        modified = false;
        return result;
    }

    public class Comparer : IComparer<UiDataStorageNode>
    {
        public required Func<UiDataStorageNode, UiDataStorageNode, int> CompareFunction;

        public int Compare(UiDataStorageNode? left, UiDataStorageNode? right) => CompareFunction(left!, right!);
    }
}
