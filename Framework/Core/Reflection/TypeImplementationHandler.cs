using System.Reflection;

namespace Halvik.Helper;

/// <summary>A numbered catalogue of classes. The numbers hold for this run of the game only.</summary>
public class TypeImplementationHandler
{
    private readonly Dictionary<uint, Type> typesById = [];
    private readonly Dictionary<Type, uint> idsByType = [];

    private TypeImplementationHandler(Type type, Func<Type, bool> belongs)
    {
        this.type = type;
        foreach (var found in AppDomain.CurrentDomain.GetAssemblies().SelectMany(TypesOf).Where(belongs))
        {
            typesById.Add((uint)idsByType.Count, found);
            idsByType.Add(found, (uint)idsByType.Count);
        }
    }

    /// <summary>The base class or attribute that the catalogue was made for.</summary>
    public Type type { get; }

    public IEnumerable<Type> allTypes => typesById.Values;

    public List<Type> allTypesSortedByName
    {
        get
        {
            var sorted = allTypes.ToList();
            sorted.Sort((a, b) => string.CompareOrdinal(a.Name, b.Name));
            return sorted;
        }
    }

    public static TypeImplementationHandler CreateForConcreteImplementations(Type typeToImplement, bool includeGenerics) =>
        new(typeToImplement, type => type.IsConcreteImplementation(typeToImplement, includeGenerics));

    public static TypeImplementationHandler CreateForCustomAttribute(Type attributeType) =>
        new(attributeType, type => type.HasAttribute(attributeType));

    public Type GetType(uint id) => typesById[id];
    public uint GetId(Type type) => idsByType[type];
    public IEnumerable<Type> FilterTypes(Func<Type, bool> predicate) => allTypes.Where(predicate);

    private static IEnumerable<Type> TypesOf(Assembly assembly)
    {
        try
        {
            return assembly.GetTypes();
        }
        catch (ReflectionTypeLoadException exception)
        {
            // A test runner's modules may miss parts that are not there; what did load still counts.
            return exception.Types.OfType<Type>();
        }
    }
}
