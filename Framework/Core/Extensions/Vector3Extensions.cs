using System.Numerics;

namespace Halvik;

public static class Vector3Extensions
{
    // Eight times the smallest positive single-precision number, so that zero still equals itself.
    private const float SmallestTolerance = 8 * 1.401298e-45f;

    public static bool Approximately(this Vector3 a, Vector3 b) =>
        Approximately(a.X, b.X) && Approximately(a.Y, b.Y) && Approximately(a.Z, b.Z);

    /// <summary>How far along the line from a to b the value lies; not limited to the line's ends.</summary>
    public static float InverseLerp(this Vector3 a, Vector3 b, Vector3 value) =>
        Vector3.Dot(b - a, value - a) / Vector3.Dot(b - a, b - a);

    private static bool Approximately(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(0.000001f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), SmallestTolerance);
}
