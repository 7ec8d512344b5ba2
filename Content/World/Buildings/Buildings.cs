/*
 * Models houses, towers and small fittings out of blocks, lofts and painted shapes. Each method
 * draws through the Spot it is given, and At, Turned and Leaning derive further spots for the
 * parts. Management, WarOffice and SpecialForces follow one path: Plot lays the ground, Walls sets
 * up a storey with its windows, and FlatRoof closes it and returns the height of its surface, on
 * which emblems and gear are placed. Doors are set at half the house's width or depth, so they
 * must move when its size changes. No state is kept between calls.
 */
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Parts that houses share. Windows and doors stand on a wall that looks towards -z.</summary>
public static class Buildings
{
    /// <summary>A window with a light frame, a sill and a streak of sky in the pane.</summary>
    public static void Window(Spot spot, Colour pane, float width = 1.3f, float height = 1.2f)
    {
        // The layers step out towards -z so that none hides another: the frame's front is at -.03
        // - .06 = -.09, the pane's at -.08 - .05 = -.13, and the streak lies before it at -.14.
        spot.At(0, 0, -.03f).Block(width + .26f, height + .24f, .12f, Cream);
        spot.At(0, .12f, -.08f).Block(width, height, .1f, Paint.Glowing(pane));
        spot.Quad(new(-width * .36f, .2f, -.14f), new(-width * .06f, height, -.14f), new(width * .14f, height, -.14f), new(-width * .16f, .2f, -.14f), Paint.Glowing(pane.Times(1.2f)));
        spot.At(0, -.1f, -.12f).Block(width + .4f, .12f, .26f, Cream.Times(.96f));
    }

    /// <summary>
    /// Layered like a window: the fronts are at -.11 for the frame, -.16 for the leaf, -.19 for the
    /// dark pane and -.23 for the handle. The spot belongs at the foot of the wall's face.
    /// </summary>
    public static void Door(Spot spot, Colour colour, float width = 1.3f)
    {
        spot.At(0, 0, -.04f).Block(width + .3f, 2.45f, .14f, Cream);
        spot.At(0, 0, -.1f).Block(width, 2.25f, .12f, colour);
        spot.At(width * .3f, 1.05f, -.18f).Block(.12f, .12f, .1f, Yellow);
        spot.At(0, 1.4f, -.13f).Block(width * .55f, .55f, .12f, Night);
        spot.At(0, 0, -.4f).Box(width + .6f, .16f, .8f, Stone, .05f);
    }

    /// <summary>Four walls on a plinth, with windows on every side.</summary>
    public static void Walls(Spot spot, float width, float height, float depth, Colour wall, Colour pane, float windowSize = 1.3f, int skipFront = -1)
    {
        spot.Box(width + .3f, .45f, depth + .3f, Stone, .08f);
        spot.Box(width, height, depth, wall, .1f);
        for (var side = 0; side < 4; side++)
        {
            // Each turn brings another wall to the front, so one way of placing serves all four.
            // Even sides are as long as the width and lie half the depth away; for odd sides it is
            // the other way round.
            float length = side % 2 == 0 ? width : depth, reach = (side % 2 == 0 ? depth : width) / 2;
            // One window for each windowSize + 1.1 of length. A length of 9 with windows of 1.3
            // gives 8.2 / 2.4 = 3.4, cut to 3. The minimum of one also keeps the division by count
            // below from meeting zero.
            var count = Math.Max(1, (int)((length - .8f) / (windowSize + 1.1f)));
            for (var i = 0; i < count; i++)
            {
                // Leaves room for a door in the front wall. Of three windows, index 1 is the
                // middle one; the default of -1 matches none.
                if (side == 0 && i == skipFront)
                    continue;
                // Spreads the windows evenly about the middle: three on a length of 9 stand at
                // -2.8, 0 and 2.8.
                var along = (i + .5f - count / 2f) * (length - .6f) / count;
                Window(spot.Turned(side * 90).At(along, height * .36f, -reach), pane, windowSize, height * .32f);
            }
        }
    }

