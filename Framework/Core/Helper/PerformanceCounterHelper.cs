using Engine;
using Halvik.Configuration;

namespace Halvik.Helper;

/// <summary>Names the places that are worth timing. Nothing is measured in the game as it ships.</summary>
[UserConfigurationDataSet("Performance")]
public static class PerformanceCounterHelper
{
    [UserConfigurationData("performanceCounterLogType", "Log Type:")]
    public static LogLevel performanceCounterLogType { get => Host.Own<Settings>().LogType; set => Host.Own<Settings>().LogType = value; }

    public interface IPerformanceCounterHandle
    {
        string fullName { get; }
        TimeSpan duration { get; }
    }

    public static IPerformanceCounterHandle? BeginTiming(string name) => null;
    public static IPerformanceCounterHandle? BeginTiming(IPerformanceCounterHandle? parentHandle, string name) => null;

    public static void EndTiming(IPerformanceCounterHandle? handle)
    {
    }

    private sealed class Settings
    {
        public LogLevel LogType { get; set; } = LogLevel.Info;
    }
}
