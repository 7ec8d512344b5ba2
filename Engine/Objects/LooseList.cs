namespace Engine;

/// <summary>Knows its own place in a list whose order means nothing, so that it leaves without a search.</summary>
internal interface IListed
{
    /// <summary>−1 while it stands in none.</summary>
    int ListPlace { get; set; }
}

internal static class LooseList
{
    public static void Join<T>(this List<T> list, T thing) where T : class, IListed
    {
        thing.ListPlace = list.Count;
        list.Add(thing);
    }

    /// <summary>The last one takes the empty place. Says whether the thing was in this list.</summary>
    public static bool Leave<T>(this List<T> list, T thing) where T : class, IListed
    {
        var place = thing.ListPlace;
        if (place < 0 || place >= list.Count || !ReferenceEquals(list[place], thing))
            return false;
        var last = list[^1];
        list[place] = last;
        last.ListPlace = place;
        list.RemoveAt(list.Count - 1);
        thing.ListPlace = -1;
        return true;
    }
}
