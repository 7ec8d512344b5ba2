/*
 * Holds the version as a constant, copied into callers at compile time.
 */
namespace Brivant.Analytics;

public static class PackageVersion
{
    public const string Version = "1.2.6";
}
