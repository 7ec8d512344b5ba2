/*
 * Sets a list of animators to the end of given states when a clip starts. The asset copies its
 * list into the playable on first creation, and all the work happens in that one start call, with
 * nothing undone when the clip ends.
 */
using Engine;

namespace Halvik.Timeline;

public sealed class SetAnimatorStatePlayableAsset : PlayableAsset<SetAnimatorStatePlayable>
{
    public List<SetAnimatorStatePlayable.AnimatorState> animatorStates = [];

    protected override SetAnimatorStatePlayable CreatePlayable(Engine.Timeline timeline)
    {
        var playable = new SetAnimatorStatePlayable();
        playable.Setup([.. animatorStates]);
        return playable;
    }
}

/// <summary>Puts people into the last pose of a state, for scenes that begin in the middle of something.</summary>
public sealed class SetAnimatorStatePlayable : PlayableBehaviour
{
    public readonly record struct AnimatorState(Animator? animator, string stateName, int layer = 0, bool setAndDisable = false);

    private AnimatorState[] states = [];

    public void Setup(AnimatorState[] states) => this.states = states;

    protected internal override void OnBehaviourPlay(Engine.Timeline timeline)
    {
        foreach (var state in states)
        {
            if (state.animator.Live is not { } animator)
                continue;
            animator.Object.Active = true;
            animator.Play(state.stateName, 1, state.layer);
            animator.Advance(1);
            // Disabling comes last, once Advance has brought the animator to the pose; from then
            // on it no longer animates the object.
            if (state.setAndDisable)
                animator.enabled = false;
        }
    }
}
