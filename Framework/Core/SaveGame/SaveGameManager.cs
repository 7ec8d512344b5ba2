using Engine;
using Halvik.Extensions;

namespace Halvik;

/// <summary>
/// Keeps what the player has, by key. The virtual operations say where values lie; everything else is built on them.
/// It saves by itself once a minute and whenever the last manager has heard of a pause.
/// </summary>
public partial class SaveGameManager : Manager
{
    private const double autosaveSeconds = 60;

    protected bool savingEnabled = true;

    // Not renewed at a change of scenes: who travels every half minute must not lose an hour.
    private double lastAutosave = Host.Clock.Real;
    private bool autosaveIsWanted;

    public event Action? SaveGameWillBeReplaced;
    public event Action? SaveGameHasBeenReplaced;

    /// <summary>Time to write down what is otherwise written at a pause, above all the times that offline earnings rest on.</summary>
    public event Action? AutosaveIsDue;

    /// <summary>
    /// Saves everything now, as after a purchase. While the main scene changes it waits for the end of the change.
    /// </summary>
    public void Autosave()
    {
        autosaveIsWanted = savingEnabled;
        SaveIfPossible();
    }

    /// <summary>For good: what is set from now on is lost. The player's data is about to be reset or replaced.</summary>
    public void DisableSaving() => savingEnabled = false;

    protected override void OnRegister()
    {
        base.OnRegister();
        Initialiser!.ManagersHavePaused += SaveUnlessDisabled;
    }

    protected override void OnDeactivate()
    {
        // The next scene's initialiser may already hold this manager, but it was the old one that announced pauses.
        Initialiser!.ManagersHavePaused -= SaveUnlessDisabled;
        base.OnDeactivate();
    }

    protected override void OnShutdown()
    {
        // The next scene does without saving, so nobody does it later.
        SaveUnlessDisabled();
        base.OnShutdown();
    }

    protected override void FrameHook()
    {
        if (Host.Clock.Real - lastAutosave >= autosaveSeconds)
            autosaveIsWanted = true;
        if (autosaveIsWanted)
            SaveIfPossible();
    }

    protected void WillReplaceSaveGame() => SaveGameWillBeReplaced?.Invoke();
    protected void HasReplacedSaveGame() => SaveGameHasBeenReplaced?.Invoke();

    private void SaveIfPossible()
    {
        if (!autosaveIsWanted || Initialiser.Live?.GetManager<SceneManager>().Live is { Busy: true })
            return;
        autosaveIsWanted = false;
        lastAutosave = Host.Clock.Real;
        if (!savingEnabled)
            return;
        AutosaveIsDue.SafeInvoke();
        Save();
    }

    private void SaveUnlessDisabled()
    {
        if (savingEnabled)
            Save();
    }
}
