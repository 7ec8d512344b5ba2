using Halvik.Analytics;
using Halvik.Extensions;

namespace Halvik.Utilities.Adverts;

/// <summary>
/// Stands between the game and one platform of adverts: starts it once, shows nothing before consent has been passed on,
/// and hands every answer back on the main thread. The concrete manager brings the platform.
/// </summary>
public abstract partial class AdvertManager : Manager
{
    private readonly HashSet<AdType> availabilitySet = [];
    private readonly HashSet<AdType> displayingSet = [];
    private IAdvertPlatform? platform;
    private bool activationHasBegun;
    private Action<bool>? laterCallers;
    private Action? activatedAction, failedAction, readyAction, identifierReadyAction;

    public event Action<AdType, bool>? AdvertHasBecomeAvailable;
    public event Action<bool>? BannerAdvertHasToggled;

    /// <summary>An advert was watched to its end.</summary>
    public event Action<AdType>? AdvertHasCompleted;

    /// <summary>An advert covers the screen, or has gone again.</summary>
    public event Action<bool>? AdvertVisiblityHasChanged;
    public event Action<float>? BannerHeightHasChanged;
    public event Action<Tracking>? TrackingStatusHasChanged;

    public new SceneInitialiser Initialiser => (SceneInitialiser)base.Initialiser!;
    public ExecutionManager ExecutionManager => Initialiser.ExecutionManager;
    public SaveGameManager SaveGameManager => Initialiser.SaveGameManager!;

    /// <summary>There is a platform. Without one, neither success nor failure is ever reported.</summary>
    public bool Available { get; private set; }

    public bool Activated { get; private set; }
    public bool Failed { get; private set; }

    /// <summary>Consent has been passed on, so adverts may be requested and shown.</summary>
    public bool Ready { get; private set; }

    /// <summary>Requests that have not been answered yet.</summary>
    public int RequestCount { get; private set; }

    public bool BannerAdvertHidden { get; private set; }
    public float BannerHeight { get; private set; } = 50;

    // ---- What the concrete manager brings ----

    public abstract VersionNumber TransparencyTrackingVersion { get; }

    /// <summary>Makes and starts the platform, which calls back from any thread. False when there is nothing to show.</summary>
    protected abstract bool Activate(Action<bool> onActivated, out IAdvertPlatform platform);

    protected abstract void Deactivate(IAdvertPlatform platform);

    protected override void FrameHook() => platform?.Update();

    /// <summary>Whether this player sees none of a type.</summary>
    protected virtual bool AdvertBlocked(AdType adType) => false;

    // ---- Activation ----

    /// <summary>
    /// The first call starts the platform; the completion waits for consent, too. Later callers join it. False when there are no adverts,
    /// and then neither callback comes.
    /// </summary>
    public bool Activate(Action? onComplete, Action? onFailed)
    {
        if (!activationHasBegun)
        {
            activationHasBegun = true;
            Available = Activate(result => SafeInvoke(result, success => HasBeenActivated(success, onComplete, onFailed)), out var started);
            if (Available)
                Listen(platform = started);
        }
        else if (Activated)
        {
            onComplete?.Invoke();
        }
        else if (Failed)
        {
            onFailed?.Invoke();
        }
        else if (Available)
        {
            laterCallers += success =>
            {
                if (success)
                    RegisterReadyAction(onComplete);
                else
                    onFailed?.Invoke();
            };
        }
        if (!Available)
            activatedAction = failedAction = readyAction = null;
        return Available;
    }

    /// <summary>For good, so apart from the callers, whose game may restart.</summary>
    private void Listen(IAdvertPlatform started)
    {
        started.AvailabilityEvent += (type, available) => SafeInvoke(type, available, ChangeAvailability);
        started.BannerHeightEvent += height => SafeInvoke(height, ChangeBannerHeight);
    }

    private void HasBeenActivated(bool success, Action? onComplete, Action? onFailed)
    {
        Take(ref laterCallers).SafeInvoke(success);
        if (success)
        {
            Activated = true;
            BannerHeight = platform!.BannerHeight;
            Take(ref activatedAction).SafeInvoke();
            RegisterReadyAction(onComplete);
        }
        else
        {
            Failed = true;
            Take(ref failedAction).SafeInvoke();
            activatedAction = readyAction = null;
            onFailed?.Invoke();
        }
    }

