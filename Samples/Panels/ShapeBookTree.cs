/*
 * Builds the whole screen of the shape book as one tree of boxes. Build first fills a column with
 * sections, then sets that column in a scrolling view on a page, and adds the offer after it.
 * Section makes a grid with one cell size and column count for wide windows and another for tall
 * ones; Kind, Still, Moving and In make cells for it. Live shapes are bound to the nodes of
 * ShapeBookNodes, which ShapeBookPage drives, so no handlers are added here.
 */
using System.Numerics;
using Engine;
using Game;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>Every shape of the interface in all its states, to be judged by eye and by finger.</summary>
public static class ShapeBookTree
{
    private static readonly Colour paper = Colour.Hex("#DEE8EE");

    public static SceneObject Build(ShapeBookNodes shapes)
    {
        // The height of 1000 is only a start: the fitter sets it to what the sections need, and
        // the scroll view moves over the result.
        var content = new Box("Shapes", Rect.Top(1000))
        {
            new VerticalGroup { spacing = 10, padding = new Padding(16, 16), controlsWidth = true, controlsHeight = true, expandsWidth = true },
            new SizeFitter { height = FitSize.Preferred },
        };
        // Five kinds with four states each make 20 cells, and columnsFirst keeps the four states
        // of a kind in one of the wide layout's 5 columns.
        Section(content, "Normal", new(204, 72), new(112, 60), 5, 4, columnsFirst: true,
        [
            .. Kind(shapes.coinCost, "8K", Colours.Buy, "coin"), .. Kind(shapes.gemCost, "40", Colours.Gems, "gem"),
            .. Kind(shapes.video, "x2", Colours.Reward, "video"),
            .. Kind(shapes.go, "loc_idle_goto", Colours.Neutral, null), .. Kind(shapes.attack, "loc_idle_hud_raid", Colours.Stop, null),
        ]);
        Section(content, "Counters", new(260, 72), new(232, 72), 4, 2, columnsFirst: false,
        [
            In(Counter("gem", shapes.presses, Rect.Centre(172, 40))), In(Counter("trophy", shapes.trophies, Rect.Centre(140, 40))),
            new Box("Badges")
            {
                Badge(shapes.one, Rect.Centre(34, 34, -50)), Badge(shapes.three, Rect.Centre(34, 34)), Badge(shapes.twelve, Rect.Centre(34, 34, 50)),
            },
            In(TimePill(shapes.time, Rect.Centre(170, 36))),
            In(Bar(shapes.part, Colours.Reward, Rect.Centre(220, 36), shapes.share, 24)), In(Bar(shapes.part, Colours.Buy, Rect.Centre(180, 32))),
            In(Ring(shapes.part, Colours.Buy, Rect.Centre(68, 68))), new Box("Close") { Button("", Colours.Stop, Rect.Centre(64, 64), out _, "close", 26) },
        ]);
        // Two switches share a cell: 96 wide and 56 off centre, they leave a gap of 16 and take
        // 208, which fits even the narrower cell of 232.
        Section(content, "Switch", new(260, 80), new(232, 80), 4, 2, columnsFirst: false,
        [
            new Box("Switches") { Switch(shapes.first, Rect.Centre(96, 52, -56)), Switch(shapes.second, Rect.Centre(96, 52, 56)) },
            In(Slider(shapes.slider, Rect.Centre(220, 44), Colours.Neutral)),
            new Box("Arrows") { Arrow(shapes.previous, Rect.Centre(64, 64, -38), toLeft: true), Arrow(shapes.next, Rect.Centre(64, 64, 38)) },
            In(Stepper(shapes.fewer, shapes.number, shapes.more, Rect.Centre(228, 72))),
        ]);
        // The fields fill this array through their out arguments while the cells are built, before
        // Add runs, so the tab selector gets all three, in the order name, email, number.
        TextField[] fields = new TextField[3];
        Section(content, "Fields", new(350, 60), new(470, 60), 3, 1, columnsFirst: false,
        [
            Field("loc_gdpr_name", Rect.Fill(), out fields[0]), Field("loc_gdpr_email", Rect.Fill(), out fields[1], TextContent.Email),
            Field("0", Rect.Fill(), out fields[2], TextContent.WholeNumber, 6),
        ]).Add(new InputFieldTabSelector { inputFieldList = fields });
        Section(content, "Moving", new(260, 80), new(112, 80), 4, 4, columnsFirst: false,
        [
            Moving("star", new TweenColor { EndColor = Colour.Hex("#B7A2FF"), Duration = .6f }),
            Moving("chevrons", new TweenPosition { startPosition = new(0, -12, 0), endPosition = new(0, 8, 0), anchored = true, Duration = .5f }),
            Moving("flag", new TweenRotate { startEulers = new(0, 0, -14), endEulers = new(0, 0, 14), Duration = .45f }),
            Moving("gem", new TweenSizeDelta { startSize = new(46), endSize = new(64) }),
        ]);
        // The tabs stand outside Section, so no grid sizes them and they state their own height to
        // the column.
        content.Add(new Box("Tabs")
        {
            new LayoutElement { preferredHeight = 172 },
            Tabs(
                shapes.tab, Colour.Hex("#6B3FD0"), Rect.Fill(0, 20, 0, 12),
                new(shapes.tabOne, "loc_shared_on", shapes.one, Text("loc_modifiers_subtitle", Rect.Fill(), align: Align.Centre)),
                new(shapes.tabTwo, "loc_shared_off", shapes.three, Text("loc_achievements_subtitle", Rect.Fill(), align: Align.Centre)),
                new(shapes.tabThree, "loc_shared_later", shapes.twelve, Text("loc_ftue_done", Rect.Fill(), align: Align.Centre))),
        });
        Section(content, "Inter Bold", new(204, 104), new(150, 104), 5, 3, columnsFirst: false,
        [
            Title("12K", Rect.Fill(), 84, Colours.Gold), Title("12K", Rect.Fill(), 52), Title("12K", Rect.Fill(), 40),
            Title("12K", Rect.Fill(), 32), Title("12K", Rect.Fill(), 26), Title("12K", Rect.Fill(), 20),
            Text("loc_idle_processingcapacity1", Rect.Fill(), 30, align: Align.Centre),
            Text("loc_idle_processingcapacity1", Rect.Fill(), 24, align: Align.Centre),
            Text("loc_idle_processingcapacity1", Rect.Fill(), 20, Colours.Soft, Align.Centre, Weight.Medium),
        ]);
        // The cell is bound to the list's template row, not to a real one. The button must stand
        // before its populator, which uses the choose variable set there.
        var theme = Cell(shapes.themes.Template, new Box("Theme")
        {
            Image(shapes.themes.Template.plate, Rect.Fill(), "button", keepsProportions: false), Title(shapes.themes.Template.code, Rect.Fill(4, 0, 4, 8), 18),
            new HalvikButton().As(out var choose), new UiButtonPopulator { buttonData = shapes.themes.Template.choose, button = choose },
        });
        // The page's 22 colours make two rows of 11 when wide, and six rows of up to 4 when tall.
        Section(content, "Theme colours", new(88, 62), new(112, 64), 11, 4, columnsFirst: false, [theme]).Add(Copies(shapes.themes, theme));

        return new Box("Screen")
        {
            new Canvas(), new WindowScaler(), new GraphicRaycaster(), new Theme { node = shapes.theme }, new FillsBars { nodes = shapes },
            Page(Colours.Hud),
            new Box("Strip", Rect.Top(64)) { new Picture { sprite = "strip", takesPointers = false }, new ThemePart(), Title("Shapes", Rect.Fill(), 36) },
            new Seat("Page of shapes", Rect.MiddleColumn(1120, 84, 16), Rect.MiddleColumn(516, 80, 16))
            {
                new Picture { sprite = "card", colour = paper },
                new Box("View", Rect.Fill(4, 4, 4, 9)) { new BoxMask(), new PointerArea(), content, new ScrollView { content = content } },
            },
            new Box("Sea", Rect.Fill(0, 64, 0, 0)) { Offer(shapes, out var drift) },
            new UiSelectorPopulatorRandomAdvert { selectorData = shapes.offer, onState = "On", randomAdvert = drift },
        };
    }

