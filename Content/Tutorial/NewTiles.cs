using Engine;
using Game;

namespace Content;

/// <summary>Whoever is new meets the tiles of the main screen one by one: each waits for its lesson, and then until the one before was pressed or has been there for a while.</summary>
internal sealed class NewTiles
{
    private const double Apart = 120;

    private IdleGameManager? game;
    private SceneObject? newest;
    private double next;

    /// <summary>Players without lessons have had them all.</summary>
    public bool IsTaught(string[] lessons)
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        // A game that restarts can't be asked any more.
        return game.Live is not { Initialiser.Live: not null } running || running.TutorialController.Live?.HasGiven(lessons) != false;
    }

    /// <summary>Whether a tile waits now. One that has not waited before belongs to a player who knows it.</summary>
    public bool Wait(SceneObject tile, string[] lessons, bool hasWaited)
    {
        if (!IsTaught(lessons))
            return true;
        if (!hasWaited)
            return false;
        if (Host.Clock.Time < next)
            return true;
        next = Host.Clock.Time + Apart;
        newest = tile;
        return false;
    }

    /// <summary>Whoever has tried the newest tile is ready for another one. It may lie in a place of its own.</summary>
    public void WasPressed(SceneObject tile)
    {
        for (SceneObject? place = tile; place.Live is { } here; place = here.Parent)
        {
            if (here == newest)
                next = 0;
        }
    }
}
