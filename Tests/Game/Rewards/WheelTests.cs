/*
 * Tests the lucky wheel through the controls of the main screen: paying, locking, video
 * multiplication, fair drawing and the daily renewal. Each test begins with the wheel open, since
 * the setup starts the game and presses its menu button. A test that needs a certain prize calls
 * Load before the press, then lets time pass until the wheel has come to rest. The pages follow
 * one another from Spin1, where it is turned, to Spin2 with the prize, and to Spin3 after a video.
 */
using Content;
using Halvik.Ui;
using Template;
using Tests.Game.Base;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Rewards;

/// <summary>The lucky wheel on the real main screen.</summary>
public class WheelTests : LineTest
{
    /// <summary>
    /// Looked up at each use, so it is the panel of the scene as it stands; a missing one fails at
    /// once.
    /// </summary>
    private static Panel Hud => (Panel)Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(Panel.SceneName);

    [SetUp]
    public void OpenTheWheel()
    {
        StartGame();
        Hud.CloseAll();
        Hud.SpinData.menuButton.OnPressed(null);
        PlayFor(.5);
    }

    /// <summary>Only this segment can win.</summary>
    private void Load(MetaDataStorageIdleSpin.Type type)
    {
        // Takes the first segment of this type, even if several have it. If none has, all weights
        // become 0 and nothing can be drawn.
        var winner = Base.SpinList.Find(record => record.type == type);
        foreach (var record in Base.SpinList)
            record.probability = record == winner ? 1 : 0;
    }

