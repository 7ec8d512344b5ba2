using System.Numerics;

namespace Halvik.Maths;

public static class SplineHelper
{
    /// <summary>The curve between two points that leaves and arrives along given tangents.</summary>
    public static class Hermite
    {
        /// <summary>Beyond 0 and 1 the curve simply goes on.</summary>
        public static Vector3 CalculateValue(Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1, float t)
        {
            float t2 = t * t, t3 = t2 * t;
            return m0 * (t3 - 2 * t2 + t) + p0 * (2 * t3 - 3 * t2 + 1) + p1 * (3 * t2 - 2 * t3) + m1 * (t3 - t2);
        }

        /// <summary>Turns evenly from one tangent to the other, which looks calmer than the curve's own slope.</summary>
        public static Vector3 CalculateGradient(Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1, float t) => m0 + (m1 - m0) * Math.Clamp(t, 0, 1);
    }
}
