/*
 * Describes thirteen heroes as data and drawing functions: a method for each one pairs a
 * FigureKind, whose Wears calls hang shapes on parts of the body, with colours, a skin, a clip for
 * the manner and, for some, a shape for the hand. All calls these methods once, when the class is
 * initialised. Names repeats the same names in the same order without building anything;
 * HeroSpeech looks heroes up by index there, so both lists and the names inside the records must
 * change together. Shapes are measured from the part they hang on, with +y up and +z to the front
 * for head, chest and hips, and pairs are mirrored by a side of -1 or 1.
 */
using System.Numerics;
using Engine;
using static Content.Outfits;
using static Content.Palette;

namespace Content;

/// <summary>Somebody whom players know by the outline alone: a figure, how it stands about, and what it holds.</summary>
public sealed record Hero(string Name, FigureKind Kind, FigureDress Dress, Colour Skin, AnimationClip Manner, Action<Spot>? Held = null, float Lift = 0);

/// <summary>The heroes of the base. Each carries one thing that is larger than life, so that it reads when the whole base is on the screen.</summary>
public static class Heroes
{
    public const float Scale = 1.3f;

    /// <summary>
    /// These must stay above All. Static fields are initialised from top to bottom, and the methods
    /// that All calls read the skins at once; further down they would still hold default colours.
    /// </summary>
    private static readonly Colour light = Figure.Skins[0], tanned = Figure.Skins[1], brown = Figure.Skins[2], dark = Figure.Skins[3];

    /// <summary>Known before anybody is modelled.</summary>
    public static IReadOnlyList<string> Names =>
    [
        "Manager", "DoubleMoney", "OldMovies", "MightyJungle", "Pajama", "Ghost", "Arctic",
        "JollyGood", "Resolution", "Dry", "DeadlySafari", "CherryBlossom", "Monsoon",
    ];

    /// <summary>In the order of their places: the two who always serve, then one for each season.</summary>
    public static readonly IReadOnlyList<Hero> All =
    [
        Manager(), DoubleMoney(), OldMovies(), MightyJungle(), Pajama(), Ghost(), Arctic(),
        JollyGood(), Resolution(), Dry(), DeadlySafari(), CherryBlossom(), Monsoon(),
    ];

    /// <summary>
    /// Takes hex strings and leaves the pack clear, so a load on the back has to come from a Wears
    /// shape. Ghost makes its own dress, because its headgear and trousers are clear as well.
    /// </summary>
    private static FigureDress Dress(string headgear, string shirt, string trousers) =>
        new() { headgear = Colour.Hex(headgear), shirt = Colour.Hex(shirt), trousers = Colour.Hex(trousers), pack = Colour.Clear };

    /// <summary>An officer with a white cap as wide as his shoulders, and a red cape.</summary>
    private static Hero Manager() => new("Manager", new FigureKind("Manager", Headgear.Bare)
        .Wears(FigurePart.Head, head =>
        {
            // A lean of 90 turns a shape's up to the front, so a negative one tips it to the back
            // and lifts the front edge. Peak and star are placed from the cap and tilt along with
            // it.
            var cap = head.At(0, .46f, -.05f).Leaning(-12);
            // In a profile the first number is the height and the second draws the outline in.
            // Here -.26 lets it out instead, which makes the top of the cap wider than its band.
            cap.Loft(Outline.Circle(.47f, 12), [new(0), new(.2f), new(.36f, -.26f, Cream), new(.44f, -.26f, Cream), new(.56f, .12f, Cream)], Blue.Times(.7f), Cream);
            cap.At(0, .02f, .44f).Leaning(10).Block(.62f, .07f, .2f, Ink);
            cap.At(0, .1f, .47f).Leaning(80).Loft(Outline.Star(.17f), [new(0), new(.07f)], Gold);
        })
        .Wears(FigurePart.Chest, chest =>
        {
            // The cape hangs behind the chest, from -.62 up to .58, which is level with the gold
            // shoulder pieces, and is narrower at the top.
            chest.At(0, -.62f, -.42f).Loft(Modeller.Rounded(1.2f, .2f, .08f, 1), [new(0), new(1.2f, .17f)], Red, Red.Times(1.1f));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                chest.At(side * .42f, .54f, 0).Box(.34f, .12f, .4f, Gold, .04f);
            // Three buttons, at heights .12, .26 and .40.
            for (var i = 0; i < 3; i++)
                chest.At(0, .12f + i * .14f, .24f).Block(.09f, .07f, .05f, Gold);
        }), Dress("#2C5FA8", "#2F6FC2", "#F7EEDC"), light, Clips.HandsBehind);

