using Engine;

namespace Template;

/// <summary>The pay for time away, and the adverts that lengthen it.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const int CampaignDuration = 3600;
    public const int MaximumCampaignCount = 4;
    public const int CampaignBonusAward = 0;
    public const int CampaignBonusAwardLockout = 86400;

    private const string CampaignEndTimeKey = "IdleGameManager_CampaignEndTime";
    private const string CampaignOfflineTimeKey = "IdleGameManager_CampaignOfflineTime";

    public double GetOfflineReward(int duration) => offlinePay.For(duration);
    public double GetOfflineRewardWithoutDaily(int duration) => offlinePay.For(duration, withDaily: false);
    public double MaximumOfflineReward => GetOfflineReward(Globals.maximumOfflineTime);
    public double MaximumManagedOfflineReward => GetOfflineReward(Globals.maximumManagedOfflineTime);

    /// <summary>What the time since the last departure is worth. False when there was none.</summary>
    public bool GetManagedOfflineReward(out double reward)
    {
        var duration = Math.Min(timeAway.SinceDeparture, MaximumOfflineTime);
        reward = duration >= 1 ? GetOfflineReward(duration) : 0;
        return duration > 0;
    }

    public int MaximumCampaignOfflineTime => MaximumOfflineTime + CampaignOfflineTime;
    public int TotalMaximumOfflineTime => Globals.maximumManagedOfflineTime + MaximumCampaignCount * CampaignDuration;
    public double OfflineAdvertMultiplier => Globals.offlineAdvertMultiplier;

    public virtual DeferredCurrencyChange UpdateOfflineEarnings(int duration) => new(this, GetOfflineReward(duration));

    // ---- Adverts that lengthen the paid time ----

    public double CampaignEndTime
    {
        get => SaveGameManager.GetDouble(CampaignEndTimeKey);
        set => SaveGameManager.SetDouble(CampaignEndTimeKey, value);
    }

    /// <summary>Seconds that an absence is paid beyond the usual.</summary>
    public int CampaignOfflineTime
    {
        get => SaveGameManager.GetInt(CampaignOfflineTimeKey);
        set => SaveGameManager.SetInt(CampaignOfflineTimeKey, value);
    }

    public double MaximumCampaignEndTime => RealEpochSeconds + MaximumCampaignCount * CampaignDuration;

    public int CampaignTimeRemaining => Math.Max(Numbers.ToInt(CampaignEndTime - RealEpochSeconds), 0);

    /// <summary>Hours left, a begun one counting in full.</summary>
    public int CampaignCount => (int)Math.Min((CampaignTimeRemaining + CampaignDuration - 1L) / CampaignDuration, MaximumCampaignCount);

    /// <summary>Another reward for a full campaign. This game gives none.</summary>
    public bool CampaignBonusAvailable => false;

    /// <summary>One more paid hour for a video, four at most.</summary>
    public void CampaignAdvert(Action<bool>? onComplete)
    {
        if (!ShowVideoReward(AdvertServedReason.Campaign, Extend, () => onComplete?.Invoke(false), _ => onComplete?.Invoke(false), CampaignPlacement))
            onComplete?.Invoke(false);

        void Extend()
        {
            CampaignEndTime = Math.Min(Math.Max(RealEpochSeconds, CampaignEndTime) + CampaignDuration, MaximumCampaignEndTime);
            SaveGameManager.Autosave();
            onComplete?.Invoke(true);
        }
    }

    /// <summary>Multiplies the pay for time away by a video. The action gets what there is to collect, however the video ends.</summary>
    public void OfflineRewardAdvert(DeferredCurrencyChange reward, Action<bool, DeferredCurrencyChange> onComplete)
    {
        if (!ShowVideoReward(AdvertServedReason.Offline, Multiply, () => onComplete(false, reward), _ => onComplete(false, reward), OfflineEarningsPlacement))
            onComplete(false, reward);

        void Multiply()
        {
            var bonus = new DeferredCurrencyChange(reward, reward.Amount * (OfflineAdvertMultiplier - 1));
            LogCurrencySource(TemplateAnalyticsManager.ResourceItemType.Offline, "bonus", bonus.Amount);
            SaveGameManager.Autosave();
            onComplete(true, bonus);
        }
    }

    /// <summary>The welcome is over, and the player sees the base.</summary>
    public virtual void OfflineRewardsClaimed(int timeOffline)
    {
    }
}
