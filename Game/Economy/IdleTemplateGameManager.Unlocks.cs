using Engine;
using Game;

namespace Template;

/// <summary>Areas, zones and worlds.</summary>
public abstract partial class IdleTemplateGameManager
{
    private const string WorldKey = "IdleGameManager_World";

    public enum AreaUnlockState
    {
        CanUnlock,
        PreviousLocked,
        TooExpensive,
    }

    // ---- Areas ----

    public bool GetAreaUnlocked(string areaId) => unlocks.IsOpen(areaId);
    public bool GetAreaUnlocked(AreaId areaId) => unlocks.IsOpen(AreaNames.Of(areaId));
    public double GetAreaUnlockCost(string areaId) => tables.Area(areaId).cost * CostDiscount;

    /// <summary>
    /// Whether it is this area's turn. It says nothing about the area itself; what only the store sells has no coin price
    /// (<see cref="IsSpecialOfferArea"/>).
    /// </summary>
    public virtual AreaUnlockState CanUnlockArea(string areaId, bool ignoreCost = false) => unlocks.CanOpen(areaId, ignoreCost, GetAreaUnlocked);

    private protected AreaUnlockState CanUnlockArea(string areaId, bool ignoreCost, Func<string, bool> isReady) => unlocks.CanOpen(areaId, ignoreCost, isReady);

    public void UnlockArea(string areaId) => unlocks.Open(areaId);
    public void UnlockIAPArea(string areaId) => unlocks.OpenBought(areaId);
    public void DebugUnlockArea(string areaId) => unlocks.OpenForFree(areaId);

    public virtual void LogUnlockArea(string areaId) => AnalyticsManager.LogMonetisationEvent("unlock_" + areaId);

    /// <summary>The last open area in the order of unlocking.</summary>
    public MetaDataStorageIdleAreasModifier? GetLastArea()
    {
        for (var i = tables.Areas.Count - 1; i >= 0; i--)
        {
            if (GetAreaUnlocked(tables.Areas.GetAt(i).Key))
                return tables.Areas.GetAt(i).Value;
        }
        return null;
    }

    /// <summary>The open building after this one, and after the last one the first.</summary>
    public Building GetNextBuilding(Building currentBuilding) => Neighbour(currentBuilding, 1);
    public Building GetPreviousBuilding(Building currentBuilding) => Neighbour(currentBuilding, -1);

    private Building Neighbour(Building current, int direction)
    {
        var buildings = tables.Areas.Where(area => GetAreaUnlocked(area.Key)).Select(area => BuildingsController!.GetBuildingById(area.Value.areaId).Live).OfType<Building>().ToList();
        var place = buildings.FindIndex(building => building.areaId == current.areaId);
        return place >= 0
            ? buildings[(place + direction + buildings.Count) % buildings.Count]
            : throw new InvalidOperationException($"{current.areaId} is not open, so no building lies next to it.");
    }

    /// <summary>In seconds.</summary>
    public double GetAreaBuildTime(AreaId areaId) => Globals.contructionTimeBase * tables.Area(areaId).constructionTimeMultiplier;
    /// <summary>In gems.</summary>
    public int GetAreaBuildRushCost(AreaId areaId) => tables.Area(areaId).constructionTimeMultiplier * Globals.contstructionTimeCostBase;

    // ---- Zones ----

    /// <summary>The zone that is shown. It is not saved.</summary>
    public int Zone { get; set; }

    public bool GetZoneUnlocked(int zone) => unlocks.IsZoneOpen(zone);
    public double GetZoneUnlockCost(int zone) => ZoneList[zone].cost;
    public int GetZoneUnlockLevel(int zone) => ZoneList[zone].unlockLevel;
    public bool CanUnlockZone(int zone, bool ignoreCost = false) => unlocks.CanOpenZone(zone, ignoreCost);
    public void UnlockZone(int zone) => unlocks.OpenZone(zone);

    public void SelectZone(int zone)
    {
        if (!GetZoneUnlocked(zone))
            throw new InvalidOperationException($"Zone {zone} is not unlocked");
        var previous = Zone;
        Zone = zone;
        ZoneHasChanged?.Invoke(previous, zone);
    }

    // ---- Worlds ----

    /// <summary>An unknown world in the save reads as the first one.</summary>
    public int World
    {
        get => SaveGameManager.GetInt(WorldKey) is var world && (uint)world < (uint)WorldCount ? world : 0;
        set => SaveGameManager.SetInt(WorldKey, value);
    }

    /// <summary>Begins the base anew in another world, which has coins, levels and areas of its own. Gems come along.</summary>
    public virtual void SelectWorld(int world)
    {
        using var hold = SaveGameManager.HoldWrites();
        var previous = World;
        purse.LeaveWorld();
        World = world;
        WorldHasChanged?.Invoke(previous, World);
        AnalyticsManager.LogIdleSelectWorld(World);
        SaveGameManager.Autosave();
    }

    public bool GetWorldUnlocked(int world) => true;
    public int GetWorldUnlockLevel(int world) => WorldList[world].unlockLevel;
    public string GetWorldCurrencyPrefix(int world) => WorldList[world].currencyPrefix;
    public string GetWorldHardCurrencyPrefix(int world) => WorldList[world].hardCurrencyPrefix;
}
