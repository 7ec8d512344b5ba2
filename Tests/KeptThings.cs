using System.Reflection;

namespace Tests;

/// <summary>
/// Walks through all fields, from all that is static, and finds destroyed objects that something living still holds.
/// Each of them keeps all that belonged to it, which is often a whole base.
/// </summary>
public sealed class KeptThings
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    private readonly record struct Step(object Thing, int Before, string By);

    private readonly List<Step> steps = [];
    private readonly HashSet<object> seen = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<Type> roots = [];
    private readonly Dictionary<Type, FieldInfo[]> fields = [];
    private readonly Dictionary<Type, bool> holders = [];
    private readonly Dictionary<string, string> found = [];

    private KeptThings()
    {
        foreach (var type in AppDomain.CurrentDomain.GetAssemblies().Where(IsOurs).SelectMany(static one => one.GetTypes()))
            AddStatics(type);
        for (var i = 0; i < steps.Count; i++)
            Look(i);
    }

    /// <summary>The field that holds each, as "Building.queue", with the shortest way to it.</summary>
    public static IReadOnlyDictionary<string, string> Find() => new KeptThings().found;

    private static bool IsOurs(Assembly one) =>
        one.GetName().Name is var name && (name == typeof(Host).Assembly.GetName().Name || one.GetReferencedAssemblies().Any(static other => other.Name == typeof(Host).Assembly.GetName().Name));

    private void AddStatics(Type type)
    {
        if (type.ContainsGenericParameters || !roots.Add(type))
            return;
        foreach (var field in type.GetFields(Own | BindingFlags.Static).Where(field => !field.IsLiteral && MayHold(field.FieldType)))
            Add(field.GetValue(null), -1, $"{NameOf(type)}.{NameOf(field)}");
    }

    private void Look(int number)
    {
        var thing = steps[number].Thing;
        var type = thing.GetType();
        // A generic type has its statics anew for each kind, and no assembly lists them: they are found by what was made there.
        for (var home = type; home is { IsGenericType: true }; home = Around(home))
            AddStatics(home);
        if (thing is Array array)
        {
            if (MayHold(type.GetElementType()!))
            {
                foreach (var one in array)
                    Add(one, number, "[]");
            }
            return;
        }
        foreach (var field in FieldsOf(type))
            Add(field.GetValue(thing), number, $"{NameOf(field.DeclaringType!)}.{NameOf(field)}");
    }

    private void Add(object? thing, int before, string by)
    {
        // Of what is reflected or runs, nothing is ours.
        if (thing is null or string or System.Reflection.Pointer or MemberInfo or Assembly or Module or Thread or WeakReference)
            return;
        if (thing.Live is null)
            found.TryAdd(HolderOf(before, by), $"{WayTo(before)}{by} → {thing.GetType().Name}");
        else if (thing.GetType().IsValueType || seen.Add(thing))
            steps.Add(new(thing, before, by));
    }

    /// <summary>The nearest field of ours: lists and delegates say nothing.</summary>
    private string HolderOf(int before, string by)
    {
        while (before >= 0 && (by == "[]" || !IsOurs(steps[before].Thing.GetType().Assembly)))
            (by, before) = (steps[before].By, steps[before].Before);
        return by;
    }

    private string WayTo(int number) => number < 0 ? "" : $"{WayTo(steps[number].Before)}{steps[number].By} → ";

    private FieldInfo[] FieldsOf(Type type)
    {
        if (fields.TryGetValue(type, out var known))
            return known;
        var all = new List<FieldInfo>();
        for (var part = type; part is not null; part = part.BaseType)
            all.AddRange(part.GetFields(Own | BindingFlags.Instance).Where(field => MayHold(field.FieldType)));
        return fields[type] = [.. all];
    }

    /// <summary>Numbers, and what is made of nothing else, lead nowhere.</summary>
    private bool MayHold(Type type)
    {
        if (!type.IsValueType)
            return !type.IsPointer && !type.IsByRef && type != typeof(string);
        if (type.IsPrimitive || type.IsEnum || type.IsByRefLike)
            return false;
        if (!holders.TryGetValue(type, out var may))
            holders[type] = may = type.GetFields(Own | BindingFlags.Instance).Any(field => MayHold(field.FieldType));
        return may;
    }

    private static Type? Around(Type type) => type.DeclaringType is { } home
        ? home.IsGenericTypeDefinition ? home.MakeGenericType(type.GetGenericArguments()[..home.GetGenericArguments().Length]) : home
        : null;

    private static string NameOf(Type type) => type.Name.Split('`')[0];
    private static string NameOf(FieldInfo field) => field.Name is ['<', .. var rest] ? rest[..rest.IndexOf('>')] : field.Name;
}
