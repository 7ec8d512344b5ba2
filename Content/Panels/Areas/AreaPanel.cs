/*
 * Lays out the area page and binds its parts to the nodes that AreaPage drives. Build sets title,
 * portrait, progress, manager and tools beside or above the list, depending on the window's shape.
 * List makes a single row from the list's template nodes, and Copies repeats it for the rows that
 * the page adds. No state is kept here: what a row shows follows from its enable nodes.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>All areas of the base, built and to be built, in one long list.</summary>
public static class AreaPanel
{
    /// <summary>
    /// The view's right margin and the bar's own width both use it, so widening the bar narrows the
    /// rows as well.
    /// </summary>
    private const float BarWidth = 20;

    private static readonly Colour theme = Colour.Hex("#2D74C4");

    /// <summary>
    /// Ties the page's logic, its nodes and this layout together under the name "areas".
    /// </summary>
    public static void Register() => PanelTour.Page<AreaPage, AreaNodes>("areas", "Two hundred areas to build, hide and sort", Build);

    /// <summary>
    /// In wide windows the parts on the left share a column from 24 to 424, and the list starts at
    /// 444. Their tops and heights are chained by hand: the manager ends at 608 and the tools start
    /// at 624, so a taller part must push those below it.
    /// </summary>
    private static SceneObject Build(AreaNodes areas) => Menu("Areas", areas, theme,
        MenuTitle("loc_buildings_management"),
        new Box("Portrait", Rect.TopLeft(24, 132, 400, 252)) { new WideOnly(), LotPortrait.Framed(size: 19), Emblem(Icon("flag", Rect.Fill())) },
        new Seat("Built", Rect.TopLeft(24, 416, 400, 92), Rect.TopCentre(240, 84, 152, -134))
        {
            new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .45f },
            Icon("hammer", Rect.TopLeft(14, 6, 40, 40)), Title(areas.built, Rect.TopRight(16, 8, 200, 36), 26, Colours.Gold, Align.Right),
            Bar(areas.progress, Colours.Buy, Rect.Bottom(32, 14, 14)),
        },
        Manager(),
        new Seat("Tools", Rect.TopLeft(24, 624, 400, 76), Rect.TopCentre(260, 84, 152, 124))
        {
            Tool(areas.add, "plus", 0, Colours.Buy), Tool(areas.remove, "minus", 1, Colours.Stop), Tool(areas.hide, "check", 2, Colours.Neutral), Tool(areas.sort, "chevrons", 3, Colours.Gems),
        },
        List(areas));

    /// <summary>He says what to do here.</summary>
    private static Box Manager() => new("Manager", Rect.TopLeft(24, 524, 400, 84))
    {
        new WideOnly(), Icon("manager", Rect.Left(0, 84, 84)),
        new Box("Words", Rect.Fill(92, 0, 0, 0)) { Plate("card", Colours.Cream), Text("loc_buildings_management_description", Rect.Fill(20, 6, 16, 12), 24).Wrapped() },
        new Box("Mouth", Rect.Left(76, 22, 26))
        {
            new Polygon { colour = Colours.Ink, corners = [new(0, .5f), new(1, 0), new(1, 1)] },
            new Box("Inside", Rect.Fill(7, 5, -5, 5)) { new Polygon { colour = Colours.Cream, corners = [new(0, .5f), new(1, 0), new(1, 1)] } },
        },
    };

    /// <summary>
    /// Place counts quarters of the strip from 0 to 3: place 1 spans .25 to .5, less a small
    /// margin. A fifth tool would need another divisor.
    /// </summary>
    private static Box Tool(UiDataStorageNodeButton node, string icon, int place, Colour colour) =>
        Button(node, "", colour, Rect.Part(place / 4f, 0, (place + 1) / 4f, 1, 3), icon, 26);

    private static Box List(AreaNodes areas)
    {
        // Bound to the template's nodes, not to an area; it is the pattern from which Copies makes
        // the rows.
        var template = Row(areas.areas.Template);
        // Takes the same order object that AreaPage sorts, which is how sorting reaches the screen
        // without rebuilding rows.
        var order = new UiListOrderPopulator { orderData = areas.areas.order };
        // The initialiser runs from top to bottom: rows must exist before the ScrollView takes
        // them as content, and scroll before the bar is assigned to it. The seat with the bar
        // therefore has to follow the view.
        return new Seat("List", Rect.Fill(444, 90, 38, 0), Rect.MiddleColumn(524, 248))
        {
            new Seat("View", Rect.Fill(0, 0, BarWidth + 34, 0), Rect.Fill(0, 0, BarWidth + 4, 0))
            {
                // The mask cuts off rows that reach beyond the view, as the column inside grows to
                // the height its rows prefer.
                new BoxMask(), new PointerArea(),
                new Box("Rows", Rect.Top(600))
                {
                    new VerticalGroup { spacing = 10, padding = new Padding(4, 10), controlsWidth = true, controlsHeight = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred },
                    template,
                }.As(out var rows),
                new ScrollView { content = rows }.As(out var scroll),
                // The order comes after the list, or new rows would show a frame in the wrong place.
                Copies(areas.areas, template, order), order,
            },
            new Seat("Bar", Rect.RightColumn(BarWidth, 0, 66, 24), Rect.RightColumn(BarWidth, 2, 10, 16))
            {
                new Picture { sprite = "bar" }, new ThemePart { inkier = .45f },
                new Box("Way", Rect.Fill(4)) { new Box("Handle") { Plate("round-8", Colour.White) }.As(out var handle) },
                (scroll.verticalBar = new ScrollBar { handle = handle }),
            },
        };
    }

    /// <summary>
    /// Parts for all four states lie over one another, and AreaPage enables the nodes of exactly
    /// one state. The words keep clear of the widest of them: in wide windows they stop 290 from
    /// the right while the price takes 254, in tall ones 196 against 186. Widening the price means
    /// moving the words, too.
    /// </summary>
    private static Box Row(AreaRowNodes row) => Cell(row, new Box("Area", Rect.Top(112))
    {
        new LayoutElement { preferredHeight = 112 }.As(out var height), new RowHeight { element = height },
        Image(row.card, Rect.Fill(), "card", keepsProportions: false),
        Shown(row.isBeingBuilt, Rect.Bottom(16, 9, 4), new Box("Tape") { new Picture { sprite = "tape", colour = Colours.Reward, style = PictureStyle.Tiled, takesPointers = false } }),
        new Seat("Icon", Rect.Left(12, 84, 84, 3), Rect.Left(10, 64, 64, 3)) { Image(row.tile, Rect.Fill(), "icon-tile"), Image(row.icon, Rect.Fill(9)) },
        new Seat("Words", Rect.Fill(114, 17, 290, 17), Rect.Fill(84, 6, 196, 22))
        {
            new Seat("Title", Rect.Top(40), Rect.Fill()) { Text(row.title, Rect.Fill(), 30).Wrapped() },
            new Box("Second line", Rect.Top(28, 40)) { new WideOnly(), Text(row.state, Rect.Fill(), 20, Colours.Soft, weight: Weight.Medium) },
        },
        Shown(row.isBuilt, Rect.Right(30, 60, 60, 3), Icon("check", Rect.Fill())),
        Shown(row.isLocked, Rect.Right(34, 56, 56, 3), Icon("lock", Rect.Fill())),
        Shown(row.isForSale, Rect.Fill(), new Seat("Price", Rect.Right(14, 240, 82, 3), Rect.Right(10, 176, 66, 3)) { Button(row.buy, row.cost, Colours.Buy, Rect.Fill(), "coin", 36) }),
        Shown(row.isBeingBuilt, Rect.Fill(), UnderConstruction(row)),
    });

    /// <summary>
    /// Both labels show the same timer, one for each window shape. They sit just left of the gem
    /// button: it takes 214 in wide windows and the time starts at 222, in tall ones 102 and 110.
    /// </summary>
    private static SceneObject[] UnderConstruction(AreaRowNodes row) =>
    [
        // Low, so that the longest names have the line above for themselves.
        new Box("Time", Rect.BottomRight(222, 25, 150, 32)) { new WideOnly(), Sign("clock", 26, Title(row.time, Rect.Centre(100, 32), 24)) },
        new Box("Short time", Rect.Right(110, 88, 40, 12)) { new TallOnly(), Title(row.time, Rect.Fill(), 24) },
        new Seat("Gems", Rect.Right(14, 200, 72, 11), Rect.Right(10, 92, 54, 12)) { Button(row.hurry, row.gems, Colours.Gems, Rect.Fill(), "gem", 30) },
    ];
}