    /// <summary>The drill sergeant with the flat hat holds up two coins for one.</summary>
    private static Hero DoubleMoney() => new("DoubleMoney", new FigureKind("Double money", Headgear.Bare)
        .Wears(FigurePart.Head, head =>
        {
            var hat = head.At(0, .52f, -.06f).Leaning(-13);
            hat.Loft(Outline.Circle(.88f, 14), [new(0, .05f), new(.05f), new(.1f, .04f)], Colour.Hex("8A5A36"), Colour.Hex("A06C42"));
            // The crown is placed from the tilted brim, so both lean together. Its lowest .1 is
            // the gold band, and the steps above draw in towards the top.
            hat.At(0, .08f, 0).Loft(Outline.Circle(.47f, 9), [new(0), new(.1f, 0, Gold), new(.34f, .06f, Colour.Hex("8A5A36")), new(.58f, .3f, Colour.Hex("9A683F"))], Gold, Colour.Hex("7A4C2C"));
            head.At(0, .05f, .39f).Block(.34f, .08f, .05f, Colour.Hex("6B3E22"));
        }), Dress("#8A5A36", "#B98A4E", "#E0C68E"), brown, Clips.HoldHigh, grip =>
        {
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                // The centres are .72 apart and the radius is .46, so the coins overlap. The .05
                // to either side sets one .1 in front of the other, which keeps their flat faces
                // out of one plane.
                var coin = grip.At(side * .36f, side * .05f, .48f);
                // Goes from -.08 to .08 for the edge, then inwards for a raised lip and a face
                // sunk to .05.
                coin.Loft(Outline.Circle(.46f, 12), [new(-.08f), new(.08f), new(.08f, .1f, Gold.Times(1.2f)), new(.05f, .12f, Orange)], Gold, Gold);
                // The same coin turned over. This profile starts at .08, so it adds the second lip
                // and face without laying the edge down again.
                coin.Leaning(180).Loft(Outline.Circle(.46f, 12), [new(.08f), new(.08f, .1f, Gold.Times(1.2f)), new(.05f, .12f, Orange)], Gold, Gold);
            }
        });

    /// <summary>Black and white from hat to shoe, with the camera on the shoulder.</summary>
    private static Hero OldMovies() => new("OldMovies", new FigureKind("Old movies", Headgear.Hair)
        .Wears(FigurePart.Head, head =>
        {
            head.At(0, .56f, -.02f).Loft(Outline.Circle(.66f, 12), [new(0, .04f), new(.05f), new(.09f, .06f)], Ink);
            head.At(0, .62f, -.02f).Loft(Outline.Circle(.44f, 10), [new(0), new(.12f, 0, Colour.Hex("8E8A94")), new(.34f, .05f, Ink), new(.48f, .22f, Ink)], Ink, Ink.Times(1.3f));
            head.At(0, .07f, .39f).Block(.2f, .1f, .05f, Ink);
        })
        .Wears(FigurePart.Chest, chest =>
        {
            chest.At(0, .1f, .23f).Block(.26f, .42f, .04f, Colour.White);
            chest.At(0, .46f, .26f).Block(.24f, .1f, .06f, Ink);
            // Lens and reels are placed from this spot, so the whole camera can be moved or turned
            // here.
            var camera = chest.At(-.8f, .72f, .1f, 50);
            camera.Box(.34f, .5f, .8f, Colour.Hex("6B6775"), .05f);
            camera.At(0, .25f, .4f).Leaning(90).Cylinder(.15f, .26f, Ink, 8);
            foreach (var z in (ReadOnlySpan<float>)[-.34f, .34f])
            {
                // The reels are short, thick beams lying across. Their centres are .68 apart and
                // they are .66 wide, so they stand one behind the other with a gap of .02.
                camera.Beam(new(-.1f, .78f, z), new(.1f, .78f, z), .66f, Ink, 10);
                // The hub is .26 long against .2 for the reel, so it shows by .03 on both sides.
                camera.Beam(new(-.13f, .78f, z), new(.13f, .78f, z), .26f, Colour.Hex("C9C5CF"), 7);
            }
        }), Dress("#2F2B38", "#4A4654", "#8A8692"), Colour.Hex("E4E0E6"), Clips.ShoulderLoad);

    /// <summary>Dressed as a lion, with a wide mane.</summary>
    private static Hero MightyJungle() => new("MightyJungle", new FigureKind("Mighty jungle", Headgear.Hair)
        .Wears(FigurePart.Head, head =>
        {
            // Leaning by 90 stands the star upright round the face, with its height running to the
            // front.
            var mane = head.At(0, .32f, -.18f).Leaning(90);
            mane.Loft(Outline.Star(1.04f, 11, .78f), [new(0), new(.14f), new(.3f, .22f, Colour.Hex("D9742E"))], Colour.Hex("A94F1E"), Colour.Hex("D9742E"));
            // A second loft from the same plane, turned by 180 degrees, with a plain slope in
            // place of the coloured front.
            mane.Leaning(0, 180).Loft(Outline.Star(1.04f, 11, .78f), [new(0), new(.1f), new(.3f, .3f)], Colour.Hex("A94F1E"), Colour.Hex("BC5C24"));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                head.At(side * .36f, .84f, .06f).Ball(.19f, Colour.Hex("F0A94A"), 7, 4);
            head.At(0, .1f, .4f).Block(.16f, .1f, .08f, Colour.Hex("6B3A24"));
        })
        .Wears(FigurePart.Hips, hips =>
        {
            // The tail is a chain: the second beam starts at the very point where this one ends,
            // and the tuft sits .1 above the end of the second. Move a joint in all the places
            // that use it.
            hips.Beam(new(0, .05f, -.2f), new(.3f, -.1f, -.75f), .13f, Colour.Hex("F0A94A"), 5);
            hips.Beam(new(.3f, -.1f, -.75f), new(.5f, .5f, -1f), .12f, Colour.Hex("F0A94A"), 5);
            hips.At(.5f, .6f, -1f).Ball(.22f, Colour.Hex("A94F1E"), 7, 4);
        }), Dress("#F0A94A", "#F0A94A", "#F0A94A"), Colour.Hex("FFD59A"), Clips.Roar);

    /// <summary>Half asleep below a long nightcap, with a toy bear.</summary>
    private static Hero Pajama() => new("Pajama", new FigureKind("Pajama", Headgear.Hair)
        .Wears(FigurePart.Head, head =>
        {
            head.At(0, .5f, -.03f).Loft(Outline.Circle(.54f, 10), [new(0, .03f), new(.16f)], Cream);
            head.At(0, .64f, -.03f).Loft(Outline.Circle(.46f, 9), [new(0), new(.5f, .2f)], Violet, Violet.Times(1.1f));
            // Starts at 1.08, inside the cone that ends at 1.14, so the joint is hidden. The next
            // beam begins .05 back inside this one for the same reason, and the bobble covers its
            // lower end.
            head.Beam(new(.02f, 1.08f, -.03f), new(.55f, 1.4f, -.05f), .46f, Violet.Times(1.08f), 8);
            head.Beam(new(.5f, 1.4f, -.05f), new(1.06f, .82f, -.05f), .3f, Violet, 7);
            head.At(1.08f, .72f, -.05f).Ball(.25f, Cream, 8, 5);
        })
        .Wears(FigurePart.Chest, chest =>
        {
            // Three stripes at -.22, 0 and .22. Each block runs right through the chest, so one
            // shape shows at the front and at the back.
            for (var i = -1; i <= 1; i++)
                chest.At(i * .22f, .02f, 0).Block(.08f, .5f, .5f, Colour.Hex("C9B8F4"));
        }), Dress("#7A4A2C", "#8A6CDA", "#A58BEA"), light, Clips.Yawn, grip =>
        {
            // The bear dangles by one arm.
            var bear = grip.At(0, 0, .42f).Leaning(90);
            var fur = Colour.Hex("B9774A");
            // All the balls are placed from the bear's own spot, so it moves and tilts as a whole.
            bear.Ball(.24f, fur, 7, 4);
            bear.At(0, -.3f, 0).Ball(.2f, fur.Times(1.06f), 7, 4);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                bear.At(side * .17f, -.46f, 0).Ball(.08f, fur, 5, 3);
                bear.At(side * .24f, .1f, .06f).Ball(.1f, fur, 5, 3);
            }
        });

    /// <summary>A sheet with two holes, and nobody below it but a pair of boots.</summary>
    private static Hero Ghost()
    {
        var sheet = Colour.Hex("F4F7FF");
        // Headgear and trousers are clear and the skin has the colour of the sheet, so nothing of
        // the figure stands out from it.
        return new("Ghost", new FigureKind("Ghost", Headgear.Bare)
            .Wears(FigurePart.Chest, chest =>
            {
                // The sheet hangs on the chest but reaches from -.66 to 1.48, over the head as
                // well. The eyes and the mouth are chest shapes too, so the face stays on the
                // cloth when the head turns.
                chest.At(0, -.66f, 0).Loft(Outline.Star(1.02f, 8, .8f), [new(0), new(.5f, .2f), new(1.05f, .34f), new(1.5f, .38f), new(1.9f, .48f), new(2.14f, .74f)], sheet, sheet, smooth: true);
                // A lean of 86 rather than 90 lets the flat ovals look forwards and slightly up,
                // along the slope of the sheet.
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                    chest.At(side * .2f, .84f, .5f).Leaning(86).Loft(Outline.Oval(.12f, .18f, 8), [new(0), new(.06f)], Ink);
                chest.At(0, .52f, .52f).Leaning(86).Loft(Outline.Oval(.13f, .1f, 8), [new(0), new(.06f)], Ink);
            })
            .Wears(FigurePart.LeftForearm, arm => Sleeve(arm, sheet))
            .Wears(FigurePart.RightForearm, arm => Sleeve(arm, sheet)),
            new() { headgear = Colour.Clear, shirt = sheet, trousers = Colour.Clear, pack = Colour.Clear }, sheet, Clips.Haunt, Lift: .3f);

        // A static local function can't capture variables, so the colour comes in as a parameter.
        static void Sleeve(Spot arm, Colour sheet)
        {
            arm.Beam(new(0, .1f, 0), new(0, -.3f, 0), .42f, sheet, 7);
            // Rounds off the end of the sleeve: a radius of .22 just covers a beam .42 wide.
            arm.At(0, -.3f, 0).Ball(.22f, sheet, 7, 4);
        }
    }

    /// <summary>Fur all round the face, and skis that stand higher than the hood.</summary>
    private static Hero Arctic() => new("Arctic", new FigureKind("Arctic", Headgear.Hair)
        .Wears(FigurePart.Head, head =>
        {
            for (var i = 0; i < 10; i++)
            {
                // Ten balls, 36 degrees apart, starting at the top: the first is at height .88 and
                // the sixth at -.20. Neighbours are about .34 apart with a radius of .2, so they
                // merge into a closed ring. With fewer balls, gaps would open.
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
                head.At(sin * .56f, .34f + cos * .54f, .2f).Ball(.2f, Colour.Hex("FFF8EE"), 6, 4);
            }
        })
        .Wears(FigurePart.Chest, chest =>
        {
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var ski = side < 0 ? Red : Yellow;
                // Each ski starts on one side and ends on the other, so the two cross behind the
                // back. The side * .04 in the depth parts them a little where they cross, so that
                // their faces don't share a plane.
                chest.Beam(new(side * .66f, -.62f, -.42f), new(-side * .72f, 1.9f, -.42f - side * .04f), .2f, ski);
                // The tip starts .04 below the end of the ski, to overlap it, and bends forwards
                // from about -.42 to -.26.
                chest.Beam(new(-side * .72f, 1.86f, -.42f - side * .04f), new(-side * .8f, 2.14f, -.26f), .18f, ski.Times(1.1f));
            }
            chest.At(0, -.08f, 0).Box(.86f, .14f, .62f, Colour.Hex("FFF8EE"), .05f);
        }), Dress("#2F8FD0", "#3C9FE0", "#2C5F98"), tanned, Clips.Shiver);

    /// <summary>A top hat and a rolled umbrella.</summary>
    private static Hero JollyGood() => new("JollyGood", new FigureKind("Jolly good", Headgear.Hair)
        .Wears(FigurePart.Head, head =>
        {
            head.At(0, .56f, -.02f).Loft(Outline.Circle(.7f, 12), [new(0, .04f), new(.05f), new(.1f, .05f)], Ink);
            // The red step up to .2 is the hat band. Above it -.08 lets the outline out, so the
            // hat widens towards the top.
            head.At(0, .64f, -.02f).Loft(Outline.Circle(.44f, 10), [new(0), new(.2f, 0, Red), new(.95f, -.08f, Ink), new(1.02f, -.02f, Ink.Times(1.3f))], Ink, Ink.Times(1.4f));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                head.Beam(new(side * .02f, .06f, .42f), new(side * .34f, .14f, .4f), .1f, Colour.Hex("E8E0D4"));
            head.At(.17f, .24f, .4f).Leaning(90).Ring(.17f, .05f, .03f, Gold, 10);
        })
        .Wears(FigurePart.Chest, chest =>
        {
            chest.At(0, .08f, .23f).Block(.3f, .42f, .04f, Cream);
            chest.At(0, .44f, .26f).Block(.26f, .12f, .06f, Blue);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                chest.At(side * .17f, -.52f, -.24f).Block(.26f, .6f, .07f, Red.Times(.86f));
        }), Dress("#D8D3DC", "#D6483A", "#F2E8D6"), light, Clips.LeanOnStick, grip =>
        {
            // A rolled umbrella, its point on the ground.
            grip.Beam(new(0, 0, -.16f), new(0, 0, .92f), .06f, Ink, 5);
            grip.Beam(new(0, 0, .1f), new(0, 0, .8f), .19f, Blue.Times(.75f), 6);
        });

    /// <summary>Lifts weights in a headband.</summary>
    private static Hero Resolution() => new("Resolution", new FigureKind("Resolution", Headgear.Hair)
        .Wears(FigurePart.Head, head => head.At(0, .36f, -.03f).Loft(Modeller.Rounded(.96f, .92f, .3f, 2), [new(0), new(.14f)], Red)),
        Dress("#E8A33C", "#FF8F3A", "#3C8FE0"), brown, Clips.LiftWeights, grip =>
        {
            // The hand is .44 beside the body's middle, and the bar lies across.
            var bar = grip.At(-.44f, 0, .06f);
            // The bar reaches 1.3 to either side. The dark plates fill .92 to 1.08 and the red
            // ones 1.08 to 1.22, so .08 of bare steel is left at the ends.
            bar.Beam(new(-1.3f, 0, 0), new(1.3f, 0, 0), .09f, Steel, 6);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                bar.Beam(new(side * .92f, 0, 0), new(side * 1.08f, 0, 0), 1.02f, DarkSteel, 12);
                bar.Beam(new(side * 1.08f, 0, 0), new(side * 1.22f, 0, 0), .72f, Red, 10);
            }
        });

    /// <summary>Dressed as a cactus in bloom.</summary>
    private static Hero Dry()
    {
        var green = Colour.Hex("3DA866");
        return new("Dry", new FigureKind("Dry", Headgear.Bare)
            .Wears(FigurePart.Head, head =>
            {
                head.At(0, .42f, -.04f).Loft(Outline.Star(.62f, 9, .86f), [new(-.02f), new(.7f, .02f), new(1f, .14f), new(1.14f, .36f)], green, green.Times(1.12f), bevelLight: 1.1f);
                // The cactus above begins at about .4 and leaves the face free; this box closes
                // the back of the head below it.
                head.At(0, .04f, -.3f).Box(.84f, .5f, .36f, green.Times(.92f), .08f);
                for (var i = 0; i < 5; i++)
                {
                    // Five petals, 72 degrees apart. The .12 shifts the flower off the middle, and
                    // the yellow heart below has to use the same shift.
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
                    head.At(.12f + sin * .19f, 1.52f, cos * .19f).Ball(.15f, Colour.Hex("FF7FA8"), 6, 3);
                }
                head.At(.12f, 1.6f, 0).Ball(.12f, Yellow, 6, 3);
            })
            .Wears(FigurePart.Chest, chest =>
            {
                foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                {
                    // The arms differ on purpose of the outline: the one at side -1 leaves the
                    // body at .5 and ends at 1.36, the other goes from .28 to 1.02.
                    float low = side < 0 ? .5f : .28f, high = side < 0 ? 1.36f : 1.02f;
                    chest.Beam(new(side * .3f, low, 0), new(side * 1.04f, low, 0), .36f, green, 7);
                    // Starts .16 below the crosspiece to form the elbow. The last step, high - low
                    // + .16, makes up for that, so the tip ends exactly at high: .34 + 1.02 = 1.36
                    // for the taller arm.
                    chest.At(side * 1.0f, low - .16f, 0).Loft(Outline.Circle(.22f, 7), [new(0, .06f), new(.12f), new(high - low, 0), new(high - low + .16f, .1f)], green, green.Times(1.12f));
                }
            }), Dress("#3DA866", "#3DA866", "#35965A"), tanned, Clips.Stand);
    }

    /// <summary>A sun helmet and a butterfly net.</summary>
    private static Hero DeadlySafari() => new("DeadlySafari", new FigureKind("Deadly safari", Headgear.Bare)
        .Wears(FigurePart.Head, head =>
        {
            var sun = Colour.Hex("E9D7A8");
            head.At(0, .46f, -.16f).Loft(Outline.Oval(.74f, .76f, 12), [new(0), new(.05f, -.01f), new(.2f, .28f, sun.Times(1.05f)), new(.3f, .3f, Colour.Hex("8A5A36")), new(.56f, .42f, sun), new(.68f, .6f, sun.Times(1.08f))], sun, sun.Times(1.1f));
            // The knob sits at 1.12, just inside the top of the helmet at .46 + .68 = 1.14.
            head.At(0, 1.12f, -.16f).Ball(.1f, Colour.Hex("8A5A36"), 6, 3);
        })
        .Wears(FigurePart.Chest, chest =>
        {
            chest.At(0, .1f, .3f).Box(.44f, .24f, .16f, Ink, .04f);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                chest.At(side * .12f, .2f, .4f).Leaning(90).Cylinder(.1f, .12f, Colour.Hex("7CC6F2"), 7);
        }), Dress("#E9D7A8", "#CDB57A", "#B79A62"), light, Clips.HoldPole, grip =>
        {
            // The pole runs along the grip's y, across the forearm, where the umbrellas run along
            // z. It ends at 1.5, a little inside the hoop, whose lower edge is at 1.98 - .56 =
            // 1.42.
            grip.Beam(new(0, -.7f, 0), new(0, 1.5f, 0), .08f, Wood, 5);
            var hoop = grip.At(0, 1.98f, 0).Leaning(90);
            hoop.Ring(.56f, .12f, .03f, Red, 12);
            // The same ring turned over, so the hoop looks alike from both sides.
            hoop.Leaning(180).Ring(.56f, .12f, .03f, Red, 12);
            // The bag of the net blows out to the back.
            hoop.Leaning(180).Loft(Outline.Circle(.5f, 10), [new(0), new(.4f, .12f), new(.8f, .36f)], Colour.Hex("F6FBFF"), Colour.Hex("DDEAF4"));
            // Fills the hoop with a flat disc on the side away from the bag, in the darker shade
            // of the net.
            hoop.Paint(Outline.Circle(.5f, 10), 0, Colour.Hex("DDEAF4"));
        });

    /// <summary>A wheel of pink behind the head: the parasol is always open.</summary>
    private static Hero CherryBlossom()
    {
        var pink = Colour.Hex("FF9DBB");
        return new("CherryBlossom", new FigureKind("Cherry blossom", Headgear.Hair)
            .Wears(FigurePart.Head, head =>
            {
                head.At(0, .92f, -.12f).Ball(.27f, Colour.Hex("2F2733"), 8, 5);
                head.Beam(new(-.5f, 1.02f, -.1f), new(.5f, .9f, -.1f), .07f, Gold);
                head.At(.4f, .62f, .2f).Ball(.13f, pink, 6, 4);
            })
            .Wears(FigurePart.Hips, hips => hips.At(0, -.66f, 0).Loft(Outline.Circle(.56f, 10), [new(0), new(.7f, .16f)], Colour.Hex("E8608C"), Colour.Hex("E8608C")))
            .Wears(FigurePart.Chest, chest =>
            {
                chest.At(0, .02f, 0).Box(.78f, .2f, .54f, Cream, .04f);
                chest.At(0, -.02f, -.34f).Box(.44f, .36f, .18f, Cream.Times(.96f), .06f);
                // Stick and canopy share this spot, so they lean back together. The canopy sits at
                // .1 and is .42 high; its top at .52 just covers the end of the stick at .5.
                var parasol = chest.At(.3f, .9f, -.62f).Leaning(-52, 8);
                parasol.Beam(new(0, -1.2f, 0), new(0, .5f, 0), .07f, Wood, 5);
                Canopy(parasol.At(0, .1f, 0), 1.3f, .42f, pink, Cream);
            }), Dress("#2F2733", "#F47FA4", "#E8608C"), light, Clips.ShoulderLoad);
    }

    /// <summary>The wind has turned the umbrella inside out, and spirits are high.</summary>
    private static Hero Monsoon() => new("Monsoon", new FigureKind("Monsoon", Headgear.Bare)
        .Wears(FigurePart.Head, head => head.At(0, .44f, -.25f).Leaning(-7).Loft(Outline.Oval(.64f, .74f, 10), [new(0), new(.06f), new(.16f, .16f), new(.42f, .22f), new(.6f, .42f)], Yellow, Yellow.Times(1.1f)))
        .Wears(FigurePart.Hips, hips => hips.At(0, -.4f, 0).Loft(Modeller.Rounded(.94f, .78f, .2f, 2), [new(0), new(.5f, .1f)], Yellow, Yellow)),
        Dress("#FFC637", "#FFC637", "#3C8FE0"), dark, Clips.HoldHigh, grip =>
        {
            grip.Beam(new(0, 0, -.2f), new(0, 0, 1.2f), .08f, Ink, 5);
            // Up now runs along the shaft, away from the hand. The cloth meets the shaft at .72
            // and its rim is .62 further out, so the bowl opens away from the hand, the reverse of
            // a proper umbrella.
            var bowl = grip.At(0, 0, .72f).Leaning(90);
            const int ribs = 10;
            for (var i = 0; i < ribs; i++)
            {
                // Rim(ribs) is a full turn and falls on Rim(0) again, so the last piece closes the
                // bowl without wrapping the index.
                Vector3 Rim(int at) => new(MathF.Cos(at * MathF.Tau / ribs) * 1.06f, .62f, MathF.Sin(at * MathF.Tau / ribs) * 1.06f);
                Vector3 a = Rim(i), b = Rim(i + 1);
                // Shades alternate from piece to piece; the number of ribs must stay even, or two
                // equal ones meet where the circle closes.
                var cloth = i % 2 == 0 ? Blue : Blue.Times(1.2f);
                bowl.Triangle(default, a, b, cloth);
                // A triangle faces one way, given by the order of its corners. The swapped order
                // gives the inside of the bowl its own, darker face.
                bowl.Triangle(default, b, a, cloth.Times(.85f));
                // Lengthens the line from the centre by 12 percent, so the rib sticks out past the
                // cloth in its own direction.
                bowl.Beam(a, a * 1.12f, .06f, Steel);
            }
        });

    /// <summary>An open umbrella in stripes, seen from above and below.</summary>
    private static void Canopy(Spot spot, float radius, float height, Colour one, Colour other)
    {
        // Keep this a multiple of four. A stripe is two pieces wide and the colours take turns, so
        // 12 gives six stripes, and the last differs from the first.
        const int ribs = 12;
        var top = new Vector3(0, height, 0);
        for (var i = 0; i < ribs; i++)
        {
            Vector3 Rim(int at) => new(MathF.Cos(at * MathF.Tau / ribs) * radius, 0, MathF.Sin(at * MathF.Tau / ribs) * radius);
            var cloth = i / 2 % 2 == 0 ? one : other;
            // This order of corners faces up, with the full colour; the reverse order below faces
            // down and is darker, as the underside.
            spot.Triangle(top, Rim(i + 1), Rim(i), cloth);
            spot.Triangle(top, Rim(i), Rim(i + 1), cloth.Times(.8f));
        }
        spot.At(0, height, 0).Ball(.08f, Gold, 6, 3);
    }
}
