/*
 * Reads and writes the player's values by key, directly in the preferences or through
 * PlayerPrefsHelper for kinds they do not know. The setters pass through Store, which drops the
 * value once saving is disabled, while reading and deleting go on working. The nullable,
 * get-or-set, version, enumeration and legacy methods call the virtual ones, so a subclass that
 * overrides those redirects them too. Setting a value does not flush it; that happens in Save or a
 * later autosave.
 */
using Engine;
using Halvik.Helper;

namespace Halvik;

public partial class SaveGameManager
{
    // ---- Where values lie ----

    public virtual bool HasKey(string key) => Host.Preferences.Has(key);
    /// <summary>
    /// Unlike the setters this does not look at savingEnabled, so the preferences can still be
    /// emptied after DisableSaving.
    /// </summary>
    public virtual void DeleteAll() => Host.Preferences.DeleteAll();
    public virtual void DeleteKey(string key) => Host.Preferences.Delete(key);

    /// <summary>Everything lies on the disk when this returns, as a purchase needs it; <see cref="HasSaved"/> tells if not.</summary>
    public virtual void Save() => WriteOrRemember(Wish.Now);

    public virtual void SetBoolean(string key, bool value) => Store(key, value, PlayerPrefsHelper.SetBoolean);
    public virtual bool GetBoolean(string key, bool defaultValue = false) => PlayerPrefsHelper.GetBoolean(key, defaultValue);

    public virtual void SetString(string key, string value) => Store(key, value, Host.Preferences.SetText);
    public virtual string GetString(string key, string defaultValue = "") => Host.Preferences.GetText(key, defaultValue);

    public virtual void SetInt(string key, int value) => Store(key, value, Host.Preferences.SetInt);
    public virtual int GetInt(string key, int defaultValue = 0) => Host.Preferences.GetInt(key, defaultValue);

    public virtual void SetFloat(string key, float value) => Store(key, value, Host.Preferences.SetFloat);
    public virtual float GetFloat(string key, float defaultValue = 0) => Host.Preferences.GetFloat(key, defaultValue);

    /// <summary>
    /// Kept as text with full precision, whereas SetFloat uses the preferences' own float. A key
    /// must be read with the method that matches its setter.
    /// </summary>
    public virtual void SetDouble(string key, double value) => Store(key, value, PlayerPrefsHelper.SetDouble);
    public virtual double GetDouble(string key, double defaultValue = 0) => PlayerPrefsHelper.GetDouble(key, defaultValue);

    public virtual void SetLong(string key, long value) => Store(key, value, PlayerPrefsHelper.SetLong);
    public virtual long GetLong(string key, long defaultValue = 0) => PlayerPrefsHelper.GetLong(key, defaultValue);

