using Engine;

namespace Game;

/// <summary>What appears and what goes when a building reaches a level.</summary>
public class BuildingLevel : IRecord
{
    public List<SceneObject> enableList = [];
    public List<SceneObject> disableList = [];

    public void Activate()
    {
        Switch(enableList, true);
        Switch(disableList, false);
    }

    public void Deactivate()
    {
        Switch(disableList, true);
        Switch(enableList, false);
    }

    /// <summary>
    /// Shows the levels up to one and hides those above. Each object is switched at most once, and only if it changes:
    /// whatever stands still and comes or goes has the whole still picture drawn anew. True when something changed.
    /// </summary>
    public static bool Show(IReadOnlyList<BuildingLevel> levels, int upTo)
    {
        var wanted = Host.Own<Plan>().Wanted;
        wanted.Clear();
        for (var i = levels.Count - 1; i >= 0; i--)
        {
            Want(wanted, levels[i].disableList, true);
            Want(wanted, levels[i].enableList, false);
        }
        for (var i = 0; i < levels.Count && i <= upTo; i++)
        {
            Want(wanted, levels[i].enableList, true);
            Want(wanted, levels[i].disableList, false);
        }
        var hasChanged = false;
        foreach (var (thing, isWanted) in wanted)
        {
            hasChanged |= thing.Active != isWanted;
            thing.Active = isWanted;
        }
        return hasChanged;
    }

    private static void Want(Dictionary<SceneObject, bool> wanted, List<SceneObject> things, bool active)
    {
        for (var i = 0; i < things.Count; i++)
            wanted[things[i]] = active;
    }

    private static void Switch(List<SceneObject> things, bool active)
    {
        for (var i = 0; i < things.Count; i++)
            things[i].Active = active;
    }

    private sealed class Plan
    {
        public Dictionary<SceneObject, bool> Wanted { get; } = [];
    }
}
