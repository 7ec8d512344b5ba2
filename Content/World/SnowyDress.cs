/*
 * Gives the base's scenery a winter look by setting the inherited colours and overriding the
 * plants and rocks. Trees and palms are passed on to Fir, far trees to FarFir and cacti to Bush,
 * so a change to one of those shapes shows in all that lead to it. The seed turns each shape, so
 * equal seeds give equal turns.
 */
using Engine;

namespace Content;

/// <summary>The world in the mountains: the same base under snow.</summary>
public sealed class SnowyDress : Dress
{
    private static readonly Colour snow = Colour.Hex("F7FBFF");

    public SnowyDress()
    {
        (grass, deepGrass, lightGrass) = (Colour.Hex("DCEBF6"), Colour.Hex("CBDEEE"), Colour.Hex("EBF5FC"));
        (path, joint, slab, kerb) = (Colour.Hex("C3CDDD"), Colour.Hex("AAB7CB"), Colour.Hex("D3DBE8"), Colour.Hex("FBFDFF"));
        (road, sand, wetSand, rock) = (Colour.Hex("646E86"), Colour.Hex("E9EEF5"), Colour.Hex("C9D6E4"), Colour.Hex("A9AFC2"));
        (leaf, lightLeaf, fir) = (Colour.Hex("3D9487"), Colour.Hex("7FC0B4"), Colour.Hex("1E7F78"));
    }

    public override void Tree(Spot m, int seed = 0) => Fir(m, seed);

    public override void FarTree(Spot m, int seed = 0) => FarFir(m, seed);

    public override void Fir(Spot m, int seed = 0)
    {
        m = m.Turned(seed * 61);
        // Picked once, so the tiers share one green and only brighten upwards, by 1, 1.06 and
        // 1.12.
        var green = m.Vary(fir, .08f);
        m.Loft(Outline.Circle(.2f, 4), [new(0), new(.8f)], trunk, lid: false);
        for (var tier = 0; tier < 3; tier++)
        {
            // Gives 1.45, 1.09 and .73 for the three tiers, which start at heights .62, 1.62 and
            // 2.62.
            var radius = 1.45f - tier * .36f;
            // The snow lies on the upper half of every tier.
            m.At(0, .62f + tier, 0, tier * 26).Loft(Outline.Circle(radius, 7), [new(0), new(.5f, radius * .34f), new(1.4f - tier * .06f, radius * .88f, snow)], green.Times(1 + tier * .06f), snow);
        }
    }

    public override void FarFir(Spot m, int seed = 0)
    {
        var green = m.Vary(fir, .08f);
        // Height 1.9 comes twice with different second numbers, which makes a ledge, so a single
        // loft passes for two tiers.
        m.At(0, .4f, 0, seed * 61).Loft(Outline.Circle(1.45f, 6), [new(0), new(1.9f, .72f), new(1.9f, .4f), new(3.9f, 1.2f, snow)], green, snow);
    }

    public override void Bush(Spot m, int seed = 0)
    {
        var green = m.Vary(leaf, .08f);
        m.Turned(seed * 33).Loft(Outline.Circle(.78f, 6), [new(0, .1f), new(.36f), new(.84f, .44f, snow)], green, snow);
    }

    public override void Palm(Spot m, int seed = 0) => Fir(m, seed);

    public override void Cactus(Spot m, int seed = 0) => Bush(m, seed);

    public override void Rock(Spot m, int seed = 0)
    {
        var grey = m.Vary(rock, .06f);
        // The outline begins at -.2, below the spot, so the rock sits in the ground. The seed
        // shapes the blob as well as turning it.
        m.Turned(seed * 53).Loft(Outline.Blob(1, .85f, seed, 7, .22f), [new(-.2f, 0), new(.45f, .08f), new(.85f, .34f, snow)], grey, snow);
    }
}
