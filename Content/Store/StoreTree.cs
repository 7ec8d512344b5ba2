using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Store;

/// <summary>The store: large offers on the left, a shelf of cards on the right.</summary>
public static class StoreTree
{
    private static readonly Colour theme = Colour.Hex("#8A4BE0");

    public static void Register() => PanelScenes.Register<UiDataPanelIdleIap>(IdleTemplateGameManager.IapPanel.SceneName, "", Build);

    private static SceneObject Build(UiDataPanelIdleIap store)
    {
        var canvas = new Canvas { order = ScreenOrder.Store };
        return new Box("Store")
        {
            canvas, new WindowScaler(), new GraphicRaycaster(), new UiCanvasPopulator { canvasData = store.rootCanvas, canvas = canvas },
            new Theme { colour = theme }, Page(theme),
            new Seat("Name", Rect.TopLeft(24, 66, 352, 44), Rect.TopCentre(300, 50, 86)) { Title("loc_iap_store_title", Rect.Fill(), 36) },
            CloseButton(store.closeButton),
            new Seat("Offers", Rect.TopLeft(24, 116, 352, 584), Rect.TopCentre(508, 170, 146))
            {
                new OfferRow(),
                Offer(store.seasonPassEnable, "loc_idle_season_pass_dialog_title", "ticket", Colour.Hex("#FF8A2B"), store.seasonPassButton, store.seasonPassPrice),
                Offer(store.doubleMoneyEnable, "loc_idle_double_money_title", "coins", Colour.Hex("#E0529C"), store.drillSergeantButton, store.drillSergeantCost),
            },
            new Seat("Shelf", Rect.Fill(396, 76, 92, 0), Rect.MiddleColumn(520, 326))
            {
                new BoxMask(), new PointerArea(), Cards(store.iapList, out var shelf), new ScrollView { content = shelf },
            },
        };
    }

    private static Box Offer(UiDataStorageNodeEnable shown, string title, string icon, Colour colour, UiDataStorageNodeButton button, UiDataStorageNodeIapText price)
    {
        var card = new Box(title)
        {
            Festive(colour, 16),
            new Seat("Title", Rect.Top(50, 12, 14), Rect.Top(38, 8, 8)) { Title(title, Rect.Fill(), 36).Shrinking() },
            new Seat("Art", Rect.Centre(120, 120, 0, 10), Rect.Centre(66, 66, 0, 8)) { Icon(icon, Rect.Fill()) },
            new Seat("Buy", Rect.Bottom(76, 18, 18), Rect.Bottom(50, 14, 12)) { Button(button, price, Colours.Buy, Rect.Fill(), size: 36) },
        };
        return new Box(title + " place") { card, new UiEnablePopulator { enableData = shown, enableGameObject = card } };
    }

    private static Box Cards(UiList<UiDataPanelIdleIap.Iap> list, out Box shelf)
    {
        var template = Card(list.Template);
        return shelf = new Box("Cards", Rect.Top(600))
        {
            new GridGroup { cellSize = new(186, 284), spacing = new(16, 26), padding = new Padding(8, 24), columns = 4 }.As(out var grid), new SizeFitter { height = FitSize.Preferred },
            new GridForWindow { grid = grid, wide = new(180, 284), tall = new(158, 216), wideColumns = 4, tallColumns = 3 }, template, Copies(list, template),
        };
    }

    private static Box Card(UiDataPanelIdleIap.Iap pack) => Cell(pack, new Box("Pack", Rect.Fill())
    {
        Image(pack.card, Rect.Fill(), "card", keepsProportions: false),
        new Box("Rays", Rect.Fill(6, 6, 6, 10)) { new Rays { turn = 15, colour = Colour.White.WithAlpha(.2f), takesPointers = false } },
        new Box("Edge") { Plate("frame", Colours.Ink) },
        new Seat("Title", Rect.Top(46, 16, 12), Rect.Top(36, 18, 8)) { Title(pack.titleText, Rect.Fill(), 32).Shrinking(.5f) },
        new Seat("Art", Rect.TopCentre(118, 118, 74), Rect.TopCentre(86, 86, 52)) { Image(pack.image, Rect.Fill()) },
        new Seat("Price", Rect.Bottom(62, 16, 12), Rect.Bottom(50, 14, 10)) { Button(pack.button, pack.priceText, Colours.Buy, Rect.Fill(), size: 28) },
        Shown(pack.bannerEnable, Rect.TopCentre(160, 34, -16), Ribbon(Rect.Fill(), Text(pack.bannerText, Rect.Fill(6, 0, 6, 0), 20, Colour.White, Align.Centre))),
    });
}

/// <summary>Two offers below each other; beside each other in narrow windows. One alone takes all the room.</summary>
public sealed class OfferRow : Component
{
    private const float Gap = 14;

    protected override void LateFrameHook()
    {
        var isWide = WindowScaler.IsWide(Host.Drawing.ScreenSize);
        var shown = Object.Children.Where(static place => place.Children.Any(static card => card.Active)).ToList();
        for (var i = 0; i < shown.Count; i++)
        {
            float from = (float)i / shown.Count, to = (i + 1f) / shown.Count;
            ((BoxTransform)shown[i].Transform).Place(isWide ? Rect.Part(0, 1 - to, 1, 1 - from, Gap / 2) : Rect.Part(from, 0, to, 1, Gap / 2));
        }
    }
}
