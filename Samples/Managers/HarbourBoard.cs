/*
 * Builds the office and its paged board, and keeps them up to date. Build creates labels, toggles
 * and pages and hands them to the component, StartHook finds the roster and the tide gauge and
 * connects the toggles, and LateFrameHook copies shift and waves to the labels. The chosen page is
 * kept in the roster and not here, so a newly built board can open on it.
 */
using Engine;
using Halvik;
using Halvik.AudioManagement;
using static Content.Shapes;

namespace Content.Managers;

/// <summary>The office: which shift is on duty, the count of waves, and three pages with the crew, the radio and the mail.</summary>
public class HarbourBoard : Component
{
    /// <summary>
    /// The paper starts 5 higher than the tabs end, and the row of tabs is added after it, so the
    /// tabs overlap its edge.
    /// </summary>
    private const float TabHeight = 60;

    [Needed] public Label shift = null!, waves = null!;
    [Needed] public Toggle[] tabs = [];
    [Needed] public Box[] pages = [];

    private Roster? roster;
    private TideGauge? gauge;
    /// <summary>
    /// No count is negative, so the first one is written even if it is 0.
    /// </summary>
    private long wavesShown = -1;

    public static SceneObject Build()
    {
        Box[] pages = [RosterBoard.Build(), RadioBoard.Build(), MailBoard.Build()];
        var row = new Box("Tabs", Rect.Top(TabHeight, margin: 24)) { new ToggleGroup().As(out var group) };
        string[] titles = ["Crew", "Radio", "Mail"], icons = ["crowd", "speaker", "mail"];
        var tabs = new Toggle[titles.Length];
        for (var i = 0; i < tabs.Length; i++)
        {
            // Each tab spans a third of the row by its anchors, less 8 for the gap. The 3 has to
            // match the number of titles, icons and pages.
            row.Add(Tab(titles[i], icons[i], new Rect(new(i / 3f, 0), new((i + 1) / 3f, 1), new(.5f), default, new(-8, 0)), tabs[i] = new Toggle { group = group, isOn = i == 0 }));
            pages[i].Active = i == 0;
        }
        return new Box("Board")
        {
            new Canvas(), new WindowScaler(), new CanvasRayCaster(),
            new Seat("Office", Rect.TopLeft(24, 24, 330, 124), Rect.TopCentre(516, 80, 12))
            {
                new Picture { sprite = "card", colour = Colours.Cream },
                new Seat("Shift", Rect.Top(44, down: 8, margin: 22), Rect.Left(22, 210, 44, 3)) { new Label { size = 30, align = Align.Left }.As(out var shift) },
                new Seat("Counter", Rect.Bottom(50, up: 16, margin: 14), Rect.Right(14, 250, 50, 3))
                {
                    new Picture { sprite = "pill", colour = Colours.Slate },
                    new Box("Wave", Rect.Left(12, 42, 42, 1)) { new Picture { sprite = "wave" } },
                    new Box("Number", Rect.Fill(64, 0, 22, 0)) { new Label { size = 32, swollen = true, align = Align.Right, colour = Colours.Gold }.As(out var waves) },
                },
            },
            new Seat("Papers", Rect.TopRight(24, 20, 600, 596), Rect.TopCentre(516, 590, 100))
            {
                new Box("Paper", Rect.Fill(0, TabHeight - 5, 0, 0)) { new Picture { sprite = "card", colour = Colours.Cream }, pages },
                row,
            },
            new HarbourBoard { shift = shift, waves = waves, tabs = tabs, pages = pages },
        };
    }

    protected override void StartHook()
    {
        roster = Host.Scenes.Find<Roster>();
        gauge = Host.Scenes.Find<TideGauge>();
        for (var i = 0; i < tabs.Length; i++)
        {
            // The loop has a single i for all its handlers, which would be 3 by the time one runs;
            // the copy keeps each handler's own page.
            var page = i;
            tabs[i].Changed += on => Show(page, on);
        }
        // The next shift finds the office as it was left.
        if (roster.Live is { } known)
            tabs[known.Page].isOn = true;
    }

    protected override void LateFrameHook()
    {
        // While either is missing, the labels keep their last text.
        if (roster.Live is not { } known || gauge.Live is not { } counter)
            return;
        shift.text = known.Shift.Title;
        // The text is formatted only when the count has changed, not on each frame.
        if (counter.Waves == wavesShown)
            return;
        wavesShown = counter.Waves;
        waves.text = $"{wavesShown:N0}";
    }

    /// <summary>
    /// Runs for the tab that goes off as well as the one that goes on. A page the roster already
    /// holds makes no sound, so restoring it at the start is silent.
    /// </summary>
    private void Show(int page, bool on)
    {
        pages[page].Active = on;
        if (!on || roster.Live is not { } known || known.Page == page)
            return;
        known.Page = page;
        known.Trigger(new NotificationPlayAudioClip(new AudioClipProperties("ui-tab", spatialBlend: 0)));
    }

    /// <summary>
    /// The waiting look is always there, and the chosen one lies over it as the toggle's mark. The
    /// mark must be set before the tree is built, as it is added as a child too.
    /// </summary>
    private static Box Tab(string title, string icon, Rect place, Toggle toggle)
    {
        toggle.mark = new Box("Chosen") { Plate("tab", Colours.Cream), Icon(icon, Rect.Left(14, 36, 36, -1)), Text(title, Rect.Fill(58, 4, 10, 6), 26) };
        return new Box("Tab " + title, place)
        {
            new PointerArea(),
            new Box("Waiting", Rect.Fill(0, 8, 0, 5)) { Plate("tab", Colours.Hud.Inkier(.2f)), Icon(icon, Rect.Left(14, 34, 34, -1)), Title(title, Rect.Fill(58, 2, 10, 4), 24, align: Align.Left) },
            toggle.mark, toggle,
        };
    }
}