    /// <summary>One live button, and the same in the states that a mouse can't hold.</summary>
    private static Box[] Kind(UiDataStorageNodeButton node, string text, Colour colour, string? icon) =>
    [
        Button(node, text, colour, Rect.Fill(), icon, 28),
        Still(text, colour, icon, ControlState.Highlighted), Still(text, colour, icon, ControlState.Pressed), Still(text, colour, icon, ControlState.Disabled),
    ];

    /// <summary>
    /// Has no node, so a press reaches nothing on the page; always pins the look to one state. It
    /// relies on Button putting a PlateLook on the box it returns.
    /// </summary>
    private static Box Still(string text, Colour colour, string? icon, ControlState state)
    {
        var button = Shapes.Button(text, colour, Rect.Fill(), out _, icon, 28);
        button.Get<PlateLook>()!.always = state;
        return button;
    }

    /// <summary>
    /// The tween changes the icon's own colour, place, turn or size, so the icon sits in a box of
    /// its own and the grid lays out that box instead.
    /// </summary>
    private static Box Moving(string icon, Tweener tween)
    {
        tween.playMode = Tweener.PlayMode.PingPongLoop;
        var shown = Icon(icon, Rect.Centre(60, 60));
        shown.Add(tween);
        return In(shown);
    }

    /// <summary>The offer of a video, afloat.</summary>
    private static Box Offer(ShapeBookNodes shapes, out UiIdleRandomRewardAdvertPopulator drift)
    {
        // One populator serves twice: it sits in the offer's box and goes out to Build for the
        // selector. The box starts inactive, in step with the node's Off state.
        drift = new UiIdleRandomRewardAdvertPopulator { randomRewardAdvertData = shapes.bubble };
        return new Box("Offer", Rect.Centre(128, 92), active: false) { Button(shapes.takeOffer, "x2", Colours.Reward, Rect.Fill(), "video", 34), drift };
    }

    /// <summary>
    /// A grid sizes its direct children to the cell; this box takes that size, and the shape inside
    /// keeps its own.
    /// </summary>
    private static Box In(Box shape) => new("Place") { shape };

    /// <summary>
    /// Keep cells plus their gaps of 10 near one total: the sections here take 1060 to 1070 when
    /// wide (4 * 260 + 3 * 10 = 1070) and 470 to 478 when tall (2 * 232 + 10 = 474). The grid is
    /// returned so that callers can add more to it.
    /// </summary>
    private static Box Section(Box page, string name, Vector2 wide, Vector2 tall, int wideColumns, int tallColumns, bool columnsFirst, Box[] shapes)
    {
        var grid = new Box(name)
        {
            new GridGroup { spacing = new(10, 12), align = Align.Top }.As(out var group),
            new GridForWindow { grid = group, wide = wide, tall = tall, wideColumns = wideColumns, tallColumns = tallColumns, columnsFirst = columnsFirst },
            shapes,
        };
        page.Add(grid);
        return grid;
    }
}
