using System.Collections;
using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>The missions: which are open, which one runs, who arrives there, and what a won one pays.</summary>
public class WarController
{
    private const string WarNotificationChannel = "war";
    private const double NotificationAdvanceWarningTime = 900;

    /// <summary>So many missions that were never tried are open at once.</summary>
    private const int OpenAtOnce = 3;

    private readonly Dictionary<string, WarMission> warMissions = [];
    private readonly List<string> currentAvailableMissions = [];
    private readonly List<TroopDelivery> deliveries = [];

    /// <summary>Missions whose end the player has not been told yet.</summary>
    private readonly List<WarMission> news = [];

    private IdleGameManager gameManager = null!;

    public WarMission? CurrentMission { get; set; }
    public IReadOnlyCollection<WarMission> Missions => warMissions.Values;

    /// <summary>Troops have reached a mission that runs or was won.</summary>
    public bool HasEverLanded => warMissions.Values.Any(static mission => mission.CurrentTroops > 0 || mission.CurrentState == WarMission.State.Completed);

    internal SaveGameManager Save => gameManager.SaveGameManager;

    private string CompletedKey => gameManager.World > 0 ? $"CompletedMissions_{gameManager.World}" : "CompletedMissions";

    // ---- Life ----

    public void Setup(IdleTemplateGameManager gameManager)
    {
        this.gameManager = (IdleGameManager)gameManager;
        warMissions.Clear();
        currentAvailableMissions.Clear();
        news.Clear();
        CurrentMission = null;
        var completed = GetCompletedMissions();
        foreach (var gone in MissionsOfSave(completed).Except(this.gameManager.GetMissionIDs()))
            Host.Log.Once($"The save knows a mission '{gone}', which no longer exists. It stays in the save.");
        foreach (var id in this.gameManager.GetMissionIDs())
        {
            var mission = warMissions[id] = new WarMission(this.gameManager.GetMission(id), this);
            // Older versions left its keys behind.
            if (completed.Contains(id))
                mission.Clear();
            mission.Load(completed);
            if (mission.RewardWaits)
                news.Add(mission);
            if (mission.CurrentState != WarMission.State.InProgress)
                continue;
            if (CurrentMission is null)
                CurrentMission = mission;
            else
                mission.Reset();
        }
        GetAvailableMissions();
        // A restart has dropped the reminder.
        if (CurrentMission is { } running)
            Remind(running);
    }

    /// <summary>Those that were won, run, or wait to be paid.</summary>
    private IEnumerable<string> MissionsOfSave(HashSet<string> completed) =>
        Enumerable.Range(1, WorldRegion.Count).Select(WorldRegion.IdOf).Where(id => WarMission.IsIn(Save, id)).Union(completed);

    internal void SetupNotifications() => gameManager.RegisterNotificationChannel(
        WarNotificationChannel, "war_name", "war_description", NotificationStyle.Popup, false, false, false, false, PrivacyMode.Public, null);

    public void Update()
    {
        if (gameManager.Live is null || gameManager.DisplayingMenu)
            return;
        // First: troops that landed in time count, even if the end is noticed later.
        for (var i = deliveries.Count - 1; i >= 0; i--)
            Land(deliveries[i]);
        if (CurrentMission is { CurrentState: WarMission.State.InProgress } mission)
        {
            if (mission.MendClock())
                Remind(mission);
            if (mission.Progress >= 1)
                MissionCompleted(mission);
            else if (mission.RemainingTime <= 0)
                MissionFailed(mission);
        }
        if (news.Count > 0 && ScreenIsFree.For(gameManager))
            TellNews();
    }

    /// <summary>The world changes.</summary>
    public void Reset()
    {
        if (CurrentMission is { } running)
            gameManager.CancelNotification(WarNotificationChannel, running.ID);
        CurrentMission = null;
        deliveries.Clear();
        news.Clear();
        currentAvailableMissions.Clear();
        foreach (var mission in warMissions.Values)
            mission.Reset();
        GetAvailableMissions();
    }

    /// <summary>Before a world is left, it pays what it still owes.</summary>
    internal void PayWhatWaits()
    {
        foreach (var mission in warMissions.Values)
        {
            if (mission.RewardWaits)
                AcknowledgeMissionComplete(mission.ID, mission.RewardType, mission.RewardAmount, false);
        }
    }

    // ---- Missions ----

    public WarMission GetMission(string id) => warMissions[id];

    /// <summary>None where the map has a region that no mission names.</summary>
    public WarMission? FindMission(string id) => warMissions.GetValueOrDefault(id);

    public List<AreaId>? GetCurrentMissionRequirements() => CurrentMission?.Dependencies;

    /// <summary>True when the mission may be shown as open, and started.</summary>
    public bool GetAreDependenciesMet(WarMission mission)
    {
        GetAvailableMissions();
        return currentAvailableMissions.Contains(mission.ID);
    }

    /// <summary>Whatever has been open stays open. A failed one makes room for one more.</summary>
    private void GetAvailableMissions()
    {
        var untried = 0;
        foreach (var mission in warMissions.Values)
        {
            if (mission.CurrentState == WarMission.State.Failed)
                continue;
            var isListed = currentAvailableMissions.Contains(mission.ID);
            if (mission.CurrentState == WarMission.State.Ready)
            {
                if (!isListed && untried >= OpenAtOnce)
                    continue;
                untried++;
            }
            else if (mission.CurrentState == WarMission.State.InProgress)
            {
                untried++;
            }
            if (!isListed)
                currentAvailableMissions.Add(mission.ID);
        }
    }

