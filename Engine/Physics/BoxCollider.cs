/*
 * Models a box given by a centre and size in local space and placed by its object's transform.
 * Contains and Cast carry the query into local space with the inverted matrix, where the box lies
 * along the axes; Bounds and Footprint carry the box out into the world instead. The hooks enter
 * it in Host.Physics and, if it blocks the way, in Host.Navigation, and take it out again at the
 * end.
 */
using System.Numerics;

namespace Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 centre;
    public Vector3 size = Vector3.One;

    /// <summary>Reports whoever comes in or goes out to the <see cref="ITriggerListener"/>s of its object, or of the nearest object above that has any.</summary>
    public bool isTrigger;

    /// <summary>People walk round it.</summary>
    public bool blocksWay;

    /// <summary>For boxes that exist only for the walkable ground and are switched off when the scene starts.</summary>
    public bool blocksWayWhenOff;

    public override Bounds Bounds
    {
        get
        {
            var world = Transform.Matrix;
            var half = size / 2;
            // The matrix rows are the box's axes in the world. Their absolute parts, each times
            // its half size, add up to half the enclosing box: a 2 by 2 by 2 box turned 45 degrees
            // about Y reaches 0.71 + 0.71 = 1.41 along X.
            var reach = Vector3.Abs(new Vector3(world.M11, world.M12, world.M13)) * half.X
                + Vector3.Abs(new Vector3(world.M21, world.M22, world.M23)) * half.Y
                + Vector3.Abs(new Vector3(world.M31, world.M32, world.M33)) * half.Z;
            return new Bounds(Vector3.Transform(centre, world), reach * 2);
        }
    }

    internal NavBlocker Footprint
    {
        get
        {
            var world = Transform.Matrix;
            var middle = Vector3.Transform(centre, world);
            var along = new Vector2(world.M11, world.M13);
            var across = new Vector2(world.M31, world.M33);
            var width = along.Length();
            // An X axis that stands upright has no length on the ground, so UnitX stands in for a
            // division by zero.
            return new NavBlocker(new Vector2(middle.X, middle.Z), new Vector2(width * size.X, across.Length() * size.Z) / 2, width > 0 ? along / width : Vector2.UnitX);
        }
    }

    public override bool Contains(Vector3 point)
    {
        if (!Matrix4x4.Invert(Transform.Matrix, out var toLocal))
            return false;
        return new Bounds(centre, size).Contains(Vector3.Transform(point, toLocal));
    }

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        distance = 0;
        if (!Matrix4x4.Invert(Transform.Matrix, out var toLocal))
            return false;
        // The direction keeps its local length, so distances along it stay those of the world.
        var from = Vector3.Transform(ray.Origin, toLocal) - centre;
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        // Starting at 0 gives an origin inside the box distance 0; starting at the limit rejects
        // boxes that begin beyond it.
        float enter = 0, leave = within;
        for (var axis = 0; axis < 3; axis++)
        {
            var half = size[axis] / 2;
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half)
                    return false;
                continue;
            }
            float a = (-half - from[axis]) / way[axis], b = (half - from[axis]) / way[axis];
            enter = MathF.Max(enter, MathF.Min(a, b));
            leave = MathF.Min(leave, MathF.Max(a, b));
            if (enter > leave)
                return false;
        }
        distance = enter;
        return true;
    }

    protected override void CreateHook()
    {
        base.CreateHook();
        if (blocksWay)
            Host.Navigation.Add(this);
    }

    protected override void EnableHook() => Host.Navigation.LookAgain();

    protected override void DisableHook() => Host.Navigation.LookAgain();

    protected override void DestroyHook()
    {
        base.DestroyHook();
        Host.Navigation.Remove(this);
    }

    /// <summary>Whether a sphere reaches into the box.</summary>
    internal static bool Touches(in Matrix4x4 toLocal, Vector3 scale, Vector3 centre, Vector3 half, Vector3 point, float radius)
    {
        var local = Vector3.Transform(point, toLocal) - centre;
        // What is left after clamping is the local gap to the nearest point of the box, zero
        // inside; the scale turns it into world units to match the radius.
        var outside = (local - Vector3.Clamp(local, -half, half)) * scale;
        return outside.LengthSquared() <= radius * radius;
    }
}
