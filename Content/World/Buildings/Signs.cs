using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content;

/// <summary>Boards and pointers, most of them hidden until the game has something to say.</summary>
public static class Signs
{
    /// <summary>Words on a board; they look towards -z, leaning back by some degrees.</summary>
    public static SceneObject Writing(string text, At at, float width, float height, float size, Colour colour, bool wraps = false) => new("Writing", at)
    {
        new Box("Label", Rect.Centre(width, height))
        {
            new WorldText { text = text, size = size, colour = colour, weight = Weight.Bold, align = Align.Centre, smallest = .4f, wraps = wraps }.As(out var label),
        },
        // Beyond the home view they would only cost time. Read they can be from closer by.
        new SmallPrint { label = label, largestView = size * 105 },
    };

    private const float BoardLeans = 50, EmblemWidth = 3;

    /// <summary>
    /// Tells what is trained on a lot: from close by in words, on both sides of a little tent board on the kerb, and from afar by an emblem on a post.
    /// </summary>
    public static SceneObject NameBoard(LotDesign lot, At at, Workshop workshop) => new("Name board", at)
    {
        new BoxCollider { size = new(2.9f, 1, .8f), blocksWay = true },
        new SceneObject("Board")
        {
            workshop.Moving("Name board", (spot, _) => TentBoard(spot)),
            BoardWriting(lot.Title, 0), BoardWriting(lot.Title, 180), new Sign(),
        }.As(out var board),
        new SceneObject("Emblem", At.Point(lot.EmblemRight, 2.5f, -1.6f), active: false)
        {
            // From wherever one looks, a ball covers just the disc.
            new SphereCollider { radius = EmblemWidth / 2 },
            new Box("Disc", Rect.Centre(EmblemWidth, EmblemWidth))
            {
                new Canvas { mode = CanvasMode.World, canBeHidden = true },
                new Picture { sprite = "circle", colour = Night, takesPointers = false },
                new Box("Rim", Rect.Fill(.13f)) { new Picture { sprite = "circle", colour = Cream, takesPointers = false } },
                new Box("Face", Rect.Fill(.3f)) { new Picture { sprite = "circle", colour = lot.Theme, takesPointers = false } },
                Shapes.Icon(lot.Icon, Rect.Centre(2, 2)),
            }.On(Layers.Pointers),
        }.On(Layers.Tappable).As(out var emblem),
        new LotSign { board = board, emblem = emblem },
    };

    /// <summary>Two boards that lean against each other.</summary>
    private static void TentBoard(Spot spot)
    {
        foreach (var side in (ReadOnlySpan<int>)[0, 180])
        {
            var face = spot.At(0, .06f, 0, side).At(0, .42f, -.36f).Leaning(-BoardLeans);
            face.Box(2.9f, .1f, 1, Wood, .03f);
            face.At(0, .1f, 0).Block(2.68f, .02f, .8f, Cream);
        }
    }

    private static SceneObject BoardWriting(string text, float side)
    {
        // Just above the cream face of its board.
        var (sine, cosine) = MathF.SinCos(BoardLeans * Angles.ToRadians);
        var place = Vector3.Transform(new(0, .48f + cosine * .16f, -.36f - sine * .16f), Angles.Turn(0, side));
        return Writing(text, new At(place, Angles.Turn(0, side) * Angles.Turn(90 - BoardLeans, 0), Vector3.One), 2.5f, .74f, .4f, Night, wraps: true);
    }

    /// <summary>The base's name on a wide board, to be read from both sides.</summary>
    public static SceneObject BaseName(At at, Workshop workshop) => new("Name of the base", at)
    {
        workshop.Still("Base board", (spot, _) => BaseBoard(spot)),
        Writing("Bootcamp Bay", At.Point(0, 4.04f, -.26f), 6, 1.3f, 1, Night), Writing("Bootcamp Bay", At.Point(0, 4.04f, .26f, 180), 6, 1.3f, 1, Night),
        new NameSign(),
    };

    private static void BaseBoard(Spot spot)
    {
        // High enough for everybody to walk below it.
        foreach (var x in (ReadOnlySpan<float>)[-3, 3])
        {
            spot.At(x, 0, 0).Box(.34f, 5.2f, .34f, Cream, .05f);
            spot.At(x, 5.2f, 0).Ball(.26f, Yellow, 7, 4);
        }
        spot.At(0, 3.2f, 0).Box(6.6f, 1.7f, .3f, Blue, .09f);
        foreach (var side in (ReadOnlySpan<int>)[0, 180])
            spot.At(0, 3.34f, 0, side).At(0, 0, -.16f).Block(6.1f, 1.4f, .06f, Cream);
    }

    public static void ExclamationMark(Spot spot)
    {
        spot.At(0, .35f, 0).Ball(.36f, Red, 8, 5);
        spot.At(0, .9f, 0).Loft(Outline.Circle(.5f, 8), [new(0, .28f), new(.2f, .16f), new(1.5f), new(1.75f, .1f), new(1.85f, .3f)], Red, Red.Times(1.15f));
    }

    /// <summary>A round stone for a season's statue. Until that comes, and round its feet, flowers grow on it.</summary>
    public static void StatueBase(Spot spot, Dress dress, int seed)
    {
        spot.Paint(Outline.Circle(1.5f, 12), .03f, dress.lightGrass);
        spot.Loft(Outline.Circle(1f, 10), [new(0), new(.16f, .04f), new(.17f, .16f), new(.4f, .2f), new(.46f, .26f, Cream)], Stone, Stone.Times(1.06f));
        spot.At(0, .44f, 0).Loft(Outline.Circle(.7f, 8), [new(0), new(.2f, .08f), new(.36f, .34f, dress.lightLeaf)], dress.leaf, dress.lightLeaf);
        for (var i = 0; i < 7; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 6);
            var reach = i == 6 ? 0 : .46f;
            dress.Blossom(spot.At(sine * reach, i == 6 ? .76f : .62f, cosine * reach), seed + i % 2);
        }
    }

    public static void Flagpole(Spot spot, float height)
    {
        spot.Cylinder(.3f, .3f, Stone, 8);
        spot.Loft(Outline.Circle(.1f, 6), [new(0), new(height, .03f)], Colour.Hex("DDE3EC"), lid: false);
        spot.At(0, height, 0).Ball(.18f, Yellow, 7, 4);
    }
}
