/*
 * Builds the still scenery of the land: ground from the far west to the waterline, ponds, hills
 * with tunnel mouths, and the lighthouse on its rock. The drawing methods work in the coordinates
 * of the Spot they are given, take most colours from the Dress, and keep nothing between calls.
 * Land spans strips between neighbouring rows of Coast; Tunnel sets a Mouth before two lofted Hill
 * outlines. Seeds and loop indices decide how shapes and planting vary. Flat layers lie a few
 * hundredths apart in height, and that order decides what covers what.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Land to the edge of any view: grass, beach, hills with tunnels, woods and the lighthouse's rock.</summary>
public static class Landscape
{
    public const float West = -350;

    /// <summary>
    /// Each pair of neighbouring rows gives one slice of land, cut from west to east: grass, sand,
    /// wet sand from 1.5 before the shore, and a white edge from .4 before it to 1 beyond.
    /// Neighbouring strips share their edge and its height, so the slope has no step.
    /// </summary>
    public static void Land(Spot spot, Dress dress)
    {
        var rows = Coast.Rows();
        for (var i = 0; i + 1 < rows.Count; i++)
        {
            float near = rows[i], far = rows[i + 1];
            float nearShore = Coast.At(near), farShore = Coast.At(far);
            float nearSand = nearShore - Coast.BeachWidth(near), farSand = farShore - Coast.BeachWidth(far);
            Strip(spot, near, far, West, nearSand, West, farSand, -.03f, -.03f, dress.grass);
            Strip(spot, near, far, nearSand, nearShore - 1.5f, farSand, farShore - 1.5f, -.03f, -.05f, dress.sand);
            Strip(spot, near, far, nearShore - 1.5f, nearShore - .4f, farShore - 1.5f, farShore - .4f, -.05f, -.1f, dress.wetSand);
            // Steep and white where it meets the water: a clean edge under the foam at any zoom.
            Strip(spot, near, far, nearShore - .4f, nearShore + 1, farShore - .4f, farShore + 1, -.1f, -1.2f, Colour.White);
        }
        // The order counts: the index sets turn, outline and colour, and the last two, 18 and 19,
        // are drawn at .3 of the size.
        Vector2[] patches =
        [
            new(-86, -14), new(-92, 30), new(-20, 84), new(22, 78), new(-70, 70), new(-14, -62), new(26, -60), new(-52, -62), new(-100, -60),
            new(-120, 10), new(30, 110), new(-60, 120), new(10, -104), new(-60, -110), new(56, -88), new(60, 140), new(-130, 80), new(-20, 150), new(30, -30), new(15, -31),
        ];
        for (var i = 0; i < patches.Length; i++)
        {
            var size = i > 17 ? .3f : 1;
            // Patches lie between the grass at -.03 and the path rims of Ways at -.012. Even ones
            // are at -.02 and odd ones at -.016, so that two of unlike colour never share a
            // height.
            spot.At(patches[i].X, 0, patches[i].Y, i * 31).Paint(Outline.Blob(15 * size, 8 * size, i, 18), -.02f + i % 2 * .004f, i % 2 == 0 ? dress.lightGrass : dress.deepGrass);
        }
    }

    /// <summary>Middles of the ponds; no tree stands within <see cref="PondWidth"/> of them.</summary>
    public static readonly Vector2[] Ponds = [new(0, -57.5f), new(-103, 24), new(24, 92)];

    /// <summary>
    /// Measured from the middle, and equal to the longer reach of the outer water in Pond: change
    /// both together.
    /// </summary>
    public const float PondWidth = 7.6f;

    /// <summary>Still water with stones and bushes round it, and leaves to sit on for frogs.</summary>
    public static void Pond(Spot spot, Dress dress, int seed)
    {
        spot.Paint(Outline.Blob(8.2f, 5.6f, seed, 20, .12f), 0, dress.sand);
        spot.Paint(Outline.Blob(7.6f, 5f, seed, 20, .12f), .014f, Colour.Hex("3DB6B0"));
        spot.Paint(Outline.Blob(6.4f, 3.9f, seed, 18, .12f), .028f, Colour.Hex("52C9BF"));
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * 1.9f + seed);
            // The leaves wind outwards as reach grows from 1.4 to 4.15. Even the last stays within
            // 5.4 by 3.3 of the middle, inside the inner water of 6.4 by 3.9.
            var reach = 1.4f + i * .55f;
            spot.At(cos * reach * 1.3f, sin * reach * .8f).Paint(Outline.Oval(.42f, .36f, 8), .045f, i % 3 == 0 ? dress.leaf : dress.lightLeaf);
        }
        for (var i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos((i + seed * .3f) * MathF.Tau / 10);
            // Remainders mix the sizes: i * 7 % 4 runs 0, 3, 2, 1, which gives .5, .89, .76 and
            // .63. The ring of ten gets three bushes, five rocks and two lots of flowers.
            var edge = spot.At(cos * 8.1f, -.03f, sin * 5.5f, i * 50, .5f + i * 7 % 4 * .13f);
            if (i % 4 == 0)
                dress.Bush(edge, i);
            else if (i % 4 != 3)
                dress.Rock(edge, i + seed);
            else
                dress.Flowers(edge, i);
        }
    }

    /// <summary>
    /// The corners go round from near left by way of the far side to near right. A strip no wider
    /// than .01 at both ends is left out; so the dry sand is dropped where the beach is 1.5 or less
    /// at both rows.
    /// </summary>
    private static void Strip(Spot spot, float near, float far, float nearLeft, float nearRight, float farLeft, float farRight, float left, float right, Colour colour)
    {
        if (nearRight - nearLeft > .01f || farRight - farLeft > .01f)
            spot.Quad(new(nearLeft, left, near), new(farLeft, left, far), new(farRight, right, far), new(nearRight, right, near), colour);
    }

    /// <summary>A wooded hill with a tunnel through it. The mouth stands here and opens towards -z; the hill lies behind it.</summary>
    public static void Tunnel(Spot spot, Dress dress, float width, float height, float length, int seed, float flank = 5.5f, bool isLow = false)
    {
        // Its front stands behind the dark end of the mouth, or one would see rock where the road goes on.
        const float front = 5;
        Mouth(spot, dress, width, height, front);
        var rock = dress.rock;
        var half = width / 2 + flank;
        // The hill starts where the mouth ends. A length of 24 becomes 20, the middle lands at 10
        // + 5 = 15, and the straight front stands at 15 - 10 = 5, the depth of the mouth.
        length -= front - 1;
        var middle = spot.At(0, 0, length / 2 + front);
        var outline = Hill(half, length / 2, length / 2, seed);
        // A cliff with a lip of grass over it, and soft ground on top.
        middle.Loft(outline,
            [
                new(-.1f), new(height * .4f, .2f, spot.Vary(rock, .03f)), new(height * .43f, .5f, rock.Times(.93f)), new(height + .35f, .75f, rock.Times(1.03f)),
                new(height + .3f, .35f, dress.deepGrass), new(height + .8f, .6f, dress.grass), new(height + 1.1f, 1.5f, dress.lightGrass),
            ], rock, dress.lightGrass);
        // Half width and half depth must exceed the shoulder, or the outline of the upper mound
        // turns inside out. A high hill therefore needs a length above 12.8, since (12.8 - 4) / 2
        // = 4.4.
        var (rise, shoulder) = isLow ? (.5f, 2.4f) : (2.6f, 4.4f);
        middle.At(0, height + 1f, .6f).Loft(Hill(half - shoulder, length / 2 - shoulder, length / 2 - shoulder, seed + 3),
            [new(0), new(rise * .45f, .4f, dress.grass), new(rise * .85f, 1.2f, dress.lightGrass), new(rise, 2.1f, dress.lightGrass.Times(1.05f))], dress.deepGrass, dress.lightGrass.Times(1.05f));

        // Trees on the shoulders and the top.
        for (var i = 0; i < 11; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11 + seed);
            // Indices 2, 5 and 8 stand on the upper mound, the others on the ledge round it.
            var isHigh = i % 3 == 2;
            var edge = isHigh ? shoulder + 2.6f : shoulder * .62f;
            // Roots sink in a little at both levels: the ledge ends at height + 1.1, the mound at
            // height + 1 + rise.
            var tree = middle.At(cos * (half - edge), height + (isHigh ? rise : 0) + .95f, sin * (length / 2 - edge), i * 40, .72f + i * 5 % 4 * .11f);
            // On a low hill the ledge gets nothing but bushes, and 2 and 8 on top become firs. On
            // a high one 1, 5 and 9 are bushes, 3 and 7 trees, and the rest firs.
            if (i % 4 == 1 || isLow && !isHigh)
                dress.Bush(tree, i);
            else if (i % 2 == 0)
                dress.Fir(tree, i + seed);
            else
                dress.Tree(tree, i + seed);
        }
        // A low hill stands close to a way and keeps its foot clear.
        for (var i = 0; i < 9 && !isLow; i++)
        {
            // Half a circle, so the foot is dressed at the sides and the back. Depths run from
            // about -.16 to .52 of the length, while the front with the mouth lies at -.5.
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.PI / 9);
            var foot = middle.At(cos * (half + .5f), -.1f, -length * .3f + sin * length * .82f, i * 50, .7f + i * 7 % 5 * .16f);
            if (i % 3 == 1)
                dress.Bush(foot, i);
            else
                dress.Rock(foot, i + seed);
        }
    }

    /// <summary>Pillars, a lintel with an edge of stones, a roof of grass, and an inside so dark that nobody sees where it ends.</summary>
    private static void Mouth(Spot spot, Dress dress, float width, float height, float depth)
    {
        var half = width / 2;
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * (half + .75f), .35f).Box(1.5f, height + .2f, 1.5f, Palette.Stone.Times(.95f), .15f);
            spot.At(side * (half + .75f), height + .2f, .35f).Box(1.8f, .35f, 1.8f, dress.kerb, .1f);
            // The rock runs on to depth + 3.3 and so reaches into the hill, which closes the joint
            // behind the mouth. The dark lining stands on its inner side, flush with the opening.
            spot.At(side * (half + .7f), depth / 2 + 2).Box(1.2f, height, depth + 2.6f, dress.rock, .05f);
            spot.At(side * (half + .05f), depth / 2).Block(.1f, height, depth, Palette.Night);
        }
        spot.At(0, height - .1f, .3f).Box(width + .2f, 1.25f, 1.2f, Palette.Stone, .12f);
        for (var i = 0; i < 5; i++)
            spot.At((i - 2) * width * .2f, height + .1f, -.42f).Box(width * .2f - .16f, .85f, .3f, spot.Vary(Palette.Stone, .08f), .05f);
        spot.At(0, height - .15f, depth / 2 + 2.1f).Loft(Modeller.Rectangle(width + 2.7f, depth + 2.8f), [new(0), new(.75f, .12f, dress.deepGrass)], dress.deepGrass, dress.lightGrass);
        dress.Bush(spot.At(half - .6f, height + .5f, depth * .55f, 0, .8f), 1);
        dress.Bush(spot.At(.7f - half, height + .5f, depth * .6f, 0, .95f), 2);
        spot.At(0, depth / 2).Paint(Modeller.Rectangle(width, depth), .02f, Palette.Night.Times(.85f));
        // This wall ends the passage at depth; the hill behind it is not hollow. It is .4 wider
        // than the opening, so its edges vanish in the side walls.
        spot.At(0, depth - .1f).Block(width + .4f, height, .2f, Colour.Hex("252A42"));
    }

    /// <summary>A stout, uneven outline whose front is cut straight, where a wall may stand.</summary>
    private static Vector2[] Hill(float halfWidth, float halfDepth, float front, int seed)
    {
        const int sides = 18;
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            // The exponent 3.4 sets how square the hill is: at 45 degrees the reach is about 1.15,
            // where an ellipse has 1 and a box 1.41.
            var angle = (i + .5f) * MathF.Tau / sides;
            var (sin, cos) = MathF.SinCos(angle);
            // Between an ellipse and a box.
            var reach = 1 / MathF.Pow(MathF.Pow(MathF.Abs(cos), 3.4f) + MathF.Pow(MathF.Abs(sin), 3.4f), 1 / 3.4f);
            // A whole number of waves to the turn lets the outline close without a jump.
            reach *= 1 + .07f * MathF.Sin(angle * 3 + seed * 1.9f);
            // The 1.08 pushes the front beyond the cut. Even at the lowest wobble, .93 * 1.08 =
            // 1.004, the middle point is held at -front, provided that front equals halfDepth, as
            // it does in Tunnel.
            points[i] = new(cos * reach * halfWidth, MathF.Max(-front, sin * reach * halfDepth * 1.08f));
        }
        return points;
    }

    /// <summary>
    /// The parts are stacked by fixed heights: the tower from 3.1, sunk .1 into the rock's top, the
    /// gallery floor at 11.1, the lantern from 11.5, the roof at 13. Whoever changes one must carry
    /// it through those above.
    /// </summary>
    public static void Lighthouse(Spot spot, Dress dress)
    {
        var rock = dress.rock;
        spot.Loft(Outline.Blob(6.2f, 5.6f, 2, 9, .1f), [new(-1), new(1.2f, .7f), new(1.5f, 1.3f, rock.Times(1.08f)), new(3.2f, 1.9f)], rock, rock.Times(1.12f));
        spot.At(-5.5f, -.5f, 4, 0, 1.5f).Loft(Outline.Blob(1.3f, 1, 4, 7), [new(0), new(.9f, .3f)], rock.Times(.96f), rock.Times(1.1f));
        spot.At(5.8f, -.5f, -2.6f, 0, 1.2f).Loft(Outline.Blob(1.3f, 1, 5, 7), [new(0), new(.9f, .3f)], rock.Times(.96f), rock.Times(1.1f));
        Colour red = Palette.Red, white = Palette.Cream;
        spot.At(0, 3.1f, 0).Loft(Outline.Circle(2.1f, 14), [new(0), new(2, .16f, white), new(4, .32f, red), new(6, .48f, white), new(8, .64f, red)], red, white);
        spot.At(0, 11.1f, 0).Cylinder(2.1f, .4f, Palette.DarkSteel, 14);
        // Turn first, then step outwards: that puts each post on a circle of 1.85, facing away
        // from the middle.
        for (var i = 0; i < 10; i++)
            spot.At(0, 11.5f, 0, i * 36).At(0, 1.85f).Block(.1f, .8f, .1f, Palette.DarkSteel);
        spot.At(0, 12.2f, 0).Ring(1.9f, .12f, 0, Palette.DarkSteel, 14);
        spot.At(0, 11.5f, 0).Cylinder(1f, 1.5f, Paint.Glowing(Colour.Hex("FFF3A0")), 10);
        for (var i = 0; i < 5; i++)
            spot.At(0, 11.5f, 0, i * 72).At(0, 1.02f).Block(.12f, 1.5f, .12f, Palette.DarkSteel);
        spot.At(0, 13f, 0).Loft(Outline.Circle(1.55f, 10), [new(0, .2f), new(.22f), new(1.4f, 1.3f)], red, red.Times(1.15f));
        spot.At(0, 14.4f, 0).Ball(.24f, Palette.Yellow, 6, 4);
        spot.At(0, 3.1f, 0, 225).At(0, 2.06f).Block(.9f, 1.7f, .14f, Palette.DarkWood);
        // The tower draws in .32 for every 4 of height, which is .144 for the 1.8 between windows.
        // They step inwards by .15 to stay in the wall.
        for (var i = 0; i < 3; i++)
            spot.At(0, 5.6f + i * 1.8f, 0, 225 + i * 100).At(0, 1.8f - i * .15f).Block(.5f, .75f, .18f, Palette.Night);
    }
}
