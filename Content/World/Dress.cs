/*
 * Draws plants and small ground details as simple shapes on the Spot it is given. The methods read
 * the colour fields when they are called and change none of them, so a colour must be set before
 * the drawing starts. The seed decides the turn and, for some plants, the colour or height, so
 * neighbours differ while one seed keeps its choice. A subclass can set other colours or override
 * a plant. FlowerBed draws its heads through Blossom, so an overridden Blossom changes the beds
 * too.
 */
using Engine;

namespace Content;

/// <summary>
/// What one world wears over the ground plan that all worlds share: its surfaces and its plants.
/// Another world is another dress; nothing of the plan moves.
/// </summary>
public class Dress
{
    /// <summary>
    /// Of the ground colours, the plants here use two: deepGrass for the blades of Tuft and kerb
    /// for the rim of FlowerBed.
    /// </summary>
    public Colour grass = Colour.Hex("97CF5C");
    public Colour deepGrass = Colour.Hex("86C352");
    public Colour lightGrass = Colour.Hex("A9DA69");
    public Colour path = Colour.Hex("F0DDB6");
    public Colour joint = Colour.Hex("E2CB9C");
    public Colour slab = Colour.Hex("F7E7C6");
    public Colour kerb = Colour.Hex("FFF4DC");
    public Colour road = Colour.Hex("6C7489");
    public Colour sand = Colour.Hex("F8E1A2");
    public Colour wetSand = Colour.Hex("E3C488");
    public Colour rock = Colour.Hex("BDB9C6");
    public Colour leaf = Colour.Hex("3FA85C");
    public Colour lightLeaf = Colour.Hex("66C25A");
    public Colour fir = Colour.Hex("23917A");
    /// <summary>
    /// Colours more than wood: the balls below a palm's crown and, a little darker, the earth of a
    /// flower bed.
    /// </summary>
    public Colour trunk = Colour.Hex("A9744C");

