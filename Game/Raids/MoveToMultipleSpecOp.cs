/*
 * Sends a figure round an endless loop: walk to a random goal, trigger the animation named after
 * that goal's object, stay for 3 to 10 seconds. Enabling starts the loop and disabling ends it.
 * There must be at least one goal, as SelectDestination indexes into the array.
 */
using System.Collections;
using Engine;

namespace Game;

/// <summary>Strolls from place to place. On arrival he does what the place is named after.</summary>
public class MoveToMultipleSpecOp : Component
{
    private const string Walk = "walk";
    private const float ShortestStaySeconds = 3, LongestStaySeconds = 10;
    private const double LooksEvery = .4;

    public float distanceThing = .1f;
    public Transform[] goals = [];
    [Needed] public Animator? animator;
    [Needed] public NavAgent? agent;
    public int currentGoal;

    private Routine? stroll;

    protected override void EnableHook()
    {
        stroll?.Stop();
        stroll = Run(Stroll());
    }

    protected override void DisableHook() => StopRoutines();

    private IEnumerator Stroll()
    {
        while (true)
        {
            SelectDestination();
            // Waits once before the first look, so the distance isn't read in the same moment as
            // the destination is set.
            do
                yield return LooksEvery;
            while (agent!.RemainingDistance > distanceThing);
            animator!.SetTrigger(goals[currentGoal].Object.Name);
            yield return (double)Chance.Range(ShortestStaySeconds, LongestStaySeconds);
        }
    }

    public void SelectDestination()
    {
        currentGoal = Chance.Range(0, goals.Length);
        agent!.Destination = goals[currentGoal].Position;
        animator!.SetTrigger(Walk);
    }
}
