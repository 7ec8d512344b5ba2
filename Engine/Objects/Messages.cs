/*
 * Calls component methods by name. Send asks Find for a target, which Look builds by reflection
 * and a shared cache keeps for that type and name, misses included. The target then fits the value
 * to the method's parameter and invokes it.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Methods called by name: messages, animation events and delayed calls. A missing method swallows the call.</summary>
public static class Messages
{
    private static readonly ConcurrentDictionary<(Type Type, string Method), Target?> targets = new();

    /// <summary>Calls the method if the part has one, guarded. Says whether there was one.</summary>
    public static bool Send(Component part, string method, object? value = null)
    {
        if (part == null || Find(part.GetType(), method) is not { } target)
            return false;
        try
        {
            target.Call(part, value);
        }
        catch (Exception exception)
        {
            // A value that cannot be converted lands here too, and Send still answers true, since
            // the method exists.
            Host.Faults.Report(exception, part, method);
        }
        return true;
    }

    private static Target? Find(Type type, string method) =>
        targets.TryGetValue((type, method), out var known) ? known : targets.GetOrAdd((type, method), static key => Look(key.Type, key.Method));

    private static Target? Look(Type type, string method)
    {
        // Goes from the most derived class upwards, so the nearest declaration wins. Each level is
        // asked for its own methods because private ones of a base class are not listed on a
        // derived type.
        for (var at = type; at is not null && at != typeof(object); at = at.BaseType)
        {
            foreach (var candidate in at.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (candidate.Name == method && !candidate.IsGenericMethod && candidate.GetParameters() is { Length: <= 1 } parameters)
                    return new Target(MethodInvoker.Create(candidate), parameters.Length == 1 ? parameters[0].ParameterType : null);
            }
        }
        return null;
    }

    private sealed record Target(MethodInvoker Method, Type? Wants)
    {
        public void Call(Component part, object? value)
        {
            if (Wants is null)
                Method.Invoke(part);
            else
                Method.Invoke(part, Fit(value));
        }

        private object? Fit(object? value)
        {
            if (value is null || Wants!.IsInstanceOfType(value))
                return value;
            // An int 3 for a float parameter arrives as 3f. A value that neither fits nor is
            // convertible arrives as null.
            return value is IConvertible ? Convert.ChangeType(value, Wants, System.Globalization.CultureInfo.InvariantCulture) : null;
        }
    }
}
