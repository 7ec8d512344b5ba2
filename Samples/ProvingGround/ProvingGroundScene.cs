/*
 * Registers the field once as a whole and once for each station, and builds its objects when one
 * of these scenes opens. Build first makes what the stations share, the effects, the shout and the
 * Yard, then the stations from the Stations table, then the view, guide and Switchboard. What
 * can't be known while a station is built is set on it afterwards, so the order of the steps in
 * Build matters. Field and Woods draw the ground; Field reads the same table, so a station moved
 * there takes its lawn and kerb along.
 */
using System.Numerics;
using Engine;
using Game;
using static Content.Palette;

namespace Content.ProvingGround;

/// <summary>A field behind the base where the engineers try things out. Each corner of it shows one ability of the framework at work.</summary>
public static class ProvingGroundScene
{
    private const string Name = "proving-ground";
    /// <summary>
    /// Width and Depth set the fence, 29.5 from the middle on each side. Row is the distance
    /// between the three rows of stations.
    /// </summary>
    private const float Width = 59, Depth = 59, Row = 18.5f;

    /// <summary>
    /// The order here is also the order of the buttons on the Switchboard. Eight of the nine places
    /// are taken; Corner fills the ninth at (17.4, -Row), so a station put there would stand in the
    /// hut.
    /// </summary>
    private static (string Name, float X, float Z, Func<Yard, Station> Build)[] Stations =>
    [
        ("plane", -17.4f, Row, PaperPlane.Build), ("mortar", 0, Row, Mortar.Build), ("buggy", 17.4f, Row, RadioBuggy.Build),
        ("shapes", -17.4f, 0, WoodenShapes.Build), ("camera", 0, 0, CircleView.Build), ("flags", 17.4f, 0, Flagpole.Build),
        ("letters", -17.4f, -Row, LetterHut.Build), ("lamps", 0, -Row, LampGate.Build),
    ];

    public static void Register()
    {
        // The empty station name stands for the whole field: it registers "proving-ground", where
        // "mortar" gives "proving-ground-mortar".
        Register("", "A field where the engineers try things out: a paper plane, a mortar, a radio buggy, sealed letters …");
        foreach (var (station, _, _, _) in Stations)
            Register(station, "");
    }

    /// <summary>One for each station, which the view opens on without a cutscene.</summary>
    private static void Register(string station, string description) =>
        Host.Scenes.Register(station == "" ? Name : $"{Name}-{station}", description, () => Build(station), SceneData.In(Name));

    /// <summary>
    /// Takes the name of the station to open with. An empty one matches no entry, so opened stays
    /// null and the Opening is added.
    /// </summary>
    private static IEnumerable<SceneObject> Build(string first)
    {
        var air = GroundEffects.Build(out var effects);
        // Seen from further away than in the base, water must leap higher.
        (effects.water!.fastest, effects.water.longestLife, effects.water.startSize) = (8, 1.2f, .34f);
        var words = Shout.Build(out var shout);
        var yard = new Yard(new Workshop(new Dress()), effects);
        // ToArray builds each station just once. Left lazy, the query would build them anew for
        // each of the loops below, and the board would hold other stations than the field.
        var stations = Stations.Select(entry =>
        {
            var station = entry.Build(yard);
            // Pitch also fills the station's lamp and sign, so it needs a station that is already
            // built.
            return (entry.Name, Station: station, Place: Pitch(yard, station, entry.X, entry.Z));
        }).ToArray();
        foreach (var (_, station, _) in stations)
            station.shout = shout;
        // Without a match the default entry comes back, and its Station is null.
        var opened = stations.FirstOrDefault(entry => entry.Name == first).Station;
        var view = DraggedView.Build(At.Origin, At.Origin, new(Width, 1, Depth), size: 20, closest: 6, widest: 40).WithCamera();
        var guide = new FieldGuide { view = view.GetBelow<DragCameraController>()!, lens = view.GetBelow<VirtualCamera>()! };
        view.Add(guide);
        var initialiser = new ProvingGroundInitialiser();
        // The LampGate needs the initialiser and all stations but itself. First throws if the
        // table has no LampGate.
        var lamps = stations.Select(entry => entry.Station).OfType<LampGate>().First();
        (lamps.initialiser, lamps.others) = (initialiser, [.. stations.Select(entry => entry.Station).Where(station => station != lamps)]);
        // The entries are made from top to bottom: Switchboard.Build must stand before "Taps",
        // which uses the board it hands out.
        SceneObject[] roots =
        [
            new("Engineers") { initialiser },
            view,
            new("Wardrobe") { new Wardrobe() },
            new("Pointer events") { new EventSystem() },
            new("Field") { new GroundCollider(), yard.Workshop.Still(Field), air, effects, words, Corner(yard) },
            new("Stations") { stations.Select(entry => entry.Place) },
            Switchboard.Build([.. stations.Select(entry => entry.Station)], opened, guide, out var board),
            new("Taps") { new FieldTaps { board = board } },
        ];
        // The board exists only now, and Opening.Build below is given these lamps, so they get it
        // first.
        lamps.board = board;
        if (opened.Live is null)
            roots = [.. roots, Opening.Build(yard, initialiser, board, lamps)];
        // Comes after all that builds with the yard, the Opening included.
        yard.Workshop.Finish();
        return roots;
    }

