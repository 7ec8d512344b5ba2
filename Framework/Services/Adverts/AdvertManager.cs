namespace Halvik.Utilities.Adverts;

/// <summary>Stands between the game and a platform of adverts. Without a platform it answers "not available".</summary>
public abstract class AdvertManager : Manager
{
    public event Action<AdType, bool> AdvertHasBecomeAvailable { add { } remove { } }
    public event Action<AdType> AdvertHasCompleted { add { } remove { } }

    /// <summary>An advert covers the screen, or has gone again.</summary>
    public event Action<bool> AdvertVisiblityHasChanged { add { } remove { } }

    public bool Available => false;
    public bool Activated => false;
    public bool Failed => false;
    public bool Ready => false;

    /// <summary>Requests that have not been answered yet.</summary>
    public int RequestCount => 0;

    public bool IdentifierReady => false;
    public bool IdentifierSupported => false;
    public bool TrackingEnabled => false;
    public bool RequestTrackingOnLaunch => false;

    /// <summary>The rewarded videos watched, by whole days ago.</summary>
    public IReadOnlyDictionary<int, int> DailyVideoRewardCount { get; } = new Dictionary<int, int>();

    public double TimeSinceVideoRewardComplete => RealEpochSeconds;

    /// <summary>False when there is no platform; then neither callback comes.</summary>
    public bool Activate(Action? onComplete, Action? onFailed) => false;

    public bool DisplayingAdvert(AdType type) => false;

    public void RegisterIdentifierReadyAction(Action action)
    {
    }

    public void UnregisterIdentifierReadyAction(Action action)
    {
    }

    public bool RequestTracking(Action onComplete) => false;
}
