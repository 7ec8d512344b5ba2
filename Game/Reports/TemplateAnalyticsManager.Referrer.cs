/*
 * Gathers what is known of an install's origin into a single InstallReferrer event: the fixed
 * fields, then the link's own parameters, then the Facebook details as far as there are some.
 */
using Halvik;
using Halvik.Analytics;

namespace Template;

public partial class TemplateAnalyticsManager
{
    /// <summary>Which link led the player to the game. In full only once; later starts repeat the plain part.</summary>
    public void LogInstallReferrer(InstallReferrer.Result result)
    {
        var data = new EventData
        {
            ["URL"] = result.ReferrerUrl,
            ["ClickTime"] = result.ReferrerClickTime,
            ["InstallTime"] = result.AppInstallTime,
            ["InstantExperienceLaunched"] = result.InstantExperienceLaunched,
        };
        // Entries are set by name and the later one wins, so the order of these steps decides
        // which value is sent when a name occurs twice.
        foreach (var (name, value) in result.ParameterMap)
            data[name] = value;
        // Data and nonce are sent together or not at all.
        if (result.Facebook?.Source is { } source)
            (data["FB_data"], data["FB_nonce"]) = (source.Data, source.Nonce);
        // Tested apart from Source, so the event can carry the raw data without the decoded
        // fields, or the reverse.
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
        LogCustomEvent("InstallReferrer", data);
    }
}
