using System.Collections;

namespace Halvik.Collections.Generic;

/// <summary>A set that may change while it is walked.</summary>
public class DeferredHashSet<TItem> : IDeferredCollection<TItem>, IReadOnlyCollection<TItem>
{
    private readonly HashSet<TItem> stored = [];
    private readonly HashSet<TItem> itemsToAdd = [];
    private readonly HashSet<TItem> itemsToRemove = [];
    private readonly Stack<Enumerator> spareWalks = new();

    // Rises with every change asked for, so that a walk looks items up only when something has changed.
    private int changes;

    public int Count => stored.Count + itemsToAdd.Count - itemsToRemove.Count;

    public int referenceCount { get; private set; }

    public bool IsReadOnly => false;

    public void Acquire()
    {
        if (referenceCount == 0)
            Refresh();
        referenceCount++;
    }

    public void Release()
    {
        if (referenceCount == 0)
            throw new InvalidOperationException("More release calls than acquisitions.");
        referenceCount--;
        Refresh();
    }

    /// <summary>True when the item was not in the set before.</summary>
    public bool Add(TItem item)
    {
        var added = stored.Contains(item) ? itemsToRemove.Remove(item) : itemsToAdd.Add(item);
        changes++;
        Refresh();
        return added;
    }

    void ICollection<TItem>.Add(TItem item) => Add(item);

    public bool Remove(TItem item)
    {
        var removed = stored.Contains(item) ? itemsToRemove.Add(item) : itemsToAdd.Remove(item);
        changes++;
        Refresh();
        return removed;
    }

    public bool Contains(TItem item) =>
        stored.Contains(item) ? itemsToRemove.Count == 0 || !itemsToRemove.Contains(item) : itemsToAdd.Contains(item);

    public void Clear()
    {
        if (referenceCount > 0)
            throw new InvalidOperationException("Cannot clear a deferred list whilst it is being referenced.");
        stored.Clear();
        itemsToAdd.Clear();
        itemsToRemove.Clear();
        changes++;
    }

    /// <summary>Copies the stored items; pending changes are not in yet.</summary>
    public void CopyTo(TItem[] array, int arrayIndex) => stored.CopyTo(array, arrayIndex);

    // Queries reserve room for Count items and then copy, so they must get exactly those.
    void ICollection<TItem>.CopyTo(TItem[] array, int arrayIndex)
    {
        var items = new List<TItem>();
        TakeSnapshot(items);
        items.CopyTo(array, arrayIndex);
    }

    public Enumerator GetEnumerator()
    {
        var walk = new Enumerator(this);
        walk.Begin();
        return walk;
    }

    IEnumerator<TItem> IEnumerable<TItem>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>A walk for code that runs each frame: its copy goes into memory used before. Hand it back with <see cref="EndWalk"/>.</summary>
    internal Enumerator BeginWalk()
    {
        var walk = spareWalks.Count > 0 ? spareWalks.Pop() : new Enumerator(this);
        walk.Begin();
        return walk;
    }

    internal void EndWalk(Enumerator walk)
    {
        walk.Dispose();
        spareWalks.Push(walk);
    }

    private void Refresh()
    {
        if (referenceCount > 0)
            return;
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

    private void TakeSnapshot(List<TItem> snapshot)
    {
        foreach (var item in itemsToAdd)
            snapshot.Add(item);
        foreach (var item in stored)
        {
            if (itemsToRemove.Count == 0 || !itemsToRemove.Contains(item))
                snapshot.Add(item);
        }
    }

    public sealed class Enumerator : BaseDeferredCollectionEnumerator<TItem>
    {
        private readonly DeferredHashSet<TItem> set;
        private int changesSeen;

        internal Enumerator(DeferredHashSet<TItem> set) : base([]) => this.set = set;

        internal void Begin()
        {
            Snapshot.Clear();
            set.TakeSnapshot(Snapshot);
            changesSeen = set.changes;
            Hold(set);
        }

        private protected override bool StillContains(IDeferredCollection<TItem> held, TItem item) =>
            changesSeen == set.changes || set.Contains(item);
    }
}
