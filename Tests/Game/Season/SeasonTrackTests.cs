using Game;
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
}
