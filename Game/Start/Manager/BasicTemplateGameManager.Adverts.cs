using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>When adverts are asked for and shown.</summary>
public abstract partial class BasicTemplateGameManager
{
    public event Action<bool> VideoRewardAvailabilityHasChanged { add { } remove { } }
    public event Action<bool> BannerAvailabilityHasChanged { add { } remove { } }
    public event Action<bool> BannerVisibilityHasChanged { add { } remove { } }
    public event Action<AdType, bool> AdvertAvailabilityHasChanged { add { } remove { } }

    public bool BannerVisible { get; set; }

    /// <summary>Adverts are played by the game itself, in development only.</summary>
    public bool ShowsSimulatedAdverts => false;

    public virtual bool ShowVideoReward(
        AdvertServedReason reason, Action? onComplete, Action? onCancelled = null, Action<string>? onFailed = null, string placement = "") => false;

    public virtual bool CanShowVideoReward(string placement) => false;

    public bool ShowInterstitial(AdvertServedReason reason, Action? onComplete = null, Action<string>? onFailed = null) => false;

    /// <summary>Banner, rewarded video and interstitial, each only if it may and need be asked for.</summary>
    public void RequestAdverts()
    {
    }

    protected virtual void OnAdvertManagerAdvertAvailable(AdType type, bool available)
    {
    }

    protected void OnNoAdsPurchased()
    {
    }

    /// <summary>An advert covers the screen, or has gone again.</summary>
    protected virtual void OnAdvertVisible(bool visible)
    {
    }
}
