/*
 * Builds two popups of the main screen, one for the special offer and one for a lasting product.
 * Both fill PopupTree.Page with a title, places for wide and tall windows, a band with the still
 * life, and the price button from Price. Titles, art and costs come from the nodes of the HUD.
 */
using Engine;
using Halvik.Ui;
using static Content.Bound;
using static Content.Shapes;
using Popup = Template.IdleTemplateGameManager.MenuState;

namespace Content.Store;

/// <summary>What the main screen sells: a still life, what is inside, and a price.</summary>
public static class OfferPopups
{
    /// <summary>
    /// The chips hide themselves while their amount is 0, so an offer of gems alone shows one chip
    /// in the middle of the group. At 156 by 108 they take the high form, with the amount below the
    /// picture, since 108 is not less than 78.
    /// </summary>
    public static Box Special(HudNodes hud) => PopupTree.Page(Popup.SpecialOffer, Title(hud.specialOfferTitle, Rect.Fill(), 38).Shrinking(), Colour.Hex("#F2763A"), Rect.Centre(620, 580, y: -16), Rect.Centre(508, 600, y: -8), hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#FFE3C4"), Colour.Hex("#FFC994"), OfferArt.Shown(hud.specialOfferPrefab, Rect.Centre(330, 186))),
        new Box("Time", Rect.TopCentre(220, 42, 254)) { TimePill(hud.specialOfferTimer, Rect.Fill(), 24) },
        new Box("Inside", Rect.Top(110, 312, 24)) { new HorizontalGroup { align = Align.Centre, spacing = 16 }, OfferArt.Chip("gem", hud.specialOfferHardText, 156, 108), OfferArt.Chip("coin", hud.specialOfferSoftText, 156, 108) },
        Price(hud.specialOfferBuyButton, hud.specialOfferCostText));

    /// <summary>Of all that is sold for good, only the Style Pack has a button on the main screen.</summary>
    public static Box Product(HudNodes hud) => PopupTree.Page(Popup.NonConsumable, Title(hud.nonConsumableTitleText, Rect.Fill(), 38).Shrinking(), Rect.Centre(600, 476, y: -10), Rect.Centre(508, 496, y: -8), hud.closeMenuButton,
        PopupTree.Band(Colour.Hex("#D9F4EA"), Colour.Hex("#ACE3D0"), OfferArt.Shown(hud.nonConsumablePopUpPrefab, Rect.Centre(330, 186))),
        Text("loc_idle_customization_description", Rect.Bottom(64, 136, 30), 26, align: Align.Centre).Wrapped().Shrinking(.6f),
        Price(hud.nonConsumableBuyButton, hud.nonConsumableCostText));

    /// <summary>
    /// Takes the lowest 30 + 96 = 126 of a page, so other content has to stay above that; the
    /// description in Product starts at 136. PiggyTree uses it too.
    /// </summary>
    internal static Box Price(UiDataStorageNodeButton buy, UiDataStorageNodeRawText cost) => new("Price", Rect.BottomCentre(340, 96, 30)) { Breath.Of(Button(buy, cost, Colours.Buy, Rect.Fill(), size: 40)) };
}
