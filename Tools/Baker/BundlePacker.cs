using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;

namespace Baker;

/// <summary>
/// Packs each folder below Bundles into a file that the game can fetch while it plays. A file needs.txt in a folder names the bundles
/// that must arrive with it, one a line. Beside them lie two more: the manifest, which knows the version of every bundle, and the
/// mapping, which knows where each asset lies.
/// </summary>
public static class BundlePacker
{
    public const string ManifestName = "AssetBundleManifest", MappingBundle = "assetbundle_mapping", MappingName = "data_assetbundle_mapping";

    /// <summary>The manifest's bundle is called like the platform, which is the same on every desktop.</summary>
    public const string ManifestBundle = "Android";

    /// <summary>Holds the checksum of the manifest's bundle, by which the game knows that the rest can be trusted.</summary>
    public const string ChecksumFile = "manifest-crc.txt";

    private const string NeedsFile = "needs.txt";

    // Packed files carry dates and name the system that packed them, and the same content must give the same bytes whenever and
    // wherever it is packed: as an ordinary file of Linux.
    private static readonly DateTimeOffset noDate = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);
    private const int OrdinaryFile = unchecked((int)0x81A40000);
    private const byte Linux = 3;

    private sealed record Bundle(string Hash, string[] Dependencies);

    private sealed record Place(string bundleName, string extension);

    public static void Bake(string source, string target)
    {
        var folders = Directory.Exists(source) ? Directory.GetDirectories(source).Order(StringComparer.Ordinal).ToArray() : [];
        var names = folders.Select(folder => Path.GetFileName(folder)).ToHashSet();
        var packed = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        var manifest = new SortedDictionary<string, Bundle>(StringComparer.Ordinal);
        var places = new SortedDictionary<string, Place>(StringComparer.Ordinal);
        foreach (var folder in folders)
        {
            var name = Path.GetFileName(folder);
            var needs = Needs(folder);
            if (Array.Find(needs, need => !names.Contains(need)) is { } unknown)
                throw new InvalidDataException($"The bundle '{name}' needs '{unknown}', but there is no such folder. Mend {Path.Combine(folder, NeedsFile)}.");
            var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
                .Select(file => (Name: Path.GetRelativePath(folder, file).Replace('\\', '/'), Path: file))
                .Where(file => file.Name != NeedsFile).OrderBy(file => file.Name, StringComparer.Ordinal).ToArray();
            foreach (var (file, _) in files)
            {
                var asset = Path.ChangeExtension(file, null);
                if (!places.TryAdd(asset, new Place(name, Path.GetExtension(file).TrimStart('.'))))
                    throw new InvalidDataException($"Both '{places[asset].bundleName}' and '{name}' hold an asset '{asset}'. Rename one.");
            }
            Add(name, needs, Pack(files.Select(file => (file.Name, File.ReadAllBytes(file.Path)))));
        }
        Add(MappingBundle, [], Pack([(MappingName + ".json", JsonSerializer.SerializeToUtf8Bytes(new { keyList = places.Keys, valueList = places.Values }))]));
        packed[ManifestBundle] = Pack([(ManifestName + ".json", JsonSerializer.SerializeToUtf8Bytes(manifest))]);
        packed[ChecksumFile] = System.Text.Encoding.ASCII.GetBytes($"{Checksum(packed[ManifestBundle]):x8}\n");
        Write(target, packed);

        void Add(string name, string[] needs, byte[] content)
        {
            packed[name] = content;
            manifest[name] = new Bundle(Convert.ToHexStringLower(MD5.HashData(content)), needs);
        }
    }

    private static string[] Needs(string folder)
    {
        var file = Path.Combine(folder, NeedsFile);
        return File.Exists(file) ? [.. File.ReadAllLines(file).Select(line => line.Trim()).Where(line => line.Length > 0)] : [];
    }

    /// <summary>Stored as they are: pictures and sounds are packed already, and another version of the packer might give other bytes.</summary>
    private static byte[] Pack(IEnumerable<(string Name, byte[] Content)> files)
    {
        var packed = new MemoryStream();
        using (var archive = new ZipArchive(packed, ZipArchiveMode.Create, leaveOpen: true))
        {
            foreach (var (name, content) in files)
            {
                var entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
                entry.LastWriteTime = noDate;
                entry.ExternalAttributes = OrdinaryFile;
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        var bytes = packed.ToArray();
        NameLinux(bytes);
        return bytes;
    }

    /// <summary>In each line of the directory that ends a packed file. The packer itself offers no way to say it.</summary>
    private static void NameLinux(Span<byte> packed)
    {
        const int end = 22, line = 46;
        var directory = packed[BinaryPrimitives.ReadInt32LittleEndian(packed[^6..])..^end];
        while (directory.Length > 0)
        {
            directory[5] = Linux;
            // The name follows, and nothing else.
            directory = directory[(line + BinaryPrimitives.ReadUInt16LittleEndian(directory[28..]))..];
        }
    }

    /// <summary>Leaves alone what is there already, so that nobody builds anew for nothing.</summary>
    private static void Write(string target, SortedDictionary<string, byte[]> packed)
    {
        Directory.CreateDirectory(target);
        foreach (var old in Directory.GetFiles(target).Where(file => !packed.ContainsKey(Path.GetFileName(file))))
            File.Delete(old);
        foreach (var (name, content) in packed)
        {
            var file = Path.Combine(target, name);
            if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(content))
                File.WriteAllBytes(file, content);
        }
    }

    /// <summary>CRC-32, as packed files carry it.</summary>
    private static uint Checksum(byte[] content)
    {
        var check = uint.MaxValue;
        foreach (var value in content)
        {
            check ^= value;
            for (var bit = 0; bit < 8; bit++)
                check = (check & 1) == 0 ? check >> 1 : 0xEDB88320 ^ check >> 1;
        }
        return ~check;
    }
}
