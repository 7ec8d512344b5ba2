/*
 * Holds the war side of the game manager: the sheets of missions and boats, the buying of boats,
 * the view of the harbour and the war office. SetupDominationData fills two dictionaries by id,
 * and the mission and boat methods read from them, so it has to run before them. Whether a boat is
 * owned lives in the save, under a key that depends on its currency and, for coins, on the current
 * world. Both ways to unlock a boat write that key and end in BoatsHaveChanged.
 */
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>The missions and their boats: records, prices, and the harbour.</summary>
public partial class IdleGameManager
{
    private const float NearHarbour = 5, AroundHarbour = 15, HarbourPanSeconds = .3f;

    /// <summary>With so many boats in an earlier version, the player owns the third, or the third and the fourth.</summary>
    private const int ThirdBoat = 3, FourthBoat = 4;

    private readonly Dictionary<string, MetaDataStorageIdleMission> warMissions = [];
    private readonly Dictionary<string, MetaDataStorageIdleBoatModifier> warBoatModifiers = [];

    public WarBuilding? WarBuilding { get; set; }

    public event Action<string>? BoatHasBeenBought;

    private void SetupDominationData()
    {
        // A second row with the same id replaces the first, as the indexer is used and not Add.
        foreach (var mission in MetaDataStorage.GetDataStorage<MetaDataStorageIdleMission>())
            warMissions[mission.id] = mission;
        foreach (var boat in MetaDataStorage.GetDataStorage<MetaDataStorageIdleBoatModifier>())
            warBoatModifiers[boat.id] = boat;
        AddUpgrade<MetaDataStorageIdleBoatCapacity1>(IdleUpgrade.DominationBoatCapacity1);
    }

    // ---- Missions ----

    public IEnumerable<string> GetMissionIDs() => warMissions.Keys;
    public MetaDataStorageIdleMission GetMission(string missionId) => warMissions[missionId];

    public void LogMissionComplete(string id) => AnalyticsManager.LogDesignEvent("MissionComplete", id);
    public void LogMissionFailed(string id) => AnalyticsManager.LogDesignEvent("MissionFailed", id);

    /// <summary>Waiting rewards are paid in the old world's coins.</summary>
    public override void SelectWorld(int world)
    {
        WarController?.PayWhatWaits();
        base.SelectWorld(world);
    }

    // ---- Boats ----

    public int GetBoatsCap() => warBoatModifiers.Count;

    /// <summary>
    /// Ask this before the price and ownership methods if an id is in doubt, for those index the
    /// sheet and throw on an unknown one.
    /// </summary>
    internal bool KnowsBoat(string boatId) => warBoatModifiers.ContainsKey(boatId);

    /// <summary>The boats that the harbour sells: those of the sheet that have a jetty.</summary>
    internal IEnumerable<string> GetBoatIDs() => warBoatModifiers.Keys.Where(id => WarBoatsController.Live?.Boats.Any(boat => boat.id == id) == true);

    public int GetBoatsUnlocked() => warBoatModifiers.Keys.Count(GetBoatUnlocked);

    /// <summary>Boats for gems stay in every world, those for coins are bought anew.</summary>
    public string GetBoatUnlockedKey(string boatId, bool hardCurrencyBoat) => hardCurrencyBoat ? $"boat_unlocked_{boatId}" : $"boat_unlocked_{boatId}_{World}";

    public bool GetBoatUnlocked(string boatId) => SaveGameManager.GetBoolean(GetBoatUnlockedKey(boatId, IsForGems(boatId)));
    public double GetBoatUnlockCost(string boatId) => IsForGems(boatId) ? warBoatModifiers[boatId].hardUlockCost : warBoatModifiers[boatId].softUlockCost;
    public WarMission.Reward GetBoatUnlockCurrency(string boatId) => IsForGems(boatId) ? WarMission.Reward.Hard : WarMission.Reward.Soft;
    /// <summary>
    /// Having exactly the price is enough. With ignoreCost the answer is true without a look at the
    /// sheet.
    /// </summary>
    public bool GetCanUnlockBoat(string boatId, bool ignoreCost) => ignoreCost || (IsForGems(boatId) ? HardCurrency : Currency) >= GetBoatUnlockCost(boatId);

    /// <summary>
    /// A price in gems wins: with a gem price of 5 and a coin price of 100 the boat costs 5 gems.
    /// The same choice picks the save key, so moving a gem price from or to zero also changes where
    /// ownership is looked up.
    /// </summary>
    private bool IsForGems(string boatId) => warBoatModifiers[boatId].hardUlockCost > 0;

