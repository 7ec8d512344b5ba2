/*
 * Makes a tier's disc swell once, with a burst and a sound, when its check point reports
 * IsReached. Hop sets the time left, and FrameHook counts it down in unscaled time.
 */
using System.Numerics;
using Engine;
using Game;

namespace Content;

/// <summary>The disc of a tier hops when the line reaches it.</summary>
public sealed class TierHop : Component
{
    private const double Lasts = .35;
    private const float Swells = .4f;

    [Needed] public SeasonalPassTierCheckPoint step = null!;
    [Needed] public Box disc = null!;
    [Needed] public SpriteBurst burst = null!;

    private double left;

    protected override void CreateHook() => step.IsReached += Hop;
    protected override void DestroyHook() => step.IsReached -= Hop;

    private void Hop()
    {
        left = Lasts;
        burst.Play(12);
        Host.Audio.Play("ui-milestone");
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left = Math.Max(left - Host.Clock.UnscaledDelta, 0);
        // The sine is 0 at both ends and 1 halfway, so the disc grows to 1.4 after .175 seconds.
        // Clamping left at 0 makes the last frame restore scale 1.
        disc.Transform.LocalScale = Vector3.One * (1 + Swells * MathF.Sin((float)(left / Lasts) * MathF.PI));
    }
}
