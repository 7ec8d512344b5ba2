/*
 * Registers a notification channel and schedules reminders around a season's start.
 * InitialiseNotifications takes the unfinished season that ends soonest and hands six ids with day
 * offsets to ScheduleNotification, which turns each offset into a delay in seconds and drops what
 * is already past.
 */
using Engine;

namespace Template;

/// <summary>Reminders of the next season and of this one's last days.</summary>
public partial class SeasonalPassManager
{
    private const string Channel = "seasonpass";
    private const double LiveHour = 13 + 4 / 60.0;

    public void SetupNotifications() => GameManager.RegisterNotificationChannel(
        Channel, "seasonpass_name", "seasonpass_description", NotificationStyle.Popup, false, false, false, false, PrivacyMode.Public, null);

    public void InitialiseNotifications()
    {
        if (GameManager.SeasonalPassEventsList.Where(season => season.EndDate > Now).MinBy(season => season.EndDate).Live is not { } season)
            return;
        // Offsets count from 0 on the start day, so a season of 28 days has its last day at 27.
        var lastDay = (int)((season.EndDate - season.StartDate) / SecondsPerDay) - 1;
        foreach (var (id, days) in ((string, int)[])[("three_days_to_go", -3), ("one_day_to_go", -1), ("live_day", 0), ("three_days_in", 3), ("fourteen_days_in", 14), ("last_day", lastDay)])
            ScheduleNotification(season, id, days);
    }

    public void ScheduleNotification(MetaDataStorageIdleSeasonalPassEvents seasonEvent, string id, int daysFromStart)
    {
        var days = Math.Floor(seasonEvent.StartDate / SecondsPerDay) + daysFromStart - Math.Floor(Now / SecondsPerDay);
        // Start on day 100, today day 98, offset -1: one day, so 86400 seconds from now. A
        // difference of 0 aims at 13:04 local time instead, and gives a negative delay once that
        // has gone by.
        var delay = days == 0 ? (Host.Clock.Local.Date.AddHours(LiveHour) - Host.Clock.Local).TotalSeconds : days * SecondsPerDay;
        if (delay > 0)
            GameManager.ScheduleNotification(false, Channel, id, delay, $"seasonpass_{id}_title", $"seasonpass_{id}_body", "seasonpass_small", "seasonpass_large");
    }
}
