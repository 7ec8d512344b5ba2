/*
 * Creates objects and calls methods that are known only at run time, by type or by name. The
 * constructor overloads narrow down to the one that takes a Type, arguments and binding flags, and
 * those that take no flags find public constructors only. Names are first resolved by FindType.
 * Each reflection call runs inside Unwrapped, so callers can catch the exceptions of the called
 * code by their own types.
 */
using System.Reflection;
using System.Runtime.ExceptionServices;

namespace Halvik.Helper;

public static partial class TypeHelper
{
    public static class BindingFlagConstants
    {
        /// <summary>
        /// Finds no constructor by itself: a search also needs Public or NonPublic, which the
        /// constants below add.
        /// </summary>
        public const BindingFlags constructor = BindingFlags.Instance;
        public const BindingFlags publicConstructor = constructor | BindingFlags.Public;
        public const BindingFlags nonPublicConstructor = constructor | BindingFlags.NonPublic;
        public const BindingFlags allConstructors = publicConstructor | BindingFlags.NonPublic;
    }

    /// <summary>Builds an object; an error of its constructor arrives as it was thrown.</summary>
    public static object InvokeConstructor(Type dataType, object?[] arguments, BindingFlags bindingFlags) =>
        Unwrapped(() => Activator.CreateInstance(dataType, bindingFlags, null, arguments, null))!;

    public static object InvokeConstructor(string classNameWithNamespace) => InvokeConstructor(classNameWithNamespace, []);

    public static object InvokeConstructor(string classNameWithNamespace, object?[] arguments) =>
        InvokeConstructor(FindType(classNameWithNamespace), arguments, BindingFlagConstants.publicConstructor);

    public static TData InvokeConstructor<TData>() => InvokeConstructor<TData>([]);

    public static TData InvokeConstructor<TData>(object?[] arguments) =>
        (TData)InvokeConstructor(typeof(TData), arguments, BindingFlagConstants.publicConstructor);

    public static TData InvokeConstructor<TData>(string classNameWithNamespace) => (TData)InvokeConstructor(classNameWithNamespace);

    public static TData InvokeConstructor<TData>(string classNameWithNamespace, object?[] arguments) =>
        (TData)InvokeConstructor(classNameWithNamespace, arguments);

    /// <summary>
    /// Finds public instance methods by the object's actual type and picks the overload by the
    /// arguments. A method without a result gives null.
    /// </summary>
    public static object? InvokeMethod(object target, string methodName, params object?[] arguments) => Unwrapped(() =>
        target.GetType().InvokeMember(methodName, BindingFlags.Instance | BindingFlags.Public | BindingFlags.InvokeMethod, null, target, arguments));

    /// <summary>
    /// Searches only assemblies that are already loaded, and the first that knows the name wins.
    /// The name must include the namespace.
    /// </summary>
    private static Type FindType(string name) =>
        AppDomain.CurrentDomain.GetAssemblies().Select(assembly => assembly.GetType(name)).FirstOrDefault(type => type != null)
        ?? throw new TypeLoadException("There is no class '" + name + "'.");

    private static object? Unwrapped(Func<object?> call)
    {
        try
        {
            return call();
        }
        catch (TargetInvocationException exception) when (exception.InnerException != null)
        {
            // Reflection wraps what the called code throws. Throwing the inner exception this way
            // keeps its stack trace, which a plain throw of it would overwrite. The line after it
            // is never reached and only tells the compiler that this path doesn't return.
            ExceptionDispatchInfo.Throw(exception.InnerException);
            throw;
        }
    }
}
