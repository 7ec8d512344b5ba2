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

    public int CampaignTimeRemaining => Math.Max(Numbers.ToInt(CampaignEndTime - RealEpochSeconds), 0);

    /// <summary>Hours left, a begun one counting in full.</summary>
    public int CampaignCount => (int)Math.Min((CampaignTimeRemaining + CampaignDuration - 1L) / CampaignDuration, MaximumCampaignCount);
}
