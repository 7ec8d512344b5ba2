/*
 * Plays the achievements from the first goal to the last and checks that each is paid once. The
 * tests open their own manager over the running Base, track progress or change the base's state,
 * let the manager refresh its slots and then claim. Because progress lives in the save of Base, a
 * second manager opened on it goes on where the first stopped.
 */
using System.Numerics;
using Game;
using Template;
using Tests.Game.Economy;

namespace Tests.Game.Rewards;

public class AchievementTests : EconomyTest
{
    private GarrowenAchievementsManager Open() => new(Base, Base.achievementsMap);

    [Test]
    public void AReachedGoalIsPaidOnceAndMakesRoomForTheNext()
    {
        StartGame();
        var awards = Open();
        var slot = Array.Find(awards.CurrentAchievements, one => awards.GetAchievement(one.id)!.condition == Achievements.Condition.soldiercomplete);
        var goal = awards.GetAchievement(slot.id)!;
        // Set by hand, so that the payment in coins is a known amount above zero.
        goal.rewardSoftCurrency = 100;
        awards.ClaimAchievementReward(slot.id, Vector3.Zero);
        Assert.That(awards.CurrentAchievements, Has.Some.Matches<AchievementsManager.CurrentAchievement>(one => one.id == slot.id), "What is not reached cannot be claimed.");

        awards.TrackStatSoldierGraduated(goal.amount);
        var (coins, gems) = (Base.Currency, Base.HardCurrency);
        awards.ClaimAchievementReward(slot.id, Vector3.Zero);
        // The second claim finds the slot already given to another goal and must pay nothing.
        awards.ClaimAchievementReward(slot.id, Vector3.Zero);

        Assert.That((Base.Currency - coins, Base.HardCurrency - gems), Is.EqualTo((goal.rewardSoftCurrency, goal.rewardHardCurrency)));
        Assert.That(awards.CurrentAchievements.Select(one => one.id), Has.None.EqualTo(slot.id).And.None.Empty);
    }

    [Test]
    public void WhatHappensWhileAnAwardIsShownCountsForIt()
    {
        const string later = "soldiers_2";
        StartGame();
        var awards = Open();
        awards.TrackStatSoldierGraduated(30);
        // Goals come up in the order of the map's keys, so everything ahead of "soldiers_2" is
        // marked as claimed to bring it into a slot.
        foreach (var earlier in Base.achievementsMap.Keys.TakeWhile(static id => id != later))
            Base.SaveGameManager.SetInt("achievementStatus_" + earlier, (int)AchievementsManager.AchievementStatus.ClaimedReward);
        // The goal takes its slot here, after 30 soldiers have graduated. Its progress starts from
        // that count, which is why 4 more give 4 and not 34.
        awards.UpdateCurrentAchievements();
        awards.TrackStatSoldierGraduated(4);
        Assert.That(awards.CurrentAchievements.Single(static slot => slot.id == later).progress, Is.EqualTo(4));
    }

    [Test]
    public void GoalsComeInTheirOrderToTheLastOneAcrossRestartsAndWorlds()
    {
        StartGame();
        var awards = Open();
        var won = new List<string>();
        var gems = Base.HardCurrency;
        // An empty first slot means that no goals are left. The limit of 2000 rounds ends the loop
        // should a goal never be reached.
        for (var round = 0; round < 2000 && awards.CurrentAchievements[0].id.Length > 0; round++)
        {
            awards.TrackStatSoldierGraduated(100_000);
            foreach (var area in Base.GetAreas().ToArray())
                Base.DebugUnlockArea(area);
            foreach (var slot in awards.CurrentAchievements.ToArray())
            {
                if (awards.GetAchievement(slot.id).Live is not { } goal)
                    continue;
                // A condition named like an upgrade is met by raising that upgrade in the goal's
                // area. A gate counts as built once its modifier is at the highest level; other
                // goals rely on the soldiers and areas above.
                if (Enum.TryParse<IdleUpgrade>(goal.condition.ToString(), out var upgrade))
                    Base.DebugUpgrade(upgrade, goal.areaId.ToString(), Base.World, Base.Zone, 1);
                else if (goal.condition == Achievements.Condition.gatebuilt)
                    Base.SaveGameManager.SetInt(Base.GetUpgradeLevelKey(IdleUpgrade.Input3Modifier, Base.World, Base.Zone), Base.GetMaximumUpgradeLevel(IdleUpgrade.Input3Modifier));
            }
            // Refreshed first, so that changes made directly to the base count before completion
            // is judged.
            awards.UpdateCurrentAchievements();
            foreach (var slot in awards.CurrentAchievements.Where(slot => awards.IsComplete(slot)).ToArray())
            {
                awards.ClaimAchievementReward(slot.id, Vector3.Zero);
                won.Add(slot.id);
            }
            if (round == 5)
            {
                // A restart in the middle: what was claimed before must not come back, or it would
                // appear twice in the list of wins.
                CloseFor(60);
                awards = Open();
            }
            if (round is not (12 or 40))
                continue;
            // Whoever leaves for the next base takes along what he has reached: its gems are paid at once.
            awards.TrackStatSoldierGraduated(1_000_000);
            // Noted before Reset, which pays these goals and empties their slots, so they could
            // not be read afterwards.
            won.AddRange(awards.CurrentAchievements.Where(slot => awards.IsComplete(slot)).Select(slot => slot.id));
            Base.SelectWorld(1 - Base.World);
            awards.Reset();
            Assert.That(awards.CurrentAchievements.Where(slot => awards.IsComplete(slot)), Is.Empty, "The new base has done nothing yet.");
        }

        // Ignores the order but not repetition, so a goal won twice fails as surely as one left
        // out.
        Assert.That(won, Is.EquivalentTo(Base.achievementsMap.Keys));
        Assert.That(Base.HardCurrency - gems, Is.EqualTo(Base.achievementsMap.Values.Sum(goal => goal.rewardHardCurrency)), "Each is paid once.");
    }
}
