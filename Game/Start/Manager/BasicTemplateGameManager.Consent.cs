namespace Template;

/// <summary>What the player allowed, and who must be told of it.</summary>
public abstract partial class BasicTemplateGameManager
{
    public bool CompletedGdpr => true;
    public bool AcceptedAllGdpr => true;
    public bool ShowingGdpr => false;

    public bool GdprBannerDisabled { get; set; }

    protected virtual bool BlockGdprBanner => false;

    /// <summary>Opens the player's privacy settings. True when the European rules apply.</summary>
    public bool ShowGdprSettings(Action? onComplete) => false;

    /// <summary>Opens a page of the consent panel; the action runs once it has loaded.</summary>
    public void ShowGdpr(GdprMode mode, Action? onComplete) => onComplete?.Invoke();

    public void LoadGdprBanner(Action? completionAction) => completionAction?.Invoke();

    /// <summary>Takes over what the player answered in the outside service's own form.</summary>
    public void ApplyUserMessagingPlatformSettings()
    {
    }

    /// <summary>Tells analytics, crash reports, adverts and Facebook what they may do.</summary>
    public void UpdateGdpr()
    {
    }

    private void OnAdvertIdentifierReady()
    {
    }
}
