using System.Numerics;
using Engine;

namespace Halvik.Helper;

/// <summary>Tells whether two boxes touch, however they are turned.</summary>
public static class ColliderHelper
{
    // Corners that share a side of the box, as GetBoxColliderWorldCorners counts them.
    private static readonly (int Start, int End)[] edges =
        [(0, 1), (0, 4), (0, 3), (6, 2), (6, 7), (6, 5), (1, 2), (2, 3), (4, 5), (7, 4), (1, 5), (3, 7)];

    /// <summary>One edge of a box, as a look along it.</summary>
    public readonly struct EdgeRay
    {
        public EdgeRay(Ray edgeRay, float edgeLength) => (Ray, Distance) = (edgeRay, edgeLength);

        public EdgeRay(IReadOnlyList<Vector3> cornerList, int startVertex, int endVertex)
        {
            var way = cornerList[endVertex] - cornerList[startVertex];
            Distance = way.Length();
            Ray = new Ray(cornerList[startVertex], Distance > .00001f ? way / Distance : Vector3.Zero);
        }

        public Ray Ray { get; }
        public float Distance { get; }
    }

    public static Vector3[] GetBoxColliderWorldCorners(BoxCollider boxCollider)
    {
        var half = boxCollider.size / 2;
        return
        [
            Corner(1, 1, 1), Corner(-1, 1, 1), Corner(-1, -1, 1), Corner(1, -1, 1),
            Corner(1, 1, -1), Corner(-1, 1, -1), Corner(-1, -1, -1), Corner(1, -1, -1),
        ];

        Vector3 Corner(int x, int y, int z) => boxCollider.Transform.ToWorld(boxCollider.centre + half * new Vector3(x, y, z));
    }

    public static Vector3[] GetBoxColliderRelativeCorners(BoxCollider boxCollider, Transform relativeTransform)
    {
        var corners = GetBoxColliderWorldCorners(boxCollider);
        for (var i = 0; i < corners.Length; i++)
            corners[i] = relativeTransform.ToLocal(corners[i]);
        return corners;
    }

    public static bool BoxCollidersIntersect(BoxCollider boxCollider, BoxCollider otherBoxCollider)
    {
        Bounds one = boxCollider.Bounds, other = otherBoxCollider.Bounds;
        var apart = Vector3.Abs(one.Centre - other.Centre) * 2;
        var reach = one.Size + other.Size;
        if (apart.X > reach.X || apart.Y > reach.Y || apart.Z > reach.Z)
            return false;
        return CheckBoundsIntersection(new(boxCollider.centre, boxCollider.size), GetBoxColliderRelativeCorners(otherBoxCollider, boxCollider.Transform))
            || CheckBoundsIntersection(new(otherBoxCollider.centre, otherBoxCollider.size), GetBoxColliderRelativeCorners(boxCollider, otherBoxCollider.Transform));
    }

    internal static EdgeRay[] GetBoxColliderRays(IReadOnlyList<Vector3> corners) => [.. edges.Select(edge => new EdgeRay(corners, edge.Start, edge.End))];

    internal static bool CheckBoundsIntersection(Bounds bounds, IReadOnlyList<Vector3> corners) =>
        corners.Any(bounds.Contains) || GetBoxColliderRays(corners).Any(edge => Meets(bounds, edge));

    private static bool Meets(Bounds bounds, EdgeRay edge)
    {
        float enter = 0, leave = edge.Distance;
        for (var axis = 0; axis < 3; axis++)
        {
            float from = edge.Ray.Origin[axis], way = edge.Ray.Direction[axis], low = bounds.Minimum[axis], high = bounds.Maximum[axis];
            if (way == 0)
            {
                if (from < low || from > high)
                    return false;
                continue;
            }
            float a = (low - from) / way, b = (high - from) / way;
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
        }
        return enter <= leave;
    }
}
