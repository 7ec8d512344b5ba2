using System.Numerics;
using Engine;

namespace Halvik.Ui;

public class UiTransformPopulator : UiBaseTransformPopulator
{
    /// <summary>Covers the node's rectangle instead of going to its position.</summary>
    public bool moveRectangle;
    public Canvas? canvas;

    /// <summary>Lays everything out before telling the place, so that it is the place of this very frame.</summary>
    public bool forceUpdateCanvases;

    private RectangleValue screenRectangle = null!;

    private BoxTransform Box => (BoxTransform)Transform;

    protected override Vector3 DefaultScreenPosition
    {
        get
        {
            Canvas.UpdateAll();
            return CurrentScreenPosition;
        }
    }

    /// <summary>The element's own rectangle, not its place on the screen.</summary>
    protected virtual RectArea DefaultScreenRectangle => Box.Area;

    protected override Vector3 CurrentScreenPosition
    {
        get => new(Box.GetScreenPosition(canvas), 0);
        set => Box.SetScreenPosition(canvas, new Vector2(value.X, value.Y));
    }

    protected override RectArea CurrentScreenRectangle
    {
        get => Box.GetScreenRectangle(canvas);
        set => Box.SetScreenRectangle(canvas, value);
    }

    protected override void RefreshTransform()
    {
        if (UsesPosition && forceUpdateCanvases)
            Canvas.UpdateAll();
        if (!ignoreMovement && moveRectangle)
            CurrentScreenRectangle = screenRectangle.Value;
        RefreshTransform(!moveRectangle);
    }

    protected override bool Setup()
    {
        if (Transform.Live is not BoxTransform || !base.Setup())
            return false;
        screenRectangle = new RectangleValue(transformData!.screenRectangle, DefaultScreenRectangle);
        return true;
    }

    protected override void OnAnimate()
    {
        base.OnAnimate();
        screenRectangle.UpdateDefault(DefaultScreenRectangle);
    }
}
