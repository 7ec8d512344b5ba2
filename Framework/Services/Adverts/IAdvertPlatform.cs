using Halvik.Analytics;

namespace Halvik.Utilities.Adverts;

/// <summary>
/// A service that brings adverts. It keeps the books of what is requested, loaded and shown, and calls back on any thread.
/// </summary>
public interface IAdvertPlatform
{
    /// <summary>False when there is no unit to show, and then nobody is called back.</summary>
    bool Initialise(
        AdvertManager advertManager, string appId, string securityToken, string bannerId, string interstitialId, string rewardedId,
        Action<bool> onInitialised);

    bool Initialised { get; }

    /// <summary>The service's own answer whether the European rules apply; none when it does not know.</summary>
    bool? GdprApplicable { get; }

    bool GdprAgeConfirmed { get; set; }
    bool GdprConsentGiven { get; set; }
    bool CcpaDoNotSell { get; set; }

    /// <summary>Called in each frame.</summary>
    void Update();

    void OnApplicationPause(bool paused);
    void ShowDebugger();
    void SetUserId(string userId);

    /// <summary>The type and the placement of an advert that was clicked.</summary>
    event Action<AdType, string> ClickedEvent;

    /// <summary>A type was loaded, or is no longer there.</summary>
    event Action<AdType, bool> AvailabilityEvent;

    event Action<AnalyticsManager.RevenueData> RevenueEvent;
    event Action<float> BannerHeightEvent;

    void SetSegment(bool paying, double value, string customSegment);
    void RequestGdprConsent(Action? onComplete);
    void AddTestDevice(AdTestDeviceType type, string deviceId);

    bool IsAdOfTypeSupported(AdType type);
    bool IsAdOfTypeRequested(AdType type);
    bool HasAdOfType(AdType type);
    bool IsAdOfTypeCapped(AdType adType, string placement, Action? uncappedAction);
    bool DisplayingAdOfType(AdType type);

    /// <summary>Loaded, but held hidden.</summary>
    bool HidingAdOfType(AdType type);

    void RequestAd(AdType type, Action? complete, Action<string>? failed);

    /// <summary>
    /// Shows a loaded advert. After it has gone, exactly one of <paramref name="adFullyWatched"/>, <paramref name="userCancelled"/>
    /// and <paramref name="completionError"/> is called.
    /// </summary>
    void DisplayAd(
        AdType adType, Action? shown, Action? hidden, Action? adFullyWatched, Action? userCancelled, Action<string>? completionError,
        Action<string, double>? rewardGiven, string placement);

    void HideAd(AdType adType, bool hidden);
    void CloseAd(AdType adType);

    BannerPosition BannerPosition { get; set; }
    string BannerPlacement { set; }
    float BannerHeight { get; }
}
