using Halvik;

namespace Template;

/// <summary>Timers that go on while the game is closed. They count by the steady clock, and by the wall clock once the device was restarted.</summary>
public abstract partial class BaseTemplateGameManager
{
    private const string steadySuffix = "_uptime";
    private const string wallSuffix = "_now";

    public void StartTimer(string key)
    {
        if (HasTimer(key))
            throw new InvalidOperationException("Timer " + key + " already exists");
        SaveGameManager.SetDouble(key + steadySuffix, SteadyTime.Now);
        SaveGameManager.SetDouble(key + wallSuffix, RealEpochSeconds);
    }

    public void AddSecondsToTimer(string key, double seconds)
    {
        SaveGameManager.SetDouble(key + steadySuffix, SaveGameManager.GetDouble(key + steadySuffix) + seconds);
        SaveGameManager.SetDouble(key + wallSuffix, SaveGameManager.GetDouble(key + wallSuffix) + seconds);
    }

    public bool HasTimer(string key) => SaveGameManager.HasKey(key + wallSuffix);

    public void ClearTimer(string key)
    {
        SaveGameManager.DeleteKey(key + steadySuffix);
        SaveGameManager.DeleteKey(key + wallSuffix);
    }

    /// <summary>Seconds until the timer has run that long; never below 0.</summary>
    public double GetRemainingTime(string key, double duration)
    {
        var elapsed = SteadyTime.Now - SaveGameManager.GetDouble(key + steadySuffix);
        if (elapsed <= 0)
            elapsed = RealEpochSeconds - SaveGameManager.GetDouble(key + wallSuffix);
        return Math.Max(duration - elapsed, 0);
    }
}
