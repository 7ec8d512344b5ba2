using System.Numerics;
using Engine;

namespace Content;

/// <summary>Somewhere people are sent to. It decides what they do there and where they go next.</summary>
public interface IDestination
{
    void HasArrived(Extra person);
}

/// <summary>One of the crowd that brings the base to life. It walks where it is sent and says when it is there.</summary>
public sealed class Extra : Component
{
    private NavAgent agent = null!;
    private Animator animator = null!;
    private Figure figure = null!;
    private IDestination? destination;
    private Vector3 place;
    private float facing, delay;
    private bool isTurning, isOnTheWay;

    /// <summary>How many lots are still ahead of it.</summary>
    public int TrainingsLeft { get; set; }

    public NavAgent Agent => agent;
    public Animator Animator => animator;
    public Figure Figure => figure;

    /// <summary>Has reached the place it was last sent to.</summary>
    public bool IsThere { get; private set; } = true;

    /// <summary>Walks to a place, after a pause if wanted, and turns the way people look there.</summary>
    public void Send(Vector3 to, float yaw, IDestination host, float afterSeconds = 0)
    {
        place = to;
        facing = yaw;
        destination = host;
        IsThere = false;
        delay = afterSeconds;
        isOnTheWay = isTurning = false;
    }

    /// <summary>Stands there at once.</summary>
    public void Put(Vector3 at, float yaw)
    {
        IsThere = true;
        isTurning = false;
        agent.ClearPath();
        Transform.Position = at;
        Transform.EulerAngles = new(0, yaw, 0);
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
        if (IsThere)
        {
            if (isTurning)
                Turn();
            return;
        }
        if (!isOnTheWay)
        {
            delay -= Host.Clock.DeltaF;
            if (delay > 0)
                return;
            isOnTheWay = true;
            agent.Destination = place;
            return;
        }
        // A way that has just become invalid counts as done for the agent, but not for us.
        if (agent.PathStale || !agent.HasArrived && !(agent.PathPartial && agent.Velocity == default))
            return;
        IsThere = isTurning = true;
        destination!.HasArrived(this);
    }

    private void Turn()
    {
        var turn = Angles.Difference(Transform.EulerAngles.Y, facing);
        isTurning = MathF.Abs(turn) > .5f;
        Transform.EulerAngles = new(0, Transform.EulerAngles.Y + turn * Math.Clamp(9 * Host.Clock.DeltaF, 0, 1), 0);
    }
}
