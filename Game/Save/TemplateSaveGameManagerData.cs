/*
 * Keeps a registry of preference keys with the kind of value under each, and reads those values
 * back when an old save is turned into one dictionary. It is stored as two parallel arrays, from
 * which AfterLoadHook builds map, with the entries as written, and expandedMap, with patterns
 * spelled out into single keys. RecoverSaveGame checks Valid, then walks Keys and calls Recover,
 * which both rest on expandedMap. Include, DeleteKey and ReplaceKey change map, and
 * OnBeforeSerialise turns it back into the arrays, so a change reaches Keys and Recover with the
 * next load.
 */
using System.Collections;
using System.Diagnostics;
using System.Globalization;
using Engine;
using Halvik;
using Halvik.Helper;
using Halvik.Json;

namespace Template;

/// <summary>
/// Every key that old versions wrote into the preferences, so that a player who comes from one of them keeps everything.
/// One entry may stand for many keys: <c>Level["00"1-3]</c> for Level01 to Level03, <c>Boat{Red,Blue}</c> for BoatRed and BoatBlue.
/// </summary>
public class TemplateSaveGameManagerData : HostScriptableObject
{
    public const string Path = "SaveGame/Data";

    /// <summary>
    /// While this is true, Include returns at once and nothing is recorded.
    /// </summary>
    public bool ignore = true;

    /// <summary>Nothing is recovered from a registry that may lack keys.</summary>
    public bool complete;

    /// <summary>
    /// With complete set and this not, Include takes an unknown key for an error. With both set, a
    /// new key is simply added.
    /// </summary>
    public bool releasedComplete;
    public string[] keyList = [];
    /// <summary>
    /// Belongs to keyList by index: the kind at position 3 is that of the key at position 3.
    /// </summary>
    public ValueType[] valueList = [];

    /// <summary>
    /// Entries as they were written, a pattern counting as one entry.
    /// </summary>
    private readonly Dictionary<string, ValueType> map = [];
    /// <summary>
    /// One entry for each single key that the patterns and plain keys of map stood for at the last
    /// load.
    /// </summary>
    private readonly Dictionary<string, ValueType> expandedMap = [];

    /// <summary>
    /// Decides how Recover reads an entry: the first five have a reader of their own, the three
    /// collections are parsed from JSON text.
    /// </summary>
    public enum ValueType
    {
        Int = 0,
        Bool = 1,
        String = 2,
        Float = 3,
        Double = 4,
        Dictionary = 5,
        HashSet = 6,
        List = 7,
    }

    public IReadOnlyCollection<string> Keys => expandedMap.Keys;
    public bool Valid => complete;

    // ---- For development: which entries there are ----

    public IEnumerable<string> ExpandableKeys => map.Keys.Where(IsPattern);
    /// <summary>
    /// With ExpandableKeys and OtherKeys this splits map.Keys into three groups that don't overlap,
    /// since patterns are left out here even if they contain digits.
    /// </summary>
    public IEnumerable<string> NumericKeys => map.Keys.Where(key => !IsPattern(key) && key.Any(char.IsAsciiDigit));
    public IEnumerable<string> OtherKeys => map.Keys.Where(key => !IsPattern(key) && !key.Any(char.IsAsciiDigit));

    /// <summary>
    /// Spells the pattern out and looks for the exact key, so Level["00"1-3] matches Level02 but
    /// not Level2. A plain key matches itself.
    /// </summary>
    public static bool MatchKey(string expandableKey, string key) => Expand(expandableKey).Contains(key);

    public static bool IsRangeKey(string key) => GetRange(key, out _, out _, out _, out _, out _);
    public static bool IsSetKey(string key) => GetSet(key, out _, out _);

    /// <summary>Finds "[1-3]" or "["00"1-3]": where it stands, its bounds, and how the numbers are written.</summary>
    public static bool GetRange(string key, out int startIndex, out int endIndex, out int start, out int end, out string format)
    {
        (start, end, format) = (0, 0, "");
        startIndex = key.IndexOf('[');
        endIndex = startIndex < 0 ? -1 : key.IndexOf(']', startIndex);
        var dash = startIndex < 0 ? -1 : key.IndexOf('-', startIndex);
        // Without a closing bracket endIndex is -1, so any dash lies beyond it and the key is no
        // range.
        if (dash < 0 || dash > endIndex)
            return false;
        var first = SubstringRange(key, startIndex + 1, dash);
        // In Level["00"1-3] the part before the dash is "00"1 with its quotes: format becomes 00
        // and first becomes 1. Without quotes format stays empty and the numbers are written
        // plainly.
        if (first.StartsWith('"') && first.IndexOf('"', 1) is var quote and > 0)
            (format, first) = (SubstringRange(first, 1, quote), first[(quote + 1)..]);
        // Bounds that are no whole numbers, or stand in falling order, make the whole range
        // invalid. The out values may be partly filled by then, so use them only after true.
        return int.TryParse(first, CultureInfo.InvariantCulture, out start)
            && int.TryParse(SubstringRange(key, dash + 1, endIndex), CultureInfo.InvariantCulture, out end)
            && start <= end;
    }

    /// <summary>Finds "{a,b}".</summary>
    public static bool GetSet(string key, out int startIndex, out int endIndex)
    {
        startIndex = key.IndexOf('{');
        endIndex = startIndex < 0 ? -1 : key.IndexOf('}', startIndex);
        return endIndex > 0;
    }

    public static string SubstringRange(string text, int start, int end) => text[start..end];