    public void UnlockBoat(string boatId)
    {
        if (!GetCanUnlockBoat(boatId, false))
            return;
        var (cost, forGems) = (GetBoatUnlockCost(boatId), IsForGems(boatId));
        using (SaveGameManager.HoldWrites())
        {
            // Flag, payment and Save stay in one HoldWrites block, so that the boat and its price
            // are saved together.
            SaveGameManager.SetBoolean(GetBoatUnlockedKey(boatId, forGems), true);
            if (forGems)
                HardCurrency -= cost;
            else
                Currency -= cost;
            SaveGameManager.Save();
            LogCurrencySink(TemplateAnalyticsManager.ResourceItemType.Upgrade, nameof(IdleUpgrade.DominationBoatModifier), cost);
            AnalyticsManager.LogIdleUpgrade("Upgrade", nameof(IdleUpgrade.DominationBoatModifier) + boatId, 1, cost);
        }
        ShowInterstitial(AdvertServedReason.Upgrade);
        BoatsHaveChanged();
        // A boat without a price is unlocked without this event. UnlockBoatFree does not raise it
        // either, so listeners hear only of boats that were paid for.
        if (cost > 0)
            BoatHasBeenBought?.Invoke(boatId);
    }

    public void UnlockBoatFree(string boatId)
    {
        SaveGameManager.SetBoolean(GetBoatUnlockedKey(boatId, IsForGems(boatId)), true);
        SaveGameManager.Save();
        BoatsHaveChanged();
    }

    private void BoatsHaveChanged()
    {
        WarBoatsController.Live?.RefreshData();
        Character.RecalculateExit();
    }

    /// <summary>Earlier versions counted boats by a level of each world.</summary>
    public void PatchBoatsPrestige()
    {
        // LegacyBoatLevel gives 1 for a world without an entry. Example: in world 2, with levels
        // 1, 4 and 2 for the worlds 0 to 2, most is 4; the loop gives boats 1 and 2, and the two
        // checks after it add 3 and 4.
        var most = Enumerable.Range(0, World + 1).Max(LegacyBoatLevel);
        for (var number = 1; number <= LegacyBoatLevel(World); number++)
            Give(number);
        if (most >= ThirdBoat)
            Give(ThirdBoat);
        if (most >= FourthBoat)
            Give(FourthBoat);

        void Give(int number)
        {
            var id = $"dboat_{number:00}";
            // Boats that the sheet lacks or the player owns are skipped, so a second run of the
            // patch gives nothing twice.
            if (warBoatModifiers.ContainsKey(id) && !GetBoatUnlocked(id))
                UnlockBoatFree(id);
        }
    }

    private int LegacyBoatLevel(int world) => SaveGameManager.GetInt(world <= 0 ? "boats_level" : $"boats_level_{world}", 1);

    public int GetBoatCapacity(string boatId) => GetCapacity(IdleUpgrade.DominationBoatCapacity1, boatId, World, Zone);

    /// <summary>Seconds there and back. Without a mission there is nowhere to go.</summary>
    public double GetBoatCycleTime() => WarController?.CurrentMission is { } mission ? mission.BoatCycleTime / GetDailyRewardMultiplier("dominationboatrate") : 0;

    // ---- Harbour and war office ----

    /// <summary>The player looks at his boats.</summary>
    public bool IsAtHarbour => FromHarbour < AroundHarbour;

    /// <summary>
    /// Infinity stands for a missing harbour or camera: IsAtHarbour is then false, and GoToHarbour
    /// returns before it uses either of them.
    /// </summary>
    private float FromHarbour => WarBoatsController.Live is { } harbour && CameraController.Live is { } view
        ? Vector3.Distance(view.FollowPosition, harbour.Transform.Position) : float.PositiveInfinity;

    /// <summary>The view glides to the jetties, unless it is there.</summary>
    public void GoToHarbour()
    {
        // Up to a distance of 5 nothing moves. At 10 IsAtHarbour is already true, yet the view
        // still glides.
        if (FromHarbour is <= NearHarbour or float.PositiveInfinity)
            return;
        CameraController!.PanToTarget(WarBoatsController!.Transform, HarbourPanSeconds);
    }

    /// <summary>The war office opens, and with it the way to the map.</summary>
    public void CheckDominationBuilding()
    {
        // The search includes inactive objects, as the office may still be hidden. It is made
        // active only after Setup has decided on its arrow.
        WarBuilding = BuildingsController.Live?.Object.GetBelow<WarBuilding>(inactive: true);
        if (WarBuilding.Live is not { } office)
            return;
        office.Setup(this);
        office.Object.Active = true;
        mainMenuPanel?.SetWorldMapState(GameMenuController.Live is { } menus && menus.Knows("WorldMap"));
    }

    // ---- For whoever tests ----

    public bool DebugFillBoats
    {
        // Works like a button: the assigned value is not read, and only boats that are filling
        // react.
        set
        {
            foreach (var boat in WarBoatsController!.Boats)
            {
                if (boat.CurrentState == WarBoat.State.Filling)
                    boat.ReadyToLaunch();
            }
        }
    }

    public bool DebugWinMission { set => WarController!.CurrentMission?.AddTroops(double.MaxValue); }

    public bool DebugLoseMission
    {
        set
        {
            if (WarController!.CurrentMission is { } mission)
                WarController.MissionFailed(mission);
        }
    }

    public bool DebugHurryBoats { get => WarBoatsController.BoatBoostActive; set => WarBoatsController.BoatBoostActive = value; }
}
