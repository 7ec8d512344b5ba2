/*
 * Builds each season's statue from simple solids. Every public method takes a Spot, adds its
 * shapes there and returns nothing, which lets SeasonThemes keep the methods as Action<Spot> for
 * both the lawn and the photo. The methods do not call each other and share just the fixed
 * colours. Y grows upwards from the ground at 0, and details of a face lie at negative z. Loops
 * over side -1 and 1 make mirrored pairs, so one changed number moves both halves.
 */
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>The faces of the seasons, about three units high and to be told apart from afar. All look along -z, towards the view.</summary>
public static class StatueModels
{
    private static readonly Colour brass = Colour.Hex("E9B23C"), black = Colour.Hex("2B3140"), white = Colour.Hex("F5F7FA"), grey = Colour.Hex("8F9BAA"), pink = Colour.Hex("F59AB8");

    /// <summary>Seen from its side, where both reels show.</summary>
    public static void FilmCamera(Spot spot)
    {
        // Two legs in front and one behind make a tripod. They end at .9, inside the body that
        // begins at .85, so no gap shows.
        foreach (var x in (ReadOnlySpan<float>)[-.7f, .7f])
            spot.Beam(new(x, 0, -.35f), new(0, .9f, 0), .16f, Wood);
        spot.Beam(new(0, 0, .7f), new(0, .9f, 0), .16f, Wood);
        spot.At(.1f, .85f, 0).Box(1.5f, .95f, .8f, black, .08f);
        spot.Beam(new(-.6f, 1.32f, 0), new(-1.1f, 1.32f, 0), .5f, grey, 10);
        // Starts at -1.05, before the grey tube ends at -1.1, so that the two overlap.
        spot.Beam(new(-1.05f, 1.32f, 0), new(-1.35f, 1.32f, 0), .74f, brass, 10);
        foreach (var x in (ReadOnlySpan<float>)[-.42f, .62f])
        {
            // Leaning by -90 lays the upright cylinder down to face the front. The reel then
            // reaches from z .15 to -.15, and the black discs, which end at -.19, stand out by
            // .04.
            spot.At(x, 2.3f, .15f).Leaning(-90).Cylinder(.56f, .3f, brass, 14);
            foreach (var (across, up) in (ReadOnlySpan<(float, float)>)[(.3f, 0), (-.3f, 0), (0, .3f), (0, -.3f)])
                spot.At(x + across, 2.3f + up, -.14f).Leaning(-90).Cylinder(.14f, .05f, black, 7);
        }
    }

