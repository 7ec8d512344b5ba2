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
        var screen = Screen("Building", Page(Colours.Hud), Side(menu), List(menu), Close(menu.close), Strip(menu));
        screen.Add(new Theme { node = menu.theme });
        return screen;
    }

    /// <summary>Every menu closes at the same place.</summary>
    public static Box Close(UiDataStorageNodeButton node) => new("Close", Rect.TopRight(16, 72, 64, 64))
    {
        new SeatForWindow { wide = Rect.TopRight(16, 72, 64, 64), tall = Rect.TopRight(14, 84, 60, 60) },
        Button(node, "", Colours.Stop, Rect.Fill(), "close", 26),
    };

    private static Box Strip(BuildingNodes menu)
    {
        var strip = TopStrip(Colours.Hud, out var coins);
        coins.Object.Add(For(menu.coins, coins));
        strip.Add(Counter("gem", menu.gems, Rect.Left(22, 132, 40)));
        strip.Add(Counter("crowd", menu.troops, Rect.Right(16, 132, 40)));
        return strip;
    }

    private static Box Side(BuildingNodes menu) => new("Side", Rect.TopLeft(24, 72, 400, 640))
    {
        new SeatForWindow { wide = Rect.TopLeft(24, 72, 400, 640), tall = Rect.TopCentre(508, 372, 80) },
        new Box("Title", Rect.Top(56)) { new SeatForWindow { wide = Rect.Top(56), tall = Rect.TopLeft(0, 4, 430, 56) }, Title(menu.title, Rect.Fill(), 36) },
        new Box("Portrait", Rect.Top(252, 60))
        {
            new SeatForWindow { wide = Rect.Top(252, 60), tall = Rect.Top(138, 68) },
            new Box("View", Rect.Fill(3)) { new BoxMask(), new Box("Lot", Rect.Centre(392, 244)) { new SeatForWindow { wide = Rect.Centre(392, 244), tall = Rect.Centre(500, 311) }, new Picture { takesPointers = false }.As(out var view), new LotPortrait { view = view } } },
            new Box("Frame") { new Picture { sprite = "frame", colour = Colours.Ink, takesPointers = false } },
            new Box("Emblem", Rect.BottomCentre(76, 76, -20)) { new Picture { sprite = "icon-tile", takesPointers = false }, new ThemePart(), Image(menu.emblem, Rect.Fill(12)) },
            Arrow(menu.previous, Rect.Left(-14, 64, 64), toLeft: true),
            Arrow(menu.next, Rect.Right(-14, 64, 64)),
        },
        new Box("Milestone", Rect.Top(92, 344))
        {
            new SeatForWindow { wide = Rect.Top(92, 344), tall = Rect.Top(80, 292) },
            new Picture { sprite = "card", takesPointers = false }, new ThemePart { inkier = .55f },
            Title(menu.lastMilestone, Rect.TopLeft(16, 8, 100, 34), 22, align: Align.Left),
            Title(menu.factor, Rect.TopCentre(120, 38, 4), 32, Colours.Gold),
            Title(menu.nextMilestone, Rect.TopRight(16, 8, 100, 34), 22, align: Align.Right),
            new Box("Bar", Rect.Bottom(32, 14, 12))
            {
                new Picture { sprite = "bar", colour = Colours.Dark, takesPointers = false },
                new Box("Fill", Rect.Fill(4)) { new Picture { sprite = "bar-fill", colour = Colours.Reward, takesPointers = false }.As(out var fill), new MilestoneBar { fill = fill, progress = menu.milestone } },
                Icon("star", Rect.Right(-4, 44, 44)),
            },
        },
        new Box("Chips", Rect.Top(164, 452))
        {
            new SeatForWindow { wide = Rect.Top(164, 452), tall = Rect.Top(52, 226) },
            Chip("coins", Colour.Hex("#FFD56B"), menu.value, "", 0), Chip("clock", Colour.Hex("#7CC1F5"), menu.time, " s", 1),
            Chip("dumb-bell", Colour.Hex("#8FDB6E"), menu.places, "", 2), Chip("crowd", Colour.Hex("#F79A7C"), menu.queue, "", 3),
        },
    };

    /// <summary>A figure of the building on a small card: two in a row in wide windows, four in narrow ones.</summary>
    private static Box Chip(string icon, Colour colour, UiDataStorageNodeRawText node, string suffix, int place)
    {
        var wide = Rect.TopLeft(place % 2 * 204, place / 2 * 88, 196, 76);
        if (suffix.Length > 0)
            node.suffix.Value = suffix;
        return new Box(node.identifier, wide)
        {
            new SeatForWindow { wide = wide, tall = Rect.TopLeft(place * 128, 0, 124, 52) },
            new Picture { sprite = "chip", colour = Colours.Cream, takesPointers = false },
            new Box("Tile", Rect.LeftColumn(56, 7, 7, 7)) { new SeatForWindow { wide = Rect.LeftColumn(62, 7, 7, 7), tall = Rect.LeftColumn(40, 6, 6, 6) }, new Picture { sprite = "round-8", colour = colour, takesPointers = false }, Icon(icon, Rect.Fill(4)) },
            new Box("Words", Rect.Fill(78, 0, 8, 0)) { new SeatForWindow { wide = Rect.Fill(78, 0, 8, 0), tall = Rect.Fill(50, 0, 6, 0) }, Text(node, Rect.Fill()) },
        };
    }

    private static Box List(BuildingNodes menu)
    {
        var template = Row(menu.upgrades.Template, out var element);
        return new Box("Upgrades", Rect.TopLeft(448, 100, 736, 620))
        {
            new SeatForWindow { wide = new(new(0, 0), new(1, 1), new(.5f), new(178, -50), new(-544, -100)), tall = new(new(.5f, 0), new(.5f, 1), new(.5f), new(0, -228), new(516, -456)) },
            new BoxMask(), new PointerArea(),
            new Box("Rows", Rect.Top(600)) { new VerticalGroup { spacing = 10, controlsWidth = true, controlsHeight = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred }, template }.As(out var rows),
            new ScrollView { content = rows },
            new UiListPopulator { listData = menu.upgrades, element = element, orderAfterElement = true },
        };
    }

    private static Box Row(UpgradeRowNodes row, out UiCellPopulator cell)
    {
        var buy = Button(row.buy, row.cost, Colours.Buy, Rect.Right(14, 240, 82, 3), "coin", 36);
        buy.Add(new SeatForWindow { wide = Rect.Right(14, 240, 82, 3), tall = Rect.Right(10, 176, 68, 3) });
        var coin = buy.FindNamed("Icon")!;
        coin.Add(new UiImagePopulator { image = coin.Get<Picture>(), imageData = row.currency });
        var box = new Box("Row", Rect.Top(112))
        {
            new LayoutElement { preferredHeight = 112 }.As(out var height),
            new RowHeight { element = height },
            Image(row.card, Rect.Fill(), "card", keepsProportions: false),
            new Box("Icon", Rect.Left(12, 84, 84, 4))
            {
                new SeatForWindow { wide = Rect.Left(12, 84, 84, 4), tall = Rect.Left(12, 66, 66, 4) },
                Image(row.tile, Rect.Fill(), "icon-tile"), Image(row.icon, Rect.Fill(10)),
                new Box("Level", Rect.BottomCentre(72, 28, -8)) { new Picture { sprite = "timer", colour = Colours.Ink, takesPointers = false }, Text(row.level, Rect.Fill(), 18, Colours.Gold, Align.Centre) }.As(out var level),
            },
            new Box("Words", Rect.Fill(114, 14, 270, 20))
            {
                new SeatForWindow { wide = Rect.Fill(114, 14, 270, 20), tall = Rect.Fill(96, 26, 194, 26) },
                Text(row.title, Rect.Top(40), 30),
                new Box("Second line", Rect.Top(30, 40)) { new WideOnly(), Text(row.description, Rect.Fill(), 20, Colours.Soft, weight: Weight.Medium) },
            },
            Shown(row.forSale, Rect.Fill(), buy),
            Shown(row.locked, Rect.Right(20, 220, 60), Icon("lock", Rect.Left(10, 48, 48)), Title(row.condition, Rect.Fill(62, 0, 0, 0), 24, align: Align.Left)),
            new Box("Burst", Rect.Right(14, 240, 82)) { new SpriteBurst { sprites = ["coin", "star"] }.As(out var burst) },
            new PurchaseEffects { burst = burst, level = level, button = buy },
            Shown(row.maximal, Rect.Right(20, 220, 60), Icon("check", Rect.Left(16, 52, 52)), Title("loc_modifiers_maximum", Rect.Fill(70, 0, 0, 0), 36, Colours.Reward, Align.Left)),
        };
        cell = new UiCellPopulator { cellData = row, cellElementList = [.. box.GetAllBelow<UiPopulator>(inactive: true)] };
        box.Add(cell);
        return box;
    }
}

/// <summary>Fills the bar towards the next milestone.</summary>
public class MilestoneBar : Component
{
    [Needed] public Picture fill = null!;
    [Needed] public UiDataStorageNodeProgress progress = null!;

    private float shown;

    protected override void FrameHook()
    {
        shown += (progress.Progress - shown) * Math.Min((float)Host.Clock.UnscaledDelta * 8, 1);
        ((BoxTransform)fill.Transform).AnchorMaximum = new(Math.Max(shown, .06f), 1);
    }
}

/// <summary>Rows are lower in narrow windows.</summary>
public class RowHeight : Component
{
    [Needed] public LayoutElement element = null!;

    protected override void LateFrameHook() => element.preferredHeight = WindowScaler.IsWide(Host.Drawing.ScreenSize) ? 112 : 90;
}
