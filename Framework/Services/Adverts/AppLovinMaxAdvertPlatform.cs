/*
 * Drives banners, interstitials and rewarded videos through one SDK and keeps the books on them.
 * Initialise must come first: it sets the ad units, listens to the SDK and starts it. RequestAd
 * enters a request in requestMap; the Loaded event moves the type to loadedSet, DisplayAd moves it
 * on to displayMap, and Hidden or DisplayFailed takes it out. Banners skip the last step:
 * SelectBanner creates and shows them, and once loaded they stay in loadedSet. OnSdkEvent receives
 * the news of the SDK and turns it into callbacks, public events and reports to the logger. The
 * gate guards these collections across threads.
 */
using Brivant.Analytics;
using Engine;
using Halvik.Analytics;
using Halvik.Extensions;

namespace Halvik.Utilities.Adverts;

/// <summary>Adverts of many networks through one mediation. Banners have one unit for each place on the screen.</summary>
public class AppLovinMaxAdvertPlatform(IMaxSdk sdk, IEventLogger? eventLogger) : IAdvertPlatform
{
    private const string KeyAdUnit = "ad_unit", KeyAdNetwork = "ad_network";
    private const string PlatformName = "AppLovin", Currency = "USD";

    // The SDK calls back on its own threads. Held only to look and to note, never while somebody else's code runs.
    private readonly Lock gate = new();
    /// <summary>
    /// Filled by Initialise before the SDK starts and only read afterwards, which is why it is read
    /// without the gate.
    /// </summary>
    private readonly Dictionary<AdType, List<string>> unitMap = [];
    /// <summary>
    /// The unit created for each position. An entry stays, so a unit once placed serves that
    /// position only.
    /// </summary>
    private readonly Dictionary<MaxBannerPosition, string> bannerPositionUnitMap = [];
    /// <summary>
    /// At most one open request for each type. The entry leaves with its answer, or when the SDK
    /// call throws.
    /// </summary>
    private readonly Dictionary<AdType, PlatformRequestAction> requestMap = [];
    private readonly HashSet<AdType> loadedSet = [];
    /// <summary>
    /// Holds a type from DisplayAd until it is hidden, fails or the SDK call throws, so its keys
    /// are the full-screen adverts now in progress.
    /// </summary>
    private readonly Dictionary<AdType, PlatformDisplayAction> displayMap = [];
    private readonly ParameterListPool parameterListPool = new();
    private bool bannerHidden;
    private MaxConfiguration? sdkConfiguration;
    private MaxBannerPosition currentBannerPosition = MaxBannerPosition.BottomCenter;
    /// <summary>
    /// Waits here for the first banner unit to be created, and is emptied once handed over.
    /// </summary>
    private string defaultBannerPlacement = "";

    public event Action<AdType, string>? ClickedEvent;
    public event Action<AdType, bool>? AvailabilityEvent;
    public event Action<AnalyticsManager.RevenueData>? RevenueEvent;
    public event Action<float>? BannerHeightEvent;

    /// <summary>The account at the mediation. A setting, empty as shipped.</summary>
    public string SdkKey { get; init; } = "";

    public bool Initialised => sdkConfiguration is not null;

    /// <summary>
    /// Null means that the SDK does not know; AdvertManager then goes by the region of the device.
    /// </summary>
    public bool? GdprApplicable => (sdkConfiguration ?? throw new InvalidOperationException("Not yet initialised")).ConsentDialogState switch
    {
        MaxConsentDialogState.Applies => true,
        MaxConsentDialogState.DoesNotApply => false,
        _ => null,
    };

    public bool GdprAgeConfirmed { get; set; }

    public bool GdprConsentGiven
    {
        get => sdk.HasUserConsent;
        set => sdk.HasUserConsent = value;
    }

    public bool CcpaDoNotSell
    {
        get => sdk.IsDoNotSell;
        set => sdk.IsDoNotSell = value;
    }

    public float BannerHeight => sdk.GetAdaptiveBannerHeight(-1);

