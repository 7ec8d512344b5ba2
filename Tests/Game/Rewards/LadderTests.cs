/*
 * Drives the daily ladder through a running game and checks what its ten steps pay, when a new
 * ladder comes, and how boosts from crates take and free the two places ChestBuff1 and ChestBuff2.
 * The game is started before each test, and tests that need the menu get it from Open. State moves
 * on only as the tests let time pass, by frames with PlayFor and Steps or by shifting the host's
 * clock. Random draws are pinned with Chance.Seed where a test needs a certain reward or many
 * different days.
 */
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Rewards;

/// <summary>The daily ladder and what its crates boost.</summary>
public class LadderTests : LineTest
{
    [SetUp]
    public void OpenTheGame() => StartGame();

    /// <summary>
    /// The cast throws if another menu is on top after .6 seconds, so callers hold the ladder or
    /// fail here.
    /// </summary>
    private DailyRVMenu Open()
    {
        Base.DebugNoAds = true;
        Base.OpenPanel("DailyRV");
        PlayFor(.6);
        return (DailyRVMenu)Base.GameMenuController!.CurrentMenu!;
    }

    [Test]
    public void EachStepIsClimbedAndPaidOnce()
    {
        var menu = Open();
        var gems = Base.HardCurrency;
        for (var step = 0; step < 10; step++)
        {
            // The second call comes before any frame has passed and must count for nothing: after
            // step 0 the counter has to read 1, not 2.
            menu.WatchVideo(step);
            menu.WatchVideo(step);
            Steps(3);
            Assert.That(Base.GetDailyVideosWatched(), Is.EqualTo(step + 1));
            menu.HidePopup();
        }
        // Only gem steps are summed. The check is a lower bound, so gems that arrive from
        // elsewhere during the climb do not break it.
        var sheet = Enumerable.Range(0, 10).Select(Base.GetDailyRewardAtIndex).Where(reward => reward.type == DailyCellType.Gems_).Sum(reward => reward.multiplier1);
        Assert.That(Base.HardCurrency - gems, Is.GreaterThanOrEqualTo(sheet));
        Assert.That(menu.NextStep, Is.Null);

        // The menu stays open across the change of day. The cast to int? keeps "next step is 0"
        // apart from "no next step", which is null.
        Host.Clock.Wall = Host.Clock.Wall.AddDays(1);
        Steps(2);
        Assert.That((Base.GetDailyVideosWatched(), menu.NextStep.Live?.Index), Is.EqualTo((0, (int?)0)), "The next morning brings a new ladder, also while it is open.");
    }

    [Test]
    public void StepsThatAreDoneFollowTheLanguageAndKeepWhatTheyPaid()
    {
        var menu = Open();
        menu.WatchVideo(0);
        Steps(3);
        var (paid, words) = (menu.Steps[0].info.text, menu.Steps[0].desc.text);
        // The balance and the language change together: the description has to follow the
        // language, while the paid amount must stay as it was read before.
        Base.Currency += 1e9;
        Base.SetLanguage("ja");
        Steps(2);
        Assert.That(menu.Steps[0].info.text, Is.EqualTo(paid));
        Assert.That(menu.Steps[0].desc.text, Is.Not.EqualTo(words));
    }

