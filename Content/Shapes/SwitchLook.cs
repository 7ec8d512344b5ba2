/*
 * Follows a toggle while enabled: each change glides the knob and track to the new state in real
 * time, even when the game's clock is slowed or paused.
 */
using Engine;

namespace Content;

/// <summary>Slides the knob of a switch and turns it green or grey.</summary>
public class SwitchLook : Component
{
    private const float Travel = 48;

    [Needed] public Toggle toggle = null!;
    [Needed] public Picture track = null!;
    [Needed] public Box knob = null!;

    protected override void EnableHook()
    {
        toggle.Changed += Slide;
        // Set at once, without a glide, as the toggle may have changed while nothing was
        // listening.
        track.colour = Colour(toggle.isOn);
        knob.BoxTransform.AnchoredPosition = Place(toggle.isOn);
    }

    protected override void DisableHook() => toggle.Changed -= Slide;

    private void Slide(bool on)
    {
        Tween.AnchoredPosition(knob.BoxTransform, Place(on), .18).With(Ease.CubicOut).InRealTime();
        Tween.Colour(track, Colour(on), .18).InRealTime();
    }

    private static Colour Colour(bool on) => on ? Colours.Buy : Colours.Off;
    /// <summary>
    /// On is 46 and off is -2, so the knob travels 48 units.
    /// </summary>
    private static System.Numerics.Vector2 Place(bool on) => new(on ? Travel - 2 : -2, 0);
}
