/*
 * Checks the pages that welcome a returning player and the reward they hold. Return hands the
 * screen a deferred reward of a known size, the tests then press, close or interrupt, and Paid
 * tells how many times that reward reached the purse. Adverts are played by the outside services,
 * whose outcome a test sets beforehand. Further tests cover how a duration is written, the hours
 * of the campaign and a real absence of two hours.
 */
using Game.Services;
using Template;
using State = Template.IdleTemplateGameManager.MenuState;

namespace Tests.Game.Hud;

/// <summary>Whoever comes back is paid once, whichever way he takes through the pages.</summary>
public class OfflinePagesTests : HudTest
{
    /// <summary>
    /// So large that other income disappears when Paid rounds to three places: anything below
    /// 500,000 coins counts as 0.
    /// </summary>
    private const double Reward = 1e9;

    private static ServiceControl Video => Outside.Here.Adverts.ShowRewarded;

    private double before;

    private void Return(int away = 12000)
    {
        // Read before the call, because OnOnline may pay at once when it cannot show its page.
        before = Base.Currency;
        Hud.OnOnline(10800, new(Base, Reward), away, 10800);
    }

    /// <summary>How often the reward was paid; what soldiers bring meanwhile does not matter.</summary>
    private double Paid => Math.Round((Base.Currency - before) / Reward, 3);

    /// <summary>
    /// Only a video watched to its end, or owning no adverts, doubles the reward. Every other way
    /// has to pay it exactly once.
    /// </summary>
    [TestCase("collects", 1)]
    [TestCase("collects twice as fast as he can", 1)]
    [TestCase("watches the video", 2)]
    [TestCase("closes the video", 1)]
    [TestCase("finds no video after all", 1)]
    [TestCase("sees a fault in place of the video", 1)]
    [TestCase("owns no adverts", 2)]
    [TestCase("is led elsewhere", 1)]
    [TestCase("is led elsewhere after the video", 2)]
    [TestCase("looks at the manager", 1)]
    [TestCase("sees another popup in its place", 1)]
    public void EveryWayPaysOnce(string way, double times)
    {
        OpenGame();
        // The button for the doubled reward needs a loaded video.
        StepUntil(() => Base.OfflineEarningsAdvertAvailable, Frame);
        var pay = Nodes.offlineReward;
        Return();
        PlayFor(1);
        Assert.That((Hud.CurrentMenuState, Paid), Is.EqualTo((State.OfflineRewards1, 0d)));
        switch (way)
        {
            case "collects":
                Press(pay.collectButton);
                break;
            case "collects twice as fast as he can":
                // Pressed directly, since Press would hold back the second one while input is
                // blocked.
                pay.collectButton.OnPressed(null);
                Steps(1);
                pay.collectButton.OnPressed(null);
                break;
            case "looks at the manager":
                Press(Nodes.offlinePrefabButton);
                Assert.That(Hud.CurrentMenuState, Is.EqualTo(State.Manager));
                break;
            case "is led elsewhere":
                Hud.CloseAll();
                break;
            case "sees another popup in its place":
                Hud.OpenLanguage();
                break;
            default:
                Watch(way);
                break;
        }
        PlayFor(2);
        // Nothing may be left deferred either, or the next start would pay it again.
        Assert.That((Paid, Base.DeferredCurrency), Is.EqualTo((times, 0d)));

        Hud.CloseAll();
        // Presses the buttons of pages that are closed by now; none may pay, open a menu or leave
        // the game busy.
        foreach (var button in new[] { pay.collectButton, pay.multiplierButton, Nodes.offlinePrefabButton, Nodes.campaignButton })
            Press(button);
        PlayFor(2);
        Assert.That((Paid, Hud.CurrentMenuState, Base.UiManager.InputBlocked, Base.Busy), Is.EqualTo((times, State.None, false, false)), "Nothing is left that could pay again.");
    }

    private void Watch(string way)
    {
        if (way == "closes the video")
            Video.Next(Outcome.Cancel);
        // Also sets it back to false for the other ways, which need a video.
        Base.DebugNoAds = way == "owns no adverts";
        if (way == "finds no video after all")
            PressWithoutVideo();
        else if (way == "sees a fault in place of the video")
            PressWithFault();
        else
            Press(Nodes.offlineReward.multiplierButton);
        StepUntil(() => Hud.CurrentMenuState == State.OfflineRewards2, Frame);
        // The second page is open, but the coins arrive only when it is left, by its button or by
        // closing everything.
        Assert.That(Paid, Is.Zero);
        if (way == "is led elsewhere after the video")
            Hud.CloseAll();
        else
            Press(Nodes.offlineReward.collectButton);
    }

