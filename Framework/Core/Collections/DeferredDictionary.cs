/*
 * Maps keys to values and lets the map change while a view of its keys or values is being walked.
 * Answers are worked out from what is stored, what waits to be added and what waits to be removed.
 * Add and Remove record a change and then call Refresh, which merges it into the stored entries at
 * once if nobody holds the map and otherwise leaves that to the last Release. Views pass Acquire
 * and Release on to the map, so they share one count with those who hold it directly.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Halvik.Collections.Generic;

/// <summary>A map that may change while its keys or values are walked. The map itself refuses to be walked.</summary>
public class DeferredDictionary<TKey, TValue> : DeferredChanges, IDeferredCollection<KeyValuePair<TKey, TValue>> where TKey : notnull
{
    /// <summary>
    /// No key is in here and in valuesToAddByKey at once, and keysToRemove names only keys that are
    /// in here. Count, the lookups and ApplyChanges all rest on this.
    /// </summary>
    private readonly Dictionary<TKey, TValue> stored = [];
    private readonly Dictionary<TKey, TValue> valuesToAddByKey = [];
    private readonly HashSet<TKey> keysToRemove = [];

    /// <summary>
    /// With 3 stored, 1 waiting to be added and 2 waiting to be removed, this gives 3 + 1 - 2 = 2.
    /// </summary>
    public int Count => stored.Count + valuesToAddByKey.Count - keysToRemove.Count;

    public bool IsReadOnly => false;

    /// <summary>A new view of the keys as they are now.</summary>
    public KeyCollection Keys => new(this);

    /// <summary>A new view of the values as they are now.</summary>
    public ValueCollection Values => new(this);

    public TValue this[TKey key]
    {
        get => TryGetValue(key, out var value) ? value : throw new KeyNotFoundException($"Cannot find key {key}");
        set
        {
            // Add refuses a key that exists, so the old entry has to go first. While the map is
            // held, Remove only marks a stored key and Add takes the mark off again, so the new
            // value is seen at once.
            if (ContainsKey(key))
                Remove(key);
            Add(key, value);
        }
    }

    public void Add(TKey key, TValue value)
    {
        if (stored.ContainsKey(key) ? !keysToRemove.Contains(key) : valuesToAddByKey.ContainsKey(key))
            throw new ArgumentException($"The key '{key}' already exists in this dictionary.");
        // Bringing back a key that waits for removal cancels the removal and overwrites the stored
        // value straight away, even while the map is held. Putting it into valuesToAddByKey
        // instead would have the key in both maps and make ApplyChanges throw.
        if (keysToRemove.Remove(key))
            stored[key] = value;
        else
            valuesToAddByKey.Add(key, value);
        Refresh();
    }

    public bool Remove(TKey key)
    {
        // A stored key is only marked, and marking it a second time answers false. A key that
        // still waits to be added is simply dropped, because stored never had it.
        var removed = stored.ContainsKey(key) ? keysToRemove.Add(key) : valuesToAddByKey.Remove(key);
        if (removed)
            Refresh();
        return removed;
    }

    public bool ContainsKey(TKey key) => stored.ContainsKey(key) ? !keysToRemove.Contains(key) : valuesToAddByKey.ContainsKey(key);

    /// <summary>
    /// Go by the answer and not by the value: for a stored key that waits for removal the answer is
    /// false although the value has been filled in.
    /// </summary>
    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) =>
        stored.TryGetValue(key, out value) ? !keysToRemove.Contains(key) : valuesToAddByKey.TryGetValue(key, out value);

    /// <summary>
    /// A foreach over the map ends here. The explicit CopyTo manages without it by walking Keys and
    /// looking each value up.
    /// </summary>
    public IEnumerator<KeyValuePair<TKey, TValue>> GetEnumerator() =>
        throw new InvalidOperationException("Don't call GetEnumerator() on a dictionary - it's not an optimal thing to do.");

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    void ICollection<KeyValuePair<TKey, TValue>>.Add(KeyValuePair<TKey, TValue> entry) => Add(entry.Key, entry.Value);

    bool ICollection<KeyValuePair<TKey, TValue>>.Contains(KeyValuePair<TKey, TValue> entry) =>
        TryGetValue(entry.Key, out var value) && EqualityComparer<TValue>.Default.Equals(value, entry.Value);

    /// <summary>
    /// An entry goes only if its value matches too; the same key with another value stays and the
    /// answer is false.
    /// </summary>
    bool ICollection<KeyValuePair<TKey, TValue>>.Remove(KeyValuePair<TKey, TValue> entry) =>
        ((ICollection<KeyValuePair<TKey, TValue>>)this).Contains(entry) && Remove(entry.Key);

    void ICollection<KeyValuePair<TKey, TValue>>.CopyTo(KeyValuePair<TKey, TValue>[] array, int arrayIndex)
    {
        foreach (var key in Keys)
            array[arrayIndex++] = new(key, this[key]);
    }

    private protected override void Empty()
    {
        stored.Clear();
        valuesToAddByKey.Clear();
        keysToRemove.Clear();
    }

    private protected override void ApplyChanges()
    {
        foreach (var key in keysToRemove)
            stored.Remove(key);
        keysToRemove.Clear();
        // Add cannot meet an existing key here, since a waiting key is never a stored one.
        foreach (var (key, value) in valuesToAddByKey)
            stored.Add(key, value);
        valuesToAddByKey.Clear();
    }

    /// <summary>What the views of keys and of values have in common. Walking a view holds the map.</summary>
    public abstract class View<TItem> : IDeferredCollection<TItem>, IReadOnlyCollection<TItem>
    {
        private protected readonly DeferredDictionary<TKey, TValue> dictionary;
        /// <summary>
        /// Copied when the view is made, waiting items first, so later changes to the map cannot
        /// disturb the list. Keys marked for removal are in it as well, but they fail Contains.
        /// </summary>
        private readonly List<TItem> possible;

        private protected View(DeferredDictionary<TKey, TValue> dictionary, IEnumerable<TItem> waiting, IEnumerable<TItem> stored)
        {
            this.dictionary = dictionary;
            possible = [.. waiting, .. stored];
        }

        /// <summary>
        /// Follows the map, not the copied list. If a view of two keys is made and a third key is
        /// added, this says 3 while the explicit count says 2.
        /// </summary>
        public int Count => dictionary.Count;
        public int referenceCount => dictionary.referenceCount;
        public bool IsReadOnly => true;

        // Queries reserve room for this many items and then copy, so it must be what a walk yields.
        int ICollection<TItem>.Count => possible.Count(Contains);

        public void Acquire() => dictionary.Acquire();
        public void Release() => dictionary.Release();

        public abstract bool Contains(TItem item);
        private protected abstract InvalidOperationException Refusal { get; }

        public void Add(TItem item) => throw Refusal;
        public void Clear() => throw Refusal;
        public bool Remove(TItem item) => throw Refusal;

        public void CopyTo(TItem[] array, int arrayIndex)
        {
            foreach (var item in this)
                array[arrayIndex++] = item;
        }

        public Enumerator GetEnumerator() => new(this, possible);

        IEnumerator<TItem> IEnumerable<TItem>.GetEnumerator() => GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        public sealed class Enumerator : BaseDeferredCollectionEnumerator<TItem>
        {
            internal Enumerator(View<TItem> view, List<TItem> possible) : base(view, possible)
            {
            }
        }
    }

    public sealed class KeyCollection : View<TKey>
    {
        internal KeyCollection(DeferredDictionary<TKey, TValue> dictionary)
            : base(dictionary, dictionary.valuesToAddByKey.Keys, dictionary.stored.Keys)
        {
        }

        private protected override InvalidOperationException Refusal => new("Cannot modify this key-collection");

        public override bool Contains(TKey item) => dictionary.ContainsKey(item);
    }

    /// <summary>Knows stored values only: one that still waits to be added is left out, one that waits to be removed is in.</summary>
    public sealed class ValueCollection : View<TValue>
    {
        internal ValueCollection(DeferredDictionary<TKey, TValue> dictionary)
            : base(dictionary, dictionary.valuesToAddByKey.Values, dictionary.stored.Values)
        {
        }

        private protected override InvalidOperationException Refusal => new("Cannot modify this value-collection");

        /// <summary>
        /// Goes through the stored values one by one with the default equality, so each call may
        /// cost a pass over the whole map.
        /// </summary>
        public override bool Contains(TValue item) => dictionary.stored.ContainsValue(item);
    }
}
