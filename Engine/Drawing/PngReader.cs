/*
 * Turns the bytes of a PNG file into plain rows of pixels, one, three or four bytes each.
 * ReadShape checks the header and gives the size; Unpack asks it again, joins the compressed
 * chunks, inflates them and has Restore undo each row's filter. Read allocates the room for that,
 * and ReadTexture widens its result to four channels. Nothing is kept between calls.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>Reads the kinds of PNG that our pages are stored as: eight bits, grey, colour or colour with alpha, not interlaced.</summary>
public static class PngReader
{
    public static (int Width, int Height, int Channels, byte[] Pixels) Read(string path) => Read(File.ReadAllBytes(path), path);

    public static (int Width, int Height, int Channels, byte[] Pixels) Read(byte[] file, string name = "picture")
    {
        var (width, height, channels) = ReadShape(file, name);
        var pixels = new byte[width * height * channels];
        Unpack(file, name, pixels);
        return (width, height, channels, pixels);
    }

    /// <summary>What <see cref="Unpack"/> needs room for: width times height times channels.</summary>
    public static (int Width, int Height, int Channels) ReadShape(byte[] file, string name)
    {
        // The signature takes 8 bytes and the header chunk 25, so 33 bytes cover the fixed offsets
        // read below.
        if (file.Length < 33 || BinaryPrimitives.ReadUInt64BigEndian(file) != 0x89504E470D0A1A0A)
            throw new InvalidDataException($"{name} is no PNG picture.");
        int width = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(16)), height = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(20));
        var channels = file[25] switch { 0 => 1, 2 => 3, 6 => 4, _ => 0 };
        // The largest shape let through needs 16384 * 16384 * 4 = 2^30 bytes, so sizes computed
        // from it fit an int.
        if (file[24] != 8 || file[28] != 0 || channels == 0 || width is < 1 or > 16384 || height is < 1 or > 16384)
            throw new InvalidDataException($"{name} is stored in a way we don't read; save it with eight bits a channel, not interlaced.");
        return (width, height, channels);
    }

    /// <summary>Writes the pixels from the start of the given room. Whoever has memory of his own saves the largest pictures a copy.</summary>
    public static void Unpack(byte[] file, string name, Span<byte> pixels)
    {
        var (width, height, channels) = ReadShape(file, name);
        using var packed = new MemoryStream(file.Length);
        for (var at = 8; at + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
            // Subtracting can't overflow here, while at + length + 12 could with a huge length.
            if (length < 0 || length > file.Length - at - 12)
                throw new InvalidDataException($"{name} ends in the middle.");
            if (BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(at + 4)) == 0x49444154) // "IDAT"
                packed.Write(file, at + 8, length);
            at += length + 12;
        }
        packed.Position = 0;
        // The chunks are slices of one compressed stream, cut at any byte, so they are inflated
        // only after joining.
        using var data = new ZLibStream(packed, CompressionMode.Decompress);
        var stride = width * channels;
        Span<byte> filter = stackalloc byte[1];
        // The first row has none above it, and its filters count the missing bytes as zero.
        ReadOnlySpan<byte> above = new byte[stride];
        for (var y = 0; y < height; y++)
        {
            var row = pixels.Slice(y * stride, stride);
            data.ReadExactly(filter);
            data.ReadExactly(row);
            Restore(filter[0], row, above, channels);
            // Filters refer to restored bytes, so rows must be done from top to bottom, each
            // before the next.
            above = row;
        }
    }

    /// <summary>A picture from elsewhere as a texture. What claims to be larger than allowed is refused before it is unpacked.</summary>
    public static Texture ReadTexture(byte[] file, string name, int largestSide)
    {
        // Read unsigned, a side with its top bit set counts as huge, not negative. Files too short
        // for this test fail in Read.
        if (file.Length >= 24 && Math.Max(BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(16)), BinaryPrimitives.ReadUInt32BigEndian(file.AsSpan(20))) > largestSide)
            throw new InvalidDataException($"{name} is larger than {largestSide} pixels.");
        var (width, height, channels, read) = Read(file, name);
        if (channels == 4)
            return new Texture(name, width, height, read);
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            // Grey has one channel, which is repeated for red, green and blue.
            for (var channel = 0; channel < 3; channel++)
                pixels[i * 4 + channel] = read[i * channels + (channels == 3 ? channel : 0)];
            pixels[i * 4 + 3] = 255;
        }
        return new Texture(name, width, height, pixels);
    }

    /// <summary>
    /// Works in place from left to right, as row[i - step] must already be restored: it is the same
    /// channel of the pixel before. Sums wrap at 256, so 200 + 100 gives 44. Filter 0 leaves the
    /// row as it is.
    /// </summary>
    private static void Restore(byte filter, Span<byte> row, ReadOnlySpan<byte> above, int step)
    {
        switch (filter)
        {
            case 1:
                for (var i = step; i < row.Length; i++)
                    row[i] += row[i - step];
                break;
            case 2:
                for (var i = 0; i < row.Length; i++)
                    row[i] += above[i];
                break;
            case 3:
                // The sum is an int until halved, so 200 and 100 average to 150 without wrapping.
                for (var i = 0; i < row.Length; i++)
                    row[i] += (byte)(((i < step ? 0 : row[i - step]) + above[i]) / 2);
                break;
            case 4:
                for (var i = 0; i < row.Length; i++)
                {
                    int left = i < step ? 0 : row[i - step], up = above[i], corner = i < step ? 0 : above[i - step];
                    // Distances from the estimate left + up - corner. With left 100, up 50 and
                    // corner 60 it is 90; the distances 10, 40 and 30 choose left. Ties prefer
                    // left, then up.
                    int toLeft = Math.Abs(up - corner), toUp = Math.Abs(left - corner), toCorner = Math.Abs(left + up - 2 * corner);
                    row[i] += (byte)(toLeft <= toUp && toLeft <= toCorner ? left : toUp <= toCorner ? up : corner);
                }
                break;
        }
    }
}
