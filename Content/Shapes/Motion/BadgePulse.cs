/*
 * Takes its rhythm from the shared clock and not from a timer of its own, so badges swell
 * together.
 */
using Engine;

namespace Content;

/// <summary>A badge calls for attention every few seconds.</summary>
public class BadgePulse : Component
{
    private const double SecondsBetweenPulses = 3, PulseSeconds = .4;
    private const float Swells = .15f;

    protected override void FrameHook()
    {
        // Below 1 only in the first 0.4 of every 3 seconds; at 0.2 seconds it is 0.5 and the size
        // peaks at 1.15.
        var part = Host.Clock.Real % SecondsBetweenPulses / PulseSeconds;
        var size = part < 1 ? 1 + Swells * MathF.Sin((float)part * MathF.PI) : 1;
        Transform.LocalScale = new(size, size, 1);
    }
}
