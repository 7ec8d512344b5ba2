using Engine;

namespace Halvik.Helper;

/// <summary>What the game asks about the device.</summary>
public static class DeviceHelper
{
    public const float PointDpi = 160;

    /// <summary>The same for all programs on the phone's account, and in every run.</summary>
    public static string DeviceId => JavaBridge.Here.CallStatic("android.provider.Settings$Secure", "getString", null, "android_id") as string ?? "";

    public static float ScreenDpi => Host.Device.DotsPerInch;

    /// <summary>A screen whose edges are not all usable.</summary>
    public static bool IsIPhoneX => Host.Device.SafeArea.Size is var safe && (safe.X < Host.Device.ScreenSize.X || safe.Y < Host.Device.ScreenSize.Y);
}
