/*
 * Turns the steps of an advert into analytics events, with the time since its request where that
 * is known. Requested starts the clock, Loaded, RequestFailed and Started report against it, and
 * Served may close the request. The state is kept for each advert type, not for each advert, so
 * overlapping requests of one type share it. Showings that count go on to CountShown, which adds
 * the earnings gathered by AddRevenue when a milestone is reached.
 */
using Engine;
using Halvik.Analytics;
using Halvik.Utilities.Adverts;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;
using Status = Template.BaseTemplateGameManager.AdvertServedStatus;
using Unavailable = Template.BaseTemplateGameManager.AdvertUnavailableReason;

namespace Template;

/// <summary>Follows each kind of advert from its request to its end, and tells each step with the time that it took.</summary>
internal sealed class AdvertTrail(TemplateAnalyticsManager manager)
{
    private const double RewardedVideoDelay = 3;
    private const string Rewarded = "RV", FullScreen = "FS";

    private static readonly int[] rewardedMilestones = [1, 5, 10, 20, 25, 50, 100];
    private static readonly int[] fullScreenMilestones = [20];

    /// <summary>
    /// A type stays in failed until it loads. Meanwhile its events carry a warning and its first
    /// request time is kept.
    /// </summary>
    private readonly HashSet<AdType> requested = [], failed = [];
    private readonly Dictionary<AdType, double> requestedAt = [];

    /// <summary>Outlives a restart inside the program.</summary>
    private sealed class ProgramRun
    {
        public bool HasToldOfAdverts { get; set; }
    }

    /// <summary>
    /// Example: requested at clock 10, failed at 12, requested again at 15 and loaded at 18 gives a
    /// time of 8000, counted from 10.
    /// </summary>
    public void Requested(AdType type)
    {
        Tell(type, "requested", manager.VerboseEventData);
        requested.Add(type);
        // A second try goes on measuring from the first one.
        if (!failed.Contains(type))
            requestedAt[type] = Host.Clock.Real;
        manager.LogAdvert(HubType(type), AnalyticsManager.AdvertMode.Requested, "");
    }

    public void Loaded(AdType type)
    {
        // Must come before AddDuration, or the loaded event would still warn of the earlier
        // failure.
        failed.Remove(type);
        var data = manager.VerboseEventData;
        AddDuration(type, data, false);
        Tell(type, "loaded", data);
        // The time is missing when no request was noted, and then this event is left out. The cast
        // unboxes, so AddDuration must go on storing an int.
        if (ShortName(type) is { } name && data.TryGetValue("time_taken", out var taken))
            manager.LogDesignEvent(name + "_Loaded", TemplateAnalyticsManager.Text((int)taken!));
        manager.LogAdvert(HubType(type), AnalyticsManager.AdvertMode.Loaded, "");
    }

    public void RequestFailed(AdType type, string message)
    {
        var data = manager.VerboseEventData;
        Add(data, "message", message);
        // Marked before AddDuration, so this very event already carries the failure warning.
        failed.Add(type);
        AddDuration(type, data, false);
        Tell(type, "request_failed", data);
        if (ShortName(type) is { } name)
            manager.LogDebugEvent($"{name} request error: {message}");
    }

    public void Started(AdType type, string placement)
    {
        var data = manager.VerboseEventData;
        // Does not end the request, because Served still needs its time.
        AddDuration(type, data, false);
        Add(data, "placement", placement);
        Tell(type, "started", data);
        manager.LogAdvert(HubType(type), AnalyticsManager.AdvertMode.Started, placement);
    }

