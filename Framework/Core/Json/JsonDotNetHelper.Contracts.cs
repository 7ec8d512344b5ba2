/*
 * Tells Newtonsoft.Json how each type is stored: which members, under which names and through
 * which converters. CreateContract turns away services and then leads, through the base class, to
 * the array, dictionary or object contract; for objects, GetSerializableMembers gathers the
 * members and CreateProperty settles each one. Derived resolvers steer this through the three
 * Force methods. The base class keeps the finished contract of a type and uses it again, so the
 * answers may depend on the type alone, not on the object at hand.
 */
using System.Reflection;
using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Halvik.Json;

public static partial class JsonDotNetHelper
{
    /// <summary>Follows SerialiseOptIn, SerialiseInclude and its kin, and SerialiseIgnore.</summary>
    public class CustomContractResolver : DefaultContractResolver
    {
        private static readonly NamedValueWriter anyValue = new();
        private static readonly LikeAnyObject likeAnyObject = new();

        /// <summary>
        /// Attributes derived from SerialiseInclude count too, such as SerialiseName.
        /// </summary>
        protected virtual bool ForceSerialisation(MemberInfo member) => member.IsDefined(typeof(SerialiseIncludeAttribute));
        protected virtual bool ForceIncludeProperty(JsonProperty property) => false;
        protected virtual bool ForceIgnoreProperty(JsonProperty property) => false;

        protected override JsonContract CreateContract(Type objectType)
        {
            if (StoredTypes.IsService(objectType))
                throw new JsonSerializationException("The type '" + objectType + "' is no plain data and cannot be stored.");
            return base.CreateContract(objectType);
        }

        protected override JsonArrayContract CreateArrayContract(Type objectType)
        {
            var contract = base.CreateArrayContract(objectType);
            // A list of object says nothing about what its items are, so they go through the
            // shared NamedValueWriter.
            if (contract.CollectionItemType == typeof(object))
                contract.ItemConverter = anyValue;
            return contract;
        }

        protected override JsonDictionaryContract CreateDictionaryContract(Type objectType)
        {
            var contract = base.CreateDictionaryContract(objectType);
            // Only a known key type is tested, so a dictionary that declares none passes.
            if (contract.DictionaryKeyType is { } key && !StoredTypes.IsKey(key))
                throw new JsonSerializationException("'" + objectType + "' cannot be stored: its keys would be texts that nobody can turn back into '" + key + "'.");
            if (contract.DictionaryValueType == typeof(object))
                contract.ItemConverter = anyValue;
            // Both halves belong together: the key "$type" is written as "$$type", and once the
            // dictionary is filled the callback takes the extra dollar away.
            contract.DictionaryKeyResolver = EscapedKeys.Write;
            contract.OnDeserializedCallbacks.Add(static (read, _) => EscapedKeys.Restore(read));
            return contract;
        }

        protected override JsonObjectContract CreateObjectContract(Type objectType)
        {
            var contract = base.CreateObjectContract(objectType);
            // Data assets get their hooks only when the engine makes them.
            if (typeof(DataAsset).IsAssignableFrom(objectType) && !objectType.IsAbstract)
                contract.DefaultCreator = () => DataAsset.Make(objectType);
            // A contract's own converter goes before the built-in one for pairs, and as this one
            // declines to write, the pair is written member by member like any object.
            if (objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(KeyValuePair<,>))
                contract.Converter = likeAnyObject;
            return contract;
        }

        protected override List<MemberInfo> GetSerializableMembers(Type objectType)
        {
            var members = base.GetSerializableMembers(objectType);
            // Climbs level by level because reflection on a derived type does not show the private
            // members of its base classes.
            for (var level = objectType; level != null && level != typeof(object); level = level.BaseType)
            {
                var own = level.GetMembers(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly);
                // The same member can be found through a derived and a base type as two objects,
                // so definitions are compared to keep it from being added twice.
                members.AddRange(own.Where(member => member is FieldInfo or PropertyInfo && ForceSerialisation(member)
                    && !members.Exists(known => known.HasSameMetadataDefinitionAs(member))));
            }
            return members;
        }

        protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
        {
            var property = base.CreateProperty(member, memberSerialization);
            if (property.PropertyType == typeof(object))
                property.Converter ??= anyValue;
            // Covers readonly fields and private setters, which are set as they are, and get-only
            // properties, set through their backing field. A computed property has none and stays
            // unwritable.
            if (!property.Writable && SettableMember(member) is { } settable)
            {
                // The usual way in refuses it, and what was written would be lost without a word.
                property.Writable = true;
                property.ValueProvider = new ReflectionValueProvider(settable);
            }
            // Otherwise a list would be added to the one that a new object begins with.
            if (property.Writable)
                property.ObjectCreationHandling = ObjectCreationHandling.Replace;
            // A mark outranks SerialiseIgnore and the opt-in class, which are looked at only
            // without one. In BasePath, pathString has a mark and is stored, while
            // DirectorySeparator has none and is ignored.
            var include = member.GetCustomAttribute<SerialiseIncludeAttribute>();
            if (include == null && !ForceIncludeProperty(property))
            {
                // The class that declares the member decides, so that a derived path still stores its text alone.
                if (member.IsDefined(typeof(SerialiseIgnoreAttribute)) || ForceIgnoreProperty(property)
                    || member.DeclaringType!.IsDefined(typeof(SerialiseOptInAttribute), inherit: false) || member.DeclaringType == typeof(EngineObject))
                    property.Ignored = true;
                return property;
            }

            property.Ignored = false;
            // Newtonsoft.Json does not read private members by itself, so a marked one such as the
            // text of Base64String is opened here.
            property.Readable = true;
            if (include is SerialiseNameAttribute name)
                property.PropertyName = name.Name;
            if (include is SerialiseEnumerationAsStringAttribute asString)
                WriteByName(property, asString);
            return property;
        }

        /// <summary>The field behind a property without a setter; none when the property is computed.</summary>
        private static MemberInfo? SettableMember(MemberInfo member) => member is PropertyInfo { SetMethod: null }
            ? member.DeclaringType!.GetField($"<{member.Name}>k__BackingField", BindingFlags.Instance | BindingFlags.NonPublic)
            : member;

        private static void WriteByName(JsonProperty property, SerialiseEnumerationAsStringAttribute attribute)
        {
            // One property takes one converter, so a clash stops here instead of silently dropping
            // the earlier one.
            if (property.Converter != null)
                throw new InvalidOperationException("Would override custom propery converter: " + property.Converter + ": because of attribute: " + attribute);
            var converter = new Newtonsoft.Json.Converters.StringEnumConverter(attribute.LowerCase ? new LowerCaseNames() : new DefaultNamingStrategy());
            // Only enumerations pass, nullable ones included.
            if (!converter.CanConvert(property.PropertyType!))
                throw new InvalidOperationException("Cannot convert: " + property.PropertyName + ": with StringEnumConverter");
            property.Converter = converter;
            if (!string.IsNullOrEmpty(attribute.Name))
                property.PropertyName = attribute.Name;
        }
    }

    /// <summary>Leaves out what data assets carry for the engine only.</summary>
    public class ScriptableObjectContractResolver : CustomContractResolver
    {
        /// <summary>
        /// A member with an include mark is stored even under one of these names, because
        /// CreateProperty does not ask here for it.
        /// </summary>
        protected override bool ForceIgnoreProperty(JsonProperty property) => property.PropertyName is "name" or "Name" or "hideFlags";
    }

    /// <summary>Keeps away the usual writer of pairs, which leaves out the names of types.</summary>
    private sealed class LikeAnyObject : WriteOnlyConverter
    {
        public override bool CanWrite => false;
        public override bool CanConvert(Type objectType) => true;
        public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
    }

    private sealed class LowerCaseNames : NamingStrategy
    {
        /// <summary>
        /// "DarkRed" becomes "darkred", whatever the culture of the machine.
        /// </summary>
        protected override string ResolvePropertyName(string name) => name.ToLowerInvariant();
    }
}
