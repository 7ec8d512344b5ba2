using System.Numerics;
using Engine;
using Halvik.Helper;

namespace Halvik.Ui;

/// <summary>Sizes that are multiplied by something that may change at any time.</summary>
public abstract class FactoredLayoutElement : LayoutElement
{
    private float shownFactor = float.NaN;

    public override float minimumWidth { get => Scaled(base.minimumWidth); set => base.minimumWidth = value; }
    public override float minimumHeight { get => Scaled(base.minimumHeight); set => base.minimumHeight = value; }
    public override float preferredWidth { get => Scaled(base.preferredWidth); set => base.preferredWidth = value; }
    public override float preferredHeight { get => Scaled(base.preferredHeight); set => base.preferredHeight = value; }

    protected abstract float Factor { get; }

    protected virtual float Scaled(float size) => size * Factor;

    protected override void LateFrameHook()
    {
        var factor = Factor;
        if (factor.Equals(shownFactor))
            return;
        shownFactor = factor;
        MarkLayout();
    }
}

/// <summary>Sizes that grow with a reference box.</summary>
public class ScaledLayoutElement : FactoredLayoutElement
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;

    /// <summary>The size of the reference at which nothing is scaled.</summary>
    public float targetSize = 1;

    protected override float Factor => ReferenceScale.Of(referenceTransform, mode, targetSize);
}

/// <summary>Opens and closes over time, and pushes its neighbours along.</summary>
public class ResizableLayoutElement : ScaledLayoutElement
{
    /// <summary>Parts of the whole way in a second.</summary>
    public float moveSpeed = 3;

    private Func<float>? deltaTimeFunction;
    private float expansion, targetExpansion;

    public event Action<float>? ElementHasResized;
    public event Action<float>? ElementIsResizing;

    public bool Active { get; private set; } = true;
    public bool Expanded => targetExpansion == 1;

    public override float flexibleWidth { get => Opened(base.flexibleWidth); set => base.flexibleWidth = value; }
    public override float flexibleHeight { get => Opened(base.flexibleHeight); set => base.flexibleHeight = value; }

    /// <summary>Opens from nothing, also when it was just closing.</summary>
    public void Expand()
    {
        targetExpansion = 1;
        if (expansion == 1)
            return;
        expansion = 0;
        Active = true;
    }

    /// <summary>Closes from where it is.</summary>
    public void Contract()
    {
        targetExpansion = 0;
        Active |= expansion != 0;
    }

    /// <summary>Moves by another clock; none means game time.</summary>
    public void SetDeltaTimeFunction(Func<float>? function) => deltaTimeFunction = function;

    protected override float Scaled(float size) => Opened(base.Scaled(size));

    protected override void FrameHook()
    {
        if (!Active)
            return;
        var step = moveSpeed * (deltaTimeFunction?.Invoke() ?? (float)Host.Clock.Delta);
        var way = targetExpansion - expansion;
        // Without a speed it could never arrive.
        if (MathF.Abs(way) <= step || !(moveSpeed > 0))
            expansion = targetExpansion;
        else
            expansion += MathF.CopySign(step, way);
        MarkLayout();
        if (expansion == targetExpansion)
        {
            Active = false;
            ElementHasResized?.Invoke(targetExpansion);
        }
        else
            ElementIsResizing?.Invoke(expansion);
    }

    private float Opened(float size) => size < 0 ? -1 : size * expansion;
}

/// <summary>Sizes in pixels of the screen, whatever the canvas is scaled by.</summary>
public class PixelLayoutElement : FactoredLayoutElement
{
    public Canvas? canvas;

    protected override float Factor => canvas.Live is { ScaleFactor: > 0 } scaled ? 1 / scaled.ScaleFactor : 1;
}

/// <summary>Sizes in points of 1/160 inch.</summary>
public class PointLayoutElement : PixelLayoutElement
{
    private float devicePointDpi;

    protected override float Factor => devicePointDpi > 0 ? base.Factor * DeviceHelper.ScreenDpi / devicePointDpi : base.Factor;

    protected override void EnableHook()
    {
        devicePointDpi = DeviceHelper.PointDpi;
        base.EnableHook();
    }
}

/// <summary>Keeps free what a notch covers.</summary>
public class IPhoneXNotchLayoutElement : PointLayoutElement
{
    public Placement placement;
    public Orientation orientation;

    public enum Placement
    {
        Top = 0,
        Bottom = 1,
    }

    public enum Orientation
    {
        Portrait = 0,
        Landscape = 1,
    }
}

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
