/*
 * Gives a leaving regiment its sounds and its note. The event of the RegimentController brings the
 * block to Begin, which keeps it in marching; from then on FrameHook plays the steps wherever the
 * block is. They end when the block is no longer live, or pass to the next one that leaves.
 */
using Engine;
using Game;

namespace Content;

/// <summary>What is heard of a block that marches off: a call, its steps, and now and then a fanfare. A note says what it has earned.</summary>
public sealed class Farewell : Component
{
    private const double SecondsBetweenSteps = .5, SecondsBetweenFanfares = 300;

    [Needed] public RegimentController? parade;

    private Regiment? marching;
    private double nextStep, lastFanfare = double.NegativeInfinity;

    protected override void StartHook() => parade!.RegimentIsLeaving += Begin;

    protected override void DestroyHook()
    {
        if (parade.Live is { } left)
            left.RegimentIsLeaving -= Begin;
    }

    private void Begin(Regiment block)
    {
        marching = block;
        Host.Scenes.Find<GraduatesNote>().Live?.Tell(block.Slots.Count, block.Earned);
        var now = Host.Clock.UnscaledTime;
        nextStep = now + 1;
        Host.Audio.PlayOneOf("drill-call", SoundGroups.Effects, .6, block.Transform.Position, 0);
        if (now - lastFanfare < SecondsBetweenFanfares)
            return;
        lastFanfare = now;
        Host.Audio.Play("stinger-regiment", SoundGroups.Music);
    }

    protected override void FrameHook()
    {
        if (marching.Live is not { } block || Host.Clock.UnscaledTime < nextStep)
            return;
        // Counts on from the planned moment, not from now, so that late frames don't slow the
        // beat.
        nextStep += SecondsBetweenSteps;
        Host.Audio.PlayOneOf("march-step", SoundGroups.Effects, .3, block.Transform.Position);
    }
}
