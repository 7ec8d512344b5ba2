using Content;
using Halvik.Ui;
using Tests.Game.Base;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Tests.Game.Hud;

/// <summary>The main screen of the real game. Its buttons are pressed as a finger would: not while input is blocked.</summary>
public abstract class HudTest : LineTest
{
    protected Panel Hud { get; private set; } = null!;
    protected HudNodes Nodes => (HudNodes)Hud.PanelData;

    protected void OpenGame(string? group = null)
    {
        StartGame(group);
        Find();
    }

    protected void Find()
    {
        Hud = Base.UiManager.GetManagedObjects<Panel>().Single();
        PlayFor(1);
    }

    protected void Press(UiDataStorageNodeButton button)
    {
        if (!Base.UiManager.InputBlocked && (!button.pressEnabled.Assigned || button.pressEnabled.Value))
            button.OnPressed(null);
        Steps(1);
    }
}
