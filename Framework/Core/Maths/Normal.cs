/*
 * Holds a direction whose stored vector is either of length one or exactly zero. The constructor
 * that takes a vector runs Normalised, and the factories, rotation, Cross, ProjectOnPlane and
 * Slerp all end there, so rounding in their sums never leaves a wrong length. Zero stands for "no
 * direction" and comes back wherever a result points nowhere, so callers that need a real
 * direction must check for it. Scaling and conversion give a plain Vector3, because their results
 * leave that rule behind.
 */
using System.Globalization;
using System.Numerics;

namespace Halvik.Maths;

/// <summary>A direction that cannot silently hold a vector of another length than one. A vector too short to point anywhere gives zero.</summary>
public readonly struct Normal
{
    /// <summary>
    /// Lengths up to and including this count as pointing nowhere, which also keeps Normalised from
    /// dividing by zero.
    /// </summary>
    private const float ShortestLength = 0.00001f;
    /// <summary>
    /// Compared with a squared distance, so two directions are equal when their tips lie less than
    /// about 0.00001 apart.
    /// </summary>
    private const float EqualDistanceSquared = 9.9999994e-11f;
    // The smallest positive single-precision number, below which a plane has no direction at all.
    private const float SmallestSquare = 1.401298e-45f;

    /// <summary>
    /// The whole state of the struct. A default Normal runs no constructor and so holds zero, the
    /// same value that a too short vector gives.
    /// </summary>
    [SerialiseInclude] public readonly Vector3 components;

    public static readonly Normal up = FromNormalisedVector(0, 1, 0), down = FromNormalisedVector(0, -1, 0);
    public static readonly Normal left = FromNormalisedVector(-1, 0, 0), right = FromNormalisedVector(1, 0, 0);
    public static readonly Normal forward = FromNormalisedVector(0, 0, 1), back = FromNormalisedVector(0, 0, -1);

    public Normal(Normal other) => components = other.components;
    public Normal(Vector3 vector) => components = Normalised(vector);

    [SerialiseIgnore] public float x => components.X;
    [SerialiseIgnore] public float y => components.Y;
    [SerialiseIgnore] public float z => components.Z;

    public static Normal FromNormalisedVector(float x, float y, float z) => FromNormalisedVector(new Vector3(x, y, z));

    public static Normal FromNormalisedVector(Vector3 vector)
    {
        // The square is tested to save a root. The bounds let lengths from about 0.9995 to 1.0005
        // pass, and the constructor then evens out what is left. A zero vector throws here, unlike
        // in FromNonNormalisedVector, which turns it into a zero direction.
        var magnitudeSquared = DotOf(vector, vector);
        if (magnitudeSquared is < 0.999f or > 1.001f)
            throw new ArgumentOutOfRangeException(nameof(magnitudeSquared), "vector is non-normalised. magnitudeSquared=" + magnitudeSquared);
        return new Normal(vector);
    }

    public static Normal FromNonNormalisedVector(float x, float y, float z) => FromNonNormalisedVector(new Vector3(x, y, z));
    public static Normal FromNonNormalisedVector(Vector3 vector) => new(Normalised(vector));
    /// <summary>
    /// Points from the first place to the second. Two places that coincide, or nearly so, give
    /// zero.
    /// </summary>
    public static Normal FromVectorBetween(Vector3 from, Vector3 to) => FromNonNormalisedVector(to - from);

    public Vector3 ToVector3() => components;
    public static implicit operator Vector3(Normal normal) => normal.components;

    public static Vector3 operator *(Normal normal, float scale) => normal.components * scale;
    /// <summary>
    /// The constructor normalises again, so a rotation that is slightly off unit length can't
    /// stretch the direction.
    /// </summary>
    public static Normal operator *(Quaternion rotation, Normal normal) => new(Vector3.Transform(normal.components, rotation));
    public static bool operator ==(Normal a, Normal b) => DotOf(a.components - b.components, a.components - b.components) < EqualDistanceSquared;
    public static bool operator !=(Normal a, Normal b) => !(a == b);

    public static float Dot(Normal lhs, Normal rhs) => DotOf(lhs.components, rhs.components);

    /// <summary>
    /// The raw product is as long as the sine of the angle between the two, and the constructor
    /// brings it to one. Parallel or opposite directions give zero. The order sets the sign: right
    /// with up gives forward, up with right gives back.
    /// </summary>
    public static Normal Cross(Normal lhs, Normal rhs) => new(new Vector3(
        lhs.y * rhs.z - lhs.z * rhs.y,
        lhs.z * rhs.x - lhs.x * rhs.z,
        lhs.x * rhs.y - lhs.y * rhs.x));

    public static Normal ProjectOnPlane(Normal direction, Normal planeNormal)
    {
        var square = Dot(planeNormal, planeNormal);
        if (square < SmallestSquare)
            return FromNonNormalisedVector(direction.components);
        // Takes away the part that runs along the plane's normal and normalises the rest. For
        // (0.6, 0.8, 0) and up the dot is 0.8, which leaves (0.6, 0, 0) and so gives right. A
        // direction along the normal itself leaves zero.
        return FromNonNormalisedVector(direction.components - planeNormal.components * Dot(direction, planeNormal) / square);
    }

    public static Angle AngleBetween(Normal from, Normal to) => Angle.CalculateAngleBetween(from, to);

    public static Normal Slerp(Normal a, Normal b, float t) => SlerpUnclamped(a, b, Math.Clamp(t, 0, 1));

    /// <summary>
    /// A t outside 0 to 1 turns on past either end. Slerp clamps t first and otherwise does the
    /// same.
    /// </summary>
    public static Normal SlerpUnclamped(Normal a, Normal b, float t)
    {
        // Rounding can push the dot of two unit vectors just past 1 or -1, where Acos would give
        // NaN.
        var cosine = Math.Clamp(Dot(a, b), -1, 1);
        var angle = MathF.Acos(cosine);
        // Nearly equal directions have no plane to turn in; a straight line is just as good there.
        if (MathF.Sin(angle) < 0.0001f)
        {
            // The sine is near zero at both 0 and 180 degrees, so the sign of the cosine tells the
            // two apart.
            if (cosine > 0)
                return new(Vector3.Lerp(a.components, b.components, t));
            // Opposite directions: any way round will do, so take one square to the start.
            var side = Cross(a, MathF.Abs(a.y) < 0.9f ? up : right);
            // The start and side are square to each other, so cosine and sine walk a half circle.
            // From up to down, side is Cross(up, right), which is back, and t = 0.5 gives back.
            // Taking right for a steep start matters, since up crossed with up would be zero.
            return new(a.components * MathF.Cos(angle * t) + side.components * MathF.Sin(angle * t));
        }
        // The weights keep the turning speed even. At 90 degrees apart and t = 1/3 they are sin 60
        // = 0.866 and sin 30 = 0.5, which is a turn of exactly 30 degrees.
        return new((a.components * MathF.Sin((1 - t) * angle) + b.components * MathF.Sin(t * angle)) / MathF.Sin(angle));
    }

    public override bool Equals(object? other) => other is Normal normal && this == normal;
    public override int GetHashCode() => x.GetHashCode() ^ (y.GetHashCode() << 2) ^ (z.GetHashCode() >> 2);
    public override string ToString() => string.Format(CultureInfo.InvariantCulture, "({0:F2}, {1:F2}, {2:F2})", x, y, z);

    private static float DotOf(Vector3 a, Vector3 b) => a.X * b.X + a.Y * b.Y + a.Z * b.Z;

    private static Vector3 Normalised(Vector3 vector)
    {
        var length = MathF.Sqrt(DotOf(vector, vector));
        // A NaN length fails the comparison as well and gives zero.
        return length > ShortestLength ? vector / length : Vector3.Zero;
    }
}
