/*
 * Lays out the camp, the sheep pen, the deer's grounds and the trails between them, and tells
 * planters where to leave room. Build hands the drawing methods to the workshop and adds the fire
 * and the herds as objects of their own. Takes reads the same places and trails that Build draws
 * from, so the cleared ground follows when one of them is moved.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>The country beyond the road: a trail from the bus stop to a camp by the pond, sheep in their pen, and deer at the edge of the woods.</summary>
public static class Meadow
{
    /// <summary>
    /// The Y of these vectors is the world's z. The trails repeat no name from here: when a place
    /// moves, their points have to be moved by hand.
    /// </summary>
    private static readonly Vector2 camp = new(-8, -75), pen = new(-45, -69), clearing = new(30, -66), glade = new(-30, -92);

    private static readonly Vector2[][] trails =
    [
        Outline.Curve(6, new(-30, -49), new(-27, -56), new(-19, -63.5f), new(-12, -71)),
        Outline.Curve(6, new(-3, -77), new(8, -79), new(19, -73), new(34, -76), new(48, -92), new(46, -112), new(60, -128), new(83, -133)),
        Outline.Curve(6, new(-25, -58.5f), new(-34, -61), new(-45, -59.5f), new(-60, -66), new(-66, -84), new(-86, -104), new(-92, -140), new(-130, -190), new(-140, -260), new(-190, -345)),
        Outline.Curve(6, new(-10, -81), new(-14, -92), new(-30, -104), new(-34, -126), new(-58, -160), new(-50, -210), new(-72, -270), new(-60, -345)),
    ];

    /// <summary>
    /// Trails draws on an object without a place of its own, so its points are world coordinates;
    /// Camp and Pen draw round their own middle. The herds stand beside the pen object, not within
    /// it, and so take world positions too.
    /// </summary>
    public static SceneObject Build(Workshop workshop) => new("Meadow")
    {
        new SceneObject("Trails") { workshop.Still(Trails) },
        new SceneObject("Camp", At.Ground(camp.X, camp.Y)) { workshop.Still(Camp), Fire(At.Point(0, .3f, 0)) },
        new SceneObject("Pen", At.Ground(pen.X, pen.Y)) { workshop.Still(Pen) },
        Animal.Herd("Sheep", new(pen.X, 0, pen.Y), 5.4f, 7, workshop, Animal.Sheep),
        Animal.Herd("Deer", new(clearing.X, 0, clearing.Y), 6, 4, workshop, Animal.Deer),
        Animal.Herd("Deer", new(glade.X, 0, glade.Y), 6, 3, workshop, Animal.Deer),
    };

    /// <summary>Whether trees would stand in the way there.</summary>
    public static bool Takes(Vector2 at, float margin)
    {
        // The distances fit what stands there: 9 clears the pen's fence at 7.8, and 6 is the
        // figure given to the deer herds. The margin widens them all.
        if (Vector2.Distance(at, camp) < 9 + margin || Vector2.Distance(at, pen) < 9 + margin || Vector2.Distance(at, clearing) < 6 + margin || Vector2.Distance(at, glade) < 6 + margin)
            return true;
        foreach (var trail in trails)
            foreach (var point in trail)
            {
                // Measured to the points of the curve. The rim drawn in Trails reaches 1.45 to
                // either side, so 1.6 keeps it free there.
                if (Vector2.Distance(at, point) < 1.6f + margin)
                    return true;
            }
        return false;
    }

    private static void Trails(Spot spot, Dress dress)
    {
        // All rims go down before the fillings and lie lower, so no rim crosses the way where one
        // trail leaves another.
        foreach (var trail in trails)
            spot.Ribbon(trail, 2.9f, -.012f, Colour.Mix(dress.deepGrass, dress.joint, .45f));
        foreach (var trail in trails)
            spot.Ribbon(trail, 2.1f, -.004f, dress.joint);
        // Marks stand at points 3, 8, 13, 18 and so on. The step is odd, so the sides take turns,
        // and the bound leaves a next point from which to take the direction.
        for (var i = 0; i < trails.Length; i++)
            for (var at = 3; at + 1 < trails[i].Length; at += 5)
            {
                // Stones and flowers, on either side in turn.
                var along = Vector2.Normalize(trails[i][at + 1] - trails[i][at]);
                // Turning (x, y) into (-y, x) points across the trail, and 2.1 lies beyond its rim
                // at 1.45. Two equal points in a row would make the direction NaN.
                var aside = trails[i][at] + new Vector2(-along.Y, along.X) * (at % 2 == 0 ? 2.1f : -2.1f);
                // One mark in three is a rock: 3, 18, 33.
                if (at % 3 == 0)
                    dress.Rock(spot.At(aside.X, -.05f, aside.Y, 0, .38f), at);
                else
                    dress.Flowers(spot.At(aside.X, -.03f, aside.Y), at + i);
            }
        SignPost(spot.At(-24.4f, 0, -55.4f, 40));
    }

    private static void SignPost(Spot spot)
    {
        spot.Box(.22f, 2.6f, .22f, DarkWood, .04f);
        spot.At(.5f, 2, -.12f, 12).Box(1.5f, .42f, .12f, Wood, .04f);
        spot.At(-.45f, 1.45f, -.12f, -18).Box(1.4f, .42f, .12f, Wood.Times(1.1f), .04f);
    }

    /// <summary>Tents round a fire, with logs to sit on.</summary>
    private static void Camp(Spot spot, Dress dress)
    {
        spot.Paint(Outline.Blob(7.6f, 6.6f, 3, 18, .08f), .0f, Colour.Mix(dress.deepGrass, dress.joint, .45f));
        spot.Paint(Outline.Blob(7, 6, 3, 18, .08f), .012f, dress.joint);
        for (var stone = 0; stone < 9; stone++)
        {
            var (sine, cosine) = MathF.SinCos(stone * MathF.Tau / 9);
            dress.Rock(spot.At(sine * .95f, 0, cosine * .95f, 0, .27f), stone);
        }
        // Each log passes through the middle, so four of them, 45 degrees apart, show eight ends.
        for (var log = 0; log < 4; log++)
            spot.Turned(log * 45).Beam(new(-.7f, .14f, 0), new(.7f, .3f, 0), .2f, DarkWood, 5);
        foreach (var (yaw, length) in (ReadOnlySpan<(float, float)>)[(20, 2.4f), (140, 2), (255, 2.2f)])
            spot.Turned(yaw).Beam(new(-length / 2, .28f, -2.5f), new(length / 2, .28f, -2.5f), .5f, Wood, 7);
        // A tent's door looks towards its own -z, so the yaw that turns it to the fire is the
        // angle of its place: for the third tent atan2(5, 1.6) gives 72 degrees.
        Tent(spot.At(-4.6f, 0, 2.2f, -64), Orange);
        Tent(spot.At(.4f, 0, 5, 5), Blue);
        Tent(spot.At(5, 0, 1.6f, 72), Yellow);
        Gear.Crate(spot.At(3.4f, 0, 4.6f, 25), Wood, .8f);
        Gear.Barrel(spot.At(-2.4f, 0, 4.9f), Teal);
        // A flag of their own, and washing on the line.
        spot.At(-5.4f, 0, -2.6f).Block(.14f, 2, .14f, DarkWood);
        spot.At(-2.6f, 0, -4.6f).Block(.14f, 2, .14f, DarkWood);
        spot.Beam(new(-5.4f, 1.95f, -2.6f), new(-2.6f, 1.95f, -4.6f), .05f, Cream);
        Colour[] shirts = [Red, Cream, Teal];
        // The washing follows the line between the two poles, which goes 2 in z for 2.8 in x: .54
        // for each step of .75, and a yaw of 35.5. The tops, at 1.2 + .72 = 1.92, end just under
        // the line at 1.95.
        for (var i = 0; i < 3; i++)
            spot.At(-4.75f + i * .75f, 1.2f, -3.06f - i * .54f, 35.5f).Block(.56f, .72f, .06f, shirts[i]);
    }

    /// <summary>A ridge tent; its door looks towards -z.</summary>
    private static void Tent(Spot spot, Colour colour)
    {
        const float half = 1.5f, height = 1.95f, depth = 1.7f;
        Vector3 ridge = new(0, height, -depth), back = new(0, height * .9f, depth);
        Vector3 left = new(-half, 0, -depth), right = new(half, 0, -depth), leftBack = new(-half, 0, depth), rightBack = new(half, 0, depth);
        spot.Quad(left, leftBack, back, ridge, colour);
        // The corners go round the other way from those of the left side, so that both slopes face
        // outwards.
        spot.Quad(right, ridge, back, rightBack, colour.Times(1.06f));
        spot.Triangle(leftBack, rightBack, back, colour.Times(.9f));
        spot.Triangle(right, left, ridge, colour.Times(.92f));
        // The door is set .02 before the front wall; at the same depth the two would flicker.
        var door = new Vector3(0, 0, -.02f);
        spot.Triangle(new Vector3(.62f, 0, -depth) + door, new Vector3(-.62f, 0, -depth) + door, new Vector3(0, height * .8f, -depth) + door, Night);
        spot.Beam(ridge + new Vector3(0, 0, -.25f), back + new Vector3(0, 0, .1f), .12f, Cream);
    }

    private static SceneObject Fire(At at) => new("Fire", at)
    {
        new ParticleSystem
        {
            // Rate times longest life is 16 * .95 = 15.2 flames at once, so the limit of 20 does
            // not thin the fire.
            loops = true, rate = 16, limit = 20, shortestLife = .5f, longestLife = .95f, slowest = .9f, fastest = 1.9f, spreadDegrees = 14, box = new(.5f, 0, .5f),
            startSize = .62f, endSize = .1f, startColour = Colour.Hex("FFC637"), endColour = Colour.Hex("F0583E").WithAlpha(.5f), glow = .35f,
        },
    };

    private static void Pen(Spot spot, Dress dress)
    {
        spot.Paint(Outline.Blob(7.4f, 7, 1, 18, .04f), -.004f, dress.lightGrass);
        const int sides = 12;
        var outline = Outline.Circle(7.8f, sides);
        for (var i = 0; i < sides; i++)
        {
            // The remainder ties the last post to the first. A post is set before the gate is
            // skipped, so the gap between posts 2 and 3 has a post on either side.
            var (here, next) = (outline[i], outline[(i + 1) % sides]);
            spot.At(here.X, here.Y).Box(.3f, 1.2f, .3f, dress.kerb, .05f);
            // The gate stands open towards the trail.
            if (i == 2)
                continue;
            foreach (var height in (ReadOnlySpan<float>)[.45f, .88f])
                spot.Beam(new(here.X, height, here.Y), new(next.X, height, next.Y), .15f, Wood);
        }
        var trough = spot.At(4, 0, -3.4f, 35);
        trough.Box(2.2f, .5f, .8f, DarkWood, .05f);
        trough.At(0, .5f, 0).Block(1.9f, .03f, .54f, Colour.Hex("52C9BF"));
        var hay = spot.At(-4.6f, 0, 2.8f, 20);
        hay.Loft(Outline.Circle(1.3f, 9), [new(0), new(.7f, .1f), new(1.3f, .8f)], Colour.Hex("E9C25A"), Colour.Hex("F6DC84"));
    }
}
