/*
 * Takes reports about adverts and passes the steps of an advert's life to the adverts object,
 * which the constructor makes with a reference back to this manager. The two counts and the
 * revenue sums lie in the save, under the keys declared here. Save is reached through Initialiser,
 * so these values can be read or written only once that is set.
 */
using Halvik.Utilities.Adverts;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;
using Status = Template.BaseTemplateGameManager.AdvertServedStatus;
using Unavailable = Template.BaseTemplateGameManager.AdvertUnavailableReason;

namespace Template;

/// <summary>What is reported of an advert, from the request to the reward.</summary>
public partial class TemplateAnalyticsManager
{
    /// <summary>
    /// Players' saves hold values under these names, so a changed name would no longer find what
    /// was stored. The revenue key is a prefix, completed by the name of the advert type.
    /// </summary>
    private const string VideoRewardCountKey = "Analytics_VideoReward_Count", InterstitialCountKey = "Analytics_Interstitial_Count",
        AdvertRevenueKey = "Analytics_AdvertRevenue_";

    public int MonetisationVideoRewardCount
    {
        get => Save.GetInt(VideoRewardCountKey);
        // Stores a whole total, not a step: to count one more, read the value, add one and write
        // it back.
        set => Save.SetInt(VideoRewardCountKey, value);
    }

    public int MonetisationInterstitialCount
    {
        get => Save.GetInt(InterstitialCountKey);
        set => Save.SetInt(InterstitialCountKey, value);
    }

    public void LogAdvertRequested(AdType type) => adverts.Requested(type);
    public void LogAdvertLoaded(AdType type) => adverts.Loaded(type);
    public void LogAdvertRequestFailed(AdType type, string message) => adverts.RequestFailed(type, message);
    /// <summary>
    /// Ends in the same call as LogAdvertRequestFailed, so calling both for one failure would hand
    /// it over twice.
    /// </summary>
    public void LogAdvertRequestFailedVerbose(AdType type, string message) => adverts.RequestFailed(type, message);
    public void LogAdvertStarted(AdType type, Reason reason, string placement = "") => adverts.Started(type, placement);

    public void LogAdvertServed(
        AdType type, Reason reason, Status status = Status.Default, Unavailable unavailableReason = Unavailable.None, string message = "", string placement = "") =>
        adverts.Served(type, reason, status, unavailableReason, message, placement);

    public void LogAdvertClicked(AdType type, string placement) => adverts.Clicked(type, placement);
    public void LogAdvertRewardGiven(AdType type, string reward, double amount, string placement) => adverts.RewardGiven(type, reward, amount, placement);

    /// <summary>A button for a video waited that many seconds until there was one.</summary>
    public void LogRewardedAdvertButtonDelay(string placement, double delay) => adverts.ButtonWaited(placement, delay);

    /// <summary>
    /// Skips the adverts object and puts the state into the event's name: true gives
    /// hv_ad_interstitial_blocker_shown.
    /// </summary>
    public void LogInterstitialBlocker(bool shown) => LogCustomEvent("hv_ad_interstitial_blocker_" + (shown ? "shown" : "closed"));

    /// <summary>What adverts of that kind have earned, by currency.</summary>
    public Dictionary<string, double> GetAdvertRevenue(AdvertType advertType) => Save.GetDictionary<string, double>(AdvertRevenueKey + advertType) ?? [];

    /// <summary>The largest of these sums; false while there is none.</summary>
    public bool GetPrimaryAdvertRevenue(AdvertType advertType, out string currency, out double value) => adverts.PrimaryRevenue(advertType, out currency, out value);

    /// <summary>
    /// Replaces the whole dictionary of that advert type. To add to one currency, start from
    /// GetAdvertRevenue and pass back all the entries, or the other currencies are lost.
    /// </summary>
    internal void SetAdvertRevenue(AdvertType advertType, Dictionary<string, double> revenue) => Save.SetDictionary(AdvertRevenueKey + advertType, revenue);
}
