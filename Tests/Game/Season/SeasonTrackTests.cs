using Game;
using Halvik.Ui;
using Tests.Game.Base;

namespace Tests.Game.Season;

public class SeasonTrackTests : LineTest
{
    [Test]
    public void TiersReachedBehindAnotherTabAreCelebratedOnTheTrack()
    {
        // Ten days before the ghosts leave.
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1795910399 - 10 * 86400);
        StartGame();
        var season = Base.SeasonalPassManager;
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(2);
        var menu = (SeasonalPassMenu)Base.GameMenuController!.CurrentMenu!;
        var reached = new List<int>();
        foreach (var (i, step) in menu.Steps.Index())
            step.IsReached += () => reached.Add(i + 1);

        menu.TabButtonPressed(1);
        season.SkipToNextTierStartPoint();
        season.SkipToNextTierStartPoint();
        PlayFor(2);
        Assert.That(reached, Is.Empty, "Nobody would see it.");

        menu.TabButtonPressed(0);
        PlayFor(3);
        Assert.That(reached, Is.EqualTo(new[] { 2, 3 }));
        Assert.That((menu.Steps[2].Fillbar!.fillAmount, menu.Steps[2].freeReward!.lockedShadow!.Active), Is.EqualTo((1f, false)));
    }

    [Test]
    public void TheBarAgreesWithTheSumAboveIt()
    {
        Host.Clock.Wall = DateTime.UnixEpoch.AddSeconds(1795910399 - 10 * 86400);
        StartGame();
        Base.SeasonalPassManager.ChangeCurrentPointsValue(75, false);
        Base.OpenPanel(SeasonalPassMenu.Id);
        PlayFor(2);
        var menu = (SeasonalPassMenu)Base.GameMenuController!.CurrentMenu!;
        var line = (BoxTransform)menu.tierProgressSmall!.Transform;
        var (tier, bar) = (line.GetScreenRectangle(null), line.ParentBox!.ParentBox!.GetScreenRectangle(null));
        var end = (tier.Minimum.X + menu.tierProgressSmall.fillAmount * tier.Width - bar.Minimum.X) / bar.Width;

        Assert.That(menu.currencyValueText!.text, Is.EqualTo("75/102"));
        Assert.That(end, Is.EqualTo(75 / 102f).Within(.01));
    }
}
