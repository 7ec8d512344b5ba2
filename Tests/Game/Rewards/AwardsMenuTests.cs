/*
 * Checks the achievements panel as the player sees it, both the prize written on a row and the
 * order of the rows after a claim.
 */
using Game;
using Tests.Game.Base;

namespace Tests.Game.Rewards;

public class AwardsMenuTests : LineTest
{
    [Test]
    public void AGoalShowsItsCoinsOrElseItsGems()
    {
        StartGame();
        // Changed before the panel opens, so that its cell is filled with coins. "speed" keeps its
        // own prize and shows gems.
        Base.GarrowenAchievementsManager!.GetAchievement("soldiers")!.rewardSoftCurrency = 100;
        Base.OpenPanel("Achievements");
        var menu = (AchievementsMenu)Base.GameMenuController!.CurrentMenu!;
        var prizes = menu.Object.GetAllBelow<AchievementsCell>().ToDictionary(static cell => cell.achievementID, static cell => cell.costText!.text);

        Assert.That((prizes["soldiers"], prizes["speed"]), Is.EqualTo(("<sprite index=1>100", "<sprite index=2>5")));
    }

    [Test]
    public void ANewAwardComesLast()
    {
        StartGame();
        Base.GarrowenAchievementsManager!.TrackStatSoldierGraduated(10);
        Base.OpenPanel("Achievements");
        PlayFor(1);
        var menu = (AchievementsMenu)Base.GameMenuController!.CurrentMenu!;
        Assert.That(Rows(), Is.EqualTo(new[] { "value", "soldiers", "speed" }));

        Finger.Tap(menu.Object.GetAllBelow<AchievementsCell>().Single(static cell => cell.achievementID == "soldiers").buyButton!, down: 2);
        PlayFor(2);
        // The claimed row is gone, "speed" moves up and the new goal joins at the end instead of
        // taking the freed place.
        Assert.That(Rows(), Is.EqualTo(new[] { "value", "speed", "built_obstaclecourse" }));

        // Sorted by sibling index, because the order on the screen is what is tested, not the
        // order in which the cells are found.
        string[] Rows() => [.. menu.Object.GetAllBelow<AchievementsCell>().OrderBy(static cell => cell.Object.SiblingIndex).Select(static cell => cell.achievementID)];
    }
}
