/*
 * Ends the game at awkward moments after a draw or a climbed step and checks after the restart
 * that the prize came exactly once. Load decides which segments can win, OpenWheel brings up the
 * wheel and returns its panel, and KillAndRestart replaces the running game. A panel belongs to
 * the game it was taken from, so OpenWheel is called again for each new round. Expected amounts
 * are kept beside the game and compared with the balance and with DeferredHardCurrency, where gems
 * wait until they are paid.
 */
using Game;
using Game.Services;
using Template;
using Tests.Game.Base;
using Boost = Template.MetaDataStorageRewardedVideo.Type;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using SpinType = Template.MetaDataStorageIdleSpin.Type;

namespace Tests.Game.Rewards;

/// <summary>A game that dies right after the draw, or after a step of the ladder, has lost neither the prize nor paid it twice.</summary>
public class PrizeKillTests : LineTest
{
    [Test]
    public void SpinsAndStepsArePaidOnce()
    {
        StartGame();
        Load(IsFiveGems);
        var gems = Base.HardCurrency;
        var hud = OpenWheel();
        hud.SpinData.button.OnPressed(null);
        // The save is written while the wheel turns, so it holds the used spin and the deferred
        // gems. The restart must pay the five gems and leave nothing deferred.
        Base.SaveGameManager.Save();
        // The wheel still turns.
        KillAndRestart();
        Assert.That((Base.HardCurrency - gems, Base.DailySpinCount, Base.DeferredHardCurrency), Is.EqualTo((5.0, Base.Globals.spinsPerDay - 1, 0.0)));

        Base.DebugNoAds = true;
        Base.OpenPanel("DailyRV");
        PlayFor(.6);
        var step = Base.GetDailyVideosWatched();
        (gems, var coins) = (Base.HardCurrency, Base.Currency);
        var wrote = false;
        // The flag catches the first save after the step was watched, and the game is killed right
        // then. That save must hold the climbed step together with its pay, for nothing later is
        // written.
        Base.SaveGameManager.HasSaved += _ => wrote = true;
        ((DailyRVMenu)Base.GameMenuController!.CurrentMenu!).WatchVideo(step);
        StepUntil(() => wrote, Frame);
        KillAndRestart();
        Assert.That(Base.GetDailyVideosWatched(), Is.EqualTo(step + 1));
        Assert.That(Base.HardCurrency > gems || Base.Currency > coins, "The step was climbed, so it was paid.");
    }

    /// <summary>Neither coins nor gems: what the wheel brings at once, whenever the game dies, and never again at the start after that.</summary>
    [Test]
    public void WhatTheWheelOwesComesAtTheNextStart(
        [Values(SpinType.FreeSpin, SpinType.RecruitsCargo, SpinType.ActivitySpeedup, SpinType.ExpressCheckIn)] SpinType type)
    {
        StartGame();
        var value = Base.SpinList.Find(record => record.type == type)!.value;
        // The last number says how many times the prize's value the next start must bring: once if
        // it was not collected, the multiplier after a video, and nothing if it was collected
        // before the kill.
        foreach (var (moment, seconds, owed) in new[] { ("the wheel turns", 2, 1), ("the prize is shown", 6, 1), ("a video has doubled it", 6, Base.Globals.spinRewardMultiplier), ("it was collected", 6, 0) })
        {
            // The spin itself takes one of these three, which leaves the 2 that the expected count
            // below begins with.
            Base.DailySpinCount = 3;
            Load(record => record.type == type);
            var hud = OpenWheel();
            hud.SpinData.button.OnPressed(null);
            PlayFor(seconds);
            if (owed > 1)
            {
                // The outcome has to be set before the button is pressed, because the press asks
                // for the video.
                Outside.Here.Adverts.ShowRewarded.Next(Outcome.Succeed);
                hud.SpinData.rewardedButton.OnPressed(null);
            }
            if (owed == 0)
                hud.SpinData.collectButton.OnPressed(null);
            // A second for the collected prize or the video's result to take effect before the
            // kill. A free spin collected by then is in the count already, so Math.Max(0, 1) still
            // gives 2 + 1 = 3.
            PlayFor(1);
            // What was collected has come already; only free spins outlive the game.
            var spins = 2 + (type == SpinType.FreeSpin ? Math.Max(owed, 1) : 0);
            KillAndRestart();
            Assert.That((Base.DailySpinCount, Brought()), Is.EqualTo((spins, type == SpinType.FreeSpin ? 0 : owed * value)), $"Killed while {moment}.");
            // The second restart shows that the first one also cleared the debt: the spins stay
            // the same and nothing more is brought.
            KillAndRestart();
            Assert.That((Base.DailySpinCount, Brought()), Is.EqualTo((spins, 0)), $"Started again after it was killed while {moment}.");
        }

        // Reads what is active right after the start. Remaining time is rounded up, since some
        // frames have passed: 59.9 seconds left of 60 count as 60.
        double Brought()
        {
            var offers = Base.AdsController!;
            return type switch
            {
                SpinType.RecruitsCargo => offers.extraVisitorsCarrier.Busy ? offers.extraVisitorsCarrier.Amount : 0,
                SpinType.ActivitySpeedup => Math.Ceiling(offers.getPowerUpByType(Boost.ActivitySpeedup, offers.activePowerups, out _)!.SecondsLeft),
                SpinType.ExpressCheckIn => Math.Ceiling(offers.getPowerUpByType(Boost.ExpressCheckIn, offers.activePowerups, out _)!.SecondsLeft),
                _ => 0,
            };
        }
    }

