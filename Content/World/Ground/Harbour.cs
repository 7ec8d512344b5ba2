/*
 * Builds the harbour's pieces from simple solids. Quay works in map coordinates and needs a Spot
 * at the map's origin; jetty, crane and landing are built around their own Spot, so they can be
 * placed and turned. The crane comes whole from Crane, or piece by piece from CraneWithoutLoad,
 * Rope and Load, which fit together through CraneTip and CraneRope. Decks and walls end just below
 * height 0, level with the ground people walk on.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Quay, jetties, crane and cargo.</summary>
public static class Harbour
{
    /// <summary>Where crates and barrels stand on the quay.</summary>
    public static readonly Field[] Cargo = [new("Large crate", 60.1f, 36.6f, 61.8f, 38.2f), new("Crates", 60.4f, 46.6f, 62, 49.7f), new("Barrels", 60.1f, 31, 61.8f, 32.4f), new("Barrel", 60.9f, 17, 61.7f, 17.8f)];

    /// <summary>
    /// The crates and barrels placed here have to stay inside the fields of Cargo, which are
    /// written down separately: the large crate at 60.9, 37.4 lies within 60.1 to 61.8 and 36.6 to
    /// 38.2.
    /// </summary>
    public static void Quay(Spot spot, Dress dress)
    {
        const float edge = GroundPlan.QuayEdge, front = 15.6f, back = 62.6f;
        var middle = (front + back) / 2;
        spot.At(60.2f, middle).Paint(Modeller.Rectangle(5.4f, back - front), .012f, Palette.Plot);
        for (var z = front + 3; z < back; z += 3.4f)
            spot.At(60.2f, z).Paint(Modeller.Rectangle(5.4f, .08f), .02f, Palette.Plot.Times(.94f));
        // The wall goes down into the water; its edge warns in yellow and black.
        spot.At(edge - .3f, -1.4f, middle).Block(.8f, 1.39f, back - front, Stone.Times(.88f));
        // z is the near end of a block, hence the .75 to its middle. The count alternates the
        // colours, and the .1 taken off the end keeps a rounding error from adding one more block.
        var count = 0;
        for (var z = front; z < back - .1f; z += 1.5f, count++)
            spot.At(edge - .12f, -.03f, z + .75f).Block(.55f, .24f, 1.5f, count % 2 == 0 ? Yellow : DarkSteel);
        foreach (var z in (ReadOnlySpan<float>)[20.4f, 30.6f, 40.6f, 50.6f, 60])
        {
            spot.At(edge - .9f, 0, z).Cylinder(.2f, .5f, DarkSteel, 7);
            spot.At(edge - .9f, .5f, z).Cylinder(.32f, .16f, DarkSteel, 7);
        }
        // Turned by 90 degrees, the tyres hang flat against the wall. At .16 they sit just outside
        // the striped edge, which reaches .155.
        for (var i = 0; i < 9; i++)
            Gear.Tyre(spot.At(edge + .16f, -.3f, 18.5f + i * 5).Leaning(0, 90), Tyre, .42f);
        Gear.Crate(spot.At(60.9f, .02f, 37.4f, 20), Olive, 1.3f);
        Gear.Crate(spot.At(61.2f, .02f, 47.3f, -12), Teal, 1.2f);
        Gear.Crate(spot.At(61.4f, .02f, 49, 14), Red, 1.1f);
        Gear.Crate(spot.At(61.25f, 1.16f, 47.7f, 8), Wood);
        Gear.Barrel(spot.At(61.4f, .02f, 32), Red);
        Gear.Barrel(spot.At(60.6f, .02f, 31.5f), Blue);
        Gear.Barrel(spot.At(61.3f, .02f, 17.4f), Yellow);
        // Three rings, each .14 higher and .04 narrower than the one below, make a coil of rope.
        for (var coil = 0; coil < 3; coil++)
            Gear.Tyre(spot.At(61.2f, .02f + coil * .14f, 41), Colour.Hex("E2C48C"), .5f - coil * .04f);
    }

    public static void Jetty(Spot spot)
    {
        // Built from the quay outwards along +x. The deck lies level with the quay, people walk straight on.
        const float length = 17, width = 2.7f;
        const int planks = 17;
        // Each plank takes 1 of the length and leaves .06 of it open. Their top is at -.24 + .225
        // = -.015; the beams below end at -.26, just under them.
        for (var i = 0; i < planks; i++)
            spot.At((i + .5f) * length / planks, -.24f, 0).Block(length / planks - .06f, .225f, width, spot.Vary(Wood, .07f));
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(length / 2, -.5f, side * (width / 2 - .3f)).Block(length, .24f, .2f, DarkWood.Times(.85f));
            for (var post = 0; post < 5; post++)
            {
                // The piles stand .12 outside the deck's edge, because they rise through its level
                // to .65. They run from 1.6 to 16.4, within the length of 17.
                var pile = spot.At(1.6f + post * 3.7f, -1.4f, side * (width / 2 + .12f));
                pile.Loft(Outline.Circle(.26f, 7), [new(0), new(2.05f)], DarkWood, Wood.Times(1.1f));
            }
        }
    }

    public static void Crane(Spot spot)
    {
        CraneWithoutLoad(spot);
        var tip = spot.At(CraneTip.X, CraneTip.Y, CraneTip.Z);
        Rope(tip);
        // The rope starts at the tip and the load at its lower end, 8.1 - 2.8 = 5.3 up. Both use
        // CraneRope, so a new length keeps them joined.
        Load(tip.At(0, -CraneRope, 0));
    }

    public static void CraneWithoutLoad(Spot spot)
    {
        spot.Box(2.2f, .6f, 2.2f, Yellow.Times(.9f), .1f);
        spot.At(0, .6f, 0).Box(1, 6.4f, 1, Yellow, .1f);
        for (var i = 0; i < 4; i++)
            spot.At(0, 1.4f + i * 1.4f, 0).Block(1.04f, .3f, 1.04f, DarkSteel);
        spot.At(0, 6.9f, 0).Cylinder(.8f, .4f, DarkSteel, 10);
        spot.At(0, 7.2f, 0).Box(1.7f, 1.3f, 1.7f, Yellow, .1f);
        spot.At(.3f, 7.5f, -.95f).Box(1, .9f, .5f, Glass, .06f);
        // The arm reaches from -1.6 to 8 and its underside is at 8.1. CraneTip lies on that
        // underside, so whoever moves the arm must move the tip too.
        spot.At(3.2f, 8.1f, 0).Box(9.6f, .55f, .7f, Yellow, .08f);
        spot.At(-2.4f, 7.4f, 0).Box(1.5f, 1.3f, 1.4f, DarkSteel, .1f);
        // Both stays start at 10, near the top of the short mast that is added last, and end on
        // the arm and the counterweight.
        spot.Beam(new(0, 10, 0), new(7.4f, 8.6f, 0), .12f, DarkSteel);
        spot.Beam(new(0, 10, 0), new(-2.4f, 8.6f, 0), .12f, DarkSteel);
        spot.At(0, 8.4f, 0).Box(.4f, 1.7f, .4f, Yellow, .05f);
    }

    /// <summary>Where the crane's rope leaves its arm, and how far below it a crate hangs.</summary>
    public static readonly Vector3 CraneTip = new(6.8f, 8.1f, 0);
    public const float CraneRope = 2.8f;

    public static void Rope(Spot spot) => spot.Beam(default, new(0, -CraneRope, 0), .07f, DarkSteel);

    /// <summary>Hangs from the end of the rope.</summary>
    public static void Load(Spot spot) => Gear.Crate(spot.At(0, -1.1f, 0, 12), Orange, 1.25f);

    /// <summary>A wooden stage on the beach where the ferry lets people off.</summary>
    public static void FerryLanding(Spot spot, Dress dress)
    {
        for (var i = 0; i < 10; i++)
            spot.At(-6.5f + i, -.2f, 0).Block(.94f, .19f, 3.6f, spot.Vary(Wood, .07f));
        // Posts stand 3 apart on both sides. A rail runs back from each post to the one before, so
        // the first has none.
        for (var side = -1; side <= 1; side += 2)
            for (var post = 0; post < 4; post++)
            {
                spot.At(-6.4f + post * 3f, -1.2f, side * 1.9f).Cylinder(.2f, 2.1f, DarkWood, 7);
                if (post > 0)
                    spot.Beam(new(-9.4f + post * 3f, .7f, side * 1.9f), new(-6.4f + post * 3f, .7f, side * 1.9f), .12f, Colour.Hex("E8D3A0"));
            }
        var sign = spot.At(-7.6f, 0, 2.6f);
        sign.Block(.14f, 2.6f, .14f, DarkSteel);
        sign.At(0, 2, 0).Box(1, .9f, .16f, Teal, .05f);
    }
}
