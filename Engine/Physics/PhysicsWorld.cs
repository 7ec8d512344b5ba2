using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Hears who comes into a trigger box and who leaves it. Also heard by disabled components.</summary>
public interface ITriggerListener
{
    void TriggerEntered(BoxCollider box, SphereCollider visitor);

    void TriggerLeft(BoxCollider box, SphereCollider visitor);
}

/// <summary>Rays, trigger boxes and simple falling bodies.</summary>
public sealed class PhysicsWorld
{
    private const float CellSize = 8;
    private const int Side = 64;

    /// <summary>A trigger box as it stands in this frame.</summary>
    private struct Zone
    {
        public BoxCollider Box;
        public Matrix4x4 ToLocal;
        public Vector3 Half, Scale;
    }

    private readonly record struct Visit(SphereCollider Visitor, BoxCollider Box, bool Enters);

    private readonly List<Collider> colliders = [];
    private readonly List<SphereCollider> spheres = [];
    private readonly List<BoxCollider> boxes = [];
    private readonly List<Body> bodies = [];

    // The zones by place: a ground cell leads to the first link of a chain. Far away cells share entries, which only costs a test.
    private readonly int[] cells = new int[Side * Side];
    private readonly List<(int Zone, int Next)> links = [];
    private readonly List<Zone> zones = [];
    private readonly List<Visit> visits = [];
    private readonly Stack<List<ITriggerListener>> free = new();
    private int told;

    public static readonly Vector3 Gravity = new(0, -9.81f, 0);

    /// <summary>The nearest hit. Rays see what was moved in this frame.</summary>
    public bool Cast(in Ray ray, out RayHit hit, float within = float.PositiveInfinity, uint layers = uint.MaxValue)
    {
        hit = default;
        Collider? found = null;
        foreach (var collider in colliders)
        {
            if (!IsSeen(collider, layers) || !collider.Cast(ray, within, out var distance) || (distance == within && found != null))
                continue;
            found = collider;
            within = distance;
        }
        if (found == null)
            return false;
        hit = new RayHit(found, ray.At(within), within);
        return true;
    }

    /// <summary>All hits, the nearest first.</summary>
    public void CastAll(in Ray ray, List<RayHit> hits, float within = float.PositiveInfinity, uint layers = uint.MaxValue)
    {
        hits.Clear();
        foreach (var collider in colliders)
        {
            if (IsSeen(collider, layers) && collider.Cast(ray, within, out var distance))
                hits.Add(new RayHit(collider, ray.At(distance), distance));
        }
        hits.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
    }

    private static bool IsSeen(Collider collider, uint layers) => collider.ActiveAndEnabled && (layers >> collider.Object.Layer & 1) != 0;

    /// <summary>One fixed step of everything that falls.</summary>
    internal void Step()
    {
        for (var i = bodies.Count - 1; i >= 0; i--)
        {
            if (i < bodies.Count && bodies[i].ActiveAndEnabled)
                bodies[i].Advance((float)Clock.StepDelta);
        }
    }

    /// <summary>Finds out who came and went since the last frame, then tells the listeners: they may do as they like.</summary>
    internal void ReportTriggers()
    {
        LayOutZones();
        foreach (var sphere in spheres)
        {
            if (sphere.ActiveAndEnabled && zones.Count > 0)
                FindVisits(sphere);
            else if (sphere.Inside.Count > 0)
                LeaveAll(sphere);
        }
        for (told = 0; told < visits.Count;)
            Tell(visits[told++]);
        visits.Clear();
        told = 0;
    }

    private void LayOutZones()
    {
        zones.Clear();
        links.Clear();
        Array.Fill(cells, -1);
        foreach (var box in boxes)
        {
            if (!box.isTrigger || !box.ActiveAndEnabled || !Matrix4x4.Invert(box.Transform.Matrix, out var toLocal))
                continue;
            var world = box.Transform.Matrix;
            var scale = new Vector3(
                new Vector3(world.M11, world.M12, world.M13).Length(), new Vector3(world.M21, world.M22, world.M23).Length(), new Vector3(world.M31, world.M32, world.M33).Length());
            var bounds = box.Bounds;
            int minX = Cell(bounds.Minimum.X), maxX = Math.Min(minX + Side - 1, Cell(bounds.Maximum.X));
            int minZ = Cell(bounds.Minimum.Z), maxZ = Math.Min(minZ + Side - 1, Cell(bounds.Maximum.Z));
            for (var z = minZ; z <= maxZ; z++)
            {
                for (var x = minX; x <= maxX; x++)
                {
                    ref var first = ref cells[(z & (Side - 1)) * Side + (x & (Side - 1))];
                    links.Add((zones.Count, first));
                    first = links.Count - 1;
                }
            }
            zones.Add(new Zone { Box = box, ToLocal = toLocal, Half = box.size / 2, Scale = scale });
        }
    }

