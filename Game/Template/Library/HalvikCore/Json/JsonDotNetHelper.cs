/*
 * Writes objects as JSON and reads them back with Newtonsoft.Json. The overloads narrow down to
 * one writing and one reading method that take a resolver, and both build fresh settings for each
 * call. The resolvers are shared instead, because they hold the costly contracts.
 * CustomContractResolver decides by attributes which members are stored and refuses types that are
 * no plain data. Errors in writing reach the caller; errors in reading are reported and give the
 * default value, unless the caller asks for the exception.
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
    Off = 0,
    /// <summary>Only where a value is of another type than its field.</summary>
    Auto = 1,
    /// <summary>
    /// Even an object of exactly its field's type carries its type's name.
    /// </summary>
    On = 2,
}

/// <summary>Turns objects into JSON texts and back, by the rules of our serialisation attributes.</summary>
public static class JsonDotNetHelper
{
    public static string SerialiseObject(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
        SerialiseObject<CustomContractResolver>(jsonObject, includePrivateVariables, typeHandling, indented);

    public static string SerialiseObject<TContractResolver>(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false)
        where TContractResolver : DefaultContractResolver, new() =>
        SerialiseObject(jsonObject, ResolverOf<TContractResolver>(includePrivateVariables), includePrivateVariables, typeHandling, indented);

    /// <summary>
    /// No root type is handed to Newtonsoft, so with Auto the outermost object carries no type
    /// name, and the reader must ask for the right TObject. With includePrivateVariables the given
    /// resolver itself is changed, and stays so.
    /// </summary>
    public static string SerialiseObject(object? jsonObject, DefaultContractResolver contractResolver, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
        JsonConvert.SerializeObject(jsonObject, indented ? Formatting.Indented : Formatting.None, CreateJsonSerializerSettings(includePrivateVariables, typeHandling, contractResolver));

    public static TObject? DeserialiseObject<TObject>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowException = false) =>
        DeserialiseObject<TObject, CustomContractResolver>(json, includePrivateVariables, typeHandling, rethrowException);

    public static TObject? DeserialiseObject<TObject, TContractResolver>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowExcept = false)
        where TContractResolver : DefaultContractResolver, new() =>
        DeserialiseObject<TObject>(json, ResolverOf<TContractResolver>(includePrivateVariables), includePrivateVariables, typeHandling, rethrowExcept);

    public static TObject? DeserialiseObject<TObject>(string json, DefaultContractResolver contractResolver, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool rethrowException = false)
    {
        try
        {
            // A null text throws inside this try as well and is treated like a malformed one. The
            // text "null" is valid and gives null without a report, so a null result alone does
            // not prove a failure.
            return JsonConvert.DeserializeObject<TObject>(json, CreateJsonSerializerSettings(includePrivateVariables, typeHandling, contractResolver));
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, nameof(JsonDotNetHelper), "reading a stored text as " + typeof(TObject).Name);
            // The report has been made by now, so a caller who asks for the exception need not
            // report it again.
            if (rethrowException)
                throw;
            return default;
        }
    }

    /// <summary>
    /// Two instances are needed because the search flag is set on the resolver and not taken back.
    /// With a single one, a call with private members would change what later calls without them
    /// store.
    /// </summary>
    private static TContractResolver ResolverOf<TContractResolver>(bool includePrivateVariables) where TContractResolver : DefaultContractResolver, new() =>
        includePrivateVariables ? Shared<TContractResolver>.WithPrivate : Shared<TContractResolver>.Plain;

    private static JsonSerializerSettings CreateJsonSerializerSettings(bool includePrivateVariable, JsonTypeHandling typeHandling, DefaultContractResolver contractResolver)
    {
        if (includePrivateVariable)
        {
#pragma warning disable CS0618 // The suggested replacement finds private members but leaves them unreadable.
            // The flag affects only contracts made from now on. A resolver that has already met a
            // class keeps the contract it made then, so one resolver should not serve both kinds
            // of call.
            contractResolver.DefaultMembersSearchFlags |= BindingFlags.NonPublic;
#pragma warning restore CS0618
        }
        // With type names in use, ReadAhead finds "$type" wherever it stands in an object, not
        // just at the front. With Off no names are followed, so that work is spared.
        return new JsonSerializerSettings
        {
            ContractResolver = contractResolver,
            SerializationBinder = new StoredTypes(),
            // Escapes keep every text within one byte a character, which the compression of files relies on.
            StringEscapeHandling = StringEscapeHandling.EscapeNonAscii,
            // A text that looks like a date is still a text.
            DateParseHandling = DateParseHandling.None,
            Converters = { new ExactDecimals() },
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
        /// Each resolver class gets its own pair, since static fields of a generic class exist once
        /// per type argument.
        /// </summary>
        public static readonly TContractResolver Plain = new(), WithPrivate = new();
    }

    /// <summary>Follows SerialiseOptIn, SerialiseInclude and its kin, and SerialiseIgnore.</summary>
    public class CustomContractResolver : DefaultContractResolver
    {
        private static readonly NamedValueWriter anyValue = new();
        private static readonly LikeAnyObject likeAnyObject = new();

        /// <summary>
        /// These hooks let a derived resolver decide beyond the attributes. ForceSerialisation
        /// picks the extra members to look at, ForceIncludeProperty beats the ignore rules, and
        /// ForceIgnoreProperty is asked only about members that nothing has included.
        /// </summary>
        protected virtual bool ForceSerialisation(MemberInfo member) => member.IsDefined(typeof(SerialiseIncludeAttribute));
        protected virtual bool ForceIncludeProperty(JsonProperty property) => false;
        protected virtual bool ForceIgnoreProperty(JsonProperty property) => false;

        protected override JsonContract CreateContract(Type objectType)
        {
            // The type is refused wherever it turns up inside the stored object, not only at the
            // top, and one such value fails the whole text.
            if (StoredTypes.IsService(objectType))
                throw new JsonSerializationException("The type '" + objectType + "' is no plain data and cannot be stored.");
            return base.CreateContract(objectType);
        }

        protected override JsonArrayContract CreateArrayContract(Type objectType)
        {
            var contract = base.CreateArrayContract(objectType);
            // Items declared as object go through the shared writer; a list of a more exact type
            // keeps Newtonsoft's own handling.
            if (contract.CollectionItemType == typeof(object))
                contract.ItemConverter = anyValue;
            return contract;
        }

        protected override JsonDictionaryContract CreateDictionaryContract(Type objectType)
        {
            var contract = base.CreateDictionaryContract(objectType);
            // A dictionary that declares no key type has a null DictionaryKeyType and is let
            // through.
            if (contract.DictionaryKeyType is { } key && !StoredTypes.IsKey(key))
                throw new JsonSerializationException("'" + objectType + "' cannot be stored: its keys would be texts that nobody can turn back into '" + key + "'.");
            if (contract.DictionaryValueType == typeof(object))
                contract.ItemConverter = anyValue;
            return contract;
        }

        protected override JsonObjectContract CreateObjectContract(Type objectType)
        {
            var contract = base.CreateObjectContract(objectType);
            // Data assets get their hooks only when the engine makes them.
            if (typeof(DataAsset).IsAssignableFrom(objectType) && !objectType.IsAbstract)
                contract.DefaultCreator = () => DataAsset.Make(objectType);
            // A converter set on the contract goes before Newtonsoft's built-in one for pairs.
            // Comparing the open generic type matches pairs of all key and value types.
            if (objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
                contract.Converter = likeAnyObject;
            return contract;
        }

        protected override List<MemberInfo> GetSerializableMembers(Type objectType)
        {
            var members = base.GetSerializableMembers(objectType);
            // Reflection on a class does not list the private members of its base classes, so each
            // level is asked for its own. A marked private field of a base class is found only
            // when the loop reaches that class.
            for (var level = objectType; level != null && level != typeof(object); level = level.BaseType)
            {
                var own = level.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
                // The same inherited member, seen through the derived class and through its own,
                // compares as unequal. Comparing the metadata recognises it and keeps it from
                // being added twice.
                members.AddRange(own.Where(member => member is FieldInfo or PropertyInfo && ForceSerialisation(member) && !members.Exists(known => known.HasSameMetadataDefinitionAs(member))));
            }
            return members;
        }

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            // A converter that the member already has is kept.
            if (property.PropertyType == typeof(object))
                property.Converter ??= anyValue;
            // Attributes derived from SerialiseIncludeAttribute are found too, such as the two
            // tested below. A member may carry only one of them, or GetCustomAttribute throws.
            // Inclusion beats SerialiseIgnore, which is looked at only in the branch without it.
            var include = member.GetCustomAttribute<SerialiseIncludeAttribute>();
            if (include == null && !ForceIncludeProperty(property))
            {
                // The class that declares the member decides, so that a derived path still stores its text alone.
                if (member.IsDefined(typeof(SerialiseIgnoreAttribute)) || ForceIgnoreProperty(property)
                    || member.DeclaringType!.IsDefined(typeof(SerialiseOptInAttribute), inherit: false) || member.DeclaringType == typeof(EngineObject))
                    property.Ignored = true;
                return property;
            }

            // The base method may have marked a private or read-only member as ignored, unreadable
            // or unwritable, so all three are set again.
            property.Ignored = false;
            property.Readable = true;
            property.Writable = true;
            // The usual way in refuses read-only fields.
            property.ValueProvider = new ReflectionValueProvider(member);
            if (include is SerialiseNameAttribute name)
                property.PropertyName = name.Name;
            if (include is SerialiseEnumerationAsStringAttribute asString)
                WriteByName(property, asString);
            return property;
        }

        private static void WriteByName(JsonProperty property, SerialiseEnumerationAsStringAttribute attribute)
        {
            // A member declared as object fails here too, because CreateProperty has already given
            // it a converter.
            if (property.Converter != null)
                throw new InvalidOperationException("Would override custom propery converter: " + property.Converter + ": because of attribute: " + attribute);
            var converter = new Newtonsoft.Json.Converters.StringEnumConverter(attribute.LowerCase ? new LowerCaseNames() : new DefaultNamingStrategy());
            // Only enumerations and their nullable forms pass; a list of enumeration values is
            // refused.
            if (!converter.CanConvert(property.PropertyType!))
                throw new InvalidOperationException("Cannot convert: " + property.PropertyName + ": with StringEnumConverter");
            property.Converter = converter;
            // Without a name in the attribute, the property keeps the one it has.
            if (!string.IsNullOrEmpty(attribute.Name))
                property.PropertyName = attribute.Name;
        }
    }

    /// <summary>Leaves out what data assets carry for the engine only.</summary>
    public class ScriptableObjectContractResolver : CustomContractResolver
    {
        /// <summary>
        /// Goes by the resolved name alone, in whatever class the member stands. A member with
        /// SerialiseInclude is stored all the same, because this hook is not asked about it.
        /// </summary>
        protected override bool ForceIgnoreProperty(JsonProperty property) => property.PropertyName is "name" or "Name" or "hideFlags";
    }

    public class StringEnumerationConverter : StringEnumConverter;

    public class JsonDotNetHelperObject : IJsonHelperObject
    {
        public string SerialiseObject(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false) =>
            JsonDotNetHelper.SerialiseObject(jsonObject, includePrivateVariables, typeHandling, indented);

        /// <summary>
        /// Offers no way to ask for the exception, so a failed reading shows only as the default
        /// value and a report.
        /// </summary>
        public TObject? DeserialiseObject<TObject>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto) =>
            JsonDotNetHelper.DeserialiseObject<TObject>(json, includePrivateVariables, typeHandling);
    }

    /// <summary>Keeps away the usual writer of pairs, which leaves out the names of types.</summary>
    private sealed class LikeAnyObject : WriteOnlyConverter
    {
        /// <summary>
        /// False sends Newtonsoft on to write the pair member by member, as its object contract
        /// says, so it does not call WriteJson.
        /// </summary>
        public override bool CanWrite => false;
        public override bool CanConvert(Type objectType) => true;
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    /// <summary>As texts, since numbers are read as double, which rounds them.</summary>
    private sealed class ExactDecimals : WriteOnlyConverter
    {
        public override bool CanConvert(Type objectType) => objectType == typeof(decimal) || objectType == typeof(decimal?);
        /// <summary>
        /// The invariant culture keeps the decimal point, and the scale survives: 1.50m becomes the
        /// text "1.50".
        /// </summary>
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => writer.WriteValue(FormattableString.Invariant($"{value}"));
    }

    private sealed class LowerCaseNames : NamingStrategy
    {
        /// <summary>
        /// FooBar becomes foobar, whatever the culture of the machine.
        /// </summary>
        protected override string ResolvePropertyName(string name) => name.ToLowerInvariant();
    }
}

public interface IJsonHelperObject
{
    string SerialiseObject(object? jsonObject, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto, bool indented = false);
    TObject? DeserialiseObject<TObject>(string json, bool includePrivateVariables = false, JsonTypeHandling typeHandling = JsonTypeHandling.Auto);
}
