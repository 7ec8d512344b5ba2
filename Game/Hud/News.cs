using Engine;
using Halvik.Ui;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;

namespace Template;

/// <summary>After an update a button slides in that tells what is new. It waits until no popup is open.</summary>
internal sealed class News(Panel panel)
{
    public void Offer()
    {
        if (panel.CurrentMenuState == IdleTemplateGameManager.MenuState.None)
            Slide(true);
        else
            panel.WhenFree(() => Slide(true));
    }

    public void Show()
    {
        panel.GameManager.ShowChangelog(null);
        Slide(false);
    }

    private void Slide(bool isIn) => panel.PanelData.changelogAnimator.stringBoolValue.Value = new UiDataStorageNode.StringBoolPair("Slide", isIn);
}

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        public void HandleChangelog() => news.Offer();
        public void OnChangelog() => news.Show();

        /// <summary>Acts a moment after the last popup has closed.</summary>
        internal void WhenFree(Action action)
        {
            if (CurrentMenuState == MenuState.None)
                Later();
            else
                MenuStateHasChanged += Look;

            void Look()
            {
                if (CurrentMenuState != MenuState.None)
                    return;
                MenuStateHasChanged -= Look;
                Later();
            }

            // Not within the change itself: whoever made it may open the next popup at once.
            void Later() => DelayedAction(Numbers.Epsilon, () =>
            {
                if (CurrentMenuState == MenuState.None)
                    action();
                else
                    WhenFree(action);
            });
        }
    }
}
