/*
 * Makes a frame on the graphics card with a colour texture and, if asked, a depth texture, so that
 * shaders can later read what was drawn after Begin. Begin leaves the frame bound and clears
 * nothing; clearing it and going back to another target are up to the caller.
 */
using Raylib_cs;

namespace Window;

/// <summary>A picture on the card to draw into, with or without a depth that can be read again.</summary>
internal sealed unsafe class Surface : CardResource
{
    public Surface(int width, int height, PixelFormat format, bool depth, bool smooth = true)
    {
        (Width, Height) = (width, height);
        Frame = Rlgl.LoadFramebuffer();
        Colour = Rlgl.LoadTexture(null, width, height, format, 1);
        Filter(Colour, smooth);
        Rlgl.FramebufferAttach(Frame, Colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (depth)
        {
            // A texture and not a render buffer, because the shader with which StillLayer copies
            // reads the depth.
            Depth = Rlgl.LoadTextureDepth(width, height, false);
            // Mixing neighbouring depths would give one that belongs to neither surface.
            Filter(Depth, false);
            Rlgl.FramebufferAttach(Frame, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        if (!Rlgl.FramebufferComplete(Frame))
            throw new InvalidOperationException($"The graphics card cannot draw into a picture of {width} by {height} ({format}).");
        HasBeenSent();
    }

    public uint Frame { get; }
    public int Width { get; }
    public int Height { get; }
    public uint Colour { get; }
    /// <summary>
    /// Zero without a depth.
    /// </summary>
    public uint Depth { get; }

    /// <summary>How often something was drawn into it.</summary>
    public int Drawings { get; private set; }

    public void Begin()
    {
        Rlgl.EnableFramebuffer(Frame);
        Rlgl.Viewport(0, 0, Width, Height);
        Drawings++;
    }

    /// <summary>
    /// Also works later on a texture that exists: StillLayer lets its own repeat, so that its roll
    /// goes on past the edge.
    /// </summary>
    public static void Filter(uint texture, bool smooth, bool repeats = false)
    {
        const int wrapS = 0x2802, wrapT = 0x2803, enlarge = 0x2800, shrink = 0x2801, repeat = 0x2901, clamp = 0x812F, nearest = 0x2600, linear = 0x2601;
        Rlgl.TextureParameters(texture, wrapS, repeats ? repeat : clamp);
        Rlgl.TextureParameters(texture, wrapT, repeats ? repeat : clamp);
        Rlgl.TextureParameters(texture, enlarge, smooth ? linear : nearest);
        Rlgl.TextureParameters(texture, shrink, smooth ? linear : nearest);
    }

    protected override void Unload()
    {
        // The depth goes with its frame.
        Rlgl.UnloadFramebuffer(Frame);
        // The colour does not, so it is unloaded by itself.
        Rlgl.UnloadTexture(Colour);
    }
}
