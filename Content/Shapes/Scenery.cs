/*
 * Builds the title backdrop from nested boxes, back to front, since later children are drawn over
 * earlier ones. Build sets out sky, clouds and land, and Cloud, Barracks and Tree fill their boxes
 * with parts given as fractions of the box, so a part keeps its proportions at other sizes. Flat
 * counts y down from the upper edge, but Puff and Pane go through Rect.Part, which counts up from
 * the lower edge.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>The painted bay behind the title: sky with rays, clouds, hills, two barracks and trees.</summary>
public static class Scenery
{
    private static readonly Colour
        high = Colour.Hex("#1B8AEE"), low = Colour.Hex("#A9D8F8"), hill = Colour.Hex("#7DC6AE"), farGrass = Colour.Hex("#8CCB57"), grass = Colour.Hex("#7AB445"),
        wall = Colour.Hex("#F4E4C3"), side = Colour.Hex("#CBBDA3"), window = Colour.Hex("#4BA3DC"), leaves = Colour.Hex("#37AD5B"), shade = Colour.Hex("#2B8E4A");

    /// <summary>
    /// The land is 360 units high. The far grass must follow the hills to cover their feet at .34.
    /// The near grass peaks at .5, which is 180 units up, so barracks and trees, standing 186 to
    /// 224 units up, keep their feet clear of it. BoxMask clips the 2600-unit square of rays to the
    /// sky.
    /// </summary>
    public static Box Build() => new("Scenery")
    {
        new Picture { material = ElementMaterials.Gradient(high, low), takesPointers = false },
        new Box("Sky") { new BoxMask(), new Box("Rays", Rect.Centre(2600, 2600, y: 60)) { new Rays { count = 14, turn = 6, colour = Colour.White.WithAlpha(.3f), takesPointers = false } } },
        Cloud(Rect.TopLeft(10, 46, 230, 110)), Cloud(Rect.TopRight(28, 8, 260, 124)), Cloud(Rect.TopLeft(-26, 282, 172, 80)), Cloud(Rect.TopRight(178, 249, 160, 76)),
        new Box("Land", Rect.Bottom(360))
        {
            Flat(hill, new(0, .34f), new(.12f, 0), new(.3f, .34f)), Flat(hill, new(.16f, .34f), new(.48f, .1f), new(.84f, .34f)), Flat(hill, new(.7f, .34f), new(.9f, 0), new(1, .14f), new(1, .34f)),
            Flat(farGrass, new(0, .32f), new(.5f, .27f), new(1, .34f), new(1, 1), new(0, 1)),
            Barracks(Rect.BottomCentre(258, 110, 218, -430), Colour.Hex("#E2574C")), Barracks(Rect.BottomCentre(258, 110, 224, 442), Colour.Hex("#3D8FD1")),
            Tree(-602, 196), Tree(-338, 186), Tree(-294, 196), Tree(283, 196), Tree(333, 186), Tree(603, 202),
            Flat(grass, new(0, .58f), new(.5f, .5f), new(1, .6f), new(1, 1), new(0, 1)),
        },
    };

    /// <summary>
    /// The white ground starts at .12 over a blue one that starts at 0, which leaves a blue rim
    /// along the underside.
    /// </summary>
    private static Box Cloud(Rect place) => new("Cloud", place)
    {
        Puff(0, 0, 1, .42f, Colour.Hex("#CDE7F7")), Puff(0, .12f, 1, .42f, Colour.White),
        Puff(.05f, .2f, .45f, .75f, Colour.White), Puff(.24f, .2f, .66f, 1, Colour.White), Puff(.56f, .22f, .93f, .84f, Colour.White),
    };

    /// <summary>A ball, or the flat ground of a cloud where it is as wide as the whole.</summary>
    private static Box Puff(float left, float bottom, float right, float top, Colour colour) =>
        new("Puff", Rect.Part(left, bottom, right, top)) { Shapes.Plate(right - left == 1 ? "round-28" : "circle", colour) };

    /// <summary>
    /// The roof comes after the walls and reaches down to .46, past their upper edge at .42, so no
    /// gap shows under it.
    /// </summary>
    private static Box Barracks(Rect place, Colour roof) => new("Barracks", place)
    {
        Flat(wall, new(.03f, .42f), new(.78f, .42f), new(.78f, 1), new(.03f, 1)), Flat(side, new(.78f, .42f), new(.98f, .36f), new(.98f, .9f), new(.78f, 1)),
        Flat(roof, new(0, .46f), new(.1f, 0), new(.76f, 0), new(.8f, .46f)), Flat(roof.Inkier(.25f), new(.8f, .46f), new(.76f, 0), new(1, .32f)),
        Pane(0), Pane(1), Pane(2), Pane(3),
    };

    /// <summary>
    /// Panes are .1 wide and .165 apart: pane 3 spans .595 to .695, still within the front wall,
    /// which ends at .78.
    /// </summary>
    private static Box Pane(int number) => new("Window", Rect.Part(.1f + number * .165f, .17f, .2f + number * .165f, .4f)) { new Picture { colour = window, takesPointers = false } };

    /// <summary>
    /// Each shade triangle is the right half of a leaf triangle, so the two lists must change
    /// together.
    /// </summary>
    private static Box Tree(float x, float up) => new("Tree", Rect.BottomCentre(56, 94, up, x))
    {
        Flat(Colour.Hex("#6B4A2F"), new(.42f, .85f), new(.58f, .85f), new(.58f, 1), new(.42f, 1)),
        Flat(leaves, new(.5f, .3f), new(1, .9f), new(0, .9f)), Flat(leaves, new(.5f, .14f), new(.92f, .64f), new(.08f, .64f)), Flat(leaves, new(.5f, 0), new(.82f, .38f), new(.18f, .38f)),
        Flat(shade, new(.5f, .3f), new(1, .9f), new(.5f, .9f)), Flat(shade, new(.5f, .14f), new(.92f, .64f), new(.5f, .64f)), Flat(shade, new(.5f, 0), new(.82f, .38f), new(.5f, .38f)),
    };

    private static Box Flat(Colour colour, params Vector2[] corners) => new("Flat") { new Polygon { colour = colour, corners = corners } };
}
