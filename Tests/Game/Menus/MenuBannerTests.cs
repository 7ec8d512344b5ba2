/*
 * Opens the upgrades menu with the banner's spacer on and off, in a wide and a tall window, and
 * measures where its edges lie on the screen.
 */
using Content;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>An advert at the lower edge takes no button away.</summary>
public class MenuBannerTests : HudTest
{
    [Test]
    public void MenusEndAboveTheBannerAndLeaveTheScreenAllTheSame([Values] bool isWide)
    {
        Host.Drawing.ScreenSize = isWide ? new(1280, 720) : new(540, 960);
        OpenGame();
        var menus = Base.GameMenuController!;
        menus.bannerSpacer!.Active = true;
        Base.OpenPanel("Upgrades");
        PlayFor(1);
        var menu = menus.CurrentMenu!.Object;
        Assert.That(Bottom(menu.FindNamed("List")!), Is.EqualTo(BannersPlace.Height).Within(.1f));

        menus.CloseMenu();
        // Ends as the top edge in the last frame before the menu counts as closed. If the loop
        // never ran, the huge start value would fail the check instead of passing it.
        var highest = float.MaxValue;
        for (; !menus.MenuFullyClosed; Steps(1))
            highest = Top(menu);
        // A quarter is 180 of 720 or 240 of 960: by then the menu must be nearly below the screen,
        // raised spacer or not.
        Assert.That(highest, Is.LessThan(Host.Drawing.ScreenSize.Y / 4), "It slides out whole.");

        menus.bannerSpacer.Active = false;
        Base.OpenPanel("Upgrades");
        PlayFor(1);
        Assert.That(Bottom(menu), Is.Zero.Within(.1f));
    }

    private static float Top(SceneObject box) => ((BoxTransform)box.Transform).GetWorldCorners()[1].Y;
    private static float Bottom(SceneObject box) => ((BoxTransform)box.Transform).GetWorldCorners()[0].Y;
}
