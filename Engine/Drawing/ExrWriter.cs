using System.Buffers.Binary;
using System.Text;

namespace Engine;

/// <summary>Writes textures as EXR, for tools that work with light brighter than white. Plain and not packed.</summary>
public static class ExrWriter
{
    public static byte[] Write(Texture picture)
    {
        if (picture.Pixels is not { } pixels)
            throw new ArgumentException($"'{picture.Name}' has no pixels in memory. Read it back first.");
        using var memory = new MemoryStream();
        using var file = new BinaryWriter(memory);
        file.Write(20000630);
        file.Write(2);
        WriteHead(file, picture.Width, picture.Height);

        // Where each row begins: its number, its length, then all of its alphas, blues, greens and reds.
        var length = picture.Width * 4 * sizeof(ushort);
        var first = memory.Position + picture.Height * sizeof(long);
        for (var y = 0; y < picture.Height; y++)
            file.Write(first + y * (length + 2L * sizeof(int)));
        var row = new byte[length];
        for (var y = 0; y < picture.Height; y++)
        {
            var at = 0;
            for (var channel = 3; channel >= 0; channel--)
            {
                for (var x = 0; x < picture.Width; x++, at += sizeof(ushort))
                {
                    var place = (y * picture.Width + x) * 4 + channel;
                    BinaryPrimitives.WriteHalfLittleEndian(row.AsSpan(at), (Half)(picture.Floats?[place] ?? pixels[place] / 255f));
                }
            }
            file.Write(y);
            file.Write(length);
            file.Write(row);
        }
        return memory.ToArray();
    }

    private static void WriteHead(BinaryWriter file, int width, int height)
    {
        Begin("channels", "chlist", 4 * 18 + 1);
        foreach (var channel in "ABGR")
        {
            Name(channel.ToString());
            // Half floats, one for each pixel both ways.
            file.Write(1);
            file.Write(0);
            file.Write(1);
            file.Write(1);
        }
        file.Write((byte)0);
        Begin("compression", "compression", 1);
        file.Write((byte)0);
        foreach (var window in (ReadOnlySpan<string>)["dataWindow", "displayWindow"])
        {
            Begin(window, "box2i", 16);
            file.Write(0);
            file.Write(0);
            file.Write(width - 1);
            file.Write(height - 1);
        }
        Begin("lineOrder", "lineOrder", 1);
        file.Write((byte)0);
        Begin("pixelAspectRatio", "float", 4);
        file.Write(1f);
        Begin("screenWindowCenter", "v2f", 8);
        file.Write(0f);
        file.Write(0f);
        Begin("screenWindowWidth", "float", 4);
        file.Write(1f);
        file.Write((byte)0);

        void Begin(string name, string type, int length)
        {
            Name(name);
            Name(type);
            file.Write(length);
        }

        void Name(string name)
        {
            file.Write(Encoding.ASCII.GetBytes(name));
            file.Write((byte)0);
        }
    }
}
