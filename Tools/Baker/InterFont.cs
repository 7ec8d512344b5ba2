using System.Text;

namespace Baker;

/// <summary>Takes the font files out of the package that carries them.</summary>
public static class InterFont
{
    /// <summary>The resource starts with an index (length, version, count, then path, offset and size of each file); the data follows it.</summary>
    public static byte[] Read(string fileName)
    {
        var library = System.Reflection.Assembly.Load("Avalonia.Fonts.Inter");
        using var stream = library.GetManifestResourceStream("!AvaloniaResources")
            ?? throw new InvalidDataException("The font package has lost its resources; look where its new version keeps them.");
        using var reader = new BinaryReader(stream, Encoding.UTF8);
        var dataStart = 4 + reader.ReadInt32();
        reader.ReadInt32();
        for (var left = reader.ReadInt32(); left > 0; left--)
        {
            var path = reader.ReadString();
            var (offset, size) = (reader.ReadInt32(), reader.ReadInt32());
            if (!path.EndsWith('/' + fileName, StringComparison.OrdinalIgnoreCase))
                continue;
            stream.Position = dataStart + offset;
            return reader.ReadBytes(size);
        }
        throw new FileNotFoundException($"The font package has no {fileName}.");
    }
}
