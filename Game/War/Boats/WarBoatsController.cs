using Engine;
using Halvik;
using Template;

namespace Game;

/// <summary>The harbour: the way out that soldiers like best, while a mission runs and a boat has room.</summary>
public class WarBoatsController : WorldExitController
{
    private const string MigratedKey = "Boat_Prestige_Fix_1.6.1";

    /// <summary>Each boat has one of its own.</summary>
    public const int Jetties = 4;

    private WarBoat[] boats = [];
    private IdleGameManager? idleGameManager;
    private bool cachedAnyReady;

    /// <summary>Boats sail twice as fast. Off when the scene begins.</summary>
    public static bool BoatBoostActive { get => Host.Own<BoatBoost>().IsActive; set => Host.Own<BoatBoost>().IsActive = value; }

    public override int Priority => 2;
    public IReadOnlyList<WarBoat> Boats => boats;
    public bool AnyBoatDeployed => Array.Exists(boats, boat => boat.CurrentState == WarBoat.State.Traveling);

    /// <summary>One that waits for the player to send it off.</summary>
    public WarBoat? FullBoat => Array.Find(boats, boat => boat.CurrentState == WarBoat.State.ReadyToLaunch);

    internal WarMission? CurrentMission => idleGameManager.Live?.WarController?.CurrentMission;

    private sealed class BoatBoost
    {
        public bool IsActive { get; set; }
    }

    // ---- Life ----

    public override void Setup(IdleTemplateGameManager gameManager)
    {
        base.Setup(gameManager);
        idleGameManager = (IdleGameManager)gameManager;
        BoatBoostActive = false;
        var placed = Object.GetAllBelow<WarBoat>(inactive: true);
        boats = [.. placed.Where(boat => idleGameManager.KnowsBoat(boat.id))];
        foreach (var gone in placed.Except(boats))
            LeaveOut(gone);
        SetUpBoats();
        BuyFirstBoat();
        if (!SaveGameManager.GetBoolean(MigratedKey))
        {
            SaveGameManager.SetBoolean(MigratedKey, true);
            idleGameManager.PatchBoatsPrestige();
        }
        RefreshData();
        idleGameManager.AreaHasUnlocked += OnAreaHasUnlocked;
        idleGameManager.WarHUD.Live?.SetBoatFlag(cachedAnyReady = false);
    }

    public override void Shutdown()
    {
        if (idleGameManager.Live is { } manager)
            manager.AreaHasUnlocked -= OnAreaHasUnlocked;
        base.Shutdown();
    }

    /// <summary>Its jetty stays empty.</summary>
    private void LeaveOut(WarBoat boat)
    {
        boat.Object.Active = false;
        if (SaveGameManager.HasKey(idleGameManager!.GetBoatUnlockedKey(boat.id, false)) || SaveGameManager.HasKey(idleGameManager.GetBoatUnlockedKey(boat.id, true)))
            Host.Log.Once($"The save has a boat '{boat.id}', which no longer exists. It stays in the save.");
    }

    private void SetUpBoats()
    {
        foreach (var boat in boats)
        {
            boat.Object.Active = false;
            boat.Setup(idleGameManager!, this);
        }
    }

    /// <summary>It costs nothing, and every world begins with it.</summary>
    private void BuyFirstBoat()
    {
        if (Array.Find(boats, boat => idleGameManager!.GetBoatUnlockCost(boat.id) <= 0).Live is not { } first || idleGameManager!.GetBoatUnlocked(first.id))
            return;
        idleGameManager.UnlockBoat(first.id);
        if (first.CurrentState == WarBoat.State.Locked)
            first.Unlock();
    }

    private void OnAreaHasUnlocked(string areaId) => RefreshData();

    public override void Reset()
    {
        if (idleGameManager.Live is not { } manager)
            return;
        foreach (var boat in boats)
        {
            boat.Object.Active = false;
            boat.Reset();
        }
        BuyFirstBoat();
        RefreshData();
        BoatBoostActive = false;
        manager.GameMenuController.Live?.DestroyMenu("BoatsUpgrade");
    }

    public override void Restart()
    {
    }

    public override void RefreshData()
    {
        if (idleGameManager.Live is not { } manager)
            return;
        manager.CheckDominationBuilding();
        foreach (var boat in boats)
        {
            if (boat.CurrentState != WarBoat.State.Locked)
                boat.RefreshData();
            else if (manager.GetBoatUnlocked(boat.id))
                boat.Unlock();
        }
    }

    protected override void QuitHook()
    {
        // While the game starts or begins anew, there is no save to write to.
        if (!Play.Here.HasBegun)
            return;
        foreach (var boat in boats)
            boat.SaveActiveTime();
    }

    // ---- Soldiers ----

    public override bool Add(Character character)
    {
        if (CurrentMission is null)
            return false;
        foreach (var boat in boats)
        {
            if (!boat.TakesMore)
                continue;
            boat.AddCharacter(character);
            return true;
        }
        return false;
    }

    public override bool CanRemove(Character character)
    {
        foreach (var boat in boats)
        {
            if (boat.CanRemove(character))
                return true;
        }
        return false;
    }

    public override bool Remove(Character character)
    {
        var wasHere = false;
        foreach (var boat in boats)
            wasHere |= boat.RemoveCharacter(character);
        return wasHere;
    }

    // ---- Boats ----

    public void MissionStarted(WarMission mission)
    {
        foreach (var boat in boats)
            boat.MissionStarted(mission);
    }

    protected override void FrameHook()
    {
        var anyReady = false;
        foreach (var boat in boats)
            anyReady |= boat.Sail();
        if (anyReady == cachedAnyReady)
            return;
        cachedAnyReady = anyReady;
        idleGameManager!.WarHUD.Live?.SetBoatFlag(anyReady);
    }

    public override void OnUpgradeLevelChanged(IdleUpgrade upgrade, int level) => RefreshData();
    public override void OnAreaUpgradeLevelChanged(IdleUpgrade upgrade, string areaId, int level) => RefreshData();

    public override void OnHardCurrencyItemLevelChanged(MetaDataStorageIdleHardCurrencyItem item, int level)
    {
    }
}
