namespace Engine;

public enum LogLevel { Info, Warning, Error, Assertion, Exception }

/// <summary>The game's own log. Release builds switch it off; exceptions go to <see cref="Faults"/> and stay visible.</summary>
public sealed class Log
{
    private readonly HashSet<string> said = [];

    public bool Enabled { get; set; } = true;

    /// <summary>Who writes the lines down. Replaceable; by default the standard error stream.</summary>
    public Action<LogLevel, string> Handler { get; set; } = static (level, text) =>
        SayInTerminal(level == LogLevel.Info ? text : $"{level}: {text}");

    public void Info(string text) => Write(LogLevel.Info, text);
    public void Warning(string text) => Write(LogLevel.Warning, text);
    public void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>A warning that is said only the first time.</summary>
    public void Once(string text)
    {
        lock (said)
        {
            if (!said.Add(text))
                return;
        }
        Write(LogLevel.Warning, text);
    }

    public void Write(LogLevel level, string text)
    {
        if (Enabled)
            Handler(level, text);
    }

    /// <summary>The terminal may be closed, or lead into a file on a full disk. The game goes on without it.</summary>
    internal static void SayInTerminal(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // There is nobody left to tell.
        }
    }
}
