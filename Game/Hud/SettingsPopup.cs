/*
 * Connects the rows of the settings popup and the cells of the language list to the game. Setup
 * and SetupSwitches turn on rows, attach button handlers and copy the game's present values to the
 * selectors. Two parts wait for others: the notification switch for its manager, and the consent
 * row for the adverts to be activated. From then on a press changes the game first and the
 * selector after it. Shutdown takes back the wait for notifications.
 */
using Halvik;
using Halvik.Ui;
using Panel = Template.IdleTemplateGameManager.MainMenuPanel;
using Row = Template.IdleTemplateGameManager.SettingsLayout;

namespace Template;

/// <summary>The settings and the list of languages. A row shows only where it has something to do.</summary>
internal sealed class SettingsPopup(Panel panel)
{
    private readonly SupportLinks links = new(panel);

    private UiDataPanelIdleMainMenu Nodes => panel.PanelData;
    private IdleTemplateGameManager Game => panel.GameManager;

    /// <summary>
    /// Call it once, because every call adds its handlers to the buttons again.
    /// </summary>
    public void Setup()
    {
        // This row and the next are only ever turned on here; without support their state is left
        // as it was.
        if (HapticFeedback.Available)
            Nodes.settingSelector.SetState(Row.Haptic);
        if (Game.SupportsSound)
            Nodes.settingSelector.SetState(Row.Sound);
        // Only then is it known which privacy rules apply.
        Game.AdvertManager.RegisterActivatedAction(SetupConsent);
        Nodes.settingSelector.SetState(Row.Discord, links.HasCommunity);
        Nodes.languageButton.pressedAction += panel.OpenLanguage;
        Nodes.supportButton.pressedAction += links.OpenSupport;
        Nodes.discordButton.pressedAction += links.OpenCommunity;
        // Only the present values are shown here; the presses that flip them are attached in
        // SetupSwitches.
        Nodes.soundEnabledSelector.CurrentBooleanState = Game.SoundEnabled;
        Nodes.hapticEnabledSelector.CurrentBooleanState = Game.HapticEnabled;
    }

    /// <summary>What the player flips is saved at once, and the switch shows it.</summary>
    public void SetupSwitches()
    {
        Nodes.settingSelector.SetState(Row.Language);
        // Assignment runs from right to left: with sound on, false goes to the game and the same
        // false to the selector.
        Nodes.soundButton.pressedAction += () => Nodes.soundEnabledSelector.CurrentBooleanState = Game.SoundEnabled = !Game.SoundEnabled;
        Nodes.hapticButton.pressedAction += () => Nodes.hapticEnabledSelector.CurrentBooleanState = Game.HapticEnabled = !Game.HapticEnabled;
        Game.WhenNotificationManagerInitialised(SetupNotifications);
    }

    /// <summary>The game may have changed it elsewhere since.</summary>
    public void UpdateNotificationsButton() => Nodes.notificationsEnabledSelector.CurrentBooleanState = Game.NotificationsEnabled;

    public void SetupLanguage()
    {
        Nodes.languageButton.pressedAction += panel.OpenLanguage;
        var data = Game.DataManager;
        foreach (var code in data.SupportedLanguages)
        {
            var cell = panel.Manager!.CloneListElement<UiDataStorageNodeCell>(panel, Nodes.languageList, code);
            cell.FindNode(Nodes.languageCellText)!.text.Value = data.LanguageNameMap[code];
            // Each handler keeps the code of its own cell, since foreach makes a new variable for
            // every pass.
            cell.FindNode(Nodes.languageCellButton)!.pressedAction += () =>
            {
                Game.SetLanguage(code);
                panel.CloseAll();
            };
        }
    }

    public bool HasCommunity => links.HasCommunity;

    /// <summary>
    /// After this, a notification manager that initialises late no longer reaches the nodes of the
    /// popup.
    /// </summary>
    public void Shutdown() => Game.NotificationManagerHasInitialised -= SetupNotifications;

    private void SetupNotifications()
    {
        Nodes.showNotificationsSelector.CurrentBooleanState = true;
        UpdateNotificationsButton();
        Nodes.notificationsButton.pressedAction += () => Nodes.notificationsEnabledSelector.CurrentBooleanState = Game.NotificationsEnabled = !Game.NotificationsEnabled;
    }

    /// <summary>
    /// Runs when the adverts are activated, which may be after the game has shut down, so that is
    /// checked first. With neither law applicable the row is not turned on. Where CCPA applies,
    /// alone or with GDPR, the row keeps the same handler and only its words change.
    /// </summary>
    private void SetupConsent()
    {
        if (Game.IsShutDown || !Game.GdprApplicable && !Game.CcpaApplicable)
            return;
        Nodes.settingSelector.SetState(Row.Gdpr);
        Nodes.gdprButton.pressedAction += panel.ShowGdpr;
        if (!Game.CcpaApplicable)
            return;
        Nodes.reviewGdprText.text.Value = new("loc_idle_review_ccpa");
        Nodes.gdprButtonText.text.Value = "CCPA";
    }
}

public abstract partial class IdleTemplateGameManager
{
    public partial class MainMenuPanel
    {
        public void UpdateNotificationsButton() => settings.UpdateNotificationsButton();
        public void OpenLanguage() => CurrentMenuState = MenuState.Language;

        public void ShowGdpr()
        {
            gameManager.ShowGdprSettings(null);
            CloseAll();
        }

        public bool HasCommunity => settings.HasCommunity;

        /// <summary>Invites to the community, unless another popup is open.</summary>
        public bool ShowJoinDiscord() => TryOpen(MenuState.Discord);
    }
}
