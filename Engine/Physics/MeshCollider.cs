/*
 * Tests rays against each triangle of a mesh in local space and keeps the nearest hit. Contains
 * builds on Cast by looking straight up from the point, so a point counts as inside when some
 * triangle lies above it. Bounds encloses the eight transformed corners of the mesh's own box.
 * Without a mesh nothing is hit, and the bounds shrink to the object's position.
 */
using System.Numerics;

namespace Engine;

/// <summary>Triangles, hit from both sides: ground with hills, or anything that a box fits badly.</summary>
public sealed class MeshCollider : Collider
{
    [Needed] public Mesh? mesh;

    public override Bounds Bounds
    {
        get
        {
            if (mesh == null)
                return new Bounds(Transform.Position, default);
            Vector3 minimum = new(float.MaxValue), maximum = new(float.MinValue);
            for (var corner = 0; corner < 8; corner++)
            {
                var place = Vector3.Transform(new Vector3(
                    (corner & 1) == 0 ? mesh.Minimum.X : mesh.Maximum.X,
                    (corner & 2) == 0 ? mesh.Minimum.Y : mesh.Maximum.Y,
                    (corner & 4) == 0 ? mesh.Minimum.Z : mesh.Maximum.Z), Transform.Matrix);
                minimum = Vector3.Min(minimum, place);
                maximum = Vector3.Max(maximum, place);
            }
            return Bounds.Between(minimum, maximum);
        }
    }

    /// <summary>Below its surface.</summary>
    public override bool Contains(Vector3 point) => Cast(new Ray(point, Vector3.UnitY), float.PositiveInfinity, out _);

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        distance = within;
        if (mesh == null || !Matrix4x4.Invert(Transform.Matrix, out var toLocal))
            return false;
        var from = Vector3.Transform(ray.Origin, toLocal);
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        var hit = false;
        // Three indices make a triangle; one or two left over at the end are ignored.
        for (var i = 0; i + 2 < mesh.Triangles.Count; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]].Position;
            var ab = mesh.Vertices[mesh.Triangles[i + 1]].Position - a;
            var ac = mesh.Vertices[mesh.Triangles[i + 2]].Position - a;
            var across = Vector3.Cross(way, ac);
            var facing = Vector3.Dot(ab, across);
            if (MathF.Abs(facing) < 1e-12f)
                continue;
            // u and v are the shares of ab and ac at the crossing. For a at zero, ab along X and
            // ac along Z, both of length 1, a ray down from (0.25, 2, 0.25) gives u = v = 0.25 and
            // far = 2.
            var u = Vector3.Dot(from - a, across) / facing;
            var up = Vector3.Cross(from - a, ab);
            var v = Vector3.Dot(way, up) / facing;
            var far = Vector3.Dot(ac, up) / facing;
            if (u < 0 || v < 0 || u + v > 1 || far < 0 || far > distance)
                continue;
            distance = far;
            hit = true;
        }
        return hit;
    }
}
