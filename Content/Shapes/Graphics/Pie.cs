/*
 * Builds a disc in one mesh: first a fan of triangles for each piece, then a thin ink quad along
 * each border, added last so that it lies over the pieces. Both loops take their angles from the
 * same step and turn them into points through Direction. Fewer than two pieces draw nothing.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A disc of equal pieces with ink lines between them. The first piece looks up, the others follow clockwise.</summary>
public class Pie : Graphic
{
    private const int StepsPerPiece = 12;
    private const float LineWidth = 4;

    public Colour[] pieces = [];

    public Pie() => takesPointers = false;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (pieces.Length < 2 || Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var place = white.MiddlePlace;
        var (centre, radius) = (Area.Centre, Math.Min(Area.Width, Area.Height) / 2);
        var step = MathF.Tau / pieces.Length;
        for (var i = 0; i < pieces.Length; i++)
        {
            // Only the alpha of the graphic's own colour counts here; it fades the piece's colour.
            var paint = (pieces[i] with { A = pieces[i].A * colour.A }).ToBytes();
            var middle = mesh.Add(centre, paint, place);
            for (var part = 0; part <= StepsPerPiece; part++)
            {
                // Half a step back centres the first piece on the upward direction: with four
                // pieces it spans -45 to 45 degrees.
                mesh.Add(centre + Direction((i - .5f + (float)part / StepsPerPiece) * step) * radius, paint, place);
                if (part > 0)
                    mesh.Triangle(middle, middle + part, middle + part + 1);
            }
        }
        for (var i = 0; i < pieces.Length; i++)
        {
            // Half a step on is the border with the next piece, 45 degrees for the first of four.
            var along = Direction((i + .5f) * step);
            var aside = new Vector2(along.Y, -along.X) * LineWidth / 2;
            var corner = mesh.Add(centre - aside, Colours.Ink, place);
            mesh.Add(centre - aside + along * radius, Colours.Ink, place);
            mesh.Add(centre + aside + along * radius, Colours.Ink, place);
            mesh.Add(centre + aside, Colours.Ink, place);
            mesh.Quad(corner, corner + 1, corner + 2, corner + 3);
        }
    }

    private static Vector2 Direction(float clockwise)
    {
        // Sine goes to x and cosine to y, so zero points up and a quarter turn points right.
        var (x, y) = MathF.SinCos(clockwise);
        return new Vector2(x, y);
    }
}
