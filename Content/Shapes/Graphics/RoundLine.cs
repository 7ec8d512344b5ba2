/*
 * Lays pairs of points, outer then inner, along the four corner arcs and joins each pair to the
 * next with a quad. The straight sides need no points of their own: they are the quads between the
 * last pair of one corner and the first of the next.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A line along the inner edge of its box, with round corners.</summary>
public class RoundLine : Graphic
{
    private const int StepsPerCorner = 6;

    public float width = 4, radius = 16;

    public RoundLine() => takesPointers = false;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var (area, paint, place) = (Area, colour.ToBytes(), white.MiddlePlace);
        var first = mesh.Count;
        for (var corner = 0; corner < 4; corner++)
        {
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var centre = area.Centre + side * (area.Size / 2 - new Vector2(radius));
            for (var step = 0; step <= StepsPerCorner; step++)
            {
                var (up, across) = MathF.SinCos((corner + (float)step / StepsPerCorner) * MathF.PI / 2);
                mesh.Add(centre + new Vector2(across, up) * radius, paint, place);
                // Both arcs share a centre, so the line is equally thick all round: radius 16 and
                // width 4 put the inner arc at 12.
                mesh.Add(centre + new Vector2(across, up) * (radius - width), paint, place);
            }
        }
        var count = mesh.Count - first;
        for (var i = 0; i < count; i += 2)
        {
            // Four corners of seven pairs make 56 points, so the pair at 54 wraps round to 0 and
            // closes the ring.
            var next = (i + 2) % count;
            mesh.Quad(first + i, first + i + 1, first + next + 1, first + next);
        }
    }
}
