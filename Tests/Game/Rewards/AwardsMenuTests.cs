using Game;
using Tests.Game.Base;

namespace Tests.Game.Rewards;

public class AwardsMenuTests : LineTest
{
    [Test]
    public void AGoalThatPaysCoinsAndGemsShowsBoth()
    {
        StartGame();
        Base.OpenPanel("Achievements");
        var menu = (AchievementsMenu)Base.GameMenuController!.CurrentMenu!;
        var prizes = menu.Object.GetAllBelow<AchievementsCell>().ToDictionary(static cell => cell.achievementID, static cell => cell.costText!.text);

        Assert.That(prizes["soldiers"], Does.Match("^<sprite[^>]*>100 +<sprite[^>]*>5$"));
        Assert.That(prizes["speed"], Does.Match("^<sprite[^>]*>5$"));
    }
}
