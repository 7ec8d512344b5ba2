/*
 * Disposes what a variable holds and then clears it, so a repeated call does nothing.
 */
namespace Halvik;

public static class DisposableHelper
{
    public static void DisposeAndMakeDefault<TDisposable>(ref TDisposable? disposable) where TDisposable : IDisposable
    {
        if ((object?)disposable is null)
            return;
        disposable.Dispose();
        disposable = default;
    }
}
