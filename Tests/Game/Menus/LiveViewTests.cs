/*
 * Opens the entrance menu in a wide window, then makes the window tall and checks that the menu's
 * live picture changes from upright to low and wide without being reopened.
 */
using Content;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

public class LiveViewTests : LineTest
{
    [Test]
    public void AMenusPictureFollowsTheShapeOfTheWindow()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        StartGame();
        Base.OpenPanel(AreaId.Entrance);
        PlayFor(1);
        var view = Base.GameMenuController!.CurrentMenu!.Object.GetBelow<LiveView>()!.view;
        Assert.That(Shape(), Is.LessThan(1));

        Host.Drawing.ScreenSize = new(540, 960);
        PlayFor(1);
        Assert.That(Shape(), Is.GreaterThan(3), "low and wide");

        // Width divided by height. The texture is read from the view at each call, so one that was
        // replaced after the resize is measured too.
        float Shape() => view.texture!.Size.X / view.texture.Size.Y;
    }
}
