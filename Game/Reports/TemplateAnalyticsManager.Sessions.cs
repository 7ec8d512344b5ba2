namespace Template;

/// <summary>How long and how often somebody plays. All of it lies in the save.</summary>
public partial class TemplateAnalyticsManager
{
    private const string FirstLaunchKey = "Analytics_First_Launch", SessionCountKey = "Analytics_Session_Count",
        SessionStartTimeKey = "SessionStartTime", SessionEndTimeKey = "SessionEndTime", SessionTotalDurationKey = "SessionTotalDuration",
        TotalPlayDurationKey = "Analytics_TotalPlayDuration", TotalOnlineSecondsKey = "Analytics_TotalOnlineSeconds",
        MonetisationSessionCountKey = "Analytics_Monetisation_Session_Count", AchievementCountKey = "Analytics_Achievement_Count",
        LevelTypeCountKey = "Analytics_LevelTypeCount", UpgradeSecondsKey = "Analytics_UpgradeSeconds_", CurrentChapterKey = "Analytics_CurrentChapter";

    /// <summary>How many sessions there were, this one included.</summary>
    public int SessionCount
    {
        get => Save.GetInt(SessionCountKey);
        set => Save.SetInt(SessionCountKey, value);
    }

    public bool FirstSession => SessionCount == 1;

    public int SecondsSinceFirstLaunch => EpochSeconds - Save.GetInt(FirstLaunchKey);
    public int DaysSinceFirstLaunch => SecondsSinceFirstLaunch / PlaySessions.SecondsPerDay;

    /// <summary>When the game last came to the front. Like all times here, in seconds since 1970 by the wall clock.</summary>
    public double SessionStartTime
    {
        get => Save.GetDouble(SessionStartTimeKey, RealEpochSeconds);
        set => Save.SetDouble(SessionStartTimeKey, value);
    }

    /// <summary>When it was last known to be played.</summary>
    public double SessionEndTime
    {
        get => Save.GetDouble(SessionEndTimeKey, RealEpochSeconds);
        set => Save.SetDouble(SessionEndTimeKey, value);
    }

    public double TotalPlayDuration
    {
        get => Save.GetDouble(TotalPlayDurationKey);
        set => Save.SetDouble(TotalPlayDurationKey, value);
    }

    /// <summary>Up to this moment, so it grows while somebody plays.</summary>
    public double TotalOnlineSeconds
    {
        get => sessions.OnlineSeconds;
        set => SavedOnlineSeconds = sessions.OnlineBefore = value;
    }

    public int MonetisationSessionCount
    {
        get => Save.GetInt(MonetisationSessionCountKey);
        set => Save.SetInt(MonetisationSessionCountKey, value);
    }

    public double SessionTotalDuration
    {
        get => Save.GetDouble(SessionTotalDurationKey);
        set => Save.SetDouble(SessionTotalDurationKey, value);
    }

    public int MonetisationAchievementsClaimedCount
    {
        get => Save.GetInt(AchievementCountKey);
        set => Save.SetInt(AchievementCountKey, value);
    }

    public string CurrentChapter
    {
        get => Save.GetString(CurrentChapterKey);
        set => Save.SetString(CurrentChapterKey, value);
    }

    public Dictionary<string, int> LevelTypeCountMap
    {
        get => Save.GetDictionary<string, int>(LevelTypeCountKey) ?? [];
        set => Save.SetDictionary(LevelTypeCountKey, value);
    }

    internal double SavedOnlineSeconds
    {
        get => Save.GetDouble(TotalOnlineSecondsKey);
        set => Save.SetDouble(TotalOnlineSecondsKey, value);
    }

    internal bool HasLaunched => Save.HasKey(FirstLaunchKey);

    public double GetUpgradeSeconds(UpgradeType upgradeType) => Save.GetDouble(UpgradeSecondsKey + upgradeType);
    public void SetUpgradeSeconds(UpgradeType upgradeType, double value) => Save.SetDouble(UpgradeSecondsKey + upgradeType, value);

    public void LogFirstLaunch() => sessions.LogFirstLaunch();
    public void LogSession(int session, double timeAway, double previousLength) => sessions.LogSession(session, timeAway, previousLength);
    public void LogMonetisationSession(int session, double previousLength) => sessions.LogAverage(previousLength);

    /// <summary>An achievement's reward was taken.</summary>
    public void LogAchievementClaimed() => sessions.CountAchievement();

    public void LogLevelComplete(string levelType) => sessions.CountLevel(levelType);
    public void LogUpgradeInterval(UpgradeType upgradeType, Enum currencyType) => sessions.LogUpgradeInterval(upgradeType, currencyType);

    internal void KeepFirstLaunch()
    {
        Save.SetInt(FirstLaunchKey, EpochSeconds);
        // A crash in the first minute must not make the next start the first one again.
        Save.Save();
    }
}
