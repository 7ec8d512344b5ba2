/*
 * Sends the agent to the current goal at the start, and on to the next whenever distanceThing or
 * less remains; goals needs at least one entry.
 */
using Engine;

namespace Game;

/// <summary>Walks from goal to goal, for ever.</summary>
public class MoveToMultiple : Component
{
    public float distanceThing = .1f;
    public Transform[] goals = [];
    public int currentGoal;

    private NavAgent agent = null!;

    protected override void StartHook()
    {
        agent = Object.Get<NavAgent>()!;
        agent.Destination = goals[currentGoal].Position;
    }

    protected override void FrameHook()
    {
        if (agent.RemainingDistance > distanceThing)
            return;
        // After the last comes the first: with 3 goals, 2 leads to 0.
        currentGoal = (currentGoal + 1) % goals.Length;
        agent.Destination = goals[currentGoal].Position;
    }
}
