using Engine;
using static Content.Palette;

namespace Content;

/// <summary>Ten lanes, each with a booth on its right and a barrier across.</summary>
public static class Gates
{
    /// <summary>From the lane's middle to its booth.</summary>
    public const float BoothOffset = 1.75f;

    public static void Booth(Spot spot, int lane)
    {
        var colour = lane % 2 == 0 ? Red : Blue;
        spot.Box(1.5f, .2f, 1.9f, Stone, .06f);
        spot.Box(1.15f, 2.1f, 1.4f, Wall, .07f);
        for (var side = 0; side < 4; side++)
        {
            float reach = side % 2 == 0 ? .73f : .6f, width = side % 2 == 0 ? .8f : 1f;
            spot.Turned(side * 90).At(0, 1.05f, -reach).Block(width, .75f, .08f, side == 2 ? DarkSteel : Glass);
            spot.Turned(side * 90).At(0, .4f, -reach + .01f).Block(width + .1f, .3f, .06f, colour);
        }
        spot.At(0, 2.05f, 0).Box(1.7f, .34f, 1.95f, colour, .09f);
        // The lamp on the roof: green lanes are open.
        spot.At(0, 2.39f, -.5f).Cylinder(.16f, .18f, lane % 2 == 0 ? Yellow : Cream, 6);
        spot.At(-.62f, .2f, -1.25f).Cylinder(.13f, .7f, Yellow, 6);
        spot.At(.62f, .2f, -1.25f).Cylinder(.13f, .7f, Yellow, 6);
    }

    /// <summary>The barrier's arm, from its joint along -x across the lane.</summary>
    public static void Arm(Spot spot)
    {
        spot.At(.15f, -.14f, 0).Block(.4f, .3f, .24f, DarkSteel);
        for (var i = 0; i < 5; i++)
            spot.At(-.25f - i * .46f, -.08f, 0).Block(.46f, .17f, .13f, i % 2 == 0 ? Red : Cream);
    }

    /// <summary>Two tubs of flowers with a chain between them, where a gate may open one day.</summary>
    public static void Closed(Spot spot, Dress dress, int seed)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var tub = spot.At(side * 1.25f, 0, 0);
            tub.Loft(Outline.Circle(.42f, 8), [new(0, .08f), new(.5f), new(.56f, .05f)], Wood, Wood.Times(.7f));
            for (var i = 0; i < 5; i++)
                dress.Blossom(tub.At(MathF.Sin(i * 1.26f) * .22f, .6f, MathF.Cos(i * 1.26f) * .22f), seed + i);
        }
        for (var i = 0; i < 6; i++)
        {
            float from = -.9f + i * .3f, to = from + .3f;
            spot.Beam(new(from, Hang(from), 0), new(to, Hang(to), 0), .09f, i % 2 == 0 ? Red : Cream);
        }

        static float Hang(float x) => .38f + .22f * x * x;
    }

    /// <summary>A board with a barrier and a plus: this gate is the next to be had. It looks towards -z.</summary>
    public static void ForSale(Spot spot)
    {
        foreach (var x in (ReadOnlySpan<float>)[-.8f, .8f])
            spot.At(x, 0, .15f).Box(.16f, .9f, .16f, DarkWood, .03f);
        // It leans back, for the view comes from above.
        var board = spot.At(0, .8f, 0).Leaning(24);
        board.At(0, 0, .08f).Box(2.7f, 2, .2f, Wood, .07f);
        board.At(0, .16f, -.05f).Block(2.36f, 1.68f, .08f, Colour.Hex("5FBF35"));
        var plus = board.At(0, .95f, -.13f);
        plus.At(0, -.14f, 0).Block(1.1f, .32f, .1f, Cream);
        plus.At(0, -.53f, -.01f).Block(.32f, 1.1f, .1f, Cream);
        for (var i = 0; i < 5; i++)
            board.At(-.88f + i * .44f, .2f, -.13f).Block(.44f, .18f, .1f, i % 2 == 0 ? Red : Cream);
    }

    /// <summary>Marks a lane where nobody waits: a golden carpet with a bolt.</summary>
    public static void Express(Spot spot)
    {
        spot.Paint(Modeller.Rounded(2.6f, 4.4f, .4f), .02f, Yellow);
        spot.Paint(Modeller.Rounded(2.2f, 4, .3f), .03f, Orange);
        spot.Triangle(new(-.55f, .045f, -.1f), new(.35f, .045f, 1.3f), new(.15f, .045f, -.1f), Cream);
        spot.Triangle(new(-.15f, .046f, .15f), new(.55f, .046f, .15f), new(-.35f, .046f, -1.3f), Cream);
    }
}
