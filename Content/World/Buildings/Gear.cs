/*
 * Models each prop straight into the Spot it is given, counting heights up from there. The methods
 * share no state and don't call one another, so their order is free. Trim shades derive from the
 * caller's colour where one is given.
 */
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Crates, barrels, tyres and sandbags: what lies about everywhere on the base.</summary>
public static class Gear
{
    /// <summary>A lying tyre: a thick ring. Large ones show the ground inside.</summary>
    public static void Tyre(Spot spot, Colour colour, float radius = .42f, Colour? inside = null)
    {
        var outline = Outline.Circle(radius, 8);
        // The rings climb to .24, then drop to .04 while narrowing, which hollows out the middle.
        spot.Loft(outline, [new(0, .04f), new(.2f, .02f), new(.24f, radius * .42f), new(.04f, radius * .5f)], colour, inside ?? Colour.Mix(colour, Night, .6f), bevelLight: 1.1f);
    }

    public static void Target(Spot spot, float height = 1.5f)
    {
        spot.At(0, 0, .08f).Block(.14f, height, .12f, DarkWood);
        var face = spot.At(0, height, 0).Leaning(-90);
        face.Cylinder(.72f, .12f, Red, 12, bevel: .03f);
        // The disc is .12 thick, so the painted rings sit at .13 and .14 to stay clear of it and
        // of each other.
        face.Paint(Outline.Circle(.5f, 12), .13f, Cream);
        face.Paint(Outline.Circle(.28f, 10), .14f, Red);
        // The view turns: the back is a board with a cross of battens.
        var back = spot.At(0, height, .02f).Leaning(90);
        back.Cylinder(.7f, .04f, Wood, 12, bevel: .02f);
        back.Paint(Modeller.Rectangle(1.2f, .16f), .05f, DarkWood);
    }

    public static void Sandbags(Spot spot, int count, int rows = 2)
    {
        // Odd rows have one bag fewer and shift by half a bag to bridge the joints: with count 4,
        // row 0 starts at -1.23 and row 1 at -.82.
        for (var row = 0; row < rows; row++)
            for (var i = 0; i < count - row % 2; i++)
            {
                var bag = spot.Vary(Colour.Hex("D9C08A"), .07f);
                spot.At((i - (count - 1) / 2f + row % 2 * .5f) * .82f, row * .34f, 0).Loft(Modeller.Rounded(.84f, .52f, .2f, 1),
                    [new(0, .07f), new(.16f), new(.36f, .1f)], bag, bag.Times(1.1f));
            }
    }

    public static void Crate(Spot spot, Colour colour, float size = 1)
    {
        // Body, lid and straps differ slightly in depth (.95, 1, 1.01), so their faces never
        // coincide.
        spot.Box(1.15f * size, .8f * size, .95f * size, colour, .07f);
        spot.At(0, .8f * size, 0).Block(1.2f * size, .12f * size, 1f * size, colour.Times(1.14f));
        for (var side = -1; side <= 1; side += 2)
            spot.At(side * .36f * size, 0, 0).Block(.12f * size, .83f * size, 1.01f * size, colour.Times(.84f));
    }

    public static void Barrel(Spot spot, Colour colour)
    {
        // The negative insets make the cream band bulge .02 beyond the barrel's side.
        spot.Loft(Outline.Circle(.4f, 9), [new(0, .03f), new(.3f), new(.42f, -.02f, Cream), new(.55f, -.02f, Cream), new(.7f), new(.98f, .03f), new(1f, .1f)], colour, colour.Times(1.12f));
        spot.At(.12f, 1, 0).Cylinder(.08f, .04f, DarkSteel, 6, bevel: 0);
    }
}
