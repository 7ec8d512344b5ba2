/*
 * Builds the card of one service and keeps its state text up to date. Build lays out the title, a
 * chip for each operation of the service and a button for each action, then adds the ServiceCard
 * that holds the label. The chips change how their operation answers from then on, while the text
 * changes only when somebody calls Show, which asks the tells function again.
 */
using Engine;
using Game.Services;
using static Content.Shapes;
using Service = Game.Services.StandIn;

namespace Content.Services;

/// <summary>A service on the desk: how things are, how it answers, and what the game can ask.</summary>
public class ServiceCard : Component
{
    /// <summary>
    /// Null comes first and means that the operation answers as usual, so a new chip shows the bare
    /// name.
    /// </summary>
    private static readonly Outcome?[] answers = [null, Outcome.Succeed, Outcome.Fail, Outcome.Cancel, Outcome.Never];

    [Needed] public Label state = null!;
    [Needed] public Func<string> tells = null!;

    /// <summary>
    /// A null service is allowed: the card then has no answer chips, only its actions.
    /// </summary>
    public static Box Build(string icon, string title, Service? service, Func<string> tells, params (string Words, Action Press)[] actions)
    {
        var card = new Box(title)
        {
            new Picture { sprite = "card", colour = Colours.Cream },
            IconTile(Rect.TopLeft(14, 12, 52, 52), Colours.Neutral, out _, out var picture),
            Text(title, Rect.Top(40, 18, 80), 28),
            Text("", Rect.Top(84, 68, 16), out var state, 18, Colours.Soft, Align.TopLeft, Weight.Medium).Wrapped().Shrinking(),
            Rows("Answers", Rect.Bottom(68, 108, 14), 3, 30, (service?.Operations ?? []).Select(Switch)),
            Rows("Actions", Rect.Bottom(92, 12, 14), 3, 42, actions.Select(Press)),
            new ServiceCard { state = state, tells = tells },
        };
        picture.sprite = icon;
        return card;
    }

    public void Show() => state.text = tells();

    private static Box Rows(string name, Rect place, int columns, float height, IEnumerable<Box> cells)
    {
        var rows = new Box(name, place);
        foreach (var (i, cell) in cells.Index())
        {
            // With 3 columns, cell 4 lands in column 1 of row 1. At a height of 30 it hangs 36
            // below the top, as 6 is left between rows.
            var (column, row) = (i % columns, i / columns);
            cell.BoxTransform.Place(new Rect(new((float)column / columns, 1), new((column + 1f) / columns, 1), new(.5f, 1), new(0, -row * (height + 6)), new(-6, height)));
            rows.Add(cell);
        }
        return rows;
    }

    private static Box Press((string Words, Action Press) action)
    {
        var button = Button(action.Words, Colours.Buy, Rect.Fill(), out var press, size: 20);
        press.Clicked += action.Press;
        return button;
    }

    /// <summary>Leads through the ways an operation can end. At first the player is asked, or it answers as usual.</summary>
    private static Box Switch(ServiceControl control)
    {
        // Drops the first word: "Store buy" becomes "buy". Without a space IndexOf gives -1, the
        // start becomes 0, and the whole name stays.
        var name = control.Name[(control.Name.IndexOf(' ') + 1)..];
        var chip = new Box(control.Name) { new Picture { sprite = "chip", colour = Colour.White }, Text("", Rect.Fill(6, 0, 6, 0), out var words, 18, align: Align.Centre), new PressButton().As(out var press) };
        // Captured by the handler below, so each chip remembers its own place. It starts at 0
        // whatever the control is set to at that moment.
        var chosen = 0;
        Choose();
        press.Clicked += () =>
        {
            chosen = (chosen + 1) % answers.Length;
            // A fixed answer also turns off asking the player, or the choice would not be the one
            // given. Coming round to null undoes both.
            if (answers[chosen] is { } answer)
                (control.Default, control.AsksPlayer) = (answer, false);
            else
                control.AnswerAsUsual();
            Choose();
        };
        return chip;

        void Choose() => words.text = answers[chosen] is { } answer ? $"{name}: {answer}" : name;
    }
}
