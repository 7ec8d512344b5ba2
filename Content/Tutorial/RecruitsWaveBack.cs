/*
 * Answers a touch during the first lesson with waving people and a cheer. FrameHook starts a round
 * only while the list of waving people is empty, and ends it after WaveSeconds, so rounds never
 * overlap.
 */
using Engine;
using Game;

namespace Content;

/// <summary>As long as a new player can only watch, a press is a greeting, and whoever stands about returns it.</summary>
public sealed class RecruitsWaveBack : Component
{
    private const double WaveSeconds = 1.6;

    [Needed] public TutorialController lessons = null!;

    private readonly List<Animator> waving = [];
    private double since;

    protected override void FrameHook()
    {
        if (waving.Count > 0 && Host.Clock.Time - since > WaveSeconds)
            LowerHands();
        // Only a touch that began in this frame counts, and only while the player can't act and
        // sees the world.
        if (waving.Count == 0 && lessons.IsFirstPhase && !lessons.GameManager.InputEnabled && !lessons.GameManager.WorldIsCovered && Host.Input.TouchSpan is [{ Phase: TouchPhase.Began }, ..])
            WaveBack();
    }

    private void WaveBack()
    {
        foreach (var person in Character.charactersRoot.Object.Children)
        {
            // Only people who stand are asked; a wave would break into any other movement.
            if (person.GetBelow<Animator>() is not { Live: { } animator } || !animator.Moment().Is(PersonAnimator.Standing))
                continue;
            animator.SetTrigger(PersonAnimator.Wave);
            waving.Add(animator);
        }
        // Nobody stood about: no cheer, and the empty list lets the next touch try again.
        if (waving.Count == 0)
            return;
        since = Host.Clock.Time;
        Host.Audio.Play("cheer-1", SoundGroups.Effects, .4);
    }

    /// <summary>Whoever was called on meanwhile walks already.</summary>
    private void LowerHands()
    {
        foreach (var animator in waving)
        {
            if (animator.Live is { } still && still.Moment().Is(Clips.Wave.Name))
                still.SetTrigger(PersonAnimator.Idle);
        }
        waving.Clear();
    }
}