    /// <summary>A flat roof with a thick rim; emblems lie on its surface, which is at the height returned.</summary>
    public static float FlatRoof(Spot spot, float width, float depth, Colour colour, float rim = .75f)
    {
        var light = colour.Times(1.16f);
        // Each row is a height and how far the outline is drawn in there. The profile climbs to
        // the rim, crosses it from .12 to .42 and drops at .46 to half the rim's height. With the
        // default rim the surface lies at .375, behind an edge .75 high.
        spot.Loft(Modeller.Cut(width, depth, .3f),
            [new(0), new(rim - .1f), new(rim, .12f, light), new(rim, .42f, light), new(rim * .5f, .46f, colour.Times(.86f))], colour, colour.Times(1.06f));
        // Measured from the roof's own spot, so callers add the height at which they set the roof,
        // as in 4.2 + .375 = 4.575 for the war office.
        return rim * .5f;
    }

    /// <summary>The base's main office: two blue-roofed storeys under a star.</summary>
    public static void Management(Spot spot, Dress dress)
    {
        Plot(spot, dress);
        var house = spot.At(-.2f, .1f, .3f);
        Walls(house, 9, 3.9f, 11, Wall, Glass, skipFront: 1);
        FlatRoof(house.At(0, 3.8f, 0), 9.9f, 11.9f, Blue);
        // The roof below has its surface at 3.8 + .375 = 4.175. Starting at 4 sinks the upper
        // storey a little into it, so no gap shows.
        var upper = house.At(.2f, 4f, .9f);
        Walls(upper, 6, 3.2f, 6.4f, Wall, Glass, 1.1f);
        var top = FlatRoof(upper.At(0, 3.1f, 0), 6.9f, 7.3f, Blue);
        Emblem(upper.At(0, 3.1f + top, 0), 2.15f, Cream, Yellow);
        // Entrances towards the road and towards the lots, each under a little roof.
        foreach (var (x, z, yaw) in (ReadOnlySpan<(float, float, float)>)[(0, -5.5f, 0), (4.5f, -1.2f, -90)])
        {
            // The doors stand on the walls' faces: -5.5 is half the depth of 11, and 4.5 is half
            // the width of 9, where a yaw of -90 turns the door towards +x.
            var door = house.At(x, 0, z, yaw);
            Door(door, Blue, 1.6f);
            door.At(0, 2.75f, -.95f).Box(3.2f, .28f, 2.1f, Blue, .08f);
            for (var side = -1; side <= 1; side += 2)
                door.At(side * 1.35f, 0, -1.75f).Box(.2f, 2.8f, .2f, Cream, .03f);
        }
        for (var side = -1; side <= 1; side += 2)
            house.At(side * 2.9f, 4.9f, -5.6f).Leaning(-90).Loft(Outline.Star(.62f), [new(0), new(.1f)], Yellow);
        house.At(-3.2f, 4.2f, -3.6f).Box(1.3f, .8f, 1.1f, Steel, .1f);
        house.At(-3.1f, 4.2f, 4.3f).Cylinder(.45f, .9f, Steel, 8);
        foreach (var (x, z, seed) in (ReadOnlySpan<(float, float, int)>)[(-5.2f, -7, 1), (5.2f, -7.1f, 2), (5.4f, 6.8f, 3), (-5.3f, 6.9f, 4), (-2.6f, -7.2f, 5), (3, -7.2f, 6)])
        {
            spot.At(x, z).Paint(Outline.Blob(1.25f, .9f, seed, 10), .145f, dress.lightGrass);
            dress.Bush(spot.At(x, .12f, z, 0, .62f), seed);
        }
    }

