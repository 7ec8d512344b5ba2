/*
 * Turns booleans, doubles, longs, enumerations and collections into the ints and texts that the
 * preferences can hold, and back. Doubles and longs become culture-free text, enumerations their
 * names, and collections JSON through SetContainer and GetContainer. SaveGameManager calls these
 * methods and shares NameOf and ParseName for its own enumerations. The class holds no state and
 * never flushes, so a value set here reaches the disk only when somebody saves.
 */
using System.Globalization;
using Engine;
using Halvik.Json;

namespace Halvik.Helper;

/// <summary>
/// Keeps every kind of value in the preferences, which themselves know only whole numbers, floats and texts.
/// Players' saves hold these forms, so they stay as they are.
/// </summary>
public static class PlayerPrefsHelper
{
    /// <summary>
    /// A stored number other than 0 counts as true; the default serves only when the key is absent.
    /// </summary>
    public static bool GetBoolean(string key, bool defaultValue = false) =>
        Host.Preferences.Has(key) ? Host.Preferences.GetInt(key) != 0 : defaultValue;

    public static void SetBoolean(string key, bool value) => Host.Preferences.SetInt(key, value ? 1 : 0);

    public static void SetDouble(string key, double value) => Host.Preferences.SetText(key, TextOf(value));

    public static double GetDouble(string key, double defaultValue = 0)
    {
        // With nothing stored, a default of NaN or infinity turns into 0.
        if (!Host.Preferences.Has(key))
            return double.IsFinite(defaultValue) ? defaultValue : 0;
        var text = Host.Preferences.GetText(key);
        if (!double.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out var value))
            return defaultValue;
        // The texts "NaN" and "Infinity" do parse, so they are caught here and come back as 0.
        return double.IsFinite(value) ? value : 0;
    }

    /// <summary>
    /// Stored as text because a long can exceed the int that SetInt takes, as 3000000000 does.
    /// </summary>
    public static void SetLong(string key, long value) => Host.Preferences.SetText(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// Text that is no whole number in the range of a long, such as "1.5", gives the default.
    /// </summary>
    public static long GetLong(string key, long defaultValue = 0) =>
        long.TryParse(Host.Preferences.GetText(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    /// <summary>
    /// Saves hold the member's name, so members may be renumbered, but a renamed one no longer
    /// matches its old saves and reads as the default.
    /// </summary>
    public static void SetEnumeration<TEnum>(string key, TEnum value) where TEnum : struct, Enum => Host.Preferences.SetText(key, NameOf(value));

    public static TEnum GetEnumeration<TEnum>(string key, TEnum defaultValue = default) where TEnum : struct, Enum =>
        ParseName(Host.Preferences.GetText(key), defaultValue);

    public static void SetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value) where TKey : notnull => SetContainer(key, value);

    /// <summary>
    /// With neither a stored value nor a default the result is a new, empty dictionary, not null.
    /// </summary>
    public static Dictionary<TKey, TValue>? GetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue>? defaultValue = null) where TKey : notnull =>
        GetContainer(key, defaultValue);

    public static void SetHashSet(string key, HashSet<string> value) => SetContainer(key, value);
    /// <summary>
    /// A call with the key alone lands here, because the overload for objects demands its default
    /// and TEnum cannot be inferred.
    /// </summary>
    public static HashSet<string>? GetHashSet(string key, HashSet<string>? defaultValue = null) => GetContainer(key, defaultValue);

    public static void SetHashSet(string key, HashSet<object> value) => SetContainer(key, value);

    /// <summary>Whole numbers come back as long, whatever they were.</summary>
    public static HashSet<object>? GetHashSet(string key, HashSet<object>? defaultValue) => GetContainer(key, defaultValue);

    public static void SetHashSet<TEnum>(string key, HashSet<TEnum> value) where TEnum : struct, Enum => SetContainer(key, value);
    public static HashSet<TEnum>? GetHashSet<TEnum>(string key, HashSet<TEnum>? defaultValue = null) where TEnum : struct, Enum => GetContainer(key, defaultValue);

    public static void SetList<TKey>(string key, List<TKey> value) => SetContainer(key, value);
    public static List<TKey>? GetList<TKey>(string key, List<TKey>? defaultValue = null) => GetContainer(key, defaultValue);

    /// <summary>
    /// The older key's value serves as the default for the new key. Nothing is copied over, so the
    /// older key must stay until the new one is set.
    /// </summary>
    public static int GetIntLegacy(string key, string legacyKey, int defaultValue = 0) =>
        Host.Preferences.GetInt(key, Host.Preferences.GetInt(legacyKey, defaultValue));

    public static string GetStringLegacy(string key, string legacyKey, string defaultValue = "") =>
        Host.Preferences.GetText(key, Host.Preferences.GetText(legacyKey, defaultValue));

    /// <summary>The value's name, or its number when it has none.</summary>
    internal static string NameOf<TEnum>(TEnum value) where TEnum : struct, Enum => Enum.GetName(value) ?? value.ToString("D");

    /// <summary>Reads one name or one number, never a list of names.</summary>
    internal static TEnum ParseName<TEnum>(string text, TEnum defaultValue) where TEnum : struct, Enum =>
        !text.Contains(',') && Enum.TryParse<TEnum>(text, out var value) ? value : defaultValue;

    /// <summary>
    /// Seventeen digits bring back exactly the same finite double: 0.1 is written as
    /// 0.10000000000000001. The invariant culture keeps the decimal point the same on every device.
    /// </summary>
    private static string TextOf(double value) => value.ToString("G17", CultureInfo.InvariantCulture);

    private static void SetContainer<TContainer>(string key, TContainer value) => Host.Preferences.SetText(key, JsonDotNetHelper.SerialiseObject(value));

    // An unreadable container is null rather than empty, so that nobody takes lost data for no data.
    private static TContainer? GetContainer<TContainer>(string key, TContainer? defaultValue) where TContainer : class, new() =>
        Host.Preferences.Has(key) ? JsonDotNetHelper.DeserialiseObject<TContainer>(Host.Preferences.GetText(key)) : defaultValue.Live ?? new TContainer();
}
