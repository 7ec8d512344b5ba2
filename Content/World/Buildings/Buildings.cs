using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Parts that houses share. Each stands on a wall that looks towards -z.</summary>
public static class Buildings
{
    /// <summary>A window with a light frame and a streak of sky in the pane.</summary>
    public static void Window(Spot spot, Colour pane, float width = 1.3f, float height = 1.2f)
    {
        spot.At(0, 0, -.03f).Block(width + .26f, height + .24f, .12f, Cream);
        spot.At(0, .12f, -.08f).Block(width, height, .1f, pane);
        spot.Quad(new(-width * .36f, .2f, -.14f), new(-width * .06f, height, -.14f), new(width * .14f, height, -.14f), new(-width * .16f, .2f, -.14f), pane.Times(1.2f));
        spot.At(0, -.1f, -.12f).Block(width + .4f, .12f, .26f, Cream.Times(.96f));
    }

    public static void Door(Spot spot, Colour colour, float width = 1.3f)
    {
        spot.At(0, 0, -.04f).Block(width + .3f, 2.45f, .14f, Cream);
        spot.At(0, 0, -.1f).Block(width, 2.25f, .12f, colour);
        spot.At(width * .3f, 1.05f, -.18f).Block(.12f, .12f, .1f, Yellow);
        spot.At(0, 1.4f, -.13f).Block(width * .55f, .55f, .12f, Night);
        spot.At(0, 0, -.4f).Box(width + .6f, .16f, .8f, Stone, .05f);
    }
}