    /// <summary>Red roof, a dish that listens to the world, and a target on the roof.</summary>
    public static void WarOffice(Spot spot, Dress dress)
    {
        Plot(spot, dress);
        var house = spot.At(0, .1f, .2f);
        Walls(house, 9.4f, 4.3f, 11.4f, Wall, Glass, skipFront: 1);
        var top = 4.2f + FlatRoof(house.At(0, 4.2f, 0), 10.4f, 12.4f, Red);
        var emblem = house.At(1.4f, top, -3.1f);
        // Each smaller circle lies .015 higher than the one around it, since surfaces at the same
        // height would flicker.
        emblem.Paint(Outline.Circle(1.9f, 24), .02f, Cream);
        emblem.Paint(Outline.Circle(1.5f, 24), .035f, Red);
        emblem.Paint(Outline.Circle(1f, 20), .05f, Cream);
        emblem.Paint(Outline.Circle(.5f, 14), .065f, Red);
        // The dish looks up and out to sea.
        var dish = house.At(-.6f, top, 2.6f);
        dish.Cylinder(1.1f, .5f, Steel, 10);
        dish.At(0, .4f, 0).Cylinder(.4f, 1.3f, DarkSteel, 8);
        var bowl = dish.At(0, 1.9f, 0, 225).Leaning(38);
        // The profile goes up the outside to the lip at .7 and back down the inside to .2, which
        // makes the bowl hollow. The beam and ball below use the same leaning spot, so they point
        // where the dish looks.
        bowl.Loft(Outline.Circle(2.25f, 16), [new(-.1f, 1.7f), new(.1f, .9f), new(.62f), new(.7f, .06f, Cream), new(.4f, .6f, Cream.Times(.97f)), new(.24f, 1.25f, Cream.Times(.94f)), new(.2f, 1.8f, Cream.Times(.9f))], Steel, Steel);
        bowl.Beam(new(0, .2f, 0), new(0, 1.9f, 0), .12f, DarkSteel);
        bowl.At(0, 1.9f, 0).Ball(.24f, Red, 7, 4);
        house.At(-3.4f, top, -3.9f).Box(1.2f, .7f, 1.2f, Steel, .1f);
        house.At(3.8f, top, 4.6f).Block(.12f, 3.2f, .12f, DarkSteel);
        house.At(3.8f, top + 2.2f, 4.6f).Block(1, .08f, .08f, DarkSteel);
        house.At(3.8f, top + 2.7f, 4.6f).Block(.6f, .08f, .08f, DarkSteel);
        house.At(3.8f, top + 3.2f, 4.6f).Ball(.16f, Red, 6, 4);
        Door(house.At(0, 0, -5.7f), DarkSteel, 1.7f);
        Door(house.At(4.7f, 0, 0, -90), DarkSteel, 1.7f);
        Gear.Crate(spot.At(-5.4f, .12f, -6.6f, 14), Wood);
        Gear.Crate(spot.At(5.3f, .12f, -7, -12), Olive);
        Hydrant(spot.At(3.2f, .12f, -7.4f));
        dress.Bush(spot.At(5.4f, .12f, 7, 0, .7f), 2);
        dress.Bush(spot.At(-5.5f, .12f, 7.1f, 0, .7f), 3);
    }

    /// <summary>Dark, quiet and always watching: the house of the special forces.</summary>
    public static void SpecialForces(Spot spot, Dress dress)
    {
        Plot(spot, dress);
        var house = spot.At(0, .1f, .2f);
        var wall = Colour.Hex("5B6480");
        Walls(house, 9.4f, 3.6f, 11.4f, wall, Colour.Hex("8FD3F4"), skipFront: 1);
        var top = 3.5f + FlatRoof(house.At(0, 3.5f, 0), 10.4f, 12.4f, Colour.Hex("414963"));
        house.At(0, top, .8f).Loft(Outline.Circle(3.5f, 8), [new(0), new(1.5f), new(1.75f, .2f, Colour.Hex("5C6685")), new(1.75f, .6f, Colour.Hex("5C6685")), new(1.5f, .66f, Night)], Colour.Hex("343B54"), Colour.Hex("4A5370"));
        var emblem = house.At(0, top + 1.5f, .8f);
        emblem.Paint(Outline.Circle(2.2f, 22), .02f, Yellow);
        emblem.Turned(45).Paint(Outline.Circle(1.35f, 4, 0), .035f, Night);
        for (var side = 0; side < 4; side++)
        {
            // The walls' faces are at 5.7 and 4.7, half the depth and width. The band is centred
            // .02 further out, so that it shows on the wall.
            house.Turned(side * 90).At(0, 0, side % 2 == 0 ? -5.72f : -4.72f).Block(side % 2 == 0 ? 9.2f : 11.2f, .5f, .06f, Violet);
            // Placed from the house's unturned spot: sides 0 to 3 give left front, right front,
            // left back and right back, one post for each corner.
            house.At(side % 2 == 0 ? -4.4f : 4.4f, top, side < 2 ? -5.2f : 5.2f).Box(.5f, .8f, .5f, Violet, .08f);
        }
        Door(house.At(0, 0, -5.7f), Violet, 1.7f);
        Door(house.At(4.7f, 0, 0, -90), Violet, 1.7f);
        house.At(3.4f, top, -3.6f).Box(1.3f, .7f, 1.1f, Steel.Times(.8f), .1f);
        house.At(-3.7f, top, -4).Cylinder(.5f, .5f, Steel.Times(.8f), 8);
        Gear.Crate(spot.At(5.3f, .12f, -6.9f, 12), DarkSteel);
        Gear.Barrel(spot.At(-5.4f, .12f, -6.8f), Violet);
        Gear.Barrel(spot.At(-4.4f, .12f, -7.2f), DarkSteel);
    }

