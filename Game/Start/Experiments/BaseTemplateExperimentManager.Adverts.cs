/*
 * Holds the experiment variables that govern adverts: switches, waiting times and patterns of
 * player segments. Initialise calls CreateVariables with the configured defaults, and each Create
 * call registers a variable under its short id before the property receives it. From then on
 * SetExperimentVariant can change the value by that id, while readers keep the same variable
 * object and see its new Value.
 */
namespace Template;

/// <summary>How many adverts a player sees, and which groups of players see none.</summary>
public abstract partial class BaseTemplateExperimentManager
{
    /// <summary>
    /// These properties are null until CreateVariables has run, so nothing may read them before
    /// Initialise.
    /// </summary>
    public IVariable<bool> AdvertsDisabled { get; set; } = null!;
    public IVariable<bool> BannersEnabled { get; set; } = null!;
    public IVariable<bool> InterstitialsEnabled { get; set; } = null!;
    public IVariable<bool> RewardedVideosEnabled { get; set; } = null!;
    public IVariable<bool> BypassRewardedVideos { get; set; } = null!;

    /// <summary>Seconds between two interstitials, and from the start to the first one.</summary>
    public IVariable<double> AdvertInterval { get; set; } = null!;
    public IVariable<double> AdvertBlockTime { get; set; } = null!;
    public IVariable<double> FirstSessionAdvertBlockTime { get; set; } = null!;

    public IVariable<string?> InterstitalsDisabledSegment { get; set; } = null!;
    public IVariable<string?> BannersDisabledSegment { get; set; } = null!;
    public IVariable<string?> RewardedVideoDisabledSegment { get; set; } = null!;
    public IVariable<string?> RewardedVideoBypassedSegment { get; set; } = null!;

    /// <summary>Whoever adds variables of their own calls this first.</summary>
    protected virtual void CreateVariables(TemplateExperimentDefaults defaults)
    {
        // Experiments address a variable by this id, so after a rename, variants sent under the
        // old id are ignored. An id may have 12 characters at most, and "rvs_bypassed" uses them
        // all.
        AdvertsDisabled = CreateBooleanVariable("ads_disab", defaults.advertsDisabled, true);
        BannersEnabled = CreateBooleanVariable("bann_enab", defaults.bannersEnabled, true);
        InterstitialsEnabled = CreateBooleanVariable("inter_enab", defaults.interstitialsEnabled, true);
        RewardedVideosEnabled = CreateBooleanVariable("rvs_enab", defaults.rewardedVideosEnabled, true);
        BypassRewardedVideos = CreateBooleanVariable("rvs_bypassed", defaults.bypassRewardedVideos, true);
        AdvertInterval = CreateDoubleVariable("ad_interval", defaults.advertInterval, true);
        AdvertBlockTime = CreateDoubleVariable("ad_blktme", defaults.advertBlockTime, true);
        FirstSessionAdvertBlockTime = CreateDoubleVariable("ad_blktme_1", defaults.firstSessionAdvertBlockTime, true);
        var segments = defaults.segmentDefaults;
        // The segment defaults are null unless configured, and a null pattern fits no segment, so
        // at first these four single out nobody.
        InterstitalsDisabledSegment = CreateWildcardVariable("no_inter_seg", segments.interstitialsDisabledSegment, true);
        BannersDisabledSegment = CreateWildcardVariable("no_bann_seg", segments.bannersDisabledSegment, true);
        RewardedVideoDisabledSegment = CreateWildcardVariable("no_rvs_seg", segments.rewardedVideosDisabledSegment, true);
        RewardedVideoBypassedSegment = CreateWildcardVariable("byp_rvs_seg", segments.rewardedVideosBypassedSegment, true);
    }
}