    public BannerPosition BannerPosition
    {
        get => currentBannerPosition switch
        {
            MaxBannerPosition.BottomCenter => BannerPosition.Bottom,
            MaxBannerPosition.TopCenter => BannerPosition.Top,
            MaxBannerPosition.BottomLeft => BannerPosition.BottomLeft,
            MaxBannerPosition.BottomRight => BannerPosition.BottomRight,
            MaxBannerPosition.TopLeft => BannerPosition.TopLeft,
            MaxBannerPosition.TopRight => BannerPosition.TopRight,
            MaxBannerPosition.Centered or MaxBannerPosition.CenterLeft or MaxBannerPosition.CenterRight => BannerPosition.Center,
            _ => throw new InvalidOperationException("Unknown banner position"),
        };
        set
        {
            var position = value switch
            {
                BannerPosition.Bottom => MaxBannerPosition.BottomCenter,
                BannerPosition.Top => MaxBannerPosition.TopCenter,
                BannerPosition.BottomLeft => MaxBannerPosition.BottomLeft,
                BannerPosition.BottomRight => MaxBannerPosition.BottomRight,
                BannerPosition.TopLeft => MaxBannerPosition.TopLeft,
                BannerPosition.TopRight => MaxBannerPosition.TopRight,
                BannerPosition.Center => MaxBannerPosition.Centered,
                _ => throw new InvalidOperationException("Unknown banner position"),
            };
            if (position != currentBannerPosition)
                SelectBanner(position);
        }
    }

    /// <summary>
    /// With a unit at the current position the placement goes straight to the SDK. Without one it
    /// is kept until SelectBanner creates a unit.
    /// </summary>
    public string BannerPlacement
    {
        set
        {
            string? unit;
            lock (gate)
            {
                bannerPositionUnitMap.TryGetValue(currentBannerPosition, out unit);
                defaultBannerPlacement = unit is null ? value : "";
            }
            if (unit is not null)
                sdk.SetBannerPlacement(unit, value);
        }
    }

    public bool Initialise(
        AdvertManager advertManager, string appId, string securityToken, string bannerId, string interstitialId, string rewardedId,
        Action<bool> onInitialised)
    {
        SetUnits(AdType.Banner, bannerId);
        SetUnits(AdType.Interstitial, interstitialId);
        SetUnits(AdType.VideoReward, rewardedId);
        // Without a single unit the SDK is not even started, and onInitialised is not called.
        if (unitMap.Count == 0)
            return false;

        sdk.SetVerboseLogging(false);
        // Both subscriptions come before InitializeSdk, so that an early answer is not missed.
        sdk.HasHappened += OnSdkEvent;
        Once(configuration =>
        {
            // Stored before the caller is told, because AdvertManager then reads GdprApplicable,
            // which throws while there is no configuration.
            sdkConfiguration = configuration;
            onInitialised(true);
        });
        sdk.SetSdkKey(SdkKey);
        sdk.InitializeSdk();
        return true;
    }

    /// <summary>
    /// Asked for before the start is over, the debugger opens as soon as the SDK reports itself
    /// ready.
    /// </summary>
    public void ShowDebugger()
    {
        if (Initialised)
            sdk.ShowMediationDebugger();
        else
            Once(_ => sdk.ShowMediationDebugger());
    }

    public void SetUserId(string userId) => sdk.SetUserId(userId);

    /// <summary>
    /// Nothing is asked here, so the completion runs at once; through it AdvertManager becomes
    /// ready without further delay.
    /// </summary>
    public void RequestGdprConsent(Action? onComplete) => onComplete?.Invoke();

    // ---- What this mediation does by itself ----

    public void Update()
    {
    }

    public void OnApplicationPause(bool paused)
    {
    }

    public void SetSegment(bool paying, double value, string customSegment)
    {
    }

    public void AddTestDevice(AdTestDeviceType type, string deviceId)
    {
    }

    public void CloseAd(AdType adType)
    {
    }

    public bool IsAdOfTypeCapped(AdType adType, string placement, Action? uncappedAction) => false;

    // ---- The books ----

    public bool IsAdOfTypeSupported(AdType type) => unitMap.TryGetValue(type, out var units) && units[0].Length > 0;

    public bool IsAdOfTypeRequested(AdType type)
    {
        lock (gate)
            return requestMap.ContainsKey(type);
    }

    public bool HasAdOfType(AdType type)
    {
        lock (gate)
            return loadedSet.Contains(type);
    }

    public bool DisplayingAdOfType(AdType type)
    {
        // A loaded banner counts as displayed even while it is hidden, since it needs no
        // DisplayAd. Other types count from DisplayAd on.
        lock (gate)
            return type == AdType.Banner ? loadedSet.Contains(type) : displayMap.ContainsKey(type);
    }

    public bool HidingAdOfType(AdType type) => type == AdType.Banner && bannerHidden;

