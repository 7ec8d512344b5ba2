/*
 * Describes the special operations lot: Scenery draws a landing pad, a house and a beam along its
 * front, and six stations each bring a rope and a mat. The parts meet by number only. Stations and
 * front windows share the step of 1.88 and begin at the same x, since 3.4 - 4.7 = -1.3, so each
 * rope hangs before a window. Move the house and the stations, the beam and the Solid box must
 * move as well.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A house that is stormed on ropes.</summary>
public static class SpecialOpsLot
{
    public static LotDesign Design() => new("Area_SpecOps", "Special Ops", Colour.Hex("7E8AA6"))
    {
        Icon = "goggles", Theme = Colour.Hex("46586B"),
        Voice = new("rope", 1, .22, 4, 10),
        Staff = () => LotStaff.Stands("Commander", LotStaff.Dress("33303F", "7E8AA6", "33303F"), 9.1f, -4.5f, 225, Clips.HandsBehind),
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(18.6f, 10.6f, .8f), Layer(1), Colour.Hex("8894B0"));
            // The landing pad.
            var pad = spot.At(-6.3f, 0, -.3f);
            pad.Paint(Outline.Circle(2.85f, 24), Layer(2), Yellow);
            pad.Paint(Outline.Circle(2.6f, 24), Layer(3), DarkSteel);
            // Two uprights and a crossbar on one layer, above the dark disc, which itself lies on
            // a slightly larger yellow one that shows as a rim.
            pad.At(-.62f, 0).Paint(Modeller.Rectangle(.36f, 2), Layer(4), Cream);
            pad.At(.62f, 0).Paint(Modeller.Rectangle(.36f, 2), Layer(4), Cream);
            pad.Paint(Modeller.Rectangle(1f, .36f), Layer(4), Cream);
            // The house that is stormed: windows all round, some already broken in.
            var house = spot.At(3.4f, Ground, 2.9f);
            house.Box(11.6f, 3.4f, 4.6f, Wall, .1f);
            // The last section goes back down from .62 to .36, which leaves a raised rim around a
            // sunken roof. The roof's surface is at 3.3 + .36 = 3.66, so the things on it start at
            // 3.65 and the paint at 3.67.
            house.At(0, 3.3f, 0).Loft(Modeller.Cut(12.2f, 5.2f, .3f), [new(0), new(.5f), new(.62f, .12f, DarkSteel.Times(1.3f)), new(.62f, .4f, DarkSteel.Times(1.3f)), new(.36f, .42f, Night)], DarkSteel, DarkSteel.Times(1.1f));
            for (var i = 0; i < 6; i++)
            {
                // Even windows are dark and odd ones are glass; the back wall gets only the even
                // ones.
                Buildings.Window(house.At(-4.7f + i * 1.88f, 1.5f, -2.3f), i % 2 == 0 ? Night : Glass, 1, 1.1f);
                if (i % 2 == 0)
                    Buildings.Window(house.At(-4.7f + i * 1.88f, 1.5f, 2.3f, 180), Glass, 1, 1.1f);
            }
            for (var side = -1; side <= 1; side += 2)
            {
                // The turn of side * -90 makes doors and windows look outwards on both end walls,
                // 5.8 being half the house's width.
                Buildings.Door(house.At(side * 5.8f, 0, -.8f, side * -90), Orange);
                Buildings.Window(house.At(side * 5.8f, 1.5f, 1, side * -90), Glass, 1, 1.1f);
            }
            house.At(-3.6f, 3.65f, .6f).Box(1.3f, .8f, 1.1f, Steel, .1f);
            house.At(3.8f, 3.65f, .9f).Cylinder(.5f, .7f, Steel, 8);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Circle(1.35f, 16), .01f, Red);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Circle(.95f, 16), .02f, Cream);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Star(.85f), .03f, Red);
            Gear.Crate(spot.At(-8.8f, Ground, 4.9f, 20), DarkSteel);
            Gear.Crate(spot.At(-7.4f, Ground, 5.1f, -6), Olive);
            // Runs at height 5.1 and z -.35, exactly where the stations' ropes end: -.85 + .5 =
            // -.35.
            spot.Beam(new(-2.2f, 5.1f, -.35f), new(9, 5.1f, -.35f), .22f, Yellow);
            for (var side = 0; side < 2; side++)
            {
                spot.Beam(new(-2.1f + side * 11, 3.6f, 1), new(-2.1f + side * 11, 5.1f, -.35f), .2f, Yellow);
                spot.Beam(new(-2.1f + side * 11, 5.1f, -.35f), new(-2.1f + side * 11, 3.9f, 3.6f), .14f, Steel);
            }
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-1.3f + i * 1.88f, -.85f)
        {
            Set = AirSets.Rope,
            Props = (spot, dress) =>
            {
                spot.Beam(new(0, Ground, .5f), new(0, 5.1f, .5f), .09f, Colour.Hex("F0DDB0"), 4);
                // The smaller dark mat lies a layer above, leaving a coloured border. Yellow falls
                // on even stations, the ones in front of the dark windows.
                spot.Paint(Modeller.Rounded(1.5f, 1.4f, .2f, 2), Layer(2), i % 2 == 0 ? Yellow : Colour.Hex("9AA6C0"));
                spot.Paint(Modeller.Rounded(1.2f, 1.1f, .16f, 2), Layer(3), Colour.Hex("707C98"));
            },
        })],
        Solid = [new("House", -2.6f, .5f, 9.4f, 5.4f)],
    };
}
