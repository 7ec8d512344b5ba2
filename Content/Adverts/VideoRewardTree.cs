/*
 * Builds the popup that offers a video for a reward. Build makes the VideoRewardPopup first, fills
 * in its picture, texts and colours while the frame is put together, and then gives the tree a
 * canvas of its own. DarkensStrip keeps setting the order of that canvas from the kind of offer.
 */
using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Content;

/// <summary>Says in a sentence and a number what a video brings. Its colours follow the offer.</summary>
public static class VideoRewardTree
{
    public static SceneObject Build()
    {
        var watch = Button("0", Colours.Reward, Rect.Fill(), new HalvikButton().As(out var button), out var words, out var video, "video", 38).Heard();
        // Entries of iconData carry no kind, so only their position tells them apart: they follow
        // the numeric order of Kind, not that of Looks. A kind missing from Looks would move the
        // ones after it up by one.
        var menu = new VideoRewardPopup
        {
            fullScreen = false, button = button, rvClaimText = words, videoIcons = [video.Transform],
            iconData = [.. OfferTree.Looks.OrderBy(static look => look.Kind).Select(static look => Ground(look.Icon, look.Colour))],
        };
        var tree = MenuPopups.Frame("Video reward", menu, Colours.Hud, new(600, 452),
            new Box("Band", Rect.Top(172, -21, -23))
            {
                new Picture { takesPointers = false }.As(out var ground),
                new Box("Rays") { new Rays { turn = 15, takesPointers = false }.As(out var rays), new TurningRays { rays = rays } },
                new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
                new Box("Offer", Rect.Centre(150, 150)) { new PopIn(), new Picture { takesPointers = false, keepsProportions = true }.As(out menu.icon) },
            },
            Text("", Rect.Top(64, 162), 24, align: Align.Centre).Wrapped().Shrinking().Into(out menu.info!),
            Title("", Rect.Top(62, 226), 48, Colours.Prize).Shrinking().Into(out menu.bonus!),
            new Box("Watch", Rect.BottomCentre(340, 92)) { Breath.Of(watch) });
        (menu.title, menu.leftGradientImage, menu.rightGradientImage) = (menu.titleText!, ground, rays);
        tree.Add(new Canvas { ownOrder = true }.As(out var canvas));
        tree.Add(new DarkensStrip { menu = menu, canvas = canvas });
        return tree;

        static VideoRewardPopup.IconData Ground(string icon, Colour colour) =>
            new() { icon = icon, leftGradientColor = colour.Lighter(.6f), rightGradientColor = colour.Lighter(.25f) };
    }
    /// <summary>The counters above stay bright only where coins can be won.</summary>
    private sealed class DarkensStrip : Component
    {
        [Needed] public VideoRewardPopup menu = null!;
        [Needed] public Canvas canvas = null!;

        /// <summary>
        /// Sets the order at once, so the popup doesn't keep an old one until its first late frame.
        /// </summary>
        protected override void EnableHook() => LateFrameHook();

        /// <summary>
        /// Helicopter and CrateSoft get the order of menus, the other kinds that of popups. Working
        /// it out in each late frame follows a change of Type while the popup is open.
        /// </summary>
        protected override void LateFrameHook() =>
            canvas.order = menu.Type is Kind.Helicopter or Kind.CrateSoft ? ScreenOrder.Menus : ScreenOrder.Popups;
    }
}
