using Game;
using Tests.Game.Base;

namespace Tests.Game.Rewards;

public class AwardsMenuTests : LineTest
{
    [Test]
    public void AGoalThatPaysCoinsAndGemsShowsBoth()
    {
        StartGame();
        Base.GarrowenAchievementsManager!.GetAchievement("soldiers")!.rewardSoftCurrency = 100;
        Base.OpenPanel("Achievements");
        var menu = (AchievementsMenu)Base.GameMenuController!.CurrentMenu!;
        var prizes = menu.Object.GetAllBelow<AchievementsCell>().ToDictionary(static cell => cell.achievementID, static cell => cell.costText!.text);

        Assert.That(prizes["soldiers"], Does.Match("^<sprite[^>]*>100 +<sprite[^>]*>5$"));
        Assert.That(prizes["speed"], Does.Match("^<sprite[^>]*>5$"));
    }

    [Test]
    public void NoRowMovesWhenAnotherIsClaimed()
    {
        StartGame();
        Base.GarrowenAchievementsManager!.TrackStatSoldierGraduated(10);
        Base.OpenPanel("Achievements");
        PlayFor(1);
        var menu = (AchievementsMenu)Base.GameMenuController!.CurrentMenu!;
        Assert.That(Rows(), Is.EqualTo(new[] { "value", "soldiers", "speed" }));

        Finger.Tap(menu.Object.GetAllBelow<AchievementsCell>().Single(static cell => cell.achievementID == "soldiers").buyButton!, down: 2);
        PlayFor(1);
        Assert.That(Rows(), Is.EqualTo(new[] { "value", "built_obstaclecourse", "speed" }));

        menu.Close();
        PlayFor(1);
        Base.OpenPanel("Achievements");
        PlayFor(1);
        Assert.That(Rows(), Is.EqualTo(new[] { "value", "speed", "built_obstaclecourse" }));

        string[] Rows() => [.. menu.Object.GetAllBelow<AchievementsCell>().OrderBy(static cell => cell.Object.SiblingIndex).Select(static cell => cell.achievementID)];
    }
}
