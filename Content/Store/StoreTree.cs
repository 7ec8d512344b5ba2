/*
 * Builds the store's scene and registers what it needs. Register sets up an asset with the nodes
 * of the sale and the season pass under one name; Build fetches that asset again and binds its
 * boxes to the same nodes. Build then joins a carousel, whose pages all go through Offer, a shelf,
 * whose cards all go through Card, and a dialog that takes the shop's place in its own mode.
 * Selectors switch parts on and off through When, and the small components at the end correct the
 * layout afterwards, frame by frame.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Mode = Template.IdleTemplateGameManager.IapPanelMode;
using Toggle = Halvik.Ui.UiDataStorageNodeSelectorToggle;

namespace Content.Store;

/// <summary>The store: a carousel of special offers on the left, a shelf of cards on the right. In narrow windows it lies above the shelf.</summary>
public static class StoreTree
{
    /// <summary>What a sale and the season bring into the store.</summary>
    private const string Guests = "data_ui_idle_iap";

    private static readonly Colour theme = Colour.Hex("#8A4BE0"), gems = Colour.Hex("#A355F2"), coins = Colour.Hex("#FFC02E");

    /// <summary>By size of the pack.</summary>
    private static readonly (string Icon, float Size, float X, float Y)[][] gemHeaps =
    [
        [("gem", 172, 0, 0)],
        [("gems", 196, 0, 0)],
        [("gems", 118, -74, 34), ("gems", 118, 74, 34), ("gems", 126, 0, -34)],
        [("gems", 112, -94, 40), ("gems", 112, 94, 40), ("gem", 92, 0, 70), ("chest", 150, 0, -26)],
    ];

    /// <summary>
    /// Each entry is an icon, its size and its offset from the middle. Two heaps are enough for any
    /// number of coin packs, because Packs stays at the last one when there are more.
    /// </summary>
    private static readonly (string Icon, float Size, float X, float Y)[][] coinHeaps =
        [[("coins", 190, 0, 0)], [("coins", 96, -92, -46), ("coins", 96, 92, -46), ("safe", 184, 0, 4)]];

    /// <summary>
    /// Serves both window shapes, for a pack's own ribbon as well as for a sale's. Of its height of
    /// 32, 17 stand above the card and 15 hang over it. The shelf masks its content, so the grid's
    /// upper padding has to leave room for those 17.
    /// </summary>
    private static readonly Rect onCard = Rect.TopCentre(160, 32, -17);

    public static void Register()
    {
        OfferArt.Register();
        // The delegate reads StoreNodes.Packs, which fetches the design data, so that data has to
        // be in the resources by the time it runs.
        Host.Resources.Register(Guests, () =>
        {
            // The list holds one entry for each pack in the order of Packs, because the shelf
            // later picks a card's ribbon by the pack's index. The two ids below it are the ones
            // that Wardrobe and Dojo look up in NonConsumableMap.
            var sale = new UiDataPanelIdleIapSale
            {
                eventList = SaleLook.ForStore(), iapPrefabList = [.. StoreNodes.Packs.Select(static _ => new UiDataPanelIdleIapSale.IapPrefab())],
                nonConsumablePrefabList = [new() { id = NonConsumable.Customization }, new() { id = NonConsumable.MMA }],
            };
            // Goes through all values of the enum, so a new type of season gets its picture entry
            // without a change here, as long as PicturePath knows it.
            var season = new UiDataPanelIapSeasonPass
            {
                imageSprites = [.. Enum.GetValues<SeasonPassEventType>().Select(static type => Picture(type))],
            };
            var storage = PanelScenes.Storage(sale, season);
            storage.globalData = true;
            return storage;
        });
        // Guests is passed along as the name of the asset registered above, the same name under
        // which Build fetches it.
        PanelScenes.Register<StoreNodes>(IdleTemplateGameManager.IapPanel.SceneName, "", Build, Guests);

        static UiDataPanelIapSeasonPass.Image Picture(SeasonPassEventType type) => new() { eventType = type, path = SeasonalPassManager.PicturePath(type) };
    }

    private static SceneObject Build(StoreNodes store)
    {
        var guests = Host.Resources.Get<UiDataStorageAsset>(Guests)!.UiDataStorage;
        // Single throws when a type is missing or comes twice, so the asset must hold exactly one
        // sale and one season.
        var (sale, season) = (guests.OfType<UiDataPanelIdleIapSale>().Single(), guests.OfType<UiDataPanelIapSeasonPass>().Single());
        // Shop and dialog both start hidden, and the selector shows the one whose mode is set; its
        // states are the bare names of the enum, "Store" and "Dialog". The component sits on the
        // box above both, so it stays awake while they are off. The ground has a canvas of its
        // own, one order below the store's, which puts it behind everything else here.
        return new Box("Store")
        {
            new Canvas { order = ScreenOrder.Store }.As(out var canvas), new WindowScaler(), new GraphicRaycaster(),
            new UiCanvasPopulator { canvasData = store.rootCanvas, canvas = canvas },
            new Box("Shop")
            {
                new Theme { colour = theme }, new MusicWish { clip = MusicWish.Season },
                new Box("Ground") { new Canvas { ownOrder = true, order = ScreenOrder.Store - 1 }, Page(theme) },
                Name(sale),
                // Wider windows keep it in their middle.
                new Seat("Goods", Rect.MiddleColumn(1280), Rect.Fill())
                {
                    Offers(store, sale).As(out var offers), When(store.specialIapsSelector, offers),
                    Shelf(store, sale, season),
                },
                CloseButton(store.closeButton),
                Sale(sale),
                new PopupMotion(),
            }.Hidden().As(out var shop),
            Dialog(store).Hidden().As(out var dialog),
            new UiSelectorPopulatorEnable
            {
                selectorData = store.modeSelector,
                stateList = [new() { state = $"{Mode.Store}", enableList = [shop] }, new() { state = $"{Mode.Dialog}", enableList = [dialog] }],
            },
        };
    }

    /// <summary>A sale hangs its ribbon on it. Wide windows show the offer as high as the shelf, and have no room for a name.</summary>
    private static Box Name(UiDataPanelIdleIapSale sale)
    {
        // The fitter makes the box as wide as its words, in whatever language. The ribbon hangs on
        // the right edge with an inset of -112 and is 104 wide, so it begins 8 behind the last
        // letter.
        var name = Title("loc_iap_store_title", Rect.TopCentre(100, 50, 88), 32);
        name.Add(new TallOnly());
        name.Add(new SizeFitter { width = FitSize.Preferred });
        name.Add(Banner(sale, Rect.Right(-112, 104, 32)));
        return name;
    }

    // ---- Sales ----

    /// <summary>When it ends. In wide windows also that there is one, between the coins and the recruits, where the strip is free.</summary>
    private static Box Sale(UiDataPanelIdleIapSale sale) => new("Sale")
    {
        new Canvas { ownOrder = true, order = ScreenOrder.Strip + 1 },
        new Seat("Clock", Rect.TopRight(370, 4, 118, 48), Rect.TopLeft(12, 60, 130, 48))
        {
            Shown(sale.timerEnable, Rect.Fill(), new Box("Time left") { new UiPrefabPopulator { prefabData = sale.timerPrefab } }),
        },
        new Box("Wide")
        {
            new WideOnly(), Banner(sale, Rect.TopRight(262, 11, 102, 34)),
            Title("loc_iap_store_title", Rect.TopRight(374, 4, 114, 48), 28, align: Align.Right).As(out var name), new BeforeClock { sale = sale, name = name },
        },
    };

    /// <summary>
    /// Serves the name in tall windows and the strip in wide ones. Both read the same node, so a
    /// sale changes the two together.
    /// </summary>
    private static Box Banner(UiDataPanelIdleIapSale sale, Rect place) => new("Banner", place.Around(.5f, .5f)) { new Tilt { degrees = 4 }, new UiPrefabPopulator { prefabData = sale.bannerPrefab } };

    /// <summary>What is cheaper wears a ribbon over its upper edge.</summary>
    private static Box WithSale(this Box card, UiDataStorageNodePrefab sale, Rect wide, Rect tall)
    {
        // The ribbon becomes a child of the card and so vanishes with it. It is added after the
        // card's own contents, and the card is returned so that calls can be chained.
        card.Add(new Seat("Sale", wide, tall) { new Tilt { degrees = 4 }, new UiPrefabPopulator { prefabData = sale } });
        return card;
    }

    // ---- The carousel ----

    private static Seat Offers(StoreNodes store, UiDataPanelIdleIapSale sale) => new("Offers", Rect.TopLeft(24, 60, 352, 651), Rect.TopCentre(508, 306, 102))
    {
        new Box("View", Rect.Fill(0, 0, 0, 19))
        {
            // The size of 352 by 590 given to the pages is no more than a start. PageRow fits them
            // to this view, which leaves 19 below for the dots: 352 by 651 - 19 = 632 in wide
            // windows, 508 by 306 - 19 = 287 in tall ones. Pages, scroll view and snap are each
            // given out before the component that needs them.
            new BoxMask(), new PointerArea(),
            new Box("Pages", Rect.TopLeft(0, 0, 352, 590))
            {
                Special(store, sale).As(out var special), When(store.specialOfferSelector, special),
                NoAdverts(store, sale).As(out var noAdverts), When(store.noAdsSelector, noAdverts),
                DoubleMoney(store, sale).As(out var doubleMoney), When(store.drillSergeantSelector, doubleMoney),
                Wardrobe(store, sale).As(out var wardrobe), When(store.customisationSelector, wardrobe),
                Dojo(store, sale).As(out var dojo), When(store.mmaSelector, dojo),
            }.As(out var pages),
            new PageRow { pages = pages.BoxTransform },
            new ScrollRect { content = pages, horizontal = true, vertical = false }.As(out var scroll),
            new ScrollViewPageSnap { scrollRect = scroll, content = pages.BoxTransform }.As(out var snap),
            new UiScrollViewPageSnapPopulator { id = "offers", scrollViewPageSnap = snap, scrollViewPageSnapData = store.specialIapSnap },
        },
        new Box("Dots", Rect.Bottom(14))
        {
            new HorizontalGroup { align = Align.Centre, spacing = 8 },
            new Box("Dot", Rect.Centre(14, 14)) { new Picture { sprite = "badge", takesPointers = false }.As(out var dot) },
            new ScrollViewPageDots { scrollView = snap, dot = dot, activeColour = Colours.Cream, inactiveColour = Colours.Ink.WithAlpha(.35f) },
        },
    };

    /// <summary>How long it lasts, and what it holds.</summary>
    private static Box Special(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Offer(
            Colour.Hex("#F2763A"), Title(store.specialOfferTitle, Rect.Fill(), 38), OfferArt.Shown(store.specialOfferArt, Rect.Fill()),
            new Box("Inside")
            {
                new Seat("Time", Rect.TopCentre(210, 40, 4), Rect.TopRight(0, 0, 190, 32)) { TimePill(store.specialOfferTimer, Rect.Fill()) },
                Chips(store, 96, new WideOnly()), Chips(store, 56, new TallOnly()),
            },
            Buy(store.specialOfferButton, store.specialOfferPrice), sale.specialOfferPrefab)
        .First(store.specialOfferPriority);

    /// <summary>
    /// The height is fixed when the chips are built, so Special makes two rows, one of 96 and one
    /// of 56, and the shape component leaves one of them visible. A TallOnly is passed here too and
    /// must go on fitting the parameter's type.
    /// </summary>
    private static Box Chips(StoreNodes store, float height, WideOnly shape) => new("Chips", Rect.Bottom(height))
    {
        shape, new HorizontalGroup { align = Align.Centre, spacing = 12 },
        OfferArt.Chip("gem", store.specialOfferHardText, 128, height), OfferArt.Chip("coin", store.specialOfferSoftText, 128, height),
    };

    private static Box NoAdverts(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Feature(
            Colours.Stop, "loc_idle_no_adverts_title", "loc_idle_no_adverts_body",
            OfferArt.Build(("video", 92, -104, 30), ("video", 92, 104, 30), ("no-adverts", 168, 0, 0)),
            Buy(store.noAdsButton, store.noAdsPrice), sale.noAdsPrefab)
        .First(store.noAdsPriority);

    private static Box DoubleMoney(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Feature(
            Colour.Hex("#E0529C"), "loc_idle_double_money_title", "loc_idle_double_money_body",
            OfferArt.Build(("coins", 130, -80, 20), ("coins", 130, 80, 20), ("coin", 128, 0, -22)),
            Buy(store.drillSergeantButton, store.drillSergeantCost), sale.doubleMoneyPrefab)
        .First(store.doubleMoneyPriority);

    private static Box Wardrobe(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Feature(
            Colour.Hex("#2EA88C"), "loc_idle_customization_iap_title", "loc_idle_customization_description", OfferArt.Of("offer_customise"),
            Buy(store.customisationButton, store.customisationCost), sale.NonConsumableMap[NonConsumable.Customization])
        .First(store.customisationPriority);

    /// <summary>
    /// The picture is fetched by the name "offer_mma", as Wardrobe does with its own, so OfferArt
    /// must have been registered before the store is built.
    /// </summary>
    private static Box Dojo(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Feature(
            Colour.Hex("#D32F4C"), "loc_idle_mma_iap_title", "loc_idle_mma_iap_body", OfferArt.Of("offer_mma"),
            Buy(store.mmaButton, store.mmaCost), sale.NonConsumableMap[NonConsumable.MMA]);

    /// <summary>
    /// For offers whose title and description are fixed keys. Special goes to Offer directly,
    /// because its title comes from a node and it shows chips and a clock in place of a
    /// description.
    /// </summary>
    private static Box Feature(Colour colour, string title, string body, Box art, Box buy, UiDataStorageNodePrefab sale) =>
        Offer(
            colour, Title(title, Rect.Fill(), 38), OfferArt.Shown(art, Rect.Fill()),
            new Box("Words") { Plate("card", Colours.Cream), Text(body, Rect.Fill(18, 10, 18, 14), 24, align: Align.Centre).Wrapped().Shrinking(.6f) },
            buy, sale);

    /// <summary>
    /// The seats are measured for the sizes that PageRow gives. In wide windows the card is 632 -
    /// 44 - 2 = 586 high: the title takes 16 to 72, the picture 84 to 320, the inside 320 to 468
    /// and the button 478 to 566. In tall ones the picture stands on the left and the rest in a
    /// column of 288 beside it. If one part grows, the next has to give way.
    /// </summary>
    private static Box Offer(Colour colour, Box title, Box art, Box inside, Box buy, UiDataStorageNodePrefab sale) => new("Page", Rect.TopLeft(0, 0, 352, 590))
    {
        // Above it there is room for a ribbon.
        new Box("Card", Rect.Fill(4, 44, 4, 2))
        {
            Festive(colour, 16),
            new Seat("Title", Rect.Top(56, 16, 16), Rect.TopRight(14, 10, 288, 44)) { title.Shrinking(.5f) },
            new Seat("Art", Rect.Top(236, 84, 24), Rect.Left(14, 176, 170)) { art },
            new Seat("Inside", Rect.Bottom(148, 118, 20), Rect.TopRight(14, 60, 288, 92)) { inside },
            new Seat("Buy", Rect.Bottom(88, 20, 18), Rect.BottomRight(14, 16, 288, 66)) { buy },
        }.WithSale(sale, Rect.TopCentre(230, 40, -32), Rect.TopLeft(10, -14, 160, 36)),
    };

    /// <summary>The game says which offer comes first.</summary>
    private static Box First(this Box page, UiDataStorageNodeScrollViewPagePriority priority)
    {
        // The populator carries the node's value to the component made here, so that one must
        // exist first. PageRow goes by the order of the children, so a page comes first in the row
        // when it stands first among them.
        page.Add(new ScrollViewPagePriority().As(out var place));
        page.Add(new UiScrollViewPagePriorityPopulator { scrollViewPagePagePriorityData = priority, scrollViewPagePriority = place });
        return page;
    }

    private static Box Buy(UiDataStorageNodeButton buy, UiDataStorageNodeIapText price, float size = 40) =>
        Button(buy, price, Colours.Buy, Rect.Fill(), size: size);

    // ---- The shelf ----

    private static Box Shelf(StoreNodes store, UiDataPanelIdleIapSale sale, UiDataPanelIapSeasonPass season) => new("Shelf's room")
    {
        new Box("Room")
        {
            // In wide windows the shelf starts at 392, 16 behind the offers that end at 24 + 352 =
            // 376. In tall ones it starts at 414, just below the offers that end at 102 + 306 =
            // 408. Whoever resizes the carousel has to move these too.
            new Seat("Shelf", Rect.Fill(392, 82, 80, 0), Rect.MiddleColumn(520, 414))
            {
                // TakesMiddle holds the places for a store without offers. In a column of 1280 the
                // shelf is 1280 - 392 - 80 = 808 wide beside the offers and 1280 - 236 - 236 = 808
                // without them, so it moves but keeps its width. In tall windows it rises from 414
                // to 146.
                new BoxMask(), new PointerArea(),
                new TakesMiddle { offers = store.specialIapsSelector, wide = Rect.Fill(236, 82, 236, 0), tall = Rect.MiddleColumn(520, 146) },
                new Box("Cards", Rect.Top(600))
                {
                    new GridGroup { padding = new Padding(10, 22), spacing = new(16, 18), columns = 4 }.As(out var grid),
                    new SizeFitter { height = FitSize.Preferred },
                    new GridForWindow { grid = grid, wide = new(186, 284), tall = new(240, 236), wideColumns = 4, tallColumns = 2 },
                    Packs(store, sale),
                    Manager(store, sale).As(out var manager), When(store.managerSelector, manager),
                    GoldPass(season).As(out var pass), When(season.selector, pass),
                }.As(out var cards),
                new ScrollView { content = cards },
            },
        }.As(out var room),
        Shown(store.bannerEnable, Rect.Fill(), new Box("Banner's place") { new BannersPlace { above = room } }),
    };

    private static IEnumerable<Box> Packs(StoreNodes store, UiDataPanelIdleIapSale sale)
    {
        // Gems and coins are counted apart, so each kind starts with its smallest heap: a row of
        // coins, gems, coins gets the ranks 0, 0 and 1. The design data has to list each kind from
        // small to large for the heaps to grow with the packs.
        var (gemPacks, coinPacks) = (0, 0);
        foreach (var (i, pack) in StoreNodes.Packs.Index())
        {
            // A value above zero makes a pack of gems, and everything else, zero included, counts
            // as coins. Just the counter of the chosen kind goes up, after its old value has been
            // taken.
            var (colour, heaps, rank) = pack.value > 0 ? (gems, gemHeaps, gemPacks++) : (coins, coinHeaps, coinPacks++);
            // The rank stops at the last heap, so a third pack of coins, rank 2, shows heap 1
            // again. The index i is that of the whole list, because iapList and iapPrefabList were
            // each filled with one entry per pack in this order.
            yield return Pack(store.iapList[i], colour, heaps[Math.Min(rank, heaps.Length - 1)], sale.iapPrefabList[i].data);
        }
    }

    private static Box Pack(UiDataPanelIdleIap.Iap pack, Colour colour, (string, float, float, float)[] heap, UiDataStorageNodePrefab sale)
    {
        var card = Card(
            colour, Title(pack.valueText, Rect.Fill(), 36), OfferArt.Shown(OfferArt.Build(heap), Rect.Fill()), Buy(pack.button, pack.priceText, 28));
        // The node of the ribbon's background feeds a picture directly, but the one for the
        // foreground is made for pictures too, so InkOf carries its colour over to the words. Into
        // has to fetch those words first, which is why the text stands above it.
        card.Add(Shown(pack.bannerEnable, onCard, new Box("Ribbon")
        {
            new Tilt { degrees = 4 },
            new Picture { sprite = "tag", takesPointers = false }.As(out var ribbon),
            new UiImagePopulator { image = ribbon, imageData = pack.bannerBackground },
            Text(pack.bannerText, Rect.Fill(8, 0, 8, 2), 20, Colour.White, Align.Centre).Shrinking(.6f).Into(out var words),
            new InkOf { node = pack.bannerForeground, words = words! },
        }));
        // The sale's ribbon takes the same place as the pack's own and is added after it.
        return card.WithSale(sale, onCard, onCard);
    }

    private static Box Manager(StoreNodes store, UiDataPanelIdleIapSale sale) =>
        Card(
            Colour.Hex("#3DA5F5"), Title("loc_idle_hud_manager", Rect.Fill(), 30), Holds("loc_idle_iap_manager_inside", ("manager", 200, 0, 0)),
            Buy(store.managerButton, store.managerPrice, 28))
        .WithSale(sale.managerPrefab, onCard, onCard);

    private static Box GoldPass(UiDataPanelIapSeasonPass season)
    {
        // The ticket is set 20 to the left, which leaves the upper right corner to the season's
        // picture. That picture comes from a node and is therefore added on top of Holds, which
        // draws icons by name.
        var inside = Holds("loc_idle_season_pass_inside", ("ticket", 200, -20, 0));
        inside.Add(Image(season.mainImage, Rect.TopRight(0, 0, 56, 56)));
        return Card(Colour.Hex("#FF8A2B"), Title("loc_idle_season_pass_dialog_title", Rect.Fill(), 30), inside, Buy(season.buyButton, season.price, 28));
    }

    /// <summary>A picture, and below it what one gets.</summary>
    private static Box Holds(string words, (string, float, float, float) thing) => new("Holds")
    {
        OfferArt.Shown(OfferArt.Build(thing), Rect.Fill(0, 0, 0, 48)),
        new Box("Words", Rect.Bottom(46))
        {
            Plate("round-16", Colours.Cream), Text(words, Rect.Fill(6, 2, 6, 2), 18, align: Align.Centre).Wrapped().Shrinking(.6f),
        },
    };

    /// <summary>
    /// The grid decides the size: 186 by 284 in wide windows and 240 by 236 in tall ones. The title
    /// starts at 21 or 20, below a ribbon that hangs down to 15. The picture ends 82 or 74 above
    /// the lower edge, clear of the price, which reaches up to 16 + 62 = 78 or 14 + 56 = 70.
    /// </summary>
    private static Box Card(Colour colour, Box title, Box art, Box buy) => new("Card", Rect.TopLeft(0, 0, 180, 284))
    {
        new Box("Ground") { Festive(colour) },
        new Seat("Title", Rect.Top(46, 21, 12), Rect.Top(40, 20, 12)) { title.Shrinking(.5f) },
        new Seat("Art", Rect.Fill(8, 62, 8, 82), Rect.Fill(20, 54, 20, 74)) { art },
        new Seat("Price", Rect.Bottom(62, 16, 12), Rect.Bottom(56, 14, 14)) { buy },
    };

    // ---- The dialog ----

    // Above the popups, which sell as well and stay open behind it.
    private static Box Dialog(StoreNodes store) => new("Dialog")
    {
        new Canvas { ownOrder = true, order = ScreenOrder.StoreDialog }, new SoundOnShow { clip = "ui-popup-in" },
        new Picture { colour = Colours.Ink.WithAlpha(.62f) },
        PopupFrame(
            Title(store.dialogTitle, Rect.Fill(), 38).Shrinking(), Colours.Stop, Rect.Centre(580, 380), Rect.Centre(508, 400),
            Icon("cart", Rect.TopCentre(92, 92, 92)), Text(store.dialogBody, Rect.Top(84, 188, 40), 24, align: Align.Centre).Wrapped().Shrinking(),
            Button(store.dialogButton, store.dialogButtonText, Colours.Buy, Rect.BottomCentre(320, 84, 28), size: 32))
            .WithCross(store.dialogCloseButton).As(out var frame),
        new PopupMotion { frame = frame },
    };

    /// <summary>
    /// The state "Off" names nothing to enable, which leaves the part switched off. Add the
    /// component beside the part and not inside it; in there it would go to sleep together with the
    /// part and could not wake it again.
    /// </summary>
    private static UiSelectorPopulatorEnable When(Toggle node, SceneObject part) =>
        new() { selectorData = node, stateList = [new() { state = "On", enableList = [part] }, new() { state = "Off" }] };

    /// <summary>Lays the offers that can be had side by side, each as large as the view. Those that are gone leave no gap.</summary>
    private sealed class PageRow : Component
    {
        /// <summary>
        /// The box whose children are the pages. The component itself sits on the view around it,
        /// since the view's size is the measure for a page.
        /// </summary>
        [Needed] public BoxTransform pages = null!;

        /// <summary>
        /// Checked in every frame, because offers come and go and the window can change its shape
        /// while the store is open.
        /// </summary>
        protected override void LateFrameHook()
        {
            var size = ((BoxTransform)Transform).Size;
            var count = 0;
            var all = pages.Object.Children;
            for (var i = 0; i < all.Count; i++)
            {
                // A page that is switched off is passed over without being counted. With the
                // second of three pages gone and a view 352 wide, the third lies at 352 and not at
                // 704.
                if (!all[i].Active)
                    continue;
                var page = (BoxTransform)all[i].Transform;
                // Writes a place only when size or position differ, so a row at rest is not laid
                // out anew in each frame.
                if (page.SizeDelta != size || page.AnchoredPosition.X != count * size.X)
                    page.Place(Rect.TopLeft(count * size.X, 0, size.X, size.Y));
                count++;
            }
            // Three pages in a view 352 wide make a row of 1056. Without any offer the row keeps
            // the width of one page and does not shrink to nothing.
            var whole = size with { X = size.X * Math.Max(count, 1) };
            if (pages.SizeDelta != whole)
                pages.SizeDelta = whole;
        }
    }

    /// <summary>Without special offers there is room on both sides of the shelf.</summary>
    private sealed class TakesMiddle : Component
    {
        [Needed] public Toggle offers = null!;
        /// <summary>
        /// Places for the shelf without offers at first. Each change swaps them with the seat's
        /// own, so while isAlone is true they hold the places beside the offers.
        /// </summary>
        public Rect wide, tall;

        /// <summary>
        /// Starts as false, which matches the seat as Shelf builds it, with the offers beside it.
        /// </summary>
        private bool isAlone;

        protected override void LateFrameHook()
        {
            // The two differ when all is in order: offers there and not alone, or no offers and
            // alone. When they are equal the state has just changed. A store that opens without
            // offers has false on both sides, swaps once, and then returns here in each later
            // frame.
            if (isAlone != offers.CurrentBooleanState)
                return;
            isAlone = !isAlone;
            // Needs a SeatForWindow on the same object, so this component belongs directly inside
            // a Seat. The right side of the assignment below is read in full before anything is
            // written, so the swap needs no helper variable. The box is then placed at once for
            // the present shape of the window, and the seat holds the matching rectangles for the
            // other.
            var seat = Object.Get<SeatForWindow>()!;
            (seat.wide, wide, seat.tall, tall) = (wide, seat.wide, tall, seat.tall);
            ((BoxTransform)Transform).Place(WindowScaler.IsWide(Host.Drawing.ScreenSize) ? seat.wide : seat.tall);
        }
    }

    /// <summary>While a sale has no clock yet, its ribbon hangs beside the store's name.</summary>
    private sealed class BeforeClock : Component
    {
        [Needed] public UiDataPanelIdleIapSale sale = null!;
        /// <summary>
        /// It lies where the clock appears, with a right inset of 374 against the clock's 370, so
        /// the two must not be seen together.
        /// </summary>
        [Needed] public Box name = null!;

        /// <summary>
        /// Shows the name when a ribbon has been assigned and the timer is off. It runs on the box
        /// around the name, so it goes on checking while the name itself is hidden.
        /// </summary>
        protected override void LateFrameHook() => name.Active = sale.bannerPrefab.prefab.Assigned && !sale.timerEnable.enabledSelf.Value;
    }

    /// <summary>Words in the colour that a node gives to pictures.</summary>
    private sealed class InkOf : Component
    {
        [Needed] public UiDataStorageNodeImage node = null!;
        [Needed] public TextGraphic words = null!;

        /// <summary>
        /// Reads the colour when the ribbon is switched on, so a later change of the node is seen
        /// the next time that happens. Without an assigned colour the words keep the white they
        /// were built with.
        /// </summary>
        protected override void EnableHook()
        {
            if (node.colour.Assigned)
                words.colour = node.colour.Value;
        }
    }
}
