using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>Takes its proportion from the orientation that the screen has when the fitter is switched on.</summary>
public class HalvikAspectRatioFitter : AspectFitter
{
    public bool followsOrientation;
    public float portraitAspectRatio = 1;
    public float landscapeAspectRatio = 1;

    protected override void EnableHook()
    {
        if (followsOrientation)
            aspect = ScreenFitting.IsLandscape ? landscapeAspectRatio : portraitAspectRatio;
        base.EnableHook();
    }
}

/// <summary>Covers the whole screen, or its safe area, wherever it stands in the tree.</summary>
public class FullScreenTransform : Component
{
    [Needed] public Canvas? canvas;
    public bool useSafeArea;

    protected Canvas? RootCanvas => canvas.Live?.Root;

    protected virtual Vector2 SizeDelta => ScreenRect.Size / RootCanvas!.ScaleFactor;
    protected virtual Vector3 Scale => RootCanvas!.Transform.LocalScale / ParentScale;
    protected Vector3 ParentScale => Object.Parent.Live?.Transform.Scale ?? Vector3.One;

    private RectArea ScreenRect => useSafeArea ? new RectArea(Host.Device.SafeArea.Corner, Host.Device.SafeArea.Size) : RootCanvas!.PixelArea;

    protected override void FrameHook()
    {
        if (RootCanvas.Live is not { mode: CanvasMode.Overlay } || Transform.Live is not BoxTransform box)
            return;
        box.AnchorMinimum = box.AnchorMaximum = box.Pivot = new Vector2(.5f);
        box.Position = new Vector3(ScreenRect.Centre, 0);
        box.SizeDelta = SizeDelta;
        box.LocalRotation = Quaternion.Identity;
        var scale = Scale;
        if (float.IsFinite(scale.X + scale.Y + scale.Z))
            box.LocalScale = scale;
    }
}

/// <summary>Gives what is below it a scale of its own, as a canvas of another reference size would have.</summary>
public class CanvasRescaler : FullScreenTransform
{
    public bool manualSize;
    public CanvasScaling uiScaleMode = CanvasScaling.WithScreen;
    public float scaleFactor = 1;
    public Vector2 referenceResolution = new(1920, 1080);
    public ScreenMatch screenMatchMode = ScreenMatch.Expand;
    public float matchWidthOrHeight;

    protected override Vector2 SizeDelta => manualSize ? ((BoxTransform)Transform).SizeDelta : base.SizeDelta;

    protected override Vector3 Scale => new Vector3(uiScaleMode switch
    {
        CanvasScaling.WithScreen => CanvasScaler.FactorFor(Host.Drawing.ScreenSize, referenceResolution, screenMatchMode, matchWidthOrHeight),
        CanvasScaling.Constant => scaleFactor,
        _ => 1,
    }) / ParentScale;
}

/// <summary>Lets a camera draw only behind a box of the interface.</summary>
public class CameraViewportFitter : Component
{
    [Needed] public BoxTransform? rectTransform;
    [Needed] public Canvas? canvas;
    [Needed] public Camera? targetCamera;

    protected override void StartHook()
    {
        enabled = rectTransform != null && canvas != null && targetCamera != null;
        if (enabled)
            FrameHook();
    }

    protected override void FrameHook()
    {
        var screen = Host.Drawing.ScreenSize;
        if (screen is not { X: > 0, Y: > 0 })
            return;
        var area = rectTransform!.GetScreenRectangle(canvas);
        targetCamera!.area = new Vector4(area.X / screen.X, area.Y / screen.Y, area.Width / screen.X, area.Height / screen.Y);
    }
}

/// <summary>Glides an element to a rectangle of the screen.</summary>
public class RectTransformFollower : Component
{
    public Canvas? canvas;
    [Needed] public BoxTransform? rectTransform;

    /// <summary>Whom to follow; without one, the rectangle counts.</summary>
    public BoxTransform? followTransform;

    /// <summary>The part of the way that is left after a second.</summary>
    public float smoothing = .01f;

    /// <summary>Bends the way to the side.</summary>
    public float displacement;
    public RectArea rectangle;

    protected override void FrameHook()
    {
        if (rectTransform == null)
            return;
        var current = rectTransform.GetScreenRectangle(canvas);
        var goal = followTransform.Live?.GetScreenRectangle(canvas) ?? rectangle;
        var share = Smoothing.Share(smoothing);
        var way = goal.Centre - current.Centre;
        // x and y are crossed on purpose: that bends the way.
        var aside = new Vector2(way.Y, way.X) * displacement * share;
        rectTransform.SetScreenRectangle(canvas, RectArea.Between(
            Vector2.Lerp(current.Minimum + aside, goal.Minimum, share), Vector2.Lerp(current.Maximum + aside, goal.Maximum, share)));
    }
}

internal static class ScreenFitting
{
    public static bool IsLandscape => Host.Drawing.ScreenSize.X > Host.Drawing.ScreenSize.Y;
}
