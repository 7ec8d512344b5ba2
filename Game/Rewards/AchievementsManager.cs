using System.Globalization;
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>Three goals at a time, in the order of their sheet. They are counted across restarts and worlds, and paid once.</summary>
public class AchievementsManager
{
    public const int Slots = 3;

    private const string SlotKey = "currentAchievementID_", ProgressKey = "currentAchievementProgress_", StatusKey = "achievementStatus_", Source = "Achievement Claimed";

    private readonly Dictionary<string, MetaDataStorageNodeAchievements> achievementsMap;

    public AchievementsManager(IdleGameManager gameManager, Dictionary<string, MetaDataStorageNodeAchievements> achievements)
    {
        (GameManager, achievementsMap) = (gameManager, achievements);
        for (var i = 0; i < Slots; i++)
        {
            var id = gameManager.SaveGameManager.GetString(SlotKey + i);
            if (GetAchievement(id).Live is null)
                Fill(i);
            else
                CurrentAchievements[i] = Slot(id);
        }
        gameManager.AreaHasUnlocked += TrackAchievementAreaUnlock;
        gameManager.UpgradeHasChangedLevel += TrackAchievementUpgrade;
        gameManager.AreaUpgradeHasChangedLevel += TrackAchievementAreaUpgrade;
        UpdateCurrentAchievements();
        UpdateAchievementSelector();
    }

    public enum AchievementStatus
    {
        NotStarted,
        Started,
        Completed,
        ClaimedReward,
    }

    public record struct CurrentAchievement(string id, int progress, int startingProgress);

    public IdleGameManager GameManager { get; }
    public CurrentAchievement[] CurrentAchievements { get; } = [new("", 0, 0), new("", 0, 0), new("", 0, 0)];

    private Halvik.SaveGameManager Save => GameManager.SaveGameManager;

    public MetaDataStorageNodeAchievements? GetAchievement(string id) => achievementsMap.GetValueOrDefault(id);
    public int GetAchievementProgress(string id) => Save.GetInt(ProgressKey + id);

    public bool IsComplete(in CurrentAchievement slot) => GetAchievement(slot.id).Live is { } goal && slot.progress >= goal.amount;

    /// <summary>Where the bar of a goal begins: at the goal below it.</summary>
    public int GetAchievementStartingProgress(string id)
    {
        if (GetAchievement(id).Live is not { } goal || UpgradeOf(goal) is null)
            return 0;
        var start = 1;
        foreach (var other in achievementsMap.Values)
        {
            if (other.condition != goal.condition || other.areaId != goal.areaId)
                continue;
            if (other.amount >= goal.amount)
                break;
            start = other.amount;
        }
        return start;
    }

    private static IdleUpgrade? UpgradeOf(MetaDataStorageNodeAchievements goal) => goal.condition switch
    {
        Achievements.Condition.areabuilt or Achievements.Condition.gatebuilt or Achievements.Condition.soldiercomplete => null,
        _ => Enum.Parse<IdleUpgrade>(goal.condition.ToString()),
    };

    // ---- Slots ----

    private CurrentAchievement Slot(string id) => new(id, GetAchievementProgress(id), GetAchievementStartingProgress(id));

    private void Fill(int index)
    {
        var next = achievementsMap.Keys.FirstOrDefault(id => Save.GetInt(StatusKey + id) == (int)AchievementStatus.NotStarted) ?? "";
        CurrentAchievements[index] = next.Length > 0 ? Slot(next) : new("", 0, 0);
        if (next.Length > 0)
            Save.SetInt(StatusKey + next, (int)AchievementStatus.Started);
        Save.SetString(SlotKey + index, next);
    }

    /// <summary>What was claimed goes, the others move up, and new goals follow.</summary>
    public void UpdateCurrentAchievements()
    {
        var kept = CurrentAchievements.Where(slot => slot.id.Length > 0 && Save.GetInt(StatusKey + slot.id, 1) != (int)AchievementStatus.ClaimedReward).ToList();
        for (var i = 0; i < Slots; i++)
        {
            CurrentAchievements[i] = i < kept.Count ? kept[i] : new("", 0, 0);
            Save.SetString(SlotKey + i, CurrentAchievements[i].id);
            if (i >= kept.Count)
                Fill(i);
            Refresh(i);
        }
        if (Array.TrueForAll(CurrentAchievements, static slot => slot.id.Length == 0))
            GameManager.DisableAchievementsButton();
    }

    private void Refresh(int index)
    {
        if (GetAchievement(CurrentAchievements[index].id).Live is not { } goal)
            return;
        var now = goal.condition switch
        {
            Achievements.Condition.areabuilt => GameManager.GetAreaUnlocked(goal.areaId.ToString()) ? 1 : 0,
            Achievements.Condition.gatebuilt => GateIsOpen(goal) ? 1 : 0,
            Achievements.Condition.soldiercomplete => CurrentAchievements[index].progress,
            _ => GameManager.GetUpgradeLevel(UpgradeOf(goal)!.Value, goal.areaId.ToString()) + 1,
        };
        Write(index, now);
    }