    public void Served(AdType type, Reason reason, Status status, Unavailable unavailable, string message, string placement)
    {
        // First of all: a kind or an end that nobody knows is refused before anything is told.
        var (hubType, end) = (HubType(type), EndKey(status, unavailable));
        if (status == Status.Error)
            manager.LogAdvertFailed(hubType, placement);
        else
            manager.LogAdvertShown(hubType, placement);

        // Told once in a program run, at the first ordinary end that was either shown or not
        // loaded. Ends such as a purchase neither send it nor use it up.
        if (!Host.Own<ProgramRun>().HasToldOfAdverts && status == Status.Default && unavailable is Unavailable.None or Unavailable.Unavailable)
        {
            Host.Own<ProgramRun>().HasToldOfAdverts = true;
            manager.LogCustomEvent("ads_enabled", new EventData { [AnalyticsManager.VerboseParameterKey] = true, ["parameter"] = "1" });
        }
        var data = manager.VerboseEventData;
        // Only None closes the request. After an advert that was not loaded it stays open, so a
        // later Loaded is still measured and gets no false warning.
        AddDuration(type, data, unavailable == Unavailable.None);
        Add(data, "message", message);
        Add(data, "placement", placement);
        Tell(type, end, data);
        if (type != AdType.Banner)
            manager.LogCustomEvent("hv_full_screen_ad_served", manager.VerboseEventData);

        if (ShortName(type) is not { } name)
            return;
        // Only a real showing counts towards the milestones. A display error leaves a debug event,
        // and a cancelled advert adds nothing here.
        if (status == Status.Default && unavailable == Unavailable.None)
        {
            manager.LogDesignEvent(name, reason.ToString(), placement);
            CountShown(type, name);
        }
        else if (status == Status.Error)
        {
            manager.LogDebugEvent($"{name} display error: {message}");
        }
    }

    public void Clicked(AdType type, string placement)
    {
        manager.LogAdvertClicked(HubType(type), placement);
        Tell(type, "clicked", manager.VerboseEventData);
        if (ShortName(type) is not { } name)
            return;
        manager.LogDesignEvent(name + "_Clicked");
        manager.LogMonetisationEvent(name + "_Clicked");
        if (manager.DaysSinceFirstLaunch == 0)
            manager.LogMonetisationEvent(name + "_24_Clicked");
    }

    public void RewardGiven(AdType type, string reward, double amount, string placement)
    {
        // Only rewarded videos reach LogAdvertReward; the custom event below goes out for the
        // other types too.
        if (type == AdType.VideoReward)
            manager.LogAdvertReward(placement);
        var data = manager.VerboseEventData;
        Add(data, "reward", reward);
        data["amount"] = amount;
        Tell(type, "reward", data);
    }

    public void ButtonWaited(string placement, double delay)
    {
        // The limit itself is not reported: a wait of exactly 3 is silent, 3.2 is told.
        if (delay > RewardedVideoDelay)
            manager.LogDesignEvent(TemplateAnalyticsManager.Single(delay), Rewarded + "_Delayed", placement);
    }

    // ---- What adverts earn ----

    public void AddRevenue(AnalyticsManager.AdvertType type, string currency, double amount)
    {
        // One such number would spoil the sum for good.
        if (!double.IsFinite(amount))
            return;
        var revenue = manager.GetAdvertRevenue(type);
        // A currency not seen before starts from 0. The sums belong to the manager, so the changed
        // table is handed back to it.
        revenue[currency] = revenue.GetValueOrDefault(currency) + amount;
        manager.SetAdvertRevenue(type, revenue);
    }

    /// <summary>
    /// Finds the currency with the largest sum, compared as plain numbers. Sums of 2 and 5 give the
    /// one with 5; on a tie the first one found stays. With no sum above zero it returns false with
    /// an empty currency and 0.
    /// </summary>
    public bool PrimaryRevenue(AnalyticsManager.AdvertType type, out string currency, out double value)
    {
        (currency, value) = ("", 0);
        foreach (var (name, sum) in manager.GetAdvertRevenue(type))
        {
            if (sum > value)
                (currency, value) = (name, sum);
        }
        return value > 0;
    }

