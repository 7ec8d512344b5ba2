using Engine;
using Raylib_cs;

namespace Window;

/// <summary>The finished frame as a picture.</summary>
internal static unsafe class WindowPicture
{
    public static Texture Read()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        var pixels = new byte[width * height * 4];
        var screen = Rlgl.ReadScreenPixels(width, height);
        new ReadOnlySpan<byte>(screen, pixels.Length).CopyTo(pixels);
        Raylib.MemFree(screen);
        return new Texture("window", width, height, pixels);
    }

    /// <summary>Targets keep their lowest row first; pictures begin on top.</summary>
    public static Texture Read(TargetTexture target)
    {
        var surface = CardTexture.TargetOf(target);
        var pixels = new byte[target.Width * target.Height * 4];
        if (target.Precision != TargetPrecision.Bytes)
            throw new InvalidOperationException($"'{target.Name}' holds floats; only targets of bytes can be read back.");
        var data = Rlgl.ReadTexturePixels(surface.Colour, target.Width, target.Height, PixelFormat.UncompressedR8G8B8A8);
        var row = target.Width * 4;
        for (var y = 0; y < target.Height; y++)
            new ReadOnlySpan<byte>((byte*)data + y * row, row).CopyTo(pixels.AsSpan((target.Height - 1 - y) * row));
        Raylib.MemFree(data);
        return new Texture(target.Name, target.Width, target.Height, pixels);
    }

    public static void Save(string path)
    {
        var texture = Read();
        fixed (byte* pixels = texture.Pixels)
        {
            var image = new Image { Data = pixels, Width = texture.Width, Height = texture.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 };
            if (!Raylib.ExportImage(image, path))
                throw new IOException($"The picture could not be written to '{path}'.");
        }
    }
}
