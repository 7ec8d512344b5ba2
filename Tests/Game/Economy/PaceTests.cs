/*
 * Plays simulated games through PaceGame and judges the pace: once as a table for kinds of
 * players, once as the diary of a typical player over twelve weeks.
 */
using Content;
using Game;
using Template;

namespace Tests.Game.Economy;

public class PaceTests : HostTest
{
    [Test]
    public void EveryKindOfPlayerGetsOnAtTheRightPace()
    {
        Host.End();

        var table = PaceGame.Compare(12, DataFolder);

        TestContext.Out.WriteLine(table);
        Assert.That(table.IsAllowed, "Figures with an exclamation mark are not allowed:" + Environment.NewLine + table);
    }

    /// <summary>Most players stay in their first base, so it has to last.</summary>
    [Test]
    public void TheThirdMonthStillHasLevelsToBuyAndAwardsToWin()
    {
        const int days = 84, lastDays = 14;
        PaceGame.Register();
        var game = PaceGame.Start();

        var diary = PaceGame.Of(game, PlayerHabits.Typical, days);

        // Purchase times are in seconds, so only those after day 70 (6,048,000) count, and there
        // must be more of them than visits in those 14 days.
        Assert.That(diary.Purchases.Count(time => time > (days - lastDays) * 86400), Is.GreaterThan(lastDays * PlayerHabits.Typical.VisitsADay), "Each visit has something to buy.");
        var awards = new GarrowenAchievementsManager(game, game.achievementsMap);
        awards.TrackStatSoldierGraduated(1_000_000);
        // Claims awards until no named slot is complete. Each claim may bring up a new goal, so
        // the statistic is raised again before the next look.
        while (Array.Find(awards.CurrentAchievements, slot => awards.IsComplete(slot)) is { id.Length: > 0 } won)
        {
            awards.ClaimAchievementReward(won.id, default);
            awards.TrackStatSoldierGraduated(1_000_000);
        }
        Assert.That(awards.CurrentAchievements.Select(slot => slot.id), Has.None.Empty, "Three awards lie ahead.");
    }
}