    /// <summary>A mown square with a signboard that says what it is and what to do.</summary>
    private static SceneObject Pitch(Yard yard, Station station, float x, float z) => new(station.Title, At.Ground(x, z))
    {
        station.Object,
        new SceneObject("Signboard", At.Point(-3.1f, 0, -9.6f))
        {
            new BoxCollider { centre = new(0, 1.4f, 1), size = new(9.2f, 2.8f, 2.2f) },
            yard.Workshop.Still("Signboard", static (spot, _) =>
            {
                foreach (var post in (ReadOnlySpan<float>)[-3.8f, 3.8f])
                    spot.At(post, 0, .8f).Box(.22f, 1.3f, .22f, DarkWood, .03f);
                spot.At(0, .3f, 0).Leaning(Yard.Slant).Box(9.2f, 3.4f, .16f, Wood, .05f);
                // Smaller than the wooden board and set before it, which leaves a rim of .15 at
                // either side.
                spot.At(0, .42f, -.09f).Leaning(Yard.Slant).Block(8.9f, 3.14f, .04f, Night);
            }),
            new SceneObject("Lamp", At.Point(4.5f, 2.8f, 2.2f)) { yard.Workshop.Moving("Round lamp", Yard.Lamp).As(out station.lamp) },
            new SceneObject("Words", new At(new Vector3(0, 1.68f, 1), Angles.Turn(Yard.Slant, 0), Vector3.One))
            {
                new Box("Title", Rect.Centre(8.4f, 1.3f, y: .9f)) { new WorldText { text = station.Title, size = 1.3f, smallest = .5f, weight = Weight.Bold, colour = Yellow, align = Align.Centre } },
                new Box("Advice", Rect.Centre(8.5f, 1.9f, y: -.62f)) { new WorldText { text = station.Advice, size = .78f, smallest = .7f, wraps = true, weight = Weight.Bold, colour = Colour.White, align = Align.Centre }.As(out station.sign) },
            },
        },
    };

    /// <summary>Where no station is, the engineers have their hut.</summary>
    private static SceneObject Corner(Yard yard) => new("Corner", At.Ground(17.4f, -Row))
    {
        yard.Toy("Field hut", At.Ground(1.4f, .6f), new(7, 4, 6), static (spot, dress) => Buildings.Hut(spot, dress, Teal)),
        yard.Toy("Barrel", At.Ground(-3.6f, 1.6f), new(1.2f, 1.6f, 1.2f), static (spot, _) => Gear.Barrel(spot, Yellow)),
        yard.Toy("Crate", At.Ground(-4.6f, 3.4f), new(1.3f), static (spot, _) => Gear.Crate(spot, Wood, 1.3f)),
        Yard.Person("Builder 2", Clips.Talk, At.Ground(-4.4f, -2.6f, 70)), Yard.Person("Builder 3", Clips.Talk, At.Ground(-2.4f, -2.4f, -80)),
    };

