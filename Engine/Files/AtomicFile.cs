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
                var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None, BufferSize = 0 };
                // Some hold keys, and homes may be open to everybody on the machine.
                if (!OperatingSystem.IsWindows())
                    options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
                using (var file = new FileStream(beside, options))
                {
                    file.Write(content);
                    file.Flush(flushToDisk: true);
                }
                // Between these two moves the backup is the newest, and reading finds it.
                if (File.Exists(path))
                    Move(path, BackupOf(path), overwrite: true);
                Move(beside, path);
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
    /// <param name="isWhole">Finds damage that can still be read, and then says something else. Such a version counts only if the other one is no better.</param>
    public static T? Read<T>(string path, Func<byte[], T> understand, Func<byte[], bool>? isWhole = null) where T : class
    {
        lock (gate)
        {
            T? older = null;
            return ReadOne(path, content => isWhole is null || isWhole(content) || !HasBetterBackup()
                ? understand(content)
                : throw new InvalidDataException("Its checksum does not fit, and the copy beside it is whole.")) ?? older ?? ReadOne(BackupOf(path), understand);

            bool HasBetterBackup() =>
                (older = Try(BackupOf(path), content => isWhole(content) ? understand(content) : throw new InvalidDataException("It is damaged, too."))) is not null;
        }
    }

    /// <summary>
    /// For whoever finds later that the newest version makes no sense: the backup, if <paramref name="understand"/> accepts that one.
    /// The other one is then kept under another name. Otherwise both stay as they are.
    /// </summary>
    public static T? GoBack<T>(string path, Func<byte[], T> understand) where T : class
    {
        lock (gate)
        {
            var older = Try(BackupOf(path), understand);
            if (older is not null && File.Exists(path))
                Host.Faults.Report(new InvalidDataException("It makes no sense, and the copy beside it does."), path, $"reading what was saved; it is kept as {KeepAside(path)}");
            return older;
        }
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

    /// <summary>Windows moves no file that somebody reads, and virus guards read each new one for a moment.</summary>
    private static void Move(string from, string to, bool overwrite = false)
    {
        for (var tries = 1; ; tries++)
        {
            try
            {
                File.Move(from, to, overwrite);
                return;
            }
            catch (Exception exception) when (OperatingSystem.IsWindows() && tries < 20 && exception is IOException or UnauthorizedAccessException)
            {
                Thread.Sleep(25);
            }
        }
    }

    private static T? ReadOne<T>(string path, Func<byte[], T> understand) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            if (!IsPlainFile(path))
                throw new InvalidDataException("It is empty, or no plain file.");
            return understand(File.ReadAllBytes(path));
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            Host.Faults.Report(exception, path, $"reading what was saved; it is kept as {KeepAside(path)}");
            return null;
        }
    }

    private static T? Try<T>(string path, Func<byte[], T> understand) where T : class
    {
        try
        {
            return IsPlainFile(path) ? understand(File.ReadAllBytes(path)) : null;
        }
        catch (Exception exception) when (exception is not OutOfMemoryException)
        {
            // Whoever asked goes on with the other one, and says so if that is no better.
            return null;
        }
    }

    /// <summary>A pipe or a device has no length either, and opening one might wait for ever.</summary>
    private static bool IsPlainFile(string path) =>
        File.Exists(path) && (File.ResolveLinkTarget(path, returnFinalTarget: true) as FileInfo ?? new FileInfo(path)).Length > 0;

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
