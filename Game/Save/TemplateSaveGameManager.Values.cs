/*
 * Answers the typed getters and setters from the dictionary of currentGame, and falls back to the
 * base class when there is no game or a getter finds nothing of its type. The setters all pass
 * through Set, which drops the write while saving is off or after the game was replaced. The
 * getters use Find, except GetInt and GetFloat, which look at the raw value because JSON brings
 * numbers back in wider types. Changes stay in memory until a save, but while paused Set and
 * DeleteKey call PutIntoPreferences at once.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Halvik.Json;

namespace Template;

// Reading another kind than was written gives what the preferences hold under the key, or else the default.
public partial class TemplateSaveGameManager
{
    public override bool HasKey(string key) => currentGame is { } game && game.Database.ContainsKey(key) || base.HasKey(key);

    // Deleting works even while saving is off, but not after another save has taken this one's place.
    public override void DeleteAll()
    {
        if (isReplaced)
            return;
        currentGame?.Database.Clear();
        base.DeleteAll();
    }

    public override void DeleteKey(string key)
    {
        if (isReplaced)
            return;
        if (currentGame is { } game && game.Database.Remove(key) && currentlyPaused)
            PutIntoPreferences();
        // Removed from the base class too, or a getter would fall back to an older value there.
        base.DeleteKey(key);
    }

    public override void SetBoolean(string key, bool value) => Set(key, value, base.SetBoolean);
    public override bool GetBoolean(string key, bool defaultValue = false) => Find<bool>(key, out var value) ? value : base.GetBoolean(key, defaultValue);

    public override void SetString(string key, string value) => Set(key, value ?? "", base.SetString);
    public override string GetString(string key, string defaultValue = "") => Find<string>(key, out var value) ? value : base.GetString(key, defaultValue);

    public override void SetInt(string key, int value) => Set(key, value, base.SetInt);

    /// <summary>
    /// 3000000000 fits a long but not an int, so checked throws an OverflowException instead of
    /// returning a wrong number.
    /// </summary>
    public override int GetInt(string key, int defaultValue = 0) => Held(key) switch
    {
        int number => number,
        // After a restart they are long.
        long number => checked((int)number),
        _ => base.GetInt(key, defaultValue),
    };

    // JSON can't hold infinity or NaN, so they are replaced before saving.
    public override void SetFloat(string key, float value) => Set(key, float.IsNaN(value) ? 0 : Math.Clamp(value, float.MinValue, float.MaxValue), base.SetFloat);

    /// <summary>
    /// JSON numbers with a fraction come back as double, which a pattern for float alone would
    /// miss. A held long fits neither and goes to the base class.
    /// </summary>
    public override float GetFloat(string key, float defaultValue = 0) => Held(key) switch
    {
        float number => number,
        double number => (float)number,
        _ => base.GetFloat(key, defaultValue),
    };

    /// <summary>
    /// NaN is tested first because Math.Clamp would return it unchanged; positive infinity becomes
    /// double.MaxValue.
    /// </summary>
    public override void SetDouble(string key, double value) => Set(key, double.IsNaN(value) ? 0 : Math.Clamp(value, double.MinValue, double.MaxValue), base.SetDouble);
    public override double GetDouble(string key, double defaultValue = 0) => Find<double>(key, out var value) ? value : base.GetDouble(key, defaultValue);

    public override void SetLong(string key, long value) => Set(key, value, base.SetLong);
    /// <summary>
    /// Only a long fits: what SetInt put there in this run is still an int and is not found.
    /// </summary>
    public override long GetLong(string key, long defaultValue = 0) => Find<long>(key, out var value) ? value : base.GetLong(key, defaultValue);

    // ---- Collections. The very object is kept, so whoever changes it later changes what is saved. ----

    public override void SetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value) => Set(key, value, base.SetDictionary);

    /// <summary>
    /// The type arguments must match exactly: a dictionary of int values is not found when long
    /// values are asked for.
    /// </summary>
    public override Dictionary<TKey, TValue>? GetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue>? defaultValue = null) =>
        Find<Dictionary<TKey, TValue>>(key, out var value) ? value : base.GetDictionary(key, defaultValue);

    public override void SetHashSet(string key, HashSet<string> value) => Set(key, value, base.SetHashSet);
    public override HashSet<string>? GetHashSet(string key, HashSet<string>? defaultValue = null) => Find<HashSet<string>>(key, out var value) ? value : base.GetHashSet(key, defaultValue);

    public override void SetHashSet(string key, HashSet<object> value) => Set(key, value, base.SetHashSet);
    public override HashSet<object>? GetHashSet(string key, HashSet<object>? defaultValue) => Find<HashSet<object>>(key, out var value) ? value : base.GetHashSet(key, defaultValue);

    public override void SetHashSet<TEnum>(string key, HashSet<TEnum> value) => Set(key, value, base.SetHashSet);

    public override HashSet<TEnum>? GetHashSet<TEnum>(string key, HashSet<TEnum>? defaultValue = null) =>
        Find<HashSet<TEnum>>(key, out var value) ? value : base.GetHashSet(key, defaultValue);

    public override void SetList<TKey>(string key, List<TKey> value) => Set(key, value, base.SetList);
    public override List<TKey>? GetList<TKey>(string key, List<TKey>? defaultValue = null) => Find<List<TKey>>(key, out var value) ? value : base.GetList(key, defaultValue);

    /// <summary>
    /// A held null looks like a missing key here, so GetInt and GetFloat fall back where Find
    /// throws.
    /// </summary>
    private object? Held(string key) => currentGame is { } game && game.Database.TryGetValue(key, out var value) ? value : null;

    private bool Find<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        value = default;
        if (currentGame is not { } game || !game.Database.TryGetValue(key, out var held))
            return false;
        if (held is null)
            throw new InvalidOperationException("Get: " + key + ": Type: " + typeof(T).Name + ": is assigned to null which is not supported");
        if (held is not T fitting)
            return false;
        value = fitting;
        return true;
    }

    private void Set<T>(string key, T value, Action<string, T> setWithoutGame) where T : notnull
    {
        if (!savingEnabled || isReplaced)
            return;
        // The notnull constraint only brings compiler warnings, so null can still arrive, for
        // example as a null list.
        if (value is null)
            throw new InvalidOperationException("Setting null values to this data type is not supported");
        // A string is itself enumerable and is let through. Collections are checked by their
        // runtime type before they are held, so a bad one fails at its setter and not later during
        // a save.
        if (value is IEnumerable and not string && !StoredTypes.Allows(value.GetType()))
            throw new InvalidOperationException($"'{key}' cannot be saved: a {value.GetType()} holds more than plain data.");
        if (currentGame is not { } game)
        {
            setWithoutGame(key, value);
            return;
        }
        game.Database[key] = value;
        // The program may end during a pause, so the change does not wait for the next save.
        if (currentlyPaused)
            PutIntoPreferences();
    }
}
