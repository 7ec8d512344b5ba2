/*
 * Turns the time between a pause and a return into pay, and counts days and sessions. OnPause
 * sends a pause to Offline, which marks the departure in timeAway and schedules a notification,
 * and a return to Online, which takes the seconds away from timeAway, limits them and pays for
 * them. IsPlaying, read from timeAway, keeps a repeated pause from marking a second departure.
 * CampaignOfflineTime lengthens the paid time, so Online has to read it before OnPause sets it
 * anew.
 */
using System.Globalization;
using Engine;
using Halvik;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>Days, sessions, and the time without the player.</summary>
public abstract partial class IdleTemplateGameManager
{
    public const string FirstBootKey = "FirstBootKey";
    public const string OfflineNotificationChannel = "offline";
    public const string SpinNotificationChannel = "spin";
    public const int MinimumOfflineNotificationTime = 14400;

    private const string FirstLaunchDayKey = "IdleGameManager_FirstLaunchDay";
    private const string SessionDayKey = "IdleGameManager_SessionDay";
    private const string DailySessionCountKey = "IdleGameManager_DailySessionCount";
    private const string DailyLaunchTimeKey = "IdleGameManager_DailyLaunchTime";
    private const string HasBeenOfflineKey = "IdleGameManager_HasBeenOffline";
    private const int SecondsPerDay = 86400;

    /// <summary>
    /// Has to be set before a clock property or IsPlaying is used: null! only quiets the compiler,
    /// and an earlier read throws.
    /// </summary>
    private TimeAway timeAway = null!;

    // ---- Clocks ----

    /// <summary>When the player left, in seconds since 1970.</summary>
    public double OfflineTime
    {
        get => timeAway.Wall;
        set => timeAway.Wall = value;
    }

    /// <summary>The same on the clock that nobody can change.</summary>
    public double OfflineUptime
    {
        get => timeAway.Steady;
        set => timeAway.Steady = value;
    }

    public double OnlineTime { get; set; }
    public double OnlineUptime { get; set; }
    public double Uptime => SteadyTime.Now;

    public int MaximumOfflineTime => HasManager ? Globals.maximumManagedOfflineTime : Globals.maximumOfflineTime;
    public int MaximumManagedOfflineTime => Globals.maximumManagedOfflineTime;

    /// <summary>The player plays, and time away is not counted: false until the start has ended, and while paused.</summary>
    protected bool IsPlaying => timeAway.IsPlaying;

    // ---- Days, by the local calendar ----

