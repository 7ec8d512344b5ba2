using System.Numerics;
using Content;
using Content.Panels;
using Halvik.Ui;

namespace Tests;

public class BuildingPageTests : HostTest
{
    [Test]
    public void HoldingBuysFasterAndFasterWhileTheListStandsStill()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        Host.Scenes.Load("panels-building");
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<BuildingPage>().Any() == true, 1 / 60.0);
        Steps(60, 1 / 60.0);
        var row = Host.Scenes.FindAll<UiCellPopulator>()[0];
        var button = row.Object.GetBelow<HalvikButton>()!;
        var level = ((UpgradeRowNodes)row.cellData!).level.text;
        var before = level.Value;
        var centre = ((BoxTransform)button.Transform).GetScreenRectangle(Canvas.Of(button.Object)).Centre;
        var place = row.Transform.Position;

        Host.Input.Press(0, centre);
        Steps(2, 1 / 60.0);
        Assert.That((before, level.Value), Is.EqualTo(("Lv 37", "Lv 38")), "At once.");
        for (var i = 1; i <= 60; i++)
        {
            // A trembling finger must not end the purchase.
            Host.Input.Move(0, centre + new Vector2(0, i % 2 * 12));
            Host.Step(1 / 60.0);
        }
        Assert.That(level.Value, Is.EqualTo("Lv 41"), "Again after half a second, then faster.");
        Assert.That(row.Transform.Position, Is.EqualTo(place));
        Host.Input.Release(0, centre);
        Steps(30, 1 / 60.0);
        Assert.That(level.Value, Is.EqualTo("Lv 41"));

        // Scrolling from a button presses nothing.
        Host.Input.Press(0, centre - new Vector2(400, 0));
        Steps(1);
        for (var i = 0; i < 10; i++)
        {
            Host.Input.Move(0, centre + new Vector2(-400, i * 10));
            Steps(1);
        }
        Host.Input.Release(0, centre);
        Steps(5);
        Assert.That(level.Value, Is.EqualTo("Lv 41"));
    }
}
