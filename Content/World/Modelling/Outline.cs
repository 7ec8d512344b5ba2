/*
 * Works out points on the ground as arrays of Vector2, whose Y is the depth. Circle hands over to
 * Oval; Oval, Blob and Star go once round the centre with Direction and stretch what it gives.
 * Their first point isn't repeated at the end, so whoever draws them has to close the line. Curve
 * stands apart: it returns an open line through given points.
 */
using System.Numerics;

namespace Content;

/// <summary>Closed lines on the ground, counter-clockwise seen from above, for lofts and paint.</summary>
public static class Outline
{
    /// <summary>
    /// Half a step of turn lays flat sides across the axes: four sides give corners at 45 degrees,
    /// a square whose half width is about .71 of the radius.
    /// </summary>
    public static Vector2[] Circle(float radius, int sides, float turn = .5f) => Oval(radius, radius, sides, turn);

    public static Vector2[] Oval(float halfWidth, float halfDepth, int sides = 24, float turn = 0)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
            points[i] = Direction((i + turn) * MathF.Tau / sides) * new Vector2(halfWidth, halfDepth);
        return points;
    }

    /// <summary>A soft, uneven patch: lawns, dunes, puddles. The seed decides its shape.</summary>
    public static Vector2[] Blob(float halfWidth, float halfDepth, int seed, int sides = 14, float uneven = .16f)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var angle = i * MathF.Tau / sides;
            // The weights add up to 1, so the wave stays within -1 and 1 and the default uneven
            // keeps the size between .84 and 1.16. Whole multiples of the angle let the patch
            // close without a step.
            var wave = MathF.Sin(angle * 2 + seed * 1.7f) * .6f + MathF.Sin(angle * 3 + seed * 2.9f) * .4f;
            points[i] = Direction(angle) * new Vector2(halfWidth, halfDepth) * (1 + uneven * wave);
        }
        return points;
    }

    /// <summary>An open line that runs softly through all its points, for trails and shores.</summary>
    public static Vector2[] Curve(int steps, params ReadOnlySpan<Vector2> through)
    {
        // Neighbouring stretches share a point: four points with ten steps give 3 * 10 + 1 = 31.
        // The shared one is written twice with the same value.
        var points = new Vector2[(through.Length - 1) * steps + 1];
        for (var i = 0; i + 1 < through.Length; i++)
            for (var step = 0; step <= steps; step++)
            {
                var t = step / (float)steps;
                // A Catmull-Rom spline from b to c, with a and d setting the slopes. At both ends
                // the missing neighbour is replaced by the end point itself.
                Vector2 a = through[Math.Max(0, i - 1)], b = through[i], c = through[i + 1], d = through[Math.Min(through.Length - 1, i + 2)];
                points[i * steps + step] = .5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);
            }
        return points;
    }

    public static Vector2[] Star(float radius, int rays = 5, float inner = .48f)
    {
        // Tips and notches take turns, so five rays need ten points, 36 degrees apart. The first
        // tip points along +Y.
        var points = new Vector2[rays * 2];
        for (var i = 0; i < points.Length; i++)
            points[i] = Direction(MathF.PI / 2 + i * MathF.PI / rays) * (i % 2 == 0 ? radius : radius * inner);
        return points;
    }

    private static Vector2 Direction(float angle) => new(MathF.Cos(angle), MathF.Sin(angle));
}
