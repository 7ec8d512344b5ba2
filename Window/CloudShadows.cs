using System.Numerics;
using Engine;
using Raylib_cs;
using Texture = Engine.Texture;

namespace Window;

/// <summary>Shadows of clouds that nobody sees drift over the land, so the picture lives also where nobody walks. At dusk they are gone.</summary>
internal sealed class CloudShadows : IDisposable
{
    private const int Count = 10, Corners = 6;

    /// <summary>By then the wind has led each of them round a whole number of times.</summary>
    private const double RoundSeconds = 2800;

    /// <summary>Round puffs: middle and radius, in parts of the picture's height.</summary>
    private static readonly Vector3[] puffs = [new(.50f, .58f, .27f), new(.82f, .44f, .35f), new(1.22f, .50f, .37f), new(1.56f, .60f, .26f), new(1.04f, .68f, .26f)];

    private readonly ShaderProgram program = new("clouds", Shaders.CloudVertex, Shaders.CloudFragment);
    private readonly uint array = Rlgl.LoadVertexArray();
    private readonly Texture shape = Shape();

    public void Draw(in Matrix4x4 view, LightSettings light, double time)
    {
        if (light.Lamps >= 1)
            return;
        Pipeline.Alpha();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        program.Use();
        program.Set("view", view);
        program.Set("shape", 0, CardTexture.Of(shape));
        program.Set("time", (float)(time % RoundSeconds));
        program.Set("strength", .1f * (1 - light.Lamps));
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayInstanced(0, Corners, Count);
        Rlgl.DisableVertexArray();
        Pipeline.DrawCalls++;
    }

    private static Texture Shape()
    {
        const int height = 64, width = 2 * height;
        var pixels = new byte[width * height * 4];
        for (var i = 0; i < width * height; i++)
        {
            var point = new Vector2(i % width + .5f, i / width + .5f) / height;
            var inside = puffs.Max(puff => 1 - Vector2.Distance(point, new Vector2(puff.X, puff.Y)) / puff.Z);
            pixels[i * 4 + 3] = (byte)(255 * MathF.Min(1, MathF.Max(0, inside) * 1.5f));
        }
        return new Texture("cloud", width, height, pixels);
    }

    public void Dispose()
    {
        program.Dispose();
        Rlgl.UnloadVertexArray(array);
    }
}
