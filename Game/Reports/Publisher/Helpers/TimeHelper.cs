using Engine;

namespace Brivant.Analytics.Helpers;

public static class TimeHelper
{
    public static readonly DateTime Epoch = DateTime.UnixEpoch;

    /// <summary>Whole microseconds since 1970. Every time in a bag is one of these.</summary>
    public static long GetTs() => (Host.Clock.Wall - Epoch).Ticks / TimeSpan.TicksPerMicrosecond;
}
