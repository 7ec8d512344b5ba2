using Engine;

namespace Content;

/// <summary>Waves to and fro, as a pennant does.</summary>
public sealed class Sway : Component
{
    private const float Degrees = 14, Seconds = .9f;

    protected override void FrameHook() => Transform.LocalEulerAngles = new(0, 0, Degrees * MathF.Sin((float)(Host.Clock.Real % Seconds) / Seconds * MathF.Tau));
}
