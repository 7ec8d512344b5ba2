using System.Text;
using Engine;

namespace Template;

/// <summary>
/// The game's reminders on this device. Coming back clears those that wait, and schedules the ones marked for it again.
/// </summary>
public class GameNotificationsManager : Component
{
    /// <summary>Scheduled before there were channels.</summary>
    private readonly List<LocalNotification> early = [];

    public bool Initialised { get; private set; }

    public bool LocalNotificationsEnabled
    {
        get => Host.Device.Notifications.Enabled;
        set => Host.Device.Notifications.Enabled = value;
    }

    public void Initialise(IEnumerable<NotificationChannel> channels)
    {
        foreach (var channel in channels)
            Host.Device.Notifications.AddChannel(channel.Id);
        Initialised = true;
        early.ForEach(ScheduleNotification);
        early.Clear();
    }

    public void ScheduleNotification(LocalNotification notification)
    {
        if (Initialised)
            Host.Device.Notifications.Schedule(notification);
        else
            early.Add(notification);
    }

    public void CancelNotification(int id) => Host.Device.Notifications.Cancel(id);

    /// <summary>Removes what has been shown.</summary>
    public void DismissAllNotifications() => Host.Device.Notifications.DismissAll();

    /// <summary>The same number for the same channel and id in every run, so that a later start can cancel what an earlier one scheduled.</summary>
    public static int GetNotificationId(string channel, uint id) => (int)((Hash(channel) << 16 & 0x7FFFFFFF) | (id & 0xFFFF));

    public static int GetNotificationId(string channel, string id) => GetNotificationId(channel, Hash(id));

    /// <summary>.NET's own hash of a text differs from run to run.</summary>
    private static uint Hash(string text)
    {
        var hash = 2166136261;
        foreach (var part in Encoding.UTF8.GetBytes(text))
            hash = (hash ^ part) * 16777619;
        return hash;
    }
}
