/*
 * Plays the sounds that go with the tutorial. Each frame it reads the current tutorial state and
 * compares it with the one it last reacted to; a change plays sounds chosen by the state's id.
 * Footsteps of the first recruit run beside this, as long as a state is live, and keep their own
 * clock.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A short call with each new step.</summary>
public sealed class SergeantVoice : Component
{
    private static readonly string[] calls = ["drill-call-1", "drill-call-2", "drill-call-3", "drill-call-4", "drill-call-5"], steps = ["step-1", "step-2", "step-3", "step-4"];

    [Needed] public TutorialController lessons = null!;

    private const double StepSeconds = .34;

    private TutorialState? heard;
    private int next;
    private double lastStep;

    protected override void FrameHook()
    {
        var step = lessons.enabled ? lessons.CurrentPhase.Live?.CurrentState : null;
        // Stands before the comparison, because a frame without a change returns there and would
        // never reach the footsteps.
        if (step.Live is not null)
            HearSteps();
        if (step == heard)
            return;
        heard = step;
        // Asked before the guard below, which drops each id that begins with "quiet_".
        if (step.Live?.id == "quiet_pay")
            Host.Audio.Play("cheer-2", SoundGroups.Effects, .6);
        if (step.Live is not { } now || now.id.StartsWith("quiet_", StringComparison.Ordinal))
            return;
        switch (now.id)
        {
            case "welcome":
                Host.Audio.Play("whistle-1", SoundGroups.Effects, .6);
                Host.Audio.Play("bus-horn", SoundGroups.Effects, .5);
                break;
            case "first_bus": Host.Audio.Play("cheer-1", SoundGroups.Effects, .5); break;
            // The calls take turns: after the fifth, 5 % 5 leads back to the first.
            default: Host.Audio.Play(calls[next++ % calls.Length], SoundGroups.Effects, .5); break;
        }
    }

    /// <summary>The view walks with the first recruit, so he is heard, too.</summary>
    private void HearSteps()
    {
        if (Host.Clock.Time - lastStep < StepSeconds || lessons.GameManager.FirstCharacter.Live is not { } first || first.Object.Get<NavAgent>() is not { Live: { Velocity: var speed } } || speed.LengthSquared() < 1)
            return;
        lastStep = Host.Clock.Time;
        Host.Audio.Play(steps[Chance.Look(0, steps.Length)], SoundGroups.Effects, .35);
    }
}
