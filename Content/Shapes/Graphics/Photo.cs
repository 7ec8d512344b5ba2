/*
 * Draws a texture as a fan of triangles around the middle of its box, with an arc at each corner.
 * The texture is set through the property, or loaded in CreateHook when a resource is named; a
 * different one marks the vertices as out of date. BuildMesh then works out which part of the
 * texture fits the box and gives each point its place in it.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>A texture with round corners. It covers its whole box; what is too long on one side is cut off.</summary>
public class Photo : Graphic
{
    private const int StepsPerCorner = 6;

    public float radius = 17;

    /// <summary>A texture that comes with the game.</summary>
    public string? resource;

    private Texture? ownTexture;

    public Texture? texture
    {
        get => ownTexture;
        set
        {
            if (ReferenceEquals(ownTexture, value))
                return;
            ownTexture = value;
            MarkVertices();
        }
    }

    public Photo() => takesPointers = false;

    protected override void CreateHook()
    {
        base.CreateHook();
        if (resource is not null)
            texture = Host.Resources.Get<Texture>(resource);
    }

    public override Texture? MainTexture => ownTexture;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var area = Area;
        if (ownTexture is null || area.Width <= 0 || area.Height <= 0)
            return;
        // The larger ratio covers the box on both sides. A texture of 200×100 in a box of 100×100
        // gives a scale of 1 and shows (0.5, 1): the middle half of its width and its full height.
        var scale = Math.Max(area.Width / ownTexture.Size.X, area.Height / ownTexture.Size.Y);
        var shown = area.Size / (ownTexture.Size * scale);
        var paint = colour.ToBytes();
        // Beyond half the shorter side the arcs of neighbouring corners would overlap.
        var round = Math.Min(radius, Math.Min(area.Width, area.Height) / 2);
        var middle = Add(area.Centre);
        for (var corner = 0; corner < 4; corner++)
        {
            // Corners run anticlockwise from the upper right, in step with the quarter turn at
            // which each arc begins.
            var side = new Vector2(corner is 0 or 3 ? 1 : -1, corner < 2 ? 1 : -1);
            var centre = area.Centre + side * (area.Size / 2 - new Vector2(round));
            for (var step = 0; step <= StepsPerCorner; step++)
            {
                var (up, across) = MathF.SinCos((corner + (float)step / StepsPerCorner) * MathF.PI / 2);
                var point = Add(centre + new Vector2(across, up) * round);
                // The first rim point has none before it to form a triangle with; the triangle
                // after the loops closes that gap.
                if (point > middle + 1)
                    mesh.Triangle(middle, point - 1, point);
            }
        }
        mesh.Triangle(middle, mesh.Count - 1, middle + 1);

        int Add(Vector2 point)
        {
            var part = (point - area.Centre) / area.Size * shown;
            // Texture rows count downwards while the box's Y grows upwards, hence the minus.
            return mesh.Add(point, paint, new Vector2(.5f + part.X, .5f - part.Y));
        }
    }
}
