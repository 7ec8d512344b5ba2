namespace Desktop;

/// <summary>Guesses what a mistyped name was meant to be.</summary>
internal static class Nearest
{
    /// <summary>" Did you mean …?", or nothing when no name is near.</summary>
    public static string Hint(string typed, IEnumerable<string> names)
    {
        var near = names
            .Select(name => (name, distance: name.Contains(typed, StringComparison.OrdinalIgnoreCase) && typed.Length > 2 ? 0 : Distance(typed, name)))
            .Where(one => one.distance <= Math.Max(2, typed.Length / 3))
            .OrderBy(one => one.distance)
            .Take(3)
            .Select(one => one.name)
            .ToList();
        return near.Count == 0 ? "" : $" Did you mean {string.Join(" or ", near)}?";
    }

    /// <summary>How many letters must be added, removed or changed.</summary>
    private static int Distance(string a, string b)
    {
        var row = Enumerable.Range(0, b.Length + 1).ToArray();
        for (var i = 1; i <= a.Length; i++)
        {
            var diagonal = row[0];
            row[0] = i;
            for (var j = 1; j <= b.Length; j++)
            {
                var change = diagonal + (char.ToLowerInvariant(a[i - 1]) == char.ToLowerInvariant(b[j - 1]) ? 0 : 1);
                diagonal = row[j];
                row[j] = Math.Min(change, Math.Min(row[j], row[j - 1]) + 1);
            }
        }
        return row[^1];
    }
}
