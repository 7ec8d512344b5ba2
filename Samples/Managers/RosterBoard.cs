/*
 * Builds a scrolling table with a fixed number of rows and fills it from the Roster in each late
 * frame. The rows are made once in Build and used again for whatever entry falls to them;
 * RosterRow.Show decides whether anything has to be redrawn.
 */
using Engine;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>Shows the roster as it changes; whoever came last stands on top.</summary>
public class RosterBoard : Component
{
    /// <summary>
    /// Rows are never added later. With more entries than this, the oldest ones at the bottom are
    /// not shown.
    /// </summary>
    private const int Rows = 24;

    [Needed] public RosterRow[] managers = [];

    private Roster? roster;

    public static Box Build()
    {
        var managers = new RosterRow[Rows];
        var list = new Box("Managers", Rect.Top(100))
        {
            new VerticalGroup { spacing = 6, controlsWidth = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred },
        };
        for (var i = 0; i < Rows; i++)
            list.Add(RosterRow.Build(out managers[i]));
        return new Box("Crew", Rect.Fill(16, 12, 16, 20))
        {
            new Box("Heads", Rect.Top(30)) { Head("On duty", Rect.Left(18, 200, 30), Align.Left), Head("Owns", RosterRow.OwnedPlace, Align.Centre), Head("Updates", RosterRow.UpdatesPlace, Align.Centre) },
            new Box("View", Rect.Fill(0, 34, 0, 0)) { new BoxMask(), new PointerArea(), list, new ScrollView { content = list } },
            new RosterBoard { managers = managers },
        };
    }

    protected override void StartHook() => roster = Host.Scenes.Find<Roster>();

    protected override void LateFrameHook()
    {
        if (roster.Live is not { } known)
            return;
        var entries = known.Entries;
        // Counts from the end: with 5 entries row 0 shows entry 4, row 4 shows entry 0, and the
        // rest get null and hide. A manager that comes back keeps its old line in the roster, and
        // so its place here.
        for (var i = 0; i < managers.Length; i++)
            managers[i].Show(i < entries.Count ? entries[^(i + 1)] : null);
    }

    private static Box Head(string text, Rect place, Align align) => Text(text, place, 18, Colours.Soft, align, Weight.Medium);
}
