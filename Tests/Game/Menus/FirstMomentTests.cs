/*
 * Taps at the very step in which a popup has opened, and again later, to check that a press meant
 * for something else doesn't act on it. StepUntil finds that moment, and Finger.Tap then presses
 * without any wait between.
 */
using System.Numerics;
using Game;
using Halvik.Ui;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>A popup comes just when the player presses something else.</summary>
public class FirstMomentTests : HudTest
{
    private WarMission First => Base.WarController!.GetMission("region_01");

    [SetUp]
    public void Begin()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        OpenGame();
    }

    /// <summary>Where it will lie is known from an earlier look.</summary>
    private Vector2 WinAndFindTheButton()
    {
        First.Start(Base);
        Base.WarController!.MissionCompleted(First);
        // Goes frame by frame and stops as soon as the menu is open, so that the caller's tap
        // comes as early as possible.
        StepUntil(() => Base.GameMenuController!.MenuFullyOpened, Frame);
        return Base.GameMenuController!.CurrentMenu!.closeButton!.OnScreen().Centre;
    }

    [Test]
    public void AWonMissionIsNotCollectedByAPressThatCameTooEarly()
    {
        var button = WinAndFindTheButton();
        Finger.Tap(button, 2, 2);
        Assert.That(First.RewardWaits);

        // Held since then, it is still the same press.
        Finger.Tap(button, 30, 2);
        Assert.That(First.RewardWaits);

        // A new press after the early one was let go does collect.
        Finger.Tap(button, 2, 2);
        Assert.That(First.RewardWaits, Is.False);
    }

    [Test]
    public void ASecondPressDoesNotCloseWhatTheFirstHasOpened()
    {
        // A point outside the popup, where a press closes it once it has been open for a while, as
        // the end of the test shows.
        var beside = new Vector2(40, 400);
        Press(Nodes.settingsButton);
        StepUntil(() => Hud.CurrentMenuState == Template.IdleTemplateGameManager.MenuState.Settings, Frame);
        Finger.Tap(beside, 2, 2);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(Template.IdleTemplateGameManager.MenuState.Settings));
        PlayFor(1);

        Finger.Tap(beside, 2, 2);
        PlayFor(1);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(Template.IdleTemplateGameManager.MenuState.None));
    }
}