    private void FindVisits(SphereCollider sphere)
    {
        var middle = sphere.Middle;
        var radius = sphere.WorldRadius;
        var inside = sphere.Inside;
        var known = inside.Count;
        var still = 0;
        int minX = Cell(middle.X - radius), maxX = Cell(middle.X + radius), minZ = Cell(middle.Z - radius), maxZ = Cell(middle.Z + radius);
        for (var z = minZ; z <= maxZ; z++)
        {
            for (var x = minX; x <= maxX; x++)
            {
                for (var link = cells[(z & (Side - 1)) * Side + (x & (Side - 1))]; link >= 0; link = links[link].Next)
                {
                    ref readonly var zone = ref CollectionsMarshal.AsSpan(zones)[links[link].Zone];
                    if (!BoxCollider.Touches(zone.ToLocal, zone.Scale, zone.Box.centre, zone.Half, middle, radius))
                        continue;
                    var at = inside.IndexOf(zone.Box);
                    if (at < 0)
                    {
                        inside.Add(zone.Box);
                        visits.Add(new Visit(sphere, zone.Box, true));
                    }
                    else if (at >= still && at < known)
                    {
                        // Those confirmed move to the front; what remains between them and the new ones has been left.
                        (inside[at], inside[still]) = (inside[still], inside[at]);
                        still++;
                    }
                }
            }
        }
        for (var i = known - 1; i >= still; i--)
        {
            visits.Add(new Visit(sphere, inside[i], false));
            inside.RemoveAt(i);
        }
    }

    private void LeaveAll(SphereCollider sphere)
    {
        foreach (var box in sphere.Inside)
            visits.Add(new Visit(sphere, box, false));
        sphere.Inside.Clear();
    }

    private void Tell(in Visit visit)
    {
        // A box that is gone has nobody left to tell; a visitor that is gone was told when it went.
        if (visit.Box.Destroyed || visit.Visitor.Destroyed)
            return;
        // A listener may destroy others, which leads back here: each call has a list of its own.
        var listeners = free.TryPop(out var list) ? list : [];
        var place = visit.Box.Object;
        place.GetAll(listeners);
        while (listeners.Count == 0 && place.Parent.Live is { } above)
        {
            place = above;
            place.GetAll(listeners);
        }
        for (var i = 0; i < listeners.Count; i++)
        {
            try
            {
                if (visit.Enters)
                    listeners[i].TriggerEntered(visit.Box, visit.Visitor);
                else
                    listeners[i].TriggerLeft(visit.Box, visit.Visitor);
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, place.Path, $"{listeners[i].GetType().Name} at a trigger");
            }
        }
        listeners.Clear();
        free.Push(listeners);
    }

    private static int Cell(float place) => (int)MathF.Floor(Math.Clamp(place, -1e6f, 1e6f) / CellSize);

    internal void Add(Collider collider)
    {
        colliders.Add(collider);
        if (collider.Live is SphereCollider sphere)
            spheres.Add(sphere);
        else if (collider.Live is BoxCollider box)
            boxes.Add(box);
    }

    internal void Remove(Collider collider)
    {
        colliders.Remove(collider);
        if (collider.Live is SphereCollider sphere)
        {
            spheres.Remove(sphere);
            // Who is destroyed inside a box leaves it, and is still whole while the listeners hear of it.
            foreach (var box in sphere.Inside)
            {
                // Nobody has heard yet of a visit that still waits to be told.
                if (visits.IndexOf(new Visit(sphere, box, true), told) < 0)
                    Tell(new Visit(sphere, box, false));
            }
            sphere.Inside.Clear();
        }
        else if (collider.Live is BoxCollider box)
        {
            boxes.Remove(box);
        }
    }

    internal void Add(Body body) => bodies.Add(body);

    internal void Remove(Body body) => bodies.Remove(body);
}
