using Engine;

namespace Brivant.Analytics;

/// <summary>Tells the publisher's logger of frames and pauses, and writes down its messages, which may come from any thread.</summary>
public class AnalyticsBehaviour : Component
{
    private readonly Logger<string> logMessages = new(static message => Host.Log.Info(message));
    private readonly Logger<string> logErrorMessages = new(static message => Host.Log.Error(message));
    private readonly Logger<(Exception Error, string Message)> logExceptionMessages = new(static said =>
    {
        Host.Log.Error(said.Message);
        Host.Faults.Report(said.Error, nameof(EventLogger), said.Message);
    });

    /// <summary>Seconds without a sign of the player after which one is asked for.</summary>
    public float userActivityMinDuration;

    // So that the first frame reports.
    private float time = float.MinValue;

    public event Action? OnUserActivityReport;
    public event Action? OnDisabled;
    public event Action? OnEnabled;
    public event Action<bool>? OnApplicationPaused;

    /// <summary>The one that is there, or a new one that outlives its scene.</summary>
    public static AnalyticsBehaviour GetInstance()
    {
        if (Host.Scenes.Find<AnalyticsBehaviour>(inactive: true).Live is { } present)
            return present;
        var made = new AnalyticsBehaviour();
        Host.Scenes.Persistent.Place(new SceneObject("BrivantAnalytics") { made });
        return made;
    }

    public void Log(string message) => logMessages.Add(message);
    public void Log(IEnumerable<string> messages) => logMessages.Add(messages);
    public void LogError(string message) => logErrorMessages.Add(message);
    public void LogError(IEnumerable<string> messages) => logErrorMessages.Add(messages);
    public void LogException(Exception error, string message) => logExceptionMessages.Add((error, message));

    /// <summary>The player was active just now, so the next report has time.</summary>
    public void ReportUserActivity() => time = (float)Host.Clock.UnscaledTime;

    protected override void FrameHook()
    {
        logMessages.Log();
        logErrorMessages.Log();
        logExceptionMessages.Log();
        if (Host.Clock.UnscaledTime <= time + userActivityMinDuration)
            return;
        ReportUserActivity();
        OnUserActivityReport?.Invoke();
    }

    protected override void LateFrameHook() => Helpers.Loops.Here.Advance(Host.Clock.UnscaledTime);

    protected override void EnableHook() => OnEnabled?.Invoke();
    protected override void DisableHook() => OnDisabled?.Invoke();
    protected override void PauseHook(bool paused) => OnApplicationPaused?.Invoke(paused);

    /// <summary>Messages that wait for the next frame.</summary>
    private sealed class Logger<T>(Action<T> log)
    {
        private readonly List<T> messages = [];

        public void Add(T message)
        {
            lock (messages)
                messages.Add(message);
        }

        public void Add(IEnumerable<T> several)
        {
            lock (messages)
                messages.AddRange(several);
        }

        public void Log()
        {
            lock (messages)
            {
                // Writing one down may bring another.
                for (var i = 0; i < messages.Count; i++)
                    log(messages[i]);
                messages.Clear();
            }
        }
    }
}
