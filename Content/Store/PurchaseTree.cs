/*
 * Sets the fixed texts and sounds of the purchase panel and builds its tree. Register hands Build
 * to PanelScenes under the scene's name, and Build returns one canvas with six dialog pages, a
 * short line for quick news, a place for gifts in flight and the product list. Ask, Thank and Tell
 * make the pages and give out a PopupMotion for each; PopupPages pairs these with the names of the
 * modes, so dialog.selector decides which one is up. The pages share the nodes of one dialog, so a
 * text or button set there changes on all pages that use it.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;
using Mode = Template.PurchaseManager.DialogMode;

namespace Content.Store;

/// <summary>The lines that tell shortly how a purchase goes.</summary>
public class PurchaseNodes : UiDataPanelPurchase
{
    public PurchaseNodes()
    {
        // Pairs each message with the key of its words. ShortLineSounds compares the shown key
        // with the cancelled and the connection one, so a key renamed here has to be renamed there
        // too, or its sound is lost.
        popup.messageList =
        [
            new() { popupMessage = PurchaseManager.PopupMessage.Processing, text = "loc_iap_popup_processing" },
            new() { popupMessage = PurchaseManager.PopupMessage.Cancelled, text = "loc_iap_popup_cancelled" },
            new() { popupMessage = PurchaseManager.PopupMessage.CheckConnection, text = "loc_iap_popup_connection" },
        ];
        dialog.rewardAmount.displayShortText = true;
        // The page has a sound of its own.
        dialog.confirmButton.pressedSound = dialog.closeButton.pressedSound = UiSoundManager.ButtonSound.None;
        // The line sounds when its words change, through ShortLineSounds, so pressing it adds
        // nothing.
        popup.button.pressedSound = UiSoundManager.ButtonSound.None;
    }
}

/// <summary>One popup for everything that the store has to say: a page for each kind of news.</summary>
public static class PurchaseTree
{
    /// <summary>Above all menus, below messages and the sheets of outside services.</summary>
    private const int Order = 600;

    /// <summary>
    /// The frames of Ask and Thank share theme, and the band behind the goods tells them apart:
    /// ground with rays for the question, thanks with thankfulRays for the success. Tell uses
    /// ground as well, for the tile below its picture.
    /// </summary>
    private static readonly Colour theme = Colour.Hex("#8A4BE0"), ground = Colour.Hex("#F3E6FF"), rays = Colour.Hex("#E0C5FB"),
        thanks = Colour.Hex("#FFF0C9"), thankfulRays = Colour.Hex("#FFDF8B");

    public static void Register() => PanelScenes.Register<PurchaseNodes>("uiscene_purchase_default", "", Build, UiDataPanelPurchaseEffects.Storage);

    private static SceneObject Build(PurchaseNodes purchase)
    {
        // The initialiser below runs from top to bottom and the pages fill their out variables on
        // the way, so they have to stand before the PopupPages that lists them. The box around
        // them follows bannerSpacerSelector; the gifts, the short line and the product list lie
        // outside it and keep the whole window.
        var dialog = purchase.dialog;
        return new Box("Purchase")
        {
            new Canvas { order = Order }, new WindowScaler(), new GraphicRaycaster(),
            new Box("Free of adverts")
            {
                new RoomForBanner { selectorData = purchase.bannerSpacerSelector },
                Ask(dialog, out var ask), Thank(dialog, out var thank),
                Tell(dialog, Mode.Error, "alert", Colours.Stop, out var error), Tell(dialog, Mode.Pending, "clock", Colours.Neutral, out var pending),
                Tell(dialog, Mode.Restored, "gift", Colours.Buy, out var restored), Tell(dialog, Mode.Removed, "info", Colours.Off, out var removed),
                new PopupPages
                {
                    selectorData = dialog.selector,
                    stateList =
                    [
                        Page(Mode.Purchase, ask, dialog.closeButton), Page(Mode.Success, thank, dialog.confirmButton),
                        Page(Mode.Error, error, dialog.confirmButton), Page(Mode.Pending, pending, dialog.confirmButton),
                        Page(Mode.Restored, restored, dialog.confirmButton), Page(Mode.Removed, removed, dialog.confirmButton),
                    ],
                },
            },
            // Outside the page, which leaves while the last pieces are still on their way.
            new Box("Gifts on their way", Rect.Centre(168, 168, y: 90)) { new UiPrefabPopulator { prefabData = dialog.effectPrefab } },
            ShortLine(purchase.popup),
            ProductListTree.Build(purchase.debug),
        };
    }

    /// <summary>
    /// The state is the bare name of the mode, so Mode.Error answers to "Error" in the selector. A
    /// mode without an entry in the list has no page. The button for going back is closeButton on
    /// the question, whose frame has a cross, and confirmButton on the other five.
    /// </summary>
    private static PopupPages.State Page(Mode mode, PopupMotion page, UiDataStorageNodeButton back) => new() { state = $"{mode}", page = page, back = back };

    /// <summary>
    /// The frame is handed to PopupMotion by itself, apart from the dimmed ground, and the motion
    /// goes out to Build, which needs it for the list of pages.
    /// </summary>
    private static Box Popup(string name, Box frame, out PopupMotion motion) => new(name) { Dim(), frame, new PopupMotion { frame = frame }.As(out motion) };

    private static Box Ask(UiDataPanelPurchase.Dialog dialog, out PopupMotion motion)
    {
        // Where two rectangles follow each other, the first is for wide windows and the second for
        // tall ones. The frame is 620 by 520 or 508 by 560, and its button 340 by 96 or 440 by
        // 100.
        var frame = PopupFrame(
            Title(dialog.titleText, Rect.Fill(), 38), theme, Rect.Centre(620, 520, y: -10), Rect.Centre(508, 560, y: -8),
            Goods(dialog, ground, rays),
            Title(dialog.iapTitle, Rect.Top(56, 246, 24), 44).Shrinking(.5f),
            Text(dialog.bodyText, Rect.Top(60, 316, 40), 24, align: Align.Centre, weight: Weight.Medium).Wrapped(),
            new Seat("Buy", Rect.BottomCentre(340, 96, 32), Rect.BottomCentre(440, 100, 34))
            {
                Breath.Of(Button(dialog.confirmButton, dialog.iapCost, Colours.Buy, Rect.Fill(), size: 42)),
            });
        return Popup("Ask", frame.WithCross(dialog.closeButton), out motion);
    }

    private static Box Thank(UiDataPanelPurchase.Dialog dialog, out PopupMotion motion)
    {
        // The amount reaches from 228 to 332 and the name from 246 to 310, so they lie on each
        // other and can't both be seen. Into fetches the text out of each box for the InsteadOf
        // below, which is given the two.
        var frame = PopupFrame(
            Title(dialog.titleText, Rect.Fill(), 38), theme, Rect.Centre(620, 520, y: -10), Rect.Centre(508, 560, y: -8),
            Goods(dialog, thanks, thankfulRays),
            new Box("Amount", Rect.Top(104, 228))
            {
                new HorizontalGroup { align = Align.Centre, controlsWidth = true },
                Title(dialog.rewardPrefix, Rect.Centre(40, 100), 84, Colours.Prize),
                Title(dialog.rewardAmount, Rect.Centre(200, 100), 84, Colours.Prize).Into(out var amount),
            },
            Title(dialog.iapTitle, Rect.Top(64, 246, 24), 48).Shrinking(.5f).Into(out var name),
            Text(dialog.bodyText, Rect.Top(60, 332, 40), 24, align: Align.Centre, weight: Weight.Medium).Wrapped(),
            new Seat("Take", Rect.BottomCentre(340, 92, 32), Rect.BottomCentre(440, 96, 34))
            {
                Button(dialog.confirmButton, dialog.buttonText, Colours.Buy, Rect.Fill(), size: 36),
            });
        var popup = Popup("Thank", frame, out motion);
        // What has no number is called by its name.
        popup.Add(new InsteadOf { number = amount!, name = name! });
        popup.Add(new SoundOnShow { clip = "ui-reward" });
        return popup;
    }

    /// <summary>News that the player only has to take note of.</summary>
    private static Box Tell(UiDataPanelPurchase.Dialog dialog, Mode mode, string icon, Colour colour, out PopupMotion motion)
    {
        // Mode.Error gives "loc_iap_error_", to which "title", "body" and "button" are added. A
        // new mode told this way therefore needs three texts under such keys. The invariant casing
        // keeps the keys alike whatever language the device is set to.
        var key = $"loc_iap_{mode}_".ToLowerInvariant();
        // The words start at 194, clear of the product that ends at 36 + 132 = 168, and stop 126
        // above the lower edge, clear of the button that reaches up to 32 + 84 = 116. The small
        // badge is an ink circle of 60 with a cream one 4 further in, which leaves a rim of 4. A
        // change to one of these sizes has to be carried to its neighbours.
        var frame = PopupFrame(
            Title(key + "title", Rect.Fill(), 38), colour, Rect.Centre(580, 380), Rect.Centre(508, 420),
            new Box("Product", Rect.TopLeft(36, 104, 132, 132))
            {
                Plate("icon-tile", ground), Image(dialog.image, Rect.Fill(16)),
                new Box("Kind", Rect.BottomRight(-14, -14, 60, 60))
                {
                    Plate("circle", Colours.Ink), new Box("Middle", Rect.Fill(4)) { Plate("circle", Colours.Cream) }, Icon(icon, Rect.Fill(11)),
                },
            },
            new Box("Words", Rect.Fill(194, 102, 28, 126))
            {
                Text(dialog.iapTitle, Rect.Top(40), 28).Shrinking(.6f),
                Text(key + "body", Rect.Fill(0, 44, 0, 0), 22, Colours.Soft, Align.TopLeft, Weight.Medium).Wrapped(),
            },
            Button(dialog.confirmButton, key + "button", Colours.Neutral, Rect.BottomCentre(300, 84, 32), size: 32));
        var popup = Popup($"{mode}", frame, out motion);
        popup.Add(new SoundOnShow { clip = "ui-notice" });
        return popup;
    }

    /// <summary>What is bought, on a band of rays below the header.</summary>
    private static Box Goods(UiDataPanelPurchase.Dialog dialog, Colour light, Colour dark) => new("Goods", Rect.Top(208, 77, 5))
    {
        new Picture { colour = light, takesPointers = false },
        new Box("Rays") { new Rays { colour = dark, takesPointers = false }.As(out var turning), new TurningRays { rays = turning } },
        new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
        new Box("Around", Rect.Centre(168, 168, y: 12)) { new UiPrefabPopulator { prefabData = dialog.prefab } },
        Image(dialog.image, Rect.Centre(150, 150, y: 14)),
    };

    /// <summary>
    /// Seat and line are two boxes because both set a position: the seat by the window's shape, and
    /// SlidesIn by adding an offset to the place its own box had at the start. The offset is the
    /// square of what is left of the curve times 170, so it runs from 170 over 42.5 at half of the
    /// curve to 0 and slows down on arrival.
    /// </summary>
    private static Box ShortLine(UiDataPanelPurchase.Popup popup)
    {
        // Inside this method ground is the pill's picture, which the button takes as its target,
        // and not the colour of that name above.
        var line = new Box("Line")
        {
            new Picture { sprite = "pill", colour = Colours.Dark }.As(out var ground),
            new HalvikButton { target = ground }.As(out var button),
            Text(popup.message, Rect.Fill(28, 0, 28, 4), 24, Colour.White, Align.Centre).Shrinking(.6f),
            new SlidesIn
            {
                animationData = popup.animate, curve = Curve.Linear(0, 0, .25f, 1),
                allowDisableGameObjectOnState = true, disableGameObjectState = UiDataStorageNodeAnimate.State.Start,
            },
            new ShortLineSounds { message = popup.message },
        };
        // Between a menu's edge and its cross.
        return new Seat("Short line", Rect.TopCentre(560, 64, 76), Rect.TopCentre(388, 64, 92)) { Press(popup.button, line, button) };
    }
}
