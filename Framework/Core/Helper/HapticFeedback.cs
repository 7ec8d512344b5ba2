using Engine;

namespace Halvik;

/// <summary>Short vibrations for taps and outcomes. The player's setting silences them.</summary>
public static class HapticFeedback
{
    // Milliseconds.
    private const string Selection = "10", Usual = "500";
    private static readonly string[] impacts = ["15", "20", "25"];
    private static readonly string[] notifications = ["0 15 185 15", "0 25 175 25", "0 35 165 35"];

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

    public static bool Available => Host.Device.Haptics.Available;

    public static void ImpactVibrate(ImpactStyle style) => Play(impacts, (int)style);
    public static void SelectionVibrate() => Play([Selection], 0);
    public static void NotificationVibrate(NotificationType type) => Play(notifications, (int)type);

    /// <summary>A phone asks the player for leave when it is shaken for the first time.</summary>
    public static void ForceVibrationPermission() => Host.Device.Haptics.Play(Usual);

    private static void Play(ReadOnlySpan<string> patterns, int index)
    {
        if (!enabled || !Available)
            return;
        if (index < 0 || index >= patterns.Length)
            throw new NotImplementedException($"There is no vibration number {index}.");
        Host.Device.Haptics.Play(patterns[index]);
    }
}
