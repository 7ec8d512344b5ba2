/*
 * Builds the text that objects show in logs. GetDebugString chooses between the bare class name
 * and the full description, which reads the serialisable members by reflection and puts each value
 * into words. Members that are objects are shown by their own ToString, which may lead back here,
 * so objects that refer to each other in a circle must not both describe themselves in full.
 */
using System.Collections;
using System.Diagnostics;
using System.Reflection;
using Engine;

namespace Halvik.Helper;

/// <summary>Describes objects in words for logs and messages.</summary>
public static partial class TypeHelper
{
    /// <summary>Turns the short names in logs into full descriptions.</summary>
    public static bool serialisableDebugString { get => Host.Own<DebugStrings>().AreFull; set => Host.Own<DebugStrings>().AreFull = value; }

    /// <summary>
    /// The full form runs property getters, so it is left out while a debugger is attached,
    /// whatever the setting.
    /// </summary>
    public static string GetDebugString(object value) =>
        !serialisableDebugString || Debugger.IsAttached ? "[" + value.GetType().Name + "]" : GetStringForSerialisableData(value);

    public static string GetStringForSerialisableData(object value, BindingFlags extraBindingFlags = BindingFlags.Default)
    {
        // Texts and collections are described by their content, not by members such as a length.
        if (value is string or IEnumerable)
            return Describe(value);
        var members = new Dictionary<string, object?>();
        foreach (var property in value.GetType().GetSerialisableProperties(extraBindingFlags))
            members[property.Name] = Read(() => property.GetValue(value));
        // Fields come after properties, and a field with the same name replaces the property's
        // value. An object with count 3 and title "a" might read [Item: count=3, title='a'], one
        // without members just [Item].
        foreach (var field in value.GetType().GetSerialisableFields(extraBindingFlags))
            members[field.Name] = Read(() => field.GetValue(value));
        var list = string.Join(", ", members.Select(member => member.Key + "=" + Describe(member.Value)));
        return "[" + value.GetType().Name + (list == "" ? "" : ": " + list) + "]";
    }

    /// <summary>
    /// The order of the cases matters: a string is also a sequence of characters and a dictionary
    /// also a sequence of pairs, so both must come before the general list. Null becomes empty
    /// text.
    /// </summary>
    private static string Describe(object? value) => value switch
    {
        string text => "'" + text + "'",
        IDictionary map => "[" + string.Join(", ", map.Keys.Cast<object>().Select(key => key + ": " + map[key])) + "]",
        IEnumerable list => "[" + string.Join(", ", list.Cast<object?>()) + "]",
        _ => value?.ToString() ?? "",
    };

    private static object? Read(Func<object?> member)
    {
        try
        {
            return member();
        }
        catch (Exception)
        {
            // A description for the log must not fail because one of its parts does.
            return new Unreadable();
        }
    }

    private sealed class DebugStrings
    {
        public bool AreFull { get; set; }
    }

    /// <summary>
    /// An object of its own and not a string, because Describe would put a string in quotes and
    /// make it look like a real value.
    /// </summary>
    private sealed class Unreadable
    {
        public override string ToString() => "???";
    }
}
