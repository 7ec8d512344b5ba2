using Engine;

namespace Game;

/// <summary>Holds whoever plays this state, or lets him go.</summary>
public class PauseNavmeshAgentStateBehaviour(bool pauseAgent) : StateBehaviour
{
    public override void Entered(Animator animator)
    {
        if (animator.Object.Get<NavAgent>().Live is not { } agent)
            return;
        agent.Stopped = animator.Object.Get<Character>().Live is { IsVisible: false } || pauseAgent;
    }
}
