namespace Template;

/// <summary>How much a reminder draws attention to itself.</summary>
public enum NotificationStyle
{
    Default,
    Popup,
}

/// <summary>What a locked screen shows of a reminder.</summary>
public enum PrivacyMode
{
    Public,
    Private,
    Secret,
}

/// <summary>A kind of reminder that the player can switch off by itself, with its name in the player's language.</summary>
public sealed record NotificationChannel(
    string Id, string Name, string Description, NotificationStyle Style, bool ShowsBadge, bool ShowLights, bool Vibrates, bool HighPriority,
    PrivacyMode Privacy, long[]? VibrationPattern);
