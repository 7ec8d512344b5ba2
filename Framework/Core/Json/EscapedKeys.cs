using System.Collections;

namespace Halvik.Json;

/// <summary>
/// The reader takes "$type" and its kin for marks of its own, wherever they stand. A dictionary's key of such a name
/// is written with one more dollar sign, which is taken away again.
/// </summary>
internal static class EscapedKeys
{
    public static string Write(string key) => IsMark(key) ? "$" + key : key;

    public static void Restore(object read)
    {
        if (read is not IDictionary dictionary || !dictionary.Keys.OfType<string>().Any(IsEscaped))
            return;
        // All of them, so that their order stays.
        var entries = new List<DictionaryEntry>(dictionary.Count);
        foreach (DictionaryEntry entry in dictionary)
            entries.Add(entry);
        dictionary.Clear();
        foreach (var entry in entries)
            dictionary.Add(entry.Key is string text && IsEscaped(text) ? text[1..] : entry.Key, entry.Value);
    }

    private static bool IsMark(string key) => key.StartsWith('$') && key.TrimStart('$') is "type" or "id" or "ref" or "value" or "values";

    private static bool IsEscaped(string key) => key.StartsWith("$$", StringComparison.Ordinal) && IsMark(key);
}
