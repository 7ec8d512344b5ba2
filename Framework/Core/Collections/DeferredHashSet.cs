/*
 * Keeps a set whose additions and removals wait beside the stored items while somebody holds it.
 * Add and Remove give their answer at once, raise changes so that running walks check their items
 * again, and call Refresh, which merges the waiting items if nobody holds the set.
 */
namespace Halvik.Collections.Generic;

/// <summary>A set that may change while it is walked.</summary>
public class DeferredHashSet<TItem> : DeferredCollection<TItem>
{
    private readonly HashSet<TItem> stored = [];
    private readonly HashSet<TItem> itemsToAdd = [];
    private readonly HashSet<TItem> itemsToRemove = [];

    public override int Count => stored.Count + itemsToAdd.Count - itemsToRemove.Count;

    /// <summary>True when the item was not in the set before.</summary>
    public bool Add(TItem item)
    {
        // A stored item never goes into itemsToAdd; adding it can only cancel a waiting removal.
        // Removing a stored item and adding it again therefore answers true both times.
        var added = stored.Contains(item) ? itemsToRemove.Remove(item) : itemsToAdd.Add(item);
        changes++;
        Refresh();
        return added;
    }

    public override bool Remove(TItem item)
    {
        var removed = stored.Contains(item) ? itemsToRemove.Add(item) : itemsToAdd.Remove(item);
        changes++;
        Refresh();
        return removed;
    }

    public override bool Contains(TItem item) =>
        stored.Contains(item) ? itemsToRemove.Count == 0 || !itemsToRemove.Contains(item) : itemsToAdd.Contains(item);

    public override void CopyTo(TItem[] array, int arrayIndex) => stored.CopyTo(array, arrayIndex);

    private protected override void AddItem(TItem item) => Add(item);

    private protected override void Empty()
    {
        stored.Clear();
        itemsToAdd.Clear();
        itemsToRemove.Clear();
        changes++;
    }

    /// <summary>
    /// Merging leaves the changes counter alone, because Count and Contains answer the same before
    /// and after.
    /// </summary>
    private protected override void ApplyChanges()
    {
        if (itemsToRemove.Count > 0)
        {
            stored.ExceptWith(itemsToRemove);
            itemsToRemove.Clear();
        }
        if (itemsToAdd.Count > 0)
        {
            stored.UnionWith(itemsToAdd);
            itemsToAdd.Clear();
        }
    }

    /// <summary>
    /// Gives exactly Count items, the waiting ones first.
    /// </summary>
    private protected override void TakeSnapshot(List<TItem> snapshot)
    {
        foreach (var item in itemsToAdd)
            snapshot.Add(item);
        foreach (var item in stored)
        {
            if (itemsToRemove.Count == 0 || !itemsToRemove.Contains(item))
                snapshot.Add(item);
        }
    }
}
