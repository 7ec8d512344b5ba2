using System.Numerics;

namespace Engine;

/// <summary>Rays from the middle of its box to its edges, behind offers and prizes. Turn them slowly for a festive look.</summary>
public class Rays : Graphic
{
    [Stored] private int ownCount = 12;
    [Stored] private float ownTurn;

    /// <summary>All rays are as long as the box is high, and fade away towards their ends.</summary>
    public bool isRound;

    public int count
    {
        get => ownCount;
        set
        {
            if (ownCount == value)
                return;
            ownCount = value;
            MarkVertices();
        }
    }

    /// <summary>In degrees, clockwise.</summary>
    public float turn
    {
        get => ownTurn;
        set
        {
            if (ownTurn == value)
                return;
            ownTurn = value;
            MarkVertices();
        }
    }

    protected override Colour DefaultColour => Colour.White.WithAlpha(.14f);

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var area = Area;
        if (area.Width <= 0 || area.Height <= 0 || Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var (place, paint) = (white.MiddlePlace, colour.ToBytes());
        var middle = mesh.Add(area.Centre, paint, place);
        var step = MathF.PI / Math.Max(1, ownCount);
        if (isRound)
        {
            Fade();
            return;
        }
        for (var i = 0; i < ownCount; i++)
        {
            var from = ownTurn * Angles.ToRadians + 2 * i * step;
            // Where a ray passes a corner of the box, it takes the corner with it.
            var last = Edge(from);
            for (var part = 1; part <= 4; part++)
            {
                var next = Edge(from + step * part / 4);
                if (last.X != next.X && last.Y != next.Y)
                {
                    var corner = new Vector2(Farther(last.X, next.X, area.Centre.X), Farther(last.Y, next.Y, area.Centre.Y));
                    mesh.Triangle(middle, mesh.Add(last, paint, place), mesh.Add(corner, paint, place));
                    last = corner;
                }
                mesh.Triangle(middle, mesh.Add(last, paint, place), mesh.Add(next, paint, place));
                last = next;
            }
        }

        void Fade()
        {
            var end = colour.WithAlpha(0).ToBytes();
            for (var i = 0; i < ownCount; i++)
            {
                var from = ownTurn * Angles.ToRadians + 2 * i * step;
                mesh.Triangle(middle, mesh.Add(Tip(from), end, place), mesh.Add(Tip(from + step), end, place));
            }
        }

        Vector2 Tip(float angle) => area.Centre + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * (area.Height / 2);

        Vector2 Edge(float angle)
        {
            var (x, y) = MathF.SinCos(angle);
            var far = Math.Min(area.Width / 2 / Math.Max(MathF.Abs(x), 1e-6f), area.Height / 2 / Math.Max(MathF.Abs(y), 1e-6f));
            var onSide = area.Width * MathF.Abs(y) < area.Height * MathF.Abs(x);
            // Exactly on the edge, so that two points of one edge are known as such.
            return onSide
                ? new Vector2(x > 0 ? area.X + area.Width : area.X, area.Centre.Y + y * far)
                : new Vector2(area.Centre.X + x * far, y > 0 ? area.Y + area.Height : area.Y);
        }

        static float Farther(float a, float b, float centre) => Math.Abs(a - centre) > Math.Abs(b - centre) ? a : b;
    }
}
