/*
 * Shows one line of text at a time for all stations. Say places it and starts the countdown,
 * FrameHook runs that down, and Rises derives height, size and fade from what is left. A new call
 * replaces words still on show.
 */
using System.Numerics;
using Engine;

namespace Content.ProvingGround;

/// <summary>Words that rise where something has just happened, and fade.</summary>
public sealed class Shout : Component
{
    private const float Seconds = 1.8f, Height = 1.6f, Rise = 1.2f, Pop = .12f;

    [Needed] public WorldText words = null!;

    private float left;

    public static SceneObject Build(out Shout shout) => new("Shout", new At(default, Angles.Turn(Yard.Slant, 0), Vector3.One))
    {
        new Box("Words", Rect.Centre(12, 2.6f), active: false)
        {
            new WorldText { text = "", size = 1.15f, smallest = .5f, weight = Weight.Bold, swollen = true, colour = Colour.White, align = Align.Centre }.As(out var words),
        },
        new Shout { words = words }.As(out shout),
    };

    public void Say(string text, Vector3 place)
    {
        (words.text, left, words.Object.Active) = (text, Seconds, true);
        Transform.Position = place + new Vector3(0, Height, 0);
        Rises();
    }

    protected override void FrameHook()
    {
        if (left <= 0)
            return;
        left -= (float)Host.Clock.Delta;
        // Hides only the box with the words; this component sits above it.
        words.Object.Active = left > 0;
        Rises();
    }

    private void Rises()
    {
        // Runs from 0 to 1. The rise slows towards its end, full size comes after .13 seconds, and
        // fading starts at two thirds, 1.2 seconds in.
        var part = 1 - left / Seconds;
        words.Transform.LocalPosition = new(0, Rise * part * (2 - part), 0);
        words.Transform.LocalScale = new(Math.Min(1, .4f + part / Pop));
        words.colour = Colour.White.WithAlpha(Math.Clamp(3 * (1 - part), 0, 1));
    }
}
