/*
 * Fills the store with offers and three shelves of packs, and carries out the purchases. Begin
 * makes each pack through ForMoney or ForGems, which both start from Add and then set the price on
 * the matching button. Gem prices are checked against Tour.Purse and taken from it, and what is
 * bought goes through Deliver, which sends it flying to its counter. StorePanel draws the same
 * nodes, and the numbers of the shelves depend on its order.
 */
using Engine;
using Halvik;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Sells made-up packs. The green plus leads to the gems, the arrow to the next shelf.</summary>
public class StorePage(SceneManager.IScene scene, UiDataStorage data, UiDataStorage[] secondaryDataList) : MenuPage<StoreNodes>(scene, data, secondaryDataList)
{
    private static readonly Colour purple = Colour.Hex("#A355F2"), gold = Colour.Hex("#FFC02E"), blue = Colour.Hex("#3DA5F5"), green = Colour.Hex("#6CC644"), pink = Colour.Hex("#F0609A");

    /// <summary>
    /// Prices are in gems, and Begin derives more from them: a boost's colour and the coins in a
    /// coin pack.
    /// </summary>
    private static readonly (string Title, string Art, int Price)[]
        boosts =
        [
            ("x2", "bolt", 20), ("x4", "bolt", 60), ("+16", "crowd", 25), ("+40", "bus", 60),
            ("x2", "speed", 30), ("+8", "boat", 45), ("8 h", "shield", 15), ("+1", "wheel", 10),
        ],
        coins =
        [
            ("1 h", "coin", 10), ("4 h", "coins", 40), ("8 h", "bag", 70), ("24 h", "safe", 200),
            ("2 d", "crate", 380), ("3 d", "chest", 550), ("5 d", "piggy-bank", 880), ("7 d", "gift", 1200),
        ];

    public override void Begin()
    {
        base.Begin();
        // The number is the time left in seconds: 7101 is 1 hour, 58 minutes and 21 seconds.
        Fill(Nodes.starter, 7101, "-70%", "4.99 €");
        Fill(Nodes.manager, 86400, "-50%", "6.99 €");
        Fill(Nodes.special, 1800, "x3", "9.99 €");

        Gems(100, "gem", "0.99 €");
        Gems(550, "gems", "4.99 €");
        Gems(1200, "gems", "9.99 €", "loc_idle_iap_banner_popular");
        Gems(2600, "chest", "19.99 €", "loc_idle_iap_banner_best");
        ForGems(Nodes.gemPacks, "4 h", "coins", gold, 40, 2_400_000);
        ForGems(Nodes.gemPacks, "24 h", "safe", gold, 200, 14_000_000);
        ForMoney(Nodes.gemPacks, "loc_idle_hud_no_adverts", "no-adverts", blue, "4.99 €");
        ForMoney(Nodes.gemPacks, "loc_idle_hud_manager", "manager", blue, "6.99 €");

        // Prices that divide by 20 get green cards, so 20 and 60 are green and 25 or 30 pink. The
        // final 0 means no coins, so a purchase just plays the boost sound.
        foreach (var (title, art, price) in boosts)
            ForGems(Nodes.boostPacks, title, art, price % 20 == 0 ? green : pink, price, 0);
        // 10 gems buy 600,000 coins and 1200 buy 72,000,000. The product is worked out as an int,
        // which holds for prices up to 35,791.
        foreach (var (title, art, price) in coins)
            ForGems(Nodes.coinPacks, title, art, gold, price, price * 60_000);

        // Page 0 is the gem shelf, because StorePanel lists it first.
        Nodes.buyGems.pressedAction += () => Nodes.shelves.targetPage.Value = 0;
        // After the last shelf comes the first again: with three pages, 2 leads to (2 + 1) % 3 =
        // 0.
        Nodes.nextShelf.pressedAction += () => Nodes.shelves.targetPage.Value = (Nodes.shelves.FirstInstancePage + 1) % Nodes.shelves.FirstInstancePageCount;
    }

    private void Fill(OfferNodes offer, double seconds, string sale, string price)
    {
        offer.time.EndTime = Manager!.RealEpochSeconds + seconds;
        offer.sale.text.Value = sale;
        offer.price.text.Value = price;
        // A name, not a shape: StorePanel.Register must have registered the badge under it.
        offer.badge.Reference = StorePanel.SaleBadge;
        offer.buy.pressedAction += () => Deliver("gem", 500, offer.buy);
    }

    private void Gems(int gems, string art, string price, string? ribbon = null)
    {
        // The title is the number of gems, grouped in thousands as the current culture writes
        // them.
        var pack = ForMoney(Nodes.gemPacks, gems.ToString("#,0", Locale.CultureInfo), art, purple, price);
        pack.buy.pressedAction += () => Deliver("gem", gems, pack.buy);
        // Packs with a ribbon also get the pile behind their art. This has to follow Add, which
        // turns both off.
        pack.hasRibbon.enabledSelf.Value = pack.isPile.enabledSelf.Value = ribbon is not null;
        if (ribbon is not null)
            pack.ribbon.text.Value = ribbon;
    }

    private PackNodes ForMoney(UiList<PackNodes> shelf, string title, string art, Colour colour, string price)
    {
        var pack = Add(shelf, title, art, colour, forGems: false);
        pack.price.text.Value = price;
        return pack;
    }

    private void ForGems(UiList<PackNodes> shelf, string title, string art, Colour colour, int price, double coins)
    {
        var pack = Add(shelf, title, art, colour, forGems: true);
        pack.gemPrice.text.Value = $"{price}";
        pack.buyForGems.pressedAction += () =>
        {
            // With 30 gems and a price of 40, nothing is taken or delivered; the store turns to
            // the gem shelf instead.
            if (Tour.Purse.Gems < price)
            {
                Host.Audio.Play("ui-cannot-buy");
                Nodes.shelves.targetPage.Value = 0;
                return;
            }
            // The price is paid at once, while the coins arrive in parts during their flight.
            Tour.Earn("gem", -price);
            if (coins > 0)
                Deliver("coin", coins, pack.buyForGems);
            else
                Host.Audio.Play("ui-boost");
        };
    }

    private PackNodes Add(UiList<PackNodes> shelf, string title, string art, Colour colour, bool forGems)
    {
        // Count is read before the row is added, so names on a shelf run from 0 and don't repeat.
        var pack = shelf.Add(this, $"{shelf.identifier} {shelf.Count}");
        pack.title.text.Value = title;
        pack.art.sprite.Value = art;
        pack.card.colour.Value = colour;
        pack.hasRibbon.enabledSelf.Value = pack.isPile.enabledSelf.Value = false;
        pack.forGems.enabledSelf.Value = forGems;
        pack.forMoney.enabledSelf.Value = !forGems;
        return pack;
    }

    /// <summary>
    /// Doesn't change the purse itself: the callback earns each part as Rewards hands it over.
    /// </summary>
    private void Deliver(string kind, double amount, UiDataStorageNodeButton from)
    {
        Host.Audio.Play(kind == "gem" ? "ui-gems" : "ui-coins");
        Tour.Rewards.Send(kind, BoxOf(from), amount, part => Tour.Earn(kind, part));
    }
}
