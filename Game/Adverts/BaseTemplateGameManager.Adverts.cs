/*
 * Answers which adverts are allowed by joining purchases from IapManager, switches from
 * ExperimentManager and the player's segment from TemplateInitialiser. The flags are worked out at
 * each read, and overriding a virtual mode also changes the flags built on it.
 */
namespace Template;

/// <summary>Which adverts this player may see.</summary>
public abstract partial class BaseTemplateGameManager
{
    public virtual bool AdvertsSupported => AdvertManager.Available;
    public bool AdvertsDisabled => ExperimentManager.AdvertsDisabled.Value;

    /// <summary>
    /// The segment is compared last, only if neither the mode nor the switch has ruled banners out.
    /// </summary>
    public bool BannersEnabled =>
        !NoBannersMode && ExperimentManager.BannersEnabled.Value && !ExperimentManager.BannersDisabledSegment.Compare(TemplateInitialiser.Segment);

    public bool InterstitialsEnabled =>
        !NoInterstitialsMode && ExperimentManager.InterstitialsEnabled.Value && !ExperimentManager.InterstitalsDisabledSegment.Compare(TemplateInitialiser.Segment);

    /// <summary>
    /// No purchase is asked here, so one that ends banners or interstitials leaves rewarded videos
    /// on.
    /// </summary>
    public bool RewardedVideosEnabled =>
        ExperimentManager.RewardedVideosEnabled.Value && !ExperimentManager.RewardedVideoDisabledSegment.Compare(TemplateInitialiser.Segment);

    public virtual bool NoAdsMode => IapManager.NoAdsPurchased;
    public virtual bool CustomiseAllMode => IapManager.CustomisePurchased;
    public virtual bool NoInterstitialsMode => IapManager.NoInterstitialsMode;
    public virtual bool NoBannersMode => IapManager.NoBannersMode;

    public bool InitialiseAdvertManager(Action? onComplete, Action? onFailed) => AdvertManager.Activate(onComplete, onFailed);
}