    /// <summary>After another save was adopted, or an account linked, the game begins anew in the same window.</summary>
    [TestCase(2), TestCase(6)]
    public void ABoostOutlivesARestart(int seconds)
    {
        StartGame();
        Load(static record => record.type == SpinType.ActivitySpeedup);
        OpenWheel().SpinData.button.OnPressed(null);
        PlayFor(seconds);

        Base.RestartTemplate();
        // Waits until the old game is no longer marked as begun. Otherwise WaitForStart could be
        // satisfied by the game that is just being left.
        StepUntil(static () => !Play.Here.HasBegun, 1 / 60.0);
        WaitForStart();

        var offers = Base.AdsController!;
        Assert.That(offers.getPowerUpByType(Boost.ActivitySpeedup, offers.activePowerups, out _)!.SecondsLeft, Is.Positive);
    }

    /// <summary>Only five gems can be won, so every prize can be counted.</summary>
    [Test]
    public void WhateverAPlayerAndHisVideosDoEachPrizeComesOnce([Values(1, 2)] int seed)
    {
        // Succeed stands here twice, so about half of the videos pay.
        Outcome[] outcomes = [Outcome.Succeed, Outcome.Succeed, Outcome.Cancel, Outcome.Fail];
        // The test has its own seeded generator, so a failing round can be repeated by its seed.
        var luck = new Random(seed);
        StartGame();
        var expected = Base.HardCurrency;
        for (var round = 0; round < 12; round++)
        {
            Load(IsFiveGems);
            var hud = OpenWheel();
            // Read before the press, because the press uses up a spin.
            var isFree = Base.DailySpinCount > 0;
            if (!hud.SpinData.button.pressEnabled.Value)
                continue;
            // Watch runs only if no free spin is left. An outcome scripted without need would lie
            // in wait for a later video and upset the count.
            var hasSpun = isFree || Watch();
            // Pressed twice on purpose, while the expected sum rises by one prize at most.
            hud.SpinData.button.OnPressed(null);
            hud.SpinData.button.OnPressed(null);
            expected += hasSpun ? 5 : 0;
            switch (luck.Next(5))
            {
                // The kill comes .5 to 4.5 seconds after the press, and the prize has to arrive
                // with the restart.
                case 0:
                    PlayFor(.5 + 4 * luck.NextDouble());
                    KillAndRestart();
                    break;
                case 1:
                    PlayFor(.5 + 4 * luck.NextDouble());
                    // Another page takes the wheel's place, and the six seconds that follow must
                    // still bring the prize.
                    hud.CurrentMenuState = MenuState.Settings;
                    PlayFor(6);
                    break;
                default:
                    PlayFor(6.5);
                    if (hud.CurrentMenuState == MenuState.Spin2 && hud.SpinData.rewardedButton.pressEnabled.Value && luck.Next(3) > 0)
                    {
                        // The five gems of the spin are counted already, so only the surplus is
                        // added: with a multiplier of 3 that would be 5 * 2 = 10 more.
                        expected += Watch() ? 5 * (Base.Globals.spinRewardMultiplier - 1) : 0;
                        hud.SpinData.rewardedButton.OnPressed(null);
                        hud.SpinData.rewardedButton.OnPressed(null);
                        PlayFor(1);
                    }
                    // Kill, close and collect get a third of the cases each, as the second draw
                    // halves the remaining two thirds.
                    if (luck.Next(3) == 0)
                        KillAndRestart();
                    else if (luck.Next(2) == 0)
                        hud.CloseAll();
                    else
                        hud.SpinData.collectButton.OnPressed(null);
                    break;
            }
            PlayFor(2);
            Assert.That((Base.HardCurrency, Base.DeferredHardCurrency), Is.EqualTo((expected, 0.0)), $"seed {seed}, round {round}");
        }

        bool Watch()
        {
            var outcome = outcomes[luck.Next(outcomes.Length)];
            Outside.Here.Adverts.ShowRewarded.Next(outcome);
            return outcome == Outcome.Succeed;
        }
    }

    private static bool IsFiveGems(MetaDataStorageIdleSpin record) => record.Live is { type: SpinType.HardCurrency, value: 5 };

    /// <summary>Only these segments can win.</summary>
    private void Load(Predicate<MetaDataStorageIdleSpin> wins)
    {
        // The weights are written into the game's own records, so this has to come before the
        // press that draws. Several matching segments share the chance equally.
        foreach (var record in Base.SpinList)
            record.probability = wins(record) ? 1 : 0;
    }

    private static Panel OpenWheel()
    {
        var hud = (Panel)Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(Panel.SceneName);
        // Whatever page is open is closed first, so that the press on the menu button opens the
        // wheel from a known state.
        hud.CloseAll();
        hud.SpinData.menuButton.OnPressed(null);
        PlayFor(.5);
        return hud;
    }
}
