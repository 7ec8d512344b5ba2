using Engine;

namespace Content;

/// <summary>Moves the feet of somebody who belongs to the scenery while he walks.</summary>
public sealed class Walker : Component
{
    private NavAgent agent = null!;
    private Animator animator = null!;
    private bool walks;

    protected override void CreateHook() => (agent, animator) = (Object.Get<NavAgent>()!, Object.Get<Animator>()!);

    protected override void FrameHook()
    {
        if (agent.Pace > 0 != walks)
            animator.SetBool(PersonAnimator.Walk, walks = !walks);
    }
}
