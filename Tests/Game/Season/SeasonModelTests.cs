/*
 * Plays seasons through the game's season manager in two ways. The first draws 600 deeds from a
 * seeded Random, does them both to the game and to a SeasonAccount, and compares the two after
 * each step, so a reward paid twice or lost shows at the deed that caused it. The second walks
 * through a whole year day by day and counts the seasons and their statues.
 */
using Template;
using Tests.Game.Economy;

namespace Tests.Game.Season;

/// <summary>A player who does everything in any order, and a simple account of what he must own.</summary>
public class SeasonModelTests : EconomyTest
{
    private const double Day = 86400;

    private SeasonalPassManager Season => Base.SeasonalPassManager;

    private void Begin(DateTime day)
    {
        Host.Clock.Wall = day;
        StartGame();
    }

    private static void Tick()
    {
        Host.Step(1.5);
        Host.Step(1.5);
    }

    [TestCase(1), TestCase(2), TestCase(3), TestCase(4), TestCase(5)]
    public void EveryRewardIsPaidOnceAndNoStarIsLost(int seed)
    {
        Begin(new(2026, 1, 8, 15, 0, 0, DateTimeKind.Utc));
        var luck = new Random(seed);
        // Made after the game has started, since it takes the gems and the discount of that moment
        // as its base.
        var account = new SeasonAccount(Base);
        for (var step = 0; step < 600; step++)
        {
            var deed = Act(luck, account);
            Tick();
            // The account follows after the game's steps, so both judge by the same clock.
            account.Tick();
            account.Compare(Base, $"step {step}, {deed}, {Host.Clock.Wall:d MMM HH:mm}");
        }
        // Fails a run that settled fewer than two seasons, as it would have shown little about the
        // change from one to the next.
        Assert.That(account.Settled, Has.Count.GreaterThan(1));
    }

    private string Act(Random luck, SeasonAccount account)
    {
        // Draws 0 to 15, so a deed's share is its count of numbers out of 16; 15 falls to default.
        switch (luck.Next(16))
        {
            case 0 or 1:
                // Topped up first, so that a price of at most 3999 can be paid. Only the decrease
                // counts, once as a purchase and with its price as gold spent.
                Base.Currency += 5000;
                var price = luck.Next(1, 4000);
                Base.Currency -= price;
                account.Count(1, 1);
                account.Count(3, price);
                return "a purchase";
            case 2:
                Base.HardCurrency += 10;
                Base.HardCurrency -= 4;
                account.Gems += 6;
                account.Count(2, 1);
                return "a purchase with gems";
            case 3 or 4:
                Season.MissionStarted();
                account.Count(4, 1);
                return "a raid";
            case 5 or 6:
                Season.AdWatched();
                account.Count(5, 1);
                return "a video";
            case 7 or 8 or 9:
                // ToArray settles which orders are done before the claims change that.
                foreach (var order in Season.DailyQuests.Concat(Season.SeasonalQuests).Where(order => account.IsDone(Base, order)).ToArray())
                {
                    // The second press comes too late.
                    Season.QuestClaimed(order);
                    Season.QuestClaimed(order);
                    account.Claim(order);
                }
                return "orders";
            case 10 or 11:
                var (tier, vip) = (luck.Next(25), luck.Next(2) == 0);
                // Without a season the test stops at Runs, which keeps Tier from being read when
                // there are no tiers to look up.
                if (!account.Runs || tier >= account.Tier)
                    return "nothing";
                Season.ClaimReward(tier, vip);
                // The repeated claim has to change nothing, as the account books it once. A golden
                // claim without the pass is tried as well, and the account refuses it.
                Season.ClaimReward(tier, vip);
                account.Claim(tier, vip);
                return $"the {(vip ? "golden" : "free")} reward {tier + 1}";
            case 12:
                // So many that the last tier is reached in one season after another.
                for (var i = 0; i < 8; i++)
                {
                    Season.SkipToNextTierStartPoint();
                    account.Skip();
                }
                return "skipped tiers";
            case 13:
                Season.UnlockPremiumPass(Base.SeasonalPassEventsList[0].IapString);
                account.BuyGoldPass();
                return "the gold pass";
            case 14:
                // Less than two days, but one draw in eight adds 20, which brings the ends of
                // seasons into the run.
                Host.Clock.Pass(luck.Next(1, 3) * Day * luck.NextDouble() + (luck.Next(8) == 0 ? 20 * Day : 0));
                return "some hours in play";
            default:
                // One time in three the farewell is left waiting and the game restarts instead, so
                // it has to outlast that.
                if (account.Waits && luck.Next(3) > 0)
                {
                    Season.UnclaimedRewardsClaimed();
                    Season.UnclaimedRewardsClaimed();
                    account.Settle();
                    return "a farewell";
                }
                // Some turn their clocks, too.
                CloseFor(luck.Next(40000), dateMoved: luck.Next(6) == 0 ? luck.Next(-2, 3) * Day : 0);
                account.Restart();
                return "a restart";
        }
    }

    [TestCase(true)]
    [TestCase(false)]
    public void AYearHasElevenSeasonsAndEachEndsWithItsStatue(bool hasGoldPass)
    {
        Begin(new(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc));
        var (seen, gems) = (new List<string>(), Base.HardCurrency);
        while (Host.Clock.Wall.Year == 2026)
        {
            Host.Clock.Pass(Day);
            Tick();
            if (Season.claimingEndOfEventRewards)
                Season.UnclaimedRewardsClaimed();
            if (!Season.inEvent)
                continue;
            if (seen.LastOrDefault() != Season.CurrentEvent!.EventId)
            {
                Assert.That((Season.CurrentPointsValue, Season.ClaimedRewards.Count, Season.EventDurationGoldBuffs), Is.EqualTo((0, 0, 1.0)), "Each begins anew.");
                seen.Add(Season.CurrentEvent.EventId);
                if (hasGoldPass)
                    Season.UnlockPremiumPass(Season.CurrentEvent.IapString);
            }
            // Somebody who is here every day, and does what is asked.
            for (var i = 0; i < 12; i++)
            {
                Base.Currency += 1e6;
                Base.Currency -= 1e6;
                Season.MissionStarted();
                Season.AdWatched();
            }
            foreach (var order in Season.DailyQuests.Concat(Season.SeasonalQuests).ToArray())
            {
                Season.CheckQuestCompletionStatus(order, out var done, out var asked);
                if (done >= asked)
                    Season.QuestClaimed(order);
            }
        }

        Assert.That(seen, Is.Unique.And.Count.EqualTo(11));
        var statues = Base.SaveGameManager.GetList<SeasonPassEventType>("SeasonalPassStatues_Unlocked") ?? [];
        // One statue for each season: 11 if the golden rewards could be had or the free row holds
        // one, otherwise 0.
        Assert.That(statues, Has.Count.EqualTo(hasGoldPass || FreeStatue() ? 11 : 0));
        Assert.That(Base.HardCurrency, Is.GreaterThan(gems));
    }

    /// <summary>
    /// Judges by the first season's tiers alone and so relies on the others being built alike.
    /// </summary>
    private bool FreeStatue() => Array.Exists(Base.SeasonalPassEventsList[0].rewards, tier => tier.RewardTypeFree == SeasonPassRewardType.PermanentUpgrades);
}
