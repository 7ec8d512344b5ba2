/*
 * Shows on a board under the game what three receivers hear, and lets the player change consent
 * and the publisher's answer. Toggle builds the whole tree or destroys it. ReportsBoard subscribes
 * to the receivers at its start, turns their reports into entries for its three columns, and lets
 * go of them when destroyed. Twice a second it reads the game's consent again and renews the texts
 * and counts. BoardTabs places the columns side by side or one at a time, and sets the share of
 * the window that GamePart leaves to the board.
 */
using System.Globalization;
using Engine;
using Game.Services;
using Halvik;
using Template;
using static Content.Shapes;

namespace Content.Reports;

/// <summary>What the game tells, to whom, and the switches that change it. It stays through restarts.</summary>
public sealed class ReportsBoard : Component
{
    private const float WidePart = .43f, TallPart = .48f;
    private const string Link = "://gift?from=friend";

    /// <summary>
    /// ChangeAnswer walks through these in order and starts over. Index 0 is where the board
    /// starts, and the only one that gives the chip its open colour.
    /// </summary>
    private static readonly (string Words, Outcome Answer)[] answers =
        [("accepts", Outcome.Succeed), ("refuses", Outcome.Cancel), ("fails", Outcome.Fail), ("is silent", Outcome.Never)];

    [Needed] public BoardColumn events = null!, attribution = null!, bags = null!;
    [Needed] public Label eventCount = null!, attributionCount = null!, bagCount = null!;
    [Needed] public Label consent = null!, service = null!, whereTo = null!;
    [Needed] public Picture consentChip = null!, serviceChip = null!;
    [Needed] public BagsAtHome home = null!;

    private double sinceLook;
    /// <summary>
    /// An index into answers. It belongs to this board, so a newly opened board begins at 0 again.
    /// </summary>
    private int answer;
    /// <summary>
    /// Null until a live game has been found and its consent read. Until then the switch says
    /// "starting" and a press on it does nothing.
    /// </summary>
    private bool? mayTell;

    private static Outside World => Outside.Here;
    private static BasicTemplateGameManager? Game => Play.Here.HasBegun ? Host.Scenes.Find<BasicTemplateGameManager>() : null;

    /// <summary>Opens the board below whatever plays, or takes it away.</summary>
    public static void Toggle()
    {
        // Only a live board counts as open, so one that is already destroyed does not stop a new
        // one from being built.
        if (Host.Scenes.Find<ReportsBoard>().Live is { } open)
            open.Object.Destroy();
        else
            Host.Scenes.Persistent.Place(Build());
    }

    private static SceneObject Build()
    {
        // Made before the tree, because the builders below write their labels and columns straight
        // into its fields and the switches bind to its methods. The initialiser runs from top to
        // bottom, so the columns must be built before BoardTabs and BagsAtHome, which read them.
        var board = new ReportsBoard();
        var canvas = new Canvas { order = 1010 };
        var part = new GamePart { board = canvas, boardPart = WidePart };
        return new Box("Reports board")
        {
            canvas, new WindowScaler(), new CanvasRayCaster(), part,
            new Box("Board", new Rect(default, new(1, WidePart), new(.5f, 0), default, default))
            {
                new Picture { colour = Colours.Hud.Inkier(.35f) },
                new Box("Line", Rect.Top(4)) { new Picture { colour = Colours.Ink, takesPointers = false } },
                new Seat("Switches", Rect.Top(44, 12, 10), Rect.Top(96, 8, 10))
                {
                    new GridGroup { spacing = new(8, 6) }.As(out var grid),
                    new GridForWindow { grid = grid, wide = new(244.8f, 42), tall = new(169, 42), wideColumns = 5, tallColumns = 3 },
                    Switch("Reports", board.ChangeConsent, out board.consent, out board.consentChip), Switch("Service", board.ChangeAnswer, out board.service, out board.serviceChip),
                    Switch("Away for 2 minutes", static () => Host.Sleep(120), out _, out _), Switch("Damage a bag", BagsAtHome.Damage, out _, out _), Switch("Open a link", OpenLink, out _, out _),
                },
                new Seat("Where to", Rect.Bottom(26, 5, 20), Rect.Bottom(26, 5, 14)) { Text("", Rect.Fill(), out board.whereTo, 18, Colour.White, Align.Centre, Weight.Medium) },
                new Seat("Columns", Rect.Fill(12, 62, 12, 34), Rect.Fill(8, 114, 8, 34))
                {
                    Heading(0, "hammer", "Makers", "hear what you do", out board.eventCount, out var first), Heading(1, "target", "Advertisers", "hear who pays off", out board.attributionCount, out var second),
                    Heading(2, "mail", "Publisher", "gets mail bags", out board.bagCount, out var third),
                    BoardColumn.Build("Events", "Build something, and it stands here.", Column(0), out board.events),
                    BoardColumn.Build("Attribution", "Open a new area, watch a video or buy gems.", Column(1), out board.attribution),
                    BoardColumn.Build("Bags", ServiceAddresses.Here.Events is null ? "The first bag is on its way. Press it to look inside." : "Bags stand here until they go out.", Column(2), out board.bags),
                    new BoardTabs { columns = [board.events.list, board.attribution.list, board.bags.list], headings = [first, second, third], part = part, wide = WidePart, tall = TallPart },
                },
            },
            new BagsAtHome { column = board.bags }.As(out board.home),
            board,
        };
    }

