using Engine;

namespace Content;

/// <summary>The tip of a bubble, pointing at whoever speaks.</summary>
public sealed class BubbleMouth : Graphic
{
    private const float Line = 4;

    public bool up;

    public BubbleMouth() => takesPointers = false;

    /// <summary>For somebody who stands at the left of the bubble.</summary>
    public static Box Left() => Build(Rect.Left(-26, 32, 34), false);

    /// <summary>For somebody above it.</summary>
    /// <param name="right">From the bubble's left edge.</param>
    public static Box Up(float right) => Build(Rect.TopLeft(right, -26, 34, 32), true);

    // Outside of groups, which would arrange it.
    private static Box Build(Rect place, bool up) => new("Mouth", place) { new LayoutElement { ignoresLayout = true }, new BubbleMouth { up = up } };

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (Sprite.White is not { } white)
            return;
        mesh.Use(white);
        var area = Area;
        Triangle(0, Colours.Ink);
        Triangle(Line, Colours.Cream);

        void Triangle(float inside, Colour paint)
        {
            var (bytes, place) = (paint.ToBytes(), white.MiddlePlace);
            var (far, near) = (area.Minimum, area.Maximum);
            var tip = up ? mesh.Add(new(area.Centre.X, near.Y - inside * 2), bytes, place) : mesh.Add(new(far.X + inside * 2, area.Centre.Y), bytes, place);
            mesh.Add(up ? new(far.X + inside, far.Y) : new(near.X, near.Y - inside), bytes, place);
            mesh.Add(up ? new(near.X - inside, far.Y) : new(near.X, far.Y + inside), bytes, place);
            mesh.Triangle(tip, tip + 1, tip + 2);
        }
    }
}
