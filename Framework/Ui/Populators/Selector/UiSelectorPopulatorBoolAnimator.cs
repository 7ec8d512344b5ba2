/*
 * On a change of the selector's state, looks up the matching entry, reports the state as started,
 * then writes that entry's bool values to one animator. A parameter that the new entry does not
 * list keeps its last value.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Sets several bool parameters of one animator for each state.</summary>
public class UiSelectorPopulatorBoolAnimator : UiSelectorPopulator
{
    public State[] stateList = [];
    [Needed] public Animator? animator;

    private State? currentState;

    public class State : StateEntry
    {
        public AnimationTrigger[] animatorTriggers = [];
    }

    public class AnimationTrigger : IRecord
    {
        public string parameter = "";
        public bool parameterState;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        // A state without an entry leaves currentState null, so coming back to the earlier entry
        // applies it anew.
        if (currentState is not null && currentState.state == state)
            return;
        currentState = Find(stateList, state);
        if (currentState is null)
            return;
        selectorData.OnStateStarted(currentState.state);
        foreach (var trigger in currentState.animatorTriggers)
            animator.Live?.SetBool(trigger.parameter, trigger.parameterState);
    }
}