    private bool GateIsOpen(MetaDataStorageNodeAchievements goal)
    {
        _ = int.TryParse(goal.areaId.ToString().AsSpan(5), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        return GameManager.GetUpgradeLevel(IdleUpgrade.Input3Modifier) + 1 >= number;
    }

    private void Write(int index, int progress)
    {
        ref var slot = ref CurrentAchievements[index];
        if (slot.progress == progress)
            return;
        slot.progress = progress;
        Save.SetInt(ProgressKey + slot.id, progress);
    }

    /// <summary>How many medals wait to be pinned on.</summary>
    public void UpdateAchievementSelector()
    {
        var complete = 0;
        foreach (ref readonly var slot in CurrentAchievements.AsSpan())
            complete += IsComplete(slot) ? 1 : 0;
        if (complete == shownComplete || Array.TrueForAll(CurrentAchievements, static slot => slot.id.Length == 0))
            return;
        shownComplete = complete;
        GameManager.UpdateAchievementUi(complete);
    }

    private int shownComplete = -1;

    // ---- What the player does ----

    public void TrackAchievementUpgrade(IdleUpgrade upgrade, int level)
    {
        if (upgrade == IdleUpgrade.Input3Modifier)
            RefreshAll(static goal => goal.condition == Achievements.Condition.gatebuilt);
    }

    public void TrackAchievementAreaUnlock(string areaId) => RefreshAll(static goal => goal.condition == Achievements.Condition.areabuilt);

    public void TrackAchievementAreaUpgrade(IdleUpgrade upgrade, string areaId, int level) => RefreshAll(static goal => goal.condition is not (Achievements.Condition.areabuilt or Achievements.Condition.gatebuilt or Achievements.Condition.soldiercomplete));

    private void RefreshAll(Predicate<MetaDataStorageNodeAchievements> concerns)
    {
        for (var i = 0; i < Slots; i++)
        {
            if (GetAchievement(CurrentAchievements[i].id).Live is { } goal && concerns(goal))
                Refresh(i);
        }
        UpdateAchievementSelector();
    }

    protected void Count(Achievements.Element element, int count)
    {
        for (var i = 0; i < Slots; i++)
        {
            if (count > 0 && GetAchievement(CurrentAchievements[i].id).Live is { } goal && goal.element == element)
                Write(i, CurrentAchievements[i].progress + count);
        }
        UpdateAchievementSelector();
    }

#if DEVELOPMENT
    /// <summary>All three goals count as reached, until the player does something that is counted anew.</summary>
    internal void Fill()
    {
        for (var i = 0; i < Slots; i++)
        {
            if (GetAchievement(CurrentAchievements[i].id).Live is { } goal)
                Write(i, goal.amount);
        }
        UpdateAchievementSelector();
    }
#endif

    // ---- Rewards ----

    /// <param name="position">Where the coins fly from.</param>
    public void ClaimAchievementReward(string id, Vector3 position)
    {
        var index = Array.FindIndex(CurrentAchievements, slot => slot.id == id);
        if (index < 0 || !IsComplete(CurrentAchievements[index]))
            return;
        var goal = GetAchievement(id)!;
        // The reward and its mark reach the disk together.
        using (Save.HoldWrites())
        {
            Save.SetInt(StatusKey + id, (int)AchievementStatus.ClaimedReward);
            GameManager.AwardUICurrency(SoftReward(goal), Source, id, position, TemplateAnalyticsManager.ResourceItemType.Achievement);
            GameManager.AwardUIHardCurrency(goal.rewardHardCurrency, Source, id, position, TemplateAnalyticsManager.ResourceItemType.Achievement);
            Save.Save();
        }
        GameManager.AnalyticsManager.LogDesignEvent(Source, id);
        GameManager.AnalyticsManager.LogAchievementClaimed();
        UpdateCurrentAchievements();
        UpdateAchievementSelector();
    }

    public double SoftReward(MetaDataStorageNodeAchievements goal) => goal.rewardSoftCurrency * (GameManager.HasDoubleMoney ? 2 : 1);

    /// <summary>Before the player leaves for another world: finished goals pay their gems, and nothing flies.</summary>
    public void Reset()
    {
        foreach (var slot in CurrentAchievements.ToArray())
        {
            if (!IsComplete(slot))
                continue;
            Save.SetInt(StatusKey + slot.id, (int)AchievementStatus.ClaimedReward);
            GameManager.AnalyticsManager.LogDesignEvent(Source, slot.id);
            GameManager.AwardHardCurrency(GetAchievement(slot.id)!.rewardHardCurrency, Source, slot.id, TemplateAnalyticsManager.ResourceItemType.Achievement);
        }
        UpdateCurrentAchievements();
        UpdateAchievementSelector();
    }
}
