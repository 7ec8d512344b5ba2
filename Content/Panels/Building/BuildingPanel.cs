/*
 * Builds the object tree of the building menu and ties it to BuildingNodes, without keeping any
 * state. Register hands Build to the tour together with BuildingPage, which writes the values that
 * the widgets here display. Build puts the Side column and the List of upgrades into the common
 * menu frame, and Row makes the pattern for one upgrade. A Seat takes two places, first for wide
 * windows and then for narrow ones, so a change of layout usually touches both.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>One building: its portrait and what it earns on the left, its upgrades on the right.</summary>
public static class BuildingPanel
{
    public static void Register() => PanelTour.Page<BuildingPage, BuildingNodes>("building", "A building's menu: upgrades bought by holding", Build);

    private static SceneObject Build(BuildingNodes menu)
    {
        // Arguments are evaluated from left to right, so List has assigned bursts before it is
        // passed on. The two cannot change places.
        var screen = Menu("Building", menu, Colours.Hud, MenuTitle(menu.title), Side(menu), List(menu, out var bursts), bursts);
        // Menu has already added the Theme with Colours.Hud; the node lets the page recolour the
        // menu for each building.
        screen.Get<Theme>()!.node = menu.theme;
        return screen;
    }

    /// <summary>
    /// In the wide column, 640 high, the portrait takes 60 to 312 from the top, the milestone 344
    /// to 436 and the chips 452 to 616. In the narrow one, 372 high, the chips come before the
    /// milestone: 68 to 206, 222 to 274, then 286 to 366. Change heights and offsets together, or
    /// the parts overlap.
    /// </summary>
    private static Box Side(BuildingNodes menu) => new Seat("Side", Rect.TopLeft(24, 72, 400, 640), Rect.TopCentre(508, 372, 80))
    {
        new Seat("Portrait", Rect.Top(252, 60), Rect.Top(138, 68))
        {
            // The first child, so that the emblem and the arrows lie over it. No lots are set
            // here, so it has no picture until BuildingPage.Begin calls Show.
            LotPortrait.Framed(),
            Emblem(Image(menu.emblem, Rect.Fill())),
            new Seat("Back", Rect.Left(-14, 64, 64), Rect.Left(2, 60, 60)) { Arrow(menu.previous, Rect.Fill(), toLeft: true) },
            new Seat("On", Rect.Right(-14, 64, 64), Rect.Right(2, 60, 60)) { Arrow(menu.next, Rect.Fill()) },
        },
        Milestone(menu),
        new Seat("Chips", Rect.Top(164, 452), Rect.Top(52, 222))
        {
            Chip("coins", Colour.Hex("#FFD56B"), Rect.TopLeft(0, 0, 196, 76), Rect.TopLeft(0, 0, 142, 52), menu.value),
            Chip("clock", Colour.Hex("#7CC1F5"), Rect.TopLeft(204, 0, 196, 76), Rect.TopLeft(150, 0, 142, 52), menu.time),
            Chip("dumb-bell", Colour.Hex("#8FDB6E"), Rect.TopLeft(0, 88, 196, 76), Rect.TopLeft(300, 0, 100, 52), menu.places, menu.placesInWords),
            Chip("crowd", Colour.Hex("#F79A7C"), Rect.TopLeft(204, 88, 196, 76), Rect.TopLeft(408, 0, 100, 52), menu.queue, menu.queueInWords),
        },
    };

    /// <summary>The way to the next level that multiplies everything.</summary>
    private static Box Milestone(BuildingNodes menu) => new Seat("Milestone", Rect.Top(92, 344), Rect.Top(80, 286))
    {
        new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .55f },
        new Seat("Levels", Rect.Top(34, 7, 16), Rect.Top(34, 2, 16))
        {
            Title(menu.lastMilestone, Rect.LeftColumn(130), 22, align: Align.Left),
            Title(menu.factor, Rect.Fill(), 30, Colours.Gold),
            Title(menu.nextMilestone, Rect.RightColumn(130), 22, align: Align.Right),
        },
        new Box("Bar", Rect.Bottom(32, 14, 12))
        {
            Plate("bar", Colours.Dark),
            new Box("Way", Rect.Fill(4))
            {
                new Box("Fill")
                {
                    new BarFill { colour = Colours.Reward }.As(out var fill),
                    new MilestoneBar { fill = fill, node = menu.milestone },
                },
            },
            new Box("Star", Rect.Right(-4, 44, 44).Around(.5f, .5f))
            {
                new Box("Shine", Rect.Fill(-26)) { new Rays { count = 8, colour = Colours.Gold.WithAlpha(0), takesPointers = false }.As(out var rays) },
                Icon("star", Rect.Fill()),
                new MilestoneStar { rays = rays },
            },
        },
    };

    /// <summary>A figure of the building on a small card. In wide windows there is room to say what it counts.</summary>
    private static Box Chip(string icon, Colour colour, Rect wide, Rect tall, UiDataStorageNodeTextCommon figure, UiDataStorageNodeTextCommon? inWords = null) => new Seat(figure.identifier, wide, tall)
    {
        Plate("chip", Colours.Cream),
        new Seat("Tile", Rect.LeftColumn(62, 7, 7, 7), Rect.LeftColumn(40, 6, 6, 6)) { Plate("round-8", colour), Icon(icon, Rect.Fill(4)) },
        new Seat("Words", Rect.Fill(78, 0, 8, 0), Rect.Fill(52, 0, 6, 0))
        {
            (SceneObject[])(inWords.Live is { } words
                ? [new Box("Long") { new WideOnly(), Text(words, Rect.Fill()) }, new Box("Short") { new TallOnly(), Text(figure, Rect.Fill()) }]
                : [Text(figure, Rect.Fill())]),
        },
    };

    /// <summary>
    /// Makes the burst first, because the effects of the rows play it, and hands it out so that
    /// Build can place it beside the list instead of inside it.
    /// </summary>
    private static Box List(BuildingNodes menu, out Box bursts)
    {
        // Above the list, so that coins and stars fly in front of all rows.
        bursts = new Seat("Bursts", Rect.Centre(240, 82), Rect.Centre(176, 68)) { new SpriteBurst { sprites = ["coin", "star"] }.As(out var burst) };
        // Made ahead of the rows, because Row gives it to HeldPurchase while ScrollingRows takes
        // the same object. With two separate views, the held button would be tied to a list that
        // is not on screen.
        var list = new ScrollView();
        // In wide windows the list begins at 432, clear of the Side column, which ends at 24 + 400
        // = 424.
        return new Seat("Upgrades", Rect.Fill(432, 92, 80, 0), Rect.MiddleColumn(540, 448))
        {
            ScrollingRows(menu.upgrades, Row(menu.upgrades.Template, burst, list), spacing: 10, new Padding(16, 8), list),
        };
    }

    /// <summary>
    /// Built on the list's Template nodes; the page adds one set of nodes per upgrade. The words
    /// must keep clear of the price: in wide windows they stop 270 from the right, and the price
    /// reaches 14 + 240 = 254.
    /// </summary>
    private static Box Row(UpgradeRowNodes row, SpriteBurst burst, ScrollView list)
    {
        // The right side of every row: a price, a condition or a tick, at the same place.
        var (wide, tall) = (Rect.Right(14, 240, 82, 3), Rect.Right(10, 176, 68, 3));
        var buy = Button(row.buy, row.cost, Colours.Buy, Rect.Fill(), "coin", 36);
        // The button is made with a coin, and this lets the currency node change it to a gem. The
        // lookup depends on the name "Icon" inside the button.
        buy.FindNamed("Icon")!.Add(new UiImagePopulator { image = buy.FindNamed("Icon")!.Get<Picture>(), imageData = row.currency });
        var button = buy.Get<HalvikButton>()!;
        // The last three children form a chain. PurchaseEffects needs the level box captured above
        // it, HeldPurchase needs the effects, and PurchasePopulator joins the purchase to the
        // row's node, through which a held button reaches BuildingPage.Buy.
        return Cell(row, new Box("Row", Rect.Top(112))
        {
            new LayoutElement { preferredHeight = 112 }.As(out var height), new RowHeight { element = height },
            Image(row.card, Rect.Fill(), "card", keepsProportions: false),
            new Seat("Icon", Rect.Left(12, 84, 84, 3), Rect.Left(12, 66, 66, 3))
            {
                Image(row.tile, Rect.Fill(), "icon-tile"), Image(row.icon, Rect.Fill(10, 4, 10, 16)),
                new Box("Level", Rect.BottomCentre(74, 26, -9).Around(.5f, .5f))
                {
                    Plate("timer", Colours.Ink), Text(row.level, Rect.Fill(6, 0, 6, 0), 18, Colours.Gold, Align.Centre),
                }.As(out var level),
            },
            new Seat("Words", Rect.Fill(114, 17, 270, 17), Rect.Fill(96, 10, 194, 14))
            {
                new Seat("Title", Rect.Top(40), Rect.Fill()) { Text(row.title, Rect.Fill(), 30).Wrapped() },
                new Box("Second line", Rect.Top(30, 40)) { new WideOnly(), Text(row.description, Rect.Fill(), 20, Colours.Soft, weight: Weight.Medium) },
            },
            Shown(row.forSale, Rect.Fill(), new Seat("Price", wide, tall) { buy }),
            Shown(row.locked, Rect.Fill(), new Seat("Condition", wide, tall) { Sign("lock", 48, Title(row.condition, Rect.Centre(100, 36), 26)) }),
            Shown(row.maximal, Rect.Fill(), new Seat("Done", wide, tall) { Sign("check", 46, Title("loc_modifiers_maximum", Rect.Centre(100, 50), 32, Colours.Prize)) }),
            new PurchaseEffects { burst = burst, level = level, button = buy.Get<PlateLook>()!, price = buy.GetBelow<Label>(inactive: true)! }.As(out var effects),
            new HeldPurchase { button = button, effects = effects, list = list }.As(out var purchase),
            new PurchasePopulator { purchaseData = row.purchase, purchase = purchase },
        });
    }
}
