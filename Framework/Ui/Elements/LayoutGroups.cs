/*
 * Rows, columns and grids that work out their spacing, cells or padding from a reference box or
 * from the shape of the screen. The scaled groups multiply their unscaled fields by
 * ReferenceScale.Of, both when measuring and late in each frame. The results overwrite the
 * inherited spacing, cellSize and padding, so change the unscaled fields instead. The groups that
 * follow the screen choose their cells or direction from Host.Device.ScreenSize.
 */
using System.Numerics;
using Engine;

namespace Halvik.Ui;

/// <summary>A row whose spacing grows with a reference box.</summary>
public class ScaledHorizontalLayoutGroup : HorizontalGroup
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public float unscaledSpacing;

    protected override void MeasureAlong(int axis)
    {
        // Refreshed ahead of the base, which measures with it; the other axis reuses the value.
        if (axis == 0)
            spacing = WantedSpacing;
        base.MeasureAlong(axis);
    }

    protected override void LateFrameHook() => spacing = WantedSpacing;

    /// <summary>
    /// An unscaled spacing of 10 at a scale of 1.5 gives 15.
    /// </summary>
    private float WantedSpacing => unscaledSpacing * ReferenceScale.Of(referenceTransform, mode, targetSize);
}

/// <summary>A column whose spacing grows with a reference box.</summary>
public class ScaledVerticalLayoutGroup : VerticalGroup
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public float unscaledSpacing;

    protected override void MeasureAlong(int axis)
    {
        // Axis 0 refreshes the spacing although a column uses it along axis 1, so it is ready if
        // the axes are measured in order.
        if (axis == 0)
            spacing = WantedSpacing;
        base.MeasureAlong(axis);
    }

    protected override void LateFrameHook() => spacing = WantedSpacing;

    private float WantedSpacing => unscaledSpacing * ReferenceScale.Of(referenceTransform, mode, targetSize);
}

/// <summary>Cells that grow with a reference box.</summary>
public class ScaledGridLayoutGroup : GridGroup
{
    public BoxTransform? referenceTransform;
    public ReferenceScaling mode;
    public float targetSize = 1;
    public Vector2 unscaledCellSize = new(100);
    public Vector2 unscaledSpacing;

    protected override void MeasureAlong(int axis)
    {
        // Cells have a width and a height, so both axes refresh them before measuring.
        Scale();
        base.MeasureAlong(axis);
    }

    protected override void LateFrameHook() => Scale();

    private void Scale()
    {
        var scale = ReferenceScale.Of(referenceTransform, mode, targetSize);
        (cellSize, spacing) = (unscaledCellSize * scale, unscaledSpacing * scale);
    }
}

/// <summary>A grid with other cells in portrait than in landscape.</summary>
public class HalvikGridLayoutGroup : GridGroup
{
    /// <summary>
    /// Default leaves cellSize and spacing as they were set; Orientation overwrites them in Setup.
    /// </summary>
    public Mode mode;
    public Vector2 portraitCellSize = new(100), landscapeCellSize = new(100);
    public Vector2 portraitSpacing, landscapeSpacing;

    public enum Mode
    {
        Default = 0,
        Orientation = 1,
    }

    protected override void EnableHook()
    {
        // Comes before the base, so that the group is switched on with the right cells.
        Setup();
        base.EnableHook();
    }

    protected override void LateFrameHook() => Setup();

    private void Setup()
    {
        // A square screen counts as portrait, because landscape needs X to be strictly larger.
        if (mode == Mode.Orientation)
            (cellSize, spacing) = Host.Device.ScreenSize is var screen && screen.X > screen.Y ? (landscapeCellSize, landscapeSpacing) : (portraitCellSize, portraitSpacing);
    }
}

/// <summary>A row or a column, also one that turns with the screen.</summary>
public class HalvikLayoutGroup : LineGroup
{
    public Mode mode;
    public int priority;

    /// <summary>
    /// The direction of the last measurement, against which LateFrameHook notices that the screen
    /// has turned.
    /// </summary>
    private bool shownUpright;

    public enum Mode
    {
        Vertical = 0,
        Horizontal = 1,
        /// <summary>Upright on an upright screen, lying on a lying one.</summary>
        VerticalUnrotated = 2,
        /// <summary>
        /// The opposite: a row on an upright screen, a column on a lying one. At 1080 by 1920,
        /// Upright is false here and true for VerticalUnrotated.
        /// </summary>
        HorizontalUnrotated = 3,
    }

    public override int LayoutPriority => priority;

    private bool Upright => mode switch
    {
        Mode.Vertical => true,
        Mode.Horizontal => false,
        Mode.VerticalUnrotated => ScreenIsUpright,
        Mode.HorizontalUnrotated => !ScreenIsUpright,
        _ => throw new NotImplementedException($"There is no layout mode {(int)mode}."),
    };

    /// <summary>
    /// A square screen counts as upright.
    /// </summary>
    private static bool ScreenIsUpright => Host.Device.ScreenSize is var screen && screen.Y >= screen.X;

    protected override void MeasureAlong(int axis) => MeasureLine(axis, shownUpright = Upright);
    protected override void PlaceAlong(int axis) => PlaceLine(axis, Upright);

    protected override void LateFrameHook()
    {
        // Compares by number, so modes that turn with the screen must stay at 2 or above.
        // Measuring anew updates shownUpright, which ends the marking.
        if (mode >= Mode.VerticalUnrotated && Upright != shownUpright)
            MarkLayout();
    }
}

/// <summary>Also scales its spacing and padding with a reference box.</summary>
public class ScaledHalvikLayoutGroup : HalvikLayoutGroup
{
    public float unscaledSpacing;
    public Padding unscaledPadding;
    public ReferenceScaling scaleMode;
    public BoxTransform? referenceTransform;
    public float targetSize = 1;

    protected override void MeasureAlong(int axis)
    {
        if (axis == 0)
            Scale();
        base.MeasureAlong(axis);
    }

    protected override void LateFrameHook()
    {
        // The base still has to run, as it watches for a turned screen.
        base.LateFrameHook();
        Scale();
    }

    private void Scale()
    {
        var scale = ReferenceScale.Of(referenceTransform, scaleMode, targetSize);
        spacing = unscaledSpacing * scale;
        // Padding takes whole numbers, while spacing keeps its fraction.
        padding = new Padding(Whole(unscaledPadding.Left), Whole(unscaledPadding.Top), Whole(unscaledPadding.Right), Whole(unscaledPadding.Bottom));

        // Halves go to the even neighbour: a side of 5 at a scale of 1.5 is 7.5 and becomes 8, but
        // at .5 it is 2.5 and becomes 2.
        int Whole(int side) => (int)MathF.Round(side * scale);
    }
}
