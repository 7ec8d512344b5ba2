using SpinType = Template.MetaDataStorageIdleSpin.Type;

namespace Template;

/// <summary>The lucky wheel's free spins, and the videos for more.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string SpinDayKey = "IdleGameManager_SpinDay", DailySpinCountKey = "IdleGameManager_DailySpinCount";
    private const string DeferredSpinKey = "IdleGameManager_DeferredSpin", DeferredSpinAmountKey = "IdleGameManager_DeferredSpinAmount";

    private List<MetaDataStorageIdleSpin>? spinList;

    /// <summary>The wheel's segments, clockwise.</summary>
    public List<MetaDataStorageIdleSpin> SpinList => spinList ??= [.. MetaDataStorage.GetDataStorage<MetaDataStorageIdleSpin>()];

    /// <summary>The day that the free spins belong to.</summary>
    public int SpinDay
    {
        get => SaveGameManager.GetInt(SpinDayKey, FirstLaunchDay);
        set => SaveGameManager.SetInt(SpinDayKey, value);
    }

    /// <summary>Free spins that are left today. Who owns no adverts needs none.</summary>
    public int DailySpinCount
    {
        get
        {
            if (NoAdsMode)
                return 0;
            if (SpinDay != CurrentDay)
            {
                SpinDay = CurrentDay;
                DailySpinCount = Globals.spinsPerDay;
            }
            return SaveGameManager.GetInt(DailySpinCountKey, Globals.spinsPerDay);
        }
        set => SaveGameManager.SetInt(DailySpinCountKey, value);
    }

    public void SpinAdvert(Action? onComplete, Action? onFailed, bool multiplier)
    {
        if (!ShowVideoReward(AdvertServedReason.Spin, onComplete, onFailed, _ => onFailed?.Invoke(), multiplier ? SpinMultiplierPlacement : SpinPlacement))
            onFailed?.Invoke();
    }

    /// <summary>
    /// Free spins, recruits or a boost that the wheel has drawn and not paid yet. Like coins and gems they lie in the save meanwhile,
    /// and the next start pays what is left here.
    /// </summary>
    internal void DeferSpin(SpinType type, int amount)
    {
        SaveGameManager.SetInt(DeferredSpinKey, (int)type);
        SaveGameManager.SetInt(DeferredSpinAmountKey, amount);
    }

    internal void PayDeferredSpin()
    {
        var (type, amount) = ((SpinType)SaveGameManager.GetInt(DeferredSpinKey), SaveGameManager.GetInt(DeferredSpinAmountKey));
        if (amount <= 0)
            return;
        using var hold = SaveGameManager.HoldWrites();
        SaveGameManager.SetInt(DeferredSpinAmountKey, 0);
        switch (type)
        {
            case SpinType.FreeSpin: DailySpinCount += amount; break;
            case SpinType.RecruitsCargo: ForcePowerUp(MetaDataStorageRewardedVideo.Type.RecruitsCargo, amount); break;
            case SpinType.ActivitySpeedup: ForcePowerUp(MetaDataStorageRewardedVideo.Type.ActivitySpeedup, amount); break;
            case SpinType.ExpressCheckIn: ForcePowerUp(MetaDataStorageRewardedVideo.Type.ExpressCheckIn, amount); break;
            case SpinType.DeploymentSpeedup: ForcePowerUp(MetaDataStorageRewardedVideo.Type.DeploymentSpeedup, amount); break;
        }
        SaveGameManager.Autosave();
    }
}
