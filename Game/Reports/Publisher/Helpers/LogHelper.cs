using Engine;

namespace Brivant.Analytics.Helpers;

/// <summary>What the logger has to say, from any thread. Without a living component there is nobody to write it down.</summary>
public static class LogHelper
{
    public static AnalyticsBehaviour? behaviour
    {
        get => Host.Own<Attached>().Behaviour;
        set => Host.Own<Attached>().Behaviour = value;
    }

    public static void Attach(AnalyticsBehaviour to) => behaviour = to;

    public static void LogError(string message) => behaviour.Live?.LogError(message);

    public static void LogException(Exception error, string message) => behaviour.Live?.LogException(error, message);

    private sealed class Attached
    {
        public AnalyticsBehaviour? Behaviour { get; set; }
    }
}
