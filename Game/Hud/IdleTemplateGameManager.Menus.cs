using System.Collections;
using Engine;
using Halvik;
using Halvik.AssetManagement;

namespace Template;

/// <summary>The main screen, and what any part of the game may ask of it.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string SeenJoinDiscordKey = "IdleGameManager_SeenJoinDiscord";
    private const string ReviewLastSeenDayKey = "IdleGameManager_ReviewLastSeenDay";

    protected MainMenuPanel? mainMenuPanel;

    private IapPanel? iapPanel;
    private bool showUIButtons = true;
    private Routine? asking;

    /// <summary>Whole days since the first start, for reports.</summary>
    public int DaysSinceFirstBoot => Math.Max(0, (int)(Host.Clock.Local - FirstBootDate).TotalDays);

    public bool DisplayingMenu => mainMenuPanel is { CurrentMenuState: not MenuState.None };

    public bool SeenJoinDiscord
    {
        get => SaveGameManager.GetBoolean(SeenJoinDiscordKey);
        set => SaveGameManager.SetBoolean(SeenJoinDiscordKey, value);
    }

    public int ReviewLastSeenDay
    {
        // No review is asked for on the first day.
        get => SaveGameManager.GetInt(ReviewLastSeenDayKey, FirstLaunchDay);
        set => SaveGameManager.SetInt(ReviewLastSeenDayKey, value);
    }

    public bool ReviewSeenToday => ReviewLastSeenDay == CurrentDay;

    private void LoadMainMenu(AssetManager.IHandle parentHandle) =>
        UiManager.Load(MainMenuPanel.SceneName, new DefaultAsynchronousOperation<MainMenuPanel>(panel =>
        {
            mainMenuPanel = panel;
            panel.Setup(this);
        }), parentHandle);

    private void LoadStore(AssetManager.IHandle parentHandle) =>
        UiManager.Load(IapPanel.SceneName, new DefaultAsynchronousOperation<IapPanel>(panel =>
        {
            iapPanel = panel;
            panel.Setup(this);
        }), parentHandle);

    // ---- Popups ----

    /// <summary>Shows some content under a title, unless another popup is open. The action follows when the player closes it.</summary>
    public bool ShowPopup(string title, SceneObject content, Action? onClose = null) => mainMenuPanel is { } panel && panel.ShowPopup(title, content, onClose);

    /// <summary>They make room for what one of their buttons has brought.</summary>
    public void CloseSettings()
    {
        if (mainMenuPanel is { CurrentMenuState: MenuState.Settings } panel)
            panel.CloseAll();
    }

    public bool ShowNoAdvertsIAP() => mainMenuPanel is { } panel && panel.ShowNoAdvertsIAP();
    public bool ShowDoubleMoneyIAP() => mainMenuPanel is { } panel && panel.ShowDoubleMoneyIAP();
    public bool ShowCampaign() => mainMenuPanel is { } panel && panel.ShowCampaign();
    public bool ShowJoinDiscord() => mainMenuPanel is { } panel && panel.ShowJoinDiscord();

    /// <summary>Asks for an opinion, invites to the community, or asks for a review: whichever comes next.</summary>
    public void ShowSocialDialog()
    {
        if (Game.TutorialController.active || mainMenuPanel is not { } panel || ShowSurveyDialog())
            return;
        // Without a community there is nobody to join.
        if (SeenJoinDiscord || !HasBeenOffline || !panel.HasCommunity)
        {
            if (!ReviewSeenToday && panel.ShowReview())
                ReviewLastSeenDay = CurrentDay;
        }
        else if (panel.ShowJoinDiscord())
        {
            SeenJoinDiscord = true;
        }
    }

    private void ShowSocialDialogSoon()
    {
        asking?.Stop();
        asking = Run(WhenScreenIsFree(ShowSocialDialog));
    }

    protected IEnumerator WhenScreenIsFree(Action open)
    {
        while (!Game.ScreenIsFree.For(this))
            yield return null;
        open();
    }

    /// <summary>Where gems, coins and features are sold.</summary>
    public void ShowIapStorePanel() => iapPanel?.Open();

    /// <summary>Turns the store's carousel to any of its pages.</summary>
    public void ShowRandomSpecialOffer() => iapPanel?.ShowRandomSpecialOffer();

    /// <summary>The store covers the screen.</summary>
    public bool IapVisible => iapPanel is { Visible: true };

    public void SetSettingsButtonEnabled(bool enabled)
    {
        if (mainMenuPanel is { } panel)
            panel.PanelData.settingsButton.pressEnabled.Value = enabled;
    }

    // ---- For whoever tests ----

    public bool ShowUIButtons
    {
        get => showUIButtons;
        set
        {
            showUIButtons = value;
            if (AdsController.Live is { } adverts)
                adverts.Object.Active = value;
            if (mainMenuPanel is { } panel)
                panel.PanelData.uAButtonsActiveSelector.CurrentBooleanState = value;
        }
    }

    public bool DebugForceDiscordDialog
    {
        set
        {
            SeenJoinDiscord = false;
            HasBeenOffline = true;
            ShowSocialDialog();
        }
    }

    public bool DebugForceReviewDialog
    {
        set
        {
            SeenJoinDiscord = true;
            ReviewLastSeenDay = 0;
            ShowSocialDialog();
        }
    }

    public bool DebugForceCampaignDialog { set => ShowCampaign(); }
    public bool DebugShowSurveyDialog { set => mainMenuPanel?.ShowSurveyDialog(); }
}
