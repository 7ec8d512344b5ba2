using Halvik;

namespace Brivant.Identifiers;

/// <summary>Turns a task of the phone's side into one of ours.</summary>
public static class JavaTaskWrapper
{
    public static Task<T?> ToTask<T>(IJavaObject javaTask) where T : class
    {
        // Its listeners may be called on any thread, and twice.
        var source = new TaskCompletionSource<T?>(TaskCreationOptions.RunContinuationsAsynchronously);
        javaTask.Call("addOnSuccessListener", new Listener("onSuccess", result => source.TrySetResult(result as T)));
        javaTask.Call("addOnFailureListener", new Listener("onFailure", error =>
            source.TrySetException(new InvalidOperationException((error as IJavaObject)?.Call("getMessage") as string ?? "The device has not said why."))));
        return source.Task;
    }

    private sealed class Listener(string name, Action<object?> heard) : IJavaObject
    {
        public object? Call(string method, params object?[] arguments)
        {
            if (method == name)
                heard(arguments.Length > 0 ? arguments[0] : null);
            return null;
        }
    }
}
