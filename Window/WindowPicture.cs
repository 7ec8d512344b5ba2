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
