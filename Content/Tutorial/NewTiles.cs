using Engine;
using Game;

namespace Content;

/// <summary>Which tiles of the main screen a player has got, and when the next one may come. Its lesson brings it: see <see cref="TileLessons"/>.</summary>
internal sealed class NewTiles
{
    private const double Apart = 120;

    /// <summary>Whoever has it gets them one by one. Older players have had them all.</summary>
    private const string OneByOneKey = "tutorial_tiles_one_by_one";

    private readonly List<NewTile> tiles = [];

    private IdleGameManager? game;
    private string newest = "";
    private double next;

    /// <summary>Players without lessons have had them all.</summary>
    public bool HasCome(string lesson)
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        // A game that restarts can't be asked any more.
        return game.Live is not { Initialiser.Live: not null } running || running.TutorialController.Live?.HasGiven(lesson) != false || KnowsThemAll(running);
    }

    /// <summary>It has come, and there is something behind it.</summary>
    public bool IsShown(string lesson)
    {
        foreach (var tile in tiles)
        {
            if (tile.lesson == lesson && tile.Object.Active)
                return HasCome(lesson);
        }
        return false;
    }

    public static bool KnowsThemAll(IdleGameManager game) => game.SaveGameManager.GetInt(OneByOneKey) == 0;

    /// <summary>With the first lesson.</summary>
    public static void BringOneByOne(IdleGameManager game) => game.SaveGameManager.SetInt(OneByOneKey, 1);

    public void Add(NewTile tile) => tiles.Add(tile);
    public void Remove(NewTile? tile) => tiles.Remove(tile!);

    /// <summary>The one before was tried or has been there for a while, and this one would be seen.</summary>
    public bool MayCome(string lesson) =>
        Host.Clock.Time >= next && tiles.Exists(tile => tile.lesson == lesson && tile.HasRoom && tile.Object.ActiveInHierarchy);

    public void Come(string lesson) => (newest, next) = (lesson, Host.Clock.Time + Apart);

    public void WasPressed(SceneObject tile)
    {
        if (tile.GetAbove<NewTile>().Live is { } pressed && pressed.lesson == newest)
            next = 0;
    }
}
