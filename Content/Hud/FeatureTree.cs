/*
 * Builds three popups for lasting purchases and binds their texts, bars and buttons to the nodes
 * of the HudNodes passed in. NoAdverts and DoubleMoney differ only in what they hand to Offer,
 * which lays out the page; Around supplies their picture and Price their button. Manager needs
 * more room for its sums and bar, so it calls PopupTree.Page itself but shares Price. Costs come
 * from nodes and not from this code.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content;

/// <summary>What can be bought for good: a picture, a sentence and a price.</summary>
public static class FeatureTree
{
    /// <summary>
    /// The title and body are keys of texts, while the cost is a node, so the price can change
    /// without the popup being built again.
    /// </summary>
    public static Box NoAdverts(HudNodes hud) => Offer(
        hud, Popup.NoAds, "loc_idle_no_adverts_title", "loc_idle_no_adverts_body",
        Around("video", "no-adverts", Colour.Hex("#FFD9D4"), Colour.Hex("#FFB9B0")),
        Price(hud.noadvertsBuyButton, hud.noadvertsCost));

    public static Box DoubleMoney(HudNodes hud) => Offer(
        hud, Popup.DoubleMoney, "loc_idle_double_money_title", "loc_idle_double_money_body",
        Around("coin", "coins", Colour.Hex("#FFF0C9"), Colour.Hex("#FFDF8B")),
        Price(hud.doubleMoneyBuyButton, hud.doubleMoneyCost));

    /// <summary>What a long absence is worth alone, and with a manager. The bar shows how much of his time the base can do without him.</summary>
    public static Box Manager(HudNodes hud) => PopupTree.Page(
        Popup.Manager, PopupTree.Heading("loc_idle_iap_manager_title"), Rect.Centre(620, 620, y: -35), Rect.Centre(508, 640, y: -8), hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#D8E6F5"), Colour.Hex("#B5CDE6"),
            Icon("manager", Rect.Centre(170, 170, y: 4)), Icon("coins", Rect.Centre(84, 84, -150, -20)), Icon("coins", Rect.Centre(84, 84, 150, -20))),
        Text(hud.managerBodyText, Rect.Top(64, 281, 32), 24, align: Align.Centre).Wrapped().Shrinking(),
        new Box("Rewards", Rect.Top(80, 352, 24))
        {
            Sum(hud.managerMaximumOfflineReward, "safe", Rect.Part(0, 0, .46f, 1)), Icon("arrow", Rect.Centre(36, 36)),
            Sum(hud.managerMaximumManagedOfflineReward, "manager", Rect.Part(.54f, 0, 1, 1)),
        },
        Bar(hud.managerEarningsProgress, Colours.Buy, Rect.Top(32, 446, 28)),
        Price(hud.managerBuyButton, hud.managerCost));

    /// <summary>
    /// Manager gives one sum the row from 0 to .46 and the other from .54 to 1, which leaves the
    /// middle 8 percent as the gap where the arrow sits.
    /// </summary>
    private static Box Sum(UiDataStorageNodeNumberText sum, string icon, Rect place) => new(icon, place)
    {
        Plate("chip", Colour.White), Icon(icon, Rect.Left(10, 56, 56, 2)),
        new Box("Coins", Rect.Fill(70, 0, 8, 4)) { Sign("coin", 30, Title(sum, Rect.Centre(120, 60), 30, Colours.Gold)) },
    };

    /// <summary>
    /// The body starts 288 below the top, under the band; a longer sentence has a height of 76 to
    /// wrap in before it nears the button.
    /// </summary>
    private static Box Offer(HudNodes hud, Popup state, string title, string body, Box band, Box price) => PopupTree.Page(
        state, PopupTree.Heading(title), Rect.Centre(600, 500, y: -10), Rect.Centre(508, 520, y: -8), hud.closeMenuButton,
        band, Text(body, Rect.Top(76, 288, 36), 26, align: Align.Centre).Wrapped(), price);

    /// <summary>
    /// The small icon stands twice, 140 to either side. Being 80 wide it begins 100 from the
    /// middle, and the large one ends at 80, so 20 stay free between them.
    /// </summary>
    private static Box Around(string small, string large, Colour light, Colour rays) => PopupTree.Band(light, rays,
        Icon(small, Rect.Centre(80, 80, -140, -6)), Icon(small, Rect.Centre(80, 80, 140, -6)), Icon(large, Rect.Centre(160, 160, y: 4)));

    /// <summary>
    /// The outer box holds the place and size, and the button only fills it. All three popups get
    /// their buy button here, so a change of size shows in each.
    /// </summary>
    private static Box Price(UiDataStorageNodeButton buy, UiDataStorageNodeRawText cost) =>
        new("Price", Rect.BottomCentre(340, 96, 30)) { Breath.Of(Button(buy, cost, Colours.Buy, Rect.Fill(), size: 40)) };
}
