using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using Engine;
using Halvik.DataManagement;
using Halvik.Helper;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Halvik.Json;

/// <summary>
/// Decides which types a stored text may name. Saves, cloud copies and receipts come from outside, so a name in them
/// must never build more than data: basic values, enumerations, our own plain data classes and design records,
/// and lists, sets, dictionaries and pairs of these. Writing refuses the same types, so that whatever is stored can be read.
/// </summary>
public sealed class StoredTypes : ISerializationBinder
{
    private const int LongestName = 2000;

    private static readonly HashSet<Type> basicValues =
    [
        typeof(bool), typeof(char), typeof(string), typeof(decimal), typeof(float), typeof(double),
        typeof(sbyte), typeof(byte), typeof(short), typeof(ushort), typeof(int), typeof(uint), typeof(long), typeof(ulong),
        typeof(DateTime), typeof(DateTimeOffset), typeof(TimeSpan), typeof(Guid),
        typeof(Vector2), typeof(Vector3), typeof(Vector4), typeof(Quaternion),
    ];

    private static readonly HashSet<Type> containers =
    [
        typeof(List<>), typeof(HashSet<>), typeof(Dictionary<,>), typeof(KeyValuePair<,>), typeof(ValueTuple<,>), typeof(Nullable<>),
    ];

    private static readonly ConcurrentDictionary<Type, bool> verdicts = new();

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        if (!Allows(serializedType))
            throw new JsonSerializationException("The type '" + serializedType + "' is no plain data and cannot be stored.");
        // Without the assembly, so that old saves stay readable when a class moves to another project.
        assemblyName = null;
        typeName = NameOf(serializedType);
    }

    public Type BindToType(string? assemblyName, string typeName)
    {
        var type = typeName.Length > LongestName ? null : Type.GetType(typeName, _ => typeof(object).Assembly, (_, name, _) => Find(name), throwOnError: false);
        if (type == null || !Allows(type))
            throw new JsonSerializationException("The stored text names the type '" + typeName[..Math.Min(typeName.Length, 200)] + "', which may not be read from a text.");
        return type;
    }

    public static bool Allows(Type type)
    {
        if (verdicts.TryGetValue(type, out var verdict))
            return verdict;
        return verdicts[type] = Allows(type, []);
    }

    /// <summary>Things that act rather than tell. They are refused even where the code itself declares them.</summary>
    internal static bool IsService(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(Component).IsAssignableFrom(type) || typeof(SceneObject).IsAssignableFrom(type)
        || typeof(MemberInfo).IsAssignableFrom(type) || typeof(Assembly).IsAssignableFrom(type) || typeof(Stream).IsAssignableFrom(type)
        || typeof(Task).IsAssignableFrom(type) || type == typeof(nint) || type == typeof(nuint) || type.IsPointer;

    /// <summary>Whether a text of the type can be turned back into its value.</summary>
    internal static bool IsKey(Type type) => type.IsEnum || typeof(IConvertible).IsAssignableFrom(type) && basicValues.Contains(type)
        || type == typeof(Guid) || type == typeof(TimeSpan) || type == typeof(DateTimeOffset);

    private static bool Allows(Type type, HashSet<Type> asked)
    {
        if (basicValues.Contains(type) || type == typeof(object))
            return true;
        if (type.IsPointer || type.IsByRef || type.ContainsGenericParameters || IsService(type))
            return false;
        if (type.IsArray)
            return type.GetArrayRank() == 1 && Allows(type.GetElementType()!, asked);
        if (type.IsGenericType && containers.Contains(type.GetGenericTypeDefinition()))
            return type.GetGenericArguments().All(argument => Allows(argument, asked));
        if (!OwnProjects.Has(type.Assembly) || !type.GetGenericArguments().All(argument => Allows(argument, asked)))
            return false;
        if (type.IsEnum)
            return true;
        if (typeof(EngineObject).IsAssignableFrom(type))
            return typeof(DataStorageNode).IsAssignableFrom(type) && !type.IsAbstract;
        // A type that holds itself is judged by its other fields.
        return !asked.Add(type) || IsPlainData(type, asked);
    }

    private static bool IsPlainData(Type type, HashSet<Type> asked)
    {
        if (type.IsAbstract || type.IsInterface || typeof(IDisposable).IsAssignableFrom(type) || typeof(JsonConverter).IsAssignableFrom(type) || !CanBeMade(type))
            return false;
        for (var level = type; level != null && level != typeof(object) && level != typeof(ValueType); level = level.BaseType)
        {
            foreach (var field in level.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (!field.IsDefined(typeof(SerialiseIgnoreAttribute)) && !AllowsAsField(field.FieldType, asked))
                    return false;
            }
        }
        return true;
    }

    /// <summary>Whether reading will know which constructor to call.</summary>
    private static bool CanBeMade(Type type)
    {
        var constructors = type.GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        return type.IsValueType || constructors.Count(one => one.IsPublic) == 1
            || constructors.Any(one => one.IsDefined(typeof(JsonConstructorAttribute)) || one.GetParameters().Length == 0);
    }

    private static bool AllowsAsField(Type type, HashSet<Type> asked)
    {
        // A field may also ask for "some list" or for a common base: whatever lies in it is named in the text and judged then.
        if (type.IsInterface && type.IsGenericType && type.Namespace == "System.Collections.Generic")
            return type.GetGenericArguments().All(argument => Allows(argument, asked));
        if ((type.IsAbstract || type.IsInterface) && OwnProjects.Has(type.Assembly))
            return !typeof(EngineObject).IsAssignableFrom(type) || typeof(DataStorageNode).IsAssignableFrom(type);
        return Allows(type, asked);
    }

    private static string NameOf(Type type)
    {
        if (type.IsArray)
            return NameOf(type.GetElementType()!) + "[]";
        if (!type.IsGenericType)
            return type.FullName!;
        return type.GetGenericTypeDefinition().FullName + "[" + string.Join(",", type.GetGenericArguments().Select(argument => "[" + NameOf(argument) + "]")) + "]";
    }

    private static Type? Find(string name) =>
        basicValues.Concat(containers).FirstOrDefault(type => type.FullName == name)
        ?? (name == typeof(object).FullName ? typeof(object) : OwnProjects.Assemblies.Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type != null));
}
