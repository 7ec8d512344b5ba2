using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Writes pictures as PNG, rather quickly than small.</summary>
public static class PngWriter
{
    public static void Write(Texture picture, string path)
    {
        using var file = File.Create(path);
        Write(picture, file);
    }

    public static void Write(Texture picture, Stream file)
    {
        var pixels = picture.Pixels ?? throw new ArgumentException($"'{picture.Name}' has no pixels to write.");
        file.Write([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A]);
        var header = new byte[13];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);
        // Eight bits for each of red, green, blue and alpha.
        (header[8], header[9]) = (8, 6);
        Chunk(file, "IHDR"u8, header);
        Chunk(file, "IDAT"u8, Pack(pixels, picture.Width * 4, picture.Height));
        Chunk(file, "IEND"u8, []);
    }

    // Both loops run for long at their very first call, which is often the only one.
    /// <summary>Each row as its difference to the one above: flat colours become zeros.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static ReadOnlySpan<byte> Pack(byte[] pixels, int stride, int height)
    {
        var packed = new MemoryStream(pixels.Length / 4);
        using (var zip = new ZLibStream(packed, CompressionLevel.Fastest, leaveOpen: true))
        {
            var row = new byte[stride + 1];
            row[0] = 2;
            for (var y = 0; y < height; y++)
            {
                var here = pixels.AsSpan(y * stride, stride);
                var above = y > 0 ? pixels.AsSpan((y - 1) * stride, stride) : new byte[stride];
                for (var i = 0; i < stride; i++)
                    row[i + 1] = (byte)(here[i] - above[i]);
                zip.Write(row);
            }
        }
        return packed.GetBuffer().AsSpan(0, (int)packed.Length);
    }

    private static void Chunk(Stream file, ReadOnlySpan<byte> name, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        file.Write(name);
        file.Write(content);
        BinaryPrimitives.WriteUInt32BigEndian(number, Checksum.Of(name, content));
        file.Write(number);
    }
}
