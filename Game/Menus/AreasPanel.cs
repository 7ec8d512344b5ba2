/*
 * Shows the names of the areas a class visits, in labels that are kept from call to call and
 * copied from the prefab only when there are too few.
 */
using Engine;
using Template;

namespace Game;

/// <summary>The areas in which a class of soldiers trains.</summary>
public class AreasPanel : Component
{
    [Needed] public SceneObject? areaPrefab;

    private readonly List<Area> areas = [];

    public void SetLocations(IdleTemplateGameManager gameManager, string soldierClass)
    {
        var visited = gameManager.GetAreasToVisit(soldierClass);
        while (areas.Count < visited.Count)
            areas.Add(areaPrefab!.Copy(Object).Get<Area>()!);
        // With five labels and three areas, the last two are hidden and wait for a longer list.
        for (var i = 0; i < areas.Count; i++)
        {
            areas[i].Object.Active = i < visited.Count;
            if (i < visited.Count)
                areas[i].label!.text = gameManager.Localise(visited[i].ToString(), "buildings");
        }
    }
}
