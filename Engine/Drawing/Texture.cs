using System.Numerics;

namespace Engine;

/// <summary>
/// A picture in memory, four bytes a pixel, first row on top. Whoever makes one at run time owns it and disposes it;
/// the window sends it to the graphics card when it is first drawn.
/// </summary>
public class Texture : IDisposable
{
    public Texture(string name, int width, int height, byte[]? pixels = null)
    {
        if (width < 1 || height < 1 || width > 16384 || height > 16384)
            throw new ArgumentException($"Texture '{name}' cannot be {width} by {height}; each side lies between 1 and 16384.");
        if (pixels is not null && pixels.Length != width * height * 4)
            throw new ArgumentException($"Texture '{name}' needs {width * height * 4} bytes, four for each pixel, and got {pixels.Length}.");
        (Name, Width, Height, Pixels) = (name, width, height, pixels);
    }

    public string Name { get; }
    public int Width { get; private protected set; }
    public int Height { get; private protected set; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Null for pictures that only the graphics card knows.</summary>
    public byte[]? Pixels { get; private set; }

    /// <summary>Four numbers a pixel, also beyond 0 and 1. Only pictures read back from a target of floats have them.</summary>
    public float[]? Floats { get; init; }

    /// <summary>Repeats beyond its edges. Such a texture stands alone, never on a shared page.</summary>
    public bool Repeats { get; init; }
    public bool Smooth { get; init; } = true;
    public bool Mipmaps { get; init; }

    /// <summary>Rises with each change of the pixels.</summary>
    public int Version { get; private set; } = 1;
    public bool Disposed { get; private set; }

    /// <summary>The window's own copy; nobody else touches it.</summary>
    public IDisposable? OnCard { get; set; }

    public void Changed() => Version++;

    public Colour Pixel(int x, int y)
    {
        if (Pixels is null)
            return Colour.Clear;
        var at = (Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)) * 4;
        return new Colour(Pixels[at] / 255f, Pixels[at + 1] / 255f, Pixels[at + 2] / 255f, Pixels[at + 3] / 255f);
    }

    public void Dispose()
    {
        if (Disposed)
            return;
        Disposed = true;
        OnCard?.Dispose();
        OnCard = null;
        Pixels = null;
        GC.SuppressFinalize(this);
    }
}

public enum TargetPrecision { Bytes, HalfFloats, Floats }

/// <summary>A texture that cameras draw into. It has a depth of its own and can be read back.</summary>
public sealed class TargetTexture(string name, int width, int height) : Texture(name, width, height)
{
    public TargetPrecision Precision { get; init; } = TargetPrecision.Bytes;

    /// <summary>On the screen, only people and machines show, and their ground is clear. The camera's background must be opaque.</summary>
    public bool CutsOut { get; init; }

    /// <summary>For a look at the base: it has the sun and all the shadows that the window has. Drawing that takes a moment, so do it seldom.</summary>
    public bool IsSunlit { get; init; }

    /// <summary>The last camera had a clear background, and that is how its picture shows: whole things on nothing.</summary>
    public bool HasClearGround { get; set; }

    public void Resize(int width, int height)
    {
        if (width == Width && height == Height)
            return;
        (Width, Height) = (Math.Max(1, width), Math.Max(1, height));
        OnCard?.Dispose();
        OnCard = null;
    }

    /// <summary>The pixels as they are now, first row on top; none without a window. Waits for the graphics card.</summary>
    public Texture? ReadBack() => Host.Drawing.Device?.Read(this);

    /// <summary>The same without waiting: the picture of this moment arrives some frames later.</summary>
    public PictureRequest ReadBackAsync() => Host.Drawing.ReadLater(this);
}
