using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>Videos that the player watches for a reward. Who owns "no adverts" gets each reward without its video, a frame later.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string OfflineEarningsPlacement = "offline_earnings";
    public const string CampaignPlacement = "ad_campaign";
    public const string SpinPlacement = "spin_more_spins";
    public const string SpinMultiplierPlacement = "spin_multiplier";

    public bool OfflineEarningsAdvertAvailable => CanShowVideoReward(OfflineEarningsPlacement);
    public bool CampaignAdvertAvailable => CanShowVideoReward(CampaignPlacement);
    public bool SpinAdvertAvailable => CanShowVideoReward(SpinPlacement);
    public bool SpinMultiplierAdvertAvailable => CanShowVideoReward(SpinMultiplierPlacement);

    /// <summary>Seconds since 1970 at which the last one ended that was offered by chance.</summary>
    public double OpportunityShownTime { get; private set; }

    public override bool CanShowVideoReward(string placement) =>
        NoAdsMode || CanShowAdvert(AdType.VideoReward) && !IsAdvertCapped(AdType.VideoReward, placement, null);

    public override bool ShowVideoReward(AdvertServedReason reason, Action? onComplete, Action? onCancelled = null, Action<string>? onFailed = null, string placement = "")
    {
        if (!NoAdsMode)
            return base.ShowVideoReward(reason, onComplete, onCancelled, onFailed, placement);
        // A reward in place of its video counts like one.
        Run(DelayedRunAction(AdWatchComplete + onComplete));
        return true;
    }

    public bool ShowOpportunityAdvert(Action? completeAction, Action? cancelledAction, Action<string>? failedAction, string placement)
    {
        return ShowVideoReward(AdvertServedReason.Opportunity, () => End(completeAction), () => End(cancelledAction), failedAction, placement);

        void End(Action? then)
        {
            OpportunityShownTime = RealEpochSeconds;
            then?.Invoke();
        }
    }

    // A button that waits for its video is counted from the moment it was offered.
    public void RegisterOfflineEarningsAdvertButton() => RegisterVideoRewardButton(OfflineEarningsPlacement);
    public void RegisterCampaignAdvertButton() => RegisterVideoRewardButton(CampaignPlacement);
    public void RegisterSpinAdvertButton() => RegisterVideoRewardButton(SpinPlacement);

    protected override bool AllowRequestAdvert(AdType type) => type != AdType.Banner || SupportsBanners;

    protected override void OnAdvertManagerAdvertAvailable(AdType type, bool available) =>
        base.OnAdvertManagerAdvertAvailable(type, available || type == AdType.VideoReward && NoAdsMode);

    private void TellPlacements(bool available)
    {
        Tell(OfflineEarningsPlacement, now => OfflineEarningsAvailabilityHasChanged?.Invoke(now));
        Tell(CampaignPlacement, now => CampaignAvailabilityHasChanged?.Invoke(now));
        Tell(SpinPlacement, now => SpinAvailabilityHasChanged?.Invoke(now));
        Tell(SpinMultiplierPlacement, now => SpinMultiplierAvailabilityHasChanged?.Invoke(now));

        void Tell(string placement, Action<bool> raise)
        {
            if (!available || !IsAdvertCapped(AdType.VideoReward, placement, () => TellLater(raise)))
                raise(available);
        }

        // The pause between two videos is over; by now another button may have used up the only one.
        void TellLater(Action<bool> raise)
        {
            if (HasAdvert(AdType.VideoReward))
                raise(true);
        }
    }

    private static System.Collections.IEnumerator DelayedRunAction(Action? action)
    {
        yield return null;
        action?.Invoke();
    }
}