    /// <summary>
    /// Loads one advert of a type; exactly the states that make a second load pointless or
    /// impossible are refused with an exception. The call returns before the advert is there, and
    /// OnSdkEvent later completes or fails the request.
    /// </summary>
    public void RequestAd(AdType type, Action? complete, Action<string>? failed)
    {
        if (!Initialised)
            throw new InvalidOperationException("RequestAd: Platform has not been initialised");
        var problem = !IsAdOfTypeSupported(type) ? "is not supported (No AdUnitID specified)"
            : IsAdOfTypeRequested(type) ? "is already being requested"
            : HasAdOfType(type) ? "is already loaded"
            : DisplayingAdOfType(type) ? "is currently being displayed"
            : null;
        if (problem is not null)
            throw new InvalidOperationException($"RequestAd: Advert of type: {type}: {problem}");

        var request = new PlatformRequestAction(complete, failed);
        // Entered before the SDK is called, because its answer may come on another thread before
        // the load call returns. RequestComplete would ignore a Loaded event that finds no entry.
        lock (gate)
            requestMap.Add(type, request);
        try
        {
            switch (type)
            {
                case AdType.Interstitial:
                    sdk.LoadInterstitial(unitMap[type][0]);
                    break;
                case AdType.VideoReward:
                    sdk.LoadRewardedAd(unitMap[type][0]);
                    break;
                case AdType.Banner:
                    // A banner has no load call here. Creating its unit at the current position
                    // leads to the Loaded event that answers the request.
                    SelectBanner(currentBannerPosition);
                    break;
            }
        }
        catch
        {
            // Nobody will answer this request, and it must not stand in the way of the next one.
            lock (gate)
            {
                // Removes only its own entry. If an answer has already taken that and a newer
                // request stands in its place, the newer one stays.
                if (requestMap.TryGetValue(type, out var kept) && kept == request)
                    requestMap.Remove(type);
            }
            throw;
        }
    }

    public void DisplayAd(
        AdType adType, Action? shown, Action? hidden, Action? adFullyWatched, Action? userCancelled, Action<string>? completionError,
        Action<string, double>? rewardGiven, string placement)
    {
        if (adType == AdType.Banner)
            throw new InvalidOperationException("DisplayAd should not be called for banners as they are automatically displayed");
        if (DisplayingAdOfType(adType))
            throw new InvalidOperationException($"Ad of type: {adType}: is already being displayed");
        if (!HasAdOfType(adType))
            throw new InvalidOperationException($"Ad type of: {adType}: has not been loaded");

        // Both books change under one lock, so no thread sees the type as neither loaded nor
        // displayed. It happens before the show call, since the Displayed event looks for the
        // entry and may come at once.
        lock (gate)
        {
            loadedSet.Remove(adType);
            displayMap.Add(adType, new PlatformDisplayAction(
                shown, hidden, adFullyWatched, userCancelled, completionError, rewardGiven, rewardRequired: adType == AdType.VideoReward));
        }
        // Raised outside the gate, as listeners are foreign code. The advert is spent from here
        // on, even if showing it fails.
        AvailabilityEvent.SafeInvoke(adType, false);
        try
        {
            switch (adType)
            {
                case AdType.Interstitial:
                    sdk.ShowInterstitial(unitMap[adType][0], placement);
                    break;
                case AdType.VideoReward:
                    sdk.ShowRewardedAd(unitMap[adType][0], placement);
                    break;
                default:
                    throw new NotImplementedException($"Advert of type: {adType}: is not yet implemented");
            }
        }
        catch
        {
            // It never came to the screen. The next request loads another.
            lock (gate)
                displayMap.Remove(adType);
            throw;
        }
    }

    // ---- Banners ----

    public void HideAd(AdType adType, bool hidden)
    {
        if (adType != AdType.Banner)
            throw new InvalidOperationException("Only Banner adverts can be shown/hidden");
        if (!HasAdOfType(AdType.Banner))
            throw new InvalidOperationException("There is no advert of type: Banner: loaded");
        // A repeated wish does nothing. AdvertManager asks to show the banner after each load,
        // which ends here if it was not hidden.
        if (hidden == bannerHidden)
            return;
        // Must be set before SelectBanner runs below, which reads it to decide whether to show the
        // banner.
        bannerHidden = hidden;
        string? unit;
        lock (gate)
            bannerPositionUnitMap.TryGetValue(currentBannerPosition, out unit);
        if (hidden)
        {
            if (unit is not null)
                sdk.HideBanner(unit);
        }
        else if (unit is not null)
        {
            sdk.ShowBanner(unit);
        }
        else
        {
            SelectBanner(currentBannerPosition);
        }
    }

