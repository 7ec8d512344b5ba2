using Halvik.Ui;
using MenuState = Template.IdleTemplateGameManager.MenuState;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>What is bound while one popup is open. However the popup is left, all of it ends there, and once.</summary>
internal sealed class PopupStay
{
    private readonly Panel panel;
    private readonly MenuState state;
    private readonly List<Action> ends = [];
    private bool isOver;

    /// <summary>The popup is open already.</summary>
    public PopupStay(Panel panel)
    {
        (this.panel, state) = (panel, panel.CurrentMenuState);
        panel.MenuStateHasChanged += Look;
    }

    public void Press(UiDataStorageNodeButton button, Action handler)
    {
        button.pressedAction += handler;
        ends.Add(() => button.pressedAction -= handler);
    }

    /// <summary>Lets a button be pressed while there is a video for it.</summary>
    public void Follow(UiDataStorageNodeButton button, bool now, Action<Action<bool>> listen, Action<Action<bool>> forget)
    {
        button.pressEnabled.Value = now;
        listen(Enable);
        ends.Add(() => forget(Enable));

        void Enable(bool available) => button.pressEnabled.Value = available;
    }

    public void AtEnd(Action action) => ends.Add(action);

    public void End()
    {
        if (isOver)
            return;
        isOver = true;
        panel.MenuStateHasChanged -= Look;
        foreach (var end in ends)
            end();
    }

    private void Look()
    {
        if (panel.CurrentMenuState != state)
            End();
    }
}
