using System.Numerics;

namespace Engine;

/// <summary>
/// Turns what a finger did between two frames into one phase a frame. A press and release within one frame
/// becomes "began" now and "ended" in the next, so that no quick tap gets lost.
/// </summary>
internal sealed class Finger(int id, bool isMouse)
{
    private enum Act
    {
        Press,
        Move,
        Release,
        Cancel,
    }

    private readonly Queue<(Act Act, Vector2 Position)> acts = new();
    private Vector2 position;
    private double changedAt;
    private bool down;

    /// <summary>Where the last act will leave the finger, and whether it will be down.</summary>
    private bool willBeDown;

    public int Id => id;
    public bool Down => down;

    public void Press(Vector2 at)
    {
        if (willBeDown)
            return;
        willBeDown = true;
        acts.Enqueue((Act.Press, at));
    }

    public void Move(Vector2 to)
    {
        if (willBeDown)
            acts.Enqueue((Act.Move, to));
    }

    public void Release(Vector2 at)
    {
        if (!willBeDown)
            return;
        willBeDown = false;
        acts.Enqueue((Act.Release, at));
    }

    /// <summary>Whatever was still to come is forgotten: a press that nobody has seen yet never happened.</summary>
    public void Cancel()
    {
        acts.Clear();
        willBeDown = false;
        if (down)
            acts.Enqueue((Act.Cancel, position));
    }

    public bool Advance(double now, out Touch touch)
    {
        var before = position;
        var phase = TouchPhase.Stationary;
        var seen = down;
        while (acts.TryPeek(out var next))
        {
            if (next.Act == Act.Press)
            {
                // A new press waits until the release before it has had its own frame.
                if (seen)
                    break;
                acts.Dequeue();
                position = before = next.Position;
                phase = TouchPhase.Began;
                down = seen = true;
                break;
            }
            acts.Dequeue();
            position = next.Position;
            if (next.Act == Act.Move)
                continue;
            phase = next.Act == Act.Release ? TouchPhase.Ended : TouchPhase.Cancelled;
            down = false;
            break;
        }
        if (phase == TouchPhase.Stationary && position != before)
            phase = TouchPhase.Moved;
        touch = new Touch(id, phase, position, position - before, now - changedAt, isMouse);
        if (phase == TouchPhase.Began)
            touch = touch with { SecondsSinceChange = 0 };
        if (phase != TouchPhase.Stationary)
            changedAt = now;
        return seen;
    }
}
