using System.Collections;
using Halvik.Pattern;

namespace Halvik.Collections.Generic;

/// <summary>Keeps changes waiting until the last holder has let go.</summary>
public abstract class DeferredChanges : IReferenceCount
{
    public int referenceCount { get; private set; }

    public void Acquire()
    {
        if (referenceCount == 0)
            ApplyChanges();
        referenceCount++;
    }

    public void Release()
    {
        if (referenceCount == 0)
            throw new InvalidOperationException("More release calls than acquisitions.");
        referenceCount--;
        Refresh();
    }

    public void Clear()
    {
        if (referenceCount > 0)
            throw new InvalidOperationException("Cannot clear a deferred list whilst it is being referenced.");
        Empty();
    }

    private protected void Refresh()
    {
        if (referenceCount == 0)
            ApplyChanges();
    }

    private protected abstract void ApplyChanges();
    private protected abstract void Empty();
}

/// <summary>What lists and sets that may change while they are walked have in common.</summary>
public abstract class DeferredCollection<TItem> : DeferredChanges, IDeferredCollection<TItem>, IReadOnlyCollection<TItem>
{
    private readonly Stack<Enumerator> spareWalks = new();

    /// <summary>Rises with every change asked for, so that a walk looks items up only when something has changed.</summary>
    private protected int changes;

    public abstract int Count { get; }

    public bool IsReadOnly => false;

    public abstract bool Contains(TItem item);
    public abstract bool Remove(TItem item);

    /// <summary>Copies the stored items; pending changes are not in yet.</summary>
    public abstract void CopyTo(TItem[] array, int arrayIndex);

    // A list says nothing to this, a set says whether the item is new.
    void ICollection<TItem>.Add(TItem item) => AddItem(item);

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
        try
        {
            walk.Dispose();
        }
        finally
        {
            spareWalks.Push(walk);
        }
    }

    private protected abstract void AddItem(TItem item);
    private protected abstract void TakeSnapshot(List<TItem> snapshot);

    public sealed class Enumerator : BaseDeferredCollectionEnumerator<TItem>
    {
        private readonly DeferredCollection<TItem> collection;
        private int changesSeen;

        internal Enumerator(DeferredCollection<TItem> collection) : base([]) => this.collection = collection;

        internal void Begin()
        {
            Snapshot.Clear();
            collection.TakeSnapshot(Snapshot);
            changesSeen = collection.changes;
            Hold(collection);
        }

        private protected override bool StillContains(IDeferredCollection<TItem> held, TItem item) =>
            changesSeen == collection.changes || collection.Contains(item);
    }
}
