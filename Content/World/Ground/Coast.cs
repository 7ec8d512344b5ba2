using System.Numerics;
using Engine;

namespace Content;

/// <summary>The shoreline: a headland in the south, a bay with a beach, the straight quay, and open shore in the north.</summary>
public static class Coast
{
    public const float SeaLevel = -.42f;

    /// <summary>Half the length of the shore: beyond the view of the widest window.</summary>
    public const float Reach = 340;

    private static readonly Vector2[] bends =
    [
        new(104, -400), new(98, -340), new(96, -260), new(90, -210), new(86, -150), new(92, -110), new(82, -80), new(78, -60), new(72, -48), new(63.5f, -38.5f), new(57.6f, -33),
        new(55.6f, -27), new(55.2f, -17), new(56, -6), new(58.2f, 4), new(61.8f, 12), new(63, 17), new(63, 30), new(63, 48), new(63, 60.6f),
        new(70.6f, 64.5f), new(74, 71), new(75, 80), new(73, 95), new(76, 112), new(86, 140), new(82, 175), new(90, 210), new(94, 260), new(90, 340), new(96, 400),
    ];

    private static readonly Vector2[] line = Follow();

    /// <summary>How far east the land reaches at this height of the map.</summary>
    public static float At(float z)
    {
        var index = 1;
        while (index < line.Length - 1 && line[index].Y < z)
            index++;
        var part = Math.Clamp((z - line[index - 1].Y) / Math.Max(.001f, line[index].Y - line[index - 1].Y), 0, 1);
        return line[index - 1].X + (line[index].X - line[index - 1].X) * part;
    }

    /// <summary>Beach between grass and sea; none along the quay and at the rocky headland.</summary>
    public static float BeachWidth(float z)
    {
        var headland = Smooth(-70, -52, z) * (1 - Smooth(-40, -33, z));
        return 7.5f * (1 - MathF.Max(Quay(z), headland * .8f)) * (1 + .2f * MathF.Sin(z * .21f));
    }

    /// <summary>1 where the harbour's wall meets the water, 0 at open shore.</summary>
    private static float Quay(float z) => Smooth(7, 13, z) * (1 - Smooth(66, 74, z));

    /// <summary>The sea's surface. Each vertex knows its true distance to the shore, its place along it, and whether waves can run up there.</summary>
    public static Mesh Water() => Sheet(SeaLevel, [-1.5f, 0, 1.5f, 3, 5, 8, 14, 26, 60, 300], static (z, _) => Colour.White.WithAlpha(1 - Quay(z)));

    /// <summary>Lies under the sea in nearly its colours: where a pole or a plank only half covers a pixel, this shows in the other half.</summary>
    public static Mesh Bed() => Sheet(SeaLevel - 1.3f, [0, 3, 7, 14, 26, 300], static (_, distance) =>
        Colour.Mix(Colour.Mix(Colour.Hex("5CDED4"), Colour.Hex("21A8CC"), Smooth(0, 7, distance)), Colour.Hex("177DB8"), Smooth(7, 26, distance)));

    private static Mesh Sheet(float height, ReadOnlySpan<float> offsets, Func<float, float, Colour> colourAt)
    {
        var mesh = new Mesh();
        var rows = Rows();
        for (var row = 0; row < rows.Count; row++)
        {
            var z = rows[row];
            var shore = At(z);
            foreach (var offset in offsets)
            {
                var at = new Vector2(shore + offset, z);
                var (distance, along) = ToShore(at);
                mesh.Add(new(new(at.X, height, z), Vector3.UnitY, colourAt(z, distance).ToBytes(), new(offset < 0 ? -distance : distance, along)));
            }
        }
        for (var row = 0; row + 1 < rows.Count; row++)
            for (var i = 0; i + 1 < offsets.Length; i++)
            {
                var near = row * offsets.Length + i;
                var far = near + offsets.Length;
                mesh.Triangle(near, far, far + 1);
                mesh.Triangle(near, far + 1, near + 1);
            }
        return mesh.Finish();
    }

    /// <summary>Heights of the map at which land and water are cut into strips: fine where people look closely.</summary>
    public static List<float> Rows()
    {
        var rows = new List<float>();
        for (var z = -Reach; z < Reach; z += z is >= -66 and < 100 ? 2 : z is >= -216 and < 216 ? 6 : 25)
            rows.Add(z);
        rows.Add(Reach);
        return rows;
    }

    private static (float Distance, float Along) ToShore(Vector2 point)
    {
        var (nearest, place, along) = (float.MaxValue, 0f, 0f);
        for (var i = 1; i < line.Length; i++)
        {
            var step = line[i] - line[i - 1];
            var length = step.Length();
            var part = Math.Clamp(Vector2.Dot(point - line[i - 1], step) / (length * length), 0, 1);
            var distance = Vector2.DistanceSquared(point, line[i - 1] + step * part);
            if (distance < nearest)
                (nearest, place) = (distance, along + part * length);
            along += length;
        }
        return (MathF.Sqrt(nearest), place);
    }

    private static Vector2[] Follow()
    {
        const int steps = 6;
        var points = new List<Vector2>();
        for (var i = 1; i + 2 < bends.Length; i++)
            for (var step = 0; step < steps; step++)
            {
                var t = step / (float)steps;
                Vector2 a = bends[i - 1], b = bends[i], c = bends[i + 1], d = bends[i + 2];
                // The quay is straight: no swinging out before and behind it.
                var isStraight = b.X == c.X;
                points.Add(isStraight ? Vector2.Lerp(b, c, t)
                    : .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t));
            }
        return [.. points];
    }

    private static float Smooth(float from, float to, float value)
    {
        var t = Math.Clamp((value - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
