/*
 * Holds a rotation as three angles and converts it from and to vectors of radians or degrees, and
 * to a quaternion. The factories all end in the constructor that takes angles, by which point
 * degrees have become radians. The operators work on each axis by itself, so adding two values is
 * not the same as applying one rotation after the other. Nothing wraps: 370° stays 370°.
 */
using System.Numerics;

namespace Halvik.Maths;

/// <summary>A rotation as three angles round x, y and z.</summary>
public struct EulerAngles(Angle x, Angle y, Angle z)
{
    public static readonly EulerAngles zero = default;

    /// <summary>
    /// The setters change only this copy of the struct; a value assigned elsewhere before keeps its
    /// old angles.
    /// </summary>
    public Angle x { get; set; } = x;
    public Angle y { get; set; } = y;
    public Angle z { get; set; } = z;

    /// <summary>
    /// The flag counts for all three numbers: 90 becomes π/2 with it, and stays 90 radians without
    /// it.
    /// </summary>
    public EulerAngles(float x, float y, float z, bool degrees)
        : this(degrees ? Angle.FromDegrees(x) : new(x), degrees ? Angle.FromDegrees(y) : new(y), degrees ? Angle.FromDegrees(z) : new(z))
    {
    }

    public static EulerAngles FromAngles(Angle x, Angle y, Angle z) => new(x, y, z);
    public static EulerAngles FromRadians(Vector3 radians) => FromRadians(radians.X, radians.Y, radians.Z);
    public static EulerAngles FromRadians(float x, float y, float z) => new(x, y, z, degrees: false);
    public static EulerAngles FromDegrees(Vector3 degrees) => FromDegrees(degrees.X, degrees.Y, degrees.Z);
    public static EulerAngles FromDegrees(float x, float y, float z) => new(x, y, z, degrees: true);

    public readonly Vector3 ToRadians() => new(x.radians, y.radians, z.radians);
    public readonly Vector3 ToDegrees() => new(x.ToDegrees(), y.ToDegrees(), z.ToDegrees());

    /// <summary>Turns round z first, then x, then y, as transforms do.</summary>
    public readonly Quaternion ToQuaternion() => Quaternion.CreateFromYawPitchRoll(y.radians, x.radians, z.radians);

    public static EulerAngles operator *(EulerAngles angles, float factor) => new(angles.x * factor, angles.y * factor, angles.z * factor);
    public static EulerAngles operator /(EulerAngles angles, float divisor) => new(angles.x / divisor, angles.y / divisor, angles.z / divisor);
    public static EulerAngles operator +(EulerAngles a, EulerAngles b) => new(a.x + b.x, a.y + b.y, a.z + b.z);
    public static EulerAngles operator -(EulerAngles a, EulerAngles b) => new(a.x - b.x, a.y - b.y, a.z - b.z);

    public override readonly string ToString() => "{" + x + ", " + y + ", " + z + "}";
}
