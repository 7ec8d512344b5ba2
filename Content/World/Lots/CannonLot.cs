/*
 * Describes a range of four cannon lanes, each with a station, a platform, a dashed line and a
 * target. Scenery, Stations and Solid each compute the lane's x from -6.6 and a spacing of 4.4, so
 * a change to either number must be made in all of them.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Four cannons on round platforms.</summary>
public static class CannonLot
{
    public static LotDesign Design() => new("Area_CannonRange", "Cannon Range", Colour.Hex("CFC8C4"))
    {
        Icon = "cannon", Theme = Colour.Hex("DB4A3A"),
        Voice = new("metal-clank", 1, .2, 4, 9),
        Staff = () => LotStaff.Stands("Gunner", LotStaff.Dress("495268", "F0583E", "495268"), 9.1f, -4.5f, 230, Clips.CoverEars),
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0, 3.9f).Paint(Modeller.Rounded(17.4f, 3f, .7f), Layer(1), Colour.Hex("C2B9B8"));
            // The lanes lie at x -6.6, -2.2, 2.2 and 6.6, the same as the stations.
            for (var i = 0; i < 4; i++)
            {
                Gear.Target(spot.At(-6.6f + i * 4.4f, Ground, 5f), 1.6f);
                spot.Dashes(new(-6.6f + i * 4.4f, 1.6f), new(-6.6f + i * 4.4f, 4.4f), .5f, .35f, .14f, Layer(2), Cream);
            }
            Gear.Crate(spot.At(-9.2f, Ground, 4.9f, 12), Olive);
            Gear.Crate(spot.At(9.2f, Ground, 3.4f, -20), Wood);
            Gear.Barrel(spot.At(9.2f, Ground, 4.9f), Red);
            Gear.Barrel(spot.At(8.4f, Ground, 5.1f), Red);
        },
        Stations = [.. Enumerable.Range(0, 4).Select(i => new StationDesign(-6.6f + i * 4.4f, -3.9f)
        {
            Set = GunSets.Cannon,
            Props = (spot, dress) =>
            {
                // Measured from the trainee: at station z -3.9, an offset of 2.9 puts the
                // platform's centre at z -1.
                spot.At(0, Ground, 2.9f).Cylinder(1.75f, .14f, Colour.Hex("E6D9C2"), 14);
                Balls(spot.At(1.75f, Ground, 1.3f));
            },
        })],
        Solid = [.. Enumerable.Range(0, 4).Select(i => new Field($"Cannon {i + 1}", -7.8f + i * 4.4f, -2.4f, -5.4f + i * 4.4f, .7f))],
    };

    /// <summary>
    /// Integer division and remainder place three balls at (0, 0), (.5, 0) and (0, .5); the fourth
    /// rests above the gap between them.
    /// </summary>
    private static void Balls(Spot spot)
    {
        for (var i = 0; i < 3; i++)
            spot.At(i % 2 * .5f, .25f, i / 2 * .5f).Ball(.27f, DarkSteel, 7, 4);
        spot.At(.2f, .62f, .2f).Ball(.27f, DarkSteel.Times(1.1f), 7, 4);
    }
}
