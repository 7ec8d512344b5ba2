/*
 * Buys gates in the entrance menu one after another and notes, before each purchase, how many rows
 * there are and whether the picture below them is shown.
 */
using Content;
using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

public class PageOfGatesTests : LineTest
{
    [Test]
    public void ThePictureLiesBelowTheRowsWhileTheyLeaveRoom([Values(1280, 540)] int width)
    {
        Host.Drawing.ScreenSize = new(width, width == 540 ? 960 : 720);
        SampleBook.Register(static _ => { });
        StartGame(scene: "menus");
        PlayFor(1);
        // Enough money that the price stops none of the three purchases.
        Base.DebugMoney = 1e12;
        Base.OpenPanel(AreaId.Entrance);
        PlayFor(1);
        var menu = (EntranceMenu)Base.GameMenuController!.CurrentMenu!;
        var picture = menu.Object.FindNamed("Bus stop")!;
        var hasRoom = new List<(int Rows, bool IsShown)>();
        for (var gates = 1; gates < 4; gates++)
        {
            // Noted before buying, so three rounds see 2, 3 and 4 rows. The picture has to give
            // way at the fourth row, in both window shapes.
            hasRoom.Add((menu.Cells.Count, picture.Active));
            if (picture.Active)
                Assert.That(picture.Transform.OnScreen().Maximum.Y, Is.LessThan(menu.Cells[^1].OnScreen().Minimum.Y));
            // Each purchase adds a row, and the half second lets the menu lay itself out before
            // the next round measures it.
            menu.BuyPressed(null, default, IdleUpgrade.Input3Modifier);
            PlayFor(.5);
        }
        Assert.That(hasRoom, Is.EqualTo([(2, true), (3, true), (4, false)]));
    }
}
