using System.Runtime.InteropServices;
using Engine;
using Raylib_cs;

namespace Window;

/// <summary>The finished frame as a picture.</summary>
internal static unsafe class WindowPicture
{
    // The package declares this one without its arguments.
    [DllImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static extern void Blit(int fromX, int fromY, int fromWidth, int fromHeight, int toX, int toY, int toWidth, int toHeight, int what);

    /// <summary>
    /// Call before the frame is shown. Reading the window directly would lose the smooth edges,
    /// so its samples are first joined in a picture of their own.
    /// </summary>
    public static Texture Read()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        Rlgl.DrawRenderBatchActive();
        using var joined = new Surface(width, height, PixelFormat.UncompressedR8G8B8A8, depth: false);
        Copy(0, width, height, joined);
        var texture = Read("window", joined);
        // The window's alpha serves the shadows, not the picture.
        for (var i = 3; i < texture.Pixels!.Length; i += 4)
            texture.Pixels[i] = 255;
        return texture;
    }

    /// <summary>The quick way, for a window without smooth edges.</summary>
    public static Texture ReadPlain()
    {
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        Rlgl.DrawRenderBatchActive();
        var data = Rlgl.ReadScreenPixels(width, height);
        var pixels = new ReadOnlySpan<byte>(data, width * height * 4).ToArray();
        Raylib.MemFree(data);
        return new Texture("window", width, height, pixels);
    }

    public static Texture Read(TargetTexture target)
    {
        var surface = CardTexture.TargetOf(target);
        if (target.Precision != TargetPrecision.Bytes)
            return ReadFloats(target.Name, surface);
        var picture = Read(target.Name, surface);
        if (target.HasClearGround)
            Divide(picture.Pixels!);
        return picture;
    }

    /// <summary>Files and textures of their own keep colours that are not multiplied by their alpha.</summary>
    private static void Divide(Span<byte> pixels)
    {
        for (var i = 0; i < pixels.Length; i += 4)
        {
            var alpha = pixels[i + 3];
            for (var part = i; alpha is > 0 and < 255 && part < i + 3; part++)
                pixels[part] = (byte)Math.Min(255, pixels[part] * 255 / alpha);
        }
    }

    public static void Copy(TargetTexture from, TargetTexture into)
    {
        var surface = CardTexture.TargetOf(from);
        into.HasClearGround = from.HasClearGround;
        Copy(surface.Frame, surface.Width, surface.Height, CardTexture.TargetOf(into));
    }

    private static void Copy(uint frame, int width, int height, Surface into)
    {
        const uint readFrom = 0x8CA8, drawTo = 0x8CA9;
        const int colours = 0x4000;
        Rlgl.BindFramebuffer(readFrom, frame);
        Rlgl.BindFramebuffer(drawTo, into.Frame);
        Blit(0, 0, width, height, 0, 0, into.Width, into.Height, colours);
        Rlgl.DisableFramebuffer();
    }

    private static Texture ReadFloats(string name, Surface surface)
    {
        var floats = Values<float>(surface, PixelFormat.UncompressedR32G32B32A32);
        var pixels = new byte[floats.Length];
        for (var i = 0; i < pixels.Length; i++)
            pixels[i] = (byte)(Math.Clamp(floats[i], 0, 1) * 255 + .5f);
        return new Texture(name, surface.Width, surface.Height, pixels) { Floats = floats };
    }

    private static Texture Read(string name, Surface surface) =>
        new(name, surface.Width, surface.Height, Values<byte>(surface, PixelFormat.UncompressedR8G8B8A8));

    /// <summary>Four for each pixel. The card keeps the lowest row first; pictures begin on top.</summary>
    private static T[] Values<T>(Surface surface, PixelFormat format) where T : unmanaged
    {
        var row = surface.Width * 4;
        var values = new T[row * surface.Height];
        var data = (T*)Rlgl.ReadTexturePixels(surface.Colour, surface.Width, surface.Height, format);
        for (var y = 0; y < surface.Height; y++)
            new ReadOnlySpan<T>(data + y * row, row).CopyTo(values.AsSpan((surface.Height - 1 - y) * row));
        Raylib.MemFree(data);
        return values;
    }
}
