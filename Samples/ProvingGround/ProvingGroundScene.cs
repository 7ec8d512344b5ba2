using System.Numerics;
using Engine;
using static Content.Palette;

namespace Content.ProvingGround;

/// <summary>A field behind the base where the engineers try things out. Each corner of it shows one ability of the framework at work.</summary>
public static class ProvingGroundScene
{
    private const string Name = "proving-ground";
    private const float Width = 62, Depth = 46;

    private static (string Name, float X, float Z, Func<Yard, Station> Build)[] Stations =>
    [
        ("plane", -19, 13, PaperPlane.Build), ("mortar", 0, 13, Mortar.Build), ("buggy", 19, 13, RadioBuggy.Build),
        ("shapes", -19, 0, WoodenShapes.Build), ("camera", 0, 0, CircleView.Build), ("flags", 19, 0, Flagpole.Build),
        ("letters", -19, -13, LetterHut.Build), ("lamps", 0, -13, LampGate.Build),
    ];

    public static void Register()
    {
        Register("", "A field where the engineers try things out: a paper plane, a mortar, a radio buggy, sealed letters …");
        foreach (var (station, _, _, _) in Stations)
            Register(station, "");
    }

    /// <summary>One for each station, which the view opens on without a cutscene.</summary>
    private static void Register(string station, string description) =>
        Host.Scenes.Register(station == "" ? Name : $"{Name}-{station}", description, () => Build(station), SceneData.In(Name));

    private static IEnumerable<SceneObject> Build(string first)
    {
        var yard = new Yard(new Workshop(new Dress()));
        var stations = Stations.Select(entry =>
        {
            var station = entry.Build(yard);
            return (entry.Name, Station: station, Place: Pitch(yard, station, entry.X, entry.Z));
        }).ToArray();
        var opened = stations.FirstOrDefault(entry => entry.Name == first).Station;
        var focus = opened.Live?.Object.Transform.Position ?? Vector3.Zero;
        SceneObject[] roots =
        [
            new("Engineers") { new ProvingGroundInitialiser().As(out var initialiser) },
            DraggedView.Build(At.Ground(focus.X, focus.Z), At.Origin, new(Width, 1, Depth), size: opened.Live is null ? 27 : 13, closest: 6, widest: 40).WithCamera(),
            new("Wardrobe") { new Wardrobe() },
            new("Pointer events") { new EventSystem() },
            new("Field") { new GroundCollider(), yard.Workshop.Still(Field) },
            new("Stations") { stations.Select(entry => entry.Place) },
            Switchboard.Build([.. stations.Select(entry => entry.Station)], opened, out var board),
            new("Taps") { new FieldTaps { board = board } },
        ];
        if (opened.Live is null)
            roots = [.. roots, Opening.Build(yard, initialiser, board, stations.Select(entry => entry.Station).OfType<LampGate>().First())];
        yard.Workshop.Finish();
        return roots;
    }

    /// <summary>A mown square with a signboard that says what it is and what to do.</summary>
    private static SceneObject Pitch(Yard yard, Station station, float x, float z) => new(station.Title, At.Ground(x, z))
    {
        station.Object,
        new SceneObject("Signboard", At.Point(-3.4f, 0, -5))
        {
            yard.Workshop.Still("Signboard", static (spot, _) =>
            {
                foreach (var post in (ReadOnlySpan<float>)[-3.2f, 3.2f])
                    spot.At(post, 0, .4f).Box(.22f, 1.6f, .22f, DarkWood, .03f);
                spot.At(0, .4f, 0).Leaning(20).Box(7.8f, 2.3f, .16f, Wood, .05f);
                spot.At(0, .52f, -.09f).Leaning(20).Block(7.5f, 2.04f, .04f, Night);
            }),
            new SceneObject("Words", new At(new Vector3(0, 1.5f, .09f), Angles.Turn(20, 0), Vector3.One))
            {
                new Box("Title", Rect.Centre(7.2f, .9f, y: .52f)) { new WorldText { text = station.Title, size = .8f, smallest = .5f, weight = Weight.Bold, colour = Yellow, align = Align.Centre } },
                new Box("Advice", Rect.Centre(7.2f, 1.06f, y: -.42f)) { new WorldText { text = station.Advice, size = .43f, smallest = .4f, wraps = true, weight = Weight.Medium, colour = Colour.White, align = Align.Centre } },
            },
        },
    };

    private static void Field(Spot spot, Dress dress)
    {
        spot.Paint(Modeller.Rectangle(400, 400), 0, dress.grass);
        for (var stripe = -7; stripe <= 7; stripe++)
            spot.At(stripe * 4, 0).Paint(Modeller.Rectangle(4, Depth), .01f, stripe % 2 == 0 ? dress.lightGrass : dress.grass);
        foreach (var (_, x, z, _) in Stations)
            spot.At(x, z).Paint(Modeller.Rounded(15.6f, 11, 2), .02f, dress.deepGrass);
        float right = Width / 2, back = Depth / 2;
        Furniture.Fence(spot, dress, new(-right, -back), new(-right, back));
        Furniture.Fence(spot, dress, new(-right, back), new(right, back));
        Furniture.Fence(spot, dress, new(right, back), new(right, -back));
        Furniture.Fence(spot, dress, new(-right, -back), new(-4, -back));
        Furniture.Fence(spot, dress, new(4, -back), new(right, -back));
        spot.At(0, -back - 9).Paint(Modeller.Rectangle(7, 19), .015f, dress.path);
        for (var i = 0; i < 46; i++)
        {
            // Round the fence, thicker towards the corners.
            var angle = i * 2.39996f;
            var reach = 1.16f + i % 5 * .11f;
            var place = new Vector2(MathF.Cos(angle) * right, MathF.Sin(angle) * back) * reach * 1.18f;
            if (MathF.Abs(place.X) < right + 2 && MathF.Abs(place.Y) < back + 2 || MathF.Abs(place.X) < 6 && place.Y < 0)
                continue;
            if (i % 3 == 0)
                dress.Fir(spot.At(place.X, 0, place.Y, 0, .9f + i % 4 * .12f), i);
            else
                dress.Tree(spot.At(place.X, 0, place.Y, 0, .9f + i % 4 * .12f), i);
        }
        Buildings.Hut(spot.At(right - 11.5f, -13), dress, Teal);
        Gear.Barrel(spot.At(right - 6.8f, -10.6f), Yellow);
        Gear.Crate(spot.At(right - 7.2f, -15.4f), Wood, 1.1f);
    }
}

/// <summary>What every station is built with.</summary>
public sealed record Yard(Workshop Workshop)
{
    /// <summary>Something of wood or steel in its own colour that moves.</summary>
    public SceneObject Thing(string name, At at, Action<Spot> shape) => new(name, at) { Workshop.Moving("Proving ground " + name, (spot, _) => shape(spot)) };
}
