namespace Engine;

public enum EntryState
{
    Visible,
    Done,
    Cancelled,
    FocusLost,
}

public sealed record EntryRequest(string Text, TextContent Type = TextContent.Standard, bool Multiline = false, bool Secure = false, string Hint = "", int Limit = 0);

/// <summary>
/// Stands in for a phone's keyboard: a sheet with one field. Whoever opens it asks for its state in each frame.
/// It always ends as done or cancelled.
/// </summary>
public sealed class EntrySheet
{
    internal EntrySheet(EntryRequest request)
    {
        Request = request;
        Text = request.Text;
    }

    /// <summary>Shows the sheet; the game's content brings one. Without it an entry is cancelled at once.</summary>
    public static Action<EntrySheet>? Presenter { get; set; }

    public static EntrySheet? Current { get; private set; }

    public EntryRequest Request { get; }
    public EntryState State { get; private set; }
    public string Text { get; set; }
    public bool IsOver => State is EntryState.Done or EntryState.Cancelled;

    public static EntrySheet Open(EntryRequest request)
    {
        Current?.Close(done: false);
        var sheet = Current = new EntrySheet(request);
        if (Presenter is { } present)
            present(sheet);
        else
            sheet.Close(done: false);
        return sheet;
    }

    public void Close(bool done)
    {
        if (IsOver)
            return;
        State = done ? EntryState.Done : EntryState.Cancelled;
        if (Current == this)
            Current = null;
    }
}
