/*
 * Writes objects as JSON texts and reads them back through Json.NET under one set of rules. The
 * shorter overloads pick a contract resolver and hand on to the overload that takes one, which
 * builds fresh settings for the call. Resolvers are shared instead: each resolver class has one
 * for public members and one for private members too. Type names pass through StoredTypes both
 * ways, so a type it refuses fails in writing as well as in reading. A failed write throws, while
 * a failed read is reported and gives the default value unless the caller asks for the exception.
 */
using System.Reflection;
using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Serialization;

namespace Halvik.Json;

/// <summary>Whether stored texts carry the names of types.</summary>
public enum JsonTypeHandling
{
    /// <summary>
    /// Names are neither written nor heeded in reading, so each value is built as the type its
    /// field declares.
    /// </summary>
    Off = 0,
    /// <summary>Only where a value is of another type than its field.</summary>
    Auto = 1,
    /// <summary>
    /// Names objects and lists even where the field's type already tells what they are.
    /// </summary>
    On = 2,
}

/// <summary>Turns objects into JSON texts and back, by the rules of our serialisation attributes.</summary>
public static partial class JsonDotNetHelper
{
    public static string SerialiseObject(
        object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
        SerialiseObject<CustomContractResolver>(jsonObject, includePrivateVariables, typeHandling, indented);

    public static string SerialiseObject<TContractResolver>(
        object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false)
        where TContractResolver : DefaultContractResolver, new() =>
        SerialiseObject(jsonObject, ResolverOf<TContractResolver>(includePrivateVariables), includePrivateVariables, typeHandling, indented);

    /// <summary>
    /// With Auto the outermost object gets no type name, because no declared type is passed along
    /// with it. The reader must therefore ask for the right TObject.
    /// </summary>
    public static string SerialiseObject(
        object? jsonObject, DefaultContractResolver contractResolver,
        bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
        JsonConvert.SerializeObject(
            jsonObject, indented ? Formatting.Indented : Formatting.None, CreateJsonSerializerSettings(includePrivateVariables, typeHandling, contractResolver));

    public static TObject? DeserialiseObject<TObject>(
        string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowException = false) =>
        DeserialiseObject<TObject, CustomContractResolver>(json, includePrivateVariables, typeHandling, rethrowException);

    public static TObject? DeserialiseObject<TObject, TContractResolver>(
        string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowExcept = false)
        where TContractResolver : DefaultContractResolver, new() =>
        DeserialiseObject<TObject>(json, ResolverOf<TContractResolver>(includePrivateVariables), includePrivateVariables, typeHandling, rethrowExcept);

    /// <summary>
    /// A null result is not proof of a failure, since the text "null" also reads as null, without
    /// any report.
    /// </summary>
    public static TObject? DeserialiseObject<TObject>(
        string json, DefaultContractResolver contractResolver,
        bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowException = false)
    {
        try
        {
            return JsonConvert.DeserializeObject<TObject>(json, CreateJsonSerializerSettings(includePrivateVariables, typeHandling, contractResolver));
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, nameof(JsonDotNetHelper), "reading a stored text as " + typeof(TObject).Name);
            // The report is made in either case, so a caller that catches the exception need not
            // report it again. Otherwise a class comes back as null and an int as 0.
            if (rethrowException)
                throw;
            return default;
        }
    }

    /// <summary>
    /// The same flag must go on to the settings, as it is there that private members are switched
    /// on. Passing Plain together with true would change Plain for all later callers.
    /// </summary>
    private static TContractResolver ResolverOf<TContractResolver>(bool includePrivateVariables) where TContractResolver : DefaultContractResolver, new() =>
        includePrivateVariables ? Shared<TContractResolver>.WithPrivate : Shared<TContractResolver>.Plain;

    private static JsonSerializerSettings CreateJsonSerializerSettings(bool includePrivateVariable, JsonTypeHandling typeHandling, DefaultContractResolver contractResolver)
    {
        if (includePrivateVariable)
        {
#pragma warning disable CS0618 // The suggested replacement finds private members but leaves them unreadable.
            // This alters the resolver itself and outlasts the call; repeating it changes nothing.
            // It has to happen before the resolver meets a class, because the contract built at
            // that moment is remembered.
            contractResolver.DefaultMembersSearchFlags |= BindingFlags.NonPublic;
#pragma warning restore CS0618
        }
        // ReadAhead finds "$type" even when it is not the first property of its object, at the
        // cost of loading the object before building it. With Off no name is needed, so the
        // cheaper default stays.
        return new JsonSerializerSettings
        {
            ContractResolver = contractResolver,
            SerializationBinder = new StoredTypes(),
            // Escapes keep every text within one byte a character, which the compression of files relies on.
            StringEscapeHandling = StringEscapeHandling.EscapeNonAscii,
            // A text that looks like a date is still a text.
            DateParseHandling = DateParseHandling.None,
            Converters = { new ScriptableObjectConverter(), new ExactDecimals() },
            TypeNameHandling = typeHandling switch
            {
                JsonTypeHandling.On => TypeNameHandling.All,
                JsonTypeHandling.Auto => TypeNameHandling.Auto,
                _ => TypeNameHandling.None,
            },
            MetadataPropertyHandling = typeHandling == JsonTypeHandling.Off ? MetadataPropertyHandling.Default : MetadataPropertyHandling.ReadAhead,
        };
    }

    /// <summary>Resolvers remember the classes they have met. Looking through these anew took a hundred times as long as the writing.</summary>
    private static class Shared<TContractResolver> where TContractResolver : DefaultContractResolver, new()
    {
        /// <summary>
        /// Both start out alike. WithPrivate differs only once CreateJsonSerializerSettings has
        /// added the flag, so the two must stay separate objects.
        /// </summary>
        public static readonly TContractResolver Plain = new(), WithPrivate = new();
    }

    /// <summary>
    /// Writes enumerations as names instead of numbers. The settings above do not add it, so an
    /// attribute or a resolver has to.
    /// </summary>
    public class StringEnumerationConverter : StringEnumConverter;

    /// <summary>
    /// Hands the static methods on as an object, for code that works against IJsonHelperObject.
    /// </summary>
    public class JsonDotNetHelperObject : IJsonHelperObject
    {
        public string SerialiseObject(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
            JsonDotNetHelper.SerialiseObject(jsonObject, includePrivateVariables, typeHandling, indented);

        /// <summary>
        /// Offers no way to ask for the exception, so a text that cannot be read gives the default
        /// value here.
        /// </summary>
        public TObject? DeserialiseObject<TObject>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto) =>
            JsonDotNetHelper.DeserialiseObject<TObject>(json, includePrivateVariables, typeHandling);
    }

    /// <summary>Assets are made as all others are, or they would be read without ever being switched on.</summary>
    public class ScriptableObjectConverter : CustomCreationConverter<DataAsset>
    {
        /// <summary>
        /// Json.NET fills the new asset from the text afterwards. Writing does not pass through
        /// here.
        /// </summary>
        public override DataAsset Create(Type objectType) => DataAsset.Make(objectType);
    }

    /// <summary>As texts, since numbers are read as double, which rounds them.</summary>
    private sealed class ExactDecimals : WriteOnlyConverter
    {
        public override bool CanConvert(Type objectType) => objectType == typeof(decimal) || objectType == typeof(decimal?);
        /// <summary>
        /// The invariant culture keeps the point whatever the language, and the digits stay as they
        /// are: 1.10m becomes "1.10", with its last zero.
        /// </summary>
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(FormattableString.Invariant($"{value}"));
    }
}

public interface IJsonHelperObject
{
    string SerialiseObject(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false);
    TObject? DeserialiseObject<TObject>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto);
}
