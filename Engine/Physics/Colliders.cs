/*
 * Holds the shapes that physics asks about rays and points, all behind the abstract Collider. Each
 * one registers with Host.Physics when created and leaves it when destroyed; boxes may also join
 * Host.Navigation. Box and mesh take the ray into local space through the inverted matrix, while
 * sphere and ground work in world space. Physics lays out trigger boxes and tests spheres against
 * them with BoxCollider.Touches, keeping the result in SphereCollider.Inside.
 */
using System.Numerics;

namespace Engine;

/// <summary>A shape that rays hit and that enters and leaves trigger boxes. The layer is that of its object.</summary>
public abstract class Collider : Component
{
    /// <summary>In the world, as it stands now.</summary>
    public abstract Bounds Bounds { get; }

    public abstract bool Contains(Vector3 point);

    /// <summary>The first hit within the distance.</summary>
    public abstract bool Cast(in Ray ray, float within, out float distance);

    /// <summary>
    /// An override has to call this base, or rays and triggers will not find the shape.
    /// </summary>
    protected override void CreateHook() => Host.Physics.Add(this);

    protected override void DestroyHook() => Host.Physics.Remove(this);
}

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
            // Sums how far each turned and scaled axis reaches along X, Y and Z, so the result
            // encloses the box at any angle, though not tightly.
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
            // Only the X and Z parts of the axes count, so height is dropped. With an X axis of
            // ground length 2 and size.X 3, the first half extent is 3.
            return new NavBlocker(new Vector2(middle.X, middle.Z), new Vector2(width * size.X, across.Length() * size.Z) / 2, width > 0 ? along / width : Vector2.UnitX);
        }
    }

    public override bool Contains(Vector3 point)
    {
        // A matrix squashed flat, such as by a scale of 0, has no inverse; the box then contains
        // nothing.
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
        // The ray is inside the box where its stretches between all three pairs of faces overlap;
        // enter and leave bound that overlap.
        float enter = 0, leave = within;
        for (var axis = 0; axis < 3; axis++)
        {
            var half = size[axis] / 2;
            // A ray parallel to these faces never crosses them, and dividing would blow up. It
            // misses if it starts outside them; otherwise this axis sets no limit.
            if (MathF.Abs(way[axis]) < 1e-9f)
            {
                if (MathF.Abs(from[axis]) > half)
                    return false;
                continue;
            }
            float a = (-half - from[axis]) / way[axis], b = (half - from[axis]) / way[axis];
            // Which face comes first depends on the direction. From 5 with way -1 and half 1, a is
            // 6 and b is 4, so the ray enters at 4 and leaves at 6.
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
        // Read only here, at creation: changing blocksWay later does not register the box.
        if (blocksWay)
            Host.Navigation.Add(this);
    }

    protected override void EnableHook() => Host.Navigation.LookAgain();

    protected override void DisableHook() => Host.Navigation.LookAgain();

    protected override void DestroyHook()
    {
        base.DestroyHook();
        // Does not ask blocksWay, so a box whose flag was cleared after creation is taken out too.
        Host.Navigation.Remove(this);
    }

    /// <summary>Whether a sphere reaches into the box.</summary>
    internal static bool Touches(in Matrix4x4 toLocal, Vector3 scale, Vector3 centre, Vector3 half, Vector3 point, float radius)
    {
        var local = Vector3.Transform(point, toLocal) - centre;
        // Clamping finds the nearest point of the box. With half 1, scale 2 and local X 1.5, the
        // gap is 0.5 locally and 1 in the world, so a radius of 1 just touches.
        var outside = (local - Vector3.Clamp(local, -half, half)) * scale;
        return outside.LengthSquared() <= radius * radius;
    }
}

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
            // The scale is read from the X axis alone, so the shape stays a sphere whatever Y and
            // Z do.
            return radius * new Vector3(world.M11, world.M12, world.M13).Length();
        }
    }

    public override Bounds Bounds => new(Middle, new Vector3(WorldRadius * 2));

    public override bool Contains(Vector3 point) => Vector3.DistanceSquared(point, Middle) <= WorldRadius * WorldRadius;

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        var toMiddle = Middle - ray.Origin;
        var along = Vector3.Dot(toMiddle, ray.Direction);
        // Squared distance from the middle to the ray's line, by Pythagoras; this holds only
        // because the direction has length 1.
        var aside = toMiddle.LengthSquared() - along * along;
        var r = WorldRadius;
        distance = 0;
        if (aside > r * r)
            return false;
        var half = MathF.Sqrt(r * r - aside);
        // With the middle 5 ahead on the line and radius 1, the hit is at 4. An origin inside
        // would give a negative value, hence 0.
        distance = MathF.Max(0, along - half);
        return along + half >= 0 && distance <= within;
    }
}

/// <summary>The level ground, without end: dragging must not die at the edge of a picture.</summary>
public sealed class GroundCollider : Collider
{
    /// <summary>
    /// Only these bounds end, a million units across; Cast does not consult them.
    /// </summary>
    public override Bounds Bounds => new(Transform.Position, new Vector3(1e6f, 0, 1e6f));

    public override bool Contains(Vector3 point) => point.Y <= Transform.Position.Y;

    public override bool Cast(in Ray ray, float within, out float distance)
    {
        distance = ray.Ground(Transform.Position.Y) is { } point ? Vector3.Distance(ray.Origin, point) : float.PositiveInfinity;
        // The finite test matters when within is infinite: a ray that misses the ground would
        // otherwise pass as infinity <= infinity.
        return float.IsFinite(distance) && distance <= within;
    }
}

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
            // The three bits of the number pick minimum or maximum for X, Y and Z: corner 5 takes
            // maximum X, minimum Y and maximum Z. All eight are needed, since turning can make any
            // of them the outermost.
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
        // Doubles as the nearest hit so far, so each hit shortens the reach for the triangles
        // after it.
        distance = within;
        if (mesh == null || !Matrix4x4.Invert(Transform.Matrix, out var toLocal))
            return false;
        var from = Vector3.Transform(ray.Origin, toLocal);
        var way = Vector3.TransformNormal(ray.Direction, toLocal);
        var hit = false;
        for (var i = 0; i + 2 < mesh.Triangles.Count; i += 3)
        {
            var a = mesh.Vertices[mesh.Triangles[i]].Position;
            var ab = mesh.Vertices[mesh.Triangles[i + 1]].Position - a;
            var ac = mesh.Vertices[mesh.Triangles[i + 2]].Position - a;
            var across = Vector3.Cross(way, ac);
            // Near zero when the ray runs along the triangle's plane or the triangle has no area.
            // The sign tells the side and is not tested, so both sides count.
            var facing = Vector3.Dot(ab, across);
            if (MathF.Abs(facing) < 1e-12f)
                continue;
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
