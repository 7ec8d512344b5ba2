/*
 * Runs the last station, which watches the seven others and opens a gate when all of them are
 * done. StartHook makes a controller group and registers one report per station; the frame hook
 * looks at each report, and the group calls OpenGate when it is complete. The order of
 * registration is the index shared by reports, lamps, names, posts and pops. The parade isn't let
 * in by the gate itself but by the first frame after it in which this station is open on the
 * switchboard. GetReady closes the gate and resets the group for another round.
 */
using System.Numerics;
using Engine;
using Halvik.Gui;
using Halvik.HostWrapper;
using Halvik.Pattern;

namespace Content.ProvingGround;

/// <summary>Each lamp waits until one of the other stations is solved and works. Then the gate opens for those who wait behind it.</summary>
public sealed class LampGate : Station
{
    /// <summary>
    /// Must equal the number of Register calls in StartHook, since the frame hook reads that many
    /// reports.
    /// </summary>
    private const int Lamps = 7;
    private const string Open = "Open", Close = "Close";

    /// <summary>The bar goes up for somebody and comes down behind him.</summary>
    public const string LetThrough = "Let through";

    private static readonly Vector3 up = new(0, 0, 78);

    [Needed] public MeshRenderer[] lamps = [];
    [Needed] public WorldText[] names = [];
    [Needed] public SceneObject[] posts = [];
    [Needed] public Parade parade = null!;
    [Needed] public Switchboard board = null!;
    [Needed] public SceneObject person = null!;
    [Needed] public Station[] others = [];
    [Needed] public ProvingGroundInitialiser initialiser = null!;

    /// <summary>Raises and lowers the bar.</summary>
    [Needed] public ClipPlayer bar = null!;

    private readonly List<StationReport> reports = [];
    /// <summary>
    /// 1 while a lamp is dark, and fading towards 0 once its station is done.
    /// </summary>
    private readonly float[] pops = new float[Lamps];
    private ControllerGroup? group;
    /// <summary>
    /// The count that the signs show. No count is -1, so the first frame paints all lamps, even
    /// when nothing is solved.
    /// </summary>
    private int ready = -1;
    /// <summary>
    /// Set by OpenGate and cleared when the parade is let in or everybody begins anew.
    /// </summary>
    private bool paradeWaits;

    public override string Title => "Lamps";
    public override string Advice => "Solve all seven, and the gate opens.";

    public override string Lesson => "Thank you for the visit!";

    public override bool IsReady => group.Live is { allControllersInitialised: true };

    public Animator Guard => person.GetBelow<Animator>()!;

    public static LampGate Build(Yard yard)
    {
        var lamps = Enumerable.Range(0, Lamps).Select(_ => yard.Workshop.Moving("Round lamp", Yard.Lamp)).ToArray();
        var names = new WorldText[Lamps];
        // The ToArray at its end runs this once for each lamp, which also fills names for the
        // station below.
        var posts = lamps.Select((lamp, i) => new SceneObject($"Lamp {i}", At.Point(i * 2.1f - 6.3f, 0, 3.4f))
            {
                new BoxCollider { centre = new(0, 1.5f, 0), size = new(1.7f, 3, .9f) },
                yard.Workshop.Moving("Lamp post", static (spot, _) => spot.Box(.24f, 2.1f, .24f, Palette.DarkSteel, .03f)),
                new SceneObject("Light", At.Point(0, 2.4f, 0)) { lamp },
                Yard.Words("", new(0, .4f, -1), 2, .46f, out names[i]),
            }).ToArray();
        var place = new SceneObject("Lamp station")
        {
            posts, Parade.Build(yard, At.Ground(5, -13.6f), out var parade),
            yard.Thing("Gate post", At.Point(2, 0, -11), static spot => spot.Box(.8f, 1.5f, .8f, Palette.Stone)),
            yard.Thing("Gate bar", At.Point(2, 1.15f, -11), static spot =>
            {
                for (var i = 0; i < 6; i++)
                    spot.At(.5f + i, -.12f, 0).Block(1, .24f, .24f, i % 2 == 0 ? Palette.Red : Palette.Cream);
            }).As(out var gate),
            new SceneObject("Guard", At.Point(9.4f, 0, -11.6f, 180)) { new BoxCollider { centre = new(0, 1.3f, 0), size = new(1.4f, 2.6f, 1.4f) }, new Toy(), Host.Resources.Get<SceneObject>("People/Instructor")!.CopyDormant() }.As(out var person),
        };
        // In each clip a pair gives a time and the bar's turn. LetThrough is up after .8 s, stays
        // so until 2.2 s and is down again at 3 s, so unlike the other two it ends where it began.
        var bar = new ClipPlayer
        {
            playsAutomatically = false,
            clips =
            [
                new AnimationClip(Open, .9f, loops: false).Turn("", (0, default), (.9f, up)),
                new AnimationClip(Close, .9f, loops: false).Turn("", (0, up), (.9f, default)),
                new AnimationClip(LetThrough, 3, loops: false).Turn("", (0, default), (.8f, up), (2.2f, up), (3, default)),
            ],
        };
        gate.Add(bar);
        var station = new LampGate { lamps = lamps, names = names, posts = posts, bar = bar, person = person, parade = parade };
        place.Add(station);
        return station;
    }