    /// <summary>The harbour master's teal house.</summary>
    public static void HarbourHouse(Spot spot, Dress dress)
    {
        var house = spot.At(0, .05f, 0);
        Walls(house, 7.2f, 3.8f, 6.2f, Wall, Glass, skipFront: 1);
        var top = 3.7f + FlatRoof(house.At(0, 3.7f, 0), 8.2f, 7.2f, Teal);
        house.At(1.9f, top, 1.4f).Box(1.2f, .6f, 1, Cream, .1f);
        house.At(-2.4f, top, 1.8f).Cylinder(.35f, .8f, Steel, 8);
        // An anchor, flat on the roof.
        var anchor = house.At(0, top, -.5f);
        // The anchor's parts overlap, so each gets a height of its own: .02 for the disc, .035 for
        // the shank, .036 for the bar and .038 for the arms.
        anchor.Paint(Outline.Circle(1.75f, 22), .02f, Cream);
        anchor.Paint(Modeller.Rectangle(.26f, 2), .035f, Teal.Times(.8f));
        anchor.At(0, .55f).Paint(Modeller.Rectangle(1.1f, .24f), .036f, Teal.Times(.8f));
        anchor.At(0, 1.05f).Ring(.34f, .16f, .04f, Teal.Times(.8f), 10);
        anchor.Ribbon([new(-1, -.25f), new(-.75f, -.75f), new(0, -1.1f), new(.75f, -.75f), new(1, -.25f)], .26f, .038f, Teal.Times(.8f));
        Door(house.At(0, 0, -3.1f), Teal, 1.5f);
        Door(house.At(-3.6f, 0, 1.1f, 90), Teal);
        spot.At(3.5f, 0, -3.9f).Box(.9f, .5f, .6f, Wood, .06f);
        LifeRing(house.At(2.6f, 1.7f, -3.2f));
    }

    private static void LifeRing(Spot spot) => Gear.Tyre(spot.Leaning(-90), Orange, .5f);

    public static void Plot(Spot spot, Dress dress)
    {
        // The slab's top is at .1, with the paint and its lines just above at .112 and .12. The
        // houses on a plot start at .1 and the gear beside them at .12, so a change of height here
        // must be carried over to them.
        spot.Loft(Modeller.Rounded(13, 17, 1.2f), [new(0), new(.1f, .12f)], dress.kerb);
        spot.Paint(Modeller.Rounded(12.3f, 16.3f, .9f), .112f, Palette.Plot);
        for (var z = -6f; z <= 6; z += 3)
            spot.At(0, z).Paint(Modeller.Rectangle(12.2f, .07f), .12f, Palette.Plot.Times(.95f));
    }

    private static void Emblem(Spot spot, float radius, Colour field, Colour star)
    {
        spot.Paint(Outline.Circle(radius, 26), .02f, field);
        spot.At(0, .02f, 0, 45).Loft(Outline.Star(radius * .86f), [new(0), new(.12f, .06f)], star, star, bevelLight: 1.1f);
    }

