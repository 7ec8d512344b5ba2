using System.Globalization;
using Engine;

namespace Brivant.Analytics.Helpers;

/// <summary>Where bags lie: one folder for each version of their schema, the oldest directly in the data folder.</summary>
public static class FileHelper
{
    private const uint FirstSchema = 10000;
    private const ulong Numbers = 100_000_000;
    private const string Prefix = "qv_batch_", Ending = ".bin";

    /// <summary>Empty where nothing may be written.</summary>
    public static string RootPath => Host.Own<Root>().Path;

    public static void Init() => Host.Own<Root>().Path = Host.DataFolder;

    public static string GetPreferencesFilePath() => Path.Combine(RootPath, "qv_prefs.dat");

    public static string GetRootPathForSchema(uint schema) =>
        schema == FirstSchema ? RootPath : Path.Combine(RootPath, schema.ToString(CultureInfo.InvariantCulture));

    /// <summary>Only the last eight digits of the index are in its name.</summary>
    public static string GetBinaryFilePath(ulong index, uint schema) =>
        Path.Combine(GetRootPathForSchema(schema), NameOf(index % Numbers));

    public static void EnsureFolderForVersion(uint schema)
    {
        if (RootPath.Length == 0)
            return;
        try
        {
            Directory.CreateDirectory(GetRootPathForSchema(schema));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Host.Faults.Report(new IOException("[Torvex] - cannot create root folder", exception), GetRootPathForSchema(schema), "making room for reports");
        }
    }

    // ---- What lies there ----

    /// <summary>Also when a crash between two moves has left only the backup.</summary>
    public static bool Exists(string path) => File.Exists(path) || File.Exists(AtomicFile.BackupOf(path));

    public static byte[]? Read(string path)
    {
        var present = File.Exists(path) ? path : AtomicFile.BackupOf(path);
        return File.Exists(present) ? File.ReadAllBytes(present) : null;
    }

    /// <summary>The folders of that version and all later ones; none where nothing may be written.</summary>
    public static (uint Schema, string Path)[] FoldersFrom(uint schema, uint[] knownVersions) =>
        RootPath.Length == 0 ? [] : [.. knownVersions.Where(version => version >= schema).Select(version => (version, GetRootPathForSchema(version)))];

    /// <summary>
    /// The files of a folder whose index lies from <paramref name="oldest"/> up to, but not at, <paramref name="current"/>. It reads the
    /// folder instead of trying each number: a damaged record may name billions of them.
    /// </summary>
    public static IEnumerable<(ulong Index, string Path)> Find(string folder, ulong oldest, ulong current)
    {
        if (current == 0 || !Directory.Exists(folder))
            yield break;
        foreach (var digits in NumbersIn(folder))
        {
            // The latest index below the current one that ends in these digits.
            var back = ((current - 1) % Numbers + Numbers - digits) % Numbers;
            if (back <= current - 1 && current - 1 - back is var index && index >= oldest)
                yield return (index, Path.Combine(folder, NameOf(digits)));
        }
    }

    /// <summary>The lowest and the highest number in the names of all files; null if there are none.</summary>
    public static (ulong Lowest, ulong Highest)? RangeOf(uint[] schemas)
    {
        List<ulong> numbers = [.. schemas.Select(GetRootPathForSchema).Where(Directory.Exists).SelectMany(NumbersIn)];
        return numbers.Count == 0 ? null : (numbers.Min(), numbers.Max());
    }

    private static string NameOf(ulong digits) => string.Create(CultureInfo.InvariantCulture, $"{Prefix}{digits:D8}{Ending}");

    private static IEnumerable<ulong> NumbersIn(string folder) => Directory.EnumerateFiles(folder, Prefix + "*")
        .Select(path => Path.GetFileName(path).Split('.', 2) is [{ Length: 17 } name, "bin" or "bin.backup"]
            && ulong.TryParse(name.AsSpan(Prefix.Length), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : (ulong?)null)
        .OfType<ulong>().Distinct();

    private sealed class Root
    {
        public string Path { get; set; } = "";
    }
}
