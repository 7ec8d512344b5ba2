using Engine;

namespace Game;

/// <summary>A way out of the base for soldiers who have learned enough. They try the one of the highest priority first.</summary>
public abstract class WorldExitController : IdleController, IComparable<WorldExitController>
{
    public abstract int Priority { get; }

    /// <summary>True when the soldier has a place there. The exit then sends him on his way.</summary>
    public abstract bool Add(Character character);

    /// <summary>True when he belongs to this exit and may still choose another.</summary>
    public abstract bool CanRemove(Character character);

    /// <summary>True when he belonged to this exit.</summary>
    public abstract bool Remove(Character character);

    public override void RefreshData()
    {
    }

    public int CompareTo(WorldExitController? other) => other.Live is null ? -1 : -Priority.CompareTo(other!.Priority);

    /// <summary>All exits of the loaded scenes, the best first.</summary>
    public static List<WorldExitController> FindAll()
    {
        var exits = Host.Scenes.FindAll<WorldExitController>();
        exits.Sort();
        return exits;
    }
}
