using Engine;

namespace Content;

/// <summary>What fills a bar. While it is shorter than high it stays inside the bar's round end.</summary>
public class BarFill : Picture
{
    public BarFill() => (sprite, takesPointers) = ("bar-fill", false);

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var area = Area;
        if (sprite is not { } shape || area.Width >= area.Height)
        {
            base.BuildMesh(mesh);
            return;
        }
        var (radius, width) = (area.Height / 2, area.Width);
        var height = 2 * MathF.Sqrt(Math.Max(2 * radius * width - width * width, 0));
        mesh.Use(shape);
        PictureMesh.Sliced(mesh, new RectArea(area.X, area.Centre.Y - height / 2, width, height), shape, colour, borderScale);
    }
}
