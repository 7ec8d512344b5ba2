/*
 * Lays out heroes, people, held things, clips and machines in rows on a striped floor, each
 * exhibit with its name in front. Build gathers the rows as Exhibit records, made by Person,
 * Thing, Clip and Machine, and Row spreads them over a common width. A Turntable on each exhibit
 * turns it and restarts a clip that has ended. Resources and clips are found by name, so the
 * strings here must match theirs.
 */
using System.Numerics;
using Engine;

namespace Content;

/// <summary>Everybody and everything that moves in the base, each with its name, slowly turning: heroes, people, held things, clips and machines.</summary>
public static class FiguresScene
{
    /// <summary>
    /// Rows have the same width however many exhibits they hold; RowDepth is the distance from one
    /// row to the next and also the depth of a floor stripe.
    /// </summary>
    private const float Width = 52, RowDepth = 5.9f;

    private static readonly string[] machines = ["Bus", "Ferry", "War boat", "Helicopter", "Supply crate", "Truck", "Tank", "Buggy", "Cannon"];

    public static IEnumerable<SceneObject> Build()
    {
        // The clips are cut into rows of at most 17, so the number of rows grows with the number
        // of clips.
        Exhibit[][] rows =
        [
            [.. Heroes.All.Select(hero => Person($"Hero {hero.Name}", hero.Kind.Name))],
            [.. Numbered("Soldier", PeopleBook.Soldiers), .. Numbered("Special forces", PeopleBook.SpecialForces), .. Numbered("Builder", PeopleBook.Builders), Person("Instructor"), Person("Visitor")],
            [.. Numbered("Civilian", PeopleBook.Civilians), .. HeldThings.All.Select(Thing)],
            .. Clips.All.Chunk(17).Select(clips => clips.Select(Clip).ToArray()),
            [.. machines.Select(Machine)],
        ];
        // The rows are centred on the origin, the first one farthest back: with seven rows they
        // stand from z = 3 * 5.9 = 17.7 down to -17.7.
        return
        [
            DraggedView.Build(At.Ground(0, 2.6f), At.Origin, new(60, 1, 46), size: 15.2f, closest: 2, widest: 18).WithCamera(),
            new("Wardrobe") { new Wardrobe() },
            new("Floor") { new GroundCollider(), new MeshRenderer { mesh = HeldThings.Make(Floor) } },
            new("Exhibits") { rows.Select((row, i) => Row(row, (rows.Length / 2f - i - .5f) * RowDepth)) },
        ];
    }

    /// <param name="Back">What is long or lies on the ground stands farther behind its name, or would turn over it.</param>
    private sealed record Exhibit(string Name, SceneObject Thing, float Back = 0);

    private static void Floor(Spot spot)
    {
        spot.Paint(Modeller.Rectangle(300, 300), 0, Colour.Hex("F5DFB2"));
        // Stripes under every other row: 0, 2, 4 and 6. The 3 is the middle of seven rows, so with
        // another number of rows the stripes no longer lie under the exhibits and this loop has to
        // follow.
        for (var row = 0; row < 7; row += 2)
            spot.At(0, (3 - row) * RowDepth - .25f).Paint(Modeller.Rounded(Width + 4, RowDepth, 1), .02f, Colour.Hex("F0D5A0"));
    }

    private static SceneObject Row(Exhibit[] exhibits, float z)
    {
        // Fewer exhibits stand farther apart. Four of them get 13 each and stand at x = -19.5,
        // -6.5, 6.5 and 19.5.
        var step = Width / exhibits.Length;
        var words = new Box("Names", Rect.Centre(Width, 1)) { new Canvas { mode = CanvasMode.World } };
        // The names share one world canvas per row, tilted and set in front of the exhibits. They
        // are not children of the exhibits, so they do not turn with them.
        var row = new SceneObject("Row", At.Ground(0, z)) { new SceneObject("Words", new At(new Vector3(0, .05f, -1.75f), Angles.Turn(42, 0), Vector3.One)) { words } };
        for (var i = 0; i < exhibits.Length; i++)
        {
            var x = (i + .5f) * step - Width / 2;
            row.Add(new SceneObject(exhibits[i].Name, At.Ground(x, exhibits[i].Back, 150)) { exhibits[i].Thing, new Turntable() });
            words.Add(new Box("Name", Rect.Centre(step - .5f, .6f, x)) { new Label { text = exhibits[i].Name, size = .42f, smallest = .2f, weight = Weight.Medium, colour = Palette.Night, align = Align.Centre } });
        }
        return row;
    }