    /// <summary>A round tree of two stacked crowns, about 3.8 high.</summary>
    public virtual void Tree(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 47);
        var green = m.Vary(seed % 3 == 1 ? Colour.Mix(leaf, lightLeaf, .55f) : leaf, .07f);
        // The trunk needs no lid, since it ends at 1.1, inside the lower crown that starts at .7.
        // That crown reaches 2.55 and the upper one starts at 2.3, so no gap shows between them.
        m.Loft(Outline.Circle(.24f, 4), [new(0), new(1.1f, .05f)], trunk, lid: false);
        m.At(0, .7f, 0).Loft(Outline.Circle(1.55f, 7), [new(0, .5f), new(.85f), new(1.85f, .66f, green.Times(1.05f))], green, green.Times(1.1f));
        m.At(0, 2.3f, 0, 25).Loft(Outline.Circle(1.02f, 7), [new(0, .06f), new(.6f), new(1.4f, .66f, green.Times(1.1f))], green.Times(1.04f), green.Times(1.2f));
    }

    /// <summary>The same tree where nobody comes close.</summary>
    public virtual void FarTree(Spot m, int seed = 0)
    {
        // Seeds 1, 4, 7 and so on get the lighter green, and the turn is also seed times 47, both
        // as in Tree. Keep the two in step, or a near and a far tree of one seed no longer match.
        var green = m.Vary(seed % 3 == 1 ? Colour.Mix(leaf, lightLeaf, .5f) : leaf, .08f);
        m.At(0, .5f, 0, seed * 47).Loft(Outline.Circle(1.5f, 6), [new(0, .3f), new(1.1f), new(3f, .95f, green.Times(1.08f))], green, green.Times(1.16f));
    }

    public virtual void Fir(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 61);
        var green = m.Vary(fir, .08f);
        m.Loft(Outline.Circle(.2f, 4), [new(0), new(.8f)], trunk, lid: false);
        // Each tier starts 1 higher than the last but is about 1.4 tall, so it hides the tip below
        // it. The radii shrink from 1.45 over 1.09 to .73, and the top ends at 3.9.
        for (var tier = 0; tier < 3; tier++)
        {
            var radius = 1.45f - tier * .36f;
            m.At(0, .62f + tier * 1f, 0, tier * 26).Loft(Outline.Circle(radius, 7), [new(0), new(1.4f - tier * .06f, radius * .88f)], green.Times(1 + tier * .06f), green.Times(1.15f));
        }
    }

    public virtual void FarFir(Spot m, int seed = 0)
    {
        var green = m.Vary(fir, .08f);
        // Two rings share the height 1.9 but differ in width. This makes a ledge, so that a single
        // shape looks like two tiers.
        m.At(0, .4f, 0, seed * 61).Loft(Outline.Circle(1.45f, 6), [new(0), new(1.9f, .72f), new(1.9f, .4f), new(3.9f, 1.2f, green.Times(1.1f))], green, green.Times(1.15f));
    }

    public virtual void Bush(Spot m, int seed = 0)
    {
        // The remainder is taken first: even seeds keep the plain leaf colour, odd ones are mixed
        // half with the light one.
        var green = m.Vary(Colour.Mix(leaf, lightLeaf, seed % 2 * .5f), .08f);
        m.Turned(seed * 33).Loft(Outline.Circle(.78f, 6), [new(0, .1f), new(.36f), new(.84f, .44f, green.Times(1.08f))], green, green.Times(1.18f));
    }

    public virtual void Palm(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 77);
        // Seeds 0, 1 and 2 give heights of 3.5, 4 and 4.5, then it starts over. The trunk leans
        // further in its upper half, and the turn above decides which way.
        var height = 3.5f + seed % 3 * .5f;
        System.Numerics.Vector3 low = new(0, 0, 0), middle = new(.18f, height * .5f, 0), top = new(.62f, height, 0);
        m.Beam(low, middle, .44f, trunk, 5);
        m.Beam(middle, top, .34f, trunk.Times(1.08f), 5);
        var crown = m.At(top.X, top.Y, top.Z);
        // Seven leaves share the full circle, about 51 degrees apart. Odd ones sit .12 higher in a
        // lighter green, which keeps neighbours distinct.
        for (var leafNumber = 0; leafNumber < 7; leafNumber++)
        {
            var green = leafNumber % 2 == 0 ? leaf : Colour.Mix(leaf, lightLeaf, .5f);
            PalmLeaf(crown.At(0, leafNumber % 2 * .12f, 0, leafNumber * 360f / 7), green);
        }
        crown.At(.2f, -.25f, .15f).Ball(.17f, trunk, 5, 3);
        crown.At(-.18f, -.28f, -.1f).Ball(.17f, trunk, 5, 3);
    }

    /// <summary>A folded leaf that rises and droops. The view looks down steeply enough never to see below it.</summary>
    protected static void PalmLeaf(Spot m, Colour green)
    {
        // The bend lies higher than the left and right corners, which makes the ridge of the fold;
        // the tip hangs below the start. One half is lighter, so that the fold shows.
        System.Numerics.Vector3 start = new(0, 0, 0), bend = new(0, .38f, 1.05f), tip = new(0, -.45f, 2.25f);
        System.Numerics.Vector3 left = new(-.42f, .14f, 1f), right = new(.42f, .14f, 1f);
        var light = green.Times(1.12f);
        m.Triangle(start, left, bend, green);
        m.Triangle(start, bend, right, light);
        m.Triangle(left, tip, bend, green);
        m.Triangle(bend, tip, right, light);
    }

    public virtual void Cactus(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 71 + 20);
        var green = m.Vary(Colour.Hex("2F9C6E"), .06f);
        m.Loft(Outline.Circle(.3f, 7), [new(0, .04f), new(1.9f, 0), new(2.2f, .12f)], green, green.Times(1.15f), smooth: true);
        // An arm is a level beam out from the stem and an upright piece at its end. The upright
        // starts .12 below the beam's centre line, which closes the elbow.
        m.Beam(new(0, .8f, 0), new(.72f, .8f, 0), .3f, green, 6);
        m.At(.72f, .68f, 0).Loft(Outline.Circle(.2f, 6), [new(0, .04f), new(.85f, 0), new(1f, .1f)], green, green.Times(1.15f), smooth: true);
        m.Beam(new(0, 1.15f, 0), new(-.66f, 1.15f, 0), .28f, green, 6);
        m.At(-.66f, 1.03f, 0).Loft(Outline.Circle(.18f, 6), [new(0, .04f), new(.6f, 0), new(.74f, .1f)], green, green.Times(1.15f), smooth: true);
    }

    public virtual void Rock(Spot m, int seed = 0)
    {
        var grey = m.Vary(rock, .06f);
        // The shape begins .2 below the ground, so its lower edge stays buried. The seed shapes
        // the outline as well as the turn.
        m.Turned(seed * 53).Loft(Outline.Blob(1, .85f, seed, 7, .22f), [new(-.2f, 0), new(.45f, .08f), new(.85f, .34f, grey.Times(1.08f))], grey, grey.Times(1.13f));
    }

    /// <summary>A few bright dots in the grass.</summary>
    public virtual void Flowers(Spot m, int seed = 0)
    {
        Colour[] petals = [Colour.Hex("FFFFFF"), Palette.Yellow, Colour.Hex("FF9DBB"), Palette.Orange];
        // The seed must not be negative, for the remainder would be negative too and no valid
        // index.
        var petal = petals[seed % petals.Length];
        for (var i = 0; i < 5; i++)
        {
            // This angle is in radians, about 137 degrees a step, unlike the turns in degrees.
            // With the growing reach, the dots wind outwards from .3 to .98 without lining up.
            var angle = i * 2.4f + seed;
            var reach = .3f + i * .17f;
            m.At(reach * MathF.Sin(angle), .02f, reach * MathF.Cos(angle), i * 40).Paint(Modeller.Rectangle(.2f, .2f), .14f, petal);
        }
    }

    /// <summary>One large flower head, to be seen from afar.</summary>
    public virtual void Blossom(Spot m, int seed = 0)
    {
        Colour[] petals = [Colour.Hex("FF7FA8"), Palette.Yellow, Colour.Hex("FFFFFF"), Palette.Orange, Colour.Hex("B58CF0")];
        var petal = petals[seed % petals.Length];
        // Yellow petals, at index 1, get an orange heart, since a yellow one would not show on
        // them.
        m.Turned(seed * 37).Loft(Outline.Circle(.23f, 5), [new(-.06f, .08f), new(.08f), new(.17f, .12f, petal.Times(1.1f))], petal, seed % petals.Length == 1 ? Palette.Orange : Palette.Yellow);
    }

    /// <summary>Dug earth with rows of flowers.</summary>
    public virtual void FlowerBed(Spot m, float width, float depth, int seed = 0)
    {
        m.Loft(Modeller.Rounded(width, depth, MathF.Min(width, depth) * .35f, 3), [new(0), new(.12f, .07f)], kerb, trunk.Times(.9f));
        // The cast rounds down: a width of 2 gives 3 columns, at -.6, 0 and .6. A side shorter
        // than .62 leaves the bed without flowers.
        int columns = (int)(width / .62f), rows = (int)(depth / .62f);
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                var flower = m.At((column - (columns - 1) / 2f) * .6f, .12f, (row - (rows - 1) / 2f) * .6f);
                flower.Loft(Outline.Circle(.26f, 5), [new(0), new(.16f, .12f)], leaf, lightLeaf);
                // Adding the row to the seed gives each row one kind of flower, different from the
                // row before.
                Blossom(flower.At(0, .22f, 0), seed + row);
            }
    }

    /// <summary>A tuft of three blades.</summary>
    public virtual void Tuft(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 39);
        for (var i = -1; i <= 1; i++)
        {
            m.Triangle(new(i * .14f - .07f, 0, 0), new(i * .22f, .42f - MathF.Abs(i) * .1f, 0), new(i * .14f + .07f, 0, 0), deepGrass);
            // The same blade with its two base corners swapped, so that it faces the other way and
            // shows from both sides.
            m.Triangle(new(i * .14f + .07f, 0, 0), new(i * .22f, .42f - MathF.Abs(i) * .1f, 0), new(i * .14f - .07f, 0, 0), deepGrass);
        }
    }
}