    public void MissionStarted(WarMission mission)
    {
        CurrentMission = mission;
        gameManager.WarBoatsController.Live?.MissionStarted(mission);
        Character.RecalculateExit();
        if (mission.Duration <= NotificationAdvanceWarningTime)
            return;
        gameManager.RequestEnableNotifications("war_suggestion_title", "war_suggestion_body", "enable_button");
        Remind(mission);
    }

    /// <summary>The reminder shortly before the mission ends.</summary>
    private void Remind(WarMission mission) => gameManager.WhenNotificationManagerInitialised(() =>
    {
        var delay = mission.RemainingTime - NotificationAdvanceWarningTime;
        if (CurrentMission == mission && delay > 0)
            gameManager.ScheduleNotification(true, WarNotificationChannel, mission.ID, delay, "war_title", "war_body", "war_small", "war_large");
    });

    public void MissionCompleted(WarMission mission)
    {
        End(mission, mission.Complete);
        CheckMissionCompleted(mission);
        Character.RecalculateExit();
        gameManager.LogMissionComplete(mission.ID);
    }

    public void MissionFailed(WarMission mission)
    {
        gameManager.LogMissionFailed(mission.ID);
        End(mission, mission.Fail);
        CheckMissionFailed(mission);
        Character.RecalculateExit();
    }

    private void End(WarMission mission, Action end)
    {
        // The reminder shortly before its end.
        gameManager.CancelNotification(WarNotificationChannel, mission.ID);
        using (Save.HoldWrites())
            end();
        CurrentMission = null;
    }

    // ---- Results ----

    /// <summary>The toast comes as soon as the screen is free.</summary>
    public void CheckMissionCompleted(WarMission mission)
    {
        if (mission.RewardWaits && !news.Contains(mission))
            news.Add(mission);
    }

    public void CheckMissionFailed(WarMission mission)
    {
        if (!news.Contains(mission))
            news.Add(mission);
    }

    private void TellNews()
    {
        var mission = news[0];
        if (gameManager.GameMenuController.Live?.OpenMenu("DominationToast").Live is not DominationToast toast)
            return;
        // A lost one may have been started anew meanwhile.
        toast.SetMissionData(mission, this, mission.RewardWaits ? WarMission.State.Completed : WarMission.State.Failed);
        // A reward that was not collected comes up again.
        if (!mission.RewardWaits)
            news.RemoveAt(0);
    }

    /// <summary>Pays once, and only for a mission that was won.</summary>
    /// <param name="triple">Changes nothing.</param>
    public void AcknowledgeMissionComplete(string missionId, WarMission.Reward rewardCurrency, double rewardAmount, bool triple)
    {
        if (!warMissions.TryGetValue(missionId, out var mission) || !mission.RewardWaits)
            return;
        news.Remove(mission);
        using (Save.HoldWrites())
        {
            var completed = GetCompletedMissions();
            if (completed.Add(missionId))
                Save.SetString(CompletedKey, string.Join(',', completed));
            mission.Collected();
            if (rewardCurrency == WarMission.Reward.Hard)
                gameManager.HardCurrency += rewardAmount;
            else
                gameManager.Currency += rewardAmount;
            Save.Autosave();
        }
    }

    private HashSet<string> GetCompletedMissions() => [.. Save.GetString(CompletedKey).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    // ---- Troops ----

    public void AddTroops(double troops) => CurrentMission?.AddTroops(troops);

    /// <summary>Runs on the boat that brings them, and ends with it.</summary>
    public IEnumerator AddTroopsCoroutine(string id, double troops, float delay)
    {
        StoreAddTroops(id, delay);
        var delivery = new TroopDelivery(gameManager, id, troops, delay);
        deliveries.Add(delivery);
        while (deliveries.Contains(delivery) && !Land(delivery))
            yield return null;
    }

    private bool Land(TroopDelivery delivery)
    {
        if (!delivery.HasLanded())
            return false;
        DeleteAddTroops(delivery.BoatId);
        CurrentMission?.AddTroops(delivery.Troops, delivery.Late);
        gameManager.WarHUD.Live?.Bump();
        return true;
    }

    public static string GetStoreAddTroopsKey(string id) => id + "_StoreTroops_Time";

    public void StoreAddTroops(string id, float delay) => Save.SetDouble(GetStoreAddTroopsKey(id), gameManager.RealEpochSeconds + delay);

    public void DeleteAddTroops(string id)
    {
        Save.DeleteKey(GetStoreAddTroopsKey(id));
        deliveries.RemoveAll(delivery => delivery.BoatId == id);
    }

    /// <summary>True when a boat's troops had not landed when the game ended.</summary>
    public bool RecoverStoredAddTroops(string id, out float delay) => RecoverStoredAddTroops(id, out delay, out _);

    /// <param name="late">Seconds since they landed, if they have by now.</param>
    internal bool RecoverStoredAddTroops(string id, out float delay, out double late)
    {
        (delay, late) = (0, 0);
        if (!Save.HasKey(GetStoreAddTroopsKey(id)))
            return false;
        var remaining = Save.GetDouble(GetStoreAddTroopsKey(id)) - gameManager.RealEpochSeconds;
        (delay, late) = ((float)Math.Max(remaining, 0), Math.Max(-remaining, 0));
        DeleteAddTroops(id);
        return true;
    }

    // ---- For its screens ----

    public void GoToHarbour() => gameManager.GoToHarbour();
    public string Localise(string key, string sheet) => gameManager.Localise(key, sheet);
}
