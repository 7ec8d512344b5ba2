/*
 * Checks buying upgrades on the building page by holding a finger on a row's button. OpenBuilding
 * loads the page and lets it settle for a second. The tests find rows by their place in the list,
 * press through Host.Input and read the level from the row's nodes, as text with a leading space.
 */
using System.Numerics;
using Content;
using Content.Panels;
using Halvik.Ui;

namespace Tests.Content.Panels;

public class BuildingPageTests : HostTest
{
    [SetUp]
    public void OpenBuilding()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        GameData.Register();
        SceneBook.Register();
        Host.Scenes.Load("panels-building");
        // While the manager is missing the left side is null, and null == true is false, so the
        // stepping goes on.
        StepUntil(() => Host.Scenes.Find<UiManager>().Live?.GetManagedObjects<BuildingPage>().Any() == true, 1 / 60.0);
        Steps(60, 1 / 60.0);
    }

    [Test]
    public void TheGemBoostOpensAtItsLevelAndTakesGems()
    {
        var purse = Host.Scenes.Find<PanelTour>()!.Purse;
        var rows = Host.Scenes.FindAll<UiCellPopulator>();
        var value = (UpgradeRowNodes)rows[0].cellData!;
        var boost = (UpgradeRowNodes)rows[4].cellData!;
        Hold(rows[0], () => value.level.suffix.Value == " 50");
        Steps(5, 1 / 60.0);
        // Noted after the coin purchases have ended, so that the difference shows the boost alone:
        // 40 gems fewer, while coins may grow but not fall.
        var (coins, gems) = (purse.Coins, purse.Gems);
        Hold(rows[4], () => boost.level.suffix.Value == " 1");

        Assert.That(gems - purse.Gems, Is.EqualTo(40));
        Assert.That(purse.Coins, Is.GreaterThanOrEqualTo(coins));
    }

    /// <summary>
    /// The condition must come true while the finger is down. Lifting it right afterwards keeps
    /// further levels from being bought.
    /// </summary>
    private static void Hold(UiCellPopulator row, Func<bool> enough)
    {
        var button = row.Object.GetBelow<HalvikButton>()!;
        var centre = ((BoxTransform)button.Transform).GetScreenRectangle(Canvas.Of(button.Object)).Centre;
        Host.Input.Press(0, centre);
        StepUntil(enough, 1 / 60.0);
        Host.Input.Release(0, centre);
        Steps(2, 1 / 60.0);
    }

    [Test]
    public void HoldingBuysFasterAndFasterWhileTheListStandsStill()
    {
        var row = Host.Scenes.FindAll<UiCellPopulator>()[0];
        var button = row.Object.GetBelow<HalvikButton>()!;
        var level = ((UpgradeRowNodes)row.cellData!).level.suffix;
        var before = level.Value;
        var centre = ((BoxTransform)button.Transform).GetScreenRectangle(Canvas.Of(button.Object)).Centre;
        var place = row.Transform.Position;

        Host.Input.Press(0, centre);
        Steps(2, 1 / 60.0);
        Assert.That((before, level.Value), Is.EqualTo((" 37", " 38")), "At once.");
        // Sixty steps make one second. The finger jumps between 0 and 12 pixels off the centre,
        // and three more levels are bought, from 38 to 41.
        for (var i = 1; i <= 60; i++)
        {
            // A trembling finger must not end the purchase.
            Host.Input.Move(0, centre + new Vector2(0, i % 2 * 12));
            Host.Step(1 / 60.0);
        }
        Assert.That(level.Value, Is.EqualTo(" 41"), "Again after half a second, then faster.");
        Assert.That(row.Transform.Position, Is.EqualTo(place));
        Host.Input.Release(0, centre);
        Steps(30, 1 / 60.0);
        Assert.That(level.Value, Is.EqualTo(" 41"));

        // Scrolling from a button presses nothing.
        Host.Input.Press(0, centre - new Vector2(400, 0));
        Steps(1);
        for (var i = 0; i < 10; i++)
        {
            Host.Input.Move(0, centre + new Vector2(-400, i * 10));
            Steps(1);
        }
        // The finger came down 400 pixels to the left and is lifted over the buy button. That
        // alone must not count as a press.
        Host.Input.Release(0, centre);
        Steps(5);
        Assert.That(level.Value, Is.EqualTo(" 41"));
    }
}
