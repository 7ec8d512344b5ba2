using System.Numerics;

namespace Engine;

/// <summary>Walks its object over the ground to a destination, round whatever blocks the way. Agents never push one another.</summary>
public sealed class NavAgent : Component, IListed
{
    /// <summary>Units a second.</summary>
    public float speed = 3.5f;

    /// <summary>How quickly full speed is reached, and lost before the end of the way.</summary>
    public float acceleration = 18;

    /// <summary>Degrees a second.</summary>
    public float turnSpeed = 600;

    /// <summary>So near to its end, a way counts as done.</summary>
    public float stoppingDistance = .1f;

    /// <summary>Off while somebody else places the object.</summary>
    public bool movesObject = true;

    /// <summary>Off while somebody else turns the object.</summary>
    public bool turnsObject = true;

    int IListed.ListPlace { get; set; } = -1;

    /// <summary>The animator whose steps keep pace with the ground.</summary>
    internal Animator? Feet;

    private readonly List<Vector2> corners = [];
    private Vector3 destination;
    private Vector2 goal, place, ahead;
    private int next;
    private float toNext, beyondNext, pace, yaw, heading;
    private bool hasPath, pending, complete, lost, saidLost, isTurning;
    private int plannedOn, moves;
    private Transform transform = null!;

    /// <summary>Setting the same destination again costs nothing while the way is valid, so send people as often as you like.</summary>
    public Vector3 Destination
    {
        get => hasPath ? destination : Transform.Position;
        set
        {
            if (!float.IsFinite(value.X + value.Z))
            {
                Host.Log.Warning($"{Object.Path} was sent to {value}, which is no place. It keeps its way.");
                return;
            }
            if (hasPath && value == destination && !PathStale)
                return;
            destination = value;
            goal = new Vector2(value.X, value.Z);
            hasPath = pending = true;
        }
    }

    /// <summary>Stands still and keeps its way for later.</summary>
    public bool Stopped { get; set; }

    /// <summary>Lets something pass. A flag of its own, so that whoever stops people for good is not undone.</summary>
    public bool GivesWay { get; set; }

    /// <summary>Exactly zero when standing.</summary>
    public Vector3 Velocity { get; private set; }

    /// <summary>Length of the velocity.</summary>
    public float Pace => pace;

    public bool HasPath => hasPath;

    /// <summary>The way is asked for and found later in this frame, or in the next if very many people ask at once.</summary>
    public bool PathPending => pending;

    /// <summary>The ground has changed since this way was found. A new one is on its way.</summary>
    public bool PathStale => hasPath && !pending && plannedOn != Host.Navigation.GroundVersion;

    /// <summary>The destination cannot be reached; the way leads to the nearest place that can.</summary>
    public bool PathPartial => hasPath && !pending && !complete;

    /// <summary>Along the way, as of the last step; infinite while the way is not known.</summary>
    public float RemainingDistance => !hasPath ? 0 : pending || lost ? float.PositiveInfinity : toNext + beyondNext;

    /// <summary>True without a way too. A partial way never counts as arrived.</summary>
    public bool HasArrived => !hasPath || PathStale || (!pending && complete && RemainingDistance <= stoppingDistance);

    /// <summary>The way ahead, for debug views and for whoever wants to know where people go.</summary>
    public IReadOnlyList<Vector2> Corners => corners;

    public void ClearPath()
    {
        hasPath = pending = false;
        Stand();
    }

    /// <summary>Puts the object on the free ground nearest to the place and forgets the way. False: there is none within 2 units, and nothing has changed.</summary>
    public bool WarpTo(Vector3 where)
    {
        if (!Host.Navigation.Nearest(where, 2, out var free))
            return false;
        ClearPath();
        Transform.Position = free;
        return true;
    }

    protected override void CreateHook()
    {
        transform = Transform;
        Host.Navigation.Add(this);
    }

    protected override void DestroyHook() => Host.Navigation.Remove(this);

    internal bool WantsPlan => pending || (hasPath && plannedOn != Host.Navigation.GroundVersion);