    /// <summary>
    /// Everything flat has its own height, which decides what covers what: grass 0, stripes .01,
    /// path .015, road .016, lawns .02, dashes .022, kerbs .03. Two at one height would flicker
    /// where they overlap.
    /// </summary>
    private static void Field(Spot spot, Dress dress)
    {
        spot.Paint(Modeller.Rectangle(400, 400), 0, dress.grass);
        // Fifteen stripes of 4 reach from -30 to 30, just past the fence at 29.5. An odd negative
        // stripe leaves -1, not 1, so the test is for 0.
        for (var stripe = -7; stripe <= 7; stripe++)
            spot.At(stripe * 4, 0).Paint(Modeller.Rectangle(4, Depth), .01f, stripe % 2 == 0 ? dress.lightGrass : dress.grass);
        // The last number for each flower bed comes from its place and differs from bed to bed,
        // from 14 for the letters to 85 for the buggy.
        foreach (var (name, x, z, _) in Stations)
        {
            var pitch = Modeller.Rounded(15.4f, 11, 2);
            spot.At(x, z).Paint(pitch, .02f, dress.deepGrass);
            spot.At(x, z).Ribbon(pitch, .16f, .03f, dress.kerb, closed: true);
            // The lamps have the gate there.
            if (name != "lamps")
                dress.FlowerBed(spot.At(x + 4.9f, z - 7.4f), 4.4f, 1.5f, (int)(x + z + 50));
        }
        float right = Width / 2, back = Depth / 2;
        Furniture.Fence(spot, dress, new(-right, -back), new(-right, back));
        Furniture.Fence(spot, dress, new(-right, back), new(right, back));
        Furniture.Fence(spot, dress, new(right, back), new(right, -back));
        // This piece and the next leave a gap from 1.6 to 8.6 for the gate. The path runs through
        // it from 2 to 8, so these numbers belong together.
        Furniture.Fence(spot, dress, new(-right, -back), new(1.6f, -back));
        Furniture.Fence(spot, dress, new(8.6f, -back), new(right, -back));
        // Reaches from z -27, inside the fence, to -44, where it ends under the road, whose near
        // edge is at -41.2.
        spot.At(5, -back - 6).Paint(Modeller.Rounded(6, 17, 1), .015f, dress.path);
        spot.At(5, -back - 14).Paint(Modeller.Rectangle(120, 4.6f), .016f, dress.road);
        spot.Dashes(new(-50, -back - 14), new(50, -back - 14), 2, 1.6f, .22f, .022f, dress.kerb);
        // The strips lie between the columns of lawns: the middle one ends at 7.7, the outer ones
        // begin at 9.7.
        foreach (var x in (ReadOnlySpan<float>)[-8.7f, 8.7f])
        {
            // The last number is 0 to 2 on the left and 3 to 5 on the right, so no two strips
            // share one.
            for (var row = -1; row <= 1; row++)
                Furniture.GreenStrip(spot.At(x, row * Row), dress, row + (x < 0 ? 1 : 4));
        }
        Woods(spot, dress, right, back);
    }

