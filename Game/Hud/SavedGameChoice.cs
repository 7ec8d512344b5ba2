using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>Lets the player choose between this game and one from the cloud. It waits for a free screen, and asks again until it is answered.</summary>
internal sealed class SavedGameChoice(Panel panel)
{
    public void Setup() => panel.GameManager.TemplateSaveGameManager.RegisterGameLoadedAction(Ask);

    private void Ask(TemplateSaveGameManager.Game game)
    {
        var nodes = panel.PanelData;
        if (!panel.TryOpen(MenuState.SaveGame, () => nodes.saveGameName.text.Value = game.Name))
        {
            panel.WhenFree(() => Ask(game));
            return;
        }
        var saves = panel.GameManager.TemplateSaveGameManager;
        var isAnswered = false;
        var stay = new PopupStay(panel);
        stay.Press(nodes.saveGameLoadButton, () => Answer(saves.ReplaceGame));
        stay.Press(nodes.saveGameOverwriteButton, () => Answer(saves.RejectGame));
        stay.AtEnd(() =>
        {
            if (!isAnswered)
                panel.WhenFree(() => Ask(game));
        });

        void Answer(Action<TemplateSaveGameManager.Game> choose)
        {
            isAnswered = true;
            choose(game);
            panel.CloseAll();
        }
    }
}
