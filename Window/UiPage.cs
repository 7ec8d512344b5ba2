using Engine;
using Raylib_cs;

namespace Window;

/// <summary>A picture for the interface on the graphics card. Baked pages are read from their files beside the first frames.</summary>
internal sealed unsafe class UiPage : IDisposable
{
    private readonly int width, height;
    private readonly bool grey;
    private byte[]? pixels;
    private uint card;

    private UiPage(int width, int height, bool grey, byte[] pixels) => (this.width, this.height, this.grey, this.pixels) = (width, height, grey, pixels);

    public static Task<UiPage> Read(string name) => Task.Run(() =>
    {
        var (width, height, channels, pixels) = PngReader.Read(Path.Combine(Sprite.BakedFolder, name + ".png"));
        return new UiPage(width, height, channels == 1, pixels);
    });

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
        fixed (byte* first = pixels)
            card = Rlgl.LoadTexture(first, width, height, format, 1);
        Surface.Filter(card, smooth: true);
        if (!grey)
        {
            // Plates are baked at two pixels a unit: in a window of ordinary size, the next level is exactly theirs.
            const int shrink = 0x2801, nearestLevel = 0x2701;
            int levels;
            Rlgl.GenTextureMipmaps(card, width, height, format, &levels);
            Rlgl.TextureParameters(card, shrink, nearestLevel);
        }
        pixels = null;
    }

    public void Dispose()
    {
        if (card != 0)
            Rlgl.UnloadTexture(card);
        card = 0;
    }
}
