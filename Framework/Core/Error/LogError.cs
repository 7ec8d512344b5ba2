using Engine;

namespace Halvik;

/// <summary>A failure in words, under the category of whoever reports it.</summary>
public class LogError(string logCategory, string message) : IError
{
    public readonly string logCategory = logCategory;
    public readonly string message = message;

    public LogError(IDebugLogType logObject, string message) : this(DebugLogging.GetLogCategory(logObject), message)
    {
    }

    public void Log() => Host.Log.Warning($"{logCategory}: {message}");

    public override string ToString() => message;
}
