using Engine;

namespace Content;

/// <summary>The way up comes to rest with a whole tier below the names, or at one of its ends.</summary>
public sealed class TierScroll : ScrollView
{
    private const float PullsASecond = 14;

    protected override void LateFrameHook()
    {
        base.LateFrameHook();
        if (IsDragged || Velocity.Y != 0)
            return;
        var rest = Rest();
        if (rest == 0)
            return;
        var part = Math.Abs(rest) < .5f ? 1 : 1 - MathF.Exp(-PullsASecond * (float)Host.Clock.UnscaledDelta);
        MoveContent(content.BoxTransform.AnchoredPosition + new System.Numerics.Vector2(0, rest * part));
    }

    /// <summary>How far it has to rise to the nearest place of rest.</summary>
    private float Rest()
    {
        var (view, all) = (View.Area, ContentBounds);
        // Down there one sees its upper end, up there its lower one.
        var (lowest, highest) = (view.Maximum.Y - all.Maximum.Y, view.Y - all.Y);
        if (lowest >= highest)
            return 0;
        var best = Math.Abs(lowest) < Math.Abs(highest) ? lowest : highest;
        var tiers = content.Children;
        for (var i = 0; i < tiers.Count; i++)
        {
            var tier = (BoxTransform)tiers[i].Transform;
            var rise = lowest + content.BoxTransform.Area.Maximum.Y - tier.LocalPosition.Y - tier.Area.Maximum.Y;
            if (Math.Abs(rise) < Math.Abs(best) && rise > lowest && rise < highest)
                best = rise;
        }
        return best;
    }
}
