/*
 * Lets a tester offer, adopt or reject saves and delete what is stored. The setters ignore the
 * assigned value, so writing false acts as well. Offers go through LoadedSaveGame like a copy from
 * the cloud, but are marked as debug, so that finishing them skips the platform's LoadComplete,
 * which throws when AndroidPlatform is not loading.
 */
using Engine;
using Halvik;
using Halvik.Io.Path;

namespace Template;

// Buttons of the debug menu: setting a property does what its name says.
public partial class TemplateSaveGameManager
{
    [DebugManager.Option("Offer an empty save")]
    public bool DebugFakeLoad
    {
        set => LoadedSaveGame(new LocalGame("{}", "Fake Load", debug: true));
    }

    [DebugManager.Option("Offer editorsavegame.json")]
    public bool DebugLoadEditorSave
    {
        set
        {
            var path = SystemPath.StreamingAssetsPath.pathString + "/editorsavegame.json";
            LoadedSaveGame(new LocalGame(File.Exists(path) ? File.ReadAllText(path) : "", "Editor Load", debug: true));
        }
    }

    [DebugManager.Option("Return to the save of old versions")]
    public bool DebugRevertToLegacyPlayerPrefs
    {
        set
        {
            Host.Preferences.Delete(ContentsKey);
            Host.Preferences.Flush();
            // Saving goes off before the quit, so that the game in memory is not written back
            // under the key just deleted.
            DisableSaving();
            DebugManager.Quit();
        }
    }

    [DebugManager.Option("Delete everything")]
    public bool DebugDeleteAllKeys
    {
        set => DeleteAll();
    }

    [DebugManager.Option("Delete the copy in the cloud")]
    public bool DebugPlatformDeleteSave
    {
        // AndroidPlatform deletes only in its ready state and ignores the call in the others.
        set => platform?.Delete();
    }

    [DebugManager.Option("Keep the present save")]
    public bool DebugRejectGame
    {
        // True when no offer waits; one held back by DelayLoad counts as waiting.
        get => loadedGame is null;
        set
        {
            if (loadedGame is { } game)
                RejectGame(game);
        }
    }

    [DebugManager.Option("Adopt the offered save")]
    public bool DebugReplaceGame
    {
        get => loadedGame is null;
        set
        {
            if (loadedGame is { } game)
                ReplaceGame(game);
        }
    }
}
