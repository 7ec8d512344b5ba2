/*
 * Checks what the game pays for time in which it did not run, and how it measures that time. The
 * tests move the host's clock by sleeping, closing or killing the game, and compare the purse with
 * GetOfflineReward for the seconds that should count. Others follow the count of sessions and
 * days, which depends on the same absences. The kill tests check that coins, levels and time away
 * still fit together after the last save was loaded.
 */
using Content;
using Template;

namespace Tests.Game.Economy;

public class TimeAwayTests : EconomyTest
{
    /// <summary>
    /// Seconds a safe can hold: three hours, or eight with the manager.
    /// </summary>
    private const int Cap = 10800, Managed = 28800;

    /// <summary>
    /// Runs before a test starts its game, so that the first save already carries a known boot
    /// name.
    /// </summary>
    [SetUp]
    public void BeginOnAKnownMachine() => Host.Clock.Boot = "monday";

    [TestCase(0, 0, TestName = "Nobody left")]
    [TestCase(90, 90, TestName = "A short way out")]
    [TestCase(7200, 7200, TestName = "Two hours")]
    [TestCase(40000, Cap, TestName = "A night, of which the safe holds three hours")]
    public void AnAbsenceIsPaidOnceUpToTheCap(int seconds, int paid)
    {
        StartGame();
        var reward = Base.GetOfflineReward(paid);

        Host.Sleep(seconds);
        // A second return without any time away must not pay the first absence again.
        Host.Sleep(0);

        Assert.That(Base.Currency, Is.EqualTo(25 + reward));
    }

    [Test]
    public void TheManagerFillsALargerSafe()
    {
        StartGame();
        // The purchase raises the cap from 10800 to 28800, and 40000 seconds exceed both.
        Base.SaveGameManager.SetBoolean("IapManager_NonConsumable_" + Base.LegacyNoAdsIap, true);

        Host.Sleep(40000);

        Assert.That(Base.Currency, Is.EqualTo(25 + Base.GetOfflineReward(Managed)));
    }

    [Test]
    public void ALongAbsenceWaitsForItsPopupAndTheNextStartPaysWhatNobodyCollected()
    {
        StartGame();
        (int, double, int, int) told = default;
        // The handler only notes the amount and never releases the reward, as if the popup was
        // left unanswered.
        Base.OfflineHasEnded += (duration, reward, away, maximum) => told = (duration, reward.Amount, away, maximum);

        Host.Sleep(100);
        Assert.That((told.Item1, Base.HasBeenOffline), Is.EqualTo((0, false)), "Two minutes are not worth a popup.");
        Host.Sleep(20000);
        Assert.That(told, Is.EqualTo((Cap, Base.GetOfflineReward(Cap), 20000, Cap)));
        var before = Base.Currency;
        // The reward was not yet in the purse when before was read; closing and starting pays it.
        CloseFor(0);

        Assert.That(Base.Currency, Is.EqualTo(before + told.Item2));
    }

    /// <summary>
    /// With the same boot name the steady clock counts and a moved date is ignored. If the name
    /// differs, or the steady clock is below its old value, the date decides, held between 0 and
    /// the cap: 1e8 seconds ahead pay 10800, and 1e8 back pay nothing. With an unknown name the
    /// steady clock counts as long as it went on.
    /// </summary>
    [TestCase("monday", 5000, 0, 5000, TestName = "Closed and started")]
    [TestCase("monday", 5000, 1e8, 5000, TestName = "The date set ahead")]
    [TestCase("monday", 5000, -1e8, 5000, TestName = "The date set back")]
    [TestCase("monday", 5000, 0, 5000, 100.0, TestName = "Another morning of the same name")]
    [TestCase("tuesday", 5000, 0, 5000, 100.0, TestName = "Another morning, the steady clock below its old value")]
    [TestCase("tuesday", 5000, 0, 5000, 2000.0, TestName = "Another morning, the steady clock above its old value")]
    [TestCase("tuesday", 5000, 1e8, Cap, 100.0, TestName = "Another morning and the date set ahead: the cap at most")]
    [TestCase("tuesday", 5000, -1e8, 0, 100.0, TestName = "Another morning and the date set back")]
    [TestCase("", 5000, 1e8, 5000, TestName = "Unknown, and the steady clock went on")]
    [TestCase("", 5000, 0, 5000, 100.0, TestName = "Unknown, and the steady clock began anew")]
    public void ANightIsMeasuredByTheClockThatIsRight(string boot, double seconds, double dateMoved, int paid, double? steady = null)
    {
        // The old value that the cases refer to: 100 lies below it, 2000 above.
        Host.Clock.Steady = 1000;
        StartGame();
        var reward = Base.GetOfflineReward(paid);

        CloseFor(seconds, boot, steady, dateMoved);

        Assert.That(Base.Currency, Is.EqualTo(25 + reward));
    }

