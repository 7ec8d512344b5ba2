using Engine;

namespace Halvik.Helper;

/// <summary>What the interface asks about the screen.</summary>
public static class DeviceHelper
{
    public const float PointDpi = 160;

    public static string DeviceId => "";

    public static float ScreenDpi => Host.Device.DotsPerInch;

    /// <summary>A screen whose edges are not all usable.</summary>
    public static bool IsIPhoneX => Host.Device.SafeArea.Size is var safe && (safe.X < Host.Device.ScreenSize.X || safe.Y < Host.Device.ScreenSize.Y);
}
