using System.Collections;

namespace Halvik.Collections.Generic;

/// <summary>
/// A list that may change while it is walked. It keeps its items in a plain list that nobody outside can reach,
/// so no cast and no query ever sees the stored items by accident.
/// </summary>
public class DeferredList<TItem> : IDeferredCollection<TItem>, IReadOnlyCollection<TItem> where TItem : notnull
{
    /// <summary>Says before which place of the given list the item goes. The list's length means the end.</summary>
    public delegate int InsertionCalculationDelegate(List<TItem> list, TItem item);

    private readonly List<TItem> stored = [];
    private readonly List<BaseOperation> operations = [];
    private readonly Dictionary<TItem, int> referenceCountsByItem = [];
    private readonly Stack<Enumerator> spareWalks = new();

    // Rises with every change asked for, so that a walk looks items up only when something has changed.
    private int changes;

    public int Count { get; private set; }

    public int referenceCount { get; private set; }

    public bool IsReadOnly => false;

    /// <summary>The stored item at that place; pending changes are not in yet.</summary>
    public TItem this[int index] => stored[index];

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

    public void Add(TItem item) => Insert(new InsertAtEnd(item));

    /// <summary>Inserts where the delegate says at the moment the change is made. Sorted lists are kept this way.</summary>
    public void Insert(TItem item, InsertionCalculationDelegate insertionDelegate) =>
        Insert(new InsertAtIndex(item, insertionDelegate));

    public void Insert(int index, TItem item)
    {
        if (referenceCount > 0)
            throw new InvalidOperationException("Cannot insert an item when the list has already been acquired elsewhere.");
        stored.Insert(index, item);
        CountIn(item);
    }

    /// <summary>Takes one such item out. The answer is whether the list still holds another one.</summary>
    public bool Remove(TItem item)
    {
        CountOut(item);
        operations.Add(new RemoveItem(item));
        Refresh();
        return Contains(item);
    }

    public bool Contains(TItem item) => referenceCountsByItem.ContainsKey(item);

    public void Clear()
    {
        if (referenceCount > 0)
            throw new InvalidOperationException("Cannot clear a deferred list whilst it is being referenced.");
        stored.Clear();
        operations.Clear();
        referenceCountsByItem.Clear();
        Count = 0;
        changes++;
    }

    public int BinarySearch(TItem item, IComparer<TItem>? comparer = null) => stored.BinarySearch(item, comparer);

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
        try
        {
            walk.Dispose();
        }
        finally
        {
            spareWalks.Push(walk);
        }
    }

    private void Insert(BaseOperation insertion)
    {
        operations.Add(insertion);
        CountIn(insertion.item);
        Refresh();
    }

    private void CountIn(TItem item)
    {
        referenceCountsByItem.TryGetValue(item, out var count);
        referenceCountsByItem[item] = count + 1;
        Count++;
        changes++;
    }

    private void CountOut(TItem item)
    {
        if (!referenceCountsByItem.TryGetValue(item, out var count))
            throw new KeyNotFoundException($"The list holds no '{item}'.");
        if (count == 1)
            referenceCountsByItem.Remove(item);
        else
            referenceCountsByItem[item] = count - 1;
        Count--;
        changes++;
    }

    private void Refresh()
    {
        if (referenceCount > 0 || operations.Count == 0)
            return;
        var applied = 0;
        try
        {
            while (applied < operations.Count)
                operations[applied++].Apply(stored);
        }
        catch
        {
            Forget(applied - 1);
            throw;
        }
        finally
        {
            operations.RemoveRange(0, applied);
        }
    }

    /// <summary>An insertion that failed never happened, so the item counts once less, unless its removal is already waiting.</summary>
    private void Forget(int failed)
    {
        var item = operations[failed].item;
        if (operations[failed] is RemoveItem)
            return;
        for (var later = failed + 1; later < operations.Count; later++)
        {
            if (operations[later] is RemoveItem && operations[later].ContainsItem(item))
            {
                operations.RemoveAt(later);
                return;
            }
        }
        CountOut(item);
    }

    private void TakeSnapshot(List<TItem> snapshot)
    {
        snapshot.AddRange(stored);
        foreach (var operation in operations)
            operation.Apply(snapshot);
    }

    public sealed class Enumerator : BaseDeferredCollectionEnumerator<TItem>
    {
        private readonly DeferredList<TItem> list;
        private int changesSeen;

        internal Enumerator(DeferredList<TItem> list) : base([]) => this.list = list;

        internal void Begin()
        {
            Snapshot.Clear();
            list.TakeSnapshot(Snapshot);
            changesSeen = list.changes;
            Hold(list);
        }

        private protected override bool StillContains(IDeferredCollection<TItem> held, TItem item) =>
            changesSeen == list.changes || list.Contains(item);
    }

    private abstract class BaseOperation(TItem item)
    {
        public readonly TItem item = item;

        public abstract void Apply(List<TItem> list);

        public bool ContainsItem(TItem itemToFind) => EqualityComparer<TItem>.Default.Equals(item, itemToFind);
    }

    private sealed class InsertAtEnd(TItem item) : BaseOperation(item)
    {
        public override void Apply(List<TItem> list) => list.Add(item);
    }

    private sealed class InsertAtIndex(TItem item, InsertionCalculationDelegate insertionDelegate) : BaseOperation(item)
    {
        public override void Apply(List<TItem> list)
        {
            var length = list.Count;
            var index = insertionDelegate(list, item);
            if (index < length)
                list.Insert(index, item);
            else
                list.Add(item);
        }
    }

    private sealed class RemoveItem(TItem item) : BaseOperation(item)
    {
        public override void Apply(List<TItem> list) => list.Remove(item);
    }
}
