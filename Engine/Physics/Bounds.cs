/*
 * An axis-aligned box kept as centre and full size, from which the corners are derived.
 */
using System.Numerics;

namespace Engine;

/// <summary>A box along the world's axes.</summary>
public readonly record struct Bounds(Vector3 Centre, Vector3 Size)
{
    public Vector3 Minimum => Centre - Size / 2;
    public Vector3 Maximum => Centre + Size / 2;

    public static Bounds Between(Vector3 minimum, Vector3 maximum) => new((minimum + maximum) / 2, maximum - minimum);

    public bool Contains(Vector3 point)
    {
        // Doubled to compare with the full size: at size 2, a point 1 away is still inside.
        var away = Vector3.Abs(point - Centre) * 2;
        return away.X <= Size.X && away.Y <= Size.Y && away.Z <= Size.Z;
    }
}
