/*
 * Shakes its box sideways for .4 seconds, with a sound, when the menu refuses a name.
 */
using Engine;
using Game;

namespace Content;

/// <summary>A name that is refused shakes its board.</summary>
public sealed class RefusedName : Component
{
    private const double Lasts = .4;

    [Needed] public CustomizationMenu menu = null!;

    private double left;

    protected override void CreateHook() => menu.NameIsRefused += Shake;
    protected override void DestroyHook() => menu.NameIsRefused -= Shake;

    private void Shake()
    {
        left = Lasts;
        Host.Audio.Play("ui-cannot-buy");
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        // Three full swings, at most 14 to a side, shrink along with left. Stopping at exactly 0
        // makes the last frame write a position of 0.
        left = Math.Max(left - Host.Clock.UnscaledDelta, 0);
        ((BoxTransform)Transform).AnchoredPosition = new((float)(Math.Sin(left / Lasts * Math.PI * 6) * left / Lasts * 14), 0);
    }
}
