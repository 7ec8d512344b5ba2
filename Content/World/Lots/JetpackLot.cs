/*
 * Describes the jetpack lot: four staggered pads, a rocket with its fuel, and a control desk.
 * Design gives each station the same pad set and the same glowing props, while even and odd
 * stations take different z values to form two rows. Rocket builds its model around its own spot,
 * but the Solid box that blocks it is written in the lot's measures and must move with it.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Four glowing pads beside a rocket.</summary>
public static class JetpackLot
{
    public static LotDesign Design() => new("Area_Jetpack", "Jetpack Pad", Colour.Hex("C4C9D8"))
    {
        Icon = "jetpack", Theme = Colour.Hex("F2673A"),
        Staff = () => LotStaff.Stands("Engineer", LotStaff.Dress("FFF4DC", "5AA9E6", "495268"), 9.2f, -4.5f, 225, Clips.Talk),
        Scenery = (spot, dress) =>
        {
            // Seams between slabs: six along the depth, three across. The float steps hit their
            // ends exactly here, so the last line is drawn; another step could miss it by
            // rounding.
            for (var x = -7.5f; x <= 7.5f; x += 3)
                spot.At(x, 0).Paint(Modeller.Rectangle(.08f, 11.4f), Layer(1), Colour.Hex("B5BBCD"));
            for (var z = -3.6f; z <= 3.6f; z += 3.6f)
                spot.At(0, z).Paint(Modeller.Rectangle(19.4f, .08f), Layer(1), Colour.Hex("B5BBCD"));
            Rocket(spot.At(7.9f, Ground, 3.6f));
            // Fuel beside the rocket.
            Gear.Barrel(spot.At(4.9f, Ground, 5.2f), Orange);
            Gear.Barrel(spot.At(4, Ground, 5.2f), Orange);
            spot.Beam(new(5.2f, .4f, 5), new(7, .6f, 4.2f), .16f, Yellow, 5);
            var desk = spot.At(-9, Ground, 4.4f, 45);
            desk.Box(2, 1, .9f, DarkSteel, .1f);
            desk.At(0, 1, 0).Leaning(-20).Box(1.7f, .12f, .6f, Blue, .04f);
            desk.At(.3f, 1.12f, 0).Leaning(-20).Block(.4f, .05f, .3f, Yellow);
        },
        Stations = [.. Enumerable.Range(0, 4).Select(i => new StationDesign(-6.9f + i * 3.75f, i % 2 == 0 ? -1.9f : 1.7f)
        {
            Set = AirSets.Pad,
            Props = (spot, dress) =>
            {
                var glow = Paint.Glowing(Colour.Hex("7FF0F4"));
                // The pad's top ends .17 above Ground. The discs that follow lie at .18, .19 and
                // .2 and shrink from 1.42 to 1.16 to .5, so each leaves a ring of the one below
                // visible.
                spot.At(0, Ground - .01f, 0).Loft(Outline.Circle(1.75f, 18), [new(0), new(.15f, .04f), new(.18f, .12f, DarkSteel.Times(1.3f))], DarkSteel);
                spot.Paint(Outline.Circle(1.42f, 18), Ground + .18f, glow);
                spot.Paint(Outline.Circle(1.16f, 18), Ground + .19f, Colour.Hex("A9C9DE"));
                spot.Paint(Outline.Circle(.5f, 12), Ground + .2f, Colour.Hex("C9E4EE"));
                // Turned first and then moved out by 1.85, the lamps stand diagonally just beyond
                // the pad's radius of 1.75.
                for (var lamp = 0; lamp < 4; lamp++)
                    spot.Turned(45 + lamp * 90).At(0, Ground, 1.85f).Box(.3f, .3f, .22f, Yellow, .05f);
            },
        })],
        Solid = [new("Rocket", 6.2f, 2, 9.6f, 5.6f)],
    };

    private static void Rocket(Spot spot)
    {
        spot.Cylinder(1.9f, .25f, DarkSteel, 12);
        // Each ring gives a height and how far it is drawn in from the radius of 1.05. The last,
        // at .98, leaves .07 for the tip, and the mast that follows starts .2 below it to leave no
        // gap.
        spot.At(0, .7f, 0).Loft(Outline.Circle(1.05f, 12), [new(0, .3f), new(.9f, .05f, Cream), new(1.5f, 0, Blue), new(2.2f, 0, Blue), new(3.6f, .08f, Cream), new(4.1f, .18f, Red), new(5.2f, .55f, Red), new(6.1f, .98f, Red)], Cream, Red);
        spot.At(0, 6.6f, 0).Cylinder(.06f, .7f, DarkSteel, 5);
        for (var fin = 0; fin < 4; fin++)
        {
            var side = spot.At(0, .25f, 0, 45 + fin * 90);
            // One flat side of the fin. The opposite side lists the same corners in reverse,
            // because their order decides which way a face looks; the next two quads close the
            // slanted and the outer edge.
            side.Quad(new(-.09f, .4f, 1.75f), new(-.09f, 1.1f, 1.75f), new(-.09f, 2.4f, .9f), new(-.09f, .6f, .8f), Red);
            side.Quad(new(.09f, .6f, .8f), new(.09f, 2.4f, .9f), new(.09f, 1.1f, 1.75f), new(.09f, .4f, 1.75f), Red);
            side.Quad(new(-.09f, 1.1f, 1.75f), new(.09f, 1.1f, 1.75f), new(.09f, 2.4f, .9f), new(-.09f, 2.4f, .9f), Red.Times(1.15f));
            side.Quad(new(.09f, .4f, 1.75f), new(.09f, 1.1f, 1.75f), new(-.09f, 1.1f, 1.75f), new(-.09f, .4f, 1.75f), Red.Times(1.1f));
            // Leaning by 90 degrees makes the round window face outwards. Starting at 20 degrees
            // instead of 45 keeps the windows from standing directly above the fins.
            spot.At(0, 3.5f, 0, 20 + fin * 90).At(0, 1f).Leaning(90).Cylinder(.32f, .08f, Glass, 10, bevel: .02f);
        }
    }
}
