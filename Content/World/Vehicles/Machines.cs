/*
 * Describes each machine as a tree of part designs: a name, a pivot, and a function that draws the
 * shapes on a spot. What must move on its own is a nested part, drawn around its pivot, so that
 * turning or shifting the part needs no further offset. The part names are relied on elsewhere:
 * the Wheels component looks for names that begin with "Wheel", and VisitAnimator reaches rotors,
 * ramp, lid and parachute by path. Lengths run along z with the front at positive z, and loops
 * over side from -1 to 1 in steps of 2 mirror a shape.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Everything with wheels, rotors or barrels, split into the parts that move.</summary>
public static class Machines
{
    public static PartDesign Bus() => new("Body", Vector3.Zero, spot =>
    {
        const float length = 10.2f, width = 3.1f;
        var yellow = Colour.Hex("FFC22E");
        // The body is three tiers that overlap a little: the lower one ends at 1.62 and the window
        // band starts at 1.6, which ends at 2.55 where the roof starts at 2.52. The two lower
        // tiers need no lid, as the next one covers them. Raising one tier means raising all above
        // it.
        spot.At(0, .5f, 0).Loft(Modeller.Cut(width, length, .32f), [new(0, .12f), new(.2f), new(1.05f), new(1.12f, .03f, Cream)], yellow, lid: false);
        spot.At(0, 1.6f, 0).Loft(Modeller.Cut(width, length, .32f), [new(0, .05f), new(.95f, .1f)], Colour.Hex("5AA9E6"), lid: false);
        spot.At(0, 2.52f, 0).Loft(Modeller.Cut(width, length, .34f), [new(0, .04f), new(.34f, .02f), new(.55f, .22f, yellow.Times(1.16f))], yellow, yellow.Times(1.05f));
        // Pillars between the windows, on all four sides.
        for (var side = -1; side <= 1; side += 2)
        {
            // Eight pillars, 1.3 apart, run from -4.55 to 4.55 and so lie evenly about the middle;
            // a new count needs a new start.
            for (var i = 0; i < 8; i++)
                spot.At(side * (width / 2 - .07f), 1.58f, -4.55f + i * 1.3f).Block(.1f, .98f, .2f, yellow);
            // From here side also serves for the ends: it picks front or back in z, while i
            // spreads three pillars over x.
            for (var i = 0; i < 3; i++)
                spot.At((i - 1) * 1.3f, 1.58f, side * (length / 2 - .07f)).Block(.18f, .98f, .1f, yellow);
            spot.At(side * 1.05f, .95f, 5.08f).Box(.5f, .34f, .1f, Colour.Hex("FFF6C4"), .03f);
            spot.At(side * 1.15f, .95f, -5.08f).Box(.4f, .34f, .1f, Red, .03f);
            spot.At(0, .55f, side * 5.08f).Box(2.7f, .3f, .24f, DarkSteel, .05f);
            spot.At(side * (width / 2 + .01f), 1.15f, 0).Block(.05f, .14f, length - .9f, DarkSteel);
        }
        // Doors on the left: people get off on the side of the gates.
        foreach (var z in (ReadOnlySpan<float>)[3.75f, -.15f])
        {
            // The two panes lie .03 further out than the dark door, so they stand clear of its
            // surface, .28 to either side of its middle.
            spot.At(-width / 2, .62f, z).Block(.09f, 1.9f, 1.15f, DarkSteel);
            spot.At(-width / 2 - .03f, .8f, z - .28f).Block(.07f, 1.6f, .44f, Glass);
            spot.At(-width / 2 - .03f, .8f, z + .28f).Block(.07f, 1.6f, .44f, Glass);
        }
        spot.At(0, 2.6f, 4.95f).Box(1.9f, .38f, .22f, Night, .05f);
        spot.At(0, 2.7f, 5.07f).Block(1.3f, .16f, .02f, Yellow);
        spot.At(0, 3.02f, .9f).Box(1.5f, .26f, 2.2f, Cream, .08f);
        spot.At(0, 3.02f, -2.8f).Box(1.2f, .2f, 1.2f, Cream, .08f);
    })
    {
        Parts = Wheels(1.42f, .52f, 3.1f, -3, .54f, .5f, Cream),
    };

    /// <summary>
    /// The names must go on beginning with "Wheel", or the Wheels component will not roll them.
    /// Side is the distance of a wheel's middle from the centre line; height should be about the
    /// radius, so that the tyre meets the ground at 0.
    /// </summary>
    private static PartDesign[] Wheels(float side, float height, float front, float back, float radius, float width, Colour hub) =>
    [
        Wheel("Wheel front left", new(-side, height, front), radius, width, hub), Wheel("Wheel front right", new(side, height, front), radius, width, hub),
        Wheel("Wheel back left", new(-side, height, back), radius, width, hub), Wheel("Wheel back right", new(side, height, back), radius, width, hub),
    ];

    /// <summary>
    /// The axle runs along x through the pivot, so a turn about x rolls the wheel in place. The
    /// sign of pivot.X tells which way is out, and the hub is drawn on that face only, sunk in by
    /// .02 and standing out by .05. A pivot at 0 counts as the positive side.
    /// </summary>
    private static PartDesign Wheel(string name, Vector3 pivot, float radius, float width, Colour hub) => new(name, pivot, spot =>
    {
        var outwards = pivot.X < 0 ? -1 : 1;
        spot.Beam(new(-width / 2, 0, 0), new(width / 2, 0, 0), radius * 2, Tyre, 9);
        spot.Beam(new(outwards * (width / 2 - .02f), 0, 0), new(outwards * (width / 2 + .05f), 0, 0), radius * 1.05f, hub, 5);
    });

    public static PartDesign Truck() => new("Body", Vector3.Zero, spot =>
    {
        var green = Colour.Hex("7E9A48");
        spot.At(0, .55f, -.2f).Box(2.1f, .3f, 6, DarkSteel, .06f);
        spot.At(0, .8f, 2.1f).Box(2.3f, 1.6f, 1.7f, green, .18f);
        spot.At(0, .8f, 3.1f).Box(2.1f, .8f, 1, green, .14f);
        spot.At(0, 1.55f, 2.95f).Block(1.8f, .62f, .06f, Glass);
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * 1.14f, 1.5f, 2.1f).Block(.06f, .6f, 1, Glass);
            spot.At(side * .75f, 1.1f, 3.6f).Block(.36f, .3f, .06f, Colour.Hex("FFF6C4"));
            spot.At(side * 1.16f, .85f, -1.1f).Block(.1f, .5f, 3.9f, green.Times(.9f));
        }
        spot.At(0, .8f, -1.1f).Box(2.4f, .5f, 4.1f, green, .06f);
        spot.At(0, 1.25f, -1.1f).Loft(Modeller.Rectangle(2.35f, 4), [new(0), new(.8f, .02f), new(1.18f, .3f, Khaki.Times(1.05f)), new(1.36f, .72f, Khaki.Times(1.1f))], Khaki, Khaki.Times(1.14f));
        // The hoops are .08 wider than the canvas, so they show by .04 on each flank. They stand
        // at -2.3, -1.1 and .1, evenly about the canvas's own middle at -1.1.
        for (var i = 0; i < 3; i++)
            spot.At(0, 1.25f, -2.3f + i * 1.2f).Loft(Modeller.Rectangle(2.43f, .14f), [new(0), new(.86f)], Khaki.Times(.8f));
    })
    {
        Parts = Wheels(1.05f, .5f, 2.5f, -1.7f, .5f, .42f, Olive),
    };

    public static PartDesign Helicopter() => new("Body", Vector3.Zero, spot =>
    {
        spot.At(0, .75f, .5f).Loft(Outline.Oval(1.15f, 1.9f, 12, .5f), [new(0, .5f), new(.4f, .08f), new(.95f, 0), new(1.5f, .18f), new(1.95f, .62f, Orange.Times(1.1f))], Orange, Orange.Times(1.12f), smooth: false);
        spot.At(0, 1.05f, 1.2f).Loft(Outline.Oval(1.02f, 1.38f, 12, .5f), [new(0, .1f), new(.5f, .02f), new(1f, .2f), new(1.3f, .5f)], Colour.Hex("7CC6F2"), Colour.Hex("A6DCF8"));
        spot.Beam(new(0, 1.8f, -1), new(0, 2.05f, -4.6f), .62f, Orange, 6);
        spot.At(0, 1.75f, -4.5f).Loft(Modeller.Rectangle(.16f, .9f), [new(0), new(1.7f, .1f)], Red, Cream);
        spot.At(0, 2f, -3.9f).Block(2f, .1f, .5f, Cream);
        spot.At(0, 1.5f, -.9f).Box(1.5f, 1, 1.4f, Orange, .3f);
        spot.At(0, 2.55f, -.1f).Cylinder(.3f, .5f, DarkSteel, 8);
        for (var side = -1; side <= 1; side += 2)
        {
            spot.Beam(new(side * 1.05f, .12f, -1.5f), new(side * 1.05f, .12f, 2), .16f, DarkSteel);
            spot.Beam(new(side * 1.05f, .12f, -.8f), new(side * .7f, 1, -.6f), .13f, DarkSteel);
            spot.Beam(new(side * 1.05f, .12f, 1.2f), new(side * .7f, 1, 1), .13f, DarkSteel);
            // A white cross on the doors: it brings help, not war.
            spot.At(side * 1.13f, 1.35f, -.35f).Block(.06f, .75f, .24f, Cream);
            // The bar runs from 1.6 to 1.85 and the upright from 1.35 to 2.1, so both have their
            // middle at 1.725.
            spot.At(side * 1.13f, 1.6f, -.35f).Block(.06f, .25f, .74f, Cream);
        }
    })
    {
        Parts =
        [
            new("Rotor", new(0, 3.05f, -.1f), spot =>
            {
                spot.Cylinder(.22f, .2f, DarkSteel, 8);
                for (var blade = 0; blade < 4; blade++)
                {
                    // The first step turns by a quarter for each blade, the second goes outwards
                    // along the turned z. With its middle at 1.75 and a length of 3.3, a blade
                    // reaches from .1 to 3.4.
                    spot.At(0, .08f, 0, blade * 90).At(0, 1.75f).Block(.3f, .07f, 3.3f, DarkSteel);
                    // The tip covers the last .4 of the blade. It is .01 wider and .005 higher, as
                    // faces in one plane would flicker.
                    spot.At(0, .085f, 0, blade * 90).At(0, 3.2f).Block(.31f, .07f, .4f, Yellow);
                }
            }),
            new("Tail rotor", new(.22f, 2.6f, -4.7f), spot =>
            {
                // A block grows upwards from its spot, so it starts half its height below the
                // pivot: from -.6 to .6. That keeps the middle of both blades on the axis about
                // which the part spins.
                spot.At(0, -.6f, 0).Block(.06f, 1.2f, .16f, DarkSteel);
                spot.At(0, -.08f, 0).Block(.06f, .16f, 1.2f, DarkSteel);
            }),
        ],
    };

    /// <summary>A supply crate; the parachute folds away after landing.</summary>
    public static PartDesign SupplyCrate() => new("Crate", Vector3.Zero, spot =>
    {
        var wood = Wood;
        spot.Box(1.8f, 1.5f, 1.8f, wood, .08f);
        for (var side = 0; side < 4; side++)
        {
            // Each round works on one face, moved out to just beyond the crate's half width of .9.
            // It draws a single upright, at one edge; the neighbouring face brings the one at the
            // other corner.
            var face = spot.Turned(side * 90).At(0, 0, -.92f);
            face.Block(1.84f, .26f, .1f, DarkWood);
            face.At(0, 1.22f, 0).Block(1.84f, .26f, .1f, DarkWood);
            face.At(-.78f, 0, 0).Block(.26f, 1.5f, .1f, DarkWood);
            // A loft grows upwards, so it is leant by -90 to make the star stand out from the
            // face.
            face.At(0, .74f, 0).Leaning(-90).Loft(Outline.Star(.42f), [new(0), new(.09f)], Yellow);
        }
        // Lies under the closed lid and comes into sight when the lid flies off.
        spot.At(0, 1.5f, 0).Paint(Outline.Star(.62f), .02f, Yellow);
    })
    {
        // The lid's pivot at 1.5 is the crate's top and also the resting place in VisitAnimator's
        // crate clips; change both together.
        Parts =
        [
            new("Lid", new(0, 1.5f, 0), spot =>
            {
                spot.Box(1.9f, .16f, 1.9f, Wood.Times(1.08f), .05f);
                spot.At(0, .16f, 0).Loft(Outline.Star(.66f), [new(0), new(.07f)], Yellow);
            }),
            new("Parachute", new(0, 1.6f, 0), spot =>
            {
                const int sides = 10;
                // Radius and height from the rim to the crown. Three bands join the four rings,
                // and at the last radius of 0 the two upper corners meet, so the top band's quads
                // shrink to triangles.
                Span<(float Radius, float Height)> rings = [(2.9f, 3.5f), (2.5f, 4.5f), (1.5f, 5.2f), (0, 5.5f)];
                for (var i = 0; i < sides; i++)
                {
                    var colour = i % 2 == 0 ? Red : Cream;
                    // SinCos gives the sine first, hence z before x. Each panel spans a tenth of
                    // the circle, from corner i to corner i + 1, so neighbours share their edge
                    // exactly.
                    var (lowZ, lowX) = MathF.SinCos(i * MathF.Tau / sides);
                    var (highZ, highX) = MathF.SinCos((i + 1) * MathF.Tau / sides);
                    for (var ring = 0; ring < 3; ring++)
                    {
                        var (near, nearHeight) = rings[ring];
                        var (far, farHeight) = rings[ring + 1];
                        Vector3 a = new(lowX * near, nearHeight, lowZ * near), b = new(highX * near, nearHeight, highZ * near);
                        Vector3 c = new(highX * far, farHeight, highZ * far), d = new(lowX * far, farHeight, lowZ * far);
                        spot.Quad(a, d, c, b, colour.Times(1 + ring * .05f));
                        // The lowest band gets a second, darker face with the corners in reverse
                        // order, for the view into the canopy from below.
                        if (ring == 0)
                            spot.Quad(b, c, d, a, colour.Times(.75f));
                    }
                    // Every other corner holds a cord, five in all, running from the rim to the
                    // crate. The signs choose the crate's corner: at 72 degrees both are positive,
                    // giving (.8, .8). At 0 degrees the sine is 0, so that cord ends at the middle
                    // of an edge.
                    if (i % 2 == 0)
                        spot.Beam(new(MathF.Sign(lowX) * .8f, 0, MathF.Sign(lowZ) * .8f), new(lowX * 2.9f, 3.5f, lowZ * 2.9f), .06f, Cream);
                }
            }),
        ],
    };

    /// <summary>
    /// Nine points run round the hull from the stern: 0 and 1 are the stern's corners, 5 is the tip
    /// of the bow, 4 and 6 its shoulders. Ferry replaces points by these numbers, so their order
    /// must stay. Each call makes a new array, which a caller may change.
    /// </summary>
    private static Vector2[] Hull(float width, float length)
    {
        float x = width / 2, z = length / 2;
        return [new(-x * .86f, -z), new(x * .86f, -z), new(x, -z * .7f), new(x, z * .25f), new(x * .62f, z * .7f), new(0, z), new(-x * .62f, z * .7f), new(-x, z * .25f), new(-x, -z * .7f)];
    }

    /// <summary>A war boat, 12.6 long. It floats: its origin lies on the quay's level, the hull reaches below the water.</summary>
    public static PartDesign Boat(Colour colour, PartDesign mascot) => new("Hull", Vector3.Zero, spot =>
    {
        var outline = Hull(4.2f, 12.6f);
        // The rings start 1 below the origin. They climb to the rim at 1.88, which is .88 above
        // the origin, then come back down inside to 1.5, so the lid forms a deck at .5 with a
        // raised edge around it.
        spot.At(0, -1, 0).Loft(outline, [new(0, .75f), new(.55f, .42f, colour.Times(.72f)), new(.75f, .34f, Cream), new(1.55f, .06f, colour), new(1.85f, 0, Cream), new(1.88f, .26f, Cream), new(1.5f, .28f, Cream.Times(.85f))], colour, Colour.Hex("D59A5E"));
        // Painted at .512, just above the deck at .5; the middle seam is longer because the bow
        // narrows towards the sides.
        for (var plank = -2; plank <= 2; plank++)
            spot.At(plank * .62f, -.6f).Paint(Modeller.Rectangle(.05f, plank == 0 ? 9.6f : 8f), .512f, Colour.Hex("BE8448"));
        var cabin = spot.At(0, .5f, -2);
        cabin.Box(2.5f, 1.5f, 3.4f, Cream, .12f);
        for (var side = 0; side < 4; side++)
        {
            // Even sides face along the length and odd ones across it, so the distance changes
            // with the turn: half the cabin's 3.4 or 2.5, plus .02 to bring the glass outside the
            // wall.
            float reach = side % 2 == 0 ? 1.72f : 1.27f, width = side % 2 == 0 ? 1.9f : 2.7f;
            cabin.Turned(side * 90).At(0, .65f, -reach).Block(width, .55f, .08f, Colour.Hex("5AA9E6"));
            cabin.Turned(side * 90).At(0, .62f, -reach).Block(.14f, .62f, .12f, Cream);
        }
        cabin.At(0, 1.45f, 0).Box(3.1f, .34f, 4, colour, .1f);
        cabin.At(0, 1.78f, .8f).Cylinder(.5f, .9f, DarkSteel, 9);
        cabin.At(0, 2.1f, .8f).Cylinder(.52f, .26f, Yellow, 9, bevel: 0);
        cabin.At(0, 1.78f, -1.2f).Block(.1f, 2.2f, .1f, Cream);
        cabin.At(0, 3.2f, -1.2f).Block(1, .08f, .08f, Cream);
        for (var side = -1; side <= 1; side += 2)
        {
            Gear.Tyre(spot.At(side * 2.05f, .25f, -3.8f).Leaning(0, side * 90), Orange, .36f);
            spot.At(side * 1.5f, .5f, -4.8f).Box(.5f, .4f, .9f, Olive, .06f);
        }
    })
    {
        Parts = [mascot],
    };

    /// <summary>Twenty passengers, a ramp at the bow and a cheerful funnel.</summary>
    public static PartDesign Ferry() => new("Hull", Vector3.Zero, spot =>
    {
        var outline = Hull(5.4f, 13.4f);
        // The pointed bow is cut blunt: the shoulders move out to 1.9 at 6.2, so the front is 3.8
        // wide and leaves room for the ramp, which is 3 wide.
        outline[5] = new(0, 6.5f);
        outline[4] = new(1.9f, 6.2f);
        outline[6] = new(-1.9f, 6.2f);
        spot.At(0, -1, 0).Loft(outline, [new(0, .7f), new(.55f, .4f, Red.Times(.8f)), new(.78f, .32f, Cream), new(1.6f, .05f, Teal), new(2f, 0, Cream), new(2.03f, .24f, Cream), new(1.45f, .27f, Cream.Times(.85f))], Teal, Colour.Hex("D59A5E"));
        var cabin = spot.At(0, .45f, -1.8f);
        cabin.Box(3.8f, 1.7f, 6, Cream, .14f);
        for (var side = 0; side < 4; side++)
        {
            // The end walls take three windows, the long walls five. Taking off half of count - 1
            // centres each row: five windows lie at -2.24 to 2.24, and the division by 2f would
            // centre an even count as well.
            var reach = side % 2 == 0 ? 3.02f : 1.92f;
            var count = side % 2 == 0 ? 3 : 5;
            for (var i = 0; i < count; i++)
                cabin.Turned(side * 90).At((i - (count - 1) / 2f) * 1.12f, .75f, -reach).Block(.8f, .6f, .08f, Colour.Hex("5AA9E6"));
        }
        cabin.At(0, 1.65f, 0).Box(4.3f, .3f, 6.6f, Teal, .1f);
        var bridge = cabin.At(0, 1.95f, 1.6f);
        bridge.Box(2.4f, 1.2f, 1.9f, Cream, .1f);
        for (var side = 0; side < 4; side++)
            bridge.Turned(side * 90).At(0, .5f, side % 2 == 0 ? -.97f : -1.22f).Block(side % 2 == 0 ? 1.9f : 1.4f, .45f, .07f, Colour.Hex("5AA9E6"));
        bridge.At(0, 1.15f, 0).Box(2.8f, .24f, 2.3f, Red, .08f);
        cabin.At(0, 1.95f, -1.6f).Loft(Outline.Circle(.62f, 10), [new(0), new(.5f), new(.9f, 0, Yellow), new(1.3f, .03f, Red)], Red, Night);
        for (var side = -1; side <= 1; side += 2)
            cabin.At(side * 1.4f, 1.95f, -.3f).Box(.5f, .36f, 1.5f, Orange, .1f);
    })
    {
        // The pivot is the hinge, and the plate reaches from .05 behind it to 2.25 ahead.
        // VisitAnimator turns the part about x, by -82 when folded and 4 when down, so the plate
        // must go on lying along z.
        Parts = [new("Ramp", new(0, .3f, 6.3f), spot =>
        {
            spot.Beam(new(0, 0, 0), new(0, -.1f, .01f), .1f, DarkSteel);
            spot.At(0, -.08f, 1.1f).Block(3, .12f, 2.3f, Steel);
            for (var i = 0; i < 4; i++)
                spot.At(0, .04f, .4f + i * .5f).Block(2.8f, .04f, .1f, DarkSteel);
        })],
    };

    public static readonly Colour[] TankColours = [Colour.Hex("6E9440"), Colour.Hex("2FA99B"), Colour.Hex("C7A95A"), Colour.Hex("5E8A4A")];

    public static PartDesign Tank(Colour colour) => new("Hull", Vector3.Zero, spot =>
    {
        spot.At(0, .35f, 0).Loft(Modeller.Cut(1.5f, 3, .2f), [new(0), new(.35f, 0), new(.6f, .2f, colour.Times(1.12f))], colour, colour.Times(1.04f));
        for (var side = -1; side <= 1; side += 2)
        {
            var track = spot.At(side * .88f, 0, 0);
            track.At(0, .06f, 0).Loft(Modeller.Cut(.52f, 3.1f, .1f), [new(0, .12f), new(.22f), new(.5f), new(.62f, .1f)], Tyre, Tyre.Times(1.2f));
            // Four road wheels at -1.05, -.35, .35 and 1.05. They reach .3 out, past the track's
            // half width of .26, and so show on the outer face.
            for (var wheel = 0; wheel < 4; wheel++)
                track.Beam(new(side * .24f, .33f, -1.05f + wheel * .7f), new(side * .3f, .33f, -1.05f + wheel * .7f), .42f, Steel.Times(.85f), 7);
            track.At(0, .66f, 0).Box(.62f, .1f, 2.9f, colour.Times(.92f), .03f);
            spot.At(side * .5f, .75f, 1.4f).Box(.22f, .2f, .16f, Colour.Hex("FFF6C4"), .03f);
        }
        spot.At(0, .93f, -1.1f).Box(.9f, .12f, .5f, DarkSteel, .03f);
    })
    {
        Parts = [new("Turret", new(0, .94f, -.15f), spot =>
        {
            spot.Loft(Outline.Circle(.85f, 8), [new(0, .06f), new(.12f), new(.42f, .1f), new(.56f, .26f, colour.Times(1.15f))], colour, colour.Times(1.08f));
            spot.At(0, .56f, -.1f).Cylinder(.3f, .14f, colour.Times(.88f), 8);
            spot.At(0, .71f, -.1f).Paint(Outline.Star(.24f), .005f, Cream);
            spot.At(-.5f, .5f, -.4f).Block(.05f, 1.1f, .05f, DarkSteel);
        })
        {
            // Hangs below the turret and is carried round when that turns. Its pivot is in the
            // turret's measures: .3 above .94 puts it 1.24 above the ground.
            Parts = [new("Barrel", new(0, .3f, .7f), spot =>
            {
                spot.Beam(new(0, 0, -.1f), new(0, .06f, 1.5f), .2f, colour.Times(.8f), 6);
                spot.Beam(new(0, .055f, 1.35f), new(0, .07f, 1.75f), .3f, DarkSteel, 6);
            })],
        }],
    };

    public static readonly Colour[] BuggyColours = [Red, Blue, Teal, Orange];

    public static PartDesign Buggy(Colour colour) => new("Frame", Vector3.Zero, spot =>
    {
        spot.At(0, .42f, 0).Loft(Modeller.Cut(1.15f, 2.5f, .2f), [new(0, .08f), new(.15f), new(.4f), new(.5f, .1f, colour.Times(1.16f))], colour, colour.Times(.9f));
        spot.At(0, .85f, 1).Loft(Modeller.Cut(1.05f, .8f, .15f), [new(0), new(.14f, .08f, colour.Times(1.16f))], colour);
        spot.At(0, .85f, -1f).Box(.9f, .34f, .55f, DarkSteel, .06f);
        // Open, so that the driver is seen: a hoop behind the seat, and a low windscreen.
        foreach (var (z, height, top) in (ReadOnlySpan<(float, float, float)>)[(-.72f, 1.95f, -.62f), (.6f, 1.3f, .46f)])
        {
            foreach (var side in (ReadOnlySpan<float>)[-.5f, .5f])
                spot.Beam(new(side, .85f, z), new(side * .94f, height, top), .1f, DarkSteel);
            spot.Beam(new(-.5f, height, top), new(.5f, height, top), .13f, Cream);
        }
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * .34f, .86f, 1.38f).Box(.24f, .2f, .1f, Colour.Hex("FFF6C4"), .03f);
            // Here side means front or back: each round draws one whole axle at z -.95 or .95 and
            // height .42, the same as the pivots of the wheels below.
            spot.Beam(new(-side * .9f, .42f, .95f * side), new(side * .9f, .42f, .95f * side), .1f, DarkSteel);
        }
    })
    {
        Parts = Wheels(.84f, .42f, .95f, -.95f, .43f, .36f, Steel),
    };

    /// <summary>A round cannon on its red carriage; the barrel slides back when it fires.</summary>
    public static PartDesign Cannon() => new("Carriage", Vector3.Zero, spot =>
    {
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * .62f, .3f, -.2f).Box(.24f, .75f, 1.9f, Red, .06f);
            foreach (var z in (ReadOnlySpan<float>)[.45f, -.8f])
            {
                // These wheels are drawn into the carriage and are not parts, so they cannot turn
                // by themselves.
                spot.Beam(new(side * .74f, .38f, z), new(side * .98f, .38f, z), .78f, DarkWood, 9);
                spot.Beam(new(side * .96f, .38f, z), new(side * 1.02f, .38f, z), .3f, Yellow, 6);
            }
        }
        spot.At(0, .3f, -.2f).Box(1.1f, .3f, 1.7f, Wood, .05f);
    })
    {
        Parts = [new("Barrel", new(0, 1.05f, 0), spot =>
        {
            // Leans the tube's long axis 58 degrees from upright towards the front, so it points
            // 32 degrees above level. The lean is in the drawing, not in the part's own turn.
            var tube = spot.Leaning(58);
            // The tube starts .85 behind the pivot, measured along its own axis. The last ring
            // goes back from 2.4 to 2.2 and further inwards, so the dark lid lies .2 deep in the
            // muzzle and looks like a bore.
            tube.At(0, -.85f, 0).Loft(Outline.Circle(.52f, 10), [new(-.1f, .3f), new(.1f, 0), new(.5f, 0, DarkSteel), new(.7f, .02f, Yellow), new(1.9f, .12f, DarkSteel), new(2f, .04f, DarkSteel), new(2.35f, .02f, DarkSteel.Times(1.15f)), new(2.4f, .2f, DarkSteel.Times(1.3f)), new(2.2f, .24f, Night)], DarkSteel, Night);
        })],
    };
}
