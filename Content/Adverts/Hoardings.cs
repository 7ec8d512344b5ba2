/*
 * Builds ten advert hoardings in two groups of five, both inactive at first, and hands the groups
 * to an AdvertExperimentController. Each hoarding joins a wooden stand, drawn by Stand, with a
 * poster on a canvas in the world. The controller comes last because it needs both groups.
 */
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>Posters along the road, for the groups of players that see more adverts than others.</summary>
public static class Hoardings
{
    public static SceneObject Build(Workshop workshop) => new("Hoardings")
    {
        new SceneObject("Five adverts", active: false)
        {
            // The second group adds five more instead of repeating these, so ten are in sight only
            // with both groups active.
            Hoarding(3, -34.8f, "wave", Teal, workshop), Hoarding(12, -34.8f, "bed", Violet, workshop), Hoarding(24, -34.8f, "phone", Orange, workshop),
            Hoarding(36, -34.8f, "dumb-bell", Blue, workshop), Hoarding(47, -34.8f, "paint", Yellow, workshop),
        }.As(out var five),
        new SceneObject("Ten adverts", active: false)
        {
            Hoarding(-12, -46, "cactus", Yellow, workshop), Hoarding(0, -46, "video", Red, workshop), Hoarding(12, -46, "boat", Blue, workshop),
            Hoarding(24, -46, "gift", Teal, workshop), Hoarding(36, -46, "glove", Violet, workshop),
        }.As(out var ten),
        new AdvertExperimentController { fiveAdsPlacements = five, tenAdsPlacements = ten },
    };

    private static SceneObject Hoarding(float x, float z, string icon, Colour colour, Workshop workshop) => new("Hoarding", At.Point(x, 0, z, 45))
    {
        workshop.Moving("Hoarding", (spot, _) => Stand(spot)),
        new SceneObject("Poster", At.Point(0, 2.3f, -.13f))
        {
            new Box("Paper", Rect.Centre(3.4f, 2.1f))
            {
                new Canvas { mode = CanvasMode.World, canBeHidden = true }, new Picture { colour = colour, takesPointers = false }, Shapes.Icon(icon, Rect.Centre(1.8f, 1.8f)),
            },
        },
    };

    private static void Stand(Spot spot)
    {
        foreach (var x in (ReadOnlySpan<float>)[-1.3f, 1.3f])
            spot.At(x, 0, .1f).Box(.18f, 1.4f, .18f, Wood, 0);
        // The poster's paper is .15 smaller than this board on each side. At -.13 it lies .03 in
        // front of the board's face at -.1, so the two don't flicker into each other.
        spot.At(0, 1.1f, 0).Box(3.7f, 2.4f, .2f, Cream, .05f);
    }
}
