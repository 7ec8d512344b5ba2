/*
 * Draws a circle at each point of the map's route, all in one mesh. The shadows, 2 larger and 3
 * lower, go in before the first dot, so that none covers a neighbouring dot.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>The dotted way over the sea, from region to region.</summary>
public sealed class RouteDots : Graphic
{
    private const float Radius = 5.6f;

    private static readonly Colour shadow = Colour.Hex("#0E5F9C").WithAlpha(.6f);

    public RouteDots() => takesPointers = false;

    protected override void BuildMesh(MeshBuilder mesh)
    {
        var dot = Sprite.Named("circle")!.ForDensity(2);
        mesh.Use(dot);
        // Route points count down from the map's upper left corner, so this is the top of the area
        // and Y is subtracted from it.
        var corner = new Vector2(Area.X, Area.Y + Area.Height);
        Draw(Radius + 2, 3, shadow);
        Draw(Radius, 0, colour);

        void Draw(float radius, float down, Colour paint)
        {
            foreach (var point in MapPictures.Here.Route)
            {
                var middle = corner + new Vector2(point.X, -point.Y - down);
                PictureMesh.Plain(mesh, new RectArea(middle - new Vector2(radius), new Vector2(radius * 2)), dot, paint);
            }
        }
    }
}
