/*
 * Describes the dojo: scenery with an eight-sided ring, and a single station whose six places lie
 * inside it. Ring draws the posts and ropes, and Ropes lays invisible boxes along the same
 * outline, so people are stopped where they see a rope. Both leave out the side numbered OpenSide
 * and both use radius 4.4 and the factor .97; change these in one and the other no longer fits.
 * RingPlaces feeds the station's places as well as its set.
 */
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>A ring between red arches.</summary>
public static class MartialArtsLot
{
    public static LotDesign Design() => new("Area_MMA", "Martial Arts Dojo", Colour.Hex("E8B58C"))
    {
        Icon = "glove", Theme = Colour.Hex("D32F4C"), Air = LotAir.Flakes("FFB7C8", .2f, .8f, 7),
        Voice = new("punch", 3, .25, 1.5f, 4),
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(18.4f, 10.6f, .8f), Layer(1), Colour.Hex("EFC29C"));
            RedArch(spot.At(-8.3f, Ground, 1.2f, 90));
            RedArch(spot.At(8.3f, Ground, 1.2f, 90));
            Ring(spot.At(0, Ground, .4f));
            Lantern(spot.At(-8.6f, Ground, 5));
            Lantern(spot.At(8.6f, Ground, 5));
            Lantern(spot.At(-8.6f, Ground, -3.4f));
            for (var i = 0; i < 2; i++)
            {
                // The bag hangs from the end of the arm: the arm reaches z -.9 at height 2.75, and
                // the bag fills the space from 1 to 2.4 below it.
                var bag = spot.At(i == 0 ? -6f : 6f, Ground, 4.9f);
                bag.Block(.16f, 2.8f, .16f, DarkSteel);
                bag.Beam(new(0, 2.75f, 0), new(0, 2.75f, -.9f), .14f, DarkSteel);
                bag.At(0, 1, -.8f).Cylinder(.32f, 1.4f, Red, 8, bevel: .1f);
            }
        },
        Stations =
        [
            new(0, -4.9f)
            {
                // Places stay in lot coordinates, and LotTree takes the station's position off.
                // The set gets them already measured from the station, hence + 4.9, the opposite
                // of the station's z. Move the station and this number must follow.
                Places = RingPlaces(),
                Set = static (_, _) => RingSet.Build(RingPlaces().Select(place => place with { Z = place.Z + 4.9f })),
            },
        ],
        Solid = [.. Ropes()],
    };

    /// <summary>
    /// Counts the sides of the octagon from 0; side 5 runs from corner 5 to corner 6.
    /// </summary>
    private const int OpenSide = 5;

    /// <summary>People go in and out on the open side, not through the ropes.</summary>
    private static IEnumerable<Field> Ropes()
    {
        const int parts = 5;
        var outline = Outline.Circle(4.4f, 8);
        for (var i = 0; i < 8; i++)
        {
            // A Field lies square to the axes, so a slanting side is made up of five small boxes.
            // Seven closed sides give 35 of them.
            for (var part = 0; part < parts && i != OpenSide; part++)
            {
                // Dividing by parts - 1 puts the first and last box right on the corners (0, .25,
                // .5, .75, 1), so both posts beside the opening are covered by the neighbouring
                // sides. The .2 and .6 below centre each box .4 further back, where the ring is
                // drawn.
                var at = System.Numerics.Vector2.Lerp(outline[i], outline[(i + 1) % 8], part / (parts - 1f)) * .97f;
                yield return new($"Rope {i}.{part}", at.X - .2f, at.Y + .2f, at.X + .2f, at.Y + .6f);
            }
        }
    }

    /// <summary>Three pairs that face each other.</summary>
    private static Place[] RingPlaces() => [.. Enumerable.Range(0, 6).Select(i => new Place($"Place {i + 1}", i / 2 * 2.6f - 2.6f, i % 2 == 0 ? -.8f : 1.5f, i % 2 * 180))];

    private static void Ring(Spot spot)
    {
        var outline = Outline.Circle(4.4f, 8);
        spot.Loft(outline, [new(-.02f), new(.05f, .05f)], DarkSteel, Cream, bevelLight: 1.15f);
        // The floor's top is at .05; the three paints rise from .058 to .07 so that none lies
        // level with another.
        spot.Paint(Outline.Circle(3.9f, 8), .058f, Colour.Hex("FFF0D2"));
        spot.Paint(Outline.Circle(1.5f, 20), .064f, Red);
        spot.Paint(Outline.Circle(1.2f, 20), .07f, Colour.Hex("F6775F"));
        for (var i = 0; i < 8; i++)
        {
            var (here, next) = (outline[i] * .97f, outline[(i + 1) % 8] * .97f);
            // Drawn before the open side is skipped, so all eight corners get a post.
            spot.At(here.X, 0, here.Y).Box(.34f, 1.6f, .34f, i % 2 == 0 ? Blue : Red, .07f);
            // The side towards the queue stays open.
            if (i == OpenSide)
                continue;
            for (var rope = 0; rope < 2; rope++)
                spot.Beam(new(here.X, .75f + rope * .55f, here.Y), new(next.X, .75f + rope * .55f, next.Y), .09f, Cream);
        }
    }

    private static void RedArch(Spot spot)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            spot.At(side * 1.9f, 0).Box(.42f, 3.1f, .42f, Red, .07f);
            spot.At(side * 1.9f, 0).Box(.62f, .3f, .62f, DarkSteel, .06f);
        }
        spot.At(0, 2.3f, 0).Box(4.4f, .28f, .26f, Red, .05f);
        spot.At(0, 3.1f, 0).Box(5.4f, .34f, .56f, Red, .08f);
        spot.At(0, 3.42f, 0).Box(5.8f, .16f, .74f, DarkSteel, .05f);
    }

    private static void Lantern(Spot spot)
    {
        // Each part starts where the one below ends: .3, then .3 + .7 = 1, then 1 + .5 = 1.5.
        spot.Box(.7f, .3f, .7f, Stone, .06f);
        spot.At(0, .3f, 0).Box(.3f, .7f, .3f, Stone, .04f);
        spot.At(0, 1, 0).Box(.56f, .5f, .56f, Paint.Glowing(Yellow), .05f);
        spot.At(0, 1.5f, 0).Loft(Modeller.Rectangle(1, 1), [new(0), new(.12f), new(.45f, .4f)], DarkSteel);
    }
}