    /// <summary>All round the fence, but for the road and the way to the gate.</summary>
    private static void Woods(Spot spot, Dress dress, float right, float back)
    {
        // The fixed seed gives the same wood at each build. A draw added or taken away changes all
        // that come after it.
        var random = new Random(19);
        // A grid of 4.4 by 4.2 with up to 3 added each way looks wild, yet keeps neighbours at
        // least 1.2 apart.
        for (var x = -72f; x < 72; x += 4.4f)
        {
            for (var z = -58f; z < 62; z += 4.2f)
            {
                // The Y of this vector is the z of the field.
                var (at, kind, size) = (new Vector2(x + random.NextSingle() * 3, z + random.NextSingle() * 3), random.Next(10), .85f + random.NextSingle() * .5f);
                var isInside = MathF.Abs(at.X) < right + 2.2f && MathF.Abs(at.Y) < back + 2.2f;
                // The first half clears 5 to each side of the road's middle at z -43.5. The
                // second, which && binds together, clears x 0 to 10 for all that lies before the
                // gate.
                var isOnRoad = MathF.Abs(at.Y + back + 14) < 5 || at.Y < -back && MathF.Abs(at.X - 5) < 5;
                if (isInside || isOnRoad)
                    continue;
                var place = spot.At(at.X, 0, at.Y, 0, size);
                // Of ten kinds, three are trees, three firs, one a bush and one flowers. 8 and 9
                // plant nothing, which leaves gaps.
                if (kind < 3)
                    dress.Tree(place, kind);
                else if (kind < 6)
                    dress.Fir(place, kind);
                else if (kind == 6)
                    dress.Bush(place, kind);
                else if (kind == 7)
                    dress.Flowers(place, random.Next(5));
            }
        }
    }
}

/// <summary>What every station is built with.</summary>
public sealed record Yard(Workshop Workshop, GroundEffects Effects)
{
    /// <summary>Degrees that signs and words lean back, so that the view reads them straight on.</summary>
    public const float Slant = 42;

    /// <summary>Something of wood or steel in its own colour that moves.</summary>
    public SceneObject Thing(string name, At at, Action<Spot> shape) => new(name, at) { Workshop.Moving("Proving ground " + name, (spot, _) => shape(spot)) };

    /// <summary>Something to look at, which answers a tap.</summary>
    public SceneObject Toy(string name, At at, Vector3 size, Action<Spot, Dress> shape) => new(name, at)
    {
        Workshop.Moving("Proving ground " + name, shape), new BoxCollider { centre = new(0, size.Y / 2, 0), size = size }, new Toy(),
    };

    /// <summary>One of the people of the base, who does the same all day.</summary>
    public static SceneObject Person(string person, AnimationClip manner, At at)
    {
        // A controller with a single state, named after its clip, for those who never change what
        // they do.
        var manners = new AnimatorController(person);
        manners.State(manner.Name, manner);
        return Person(person, manners, at);
    }

    public static SceneObject Person(string person, AnimatorController manners, At at)
    {
        // Needs a Figure on the resource of that name. Only its looks are taken over into a new
        // Figure, so each person in the field has an object of their own.
        var look = Host.Resources.Get<SceneObject>($"People/{person}")!.Get<Figure>()!;
        return new(person, at)
        {
            new Animator { controller = manners }, new Figure { kind = look.kind, dress = look.dress, skin = look.skin, scale = look.scale },
            new BoxCollider { centre = new(0, 1.2f, 0), size = new(1.3f, 2.4f, 1.3f) }, new Toy(),
        };
    }

    /// <summary>
    /// White, so that the colour comes from the tint of the renderer, as with the receiver of the
    /// RadioBuggy.
    /// </summary>
    public static void Lamp(Spot spot, Dress dress) => spot.Ball(.5f, Colour.White, 10, 6);

    public static SceneObject Words(string text, Vector3 place, float width, float size) => Words(text, place, width, size, out _);

    /// <summary>
    /// Hands out the text for those who change it later; the shorter overload drops it. The box is
    /// 2.5 times as high as the letters, so two lines fit.
    /// </summary>
    public static SceneObject Words(string text, Vector3 place, float width, float size, out WorldText words) => new("Words", new At(place, Angles.Turn(Slant, 0), Vector3.One))
    {
        new Box("Text", Rect.Centre(width, size * 2.5f)) { new WorldText { text = text, size = size, smallest = .7f, wraps = true, weight = Weight.Bold, colour = Colour.White, align = Align.Centre }.As(out words) },
    };
}
