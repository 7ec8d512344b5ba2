namespace Template;

/// <summary>What rewarded videos and the daily ladder change.</summary>
public abstract partial class IdleTemplateGameManager
{
    private readonly Dictionary<MetaDataStorageRewardedVideo.Type, MetaDataStorageRewardedVideo> rewardedVideoMap = [];

    public MetaDataStorageRewardedVideo GetRewardedVideoData(MetaDataStorageRewardedVideo.Type adType) =>
        rewardedVideoMap.TryGetValue(adType, out var video) ? video : throw new InvalidOperationException("No Data for ad type " + adType);

    public virtual bool GetIsRewardedVideoOfferApplicable(MetaDataStorageRewardedVideo.Type powerUpType) => true;

    // Nobody can win a daily reward yet, so none runs.
    public double GetDailyRewardMultiplier(IdleUpgrade idleUpgrade) => 1;
    public double GetDailyRewardMultiplier(IdleModifier idleModifier) => 1;
    public double GetDailyRewardMultiplier(string identifier) => 1;
    public int GetDailyRewardOffset(IdleUpgrade idleUpgrade) => 0;
    public double GetDailyRewardOffset(string identifier) => 0;

    /// <summary>Of two records of a type the later one counts.</summary>
    private void SetupRewardedVideoData()
    {
        rewardedVideoMap.Clear();
        foreach (var video in MetaDataStorage.GetDataStorage<MetaDataStorageRewardedVideo>())
            rewardedVideoMap[video.type] = video;
    }

    private void SetupDailyRewards()
    {
    }
}
