using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>The ring round an offer: it empties with the time, and turns red and pulses at the end. Each new offer slides in from the edge.</summary>
public class OfferClock : Component
{
    private const double Slides = .3;
    private const float Hurries = 5, Swells = .08f;

    private static readonly Vector2 beyondTheEdge = new(-160, 0);

    [Needed] public UiDataStorageNodeTimer time = null!;
    [Needed] public Picture ring = null!;
    [Needed] public Box offer = null!;

    private Colour calm;
    private Vector2 place;
    private float whole, left;

    protected override void StartHook() => (calm, place) = (ring.colour, offer.BoxTransform.AnchoredPosition);

    protected override void FrameHook()
    {
        var remaining = time.TimeRemaining;
        if (remaining > left + 1)
        {
            whole = left = remaining;
            offer.BoxTransform.AnchoredPosition = place + beyondTheEdge;
            Tween.AnchoredPosition(offer.BoxTransform, place, Slides).With(Ease.CubicOut).InRealTime();
        }
        // The timer counts whole seconds; the ring glides between them.
        left = Math.Clamp(left - (float)Host.Clock.UnscaledDelta, Math.Max(remaining - 1, 0), remaining);
        ring.fillAmount = whole > 0 ? left / whole : 0;
        var isLate = left < Hurries;
        ring.colour = isLate ? Colours.Stop : calm;
        var size = isLate ? 1 + Swells * MathF.Abs(MathF.Sin(left * MathF.PI)) : 1;
        offer.Transform.LocalScale = new(size, size, 1);
    }
}
