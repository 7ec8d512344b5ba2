using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>As large as its largest child. Its own sizes are the least it takes.</summary>
public class EncapsulatingLayoutElement : LayoutElement
{
    /// <summary>The most that children can ask for; without a limit below 0.</summary>
    public float maximumWidth = -1, maximumHeight = -1;

    /// <summary>Seconds in which it follows a change of size; 0 follows at once.</summary>
    public float smoothResizeDuration;

    // Width and height of the largest child, and what of it shows by now.
    private Vector2 largestPreferred, largestMinimum, shownPreferred, shownMinimum;
    private float smoothTimer;
    private bool hasMeasured;

    public bool SmoothResize => smoothResizeDuration > 0;

    public override float minimumWidth { get => Math.Max(base.minimumWidth, shownMinimum.X); set => base.minimumWidth = value; }
    public override float minimumHeight { get => Math.Max(base.minimumHeight, shownMinimum.Y); set => base.minimumHeight = value; }
    public override float preferredWidth { get => Math.Max(base.preferredWidth, shownPreferred.X); set => base.preferredWidth = value; }
    public override float preferredHeight { get => Math.Max(base.preferredHeight, shownPreferred.Y); set => base.preferredHeight = value; }

    /// <summary>Measures now instead of late in the frame.</summary>
    public void ForceRefresh(bool forceLayoutRebuild)
    {
        if (forceLayoutRebuild && Transform.Live is BoxTransform box)
            box.LayoutNow();
        Refresh(0);
    }

    protected override void EnableHook()
    {
        base.EnableHook();
        hasMeasured = false;
        Refresh(0);
    }

    protected override void LateFrameHook() => Refresh((float)Host.Clock.UnscaledDelta);

    private void Refresh(float seconds)
    {
        Measure(out var preferred, out var minimum);
        if (preferred != largestPreferred || minimum != largestMinimum || !hasMeasured)
        {
            (largestPreferred, largestMinimum) = (preferred, minimum);
            // A change on the way goes on with the running time.
            if (smoothTimer >= smoothResizeDuration)
                smoothTimer = 0;
        }
        if (shownPreferred == largestPreferred && shownMinimum == largestMinimum)
        {
            hasMeasured = true;
            return;
        }
        smoothTimer = Math.Min(smoothTimer + seconds, smoothResizeDuration);
        // Nobody saw the size before the first one.
        var share = SmoothResize && hasMeasured ? smoothTimer / smoothResizeDuration : 1;
        hasMeasured = true;
        shownPreferred = share >= 1 ? largestPreferred : Vector2.Lerp(shownPreferred, largestPreferred, share);
        shownMinimum = share >= 1 ? largestMinimum : Vector2.Lerp(shownMinimum, largestMinimum, share);
        MarkLayout();
    }

    private void Measure(out Vector2 preferred, out Vector2 minimum)
    {
        preferred = minimum = default;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (!children[i].Active || FirstOf(children[i]).Live is not { } wishes || wishes.Live is LayoutElement { ignoresLayout: true })
                continue;
            LayoutSizes across = wishes.SizesAlong(0), upright = wishes.SizesAlong(1);
            preferred.X = Larger(preferred.X, across.Preferred, maximumWidth);
            var height = wishes.Live is HalvikTextMeshPro text ? text.GetPreferredHeight(preferred.X) : upright.Preferred;
            preferred.Y = Larger(preferred.Y, height, maximumHeight);
            minimum.X = Larger(minimum.X, across.Minimum, maximumWidth);
            minimum.Y = Larger(minimum.Y, upright.Minimum, maximumHeight);
        }
    }

    /// <summary>What has the highest priority on a child; of equals the first.</summary>
    private static ILayoutSizes? FirstOf(SceneObject child)
    {
        ILayoutSizes? first = null;
        var highest = int.MinValue;
        var parts = child.Components;
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i].Live is ILayoutSizes wishes && parts[i].ActiveAndEnabled && wishes.LayoutPriority > highest)
                (first, highest) = (wishes, wishes.LayoutPriority);
        }
        return first;
    }

    private static float Larger(float one, float other, float most) => most > 0 ? Math.Min(Math.Max(one, other), most) : Math.Max(one, other);
}
