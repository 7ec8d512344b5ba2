/*
 * Builds two windows in code, a console of logged lines and a profile report, and wires their
 * parts into DebugConsoleStreamer and DebugProfileReport. Both start from Window, which gives the
 * canvas, a title, a close button, a recycling list and the row it repeats. Console then adds
 * filters and a box for a whole line; Profile adds tabs, an info line and a busy sign. The logic
 * component joins the window after its fields are set, followed by a feed that is given both it
 * and the list.
 */
using Engine;
using Template;
using static Content.Shapes;

namespace Content.Reports;

/// <summary>Two windows for whoever builds the game: what it says, and what it holds.</summary>
public static class DebugReportTree
{
    public const int Order = 1005;

    /// <summary>
    /// The step of the list. The row itself is 2 lower, which leaves a thin gap between lines.
    /// </summary>
    private const float RowHeight = 34;

    private static readonly Colour dark = Colours.Ink.WithAlpha(.985f), quiet = Colour.White.WithAlpha(.06f);

    public static SceneObject Console()
    {
        var window = Window("Debug console", "The last 500 lines", out var inside, out var list, out var template);
        // The list's content serves both as the scroll content and as the spacer.
        var console = new DebugConsoleStreamer
        {
            m_ConsoleWindow = window, m_ScrollContent = list.content, m_ReportListSpacer = list.content, m_ReportEntryPrefab = template,
            m_ReportEntryBGColor = quiet, m_ToggleLabelFormat = "{1}",
        };
        inside.Add(new Box("Filters", Rect.Top(48))
        {
            Filter(0, "info", out console.m_ToggleLogs, out console.m_ToggleLogsLabel),
            Filter(1, "bell", out console.m_ToggleWarnings, out console.m_ToggleWarningsLabel),
            Filter(2, "alert", out console.m_ToggleErrors, out console.m_ToggleErrorsLabel),
            Button("Clear", Colours.Neutral, Rect.TopRight(0, 0, 120, 48), out console.m_ClearButton, size: 20),
        }.As(out var icons));
        console.m_ConsoleIcons = icons;
        // Starts hidden. The streamer gets it together with its label, and pressing back hides it
        // again.
        inside.Add(new Box("Whole line", active: false)
        {
            new Picture { colour = Colours.Cream },
            new Box("Words", Rect.Fill(20))
            {
                new Label { size = 20, colour = Colours.Ink, weight = Weight.Medium, align = Align.TopLeft, rich = false, wraps = true, takesPointers = false }
                    .As(out var words),
            },
            new PressButton().As(out var back),
        }.As(out var popup));
        back.pressed = Press.To(popup, static shown => shown.Active = false);
        (console.m_PopupDialog, console.m_PopupTMP) = (popup, words);
        // Added only now, when the filters and the popup have filled its fields.
        window.Add(console);
        window.Add(new ConsoleFeed { console = console, list = list });
        return window;
    }

    public static SceneObject Profile()
    {
        var window = Window("Profile report", "What the game holds", out var inside, out var list, out var template);
        var report = new DebugProfileReport
        {
            m_ReportList = list.content, m_ReportListSpacer = list.content, m_ReportEntryPrefab = template,
            m_ScrollView = list, m_TabsGroup = new ToggleGroup(),
        };
        var tabs = new Box("Tabs", Rect.Top(48)) { report.m_TabsGroup };
        // As long as the list of titles, so a title added there gets its tab here.
        report.m_Tabs = new Toggle[report.m_TabTitles.Length];
        for (var i = 0; i < report.m_Tabs.Length; i++)
        {
            // A quarter of the width for a tab: tab 1 runs from .25 to .5, less 8 as a gap. A
            // fifth title would begin at 1, past the right edge.
            var place = new Rect(new(i * .25f, 0), new((i + 1) * .25f, 1), new(.5f), default, new(-8, 0));
            tabs.Add(Choice(report.m_TabTitles[i], place, report.m_TabsGroup, out report.m_Tabs[i], chosen: i == 0));
        }
        inside.Add(tabs);
        inside.Add(Text("", Rect.Bottom(28, -30), out report.m_ReportInfoTMP, 20, Colours.Gold, Align.Right));
        inside.Add(new Box("Busy", Rect.Centre(72, 72)) { new Picture { sprite = "clock", takesPointers = false } }.As(out var busy));
        report.m_BusySprite = busy;
        window.Add(report);
        window.Add(new ProfileFeed { report = report, list = list });
        return window;
    }

    /// <summary>
    /// The caller gets inside to put its own bar into the 60 left free above the list, and template
    /// to hand to its report component.
    /// </summary>
    private static Box Window(string name, string title, out Box inside, out RecyclingList list, out ReportEntry template)
    {
        // Built apart from the window and not added to it here: it is the pattern that the
        // RecyclingList below takes as its template.
        var row = new Box("Row", Rect.Top(RowHeight - 2))
        {
            new Picture { colour = quiet }.As(out var ground),
            new Box("Icon", Rect.Left(6, 26, 26)) { new Picture { takesPointers = false, keepsProportions = true }.As(out var icon) },
            new Box("Words", Rect.Fill(42, 0, 8, 0))
            {
                new Label { size = 18, colour = Colour.White, weight = Weight.Medium, align = Align.Left, rich = false, smallest = 1, takesPointers = false }
                    .As(out var words),
            },
        };
        row.Add(template = new ReportEntry { m_BGImage = ground, m_IconImage = icon, m_LabelTMP = words });
        row.Add(new ReportRow { entry = template });
        var window = new Box(name)
        {
            new Canvas { order = Order }, new WindowScaler(), new CanvasRayCaster(),
            new Picture { colour = dark },
            Title(title, Rect.Top(44, 12, 80), 30),
            new Box("Inside", Rect.Fill(20, 68, 20, 44))
            {
                new Box("View", Rect.Fill(0, 60, 0, 0))
                {
                    new BoxMask(), new PointerArea(),
                    new Box("Rows", Rect.Top(100)).As(out var content),
                    (list = new RecyclingList { content = content, template = row, step = RowHeight }),
                },
            }.As(out inside),
            Button("", Colours.Stop, Rect.TopRight(16, 8, 52, 52), out var close, "close", 20),
        };
        // Destroys the window rather than hiding it, so showing it again means building it again.
        close.pressed = Press.To(window, static shown => shown.Destroy());
        return window;
    }

    /// <summary>
    /// Filters stand 124 apart and are 116 wide, so places 0, 1 and 2 start at 0, 124 and 248 with
    /// 8 between them. The toggle starts switched on, with "On" as its mark.
    /// </summary>
    private static Box Filter(int place, string icon, out Toggle toggle, out Label count) => new(icon, Rect.TopLeft(place * 124, 0, 116, 48))
    {
        new Picture { sprite = "chip", colour = Colours.Off },
        new Box("On") { Plate("chip", Colour.White) }.As(out var on),
        Icon(icon, Rect.Left(10, 30, 30)), Text("0", Rect.Fill(46, 0, 10, 0), out count, 20),
        (toggle = new Toggle { mark = on, isOn = true }),
    };
}
