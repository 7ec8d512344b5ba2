using System.Collections;
using Engine;
using Halvik.Extensions;

namespace Template;

public partial class TemplateSaveGameManager
{
    private IPlatform? platform;
    private ISavedGames? cloud;
    private Game? loadedGame;
    private Action<Game>? gameLoadedAction;
    private bool delayLoad;
    private bool loadDelayed;

    public bool PlatformInitialised { get; set; }

    /// <summary>While true, a copy that arrives from the cloud is held back; writing false delivers it.</summary>
    public bool DelayLoad
    {
        set
        {
            delayLoad = value;
            if (value || !loadDelayed)
                return;
            loadDelayed = false;
            gameLoadedAction.SafeInvoke(loadedGame!);
        }
    }

    /// <summary>Begins to look for a copy in the cloud. Nobody waits for it.</summary>
    public void InitialisePlatform()
    {
        if (PlatformInitialised)
            return;
        PlatformInitialised = true;
        if (currentGame is not null && !isUnreadable)
            platform?.Initialise();
    }

    /// <summary>Copies lie there from now on. A place that has just been named is looked at when the platform is initialised next.</summary>
    public void UseCloud(ISavedGames savedGames)
    {
        if (savedGames == cloud)
            return;
        cloud = savedGames;
        platform?.Shutdown();
        platform = new AndroidPlatform(this, savedGames);
        PlatformInitialised = false;
    }

    /// <summary>
    /// The player goes over to an account with progress of its own: nothing is written there until the next start has offered both games.
    /// </summary>
    /// <param name="manager">The one of the running game, if any has begun.</param>
    public static void LeaveCloud(TemplateSaveGameManager? manager)
    {
        PlatformStored = false;
        if (manager.Live is not { } running)
            return;
        running.platform?.Shutdown();
        running.platform = new EmptyPlatform();
        running.cloud = null;
    }

    /// <summary>
    /// Tells of a copy from the cloud, also of one that waits already. The listener then calls <see cref="ReplaceGame"/> or <see cref="RejectGame"/>.
    /// </summary>
    public void RegisterGameLoadedAction(Action<Game> action)
    {
        if (loadedGame is { } waiting && !delayLoad)
            action(waiting);
        else
            gameLoadedAction += action;
    }

    /// <summary>Adopts the other game and starts anew with it. A copy that could not be read is refused.</summary>
    public void ReplaceGame(Game game)
    {
        if (game.DeserialiseException is not null || !KeepPresentGame())
        {
            Host.Log.Warning($"The save '{game.Name}' cannot be read, or the present one cannot be kept, so the present game goes on.");
            RejectGame(game);
            return;
        }
        WillReplaceSaveGame();
        currentGame = (LocalGame)game;
        HasReplacedSaveGame();
        // Everybody else still holds what belongs to the old game, until the restart has shut them down.
        isReplaced = true;
        LoadedSaveGameComplete();
        if (Initialiser.Live is BaseTemplateInitialiser initialiser)
            Run(Restart(initialiser));
    }

    private static IEnumerator Restart(BaseTemplateInitialiser initialiser)
    {
        // A copy that waited for the end of the start is told of in its last moment.
        while (initialiser.SceneManager.Busy)
            yield return null;
        initialiser.Restart();
    }

    /// <summary>Keeps the present game, which takes the place of the copy.</summary>
    public void RejectGame(Game game) => LoadedSaveGameComplete();

    private void LoadedSaveGame(Game game)
    {
        loadedGame = game;
        if (delayLoad)
            loadDelayed = true;
        else
            gameLoadedAction.SafeInvoke(game);
    }

    private void LoadedSaveGameComplete()
    {
        var isDebug = loadedGame is { IsDebug: true };
        loadedGame = null;
        loadDelayed = false;
        gameLoadedAction = null;
        if (!isDebug)
            platform?.LoadComplete();
        Save();
    }
}
