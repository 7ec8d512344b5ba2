using Engine;

namespace Content;

/// <summary>A tier fades as it leaves below the names of both sides, so that nobody sees half a card.</summary>
public sealed class TierFade : Component
{
    private const float Begins = 6, Ends = 44;

    [Needed] public CanvasGroup cards = null!;

    protected override void LateFrameHook()
    {
        var tier = (BoxTransform)Transform;
        var track = tier.ParentBox!;
        var hidden = track.LocalPosition.Y + tier.LocalPosition.Y + tier.Area.Maximum.Y - track.ParentBox!.Area.Maximum.Y;
        cards.alpha = Math.Clamp((Ends - hidden) / (Ends - Begins), 0, 1);
    }
}
