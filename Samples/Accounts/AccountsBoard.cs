/*
 * Builds a panel that lists the latest calls to the account service, tells who is logged in, and
 * has switches that make the service fail, slow down or fall silent. Open creates labels and
 * buttons, hands them to one board component and places everything in the persistent scene. From
 * then on the account's events refill the list and note whether answers arrive, while FrameHook
 * refreshes player and clocks. The switches act on the same service that the board offers through
 * its local server until it is destroyed.
 */
using System.Text;
using Engine;
using Game.Services;
using Template;
using static Content.Shapes;
using Error = Template.LoginManager.Error;

namespace Content.Accounts;

/// <summary>Shows what game and account service say to each other, and lets the service misbehave. It outlives restarts, as the account does.</summary>
public class AccountsBoard : Component
{
    private const int Rows = 12, Order = 700;
    private const float RowHeight = 30, SlowSeconds = 3;

    [Needed, NotStored] public AccountServiceManager account = null!;
    [Needed] public Label address = null!, player = null!, clock = null!;
    [Needed] public Label[] names = [], outcomes = [];
    [Needed] public Box ways = null!;

    private readonly LocalServer server = new(Outside.Here.Accounts.Answer);
    private int shownSecond = -1;
    private bool answersInTime = true;

    /// <summary>
    /// The Line switch steps through these by number, from None back to Good, so they must count up
    /// from zero without gaps.
    /// </summary>
    private enum Line
    {
        Good,
        Slow,
        Silent,
        None,
    }

    /// <summary>Real http, at a port that is free: another game whose settings name it plays with the same accounts.</summary>
    public string Address => server.Address;

    private static AccountServer Service => Outside.Here.Accounts;

    public static AccountsBoard Open(AccountServiceManager account)
    {
        var (names, outcomes) = (new Label[Rows], new Label[Rows]);
        // Twelve rows of 30 take 360, but a board 560 high has only 174 left for them (560 - 372 -
        // 14), so the mask cuts off the oldest.
        var list = new Box("Commands", Rect.Fill(14, 372, 14, 14)) { new BoxMask() };
        for (var i = 0; i < Rows; i++)
        {
            list.Add(new Box($"Command {i + 1}", Rect.Top(RowHeight, i * RowHeight))
            {
                Text("", Rect.Fill(0, 0, 128, 0), out names[i], 18, Colour.White, weight: Weight.Medium).Shrinking(),
                Text("", Rect.RightColumn(124), out outcomes[i], 18, Colour.White, Align.Right).Shrinking(),
            });
        }
        // Made before the layout, because the out arguments below write their labels straight into
        // its fields.
        var board = new AccountsBoard { account = account, names = names, outcomes = outcomes };
        // The lambdas below capture these three, so they live on as the state of the switches
        // after Open has returned.
        var (error, line, update) = (Error.None, Line.Good, false);
        var content = new Seat("Board", Rect.LeftColumn(304, 10, 66, 10), Rect.Bottom(560, 10, 10))
        {
            new Picture { sprite = "card", colour = Colours.Slate },
            Icon("safe", Rect.TopLeft(12, 8, 40, 40)), Text("Account service", Rect.Top(40, 8, 60), 24, Colour.White),
            Button("", Colours.Neutral, Rect.TopRight(5, 5, 48, 48), out var fold, "minus", 16),
            Text("", Rect.Top(24, 54, 14), out board.address, 18, Colours.Gold, weight: Weight.Medium).Shrinking(),
            Text("", Rect.Top(24, 80, 14), out board.player, 18, Colour.White, weight: Weight.Medium).Shrinking().Plain(),
            Text("", Rect.Top(24, 106, 14), out board.clock, 18, Colour.White, weight: Weight.Medium).Shrinking(),
            new Box("Switches", Rect.Top(92, 138, 14))
            {
                Chip(0, () => $"Error: {error}", () => Service.Insists = error = (Error)(((int)error + 1) % Enum.GetValues<Error>().Length)),
                Chip(1, () => $"Line: {line}", () => Use(line = (Line)(((int)line + 1) % Enum.GetValues<Line>().Length))),
                Chip(2, () => update ? "Update: required" : "Update: none", () =>
                {
                    update = !update;
                    // The outcome is the answer itself: Succeed means that an update is required,
                    // Cancel that there is none.
                    Service.Update.Default = update ? Outcome.Succeed : Outcome.Cancel;
                }),
                Chip(3, () => "Log in again", () => account.Login(Halvik.Helper.DeviceHelper.DeviceId)),
            },
            new Box("Ways", Rect.Top(120, 240, 14))
            {
                Way(0, "Account", () => account.ShowLoginPanel(null)), Way(1, "E-mail", () => account.ShowEmailLoginDialog(null)),
                Way(2, "Phone", () => account.ShowPhoneLoginDialog(null)), Way(3, "Facebook", () => account.ShowFacebookLoginDialog(null)),
                Way(4, "Facts", () => account.ShowInformation = !account.ShowInformation),
            }.As(out board.ways),
            list,
        };
        // Where no dialog lies.
        var folded = new Seat("Folded", Rect.TopLeft(261, 71, 48, 48), Rect.TopLeft(112, 78, 48, 48)) { Button("", Colours.Neutral, Rect.Fill(), out var unfold, "plus", 16) };
        Show(true);
        Host.Scenes.Persistent.Place(new Box("Accounts")
        {
            new Canvas { order = Order }, new WindowScaler(), new CanvasRayCaster(),
            content, folded, board,
        });
        fold.Clicked += () => Show(false);
        unfold.Clicked += () => Show(true);
        // In a narrow window the board would lie over what opens.
        foreach (var way in board.ways.GetAllBelow<PressButton>())
            way.Clicked += () => Show(WindowScaler.IsWide(Host.Drawing.ScreenSize));
        return board;

        void Show(bool isOpen) => (content.Active, folded.Active) = (isOpen, !isOpen);
    }

