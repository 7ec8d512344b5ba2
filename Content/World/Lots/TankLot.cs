/*
 * Designs the tank lot: painted earth, a row of tyres and two yellow posts form the scenery, while
 * DrivingLoops makes the stations and their track from the tank vehicle set.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Brown earth with four tank loops.</summary>
public static class TankLot
{
    public static LotDesign Design() => new("Area_Tanks", "Tank Track", Colour.Hex("C79A68"))
    {
        Icon = "tank", Theme = Colour.Hex("5F7F3C"),
        Staff = () => LotStaff.Stands("Mechanic", LotStaff.Dress("3C8FE0", "3C8FE0", "2F5F9C"), 9.4f, -4.9f, 225, Clips.Hammer, HeldThings.Hammer.Mesh),
        Scenery = (spot, dress) =>
        {
            spot.Paint(Outline.Blob(9.2f, 5.3f, 2, 18, .03f), Layer(1), Colour.Hex("BC8E5C"));
            // The tyres stand .75 apart from x = -1.5 to 1.5, so the row is centred; even ones are
            // red, odd ones cream.
            for (var i = 0; i < 5; i++)
                Gear.Tyre(spot.At(-1.5f + i * .75f, Ground, .0f), i % 2 == 0 ? Red : Cream, .36f);
            // Steps by two, so side is -1 and then 1: one post at either end.
            for (var side = -1; side <= 1; side += 2)
                spot.At(side * 9.6f, Ground, 0).Box(.4f, .9f, .4f, Yellow, .06f);
        },
        Stations = DrivingLoops.Stations(VehicleSets.Tank, (spot, dress) => DrivingLoops.Track(spot, Colour.Hex("93694A"), Colour.Hex("A67A55"), dress.lightGrass)),
    };
}