    [Test]
    public void GemsArePaidOnceHoweverThePrizeIsLeft()
    {
        Load(MetaDataStorageIdleSpin.Type.HardCurrency);
        var before = Base.HardCurrency;
        Hud.SpinData.button.OnPressed(null);
        Hud.SpinData.button.OnPressed(null);
        // Spin and prize are booked at the press, before any frame. A second press that counted
        // would show here as fewer spins or more gems.
        Assert.That((Base.DailySpinCount, Base.DeferredHardCurrency), Is.EqualTo((2, 5.0)), "The prize lies in the save while the wheel turns, and a second press does nothing.");
        Assert.That(Hud.PanelData.closeMenuButton.pressEnabled.Value, Is.False);

        PlayFor(5.5);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(MenuState.Spin2));
        // Leaves the prize page without pressing collect, and the gems must still move from the
        // deferred amount to the balance.
        Hud.CloseAll();
        PlayFor(1);
        Assert.That((Base.HardCurrency - before, Base.DeferredHardCurrency), Is.EqualTo((5.0, 0.0)));
    }

    [Test]
    public void ASecondAfterTheLastPrizeItSpinsAgain([Values(5, 15, 60)] int framesPerSecond)
    {
        Load(MetaDataStorageIdleSpin.Type.HardCurrency);
        PlayFor(.5);
        Press("Spin1", "Spin");
        PlayFor(6.5);
        Press("Spin2", "Collect");
        // The wheel must accept a press again within this short time, also at low frame rates. The
        // count shows that it did: two spins bring 3 down to 1.
        PlayFor(.9, 1.0 / framesPerSecond);
        Press("Spin1", "Spin");
        Assert.That(Base.DailySpinCount, Is.EqualTo(1));

        void Press(string page, string button)
        {
            // Presses the middle of the button as it lies on the screen, so anything covering it
            // would be noticed. At 5 frames per second a frame lasts .2 seconds, longer than the
            // .08 of the hold.
            var place = ObjectNamed(page).FindNamed(button)!.GetBelow<HalvikButton>()!.OnScreen().Centre;
            Host.Input.Press(0, place);
            PlayFor(.08, 1.0 / framesPerSecond);
            Host.Input.Release(0, place);
            Host.Step(1.0 / framesPerSecond);
        }
    }

    /// <summary>Tiles and boats' signs would be read behind the wheel.</summary>
    [Test]
    public void NothingAtTheEdgesOrAboveTheWorldShinesThrough()
    {
        SceneObject[] hidden = [.. Host.Scenes.FindAll<HiddenBy>().Where(static one => one.night).Select(static one => one.Object)];
        // A check of all elements also passes for an empty list, so the list must be shown to have
        // some.
        Assert.That(hidden, Is.Not.Empty);
        Assert.That(hidden.Select(CanvasGroup.AlphaOf), Has.All.EqualTo(0));

        // Closing the wheel has to undo the hiding, and after a second both light and signs are
        // back at full strength.
        Hud.CloseAll();
        PlayFor(1);
        Assert.That(Nightfall.Light, Is.EqualTo(1));
        Assert.That(CanvasGroup.AlphaOf(Host.Scenes.FindNamed("Ways")!), Is.EqualTo(1));
    }

    [Test]
    public void AVideoMultipliesThePrize()
    {
        Load(MetaDataStorageIdleSpin.Type.HardCurrency);
        Base.DebugNoAds = true;
        var before = Base.HardCurrency;
        Hud.SpinData.button.OnPressed(null);
        PlayFor(5.5);
        Hud.SpinData.rewardedButton.OnPressed(null);
        // The second press must not multiply again: the total is 5 times the multiplier, not its
        // square.
        Hud.SpinData.rewardedButton.OnPressed(null);
        PlayFor(.5);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(MenuState.Spin3));
        Hud.SpinData.collectButton.OnPressed(null);
        PlayFor(2);
        Assert.That(Base.HardCurrency - before, Is.EqualTo(5 * Base.Globals.spinRewardMultiplier));
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(MenuState.Spin1));
    }

    [Test]
    public void AnotherPopupThatTookThePlaceStays()
    {
        Load(MetaDataStorageIdleSpin.Type.HardCurrency);
        var before = Base.HardCurrency;
        Hud.SpinData.button.OnPressed(null);
        PlayFor(1);
        Hud.CurrentMenuState = MenuState.Settings;
        Assert.That(Hud.PanelData.closeMenuButton.pressEnabled.Value, "The wheel still turns, but nobody waits for it.");
        // Long enough for the wheel to stop. The gems arrive, but the settings page must not be
        // replaced by the prize.
        PlayFor(5);
        Assert.That((Hud.CurrentMenuState, Base.HardCurrency - before), Is.EqualTo((MenuState.Settings, 5.0)));

        // As in a battle: only who locked the cross may free it.
        Hud.PanelData.closeMenuButton.pressEnabled.Value = false;
        // The new day renews the spins, and that must not unlock a cross which something else has
        // locked.
        Host.Clock.Wall = Host.Clock.Wall.AddDays(1);
        Steps(2);
        Assert.That(Hud.PanelData.closeMenuButton.pressEnabled.Value, Is.False);
    }

    [Test]
    public void EachPrizeComesAsOftenAsItsWeightSays()
    {
        const int spins = 20_000;
        var drawn = Enumerable.Range(0, spins).GroupBy(_ => LuckyWheel.Draw(Base.SpinList)).ToDictionary(group => group.Key, group => group.Count());
        var weights = Base.SpinList.Sum(record => record.probability);
        // A segment that was never drawn is missing from the dictionary and counts as 0. With
        // 20,000 draws the standard deviation of a share is at most about .0035, so .01 leaves
        // room for chance.
        for (var i = 0; i < Base.SpinList.Count; i++)
            Assert.That(drawn.GetValueOrDefault(i) / (double)spins, Is.EqualTo((double)Base.SpinList[i].probability / weights).Within(.01), $"segment {i + 1}");

        // Without any weight there is no winner, which Draw reports as -1 and not as the first
        // segment.
        Base.SpinList.ForEach(static record => record.probability = 0);
        Assert.That(LuckyWheel.Draw(Base.SpinList), Is.EqualTo(-1));
    }

    [Test]
    public void ItsSegmentsKeepTheirSizeWheneverItOpens()
    {
        for (var opening = 0; opening < 2; opening++)
        {
            // The first child is no segment and is skipped. Each wedge fills one part in Count,
            // with eight segments .125, and a second opening must not shrink or enlarge it.
            var wedges = Host.Scenes.Find<WheelDisc>()!.Object.Children.Skip(1).Select(segment => segment.ChildNamed("Wedge")!.Get<Picture>()!.fillAmount);
            Assert.That(wedges, Is.EqualTo(Enumerable.Repeat(1f / Base.SpinList.Count, Base.SpinList.Count)), $"opening {opening + 1}");
            Hud.CloseAll();
            PlayFor(.5);
            Hud.SpinData.menuButton.OnPressed(null);
            PlayFor(.5);
        }
    }

    [Test]
    public void MidnightBringsNewSpins()
    {
        Base.DailySpinCount = 0;
        Host.Clock.Wall = Host.Clock.Wall.AddDays(1);
        Steps(2);
        Assert.That(Base.DailySpinCount, Is.EqualTo(Base.Globals.spinsPerDay));
        Assert.That(Hud.SpinData.badgeEnabled.enabledSelf.Value);
    }

    [Test]
    public void AfterANightInAnOpenWindowTheReminderWaitsForTheNextSpins()
    {
        Base.DailyLaunchTime = Base.RealEpochSeconds;
        Host.Clock.Wall = Host.Clock.Wall.AddDays(1);
        Steps(2);
        // The spins are used up only after the day has changed, so the reminder belongs to the
        // midnight that comes next. Single also fails if two reminders are waiting.
        Base.DailySpinCount = 0;
        Hud.CloseAll();
        PlayFor(.5);

        var reminder = Host.Device.Notifications.Waiting.Single(static one => one.Channel == "spin");
        Assert.That(reminder.Time, Is.EqualTo(Host.Clock.Wall.Date.AddDays(1)).Within(1).Seconds);
    }
}
