namespace Template;

/// <summary>The lucky wheel's free spins, and the videos for more.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string SpinDayKey = "IdleGameManager_SpinDay", DailySpinCountKey = "IdleGameManager_DailySpinCount";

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
}
