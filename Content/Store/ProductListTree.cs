using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Store;

/// <summary>Everything the store sells and knows about the player, in plain rows for whoever looks for a fault.</summary>
internal static class ProductListTree
{
    private const float RowHeight = 34;

    private static readonly (string Name, float From, float To)[] columns =
        [("product", 0, .2f), ("title", .2f, .42f), ("price", .42f, .52f), ("sold", .52f, .6f), ("receipt", .6f, .68f), ("bought", .68f, .76f), ("due", .76f, .84f), ("transaction", .84f, 1)];

    public static Box Build(UiDataPanelPurchase.Debug debug)
    {
        var template = Row(debug);
        var page = new Box("Products")
        {
            new Picture { colour = Colours.Slate }, new PopupMotion(),
            Header(),
            new Box("List", Rect.Fill(20, 60, 20, 90))
            {
                new BoxMask(), new PointerArea(),
                new Box("Rows", Rect.Top(600))
                {
                    new VerticalGroup { spacing = 2, controlsWidth = true, controlsHeight = true, expandsWidth = true }, new SizeFitter { height = FitSize.Preferred },
                    template,
                }.As(out var rows),
                new ScrollView { content = rows }, Copies(debug.iapList, template),
            },
            Button(debug.forceRefreshButton, "Refresh", Colours.Neutral, Rect.BottomLeft(20, 14, 200, 64), size: 26),
            Button(debug.closeButton, "loc_shared_close", Colours.Stop, Rect.BottomRight(20, 14, 200, 64), size: 26),
        };
        return new Box("Products place")
        {
            page,
            new PopupPages { selectorData = debug.selector, stateList = [new() { state = "On", page = page.Get<PopupMotion>()!, back = debug.closeButton }] },
        };
    }

    private static Box Header()
    {
        var header = new Box("Header", Rect.Top(40, 14, 20));
        foreach (var (name, from, to) in columns)
            header.Add(Text(name, Rect.Part(from, 0, to, 1), 18, Colours.Gold).Shrinking());
        return header;
    }

    private static Box Row(UiDataPanelPurchase.Debug debug)
    {
        UiDataStorageNode[] cells =
            [debug.iapId, debug.iapName, debug.iapCost, debug.availableSelector, debug.hasReceiptSelector, debug.purchasedSelector, debug.awaitingSelector, debug.transactionId];
        var box = new Box("Product", Rect.Top(RowHeight)) { new LayoutElement { minimumHeight = RowHeight, preferredHeight = RowHeight } };
        var parts = new List<UiPopulator>();
        box.Add(Mark(debug.highlightSelector, Rect.Fill(), Plate("white", Colours.Buy.WithAlpha(.4f)), parts));
        for (var i = 0; i < cells.Length; i++)
        {
            var place = Rect.Part(columns[i].From, 0, columns[i].To, 1);
            if (cells[i].Live is UiDataStorageNodeRawText text)
            {
                var words = Text(text, place, 18, Colour.White, weight: Weight.Medium);
                parts.Add(words.Get<UiPopulator>()!);
                box.Add(words);
            }
            else
            {
                box.Add(Mark((UiDataStorageNodeSelectorToggle)cells[i], place, new Picture { sprite = "check", keepsProportions = true, takesPointers = false }, parts));
            }
        }
        box.Add(new UiCellPopulator { cellData = debug.iapCell, cellElementList = [.. parts] });
        return box;
    }

    private static Box Mark(UiDataStorageNodeSelectorToggle node, Rect place, Picture picture, List<UiPopulator> parts)
    {
        var mark = new Box("Mark") { picture };
        var shown = new UiSelectorPopulatorEnable { selectorData = node, stateList = [new() { state = "On", enableList = [mark] }, new() { state = "Off" }] };
        parts.Add(shown);
        return new Box(node.identifier, place) { mark, shown };
    }
}