    [Test]
    public void TheDaysCoinsAreFixedWhenTheyAreDrawn()
    {
        Open().Close();
        var drawn = Values();
        PlayFor(1);
        // A boost on earnings and fifty levels are two changes that would shift coin amounts if
        // they were calculated anew. The values must hold when the menu is opened again and after
        // a minute's absence.
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        Base.DebugUpgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise), Base.World, Base.Zone, 50);
        Open().Close();
        Assert.That(Values(), Is.EqualTo(drawn));
        CloseFor(60);
        Open();
        Assert.That(Values(), Is.EqualTo(drawn));

        // Values builds a new array on each call, so the first result is a snapshot that later
        // changes can't reach. It asks for 1 to 10, unlike GetDailyRewardAtIndex, which is asked
        // for 0 to 9.
        double[] Values() => [.. Enumerable.Range(1, 10).Select(Base.GetDailyRewardValueAtIndex)];
    }

    [Test]
    public void AnotherWorldHasCoinsOfItsOwn()
    {
        Open().Close();
        CloseFor(60);
        Base.DebugMoney = Base.WorldList[1].unlockCost;
        Base.SelectWorld(1);
        // Changing worlds takes frames, so the ladder may be opened only once the new world is
        // current and its buildings exist.
        StepUntil(() => Base.BuildingsController.Live is not null && Base.World == 1, Frame);
        PlayFor(1);
        Assert.That(Open().Steps.Select(static step => step.info.text), Has.None.EqualTo("+0"));
    }

    /// <summary>By the very key, so that button and popup are tried, too.</summary>
    [Test]
    public void ACrateIsCollectedAndLeadsBackToTheLadder()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        var menu = Open();
        for (var step = 0; step < 5; step++)
        {
            menu.WatchVideo(step);
            Steps(3);
        }
        PlayFor(3);
        // No step's popup was hidden in the loop, so one is still up. The first Escape takes it
        // down and leaves the menu open; the second closes the menu.
        Finger.Escape();
        Assert.That((menu.anim.GetBool("Popup"), Base.GameMenuController!.MenuFullyOpened), Is.EqualTo((false, true)));
        Finger.Escape();
        Assert.That(Base.GameMenuController.MenuFullyClosed);
    }

    /// <summary>The words say what is added, not the factor.</summary>
    [Test]
    public void ACrateWithAQuarterMoreSaysSo()
    {
        var menu = Open();
        // Draws the crate of the fifth step again with a new seed until it holds the wanted boost.
        // The start is set to 0 before each draw, the value that a freed place has.
        for (var seed = 0; Base.ChestBuff1 != "earnings_5"; seed++)
        {
            Base.ChestBuff1StartEpoch = 0;
            Chance.Seed(seed);
            menu.Steps[4].ReleaseReward();
        }
        Assert.That(menu.popUpReward.text, Does.StartWith("+25% "));
    }

    [Test]
    public void EveryDayIsCompleteAndHasGemsInBothHalves()
    {
        for (var seed = 0; seed < 300; seed++)
        {
            Chance.Seed(seed);
            Base.ResetDailyRewards();
            var day = Enumerable.Range(0, 10).Select(Base.GetDailyRewardAtIndex).ToList();
            Assert.That(day.Select(reward => reward.level), Is.EqualTo(Enumerable.Range(1, 10)));
            // Take(3) covers steps 1 to 3, and Skip(4).Take(4) covers steps 5 to 8; each group
            // needs gems for itself.
            Assert.That(day.Take(3).Any(reward => reward.type == DailyCellType.Gems_) && day.Skip(4).Take(4).Any(reward => reward.type == DailyCellType.Gems_), $"seed {seed}");
        }
    }

    [Test]
    public void ABoostChangesWhatItNamesUntilItsTimeIsUp()
    {
        // The first boost takes the first place and the second the other. With both taken, a crate
        // may hold only currency, which fifty draws check.
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        Base.BeginChestBuff(Base.GetDailyRewardWithID("coins_5")!);
        Assert.That(Base.GetDailyRewardMultiplier(IdleModifier.ProductValue), Is.EqualTo(1.25));
        Assert.That(Base.ChestBuff2, Is.EqualTo("coins_5"));
        Assert.That(Enumerable.Range(0, 50).Select(_ => Base.GetRandomChestReward(4)), Has.All.Matches<MetaDataStorageIdleDailyReward>(ChestBuffs.IsCurrency), "Both places are taken.");

        Steps(2);
        // After 1201 seconds, one more than twenty minutes, the factor must be back at a neutral
        // 1.0 and the name emptied.
        Host.Clock.Pass(1201);
        Steps(3);
        Assert.That((Base.GetDailyRewardMultiplier(IdleModifier.ProductValue), Base.ChestBuff1), Is.EqualTo((1.0, "")));
    }

    /// <summary>Nobody has to start the game again to find boosts in crates.</summary>
    [Test]
    public void CoinsFromACrateKeepABoostsPlaceUntilTheNextDay()
    {
        Host.Clock.Pass(Base.SecondsUntilTomorrow - 60);
        Steps(1);
        Base.BeginChestBuff(Base.GetDailyRewardWithID("coins_5")!);
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        Steps(1);
        Assert.That((Base.ChestBuff1, Base.ChestBuff2), Is.EqualTo(("coins_5", "earnings_5")));

        // The clock stood a minute before midnight, so 120 seconds lead about a minute into the
        // next day. That frees the place of the coins, while the boost beside it runs on.
        Host.Clock.Pass(120);
        Steps(1);
        Assert.That((Base.ChestBuff1, Base.ChestBuff2), Is.EqualTo(("", "earnings_5")));
    }

    /// <summary>
    /// The unknown name starts at the present moment, so it is given up for being unknown and not
    /// for its age.
    /// </summary>
    [Test]
    public void ABoostThatNoLongerExistsFreesItsPlace()
    {
        (Base.ChestBuff1, Base.ChestBuff1StartEpoch) = ("forgotten_5", Base.EpochSeconds);
        CloseFor(60);
        Assert.That((Base.ChestBuff1, Base.ChestBuff1StartEpoch), Is.EqualTo(("", 0)));
    }

    [Test]
    public void AClockSetBackDoesNotLengthenABoost()
    {
        Base.BeginChestBuff(Base.GetDailyRewardWithID("earnings_5")!);
        Steps(2);
        Host.Clock.Wall = Host.Clock.Wall.AddDays(-3);
        // The stored start now lies three days ahead, which would stretch the boost by as much. It
        // has to be drawn back to the present.
        Steps(2);
        Assert.That(Base.ChestBuff1StartEpoch, Is.EqualTo(Base.EpochSeconds).Within(1));
    }
}