    internal void Plan(NavMesh mesh)
    {
        pending = false;
        plannedOn = mesh.Version;
        Remember(Ground(Transform.Position));
        lost = !mesh.FindWay(place, goal, corners, out complete);
        next = 1;
        toNext = beyondNext = 0;
        if (lost)
        {
            if (!saidLost)
                Host.Log.Warning($"{Object.Path} finds no free ground to walk on and stays where it is.");
            saidLost = true;
            return;
        }
        if (corners.Count > 1)
            toNext = Vector2.Distance(place, corners[1]);
        for (var i = 2; i < corners.Count; i++)
            beyondNext += Vector2.Distance(corners[i - 1], corners[i]);
        Face();
    }

    internal void Walk(float seconds)
    {
        if (!hasPath || Stopped || GivesWay || !movesObject || lost)
        {
            Stand();
            return;
        }
        if (seconds <= 0 || pending)
            return;

        var here = place;
        if (WasMoved())
        {
            // Somebody else has moved the object: the old way may lead through a wall from here.
            pending = true;
            return;
        }

        var left = toNext + beyondNext;
        // Well inside the stopping distance, so that having arrived is never a matter of rounding.
        var rest = left - stoppingDistance * .5f;
        if (rest <= 0)
        {
            Stand();
            return;
        }
        var brake = MathF.Sqrt(2 * acceleration * rest) + .2f;
        var wanted = MathF.Min(MathF.Min(speed, brake), pace + acceleration * seconds);
        // Written so that a speed that is no number makes him stand, until it is one again.
        SetPace(wanted > 0 ? wanted : 0);
        var reach = MathF.Min(pace * seconds, left);
        // Corners are looked at only when one is passed: in a crowd, every object left alone counts.
        if (reach >= toNext)
            reach = PassCorners(reach, ref here);
        here += ahead * reach;
        toNext -= reach;
        Velocity = new Vector3(ahead.X * pace, 0, ahead.Y * pace);
        transform.Position = new Vector3(here.X, 0, here.Y);
        if (isTurning && turnsObject)
            TurnBy(turnSpeed * seconds);
        Remember(here);
    }

    /// <summary>Says how far to go on from the last corner passed.</summary>
    private float PassCorners(float reach, ref Vector2 here)
    {
        while (reach >= toNext)
        {
            here = corners[next];
            reach -= toNext;
            if (++next == corners.Count)
            {
                toNext = beyondNext = 0;
                return 0;
            }
            toNext = Vector2.Distance(here, corners[next]);
            beyondNext = next == corners.Count - 1 ? 0 : MathF.Max(0, beyondNext - toNext);
        }
        Face();
        return reach;
    }

    private void Stand()
    {
        if (pace == 0 && Velocity == default)
            return;
        SetPace(0);
        Velocity = default;
    }

    private void SetPace(float newPace)
    {
        if (pace == newPace)
            return;
        pace = newPace;
        Feet.Live?.PaceHasChanged(newPace);
    }

    private void Face()
    {
        if (next >= corners.Count)
            return;
        var way = corners[next] - (next > 0 && corners[next - 1] != corners[next] ? corners[next - 1] : place);
        if (way == default)
            return;
        ahead = Vector2.Normalize(way);
        heading = MathF.Atan2(ahead.X, ahead.Y) * Angles.ToDegrees;
        yaw = Transform.EulerAngles.Y;
        isTurning = true;
    }

    private void TurnBy(float most)
    {
        var turn = MathF.IEEERemainder(heading - yaw, 360);
        isTurning = MathF.Abs(turn) > most;
        yaw = isTurning ? yaw + MathF.CopySign(most, turn) : heading;
        Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * Angles.ToRadians);
    }

    /// <summary>By more than a turned parent's rounding. Nearly always nobody has touched the object, and its place in the world need not be worked out.</summary>
    private bool WasMoved() => transform.Moves != moves && Vector2.DistanceSquared(Ground(transform.Position), place) > 1e-4f;

    private void Remember(Vector2 here)
    {
        place = here;
        moves = transform.Moves;
    }

    private static Vector2 Ground(Vector3 position) => new(position.X, position.Z);
}
