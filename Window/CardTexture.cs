using System.Buffers;
using Engine;
using Raylib_cs;
using Texture = Engine.Texture;

namespace Window;

/// <summary>The card's copy of a texture, sent at first use and again after changes.</summary>
internal sealed unsafe class CardTexture : CardResource
{
    /// <summary>The last of those that every card has.</summary>
    public const int SpareSlot = 15;

    private const int Shrink = 0x2801, BetweenLevels = 0x2703;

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
        fresh.id = texture.Mipmaps ? SendWithLevels(texture, pixels) : Send(texture, pixels, 1);
        Surface.Filter(fresh.id, texture.Smooth, texture.Repeats);
        if (texture.Mipmaps)
            Rlgl.TextureParameters(fresh.id, Shrink, BetweenLevels);
        fresh.HasBeenSent();
        texture.OnCard = fresh;
        return fresh.id;
    }

    private static uint Send(Texture texture, ReadOnlySpan<byte> pixels, int levels)
    {
        fixed (byte* first = pixels)
            return Rlgl.LoadTexture(first, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, levels);
    }

    /// <summary>With smaller copies, so that it doesn't flicker where it is drawn small. A card without a chip of its own would stand still while it makes them.</summary>
    private static uint SendWithLevels(Texture texture, ReadOnlySpan<byte> pixels)
    {
        var size = UiPage.SizeWithLevels(texture.Width, texture.Height);
        var room = ArrayPool<byte>.Shared.Rent(size);
        pixels.CopyTo(room);
        UiPage.AddSmallerLevels(room.AsSpan(0, size), texture.Width, texture.Height);
        var id = Send(texture, room, UiPage.Levels(texture.Width, texture.Height));
        ArrayPool<byte>.Shared.Return(room);
        return id;
    }

    /// <summary>Call after drawing into a target.</summary>
    public static void HasDrawn(TargetTexture target)
    {
        if (!target.Mipmaps)
            return;
        int levels;
        Rlgl.GenTextureMipmaps(TargetOf(target).Colour, target.Width, target.Height, FormatOf(target), &levels);
        Rlgl.TextureParameters(TargetOf(target).Colour, Shrink, BetweenLevels);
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
