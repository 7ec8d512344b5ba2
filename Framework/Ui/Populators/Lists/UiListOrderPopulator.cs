using Engine;

namespace Halvik.Ui;

/// <summary>Sorts the objects of a list by an order of its own.</summary>
public class UiListOrderPopulator : UiPopulator
{
    [NullPrefabSerialisation, Needed] public UiDataStorageNodeListOrder? orderData;

    private readonly Dictionary<UiDataStorageNode, UiPopulator> map = [];
    private bool modified;

    public override UiDataStorageNode? Node => orderData;

    public override void Register(UiDataStorageNode node) => orderData = (UiDataStorageNodeListOrder)node;

    public void Add(UiDataStorageNode node, UiPopulator populator) => map.Add(node, populator);
    public void Remove(UiDataStorageNode node) => map.Remove(node);

    /// <summary>The list has put its objects into its own order.</summary>
    public void SortAgain() => modified = true;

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
