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
    private int version;

    private UiPage(int width, int height, bool grey, byte[] pixels) => (this.width, this.height, this.grey, this.pixels) = (width, height, grey, pixels);

    public static Task<UiPage> Read(string name) => Task.Run(() =>
    {
        var (width, height, channels, pixels) = PngReader.Read(Path.Combine(Sprite.BakedFolder, name + ".png"));
        return new UiPage(width, height, channels == 1, pixels);
    });

    /// <summary>The card's copy of a texture of the game's own, renewed when its pixels have changed.</summary>
    public static uint Of(Engine.Texture texture)
    {
        if (texture.OnCard is Surface target)
            return target.Colour;
        if (texture.OnCard is UiPage known && known.version == texture.Version)
            return known.OnCard;
        texture.OnCard?.Dispose();
        texture.OnCard = null;
        if (texture.Pixels is null)
            return Rlgl.GetTextureIdDefault();
        var page = new UiPage(texture.Width, texture.Height, false, texture.Pixels) { version = texture.Version };
        texture.OnCard = page;
        Surface.Filter(page.OnCard, texture.Smooth, texture.Repeats);
        return page.card;
    }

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
        if (!grey && version == 0)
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
