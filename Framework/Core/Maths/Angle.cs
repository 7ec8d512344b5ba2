/*
 * Holds an angle as one float of radians and converts only at the edges: FromDegrees on the way
 * in, ToDegrees and ToString on the way out. Arithmetic, comparison and interpolation work on the
 * raw radians, so full turns are kept and 0° and 360° are different values. The angle between two
 * directions is the arc cosine of their dot product, so it lies between 0 and π and has no sign.
 */
using System.Numerics;

namespace Halvik.Maths;

/// <summary>An angle in radians. It never wraps: 350° to 10° passes through 180°.</summary>
public readonly struct Angle(float radians)
{
    private const float RadiansPerDegree = 0.017453292f;
    private const float DegreesPerRadian = 57.29578f;

    [SerialiseInclude] public readonly float radians = radians;

    public static readonly Angle zero = new(0), degrees0 = new(0), radians0 = new(0);
    public static readonly Angle degrees90 = new(MathF.PI / 2), radiansPiOver2 = new(MathF.PI / 2);
    public static readonly Angle degrees180 = new(MathF.PI), radiansPi = new(MathF.PI);
    public static readonly Angle degrees270 = new(3 * MathF.PI / 2), radians3PiOver2 = new(3 * MathF.PI / 2);
    public static readonly Angle degrees360 = new(2 * MathF.PI), radians2Pi = new(2 * MathF.PI);

    public static Angle FromRadians(float radians) => new(radians);
    public static Angle FromDegrees(float degrees) => new(degrees * RadiansPerDegree);
    public static Angle Acos(float value) => new(MathF.Acos(value));
    public static Angle Asin(float value) => new(MathF.Asin(value));
    public static Angle Atan(float value) => new(MathF.Atan(value));
    /// <summary>
    /// Y comes first, as in Atan2. The signs of both numbers choose the quarter, so the result
    /// covers -π to π, where the form with one argument stays within -π/2 to π/2: Atan(1, -1) is
    /// 135°, Atan(-1) is -45°.
    /// </summary>
    public static Angle Atan(float y, float x) => new(MathF.Atan2(y, x));

    public float ToRadians() => radians;
    public float ToDegrees() => radians * DegreesPerRadian;
    public float Cos() => MathF.Cos(radians);
    public float Sin() => MathF.Sin(radians);
    public float Tan() => MathF.Tan(radians);
    public Angle Abs() => new(MathF.Abs(radians));

    /// <summary>
    /// The lower bound is tested first, so it wins for a value below it even if min lies above max.
    /// No order of the bounds throws here, unlike in Math.Clamp.
    /// </summary>
    public Angle Clamp(Angle min, Angle max) => radians < min.radians ? min : max.radians < radians ? max : this;

    /// <summary>
    /// Tells how many units the angle holds: 45° by a unit of 90° is 0.5, and -180° is -2, or -1
    /// when clamped. The unit must not be zero, as the division would give infinity or NaN.
    /// </summary>
    public float Normalise(Angle unit, bool clamp)
    {
        var share = radians / unit.radians;
        return clamp ? Math.Clamp(share, -1, 1) : share;
    }

    public static Angle Lerp(Angle from, Angle to, float t) => LerpUnclamped(from, to, Math.Clamp(t, 0, 1));
    /// <summary>
    /// A t outside 0 to 1 goes on past the ends: from 10° to 30°, 1.5 gives 40°.
    /// </summary>
    public static Angle LerpUnclamped(Angle from, Angle to, float t) => new(from.radians + (to.radians - from.radians) * t);

    /// <summary>Rounding can push the cosine of two equal directions just past 1, which would have no angle.</summary>
    public static Angle CalculateAngleBetween(Normal normal1, Normal normal2) =>
        Acos(Math.Clamp(Normal.Dot(normal1, normal2), -1, 1));

    /// <summary>
    /// The flat vector is placed at z = 0. Both are made into normals first, because a dot product
    /// is the cosine only for vectors of length 1.
    /// </summary>
    public static Angle CalculateAngleBetween(Vector3 vector1, Vector2 vector2) =>
        CalculateAngleBetween(Normal.FromNonNormalisedVector(vector1), Normal.FromNonNormalisedVector(vector2.X, vector2.Y, 0));

    public static Angle operator *(Angle angle, float factor) => new(angle.radians * factor);
    public static Angle operator /(Angle angle, float divisor) => new(angle.radians / divisor);
    public static float operator /(Angle angle, Angle unit) => angle.radians / unit.radians;
    public static Angle operator +(Angle a, Angle b) => new(a.radians + b.radians);
    public static Angle operator -(Angle a, Angle b) => new(a.radians - b.radians);
    public static Angle operator -(Angle angle) => new(-angle.radians);
    public static bool operator <(Angle a, Angle b) => a.radians < b.radians;
    public static bool operator <=(Angle a, Angle b) => a.radians <= b.radians;
    /// <summary>
    /// Compares exactly, without tolerance, so two angles reached by different calculations can
    /// differ in their last digits.
    /// </summary>
    public static bool operator ==(Angle a, Angle b) => a.radians == b.radians;
    public static bool operator !=(Angle a, Angle b) => a.radians != b.radians;
    public static bool operator >=(Angle a, Angle b) => a.radians >= b.radians;
    public static bool operator >(Angle a, Angle b) => a.radians > b.radians;

    public override bool Equals(object? other) => other is Angle angle && angle.radians == radians;
    public override int GetHashCode() => radians.GetHashCode();
    public override string ToString() => ToDegrees().ToString("N1") + "°";
}