    protected override void CreateHook()
    {
        address.text = Address;
        account.CallHasChanged += Show;
        account.ConnectionStateHasChanged += ShowConnection;
    }

    protected override void DestroyHook()
    {
        // The account may be gone before the board, hence Live; if it is still there, it must not
        // go on calling a destroyed board.
        account.Live?.CallHasChanged -= Show;
        account.Live?.ConnectionStateHasChanged -= ShowConnection;
        server.Dispose();
    }

    protected override void FrameHook()
    {
        // Runs each frame but draws once per whole second: 12.0 and 12.9 both give 12.
        var second = (int)Host.Clock.Real;
        if (second == shownSecond || account.Live is null)
            return;
        shownSecond = second;
        ways.Active = account.Ui.Live is not null;
        player.text = Describe();
        var (there, here) = (DateTime.UnixEpoch.AddSeconds(account.ServerEpochSeconds), Host.Clock.Wall);
        clock.text = account.ClientSynchronised ? $"Service {there:HH:mm:ss}, here {here:HH:mm:ss}" : $"Service unknown, here {here:HH:mm:ss}";
        clock.colour = answersInTime ? Colour.White : Colours.Stop;
    }

    private string Describe()
    {
        if (!account.LoggedIn)
            return "Nobody is logged in";
        var text = new StringBuilder(account.Id);
        if (account.Anonymous)
            text.Append(", nothing linked");
        if (account.EmailAccountConnected)
            text.Append(", ").Append(account.EmailAccountId);
        if (account.PhoneAccountConnected)
            text.Append(", ").Append(account.PhoneAccountId);
        return text.ToString();
    }

    private void ShowConnection(bool answers) => answersInTime = answers;

    /// <summary>The newest stands on top.</summary>
    private void Show(AccountCall changed)
    {
        for (var i = 0; i < Rows; i++)
        {
            // The list grows at its end: of 3 calls, row 0 shows index 2, row 2 shows index 0, and
            // the rows from 3 on are emptied.
            var call = i < account.Calls.Count ? account.Calls[account.Calls.Count - 1 - i] : null;
            names[i].text = call?.Name ?? "";
            // The order of the cases counts: a call without Seconds gets the dots before its
            // outcome is looked at. One that took 0.416 seconds without an error reads "0.42 s".
            outcomes[i].text = call switch { null => "", { Seconds: not { } } => "…", { Outcome: Error.None } => $"{call.Seconds:0.00} s", _ => $"{call.Outcome}" };
            outcomes[i].colour = call is { Outcome: not Error.None } ? Colour.Hex("#FF9A8C") : Colour.Hex("#A9E88A");
        }
        // Makes the next frame redraw player and clock at once, since the call may have changed
        // who is logged in.
        shownSecond = -1;
    }

    private static void Use(Line line)
    {
        // Update is left out because its default belongs to the Update switch, and this loop would
        // overwrite it. Code keeps its own setting too.
        foreach (var operation in Service.Operations.Except([Service.Update, Service.Code]))
        {
            operation.Default = line == Line.Silent ? Outcome.Never : Outcome.Succeed;
            // Both values are written at each change, so nothing of the former line stays: from
            // Slow to Silent the delay drops from 3 to 0.
            operation.DefaultDelay = line == Line.Slow ? SlowSeconds : 0;
        }
        Service.IsReachable = line != Line.None;
    }

    private static Box Chip(int index, Func<string> text, Action press)
    {
        var chip = new Box($"Switch {index + 1}", Cell(index, 2, 46))
        {
            new Picture { sprite = "chip", colour = Colour.White }.As(out var plate), Text(text(), Rect.Fill(6, 2, 6, 2), out var words, 18, align: Align.Centre).Shrinking(.5f),
            new PressButton { target = plate }.As(out var button),
        };
        button.Clicked += () =>
        {
            // The press comes first, because the text reads the state that it changes.
            press();
            words.text = text();
        };
        return chip;
    }

    private static Box Way(int index, string words, Action press)
    {
        var way = Button(words, Colours.Buy, Cell(index, 3, 60), out var button, size: 20);
        button.Clicked += press;
        return way;
    }

    private static Rect Cell(int index, int columns, float height)
    {
        var (column, row) = (index % columns, index / columns);
        // Index 3 in 2 columns of height 46 is column 1, row 1: the right half, 46 below the top,
        // 40 high and 6 narrower than its half. Four switches thus fill the 92 of their box, and
        // five ways in 3 columns the 120 of theirs.
        return new Rect(new((float)column / columns, 1), new((column + 1f) / columns, 1), new(.5f, 1), new(0, -row * height), new(-6, height - 6));
    }
}
