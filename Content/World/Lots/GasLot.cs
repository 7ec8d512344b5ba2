/*
 * Describes the mask drill lot, where one group walks in front of two gas tanks, a silo and the
 * pipe that leads to it. Design supplies the settings and the scenery delegate, which calls
 * GasTank and Sign for the larger props. The group's field ends at z 1, short of the Solid boxes
 * that begin at 1.4 and 3.4, so a change to one should be checked against the other.
 */
using System.Numerics;
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>Leaking tanks around ground where a group walks masked.</summary>
public static class GasLot
{
    public static LotDesign Design() => new("Area_Gas", "Mask Drill", Colour.Hex("C9CF6A"))
    {
        Icon = "mask", Theme = Colour.Hex("93A81C"), Gait = PersonAnimator.Masked, Air = LotAir.Haze("FAFFB4", .34f, 3.2f, 12),
        Voice = new("gas-hiss", 1, .2, 4, 10),
        Staff = () => LotStaff.Stands("Chemist", LotStaff.Dress("FFF4DC", "FFF4DC", "B4C0D0"), 9.1f, -4.5f, 225, Clips.Talk),
        Scenery = (spot, dress) =>
        {
            spot.At(1.6f, 0, -.8f).Paint(Outline.Blob(5.6f, 3.2f, 6, 16), Layer(1), Colour.Hex("B6C056"));
            spot.At(2.6f, 0, -1).Paint(Outline.Blob(2.7f, 1.5f, 2), Layer(2), Colour.Hex("DDE27A"));
            GasTank(spot.At(-7.2f, Ground, 3.3f));
            GasTank(spot.At(-3f, Ground, 3.9f));
            var silo = spot.At(8.1f, Ground, 4.3f);
            silo.Loft(Outline.Circle(1.15f, 12), [new(0), new(2.9f), new(3.05f, .12f), new(3.3f, .5f)], Steel, Steel.Times(1.08f), bevelLight: 1.1f);
            silo.Ring(1.22f, .1f, 2.2f, DarkSteel, 12);
            // The corners of one bent pipe; the loop below joins each to the one before, so four
            // points give three beams.
            Vector3[] pipe = [new(-1.6f, .75f, 3.9f), new(5.2f, .75f, 3.9f), new(5.2f, .75f, 4.6f), new(7.2f, .75f, 4.6f)];
            for (var i = 1; i < pipe.Length; i++)
                spot.Beam(pipe[i - 1], pipe[i], .36f, Red, 6);
            // Each support ends at .65 while the pipe's underside is at .57, so the pipe sits in
            // it without a gap. A thicker, lighter piece of pipe marks the joint.
            foreach (var x in (ReadOnlySpan<float>)[0, 2.4f, 4.6f])
            {
                spot.At(x, Ground, 3.9f).Block(.2f, .5f, .3f, DarkSteel);
                spot.Beam(new(x - .1f, .75f, 3.9f), new(x + .1f, .75f, 3.9f), .5f, Red.Times(1.12f), 6);
            }
            spot.At(2.4f, .95f, 3.9f).Cylinder(.08f, .35f, DarkSteel, 5);
            spot.At(2.4f, 1.28f, 3.9f).Cylinder(.34f, .1f, Yellow, 8, bevel: .02f);
            Gear.Barrel(spot.At(.6f, Ground, 5.3f), Teal);
            Gear.Barrel(spot.At(1.5f, Ground, 5.3f), Yellow);
            Gear.Barrel(spot.At(3.4f, Ground, 5.3f), Teal);
            // The height grows with the size, so that large and small bubbles sink into the ground
            // by the same share.
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(2.6f, -1, .95f), (3.7f, -.3f, .75f), (3.3f, -1.7f, .55f), (-3.2f, -1.6f, .62f), (-2.4f, -2, .42f)])
                spot.At(x, Ground + size * .62f, z).Ball(size, spot.Vary(Colour.Hex("DDF07C"), .05f), 9, 5);
            Sign(spot.At(9.3f, Ground, .6f, 45), Yellow);
        },
        Stations = [new(-5.6f, -2.3f) { Walk = new("Gas", -8.6f, -4.9f, 8.2f, 1) }],
        Solid = [new("Gas tanks", -9, 1.4f, -1.2f, 5.9f), new("Gas pipe", -1.2f, 3.4f, 9.4f, 5.8f)],
    };

    private static void GasTank(Spot spot)
    {
        spot.Cylinder(1.95f, .25f, DarkSteel, 14);
        spot.At(0, .2f, 0).Loft(Outline.Circle(1.75f, 14), [new(0), new(.5f), new(.95f, 0, Yellow), new(1.6f)], Cream, smooth: false, lid: false);
        // Turning comes before moving outwards, so each plate faces away from the tank. Seven
        // steps of 360 / 7 degrees close the circle, and the plates, from .74 to 1.12, stay
        // between the loft's rings at .7 and 1.15.
        for (var i = 0; i < 7; i++)
            spot.At(0, .74f, 0, i * 360f / 7 + 12).At(0, 1.73f).Block(.55f, .38f, .08f, Night);
        spot.At(0, 1.8f, 0).Dome(1.75f, 1.5f, Cream, 14, 4);
        spot.At(0, 3.2f, 0).Cylinder(.4f, .28f, Steel, 8);
        // The rungs climb from .3 to 2.4 on one side, .11 outside the wall's radius of 1.75.
        for (var rung = 0; rung < 6; rung++)
            spot.At(0, .3f + rung * .42f, 0, 200).At(0, 1.86f).Block(.5f, .07f, .1f, DarkSteel);
    }

    /// <summary>
    /// A bar above a short block forms an exclamation mark. Both are .13 deep against the board's
    /// .1, so they stand out on its front and back.
    /// </summary>
    private static void Sign(Spot spot, Colour colour)
    {
        spot.Block(.12f, 1.5f, .12f, DarkSteel);
        spot.At(0, 1.05f, 0).Box(1f, .8f, .1f, colour, .03f);
        spot.At(0, 1.2f, 0).Block(.16f, .36f, .13f, Night);
        spot.At(0, 1.1f, 0).Block(.16f, .07f, .13f, Night);
    }
}
