/*
 * Lets a few figures wander between the places below the recruit dialog. Each stroller is either
 * on the way, with a Goal, or resting, with Goal null and Rest counting down. FrameHook switches
 * between the two: the end of a rest picks a place and starts the walk, and arrival starts the
 * place's animation and a new rest.
 */
using Engine;

namespace Content;

/// <summary>A few special forces stroll about beside their house, from place to place.</summary>
public sealed class OffDuty : Component
{
    private const int Number = 7;

    private sealed class Stroller(NavAgent agent, Animator animator)
    {
        public NavAgent Agent => agent;
        public Animator Animator => animator;
        public SceneObject? Goal { get; set; }
        public float Rest { get; set; }
    }

    [Needed] public Crowd? crowd;

    private readonly List<Stroller> strollers = [];
    private IReadOnlyList<SceneObject> places = [];

    protected override void StartHook()
    {
        places = crowd!.Find("SpecOpsRecruitDialog")!.ChildNamed("Places")!.Children;
        foreach (var figure in crowd.Find("Off duty")!.Children.Take(Number))
        {
            figure.Active = true;
            strollers.Add(new Stroller(figure.Get<NavAgent>()!, figure.Get<Animator>()!) { Rest = crowd.Chance.NextSingle() * 9 });
        }
    }

    protected override void FrameHook()
    {
        for (var i = 0; i < strollers.Count; i++)
        {
            var stroller = strollers[i];
            if (stroller.Goal.Live is { } goal)
            {
                // Arrival is not believed while the path is stale, or a walk just ordered could
                // count as finished.
                if (stroller.Agent.PathStale || !stroller.Agent.HasArrived)
                    continue;
                // The name of a place is also the trigger of what is done there, so renaming one
                // in the scene changes the animation asked for.
                stroller.Animator.SetTrigger(goal.Name);
                stroller.Goal = null;
                // From 4 to 12 seconds.
                stroller.Rest = 4 + crowd!.Chance.NextSingle() * 8;
            }
            else if ((stroller.Rest -= Host.Clock.DeltaF) < 0)
            {
                stroller.Goal = places[crowd!.Chance.Next(places.Count)];
                stroller.Agent.Destination = stroller.Goal.Transform.Position;
                stroller.Animator.SetTrigger(Strollers.Walk);
            }
        }
    }
}
