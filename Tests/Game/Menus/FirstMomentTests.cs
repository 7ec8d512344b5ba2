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

    private static Vector2 PlaceOf(PressButton button) => ((BoxTransform)button.Transform).GetScreenRectangle(Canvas.Of(button.Object)).Centre;

    /// <summary>Where it will lie is known from an earlier look.</summary>
    private Vector2 WinAndFindTheButton()
    {
        First.Start(Base);
        Base.WarController!.MissionCompleted(First);
        StepUntil(() => Base.GameMenuController!.MenuFullyOpened, Frame);
        return PlaceOf(Base.GameMenuController!.CurrentMenu!.closeButton!);
    }

    private static void Press(Vector2 place)
    {
        Host.Input.Press(0, place);
        Steps(2);
        Host.Input.Release(0, place);
        Steps(2);
    }

    [Test]
    public void AWonMissionIsNotCollectedByAPressThatCameTooEarly()
    {
        var button = WinAndFindTheButton();
        Press(button);
        Assert.That(First.RewardWaits);

        // Held since then, it is still the same press.
        Host.Input.Press(0, button);
        PlayFor(1);
        Host.Input.Release(0, button);
        Steps(2);
        Assert.That(First.RewardWaits);

        Press(button);
        Assert.That(First.RewardWaits, Is.False);
    }

    [Test]
    public void ASecondPressDoesNotCloseWhatTheFirstHasOpened()
    {
        var beside = new Vector2(40, 400);
        Press(Nodes.settingsButton);
        StepUntil(() => Hud.CurrentMenuState == Template.IdleTemplateGameManager.MenuState.Settings, Frame);
        Press(beside);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(Template.IdleTemplateGameManager.MenuState.Settings));
        PlayFor(1);

        Press(beside);
        PlayFor(1);
        Assert.That(Hud.CurrentMenuState, Is.EqualTo(Template.IdleTemplateGameManager.MenuState.None));
    }
}
