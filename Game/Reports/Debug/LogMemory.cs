using Engine;
using Halvik;

namespace Template;

/// <summary>The last lines that the game has said, for the console. Only development builds keep any.</summary>
public sealed class LogMemory
{
    private const int Remembered = 500;

    // Workers say something, too.
    private readonly Lock gate = new();
    private readonly Queue<(LogType Type, string Text)> lines = new(Remembered);

    public static LogMemory Here => Host.Own<LogMemory>();

    /// <summary>Rises with each change.</summary>
    public int Version { get; private set; }

    /// <summary>The newest last.</summary>
    public (LogType Type, string Text)[] Lines
    {
        get
        {
            lock (gate)
                return [.. lines];
        }
    }

    /// <summary>Listens to what the game that has just begun will say.</summary>
    public void Listen()
    {
        var (log, faults) = (Host.Log.Handler, Host.Faults.Output);
        Host.Log.Handler = (level, text) =>
        {
            Keep(TypeOf(level), text);
            log(level, text);
        };
        Host.Faults.Output = text =>
        {
            Keep(LogType.Exception, text);
            faults(text);
        };
    }

    public void Clear()
    {
        lock (gate)
        {
            lines.Clear();
            Version++;
        }
    }

    private void Keep(LogType type, string text)
    {
        lock (gate)
        {
            if (lines.Count == Remembered)
                lines.Dequeue();
            lines.Enqueue((type, text));
            Version++;
        }
    }

    private static LogType TypeOf(LogLevel level) => level switch
    {
        LogLevel.Info => LogType.Log,
        LogLevel.Warning => LogType.Warning,
        LogLevel.Assertion => LogType.Assert,
        LogLevel.Exception => LogType.Exception,
        _ => LogType.Error,
    };
}
