/*
 * Checks the season manager at chosen moments: orders, stars, tiers, boosts and the gold pass, and
 * what becomes of them when a day or a season ends. StartIn brings the game half a day into a
 * season; PlayFor then lets time pass with the game open, CloseFor with it closed, and setting
 * Host.Clock moves the date by itself. After a jump in play a test takes steps of 1.5 seconds so
 * that the manager notices. UnclaimedRewardsClaimed settles an ended season, which has to happen
 * before the next one can begin.
 */
using System.Globalization;
using Template;
using Tests.Game.Economy;

namespace Tests.Game.Season;

/// <summary>Seasons from their first day to the farewell, with clocks that the test moves.</summary>
public class SeasonTests : EconomyTest
{
    private const double Day = 86400;

    private SeasonalPassManager Season => Base.SeasonalPassManager;

    private void StartIn(string season)
    {
        // The game starts once on 1 January, between two seasons, because the list of seasons
        // comes from the running game. Then it is closed for the time up to the season's start
        // plus half a day.
        Host.Clock.Wall = new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        StartGame();
        var found = Base.SeasonalPassEventsList.Find(one => one.EventId == season)!;
        CloseFor(found.StartDate - (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds + Day / 2);
        Assert.That(Season.CurrentEvent.Live?.EventId, Is.EqualTo(season));
    }

    [Test]
    public void NobodyHasASeasonBetweenTwo()
    {
        Host.Clock.Wall = new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        StartGame();

        Assert.That((Season.inEvent, Season.CurrentEvent), Is.EqualTo((false, (object?)null)));
    }

    [Test]
    public void OrdersBringStarsAndStarsBringTiers()
    {
        StartIn("resolution");
        var login = Season.DailyQuests.Find(quest => quest.UniqueId == "daily_login")!;
        Season.CheckQuestCompletionStatus(login, out var done, out var asked);
        Assert.That(done, Is.EqualTo(asked), "Who is here has reported for duty.");

        Season.QuestClaimed(login);
        Season.QuestClaimed(login);
        Assert.That(Season.CurrentPointsValue, Is.EqualTo(login.PointsGiven), "An order is paid once.");

        var tier = Season.CurrentTierValue;
        Season.SkipToNextTierStartPoint();
        Assert.That((Season.CurrentTierValue, Season.CurrentPointsValue), Is.EqualTo((tier + 1, Season.PointBaseForThisTierValue)));

        // Overnight the counter and the claimed mark are reset, and the start itself counts as the
        // new login, hence 1.
        CloseFor(Day);
        Season.CheckQuestCompletionStatus(Season.DailyQuests.Find(quest => quest.UniqueId == "daily_login")!, out done, out _);
        Assert.That((done, Season.RewardedQuests.ContainsKey("daily_login")), Is.EqualTo((1, false)), "Each day has its own orders.");
    }

    [Test]
    public void TheOrdersOfTheDayBelongToItsDateWhereverThePlayerIs()
    {
        StartIn("resolution");
        Season.QuestClaimed(Season.DailyQuests.Find(quest => quest.UniqueId == "daily_login")!);
        // Three hours on from noon it is still the same date, so Load must keep the claimed order
        // instead of starting a new day.
        Host.Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("There", TimeSpan.FromHours(3), "There", "There");
        Season.Load();
        Assert.That(Season.RewardedQuests, Does.ContainKey("daily_login"));
    }

    [Test]
    public void ADateThatWasPutRightBringsTheOrdersOfItsDay()
    {
        StartIn("resolution");
        var right = Host.Clock.Wall;
        // The claim is made on a date five days ahead. Going back is a change of date like going
        // forward: the mark goes, and at noon 12 hours are left.
        Host.Clock.Wall = right.AddDays(5);
        Host.Step(1.5);
        Season.QuestClaimed(Season.DailyQuests.Find(quest => quest.UniqueId == "daily_login")!);
        Host.Clock.Wall = right;
        Host.Step(1.5);
        Assert.That((Season.RewardedQuests.ContainsKey("daily_login"), Season.TimeLeftInDay.TotalHours), Is.EqualTo((false, 12d)).Within(.1));
    }

    [Test]
    public void WhereNobodyRaidsNoOrderAsksForRaids()
    {
        // Has to be set before StartIn starts the game.
        Group = "PrestigeMap1";
        StartIn("resolution");
        Assert.That(Season.DailyQuests.Concat(Season.SeasonalQuests).Select(quest => quest.UniqueId), Has.None.Contains("battle").And.Some.Contains("login"));
    }

    [Test]
    public void WhoOwnsNoAdvertsFulfilsTheOrdersForVideosToo()
    {
        StartIn("resolution");
        // Without adverts a call for a video reward still counts as a video watched, so three
        // calls, given two steps to arrive, make the 3 that are asked.
        Base.DebugNoAds = true;
        for (var i = 0; i < 3; i++)
            Base.ShowVideoReward(BaseTemplateGameManager.AdvertServedReason.Spin, null);
        Host.Step(.1);
        Host.Step(.1);
        Season.CheckQuestCompletionStatus(Season.DailyQuests.Find(quest => quest.UniqueId == "daily_adverts")!, out var done, out var asked);
        Assert.That((done, asked), Is.EqualTo((3, 3)));
    }

    [Test]
    public void EveryKindOfOrderHasItsWordsItsIconAndItsOwnCounters()
    {
        StartGame();
        var kinds = SeasonalPassManager.OrderKinds;
        Assert.Multiple(() =>
        {
            // Localise hands back the key itself when it finds no text, so an unchanged key is a
            // missing text.
            foreach (var key in kinds.SelectMany(static kind => (string[])[kind.TitleKey, kind.TextKey(1), kind.TextKey(2)]))
                Assert.That(Base.Localise(key), Is.Not.EqualTo(key), "No sheet knows this text.");
            Assert.That(kinds.Where(static kind => Sprite.Find(kind.Icon) is null), Is.Empty, "Icons lie in Tools/Baker/Icons.");
            // A key shared by two kinds, or by day and season, would add their counts together.
            Assert.That(kinds.SelectMany(static kind => (string[])[kind.DailyKey, kind.SeasonKey]), Is.Unique);
        });
    }

    [Test]
    public void WhatIsSpentCountsForTheDayAndTheSeason()
    {
        StartIn("resolution");
        Base.Currency += 1000;

        // Two purchases of 400 and 200 give a count of 2 and a sum of 600; the 1000 received count
        // for neither.
        Base.Currency -= 400;
        Base.Currency -= 200;

        Assert.That((Done("daily_gold_purchase"), Done("season_gold_purchase_1"), Done("daily_spend_gold")), Is.EqualTo((2.0, 2.0, 600.0)));

        double Done(string order)
        {
            Season.CheckQuestCompletionStatus(Base.SeasonalPassQuests.Find(quest => quest.UniqueId == order)!, out var done, out _);
            return done;
        }
    }

    [Test]
    public void ABoostThatRanOutOvernightAsksNobodyToSpendMore()
    {
        StartIn("resolution");
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        // Taken while the boost runs, to show that it raises the reward; the target a day later
        // must match the lower one.
        var boosted = Base.GetOfflineReward(7200);
        CloseFor(Day);

        Assert.That(Season.DailyGoldSpendTarget, Is.EqualTo(Base.GetOfflineReward(7200)).And.LessThan(boosted));
    }

    [Test]
    public void ANewSeasonHasItsFirstDayAlsoAfterALongSleep()
    {
        StartIn("resolution");
        Season.ChangeCurrentPointsValue(300, false);
        // The 300 points have to reach this tier, or the claim would bring no boost to lose.
        var boost = Array.FindIndex(Season.Tiers, static tier => tier.RewardTypeFree == SeasonPassRewardType.EventDurationBuffs);
        Season.ClaimReward(boost, false);

        // The computer sleeps from one season into the next.
        PlayFor(33 * Day);
        Host.Step(1.5);
        // Closes the old season and opens arctic at once, with its first login already counted.
        Season.UnclaimedRewardsClaimed();

        Assert.That((Season.CurrentEvent.Live?.EventId, Season.DailyLoginSeasonal), Is.EqualTo(("arctic", 1)));
        Assert.That(Season.DailyGoldSpendTarget, Is.EqualTo(Base.GetOfflineReward(7200)), "The boost ended with its season.");
    }

    [Test]
    public void EveryRewardIsPaidExactlyOnceAcrossRestartsAndTheEnd()
    {
        StartIn("resolution");
        Season.ChangeCurrentPointsValue(300, false);
        var reached = Season.CurrentTierValue;
        // Free rewards only, for this player has no gold pass. The first three tiers are claimed
        // by hand, before and after a restart, and the farewell must pay just the rest.
        var gems = Season.Tiers.Take(reached).Where(tier => tier.RewardTypeFree == SeasonPassRewardType.HardCurrency).Sum(tier => tier.AmountFree);
        var before = Base.HardCurrency;
        for (var i = 0; i < 3; i++)
            Season.ClaimReward(i, false);
        CloseFor(3600);
        for (var i = 0; i < 3; i++)
            Season.ClaimReward(i, false);

        // It ends while the game is closed, and the next one has begun when the player comes back.
        CloseFor(33 * Day);
        Assert.That((Season.inEvent, Season.claimingEndOfEventRewards), Is.EqualTo((false, true)));
        // Spending goes on while the farewell waits and must not change what it pays.
        Season.SoftCurrencyPurchaseMade(-5);
        Season.UnclaimedRewardsClaimed();
        Season.UnclaimedRewardsClaimed();

        Assert.That(Base.HardCurrency - before, Is.EqualTo(gems));
        Assert.That((Season.CurrentEvent.Live?.EventId, Season.CurrentPointsValue, Season.ClaimedRewards.Count), Is.EqualTo(("arctic", 0, 0)));
        Assert.That(Season.DailyLoginSeasonal, Is.EqualTo(1), "The day of the farewell counts for the new season.");
    }

    [Test]
    public void AnOrderThatIsClaimedTooLateTakesNoStars()
    {
        StartIn("resolution");
        Season.ChangeCurrentPointsValue(400, false);
        PlayFor(30 * Day);
        Host.Step(1.5);
        // Read before the late claim: stars from it could reach another tier and lengthen this
        // list. The restart then shows what was really saved.
        var waiting = Season.WaitingRewards;

        // Its menu is still closing.
        Season.QuestClaimed(Season.DailyQuests[0]);
        CloseFor(60);

        Assert.That(Season.WaitingRewards, Is.EqualTo(waiting).And.Not.Empty);
    }

    [Test]
    public void OnlyWhoHasKnownTheGameBeforeIsGreetedByANewSeason()
    {
        Host.Clock.Wall = new DateTime(2026, 1, 8, 12, 0, 0, DateTimeKind.Utc);
        StartGame();
        Assert.That((Season.inEvent, Season.HasJustBegun), Is.EqualTo((true, false)));

        CloseFor(33 * Day);
        Season.UnclaimedRewardsClaimed();

        Assert.That((Season.inEvent, Season.HasJustBegun), Is.EqualTo((true, true)));
    }

    [Test]
    public void ASeasonThatEndsInPlayIsSettledAndNeverComesBack()
    {
        StartIn("resolution");
        PlayFor(26 * Day);
        PlayFor(4 * Day);
        Host.Step(1.5);
        Host.Step(1.5);
        Assert.That(Season.inEvent, Is.False);
        Season.UnclaimedRewardsClaimed();
        Assert.That(Season.inEvent, Is.False, "Between two seasons lie three days without one.");

        // Half a day plus 26 and 4 days is 30.5 days after the start, past the end; ten days back
        // is about 20.5, inside the settled season again.
        CloseFor(3600, dateMoved: -10 * Day);

        Assert.That(Season.inEvent, Is.False, "A clock that was set back opens no settled season.");
        // Spending is reported to the season manager, which has no season to count it for here.
        Assert.That(() => Base.Currency -= 1, Throws.Nothing);
    }

    [TestCase("1970-01-01", Description = "No season runs then.")]
    [TestCase("2026-01-20", Description = "Another one does.")]
    public void AClockThatStandsBeforeTheSeasonTakesNothing(string wrongDate)
    {
        StartIn("cherryblossom");
        Season.UnlockPremiumPass(Season.CurrentEvent!.IapString);
        Season.ChangeCurrentPointsValue(40, false);
        // Seconds from the wrong date to now. They are taken off and later added again, so the
        // clock returns to the season, apart from the minute closed and the steps.
        var wrong = (Host.Clock.Wall - DateTime.Parse(wrongDate, CultureInfo.InvariantCulture)).TotalSeconds;

        CloseFor(60, dateMoved: -wrong);
        Host.Step(1.5);
        Host.Step(1.5);
        Assert.That((Season.inEvent, Season.claimingEndOfEventRewards), Is.EqualTo((false, false)), "It is not over.");

        // Put right while the game is open.
        Host.Clock.Wall = Host.Clock.Wall.AddSeconds(wrong);
        Host.Step(1.5);
        Host.Step(1.5);
        Assert.That((Season.CurrentEvent.Live?.EventId, Season.PremiumPassUnlocked, Season.CurrentPointsValue), Is.EqualTo(("cherryblossom", true, 40)));
    }

    [Test]
    public void AGoldPassThatIsPaidBetweenSeasonsBelongsToTheNext()
    {
        Host.Clock.Wall = new DateTime(2026, 1, 1, 12, 0, 0, DateTimeKind.Utc);
        StartGame();
        // Bought with no season to hold it, the pass has to be kept until one opens; seven days
        // later, on 8 January, one is running.
        Season.UnlockPremiumPass(Base.SeasonalPassEventsList[0].IapString);

        CloseFor(7 * Day);

        Assert.That((Season.inEvent, Season.PremiumPassUnlocked), Is.EqualTo((true, true)));
    }
}
