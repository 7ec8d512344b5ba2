namespace Engine;

/// <summary>Writes textures as JPEG: small files for pictures that are shared. Clear parts become white.</summary>
public static class JpegWriter
{
    // How finely each wave of a block is kept, from the coarsest to the finest; eyes miss little of the rest.
    private static readonly byte[] brightnessSteps =
    [
        16, 11, 10, 16, 24, 40, 51, 61, 12, 12, 14, 19, 26, 58, 60, 55, 14, 13, 16, 24, 40, 57, 69, 56, 14, 17, 22, 29, 51, 87, 80, 62,
        18, 22, 37, 56, 68, 109, 103, 77, 24, 35, 55, 64, 81, 104, 113, 92, 49, 64, 78, 87, 103, 121, 120, 101, 72, 92, 95, 98, 112, 100, 103, 99,
    ];

    /// <summary>The order in which a block's waves are stored: diagonal by diagonal.</summary>
    private static readonly int[] order = [.. Enumerable.Range(0, 64).OrderBy(i => i / 8 + i % 8).ThenBy(i => (i / 8 + i % 8) % 2 == 0 ? i % 8 : i / 8)];

    private static readonly float[] waves = [.. Enumerable.Range(0, 64).Select(i => MathF.Cos((2 * (i % 8) + 1) * (i / 8) * MathF.PI / 16) * (i < 8 ? MathF.Sqrt(.125f) : .5f))];

    // Our own code tables, short for what is frequent. Each symbol says how many zeros go before a number, and its length in bits.
    private static readonly byte[] firstCounts = [0, 0, 0, 12], firstSymbols = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
    private static readonly byte[] frequent = [0x00, 0x01, 0x02, 0x03, 0x11, 0x04, 0x12, 0x21, 0x31, 0x05, 0x41, 0x13];
    private static readonly byte[] otherCounts = [0, 0, 4, 0, 8, 0, 0, 0, 0, 150];
    private static readonly byte[] otherSymbols =
        [.. frequent, .. Enumerable.Range(0, 256).Select(i => (byte)i).Where(symbol => (symbol == 0xF0 || symbol % 16 is >= 1 and <= 10) && !frequent.Contains(symbol))];

    private static readonly (int Code, int Length)[] firstCodes = Codes(firstCounts, firstSymbols), otherCodes = Codes(otherCounts, otherSymbols);

