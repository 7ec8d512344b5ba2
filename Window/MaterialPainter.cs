/*
 * Draw picks the renderers that the camera shows, puts them in order of DrawingPlace and draws
 * each with its material's shader, or with plain if it has none. The second Draw sets blending,
 * values and textures anew for each renderer, because a program keeps its values from the one
 * before.
 */
using System.Numerics;
using Engine;

namespace Window;

/// <summary>Draws renderers that have a material of their own, one call each.</summary>
internal sealed class MaterialPainter : IDisposable
{
    private readonly ShaderProgram plain = new("material", Shaders.MaterialVertex, Shaders.MaterialFragment);
    private readonly List<MeshRenderer> sorted = [];

    public void Draw(IReadOnlyList<MeshRenderer> renderers, Camera camera, in Matrix4x4 view, bool hasClearGround)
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
            // Moves forward only past greater places, so equal ones keep the order of the list: 2
            // goes between 1 and 3, a second 3 behind the first.
            var at = sorted.Count;
            while (at > 0 && sorted[at - 1].DrawingPlace.CompareTo(renderer.DrawingPlace) > 0)
                at--;
            sorted.Insert(at, renderer);
        }
        foreach (var renderer in sorted)
        {
            try
            {
                Draw(renderer, view, hasClearGround);
            }
            catch (InvalidOperationException exception)
            {
                // A shader that the card refuses hides its own things only.
                Host.Faults.Report(exception, renderer, "drawing");
            }
        }
        Pipeline.Opaque();
    }

    private void Draw(MeshRenderer renderer, in Matrix4x4 view, bool hasClearGround)
    {
        var material = renderer.material!;
        // Built at first use and kept with the shader, so materials that share it share the
        // program. If building throws, OnCard stays null and the next draw tries again.
        var program = material.Shader is { } shader ? (ShaderProgram)(shader.OnCard ??= new ShaderProgram(shader.Name, shader.Vertex, shader.Fragment)) : plain;
        switch (material.Blend)
        {
            case Blend.Alpha when hasClearGround: Pipeline.AlphaWithAlpha(); break;
            case Blend.Alpha: Pipeline.Alpha(); break;
            case Blend.Additive: Pipeline.Additive(); break;
            case Blend.TargetAlpha: Pipeline.UseUpTargetAlpha(); break;
            default: Pipeline.Opaque(); break;
        }
        program.Use();
        program.Set("view", view);
        program.Set("place", renderer.Transform.Matrix);
        program.Set("tint", renderer.tint.ToVector());
        // Wraps every hour, since a float grows coarser with size: just below 3600 its steps are
        // still about .00024 seconds.
        program.Set("time", (float)(Host.Clock.Time % 3600));
        program.Set("cut", material.Blend == Blend.CutOut ? .5f : 0);
        program.Set("hasPicture", material.Main is null ? 0 : 1f);
        foreach (var (name, value) in material.ValueTable)
            program.Set(name, value);
        // Textures take slots from 0 up and the light map the next free one: after two textures it
        // gets 2.
        var slot = 0;
        foreach (var (name, texture) in material.TextureTable)
        {
            program.Set(name, slot, CardTexture.Of(texture));
            slot++;
        }
        var lightMaps = Host.Drawing.LightMaps;
        // An index such as -1, or one past the list, means no light map.
        var isShaded = renderer.lightMap >= 0 && renderer.lightMap < lightMaps.Count;
        program.Set("hasLightMap", isShaded ? 1f : 0);
        if (isShaded)
        {
            program.Set("lightMap", slot, CardTexture.Of(lightMaps[renderer.lightMap]));
            program.Set("lightMapPlace", renderer.lightMapPlace);
        }
        MeshBuffer.Of(renderer.mesh!).Draw();
    }

    public void Dispose() => plain.Dispose();
}
