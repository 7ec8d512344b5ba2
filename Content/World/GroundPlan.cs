using System.Numerics;

namespace Content;

/// <summary>A named spot on the ground. Yaw says where somebody standing there looks: 0 is +z, 90 is +x.</summary>
public readonly record struct Place(string Name, float X, float Z, float Yaw = 0)
{
    public Vector3 Position => new(X, 0, Z);

    public override string ToString() => $"'{Name}' at ({X}, {Z})";
}

/// <summary>A named box on the ground, free of obstacles.</summary>
public readonly record struct Field(string Name, float Left, float Front, float Right, float Back)
{
    public Vector3 Centre => new((Left + Right) / 2, 0, (Front + Back) / 2);
    public float Width => Right - Left;
    public float Depth => Back - Front;

    public override string ToString() => $"'{Name}' from ({Left}, {Front}) to ({Right}, {Back})";
}

/// <summary>
/// Where everything is. Scenery, walkers and game logic take their places from here,
/// so that a stone moved in this file moves for all of them.
/// </summary>
public sealed class GroundPlan
{
    public const float RoadZ = -40;
    public const float RoadWidth = 7.2f;
    public const float BusStopX = -30;
    public const int Lanes = 10;
    public const int LanePlaces = 8;
    public const float BoothZ = -24;
    public const float LotWidth = 20.6f;
    public const float LotDepth = 12.6f;
    public const int LotQueuePlaces = 8;
    public const float Spacing = 1.5f;
    public const int Jetties = Game.WarBoatsController.Jetties;
    public const float QuayEdge = 63;
    public const int Heroes = 13;
    public const int Statues = 11;

    /// <summary>The names of the sixteen lots in the order of their rows, nearest to the gates first.</summary>
    public static readonly IReadOnlyList<string> Lots = [.. TrainingLots.All.Select(static lot => lot.Name)];

    /// <summary>The base by the sea. Other worlds wear another dress over the same plan.</summary>
    public static GroundPlan Base { get; } = new(BasePlaces(), BaseFields());

    private readonly Dictionary<string, Place> places = [];
    private readonly Dictionary<string, Field> fields = [];

    public GroundPlan(IEnumerable<Place> places, IEnumerable<Field> fields)
    {
        foreach (var place in places)
        {
            if (!this.places.TryAdd(place.Name, place))
                throw new ArgumentException($"Two places of the ground plan have one name: {this.places[place.Name]} and {place}. Rename one.");
        }
        foreach (var field in fields)
        {
            if (this.places.TryGetValue(field.Name, out var place))
                throw new ArgumentException($"A place and a field of the ground plan have one name: {place} and {field}. Rename one.");
            if (!this.fields.TryAdd(field.Name, field))
                throw new ArgumentException($"Two fields of the ground plan have one name: {this.fields[field.Name]} and {field}. Rename one.");
        }
    }

    public IReadOnlyCollection<Place> Places => places.Values;

    public IReadOnlyCollection<Field> Fields => fields.Values;

    public Place this[string name] => places.TryGetValue(name, out var place) ? place
        : throw new KeyNotFoundException($"The ground plan has no place '{name}'. GroundPlan.cs lists them all.");

    public Field Field(string name) => fields.TryGetValue(name, out var field) ? field
        : throw new KeyNotFoundException($"The ground plan has no field '{name}'. GroundPlan.cs lists them all.");

    /// <summary>All places whose names are this one and a number, in order: "Gate 3/Place" gives the eight places of that lane.</summary>
    public IEnumerable<Place> Row(string name)
    {
        for (var number = 1; places.TryGetValue($"{name} {number}", out var place); number++)
            yield return place;
    }