    /// <param name="quality">1 to 100; 90 shows no difference to most eyes.</param>
    public static byte[] Write(Texture picture, int quality = 90)
    {
        if (picture.Pixels is not { } pixels)
            throw new ArgumentException($"'{picture.Name}' has no pixels in memory. Read it back first.");
        quality = Math.Clamp(quality, 1, 100);
        var scale = quality < 50 ? 50f / quality : 2 - quality / 50f;
        var steps = brightnessSteps.Select(step => (byte)Math.Clamp(step * scale, 1, 255)).ToArray();

        using var file = new MemoryStream();
        file.Write([0xFF, 0xD8]);
        Part(0xE0, [.. "JFIF\0"u8, 1, 1, 0, 0, 1, 0, 1, 0, 0]);
        Part(0xDB, [0, .. order.Select(at => steps[at])]);
        Part(0xC0, [8, (byte)(picture.Height >> 8), (byte)picture.Height, (byte)(picture.Width >> 8), (byte)picture.Width, 3, 1, 0x11, 0, 2, 0x11, 0, 3, 0x11, 0]);
        Part(0xC4, [0x00, .. firstCounts, .. new byte[16 - firstCounts.Length], .. firstSymbols]);
        Part(0xC4, [0x10, .. otherCounts, .. new byte[16 - otherCounts.Length], .. otherSymbols]);
        Part(0xDA, [3, 1, 0, 2, 0, 3, 0, 0, 63, 0]);

        int waiting = 0, count = 0;
        var before = new int[3];
        Span<float> block = stackalloc float[64], half = stackalloc float[64];
        for (var y = 0; y < picture.Height; y += 8)
        {
            for (var x = 0; x < picture.Width; x += 8)
            {
                for (var channel = 0; channel < 3; channel++)
                {
                    for (var i = 0; i < 64; i++)
                        block[i] = Channel(pixels.AsSpan((Math.Min(y + i / 8, picture.Height - 1) * picture.Width + Math.Min(x + i % 8, picture.Width - 1)) * 4, 4), channel);
                    Turn(block, half);
                    Turn(half, block);
                    Store(block, ref before[channel]);
                }
            }
        }
        Put((1 << 7) - 1, 7);
        file.Write([0xFF, 0xD9]);
        return file.ToArray();

        void Part(byte kind, byte[] content) => file.Write([0xFF, kind, (byte)((content.Length + 2) >> 8), (byte)(content.Length + 2), .. content]);

        void Store(ReadOnlySpan<float> waves, ref int last)
        {
            var first = (int)MathF.Round(waves[0] / steps[0]);
            Number(firstCodes, 0, first - last);
            last = first;
            var zeros = 0;
            for (var i = 1; i < 64; i++)
            {
                var value = (int)MathF.Round(waves[order[i]] / steps[order[i]]);
                if (value == 0)
                {
                    zeros++;
                    continue;
                }
                for (; zeros > 15; zeros -= 16)
                    Put(otherCodes[0xF0].Code, otherCodes[0xF0].Length);
                Number(otherCodes, zeros, value);
                zeros = 0;
            }
            if (zeros > 0)
                Put(otherCodes[0].Code, otherCodes[0].Length);
        }

        void Number((int Code, int Length)[] codes, int zeros, int value)
        {
            var bits = 32 - int.LeadingZeroCount(Math.Abs(value));
            var (code, length) = codes[zeros * 16 + bits];
            Put(code, length);
            Put(value < 0 ? value + (1 << bits) - 1 : value, bits);
        }

        void Put(int bits, int length)
        {
            waiting = waiting << length | bits;
            for (count += length; count >= 8; count -= 8)
            {
                var next = (byte)(waiting >> (count - 8));
                file.WriteByte(next);
                // A full byte would look like the start of a new part.
                if (next == 0xFF)
                    file.WriteByte(0);
            }
            waiting &= (1 << count) - 1;
        }
    }

    /// <summary>Brightness, then how blue and how red, each around 0.</summary>
    private static float Channel(ReadOnlySpan<byte> pixel, int channel)
    {
        var alpha = pixel[3] / 255f;
        float red = pixel[0] * alpha + 255 * (1 - alpha), green = pixel[1] * alpha + 255 * (1 - alpha), blue = pixel[2] * alpha + 255 * (1 - alpha);
        return channel switch
        {
            0 => .299f * red + .587f * green + .114f * blue - 128,
            1 => -.168736f * red - .331264f * green + .5f * blue,
            _ => .5f * red - .418688f * green - .081312f * blue,
        };
    }

    /// <summary>Turns the rows of a block into waves and lays them down as columns; twice makes the whole block waves.</summary>
    private static void Turn(ReadOnlySpan<float> rows, Span<float> columns)
    {
        for (var row = 0; row < 8; row++)
        {
            for (var wave = 0; wave < 8; wave++)
            {
                var sum = 0f;
                for (var i = 0; i < 8; i++)
                    sum += rows[row * 8 + i] * waves[wave * 8 + i];
                columns[wave * 8 + row] = sum;
            }
        }
    }

    private static (int Code, int Length)[] Codes(byte[] counts, byte[] symbols)
    {
        var codes = new (int, int)[256];
        int code = 0, next = 0;
        for (var length = 1; length <= counts.Length; length++, code <<= 1)
        {
            for (var i = 0; i < counts[length - 1]; i++)
                codes[symbols[next++]] = (code++, length);
        }
        return codes;
    }
}
