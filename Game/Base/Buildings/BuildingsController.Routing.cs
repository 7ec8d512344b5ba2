/*
 * Answers which building belongs to an id and where a soldier can go next. The choices draw on
 * builtBuildings, so they are only as fresh as the last RefreshBuiltBuildings.
 * GetNextAvailableBuilding combines a few random draws with a full search, and both apply the same
 * two tests, IsWanted and HasRoom. The last methods pick random places on the ground, which are
 * also used to put saved soldiers back.
 */
using System.Numerics;
using Engine;
using Template;

namespace Game;

/// <summary>Where soldiers go next, and which building is which.</summary>
public partial class BuildingsController
{
    /// <summary>
    /// Random draws before GetRandomBuilding gives up. Its null therefore does not prove that all
    /// buildings are full.
    /// </summary>
    private const int Tries = 10;

    public Building? GetBuildingById(AreaId areaId)
    {
        // The bus stop and the MMA area are taken out of the list by GetBuildings, so the loop
        // below could not find them.
        switch (areaId)
        {
            case AreaId.Entrance: return entrance;
            case AreaId.Area_MMA: return mmaBuilding;
            case AreaId.BusStop: return busStop;
        }
        for (var i = 0; i < buildings.Count; i++)
        {
            if (buildings[i].AreaId == areaId)
                return buildings[i];
        }
        // All ten gates lead to the one entrance. The comparison needs their members to stay
        // together and in order in AreaId.
        return areaId is >= AreaId.Gate_01 and <= AreaId.Gate_10 ? entrance : null;
    }

    /// <summary>
    /// An area that no theme lists gets the first theme, so at least one must be set.
    /// </summary>
    public BuildingTheme GetBuildingTheme(AreaId areaId) => Array.Find(buildingThemes, theme => theme.buildingIDs.Contains(areaId)) ?? buildingThemes[0];

    public int GetNumAreasBuilt() => builtBuildings.Count;

    /// <summary>The cheapest area that is still locked can be paid.</summary>
    public bool CanUnlockSomething()
    {
        // The list is sorted by cost, so the first locked area with a price decides. With 300
        // coins and locked areas at 200 and 500 the answer is true, and the second is not looked
        // at.
        for (var i = 0; i < buildings.Count; i++)
        {
            if (buildings[i].BuildState == Building.BuildingState.Locked && buildings[i].UnlockCost > 0)
                return GameManager!.Currency >= buildings[i].UnlockCost;
        }
        return false;
    }

    public string GetRandomClassId() => unlockedCharacterClasses.Count > 0
        ? unlockedCharacterClasses[Chance.Range(0, unlockedCharacterClasses.Count)]
        : GameManager!.GetCharacterClassIdByIndex(0) ?? "";

    public List<AreaId> GetAreasToVisit(string classId) => GameManager!.GetAreasToVisit(classId);

    /// <summary>The next building for a soldier; none when he is done or all are full.</summary>
    public Building? GetNextAvailableBuilding(List<AreaId>? excludeList, List<AreaId>? areasToVisit)
    {
        // Without classes a random building spreads the soldiers, and the areas to visit are
        // ignored in both steps. With classes the search goes straight to the first wanted
        // building in list order.
        if (!enableCharacterClasses && GetRandomBuilding(excludeList, null).Live is { } building)
            return building;
        return GetBuildingWithQueueSpaces(excludeList, enableCharacterClasses ? areasToVisit : null);
    }

    public Building? GetRandomBuilding(List<AreaId>? excludeList, List<AreaId>? areasToVisit)
    {
        for (var i = 0; i < Tries && builtBuildings.Count > 0; i++)
        {
            var building = builtBuildings[Chance.Range(0, builtBuildings.Count)];
            if (IsWanted(building, excludeList, areasToVisit) && HasRoom(building))
                return building;
        }
        return null;
    }

    public Building? GetBuildingWithQueueSpaces(List<AreaId>? excludeList, List<AreaId>? areasToVisit)
    {
        // Looks at each built building, so null here does mean that no wanted one has room.
        for (var i = 0; i < builtBuildings.Count; i++)
        {
            if (IsWanted(builtBuildings[i], excludeList, areasToVisit) && HasRoom(builtBuildings[i]))
                return builtBuildings[i];
        }
        return null;
    }

    public Building? GetMostAvailableBuilding(List<AreaId>? excludeList, List<AreaId>? areasToVisit)
    {
        Building? best = null;
        // Compares free stations, not queue spaces. Beginning at 0, a building without a free
        // station is not chosen, and the first of equals stays.
        var most = 0;
        for (var i = 0; i < builtBuildings.Count; i++)
        {
            if (!IsWanted(builtBuildings[i], excludeList, areasToVisit) || builtBuildings[i].AvailableActivities <= most)
                continue;
            best = builtBuildings[i];
            most = best.AvailableActivities;
        }
        return best;
    }

    /// <summary>
    /// A list that is null or empty sets no limit. An area in both lists is left out.
    /// </summary>
    private static bool IsWanted(Building building, List<AreaId>? excludeList, List<AreaId>? areasToVisit) =>
        (excludeList is not { Count: > 0 } || !excludeList.Contains(building.AreaId)) && (areasToVisit is not { Count: > 0 } || areasToVisit.Contains(building.AreaId));

    /// <summary>
    /// GetAvaliableQueue falls back to a full queue when there is no better one, so finding a queue
    /// is not enough.
    /// </summary>
    private static bool HasRoom(Building building) => building.GetAvaliableQueue().Live is { HasSpace: true };

    // ---- Somewhere in the base ----

    public Vector3 GetRandomPointOnNavmesh()
    {
        // The result is ignored: when nothing walkable is near, the caller gets the random point
        // itself.
        FindPointOnNavmesh(out var place);
        return place;
    }

    private bool FindPointOnNavmesh(out Vector3 place)
    {
        // Each box is equally likely, whatever its size, and there must be at least one. On an
        // axis with centre 10 and size 4 the low edge is 8, and a draw of 0.25 gives 9.
        var bounds = baseBoxColliders[Chance.Range(0, baseBoxColliders.Count)].Bounds;
        var low = bounds.Centre - bounds.Size / 2;
        place = new(low.X + Chance.Range(0f, 1f) * bounds.Size.X, .01f, low.Z + Chance.Range(0f, 1f) * bounds.Size.Z);
        // On false, place still holds the raw point, so a caller who needs walkable ground must
        // test the result.
        if (!Host.Navigation.Nearest(place, 1, out var nearest))
            return false;
        place = nearest;
        return true;
    }
}