    public virtual void SetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value) where TKey : notnull => Store(key, value, PlayerPrefsHelper.SetDictionary);

    /// <summary>
    /// Null means that something is stored but could not be read; an absent key gives the default
    /// or an empty dictionary.
    /// </summary>
    public virtual Dictionary<TKey, TValue>? GetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue>? defaultValue = null) where TKey : notnull =>
        PlayerPrefsHelper.GetDictionary(key, defaultValue);

    public virtual void SetHashSet(string key, HashSet<string> value) => Store(key, value, PlayerPrefsHelper.SetHashSet);
    public virtual HashSet<string>? GetHashSet(string key, HashSet<string>? defaultValue = null) => PlayerPrefsHelper.GetHashSet(key, defaultValue);

    public virtual void SetHashSet(string key, HashSet<object> value) => Store(key, value, PlayerPrefsHelper.SetHashSet);

    /// <summary>Whole numbers come back as long, whatever they were.</summary>
    public virtual HashSet<object>? GetHashSet(string key, HashSet<object>? defaultValue) => PlayerPrefsHelper.GetHashSet(key, defaultValue);

    public virtual void SetHashSet<TEnum>(string key, HashSet<TEnum> value) where TEnum : struct, Enum => Store(key, value, PlayerPrefsHelper.SetHashSet);
    public virtual HashSet<TEnum>? GetHashSet<TEnum>(string key, HashSet<TEnum>? defaultValue = null) where TEnum : struct, Enum => PlayerPrefsHelper.GetHashSet(key, defaultValue);

    public virtual void SetList<TKey>(string key, List<TKey> value) => Store(key, value, PlayerPrefsHelper.SetList);
    public virtual List<TKey>? GetList<TKey>(string key, List<TKey>? defaultValue = null) => PlayerPrefsHelper.GetList(key, defaultValue);

    // ---- Values that may be absent ----

    public void SetNullableBoolean(string key, bool? value) => SetNullable(key, value, SetBoolean);
    /// <summary>
    /// Tells three cases apart: no key gives null, a stored 0 gives false, another number gives
    /// true.
    /// </summary>
    public bool? GetNullableBoolean(string key) => GetNullable<bool>(key, GetBoolean);

    public void SetNullableInt(string key, int? value) => SetNullable(key, value, SetInt);
    public int? GetNullableInt(string key) => GetNullable<int>(key, GetInt);

    public void SetNullableFloat(string key, float? value) => SetNullable(key, value, SetFloat);
    public float? GetNullableFloat(string key) => GetNullable<float>(key, GetFloat);

    public void SetNullableDouble(string key, double? value) => SetNullable(key, value, SetDouble);
    public double? GetNullableDouble(string key) => GetNullable<double>(key, GetDouble);

    public void SetNullableLong(string key, long? value) => SetNullable(key, value, SetLong);
    public long? GetNullableLong(string key) => GetNullable<long>(key, GetLong);

    public void SetNullableEnumeration<TEnum>(string key, TEnum? value) where TEnum : struct, Enum => SetNullable(key, value, SetEnumeration);
    /// <summary>
    /// A stored name that no longer exists gives the enumeration's zero value rather than null,
    /// because the key is still there.
    /// </summary>
    public TEnum? GetNullableEnumeration<TEnum>(string key) where TEnum : struct, Enum => GetNullable<TEnum>(key, GetEnumeration);

    // ---- The stored value, or else the given one, which is then stored ----

    public bool GetOrSetBoolean(string key, bool value) => GetOrSet(key, value, GetBoolean, SetBoolean);
    /// <summary>
    /// The exclamation mark is needed because GetOrSet declares its result as possibly null, for
    /// the sake of the containers.
    /// </summary>
    public string GetOrSetString(string key, string value) => GetOrSet(key, value, GetString, SetString)!;
    public int GetOrSetInt(string key, int value) => GetOrSet(key, value, GetInt, SetInt);
    public float GetOrSetFloat(string key, float value) => GetOrSet(key, value, GetFloat, SetFloat);
    public double GetOrSetDouble(string key, double value) => GetOrSet(key, value, GetDouble, SetDouble);
    public long GetOrSetLong(string key, long value) => GetOrSet(key, value, GetLong, SetLong);
    public TEnum GetOrSetEnumeration<TEnum>(string key, TEnum value) where TEnum : struct, Enum => GetOrSet(key, value, GetEnumeration, SetEnumeration);

    /// <summary>
    /// Null comes back when the stored text cannot be read. That text is then left as it is, not
    /// overwritten with the given value, because the key exists.
    /// </summary>
    public Dictionary<TKey, TValue>? GetOrSetDictionary<TKey, TValue>(string key, Dictionary<TKey, TValue> value) where TKey : notnull =>
        GetOrSet(key, value, GetDictionary, SetDictionary);

    public HashSet<string>? GetOrSetHashSet(string key, HashSet<string> value) => GetOrSet(key, value, GetHashSet, SetHashSet);
    /// <summary>
    /// The first call returns the given set with its numbers as they are; later calls read the
    /// stored text, where an int 5 has become a long 5.
    /// </summary>
    public HashSet<object>? GetOrSetHashSet(string key, HashSet<object> value) => GetOrSet(key, value, GetHashSet, SetHashSet);
    public HashSet<TEnum>? GetOrSetHashSet<TEnum>(string key, HashSet<TEnum> value) where TEnum : struct, Enum => GetOrSet(key, value, GetHashSet, SetHashSet);
    /// <summary>
    /// The first call hands back the given list itself, later ones a list read from the text.
    /// Changing the given list afterwards does not change what is stored; that takes another
    /// SetList.
    /// </summary>
    public IReadOnlyList<TKey>? GetOrSetList<TKey>(string key, List<TKey> value) => GetOrSet(key, value, GetList, SetList);

    // ---- Kinds of text ----

    public void SetVersionNumber(string key, VersionNumber value) => Store(key, value.ToString(), SetString);

    /// <summary>
    /// Text that does not parse gives the default or, without one, whatever TryParse left in
    /// version.
    /// </summary>
    public VersionNumber GetVersionNumber(string key, VersionNumber? defaultValue = null) =>
        VersionNumber.TryParse(GetString(key), out var version) ? version : defaultValue ?? version;

    /// <summary>
    /// Goes through SetString rather than PlayerPrefsHelper.SetEnumeration, so that a subclass
    /// which keeps texts elsewhere receives enumerations as well. GetEnumeration reads through
    /// GetString for the same reason.
    /// </summary>
    public void SetEnumeration<TEnum>(string key, TEnum value) where TEnum : struct, Enum => Store(key, PlayerPrefsHelper.NameOf(value), SetString);
    public TEnum GetEnumeration<TEnum>(string key, TEnum defaultValue = default) where TEnum : struct, Enum => PlayerPrefsHelper.ParseName(GetString(key), defaultValue);

    /// <summary>Looks under an older key when there is nothing under the new one.</summary>
    public int GetIntLegacy(string key, string legacyKey, int defaultValue = 0) => GetInt(key, GetInt(legacyKey, defaultValue));
    /// <summary>
    /// The older key is read first and its text becomes the default for the new key. If "new" is
    /// absent and "old" holds "Ann", the result is "Ann"; with neither, it is defaultValue.
    /// </summary>
    public string GetStringLegacy(string key, string legacyKey, string defaultValue = "") => GetString(key, GetString(legacyKey, defaultValue));

    /// <summary>
    /// The gate that makes DisableSaving hold: afterwards the value is dropped without an error,
    /// and the key keeps what it had. A new setter must pass through here or through a setter that
    /// does.
    /// </summary>
    private void Store<TValue>(string key, TValue value, Action<string, TValue> set)
    {
        if (savingEnabled)
            set(key, value);
    }

    private void SetNullable<TValue>(string key, TValue? value, Action<string, TValue> set) where TValue : struct
    {
        // The setters check this themselves, but DeleteKey does not. Without this line, setting
        // null after DisableSaving would still remove the stored value.
        if (!savingEnabled)
            return;
        // Only null deletes the key. Zero and false are values and are stored, so that GetNullable
        // can tell them from nothing.
        if (value is { } present)
            set(key, present);
        else
            DeleteKey(key);
    }

    /// <summary>
    /// The key decides between null and a value. The default passed on matters only for a stored
    /// text that cannot be read: a long then gives 0, not null.
    /// </summary>
    private TValue? GetNullable<TValue>(string key, Func<string, TValue, TValue> get) where TValue : struct => HasKey(key) ? get(key, default) : null;

    /// <summary>
    /// Asks for the key first instead of comparing with a default, so a stored value that equals
    /// the default still counts as stored. With "level" absent, GetOrSetInt("level", 3) stores and
    /// returns 3; if 7 is stored, it returns 7 and writes nothing.
    /// </summary>
    private TValue? GetOrSet<TValue>(string key, TValue value, Func<string, TValue, TValue?> get, Action<string, TValue> set)
    {
        // The given value goes along as the default, so an unreadable long or enumeration yields
        // it, though it is not stored in that case.
        if (HasKey(key))
            return get(key, value);
        set(key, value);
        // This is the given value, not one read back. It is returned even when saving is disabled
        // and nothing was stored, so the next call finds no key again.
        return value;
    }
}
