namespace Engine;

public enum EntryState
{
    Visible,
    Done,
    Cancelled,
    FocusLost,
}

/// <summary>What a sheet asks for.</summary>
public sealed record EntryQuestion(
    string Text = "", TextContent Content = TextContent.Standard, string Hint = "", bool SeveralLines = false, bool Secure = false, int CharacterLimit = 0);

/// <summary>
/// Stands in for a phone's keyboard: a sheet with a text field. Whoever opened it asks each frame for its state,
/// which always ends in done or cancelled. Tests answer by <see cref="Finish"/> and <see cref="Cancel"/>.
/// </summary>
public sealed class EntrySheet
{
    private SceneObject? sheet;

    private static Desk Own => Host.Own<Desk>();

    private EntrySheet(EntryQuestion question)
    {
        Question = question;
        Text = question.Text;
    }

    /// <summary>Builds what the player sees. The content says how it looks.</summary>
    public static Func<EntrySheet, SceneObject>? Look { get => Own.Look; set => Own.Look = value; }

    /// <summary>The sheet that is open now.</summary>
    public static EntrySheet? Open { get => Own.Open; private set => Own.Open = value; }

    public EntryQuestion Question { get; }
    public string Text { get; set; }
    public EntryState State { get; private set; }

    /// <summary>Asks the player. A sheet that was open before is cancelled.</summary>
    public static EntrySheet Ask(EntryQuestion question)
    {
        Open?.Cancel();
        var entry = new EntrySheet(question);
        Open = entry;
        if (Look is { } look)
        {
            entry.sheet = look(entry);
            entry.sheet.Add(new Watch { entry = entry });
            Host.Scenes.Active.Place(entry.sheet);
        }
        return entry;
    }

    public void Finish() => End(EntryState.Done);

    public void Cancel() => End(EntryState.Cancelled);

    private void End(EntryState state)
    {
        if (State != EntryState.Visible)
            return;
        State = state;
        if (ReferenceEquals(Open, this))
            Open = null;
        if (sheet != null)
            sheet.Destroy();
    }

    private sealed class Desk
    {
        public Func<EntrySheet, SceneObject>? Look { get; set; }
        public EntrySheet? Open { get; set; }
    }

    /// <summary>A scene that is unloaded under the sheet must not leave anybody waiting.</summary>
    private sealed class Watch : Component
    {
        [NotStored] public EntrySheet? entry;

        protected override void DestroyHook() => entry?.Cancel();
    }
}
