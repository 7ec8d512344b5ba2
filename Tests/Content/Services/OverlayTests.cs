/*
 * Plays the privacy panel and a rewarded film through overlays that a player closes with the back
 * key or a tap. Draw runs before each test and installs the overlays; each test then calls Open
 * and makes sure the game has started before it turns to Manager. Steps lets panels and films move
 * on between touches.
 */
using System.Numerics;
using Content;
using Game.Services;
using Template;
using Mode = Template.BaseTemplateGameManager.GdprMode;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;

namespace Tests.Content.Services;

/// <summary>Outside services as a player sees and touches them.</summary>
public class OverlayTests : StartTest
{
    [SetUp]
    public void Draw()
    {
        Host.Drawing.ScreenSize = new Vector2(1280, 720);
        Begin();
        Outside.Here.Look = new ServiceOverlays();
    }

    [Test]
    public void TheBackKeyTakesOneStepAtATime()
    {
        Open();
        Assert.That(HasStarted());
        Manager.LoadGdpr(Mode.CcpaSettings, null);
        Steps(60);
        var panel = Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(BasicTemplateGameManager.GdprPanel.SceneName).GetPanelData<UiDataPanelGdpr>()!;
        panel.informationButton.OnPressed(null);
        Steps(60);
        panel.policyButton.OnPressed(null!);
        Steps(60);
        Assert.That(Outside.Here.Overlays.OfType<WebPage>().Count(), Is.EqualTo(1));

        // Three layers lie open: web page, information, settings. Each press may close only the
        // topmost, so the mode is checked after every one.
        Finger.Escape(4, 60);
        Assert.That((Outside.Here.Overlays.OfType<WebPage>().Any(), panel.modeSelector.CurrentState), Is.EqualTo((false, Mode.Information)));
        Finger.Escape(4, 60);
        Assert.That((Manager.ShowingGdpr, panel.modeSelector.CurrentState), Is.EqualTo((true, Mode.CcpaSettings)));
        Finger.Escape(4, 60);
        Assert.That(Manager.ShowingGdpr, Is.False);
    }

    [TestCase(1, "closed early")]
    [TestCase(8, "rewarded")]
    public void AFilmPaysOnlyToWhoeverWaits(double seconds, string outcome)
    {
        var heard = "";
        Open();
        Assert.That(HasStarted());
        Steps(10);
        Assert.That(Manager.ShowVideoReward(Reason.Spin, () => heard = "rewarded", () => heard = "closed early"));
        Steps(10);
        // Ten steps share out the whole time: 8 seconds become ten steps of 0.8. Even then nothing
        // is heard, because the outcome is told only when the film is closed.
        Steps(10, seconds / 10);
        Assert.That(heard, Is.Empty);

        var close = Host.Scenes.FindAll<FilmMotion>().Single().Object.GetAllBelow<PressButton>().Single(button => button.Object.Name.StartsWith("Button"));
        Finger.Tap(close, 2, 6);
        Assert.That(heard, Is.EqualTo(outcome));
    }
}
