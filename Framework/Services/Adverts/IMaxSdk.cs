namespace Halvik.Utilities.Adverts;

/// <summary>The mediation's SDK, as far as the game uses it. Its news come on any thread.</summary>
public interface IMaxSdk
{
    event Action<MaxConfiguration> HasInitialised;
    event Action<MaxEvent> HasHappened;

    bool HasUserConsent { get; set; }
    bool IsDoNotSell { get; set; }

    void SetSdkKey(string key);
    void SetVerboseLogging(bool verbose);
    void SetUserId(string userId);
    void InitializeSdk();

    void LoadInterstitial(string unit);
    void ShowInterstitial(string unit, string placement);
    void LoadRewardedAd(string unit);
    void ShowRewardedAd(string unit, string placement);

    /// <summary>Makes a banner at that place and begins to load it; from then on it renews itself.</summary>
    void CreateBanner(string unit, MaxBannerPosition position);

    void ShowBanner(string unit);
    void HideBanner(string unit);
    void SetBannerPlacement(string unit, string placement);

    /// <summary>For a width of −1, that of a banner as wide as the screen.</summary>
    float GetAdaptiveBannerHeight(float width);

    void ShowMediationDebugger();
}

public enum MaxBannerPosition
{
    TopLeft = 0,
    TopCenter = 1,
    TopRight = 2,
    Centered = 3,
    CenterLeft = 4,
    CenterRight = 5,
    BottomLeft = 6,
    BottomCenter = 7,
    BottomRight = 8,
}

/// <summary>Whether the mediation thinks that the player must be asked for consent.</summary>
public enum MaxConsentDialogState
{
    Unknown = 0,
    Applies = 1,
    DoesNotApply = 2,
}

public sealed record MaxConfiguration(MaxConsentDialogState ConsentDialogState);

public enum MaxNews
{
    Loaded,
    LoadFailed,
    Displayed,
    DisplayFailed,
    Clicked,
    Hidden,
    RevenuePaid,
    RewardReceived,
    Collapsed,
    Expanded,
}

/// <summary>Something that happened to an advert unit.</summary>
public sealed record MaxEvent(AdType Type, MaxNews News, string Unit)
{
    public MaxImpression Impression { get; init; } = new();

    /// <summary>Why it failed.</summary>
    public string Error { get; init; } = "";

    public string RewardLabel { get; init; } = "";
    public int RewardAmount { get; init; }
}

/// <summary>One showing of an advert: whose it is and what it earns.</summary>
public sealed record MaxImpression
{
    public string AdUnitId { get; init; } = "";
    public string NetworkName { get; init; } = "";
    public string NetworkPlacement { get; init; } = "";
    public string Placement { get; init; } = "";
    public string CreativeId { get; init; } = "";
    public double Revenue { get; init; }
    public string RevenuePrecision { get; init; } = "";
}
