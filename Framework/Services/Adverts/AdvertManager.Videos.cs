using Halvik.Json;

namespace Halvik.Utilities.Adverts;

/// <summary>Counts the rewarded videos of each hour, for a week.</summary>
public abstract partial class AdvertManager
{
    public const string TrackingWindowListKey = "AdvertManager_TrackingWindowList";
    public const string RewardedVideoCompleteKey = "AdvertManager_RewardedVideoComplete";

    private const int HoursInDay = 24, HoursInWeek = 168, SecondsInHour = 3600;

    private List<TrackingWindow>? trackingWindowList;

    /// <summary>One hour, and how many videos were watched to their end in it.</summary>
    public class TrackingWindow
    {
        /// <summary>Whole hours since 1970.</summary>
        public int EpochHour;
        public int RewardedCount;
    }

    public int EpochHour => GetEpochHour(RealEpochSeconds);

    public double VideoRewardCompleteTime
    {
        get => SaveGameManager.GetDouble(RewardedVideoCompleteKey);
        set => SaveGameManager.SetDouble(RewardedVideoCompleteKey, value);
    }

    public double TimeSinceVideoRewardComplete => RealEpochSeconds - VideoRewardCompleteTime;

    /// <summary>The newest first. A list that can't be read begins anew: it must not cost anybody the reward of a video.</summary>
    public List<TrackingWindow> TrackingWindowList => trackingWindowList ??=
        JsonDotNetHelper.DeserialiseObject<List<TrackingWindow>>(SaveGameManager.GetString(TrackingWindowListKey, "[]")) is { } stored && !stored.Contains(null!) ? stored : [];

    public TrackingWindow CurrentTrackingWindow
    {
        get
        {
            if (TrackingWindowList is [var newest, ..] && newest.EpochHour == EpochHour)
                return newest;
            var window = new TrackingWindow { EpochHour = EpochHour };
            TrackingWindowList.Insert(0, window);
            return window;
        }
    }

    /// <summary>The videos watched, by whole days ago. A day without any is missing.</summary>
    public Dictionary<int, int> DailyVideoRewardCount
    {
        get
        {
            var counts = new Dictionary<int, int>();
            foreach (var window in TrackingWindowList)
            {
                var daysAgo = (EpochHour - window.EpochHour) / HoursInDay;
                counts[daysAgo] = counts.GetValueOrDefault(daysAgo) + window.RewardedCount;
            }
            return counts;
        }
    }

    public static int GetEpochHour(double epochSeconds) => (int)(epochSeconds / SecondsInHour);

    /// <summary>The videos watched between two times, the hours of both included.</summary>
    public int GetVideoRewardCount(double startTime, double endTime) => TrackingWindowList
        .Where(window => window.EpochHour >= GetEpochHour(startTime) && window.EpochHour <= GetEpochHour(endTime))
        .Sum(window => window.RewardedCount);

    public void StoreTrackingWindowList()
    {
        var expired = TrackingWindowList.FindIndex(window => window.EpochHour <= EpochHour - HoursInWeek);
        if (expired >= 0)
            TrackingWindowList.RemoveRange(expired, TrackingWindowList.Count - expired);
        SaveGameManager.SetString(TrackingWindowListKey, JsonDotNetHelper.SerialiseObject(TrackingWindowList));
    }

    public void TrackDebugAdvert(AdType type)
    {
        if (type != AdType.VideoReward)
            return;
        CurrentTrackingWindow.RewardedCount++;
        StoreTrackingWindowList();
    }

    private void CountVideoReward()
    {
        TrackDebugAdvert(AdType.VideoReward);
        VideoRewardCompleteTime = RealEpochSeconds;
    }
}
