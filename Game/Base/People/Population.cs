using Engine;

namespace Game;

/// <summary>Everybody in the base.</summary>
internal sealed class Population
{
    private SceneObject? root;

    public static Population Own => Host.Own<Population>();

    public List<Character> Soldiers { get; } = [];

    /// <summary>Plain soldiers; recruits in their own clothes don't count, nor do the special forces.</summary>
    public int Number { get; set; }

    /// <summary>Made by the first who comes.</summary>
    public SceneObject Root => root.Live ?? (root = Host.Scenes.Active.Place(new SceneObject("Characters")));

    /// <summary>Everybody stays where he is: the game that he would ask for his next step has ended.</summary>
    public void Halt()
    {
        foreach (var character in Host.Scenes.FindAll<Character>())
            character.enabled = false;
        // Whoever trains stands below his station, which would pay for him.
        foreach (var station in Host.Scenes.FindAll<Activity>())
            station.enabled = false;
        // They go with their scene; the next game's people get a place of their own.
        root = null;
    }

    public void Shutdown()
    {
        // They stand until the end of the frame, and no save counts them any more.
        Soldiers.Clear();
        root.Live?.Destroy();
        root = null;
    }
}
