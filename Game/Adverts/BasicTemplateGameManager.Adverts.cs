using Engine;
using Game.Adverts;
using Halvik.Analytics;
using Halvik.Extensions;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>When adverts are asked for and shown, and what follows.</summary>
public abstract partial class BasicTemplateGameManager
{
    private const string HasSeenInterstitialKey = "BasicTemplateGameManager_HasSeendInterstitial";
    private const string DebugAdvertsKey = "BasicTemplateGameManager_DebugAdverts";

    private readonly VideoRewardButtons videoRewardButtons = new();

    private SimulatedAdverts? simulatedAdverts;

    private AdvertOnScreen? advertOnScreen;
    private Routine? delayedRequest;
    private bool hidesBanner, previousBannerVisible;

    public event Action<AdType, bool>? AdvertAvailabilityHasChanged;
    public event Action<bool>? VideoRewardAvailabilityHasChanged;
    public event Action<bool>? BannerAvailabilityHasChanged;
    public event Action<bool>? BannerVisibilityHasChanged;
    public event Action? AdWatchedSuccessfully;

    /// <summary>Replaces all adverts by simulated ones. Only a development build heeds it.</summary>
    public bool showDebugAdverts;

    public bool ShowsSimulatedAdverts => simulatedAdverts is not null;

    /// <summary>The same wish from the debug menu. It counts from the next start on.</summary>
    public bool DebugSimulatedAdverts
    {
        get => SaveGameManager.GetBoolean(DebugAdvertsKey);
        set => SaveGameManager.SetBoolean(DebugAdvertsKey, value);
    }

    /// <summary>As if the purchase that ends adverts were owned. For development.</summary>
    public bool DebugNoAds { get; set; }

    /// <summary>Real seconds at which the last interstitial or rewarded video ended.</summary>
    public float AdvertShownTime { get; set; }

    public bool HasSeenInterstitial
    {
        get => SaveGameManager.GetBoolean(HasSeenInterstitialKey);
        set => SaveGameManager.SetBoolean(HasSeenInterstitialKey, value);
    }

    public override bool NoAdsMode => base.NoAdsMode || DebugNoAds;

    /// <summary>Rewards come without a video.</summary>
    public virtual bool BypassRewardedVideos =>
        ExperimentManager.BypassRewardedVideos.Value || ExperimentManager.RewardedVideoBypassedSegment.Compare(TemplateInitialiser.Segment);

    public float BannerHeight => AdvertManager.BannerHeight;

    private static float RealTime => (float)Host.Clock.Real;

    // ---- What may be shown ----

    public bool IsAdvertBlocked(AdType type) => AdvertsDisabled || type switch
    {
        AdType.Interstitial => NoAdsMode || !InterstitialsEnabled,
        AdType.VideoReward => BypassRewardedVideos || !RewardedVideosEnabled,
        AdType.Banner => NoAdsMode || !BannersEnabled,
        _ => false,
    };

    public virtual bool CanShowInterstitial(AdvertServedReason reason) => CanShowAdvert(AdType.Interstitial) && !IsAdvertCapped(AdType.Interstitial, "", null);

    public virtual bool CanShowVideoReward(string placement) =>
        BypassRewardedVideos || CanShowAdvert(AdType.VideoReward) && !IsAdvertCapped(AdType.VideoReward, placement, null);

    public virtual bool CanShowAdvert(AdType type) =>
        simulatedAdverts?.CanShow(type) ?? (AdvertManager.HasAdvert(type) && !AdvertManager.DisplayingConflictingAdvert(type));

    public virtual bool IsAdvertCapped(AdType type, string placement, Action? onUncapped) => AdvertManager.AdvertCapped(type, placement, onUncapped);

    public bool HasAdvert(AdType type) => AdvertManager.HasAdvert(type);

    protected virtual bool AllowRequestAdvert(AdType type) => true;

    /// <summary>Enough time has passed since the game began and since the last advert.</summary>
    public virtual bool InterstitialApplicable
    {
        get
        {
            var interval = (float)ExperimentManager.AdvertInterval.Value;
            if (!(interval >= 1))
                return false;
            var block = (float)ExperimentManager.AdvertBlockTime.Value;
            if (AnalyticsManager.FirstSession)
                block = Math.Max(block, (float)ExperimentManager.FirstSessionAdvertBlockTime.Value);
            if (block < 1)
                block = interval;
            return RealTime - gameStartTime > block && RealTime - AdvertShownTime > interval;
        }
    }

    public void ResetAdvertShownTime() => AdvertShownTime = RealTime;

    // ---- Requests ----

