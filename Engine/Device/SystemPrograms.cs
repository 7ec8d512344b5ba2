using System.ComponentModel;

namespace Engine;

/// <summary>Finds the programs of the system that the game uses, such as the one that opens web pages.</summary>
public static class SystemPrograms
{
    private const int NotFound = 2;

    /// <summary>
    /// The full path of a program. Only the absolute folders of PATH are looked through, for in the current one anybody may have put something
    /// of that name. Throws what starting a missing program throws.
    /// </summary>
    public static string Find(string name)
    {
        var file = OperatingSystem.IsWindows() ? name + ".exe" : name;
        return (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
            .Where(Path.IsPathFullyQualified).Select(folder => Path.Combine(folder, file)).FirstOrDefault(CanRun)
            ?? throw new Win32Exception(NotFound, $"There is no program '{name}'.");
    }

    private static bool CanRun(string path) =>
        File.Exists(path) && (OperatingSystem.IsWindows() || (File.GetUnixFileMode(path) & (UnixFileMode.UserExecute | UnixFileMode.GroupExecute | UnixFileMode.OtherExecute)) != 0);
}