    public static void Tiger(Spot spot)
    {
        var fur = Colour.Hex("F58A2C");
        spot.At(0, .6f, .2f).Ball(.72f, fur, 9, 5);
        spot.At(0, 1.2f, -.05f).Ball(.62f, fur, 9, 5);
        spot.At(0, 2.05f, -.25f).Ball(.66f, fur, 10, 6);
        spot.At(0, 1.9f, -.75f).Ball(.3f, white, 8, 4);
        // The muzzle ends at z -1.05 and this ball at -1.1, so the nose stays visible.
        spot.At(0, 2.02f, -1f).Ball(.1f, black, 6, 3);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            spot.At(side * .45f, 2.6f, -.15f).Ball(.2f, fur, 7, 4);
            spot.At(side * .25f, 2.22f, -.82f).Ball(.09f, black, 6, 3);
            spot.At(side * .32f, .28f, -.55f).Cylinder(.2f, .75f, fur, 8);
            // Three bars on each side of the head, at heights 1.74, 2 and 2.26. The next loop puts
            // two on the body, at .7 and 1.12.
            for (var i = 0; i < 3; i++)
                spot.At(side * .6f, 1.74f + i * .26f, -.25f).Box(.16f, .08f, .6f, black, 0);
            for (var i = 0; i < 2; i++)
                spot.At(side * .5f, .7f + i * .42f, -.1f).Box(.34f, .09f, .6f, black, 0);
        }
        // Over the brow and the crown, which are seen most from above.
        foreach (var (y, z, wide) in (ReadOnlySpan<(float, float, float)>)[(2.4f, -.78f, .4f), (2.58f, -.52f, .62f), (2.66f, -.2f, .5f)])
            spot.At(0, y, z).Box(wide, .1f, .13f, black, 0);
        spot.Beam(new(.4f, .5f, .8f), new(.9f, 1.5f, .9f), .16f, fur, 6);
        // Sits on the end point of the tail's beam, so both must move together.
        spot.At(.9f, 1.5f, .9f).Ball(.14f, black, 6, 3);
    }

    /// <summary>Fast asleep, its cap hanging down at one side.</summary>
    public static void Pillow(Spot spot)
    {
        var cap = Colour.Hex("4F67DB");
        // All parts hang on this leaning spot, which tilts face and cap along with the cushion. A
        // part placed on the plain spot would stay upright and come loose.
        var pillow = spot.At(0, 0, .2f).Leaning(12);
        pillow.Box(2.3f, 1.75f, .95f, white, .34f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            foreach (var y in (ReadOnlySpan<float>)[.16f, 1.6f])
                pillow.At(side * 1.08f, y, 0).Ball(.24f, white, 7, 4);
            // The cushion's front lies at z -.475, so an eye centred at -.48 is half sunk and half
            // raised. Wide, flat bars make the eyes look shut.
            pillow.At(side * .42f, .98f, -.48f).Box(.46f, .11f, .08f, black, 0);
            pillow.At(side * .74f, .72f, -.47f).Ball(.15f, pink, 7, 4);
        }
        pillow.At(0, .58f, -.47f).Ball(.12f, black, 7, 4);
        pillow.At(0, 1.62f, 0).Cylinder(.86f, .3f, Colour.Hex("A9C7F5"), 12);
        pillow.At(0, 1.9f, 0).Cylinder(.74f, .7f, cap, 12, .34f);
        // Begins at 2.45, inside the cap whose top is at 2.6, and ends near the white ball, so the
        // hanging tip looks like one piece.
        pillow.Beam(new(0, 2.45f, 0), new(1.05f, 2.1f, -.1f), .5f, cap, 8);
        pillow.At(1.2f, 1.9f, -.1f).Ball(.27f, white, 8, 5);
    }

    public static void Ghost(Spot spot)
    {
        // Each pair is a height and how far the outline is drawn in there: the radius is .95 at
        // the ground and .95 - .85 = .1 at 2.6.
        spot.Loft(Outline.Circle(.95f, 12), [new(0), new(.8f, .12f), new(1.7f, .2f), new(2.3f, .45f), new(2.6f, .85f)], white, white, smooth: true);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            spot.At(side * .26f, 1.72f, -.72f).Ball(.14f, black, 7, 4);
            spot.Beam(new(side * .7f, 1.2f, -.1f), new(side * 1.15f, 1.6f, -.4f), .28f, white, 7);
        }
        spot.At(0, 1.3f, -.8f).Ball(.16f, black, 7, 4);
        spot.At(0, 2.2f, 0).Dome(.72f, .6f, Olive, 12);
        // The brim spans 2.16 to 2.28 and so hides the dome's lower edge at 2.2.
        spot.At(0, 2.16f, 0).Cylinder(.86f, .12f, Olive, 12);
    }

    public static void Penguin(Spot spot)
    {
        spot.Loft(Outline.Circle(.8f, 12), [new(.1f, .15f), new(.8f), new(1.6f, .16f), new(2.3f, .3f), new(2.75f, .65f)], black, black, smooth: true);
        // Pushed forward until its front is at z -.98, past the body's radius of .8, so that the
        // white shows as a belly.
        spot.At(0, .95f, -.36f).Ball(.62f, white, 10, 6);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            spot.At(side * .24f, 2.2f, -.48f).Ball(.13f, white, 7, 4);
            // The white of the eye ends at z -.61 and the pupil at -.66. Moving one without the
            // other can bury the pupil.
            spot.At(side * .24f, 2.2f, -.6f).Ball(.06f, black, 5, 3);
            spot.At(side * .32f, 0, -.45f).Box(.42f, .16f, .6f, Orange, .06f);
            spot.Beam(new(side * .72f, 1.7f, 0), new(side * 1.15f, .8f, -.1f), .24f, black, 6);
        }
        spot.Beam(new(0, 1.98f, -.5f), new(0, 1.9f, -.95f), .2f, Orange, 6);
        // The body is about .64 wide from its middle at this height, so a radius of .74 wraps
        // round it as a scarf.
        spot.At(0, 1.58f, 0).Cylinder(.74f, .24f, Red, 12);
    }

    public static void TopHat(Spot spot)
    {
        spot.Cylinder(1.3f, .2f, black, 16);
        // Stands on the brim, whose height is .2, and widens from .85 to .95 at the top.
        spot.At(0, .2f, 0).Cylinder(.85f, 1.9f, black, 16, .95f);
        // Has to widen with the hat. The hat's radius goes from .85 to about .875 along the band,
        // which keeps .89 to .91 just outside it.
        spot.At(0, .22f, 0).Cylinder(.89f, .45f, Red, 16, .91f);
        spot.At(.85f, .3f, -.3f).Leaning(0, -20).Box(.1f, 1.3f, .4f, Colour.Hex("52C9BF"), .04f);
    }

    public static void AlarmClock(Spot spot)
    {
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            spot.Beam(new(side * .75f, 0, 0), new(side * .4f, .6f, 0), .2f, brass, 6);
            spot.At(side * .62f, 2.35f, 0).Dome(.42f, .36f, brass, 10);
        }
        spot.At(0, 1.35f, .35f).Leaning(-90).Cylinder(1.08f, .6f, Red, 18);
        // The case ends at z -.25 and the dial at -.3. The hands at -.36 lie in front of both, and
        // share their starting point at the dial's centre.
        spot.At(0, 1.35f, -.2f).Leaning(-90).Cylinder(.86f, .1f, white, 18);
        spot.Beam(new(0, 1.35f, -.36f), new(0, 1.95f, -.36f), .12f, black);
        spot.Beam(new(0, 1.35f, -.36f), new(.42f, 1.2f, -.36f), .12f, black);
        spot.At(0, 2.35f, 0).Box(.18f, .5f, .18f, grey, .03f);
    }

    public static void Cactus(Spot spot)
    {
        var green = Colour.Hex("2F9C6E");
        // The radius shrinks by the second number: .6 along the middle, .2 at the very top.
        spot.Loft(Outline.Circle(.6f, 10), [new(0, .08f), new(2.2f), new(2.65f, .16f), new(2.85f, .4f)], green, green.Times(1.15f), smooth: true);
        spot.Beam(new(-.5f, 1.1f, 0), new(-1.1f, 1.1f, 0), .36f, green, 8);
        // Starts at .98, below the middle of the side beam at 1.1, to close the elbow. The other
        // arm is lower and ends at 1.78 instead of 1.93.
        spot.At(-1.1f, .98f, 0).Cylinder(.2f, .95f, green, 8);
        spot.Beam(new(.5f, .8f, 0), new(1.1f, .8f, 0), .36f, green, 8);
        spot.At(1.1f, .68f, 0).Cylinder(.2f, 1.1f, green, 8);
        // The bar covers heights 2 to 2.1 and the lenses reach up to 2.06, so they join into one
        // pair of glasses.
        spot.At(0, 2.0f, -.56f).Box(1.05f, .1f, .16f, black, 0);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            spot.At(side * .28f, 1.72f, -.6f).Box(.44f, .34f, .16f, black, .06f);
        spot.At(0, 2.8f, 0).Ball(.2f, pink, 7, 4);
    }

    public static void Elephant(Spot spot)
    {
        foreach (var x in (ReadOnlySpan<float>)[-.45f, .45f])
        {
            spot.At(x, 0, -.3f).Cylinder(.28f, .9f, grey, 9);
            spot.At(x, 0, .6f).Cylinder(.28f, .9f, grey, 9);
        }
        // The ball's underside is at .4 and the legs reach .9, so their tops are hidden inside the
        // body.
        spot.At(0, 1.3f, .25f).Ball(.9f, grey, 10, 6);
        spot.At(0, 2.05f, -.5f).Ball(.62f, grey, 10, 6);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // A darker grey sets the ears off from the head.
            spot.At(side * .8f, 1.75f, -.35f).Box(.62f, .85f, .14f, grey.Times(.88f), .06f);
            spot.At(side * .2f, 2.25f, -1.0f).Leaning(-90).Cylinder(.17f, .45f, black, 8);
        }
        spot.Beam(new(0, 1.9f, -1), new(0, 1.2f, -1.35f), .3f, grey, 8);
        // Must begin where the upper beam ends, or the trunk breaks in two. It is thinner and
        // turns back towards the body.
        spot.Beam(new(0, 1.2f, -1.35f), new(0, .8f, -1.1f), .24f, grey, 8);
    }

    public static void CherryTree(Spot spot)
    {
        spot.Beam(new(0, 0, 0), new(.15f, 1.5f, 0), .34f, Wood, 7);
        spot.Beam(new(.1f, 1.1f, 0), new(-.7f, 1.8f, .1f), .2f, Wood, 6);
        // Vary is called once for each ball of blossom, not once for the tree. The biggest ball
        // reaches down to 1.45 and covers the trunk's end at 1.5.
        foreach (var (x, y, z, size) in (ReadOnlySpan<(float, float, float, float)>)[(.2f, 2.3f, 0, .85f), (-.75f, 2, .1f, .6f), (.9f, 1.95f, -.1f, .55f), (0, 1.95f, -.6f, .5f), (.1f, 2.9f, .1f, .5f)])
            spot.At(x, y, z).Ball(size, spot.Vary(pink, .06f), 8, 5);
    }

    public static void Umbrella(Spot spot)
    {
        spot.Beam(new(0, .1f, 0), new(0, 2.3f, 0), .12f, Wood, 6);
        spot.Beam(new(0, .1f, 0), new(.35f, .1f, 0), .12f, Wood, 6);
        // The roof starts 1.75 up with its full radius of 1.4 and closes to .1 at 1.75 + .98 =
        // 2.73. The tip below starts at 2.68, inside it.
        spot.At(0, 1.75f, 0).Loft(Outline.Circle(1.4f, 8), [new(0), new(.45f, .35f), new(.85f, .95f), new(.98f, 1.3f)], Colour.Hex("2F86C8"), Yellow);
        spot.At(0, 2.68f, 0).Box(.12f, .3f, .12f, Yellow, .02f);
    }
}
