/*
 * Describes the snow camp: Scenery paints the pond and puts up igloo, snowman, firs, snowdrifts
 * and a sledge, and the single station has a walking area instead of props or a set. LotTree turns
 * that area into a trigger box, measured from the station. The Solid boxes are written by hand
 * around what Scenery draws, so they must be moved along with it. The firs come from FrostyPlants
 * rather than from the dress passed in, which keeps them the same everywhere.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>An igloo and a frozen pond, whatever the season.</summary>
public static class SnowLot
{
    public static LotDesign Design() => new("Area_Snow", "Snow Camp", Colour.Hex("F4F9FF"))
    {
        Icon = "snowflake", Theme = Colour.Hex("35B2E6"), Gait = PersonAnimator.Packed, Air = LotAir.Flakes("FFFFFF", .16f, 1.1f, 34),
        Voice = new("step", 4, .16, 1, 3),
        Staff = () => LotStaff.Stands("Ski instructor", LotStaff.Dress("8A6CDA", "8A6CDA", "33303F"), 9.1f, -4.5f, 225, Clips.Shiver),
        Scenery = (spot, dress) =>
        {
            // The ice is stacked in layers 1 to 3: the edge, the darker middle, then the scratches
            // on top.
            spot.At(2.2f, 0, -.9f).Paint(Outline.Blob(5, 2.6f, 3, 16), Layer(1), Colour.Hex("CFE6F8"));
            spot.At(2.6f, 0, -1.1f).Paint(Outline.Blob(3.6f, 1.6f, 3, 16), Layer(2), Colour.Hex("BADCF6"));
            for (var i = 0; i < 4; i++)
                spot.At(1 + i * 1.1f, 0, -1.4f + i % 2 * .7f, 30).Paint(Modeller.Rectangle(1.1f, .09f), Layer(3), Colour.Hex("EAF6FF"));
            Igloo(spot.At(-5.2f, Ground, 2.7f));
            Snowman(spot.At(-8.4f, Ground, -.6f, -20));
            var ice = new FrostyPlants();
            (float X, float Z, float Size)[] firs = [(-9, 4.9f, 1), (-1.6f, 5.1f, .9f), (.9f, 4.6f, 1.15f), (3.2f, 5.2f, .8f), (9, 4.6f, .95f), (-9, 2.2f, .75f)];
            for (var i = 0; i < firs.Length; i++)
                ice.Fir(spot.At(firs[i].X, Ground, firs[i].Z, 0, firs[i].Size), i);
            // The whole number made from x gives each drift a different outline that stays the
            // same on every build: 6.6 gives 19, and -2.4 gives -7, since the cast cuts towards
            // zero.
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(6.6f, 4.2f, 1.2f), (8.6f, 1.6f, .9f), (-2.4f, 1.6f, .7f), (8.8f, -4.4f, .7f)])
                spot.At(x, Ground - .1f, z).Loft(Outline.Blob(size * 1.3f, size, (int)(x * 3), 9), [new(0), new(size * .35f, .14f), new(size * .6f, size * .5f)], Colour.Hex("E4EDF8"), Cream);
            spot.At(5.7f, Ground, 3.1f, 24).Box(1.7f, .14f, .5f, Red, .04f);
            spot.At(5.7f, Ground + .14f, 3.1f, 24).Box(1.3f, .26f, .44f, Wood, .05f);
        },
        Stations = [new(-3.4f, -2.6f) { Walk = new("Snow", -4.8f, -3.8f, 7.6f, .2f) }],
        Solid = [new("Igloo", -7.3f, .6f, -3.2f, 4.8f), new("Porch", -6.7f, -.4f, -5.3f, .6f), new("Snowman", -9.2f, -1.2f, -7.5f, 0), new("Sledge", 4.9f, 2.6f, 6.5f, 3.6f)],
    };

    private static void Igloo(Spot spot)
    {
        var ice = Colour.Hex("EAF2FC");
        // The darker sections are only .06 high, at .6 and at 1.2, and read as seams between rows
        // of ice.
        spot.Loft(Outline.Circle(2.15f, 12), [new(0), new(.6f, .06f, ice), new(.66f, .1f, ice.Times(.86f)), new(1.2f, .36f, ice), new(1.26f, .42f, ice.Times(.86f)), new(1.75f, .95f, ice.Times(1.03f)), new(2, 1.6f, Cream)], ice, Cream);
        // Everything on door is turned with it, so its z points out of the entrance. At 205 that
        // is forwards and a little to the left, where the Porch box lies.
        var door = spot.Turned(205);
        door.At(0, 2.1f).Loft(Modeller.Cut(1.5f, 1.3f, .2f), [new(0), new(.9f, .04f), new(1.25f, .3f)], ice.Times(.98f), Cream);
        // The dark opening ends at 2.77, just beyond the porch's front at 2.75, so it is not
        // hidden inside the ice.
        door.At(0, 2.72f).Block(.8f, .85f, .1f, Night);
    }

    private static void Snowman(Spot spot)
    {
        // The balls overlap and the lowest sinks into the ground, so the figure looks like one
        // piece.
        spot.At(0, .45f, 0).Ball(.62f, Cream, 9, 5);
        spot.At(0, 1.3f, 0).Ball(.45f, Cream, 9, 5);
        spot.At(0, 1.95f, 0).Ball(.33f, Cream, 8, 5);
        spot.At(0, 2.2f, 0).Cylinder(.3f, .3f, Red, 8);
        spot.At(0, 1.52f, 0).Cylinder(.42f, .14f, Red, 8);
        spot.Beam(new(0, 1.95f, -.28f), new(0, 1.9f, -.7f), .12f, Orange);
        spot.Beam(new(.4f, 1.4f, 0), new(1, 1.75f, -.1f), .08f, DarkWood);
        spot.Beam(new(-.4f, 1.4f, 0), new(-1, 1.8f, -.1f), .08f, DarkWood);
    }

    /// <summary>Plants under snow, whatever the rest of the world wears.</summary>
    private sealed class FrostyPlants : Dress
    {
        public FrostyPlants() => fir = Colour.Hex("A9D3E4");
    }
}
