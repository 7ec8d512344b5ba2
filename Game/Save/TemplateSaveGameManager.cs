using Engine;
using Game.Services;
using Halvik;
using Halvik.Json;

namespace Template;

/// <summary>
/// Keeps the whole game as one dictionary in memory, which lies in the preferences as a single text, and as a copy in the cloud.
/// Without a dictionary, as in a save of an unknown old version, every value has an entry of its own in the preferences.
/// </summary>
public partial class TemplateSaveGameManager : SaveGameManager
{
    private const string ContentsKey = "TemplateSaveGameManager_Contents";

    private LocalGame? currentGame;
    private bool currentlyPaused;
    private bool isUnreadable;
    private bool isReplaced;

    public static bool HasLocalContents => Host.Preferences.Has(ContentsKey);
    public static string LocalContents => Host.Preferences.GetText(ContentsKey);

    /// <summary>
    /// What is written now will still be there after a restart. While this is false, confirm no receipt: the store would forget
    /// a purchase that the save forgets, too.
    /// </summary>
    public bool KeepsWrites => savingEnabled && !isUnreadable && !isReplaced;

    /// <summary>Begins to read the save on a worker. A long one takes its time, and meanwhile the player sees the splash.</summary>
    public static void ReadAhead() => Host.Own<EarlyReading>().Begin();

    // ---- For tools ----

    public bool AdvancedAvailable => currentGame is not null;
    public IEnumerable<string> AdvancedKeys => currentGame?.Keys ?? [];

    /// <summary>Deletes every key that the pattern stands for.</summary>
    public void AdvancedDelete(string expandableKey)
    {
        foreach (var key in AdvancedKeys.Where(key => TemplateSaveGameManagerData.MatchKey(expandableKey, key)).ToArray())
            DeleteKey(key);
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        UseCloud(Outside.Here.SavedGames);
        Load(Initialiser.Live is BaseTemplateInitialiser { FirstSession: true });
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        if (isReplaced)
            Initialiser!.InitialiserHasActivated += AcceptWrites;
    }

    protected override void OnDeactivate()
    {
        gameLoadedAction = null;
        loadedGame = null;
        loadDelayed = false;
        base.OnDeactivate();
    }

    protected override void OnShutdown()
    {
        if (currentGame is not null)
        {
            platform?.Shutdown();
            platform = null;
            PlatformInitialised = false;
        }
        base.OnShutdown();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused)
            currentlyPaused = false;
    }

    protected override void OnManagersPaused()
    {
        base.OnManagersPaused();
        // From now on each write is stored at once.
        currentlyPaused = true;
    }

    protected override void PutIntoPreferences()
    {
        if (isUnreadable || currentGame is not { } game)
            return;
        var write = JsonDotNetHelper.SerialiseLater(game.Database);
        Host.Preferences.SetText(ContentsKey, new Lazy<string>(() =>
        {
            var contents = write();
            if (Host.MainThread.IsHere)
                platform?.Store(contents);
            else
                Host.MainThread.Post(() => platform?.Store(contents));
            return contents;
        }));
    }

    private void Load(bool firstSession)
    {
        if (Host.Preferences.AreLost)
        {
            // The player learns of it once: nothing of this run is stored, and the next one is a new player's first.
            currentGame = new LocalGame();
            Halt(new InvalidDataException($"No copy of the save can be read. They are kept as '*.damaged*' in {Host.DataFolder}"));
            return;
        }
        if (!HasLocalContents)
        {
            currentGame = firstSession ? new LocalGame() : RecoverSaveGame();
            // At once, so that nothing that follows lies in the preferences without it.
            PutIntoPreferences();
            Host.Preferences.FlushInBackground();
            return;
        }
        var stored = Host.Own<EarlyReading>().Take() ?? new LocalGame(LocalContents);
        LocalGame? older = null;
        if (stored.DeserialiseException is not null && Host.Preferences.GoBack(ContentsKey, text => (older = new LocalGame(text)).DeserialiseException is null))
            stored = older!;
        currentGame = stored;
        // The stored text stays as it is for whoever can mend it, and nothing of this run comes to lie beside it.
        if (stored.DeserialiseException is { } exception)
            Halt(exception);
    }

    private void Halt(Exception exception)
    {
        isUnreadable = true;
        Initialiser!.InitialisationException(exception, forceHalt: true);
    }

    /// <summary>The game of a version that gave every value an entry of its own.</summary>
    private static LocalGame? RecoverSaveGame()
    {
        if (Host.Resources.Get<TemplateSaveGameManagerData>(TemplateSaveGameManagerData.Path).Live is not { Valid: true } registry)
            return null;
        var game = new LocalGame();
        foreach (var key in registry.Keys)
        {
            if (!registry.Recover(key, out var value))
                continue;
            game.Database[key] = value!;
            Host.Preferences.Delete(key);
        }
        return game;
    }

    private void AcceptWrites()
    {
        Initialiser!.InitialiserHasActivated -= AcceptWrites;
        isReplaced = false;
    }

    private sealed class EarlyReading
    {
        private Task<LocalGame>? reading;

        public void Begin()
        {
            if (HasLocalContents)
                reading = Task.Run(static () => new LocalGame(LocalContents));
            // The writer's first text takes long, too, and would hold up a frame a minute after the start.
            Task.Run(static () => JsonDotNetHelper.SerialiseLater(new Dictionary<string, object> { ["a"] = 1f, ["b"] = new HashSet<string> { "c" } })());
        }

        /// <summary>Once only: the next game in this process has another save.</summary>
        public LocalGame? Take()
        {
            var read = reading?.Result;
            reading = null;
            return read;
        }
    }
}
