using System.Numerics;
using Engine;
using static Content.LotDesign;
using static Content.Palette;

namespace Content;

/// <summary>The designs of the sixteen lots, in the order of the ground plan.</summary>
public static class TrainingLots
{
    private const float Ground = .15f;

    public static readonly LotDesign[] All =
    [
        Exercise(), ObstacleCourse(), Battlefield(), Jungle(),
        CannonRange(), MachineGunRange(), Gas(), Tanks(),
        Snow(), Sand(), Grenade(), Water(),
        Parachute(), Jetpack(), SpecialOperations(), MartialArts(),
    ];

    private static LotDesign Exercise() => new("Area_Excercise", "Exercise Yard", Colour.Hex("F2A765"))
    {
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(15.2f, 8.2f, .6f), Layer(1), Colour.Hex("F7B578"));
            // The bar for pull-ups.
            for (var i = 0; i < 4; i++)
                spot.At(-8.3f + i * 4.3f, Ground, 5.1f).Box(.26f, 2.3f, .26f, Steel);
            spot.Beam(new(-8.5f, 2.4f, 5.1f), new(4.8f, 2.4f, 5.1f), .2f, Yellow);
            // The instructor's podium, and the loudspeaker whose light blinks to the beat.
            spot.At(8.2f, Ground, .6f).Cylinder(1.15f, .5f, Red, 12);
            spot.At(8.2f, Ground + .5f, .6f).Paint(Outline.Star(.7f), .02f, Yellow);
            spot.At(8.2f, Ground, 4.6f, 45).Box(1.3f, 2.5f, 1.3f, DarkSteel, .12f);
            spot.At(8.2f, Ground + 2.5f, 4.6f).Cylinder(.34f, .3f, Yellow, 8);
            for (var side = 0; side < 4; side++)
            {
                var face = spot.At(8.2f, Ground + 1.1f, 4.6f, 45 + side * 90).At(0, 0, -.66f).Leaning(-90);
                face.Cylinder(.4f, .05f, Night, 10, bevel: .02f);
                face.At(0, 0, .85f).Cylinder(.22f, .05f, Steel, 8, bevel: .02f);
            }
            // Weights and balls.
            Weights(spot.At(6.2f, Ground, 5.1f, 10));
            spot.At(-9.1f, Ground + .35f, 3.6f).Ball(.38f, Red, 8, 4);
            spot.At(-9.1f, Ground + .35f, 2.7f).Ball(.36f, Blue, 8, 4);
        },
        Stations = [.. Enumerable.Range(0, 8).Select(i => new StationDesign(-6.3f + i % 4 * 3.55f, i < 4 ? -2.4f : 1.5f, -180)
        {
            Props = (spot, dress) =>
            {
                var colour = i < 4 ? Blue : Teal;
                spot.At(0, Ground, 0).Loft(Modeller.Rounded(2.9f, 2.3f, .3f, 2), [new(0), new(.07f), new(.1f, .05f)], colour, colour.Times(1.06f), bevelLight: 1.16f);
            },
        })],
    };

    private static void Weights(Spot spot)
    {
        spot.Beam(new(-.9f, .32f, 0), new(.9f, .32f, 0), .1f, Steel);
        for (var side = -1; side <= 1; side += 2)
        {
            spot.Beam(new(side * .62f, .32f, 0), new(side * .76f, .32f, 0), .66f, DarkSteel, 8);
            spot.Beam(new(side * .76f, .32f, 0), new(side * .86f, .32f, 0), .46f, Red, 8);
        }
    }

    private static LotDesign ObstacleCourse() => new("Area_ObstacleCourse", "Obstacle Course", Colour.Hex("E9C383"))
    {
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(17.6f, 10.8f, .5f), Layer(1), Colour.Hex("EFCD92"));
            for (var i = 0; i < 12; i++)
            {
                spot.At(-8.75f, -4.95f + i * .9f).Paint(Modeller.Rectangle(.42f, .9f), Layer(2), i % 2 == 0 ? Cream : DarkSteel);
                spot.At(8.6f, -4.95f + i * .9f).Paint(Modeller.Rectangle(.42f, .9f), Layer(2), i % 2 == 0 ? Cream : Red);
            }
            for (var side = -1; side <= 1; side += 2)
                spot.At(8.6f, Ground, side * 5.6f).Box(.3f, 3.3f, .3f, Cream);
            spot.Beam(new(8.6f, 3.3f, -5.7f), new(8.6f, 3.3f, 5.7f), .5f, Red);
            for (var i = 0; i < 8; i++)
                spot.At(8.6f, 3.57f, -4.2f + i * 1.2f).Block(.52f, .02f, .6f, Cream);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-9.3f, -4.4f + i * 1.76f, 90)
        {
            // Each lane brings its own slice of wall, logs and bars, so one lane looks as finished as six. Its z runs along the lane.
            Props = (spot, dress) =>
            {
                for (var tyre = 0; tyre < 4; tyre++)
                    Tyre(spot.At(tyre % 2 == 0 ? -.38f : .38f, Ground, 1.7f + tyre * .72f), tyre == 1 ? Blue : tyre == 2 && i % 2 == 0 ? Yellow : Tyre_);
                spot.At(0, Ground, 5.9f).Box(1.76f, 1.9f, .6f, spot.Vary(Red, .03f), .07f);
                spot.At(0, Ground + .75f, 5.9f).Block(1.78f, .42f, .64f, Cream);
                Net(spot.At(0, Ground, 7.6f));
                for (var post = 0; post < 2; post++)
                for (var side = -1; side <= 1; side += 2)
                    spot.At(side * .86f, Ground, 11.4f + post * 4.4f).Block(.2f, 2.95f, .2f, Blue);
                for (var side = -1; side <= 1; side += 2)
                    spot.Beam(new(side * .86f, 3.1f, 11.2f), new(side * .86f, 3.1f, 16f), .16f, Yellow);
                for (var rung = 0; rung < 6; rung++)
                    spot.Beam(new(-.86f, 3.1f, 11.5f + rung * .84f), new(.86f, 3.1f, 11.5f + rung * .84f), .13f, Yellow);
            },
            Set = (_, number) => SetPiece.Build(LaneSets.Obstacles, number),
        })],
        Solid = [new("Obstacles", -7.9f, -5.3f, 8.3f, 5.3f)],
    };

    /// <summary>Low ropes to crawl under.</summary>
    private static void Net(Spot spot)
    {
        const float height = 1.35f, length = 2.6f;
        for (var end = 0; end < 2; end++)
        for (var side = -1; side <= 1; side += 2)
            spot.At(side * .78f, end * length).Box(.16f, height + .1f, .16f, Wood, .03f);
        for (var rope = 0; rope < 5; rope++)
            spot.Beam(new(-.78f, height, rope * length / 4), new(.78f, height, rope * length / 4), .07f, Cream, 4);
        for (var rope = -1; rope <= 1; rope++)
            spot.Beam(new(rope * .78f, height, 0), new(rope * .78f, height, length), .07f, Cream, 4);
    }

    private static readonly Colour Tyre_ = Palette.Tyre;

    /// <summary>A lying tyre: a thick ring.</summary>
    internal static void Tyre(Spot spot, Colour colour, float radius = .42f)
    {
        var outline = Outline.Circle(radius, 8);
        spot.Loft(outline, [new(0, .04f), new(.2f, .02f), new(.24f, radius * .42f), new(.04f, radius * .5f)], colour, Colour.Mix(colour, Night, .6f), bevelLight: 1.1f);
    }

    private static void Target(Spot spot, float height = 1.5f)
    {
        spot.At(0, 0, .08f).Block(.14f, height, .12f, DarkWood);
        var face = spot.At(0, height, 0).Leaning(-90);
        face.Cylinder(.72f, .12f, Red, 12, bevel: .03f);
        face.Paint(Outline.Circle(.5f, 12), .13f, Cream);
        face.Paint(Outline.Circle(.28f, 10), .14f, Red);
        // The view turns: the back is a board with a cross of battens.
        var back = spot.At(0, height, .02f).Leaning(90);
        back.Cylinder(.7f, .04f, Wood, 12, bevel: .02f);
        back.Paint(Modeller.Rectangle(1.2f, .16f), .05f, DarkWood);
    }

    internal static void Sandbags(Spot spot, int count, int rows = 2)
    {
        for (var row = 0; row < rows; row++)
        for (var i = 0; i < count - row % 2; i++)
        {
            var bag = spot.Vary(Colour.Hex("D9C08A"), .07f);
            spot.At((i - (count - 1) / 2f + row % 2 * .5f) * .82f, row * .34f, 0).Loft(Modeller.Rounded(.84f, .52f, .2f, 1),
                [new(0, .07f), new(.16f), new(.36f, .1f)], bag, bag.Times(1.1f));
        }
    }

    private static void Hedgehog(Spot spot)
    {
        spot.Beam(new(-.7f, .05f, -.5f), new(.7f, 1.25f, .5f), .18f, DarkSteel);
        spot.Beam(new(.7f, .05f, -.5f), new(-.7f, 1.25f, .5f), .18f, DarkSteel.Times(1.15f));
        spot.Beam(new(0, .05f, .8f), new(0, 1.25f, -.6f), .18f, DarkSteel.Times(.9f));
    }

    private static LotDesign Battlefield() => new("Area_Battlefield", "Battlefield", Colour.Hex("A9BE5E"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(1.4f, 0, -.4f).Paint(Outline.Blob(6.4f, 3.6f, 3, 16), Layer(1), Colour.Hex("9BB253"));
            spot.At(5.4f, 0, 1.4f).Paint(Outline.Blob(2.5f, 1.9f, 5), Layer(2), Colour.Hex("C4A468"));
            spot.At(-5.8f, 0, -1.6f).Paint(Outline.Blob(2.1f, 1.3f, 8), Layer(2), Colour.Hex("C4A468"));
            // The ruin: walls of uneven height with a window left in them.
            var ruin = spot.At(2.2f, Ground, 3.6f);
            var stone = Colour.Hex("C9C2C4");
            ruin.At(-1.9f, 0).Box(1.1f, 2.5f, .5f, stone, .1f);
            ruin.At(-.85f, 0).Box(1f, 1f, .5f, ruin.Vary(stone), .08f);
            ruin.At(.1f, 0).Box(.95f, 1.7f, .5f, ruin.Vary(stone), .1f);
            ruin.At(1.05f, 0).Box(.95f, 1.2f, .5f, stone.Times(.96f), .1f);
            ruin.At(-2.2f, -1.2f).Box(.5f, 1.5f, 2f, stone.Times(.97f), .1f);
            ruin.At(-.85f, 0, 0).At(0, 2.1f, 0).Block(1.2f, .3f, .46f, stone);
            ruin.At(1.9f, -.7f).Box(.6f, .4f, .5f, stone, .08f);
            ruin.At(.6f, 0, -1, 30).Box(.5f, .3f, .4f, stone, .08f);
            Sandbags(spot.At(-4.4f, Ground, 2.2f, 12), 5);
            Sandbags(spot.At(6.6f, Ground, -1.6f, 60), 4);
            Sandbags(spot.At(-.4f, Ground, -3.4f, -8), 4);
            Hedgehog(spot.At(-7.8f, Ground, .4f, 20));
            Hedgehog(spot.At(8.1f, Ground, 3.8f, 70));
            Hedgehog(spot.At(3.9f, Ground, -3.8f, 45));
            Target(spot.At(-8.6f, Ground, 4.6f, -45));
            Target(spot.At(8.7f, Ground, .6f, 90));
            Target(spot.At(-8.8f, Ground, -3.2f, -115));
            Target(spot.At(5.6f, Ground, 5.1f, 12));
            dress.Bush(spot.At(-6.2f, Ground, 5, 0, .8f), 2);
            dress.Tuft(spot.At(-2.6f, Ground, -1.2f), 1);
            dress.Tuft(spot.At(4.4f, Ground, -1.6f), 3);
        },
        Stations = [new(-4.5f, -4.6f) { Walk = new("Battlefield", -6, -2.6f, 6, 1.4f) }],
        Solid = [new("Ruin", -.4f, 2.2f, 3.9f, 4.1f)],
    };

    private static LotDesign Jungle() => new("Area_Jungle", "Jungle Trail", Colour.Hex("6FB04A"))
    {
        Scenery = (spot, dress) =>
        {
            spot.Paint(Outline.Blob(9, 5.2f, 4, 18, .05f), Layer(1), Colour.Hex("7CBD54"));
            spot.Paint(Modeller.Rounded(11.4f, 11f, 1.4f, 3), Layer(2), Colour.Hex("D9C58A"));
            spot.Paint(Modeller.Rounded(10.6f, 10.4f, 1.1f, 3), Layer(3), Colour.Hex("3DB6B0"));
            spot.Paint(Modeller.Rounded(8.6f, 9.6f, 1.1f, 3), Layer(4), Colour.Hex("52C9BF"));
            for (var i = 0; i < 7; i++)
                spot.At(-3.6f + i * 47 % 8 * .95f, -3.6f + i * 1.3f).Paint(Outline.Oval(.36f, .3f, 8), Layer(5), i % 3 == 0 ? dress.lightLeaf : Colour.Hex("8CE0D4"));
            (float X, float Z)[] palms = [(-9, 5), (-6.7f, 5.4f), (7, 5.3f), (9.1f, 4.2f), (9, 1.2f), (9.2f, -1.8f), (-9.2f, 1.9f), (.4f, 5.6f), (3.7f, 5.7f)];
            for (var i = 0; i < palms.Length; i++)
                dress.Palm(spot.At(palms[i].X, Ground, palms[i].Z, i * 40, .78f + i % 3 * .12f), i);
            dress.Bush(spot.At(-8.2f, Ground, 4, 0, .7f), 1);
            dress.Bush(spot.At(7.7f, Ground, 3.4f, 0, .8f), 2);
            dress.Bush(spot.At(8, Ground, -4.6f, 0, .7f), 3);
            dress.Rock(spot.At(6.2f, Ground, -5.1f, 0, .6f), 1);
            dress.Rock(spot.At(-6, Ground, 5.1f, 0, .6f), 4);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-7.4f, -4.3f + i * 1.72f, 90)
        {
            Props = i % 2 == 0 ? RopeBridge : Stones,
            Set = (_, number) => SetPiece.Build(i % 2 == 0 ? LaneSets.Bridge : LaneSets.River, number),
        })],
        Solid = [new("River", -5.8f, -5.4f, 5.9f, 5.4f)],
    };

    /// <summary>Where a foot stands on a rope bridge, from one end to the other.</summary>
    internal static float PlankHeight(float part) => Ground + .85f - .4f * MathF.Sin(part * MathF.PI);

    private static void RopeBridge(Spot spot, Dress dress)
    {
        for (var plank = 0; plank < 15; plank++)
        {
            var part = plank / 14f;
            spot.At(0, PlankHeight(part) - .1f, 1.6f + part * 11.4f).Block(1.15f, .1f, .6f, spot.Vary(Wood, .1f));
        }
        for (var end = 0; end < 2; end++)
        for (var side = -1; side <= 1; side += 2)
            spot.At(side * .62f, Ground, 1.4f + end * 11.8f).Box(.24f, 1.9f, .24f, DarkWood, .05f);
        for (var side = -1; side <= 1; side += 2)
        for (var i = 0; i < 6; i++)
            spot.Beam(new(side * .62f, PlankHeight(i / 6f) + .75f, 1.4f + i / 6f * 11.8f), new(side * .62f, PlankHeight((i + 1) / 6f) + .75f, 1.4f + (i + 1) / 6f * 11.8f), .08f, Colour.Hex("E8D3A0"));
    }

    private static void Stones(Spot spot, Dress dress)
    {
        for (var i = 0; i < 4; i++)
            spot.At(i % 2 * .5f - .25f, Ground - .1f, 3.4f + i * 2.5f, i * 50).Loft(Outline.Blob(.4f, .34f, i, 7), [new(0), new(.2f, .05f), new(.28f, .14f)], dress.rock, dress.rock.Times(1.1f));
        for (var end = 0; end < 2; end++)
            spot.At(.55f, Ground, 1.5f + end * 11.6f).Box(.16f, 1f, .16f, Yellow, .04f);
    }

    private static LotDesign CannonRange() => new("Area_CannonRange", "Cannon Range", Colour.Hex("CFC8C4"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0, 3.9f).Paint(Modeller.Rounded(17.4f, 3f, .7f), Layer(1), Colour.Hex("C2B9B8"));
            for (var i = 0; i < 4; i++)
            {
                Target(spot.At(-6.6f + i * 4.4f, Ground, 5f), 1.6f);
                spot.Dashes(new(-6.6f + i * 4.4f, 1.6f), new(-6.6f + i * 4.4f, 4.4f), .5f, .35f, .14f, Layer(2), Cream);
            }
            Crate(spot.At(-9.2f, Ground, 4.9f, 12), Olive);
            Crate(spot.At(9.2f, Ground, 3.4f, -20), Wood);
            Barrel(spot.At(9.2f, Ground, 4.9f), Red);
            Barrel(spot.At(8.4f, Ground, 5.1f), Red);
        },
        Stations = [.. Enumerable.Range(0, 4).Select(i => new StationDesign(-6.6f + i * 4.4f, -3.9f)
        {
            Set = GunSets.Cannon,
            Props = (spot, dress) =>
            {
                spot.At(0, Ground, 2.9f).Cylinder(1.75f, .14f, Colour.Hex("E6D9C2"), 14);
                Balls(spot.At(1.75f, Ground, 1.3f));
            },
        })],
        Solid = [.. Enumerable.Range(0, 4).Select(i => new Field($"Cannon {i + 1}", -7.8f + i * 4.4f, -2.4f, -5.4f + i * 4.4f, .7f))],
    };

    private static void Balls(Spot spot)
    {
        for (var i = 0; i < 3; i++)
            spot.At(i % 2 * .5f, .25f, i / 2 * .5f).Ball(.27f, DarkSteel, 7, 4);
        spot.At(.2f, .62f, .2f).Ball(.27f, DarkSteel.Times(1.1f), 7, 4);
    }

    internal static void Crate(Spot spot, Colour colour, float size = 1)
    {
        spot.Box(1.15f * size, .8f * size, .95f * size, colour, .07f);
        spot.At(0, .8f * size, 0).Block(1.2f * size, .12f * size, 1f * size, colour.Times(1.14f));
        for (var side = -1; side <= 1; side += 2)
            spot.At(side * .36f * size, 0, 0).Block(.12f * size, .83f * size, 1.01f * size, colour.Times(.84f));
    }

    internal static void Barrel(Spot spot, Colour colour)
    {
        spot.Loft(Outline.Circle(.4f, 9), [new(0, .03f), new(.3f), new(.42f, -.02f, Cream), new(.55f, -.02f, Cream), new(.7f), new(.98f, .03f), new(1f, .1f)], colour, colour.Times(1.12f));
        spot.At(.12f, 1, 0).Cylinder(.08f, .04f, DarkSteel, 6, bevel: 0);
    }

    private static LotDesign MachineGunRange() => new("Area_HMGRange", "Gun Range", Colour.Hex("9FC564"))
    {
        Scenery = (spot, dress) =>
        {
            for (var lane = 0; lane < 8; lane++)
            {
                if (lane % 2 == 0)
                    spot.At(-8.4f + lane * 2.4f, .8f).Paint(Modeller.Rectangle(2.4f, 9.6f), Layer(1), Colour.Hex("B4D477"));
                if (lane > 0)
                    spot.At(-9.6f + lane * 2.4f, .8f).Paint(Modeller.Rectangle(.13f, 9.6f), Layer(2), Cream);
            }
            for (var mark = 0; mark < 3; mark++)
                spot.At(0, mark * 2.2f - .9f).Paint(Modeller.Rectangle(19.2f, .1f), Layer(3), Colour.Hex("D6EBA6"));
            spot.At(0, -4.25f).Paint(Modeller.Rectangle(19.4f, 2.2f), Layer(2), Colour.Hex("D8C58C"));
        },
        Stations = [.. Enumerable.Range(0, 8).Select(i => new StationDesign(-8.4f + i * 2.4f, -4.7f)
        {
            Props = (spot, dress) =>
            {
                Sandbags(spot.At(0, Ground, 1.35f), 2, 1);
                Target(spot.At(0, Ground, 9.7f), 1.3f);
                spot.At(.85f, Ground, 1.2f).Box(.5f, .34f, .36f, Olive, .05f);
            },
        })],
        Solid = [new("Range", -9.7f, -3.7f, 9.7f, 5.8f)],
    };

    private static LotDesign Gas() => new("Area_Gas", "Mask Drill", Colour.Hex("C9CF6A"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(1.6f, 0, -.8f).Paint(Outline.Blob(5.6f, 3.2f, 6, 16), Layer(1), Colour.Hex("B6C056"));
            spot.At(2.6f, 0, -1).Paint(Outline.Blob(2.7f, 1.5f, 2), Layer(2), Colour.Hex("DDE27A"));
            GasTank(spot.At(-7.2f, Ground, 3.3f));
            GasTank(spot.At(-3f, Ground, 3.9f));
            var silo = spot.At(8.1f, Ground, 4.3f);
            silo.Loft(Outline.Circle(1.15f, 12), [new(0), new(2.9f), new(3.05f, .12f), new(3.3f, .5f)], Steel, Steel.Times(1.08f), bevelLight: 1.1f);
            silo.Ring(1.22f, .1f, 2.2f, DarkSteel, 12);
            Vector3[] pipe = [new(-1.6f, .75f, 3.9f), new(5.2f, .75f, 3.9f), new(5.2f, .75f, 4.6f), new(7.2f, .75f, 4.6f)];
            for (var i = 1; i < pipe.Length; i++)
                spot.Beam(pipe[i - 1], pipe[i], .36f, Red, 6);
            foreach (var x in (ReadOnlySpan<float>)[0, 2.4f, 4.6f])
            {
                spot.At(x, Ground, 3.9f).Block(.2f, .5f, .3f, DarkSteel);
                spot.Beam(new(x - .1f, .75f, 3.9f), new(x + .1f, .75f, 3.9f), .5f, Red.Times(1.12f), 6);
            }
            spot.At(2.4f, .95f, 3.9f).Cylinder(.08f, .35f, DarkSteel, 5);
            spot.At(2.4f, 1.28f, 3.9f).Cylinder(.34f, .1f, Yellow, 8, bevel: .02f);
            Barrel(spot.At(.6f, Ground, 5.3f), Teal);
            Barrel(spot.At(1.5f, Ground, 5.3f), Yellow);
            Barrel(spot.At(3.4f, Ground, 5.3f), Teal);
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(2.6f, -1, .95f), (3.7f, -.3f, .75f), (3.3f, -1.7f, .55f), (-3.2f, -1.6f, .62f), (-2.4f, -2, .42f)])
                spot.At(x, Ground + size * .62f, z).Ball(size, spot.Vary(Colour.Hex("DDF07C"), .05f), 9, 5);
            Sign(spot.At(-9, Ground, -2, 45), Yellow);
        },
        Stations = [new(-5f, -4.6f) { Walk = new("Gas", -7, -3.6f, 7.5f, 1.2f) }],
        Solid = [new("Gas tanks", -9, 1.4f, -1.2f, 5.9f), new("Gas pipe", -1.2f, 3.4f, 9.4f, 5.8f)],
    };

    private static void GasTank(Spot spot)
    {
        spot.Cylinder(1.95f, .25f, DarkSteel, 14);
        spot.At(0, .2f, 0).Loft(Outline.Circle(1.75f, 14), [new(0), new(.5f), new(.95f, 0, Yellow), new(1.6f)], Cream, smooth: false, lid: false);
        for (var i = 0; i < 7; i++)
            spot.At(0, .74f, 0, i * 360f / 7 + 12).At(0, 1.73f).Block(.55f, .38f, .08f, Night);
        spot.At(0, 1.8f, 0).Dome(1.75f, 1.5f, Cream, 14, 4);
        spot.At(0, 3.2f, 0).Cylinder(.4f, .28f, Steel, 8);
        for (var rung = 0; rung < 6; rung++)
            spot.At(0, .3f + rung * .42f, 0, 200).At(0, 1.86f).Block(.5f, .07f, .1f, DarkSteel);
    }

    internal static void Sign(Spot spot, Colour colour)
    {
        spot.Block(.12f, 1.5f, .12f, DarkSteel);
        spot.At(0, 1.05f, 0).Box(1f, .8f, .1f, colour, .03f);
        spot.At(0, 1.2f, 0).Block(.16f, .36f, .13f, Night);
        spot.At(0, 1.1f, 0).Block(.16f, .07f, .13f, Night);
    }

    private static LotDesign Tanks() => new("Area_Tanks", "Tank Track", Colour.Hex("C79A68"))
    {
        Scenery = (spot, dress) =>
        {
            spot.Paint(Outline.Blob(9.2f, 5.3f, 2, 18, .03f), Layer(1), Colour.Hex("BC8E5C"));
            for (var i = 0; i < 5; i++)
                Tyre(spot.At(-1.5f + i * .75f, Ground, .0f), i % 2 == 0 ? Red : Cream, .36f);
            for (var side = -1; side <= 1; side += 2)
                spot.At(side * 9.6f, Ground, 0).Box(.4f, .9f, .4f, Yellow, .06f);
        },
        Stations = Quarters(VehicleSets.Tank, (spot, dress) => Track(spot, Colour.Hex("93694A"), Colour.Hex("A67A55"), dress.lightGrass)),
    };

    /// <summary>Four drivers, each with a closed loop that touches no other.</summary>
    private static StationDesign[] Quarters(Func<Workshop, int, SceneObject> vehicle, Action<Spot, Dress> track) => [.. Enumerable.Range(0, 4).Select(i => new StationDesign(
        i % 2 == 0 ? -4.9f : 4.9f, i < 2 ? -2.75f : 2.75f, 90) { Set = vehicle, Props = track })];

    private static void Track(Spot spot, Colour dark, Colour light, Colour island)
    {
        // A station looks along its straight, which runs along the lot.
        spot = spot.Turned(90);
        spot.Paint(Modeller.Rounded(9.2f, 5f, 2.2f, 5), Layer(2), dark);
        spot.Ribbon(Modeller.Rounded(7.3f, 3.4f, 1.5f, 4), .2f, Layer(3), light, closed: true);
        spot.Ribbon(Modeller.Rounded(5.6f, 2f, .9f, 4), .2f, Layer(3), light, closed: true);
        spot.Paint(Modeller.Rounded(3f, .9f, .4f, 3), Layer(4), island);
    }

    private static LotDesign Snow() => new("Area_Snow", "Snow Camp", Colour.Hex("F4F9FF"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(2.2f, 0, -.9f).Paint(Outline.Blob(5, 2.6f, 3, 16), Layer(1), Colour.Hex("CFE6F8"));
            spot.At(2.6f, 0, -1.1f).Paint(Outline.Blob(3.6f, 1.6f, 3, 16), Layer(2), Colour.Hex("BADCF6"));
            for (var i = 0; i < 4; i++)
                spot.At(1 + i * 1.1f, 0, -1.4f + i % 2 * .7f, 30).Paint(Modeller.Rectangle(1.1f, .09f), Layer(3), Colour.Hex("EAF6FF"));
            Igloo(spot.At(-5.2f, Ground, 2.7f));
            Snowman(spot.At(-8.4f, Ground, -.6f, -20));
            var ice = new FrostyPlants();
            (float X, float Z, float Size)[] firs = [(-9, 4.9f, 1), (-1.6f, 5.1f, .9f), (.9f, 4.6f, 1.15f), (3.2f, 5.2f, .8f), (9, 4.6f, .95f), (-9, 2.2f, .75f)];
            for (var i = 0; i < firs.Length; i++)
                ice.Fir(spot.At(firs[i].X, Ground, firs[i].Z, 0, firs[i].Size), i);
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(6.6f, 4.2f, 1.2f), (8.6f, 1.6f, .9f), (-2.4f, 1.6f, .7f), (8.8f, -4.4f, .7f)])
                spot.At(x, Ground - .1f, z).Loft(Outline.Blob(size * 1.3f, size, (int)(x * 3), 9), [new(0), new(size * .35f, .14f), new(size * .6f, size * .5f)], Colour.Hex("E4EDF8"), Cream);
            spot.At(5.7f, Ground, 3.1f, 24).Box(1.7f, .14f, .5f, Red, .04f);
            spot.At(5.7f, Ground + .14f, 3.1f, 24).Box(1.3f, .26f, .44f, Wood, .05f);
        },
        Stations = [new(-5, -4.6f) { Walk = new("Snow", -6.5f, -3.8f, 7.6f, 1) }],
        Solid = [new("Igloo", -7.3f, .6f, -3.2f, 4.8f)],
    };

    private static void Igloo(Spot spot)
    {
        var ice = Colour.Hex("EAF2FC");
        spot.Loft(Outline.Circle(2.15f, 12), [new(0), new(.6f, .06f, ice), new(.66f, .1f, ice.Times(.86f)), new(1.2f, .36f, ice), new(1.26f, .42f, ice.Times(.86f)), new(1.75f, .95f, ice.Times(1.03f)), new(2, 1.6f, Cream)], ice, Cream);
        var door = spot.Turned(205);
        door.At(0, 2.1f).Loft(Modeller.Cut(1.5f, 1.3f, .2f), [new(0), new(.9f, .04f), new(1.25f, .3f)], ice.Times(.98f), Cream);
        door.At(0, 2.72f).Block(.8f, .85f, .1f, Night);
    }

    private static void Snowman(Spot spot)
    {
        spot.At(0, .45f, 0).Ball(.62f, Cream, 9, 5);
        spot.At(0, 1.3f, 0).Ball(.45f, Cream, 9, 5);
        spot.At(0, 1.95f, 0).Ball(.33f, Cream, 8, 5);
        spot.At(0, 2.2f, 0).Cylinder(.3f, .3f, Red, 8);
        spot.At(0, 1.52f, 0).Cylinder(.42f, .14f, Red, 8);
        spot.Beam(new(0, 1.95f, -.28f), new(0, 1.9f, -.7f), .12f, Orange);
        spot.Beam(new(.4f, 1.4f, 0), new(1, 1.75f, -.1f), .08f, DarkWood);
        spot.Beam(new(-.4f, 1.4f, 0), new(-1, 1.8f, -.1f), .08f, DarkWood);
    }

    /// <summary>Plants under snow, whatever the rest of the world wears.</summary>
    private sealed class FrostyPlants : Dress
    {
        public FrostyPlants() => fir = Colour.Hex("A9D3E4");
    }

    private static LotDesign Sand() => new("Area_Sand", "Dune Run", Colour.Hex("F9DC8E"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0).Paint(Outline.Blob(9.3f, 5.4f, 7, 18, .03f), Layer(1), Colour.Hex("FCE5A2"));
            foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(0, .9f, 1.25f), (.3f, -1.5f, .95f)])
            {
                var dune = Colour.Hex("F3D07C");
                spot.At(x, Ground - .05f, z, 15).Loft(Outline.Blob(size * 1.5f, size * .8f, 3, 9, .1f), [new(0), new(size * .5f, size * .45f, dune.Times(1.05f)), new(size * .72f, size * .74f, dune.Times(1.1f))], dune, Cream);
            }
            dress.Cactus(spot.At(-9.3f, Ground, 5.2f, 0, .9f), 1);
            dress.Cactus(spot.At(9.2f, Ground, 5.3f, 0, 1.05f), 2);
            dress.Cactus(spot.At(0, Ground, 5.3f, 0, .8f), 3);
            dress.Cactus(spot.At(-9.5f, Ground, -.1f, 0, .7f), 4);
            dress.Rock(spot.At(9.5f, Ground, -.1f, 0, .45f), 2);
            spot.At(-.1f, Ground, -5, 0).Box(.16f, 1.5f, .16f, DarkWood, .03f);
            spot.At(-.1f, Ground + .9f, -5, -8).Box(1.3f, .42f, .12f, Wood, .04f);
        },
        Stations = Quarters(VehicleSets.Buggy, (spot, dress) => Track(spot, Colour.Hex("ECC265"), Colour.Hex("F6D68A"), Colour.Hex("FCE5A2"))),
    };

    private static LotDesign Grenade() => new("Area_Grenade", "Grenade Pit", Colour.Hex("C6A46F"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(0, 0, 1.4f).Paint(Outline.Blob(9, 3.9f, 5, 18, .05f), Layer(1), Colour.Hex("B8945F"));
            (float X, float Z, float Size)[] craters = [(-6.8f, 2.2f, 1.1f), (-3.2f, 3.8f, .9f), (-.6f, 1.5f, 1.2f), (3, 3.3f, 1), (5.8f, 1.6f, 1.1f), (7.8f, 4.2f, .8f), (-8.3f, 4.6f, .7f)];
            for (var i = 0; i < craters.Length; i++)
            {
                var (x, z, size) = craters[i];
                spot.At(x, Ground - .04f, z, i * 50).Loft(Outline.Blob(size, size * .86f, i, 10, .08f),
                    [new(0), new(.26f, .22f, Colour.Hex("C8A26C")), new(.24f, .34f, Colour.Hex("A87F50")), new(.06f, size * .62f, Colour.Hex("7E5C3E"))], Colour.Hex("C8A26C"), Colour.Hex("6B4D38"));
            }
            for (var i = 0; i < 4; i++)
                spot.At(-7.5f + i * 5, 0, 5.4f).Box(.14f, 1f, .14f, Cream, .03f);
            spot.Beam(new(-7.5f, 1, 5.4f), new(7.5f, 1, 5.4f), .1f, Red);
            Crate(spot.At(9.1f, Ground, -3.4f, 14), Olive);
            Crate(spot.At(9, Ground, -1.9f, -10), Olive);
            Crate(spot.At(-9.2f, Ground, -1.4f, 8), Olive);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-7.5f + i * 3, -4.5f)
        {
            Props = (spot, dress) =>
            {
                spot.Paint(Modeller.Rounded(2.2f, 1.5f, .3f, 2), Layer(2), Colour.Hex("DBC08A"));
                Sandbags(spot.At(0, Ground, 1.35f), 3);
            },
        })],
        Solid = [new("Craters", -9.2f, -3.5f, 9.2f, 5.7f)],
    };

    private static LotDesign Water() => new("Area_Water", "Swim Course", Colour.Hex("BFE6EE"))
    {
        Scenery = (spot, dress) =>
        {
            for (var x = -8; x <= 8; x += 2)
                spot.At(x, 5.5f).Paint(Modeller.Rectangle(.08f, .9f), Layer(1), Colour.Hex("A6D6E2"));
            spot.Paint(Modeller.Rounded(15.9f, 10.5f, .9f), Layer(1), Cream);
            spot.Paint(Modeller.Rounded(15.1f, 9.7f, .6f), Layer(2), Colour.Hex("1E8FD6"));
            spot.Paint(Modeller.Rounded(14.7f, 9.3f, .5f), Layer(3), Colour.Hex("38B4F0"));
            // The lifeguard's chair and the ring.
            var chair = spot.At(9.1f, Ground, 4.6f);
            foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.45f, -.45f), (.45f, -.45f), (-.45f, .45f), (.45f, .45f)])
                chair.Beam(new(x * 1.3f, 0, z * 1.3f), new(x, 2.1f, z), .14f, Cream);
            chair.At(0, 2.1f, 0).Box(1.15f, .14f, 1.15f, Red, .04f);
            chair.At(.45f, 2.2f, 0).Box(.14f, .8f, 1.1f, Red, .04f);
            chair.At(0, 3.7f, 0).Loft(Outline.Circle(1.25f, 8), [new(-.2f), new(.25f, 1.1f)], Yellow, Cream);
            chair.At(.35f, 2.2f, 0).Block(.08f, 1.5f, .08f, Steel);
            Tyre(spot.At(-9.2f, Ground, 4.9f), Orange, .52f);
            Tyre(spot.At(-9.2f, Ground + .22f, 4.9f, 20), Cream, .44f);
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-9.1f, -3.95f + i * 1.58f, 90)
        {
            Props = (spot, dress) =>
            {
                spot.At(0, Ground, 1.25f).Box(.95f, .5f, .7f, Blue, .08f);
                spot.At(0, Ground + .5f, 1.25f).Block(.5f, .02f, .4f, Cream);
                spot.Paint(Modeller.Rectangle(.12f, .1f), Layer(4), Cream);
                // Floats on the line to the next lane; the last lane has the rim.
                if (i < 5)
                    spot.Dashes(new(-.79f, 2f), new(-.79f, 16.4f), .6f, .04f, .16f, Layer(5), i % 2 == 0 ? Red : Cream);
                if (i < 5)
                    spot.Dashes(new(-.79f, 2.6f), new(-.79f, 16f), .6f, .68f, .17f, Layer(6), i % 2 == 0 ? Cream : Red);
                for (var wave = 0; wave < 3; wave++)
                    spot.At(wave % 2 * .5f - .2f, 4 + wave * 4.4f + i % 3).Paint(Modeller.Rectangle(.1f, .9f), Layer(4), Colour.Hex("8FDCFF"));
            },
            Set = (_, number) => SetPiece.Build(LaneSets.Pool, number),
        })],
        Solid = [new("Pool", -7.9f, -5.2f, 7.9f, 5.2f)],
    };

    private static LotDesign Parachute() => new("Area_Parachute", "Jump Tower", Colour.Hex("9ED463"))
    {
        Scenery = (spot, dress) =>
        {
            spot.At(-3.2f, 0, .2f).Paint(Outline.Blob(6, 4.6f, 3, 18, .06f), Layer(1), Colour.Hex("B0DE74"));
            var aim = spot.At(-3f, 0, 0);
            Colour[] rings = [Red, Cream, Red, Cream, Colour.Hex("B8392A")];
            for (var i = 0; i < rings.Length; i++)
                aim.Paint(Outline.Circle(4.4f - i * .88f, 24), Layer(2 + i), rings[i]);
            JumpTower(spot.At(6.5f, Ground, 3f));
            FoldedParachute(spot.At(-8.9f, Ground, 4.9f), Blue);
            FoldedParachute(spot.At(-7.2f, Ground, 5.3f), Orange);
            // The wind sock tells when to jump.
            spot.At(9.3f, Ground, -3.6f).Cylinder(.08f, 3.4f, Cream, 6);
            spot.Beam(new(9.3f, 3.4f, -3.6f), new(8.6f, 3.35f, -3.4f), .5f, Red, 7);
            spot.Beam(new(8.6f, 3.35f, -3.4f), new(8, 3.3f, -3.23f), .4f, Cream, 7);
            spot.Beam(new(8, 3.3f, -3.23f), new(7.5f, 3.2f, -3.1f), .3f, Red, 7);
        },
        Stations = [new(4.2f, -4.4f) { Set = AirSets.Tower }],
        Solid = [new("Jump tower", 4.6f, 1.1f, 8.4f, 4.9f)],
    };

    private static void JumpTower(Spot spot)
    {
        const float height = 8.6f;
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)])
        for (var part = 0; part < 5; part++)
        {
            float low = part / 5f, high = (part + 1) / 5f;
            spot.Beam(new(x * (1.7f - low * .75f), low * height, z * (1.7f - low * .75f)), new(x * (1.7f - high * .75f), high * height, z * (1.7f - high * .75f)), .26f, part % 2 == 0 ? Red : Cream);
        }
        for (var level = 0; level < 4; level++)
        {
            float low = level / 4f, high = (level + 1) / 4f, reach = 1.7f - low * .75f, next = 1.7f - high * .75f;
            for (var side = 0; side < 4; side++)
            {
                var face = spot.Turned(side * 90);
                face.Beam(new(-reach, low * height + .1f, -reach), new(next, high * height, -next), .11f, Steel);
                face.Beam(new(-next, high * height, -next), new(next, high * height, -next), .13f, Steel);
            }
        }
        spot.At(0, height, 0).Box(2.9f, .24f, 2.9f, Wood, .06f);
        for (var side = 0; side < 4; side++)
        {
            var face = spot.At(0, height + .2f, 0, side * 90);
            face.At(-1.35f, -1.35f).Block(.14f, 1, .14f, Cream);
            // Open where the ladder arrives, and where they jump.
            if (side > 1)
                face.Beam(new(-1.35f, .9f, -1.35f), new(1.35f, .9f, -1.35f), .1f, Red);
        }
        spot.Beam(new(-1.2f, height + .3f, 0), new(-3.9f, height + .3f, 0), .34f, Yellow);
        spot.At(0, height + 2.4f, 0).Loft(Outline.Circle(2, 8), [new(0), new(.9f, 1.75f)], Red, Yellow);
        spot.At(0, height, 0).Cylinder(.1f, 2.5f, Cream, 6);
        for (var rung = 0; rung < 18; rung++)
            spot.At(0, .3f + rung * .46f, -1.78f + rung * .042f).Block(.7f, .08f, .1f, Cream);
    }

    private static void FoldedParachute(Spot spot, Colour colour)
    {
        spot.Box(.9f, .5f, .7f, Olive, .1f);
        spot.At(0, .45f, 0).Loft(Outline.Circle(.6f, 8), [new(0, .1f), new(.2f), new(.45f, .35f)], colour, Cream);
    }

    private static LotDesign Jetpack() => new("Area_Jetpack", "Jetpack Pad", Colour.Hex("C4C9D8"))
    {
        Scenery = (spot, dress) =>
        {
            for (var x = -7.5f; x <= 7.5f; x += 3)
                spot.At(x, 0).Paint(Modeller.Rectangle(.08f, 11.4f), Layer(1), Colour.Hex("B5BBCD"));
            for (var z = -3.6f; z <= 3.6f; z += 3.6f)
                spot.At(0, z).Paint(Modeller.Rectangle(19.4f, .08f), Layer(1), Colour.Hex("B5BBCD"));
            Rocket(spot.At(7.9f, Ground, 3.6f));
            // Fuel beside the rocket.
            Barrel(spot.At(4.9f, Ground, 5.2f), Orange);
            Barrel(spot.At(4, Ground, 5.2f), Orange);
            spot.Beam(new(5.2f, .4f, 5), new(7, .6f, 4.2f), .16f, Yellow, 5);
            var desk = spot.At(-9, Ground, 4.4f, 45);
            desk.Box(2, 1, .9f, DarkSteel, .1f);
            desk.At(0, 1, 0).Leaning(-20).Box(1.7f, .12f, .6f, Blue, .04f);
            desk.At(.3f, 1.12f, 0).Leaning(-20).Block(.4f, .05f, .3f, Yellow);
        },
        Stations = [.. Enumerable.Range(0, 4).Select(i => new StationDesign(-6.9f + i * 3.75f, i % 2 == 0 ? -1.9f : 1.7f)
        {
            Set = AirSets.Pad,
            Props = (spot, dress) =>
            {
                var glow = Paint.Glowing(Colour.Hex("7FF0F4"));
                spot.At(0, Ground - .01f, 0).Loft(Outline.Circle(1.75f, 18), [new(0), new(.15f, .04f), new(.18f, .12f, DarkSteel.Times(1.3f))], DarkSteel);
                spot.Paint(Outline.Circle(1.42f, 18), Ground + .18f, glow);
                spot.Paint(Outline.Circle(1.16f, 18), Ground + .19f, Colour.Hex("A9C9DE"));
                spot.Paint(Outline.Circle(.5f, 12), Ground + .2f, Colour.Hex("C9E4EE"));
                for (var lamp = 0; lamp < 4; lamp++)
                    spot.Turned(45 + lamp * 90).At(0, Ground, 1.85f).Box(.3f, .3f, .22f, Yellow, .05f);
            },
        })],
        Solid = [new("Rocket", 6.2f, 2, 9.6f, 5.6f)],
    };

    private static void Rocket(Spot spot)
    {
        spot.Cylinder(1.9f, .25f, DarkSteel, 12);
        spot.At(0, .7f, 0).Loft(Outline.Circle(1.05f, 12), [new(0, .3f), new(.9f, .05f, Cream), new(1.5f, 0, Blue), new(2.2f, 0, Blue), new(3.6f, .08f, Cream), new(4.1f, .18f, Red), new(5.2f, .55f, Red), new(6.1f, .98f, Red)], Cream, Red);
        spot.At(0, 6.6f, 0).Cylinder(.06f, .7f, DarkSteel, 5);
        for (var fin = 0; fin < 4; fin++)
        {
            var side = spot.At(0, .25f, 0, 45 + fin * 90);
            side.Quad(new(-.09f, .4f, 1.75f), new(-.09f, 1.1f, 1.75f), new(-.09f, 2.4f, .9f), new(-.09f, .6f, .8f), Red);
            side.Quad(new(.09f, .6f, .8f), new(.09f, 2.4f, .9f), new(.09f, 1.1f, 1.75f), new(.09f, .4f, 1.75f), Red);
            side.Quad(new(-.09f, 1.1f, 1.75f), new(.09f, 1.1f, 1.75f), new(.09f, 2.4f, .9f), new(-.09f, 2.4f, .9f), Red.Times(1.15f));
            side.Quad(new(.09f, .4f, 1.75f), new(.09f, 1.1f, 1.75f), new(-.09f, 1.1f, 1.75f), new(-.09f, .4f, 1.75f), Red.Times(1.1f));
            spot.At(0, 3.5f, 0, 20 + fin * 90).At(0, 1f).Leaning(90).Cylinder(.32f, .08f, Glass, 10, bevel: .02f);
        }
    }

    private static LotDesign SpecialOperations() => new("Area_SpecOps", "Special Ops", Colour.Hex("7E8AA6"))
    {
        Scenery = (spot, dress) =>
        {
            spot.Paint(Modeller.Rounded(18.6f, 10.6f, .8f), Layer(1), Colour.Hex("8894B0"));
            // The landing pad.
            var pad = spot.At(-6.3f, 0, -.3f);
            pad.Paint(Outline.Circle(2.85f, 24), Layer(2), Yellow);
            pad.Paint(Outline.Circle(2.6f, 24), Layer(3), DarkSteel);
            pad.At(-.62f, 0).Paint(Modeller.Rectangle(.36f, 2), Layer(4), Cream);
            pad.At(.62f, 0).Paint(Modeller.Rectangle(.36f, 2), Layer(4), Cream);
            pad.Paint(Modeller.Rectangle(1f, .36f), Layer(4), Cream);
            // The house that is stormed: windows all round, some already broken in.
            var house = spot.At(3.4f, Ground, 2.9f);
            house.Box(11.6f, 3.4f, 4.6f, Wall, .1f);
            house.At(0, 3.3f, 0).Loft(Modeller.Cut(12.2f, 5.2f, .3f), [new(0), new(.5f), new(.62f, .12f, DarkSteel.Times(1.3f)), new(.62f, .4f, DarkSteel.Times(1.3f)), new(.36f, .42f, Night)], DarkSteel, DarkSteel.Times(1.1f));
            for (var i = 0; i < 6; i++)
            {
                Buildings.Window(house.At(-4.7f + i * 1.88f, 1.5f, -2.3f), i % 2 == 0 ? Night : Glass, 1, 1.1f);
                if (i % 2 == 0)
                    Buildings.Window(house.At(-4.7f + i * 1.88f, 1.5f, 2.3f, 180), Glass, 1, 1.1f);
            }
            for (var side = -1; side <= 1; side += 2)
            {
                Buildings.Door(house.At(side * 5.8f, 0, -.8f, side * -90), Orange);
                Buildings.Window(house.At(side * 5.8f, 1.5f, 1, side * -90), Glass, 1, 1.1f);
            }
            house.At(-3.6f, 3.65f, .6f).Box(1.3f, .8f, 1.1f, Steel, .1f);
            house.At(3.8f, 3.65f, .9f).Cylinder(.5f, .7f, Steel, 8);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Circle(1.35f, 16), .01f, Red);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Circle(.95f, 16), .02f, Cream);
            house.At(.4f, 3.67f, .1f).Paint(Outline.Star(.85f), .03f, Red);
            Crate(spot.At(-8.8f, Ground, 4.9f, 20), DarkSteel);
            Crate(spot.At(-7.4f, Ground, 5.1f, -6), Olive);
            spot.Beam(new(-2.2f, 5.1f, -.35f), new(9, 5.1f, -.35f), .22f, Yellow);
            for (var side = 0; side < 2; side++)
            {
                spot.Beam(new(-2.1f + side * 11, 3.6f, 1), new(-2.1f + side * 11, 5.1f, -.35f), .2f, Yellow);
                spot.Beam(new(-2.1f + side * 11, 5.1f, -.35f), new(-2.1f + side * 11, 3.9f, 3.6f), .14f, Steel);
            }
        },
        Stations = [.. Enumerable.Range(0, 6).Select(i => new StationDesign(-1.3f + i * 1.88f, -.85f)
        {
            Set = AirSets.Rope,
            Props = (spot, dress) =>
            {
                spot.Beam(new(0, Ground, .5f), new(0, 5.1f, .5f), .09f, Colour.Hex("F0DDB0"), 4);
                spot.Paint(Modeller.Rounded(1.5f, 1.4f, .2f, 2), Layer(2), i % 2 == 0 ? Yellow : Colour.Hex("9AA6C0"));
                spot.Paint(Modeller.Rounded(1.2f, 1.1f, .16f, 2), Layer(3), Colour.Hex("707C98"));
            },
        })],
        Solid = [new("House", -2.6f, .5f, 9.4f, 5.4f)],
    };

    /// <summary>Three pairs that face each other.</summary>
    private static Place[] RingPlaces() => [.. Enumerable.Range(0, 6).Select(i => new Place($"Place {i + 1}", i / 2 * 2.2f - 2.2f, i % 2 == 0 ? -.7f : 1.5f, i % 2 * 180))];

    private static LotDesign MartialArts() => new("Area_MMA", "Martial Arts Dojo", Colour.Hex("E8B58C"))
    {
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
                Places = RingPlaces(),
                Set = static (_, _) => RingSet.Build(RingPlaces().Select(place => place with { Z = place.Z + 4.9f })),
            },
        ],
    };

    private static void Ring(Spot spot)
    {
        var outline = Outline.Circle(4.4f, 8);
        spot.Loft(outline, [new(-.02f), new(.05f, .05f)], DarkSteel, Cream, bevelLight: 1.15f);
        spot.Paint(Outline.Circle(3.9f, 8), .058f, Colour.Hex("FFF0D2"));
        spot.Paint(Outline.Circle(1.5f, 20), .064f, Red);
        spot.Paint(Outline.Circle(1.2f, 20), .07f, Colour.Hex("F6775F"));
        for (var i = 0; i < 8; i++)
        {
            var (here, next) = (outline[i] * .97f, outline[(i + 1) % 8] * .97f);
            spot.At(here.X, 0, here.Y).Box(.34f, 1.6f, .34f, i % 2 == 0 ? Blue : Red, .07f);
            // The side towards the queue stays open.
            if (i == 5)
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
        spot.Box(.7f, .3f, .7f, dressStone, .06f);
        spot.At(0, .3f, 0).Box(.3f, .7f, .3f, dressStone, .04f);
        spot.At(0, 1, 0).Box(.56f, .5f, .56f, Paint.Glowing(Yellow), .05f);
        spot.At(0, 1.5f, 0).Loft(Modeller.Rectangle(1, 1), [new(0), new(.12f), new(.45f, .4f)], DarkSteel);
    }

    private static readonly Colour dressStone = Stone;
}
