/*
 * Plays the real game and checks which sounds start at the moments when a player is given
 * something. OpenTheGame starts it on a set day, closes what is open and then listens to
 * HasStarted, which fills heard with names and times. The wheel test compares times; the other
 * walks through offers, ladder, sale and store in one long run, where each step builds on the
 * state left by the one before. Expect clears heard, lets time pass and compares.
 */
using Game;
using Template;
using Tests.Game.Base;
using Kind = Template.MetaDataStorageRewardedVideo.Type;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Content.Rewards;

/// <summary>What a player hears when he is given something, in the real game.</summary>
public class RewardSoundsTests : LineTest
{
    private readonly List<(string Name, double Time)> heard = [];

    private AdsController Offers => Base.AdsController!;
    private static Panel Hud => (Panel)Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(Panel.SceneName);

    [SetUp]
    public void OpenTheGame()
    {
        // A Thursday without any sale.
        Host.Clock.Wall = new DateTime(2026, 6, 4, 12, 0, 0, DateTimeKind.Utc);
        // The clock is set before the start, so the game comes up on that day.
        StartGame();
        Base.DebugNoAds = true;
        Hud.CloseAll();
        PlayFor(.5);
        heard.Clear();
        Host.Audio.HasStarted += sound => heard.Add((sound.Clip.Name, Host.Clock.UnscaledTime));
    }

    [Test]
    public void TheWheelTicksSlowerAndSlowerUntilItWins()
    {
        Hud.SpinData.menuButton.OnPressed(null);
        PlayFor(.5, 1 / 60.0);
        heard.Clear();
        Hud.SpinData.button.OnPressed(null);
        PlayFor(6, 1 / 60.0);
        var ticks = heard.Where(sound => sound.Name == "ui-wheel-tick").Select(sound => sound.Time).ToArray();
        Assert.That(ticks, Has.Length.GreaterThan(12));
        // The last gap between ticks must be more than three times the first: after a first gap of
        // .1 seconds, more than .3.
        Assert.That(ticks[^1] - ticks[^2], Is.GreaterThan(3 * (ticks[1] - ticks[0])));
        // If the win is missing, Find returns the default entry with time 0, which is not later
        // than the last tick, so the test fails.
        Assert.That(heard.Find(sound => sound.Name == "ui-wheel-win").Time, Is.GreaterThan(ticks[^1]));
    }

    [Test]
    public void EachMomentHasItsSound()
    {
        Offers.OfferNow(Kind.ActivitySpeedup);
        Expect("An offer slides in", 1, "ui-notice");
        Offers.ForcePowerUp(Kind.ActivitySpeedup, 8);
        Expect("A boost starts", 1, "ui-boost");
        // One of the boost's eight seconds has passed, so these eight reach beyond its end and
        // take in the countdown.
        Expect("It ends soon", 8, "ui-countdown");
        Offers.ForcePowerUp(Kind.RecruitsCargo, 3);
        Expect("The ferry sails in", 12, "boat-horn");
        Offers.OfferNow(Kind.Helicopter);
        Expect("The helicopter comes", 15, "helicopter-loop");
        Take(Kind.Helicopter);
        Offers.OfferNow(Kind.CrateSoft);
        Expect("It leaves, and a crate floats down", 35, "parachute", "crate-land");
        Take(Kind.CrateSoft);
        Expect("It bursts open", 3, "crate-open");

        Base.OpenPanel("DailyRV");
        PlayFor(.6);
        var ladder = (DailyRVMenu)Base.GameMenuController!.CurrentMenu!;
        while (ladder.Progress < ladder.Steps.Count)
        {
            // Fetched before the video is watched, because progress moves on and NextStep would
            // then be another one.
            var step = ladder.NextStep!;
            ladder.WatchVideo(ladder.Progress);
            // Coins and gems have their own sound; any other kind must sound like a crate that
            // opens.
            Expect($"Step {step.Index + 1} of the ladder", 3,
                step.type switch { DailyCellType.Coins => ["ui-claim", "ui-coins"], DailyCellType.Gems_ => ["ui-claim", "ui-gems"], _ => ["ui-claim", "crate-open", "ui-reward"] });
            ladder.HidePopup();
            PlayFor(.5);
        }
        ladder.Close();

        // The store's tile waits for it.
        Base.DebugUnlockArea(nameof(AreaId.Area_ObstacleCourse));
        // The day has no sale of its own, so one is made to run today, and UpdateSale lets the
        // game notice it.
        Base.SaleMetaData!.GetDataStorage<MetaDataStorageSaleEntry>().Find(static sale => sale.code == "summer")!.RunToday();
        Base.UpdateSale();
        Expect("A sale begins", 2, "ui-notice");
        Base.ShowIapStorePanel();
        Expect("The store is open", 2, "music-season");
    }

    private void Take(Kind kind) => Offers.OnButtonPressed(Offers.getPowerUpByType(kind, Offers.powerupButtons, out _)!);

    /// <summary>
    /// Clears the list first, so a sound that started within the call before it does not count.
    /// Other sounds may be heard too, and their order does not matter.
    /// </summary>
    private void Expect(string moment, double seconds, params string[] sounds)
    {
        heard.Clear();
        PlayFor(seconds);
        Assert.That(heard.Select(static sound => sound.Name), Is.SupersetOf(sounds), moment);
    }
}
