/*
 * Plays the step from the first base to the next, and the special troops' answer where there are
 * no raids. Both tests start the game in the PrestigeMap1 group. The second goes through the menu
 * twice, first without and then with the price, and then presses the cell's button and waits for
 * the new base.
 */
using Content;
using Game;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Menus;

/// <summary>The way out of the first base.</summary>
public class PrestigeMenuTests : LineTest
{
    /// <summary>
    /// Found anew at each use, so the code after the move reads the panel that exists then and not
    /// one kept from the first base.
    /// </summary>
    private IdleTemplateGameManager.MainMenuPanel Hud => (IdleTemplateGameManager.MainMenuPanel)Host.Scenes.Find<TemplateUiManager>()!.GetPanelByName(IdleTemplateGameManager.MainMenuPanel.SceneName);

    [Test]
    public void SpecialTroopsWithoutRaidsSayThatTheyRest()
    {
        StartGame(group: nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1));
        Base.OpenNamed("SpecOps");
        PlayFor(.5);
        // Only boards whose face is active count, so exactly one may be speaking. The next check
        // makes sure that the speech comes instead of a menu.
        Assert.That(Host.Scenes.FindAll<SpeechBoard>().Where(board => board.face.Active).Select(board => board.words.text), Is.EqualTo(new[] { "No raids from this base. At ease!" }));
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False);
    }

    [Test]
    public void WhoeverHasThePriceMovesOnAndNothingLeadsOnFromTheLastBase()
    {
        StartGame(group: nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1));
        Hud.PanelData.prestigeMenuButton.OnPressed(null);
        PlayFor(1);
        var menu = Host.Scenes.Find<PrestigeMenu>()!;
        Assert.That(menu.prestigeCell!.buyButton!.interactable, Is.False);

        // Awards just the unlock cost of the world at index 1. The menu is then closed and opened
        // again before its button is read.
        Base.AwardCurrency(Base.WorldList[1].unlockCost, "", "");
        menu.Close();
        PlayFor(1);
        Hud.PanelData.prestigeMenuButton.OnPressed(null);
        PlayFor(1);
        Assert.That(menu.prestigeCell!.buyButton!.interactable);

        // Kept to tell the bases apart: the wait below ends only when a live controller other than
        // this one is in place.
        var firstBase = Base.BuildingsController;
        menu.prestigeCell.OnButtonPressed();
        StepUntil(() => Base.BuildingsController.Live is { } next && next != firstBase, Frame);
        PlayFor(1);
        // World counts from 0, so 1 is the second base. There the selector of the prestige button
        // must be off.
        Assert.That((Base.World, Hud.PanelData.prestigeButtonActiveSelector.CurrentBooleanState), Is.EqualTo((1, false)));
    }
}
