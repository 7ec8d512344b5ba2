using Engine;

namespace Halvik;

/// <summary>Short vibrations for taps and outcomes. The player's setting silences them.</summary>
public static class HapticFeedback
{
    public static bool enabled
    {
        get => Host.Device.Haptics.Enabled;
        set => Host.Device.Haptics.Enabled = value;
    }

    public enum ImpactStyle
    {
        Light = 0,
        Medium = 1,
        Heavy = 2,
    }

    public enum NotificationType
    {
        Success = 0,
        Warning = 1,
        Error = 2,
    }

    public static void ImpactVibrate(ImpactStyle style) => Play("Impact " + style);
    public static void SelectionVibrate() => Play("Selection");
    public static void NotificationVibrate(NotificationType type) => Play("Notification " + type);

    private static void Play(string pattern) => Host.Device.Haptics.Play(pattern);
}