    public void RegisterActivatedAction(Action action)
    {
        if (Activated)
            action();
        else if (!Failed)
            activatedAction += action;
    }

    public void RegisterFailedAction(Action? action)
    {
        if (Failed)
            action?.Invoke();
        else if (!Activated)
            failedAction += action;
    }

    public void RegisterReadyAction(Action? action)
    {
        if (Failed)
            return;
        if (Ready)
            action?.Invoke();
        else
            readyAction += action;
    }

    public void SetReady()
    {
        if (Ready)
            return;
        Ready = true;
        Take(ref readyAction).SafeInvoke();
    }

    // ---- Consent ----

    public bool GdprApplicable => Activated
        ? platform!.GdprApplicable ?? Locale.GdprRegion
        : throw new InvalidOperationException("AdvertManager is not activated - unable to obtain GdprApplicable status");

    public bool CcpaApplicable => !GdprApplicable && Locale.CcpaRegion;

    public void RequestConsent()
    {
        if (!Available)
            throw new InvalidOperationException("RequestConsent should not be called before Activate()");
        if (Ready)
            throw new InvalidOperationException("RequestConsent cannot be called after the manager is ready");
        RegisterActivatedAction(() => platform!.RequestGdprConsent(SetReady));
    }

    /// <summary>Passes on what the player allowed. The first time, it opens the way for adverts.</summary>
    public void UpdateConsent(bool ageConfirmed, bool consentGiven)
    {
        if (!Available)
            throw new InvalidOperationException("UpdateConsent should not be called before Activate()");
        RegisterActivatedAction(() =>
        {
            var applies = GdprApplicable;
            platform!.GdprAgeConfirmed = !applies || ageConfirmed;
            platform.GdprConsentGiven = !applies || consentGiven;
            SetReady();
        });
    }

    public void UpdateCcpa(bool doNotSell)
    {
        if (!Available)
            throw new InvalidOperationException("UpdateCcpa should not be called before Activate()");
        RegisterActivatedAction(() => platform!.CcpaDoNotSell = doNotSell);
    }

    // ---- Requests ----

    public bool CanRequestAdvert(AdType type) => Ready && !AdvertBlocked(type) && platform!.IsAdOfTypeSupported(type)
        && !platform.IsAdOfTypeRequested(type) && !platform.HasAdOfType(type) && !platform.DisplayingAdOfType(type) && !platform.HidingAdOfType(type);

    /// <summary>Loads an advert. False when there is one already, or may be none.</summary>
    public bool RequestAdvert(AdType type, Action? onComplete, Action<string>? onFailed)
    {
        if (!CanRequestAdvert(type))
            return false;
        RequestCount++;
        var complete = new SafeAction(this, () =>
        {
            RequestCount--;
            if (type == AdType.Banner && !BannerAdvertHidden)
                platform!.HideAd(AdType.Banner, false);
            onComplete?.Invoke();
        });
        var failed = new SafeAction<string>(this, error =>
        {
            RequestCount--;
            onFailed?.Invoke(error);
        });
        try
        {
            platform!.RequestAd(type, complete.Invoke, failed.Invoke);
        }
        catch
        {
            // Nobody will answer it, and the start waits for all that are open.
            complete.Deactivate();
            failed.Deactivate();
            RequestCount--;
            throw;
        }
        return true;
    }

    public bool HasAdvert(AdType type) => Ready && !AdvertBlocked(type) && platform!.IsAdOfTypeSupported(type) && platform.HasAdOfType(type);

    public bool RequestingAdvert(AdType type) => Ready && platform!.IsAdOfTypeSupported(type) && platform.IsAdOfTypeRequested(type);

    public bool AdvertCapped(AdType adType, string placement, Action? onUncapped) =>
        Ready && platform!.IsAdOfTypeCapped(adType, placement, onUncapped is null ? null : new SafeAction(this, onUncapped).Invoke);

