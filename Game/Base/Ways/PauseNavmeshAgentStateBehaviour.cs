using Engine;

namespace Game;

/// <summary>Holds whoever plays this state, or lets him go.</summary>
public class PauseNavmeshAgentStateBehaviour(bool pauseAgent) : StateBehaviour
{
    public override bool HearsFrames => false;

    public override void Entered(Animator animator)
    {
        if (animator.Object.Get<NavAgent>().Live is not { } agent)
            return;
        // Only while training: recruits who have just left the bus are hidden too, but must walk on.
        agent.Stopped = animator.Object.Get<Character>().Live is { IsVisible: false, CurrentState: Character.State.Training } || pauseAgent;
    }
}
