/*
 * Keeps a list of told things as rows that can be pressed. BoardColumn.Build makes the box and
 * hands out its column, which takes entries through Add, Mark and ShowAbove. These end in Show,
 * which lays the entries and their open lines out flat in rows and has the recycling list refresh.
 * A BoardRow is given an index through ScrollCellIndex and reads that place back from the column.
 * A press on it sends the index to BoardColumn.Press, which opens or closes the entry and shows
 * everything again.
 */
using Engine;
using static Content.Shapes;

namespace Content.Reports;

/// <summary>Something that was told: in short, and in full for whoever presses it.</summary>
public sealed class BoardEntry(string title, string summary, Func<IEnumerable<string>> lines)
{
    /// <summary>
    /// Null means closed. The lines are fetched anew at each opening and dropped at closing, so an
    /// entry that stays closed never pays for them. An entry without lines still counts as open
    /// after a press, with an empty list.
    /// </summary>
    private IReadOnlyList<string>? opened;

    public string Title => title;
    public string Summary => summary;
    public bool IsOpen => opened is not null;
    public IReadOnlyList<string> OpenLines => opened ?? [];

    public void Press() => opened = opened is null ? [.. lines()] : null;
}

/// <summary>Everything that one receiver has heard, the newest first.</summary>
public sealed class BoardColumn : Component
{
    private const int Remembered = 300;
    private const float RowHeight = 27;

    [Needed] public RecyclingList list = null!;

    /// <summary>What would be told here, until something is.</summary>
    [Needed] public SceneObject hint = null!;
    [Needed] public Picture ground = null!;

    private readonly List<BoardEntry> entries = [];
    private IReadOnlyList<BoardEntry> above = [];
    /// <summary>
    /// What the list draws, by index: a null Line is the entry's own row, any other is one of its
    /// open lines.
    /// </summary>
    private readonly List<(BoardEntry Entry, string? Line)> rows = [];

    /// <summary>
    /// Counts what came through Add. Marks do not raise it, and it does not fall when old entries
    /// are dropped, so it can pass Remembered.
    /// </summary>
    public int Count { get; private set; }

    public static Box Build(string name, string hint, Rect place, out BoardColumn column)
    {
        column = new BoardColumn();
        var row = new Box("Row", Rect.Top(RowHeight))
        {
            new PointerArea(),
            new Box("Words", Rect.Fill(10, 0, 4, 0))
            {
                Line(Colours.Ink, Weight.Bold, out var title), Line(Colours.Soft, Weight.Medium, out var summary),
            },
            new PressButton().As(out var press),
            new BoardRow { title = title, summary = summary, press = press },
        };
        return new Box(name, place)
        {
            (column.ground = Plate("round-8", Colours.Cream)),
            (column.hint = Text(hint, Rect.Fill(16, 8, 16, 8), 18, Colours.Soft, Align.Centre, Weight.Medium).Wrapped()),
            new Box("View", Rect.Fill(2, 4, 2, 4))
            {
                new BoxMask(), new PointerArea(),
                new Box("Rows", Rect.Top(100)).As(out var content),
                new RecyclingList { content = content, template = row, step = RowHeight }.As(out column.list),
            },
            column,
        };
    }

    /// <summary>Words from anywhere, so nothing in them counts as a mark-up.</summary>
    private static Box Line(Colour colour, Weight weight, out Label label) => new("Line") { (label = new Label { size = 18, colour = colour, weight = weight, align = Align.Left, rich = false, smallest = 1, takesPointers = false }) };

    public void Add(BoardEntry entry)
    {
        Count++;
        Put(entry);
    }

    /// <summary>A line between what was told before and after something.</summary>
    public void Mark(string words) => Put(new BoardEntry("", words, static () => []));

    private void Put(BoardEntry entry)
    {
        // The newest goes to index 0, so the one beyond the limit, at index 300, is the oldest.
        // Marks take up room here too.
        entries.Insert(0, entry);
        if (entries.Count > Remembered)
            entries.RemoveAt(Remembered);
        Show();
    }

    /// <summary>These stand above all others, and take the place of those that stood there.</summary>
    public void ShowAbove(IReadOnlyList<BoardEntry> some)
    {
        above = some;
        Show();
    }

    public (BoardEntry Entry, string? Line) this[int row] => rows[row];

    internal void Press(int row)
    {
        // An open line carries its entry as well, so pressing any of its lines closes the whole
        // entry.
        rows[row].Entry.Press();
        Show();
    }

    private void Show()
    {
        rows.Clear();
        foreach (var entry in above.Concat(entries))
        {
            // An entry with two open lines gives three rows: itself, then the two. Indexes below
            // it move, which is why the list must refresh after every change.
            rows.Add((entry, null));
            foreach (var line in entry.OpenLines)
                rows.Add((entry, line));
        }
        hint.Active = rows.Count == 0;
        list.totalCount = rows.Count;
        list.RefreshRows();
    }
}

/// <summary>One line of a column: an entry, or a line of one that lies open.</summary>
public sealed class BoardRow : Component, IListRow
{
    private const float LongestTitle = 250, Gap = 8;

    [Needed] public Label title = null!, summary = null!;
    [Needed] public PressButton press = null!;

    private BoardColumn? column;
    private int index;

    protected override void StartHook() => press.Clicked += Open;

    public void ScrollCellIndex(int index)
    {
        this.index = index;
        // Looked up again when the remembered column is no longer live, as a row may be filled
        // many times.
        column = column.Live ?? Object.GetAbove<BoardColumn>()!;
        var (entry, line) = column[index];
        title.text = line is null ? entry.Title : "";
        summary.text = line ?? entry.Summary;
        // A title 90 wide gets 91, and the summary begins at 99. One of 300 is held to 251, with
        // the summary at 259. Marks and open lines have no title, so their words begin at 0.
        var width = title.text.Length == 0 ? 0 : Math.Min(title.SizeFor().X, LongestTitle) + 1;
        ((BoxTransform)title.Transform).Place(Rect.LeftColumn(width));
        ((BoxTransform)summary.Transform).Place(Rect.Fill(width > 0 ? width + Gap : 0, 0, 0, 0));
    }

    public void CellCleared()
    {
    }

    private void Open() => column!.Press(index);
}
