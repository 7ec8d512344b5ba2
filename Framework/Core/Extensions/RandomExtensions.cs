using System.Numerics;
using Engine;

namespace Halvik;

/// <summary>Random points, drawn from the game's own source.</summary>
public static class RandomExtensions
{
    /// <summary>Each part between minus and plus the given one.</summary>
    public static Vector3 Range(this Vector3 a) => Range(-a, a);

    public static Vector3 Range(this Vector3 a, Vector3 b) => new(Chance.Range(a.X, b.X), Chance.Range(a.Y, b.Y), Chance.Range(a.Z, b.Z));

    public static Vector3 Range(float a, float b) => Range(new Vector3(a), new Vector3(b));

    public static Vector3 insideBounds(this Bounds bounds) => bounds.Centre + Range(bounds.Size / 2);
}
