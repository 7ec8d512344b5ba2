/*
 * Reports each stage of an advert as an event named hv_ad_, the kind of advert and the step. The
 * public methods pick the step word and, where one applies, an AdvertMode, and LogAdvertStep does
 * the rest: it gathers the details, sends the named event and then, given a mode, calls LogAdvert
 * as well. The wait of a rewarded button takes another path and becomes a design event.
 */
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>What is reported of an advert, from the request to the reward.</summary>
public partial class TemplateAnalyticsManager
{
    public void LogAdvertRequested(AdType type) => LogAdvertStep(type, "requested", AdvertMode.Requested);
    public void LogAdvertLoaded(AdType type) => LogAdvertStep(type, "loaded", AdvertMode.Loaded);
    /// <summary>
    /// Passes no mode, so a failed request sends its named event but never reaches LogAdvert.
    /// </summary>
    public void LogAdvertRequestFailedVerbose(AdType type, string message) => LogAdvertStep(type, "request_failed", null, ("message", message));

    public void LogAdvertStarted(AdType type, BaseTemplateGameManager.AdvertServedReason reason, string placement = "") =>
        LogAdvertStep(type, "started", AdvertMode.Started, ("placement", placement));

    public void LogAdvertServed(
        AdType type, BaseTemplateGameManager.AdvertServedReason reason,
        BaseTemplateGameManager.AdvertServedStatus status = BaseTemplateGameManager.AdvertServedStatus.Default,
        BaseTemplateGameManager.AdvertUnavailableReason unavailableReason = BaseTemplateGameManager.AdvertUnavailableReason.None,
        string message = "", string placement = "")
    {
        // A cancelled advert has still been on screen, so it keeps the mode Shown and only the
        // step word "closed" sets it apart. A status without an arm of its own, Default included,
        // counts as shown.
        var (step, mode) = status switch
        {
            BaseTemplateGameManager.AdvertServedStatus.Error => ("failed", AdvertMode.Failure),
            BaseTemplateGameManager.AdvertServedStatus.Cancelled => ("closed", AdvertMode.Shown),
            _ => ("shown", AdvertMode.Shown),
        };
        LogAdvertStep(type, step, mode, ("message", message), ("placement", placement), ("reason", $"{reason}"));
    }

    public void LogAdvertClicked(AdType type, string placement) => LogAdvertStep(type, "clicked", AdvertMode.Clicked, ("placement", placement));

    /// <summary>A button for a video waited that many seconds until there was one.</summary>
    public void LogRewardedAdvertButtonDelay(string placement, double delay)
    {
        // A wait of exactly 3 seconds sends nothing, one of 3.5 sends 3.5 as the value.
        if (delay > 3)
            LogCustomEvent(DesignEventName, new() { [FirstParameterKey] = "RV_Delayed", [SecondParameterKey] = placement, [ValueParameterKey] = delay });
    }

    private void LogAdvertStep(AdType type, string step, AdvertMode? mode, params (string Key, string Value)[] details)
    {
        // VideoReward with the step "loaded" gives hv_ad_rewarded_loaded. Other kinds use their
        // member name in lower case, so renaming a member also renames its events.
        var key = type switch
        {
            AdType.VideoReward => "rewarded",
            _ => $"{type}".ToLowerInvariant(),
        };
        var data = new Halvik.Analytics.EventData { ["Verbose"] = true };
        foreach (var (name, value) in details)
        {
            // An empty message or placement leaves no key behind, which lets callers pass their
            // defaults on unchecked.
            if (!string.IsNullOrEmpty(value))
                data[name] = value;
        }
        LogCustomEvent($"hv_ad_{key}_{step}", data);
        // The two enumerations share names, not numbers.
        if (mode is { } happened && Enum.TryParse<AdvertType>($"{type}", out var hubType))
            LogAdvert(hubType, happened, details.FirstOrDefault(one => one.Key == "placement").Value ?? "");
    }
}
