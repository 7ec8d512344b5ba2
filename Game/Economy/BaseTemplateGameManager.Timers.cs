using Halvik;

namespace Template;

/// <summary>Timers that go on while the game is closed. They count by the steady clock, and by the wall clock once the device was restarted.</summary>
public abstract partial class BaseTemplateGameManager
{
    private const string SteadySuffix = "_uptime";
    private const string WallSuffix = "_now";

    public void StartTimer(string key)
    {
        if (HasTimer(key))
            throw new InvalidOperationException("Timer " + key + " already exists");
        SaveGameManager.SetDouble(key + SteadySuffix, SteadyTime.Now);
        SaveGameManager.SetDouble(key + WallSuffix, RealEpochSeconds);
    }

    public void AddSecondsToTimer(string key, double seconds)
    {
        SaveGameManager.SetDouble(key + SteadySuffix, SaveGameManager.GetDouble(key + SteadySuffix) + seconds);
        SaveGameManager.SetDouble(key + WallSuffix, SaveGameManager.GetDouble(key + WallSuffix) + seconds);
    }

    public bool HasTimer(string key) => SaveGameManager.HasKey(key + WallSuffix);

    public void ClearTimer(string key)
    {
        SaveGameManager.DeleteKey(key + SteadySuffix);
        SaveGameManager.DeleteKey(key + WallSuffix);
    }

    /// <summary>Seconds until the timer has run that long; never below 0.</summary>
    public double GetRemainingTime(string key, double duration)
    {
        var elapsed = SteadyTime.Now - SaveGameManager.GetDouble(key + SteadySuffix);
        if (elapsed <= 0)
            elapsed = RealEpochSeconds - SaveGameManager.GetDouble(key + WallSuffix);
        return Math.Max(duration - elapsed, 0);
    }
}
