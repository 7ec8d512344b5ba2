using Engine;

namespace Halvik.Helper;

/// <summary>
/// What the game asks about the device. The interface is told of the real window; outside services and whoever asks for a
/// tablet are told of the phone that this machine plays.
/// </summary>
public static class DeviceHelper
{
    public const float MaximumPhoneScreenSize = 6.5f;
    public const float PointDpi = 160;

    public const bool IsAndroid = true, IsIos = false;
    public const bool UseMouseInput = false, IsGooglePlayGamesPc = false;

    public static string Platform => Host.Device.Platform;
    public static string OsVersionString => Host.Device.SystemVersion;
    public static VersionNumber OsVersion => VersionNumber.TryParse(OsVersionString, out var version) ? version : VersionNumber.Zero;

    /// <summary>The same for all programs on the phone's account, and in every run.</summary>
    public static string DeviceId => JavaBridge.Here.CallStatic("android.provider.Settings$Secure", "getString", null, "android_id") as string ?? "";

    /// <summary>The diagonal in inches; 0 when the screen doesn't know how dense it is.</summary>
    public static float PhysicalScreenSize => Host.Device.PhoneDotsPerInch > 0 ? Host.Device.PhoneSize.Length() / Host.Device.PhoneDotsPerInch : 0;

    public static bool IsTablet => PhysicalScreenSize >= MaximumPhoneScreenSize;

    public static float ScreenDpi => Host.Device.DotsPerInch;

    /// <summary>A screen whose edges are not all usable.</summary>
    public static bool IsIPhoneX => Host.Device.SafeArea.Size is var safe && (safe.X < Host.Device.ScreenSize.X || safe.Y < Host.Device.ScreenSize.Y);

    /// <summary>For reports.</summary>
    public static Dictionary<string, object> Data => new()
    {
        ["Platform"] = Platform,
        ["Model"] = Host.Device.Model,
        ["BatteryStatus"] = Host.Device.BatteryStatus,
        ["BatteryLevel"] = Host.Device.BatteryLevel,
        ["ScreenSize"] = PhysicalScreenSize,
        ["Tablet"] = IsTablet,
        ["ScreenWidth"] = (int)Host.Device.PhoneSize.X,
        ["ScreenHeight"] = (int)Host.Device.PhoneSize.Y,
        ["ScreenSafeWidth"] = Host.Device.PhoneSize.X,
        ["ScreenSafeHeight"] = Host.Device.PhoneSize.Y,
    };
}
