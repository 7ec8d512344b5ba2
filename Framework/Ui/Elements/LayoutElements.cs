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
