using System.Numerics;
using Engine;
using Raylib_cs;
using Texture = Engine.Texture;

namespace Window;

/// <summary>Draws renderers that have a material of their own, one call each.</summary>
internal sealed class MaterialPainter : IDisposable
{
    private readonly ShaderProgram plain = new("material", Shaders.MaterialVertex, Shaders.MaterialFragment);
    private readonly List<MeshRenderer> sorted = [];

    public void Draw(IReadOnlyList<MeshRenderer> renderers, Camera camera, in Matrix4x4 view)
    {
        if (renderers.Count == 0)
            return;
        var sight = new Sight(view);
        sorted.Clear();
        for (var i = 0; i < renderers.Count; i++)
        {
            var renderer = renderers[i];
            if (!renderer.Shows(camera, sight))
                continue;
            var at = sorted.Count;
            while (at > 0 && sorted[at - 1].DrawingPlace.CompareTo(renderer.DrawingPlace) > 0)
                at--;
            sorted.Insert(at, renderer);
        }
        foreach (var renderer in sorted)
        {
            try
            {
                Draw(renderer, view);
            }
            catch (InvalidOperationException exception)
            {
                // A shader that the card refuses hides its own things only.
                Host.Faults.Report(exception, renderer, "drawing");
            }
        }
        Pipeline.Opaque();
    }

    private void Draw(MeshRenderer renderer, in Matrix4x4 view)
    {
        var material = renderer.material!;
        var program = material.Shader is { } shader ? (ShaderProgram)(shader.OnCard ??= new ShaderProgram(shader.Name, shader.Vertex, shader.Fragment)) : plain;
        switch (material.Blend)
        {
            case Blend.Alpha: Pipeline.Alpha(); break;
            case Blend.Additive: Pipeline.Additive(); break;
            case Blend.TargetAlpha: Pipeline.UseUpTargetAlpha(); break;
            default: Pipeline.Opaque(); break;
        }
        program.Use();
        program.Set("view", view);
        program.Set("place", renderer.Transform.Matrix);
        program.Set("tint", new Vector4(renderer.tint.R, renderer.tint.G, renderer.tint.B, renderer.tint.A));
        program.Set("time", (float)(Host.Clock.Time % 3600));
        program.Set("cut", material.Blend == Blend.CutOut ? .5f : 0);
        program.Set("hasPicture", material.Main is null ? 0 : 1f);
        foreach (var (name, value) in material.ValueTable)
            program.Set(name, value);
        var slot = 0;
        foreach (var (name, texture) in material.TextureTable)
        {
            program.Set(name, slot, CardTexture.Of(texture));
            slot++;
        }
        MeshBuffer.Of(renderer.mesh!).Draw();
    }

    public void Dispose() => plain.Dispose();
}

/// <summary>The card's copy of a texture, sent at first use and again after changes.</summary>
internal sealed unsafe class CardTexture : IDisposable
{
    private readonly int window = Pipeline.Window;
    private uint id;
    private int version;

    public static uint Of(Texture texture)
    {
        if (texture is TargetTexture target)
            return TargetOf(target).Colour;
        var known = texture.OnCard as CardTexture;
        if (known?.window != Pipeline.Window)
            known = null;
        if (known?.version == texture.Version)
            return known.id;
        if (texture.Pixels is not { } pixels)
            return Rlgl.GetTextureIdDefault();
        known?.Dispose();
        var fresh = new CardTexture { version = texture.Version };
        fixed (byte* first = pixels)
            fresh.id = Rlgl.LoadTexture(first, texture.Width, texture.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        Surface.Filter(fresh.id, texture.Smooth, texture.Repeats);
        if (texture.Mipmaps)
            AddMipmaps(fresh.id, texture, PixelFormat.UncompressedR8G8B8A8);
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
        if (target.OnCard is Surface known && known.Window == Pipeline.Window)
            return known;
        var fresh = new Surface(target.Width, target.Height, FormatOf(target), depth: true, target.Smooth);
        target.OnCard = fresh;
        return fresh;
    }

    public void Dispose() => Rlgl.UnloadTexture(id);
}
