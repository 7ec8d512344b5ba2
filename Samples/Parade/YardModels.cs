/*
 * Builds the yard's scenery and props in code. Make starts a Modeller, lets one of the shape
 * methods draw through a Spot, and returns the finished mesh; the shape methods keep no state
 * between calls. They place parts with At and add solids with Box, Block, Cylinder or Loft, and
 * flat surfaces with Paint. In a Loft profile, the first number is the height and the second how
 * far the outline is drawn in. Flat layers need slightly different heights, or they would flicker
 * through each other.
 */
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>The shapes of the yard. The view turns, so each has four good sides.</summary>
public static class YardModels
{
    private static readonly Dress dress = new();

    /// <summary>
    /// The seed goes to the Modeller, and a new one is made for each call, so shapes don't
    /// influence one another.
    /// </summary>
    public static Mesh Make(Action<Spot> shape, int seed = 1)
    {
        var kit = new Modeller(seed);
        shape(new Spot(kit));
        return kit.Finish();
    }

    public static void Ground(Spot spot)
    {
        spot.Paint(Modeller.Rectangle(360, 360), -.05f, dress.grass);
        for (var i = 0; i < 60; i++)
        {
            // A step of 2.4 radians is about 137.5 degrees, which spreads successive patches round
            // the circle without visible spokes. The reach runs from 44 to 116 in nine steps, and
            // the heights end at -.032, just below the kerb.
            var angle = i * 2.4f;
            var reach = 44 + i % 9 * 9f;
            spot.At(reach * MathF.Sin(angle), reach * .85f * MathF.Cos(angle)).Paint(Outline.Blob(4 + i % 4, 3 + i % 3, i), -.04f + i % 5 * .002f, i % 2 == 0 ? dress.deepGrass : dress.lightGrass);
        }
        // The ring road, with the yard as its island.
        Ring(spot, 80, 62, 12, dress.kerb, -.03f);
        // No ring has a hole: each smaller plate covers the middle of the one before and must
        // therefore lie higher. From the road, 79 wide, a strip from 34 to 39.5 stays visible at
        // the sides.
        Ring(spot, 79, 61, 11.5f, dress.road, -.02f);
        Ring(spot, 68, 50, 7, dress.kerb, -.005f);
        Ring(spot, 67, 49, 6.5f, dress.path, 0);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The dashes run near the middle of that strip, and at -.01 they lie between the road
            // and the inner kerb.
            spot.Dashes(new(-30, side * 27.9f), new(31, side * 27.9f), 2.2f, 2.2f, .26f, -.01f, dress.kerb);
            spot.Dashes(new(side * 36.9f, -21), new(side * 36.9f, 22), 2.2f, 2.2f, .26f, -.01f, dress.kerb);
        }
        for (var z = -20f; z < 19; z += 3.1f)
        for (var x = -30f; x < 27; x += 6.2f)
        {
            // A hash of the position serves as dice, so the pattern is the same at every build.
            // The shift leaves 12 bits, 0 to 4095, from which the offsets and the choice of slab
            // or joint are taken. The cast through int comes first because x and z can be
            // negative, and a negative float has no defined direct conversion to uint.
            var dice = (int)((uint)(int)(x * 731 + z * 1931) * 2654435761u >> 20);
            spot.At(x + dice % 7 * .5f, z + dice / 7 % 5 * .4f).Paint(dice % 4 == 0 ? Modeller.Rectangle(2.4f, 1.5f) : Modeller.Rectangle(1.5f, .16f), .004f, dice % 4 == 0 ? dress.slab : dress.joint);
        }
    }

    private static void Ring(Spot spot, float width, float depth, float corner, Colour colour, float height) =>
        spot.Paint(Modeller.Rounded(width, depth, corner, 8), height, colour);

    /// <summary>A surface within a raised cream kerb. It lies low, since the people's feet are at height 0.</summary>
    public static void Island(Spot spot, float width, float depth, Colour surface)
    {
        // The profile rises to .12, runs inwards as the kerb's top and drops to .02, the height at
        // which the surface is painted.
        spot.Loft(Modeller.Rounded(width + 1, depth + 1, 1.6f), [new(0), new(.12f, .12f), new(.12f, .36f), new(.02f, .44f)], dress.kerb, surface);
        spot.Paint(Modeller.Rounded(width, depth, 1.1f), .02f, surface);
    }

    public static void Mat(Spot spot, Colour colour) =>
        spot.Loft(Modeller.Rounded(1.9f, 2.7f, .3f, 2), [new(0), new(.05f), new(.07f, .05f)], colour, colour.Times(1.06f), bevelLight: 1.16f);

    public static void Barracks(Spot spot)
    {
        const float width = 10, height = 3.6f, depth = 6;
        spot.Box(width + .5f, .3f, depth + .5f, Stone, .08f);
        spot.At(0, .3f, 0).Box(width, height, depth, Wall, .1f);
        spot.At(0, .3f, 0).Box(width + .06f, .7f, depth + .06f, Teal, .06f);
        for (var turn = 0; turn < 4; turn++)
        {
            var isLong = turn % 2 == 0;
            // Each turn rotates the spot by 90 degrees and steps out to that wall: 3 for the long
            // ones, 5 for the short. Windows and doors can then be placed along x alike on all
            // four.
            var wall = spot.At(0, .3f, 0, turn * 90).At(0, 0, isLong ? -depth / 2 : -width / 2);
            for (var i = 0; i < (isLong ? 4 : 2); i++)
            {
                var x = isLong ? -3.6f + i * 2.4f : -1.3f + i * 2.6f;
                // The second opening, at x -1.2, is the door, so both long walls have one.
                if (isLong && i == 1)
                    Buildings.Door(wall.At(x, 0, 0), Red);
                else
                    Buildings.Window(wall.At(x, 1.35f, 0), Glass);
            }
        }
        // A flat roof behind a rim, and the star for whoever looks down on it.
        var roof = spot.At(0, .3f + height, 0);
        // The profile goes up to .75, inwards, and down again to .3. That is the roof's floor, and
        // what stands or is painted on it starts from there.
        roof.Loft(Modeller.Cut(width + .8f, depth + .8f, .2f), [new(0), new(.7f), new(.75f, .05f), new(.75f, .5f), new(.3f, .55f)], Colour.Hex("2F9C92"), Teal, bevelLight: 1.16f);
        roof.At(-.6f, .31f, 0).Paint(Outline.Circle(2, 24), .01f, Cream);
        roof.At(-.6f, .31f, 0).Paint(Outline.Star(1.75f), .03f, Yellow);
        roof.At(3.6f, .3f, 1.2f).Box(1.4f, .8f, 1.2f, Steel, .12f);
        roof.At(3.6f, .3f, -1.3f).Cylinder(.4f, .6f, DarkSteel, 8);
    }

    /// <summary>Everybody comes out of this tent, and goes back into it.</summary>
    public static void Tent(Spot spot)
    {
        var cloth = Olive;
        spot.At(0, 0, .3f).Loft(Modeller.Cut(6.4f, 7, .1f), [new(0), new(1.5f, .06f)], cloth, lid: false);
        spot.At(0, 1.45f, .3f, 90).Roof(7.4f, 2.1f, 7.2f, cloth.Times(1.08f), .22f);
        // The cloth ends at z -3.2, so the dark doorway sits just in front of it and isn't
        // swallowed.
        spot.At(0, 0, -3.24f).Block(2.6f, 2.05f, .12f, Night);
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * 1.5f, 0, -3.4f).Box(.36f, 2.2f, .3f, Cream, .05f);
            spot.At(side * 2.7f, 0, -3.9f).Cylinder(.32f, .7f, Wood, 8);
            dress.Bush(spot.At(side * 2.7f, .5f, -3.9f, 0, .6f), side + 3);
        }
        spot.At(0, 2.15f, -3.4f).Box(3.6f, .5f, .34f, Red, .06f);
        spot.At(0, 2.2f, -3.6f).Leaning(-90).Paint(Outline.Star(.24f), .01f, Cream);
    }

    public static void Target(Spot spot)
    {
        spot.At(0, 0, .08f).Block(.14f, 1.5f, .12f, DarkWood);
        // Leaning both ways gives the target a face at the front and one at the back. The discs
        // lie at .11 and .12, just clear of the cylinder's .1.
        foreach (var side in (ReadOnlySpan<float>)[-90, 90])
        {
            var face = spot.At(0, 1.5f, .04f).Leaning(side);
            face.Cylinder(.74f, .1f, Red, 12, bevel: .03f);
            face.Paint(Outline.Circle(.5f, 12), .11f, Cream);
            face.Paint(Outline.Circle(.26f, 10), .12f, Red);
        }
    }

    public static void Sandbags(Spot spot, int count, int rows)
    {
        // Odd rows have one bag fewer and are shifted by half a bag, as in a brick wall. With a
        // count of 4, the first row sits at -1.5, -.5, .5 and 1.5 steps, the second at -1, 0 and
        // 1. A step of .82 is less than a bag's width of .84, so neighbours touch.
        for (var row = 0; row < rows; row++)
        for (var i = 0; i < count - row % 2; i++)
        {
            var bag = spot.Vary(Colour.Hex("D9C08A"), .07f);
            spot.At((i - (count - 1) / 2f + row % 2 * .5f) * .82f, row * .32f, 0).Loft(Modeller.Rounded(.84f, .52f, .2f, 1), [new(0, .07f), new(.16f), new(.34f, .1f)], bag, bag.Times(1.1f));
        }
    }

    /// <summary>Red and white, heavy enough to close an avenue.</summary>
    public static void Barrier(Spot spot)
    {
        // Blocks 1.24 wide at steps of 1.3 leave narrow gaps and span about 9 in all. Seven of
        // them put red at both ends.
        for (var i = 0; i < 7; i++)
            spot.At(-3.9f + i * 1.3f, 0, 0).Loft(Modeller.Cut(1.24f, .9f, .08f), [new(0), new(.3f, .02f), new(.55f, .2f), new(1.15f, .26f)], i % 2 == 0 ? Red : Cream, bevelLight: 1.12f);
    }

    public static void LampPost(Spot spot)
    {
        spot.Cylinder(.34f, .3f, DarkSteel, 8);
        spot.At(0, .3f, 0).Cylinder(.12f, 3.7f, DarkSteel, 6);
        // The pole ends at 4 and the cap starts at 4.45, which leaves a gap slightly lower than
        // the .5 of LampGlass.
        spot.At(0, 4.45f, 0).Loft(Outline.Circle(.62f, 8), [new(0), new(.12f), new(.4f, .5f)], DarkSteel);
    }

    /// <summary>Painted white, so that its tint is its light.</summary>
    public static void LampGlass(Spot spot) => spot.Loft(Outline.Circle(.42f, 8), [new(0, .12f), new(.5f, 0)], Colour.White);

    public static void Truck(Spot spot)
    {
        var green = Colour.Hex("7E9A48");
        for (var side = -1; side <= 1; side += 2)
        {
            foreach (var z in (ReadOnlySpan<float>)[-1.8f, 2.1f])
            {
                // The wheel's centre is at .48, half its thickness of .96, so the tyre just
                // touches the ground.
                spot.Beam(new(side * .85f, .48f, z), new(side * 1.25f, .48f, z), .96f, Tyre, 9);
                spot.Beam(new(side * 1.22f, .48f, z), new(side * 1.29f, .48f, z), .5f, Cream, 6);
            }
            spot.At(side * 1.13f, 1.55f, 1.7f).Block(.06f, .6f, 1, Glass);
            spot.At(side * .75f, 1f, 3.27f).Block(.36f, .3f, .06f, Colour.Hex("FFF6C4"));
            spot.At(side * .85f, 1f, -3.15f).Block(.3f, .24f, .06f, Red);
        }
        spot.At(0, .55f, 0).Box(2, .3f, 6.2f, DarkSteel, .06f);
        spot.At(0, .8f, 1.75f).Box(2.24f, 1.55f, 1.7f, green, .18f);
        spot.At(0, .8f, 2.75f).Box(2.06f, .8f, 1, green, .14f);
        spot.At(0, 1.55f, 2.6f).Block(1.8f, .6f, .06f, Glass);
        spot.At(0, .8f, -1.15f).Box(2.36f, .55f, 4, green.Times(.94f), .06f);
        spot.At(0, 1.3f, -1.15f).Loft(Modeller.Cut(2.3f, 3.9f, .08f), [new(0), new(.62f, .03f), new(1.02f, .24f), new(1.22f, .6f)], Khaki, Khaki.Times(1.08f), bevelLight: 1.06f);
        // The hoops repeat the canvas profile slightly wider and higher, so they stand out from
        // it. A change to the canvas above has to be made here too.
        for (var i = 0; i < 4; i++)
            spot.At(0, 1.3f, -2.8f + i * 1.1f).Loft(Modeller.Cut(2.38f, .16f, .02f), [new(0), new(.64f, .02f), new(1.04f, .02f)], Khaki.Times(.9f), lid: false);
    }

    /// <summary>Lies along the hand: forwards is +z.</summary>
    public static void Rifle(Spot spot)
    {
        // The origin is the hand's grip. The barrel reaches to about .87, and Yard.Fire puts the
        // flash at .95, so a longer barrel needs a new number there.
        spot.At(0, -.05f, .12f).Block(.09f, .16f, .62f, DarkSteel);
        spot.At(0, 0, .62f).Block(.06f, .07f, .5f, Night);
        spot.At(0, -.1f, -.26f).Block(.08f, .2f, .3f, DarkWood);
        spot.At(0, -.24f, .14f).Block(.07f, .2f, .12f, DarkWood);
    }

    /// <summary>Lies round the feet of the chosen one.</summary>
    public static void Choice(Spot spot)
    {
        spot.Ring(1.05f, .2f, .05f, Cream, 28);
        spot.Ring(.84f, .14f, .05f, Yellow, 28);
    }

    /// <summary>Points down at the chosen one.</summary>
    public static void Arrow(Spot spot)
    {
        // Drawn in by .48 of .5 at the bottom, the outline is almost a point there and widens
        // upwards; the shaft stands on top.
        spot.Loft(Modeller.Polygon(4, .5f), [new(0, .48f), new(.95f, 0), new(1, .02f)], Yellow, bevelLight: 1.1f);
        spot.At(0, 1, 0).Loft(Modeller.Polygon(4, .24f), [new(0), new(.42f)], Yellow, Yellow.Times(1.1f));
    }

    public static void Trees(Spot spot)
    {
        // A fixed seed gives the same wood each time. Since the draws come in sequence, one more
        // or one fewer changes the trees after it.
        var random = new Random(11);
        for (var i = 0; i < 130; i++)
        {
            var angle = i * 2.399f;
            var reach = 1.1f + random.NextSingle() * .75f;
            float x = 45 * reach * MathF.Sin(angle), z = 36 * reach * MathF.Cos(angle);
            // Keeps the wood off the ring road, which reaches 40 by 31. At 45 degrees a reach of
            // 1.1 gives about x 35, z 28, so that tree is left out.
            if (MathF.Abs(x) < 42 && MathF.Abs(z) < 33)
                continue;
            var at = spot.At(x, 0, z, 0, .95f + random.NextSingle() * .6f);
            if (i % 3 == 0)
                dress.Fir(at, i);
            else
                dress.Tree(at, i);
        }
        // Green corners of the yard itself.
        foreach (var (x, z) in ((float, float)[])[(-30.5f, 21.5f), (30.5f, 21.5f), (30.5f, -21.5f), (0, 22.6f), (22.5f, -22)])
        {
            // The casts drop the fraction, and the added numbers keep the last argument positive:
            // -30.5 becomes -30 and then 10.
            spot.At(x, z).Paint(Outline.Blob(2.2f, 1.7f, (int)x + 40), .02f, dress.deepGrass);
            dress.Tree(spot.At(x, z), (int)x + 50);
            dress.Bush(spot.At(x + 1.6f, z - .5f), (int)z + 50);
            dress.Flowers(spot.At(x - 1.3f, z - .4f), (int)x + 51);
        }
    }
}
