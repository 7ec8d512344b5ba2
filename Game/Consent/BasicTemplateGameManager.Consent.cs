using System.Collections;
using Engine;
using Halvik;
using Purpose = Template.UserMessagingPlatformManager.Purpose;

namespace Template;

/// <summary>What the player allowed, and who must be told of it.</summary>
public abstract partial class BasicTemplateGameManager
{
    private GdprPanel? gdprPanel;

    public string GameManagerGdprAgeKey => GameManagerKey + "_GDPRAge";
    public string GameManagerGdprAnalyticsKey => GameManagerKey + "_GDPRAnalytics";
    public string GameManagerGdprAdsKey => GameManagerKey + "_GDPRAds";
    public string GameManagerGdprCompletedKey => GameManagerKey + "_GDPR";
    public string GameManagerCcpaDoNotSellKey => GameManagerKey + "_CCPADoNotSell";

    // ---- The choices. Each is on the disk at once ----

    public bool GdprAgeConfirmed
    {
        get => SaveGameManager.GetBoolean(GameManagerGdprAgeKey, GdprBasicWelcome);
        set => Keep(() => SaveGameManager.SetBoolean(GameManagerGdprAgeKey, value));
    }

    public bool AcceptedGdprAnalytics
    {
        get => SaveGameManager.GetBoolean(GameManagerGdprAnalyticsKey, GdprBasicWelcome);
        set
        {
            // First: it discards what was reported while refused. A game killed in between must not keep the yes without that.
            if (value)
                TorvexInitialiser.Instance?.Allow(true);
            Keep(() => SaveGameManager.SetBoolean(GameManagerGdprAnalyticsKey, value));
        }
    }

    /// <summary>The only one that saves hold as a number.</summary>
    public bool AcceptedGdprAds
    {
        get => SaveGameManager.GetInt(GameManagerGdprAdsKey, GdprBasicWelcome ? 1 : 0) != 0;
        set => Keep(() => SaveGameManager.SetInt(GameManagerGdprAdsKey, value ? 1 : 0));
    }

    /// <summary>The player has chosen. Until then the others say nothing.</summary>
    public bool CompletedGdpr
    {
        get => SaveGameManager.GetBoolean(GameManagerGdprCompletedKey);
        set => Keep(() => SaveGameManager.SetBoolean(GameManagerGdprCompletedKey, value));
    }

    public bool CcpaDoNotSell
    {
        get => SaveGameManager.GetBoolean(GameManagerCcpaDoNotSellKey);
        set => Keep(() => SaveGameManager.SetBoolean(GameManagerCcpaDoNotSellKey, value));
    }

    public bool AcceptedAllGdpr => AcceptedGdprAnalytics && AcceptedGdprAds;

    public bool ShowingGdpr => gdprPanel is not null;

    public bool GdprBannerDisabled { get; set; }

    protected virtual bool BlockGdprBanner => false;

    /// <summary>What an unanswered question counts as.</summary>
    protected virtual bool GdprBasicWelcome => true;

    private void Keep(Action write)
    {
        write();
        SaveGameManager.Save();
    }

    // ---- Who must be told ----

    /// <summary>Takes over what the player answered in the outside service's own form.</summary>
    public void ApplyUserMessagingPlatformSettings()
    {
        var platform = UserMessagingPlatformManager;
        if (!platform.Ready || !platform.OptionsRequired)
            return;
        var (ads, analytics) = (Allows(Purpose.SelectPersonalisedAds), Allows(Purpose.DevelopAndImproveProducts));
        GdprAgeConfirmed = true;
        AcceptedGdprAds = ads;
        AcceptedGdprAnalytics = analytics;
        CompletedGdpr = true;

        bool Allows(Purpose purpose) => platform.PurposeConsentMap is { } consents && consents.GetValueOrDefault(purpose);
    }

    /// <summary>Tells analytics, crash reports, adverts and Facebook what they may do. The first time, adverts become ready.</summary>
    public void UpdateGdpr()
    {
        var applies = GdprApplicable;
        var mayReport = !applies || AcceptedGdprAnalytics;
        try
        {
            if (mayReport)
                AnalyticsManager.Activate();
            else
                AnalyticsManager.Deactivate();
        }
        catch (Exception exception)
        {
            // The game does not need to be counted to be played.
            Host.Faults.Report(exception, this, "telling analytics what is allowed");
        }
        TorvexInitialiser.Instance?.Allow(mayReport);
        FirebaseCrashlyticsManager.Enable(mayReport);
        AdvertManager.UpdateConsent(GdprAgeConfirmed, AcceptedGdprAds);
        FacebookManager.UpdateGdpr(!applies || AcceptedGdprAds);
    }

    public void UpdateCcpa()
    {
        AdvertManager.UpdateCcpa(CcpaDoNotSell);
        FacebookManager.UpdateCcpa(CcpaDoNotSell);
    }

    /// <summary>Whoever limits tracking on the device has refused personal adverts.</summary>
    public void OnAdvertIdentifierReady()
    {
        if (AdvertManager.IdentifierSupported && !AdvertManager.TrackingEnabled)
            AcceptedGdprAds = false;
    }

    // ---- The panel ----

    /// <summary>Opens the player's privacy settings. True when the European rules apply.</summary>
    public bool ShowGdprSettings(Action? onComplete)
    {
        var applies = GdprApplicable;
        if (applies)
            ShowGdpr(UserMessagingPlatformManager.Ready ? GdprMode.UserMessagingPlatform : GdprMode.Settings, onComplete);
        else if (CcpaApplicable)
            ShowCcpa(onComplete);
        return applies;
    }

    /// <summary>Opens a page of the consent panel; the action runs once it has loaded. Who has not answered yet gets the first one.</summary>
    public void ShowGdpr(GdprMode mode, Action? onComplete) => LoadGdpr(GdprAgeConfirmed || CompletedGdpr ? mode : GdprMode.BasicWelcome, onComplete);

    public void ShowCcpa(Action? onComplete) => LoadGdpr(GdprMode.CcpaSettings, onComplete);

    public void LoadGdpr(GdprMode mode, Action? completionAction)
    {
        var operation = new DefaultAsynchronousOperation<GdprPanel>(panel =>
        {
            gdprPanel = panel;
            panel.Setup(false, this, new GdprPanelData(mode));
        });
        UiManager.Load(GdprPanel.SceneName, operation, finaliseAction: completionAction);
    }

    public void CloseGdpr()
    {
        if (gdprPanel is not { } panel)
            return;
        gdprPanel = null;
        UiManager.Close(panel);
    }

    /// <summary>Where a reminder would be shown. This game shows none.</summary>
    public void LoadGdprBanner(Action? completionAction)
    {
        Run(AtEndOfFrame());

        IEnumerator AtEndOfFrame()
        {
            yield return Wait.EndOfFrame;
            completionAction?.Invoke();
        }
    }
}
