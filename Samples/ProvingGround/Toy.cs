/*
 * Squashes and stretches its object for .8 seconds after Wobble is called, with swings that shrink
 * as the time left runs out.
 */
using Engine;

namespace Content.ProvingGround;

/// <summary>Whatever stands about and has nothing to do wobbles when it is tapped.</summary>
public sealed class Toy : Component
{
    private const float Seconds = .8f, Depth = .32f, Swings = 3;

    private float left;

    public void Wobble()
    {
        left = Seconds;
        Host.Audio.Play("punch-1", SoundGroups.Effects, .4, position: Transform.Position);
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left = Math.Max(0, left - (float)Host.Clock.Delta);
        var part = left / Seconds;
        // Zero at part 1 and at part 0, so the scale leaves 1 and comes back to it without a jump.
        var squeezed = Depth * part * MathF.Sin((1 - part) * Swings * MathF.Tau);
        Transform.LocalScale = new(1 + squeezed / 2, 1 - squeezed, 1 + squeezed / 2);
    }
}
