using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>A picture for the interface on the graphics card. Baked pages are read from their files beside the first frames.</summary>
internal sealed unsafe class UiPage : IDisposable
{
    private readonly int width, height;
    private readonly bool grey;

    /// <summary>Until the card has them. A page takes up to twenty megabytes, which the system gets back at once, while the game's own memory would keep them for long.</summary>
    private byte* pixels;
    private uint card;

    private UiPage(int width, int height, bool grey, byte* pixels)
    {
        (this.width, this.height, this.grey) = (width, height, grey);
        this.pixels = pixels;
    }

    public static Task<UiPage> Read(string name) => Task.Run(() =>
    {
        var file = File.ReadAllBytes(Path.Combine(Sprite.BakedFolder, name + ".png"));
        var (width, height, channels) = PngReader.ReadShape(file, name);
        var grey = channels == 1;
        var size = grey ? width * height : SizeWithLevels(width, height);
        var pixels = (byte*)NativeMemory.Alloc((nuint)size);
        var room = new Span<byte>(pixels, size);
        PngReader.Unpack(file, name, room);
        if (!grey)
            AddSmallerLevels(room, width, height);
        return new UiPage(width, height, grey, pixels);
    });

    /// <summary>Bytes of a picture in colour with all its smaller levels.</summary>
    internal static int SizeWithLevels(int width, int height)
    {
        var size = 0;
        for (var level = 0; level < Levels(width, height); level++)
            size += Math.Max(width >> level, 1) * Math.Max(height >> level, 1);
        return size * 4;
    }

    /// <summary>Each level half as large as the one before, down to a single pixel. A card without a chip of its own would take the first frame for it.</summary>
    internal static void AddSmallerLevels(Span<byte> all, int width, int height)
    {
        var rest = MemoryMarshal.Cast<byte, uint>(all);
        while (width > 1 || height > 1)
        {
            var from = rest[..(width * height)];
            rest = rest[from.Length..];
            int right = width > 1 ? 1 : 0, below = height > 1 ? width : 0;
            (width, height) = (Math.Max(width / 2, 1), Math.Max(height / 2, 1));
            for (var y = 0; y < height; y++)
            {
                var rows = from[(y * 2 * below)..];
                for (var x = 0; x < width; x++)
                {
                    var at = x * 2 * right;
                    rest[y * width + x] = Mean(rows[at], rows[at + right], rows[at + below], rows[at + right + below]);
                }
            }
        }

        // Two channels at a time, each with eight bits of room above it.
        static uint Mean(uint a, uint b, uint c, uint d)
        {
            const uint every = 0x00FF00FF, half = 0x00020002;
            var even = (a & every) + (b & every) + (c & every) + (d & every) + half >> 2 & every;
            var odd = (a >> 8 & every) + (b >> 8 & every) + (c >> 8 & every) + (d >> 8 & every) + half >> 2 & every;
            return even | odd << 8;
        }
    }

    internal static int Levels(int width, int height) => BitOperations.Log2((uint)Math.Max(width, height)) + 1;

    public uint OnCard
    {
        get
        {
            if (card == 0)
                Send();
            return card;
        }
    }

    private void Send()
    {
        var format = grey ? PixelFormat.UncompressedGrayscale : PixelFormat.UncompressedR8G8B8A8;
        // Sending takes away what is bound, so it happens where nobody reads from.
        Rlgl.ActiveTextureSlot(CardTexture.SpareSlot);
        card = Rlgl.LoadTexture(pixels, width, height, format, grey ? 1 : Levels(width, height));
        Surface.Filter(card, smooth: true);
        if (!grey)
        {
            // Plates are baked at two pixels a unit: in a window of ordinary size, the next level is exactly theirs.
            const int shrink = 0x2801, nearestLevel = 0x2701;
            Rlgl.TextureParameters(card, shrink, nearestLevel);
        }
        Release();
    }

    private void Release()
    {
        NativeMemory.Free(pixels);
        pixels = null;
    }

    public void Dispose()
    {
        if (card != 0)
            Rlgl.UnloadTexture(card);
        card = 0;
        Release();
    }
}
