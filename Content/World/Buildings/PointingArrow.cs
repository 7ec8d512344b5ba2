using Engine;

namespace Content;

/// <summary>Bounces over a place that wants to be tapped, and turns its face to the view.</summary>
public static class PointingArrow
{
    private const float LeansBack = 42;

    public static SceneObject Build(float height, float size, PointerRank rank, Workshop workshop) => new("Bounce", At.Point(0, height, 0))
    {
        new ArrowBounce { rank = rank },
        new SceneObject("Leaning") { new FacesView(), new SceneObject("Blade", new(default, Angles.Turn(LeansBack, 0), new(size))) { workshop.Moving("Leaning arrow", (spot, _) => Blade(spot)) }.On(Layers.Pointers) },
    };

    /// <summary>Golden, with an ink edge all round.</summary>
    private static void Blade(Spot spot)
    {
        Face(0, .17f, Colours.Ink);
        Face(-.03f, 0, Colours.Gold);

        void Face(float depth, float edge, Colour colour)
        {
            // Head and shaft, from the tip upwards.
            spot.Triangle(new(0, -edge * 1.5f, depth), new(-1.1f - edge * 2.1f, 1.2f + edge, depth), new(1.1f + edge * 2.1f, 1.2f + edge, depth), colour);
            spot.Quad(new(-.45f - edge, 1.1f, depth), new(-.45f - edge, 2.4f + edge, depth), new(.45f + edge, 2.4f + edge, depth), new(.45f + edge, 1.1f, depth), colour);
        }
    }
}
