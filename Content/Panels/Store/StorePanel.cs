/*
 * Draws the store from its nodes: offers that turn sideways and shelves that turn up and down.
 * Register first makes the sale badge known as a resource, then hands Build to PanelTour with the
 * page and node types. Build puts together three Offers and three Shelves, and each Shelf draws
 * one Pack that is copied for every row in its list. ShelfGrid changes the size of the cells when
 * the window is narrow. What happens on a press is left to StorePage.
 */
using System.Numerics;
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;

namespace Content.Panels;

/// <summary>Offers on the left, shelves of packs on the right; both turn page by page.</summary>
public static class StorePanel
{
    /// <summary>
    /// StorePage puts this same name into each offer's badge node, which is how the offer finds the
    /// shape registered below.
    /// </summary>
    public const string SaleBadge = "Badges/Sale";

    private static readonly Colour theme = Colour.Hex("#8A4BE0");

    public static void Register()
    {
        // The inner box must keep the name "sale", since it has to match the id in OfferNodes,
        // which puts the offer's own text in place of the "%".
        Host.Resources.Register(SaleBadge, () => new Box("Sale badge", Rect.BottomLeft(-22, 0, 116, 116))
        {
            Plate("burst", Colours.Stop),
            new Tilt { degrees = 8 },
            new Box("sale") { new HalvikTextMeshPro { text = "%", size = 32, swollen = true, align = Align.Centre, takesPointers = false } },
        });
        PanelTour.Page<StorePage, StoreNodes>("store", "The store: offers and packs in pages that snap", Build);
    }

    /// <summary>
    /// The order of the shelves is their page number. StorePage turns to page 0 for gems, so the
    /// gem packs must stay first.
    /// </summary>
    private static SceneObject Build(StoreNodes store) => Menu("Store", store, theme,
        new Box("Name", Rect.TopCentre(300, 56, 86)) { new TallOnly(), Title("loc_iap_store_title", Rect.Fill(), 32) },
        new Seat("Offers", Rect.TopLeft(24, 96, 352, 616), Rect.TopCentre(508, 244, 152))
        {
            Pages(store.offers, Rect.Fill(), upright: false,
                Offer(store.starter, "loc_idle_starter_pack_title", "chest", Colour.Hex("#FF8A2B"), ("gem", "500"), ("coin", "2.4M"), ("paint", "loc_idle_hud_customise")),
                Offer(store.manager, "loc_idle_iap_manager_title", "manager", Colours.Neutral, ("clock", "24 h"), ("gem", "200"), ("safe", "x2")),
                Offer(store.special, "loc_idle_special_offer_title", "piggy-bank", Colour.Hex("#E0529C"), ("gem", "900"), ("bolt", "x2"), ("crowd", "16"))),
        },
        new Seat("Shelves", Rect.TopLeft(396, 84, 852, 636), Rect.MiddleColumn(508, 400))
        {
            Pages(store.shelves, Rect.Fill(), upright: true, Shelf(store.gemPacks), Shelf(store.boostPacks), Shelf(store.coinPacks)),
        },
        new Seat("Next", Rect.TopRight(16, 632, 64, 64), Rect.TopLeft(14, 84, 60, 60))
        {
            Button(store.nextShelf, "", Colours.Neutral, Rect.Fill(), "arrow", 26).Turned(-90),
        });

    /// <summary>
    /// The parts become chips side by side, each a third of the width whatever their number, so
    /// there is room for three. The title is a text key and serves as the name of the box too.
    /// </summary>
    private static Box Offer(OfferNodes offer, string title, string art, Colour colour, params (string Icon, string Text)[] parts)
    {
        var chips = new Seat("Parts", Rect.Bottom(122, 128, 18), Rect.BottomLeft(12, 14, 262, 82));
        for (var i = 0; i < parts.Length; i++)
        {
            // Dividing by 3f keeps the fraction: the second chip runs from 1/3 to 2/3.
            chips.Add(new Box(parts[i].Icon, Rect.Part(i / 3f, 0, (i + 1) / 3f, 1, 4))
            {
                Plate("chip", Colours.Cream),
                Icon(parts[i].Icon, Rect.Part(.1f, .38f, .9f, .95f)), Text(parts[i].Text, Rect.Part(0, .04f, 1, .38f, 4), 22, align: Align.Centre),
            });
        }
        // Each Seat has a wide place and a narrow one. Wide offers stack title, art, time, chips
        // and button from top to bottom; narrow ones are low, so the art moves to the upper right
        // and the button beside the chips. The badge's seat comes last within the art, so that it
        // lies on top of the icons.
        return new Box(title, Rect.Fill(0, 0, 0, 6))
        {
            Festive(colour, 16),
            new Seat("Title", Rect.Top(64, 14, 14), Rect.TopLeft(16, 10, 290, 48)) { Title(title, Rect.Fill(), 42) },
            new Seat("Art", Rect.TopCentre(204, 204, 86), Rect.TopRight(60, 10, 112, 112))
            {
                Icon("gems", Rect.Part(-.3f, .3f, .3f, .9f)), Icon("coins", Rect.Part(.7f, .2f, 1.25f, .75f)), Icon(art, Rect.Fill()),
                new Seat("Badge", Rect.BottomLeft(-42, -14, 10, 10), Rect.BottomLeft(80, 4, 10, 10)) { new UiPrefabPopulator { prefabData = offer.badge } },
            },
            new Seat("Time", Rect.TopCentre(190, 38, 292), Rect.TopLeft(16, 62, 176, 34)) { TimePill(offer.time, Rect.Fill()) },
            chips,
            new Seat("Buy", Rect.Bottom(92, 24, 20), Rect.BottomRight(16, 16, 200, 68)) { Button(offer.buy, offer.price, Colours.Buy, Rect.Fill(), size: 42) },
        };
    }

