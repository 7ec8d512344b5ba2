/*
 * Turns the device's build number into text, 57 into "57" and ".57", or into empty text when it is
 * not above zero.
 */
using System.Globalization;
using Engine;

namespace Halvik;

public static class ApplicationInfo
{
    public static string BuildNumber => Host.Device.Build > 0 ? Host.Device.Build.ToString(CultureInfo.InvariantCulture) : "";
    public static string BuildNumberSuffix => BuildNumber.Length == 0 ? "" : "." + BuildNumber;
}
