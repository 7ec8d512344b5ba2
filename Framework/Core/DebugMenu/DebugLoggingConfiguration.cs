using Engine;

namespace Halvik;

/// <summary>Sets which categories speak, and writes the log to a file if wanted. The file of the run before is kept.</summary>
public class DebugLoggingConfiguration : DataAsset, ILogHandler
{
    public List<string> logEnabledCategoryList = [];
    public List<string> warningDisabledCategoryList = [];
    public List<string> errorDisabledCategoryList = [];
    public bool logToFile;
    public bool addTimestamp;

    private readonly Lock fileGate = new();
    private ILogHandler? defaultLogHandler;
    private string logFilePath = "";

    public void Activate()
    {
        if (defaultLogHandler.Live is null && (logToFile || addTimestamp))
        {
            if (logToFile)
                BeginFile();
            defaultLogHandler = DebugLogging.EmbedHandler(this);
        }
        DebugLogging.EnableCategory(DebugLogging.Uncategorised, LogType.Log, false);
        foreach (var category in logEnabledCategoryList)
            DebugLogging.EnableCategory(category, LogType.Log, true);
        foreach (var category in warningDisabledCategoryList)
            DebugLogging.EnableCategory(category, LogType.Warning, false);
        foreach (var category in errorDisabledCategoryList)
            DebugLogging.EnableCategory(category, LogType.Error, false);
    }

    public void LogFormat(LogType logType, object? context, string format, params object?[] args)
    {
        if (!string.IsNullOrEmpty(format))
        {
            if (logToFile && args.Length > 0)
                Append($"{logType}: {string.Format(format, args)}\n");
            if (addTimestamp)
                format = $"T+{Host.Clock.Real,6:000.00}: {format}";
        }
        defaultLogHandler.Live?.LogFormat(logType, context, format, args);
    }

    public void LogException(Exception exception, object? context)
    {
        if (logToFile)
            Append($"Exception: {exception.Message}\n");
        defaultLogHandler.Live?.LogException(exception, context);
    }

    private void BeginFile()
    {
        var folder = Path.Combine(Host.DataFolder, "Halvik");
        logFilePath = Path.Combine(folder, "DebugLogging.log");
        Directory.CreateDirectory(folder);
        if (File.Exists(logFilePath))
            File.Move(logFilePath, logFilePath + ".old", overwrite: true);
        else
            File.Delete(logFilePath + ".old");
    }

    // Lines come from worker threads too.
    private void Append(string line)
    {
        lock (fileGate)
            File.AppendAllText(logFilePath, line);
    }
}
