/*
 * Gathers what the host knows about the device, and joins its changing state with the batch range
 * held in the preferences.
 */
using Brivant.Analytics.Data;
using Engine;

namespace Brivant.Analytics.Helpers;

/// <summary>What each bag says about the device.</summary>
public static class DeviceHelper
{
    public static DeviceInfoT CreateDeviceInfo() => new()
    {
        Os = Host.Device.System,
        Platform = GetPlatformName(),
        DeviceCode = Host.Device.Model,
        MemorySize = Host.Device.MemoryMegabytes,
        EmbraceId = "",
    };

    /// <summary>
    /// Only "IPhonePlayer" is renamed; other platform names pass unchanged.
    /// </summary>
    public static string GetPlatformName() => Host.Device.Platform == "IPhonePlayer" ? "IOS" : Host.Device.Platform;

    /// <summary>
    /// The range is checked first because a cast to an enum accepts any number; 3 or -1 throws
    /// here.
    /// </summary>
    public static NetworkReachability Convert(int reachability) => reachability is >= 0 and <= 2
        ? (NetworkReachability)reachability
        : throw new ArgumentOutOfRangeException(nameof(reachability), reachability, "There are 0 for none, 1 for a carrier's and 2 for a local network.");

    /// <summary>
    /// The host tells only whether there is a network, so the result is 2 or 0. Unknown free space
    /// goes out as 0 with its Known flag false, which keeps it apart from a disk with 0 bytes left.
    /// </summary>
    public static DeviceStatusT GetDeviceStatus(Preferences preferences, bool diskFullReported, ulong? deviceAvailableBytes) => new()
    {
        NetworkReachability = Convert(Host.Device.HasNetwork ? 2 : 0),
        DiskErrorReported = diskFullReported,
        DeviceAvailableBytes = deviceAvailableBytes ?? 0,
        DeviceAvailableBytesKnown = deviceAvailableBytes is not null,
        LastUnsentBatchIndex = preferences.OldestBatchIndex,
        CurrentBatchIndex = preferences.CurrentBatchIndex,
    };
}