    protected override void StartHook()
    {
        World.Events.Remembers = true;
        // These three are undone in DestroyHook. A handler added here must be taken off there, or
        // the receiver would go on calling a board that is gone.
        World.Firebase.HasReceived += ShowEvent;
        World.Attribution.HasReceived += ShowAttribution;
        World.Events.HasReceived += ShowBag;
        // Shown at once, as the first regular look comes only after half a second.
        ShowSwitches();
    }

    protected override void DestroyHook()
    {
        World.Firebase.HasReceived -= ShowEvent;
        World.Attribution.HasReceived -= ShowAttribution;
        World.Events.HasReceived -= ShowBag;
    }

    protected override void FrameHook()
    {
        // Unscaled time, so the board keeps looking when the game's time is slowed or stopped.
        sinceLook += Host.Clock.UnscaledDelta;
        if (sinceLook < .5)
            return;
        sinceLook = 0;
        ShowSwitches();
        eventCount.text = $"{events.Count}";
        attributionCount.text = $"{attribution.Count}";
        // Three bags told and two still waiting read "3 + 2".
        bagCount.text = home.Waiting > 0 ? $"{bags.Count} + {home.Waiting}" : $"{bags.Count}";
    }

    // ---- What was told. Some of it comes from other threads ----

    private void ShowEvent(ReportedEvent told) => events.Add(EventWords.Entry(told.Name, told.Time, [.. told.Parameters.Select(one =>
        (one.Name, one.Value is double number ? number.ToString("0.##", CultureInfo.InvariantCulture) : FormattableString.Invariant($"{one.Value}")))]));

    /// <summary>
    /// Posted to the main thread, since adding to a column changes what is on screen. The entry is
    /// built there too.
    /// </summary>
    private void ShowAttribution(AttributionReport told) => Host.MainThread.Post(() => attribution.Add(EventWords.Entry(told.Name, told.Time, told.Details)));

    private void ShowBag(ReceivedBag bag) => Host.MainThread.Post(() => bags.Add(BagContents.Entry(bag)));

    // ---- The switches ----

    private void ShowSwitches()
    {
        // Where the rules do not apply, the answer counts as yes. Without a live game the last
        // known answer stays, so a restart does not bring back "starting".
        if (Game.Live is { } game)
            Hear(!game.GdprApplicable || game.AcceptedGdprAnalytics);
        consent.text = mayTell switch { null => "Reports: starting", true => "Reports: allowed", _ => "Reports: refused" };
        service.text = "Publisher " + answers[answer].Words;
        // An unknown answer gets the same colour as yes; only a plain refusal looks closed.
        consentChip.colour = Ground(mayTell != false);
        serviceChip.colour = Ground(answer == 0);
        var outside = ServiceAddresses.Here.Events;
        // Refusal is tested first and hides the other two texts, whether or not an address is set.
        // The colour below follows the same order, so change both together.
        whereTo.text = mayTell == false ? "You refuse. Nobody hears anything."
            : outside is null ? "The game plays all three itself. Nothing leaves this computer."
            : $"Mail bags go out to {new Uri(outside).Host}.";
        whereTo.colour = mayTell == false ? Colours.Stop.Lighter(.5f) : outside is null ? Colours.Buy.Lighter(.5f) : Colours.Gold;

        static Colour Ground(bool isOpen) => (isOpen ? Colours.Buy : Colours.Stop).Lighter(.6f);
    }

    /// <summary>The same answer as in the settings. Here it counts in every country.</summary>
    private void ChangeConsent()
    {
        // Both are needed: a game to tell, and a known answer to turn round.
        if (Game.Live is not { } game || mayTell is not { } before)
            return;
        // First, so that what two receivers then hear at once stands above this line.
        Hear(!before);
        // ShowSwitches reads yes wherever GdprApplicable is false, so a refusal made here lasts on
        // the board only while the game says that the rules apply.
        Locale.AsksEverybody = true;
        game.AcceptedGdprAnalytics = !before;
        game.UpdateGdpr();
        ShowSwitches();
    }

    /// <summary>The player's answer, from here or from the game's own settings.</summary>
    private void Hear(bool answer)
    {
        // ShowSwitches calls this twice a second. Without this return the columns would fill up
        // with the same mark.
        if (answer == mayTell)
            return;
        // Must be read before mayTell is overwritten. The first answer only sets the colours, as
        // nothing has changed yet that a mark could tell.
        var isNew = mayTell is not null;
        // The bags at home follow the same answer, so the two are set together.
        mayTell = home.mayLeave = answer;
        foreach (var column in (BoardColumn[])[events, attribution, bags])
        {
            column.ground.colour = answer ? Colours.Cream : Colours.Cream.Inkier(.22f);
            if (isNew)
                column.Mark(!answer ? "You said no. They hear nothing more." : column == bags ? "You said yes. New bags go out." : "You said yes. They hear what they missed, too.");
        }
    }

