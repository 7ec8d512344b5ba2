using System.Numerics;

namespace Engine;

/// <summary>A point of a path, below the path's object. The tangent says where it leads and how far the curve reaches; roll leans it, in degrees.</summary>
public record struct Waypoint(Vector3 Position, Vector3 Tangent = default, float Roll = 0);

/// <summary>A smooth line through points, for vehicles, queues, marching blocks and cameras. Everything is asked by the distance from its start.</summary>
public sealed class WaypointPath : Component
{
    private const int StepsPerPart = 24;

    public Waypoint[] points = [];

    /// <summary>Leads from the last point back to the first.</summary>
    public bool looped;

    private Waypoint[]? measured;
    private bool measuredLoop;
    private float[] lengths = [];

    /// <summary>Points whose tangents make the smoothest line through these places.</summary>
    public static Waypoint[] Through(bool looped, params ReadOnlySpan<Vector3> places)
    {
        var points = new Waypoint[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var before = places[looped ? (i + places.Length - 1) % places.Length : Math.Max(0, i - 1)];
            var after = places[looped ? (i + 1) % places.Length : Math.Min(places.Length - 1, i + 1)];
            // A third of the way to the nearer neighbour keeps narrow bends round.
            var reach = MathF.Min(Distance(places[i], before), Distance(places[i], after)) / 3;
            var way = after - before;
            points[i] = new Waypoint(places[i], way == default ? default : Vector3.Normalize(way) * reach);
        }
        return points;

        static float Distance(Vector3 a, Vector3 b) => a == b ? float.MaxValue : Vector3.Distance(a, b);
    }

    private int Parts => points.Length < 2 ? 0 : looped ? points.Length : points.Length - 1;

    public float Length
    {
        get
        {
            Measure();
            return lengths.Length == 0 ? 0 : lengths[^1];
        }
    }

    /// <summary>The distance brought onto the path: round a loop, or held at the ends.</summary>
    public float OnPath(float distance)
    {
        var length = Length;
        if (length <= 0)
            return 0;
        if (!looped)
            return Math.Clamp(distance, 0, length);
        distance %= length;
        return distance < 0 ? distance + length : distance;
    }

    /// <summary>The place in the world.</summary>
    public Vector3 PlaceAt(float distance)
    {
        Find(distance, out var part, out var t);
        return Transform.ToWorld(Place(part, t));
    }

    /// <summary>Looks along the path, leaning as its points say.</summary>
    public Quaternion TurnAt(float distance)
    {
        Find(distance, out var part, out var t);
        if (points.Length == 0)
            return Transform.Rotation;
        var (a, b) = Ends(part);
        return Transform.Rotation * Angles.Towards(Direction(part, t)) * Angles.Turn(0, 0, a.Roll + (b.Roll - a.Roll) * t);
    }

    private void Measure()
    {
        if (ReferenceEquals(measured, points) && measuredLoop == looped)
            return;
        measured = points;
        measuredLoop = looped;
        lengths = Parts == 0 ? [] : new float[Parts * StepsPerPart + 1];
        var last = Parts == 0 ? default : Place(0, 0);
        for (var i = 1; i < lengths.Length; i++)
        {
            var place = Place((i - 1) / StepsPerPart, ((i - 1) % StepsPerPart + 1) / (float)StepsPerPart);
            lengths[i] = lengths[i - 1] + Vector3.Distance(last, place);
            last = place;
        }
    }

    private void Find(float distance, out int part, out float t)
    {
        distance = OnPath(distance);
        (part, t) = (0, 0);
        if (lengths.Length == 0)
            return;
        var at = Array.BinarySearch(lengths, distance);
        if (at < 0)
            at = ~at - 1;
        at = Math.Clamp(at, 0, lengths.Length - 2);
        var step = lengths[at + 1] - lengths[at];
        part = at / StepsPerPart;
        t = (at % StepsPerPart + (step > 0 ? (distance - lengths[at]) / step : 0)) / StepsPerPart;
    }

    private (Waypoint A, Waypoint B) Ends(int part) => (points[part], points[(part + 1) % points.Length]);

    private Vector3 Place(int part, float t)
    {
        if (points.Length == 0)
            return default;
        var (a, b) = Ends(part);
        if (points.Length == 1)
            return a.Position;
        var u = 1 - t;
        return u * u * u * a.Position + 3 * u * u * t * (a.Position + a.Tangent) + 3 * u * t * t * (b.Position - b.Tangent) + t * t * t * b.Position;
    }

    private Vector3 Direction(int part, float t)
    {
        var (a, b) = Ends(part);
        Vector3 c = a.Position + a.Tangent, d = b.Position - b.Tangent;
        var u = 1 - t;
        var way = u * u * (c - a.Position) + 2 * u * t * (d - c) + t * t * (b.Position - d);
        if (way.LengthSquared() > 1e-8f)
            return way;
        return b.Position != a.Position ? b.Position - a.Position : a.Tangent != default ? a.Tangent : Vector3.UnitZ;
    }
}
