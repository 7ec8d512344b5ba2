using Engine;
using Game;
using Halvik.Ui;
using static Content.Shapes;

namespace Content;

/// <summary>Says in a sentence and a number what a video brings. Its colours follow the offer.</summary>
public static class VideoRewardTree
{
    public static SceneObject Build()
    {
        var control = new HalvikButton();
        var watch = Button("0", Colours.Reward, Rect.Fill(), control, "video", 38).Heard();
        var menu = new VideoRewardPopup { fullScreen = false, button = control, rvClaimText = watch.GetBelow<Label>(inactive: true)!, videoIcons = [watch.FindNamed("Icon")!.Transform] };
        var tree = MenuPopups.Frame("Video reward", menu, Colours.Hud, new(600, 452),
            new Box("Band", Rect.Top(172, -21, -23))
            {
                new Picture { takesPointers = false }.As(out var ground),
                new Box("Rays") { new Rays { turn = 15, takesPointers = false }.As(out var rays), new TurningRays { rays = rays } },
                new Box("Line", Rect.Bottom(4, -2)) { new Picture { colour = Colours.Ink, takesPointers = false } },
                new Box("Offer", Rect.Centre(150, 150)) { new PopIn(), new Picture { takesPointers = false, keepsProportions = true }.As(out var icon) },
            },
            Text("", Rect.Top(64, 162), out var info, 24, align: Align.Centre).Wrapped().Shrinking(), Title("", Rect.Top(62, 226), out var bonus, 48, Colours.Prize).Shrinking(),
            new Box("Watch", Rect.BottomCentre(340, 92)) { Breath.Of(watch) });
        (menu.title, menu.info, menu.bonus, menu.icon, menu.leftGradientImage, menu.rightGradientImage) = (menu.titleText!, info, bonus, icon, ground, rays);
        menu.iconData = [.. OfferTree.Looks.OrderBy(look => look.Kind).Select(look => new VideoRewardPopup.IconData { icon = look.Icon, leftGradientColor = look.Colour.Lighter(.6f), rightGradientColor = look.Colour.Lighter(.25f) })];
        return tree;
    }
}