    /// <summary>
    /// Pack draws the list's template, and Copies repeats that shape for the rows StorePage adds.
    /// The grid is handed to ShelfGrid, which sets its columns and sizes again; the values here
    /// equal its wide ones, so change both together.
    /// </summary>
    private static Box Shelf(UiList<PackNodes> packs) => new Seat("Shelf", Rect.Fill(0, 30, 0, 0), Rect.Fill(0, 14, 0, 0))
    {
        new GridGroup { cellSize = new(186, 284), spacing = new(16, 20), columns = 4 }.As(out var grid),
        new ShelfGrid { grid = grid },
        Pack(packs.Template).As(out var template), Copies(packs, template),
    };

    /// <summary>
    /// The card holds both kinds of price in one seat. StorePage.Add turns on either forMoney or
    /// forGems, so the two buttons don't overlap. Later children lie over earlier ones: the card is
    /// at the bottom and the ribbon on top.
    /// </summary>
    private static Box Pack(PackNodes pack)
    {
        // Wide cards have the price along the bottom, below the art; narrow ones have it at the
        // lower right, beside the art.
        var price = (Wide: Rect.Bottom(62, 16, 12), Tall: Rect.BottomRight(10, 14, 128, 52));
        return Cell(pack, new Box("Pack", Rect.Fill())
        {
            Image(pack.card, Rect.Fill(), "card", keepsProportions: false),
            new Box("Rays", Rect.Fill(6, 6, 6, 10)) { new Rays { turn = 15, colour = Colour.White.WithAlpha(.2f), takesPointers = false } },
            new Box("Edge") { Plate("frame", Colours.Ink) },
            new Seat("Title", Rect.Top(46, 16, 14), Rect.TopRight(10, 8, 132, 40)) { Title(pack.title, Rect.Fill(), 34).Shrinking(.5f) },
            new Seat("Art", Rect.TopCentre(124, 124, 70), Rect.Left(10, 84, 84))
            {
                // A large pack lies on more of the same.
                Shown(pack.isPile, Rect.Fill(), Icon("gems", Rect.Part(-.08f, .3f, .5f, 1.04f)), Icon("gems", Rect.Part(.5f, .3f, 1.08f, 1.04f))),
                Image(pack.art, Rect.Part(.04f, 0, .96f, .92f)),
            },
            new Seat("Price", price.Wide, price.Tall)
            {
                Shown(pack.forMoney, Rect.Fill(), Button(pack.buy, pack.price, Colours.Buy, Rect.Fill(), size: 30)),
                Shown(pack.forGems, Rect.Fill(), Button(pack.buyForGems, pack.gemPrice, Colours.Gems, Rect.Fill(), "gem", 27)),
            },
            Shown(pack.hasRibbon, Rect.TopCentre(162, 34, -20), Ribbon(Rect.Fill(), Text(pack.ribbon, Rect.Fill(6, 0, 6, 0), 20, Colour.White, Align.Centre))),
        });
    }

    /// <summary>For signs that point elsewhere.</summary>
    private static Box Turned(this Box box, float degrees)
    {
        // Turns just the child named "Words" and leaves the rest of the button upright. A box
        // without such a child fails here.
        box.FindNamed("Words")!.Transform.LocalRotation = Angles.Turn(0, 0, degrees);
        return box;
    }
}

/// <summary>Packs stand in fours; in narrow windows in twos, and as low as their shelf wants.</summary>
public class ShelfGrid : ForWindow
{
    /// <summary>
    /// Two columns of four rows hold the eight packs that StorePage puts on each shelf. More packs
    /// would need more rows, or they would run out of the shelf.
    /// </summary>
    private const int Rows = 4;
    private const float Highest = 164;

    [Needed] public GridGroup grid = null!;

    /// <summary>
    /// Wide cells are fixed: four across take 4 * 186 + 3 * 16 = 792. Narrow ones share the shelf's
    /// own size: at 508 by 600, each is (508 - 8) / 2 = 250 wide and (600 - 32) / 4 = 142 high. At
    /// a height of 800 the share would be 192, so Highest holds it at 164.
    /// </summary>
    protected override void Fit(bool isWide)
    {
        var size = ((BoxTransform)Transform).Size;
        grid.columns = isWide ? 4 : 2;
        grid.spacing = isWide ? new Vector2(16, 20) : new Vector2(8);
        grid.cellSize = isWide ? new Vector2(186, 284) : new Vector2((size.X - 8) / 2, Math.Min((size.Y - 8 * Rows) / Rows, Highest));
    }

    /// <summary>
    /// Narrow cells depend on the size of this box, so they are worked out again here, with the
    /// screen's size deciding between wide and narrow.
    /// </summary>
    protected override void BoxHook() => Fit(WindowScaler.IsWide(Host.Drawing.ScreenSize));
}
