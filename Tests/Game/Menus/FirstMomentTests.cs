using System.Numerics;
using Game;
using Halvik.Ui;
using Tests.Game.Hud;

namespace Tests.Game.Menus;

/// <summary>A popup comes just when the player presses something else.</summary>
public class FirstMomentTests : HudTest
{
    /// <summary>Nothing happens there.</summary>
    private static readonly Vector2 meadow = new(640, 690);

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
        Base.WarController.ShowPrize();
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

        Finger.Tap(button, 2, 2);
        Assert.That(First.RewardWaits, Is.False);
    }

    [Test]
    public void ALostMissionWaitsUntilTheHandRests()
    {
        var menus = Base.GameMenuController!;
        First.Start(Base);
        Finger.Hold(meadow);
        Base.WarController!.MissionFailed(First);
        PlayFor(8);
        Assert.That(menus.MenuOpen, Is.False, "Nothing cuts into a hold.");
        Finger.Lift(meadow, 30);
        Finger.Hold(meadow);
        Finger.Lift(meadow, 30);
        Assert.That(menus.MenuOpen, Is.False);
        PlayFor(1);
        Assert.That(menus.MenuOpen);
    }

    [Test]
    public void APrizeWaitsUntilItIsFetched()
    {
        First.Start(Base);
        Base.WarController!.MissionCompleted(First);
        PlayFor(30);
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False, "Nothing opens between a finger and its goal.");

        Finger.Tap(Base.WarHUD!.Object.GetBelow<HalvikButton>()!, 3, 30);
        Assert.That(Base.GameMenuController.CurrentMenu, Is.InstanceOf<DominationToast>());
        Finger.Escape();
        PlayFor(3);
        Assert.That((First.RewardWaits, Base.WarHUD.HasPrize), Is.EqualTo((false, false)));
    }

    [Test]
    public void AHandThatNeverRestsHearsOfALostMissionInTheEnd()
    {
        First.Start(Base);
        Base.WarController!.MissionFailed(First);
        for (var presses = 0; presses < 4; presses++)
            Finger.Tap(meadow, 2, 28);
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False);
        for (var presses = 0; presses < 2; presses++)
            Finger.Tap(meadow, 2, 28);
        Assert.That(Base.GameMenuController.MenuOpen);
    }

    [Test]
    public void ASecondPressDoesNotCloseWhatTheFirstHasOpened()
    {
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
