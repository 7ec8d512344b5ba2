namespace Halvik;

/// <summary>Hears of exceptions that end the program. The runtime has already written them down, so there is nothing left to do.</summary>
public sealed class UnhandledExceptionHandler : IDisposable
{
    public static readonly string logCategory = "Unhandled Exception Handler";

    public UnhandledExceptionHandler() => AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;

    public void Dispose() => AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;

    private void OnUnhandledException(object? sender, UnhandledExceptionEventArgs arguments)
    {
    }
}
