using Engine;
using Halvik;
using Halvik.Ui;
using Template;

namespace Game;

/// <summary>The order of building, and what is reported of each new area.</summary>
public partial class IdleGameManager
{
    private const string CompletePassOutKey = "IdleGameManager_CompletePassOut";
    private const string NotCompletePassOutKey = "IdleGameManager_NotCompletePassOut";
    private const string UnlockActiveDurationKey = "IdleGameManager_UnlockActiveDuration";
    private const int AreasOfACompleteTraining = 3;

    /// <summary>Since when the present stretch of play counts, in seconds since 1970.</summary>
    private double unlockStartTime;

    public event Action<int>? SoldierGraduated;

    /// <summary>The site's work is done. A bought area stands at once.</summary>
    public bool GetAreaBuilt(string areaId) => IsSpecialOfferArea(areaId)
        ? HasPuchasedSpecialOfferArea(areaId)
        : areaId is nameof(AreaId.BusStop) or nameof(AreaId.Entrance) || SaveGameManager.GetBoolean(GetAreaBuiltKey(areaId, World));

    /// <summary>Where the building itself stores that it has been built.</summary>
    public static string GetAreaBuiltKey(string areaId, int world) => world == 0 ? areaId + "_built" : $"{areaId}_world{world}_built";

    /// <summary>An area's turn comes when all before it have been built, not only bought.</summary>
    public override AreaUnlockState CanUnlockArea(string areaId, bool ignoreCost = false) => CanUnlockArea(areaId, ignoreCost, GetAreaBuilt);

    public override void LogUnlockArea(string areaId)
    {
        base.LogUnlockArea(areaId);
        CountActiveTime();
        var seconds = UnlockActiveDuration;
        var completed = seconds > 0 ? (float)(CompletePassOutCount * 60 / seconds) : 0;
        var notCompleted = seconds > 0 ? (float)(NotCompletePassOutCount * 60 / seconds) : 0;
        AnalyticsManager.LogDesignEvent(completed + notCompleted, ["UnlockArea", areaId, "TroopsPerMinute"]);
        AnalyticsManager.LogDesignEvent(completed, ["UnlockArea", areaId, "TroopsPerMinuteCompleted"]);
        AnalyticsManager.LogDesignEvent(notCompleted, ["UnlockArea", areaId, "TroopsPerMinuteNotCompleted"]);
        AnalyticsManager.LogDesignEvent((float)GetOfflineReward(60), ["UnlockArea", areaId, "OfflineEarningsPerMinute"]);
        UnlockActiveDuration = 0;
        CompletePassOutCount = NotCompletePassOutCount = 0;
    }

    public override void OnGraduate(Character character)
    {
        base.OnGraduate(character);
        if (character.AreasCompleted == AreasOfACompleteTraining)
            CompletePassOutCount++;
        else
            NotCompletePassOutCount++;
        SoldierGraduated?.Invoke(1);
    }

    // ---- Soldiers and the time it took to train them, for the report at each new area ----

    public int CompletePassOutCount
    {
        get => SaveGameManager.GetInt(CompletePassOutKey);
        set => SaveGameManager.SetInt(CompletePassOutKey, value);
    }

    public int NotCompletePassOutCount
    {
        get => SaveGameManager.GetInt(NotCompletePassOutKey);
        set => SaveGameManager.SetInt(NotCompletePassOutKey, value);
    }

    /// <summary>Seconds of play since the last area was opened, up to the present stretch.</summary>
    public double UnlockActiveDuration
    {
        get => SaveGameManager.GetDouble(UnlockActiveDurationKey);
        set => SaveGameManager.SetDouble(UnlockActiveDurationKey, value);
    }

    private void OnProductHasProcessed(int count, double value, object? source)
    {
        if ((source as Character).Live is not { } character)
            return;
        character.ProgressMeter.Live?.CollectMoney(UiManager.ShortValue(value));
        character.AddGraduationMoney(value);
        OnGraduate(character);
    }

    /// <summary>Books the time played so far and begins a new stretch.</summary>
    private void CountActiveTime()
    {
        UnlockActiveDuration += Math.Max(RealEpochSeconds - unlockStartTime, 0);
        unlockStartTime = RealEpochSeconds;
    }

    private void CountActiveTimeInPlay()
    {
        if (IsPlaying)
            CountActiveTime();
    }
}
