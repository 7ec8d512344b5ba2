using System.Numerics;
using Engine;

namespace Content;

/// <summary>A flat shape without dents. Its corners are parts of its box, counted from the upper left one.</summary>
public class Polygon : Graphic
{
    private const int ArcSteps = 8;

    public Vector2[] corners = [];

    /// <summary>Radius of the corners that lie in an upper corner of the box, so that it fits into a rounded frame.</summary>
    public float round;

    public Polygon() => takesPointers = false;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (corners.Length < 3 || Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var place = white.MiddlePlace;
        var paint = colour.ToBytes();
        var area = Area;
        var first = mesh.Count;
        foreach (var corner in corners)
        {
            var point = area.Minimum + new Vector2(corner.X, 1 - corner.Y) * area.Size;
            if (round <= 0 || corner.Y > 0 || corner.X is > 0 and < 1)
            {
                mesh.Add(point, paint, place);
                continue;
            }
            var isLeft = corner.X <= 0;
            var centre = point + new Vector2(isLeft ? round : -round, -round);
            for (var i = 0; i <= ArcSteps; i++)
            {
                // From the left side up to the edge, or from there down to the right side.
                var (up, across) = MathF.SinCos((isLeft ? i : ArcSteps - i) * MathF.PI / 2 / ArcSteps);
                mesh.Add(centre + new Vector2(isLeft ? -across : across, up) * round, paint, place);
            }
        }
        for (var i = first + 2; i < mesh.Count; i++)
            mesh.Triangle(first, i - 1, i);
    }
}
