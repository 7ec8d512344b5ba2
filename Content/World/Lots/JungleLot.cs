/*
 * Describes a river lot with six parallel lanes, alternately a rope bridge and stepping stones.
 * The stations look along x, so in RopeBridge and Stones the spot's z runs across the river. The
 * parity of the station's index picks both the props and the matching set, and these two choices
 * must agree. PlankHeight gives the sagging curve that boards and ropes share.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A river between palms, crossed on rope bridges or by wading.</summary>
public static class JungleLot
{
    public static LotDesign Design() => new("Area_Jungle", "Jungle Trail", Colour.Hex("6FB04A"))
    {
        Icon = "jungle", Theme = Colour.Hex("179C62"), Air = LotAir.Flakes("F6F08A", .13f, -.15f, 6),
        Voice = LotVoice.Effort,
        Staff = () => LotStaff.Stands("Guide", LotStaff.Dress("D2965A", "F0DDB6", "A26A3C"), 9.2f, -4.4f, 215, Clips.HandsOnHips),
        Scenery = (spot, dress) =>
        {
            spot.Paint(Outline.Blob(9, 5.2f, 4, 18, .05f), Layer(1), Colour.Hex("7CBD54"));
            // Bank, water and lighter shallows are stacked by layer, each smaller than the one
            // below, so that an edge of every one stays visible.
            spot.Paint(Modeller.Rounded(11.4f, 11f, 1.4f, 3), Layer(2), Colour.Hex("D9C58A"));
            spot.Paint(Modeller.Rounded(10.6f, 10.4f, 1.1f, 3), Layer(3), Colour.Hex("3DB6B0"));
            spot.Paint(Modeller.Rounded(8.6f, 9.6f, 1.1f, 3), Layer(4), Colour.Hex("52C9BF"));
            // The remainder scatters the spots without chance: i * 47 % 8 gives 0, 7, 6, 5, 4, 3,
            // 2. So x stays between -3.6 and 3.05, inside the water, while z rises evenly.
            for (var i = 0; i < 7; i++)
                spot.At(-3.6f + i * 47 % 8 * .95f, -3.6f + i * 1.3f).Paint(Outline.Oval(.36f, .3f, 8), Layer(5), i % 3 == 0 ? dress.lightLeaf : Colour.Hex("8CE0D4"));
            (float X, float Z)[] palms = [(-9, 5), (-6.7f, 5.4f), (7, 5.3f), (9.1f, 4.2f), (9, 1.2f), (9.2f, -1.8f), (-9.2f, 1.9f), (.4f, 5.6f), (3.7f, 5.7f)];
            // The sizes repeat as .78, .9 and 1.02, and each palm is turned 40 degrees further
            // than the last.
            for (var i = 0; i < palms.Length; i++)
                dress.Palm(spot.At(palms[i].X, Ground, palms[i].Z, i * 40, .78f + i % 3 * .12f), i);
            dress.Bush(spot.At(-8.2f, Ground, 4, 0, .7f), 1);
            dress.Bush(spot.At(7.7f, Ground, 3.4f, 0, .8f), 2);
            dress.Bush(spot.At(8, Ground, -4.6f, 0, .7f), 3);
            dress.Rock(spot.At(6.2f, Ground, -5.1f, 0, .6f), 1);
            dress.Rock(spot.At(-6, Ground, 5.1f, 0, .6f), 4);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-7.4f, -4.3f + i * 1.72f, 90)
        {
            Props = i % 2 == 0 ? RopeBridge : Stones,
            Set = (_, number) => SetPiece.Build(i % 2 == 0 ? LaneSets.Bridge : LaneSets.River, number),
        })],
        Solid = [new("River", -5.8f, -5.4f, 5.9f, 5.4f), new("Palm", 7.6f, -5.1f, 8.4f, -4.1f)],
    };

    /// <summary>Where a foot stands on a rope bridge, from one end to the other.</summary>
    internal static float PlankHeight(float part) => Ground + .85f - .4f * MathF.Sin(part * MathF.PI);

    private static void RopeBridge(Spot spot, Dress dress)
    {
        // Dividing by 14f lets fifteen boards run from 0 to 1 inclusive; whole numbers would give
        // 0 for all but the last. Each board is .1 thick and starts .1 lower, so its top lies at
        // PlankHeight: .85 above Ground at the ends, .45 in the middle.
        for (var plank = 0; plank < 15; plank++)
        {
            var part = plank / 14f;
            spot.At(0, PlankHeight(part) - .1f, 1.6f + part * 11.4f).Block(1.15f, .1f, .6f, spot.Vary(Wood, .1f));
        }
        for (var end = 0; end < 2; end++)
            for (var side = -1; side <= 1; side += 2)
                spot.At(side * .62f, Ground, 1.4f + end * 11.8f).Box(.24f, 1.9f, .24f, DarkWood, .05f);
        // Six straight pieces per side follow the boards' curve .75 higher. Each starts where the
        // last ended, and the outer ends meet the posts at z 1.4 and 13.2.
        for (var side = -1; side <= 1; side += 2)
            for (var i = 0; i < 6; i++)
                spot.Beam(new(side * .62f, PlankHeight(i / 6f) + .75f, 1.4f + i / 6f * 11.8f), new(side * .62f, PlankHeight((i + 1) / 6f) + .75f, 1.4f + (i + 1) / 6f * 11.8f), .08f, Colour.Hex("E8D3A0"));
    }

    /// <summary>
    /// Stones lie at z 3.4, 5.9, 8.4 and 10.9, alternately .25 to either side. Sunk by .1, they
    /// still rise .18 above Ground and so clear the painted water.
    /// </summary>
    private static void Stones(Spot spot, Dress dress)
    {
        for (var i = 0; i < 4; i++)
            spot.At(i % 2 * .5f - .25f, Ground - .1f, 3.4f + i * 2.5f, i * 50).Loft(Outline.Blob(.4f, .34f, i, 7), [new(0), new(.2f, .05f), new(.28f, .14f)], dress.rock, dress.rock.Times(1.1f));
        for (var end = 0; end < 2; end++)
            spot.At(.55f, Ground, 1.5f + end * 11.6f).Box(.16f, 1f, .16f, Yellow, .04f);
    }
}
