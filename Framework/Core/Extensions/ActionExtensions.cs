/*
 * Walks the invocation list of a delegate and calls each listener on its own, where a plain invoke
 * would stop at the first exception. Each SafeInvoke overload takes its listeners from Listeners
 * and passes them one by one to Guard, together with a small lambda that knows how to call them.
 * Guard holds the only try block and reports what a listener throws, so the caller sees no
 * exception from it.
 */
using Engine;

namespace Halvik.Extensions;

/// <summary>Calls every listener of an event, also when one of them fails.</summary>
public static class ActionExtensions
{
    /// <summary>
    /// A null action, as an event without listeners has, gives an empty list, so nothing is called.
    /// </summary>
    public static void SafeInvoke(this Action? action)
    {
        // Guard expects an argument, so a 0 fills the place and the lambda ignores it.
        foreach (var listener in Listeners(action))
            Guard(listener, static (call, _) => call(), 0);
    }

    public static void SafeInvoke<T>(this Action<T>? action, T argument)
    {
        // A listener that was added twice stands in the list twice and is called twice.
        foreach (var listener in Listeners(action))
            Guard(listener, static (call, a) => call(a), argument);
    }

    public static void SafeInvoke<T1, T2>(this Action<T1, T2>? action, T1 argument1, T2 argument2)
    {
        // Several arguments travel as one tuple, so a single Guard serves all overloads. The
        // lambda is static and captures nothing, which spares a new closure for each call.
        foreach (var listener in Listeners(action))
            Guard(listener, static (call, a) => call(a.argument1, a.argument2), (argument1, argument2));
    }

    public static void SafeInvoke<T1, T2, T3>(this Action<T1, T2, T3>? action, T1 argument1, T2 argument2, T3 argument3)
    {
        foreach (var listener in Listeners(action))
            Guard(listener, static (call, a) => call(a.argument1, a.argument2, a.argument3), (argument1, argument2, argument3));
    }

    public static void SafeInvoke<T1, T2, T3, T4>(
        this Action<T1, T2, T3, T4>? action, T1 argument1, T2 argument2, T3 argument3, T4 argument4)
    {
        foreach (var listener in Listeners(action))
        {
            Guard(listener, static (call, a) => call(a.argument1, a.argument2, a.argument3, a.argument4),
                (argument1, argument2, argument3, argument4));
        }
    }

    public static void SafeInvoke<T1, T2, T3, T4, T5>(
        this Action<T1, T2, T3, T4, T5>? action, T1 argument1, T2 argument2, T3 argument3, T4 argument4, T5 argument5)
    {
        foreach (var listener in Listeners(action))
        {
            // The lambda must unpack the tuple in the listener's own order; two arguments of the
            // same type could be swapped without a compile error.
            Guard(listener, static (call, a) => call(a.argument1, a.argument2, a.argument3, a.argument4, a.argument5),
                (argument1, argument2, argument3, argument4, argument5));
        }
    }

    public static void SafeInvoke<T1, T2, T3, T4, T5, T6>(
        this Action<T1, T2, T3, T4, T5, T6>? action,
        T1 argument1, T2 argument2, T3 argument3, T4 argument4, T5 argument5, T6 argument6)
    {
        foreach (var listener in Listeners(action))
        {
            Guard(listener, static (call, a) => call(a.argument1, a.argument2, a.argument3, a.argument4, a.argument5, a.argument6),
                (argument1, argument2, argument3, argument4, argument5, argument6));
        }
    }

    // The list as it is now: listeners that come or go meanwhile change nothing.
    private static Delegate.InvocationListEnumerator<TAction> Listeners<TAction>(TAction? action) where TAction : Delegate =>
        Delegate.EnumerateInvocationList(action);

    /// <summary>
    /// The try surrounds one listener and not the loop: if the second of three throws, it is
    /// reported and the third is still called.
    /// </summary>
    private static void Guard<TAction, TArguments>(TAction listener, Action<TAction, TArguments> call, TArguments arguments)
        where TAction : Delegate
    {
        try
        {
            call(listener, arguments);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, $"{listener.Method.DeclaringType?.Name}", listener.Method.Name);
        }
    }
}