    private void ChangeAnswer()
    {
        // From the last, index 3, it goes back to 0.
        answer = (answer + 1) % answers.Length;
        World.Events.Upload.Default = answers[answer].Answer;
        ShowSwitches();
    }

    private static void OpenLink() => World.Attribution.Push(RuntimeConfiguration.GetInstance()!.DeepLinkScheme + Link, "hello");

    // ---- Its parts ----

    private static Box Switch(string text, Action pressed, out Label words, out Picture ground)
    {
        // The chip's words and ground go back to the caller, which renews them later. Callers with
        // a fixed label discard both.
        var chip = new Box(text) { new Picture { sprite = "chip", colour = Colour.White }.As(out ground), Text(text, Rect.Fill(6, 0, 6, 0), out words, 18, align: Align.Centre), new PressButton().As(out var press) };
        press.Clicked += pressed;
        return chip;
    }

    /// <summary>
    /// Each heading takes a third of the width: column 1 runs from 1/3 to 2/3. Dividing by 3f
    /// matters, as whole numbers would give 0 for both 0 / 3 and 1 / 3.
    /// </summary>
    private static Box Heading(int column, string icon, string title, string hears, out Label count, out PressButton press) =>
        new("To " + title, new Rect(new(column / 3f, 1), new((column + 1) / 3f, 1), new(.5f, 1), default, new(-8, 30)))
        {
            // Also the button's target, through which BoardTabs switches it on to mark the chosen
            // column in a narrow window.
            new Picture { sprite = "round-8", colour = Colours.Cream.WithAlpha(.25f) }.As(out var chosen),
            Icon(icon, Rect.Left(4, 26, 26)),
            new Box("Words", Rect.Fill(36, 0, 40, 0))
            {
                new HorizontalGroup { spacing = 8, controlsWidth = true, align = Align.Left },
                Text(title, Rect.Left(0, 100, 30), 20, Colour.White), Text(hears, Rect.Left(0, 100, 30), out var about, 18, Colours.Off, weight: Weight.Medium),
            },
            Text("", Rect.Fill(0, 0, 8, 0), out count, 18, Colours.Gold, Align.Right),
            new ShortHeading { about = about },
            new PressButton { target = chosen }.As(out press),
        };

    /// <summary>
    /// Leaves 34 free at the top for the headings, which are 30 high: the box is 34 lower than its
    /// parent, and moving it down by half of that keeps its lower edge in place. BoardTabs.Choose
    /// uses the same numbers for a wide window.
    /// </summary>
    private static Rect Column(int column) => new(new(column / 3f, 0), new((column + 1) / 3f, 1), new(.5f), new(0, -17), new(-8, -34));
}

/// <summary>Three columns beside each other, or one at a time in a narrow window, where their headings choose it.</summary>
public sealed class BoardTabs : ForWindow
{
    /// <summary>
    /// Runs parallel to headings: the same index means the same column, and Choose relies on equal
    /// lengths.
    /// </summary>
    [Needed] public RecyclingList[] columns = null!;
    [Needed] public PressButton[] headings = null!;
    [Needed] public GamePart part = null!;
    public float wide, tall;

    /// <summary>
    /// Kept while the window is wide too, so narrowing it again shows the column chosen last.
    /// </summary>
    private int chosen;
    private bool isWide = true;

    protected override void StartHook()
    {
        for (var i = 0; i < headings.Length; i++)
        {
            // A copy for each round. If the handlers caught i itself, all would see its final
            // value, 3, and no column would match in a narrow window.
            var column = i;
            headings[i].Clicked += () => Choose(column);
        }
    }

    protected override void Fit(bool isWide)
    {
        this.isWide = isWide;
        // GamePart reads this share every frame to place the game, and the board's own box is
        // given the same one next, so that the two parts meet without a gap.
        part.boardPart = isWide ? wide : tall;
        ((BoxTransform)Object.Parent!.Transform).Place(new Rect(default, new(1, part.boardPart), new(.5f, 0), default, default));
        // Lays the columns out anew for the new width without changing the choice.
        Choose(chosen);
    }

    private void Choose(int column)
    {
        chosen = column;
        for (var i = 0; i < columns.Length; i++)
        {
            // The list sits on the "View" box, so its parent is the column's whole box, with
            // ground and hint.
            var box = columns[i].Object.Parent!;
            box.Active = isWide || i == chosen;
            // With all three columns in sight there is nothing to choose, so no heading is marked.
            headings[i].target!.enabled = !isWide && i == chosen;
            ((BoxTransform)box.Transform).Place(isWide
                ? new Rect(new(i / 3f, 0), new((i + 1) / 3f, 1), new(.5f), new(0, -17), new(-8, -34))
                : Rect.Fill(4, 34, 4, 0));
        }
    }
}

/// <summary>A narrow window has room for the name alone.</summary>
public sealed class ShortHeading : ForWindow
{
    [Needed] public Label about = null!;

    protected override void Fit(bool isWide) => about.Object.Active = isWide;
}
