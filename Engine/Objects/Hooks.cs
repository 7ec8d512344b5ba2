/*
 * Finds by reflection which hook methods a part's type declares and caches them as one set of
 * flags per type. Find looks for the names in Names, Of keeps its answer, and Has tests it before
 * Call passes the hook on to the part.
 */
using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// A new hook needs the next free bit, a method in Component named like the flag plus "Hook", and a
/// case in CallUnguarded.
/// </summary>
[Flags]
internal enum Hook
{
    None = 0, Create = 1, Enable = 2, Start = 4, Step = 8, Frame = 16, LateFrame = 32, Disable = 64, Destroy = 128,
    Pause = 256, Focus = 512, Quit = 1024, Box = 2048, Parent = 4096, Canvas = 8192, Group = 16384, Animated = 32768, Visible = 65536,
}

/// <summary>Knows which hooks a type overrides, so that only those are ever called, and guards each call.</summary>
internal static class Hooks
{
    private static readonly ConcurrentDictionary<Type, Hook> OverriddenBy = new();

    private static readonly (string Method, Hook Hook)[] Names =
        [.. Enum.GetValues<Hook>().Where(hook => hook != Hook.None).Select(hook => (hook + "Hook", hook))];

    public static Hook Of(Component part)
    {
        var type = part.GetType();
        return OverriddenBy.TryGetValue(type, out var hooks) ? hooks : OverriddenBy.GetOrAdd(type, Find);
    }

    public static bool Has(Component part, Hook hook) => (Of(part) & hook) != 0;

    public static void Call(Component part, Hook hook, bool value = false)
    {
        if (!Has(part, hook))
            return;
        try
        {
            // Component.Call guards the hook itself, so only what escapes from there is caught
            // here.
            part.Call(hook, value);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, part, hook + "Hook");
        }
    }

    private static Hook Find(Type type)
    {
        var found = Hook.None;
        foreach (var (name, hook) in Names)
        {
            // Component's own empty hooks do not count, but an override in a type between does.
            // Overriding EnableHook and FrameHook gives 2 + 16 = 18.
            for (var at = type; at is not null && at != typeof(Component); at = at.BaseType)
            {
                if (at.GetMethod(name, System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public
                    | System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.DeclaredOnly) is null)
                    continue;
                found |= hook;
                break;
            }
        }
        return found;
    }
}
