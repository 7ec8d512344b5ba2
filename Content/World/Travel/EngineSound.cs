using System.Numerics;
using Engine;

namespace Content;

/// <summary>The engine of whatever it is put on: it idles low, and rises with the speed.</summary>
public sealed class EngineSound : SoundSource
{
    /// <summary>Units a second at which the engine is at its highest.</summary>
    public float fastest = 14;

    public double idlePitch = .85, fullPitch = 1.2;

    /// <summary>How loud it is while standing; 0 for those that are switched off at the quay.</summary>
    public double idleVolume = .2;

    private Vector3 before;
    private float effort;

    public EngineSound()
    {
        loop = true;
        volume = 0;
    }

    protected override void EnableHook()
    {
        before = Transform.Position;
        effort = 0;
        Play();
    }

    protected override void LateFrameHook()
    {
        var here = Transform.Position;
        var seconds = Host.Clock.DeltaF;
        if (seconds > 0)
        {
            // A jump back to the start of the way is no effort.
            var speed = MathF.Min(Vector3.Distance(here, before) / seconds, fastest);
            effort += (speed / fastest - effort) * MathF.Min(1, seconds * 3);
        }
        before = here;
        pitch = idlePitch + (fullPitch - idlePitch) * effort;
        volume = idleVolume + (.35 - idleVolume) * Math.Min(1, effort * 3);
        base.LateFrameHook();
    }
}