    /// <summary>
    /// Counts from 1, as the resource names do: Soldier 1, Soldier 2 and so on.
    /// </summary>
    private static IEnumerable<Exhibit> Numbered(string name, int count) => Enumerable.Range(1, count).Select(number => Person($"{name} {number}"));

    /// <summary>
    /// The path finds the resource and also serves as the label unless a name is given, as for
    /// heroes, who are labelled with their kind.
    /// </summary>
    private static Exhibit Person(string path, string? name = null) => new(name ?? path, Host.Resources.Get<SceneObject>($"People/{path}")!.CopyDormant());

    private static Exhibit Thing(HeldThing thing) => new(thing.Name, new SceneObject(thing.Name, At.Point(0, 1, 0, scale: 1.8f)) { new MeshRenderer { mesh = thing.Mesh, moves = true } });

    private static Exhibit Clip(AnimationClip clip)
    {
        var figure = new Figure { lift = Clips.IsInTheAir(clip) ? .35f : 0 };
        if (ThingFor(clip) is { } thing)
            thing.GiveTo(figure);
        // Clips in which the figure lies flat stand one unit farther back, to keep clear of the
        // name while turning.
        return new(clip.Name, new SceneObject(clip.Name) { figure, new ClipPlayer { clips = [clip] } }, clip.Name is "Push-up" or "Swim" or "Crawl" ? 1 : 0);
    }

    /// <summary>
    /// Gives the figure what the movement is made for. A clip that is not listed plays with empty
    /// hands.
    /// </summary>
    private static HeldThing? ThingFor(AnimationClip clip) => clip.Name switch
    {
        "Weapon up" or "Hold the aim" or "Fire" or "Weapon down" or "Ready" or "Patrol" or "Shoot" => HeldThings.Rifle,
        "Throw" => HeldThings.Grenade,
        "Hammer" => HeldThings.Hammer,
        "Saw" => HeldThings.Saw,
        "Creep" or "Cower" => HeldThings.Mask,
        "Trudge" or "Pant" => HeldThings.Pack,
        _ => null,
    };

    private static Exhibit Machine(string name)
    {
        var machine = Host.Resources.Get<SceneObject>($"Machines/{name}")!.CopyDormant();
        // Machines are much larger than people, so each kind is scaled down to fit its place in
        // the row.
        machine.Transform.LocalScale = new Vector3(name is "Tank" or "Buggy" or "Cannon" ? .62f : name is "Ferry" or "War boat" ? .27f : .33f);
        return new(name, machine, name == "Supply crate" ? .3f : .9f);
    }
}

/// <summary>Turns what stands on it once in half a minute, and plays short clips again and again.</summary>
public sealed class Turntable : Component
{
    private const float DegreesPerSecond = 12, Pause = .8f;

    private ClipPlayer? player;
    private float yaw, rest;

    protected override void StartHook()
    {
        player = Object.GetBelow<ClipPlayer>();
        // Goes on from the angle that the row gave the exhibit, instead of jumping to 0.
        yaw = Transform.LocalEulerAngles.Y;
    }

    protected override void FrameHook()
    {
        var seconds = (float)Host.Clock.Delta;
        yaw = (yaw + DegreesPerSecond * seconds) % 360;
        Transform.LocalEulerAngles = new Vector3(0, yaw, 0);
        // Exhibits without a clip player only turn. While a clip is playing no rest is counted, so
        // the pause starts at its end.
        if (player.Live is not { } clip || clip.IsPlaying)
            return;
        rest += seconds;
        if (rest < Pause)
            return;
        // Cleared before playing, so that the next pause has its full length again.
        rest = 0;
        clip.Play();
    }
}
