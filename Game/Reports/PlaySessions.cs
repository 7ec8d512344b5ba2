using Engine;
using Halvik.Analytics;
using Halvik.Helper;

namespace Template;

/// <summary>
/// Counts sessions, time played and milestones. A stretch of play reaches from one resume to the next pause; a pause of more than
/// the time-out ends the session.
/// </summary>
internal sealed class PlaySessions(TemplateAnalyticsManager manager)
{
    public const int SecondsPerDay = 86400;

    private const int MaximumSessionLogCount = 250, MonetisationSessionLogCount = 10;

    // The average is told as the largest of these that lies below it.
    private static readonly int[] averages = [3600, 1800, 600, 300, 180, 120, 90, 60, 45, 30, 15, 0];
    private static readonly int[] achievementMilestones = [1, 2, 5, 10, 15, 20, 50, 100, 200];
    private static readonly int[] levelMilestones = [1, 5, 10, 20, 50, 100];
    private static readonly TotalPlayTime[] playMilestones = Enum.GetValues<TotalPlayTime>();

    private double pausedAt, playedBefore;

    /// <summary>Small games played in this session.</summary>
    public int Games { get; set; }

    /// <summary>What was counted up to the last resume. The time since then comes on top, however often it is written down.</summary>
    public double OnlineBefore { get; set; }

    public double OnlineSeconds => OnlineBefore + Stretch;

    private double Stretch => Math.Max(0, manager.RealEpochSeconds - manager.SessionStartTime);

    /// <summary>The game has started.</summary>
    public void Begin()
    {
        if (!manager.HasLaunched)
        {
            LogFirstLaunch();
            manager.KeepFirstLaunch();
        }
        manager.SessionCount++;
        LogSession(manager.SessionCount, manager.RealEpochSeconds - manager.SessionEndTime, manager.SessionEndTime - manager.SessionStartTime);
        BeginStretch();
        // The first activation counts as a return. After a restart in a long game it would tell of an absence that never was.
        pausedAt = Host.Clock.Real;
    }

    /// <summary>Time that was spent paused never counts.</summary>
    public void BeginStretch()
    {
        manager.SessionStartTime = manager.RealEpochSeconds;
        (playedBefore, OnlineBefore) = (manager.TotalPlayDuration, manager.SavedOnlineSeconds);
    }

    public void Pause()
    {
        pausedAt = Host.Clock.Real;
        Stamp();
    }

    /// <summary>True when the player was away for so long that a new session begins.</summary>
    public bool Resume()
    {
        var away = Host.Clock.Real - pausedAt;
        var isNew = away > manager.SessionTimeout;
        if (isNew)
        {
            manager.SessionCount++;
            Games = 0;
            LogSession(manager.SessionCount, away, manager.SessionEndTime - manager.SessionStartTime);
        }
        BeginStretch();
        return isNew;
    }

    /// <summary>
    /// Writes down how long this stretch has lasted. With every save, since a killed game hears of no pause, and its last stretch
    /// would count as absence.
    /// </summary>
    public void Stamp()
    {
        manager.SessionEndTime = manager.RealEpochSeconds;
        manager.SavedOnlineSeconds = OnlineSeconds;
        var previous = manager.TotalPlayDuration;
        // Never less than before: a clock that was put back would reach a milestone twice.
        var total = manager.TotalPlayDuration = Math.Max(previous, playedBefore + Stretch);
        foreach (var milestone in playMilestones)
        {
            if (previous < (int)milestone && (int)milestone <= total)
                manager.LogTotalPlayTime(milestone);
        }
    }

    public void LogFirstLaunch()
    {
        var data = new EventData();
        foreach (var (name, value) in DeviceHelper.Data)
            data[name] = value;
        manager.LogCustomEvent("First_Launch", data);
    }

    public void LogSession(int session, double timeAway, double previousLength)
    {
        if (session < MaximumSessionLogCount)
            manager.LogDesignEvent(TemplateAnalyticsManager.Single(timeAway), "Session", TemplateAnalyticsManager.Text(session));
        manager.LogMonetisationSession(session, previousLength);
    }

    /// <summary>How long somebody usually plays, told once, at the tenth session. Its length joins the sum only afterwards.</summary>
    public void LogAverage(double previousLength)
    {
        if (!(previousLength > 1))
            return;
        var count = ++manager.MonetisationSessionCount;
        if (count == MonetisationSessionLogCount)
        {
            var average = (float)(manager.SessionTotalDuration / count);
            manager.LogMonetisationEvent("avgsession_" + TemplateAnalyticsManager.Text(Array.Find(averages, length => length < average)));
        }
        manager.SessionTotalDuration += previousLength;
    }

    public void CountAchievement()
    {
        var count = ++manager.MonetisationAchievementsClaimedCount;
        if (achievementMilestones.Contains(count))
            manager.LogMonetisationEvent("achievement_x" + TemplateAnalyticsManager.Text(count));
    }

    public void CountLevel(string levelType)
    {
        var counts = manager.LevelTypeCountMap;
        var count = counts[levelType] = counts.GetValueOrDefault(levelType) + 1;
        manager.LevelTypeCountMap = counts;
        if (levelMilestones.Contains(count))
            manager.LogMonetisationEvent($"level_{levelType}_x{TemplateAnalyticsManager.Text(count)}");
    }

    public void LogUpgradeInterval(TemplateAnalyticsManager.UpgradeType upgradeType, Enum currencyType)
    {
        manager.LogDesignEvent(TemplateAnalyticsManager.Single(OnlineSeconds - manager.GetUpgradeSeconds(upgradeType)), "UpgradeInterval", currencyType.ToString());
        manager.SetUpgradeSeconds(upgradeType, OnlineSeconds);
    }
}
