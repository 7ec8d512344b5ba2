/*
 * Describes the dune lot: Scenery lays the sand, two dunes, plants and a signpost, while the
 * stations come ready made from DrivingLoops, given the buggy set and a track in this lot's
 * colours. The two Solid boxes are centred on the dunes by hand, so a dune that moves needs its
 * box moved too.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Dunes with four buggy loops.</summary>
public static class SandLot
{
    public static LotDesign Design() => new("Area_Sand", "Dune Run", Colour.Hex("F9DC8E"))
    {
        Icon = "cactus", Theme = Colour.Hex("E2A41F"),
        Staff = () => LotStaff.Stands("Mechanic", LotStaff.Dress("FF8F3A", "3C8FE0", "495268"), 9.4f, -4.9f, 225, Clips.Hammer, HeldThings.Hammer.Mesh),
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0).Paint(Outline.Blob(9.3f, 5.4f, 7, 18, .03f), Layer(1), Colour.Hex("FCE5A2"));
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, .9f, 1.25f), (.3f, -1.5f, .95f)])
            {
                var dune = Colour.Hex("F3D07C");
                // Begins .05 under the ground so its edge leaves no gap. For size 1.25 the dune is
                // .9 high and draws in by .925 on the way up, almost to a ridge.
                spot.At(x, Ground - .05f, z, 15).Loft(Outline.Blob(size * 1.5f, size * .8f, 3, 9, .1f), [new(0), new(size * .5f, size * .45f, dune.Times(1.05f)), new(size * .72f, size * .74f, dune.Times(1.1f))], dune, Cream);
            }
            dress.Cactus(spot.At(-9.3f, Ground, 5.2f, 0, .9f), 1);
            dress.Cactus(spot.At(9.2f, Ground, 5.3f, 0, 1.05f), 2);
            dress.Cactus(spot.At(0, Ground, 5.3f, 0, .8f), 3);
            dress.Cactus(spot.At(-9.5f, Ground, -.1f, 0, .7f), 4);
            dress.Rock(spot.At(9.5f, Ground, -.1f, 0, .45f), 2);
            spot.At(-.1f, Ground, -5, 0).Box(.16f, 1.5f, .16f, DarkWood, .03f);
            spot.At(-.1f, Ground + .9f, -5, -8).Box(1.3f, .42f, .12f, Wood, .04f);
        },
        Stations = DrivingLoops.Stations(VehicleSets.Buggy, (spot, dress) => DrivingLoops.Track(spot, Colour.Hex("ECC265"), Colour.Hex("F6D68A"), Colour.Hex("FCE5A2"))),
        Solid = [new("Dune 1", -1.2f, .2f, 1.2f, 1.6f), new("Dune 2", -.5f, -2, 1.1f, -1)],
    };
}