    [Test]
    public void WhoClosesTheGameAtItsSplashKeepsTheNightsPay()
    {
        StartGame();
        CloseFor(3000);
        // The old host's clock is kept, since the new host begins with its own and has to continue
        // 4000 seconds later.
        var clock = Host.Clock;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        (Host.Clock.Wall, Host.Clock.Steady, Host.Clock.Boot) = (clock.Wall.AddSeconds(4000), clock.Steady + 4000, clock.Boot);
        PaceGame.Register();
        Host.Scenes.Load(StartBook.Scene);
        // A few steps only, so the game is closed before it has paid. The 4000 seconds must then
        // join the next 1000 to make 5000.
        Steps(4);
        var before = 25 + Base.GetOfflineReward(3000);

        CloseFor(1000);

        Assert.That(Base.Currency, Is.EqualTo(before + Base.GetOfflineReward(5000)));
    }

    [Test]
    public void SessionsCountByTheLocalDay()
    {
        Host.Clock.Wall = new DateTime(2026, 5, 1, 23, 50, 0, DateTimeKind.Utc);
        StartGame();
        var days = new List<(int, int)>();
        // 30 seconds away begin no new session, but 90 do. The 900 seconds cross midnight, so the
        // day goes up and the count begins again at 1.
        foreach (var seconds in new[] { 30, 90, 90, 900, 90 })
        {
            Host.Sleep(seconds);
            days.Add((Base.DaysPlayed, Base.DailySessionCount));
        }

        Assert.That(days, Is.EqualTo(new[] { (0, 0), (0, 1), (0, 2), (1, 1), (1, 2) }));
    }

    [Test]
    public void NobodyIsAskedForAReviewOnTheFirstDay()
    {
        StartGame();
        Assert.That(Base.ReviewSeenToday);

        Host.Sleep(25 * 3600);
        Assert.That(Base.ReviewSeenToday, Is.False);
    }

    [Test]
    public void AKilledGameLosesAMinuteAtMostAndPaysNoSecondTwice([Range(1, 4)] int seed)
    {
        const double purse = 1e9, wage = 7;
        StartGame();
        var luck = new Random(seed);
        var prices = Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleProduct>();
        Base.Currency = purse;
        // Gives the game time to save the purse before the first kill.
        PlayFor(60);
        var (played, paid) = (0, 0.0);
        for (var round = 0; round < 4; round++)
        {
            var seconds = luck.Next(10, 200);
            for (var second = 0; second < seconds; second++)
            {
                Base.Currency += wage;
                if (luck.Next(5) == 0)
                    Base.Upgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise));
                PlayFor(1);
            }

            KillAndStart();

            // Coins and levels of one moment add up to a whole number of wages.
            var (_, away, _, pay) = Base.LastAbsence;
            paid += pay;
            // Sums the prices of the levels that survived the kill.
            var spent = prices.Take(Base.GetUpgradeLevel(IdleUpgrade.Product, AreaId.Area_Excercise)).Sum(level => level.cost);
            // Wages that survived. With 100 wages and a level for 5 kept, 700 - 5 + 5 gives 100;
            // with the level lost but its price gone, 695 / 7 is no whole number.
            var kept = (Base.Currency + spent - paid - purse) / wage;
            Assert.That(kept, Is.EqualTo(Math.Round(kept)).Within(1e-6), "The price without the level, or the level without the price.");
            var lost = played + seconds - kept;
            Assert.That(lost, Is.InRange(0, 61));
            var startTook = Host.Clock.UnscaledTime;
            Assert.That(away, Is.EqualTo(lost + startTook).Within(1.1), "What was not kept counts as time away, and nothing else does.");
            // The next round builds on what was kept, not on what was played.
            played = (int)Math.Round(kept);
        }
    }

    [Test]
    public void WhatCostsGemsAndAPaidNightSurviveAKillRightAfterwards()
    {
        StartGame();
        Base.Currency = 1000;
        Base.HardCurrency = 100;
        Host.Sleep(7200);
        Base.UpgradePremium(nameof(AreaId.Area_Excercise));
        Base.UnlockArea(nameof(AreaId.Area_ObstacleCourse));
        var (coins, gems) = (Base.Currency, Base.HardCurrency);

        // No time passes between the purchases and the kill, so each must have been saved at once.
        KillAndStart();

        Assert.That((Base.Currency, Base.HardCurrency), Is.EqualTo((coins, gems)));
        Assert.That((Base.GetUpgradeLevel(IdleUpgrade.PremiumProductMultiplier, AreaId.Area_Excercise), Base.GetAreaUnlocked(AreaId.Area_ObstacleCourse)), Is.EqualTo((1, true)));
    }
}
