using System.Reflection;
using Engine;

namespace Halvik.Helper;

/// <summary>The engine, the framework, and every project built on the framework.</summary>
internal static class OwnProjects
{
    private static readonly AssemblyName framework = typeof(OwnProjects).Assembly.GetName();
    private static readonly Lazy<List<Assembly>> assemblies = new(Find);

    public static IReadOnlyList<Assembly> Assemblies => assemblies.Value;

    public static bool Has(Assembly assembly) =>
        !assembly.IsDynamic && (assembly == typeof(OwnProjects).Assembly || assembly == typeof(EngineObject).Assembly
            || assembly.GetReferencedAssemblies().Any(reference => reference.Name == framework.Name));

    private static List<Assembly> Find()
    {
        // A project that nobody has touched yet is not loaded, but its records count all the same.
        var found = AppDomain.CurrentDomain.GetAssemblies().Where(Has).ToList();
        for (var i = 0; i < found.Count; i++)
        {
            foreach (var reference in found[i].GetReferencedAssemblies().Where(MayBeOwn))
            {
                if (Assembly.Load(reference) is var assembly && Has(assembly) && !found.Contains(assembly))
                    found.Add(assembly);
            }
        }
        return found;
    }

    /// <summary>What is signed can't build on a framework that is not. Loading such packages early would hold up the start.</summary>
    private static bool MayBeOwn(AssemblyName reference) =>
        reference.Name is { } name && !name.StartsWith("System", StringComparison.Ordinal) && reference.GetPublicKeyToken() is not { Length: > 0 };
}