    /// <summary>Another button has used up the only video, and this one is just about to be switched off.</summary>
    private void PressWithoutVideo()
    {
        // No new video can be loaded once the spin has used up the only one.
        Outside.Here.Adverts.LoadRewarded.Default = Outcome.Fail;
        Base.ShowVideoReward(BaseTemplateGameManager.AdvertServedReason.Spin, null);
        StepUntil(() => !Base.Busy && !Base.OfflineEarningsAdvertAvailable, Frame);
        var button = Nodes.offlineReward.multiplierButton;
        Assert.That(button.pressEnabled.Value, Is.False);
        // Press would respect the disabled button, so the late press goes to it directly.
        button.OnPressed(null);
        Steps(1);
    }

    private void PressWithFault()
    {
        Hud.MenuStateHasChanged += Fail;
        Press(Nodes.offlineReward.multiplierButton);
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));

        void Fail()
        {
            // Removes itself before it throws, so only the first change of the menu fails and the
            // later pages can still open.
            Hud.MenuStateHasChanged -= Fail;
            throw new InvalidOperationException("This one fails.");
        }
    }

    [Test]
    public void ARewardThatWaitsForItsVideoSurvivesTheEndOfTheGame()
    {
        OpenGame();
        StepUntil(() => Base.OfflineEarningsAdvertAvailable, Frame);
        // The video never ends, so the first reward stays deferred.
        Video.Default = Outcome.Never;
        Return();
        Press(Nodes.offlineReward.multiplierButton);
        Assert.That((Hud.CurrentMenuState, Paid, Base.DeferredCurrency), Is.EqualTo((State.None, 0d, Reward)));

        // Sets before anew, so Paid now counts the second reward only.
        Return();

        Assert.That((Hud.CurrentMenuState, Paid), Is.EqualTo((State.None, 1d)), "Nobody is welcomed behind a video, but paid.");
        Assert.That(Base.DeferredCurrency, Is.EqualTo(Reward), "The first reward still waits for the next start.");
    }

    [TestCase(State.Manager)]
    [TestCase(State.SaveGame)]
    [TestCase(State.OfflineRewards1)]
    public void SomePopupsAreNotInterrupted(State open)
    {
        OpenGame();
        Hud.CurrentMenuState = open;
        // The open popup stays, and the reward is paid at once without a page.
        Return();
        Assert.That((Hud.CurrentMenuState, Paid), Is.EqualTo((open, 1d)));
    }

    /// <summary>
    /// A larger unit begins only after the smaller one has passed its full count, and the rest is
    /// dropped: 60 seconds stay "60s" and 61 become "1m", 3600 stay "60m" and 3660 become "1h".
    /// </summary>
    [TestCase(0, "0s")]
    [TestCase(45, "45s")]
    [TestCase(60, "60s")]
    [TestCase(61, "1m")]
    [TestCase(3599, "59m")]
    [TestCase(3600, "60m")]
    [TestCase(3660, "1h")]
    [TestCase(86399, "23h")]
    [TestCase(86400, "24h")]
    [TestCase(90000, "1d")]
    [TestCase(172800, "2d")]
    public void ATimeIsToldInItsLargestUnit(int seconds, string text) => Assert.That(OfflinePages.TimeText(seconds).Trim(), Is.EqualTo(text));

    [Test]
    public void EachVideoAddsAPaidHourUpToFour()
    {
        OpenGame();
        Base.DebugNoAds = true;
        Assert.That(Hud.ShowCampaign());
        for (var hour = 1; hour <= 6; hour++)
        {
            Press(Nodes.campaignButton);
            Steps(3);
            // Waits until the new end time stands in the saved preferences, written in the same
            // culture-free form, so each hour is known to be saved before the next press.
            StepUntil(() => new Preferences(DataFolder).GetText("TemplateSaveGameManager_Contents").Contains(Base.CampaignEndTime.ToString("R", System.Globalization.CultureInfo.InvariantCulture)));
            // Six presses give 1, 2, 3, 4, 4, 4.
            Assert.That((Base.CampaignCount, Nodes.campaignTimeCount.Count), Is.EqualTo((Math.Min(hour, 4), Math.Min(hour, 4))));
        }
        Assert.That(Nodes.campaignAdvertEnable.enabledSelf.Value, Is.False);

        Host.Clock.Wall -= TimeSpan.FromDays(30);
        Assert.That(Base.CampaignCount, Is.EqualTo(4), "Whoever sets the clock back wins no more.");
    }

    [Test]
    public void TwoHoursAwayBringTheWelcomeAtTheNextStartToo()
    {
        OpenGame();
        Host.Sleep(7200);
        Steps(2);
        Assert.That((Hud.CurrentMenuState, Nodes.timeOfflineText.AssignedText.Trim()), Is.EqualTo((State.OfflineRewards1, "2h")));
        // Read before the press, which empties the deferred amount.
        var due = Base.DeferredCurrency;
        var coins = Base.Currency;
        Press(Nodes.offlineReward.collectButton);
        Assert.That(Base.Currency, Is.EqualTo(coins + due));
    }
}
