namespace Halvik;

/// <summary>Something under way that can be called off.</summary>
public interface IHandle
{
    /// <summary>Whether this very call ended it.</summary>
    bool Cancel();
}

public static class HandleHelper
{
    public static void Cancel<THandle>(THandle? handle) where THandle : IHandle
    {
        if ((object?)handle is not null)
            handle.Cancel();
    }

    public static void CancelAndMakeDefault<THandle>(ref THandle? handle) where THandle : IHandle
    {
        if ((object?)handle is null)
            return;
        handle.Cancel();
        handle = default;
    }
}
