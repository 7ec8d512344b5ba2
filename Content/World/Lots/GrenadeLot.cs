/*
 * Describes the grenade pit: six throwing places in a row behind sandbags, with raised craters and
 * a rail beyond them. The stations share one throwing activity factory and one set of props. A
 * single Solid box from z -3.5 closes off the craters and sandbags, while the throwers at z -4.5
 * stay outside it.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Sandbags in front, craters behind.</summary>
public static class GrenadeLot
{
    public static LotDesign Design() => new("Area_Grenade", "Grenade Pit", Colour.Hex("C6A46F"))
    {
        Icon = "grenade", Theme = Colour.Hex("C8487F"),
        Voice = new("throw", 1, .2, 4, 9),
        Staff = () => LotStaff.Stands("Instructor", LotStaff.Dress("F0583E", "F0583E", "F2E4C8"), 9.2f, -4.5f, 225, Clips.CoverEars),
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0, 1.4f).Paint(Outline.Blob(9, 3.9f, 5, 18, .05f), Layer(1), Colour.Hex("B8945F"));
            (float X, float Z, float Size)[] craters = [(-6.8f, 2.2f, 1.1f), (-3.2f, 3.8f, .9f), (-.6f, 1.5f, 1.2f), (3, 3.3f, 1), (5.8f, 1.6f, 1.1f), (7.8f, 4.2f, .8f), (-8.3f, 4.6f, .7f)];
            for (var i = 0; i < craters.Length; i++)
            {
                var (x, z, size) = craters[i];
                // The island has no hole, so a crater is a raised rim with a lower middle. The rim
                // reaches .22 above Ground and the floor .02, which keeps the floor above the
                // painted surface; any lower and the paint would cover it.
                spot.At(x, Ground - .04f, z, i * 50).Loft(Outline.Blob(size, size * .86f, i, 10, .08f),
                    [new(0), new(.26f, .22f, Colour.Hex("C8A26C")), new(.24f, .34f, Colour.Hex("A87F50")), new(.06f, size * .62f, Colour.Hex("7E5C3E"))], Colour.Hex("C8A26C"), Colour.Hex("6B4D38"));
            }
            // Posts at -7.5, -2.5, 2.5 and 7.5 start at 0 instead of Ground, so their tops meet
            // the rail at 1.
            for (var i = 0; i < 4; i++)
                spot.At(-7.5f + i * 5, 0, 5.4f).Box(.14f, 1f, .14f, Cream, .03f);
            spot.Beam(new(-7.5f, 1, 5.4f), new(7.5f, 1, 5.4f), .1f, Red);
            Gear.Crate(spot.At(9.1f, Ground, -3.4f, 14), Olive);
            Gear.Crate(spot.At(9, Ground, -1.9f, -10), Olive);
            Gear.Crate(spot.At(-9.2f, Ground, -1.4f, 8), Olive);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-7.5f + i * 3, -4.5f)
        {
            Activity = static _ => Content.Stations.Throwing(),
            Props = (spot, dress) =>
            {
                spot.Paint(Modeller.Rounded(2.2f, 1.5f, .3f, 2), Layer(2), Colour.Hex("DBC08A"));
                Gear.Sandbags(spot.At(0, Ground, 1.35f), 3);
            },
        })],
        Solid = [new("Craters", -9.2f, -3.5f, 9.2f, 5.7f)],
    };
}
