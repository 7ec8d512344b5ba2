using System.Globalization;

namespace Template;

/// <summary>
/// Saves, sheets and reports name currencies and features by texts such as "CurrencyType.Soft". Each is made once,
/// since every soldier that pays asks for one.
/// </summary>
internal static class EnumIds<T> where T : struct, Enum
{
    private static readonly string prefix = typeof(T).Name;
    private static readonly Dictionary<T, string> ids = Enum.GetValues<T>().Distinct().ToDictionary(value => value, Make);

    public static string Of(T value) => ids.TryGetValue(value, out var id) ? id : Make(value);

    public static string Of(int world, T value) => "World:" + world.ToString(CultureInfo.InvariantCulture) + ":" + Of(value);

    /// <summary>The name behind the point, when the id is one of this enumeration.</summary>
    public static bool TrySplit(string id, out string valueName)
    {
        var parts = id.Split('.');
        var own = parts.Length == 2 && parts[0] == prefix;
        valueName = own ? parts[1] : "";
        return own;
    }

    public static bool TryParse(string id, out T value)
    {
        value = default;
        // A list of names would be read as one value, but is none.
        return TrySplit(id, out var name) && !name.Contains(',') && Enum.TryParse(name, out value);
    }

    /// <summary>The world, when the id is this currency of one.</summary>
    public static bool TryGetWorld(string id, string enumId, out int world)
    {
        world = 0;
        var parts = id.Split(':');
        return parts.Length == 3 && parts[0] == "World" && parts[2] == enumId
            && int.TryParse(parts[1], NumberStyles.Integer, CultureInfo.InvariantCulture, out world);
    }

    private static string Make(T value) => prefix + "." + value;
}
