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
        const uint readFrom = 0x8CA8, drawTo = 0x8CA9;
        const int colours = 0x4000;
        int width = Raylib.GetRenderWidth(), height = Raylib.GetRenderHeight();
        Rlgl.DrawRenderBatchActive();
        using var joined = new Surface(width, height, PixelFormat.UncompressedR8G8B8A8, depth: false);
        Rlgl.BindFramebuffer(readFrom, 0);
        Rlgl.BindFramebuffer(drawTo, joined.Frame);
        Blit(0, 0, width, height, 0, 0, width, height, colours);
        Rlgl.DisableFramebuffer();
        var texture = Read("window", joined);
        // What the alpha of the window holds is the shadows' business.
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
        if (target.Precision != TargetPrecision.Bytes)
            throw new InvalidOperationException($"'{target.Name}' holds floats; only targets of bytes can be read back.");
        return Read(target.Name, CardTexture.TargetOf(target));
    }

    /// <summary>The card keeps the lowest row first; pictures begin on top.</summary>
    private static Texture Read(string name, Surface surface)
    {
        var row = surface.Width * 4;
        var pixels = new byte[row * surface.Height];
        var data = (byte*)Rlgl.ReadTexturePixels(surface.Colour, surface.Width, surface.Height, PixelFormat.UncompressedR8G8B8A8);
        for (var y = 0; y < surface.Height; y++)
            new ReadOnlySpan<byte>(data + y * row, row).CopyTo(pixels.AsSpan((surface.Height - 1 - y) * row));
        Raylib.MemFree(data);
        return new Texture(name, surface.Width, surface.Height, pixels);
    }
}
