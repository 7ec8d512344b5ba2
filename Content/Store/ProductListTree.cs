/*
 * Builds a table of the store's products as a popup page: captions on top, a masked list that
 * scrolls, and two buttons below. One array of column spans places both the captions and the cells
 * of a row, which keeps them in line. Row makes a single template bound to the nodes of
 * debug.iapCell, and Build hands that template to Copies together with debug.iapList. PurchaseTree
 * hangs the finished box into its own tree, where debug.selector brings the page up.
 */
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

    /// <summary>
    /// From and To are shares of the row's width, and each column starts where the one before it
    /// ends. Row names columns by their index, so a column put in between or moved here needs new
    /// numbers there: index 3 is "sold", from .52 to .6.
    /// </summary>
    private static readonly (string Name, float From, float To)[] columns =
    [
        ("product", 0, .2f), ("title", .2f, .42f), ("price", .42f, .52f), ("sold", .52f, .6f),
        ("receipt", .6f, .68f), ("bought", .68f, .76f), ("due", .76f, .84f), ("transaction", .84f, 1),
    ];

    public static Box Build(UiDataPanelPurchase.Debug debug) => new("Products place")
    {
        new Box("Products")
        {
            new Picture { colour = Colours.Slate }, new PopupMotion().As(out var page),
            Header(),
            new Box("List", Rect.Fill(20, 60, 20, 90))
            {
                new BoxMask(), new PointerArea(),
                new Box("Rows", Rect.Top(600))
                {
                    new VerticalGroup { spacing = 2, controlsWidth = true, controlsHeight = true, expandsWidth = true },
                    new SizeFitter { height = FitSize.Preferred },
                    Row(debug).As(out var template),
                }.As(out var rows),
                new ScrollView { content = rows }, Copies(debug.iapList, template),
            },
            Button(debug.forceRefreshButton, "Refresh", Colours.Neutral, Rect.BottomLeft(20, 14, 200, 64), size: 26),
            Button(debug.closeButton, "loc_shared_close", Colours.Stop, Rect.BottomRight(20, 14, 200, 64), size: 26),
        },
        new PopupPages { selectorData = debug.selector, stateList = [new() { state = "On", page = page, back = debug.closeButton }] },
    };

    private static Box Header()
    {
        // Its side inset of 20 equals that of the list, since equal shares only meet when both
        // boxes are equally wide. It ends at 14 + 40 = 54, just above the list's start at 60.
        var header = new Box("Header", Rect.Top(40, 14, 20));
        foreach (var (name, from, to) in columns)
            header.Add(Text(name, Rect.Part(from, 0, to, 1), 18, Colours.Gold).Shrinking());
        return header;
    }

    /// <summary>
    /// The group around the rows controls their height, so the row states it through its
    /// LayoutElement; the height in its Rect alone would not bind the group.
    /// </summary>
    private static Box Row(UiDataPanelPurchase.Debug debug) => Cell(debug.iapCell, new Box("Product", Rect.Top(RowHeight))
    {
        new LayoutElement { minimumHeight = RowHeight, preferredHeight = RowHeight },
        Mark(debug.highlightSelector, Rect.Fill(), Plate("white", Colours.Buy.WithAlpha(.4f))),
        Words(debug.iapId, 0), Words(debug.iapName, 1), Words(debug.iapCost, 2),
        Check(debug.availableSelector, 3), Check(debug.hasReceiptSelector, 4), Check(debug.purchasedSelector, 5), Check(debug.awaitingSelector, 6),
        Words(debug.transactionId, 7),
    });

    private static Rect Place(int column) => Rect.Part(columns[column].From, 0, columns[column].To, 1);

    private static Box Words(UiDataStorageNodeRawText node, int column) => Text(node, Place(column), 18, Colour.White, weight: Weight.Medium);

    private static Box Check(UiDataStorageNodeSelectorToggle node, int column) =>
        Mark(node, Place(column), new Picture { sprite = "check", keepsProportions = true, takesPointers = false });

    /// <summary>
    /// The picture lies in a box of its own inside the named one. The selector switches that inner
    /// box, while its component stays on the outer one and can bring the mark back.
    /// </summary>
    private static Box Mark(UiDataStorageNodeSelectorToggle node, Rect place, Picture picture) => new(node.identifier, place)
    {
        new Box("Mark") { picture }.As(out var mark),
        new UiSelectorPopulatorEnable { selectorData = node, stateList = [new() { state = "On", enableList = [mark] }, new() { state = "Off" }] },
    };
}