    public static void Hydrant(Spot spot)
    {
        spot.Cylinder(.24f, .75f, Red, 7);
        spot.At(0, .7f, 0).Dome(.22f, .2f, Red, 7, 2);
        spot.At(0, .4f, 0).Box(.72f, .18f, .18f, Yellow, .03f);
    }

    /// <summary>A round hut of corrugated iron; its ends look towards -z and +z.</summary>
    public static void Hut(Spot spot, Dress dress, Colour colour)
    {
        spot.Paint(Modeller.Rounded(6.4f, 7.4f, 1.2f), .012f, dress.kerb);
        spot.Paint(Modeller.Rounded(5.9f, 6.9f, 1), .022f, dress.deepGrass);
        const int steps = 8;
        const float radius = 2.45f, depth = 5.2f;
        // The ribs alternate between a radius of 2.45 and 2.36, and between two shades, which
        // makes the iron look corrugated. Six of them share the depth.
        for (var rib = 0; rib < 6; rib++)
            for (var i = 0; i < steps; i++)
            {
                // SinCos returns the sine first, hence height before width. The half circle is
                // walked in 8 steps of 22.5 degrees, from +x over the top to -x, and each step
                // begins where the last one ended.
                var (lowY, lowX) = MathF.SinCos(i * MathF.PI / steps);
                var (highY, highX) = MathF.SinCos((i + 1) * MathF.PI / steps);
                var out_ = rib % 2 == 0 ? radius : radius - .09f;
                float front = -depth / 2 + rib * depth / 6, back = front + depth / 6;
                var face = rib % 2 == 0 ? colour : colour.Times(.93f);
                spot.Quad(new(lowX * out_, lowY * out_, front), new(highX * out_, highY * out_, front), new(highX * out_, highY * out_, back), new(lowX * out_, lowY * out_, back), face);
            }
        for (var end = 0; end < 2; end++)
        {
            // Set .06 inside the shell's edge, so that the iron stands out around it. The wall is
            // a fan of triangles from the middle of its foot.
            var wall = spot.Turned(end * 180).At(0, 0, -depth / 2 + .06f);
            for (var i = 0; i < steps; i++)
            {
                var (lowY, lowX) = MathF.SinCos(i * MathF.PI / steps);
                var (highY, highX) = MathF.SinCos((i + 1) * MathF.PI / steps);
                wall.Triangle(new(0, 0, 0), new(highX * radius, highY * radius, 0), new(lowX * radius, lowY * radius, 0), Wall.Times(.97f));
            }
            Door(wall.At(0, 0, .02f, 0, .78f), colour.Times(.75f), 1.2f);
        }
    }

    /// <summary>A look-out on four legs under a red hat.</summary>
    public static void WatchTower(Spot spot)
    {
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            spot.Beam(new(x * 1.75f, 0, z * 1.75f), new(x * 1.2f, 3.9f, z * 1.2f), .3f, DarkWood);
        for (var side = 0; side < 4; side++)
        {
            var face = spot.Turned(side * 90);
            // The braces end on the leaning legs: at a height of 3.2 a leg has come in from 1.75
            // to about 1.3.
            face.Beam(new(-1.65f, .5f, -1.65f), new(1.3f, 3.2f, -1.3f), .16f, Wood);
            face.Beam(new(1.65f, .5f, -1.65f), new(-1.3f, 3.2f, -1.3f), .16f, Wood);
            face.At(0, 4.1f, -1.5f).Box(3.2f, .95f, .16f, Olive, .04f);
            face.At(-1.5f, 4, -1.5f).Box(.22f, 2.4f, .22f, Wood, .03f);
            face.At(0, 5, -1.52f).Block(3.3f, .12f, .26f, Wood);
        }
        spot.At(0, 3.8f, 0).Box(3.5f, .3f, 3.5f, DarkWood, .06f);
        spot.At(0, 6.2f, 0).Loft(Modeller.Rectangle(4.7f, 4.7f), [new(0, .05f), new(.25f), new(1.9f, 2.1f)], Red, Red.Times(1.15f));
        spot.At(0, 8, 0).Ball(.2f, Yellow, 6, 4);
        // Each rung is .45 higher and .065 further in, close to the slope of the legs, so the
        // ladder leans with them.
        for (var rung = 0; rung < 8; rung++)
            spot.At(0, .35f + rung * .45f, 1.78f - rung * .065f).Block(.7f, .08f, .1f, Wood);
    }

