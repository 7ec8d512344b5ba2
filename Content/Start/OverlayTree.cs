/*
 * Builds the overlay canvas: the ground of the banner advert, a trial banner in the same place at
 * the bottom, and a message popup. The panel's enable nodes decide which of them show. Message
 * makes the popup and its motion, and Build gives both to the UiPopupPopulator, which ties them to
 * messageEnable.
 */
using Engine;
using Halvik.Ui;
using Template;
using static Content.Bound;
using static Content.Shapes;

namespace Content;

/// <summary>Over everything else: one message at a time, and the room of the banner advert.</summary>
public static class OverlayTree
{
    /// <summary>
    /// Lies between the splash at 400 and the busy cover at 800, so a wait also covers an open
    /// message.
    /// </summary>
    public const int Layer = 700;

    public static SceneObject Build(UiDataPanelOverlay overlay)
    {
        // Made before the tree, because the same box is needed twice: as a child of the overlay
        // and as what the populator switches.
        var message = Message(overlay, out var motion);
        return new Box("Overlay")
        {
            new Canvas { order = Layer }, new WindowScaler(), new GraphicRaycaster(),
            Shown(overlay.bannerEnable, Rect.Bottom(BannersPlace.Height),
                new Box("Ground") { new Picture().As(out var ground), new UiImagePopulator { image = ground, imageData = overlay.bannerBackgroundImage } }),
            Shown(overlay.debugBannerEnable, Rect.Bottom(BannersPlace.Height),
                new Box("Trial banner") { new Picture { colour = Colours.Slate }, Text("Banner", Rect.Fill(), 24, Colour.White, Align.Centre) }),
            message,
            new UiPopupPopulator { enableData = overlay.messageEnable, enableGameObject = message, motion = motion },
        };
    }

    /// <summary>
    /// The box begins inactive, and its motion is handed out because the populator that needs it
    /// stands outside the box.
    /// </summary>
    private static Box Message(UiDataPanelOverlay overlay, out PopupMotion motion)
    {
        // The first place is for wide windows, the second for tall ones. The body keeps 128 free
        // below: 28 under the button, 84 for the button and 16 between. That leaves the text 600 -
        // 290 - 128 = 182 in height when wide, and 242 when tall.
        var frame = new Seat("Frame", Rect.Centre(620, 600), Rect.Centre(508, 660))
        {
            new Picture { sprite = "popup", colour = Colours.Cream },
            PopupTree.Band(Colour.Hex("#D3EAFC"), Colour.Hex("#ABD5F7"),
                Icon("bus", Rect.Centre(130, 130, 92, 4)), Icon("news", Rect.Centre(130, 130, -92, 4))),
            new Box("Header", Rect.Top(77, 5, 5)) { Plate("popup-header", Colours.Hud) },
            Title(overlay.messageTitleText, Rect.Top(72, down: 5, margin: 28), 38),
            ScrollingText(overlay.messageBodyText, Rect.Fill(34, 290, 34, 128)),
            Button(overlay.messageButton, overlay.messageButtonText, Colours.Buy, Rect.BottomCentre(320, 84, 28), size: 32),
        };
        // This writes into the node of the panel that was passed in, not into the box made above.
        overlay.messageButton.backButtonMode = UiDataStorageNodeButton.BackButtonMode.Back;
        return new Box("Message", active: false)
        {
            Dim(),
            frame,
            new PopupMotion { frame = frame }.As(out motion),
        };
    }

    /// <summary>A long text that can be dragged, and one that fits stands still.</summary>
    private static Box ScrollingText(UiDataStorageNodeRawText node, Rect place) => new("Body", place)
    {
        new BoxMask(), new PointerArea(),
        new Box("Text", Rect.Top(200))
        {
            new HalvikTextMeshPro { size = 24, colour = Colours.Ink, align = Align.TopLeft, weight = Weight.Medium, wraps = true, takesPointers = false }
                .As(out var words),
            new UiRawTextMeshProPopulator { textData = node, text = words },
            new SizeFitter { height = FitSize.Preferred },
        }.As(out var text),
        new ScrollView { content = text },
    };
}