    private static IEnumerable<Place> BasePlaces()
    {
        // The road runs along z = -40; the bus never turns. Both ends lie deep inside a tunnel.
        yield return new("Road/Start", -70, RoadZ, 90);
        yield return new("Road/Stop", BusStopX, RoadZ, 90);
        yield return new("Road/End", 52, RoadZ, 90);
        yield return new("Bus shelter", BusStopX, -46.6f);
        for (var i = 0; i < 6; i++)
            yield return new($"Getting off {i + 1}", -34 + i * 1.6f, -37.2f);

        for (var lane = 0; lane < Lanes; lane++)
        {
            var x = -36 + 3.5f * lane;
            yield return new($"Gate {lane + 1}", x, BoothZ);
            for (var i = 0; i < LanePlaces; i++)
                yield return new($"Gate {lane + 1}/Place {i + 1}", x, BoothZ - 1.2f - i * Spacing);
        }

        for (var lot = 0; lot < Lots.Count; lot++)
        {
            float x = -36 + lot % 4 * 24, z = -4 + lot / 4 * 18;
            yield return new(Lots[lot], x, z);
            yield return new($"{Lots[lot]}/Exit", x + 9, z - 7, 90);
            for (var i = 0; i < LotQueuePlaces; i++)
                yield return new($"{Lots[lot]}/Queue {i + 1}", x - 6 + i * Spacing, z - 7.5f, -90);
        }

        yield return new("Management", -59, -8, 90);
        yield return new("War office", -59, 14, 90);
        yield return new("Special forces", -59, 36, 90);
        yield return new("Clothes line", -60.2f, -16.7f);
        yield return new("Helicopter pad", 40, -18.5f);

        yield return new("Parade ground", 55, 25);
        yield return new("Parade ground/Gathering", 55, 22);
        for (var i = 0; i < 15; i++)
            yield return new($"Parade ground/Place {i + 1}", 55 + (i % 5 - 2) * Spacing, 25 + (1 - i / 5) * Spacing);
        yield return new("March/Start", 55, 25);
        yield return new("March/Tunnel", 55, 78);
        yield return new("March/End", 55, 92);

        for (var jetty = 0; jetty < Jetties; jetty++)
        {
            var z = 24 + jetty * 10;
            yield return new($"Jetty {jetty + 1}", QuayEdge, z, 90);
            yield return new($"Jetty {jetty + 1}/Boarding", 66, z, 90);
            yield return new($"Jetty {jetty + 1}/Boat", 73, z + 4.6f, 90);
        }
        yield return new("Harbour house", 65, 66.5f);

        yield return new("Ferry/Landing", 57.5f, -31, 90);
        yield return new("Ferry/Sea", 240, -31, 90);
        for (var i = 0; i < 6; i++)
            yield return new($"Ferry/Getting off {i + 1}", 50 - i % 3 * Spacing, -31.7f + i / 3 * Spacing, -90);

        // Beside the ways, never on them, all within the view at home and with their faces to it.
        (float X, float Z, float Yaw)[] heroes =
        [
            (-50.6f, -11, 210), (-37.8f, -16.6f, 215), (2.2f, -17.4f, 210), (-48.2f, 3.5f, 200), (-48.2f, 22.5f, 200),
            (8, -15.2f, 215), (19, -15.2f, 215), (5.5f, -28.5f, 215), (-48.2f, 41, 200), (-51, -17, 210),
            (28.5f, -15.2f, 215), (48.4f, -8, 225), (47.6f, 6.4f, 225),
        ];
        for (var i = 0; i < heroes.Length; i++)
            yield return new($"Hero {i + 1}", heroes[i].X, heroes[i].Z, heroes[i].Yaw);

        for (var i = 0; i < Statues; i++)
            yield return new($"Statue {i + 1}", -41 + i * 3.4f, 63.5f + i % 2 * 2.6f, 180);

        // Where people without a place walk off: on the pavements inside the tunnels, out of everybody's sight.
        yield return new("Turning away 1", -70, -37, -90);
        yield return new("Turning away 2", 52, -37, 90);
        yield return new("Turning away 3", 51.8f, 90);
    }

    private static IEnumerable<Field> BaseFields()
    {
        yield return new("Crate", -30, -20, 0, -13);
        yield return new("Parade ground/Block", 49, 21, 61, 29);
        for (var row = 0; row < 4; row++)
        {
            var z = -4 + row * 18;
            // The first has heroes along its side.
            yield return new($"Avenue {row + 1}", -46, z - (row == 0 ? 9.9f : 11.4f), 46, z - 8.4f);
        }
        yield return new("Gate yard", -36, -21.5f, .8f, -13);
        yield return new("Quay", 58, 18, 59.4f, 55);
    }
}
