using System.Reflection;
using System.Runtime.CompilerServices;

namespace Desktop;

/// <summary>
/// Compiles the code of pages that nobody has opened yet, beside the running game. Otherwise each page would stumble
/// the first time that it opens.
/// </summary>
internal static class EarlyCompiler
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>The first scene needs the machine for itself until it is seen.</summary>
    private static readonly TimeSpan waits = TimeSpan.FromSeconds(1.5);

    public static void Begin(params Assembly[] assemblies) => new Thread(() =>
    {
        Thread.Sleep(waits);
        var seen = new HashSet<Type>();
        foreach (var type in assemblies.SelectMany(assembly => assembly.GetTypes()))
            Compile(type, seen);
    })
    { Name = "Early compiler", IsBackground = true, Priority = ThreadPriority.Lowest }.Start();

    /// <summary>Its base types, too: a generic one exists only as somebody's base.</summary>
    private static void Compile(Type type, HashSet<Type> seen)
    {
        for (Type? at = type; at is { ContainsGenericParameters: false } && at != typeof(object) && seen.Add(at); at = at.BaseType)
        {
            RuntimeTypeHandle[]? arguments = at.IsGenericType ? [.. at.GetGenericArguments().Select(argument => argument.TypeHandle)] : null;
            foreach (var method in at.GetMembers(Own).OfType<MethodBase>())
            {
                if (method.IsAbstract || method.ContainsGenericParameters || method is ConstructorInfo { IsStatic: true })
                    continue;
                try
                {
                    RuntimeHelpers.PrepareMethod(method.MethodHandle, arguments);
                }
                catch (Exception)
                {
                    // Some can't be compiled before they are called. Then they are compiled when they are called.
                }
            }
        }
    }
}
