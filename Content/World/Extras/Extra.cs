using System.Numerics;
using Engine;

namespace Content;

/// <summary>Somewhere people are sent to. It decides what they do there and where they go next.</summary>
public interface IDestination
{
    void HasArrived(Extra person);
}

/// <summary>One of the crowd that brings the base to life. It walks where it is sent and says when it is there.</summary>
public sealed class Extra : Component, IMetered
{
    /// <summary>Degrees a second, on the spot.</summary>
    private const float FastestTurn = 420;

    private NavAgent agent = null!;
    private Animator animator = null!;
    private Figure figure = null!;
    private IDestination? destination;
    private Vector3 place, from;
    private float facing, facingThere, delay, leap;
    private bool isTurning, isOnTheWay;

    /// <summary>How many lots are still ahead of it.</summary>
    public int TrainingsLeft { get; set; }

    /// <summary>How much of a training is done; less than 0 outside of one.</summary>
    public float Training { get; set; } = -1;

    /// <summary>Seconds until it fires again; 0 or less when it does not.</summary>
    public float UntilShot { get; set; }

    /// <summary>The actor who plays this person while a set piece runs.</summary>
    public Figure? Double { get; set; }

    public float Progress => Shown.Live is null ? -1 : Training;

    /// <summary>Above the head, also of somebody who lies on a mat.</summary>
    public Vector3 MeterPlace
    {
        get
        {
            var shown = Shown.Live ?? figure;
            var above = shown.Above;
            return above with { Y = MathF.Min(above.Y + .35f, shown.Bone(FigurePart.Head).Translation.Y + 2 * shown.scale) };
        }
    }

    private Figure? Shown => figure.visible ? figure : Double.Live is { visible: true } actor ? actor : null;

    public NavAgent Agent => agent;
    public Animator Animator => animator;
    public Figure Figure => figure;

    /// <summary>Where it stands, or will stand.</summary>
    public Vector3 Goal => place;

    /// <summary>Has reached the place it was last sent to.</summary>
    public bool IsThere { get; private set; } = true;

    /// <summary>Walks to a place, after a pause if wanted, and turns the way people look there.</summary>
    public void Send(Vector3 to, float yaw, IDestination host, float afterSeconds = 0)
    {
        place = to;
        facingThere = yaw;
        destination = host;
        IsThere = isOnTheWay = false;
        delay = afterSeconds;
    }

    /// <summary>On the way already, or soon: goes there instead.</summary>
    public void Redirect(Vector3 to, float yaw)
    {
        place = to;
        facingThere = yaw;
        if (isOnTheWay)
            agent.Destination = to;
    }

    /// <summary>Turns on the spot, while it stands.</summary>
    public void Face(float yaw)
    {
        facing = yaw;
        isTurning = true;
    }

    /// <summary>Stands there at once.</summary>
    public void Put(Vector3 at, float yaw)
    {
        IsThere = true;
        isTurning = false;
        place = at;
        agent.ClearPath();
        Transform.Position = at;
        Transform.EulerAngles = new(0, yaw, 0);
    }

    /// <summary>Steps onto a deck and goes wherever it goes.</summary>
    public void Board(SceneObject deck, Vector3 seat, float yaw)
    {
        agent.ClearPath();
        agent.movesObject = false;
        Object.MoveTo(deck);
        from = Transform.LocalPosition;
        place = seat;
        facing = yaw;
        leap = .001f;
    }

    /// <summary>Has been aboard for a while.</summary>
    public void FinishLeap()
    {
        leap = 1;
        Leap();
    }

    /// <summary>Back on the ground, with the rest of the crowd.</summary>
    public void Land(SceneObject crowd)
    {
        leap = 0;
        agent.movesObject = true;
        if (Object.Parent != crowd)
            Object.MoveTo(crowd, keepWorld: false);
    }

    /// <summary>Takes over another person's clothes.</summary>
    public void Wear(Figure look) => (figure.kind, figure.dress, figure.scale) = (look.kind, look.dress, look.scale);

    protected override void CreateHook()
    {
        agent = Object.Get<NavAgent>()!;
        animator = Object.Get<Animator>()!;
        figure = Object.Get<Figure>()!;
    }

    protected override void FrameHook()
    {
        animator.SetBool(PersonAnimator.Walk, agent.Velocity != default);
        if (leap > 0)
        {
            Leap();
            return;
        }
        if (IsThere)
        {
            Turn();
            return;
        }
        if (!isOnTheWay)
        {
            delay -= Host.Clock.DeltaF;
            if (delay > 0)
            {
                Turn();
                return;
            }
            isOnTheWay = true;
            isTurning = false;
            agent.Destination = place;
            return;
        }
        // A way that has just become invalid counts as done for the agent, but not for us.
        if (agent.PathStale || !agent.HasArrived && !(agent.PathPartial && agent.Velocity == default))
            return;
        IsThere = true;
        Face(facingThere);
        destination!.HasArrived(this);
    }

    private void Leap()
    {
        const float seconds = .7f;
        leap = MathF.Min(1, leap + Host.Clock.DeltaF / seconds);
        Transform.LocalPosition = Vector3.Lerp(from, place, leap) + new Vector3(0, MathF.Sin(leap * MathF.PI) * 1.1f, 0);
        if (leap < 1)
            return;
        leap = 0;
        Transform.LocalEulerAngles = new(0, facing, 0);
        isTurning = false;
    }

    private void Turn()
    {
        if (!isTurning)
            return;
        var seconds = Host.Clock.DeltaF;
        var turn = Angles.Difference(Transform.EulerAngles.Y, facing);
        isTurning = MathF.Abs(turn) > .5f;
        var step = Math.Clamp(turn * Math.Clamp(9 * seconds, 0, 1), -FastestTurn * seconds, FastestTurn * seconds);
        Transform.EulerAngles = new(0, Transform.EulerAngles.Y + step, 0);
    }
}
