/*
 * Places a sphere in the world by its object's transform and answers rays and points there, while
 * PhysicsWorld uses Middle and WorldRadius to keep Inside up to date.
 */
using System.Numerics;

namespace Engine;

/// <summary>What a character is for triggers and taps.</summary>
public sealed class SphereCollider : Collider
{
    public Vector3 centre;
    public float radius = 1;

    /// <summary>The boxes that it is in now.</summary>
    internal readonly List<BoxCollider> Inside = [];

    internal Vector3 Middle => Vector3.Transform(centre, Transform.Matrix);

    internal float WorldRadius
    {
        get
        {
            var world = Transform.Matrix;
            return radius * new Vector3(world.M11, world.M12, world.M13).Length();
        }
    }

    public override Bounds Bounds => new(Middle, new Vector3(WorldRadius * 2));

    public override bool Contains(Vector3 point) => Vector3.DistanceSquared(point, Middle) <= WorldRadius * WorldRadius;

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        var toMiddle = Middle - ray.Origin;
        var along = Vector3.Dot(toMiddle, ray.Direction);
        var aside = toMiddle.LengthSquared() - along * along;
        var r = WorldRadius;
        distance = 0;
        // The line passes the sphere by; leaving here also keeps the square root below from a
        // negative number.
        if (aside > r * r)
            return false;
        var half = MathF.Sqrt(r * r - aside);
        distance = MathF.Max(0, along - half);
        // The far crossing must not lie behind the origin: along -5 with half 1 gives -4, a miss.
        return along + half >= 0 && distance <= within;
    }
}
