using Engine;
using Game;

namespace Template;

/// <summary>What rewarded videos and the daily ladder change.</summary>
public abstract partial class IdleTemplateGameManager
{
    private readonly Dictionary<MetaDataStorageRewardedVideo.Type, MetaDataStorageRewardedVideo> rewardedVideoMap = [];
    private List<MetaDataStorageIdleDailyReward> dailyRewardList = [];
    private DailyLadder dailyLadder = null!;
    private ChestBuffs chestBuffs = null!;
    private int dayShown;

    /// <summary>It is another day than before. The ladder and the free spins are new.</summary>
    internal event Action? DayHasChanged;

    public MetaDataStorageRewardedVideo GetRewardedVideoData(MetaDataStorageRewardedVideo.Type adType) =>
        rewardedVideoMap.TryGetValue(adType, out var video) ? video : throw new InvalidOperationException("No Data for ad type " + adType);

    public virtual bool GetIsRewardedVideoOfferApplicable(MetaDataStorageRewardedVideo.Type powerUpType) => true;

    // ---- The daily ladder ----

    public virtual bool UsingDailyRewards => dailyRewardList.Count > 0;

    public virtual void SetDaily() => dailyLadder.Draw();
    public void SetupDailyRewardValues() => dailyLadder.Begin();
    public void ResetDailyRewards() => dailyLadder.Renew();
    public void RefreshDailyRewardValues() => dailyLadder.FillWorld();
    public bool HasDailyRewardValuesBeenSetUp() => dailyLadder.Count > 0;
    public int GetDailyRewardCount() => dailyLadder.Count;
    public int GetDailyDaySaved() => dailyLadder.Day;
    public MetaDataStorageIdleDailyReward GetDailyRewardAtIndex(int indx) => dailyLadder[indx];

    /// <summary>The slots count from 1.</summary>
    public double GetDailyRewardValueAtIndex(int indx) => dailyLadder.Value(indx);

    public MetaDataStorageIdleDailyReward? GetDailyRewardWithID(string id) => chestBuffs.Find(id);
    public int GetDailyVideosWatched() => dailyLadder.Watched;
    public void SetDailyVideosWatched(int value) => dailyLadder.Watched = value;

    public void CheckDailyNotification() => mainMenuPanel?.ShowDailyBadge();
    public void CheckDailyNotify() => CheckDailyNotification();

    public void LogDesignAnalytics(params string[] eventData) => AnalyticsManager.LogDesignEvent(eventData);

    // ---- Crates and what they boost ----

    public MetaDataStorageIdleDailyReward GetRandomChestReward(int indx) => chestBuffs.Draw(indx + 1);

    public string ChestBuff1 { get => chestBuffs.GetId(0); set => chestBuffs.SetId(0, value); }
    public string ChestBuff2 { get => chestBuffs.GetId(1); set => chestBuffs.SetId(1, value); }
    public int ChestBuff1StartEpoch { get => chestBuffs.GetStart(0); set => chestBuffs.SetStart(0, value); }
    public int ChestBuff2StartEpoch { get => chestBuffs.GetStart(1); set => chestBuffs.SetStart(1, value); }

    /// <summary>What was in a crate takes a free slot. Coins and gems leave theirs at the next start, and with the next day, too.</summary>
    public void BeginChestBuff(MetaDataStorageIdleDailyReward reward) => chestBuffs.Run(reward);

    public double GetDailyRewardMultiplier(IdleUpgrade idleUpgrade) => chestBuffs.Of(idleUpgrade) ?? 1;
    public double GetDailyRewardMultiplier(IdleModifier idleModifier) => chestBuffs.Of(idleModifier) ?? 1;
    public double GetDailyRewardMultiplier(string identifier) => chestBuffs.Of(identifier) ?? 1;
    public int GetDailyRewardOffset(IdleUpgrade idleUpgrade) => (int)(chestBuffs.Of(idleUpgrade) ?? 0);
    public double GetDailyRewardOffset(string identifier) => Math.Truncate(chestBuffs.Of(identifier) ?? 0);

    // ---- Set-up ----

    /// <summary>Of two records of a type the later one counts.</summary>
    private void SetupRewardedVideoData()
    {
        rewardedVideoMap.Clear();
        foreach (var video in MetaDataStorage.GetDataStorage<MetaDataStorageRewardedVideo>())
            rewardedVideoMap[video.type] = video;
    }

    private void SetupDailyRewards()
    {
        dailyRewardList = [.. MetaDataStorage.GetDataStorage<MetaDataStorageIdleDailyReward>()];
        dailyLadder = new DailyLadder(this, dailyRewardList);
        chestBuffs = new ChestBuffs(this, dailyRewardList);
        chestBuffs.TidyUp();
        dayShown = CurrentDay;
    }

    internal double SecondsUntilTomorrow => (Host.Clock.Local.Date.AddDays(1) - Host.Clock.Local).TotalSeconds;

    /// <summary>A step of the ladder is being watched. It is paid before a new day begins.</summary>
    internal bool HoldsDay { get; set; }

    /// <summary>A game may run through the night.</summary>
    internal void LookAtCalendar()
    {
        if (dayShown == CurrentDay || HoldsDay)
            return;
        dayShown = CurrentDay;
        chestBuffs.TidyUp();
        if (HasDailyRewardValuesBeenSetUp())
            ResetDailyRewards();
        DayHasChanged?.Invoke();
    }

    /// <summary>Whoever is inside already walks faster, too, and slower again when the boost ends.</summary>
    private void RenewWalkingSpeeds()
    {
        var multiplier = (float)GetHardCurrencyMultiplier("walkspeed");
        foreach (var character in Character.charactersRoot.Object.GetAllBelow<Character>())
        {
            if (character.TargetQueue.Live?.Building.Live is not Entrance)
                character.AgentSpeedMultiplier = multiplier;
        }
    }
}
