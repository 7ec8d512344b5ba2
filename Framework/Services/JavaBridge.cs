using Engine;

namespace Halvik;

/// <summary>An object, or the static side of a class, of the phone's own code. Its methods are called by name.</summary>
public interface IJavaObject
{
    object? Call(string method, params object?[] arguments);
}

/// <summary>
/// The way to the phone's own code, by the names of its classes. Plug-ins answer later, with a message to an object of the
/// scene. Whoever plays the phone registers the classes.
/// </summary>
public sealed class JavaBridge
{
    private readonly Dictionary<string, IJavaObject> classes = new(StringComparer.Ordinal);

    public static JavaBridge Here => Host.Own<JavaBridge>();

    public void Register(string className, IJavaObject statics) => classes.Add(className, statics);

    /// <summary>Calls a static method. A class that this device lacks answers nothing, so nobody may rely on an answer.</summary>
    public object? CallStatic(string className, string method, params object?[] arguments)
    {
        if (classes.TryGetValue(className, out var statics))
            return statics.Call(method, arguments);
        Host.Log.Once($"This device has no '{className}', so its '{method}' does nothing.");
        return null;
    }
}