    /// <summary>Banner, rewarded video and interstitial, each only if it may and need be asked for.</summary>
    public void RequestAdverts()
    {
        // A platform that has answered late calls whoever began it.
        if (IsShutDown)
            return;
        RequestAdvert(AdType.Banner);
        RequestAdvert(AdType.VideoReward);
        RequestAdvert(AdType.Interstitial);
    }

    /// <summary>One that fails is asked for again at the next round.</summary>
    public void RequestAdvert(AdType type)
    {
        // Mostly there is one already, and the rest need not be asked.
        if ((simulatedAdverts is null && !AdvertManager.CanRequestAdvert(type)) || IsAdvertBlocked(type) || !AllowRequestAdvert(type))
            return;
        if (simulatedAdverts is not null)
            simulatedAdverts.Request(type);
        else if (AdvertManager.RequestAdvert(type, () => AnalyticsManager.LogAdvertLoaded(type), error => AnalyticsManager.LogAdvertRequestFailedVerbose(type, error)))
            AnalyticsManager.LogAdvertRequested(type);
    }

    /// <summary>After some seconds of game time. While one request waits, others are dropped: the next round brings them.</summary>
    public void RequestAdvert(AdType type, float delay)
    {
        if (delayedRequest is null)
            delayedRequest = Run(Later());

        System.Collections.IEnumerator Later()
        {
            yield return delay;
            delayedRequest = null;
            RequestAdvert(type);
        }
    }

    // ---- Showing ----

    /// <summary>Between two things that the player does. False when it is too early, or there is none; then nobody is called.</summary>
    public bool ShowInterstitial(AdvertServedReason reason, Action? onComplete = null, Action<string>? onFailed = null)
    {
        RequestAdvert(AdType.Interstitial);
        RequestAdvert(AdType.VideoReward);
        // The player's segment is asked last: finding it takes time, and a held button buys twenty levels a second.
        if (!CanShowInterstitial(reason) || !InterstitialApplicable || IsAdvertBlocked(AdType.Interstitial))
            return false;
        return DisplayAdvert(AdType.Interstitial, reason, Finish, Finish, onFailed, "");

        void Finish()
        {
            HasSeenInterstitial = true;
            ResetAdvertShownTime();
            onComplete?.Invoke();
        }
    }

    /// <summary>A video that the player chose to watch for a reward. False when there is none; then nobody is called.</summary>
    public virtual bool ShowVideoReward(
        AdvertServedReason reason, Action? onComplete, Action? onCancelled = null, Action<string>? onFailed = null, string placement = "")
    {
        RequestAdvert(AdType.Interstitial);
        RequestAdvert(AdType.VideoReward);
        if (BypassRewardedVideos)
        {
            Run(NextFrame(AdWatchComplete + onComplete));
            return true;
        }
        if (IsAdvertBlocked(AdType.VideoReward) || !CanShowVideoReward(placement))
            return false;
        return DisplayAdvert(AdType.VideoReward, reason, () => Finish(AdWatchComplete + onComplete), () => Finish(onCancelled), onFailed, placement);

        void Finish(Action? then)
        {
            ResetAdvertShownTime();
            then?.Invoke();
        }

        static System.Collections.IEnumerator NextFrame(Action? then)
        {
            yield return null;
            then?.Invoke();
        }
    }

    /// <summary>Shows an advert at once, with the game silent and untouchable behind it, and ends in one of the actions.</summary>
    public bool DisplayAdvert(
        AdType adType, AdvertServedReason reason, Action? completeAction, Action? cancelledAction, Action<string>? failedAction, string placement)
    {
        if (simulatedAdverts is not null)
            return simulatedAdverts.Display(adType, completeAction, cancelledAction, placement);

        var onScreen = new AdvertOnScreen(this);
        var isShown = AdvertManager.DisplayAdvert(
            adType,
            () => End(AdvertServedStatus.Default, completeAction),
            () => End(AdvertServedStatus.Cancelled, cancelledAction),
            error =>
            {
                AnalyticsManager.LogAdvertServed(adType, reason, AdvertServedStatus.Error, AdvertUnavailableReason.None, error, placement);
                onScreen.Dispose();
                failedAction?.Invoke(error);
            },
            (_, _) =>
            {
                if (adType == AdType.VideoReward)
                    AnalyticsManager.LogAdvertReward(placement);
            },
            placement);
        if (!isShown)
            return false;
        AnalyticsManager.LogAdvertStarted(adType, reason, placement);
        advertOnScreen = onScreen;
        onScreen.Begin();
        return true;

        void End(AdvertServedStatus status, Action? then)
        {
            RequestAdvert(adType, 1);
            AnalyticsManager.LogAdvertServed(adType, reason, status, AdvertUnavailableReason.None, "", placement);
            onScreen.Dispose();
            then?.Invoke();
        }
    }

