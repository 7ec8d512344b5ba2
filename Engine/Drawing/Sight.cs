/*
 * Takes the four side planes of a view out of its matrix once, then tests spheres against them;
 * near and far are not tested.
 */
using System.Numerics;

namespace Engine;

/// <summary>The space that a camera sees, for leaving out what it does not.</summary>
public readonly struct Sight
{
    private readonly Vector4 left, right, bottom, top;

    public Sight(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (left, right, bottom, top) = (Even(w + x), Even(w - x), Even(w + y), Even(w - y));
    }

    /// <summary>
    /// A sphere beyond a corner may still pass, which only costs drawing.
    /// </summary>
    public bool Sees(Vector3 centre, float radius)
    {
        var point = new Vector4(centre, 1);
        return Vector4.Dot(left, point) > -radius && Vector4.Dot(right, point) > -radius
            && Vector4.Dot(bottom, point) > -radius && Vector4.Dot(top, point) > -radius;
    }

    /// <summary>
    /// With normals of length one, the dot products in Sees are distances comparable to radius.
    /// </summary>
    private static Vector4 Even(Vector4 plane) => plane / MathF.Max(1e-9f, new Vector3(plane.X, plane.Y, plane.Z).Length());
}
