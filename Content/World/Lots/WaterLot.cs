/*
 * Designs the swimming lot: a pool painted in flat layers, a lifeguard with a chair, and six
 * stations that start at one end. Scenery paints what the lot has once, and Props runs for a
 * single lane with that lane's index i. Both choose their heights through Layer, so the pool's
 * layers 1 to 3 have to stay below the lane's marks, floats and waves on layers 4 to 6. Solid
 * blocks the pool's rectangle, which nearly matches the painted rim.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A pool with six lanes.</summary>
public static class WaterLot
{
    public static LotDesign Design() => new("Area_Water", "Swim Course", Colour.Hex("BFE6EE"))
    {
        Icon = "wave", Theme = Colour.Hex("1E84DA"), Air = LotAir.Flakes("FFFFFF", .1f, -.3f, 8),
        Voice = new("swim", 2, .22, 1.5f, 4),
        Staff = () => LotStaff.Stands("Lifeguard", LotStaff.Dress("F0583E", "FFC637", "F0583E"), 9.2f, -4.6f, 225, Clips.Look),
        Scenery = (spot, dress) =>
        {
            for (var x = -8; x <= 8; x += 2)
                spot.At(x, 5.5f).Paint(Modeller.Rectangle(.08f, .9f), Layer(1), Colour.Hex("A6D6E2"));
            // Three sheets, smaller as they rise: the cream shows as a rim .4 wide, (15.9 - 15.1)
            // / 2, and the dark blue as an edge .2 wide inside it.
            spot.Paint(Modeller.Rounded(15.9f, 10.5f, .9f), Layer(1), Cream);
            spot.Paint(Modeller.Rounded(15.1f, 9.7f, .6f), Layer(2), Colour.Hex("1E8FD6"));
            spot.Paint(Modeller.Rounded(14.7f, 9.3f, .5f), Layer(3), Colour.Hex("38B4F0"));
            // The lifeguard's chair and the ring.
            var chair = spot.At(9.1f, Ground, 4.6f);
            // The feet stand 1.3 times as far out as the tops, .585 against .45, so the legs splay
            // towards the ground.
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.45f, -.45f), (.45f, -.45f), (-.45f, .45f), (.45f, .45f)])
                chair.Beam(new(x * 1.3f, 0, z * 1.3f), new(x, 2.1f, z), .14f, Cream);
            chair.At(0, 2.1f, 0).Box(1.15f, .14f, 1.15f, Red, .04f);
            chair.At(.45f, 2.2f, 0).Box(.14f, .8f, 1.1f, Red, .04f);
            chair.At(0, 3.7f, 0).Loft(Outline.Circle(1.25f, 8), [new(-.2f), new(.25f, 1.1f)], Yellow, Cream);
            chair.At(.35f, 2.2f, 0).Block(.08f, 1.5f, .08f, Steel);
            Gear.Tyre(spot.At(-9.2f, Ground, 4.9f), Orange, .52f);
            Gear.Tyre(spot.At(-9.2f, Ground + .22f, 4.9f, 20), Cream, .44f);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-9.1f, -3.95f + i * 1.58f, 90)
        {
            Props = (spot, dress) =>
            {
                // Props are placed from the station, which is turned by 90 degrees: z runs along
                // the lane and -x points to the next lane.
                spot.At(0, Ground, 1.25f).Box(.95f, .5f, .7f, Blue, .08f);
                spot.At(0, Ground + .5f, 1.25f).Block(.5f, .02f, .4f, Cream);
                spot.Paint(Modeller.Rectangle(.12f, .1f), Layer(4), Cream);
                // Floats on the line to the next lane; the last lane has the rim.
                if (i < 5)
                    spot.Dashes(new(-.79f, 2f), new(-.79f, 16.4f), .6f, .04f, .16f, Layer(5), i % 2 == 0 ? Red : Cream);
                // Dash and gap make 1.28 here, twice the .64 of the row below, so this covers
                // about every second float with the other colour. It is a little wider and one
                // layer higher, or the first colour would show through.
                if (i < 5)
                    spot.Dashes(new(-.79f, 2.6f), new(-.79f, 16f), .6f, .68f, .17f, Layer(6), i % 2 == 0 ? Cream : Red);
                // The waves swing between x = -.2 and .3, and i % 3 shifts them along the lane so
                // that neighbours differ: lane 1 has them at z = 5, 9.4 and 13.8.
                for (var wave = 0; wave < 3; wave++)
                    spot.At(wave % 2 * .5f - .2f, 4 + wave * 4.4f + i % 3).Paint(Modeller.Rectangle(.1f, .9f), Layer(4), Colour.Hex("8FDCFF"));
            },
            Set = (_, number) => SetPiece.Build(LaneSets.Pool, number),
        })],
        Solid = [new("Pool", -7.9f, -5.2f, 7.9f, 5.2f)],
    };
}
