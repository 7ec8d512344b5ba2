using System.Collections;

namespace Halvik.Collections.Generic;

/// <summary>
/// Walks a copy of a deferred collection and holds the collection meanwhile. What has been removed since
/// the copy was taken is left out, what has been added is not seen.
/// </summary>
public abstract class BaseDeferredCollectionEnumerator<TItem> : IEnumerator<TItem>
{
    private readonly List<TItem> snapshot;
    private IDeferredCollection<TItem>? collection;
    private int next;

    /// <summary>Begins a walk of its own, with a copy of its own.</summary>
    protected BaseDeferredCollectionEnumerator(IDeferredCollection<TItem> collection, IEnumerable<TItem> snapshot)
        : this([.. snapshot]) => Hold(collection);

    /// <summary>For walks that are taken up again and again: the copy goes into the same list each time.</summary>
    private protected BaseDeferredCollectionEnumerator(List<TItem> snapshot) => this.snapshot = snapshot;

    public TItem Current { get; private set; } = default!;

    object? IEnumerator.Current => Current;

    private protected List<TItem> Snapshot => snapshot;

    public bool MoveNext()
    {
        while (collection is not null && next < snapshot.Count)
        {
            var item = snapshot[next++];
            if (!StillContains(collection, item))
                continue;
            Current = item;
            return true;
        }
        Current = default!;
        return false;
    }

    /// <summary>Starts again with the same copy.</summary>
    public void Reset() => next = 0;

    public void Dispose()
    {
        var held = collection;
        if (held is null)
            return;
        collection = null;
        snapshot.Clear();
        Current = default!;
        held.Release();
    }

    private protected void Hold(IDeferredCollection<TItem> held)
    {
        next = 0;
        held.Acquire();
        collection = held;
    }

    private protected virtual bool StillContains(IDeferredCollection<TItem> held, TItem item) => held.Contains(item);
}
