using Engine;

namespace Halvik;

/// <summary>A failure that an exception explains.</summary>
public class ExceptionError(Exception exception) : IError
{
    public readonly Exception exception = exception;

    // A file that is not there is an everyday answer. Everything else somebody wants to hear of.
    public void Log()
    {
        if (exception is FileNotFoundException or DirectoryNotFoundException)
            Host.Log.Info($"{OperationLog.Category}: {exception.Message}");
        else
            Host.Faults.Report(exception, OperationLog.Category, "nobody handled this");
    }
}
