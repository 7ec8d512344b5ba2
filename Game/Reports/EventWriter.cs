/*
 * Shapes raw values into analytics events and hands them to the manager, which does the logging.
 * The static helpers shorten text and turn numbers into coarse words, so that reports fall into
 * few groups. Experiment values that pass a check in LogExperiment are remembered, and
 * AddSafeExperiments copies them into later events.
 */
using Halvik;
using Halvik.Analytics;

namespace Template;

/// <summary>Builds the events that take more than a line. Keeps what may be said of the experiments this player is in.</summary>
internal sealed class EventWriter(TemplateAnalyticsManager manager)
{
    private const int LongestValue = 100, LongestSafeValue = 10;
    private const string RewardToken = "token=";

    // Steps of a length of time: from there on it is told in the next unit.
    private static readonly (double Seconds, string Unit)[] durations = [(604800, "weeks"), (86400, "days"), (3600, "hours"), (60, "minutes")];
    /// <summary>
    /// Largest first, since NumberWords takes the first step that fits; the durations rely on the
    /// same order.
    /// </summary>
    private static readonly (double Size, string Unit)[] sizes = [(1_000_000, "M"), (1000, "k"), (100, "h"), (10, "da")];

    private readonly Dictionary<string, string> safeExperiments = [];

    /// <summary>
    /// Null stays null, because comparing a null length gives false.
    /// </summary>
    public static string? Limit(string? value) => value?.Length > LongestValue ? value[..LongestValue] : value;

    /// <summary>
    /// The step must be exceeded, not just reached: 3600 seconds are told as 60minutes, 3601 as
    /// 1hours. The sign is set aside for the comparison and put back by Words, so -90 becomes
    /// -1minutes.
    /// </summary>
    public static string DurationWords(double duration)
    {
        var whole = Math.Truncate(Math.Abs(duration));
        foreach (var (seconds, unit) in durations)
        {
            if (whole > seconds)
                return Words(duration, whole / seconds, unit);
        }
        return Words(duration, whole, "seconds");
    }

    /// <summary>
    /// Here reaching a step is enough: 10 becomes 1da, 2500 becomes 2k, and 7 stays 7 without a
    /// unit.
    /// </summary>
    public static string NumberWords(double value)
    {
        var whole = Math.Truncate(Math.Abs(value));
        foreach (var (size, unit) in sizes)
        {
            if (whole >= size)
                return Words(value, whole / size, unit);
        }
        return Words(value, whole, "");
    }

    public void LogDesign(EventData data, string?[] parameters)
    {
        var next = 0;
        foreach (var parameter in parameters)
        {
            // Empty parameters take no number, so those behind them move up: a, null, b are stored
            // under Text(0) and Text(1).
            if (!string.IsNullOrEmpty(parameter))
                data[TemplateAnalyticsManager.Text(next++)] = parameter;
        }
        manager.LogCustomEvent(AnalyticsManager.DesignEventName, data, false);
    }

    public void LogPairs(string eventName, IReadOnlyList<string> parameters)
    {
        // Checked before anything is built, since a key without its value would read past the end
        // of the list.
        if (parameters.Count % 2 != 0)
            throw new InvalidOperationException("Parameters must be supplied as key, value, key, value...");
        var data = new EventData();
        for (var i = 0; i < parameters.Count; i += 2)
            data[parameters[i]] = parameters[i + 1];
        manager.LogCustomEvent(eventName, data, false);
    }

    public void LogExperiment(string experiment, string value)
    {
        // Only short values of letters and digits are remembered for other events. The
        // experiment's own event below is sent in either case.
        if (value.Length <= LongestSafeValue && value.All(char.IsLetterOrDigit))
            safeExperiments[experiment] = value;
        manager.LogCustomEvent(experiment + "_" + value);
    }

    public void AddSafeExperiments(EventData data)
    {
        foreach (var (experiment, value) in safeExperiments)
            data[experiment] = value;
    }

    public void LogDeepLink(Uri uri, bool first)
    {
        // Both events below get this address, never the raw one.
        var address = WithoutToken(uri);
        manager.LogCustomEvent("Deep_Link", new EventData { ["URL"] = address, ["First"] = first });
        manager.LogDesignEvent("DeepLink", address, first.ToString());
    }

    public void LogInstallReferrer(InstallReferrer.Result result)
    {
        var data = new EventData
        {
            ["URL"] = Limit(result.ReferrerUrl),
            ["ClickTime"] = result.ReferrerClickTime,
            ["InstallTime"] = result.AppInstallTime,
            ["InstantExperienceLaunched"] = result.InstantExperienceLaunched,
        };
        foreach (var (name, value) in result.ParameterMap)
            data[name] = Limit(value);
        // The Facebook entries are added only when their part is present, so otherwise their keys
        // are absent instead of empty.
        if (result.Facebook?.Source is { } source)
            (data["FB_data"], data["FB_nonce"]) = (Limit(source.Data), Limit(source.Nonce));
        if (result.Facebook?.Decoded is { } advert)
        {
            data["FB_AdId"] = advert.AdId;
            data["FB_AdObjectiveName"] = advert.AdObjectiveName;
            data["FB_AdGroupId"] = advert.AdGroupId;
            data["FB_AdGroupName"] = advert.AdGroupName;
            data["FB_CampaignId"] = advert.CampaignId;
            data["FB_CampaignName"] = advert.CampaignName;
            data["FB_CampaignGroupId"] = advert.CampaignGroupId;
            data["FB_CampaignGroupName"] = advert.CampaignGroupName;
            data["FB_AccountId"] = advert.AccountId;
        }
        manager.LogCustomEvent("InstallReferrer", data);
    }

    /// <summary>The survey pays whoever opens its last link with the right token, so no report may carry one.</summary>
    private static string WithoutToken(Uri uri)
    {
        if (!uri.Query.Contains(RewardToken, StringComparison.OrdinalIgnoreCase))
            return uri.AbsoluteUri;
        // The query starts with a question mark, which is cut off before splitting; the test above
        // ensures that there is one. From ?token=abc&x=1 only x=1 remains.
        var rest = uri.Query[1..].Split('&').Where(part => !part.StartsWith(RewardToken, StringComparison.OrdinalIgnoreCase));
        return new UriBuilder(uri) { Query = string.Join('&', rest) }.Uri.AbsoluteUri;
    }

    /// <summary>
    /// The number comes without its sign, which is taken from the first argument. Fractions are
    /// cut, not rounded: 119 seconds are 1.98 minutes and become 1minutes.
    /// </summary>
    private static string Words(double signed, double number, string unit) => FormattableString.Invariant($"{(signed < 0 ? "-" : "")}{Math.Truncate(number):0}{unit}");
}
