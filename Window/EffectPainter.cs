/*
 * Sends the vertices of all effects anew in each frame, four for each, and draws them as two
 * triangles apiece through indices that are written only when the buffer grows.
 */
using System.Numerics;
using Engine;

namespace Window;

/// <summary>Draws all particles, trails and lines in one call.</summary>
internal sealed class EffectPainter : IDisposable
{
    private readonly ShaderProgram program = new("effects", Shaders.EffectVertex, Shaders.EffectFragment);
    private MeshBuffer? buffer;
    private int room;

    public void Draw(Effects effects, in Matrix4x4 view, LightSettings light, bool hasClearGround)
    {
        if (effects.Count == 0)
            return;
        if (buffer is null || effects.Count > room)
            Grow(effects.Count);
        buffer!.SendVertices(effects.Vertices);
        if (hasClearGround)
            Pipeline.MultipliedWithAlpha();
        else
            Pipeline.Multiplied();
        program.Use();
        program.Set("view", view);
        // Taken for each colour by itself: full daylight gives 1, a quarter of it .5.
        program.Set("daylight", Vector3.SquareRoot((light.Sun + light.Sky) / (LightSettings.Day.Sun + LightSettings.Day.Sky)));
        buffer.Draw(effects.Count * 6);
        Pipeline.Opaque();
    }

    private void Grow(int wanted)
    {
        buffer?.Dispose();
        // 600 effects make room for 1024, so a slowly rising count seldom needs a new buffer.
        room = Math.Min((int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(wanted, 512)), Effects.Limit);
        buffer = new MeshBuffer(room * 4, room * 6);
        var order = new ushort[room * 6];
        for (var i = 0; i < room; i++)
        {
            var first = i * 4;
            ReadOnlySpan<int> corners = [0, 1, 2, 0, 2, 3];
            // The third effect gets 8, 9, 10 and 8, 10, 11. The cast would wrap above 65535, so
            // room must not exceed 16384.
            for (var j = 0; j < 6; j++)
                order[i * 6 + j] = (ushort)(first + corners[j]);
        }
        buffer.SendIndices(order);
    }

    public void Dispose()
    {
        buffer?.Dispose();
        program.Dispose();
    }
}
