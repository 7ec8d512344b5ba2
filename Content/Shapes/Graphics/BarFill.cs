using Engine;

namespace Content;

/// <summary>What fills a bar, as far as its amount says. While it is shorter than high it stays inside the bar's round end.</summary>
public class BarFill : Picture
{
    public BarFill() => (sprite, takesPointers) = ("bar-fill", false);

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var area = Area;
        var (radius, width) = (area.Height / 2, area.Width * fillAmount);
        if (sprite is not { } shape || fillAmount == 1 && width >= area.Height)
        {
            base.BuildMesh(mesh);
            return;
        }
        if (width <= 0)
            return;
        var height = width >= area.Height ? area.Height : 2 * MathF.Sqrt(Math.Max(2 * radius * width - width * width, 0));
        mesh.Use(shape);
        PictureMesh.Sliced(mesh, new RectArea(area.X, area.Centre.Y - height / 2, width, height), shape, colour, borderScale);
    }
}
