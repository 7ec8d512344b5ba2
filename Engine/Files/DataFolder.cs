namespace Engine;

/// <summary>The folder that holds saves, preferences, caches and logs.</summary>
public static class DataFolder
{
    /// <summary>A file directly inside a folder. Names may come from saves and servers, so none leads out of it.</summary>
    public static string File(string folder, string name)
    {
        if (string.IsNullOrWhiteSpace(name) || name is "." or ".." || name.AsSpan().IndexOfAny("/\\:\0") >= 0)
            throw new ArgumentException($"'{name}' is no file name: write it without folders.", nameof(name));
        return Path.Combine(folder, name);
    }

    /// <summary>
    /// Claims the folder for this process until the result is disposed; null when another one has it.
    /// The system lets go for a killed process, so its file left behind doesn't count.
    /// </summary>
    public static IDisposable? Claim(string folder)
    {
        // Nobody else on this machine needs to read what the player has.
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        try
        {
            return new FileStream(Path.Combine(folder, "running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (System.IO.File.Exists(Path.Combine(folder, "running")))
        {
            return null;
        }
    }
}