    /// <summary>
    /// Moves the banner by hiding one unit and showing another. With the units "a,b", the bottom
    /// gets a; a move to the top hides a and creates b; moving back hides b and shows a again. A
    /// third position finds no free unit and throws, with a still on screen.
    /// </summary>
    private void SelectBanner(MaxBannerPosition position)
    {
        // Before the start only the position is noted. The first banner request uses it.
        if (!Initialised)
        {
            currentBannerPosition = position;
            return;
        }
        string? former, unit, placement = null;
        bool isNew;
        lock (gate)
        {
            bannerPositionUnitMap.TryGetValue(currentBannerPosition, out former);
            isNew = !bannerPositionUnitMap.TryGetValue(position, out unit);
            // Found before the visible one goes: a move that fails leaves everything as it was.
            unit ??= unitMap.GetValueOrDefault(AdType.Banner)?.Find(one => !bannerPositionUnitMap.ContainsValue(one))
                ?? throw new InvalidOperationException("Not enough banner units to switch to position: " + position);
        }
        if (former is not null)
            sdk.HideBanner(former);
        if (isNew)
        {
            sdk.CreateBanner(unit, position);
            // The gate is taken a second time because CreateBanner must run outside it. Reading
            // and emptying the placement in one step gives it to one unit only.
            lock (gate)
            {
                bannerPositionUnitMap.Add(position, unit);
                (placement, defaultBannerPlacement) = (defaultBannerPlacement, "");
            }
        }
        if (!string.IsNullOrEmpty(placement))
            sdk.SetBannerPlacement(unit, placement);
        // A hidden banner can still be moved: its new unit is created but not shown until HideAd
        // asks for it.
        if (!bannerHidden)
            sdk.ShowBanner(unit);
        // Set last, so that an exception from the SDK leaves the former position as the current
        // one.
        currentBannerPosition = position;
    }

    // ---- News of the SDK ----

    private void OnSdkEvent(MaxEvent news)
    {
        // Stands before any change to the books, so an event for a foreign type or unit throws and
        // alters nothing.
        CheckUnit(news.Type, news.Unit);
        switch (news.News)
        {
            case MaxNews.Loaded:
                RequestComplete(news.Type);
                // Sent at each load, including a banner's own renewal, which RequestComplete
                // passes over.
                if (news.Type == AdType.Banner)
                    BannerHeightEvent.SafeInvoke(BannerHeight);
                break;
            case MaxNews.LoadFailed:
                // The entry is gone before the callback runs, so that the callback may request
                // again. A failed renewal of a banner has no entry and calls nobody.
                Take(requestMap, news.Type)?.CallFailed(news.Error);
                break;
            case MaxNews.Displayed:
                ReportDisplay(news);
                Displayed(news.Type)?.CallShown();
                break;
            case MaxNews.DisplayFailed:
                Take(displayMap, news.Type)?.CallError(news.Error);
                break;
            // Banners have no entry in displayMap, so they pass by type. Other clicks count only
            // while their advert is on display.
            case MaxNews.Clicked when news.Type == AdType.Banner || Displayed(news.Type) is not null:
                ClickedEvent.SafeInvoke(news.Type, news.Impression.Placement);
                break;
            case MaxNews.Hidden:
                // CallHidden runs while the type still counts as displayed. The entry is taken
                // before CallComplete, whose receiver may therefore load or show the next advert.
                Displayed(news.Type)?.CallHidden();
                Take(displayMap, news.Type)?.CallComplete();
                break;
            case MaxNews.RevenuePaid:
                ReportRevenue(news);
                PayRevenue(news);
                break;
            case MaxNews.RewardReceived:
                Displayed(AdType.VideoReward)?.CallRewardGiven(news.RewardLabel, news.RewardAmount);
                break;
        }
    }

    /// <summary>
    /// Removing the request and marking the type as loaded share one lock; in between, another
    /// thread could otherwise take the type for free and request it twice. The callback and the
    /// event follow outside the gate.
    /// </summary>
    private void RequestComplete(AdType type)
    {
        PlatformRequestAction? request;
        lock (gate)
        {
            // A banner that renewed itself: nobody waits for it.
            if (!requestMap.Remove(type, out request))
                return;
            loadedSet.Add(type);
        }
        request.CallComplete();
        AvailabilityEvent.SafeInvoke(type, true);
    }

