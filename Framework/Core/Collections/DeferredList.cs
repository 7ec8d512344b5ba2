namespace Halvik.Collections.Generic;

/// <summary>
/// A list that may change while it is walked. It keeps its items in a plain list that nobody outside can reach,
/// so no cast and no query ever sees the stored items by accident.
/// </summary>
public class DeferredList<TItem> : DeferredCollection<TItem> where TItem : notnull
{
    /// <summary>Says before which place of the given list the item goes. The list's length means the end.</summary>
    public delegate int InsertionCalculationDelegate(List<TItem> list, TItem item);

    private readonly List<TItem> stored = [];
    private readonly List<BaseOperation> operations = [];
    private readonly Dictionary<TItem, int> referenceCountsByItem = [];
    private int count;

    public override int Count => count;

    /// <summary>The stored item at that place; pending changes are not in yet.</summary>
    public TItem this[int index] => stored[index];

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
    public override bool Remove(TItem item)
    {
        CountOut(item);
        operations.Add(new RemoveItem(item));
        Refresh();
        return Contains(item);
    }

    public override bool Contains(TItem item) => referenceCountsByItem.ContainsKey(item);

    public int BinarySearch(TItem item, IComparer<TItem>? comparer = null) => stored.BinarySearch(item, comparer);

    public override void CopyTo(TItem[] array, int arrayIndex) => stored.CopyTo(array, arrayIndex);

    private protected override void AddItem(TItem item) => Add(item);

    private protected override void Empty()
    {
        stored.Clear();
        operations.Clear();
        referenceCountsByItem.Clear();
        count = 0;
        changes++;
    }

    private void Insert(BaseOperation insertion)
    {
        operations.Add(insertion);
        CountIn(insertion.item);
        Refresh();
    }

    private void CountIn(TItem item)
    {
        referenceCountsByItem[item] = referenceCountsByItem.GetValueOrDefault(item) + 1;
        count++;
        changes++;
    }

    private void CountOut(TItem item)
    {
        if (!referenceCountsByItem.TryGetValue(item, out var times))
            throw new KeyNotFoundException($"The list holds no '{item}'.");
        if (times == 1)
            referenceCountsByItem.Remove(item);
        else
            referenceCountsByItem[item] = times - 1;
        count--;
        changes++;
    }

    private protected override void ApplyChanges()
    {
        if (operations.Count == 0)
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

    private protected override void TakeSnapshot(List<TItem> snapshot)
    {
        snapshot.AddRange(stored);
        foreach (var operation in operations)
            operation.Apply(snapshot);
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