    // ---- Display ----

    public bool DisplayingAdvert(AdType type) => Ready && (displayingSet.Contains(type) || platform!.DisplayingAdOfType(type));

    /// <summary>Only one advert at a time fills the screen.</summary>
    public bool DisplayingConflictingAdvert(AdType type) =>
        type is AdType.Interstitial or AdType.VideoReward && (DisplayingAdvert(AdType.Interstitial) || DisplayingAdvert(AdType.VideoReward));

    /// <summary>Shows a loaded advert, and ends in exactly one of the first three actions. False when there is none to show now.</summary>
    public bool DisplayAdvert(
        AdType adType, Action? completeAction, Action? cancelledAction, Action<string>? failedAction, Action<string, double>? rewardGiven, string placement)
    {
        if (!HasAdvert(adType) || DisplayingConflictingAdvert(adType))
            return false;
        var shown = new SafeAction(this, () => AdvertVisiblityHasChanged.SafeInvoke(true));
        var hidden = new SafeAction(this, () => AdvertVisiblityHasChanged.SafeInvoke(false));
        var watched = new SafeAction(this, () =>
        {
            displayingSet.Remove(adType);
            if (adType == AdType.VideoReward)
                CountVideoReward();
            completeAction?.Invoke();
            AdvertHasCompleted.SafeInvoke(adType);
        });
        var cancelled = new SafeAction(this, () =>
        {
            displayingSet.Remove(adType);
            cancelledAction?.Invoke();
        });
        var failed = new SafeAction<string>(this, error =>
        {
            displayingSet.Remove(adType);
            failedAction?.Invoke(error);
        });
        var rewarded = new SafeAction<string, double>(this, (name, amount) => rewardGiven?.Invoke(name, amount));

        displayingSet.Add(adType);
        try
        {
            platform!.DisplayAd(adType, shown.Invoke, hidden.Invoke, watched.Invoke, cancelled.Invoke, failed.Invoke, rewarded.Invoke, placement);
        }
        catch
        {
            foreach (var callback in new ManagedSafeAction[] { shown, hidden, watched, cancelled, failed, rewarded })
                callback.Deactivate();
            displayingSet.Remove(adType);
            throw;
        }
        return true;
    }

    public void HideBannerAdvert(bool hide)
    {
        if (!Ready || BannerAdvertHidden == hide)
            return;
        if (!hide)
            RequestAdvert(AdType.Banner, null, null);
        if (platform!.DisplayingAdOfType(AdType.Banner))
            platform.HideAd(AdType.Banner, hide);
        BannerAdvertHidden = hide;
        BannerAdvertHasToggled.SafeInvoke(!hide);
    }

    public void SetBannerPosition(BannerPosition position)
    {
        if (Ready)
            platform!.BannerPosition = position;
    }

    public void ShowDebugger()
    {
        if (Ready)
            platform!.ShowDebugger();
    }

    private void ChangeAvailability(AdType type, bool available)
    {
        if (available ? availabilitySet.Add(type) : availabilitySet.Remove(type))
            AdvertHasBecomeAvailable.SafeInvoke(type, available);
    }

    private void ChangeBannerHeight(float height)
    {
        if (height == BannerHeight)
            return;
        BannerHeight = height;
        BannerHeightHasChanged.SafeInvoke(height);
    }

    // ---- A manager's life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        Refresh();
    }

    protected override void OnDeactivate()
    {
        DropCallbacks();
        // Their answers are lost with the callbacks. What the platform still loads or shows, it knows itself.
        RequestCount = 0;
        displayingSet.Clear();
        // The next scene may play another save.
        trackingWindowList = null;
        base.OnDeactivate();
    }

    protected override void OnShutdown()
    {
        if (Available)
            Deactivate(platform!);
        base.OnShutdown();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        ForgetLostCallbacks();
        if (!paused)
            Refresh();
        if (Activated)
            platform!.OnApplicationPause(paused);
    }

    private static TAction? Take<TAction>(ref TAction? actions) where TAction : Delegate
    {
        var taken = actions;
        actions = null;
        return taken;
    }
}
