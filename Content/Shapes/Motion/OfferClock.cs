using System.Numerics;
using Engine;
using Halvik.Ui;

namespace Content;

/// <summary>The ring round an offer whose time a node knows. Each new offer slides in from the edge.</summary>
public class OfferClock : TimeRing
{
    private const double Slides = .3;

    private static readonly Vector2 beyondTheEdge = new(-160, 0);

    [Needed] public UiDataStorageNodeTimer time = null!;

    private Vector2 place;
    private float whole, left;

    protected override void StartHook()
    {
        base.StartHook();
        place = offer.BoxTransform.AnchoredPosition;
    }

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
        Show(left, whole);
    }
}
