/*
 * Plays an animation clip when the selector enters a state that has one, either on a clip player
 * or through a single-clip populator. Setup makes the clips known under their names. Refresh looks
 * for a new state, reports its start and hands over the clip. Completion is then found by polling
 * the clip player through playedState, or comes from the clock's event in Follow.
 */
using Engine;

namespace Halvik.Ui;

/// <summary>Plays a clip for each state, and reports when it begins and has finished.</summary>
public class UiSelectorPopulatorAnimation : UiSelectorPopulator, IReportsTransitions
{
    public State[] stateList = [];
    [NeededFor("clip player")] public ClipPlayer? animationObject;
    [NeededFor("clip player")] public UiAnimatePopulatorSingleClip? animateSingleClip;

    /// <summary>Whether the first state plays its clip, too.</summary>
    public bool animateAtStartup = true;

    /// <summary>
    /// currentState is the entry last found, playedState the one whose end on the clip player is
    /// still to be reported.
    /// </summary>
    private State? currentState, playedState;
    private bool hasBegun;

    public class State : StateEntry
    {
        [Needed] public AnimationClip? animation;
    }

    protected override bool Setup()
    {
        // One of the two players is enough; only when both are missing does Setup fail.
        if (!base.Setup() || animationObject == null && animateSingleClip == null)
            return false;
        foreach (var entry in stateList)
        {
            if (entry.animation is not { } clip)
                continue;
            if (animationObject.Live is not { } player)
                animateSingleClip!.AddClip(clip, clip.Name);
            else if (player[clip.Name] is null)
                player.Add(clip);
        }
        return true;
    }

    public override void Refresh()
    {
        var state = selectorData!.CurrentStateString;
        if (currentState is null || currentState.state != state)
        {
            // Read before hasBegun is updated. With animateAtStartup off, a null state and then
            // "a" don't play on the clip player, but the "b" after them does.
            var plays = animateAtStartup || hasBegun;
            hasBegun |= state is not null;
            // Stays null for an unknown state, so the search is repeated on each Refresh until an
            // entry matches.
            currentState = Find(stateList, state);
            if (currentState is { animation: { } clip } shown)
            {
                selectorData.OnStateStarted(shown.state);
                if (animateSingleClip.Live is { } single)
                    Follow(single, shown, clip);
                else if (plays && animationObject!.Play(clip.Name))
                    playedState = shown;
            }
        }
        if (playedState is not { } played || animationObject.Live is { IsPlaying: true })
            return;
        // Cleared first, so each played state is reported once.
        playedState = null;
        selectorData.OnStateComplete(played.state);
    }

    /// <summary>Whoever moves the clock decides when the state is complete: at its next change.</summary>
    private void Follow(UiAnimatePopulatorSingleClip animate, State shown, AnimationClip clip)
    {
        animate.SetClip(clip);
        if (animate.AnimationDataStorageNode.Live is { } clock)
            clock.stateHasChangedEvent += Complete;

        void Complete(bool inconsequential)
        {
            // Removes itself at the first change, so one call of Follow gives at most one report.
            animate.AnimationDataStorageNode!.stateHasChangedEvent -= Complete;
            if (selectorData.Live is { } selector)
                selector.OnStateComplete((currentState ?? shown).state);
        }
    }
}
