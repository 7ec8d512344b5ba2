/*
 * Models a lot before training: the locked lawn with its board and bunting, and the building site
 * with the house that grows on it. Locked, PadlockBoard, Bunting and Site draw straight into the
 * Spot they are given, with the front towards -z. Promise returns an object with a canvas instead,
 * and HouseParts yields one recipe for each part, in building order. Flat layers lie about a
 * hundredth apart in height, because surfaces at the same height would flicker.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>How every lot looks before anybody trains there: for sale, and under construction.</summary>
public static class LotStates
{
    /// <summary>Mown grass inside a dashed line, waiting for its owner.</summary>
    public static void Locked(Spot spot, Dress dress, int seed)
    {
        // Half the width and depth of the dashed line, which runs .8 inside the lot's edge.
        const float x = GroundPlan.LotWidth / 2 - .8f, z = GroundPlan.LotDepth / 2 - .8f;
        spot.Loft(Modeller.Rounded(GroundPlan.LotWidth, GroundPlan.LotDepth, 1.6f), [new(0), new(.1f, .12f, dress.deepGrass.Times(.88f))], dress.deepGrass.Times(.96f));
        // Stripes 1.8 wide stand 3.6 from centre to centre, from -7.2 to 7.2, so the gaps are as
        // wide as the stripes. At .108 they lie above the grass at .1 and below the dashes at
        // .118.
        for (var stripe = 0; stripe < 5; stripe++)
            spot.At(-7.2f + stripe * 3.6f, 0).Paint(Modeller.Rectangle(1.8f, GroundPlan.LotDepth - 2), .108f, dress.deepGrass.Times(1.02f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each side stops .7 short of the corners, so that two sides do not cross there.
            spot.Dashes(new(-x + .7f, side * z), new(x - .7f, side * z), 1, .7f, .2f, .118f, dress.kerb);
            spot.Dashes(new(side * x, -z + .7f), new(side * x, z - .7f), 1, .7f, .2f, .118f, dress.kerb);
        }
        dress.Tree(spot.At(6.9f, .08f, 3.6f, 0, .95f), seed);
        // A second thing of a kind gets another seed, such as seed + 2 for the second bush, so
        // that the two need not look alike.
        dress.Fir(spot.At(-7.6f, .08f, 2.9f, 0, .85f), seed + 1);
        dress.Bush(spot.At(4.6f, .08f, 4.1f, 0, .8f), seed);
        dress.Bush(spot.At(7.8f, .08f, -3.4f, 0, .7f), seed + 2);
        dress.Rock(spot.At(-5.2f, .06f, -3.4f, 0, .5f), seed);
        dress.Rock(spot.At(-6.2f, .06f, -2.9f, 0, .34f), seed + 3);
        dress.Flowers(spot.At(3.8f, .06f, -3.1f), seed);
        dress.Flowers(spot.At(-2.9f, .06f, 3.6f), seed + 1);
        dress.Tuft(spot.At(5.6f, .08f, -.6f), seed);
        dress.Tuft(spot.At(-4.2f, .08f, 1), seed + 1);
    }

    /// <summary>The board that shows what will be trained here. Its object turns with the view; the face looks towards -z.</summary>
    public static void PadlockBoard(Spot spot)
    {
        foreach (var x in (ReadOnlySpan<float>)[-1.7f, 1.7f])
            spot.At(x, 0, .2f).Box(.24f, 1.05f, .24f, DarkWood, .04f);
        // It leans back: the view comes from above, and so does the sun.
        var board = spot.At(0, .95f, 0).Leaning(24);
        board.At(0, 0, .1f).Box(4.5f, 2.5f, .26f, Wood, .08f);
        // The cream panel stands out .08 before the wood and leaves a border of .2 above and
        // below.
        board.At(0, .2f, -.06f).Block(4f, 2.1f, .1f, Cream);
    }

    /// <summary>What hangs on it: the lot's emblem in its own colour, and a padlock.</summary>
    public static SceneObject Promise(LotDesign lot) => new("Promise", new At(new(0, 2.15f, .38f), Angles.Turn(24, 0), Vector3.One))
    {
        // The parent tilts by the same 24 degrees as the board and sits just in front of the cream
        // panel, whose middle is near y 2.14 and z .41. Whoever moves or tilts the board has to
        // move this with it.
        new Box("Face", Rect.Centre(3.8f, 1.9f))
        {
            new Canvas { mode = CanvasMode.World, canBeHidden = true },
            new Picture { sprite = "round-16", colour = lot.Theme, takesPointers = false },
            Shapes.Icon(lot.Icon, Rect.Centre(1.6f, 1.6f, -.35f)), Shapes.Icon("lock", Rect.BottomRight(-.05f, -.1f, 1.1f, 1.1f)),
        },
    };

    /// <summary>Little flags between two poles, over the board of the lot that can be built next.</summary>
    public static void Bunting(Spot spot)
    {
        const float half = 4.4f, height = 5.2f, sag = 1;
        const int flags = 11;
        ReadOnlySpan<Colour> colours = [Red, Yellow, Blue, Cream, Teal];
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            spot.At(side * half, 0, 0).Cylinder(.13f, height, Cream, 7);
            spot.At(side * half, height, 0).Ball(.24f, Yellow, 7, 4);
        }
        for (var i = 0; i < flags; i++)
        {
            // Each flag hangs between two neighbouring points of the line, its tip 1 below their
            // middle and .25 towards the front.
            Vector3 from = Line(i), to = Line(i + 1), tip = (from + to) / 2 - new Vector3(0, 1, .25f);
            spot.Beam(from, to, .07f, DarkSteel);
            spot.Triangle(from, to, tip, colours[i % colours.Length]);
            // The same triangle with its corners the other way round, so that the flag shows from
            // behind too.
            spot.Triangle(to, from, tip, colours[i % colours.Length]);
        }

        static Vector3 Line(int flag)
        {
            // Runs from -1 at point 0 to 1 at point 11, so the line ends at the poles, 5.1 high.
            // The square below makes it sag: at point 5 by .99, to about 4.11.
            var along = 2f * flag / flags - 1;
            return new(along * half, height - .1f - sag * (1 - along * along), 0);
        }
    }

    /// <summary>Brown earth, material, a crane. Builders stand at <see cref="Builders"/>, and <see cref="HouseParts"/> grow.</summary>
    public static void Site(Spot spot)
    {
        const int seed = 2;
        var earth = Colour.Hex("C98F55");
        const float x = GroundPlan.LotWidth / 2 - .35f, z = GroundPlan.LotDepth / 2 - .35f;
        spot.Loft(Modeller.Rounded(GroundPlan.LotWidth, GroundPlan.LotDepth, 1), [new(0), new(.12f, .14f, earth.Times(.85f))], earth);
        spot.At(-3.5f, 0, -1.4f).Paint(Outline.Blob(6, 3.4f, seed, 14), .13f, earth.Times(1.08f));
        spot.At(5, 0, .5f).Paint(Outline.Blob(3.6f, 3.6f, seed + 2, 14), .137f, earth.Times(.92f));
        // The barrier leaves a gap for lorries in front, and room for the name board.
        const float front = .95f - z;
        Barrier(spot, new(-x, z), new(x, z));
        Barrier(spot, new(-x, front), new(-x, z));
        Barrier(spot, new(x, front), new(x, z));
        // The front is two runs, and the gap between them reaches from -2.4 to 2.4.
        Barrier(spot, new(-x, front), new(-2.4f, front));
        Barrier(spot, new(2.4f, front), new(x, front));
        // The pit that the floor will fill.
        spot.At(1.2f, 0, 1.9f).Paint(Modeller.Rounded(10, 6, .3f), .144f, earth.Times(.8f));
        Crane(spot.At(-7.6f, .1f, 3.2f));
        // Material, neatly put down as ordered and then moved about.
        spot.At(7.6f, .1f, -2.2f).Loft(Outline.Blob(1.7f, 1.3f, seed, 9, .1f), [new(0), new(.6f, .5f), new(1.05f, 1f)], Colour.Hex("E8C98C"), Colour.Hex("F6DFA8"));
        // Whole-number division makes two stacks of two: planks 0 and 1 lie at z -3.6, planks 2
        // and 3 at -3. The odd ones lie .18 higher, and each is turned 2 degrees more than the
        // last.
        for (var plank = 0; plank < 4; plank++)
            spot.At(.6f + plank * .1f, .12f + plank % 2 * .18f, -3.6f + plank / 2 * .6f, 6 + plank * 2).Block(3.4f, .16f, .5f, spot.Vary(Wood, .08f));
        Gear.Crate(spot.At(7.9f, .12f, 1.6f, 16), Wood, 1.1f);
        Gear.Crate(spot.At(8.1f, .12f, 3.2f, -10), Wood);
        // Two layers of three. Brick 4, for example, lies at x 5.4 and y .4, above brick 1.
        for (var brick = 0; brick < 6; brick++)
            spot.At(4.9f + brick % 3 * .5f, .12f + brick / 3 * .28f, -3.7f).Block(.46f, .26f, .9f, spot.Vary(Colour.Hex("E06A50"), .09f));
        foreach (var (coneX, coneZ) in (ReadOnlySpan<(float, float)>)[(-2.8f, -5.6f), (2.8f, -5.6f), (-4.2f, -4.3f)])
            Cone(spot.At(coneX, .12f, coneZ));
        var mixer = spot.At(-4.4f, .12f, -.6f, 30);
        foreach (var side in (ReadOnlySpan<float>)[-.55f, .55f])
            mixer.Beam(new(side, 0, 0), new(side, .9f, 0), .14f, DarkSteel);
        // The drum tilts about a point .95 up, between the tops of the two legs, and its foot lies
        // .5 below that point. The last ring goes back down from 1.15 to 1.1 and inwards, which
        // makes the dark mouth.
        mixer.At(0, .95f, 0).Leaning(-35).At(0, -.5f, 0).Loft(Outline.Circle(.6f, 9), [new(0, .25f), new(.35f), new(.7f), new(1.15f, .28f), new(1.1f, .36f, Night)], Orange, Night);
    }

    /// <summary>Where builders work on a site, and which way they look.</summary>
    public static readonly Place[] Builders = [new("Builder 1", -2.2f, -1.2f, 40), new("Builder 2", 3.4f, -2, 0), new("Builder 3", -5.6f, -3, 70)];

    /// <summary>
    /// Draws a striped rail with posts between two points of the ground, whose Y is the lot's z.
    /// The points must differ, because the direction is divided by their distance.
    /// </summary>
    private static void Barrier(Spot spot, Vector2 from, Vector2 to)
    {
        var length = Vector2.Distance(from, to);
        var along = (to - from) / length;
        // Rounds to whole pieces and stretches them to fit: a length of 10 gives 11 pieces of .91.
        // Below about .47 no rail is left, only the posts.
        var pieces = (int)MathF.Round(length / .95f);
        for (var i = 0; i < pieces; i++)
        {
            Vector2 start = from + along * (length * i / pieces), end = from + along * (length * (i + 1) / pieces);
            spot.Beam(new(start.X, .75f, start.Y), new(end.X, .75f, end.Y), .22f, i % 2 == 0 ? Yellow : DarkSteel);
        }
        // Counts the gaps, at least one, so that both ends get a post. A length of 10 gives 3 gaps
        // and 4 posts, 3.33 apart.
        var posts = Math.Max(1, (int)(length / 3.2f));
        for (var i = 0; i <= posts; i++)
        {
            var at = from + along * (length * i / posts);
            spot.At(at.X, .1f, at.Y).Block(.24f, .95f, .24f, Yellow);
        }
    }

    /// <summary>One thing that builders add to the house, and where its foot stands on the lot.</summary>
    public readonly record struct HousePart(string Name, Vector3 Foot, float Yaw, Action<Spot> Shape);

    /// <summary>In three stages: a floor of fresh concrete, brick walls, and a scaffold with the beams of the roof.</summary>
    public static IEnumerable<HousePart> HouseParts()
    {
        // The middle of the house, on top of the earth at .12 and over the middle of the pit that
        // Site paints; move both together. The order of the yields is the order of building: 3
        // slabs, 13 wall columns, 3 scaffold bays and 4 beams, 23 parts in all.
        Vector3 house = new(1.2f, .12f, 1.9f);
        for (var slab = 0; slab < 3; slab++)
            yield return new("Slab", house + new Vector3(slab * 3.2f - 3.2f, 0, 0), 0, static spot => spot.Box(3.17f, .22f, 5.6f, Colour.Hex("B9B2B8"), .05f));
        // Layers of brick in each column. The uneven numbers leave the walls stepped, as if still
        // being laid.
        int[] back = [5, 6, 6, 5, 4, 5, 6, 4, 3], side = [5, 4, 3, 2];
        // The name carries the number of layers, so walls of one name have one shape. The foot at
        // .2 sinks a little into the slab, which is .22 thick, so no gap shows.
        for (var column = 0; column < back.Length; column++)
            yield return new($"Wall {back[column]}", house + new Vector3(column - 4, .2f, 2.4f), 0, Bricks(back[column]));
        for (var column = 0; column < side.Length; column++)
            yield return new($"Wall {side[column]}", house + new Vector3(-4.4f, .2f, 1.4f - column), 90, Bricks(side[column]));
        // The bays stand 2.8 apart, which is also their width, so neighbours meet at their posts.
        for (var bay = 0; bay < 3; bay++)
            yield return new("Scaffold", house + new Vector3(bay * 2.8f - 2.6f, .1f, 1.2f), 0, Scaffold);
        // The back end starts 2.7 above the house's foot, where a wall of six layers ends at 2.69.
        // From there the beam rises by 1 towards the front.
        for (var beam = 0; beam < 4; beam++)
            yield return new("Roof beam", house + new Vector3(beam * 2.6f - 3.8f, 2.6f, .4f), 0, static spot => spot.Beam(new(0, .1f, 2.1f), new(0, 1.1f, -2.6f), .24f, Wood));
    }

    private static Action<Spot> Bricks(int layers) => spot =>
    {
        // Layers shift by .1 to the left and right in turn, so the joints do not line up. A step
        // of .42 for bricks .39 high leaves a joint of .03.
        for (var layer = 0; layer < layers; layer++)
            spot.At(layer % 2 * .2f - .1f, layer * .42f, 0).Block(.96f, .39f, .5f, spot.Vary(Colour.Hex("E4705A"), .09f));
    };

    /// <summary>One bay, two floors high.</summary>
    private static void Scaffold(Spot spot)
    {
        foreach (var z in (ReadOnlySpan<float>)[-.6f, .6f])
            foreach (var x in (ReadOnlySpan<float>)[-1.4f, 1.4f])
                spot.Beam(new(x, 0, z), new(x, 4.1f, z), .13f, Steel);
        // Each floor gets a rail .7 above it, on the front side only.
        foreach (var height in (ReadOnlySpan<float>)[1.7f, 3.3f])
        {
            spot.At(0, height, 0).Block(2.8f, .12f, 1.2f, spot.Vary(Wood));
            spot.Beam(new(-1.4f, height + .7f, -.6f), new(1.4f, height + .7f, -.6f), .1f, Steel);
        }
        spot.Beam(new(-1.4f, .1f, -.62f), new(1.4f, 1.7f, -.62f), .09f, Orange);
    }

    private static void Crane(Spot spot)
    {
        const float height = 8.4f;
        spot.Box(2.1f, .45f, 2.1f, Yellow.Times(.95f), .08f);
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            spot.Beam(new(x * .55f, .4f, z * .55f), new(x * .55f, height, z * .55f), .16f, Yellow);
        // Six levels of 1.3 from .5 upwards end at 8.3, just below the top of the mast at 8.4. A
        // change of height needs another number of levels.
        for (var level = 0; level < 6; level++)
            for (var side = 0; side < 4; side++)
            {
                var low = .5f + level * 1.3f;
                // Turns the brace around on every other level, so that the braces climb each side
                // in a zigzag.
                var flip = level % 2 == 0 ? 1 : -1;
                spot.Turned(side * 90).Beam(new(-.55f * flip, low, -.55f), new(.55f * flip, low + 1.3f, -.55f), .1f, Yellow.Times(.92f));
            }
        // Everything on the arm is placed from the top of the mast and turns with it by 18
        // degrees.
        var arm = spot.At(0, height, 0, 18);
        arm.Box(1.4f, .4f, 1.4f, DarkSteel, .06f);
        arm.At(.2f, .2f, -.95f).Box(.8f, .95f, .7f, Glass, .08f);
        arm.At(3.6f, .5f, 0).Box(9.6f, .5f, .6f, Orange, .07f);
        arm.At(-2.2f, .1f, 0).Box(1.4f, 1.2f, 1.1f, DarkSteel, .08f);
        arm.Beam(new(0, 2.2f, 0), new(6.8f, .9f, 0), .09f, DarkSteel);
        arm.Beam(new(0, 2.2f, 0), new(-2.2f, 1.2f, 0), .09f, DarkSteel);
        arm.At(0, .5f, 0).Box(.3f, 1.8f, .3f, Orange, .04f);
        // The rope ends at -2.6, exactly on top of the load: two layers of .3, from -3.2 to -2.9
        // and from there to -2.6.
        arm.Beam(new(6.4f, .5f, 0), new(6.4f, -2.6f, 0), .07f, DarkSteel);
        arm.At(6.4f, -3.2f, 0).Block(1.6f, .3f, .5f, Wood);
        arm.At(6.4f, -2.9f, 0).Block(1.5f, .3f, .4f, Wood.Times(1.1f));
    }

    private static void Cone(Spot spot)
    {
        spot.Block(.46f, .06f, .46f, Orange.Times(.9f));
        // The cone begins at .05, inside the foot plate of .06, so no gap shows. Its radius
        // shrinks from .19 to .19 - .15 = .04 at the tip.
        spot.Loft(Outline.Circle(.19f, 6), [new(.05f), new(.28f, .06f), new(.42f, .09f, Cream), new(.62f, .15f)], Orange, Orange);
    }
}