    public int CurrentDay => (int)((Host.Clock.Local - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond / SecondsPerDay);
    public int DaysPlayed => CurrentDay - FirstLaunchDay;

    public int FirstLaunchDay
    {
        // Without a saved day this reads as today and stores nothing, so DaysPlayed stays 0 until
        // a day is written. With 20000 saved, day 20003 gives 3.
        get => SaveGameManager.GetInt(FirstLaunchDayKey, CurrentDay);
        set => SaveGameManager.SetInt(FirstLaunchDayKey, value);
    }

    public int SessionDay
    {
        get => SaveGameManager.GetInt(SessionDayKey);
        set => SaveGameManager.SetInt(SessionDayKey, value);
    }

    public int DailySessionCount
    {
        get => SaveGameManager.GetInt(DailySessionCountKey);
        set => SaveGameManager.SetInt(DailySessionCountKey, value);
    }

    public double DailyLaunchTime
    {
        get => SaveGameManager.GetDouble(DailyLaunchTimeKey, RealEpochSeconds);
        set => SaveGameManager.SetDouble(DailyLaunchTimeKey, value);
    }

    /// <summary>An absence was long enough to be told of, at least once.</summary>
    public bool HasBeenOffline
    {
        get => SaveGameManager.GetBoolean(HasBeenOfflineKey);
        set => SaveGameManager.SetBoolean(HasBeenOfflineKey, value);
    }

    public bool IsFirstBoot => !SaveGameManager.HasKey(FirstBootKey);

    public DateTime FirstBootDate
    {
        // Gives the default date when none is saved or the text is no tick count in range.
        // NumberStyles.None takes digits only, so a sign or a space fails, and the check against
        // the largest tick keeps the DateTime constructor from throwing.
        get => IsFirstBoot || !long.TryParse(SaveGameManager.GetString(FirstBootKey, "0"), NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
            || ticks > DateTime.MaxValue.Ticks ? default : new DateTime(ticks);
        set
        {
            // Writing the key also ends IsFirstBoot, so whoever needs that answer has to ask
            // before this. Only the ticks are kept, not the Kind.
            SaveGameManager.SetString(FirstBootKey, value.Ticks.ToString(CultureInfo.InvariantCulture));
            SaveGameManager.Save();
        }
    }

    // ---- For whoever looks for a fault ----

    /// <summary>Of the last absence: seconds away, seconds paid, the most that would have been, and the pay.</summary>
    internal (int Away, int Paid, int Maximum, double Pay) LastAbsence { get; private set; }

    public int DebugOffline => timeAway.Last;
    public double DebugTimeTotal => RealEpochSeconds;
    public double DebugTimeOffline => OnlineTime - timeAway.DepartureWall;
    public double DebugTimeSinceOffline => RealEpochSeconds - timeAway.DepartureWall;
    public double DebugTimeSinceOnline => RealEpochSeconds - OnlineTime;
    public double DebugUptimeTotal => SteadyTime.Now;
    public double DebugUptimeOffline => OnlineUptime - timeAway.DepartureSteady;
    public double DebugUptimeSinceOffline => SteadyTime.Now - timeAway.DepartureSteady;
    public double DebugUptimeSinceOnline => SteadyTime.Now - OnlineUptime;

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
        {
            // A pause that comes while already away must not move the departure forward, or the
            // time before it would go unpaid.
            if (IsPlaying)
                Offline();
        }
        // Also called when the manager is activated at the start, which is no return.
        else if (hasBegun && !IsPlaying)
        {
            // Online limits the pay with the allowance held since the departure; setting it first
            // would apply the campaigns of now to the absence.
            Online();
            CampaignOfflineTime = CampaignCount * CampaignDuration;
        }
    }

    protected override void SetupNotifications()
    {
        base.SetupNotifications();
        RegisterNotificationChannel(OfflineNotificationChannel, "offline_name", "offline_description", NotificationStyle.Popup, false, false, false, false, PrivacyMode.Public, null);
        RegisterNotificationChannel(SpinNotificationChannel, "spin_name", "spin_description", NotificationStyle.Popup, false, false, false, false, PrivacyMode.Public, null);
        SeasonalPassManager.SetupNotifications();
    }

    private void Offline()
    {
        BuildingsController.Live?.OnShutdown();
        LogAccumulatedProduct();
        timeAway.Leave();
        // Waits until the paid time is used up, but four hours at least: a limit of 7200 seconds
        // gives 14400, one of 20000 gives 20000.
        ScheduleNotification(false, OfflineNotificationChannel, 0, Math.Max(MinimumOfflineNotificationTime, MaximumOfflineTime + CampaignOfflineTime),
            "offline_title", "offline_body", "", "");
        CampaignOfflineTime = CampaignCount * CampaignDuration;
    }

    private void Online()
    {
        hasBegun = true;
        OnlineTime = RealEpochSeconds;
        OnlineUptime = SteadyTime.Now;
        var away = timeAway.Return();
        var maximum = MaximumOfflineTime + CampaignOfflineTime;
        var duration = Math.Min(away, maximum);
        // Written before the early return, so an unpaid absence is recorded too, with pay 0. 10000
        // seconds away under a maximum of 7200 count as 7200 paid; a negative time counts as 0.
        LastAbsence = (away, Math.Max(duration, 0), maximum, 0);
        // Judges the full absence, not the limited one, and stands before the early return, so a
        // session counts even when nothing is paid.
        if (away > AnalyticsManager.SessionTimeout)
            CountSession();
        WhenNotificationManagerInitialised(GameNotificationsManager.DismissAllNotifications);
        if (duration < 1)
            return;

        var reward = UpdateOfflineEarnings(duration);
        // Taken out here because the reward is handed on or released below, while the log still
        // needs the amount.
        var amount = reward.Amount;
        LastAbsence = (away, duration, maximum, amount);
        // After a short absence, or in a lesson that blocks the rest, the pay comes without a popup.
        if (duration >= Globals.minimumOfflineTime && TutorialController.Live is not { HoldsPlayer: true } && !AdvertManager.DisplayingAdvert(AdType.VideoReward) && OfflineHasEnded is { } tell)
        {
            // The handler receives the reward unreleased; only the other branch releases it here.
            tell(duration, reward, away, maximum);
            HasBeenOffline = true;
        }
        else
        {
            reward.Release();
        }
        if (ChangelogAvailable)
            mainMenuPanel?.HandleChangelog();
        LogCurrencySource(TemplateAnalyticsManager.ResourceItemType.Offline, duration.ToString(CultureInfo.InvariantCulture), amount);
    }

    private void CountSession()
    {
        // The test is for equality, so a clock set back to an earlier day also starts the count at
        // 1.
        if (CurrentDay == SessionDay)
        {
            DailySessionCount++;
            return;
        }
        SessionDay = CurrentDay;
        DailySessionCount = 1;
        DailyLaunchTime = RealEpochSeconds;
    }

    /// <summary>Before every write in play, so that a game that is killed soon after a return does not pay the same time again.</summary>
    private void StampTimes()
    {
        // While away, a stamp would replace the departure time and cut the absence short.
        if (!IsPlaying)
            return;
        timeAway.Stamp();
        CampaignOfflineTime = CampaignCount * CampaignDuration;
    }
}
