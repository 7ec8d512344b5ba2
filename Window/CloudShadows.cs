using System.Numerics;
using Engine;
using Texture = Engine.Texture;

namespace Window;

/// <summary>Shadows of clouds that nobody sees drift over the land, so the picture lives also where nobody walks. At dusk they are gone.</summary>
internal sealed class CloudShadows : IDisposable
{
    private const int Count = 10;

    /// <summary>They leave at one end of this square, which is larger than any view, and come back at the other.</summary>
    private const float Square = 280;

    /// <summary>Units in a second.</summary>
    private static readonly Vector2 wind = new(1.7f, .5f);

    /// <summary>Round puffs: middle and radius, in parts of the picture's height.</summary>
    private static readonly Vector3[] puffs = [new(.50f, .58f, .27f), new(.82f, .44f, .35f), new(1.22f, .50f, .37f), new(1.56f, .60f, .26f), new(1.04f, .68f, .26f)];

    private readonly ShaderProgram program = new("clouds", Shaders.CloudVertex, Shaders.CloudFragment);
    private readonly WholePicture corners = new();
    private readonly Texture shape = Shape();

    public void Draw(in Matrix4x4 view, LightSettings light, double time)
    {
        if (light.Lamps >= 1)
            return;
        Pipeline.Alpha();
        Raylib_cs.Rlgl.DisableDepthTest();
        program.Use();
        program.Set("view", view);
        program.Set("shape", 0, CardTexture.Of(shape));
        for (var i = 0; i < Count; i++)
        {
            // Steps of the golden ratio spread them without a pattern.
            var start = new Vector2(i * .618f, i / (float)Count) * Square;
            var way = start + wind * (float)(time % (Square / .1));
            var at = new Vector2(way.X % Square, way.Y % Square) - new Vector2(Square / 2);
            var fromEdge = Square / 2 - MathF.Max(MathF.Abs(at.X), MathF.Abs(at.Y));
            program.Set("place", new Vector4(at, 26 + 7 * (i % 3), Math.Clamp(fromEdge / 20, 0, 1) * .15f * (1 - light.Lamps)));
            corners.Draw();
        }
        Raylib_cs.Rlgl.EnableDepthTest();
        Pipeline.Opaque();
    }

    private static Texture Shape()
    {
        const int height = 64, width = 2 * height;
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var point = new Vector2(i % width + .5f, i / width + .5f) / height;
            var inside = puffs.Max(puff => 1 - Vector2.Distance(point, new Vector2(puff.X, puff.Y)) / puff.Z);
            pixels[i * 4 + 3] = (byte)(255 * MathF.Min(1, MathF.Max(0, inside) * 4.5f));
        }
        return new Texture("cloud", width, height, pixels);
    }

    public void Dispose()
    {
        program.Dispose();
        corners.Dispose();
    }
}