    /// <summary>The tower at each end of the gates, with a star on every side.</summary>
    public static void GateTower(Spot spot)
    {
        spot.Box(3.5f, .5f, 3.5f, Stone, .1f);
        spot.Box(2.9f, 4.6f, 2.9f, Wall, .12f);
        spot.At(0, 3.9f, 0).Box(3.3f, .4f, 3.3f, Cream, .08f);
        for (var side = 0; side < 4; side++)
        {
            var wall = spot.Turned(side * 90);
            wall.At(0, 2.7f, -1.46f).Leaning(-90).Loft(Outline.Star(.72f), [new(0), new(.1f)], Yellow);
            // The sides towards -z and +z get a blue panel, the other two a window.
            if (side % 2 == 0)
                wall.At(0, .4f, -1.46f).Block(1, 1.3f, .1f, Blue);
            else
                Window(wall.At(0, .7f, -1.45f), Glass, .9f, .8f);
        }
        spot.At(0, 4.3f, 0).Loft(Modeller.Rectangle(4.1f, 4.1f), [new(0, .1f), new(.3f), new(1.7f, 1.8f)], Blue, Blue.Times(1.15f));
    }

    /// <summary>The shelter where the town's people wait; open towards +z, where the bus stops.</summary>
    public static void BusShelter(Spot spot)
    {
        foreach (var x in (ReadOnlySpan<float>)[-3.1f, 0, 3.1f])
        {
            spot.At(x, 0, -.9f).Box(.2f, 2.7f, .2f, DarkSteel, .03f);
            spot.At(x, 0, .9f).Box(.2f, 2.9f, .2f, DarkSteel, .03f);
        }
        spot.At(0, .5f, -.92f).Block(6.1f, 1.5f, .08f, Colour.Hex("A9DDF0"));
        // The lean lifts the side towards +z, in keeping with posts of 2.7 at the back and 2.9 at
        // the front. The strips below need the same lean to lie on the roof.
        spot.At(0, 2.75f, 0).Leaning(-5).Box(7.4f, .26f, 2.9f, Teal, .08f);
        for (var i = 0; i < 5; i++)
            spot.At(-3 + i * 1.5f, 3.02f, 0).Leaning(-5).Block(.7f, .02f, 2.6f, Teal.Times(1.12f));
        spot.At(0, .45f, -.35f).Box(5, .14f, .6f, Wood, .04f);
        foreach (var x in (ReadOnlySpan<float>)[-2.1f, 0, 2.1f])
            spot.At(x, 0, -.35f).Block(.16f, .46f, .5f, DarkSteel);
        var sign = spot.At(4.9f, 0, 1.2f);
        sign.Block(.14f, 3.3f, .14f, DarkSteel);
        sign.At(0, 2.5f, 0).Box(1.05f, 1.05f, .16f, Blue, .05f);
        for (var side = 0; side < 2; side++)
        {
            // Turned first and moved out afterwards, so that each face lies .09 from the middle of
            // the board, just beyond its half thickness of .08. The last lean stands the flat
            // paint upright.
            var face = sign.At(0, 3.03f, 0, side * 180).At(0, 0, -.09f).Leaning(-90);
            face.Paint(Modeller.Rounded(.72f, .4f, .1f, 2), .012f, Yellow);
            face.At(0, .02f).Paint(Modeller.Rectangle(.54f, .14f), .02f, Night);
        }
        spot.At(-4.4f, 0, .4f).Cylinder(.32f, .85f, Olive, 8);
        spot.At(-4.4f, .85f, .4f).Cylinder(.36f, .1f, DarkSteel, 8);
    }
}