    /// <summary>The value that an old version kept under the key. What lies there in another form stays there, and is still read.</summary>
    public bool Recover(string key, out object? value)
    {
        value = null;
        // False tells RecoverSaveGame to leave the entry alone. It deletes an entry from the
        // preferences only after true, when the value is already in the new dictionary.
        if (!expandedMap.TryGetValue(key, out var kind) || !Host.Preferences.Has(key))
            return false;
        value = kind switch
        {
            ValueType.Int => Host.Preferences.GetInt(key),
            ValueType.Bool => PlayerPrefsHelper.GetBoolean(key),
            ValueType.String => Host.Preferences.GetText(key),
            ValueType.Float => Host.Preferences.GetFloat(key),
            ValueType.Double => PlayerPrefsHelper.GetDouble(key),
            // Only the text can say what its elements were.
            _ => JsonDotNetHelper.DeserialiseObject<object>(Host.Preferences.GetText(key)) is { } read && StoredTypes.Allows(read.GetType()) ? read : null,
        };
        return value is not null;
    }

    // ---- For development: recording what the game writes ----

    /// <summary>Adds a key that the game has just written.</summary>
    public void Include(string key, object value)
    {
        if (ignore)
            return;
        // Brackets mark a range, so a real key that had them would be taken for a pattern at the
        // next load.
        if (key.AsSpan().ContainsAny('[', ']'))
            throw new ArgumentException("The key: " + key + ": contains invalid characters ([, ])");
        var kind = ObjectValueType(key, value);
        if (map.TryGetValue(key, out var known))
        {
            if (known != kind)
                Error($"{key} was {known} and is {kind}");
            return;
        }
        // A pattern already stands for this key, so it needs no entry of its own.
        if (expandedMap.ContainsKey(key))
            return;
        if (complete && !releasedComplete)
            Error(key + " is new");
        map.Add(key, kind);
    }

    /// <summary>
    /// Takes the entry out of map alone; expandedMap still knows the key until the next load.
    /// </summary>
    public void DeleteKey(string key) => map.Remove(key);

    /// <summary>Gives an entry another key or pattern, which takes in the entries that it stands for.</summary>
    public void ReplaceKey(string key, string replaceKey)
    {
        // The order of the two checks matters: if the new key is taken, the old entry has not been
        // removed yet and nothing is lost.
        if (map.ContainsKey(replaceKey) || !map.Remove(key, out var kind))
            return;
        // The absorbed keys must go, or the next load would find them twice, once by themselves
        // and once through the pattern. The new entry has the kind of the replaced one.
        foreach (var absorbed in IsPattern(replaceKey) ? Expand(replaceKey) : [])
            map.Remove(absorbed);
        map.Add(replaceKey, kind);
    }

    /// <summary>
    /// Clearing complete makes Valid false, and with that RecoverSaveGame recovers nothing from
    /// this registry.
    /// </summary>
    public void Error(string message)
    {
        complete = false;
        if (Debugger.IsAttached)
            Debugger.Break();
    }

    /// <summary>
    /// Integers of every width count as Int. An array is an IList and so counts as List. HashSet
    /// implements neither IDictionary nor IList and has to be recognised by its generic type.
    /// </summary>
    public static ValueType ObjectValueType(string key, object value) => value switch
    {
        sbyte or byte or short or ushort or int or uint or long or ulong => ValueType.Int,
        bool => ValueType.Bool,
        string => ValueType.String,
        float => ValueType.Float,
        double => ValueType.Double,
        IDictionary => ValueType.Dictionary,
        IList => ValueType.List,
        _ when value.GetType() is { IsGenericType: true } type && type.GetGenericTypeDefinition() == typeof(HashSet<>) => ValueType.HashSet,
        _ => throw new ArgumentException("Value for key: " + key + ": is not of a supported type (" + value.GetType().Name + ")"),
    };

    /// <summary>
    /// A dictionary lists its keys and its values in the same order, which keeps the two arrays
    /// paired.
    /// </summary>
    public void OnBeforeSerialise() => (keyList, valueList) = ([.. map.Keys], [.. map.Values]);

    protected override void AfterLoadHook()
    {
        base.AfterLoadHook();
        map.Clear();
        expandedMap.Clear();
        // Arrays of different length can't be paired, so both maps stay empty.
        if (keyList.Length != valueList.Length)
            return;
        foreach (var (key, kind) in keyList.Zip(valueList))
        {
            map.Add(key, kind);
            // Add throws on a duplicate, so no two entries may stand for the same key.
            foreach (var one in Expand(key))
                expandedMap.Add(one, kind);
        }
    }

    private static bool IsPattern(string key) => IsRangeKey(key) || IsSetKey(key);

    /// <summary>
    /// Spells out one pattern and calls itself for the rest, ranges before sets: A[1-2]{x,y} gives
    /// A1{x,y} and A2{x,y}, then A1x, A1y, A2x and A2y. A plain key comes back as it is.
    /// </summary>
    private static IEnumerable<string> Expand(string key)
    {
        var isRange = key.Contains('[');
        if (!isRange && !key.Contains('{'))
            return [key];
        if (isRange && GetRange(key, out var startIndex, out var endIndex, out var start, out var end, out var format))
        {
            // GetRange has made sure that start is not above end, so the count is at least 1: for
            // 1-3 it is 3 - 1 + 1 = 3.
            return Enumerable.Range(start, end - start + 1)
                .SelectMany(number => Expand(key[..startIndex] + number.ToString(format, CultureInfo.InvariantCulture) + key[(endIndex + 1)..]));
        }
        if (!isRange && GetSet(key, out startIndex, out endIndex))
            return SubstringRange(key, startIndex + 1, endIndex).Split(',').SelectMany(item => Expand(key[..startIndex] + item + key[(endIndex + 1)..]));
        // A bracket or brace that forms no valid pattern stands for no key at all.
        return [];
    }
}
