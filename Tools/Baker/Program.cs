using System.Security.Cryptography;
using System.Text;

namespace Baker;

/// <summary>
/// Bakes letters, icons and plates into the pages that the game draws its interface from, and packs bundles. The build calls it; it works only when
/// its inputs have changed since the pages were committed, so players and tests need neither the fonts nor this program's libraries.
/// </summary>
public static class Program
{
    public static int Main(string[] arguments)
    {
        if (arguments is not [var root, ..])
        {
            Console.Error.WriteLine("Usage: Baker ROOT-OF-THE-PROJECT [--always]");
            return 2;
        }
        var source = Path.Combine(root, "Tools", "Baker");
        var target = Path.Combine(root, "Content", "Baked");
        Directory.CreateDirectory(target);
        // Needs neither fonts nor much time, so it looks every time.
        BundlePacker.Bake(Path.Combine(source, "Bundles"), Path.Combine(target, "Bundles"));

        var lettersFile = Path.Combine(source, "asian-letters.txt");
        var known = File.Exists(lettersFile) ? File.ReadAllText(lettersFile).TrimEnd('\n') : "";
        var letters = AsianLetters(root, known);
        string[] alone = [.. OfSamples(root, "Pictures").SelectMany(static folder => Directory.EnumerateFiles(folder, "*.svg"))];
        var stamp = Stamp(source, alone, letters);
        var stampFile = Path.Combine(target, "stamp.txt");
        if (!arguments.Contains("--always") && File.Exists(stampFile) && File.ReadAllText(stampFile).Trim() == stamp)
            return 0;

        var asianFont = new[] { "/usr/share/fonts/opentype/noto/NotoSansCJK-Bold.ttc", Environment.GetEnvironmentVariable("ASIAN_FONT") }.FirstOrDefault(File.Exists);
        if (asianFont is null)
        {
            // The committed pages still serve; only new letters would show as boxes.
            Console.WriteLine("The letters, icons or plates have changed. Install fonts-noto-cjk and build again to bake them; the old pages stay in use.");
            return 0;
        }
        Console.WriteLine("Baking letters, icons and plates …");
        File.WriteAllText(lettersFile, letters + "\n");
        Glyphs.Bake(target, letters, asianFont);
        Pages.Bake(target, Path.Combine(source, "Icons"));
        WindowIcon.Bake(Path.Combine(target, "window.ico"), Path.Combine(source, "Icons", "soldier.svg"));
        WorldMap.Bake(target, Path.Combine(source, "map.svg"));
        foreach (var file in alone)
            Pages.BakeAlone(file);
        File.WriteAllText(stampFile, Stamp(source, alone, letters) + "\n");
        return 0;
    }

    private const string LanguageNames = "日本語한국어简体中文繁體";

    /// <summary>The Japanese, Korean and Chinese characters that the texts use: those known before in their order, then the new ones.</summary>
    private static string AsianLetters(string root, string known)
    {
        var found = new SortedSet<int>(LanguageNames.EnumerateRunes().Select(r => r.Value));
        // Kana are few, and players type them in their names.
        found.UnionWith(Enumerable.Range(0x3041, 0x3096 - 0x3041 + 1));
        found.UnionWith(Enumerable.Range(0x30A1, 0x30FC - 0x30A1 + 1));
        foreach (var file in OfSamples(root, "Sheets").Prepend(Path.Combine(root, "Content", "Sheets")).SelectMany(folder => Directory.EnumerateFiles(folder, "*.csv", SearchOption.AllDirectories)))
        {
            foreach (var rune in File.ReadAllText(file).EnumerateRunes())
            {
                if (rune.Value is >= 0x2E80 and < 0xFE00 or >= 0xFE30 and < 0x1F000)
                    found.Add(rune.Value);
            }
        }
        found.ExceptWith(known.EnumerateRunes().Select(r => r.Value));
        return known + string.Concat(found.Select(char.ConvertFromUtf32));
    }

    /// <summary>Each sample brings its own.</summary>
    private static IEnumerable<string> OfSamples(string root, string folder) =>
        Directory.EnumerateDirectories(Path.Combine(root, "Samples")).Select(sample => Path.Combine(sample, folder)).Where(Directory.Exists);

    private static string Stamp(string source, string[] alone, string letters)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in Directory.EnumerateFiles(source, "*.cs").Concat(Directory.EnumerateFiles(source, "*.svg")).Concat(Directory.EnumerateFiles(Path.Combine(source, "Icons"))).Order(StringComparer.Ordinal).Concat(alone.Order(StringComparer.Ordinal)))
            hash.AppendData(File.ReadAllBytes(file));
        hash.AppendData(Encoding.UTF8.GetBytes(letters));
        return Convert.ToHexString(hash.GetHashAndReset())[..32];
    }
}