    public void LogAnalytics(string eventName, Dictionary<string, object> eventData)
    {
        var data = new EventData();
        foreach (var (key, value) in eventData)
            data[key] = value;
        AnalyticsManager.LogGameEvent(eventName, data);
    }

    public void AdWatchComplete() => AdWatchedSuccessfully.SafeInvoke();

    // ---- Buttons that wait for a video ----

    /// <summary>A button for a video is shown. If there is none yet, it is reported how long the player had to wait.</summary>
    public void RegisterVideoRewardButton(string placement)
    {
        if (!CanShowVideoReward(placement))
            videoRewardButtons.Wait(placement, RealEpochSeconds);
    }

    public void OnVideoRewardAvailabilityChange(bool available)
    {
        foreach (var (placement, since) in videoRewardButtons.TakeServed(CanShowVideoReward))
            AnalyticsManager.LogRewardedAdvertButtonDelay(placement, RealEpochSeconds - since);
    }

    // ---- The banner ----

    /// <summary>Whether one is to be seen; writing says whether the game has room for it.</summary>
    public bool BannerVisible
    {
        get => CanShowAdvert(AdType.Banner) && !AdvertManager.BannerAdvertHidden;
        set
        {
            hidesBanner = !value;
            // Splash, and the message of a start that has failed, have the screen for themselves.
            AdvertManager.HideBannerAdvert(hidesBanner || !Play.Here.HasBegun || IsAdvertBlocked(AdType.Banner) || TemplateInitialiser.AdvertManager.AdvertBlockedBySegment(AdType.Banner));
            var visible = BannerVisible;
            PurchaseManager.BannerVisible = visible;
            if (visible == previousBannerVisible)
                return;
            previousBannerVisible = visible;
            BannerVisibilityHasChanged.SafeInvoke(visible);
        }
    }

    public bool BannerBackgroundVisible
    {
        set => overlayPanel?.BannerBackground.disabled.Value = !value;
    }

    public Colour BannerBackgroundColour
    {
        set => overlayPanel?.BannerBackground.colour.Value = value;
    }

    public void ResetBannerBackgroundColour() => overlayPanel?.BannerBackground.colour.Unset();

    /// <summary>The purchase dialogs leave it its room.</summary>
    public void OnBannerAvailabilityChange(bool available) => PurchaseManager.BannerVisible = available;

    protected void OnNoAdsPurchased() => RefreshBanner();

    /// <summary>Purchases, videos and days move a player into another segment, which may see none.</summary>
    private void RefreshBanner() => BannerVisible = !hidesBanner;

    private void OnPurchased(TemplateIapManager.Purchase purchase) => RefreshBanner();

    // ---- What the advert manager tells ----

    protected virtual void OnAdvertManagerAdvertAvailable(AdType type, bool available)
    {
        AdvertAvailabilityHasChanged.SafeInvoke(type, available);
        if (type == AdType.Banner)
        {
            BannerAvailabilityHasChanged.SafeInvoke(available);
            RefreshBanner();
        }
        else if (type == AdType.VideoReward)
        {
            VideoRewardAvailabilityHasChanged.SafeInvoke(available);
        }
    }

    /// <summary>An advert covers the screen, or has gone again.</summary>
    protected virtual void OnAdvertVisible(bool visible)
    {
    }

    // ---- The game manager's life, as far as adverts go ----

    partial void InitialiseAdverts()
    {
        if (Host.Development && (showDebugAdverts || DebugSimulatedAdverts))
            simulatedAdverts = new SimulatedAdverts(this, OnAdvertManagerAdvertAvailable);
        VideoRewardAvailabilityHasChanged += OnVideoRewardAvailabilityChange;
        BannerAvailabilityHasChanged += OnBannerAvailabilityChange;
        IapManager.OnCustomConsumablePurchased += OnPurchased;
        IapManager.OnCustomNonConsumablePurchased += OnPurchased;
        IapManager.OnBuiltInPurchased += OnPurchased;
    }

    partial void ShutdownAdverts()
    {
        VideoRewardAvailabilityHasChanged -= OnVideoRewardAvailabilityChange;
        BannerAvailabilityHasChanged -= OnBannerAvailabilityChange;
        IapManager.OnCustomConsumablePurchased -= OnPurchased;
        IapManager.OnCustomNonConsumablePurchased -= OnPurchased;
        IapManager.OnBuiltInPurchased -= OnPurchased;
    }

    partial void StopDelayedAdvertRequest()
    {
        delayedRequest?.Stop();
        delayedRequest = null;
        // Its end will reach nobody any more, and the next game must not stay silent.
        advertOnScreen?.Dispose();
        advertOnScreen = null;
        // It would lie over the next splash.
        AdvertManager.HideBannerAdvert(true);
    }

    partial void StepSimulatedAdverts(float seconds) => simulatedAdverts?.Update(seconds);
}
