using Engine;

namespace Desktop;

/// <summary>The log of a development build in the data folder. That of the game before is kept beside it.</summary>
internal sealed class LogFile : IDisposable
{
    private const string Name = "log.txt", NameBefore = "log-before.txt";
    private readonly StreamWriter file;

    public LogFile(string folder) : this(Open(folder)) { }

    internal LogFile(Stream stream) => file = new StreamWriter(stream) { AutoFlush = true };

    /// <summary>Writes down what the game that has just begun will say.</summary>
    public void Listen()
    {
        var (log, faults) = (Host.Log.Handler, Host.Faults.Output);
        Host.Log.Handler = (level, text) =>
        {
            Write($"{level}: {text}");
            log(level, text);
        };
        Host.Faults.Output = text =>
        {
            Write(text);
            faults(text);
        };
    }

    public void Dispose()
    {
        lock (file)
        {
            try
            {
                file.Dispose();
            }
            catch (IOException)
            {
                // The disk is still full, and the last lines are lost.
            }
        }
    }

    private static FileStream Open(string folder)
    {
        var path = Path.Combine(folder, Name);
        if (File.Exists(path))
            File.Move(path, Path.Combine(folder, NameBefore), overwrite: true);
        return new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.Read);
    }

    private void Write(string text)
    {
        lock (file)
        {
            if (!file.BaseStream.CanWrite)
                return;
            try
            {
                file.WriteLine($"{DateTime.UtcNow:HH:mm:ss.fff} {text}");
            }
            catch (IOException)
            {
                // A full disk costs the log some lines, not the player the game. The terminal still has them.
            }
        }
    }
}