    /// <summary>
    /// Looks without removing, for news that does not end the display; Take serves the news that
    /// does.
    /// </summary>
    private PlatformDisplayAction? Displayed(AdType type)
    {
        lock (gate)
            return displayMap.GetValueOrDefault(type);
    }

    private TAction? Take<TAction>(Dictionary<AdType, TAction> map, AdType type) where TAction : PlatformAction
    {
        // Finding and removing are one step, so of two threads only one gets the action and the
        // other gets null.
        lock (gate)
            return map.Remove(type, out var action) ? action : null;
    }

    private void CheckUnit(AdType type, string unit)
    {
        if (!unitMap.TryGetValue(type, out var units))
            throw new InvalidOperationException($"Received unexpected event: AdType: {type}: Unit: {unit}");
        if (!units.Contains(unit))
        {
            throw new InvalidOperationException(
                $"Received event for the wrong ad unit: AdType: {type}: Unit: {unit}Expected Unit: {string.Join(",", units)}");
        }
    }

    /// <summary>
    /// Passes the earnings on to analytics. The type is matched by name, and one without a namesake
    /// there raises no event.
    /// </summary>
    private void PayRevenue(MaxEvent news)
    {
        // The two enumerations share names, not numbers.
        if (!Enum.TryParse<AnalyticsManager.AdvertType>(news.Type.ToString(), out var type))
            return;
        RevenueEvent.SafeInvoke(new AnalyticsManager.RevenueData(type, PlatformName, Currency, news.Impression.Revenue)
        {
            NetworkName = news.Impression.NetworkName,
            PlacementName = news.Impression.Placement,
            AdUnitId = news.Impression.AdUnitId,
        });
    }

    // ---- The publisher's records. Trouble there must not cost the player a reward ----

    private void ReportDisplay(MaxEvent news) => Report(logger =>
    {
        var parameters = parameterListPool.Get(new NameValue(KeyAdUnit, news.Impression.AdUnitId), new NameValue(KeyAdNetwork, news.Impression.NetworkName));
        if (news.Type == AdType.Interstitial)
            logger.InterstitialDisplay(news.Impression.Placement, parameters);
        else
            logger.RewardedDisplay(news.Impression.Placement, parameters);
        // Only after the logger has returned, since this empties the list.
        parameterListPool.FreeItem(parameters);
    });

    private void ReportRevenue(MaxEvent news) => Report(logger =>
    {
        var impression = news.Impression;
        var format = news.Type switch
        {
            AdType.Interstitial => "interstitial",
            AdType.VideoReward => "rewarded",
            _ => "banner",
        };
        logger.AdvertisementRevenueEvent(
            impression.AdUnitId, format, impression.Revenue, impression.RevenuePrecision, impression.Placement, impression.NetworkName,
            impression.NetworkPlacement, impression.CreativeId, null);
    });

    /// <summary>
    /// Without a logger the report is not even put together. An exception goes to Host.Faults and
    /// stops here, so OnSdkEvent carries on with the player's callbacks and the revenue event.
    /// </summary>
    private void Report(Action<IEventLogger> report)
    {
        if (eventLogger is null)
            return;
        try
        {
            report(eventLogger);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, nameof(AppLovinMaxAdvertPlatform), "report to the publisher");
        }
    }

    private void SetUnits(AdType type, string ids)
    {
        // A type without ids gets no entry and so counts as unsupported.
        if (string.IsNullOrEmpty(ids))
            return;
        // The ids are cut at the commas and otherwise taken as they stand. "a,b" gives two units;
        // "a,b,a" gives three of which two are distinct, and throws. The first unit serves
        // interstitials and videos, while banners draw on the whole list.
        List<string> units = [.. ids.Split(',')];
        if (units.Distinct().Count() < units.Count)
            throw new InvalidOperationException("Ad units are not unique");
        unitMap[type] = units;
    }

    /// <summary>
    /// Runs the action at the next initialised event only. Hear unsubscribes before it calls the
    /// action, so neither a repeated event nor an exception in the action leads to a second run.
    /// </summary>
    private void Once(Action<MaxConfiguration> action)
    {
        sdk.HasInitialised += Hear;

        void Hear(MaxConfiguration configuration)
        {
            sdk.HasInitialised -= Hear;
            action(configuration);
        }
    }
}
