/*
 * Writes entries as text, so that a=1 and b=2 become {{a, 1}, {b, 2}}.
 */
namespace Halvik;

public static class DictionaryExtensions
{
    public static string ToLogString<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> dictionary) =>
        "{" + string.Join(", ", dictionary.Select(entry => "{" + entry.Key + ", " + entry.Value + "}")) + "}";
}
