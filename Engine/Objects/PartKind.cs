/*
 * Finds by reflection which hook methods a component type declares and keeps them as flags,
 * together with the type's copy plan. Of is the way in: it builds a kind when a type is first
 * asked for and answers from the shared cache afterwards.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>
/// A member's name plus "Hook" is the method name looked for, so Create stands for CreateHook and
/// both must be renamed together.
/// </summary>
[Flags]
internal enum Hook
{
    None = 0, Create = 1, Enable = 2, Start = 4, Step = 8, Frame = 16, LateFrame = 32, Disable = 64, Destroy = 128,
    Pause = 256, Focus = 512, Quit = 1024, Box = 2048, Parent = 4096, Canvas = 8192, Group = 16384, Animated = 32768, Visible = 65536,
}

/// <summary>What the engine knows of a component type: which hooks it overrides, so that only those are ever called.</summary>
internal sealed class PartKind
{
    private static readonly ConcurrentDictionary<Type, PartKind> kinds = new();

    private static readonly (string Method, Hook Hook)[] names =
        [.. Enum.GetValues<Hook>().Where(hook => hook != Hook.None).Select(hook => (hook + "Hook", hook))];

    private PartKind(Type type)
    {
        Copying = Copies.PlanOf(type);
        foreach (var (name, hook) in names)
        {
            if (Overrides(type, name))
                Hooks |= hook;
        }
    }

    public Hook Hooks { get; }
    public Copies.Plan Copying { get; }

    public static PartKind Of(Type type) => kinds.TryGetValue(type, out var kind) ? kind : kinds.GetOrAdd(type, static type => new PartKind(type));

    private static bool Overrides(Type type, string method)
    {
        // Stops before Component, so its own declarations do not count, while those of classes in
        // between do.
        for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
        {
            if (at.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly) is not null)
                return true;
        }
        return false;
    }
}