    private void CountShown(AdType type, string name)
    {
        manager.LogMonetisationEvent(name);
        // The increment comes first, so the count includes this showing and is stored in the
        // manager. Served only lets types with a short name through, so the second case is always
        // an interstitial.
        var (count, milestones) = type == AdType.VideoReward
            ? (++manager.MonetisationVideoRewardCount, rewardedMilestones)
            : (++manager.MonetisationInterstitialCount, fullScreenMilestones);
        // Milestones must be met exactly: the 5th rewarded video logs RV_x5, the 6th logs none.
        if (milestones.Contains(count))
        {
            var milestone = $"{name}_x{TemplateAnalyticsManager.Text(count)}";
            if (PrimaryRevenue(HubType(type), out var currency, out var value))
                manager.LogMonetisationEvent(value, milestone, currency);
            else
                manager.LogMonetisationEvent(milestone);
        }
        if (manager.DaysSinceFirstLaunch == 0)
            manager.LogMonetisationEvent(name + "_24");
    }

    // ---- The words ----

    private void Tell(AdType type, string step, EventData data) => manager.LogCustomEvent($"hv_ad_{TypeKey(type)}_{step}", data);

    /// <summary>How long ago it was requested, and what is odd about that. With <paramref name="ends"/> the request is over.</summary>
    private void AddDuration(AdType type, EventData data, bool ends)
    {
        // The upper bound keeps the cast to int within range after a very long wait. Without a
        // known request the key is left out rather than set to 0.
        if (requestedAt.TryGetValue(type, out var since))
            data["time_taken"] = (int)Math.Min((Host.Clock.Real - since) * 1000, int.MaxValue);
        var hasFailed = failed.Contains(type);
        // Leaves early, since there is no request to end. A time may still have been added above,
        // because a failure keeps the first one.
        if (!requested.Contains(type))
        {
            data["warning"] = hasFailed ? "Advert was not requested after failure" : "Advert was not requested";
            return;
        }
        if (hasFailed)
            data["warning"] = "Advert request failed";
        if (!ends)
            return;
        requested.Remove(type);
        // After a failure the time is kept, so that the next try goes on measuring from the first
        // request.
        if (!hasFailed)
            requestedAt.Remove(type);
    }

    /// <summary>
    /// Leaves out empty texts, so an event has no blank parameters.
    /// </summary>
    private static void Add(EventData data, string key, string? text)
    {
        if (!string.IsNullOrEmpty(text))
            data[key] = text;
    }

    private static string TypeKey(AdType type) => type switch
    {
        AdType.Interstitial => "interstitial",
        AdType.OfferWall => "offerwall",
        AdType.VideoReward => "rewarded",
        AdType.Banner => "banner",
        _ => throw new NotImplementedException(type.ToString()),
    };

    /// <summary>Only these two are counted one by one.</summary>
    private static string? ShortName(AdType type) => type switch
    {
        AdType.Interstitial => FullScreen,
        AdType.VideoReward => Rewarded,
        _ => null,
    };

    /// <summary>The two enumerations share names, not numbers.</summary>
    private static AnalyticsManager.AdvertType HubType(AdType type) => type switch
    {
        AdType.Interstitial => AnalyticsManager.AdvertType.Interstitial,
        AdType.OfferWall => AnalyticsManager.AdvertType.OfferWall,
        AdType.VideoReward => AnalyticsManager.AdvertType.VideoReward,
        AdType.Banner => AnalyticsManager.AdvertType.Banner,
        _ => throw new NotImplementedException(type.ToString()),
    };

    /// <summary>
    /// Error and Cancelled decide alone; only Default looks at why the advert was unavailable, so
    /// Default with Purchased gives "purchased". A pair not listed here throws, as a new
    /// enumeration value would until it gets a case.
    /// </summary>
    private static string EndKey(Status status, Unavailable unavailable) => (status, unavailable) switch
    {
        (Status.Error, _) => "failed",
        (Status.Cancelled, _) => "closed",
        (Status.Default, Unavailable.None) => "shown",
        (Status.Default, Unavailable.Unavailable) => "not_loaded",
        (Status.Default, Unavailable.Purchased or Unavailable.Experiment or Unavailable.Unsupported) => unavailable.ToString().ToLowerInvariant(),
        _ => throw new NotImplementedException(status.ToString()),
    };
}
