using Engine;

namespace Brivant.Identifiers;

public static class AwaitableHelper
{
    /// <summary>Ends as the task does, but on the main thread.</summary>
    public static async Task<T> FromTask<T>(Task<T> task)
    {
        var home = Host.MainThread;
        try
        {
            return await task;
        }
        finally
        {
            await home.Return();
        }
    }
}
