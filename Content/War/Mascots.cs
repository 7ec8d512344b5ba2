/*
 * Models the figures on the boats' bows out of simple solids. Of picks one by the boat's number
 * and wraps it in a PartDesign, whose function hands the figure a spot that is turned by half and
 * enlarged by 1.25. Each figure places its parts relative to that spot alone, so it can be shaped
 * without regard to the boat.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>What the boats carry on their bows, so that each is known by its name from afar.</summary>
public static class Mascots
{
    /// <summary>
    /// The order decides who carries what: boat 1 has the duck, boat 4 the shrimp. A number outside
    /// 1 to 4 fails on the index, so another jetty needs another entry here.
    /// </summary>
    private static readonly Action<Spot>[] all = [Duck, Biscuit, Anchor, Shrimp];

    /// <summary>It looks at the crew, and so at the player.</summary>
    /// <param name="boat">Counted from 1.</param>
    public static PartDesign Of(int boat) => new("Mascot", new Vector3(0, .62f, 4.55f), spot => all[boat - 1](spot.At(0, 0, 0, 180, 1.25f)));

    public static void Duck(Spot spot)
    {
        var yellow = Colour.Hex("FFD12E");
        spot.At(0, -.1f, -.1f).Loft(Outline.Circle(1.05f, 12), [new(0, .25f), new(.35f, .02f), new(.8f, .04f), new(1.15f, .42f)], yellow.Times(.93f), yellow);
        spot.At(0, .6f, -1).Beam(new(0, 0, 0), new(0, .55f, -.4f), .42f, yellow, 6);
        spot.At(0, 1.62f, .35f).Ball(.74f, yellow, 12, 7);
        spot.At(0, 1.45f, 1.12f).Box(.62f, .17f, .62f, Orange, .06f);
        // Multiplying by the side mirrors both the place and the lean, which gives one eye and one
        // wing to the left and to the right.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * .36f, 1.86f, .98f).Ball(.13f, Night, 7, 4);
            spot.At(side * .98f, .62f, -.15f).Leaning(-14, side * -12).Box(.2f, .5f, .95f, yellow.Times(.88f), .08f);
        }
    }

    private static void Biscuit(Spot spot)
    {
        var baked = Colour.Hex("E0A458");
        // It stands upright and shows its face to both sides.
        var disc = spot.At(0, 1.12f, -.22f).Leaning(90);
        disc.Loft(Outline.Circle(1.22f, 20), [new(0, .1f), new(.08f), new(.36f), new(.44f, .1f)], baked.Times(.82f), baked);
        // The disc reaches from 0 to .44, so these two heights lie just outside its faces, where
        // holes and grains stay visible.
        foreach (var face in (ReadOnlySpan<float>)[-.03f, .45f])
        {
            // The remainder gives the column and the quotient the row, each less 1 to centre the
            // grid: hole 5 is in column 1 and row 0, at (.48, 0).
            for (var hole = 0; hole < 9; hole++)
                disc.At((hole % 3 - 1) * .48f, face, (hole / 3 - 1) * .48f).Cylinder(.09f, .02f, baked.Times(.55f), 6, bevel: 0);
            // Each grain turns 2.4 radians further and lies .055 further out, from .25 to .965,
            // which scatters them in a spiral within the radius of 1.22.
            for (var grain = 0; grain < 14; grain++)
                disc.At(MathF.Cos(grain * 2.4f) * (.25f + grain * .055f), face, MathF.Sin(grain * 2.4f) * (.25f + grain * .055f)).Block(.09f, .03f, .09f, Colour.White);
        }
    }

    private static void Anchor(Spot spot)
    {
        var gold = Colour.Hex("FFC83A");
        spot.At(0, .15f, 0).Box(.34f, 2.1f, .34f, gold, .08f);
        spot.At(0, 1.72f, 0).Box(1.35f, .3f, .3f, gold, .08f);
        for (var part = 0; part < 8; part++)
        {
            // Each beam starts where the last one ended, and the eighth ends at a full turn, so
            // the ring closes.
            float from = part * MathF.Tau / 8, to = (part + 1) * MathF.Tau / 8;
            spot.Beam(new(MathF.Cos(from) * .34f, 2.56f + MathF.Sin(from) * .34f, 0), new(MathF.Cos(to) * .34f, 2.56f + MathF.Sin(to) * .34f, 0), .18f, gold, 5);
        }
        for (var part = 0; part < 8; part++)
        {
            // The arc runs from 1.08 to 1.92 times pi, evenly to both sides of the lowest point at
            // 1.5, and ends close to the two flukes below.
            float from = MathF.PI * (1.08f + part * .105f), to = MathF.PI * (1.08f + (part + 1) * .105f);
            spot.Beam(new(MathF.Cos(from) * 1.12f, 1.3f + MathF.Sin(from) * 1.12f, 0), new(MathF.Cos(to) * 1.12f, 1.3f + MathF.Sin(to) * 1.12f, 0), .3f, gold.Times(.95f), 6);
        }
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            spot.At(side * 1.12f, .95f, 0).Leaning(0, side * -20).Box(.5f, .42f, .34f, gold, .1f);
    }

    private static void Shrimp(Spot spot)
    {
        var pink = Colour.Hex("FF8A73");
        // A curled back of rings, with its tail in the air.
        for (var ring = 0; ring < 7; ring++)
        {
            // The angle grows from -60 to 144 degrees, from low down round the back and over the
            // top, while the balls shrink from .62 to .29.
            var angle = (-60 + ring * 34) * Angles.ToRadians;
            var size = .62f - ring * .055f;
            spot.At(0, 1.05f + MathF.Sin(angle) * .72f, .1f - MathF.Cos(angle) * .78f).Ball(size, ring % 2 == 0 ? pink : pink.Times(.86f), 10, 6);
        }
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * .3f, .72f, .32f).Ball(.15f, Night, 7, 4);
            spot.Beam(new(side * .18f, .7f, .4f), new(side * .75f, 1.5f, 1.15f), .07f, Red, 4);
            spot.At(side * .26f, 2.02f, .62f).Leaning(40, side * 30).Box(.5f, .1f, .62f, Red, .04f);
        }
    }
}
