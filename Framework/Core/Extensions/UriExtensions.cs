/*
 * Appends to the query of a UriBuilder and reads a single value back out of a Uri.
 */
namespace Halvik;

public static class UriBuilderExtensions
{
    /// <summary>Adds to the query as it stands; the caller escapes what needs it.</summary>
    public static void AppendQuery(this UriBuilder uriBuilder, string query) =>
        uriBuilder.Query = uriBuilder.Query.Length > 1 ? uriBuilder.Query[1..] + "&" + query : query;

    public static void AppendQuery(this UriBuilder uriBuilder, string prefix, string value) => uriBuilder.AppendQuery(prefix + "=" + value);
}

public static class UriExtensions
{
    public static bool GetQuery(this Uri uri, string prefix, out string value)
    {
        value = "";
        if (!uri.Query.StartsWith('?'))
            return false;
        // Takes the first part with exactly this name, case included; the "=" keeps "id" from
        // matching "idle=1".
        var part = uri.Query[1..].Split('&').FirstOrDefault(part => part.StartsWith(prefix + "=", StringComparison.Ordinal));
        if (part == null)
            return false;
        // Unescaping comes after the split, so an escaped "&" stays within its value: "a=1%262"
        // gives "1&2".
        value = Uri.UnescapeDataString(part[(prefix.Length + 1)..]);
        // An empty value is answered like a missing one, with false.
        return value != "";
    }
}
