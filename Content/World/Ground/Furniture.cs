/*
 * Dresses the map from fixed coordinates and a fixed random seed, so that it comes out the same
 * each time. Lamp and GreenStrip build around the Spot they are given; the others place their
 * pieces by map coordinates and need a Spot at the map's origin. In a Vector2 of the ground, Y is
 * the map's z, not a height. Woods asks IsFree before it plants, and IsFree in turn asks the
 * ponds, the Meadow and the Coast, so a change to the shore also moves the edge of the woods.
 */
using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Small things that stand along the ways: lamps, fences, green strips, and the woods around.</summary>
public static class Furniture
{
    /// <summary>Where lamps stand; at dusk they light the ground there.</summary>
    public static IEnumerable<Vector2> Lamps()
    {
        // In line with the green strips, so that nobody has to walk round them.
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 5; column++)
                yield return new(column is 0 or 4 ? column * 24 - 48 : column * 24 - 48.6f, -9.6f + row * 18);
        // The grid above gives 20 lamps at x -48, -24.6, -.6, 23.4 and 48. The rest follow no grid
        // and are listed by hand.
        foreach (var x in new[] { -40.6f, -20.2f, -1 })
            yield return new(x, -35.2f);
        for (var i = 0; i < 4; i++)
            yield return new(6 + i * 12, -34.9f);
        for (var i = 0; i < 5; i++)
            yield return new(61.9f, 19 + i * 10);
        yield return new(-40, -45.2f);
        yield return new(-21.6f, -45.2f);
        yield return new(48.6f, 33);
        yield return new(48.6f, 16);
        yield return new(3.4f, -16.4f);
        yield return new(33.2f, -16.4f);
    }

    public static readonly Colour LampPole = Colour.Hex("5E6B8C");

    /// <summary>
    /// Stacked from the ground up: foot, pole, glowing head from 3.5 and a cap from 4. The pole
    /// reaches 3.6, so it ends inside the head and leaves no gap.
    /// </summary>
    public static void Lamp(Spot spot)
    {
        spot.Block(.42f, .3f, .42f, LampPole.Times(.85f));
        spot.Box(.19f, 3.6f, .19f, LampPole, 0);
        spot.At(0, 3.5f, 0).Loft(Modeller.Rectangle(.68f, .68f), [new(0, .14f), new(.5f)], Paint.Glowing(Colour.Hex("FFF2B8")));
        spot.At(0, 4f, 0).Loft(Outline.Circle(.52f, 4), [new(0), new(.08f), new(.36f, .36f)], LampPole.Times(1.1f), LampPole.Times(1.3f));
    }

    /// <summary>The green strip between two neighbouring lots; beside it remains a way through.</summary>
    public static void GreenStrip(Spot spot, Dress dress, int seed)
    {
        // The kerb is .08 high and the grass is painted at .092, just above it, or the kerb would
        // cover it.
        spot.Loft(Modeller.Rounded(2, 9, .98f, 4), [new(0), new(.08f, .08f)], dress.kerb);
        spot.Paint(Modeller.Rounded(1.7f, 8.7f, .83f, 4), .092f, dress.deepGrass);
        // The seed shifts and scales the tree so that neighbouring strips differ: seed 5 gives z
        // .4 + 2 * .4 = 1.2 and size .78 + .1 = .88.
        dress.Tree(spot.At(0, .05f, .4f + seed % 3 * .4f, 0, .78f + seed % 2 * .1f), seed);
        dress.Bush(spot.At(.1f, .05f, -2.9f, 0, .72f), seed + 1);
        dress.Bush(spot.At(-.05f, .05f, 3.2f, 0, .66f), seed + 2);
        dress.Flowers(spot.At(0, -.06f, -1.5f), seed);
    }

    /// <summary>A garden with hedges, where the seasons leave their statues.</summary>
    public static void StatueLawn(Spot spot, Dress dress)
    {
        // Two sheets, one .01 above the other. The upper is .8 smaller both ways, which leaves a
        // rim of .4 in the kerb's colour all round.
        spot.At(-23.8f, 0, 64.8f).Paint(Modeller.Rounded(38.4f, 6.6f, 1.6f), .012f, dress.kerb);
        spot.At(-23.8f, 0, 64.8f).Paint(Modeller.Rounded(37.6f, 5.8f, 1.3f), .022f, dress.deepGrass);
        for (var i = 0; i < 12; i++)
            spot.At(-42.3f + i * 3.4f, 0, 68.3f).Box(2.9f, .75f, .6f, spot.Vary(dress.leaf, .06f), .12f);
        // Beds lie where the zigzag of the pedestals leaves room.
        for (var i = 0; i < GroundPlan.Statues; i++)
            dress.FlowerBed(spot.At(-41 + i * 3.4f, .02f, 66.1f - i % 2 * 2.6f), 2.2f, i % 2 == 0 ? 1.4f : 1.3f, i * 2);
    }

    /// <summary>
    /// The two ends must differ, because the direction is divided by the length.
    /// </summary>
    public static void Fence(Spot spot, Dress dress, Vector2 from, Vector2 to)
    {
        var length = Vector2.Distance(from, to);
        var along = (to - from) / length;
        // Posts stand about 3 apart, stretched to fit the length exactly. A length of 49.4 gives
        // 16 gaps of 3.09 and so 17 posts; one of 2.4 rounds to 1 gap with a post at each end.
        var posts = Math.Max(1, (int)MathF.Round(length / 3));
        for (var i = 0; i <= posts; i++)
        {
            var at = from + along * (length * i / posts);
            spot.At(at.X, at.Y).Block(.3f, 1.15f, .3f, dress.kerb);
        }
        foreach (var height in (ReadOnlySpan<float>)[.45f, .85f])
            spot.Beam(new(from.X, height, from.Y), new(to.X, height, to.Y), .15f, Olive);
    }

    /// <summary>Trees and flower beds between the road, the footpath from the ferry and the yard's fence.</summary>
    public static void Roadside(Spot spot, Dress dress)
    {
        for (var i = 0; i < 9; i++)
        {
            var x = 4.6f + i * 5.1f;
            // i * 7 % 4 runs 0, 3, 2, 1 and starts again, so the sizes go .72, .99, .9, .81
            // without an obvious order.
            var size = .72f + i * 7 % 4 * .09f;
            if (i % 3 == 1)
                dress.Fir(spot.At(x, -.03f, -26 - i % 2 * .5f, 0, size), i);
            else
                dress.Tree(spot.At(x, -.03f, -25.9f - i % 2 * .6f, 0, size), i);
            dress.Bush(spot.At(x + 2.3f, -.03f, -25.4f - i % 3 * .7f, 0, .6f), i + 1);
            dress.Flowers(spot.At(x + 1.6f, -.03f, -27), i);
        }
        for (var i = 0; i < 6; i++)
        {
            dress.Bush(spot.At(3.4f + i * 6.2f, -.03f, -34.6f, 0, .58f), i);
            dress.Flowers(spot.At(5.2f + i * 6.2f, -.03f, -34.4f), i + 2);
        }
        // The seed comes from the place: -43.6 gives 43. It stays positive as long as these trees
        // stand west of zero.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-43.6f, -30, 1), (-46.8f, -33, 1.1f), (-51, -28.6f, .9f), (-54.5f, -25, 1.05f), (-49.6f, -22.6f, .8f), (-58, -23, .9f)])
            dress.Tree(spot.At(x, -.03f, z, 0, size), (int)-x);
    }

    /// <summary>
    /// Each pair is one straight run. Runs that meet repeat the corner point; where the points
    /// differ a gap stays open, such as the 6 between z -8 and -2 at x 51.6.
    /// </summary>
    public static readonly (Vector2 From, Vector2 To)[] Fences =
    [
        (new(1.2f, -23.6f), new(50.6f, -23.6f)), (new(51.6f, -22.6f), new(51.6f, -8)), (new(51.6f, -2), new(51.6f, 11)),
        (new(-40.4f, -21.6f), new(-40.4f, -19.2f)), (new(-51, -19.2f), new(-40.4f, -19.2f)), (new(-68.7f, -19.2f), new(-51, -19.2f)), (new(-68.7f, -19.2f), new(-68.7f, 48.2f)),
        (new(-68.7f, 48.2f), new(-51.2f, 48.2f)), (new(-51.2f, 48.2f), new(-51.2f, 61.2f)), (new(-51.2f, 61.2f), new(-44.2f, 61.2f)),
        (new(-44.2f, 61.2f), new(-44.2f, 69.2f)), (new(-44.2f, 69.2f), new(-1.8f, 69.2f)), (new(-1.8f, 69.2f), new(-1.8f, 61.2f)), (new(-1.8f, 61.2f), new(49.2f, 61.2f)), (new(49.2f, 61.2f), new(49.2f, 77)),
        (new(60.8f, 73.2f), new(60.8f, 77)),
    ];

    /// <summary>Trees in groves, thick at the edges of the map and thinner where the player looks most. Always the same.</summary>
    public static void Woods(Spot spot, Dress dress, int quarter, int quarters)
    {
        // Every quarter replays the whole wood with the same seed and builds only its own share.
        // All random draws and the list of standing trees must therefore come before the test for
        // the quarter; otherwise the quarters would disagree and trees could grow into each other.
        var random = new Random(4711);
        var standing = new List<Vector3>();
        const int near = 13 * 11;
        for (var grove = 0; grove < near + 170; grove++)
        {
            // The first groves stand evenly round the base, the others fill the land behind them by chance.
            var isNear = grove < near;
            // Near groves fill a grid of 13 columns and 11 rows. Grove 30 is column 4, row 2: x
            // -104 + 62 = -42, z -84 + 35 = -49, each then shifted by up to 10.
            var centre = isNear
                ? new Vector2(-104 + grove % 13 * 15.5f, -84 + grove / 13 * 17.5f) + new Vector2(random.NextSingle(), random.NextSingle()) * 10
                : new Vector2(random.Next(-205, 100), random.Next(-200, 200));
            // The grid has already covered this area, so a far grove that falls into it is
            // dropped, not moved.
            if (!isNear && centre.X > -108 && centre.Y is > -86 and < 106)
                continue;
            var firs = random.NextSingle() < .55f;
            var count = random.Next(3, isNear ? 9 : 12);
            for (var i = 0; i < count; i++)
            {
                // The square grows with the number of plants, to keep the density alike: 8 plants
                // spread over 6 + 10.4 = 16.4, up to 8.2 from the centre each way.
                var at = centre + new Vector2(random.NextSingle() - .5f, random.NextSingle() - .5f) * (6 + count * 1.3f);
                var size = .85f + random.NextSingle() * .6f;
                var kind = random.Next(12);
                // Z of a standing entry holds its size, not a height. The limit is a squared
                // distance: two plants of size 1 need 4.2, about 2.05 apart.
                if (!IsFree(at, 2.4f) || standing.Exists(other => Vector2.DistanceSquared(new(other.X, other.Y), at) < 2.1f * (size + other.Z)))
                    continue;
                standing.Add(new(at, size));
                var isDetailed = at.X > -84 && at.Y is > -62 and < 86;
                if (grove % quarters != quarter)
                    continue;
                // Kind 0 of 12 is a bush. In a grove of firs, kinds 1 to 9 are firs and the last
                // two trees; elsewhere only 1 and 2 are firs. The land farther out gets the Far
                // versions.
                var place = spot.At(at.X, -.03f, at.Y, 0, size);
                if (kind == 0)
                    dress.Bush(place, i);
                else if (firs ? kind < 10 : kind < 3)
                    (isDetailed ? dress.Fir : (Action<Spot, int>)dress.FarFir)(place, i + grove);
                else
                    (isDetailed ? dress.Tree : (Action<Spot, int>)dress.FarTree)(place, i + grove);
            }
            // Flowers and rocks use no random draws and aren't added to the standing plants, so
            // they can be changed without moving a tree.
            if (isNear && grove % quarters == quarter && IsFree(centre, 1))
                dress.Flowers(spot.At(centre.X, -.03f, centre.Y), grove);
            if (grove % 5 == 0 && grove % quarters == quarter && IsFree(centre + new Vector2(5, 3), 1.5f))
                dress.Rock(spot.At(centre.X + 5, -.05f, centre.Y + 3, 0, .8f), grove);
        }
    }

    /// <summary>Grass with nothing on it: no way, plot, hill or beach.</summary>
    public static bool IsFree(Vector2 at, float margin)
    {
        // Left, front, right and back of ground that is in use. Whatever is built on new ground
        // needs a field here, or the woods will grow through it.
        ReadOnlySpan<Field> taken =
        [
            new("", -69, -20, 52, 62), new("", -42, -37, 2, -19), new("", -230, -45, 100, -35.5f), new("", -38, -50.5f, -22, -43), new("", -45, 58, -1, 70),
            new("", 45, 10, 64, 82), new("", 56, 55, 75, 74), new("", -84, -52, -59, -27), new("", 39, -49, 64, -30), new("", 42, 76, 68, 103), new("", -4, -34, 58, -20),
        ];
        foreach (var field in taken)
        {
            if (at.X > field.Left - margin && at.X < field.Right + margin && at.Y > field.Front - margin && at.Y < field.Back + margin)
                return false;
        }
        foreach (var pond in Landscape.Ponds)
        {
            if (Vector2.DistanceSquared(at, pond) < (Landscape.PondWidth + margin) * (Landscape.PondWidth + margin))
                return false;
        }
        // The last bound is where the grass ends: the shoreline less the beach, which has no width
        // along the quay.
        return !Meadow.Takes(at, margin) && at.X < Coast.At(at.Y) - Coast.BeachWidth(at.Y) - margin;
    }

    /// <summary>Palms, rocks, sunshades and boats of sand: the beach between the headland and the quay.</summary>
    public static void Beach(Spot spot, Dress dress)
    {
        (float Z, float Inland)[] palms = [(-26, 7.3f), (-22, 8), (-18.5f, 6.4f), (-13, 7.6f), (-9, 6.8f), (-4, 7.9f), (1.5f, 7), (6, 6.6f), (9.5f, 5.2f), (104, 8), (110, 6.8f), (116, 8), (-82, 8), (-90, 7), (-98, 8.5f), (124, 7)];
        for (var i = 0; i < palms.Length; i++)
            dress.Palm(spot.At(Coast.At(palms[i].Z) - palms[i].Inland + 1.4f, -.04f, palms[i].Z, 0, .9f + i % 3 * .14f), i);
        Colour[] stripes = [Red, Blue, Yellow];
        for (var i = 0; i < 3; i++)
        {
            var z = -20 + i * 9f;
            var shade = spot.At(Coast.At(z) - 3.2f, -.05f, z);
            shade.At(0, 0, 0).Leaning(0, 8).Block(.09f, 2.2f, .09f, Cream);
            // Eight triangles turned by 45 degrees close the canopy: each is .62 to either side at
            // 1.5 out, which is almost 22.5 degrees. The .3 sideways follows the leaning pole,
            // whose top moves by 2.2 * sin 8° = .31.
            for (var part = 0; part < 8; part++)
            {
                var canopy = shade.At(.3f, 2.15f, 0, part * 45);
                canopy.Triangle(new(0, .55f, 0), new(-.62f, 0, 1.5f), new(.62f, 0, 1.5f), part % 2 == 0 ? stripes[i] : Cream);
            }
            shade.At(1.1f, .02f, 1.2f, 20).Box(.9f, .07f, 1.9f, stripes[(i + 1) % 3], .03f);
        }
        (float X, float Z, float Size)[] rocks =
        [
            (63.6f, 15.2f, 1.3f), (65.4f, 14, 1.1f), (64.2f, 12.4f, .9f), (62.3f, 12.8f, .8f), (66.2f, 62.6f, 1.2f), (68.4f, 63.4f, 1), (64.4f, 62, .9f), (71.5f, 66, 1.1f), (73, 69, .9f), (74.4f, 72.4f, 1.2f),
            (62, -34.2f, 1.4f), (64.5f, -37.5f, 1.7f), (66.6f, -41, 1.5f), (69, -44.6f, 1.8f), (72.4f, -48.5f, 1.4f), (60, -32.8f, .8f), (75, -54, 1.3f), (79, -60.5f, 1), (57, 1.6f, .5f), (75, 86, .9f),
        ];
        // Set .35 below the ground's level, so that the rocks look grown in and those in the water
        // break its surface.
        for (var i = 0; i < rocks.Length; i++)
            dress.Rock(spot.At(rocks[i].X, -.35f, rocks[i].Z, 0, rocks[i].Size * 1.15f), i);
    }
}
