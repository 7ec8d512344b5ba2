using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content.ProvingGround;

/// <summary>A field behind the base where the engineers try things out. Each corner of it shows one ability of the framework at work.</summary>
public static class ProvingGroundScene
{
    private const string Name = "proving-ground";
    private const float Width = 59, Depth = 46;

    private static (string Name, float X, float Z, Func<Yard, Station> Build)[] Stations =>
    [
        ("plane", -17.4f, 15, PaperPlane.Build), ("mortar", 0, 15, Mortar.Build), ("buggy", 17.4f, 15, RadioBuggy.Build),
        ("shapes", -17.4f, 0, WoodenShapes.Build), ("camera", 0, 0, CircleView.Build), ("flags", 17.4f, 0, Flagpole.Build),
        ("letters", -17.4f, -15, LetterHut.Build), ("lamps", 0, -15, LampGate.Build),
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
        var view = DraggedView.Build(At.Origin, At.Origin, new(Width, 1, Depth), size: 20, closest: 6, widest: 40).WithCamera();
        var guide = new FieldGuide { view = view.GetBelow<DragCameraController>()!, lens = view.GetBelow<VirtualCamera>()! };
        view.Add(guide);
        var initialiser = new ProvingGroundInitialiser();
        var lamps = stations.Select(entry => entry.Station).OfType<LampGate>().First();
        (lamps.initialiser, lamps.others) = (initialiser, [.. stations.Select(entry => entry.Station).Where(station => station != lamps)]);
        SceneObject[] roots =
        [
            new("Engineers") { initialiser },
            view,
            new("Wardrobe") { new Wardrobe() },
            new("Pointer events") { new EventSystem() },
            new("Field") { new GroundCollider(), yard.Workshop.Still(Field) },
            new("Stations") { stations.Select(entry => entry.Place) },
            Switchboard.Build([.. stations.Select(entry => entry.Station)], opened, guide, out var board),
            new("Taps") { new FieldTaps { board = board } },
        ];
        if (opened.Live is null)
            roots = [.. roots, Opening.Build(yard, initialiser, board, lamps)];
        yard.Workshop.Finish();
        return roots;
    }

    /// <summary>A mown square with a signboard that says what it is and what to do.</summary>
    private static SceneObject Pitch(Yard yard, Station station, float x, float z) => new(station.Title, At.Ground(x, z))
    {
        station.Object,
        new SceneObject("Signboard", At.Point(-3.4f, 0, -6.6f))
        {
            yard.Workshop.Still("Signboard", static (spot, _) =>
            {
                foreach (var post in (ReadOnlySpan<float>)[-3.2f, 3.2f])
                    spot.At(post, 0, .8f).Box(.22f, 1.3f, .22f, DarkWood, .03f);
                spot.At(0, .3f, 0).Leaning(Yard.Slant).Box(7.8f, 2.7f, .16f, Wood, .05f);
                spot.At(0, .42f, -.09f).Leaning(Yard.Slant).Block(7.5f, 2.44f, .04f, Night);
            }),
            new SceneObject("Words", new At(new Vector3(0, 1.42f, .8f), Angles.Turn(Yard.Slant, 0), Vector3.One))
            {
                new Box("Title", Rect.Centre(7.2f, 1.1f, y: .62f)) { new WorldText { text = station.Title, size = 1, smallest = .5f, weight = Weight.Bold, colour = Yellow, align = Align.Centre } },
                new Box("Advice", Rect.Centre(7.2f, 1.3f, y: -.52f)) { new WorldText { text = station.Advice, size = .52f, smallest = .6f, wraps = true, weight = Weight.Medium, colour = Colour.White, align = Align.Centre } },
            },
        },
    };

    private static void Field(Spot spot, Dress dress)
    {
        spot.Paint(Modeller.Rectangle(400, 400), 0, dress.grass);
        for (var stripe = -7; stripe <= 7; stripe++)
            spot.At(stripe * 4, 0).Paint(Modeller.Rectangle(4, Depth), .01f, stripe % 2 == 0 ? dress.lightGrass : dress.grass);
        foreach (var (_, x, z, _) in Stations)
        {
            var pitch = Modeller.Rounded(15.6f, 11, 2);
            spot.At(x, z).Paint(pitch, .02f, dress.deepGrass);
            spot.At(x, z).Ribbon(pitch, .16f, .03f, dress.kerb, closed: true);
        }
        float right = Width / 2, back = Depth / 2;
        Furniture.Fence(spot, dress, new(-right, -back), new(-right, back));
        Furniture.Fence(spot, dress, new(-right, back), new(right, back));
        Furniture.Fence(spot, dress, new(right, back), new(right, -back));
        Furniture.Fence(spot, dress, new(-right, -back), new(.2f, -back));
        Furniture.Fence(spot, dress, new(7.4f, -back), new(right, -back));
        spot.At(3.8f, -back - 6).Paint(Modeller.Rounded(6, 17, 1), .015f, dress.path);
        spot.At(3.8f, -back - 14).Paint(Modeller.Rectangle(120, 4.6f), .016f, dress.road);
        spot.Dashes(new(-50, -back - 14), new(50, -back - 14), 2, 1.6f, .22f, .022f, dress.kerb);
        for (var i = 0; i < 46; i++)
        {
            // Round the fence, thicker towards the corners.
            var angle = i * 2.39996f;
            var reach = 1.16f + i % 5 * .11f;
            var place = new Vector2(MathF.Cos(angle) * right, MathF.Sin(angle) * back) * reach * 1.18f;
            if (MathF.Abs(place.X) < right + 2 && MathF.Abs(place.Y) < back + 2 || place.Y < -back)
                continue;
            if (i % 3 == 0)
                dress.Fir(spot.At(place.X, 0, place.Y, 0, .9f + i % 4 * .12f), i);
            else
                dress.Tree(spot.At(place.X, 0, place.Y, 0, .9f + i % 4 * .12f), i);
        }
        Buildings.Hut(spot.At(right - 11.5f, -14.5f), dress, Teal);
        Gear.Barrel(spot.At(right - 5.6f, -12), Yellow);
        Gear.Crate(spot.At(right - 6, -17), Wood, 1.1f);
    }
}

/// <summary>What every station is built with.</summary>
public sealed record Yard(Workshop Workshop)
{
    /// <summary>Degrees that signs and words lean back, so that the view reads them straight on.</summary>
    public const float Slant = 42;

    /// <summary>Something of wood or steel in its own colour that moves.</summary>
    public SceneObject Thing(string name, At at, Action<Spot> shape) => new(name, at) { Workshop.Moving("Proving ground " + name, (spot, _) => shape(spot)) };

    public static SceneObject Words(string text, Vector3 place, float width, float size) => Words(text, place, width, size, out _);

    public static SceneObject Words(string text, Vector3 place, float width, float size, out WorldText words) => new("Words", new At(place, Angles.Turn(Slant, 0), Vector3.One))
    {
        new Box("Text", Rect.Centre(width, size * 2.5f)) { new WorldText { text = text, size = size, smallest = .7f, wraps = true, weight = Weight.Bold, colour = Colour.White, align = Align.Centre }.As(out words) },
    };
}
