using System.Globalization;
using Halvik;
using Template;

namespace Game;

/// <summary>A region of the map that asks for troops within a time, and what it has got so far.</summary>
public class WarMission(MetaDataStorageIdleMission missionData, WarController controller)
{
    public enum State
    {
        Ready = 0,
        InProgress = 1,
        Completed = 2,
        Failed = 3,
    }

    public enum Reward
    {
        Soft = 0,
        Hard = 1,
    }

    private const int OfflineHour = 3600;

    private SavedMoment start;
    private double currentTroops;

    public State CurrentState { get; private set; } = State.Ready;

    /// <summary>The areas that the mission names. They lock nothing.</summary>
    public List<AreaId> Dependencies { get; } =
        [.. new[] { missionData.dependency1, missionData.dependency2, missionData.dependency3 }.Where(area => area != AreaId.Area_Null)];

    public string ID => missionData.id;
    public double Duration => missionData.duration;
    public double RequiredTroops => missionData.requiredTroops;
    public double BoatCycleTime => missionData.boatCycleTime;
    public double CurrentTroops => currentTroops;
    public float Progress => (float)Math.Clamp(currentTroops / missionData.requiredTroops, 0, 1);
    public double RemainingTime => Math.Min(Math.Max(0, TimeLeft), Duration);
    public Reward RewardType => missionData.softReward > 0 ? Reward.Soft : Reward.Hard;

    /// <summary>What it was worth at its start.</summary>
    public double RewardAmount
    {
        get => Save.GetDouble(RewardKey);
        set => Save.SetDouble(RewardKey, value);
    }

    /// <summary>Won, but not collected yet. It survives a restart.</summary>
    public bool RewardWaits
    {
        get => Save.GetBoolean(WaitsKey);
        private set
        {
            if (value)
                Save.SetBoolean(WaitsKey, true);
            else
                Save.DeleteKey(WaitsKey);
        }
    }

    private SaveGameManager Save => controller.Save;
    private string TroopsKey => ID + "_currentTroops";
    private string StartKey => StartKeyOf(ID);
    private string RewardKey => ID + "_reward";
    private string WaitsKey => WaitsKeyOf(ID);

    /// <summary>Below zero when it has been over for a while.</summary>
    private double TimeLeft => Duration - start.SecondsAgo;

    private static string StartKeyOf(string id) => id + "_startTime";
    private static string WaitsKeyOf(string id) => id + "_rewardWaits";

    /// <summary>Whether the save holds a mission that runs or waits to be paid.</summary>
    internal static bool IsIn(SaveGameManager save, string id) => save.HasKey(StartKeyOf(id)) || save.HasKey(WaitsKeyOf(id));

    public double GetCurrentRewardAmount(IdleGameManager gameManager) => missionData.softReward > 0
        ? missionData.softReward * gameManager.GetOfflineReward(OfflineHour) * gameManager.GetDailyRewardMultiplier("dominationproduct")
        : missionData.hardReward;

    public void Load(HashSet<string> completedMissions)
    {
        currentTroops = SavedNumber.Troops(Save, TroopsKey);
        start = SavedMoment.Read(Save, StartKey);
        CurrentState = completedMissions.Contains(ID) || RewardWaits ? State.Completed : start.Exists ? State.InProgress : State.Ready;
    }

    /// <summary>Only one mission runs at a time, and nobody starts it anew while it does.</summary>
    public void Start(IdleGameManager gameManager)
    {
        if (CurrentState is not (State.Ready or State.Failed) || controller.CurrentMission is not null || !controller.GetAreDependenciesMet(this))
            return;
        using (Save.HoldWrites())
        {
            CurrentState = State.InProgress;
            start = SavedMoment.Now;
            currentTroops = 0;
            Save.DeleteKey(TroopsKey);
            controller.MissionStarted(this);
            RewardAmount = GetCurrentRewardAmount(gameManager);
            start.Write(Save, StartKey);
            Save.Save();
        }
    }

    public void AddTroops(double troops) => AddTroops(troops, 0);

    /// <param name="lateSeconds">How long ago they landed, while nobody looked. What landed before the end counts.</param>
    internal void AddTroops(double troops, double lateSeconds)
    {
        if (!start.Exists || TimeLeft + lateSeconds <= 0)
            return;
        currentTroops = Math.Min(currentTroops + troops, RequiredTroops);
        Save.SetString(TroopsKey, currentTroops.ToString("G17", CultureInfo.InvariantCulture));
    }

    /// <summary>After the clock was set back, the mission would stand still until the old time comes again.</summary>
    internal bool MendClock()
    {
        if (start.SecondsAgo >= 0)
            return false;
        start = SavedMoment.Now;
        start.Write(Save, StartKey);
        return true;
    }

    public void Clear()
    {
        Save.DeleteKey(TroopsKey);
        SavedMoment.Delete(Save, StartKey);
        (start, currentTroops) = (default, 0);
    }

    public void Complete()
    {
        Clear();
        CurrentState = State.Completed;
        RewardWaits = true;
    }

    internal void Collected() => RewardWaits = false;

    public void Fail()
    {
        Clear();
        CurrentState = State.Failed;
    }

    /// <summary>Another world begins with fresh missions.</summary>
    public void Reset()
    {
        Save.DeleteKey(RewardKey);
        RewardWaits = false;
        Clear();
        CurrentState = State.Ready;
    }
}
