namespace Halvik.Legacy.Linq;

/// <summary>Finds a key in a sorted sequence. A missing key answers with the complement of the place where it belongs.</summary>
public static class IEnumerableBinarySearch
{
    /// <param name="comparer">Negative when the key belongs before the element, 0 when it is the one, positive after.</param>
    public static int BinarySearch<TElement, TKey>(
        this IEnumerable<TElement> elements, TKey key, Func<TKey, TElement, int> comparer)
    {
        var count = elements.Count();
        return count == 0 ? -1 : BinarySearch(elements, key, 0, count - 1, comparer);
    }

    public static int BinarySearch<TElement, TKey>(
        this IEnumerable<TElement> elements, TKey key, int minIndex, int maxIndex, Func<TKey, TElement, int> comparer)
    {
        if (maxIndex < minIndex)
        {
            // The name would turn up in the text, and the text is fixed.
            throw new ArgumentOutOfRangeException(null,
                $"Cannot perform a binary-search when maxIndex < minIndex, minIndex={minIndex}, maxIndex={maxIndex}");
        }
        if (comparer(key, elements.ElementAt(minIndex)) < 0)
            return ~minIndex;
        if (comparer(key, elements.ElementAt(maxIndex)) > 0)
            return ~(maxIndex + 1);
        while (minIndex <= maxIndex)
        {
            var middle = minIndex + (maxIndex - minIndex) / 2;
            var order = comparer(key, elements.ElementAt(middle));
            if (order == 0)
                return middle;
            if (order < 0)
                maxIndex = middle - 1;
            else
                minIndex = middle + 1;
        }
        return ~minIndex;
    }
}
