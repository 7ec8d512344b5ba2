namespace Engine;

/// <summary>
/// Files that a crash cannot halve. A new version is written beside the old one, flushed to the disk and moved over it;
/// the old one stays as a backup, which is read when the present one is missing or damaged.
/// </summary>
public static class AtomicFile
{
    // One writer at a time, so that the file beside has one name and a killed process leaves at most one behind.
    private static readonly Lock gate = new();

    public static string BackupOf(string path) => path + ".backup";

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        var beside = path + ".new";
        lock (gate)
        {
            try
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
                using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0))
                {
                    file.Write(content);
                    file.Flush(flushToDisk: true);
                }
                // Between these two moves the backup is the newest, and reading finds it.
                if (File.Exists(path))
                    File.Move(path, BackupOf(path), overwrite: true);
                File.Move(beside, path);
            }
            catch
            {
                File.Delete(beside);
                throw;
            }
        }
    }

    /// <summary>
    /// Reads the newest version that <paramref name="understand"/> accepts; it throws on damaged content. Damaged files are
    /// kept under another name. The answer is null when there is none, or none that can be read.
    /// </summary>
    public static T? Read<T>(string path, Func<byte[], T> understand) where T : class
    {
        lock (gate)
            return ReadOne(path, understand) ?? ReadOne(BackupOf(path), understand);
    }

    /// <summary>Removes the file with its backup.</summary>
    public static void Delete(string path)
    {
        lock (gate)
        {
            // The backup goes first, or a crash in between would bring it back.
            File.Delete(BackupOf(path));
            File.Delete(path);
        }
    }

    private static T? ReadOne<T>(string path, Func<byte[], T> understand) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            // A pipe or a device has no length either, and opening one might wait for ever.
            if ((File.ResolveLinkTarget(path, returnFinalTarget: true) as FileInfo ?? new FileInfo(path)).Length == 0)
                throw new InvalidDataException("It is empty, or no plain file.");
            return understand(File.ReadAllBytes(path));
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Host.Faults.Report(exception, path, $"reading what was saved; it is kept as {KeepAside(path)}");
            return null;
        }
    }

    private static string KeepAside(string path)
    {
        var number = 1;
        while (number < 9 && File.Exists($"{path}.damaged{number}"))
            number++;
        var aside = $"{path}.damaged{number}";
        try
        {
            File.Move(path, aside, overwrite: true);
            return aside;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "it was, since the folder cannot be written";
        }
    }
}
