using Engine;

namespace Halvik.Ui;

/// <summary>A picture whose corners become smaller with its box, so that they stay right while it grows.</summary>
public class AutoAdjustImage : Picture
{
    public bool autoPixelsPerUnit;

    public virtual void UpdatePixelsPerUnit()
    {
        var area = Area;
        if (!autoPixelsPerUnit || sprite is not { } shown || area.Width <= 0 || area.Height <= 0)
            return;
        var scale = 1 / Math.Max(1, Math.Max(shown.Size.Y / area.Height, shown.Size.X / area.Width));
        if (scale == borderScale)
            return;
        // It is about to be drawn anyway.
        SkipNext(GraphicMarks.Vertices);
        borderScale = scale;
    }

    public override LayoutSizes SizesAlong(int axis)
    {
        UpdatePixelsPerUnit();
        return base.SizesAlong(axis);
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        UpdatePixelsPerUnit();
        base.BuildMesh(mesh);
    }
}
