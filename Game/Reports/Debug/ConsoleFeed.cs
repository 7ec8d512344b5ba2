/*
 * Shows the shared log as a list with a toggle for each kind of line. Show takes a filtered
 * snapshot into lines and tells the list its length, and Fill draws a row by its index in that
 * snapshot. FrameHook calls Show when the log's version has moved, and a changed toggle calls it
 * at once.
 */
using System.Globalization;
using Engine;
using Halvik;

namespace Template;

/// <summary>Streams the log into the console: its last lines, filtered, and each one whole for whoever taps it.</summary>
public sealed class ConsoleFeed : ReportFeed
{
    /// <summary>For logs, warnings and errors.</summary>
    private static readonly string[] icons = ["info", "bell", "alert"];

    [Needed] public DebugConsoleStreamer console = null!;

    private (LogType Type, string Text)[] lines = [];
    private int seen = -1;

    private static LogMemory Log => LogMemory.Here;

    protected override void StartHook()
    {
        console.m_ClearButton!.Clicked += Log.Clear;
        foreach (var filter in Filters)
            filter.Changed += _ => Show();
    }

    protected override void FrameHook()
    {
        if (seen != Log.Version)
            Show();
    }

    internal override void Fill(ReportEntry row, int index)
    {
        var (type, text) = lines[index];
        var kind = KindOf(type);
        // The first line says what it is about; the rest is for the popup.
        row.Init(type, Sprite.Find(icons[kind]), kind, text.Split('\n', 2)[0], console.m_ReportEntryBGColor, _ => Open(text));
    }

    private Toggle[] Filters => [console.m_ToggleLogs!, console.m_ToggleWarnings!, console.m_ToggleErrors!];

    private void Show()
    {
        // Noted before the lines are read, so a change that comes in between still differs from it
        // and is shown in a later frame.
        seen = Log.Version;
        var (all, filters) = (Log.Lines, Filters);
        Label[] labels = [console.m_ToggleLogsLabel!, console.m_ToggleWarningsLabel!, console.m_ToggleErrorsLabel!];
        // Counts all lines of a kind, also those that its toggle hides.
        for (var kind = 0; kind < labels.Length; kind++)
            labels[kind].text = string.Format(CultureInfo.InvariantCulture, console.m_ToggleLabelFormat, kind, all.Count(line => KindOf(line.Type) == kind));
        // Reversed, so the last line of the log stands at index 0.
        lines = [.. all.Where(line => filters[KindOf(line.Type)].isOn).Reverse()];
        list.totalCount = lines.Length;
        list.RefreshRows();
    }

    private void Open(string text)
    {
        console.m_PopupTMP!.text = text;
        console.m_PopupDialog!.Active = true;
    }

    /// <summary>
    /// Anything besides a log or a warning counts as an error. The result indexes icons, Filters
    /// and the labels, so all three must keep this order.
    /// </summary>
    private static int KindOf(LogType type) => type switch { LogType.Log => 0, LogType.Warning => 1, _ => 2 };
}
