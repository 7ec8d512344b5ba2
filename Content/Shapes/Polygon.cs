using System.Numerics;
using Engine;

namespace Content;

/// <summary>A flat shape without dents. Its corners are parts of its box, counted from the upper left one.</summary>
public class Polygon : Graphic
{
    public Vector2[] corners = [];

    public Polygon() => takesPointers = false;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (corners.Length < 3 || Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var place = new Vector2(white.OuterPlace.X + white.OuterPlace.Z, white.OuterPlace.Y + white.OuterPlace.W) / 2;
        var paint = colour.ToBytes();
        var area = Area;
        var first = mesh.Count;
        foreach (var corner in corners)
            mesh.Add(area.Minimum + new Vector2(corner.X, 1 - corner.Y) * area.Size, paint, place);
        for (var i = 2; i < corners.Length; i++)
            mesh.Triangle(first, first + i - 1, first + i);
    }
}