    /// <summary>Everybody begins anew.</summary>
    public override void GetReady()
    {
        // Asked before the group is reset, which would make it false. Only an open bar is closed;
        // on the call from StartHook the gate is still shut, and nothing plays.
        if (IsReady)
            bar.Play(Close);
        parade.SendBack();
        paradeWaits = IsSolved = false;
        group.Live?.Reset();
    }

    public override void AddSwitches(Switchboard board)
    {
        if (IsReady)
            GuiElementButton.Create(board.Switches, "Begin anew", GetReady);
    }

    /// <summary>A lamp leads to its station.</summary>
    public override void IsTapped(SceneObject thing, Vector3 place)
    {
        // Anything but a lamp post gives -1, so a tap on the guard or the ground opens nothing.
        var index = Array.IndexOf(posts, thing);
        if (index >= 0)
            board.Show(reports[index].Station);
    }

    protected override void StartHook()
    {
        // The group comes first, as Register puts each report into it, and GetReady comes last, as
        // it resets what has been registered.
        group = ControllerGroup.Create(OpenGate);
        Register<PaperPlane>();
        Register<Mortar>();
        Register<RadioBuggy>();
        Register<WoodenShapes>();
        Register<CircleView>();
        Register<Flagpole>();
        Register<LetterHut>();
        GetReady();
    }

    protected override void FrameHook()
    {
        // They wait until somebody looks.
        if (paradeWaits && board.Open == this)
        {
            (paradeWaits, IsSolved) = (false, true);
            // Reached only once per opening, because the flag was cleared just before.
            parade.LetIn();
        }
        var count = 0;
        for (var i = 0; i < Lamps; i++)
        {
            // Taken before Look, so a change that Look makes would count from the next frame on.
            var isReady = reports[i].isInitialised;
            reports[i].Look();
            count += isReady ? 1 : 0;
            // A lamp swells for a moment when it turns green.
            if (isReady && pops[i] == 1)
                parade.celebration.Cheer(reports[i].Station.Transform.Position);
            // A dark lamp is held at exactly 1, so the test for 1 above is true in the frame in
            // which it turns green, and the cheer sounds then. Afterwards the value shrinks by the
            // same share per second at any frame rate: the lamp starts near 1.8 times its size,
            // and after .5 s only 5 percent of the swelling is left.
            pops[i] = isReady ? pops[i] * MathF.Exp(-6 * (float)Host.Clock.Delta) : 1;
            lamps[i].Transform.LocalScale = new(isReady ? 1 + pops[i] * .8f : 1);
        }
        // Signs, tints and the board's message are written only when the count has changed.
        if (count == ready)
            return;
        ready = count;
        for (var i = 0; i < Lamps; i++)
            lamps[i].tint = Mark(reports[i].Station, reports[i].isInitialised);
        // The gate's own station is marked by the same rule, but only when all lamps are green.
        Mark(this, count == Lamps);
        board.Tell(count == Lamps ? "All seven solved!" : $"Solved: {count} of {Lamps}");
    }

    /// <returns>The colour of its lamp.</returns>
    private static Colour Mark(Station station, bool isSolved)
    {
        // Besides giving back the colour, it changes the sign and the lamp at the station itself,
        // so both places agree.
        station.sign.text = isSolved ? "Solved! " + station.Lesson : station.Advice;
        return station.lamp.tint = isSolved ? Colours.Buy.Times(1.3f) : Palette.Red;
    }

    protected override void DestroyHook() => group.Live?.Dispose();

    /// <summary>
    /// Needs a station of this type among the others, as First throws without one.
    /// </summary>
    private void Register<TStation>() where TStation : Station
    {
        var report = BaseNotificationObject.Create<StationReport<TStation>>(initialiser);
        report.Station = others.OfType<TStation>().First();
        // The count is the index this report is about to get, so the name has to be set before the
        // report is added.
        names[reports.Count].text = report.Station.Title;
        reports.Add(report);
        group!.RegisterController(report);
    }

    private void OpenGate()
    {
        paradeWaits = true;
        // Makes AddSwitches run again, which offers the button to begin anew once IsReady holds.
        board.Renew();
        bar.Play(Open);
        Guard.SetTrigger(PersonAnimator.Salute);
        Host.Audio.Play("gate", SoundGroups.Effects, position: bar.Transform.Position);
        Host.Audio.Play("whistle-1", SoundGroups.Effects, position: bar.Transform.Position);
    }
}
