/*
 * Interpolates a place and its velocity together, item1 and item2 of the tuple, on a cubic Hermite
 * curve between the last two samples. Both are worked out at the same t.
 */
using System.Numerics;
using PlaceAndVelocity = Halvik.Collections.Generic.Tuple<System.Numerics.Vector3, System.Numerics.Vector3>;

namespace Halvik.Maths;

/// <summary>Goes smoothly through places with velocities. These count for a whole span, whatever its length.</summary>
public class Vector3CubicHermiteInterpolator<TTime>(TTime initialTime, PlaceAndVelocity initialData)
    : BaseInterpolator<TTime, PlaceAndVelocity>(initialTime, initialData) where TTime : IInterpolationTime
{
    protected override void Log(string message)
    {
    }

    protected override PlaceAndVelocity Interpolate(TimeDataPair from, TimeDataPair to, TTime currentTime)
    {
        var t = CalculateNormalisedTimeValue(from, to, currentTime);
        var (p0, m0, p1, m1) = (from.data.item1, from.data.item2, to.data.item1, to.data.item2);
        return new(SplineHelper.Hermite.CalculateValue(p0, m0, p1, m1, t), CalculateVelocity(p0, m0, p1, m1, t));
    }

    /// <summary>
    /// The derivative of the Hermite curve by t. At 0 only m0 is left and at 1 only m1; at 0.5 it
    /// is 1.5 * (p1 - p0) - (m0 + m1) / 4.
    /// </summary>
    private static Vector3 CalculateVelocity(Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1, float t)
    {
        var t2 = t * t;
        return p1 * (6 * t - 6 * t2) + (p0 * (6 * t2 - 6 * t) + m0 * (3 * t2 - 4 * t + 1)) + m1 * (3 * t2 - 2 * t);
    }
}
