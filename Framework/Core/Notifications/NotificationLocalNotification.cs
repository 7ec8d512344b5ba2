namespace Halvik;

/// <summary>The player opened the game through a notice on the device.</summary>
public class NotificationLocalNotificationOpened(string title) : BaseNotification
{
    public string title = title;
}

public class NotificationLocalNotificationScheduled(string title) : BaseNotification
{
    public string title = title;
}
