using Engine;
using Raylib_cs;
using Texture = Engine.Texture;

namespace Window;

/// <summary>The card's copy of a texture, sent at first use and again after changes.</summary>
internal sealed unsafe class CardTexture : CardResource
{
    /// <summary>The last of those that every card has.</summary>
    public const int SpareSlot = 15;

    private uint id;
    private int version;

    public static uint Of(Texture texture)
    {
        if (texture is TargetTexture target)
            return TargetOf(target).Colour;
        var known = texture.OnCard as CardTexture;
        if (known is { IsThere: true } && known.version == texture.Version)
            return known.id;
        if (texture.Pixels is not { } pixels)
            return Rlgl.GetTextureIdDefault();
        known?.Dispose();
        // Sending takes away what is bound, so it happens where nobody reads from.
        Rlgl.ActiveTextureSlot(SpareSlot);
        var fresh = new CardTexture { version = texture.Version };
        fixed (byte* first = pixels)
            fresh.id = Rlgl.LoadTexture(first, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Surface.Filter(fresh.id, texture.Smooth, texture.Repeats);
        if (texture.Mipmaps)
            AddMipmaps(fresh.id, texture, PixelFormat.UncompressedR8G8B8A8);
        fresh.HasBeenSent();
        texture.OnCard = fresh;
        return fresh.id;
    }

    /// <summary>Smaller copies of a picture, so that it doesn't flicker where it is drawn small. After each change anew.</summary>
    private static void AddMipmaps(uint id, Texture texture, PixelFormat format)
    {
        const int shrink = 0x2801, betweenLevels = 0x2703;
        int levels;
        Rlgl.GenTextureMipmaps(id, texture.Width, texture.Height, format, &levels);
        Rlgl.TextureParameters(id, shrink, betweenLevels);
    }

    /// <summary>Call after drawing into a target.</summary>
    public static void HasDrawn(TargetTexture target)
    {
        if (target.Mipmaps)
            AddMipmaps(TargetOf(target).Colour, target, FormatOf(target));
    }

    private static PixelFormat FormatOf(TargetTexture target) => target.Precision switch
    {
        TargetPrecision.HalfFloats => PixelFormat.UncompressedR16G16B16A16,
        TargetPrecision.Floats => PixelFormat.UncompressedR32G32B32A32,
        _ => PixelFormat.UncompressedR8G8B8A8,
    };

    public static Surface TargetOf(TargetTexture target)
    {
        if (target.OnCard is Surface { IsThere: true } known)
            return known;
        var fresh = new Surface(target.Width, target.Height, FormatOf(target), depth: true, target.Smooth);
        target.OnCard = fresh;
        return fresh;
    }

    protected override void Unload() => Rlgl.UnloadTexture(id);
}
