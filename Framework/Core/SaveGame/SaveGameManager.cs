using Engine;
using Halvik.Extensions;

namespace Halvik;

/// <summary>
/// Keeps what the player has, by key. The virtual operations say where values lie; everything else is built on them.
/// It saves by itself once a minute and whenever the last manager has heard of a pause.
/// <para>
/// Three ways to save: nothing at all, for what may be lost with the last minute; <see cref="Autosave"/>, which keeps the values
/// of this moment without stopping the game; <see cref="Save"/>, which waits for the disk.
/// Values that belong together are changed within <see cref="HoldWrites"/>.
/// </para>
/// </summary>
public partial class SaveGameManager : Manager
{
    private const double AutosaveSeconds = 60;

    protected bool savingEnabled = true;

    // Not renewed at a change of scenes: who travels every half minute must not lose an hour.
    private double lastSave = Host.Clock.Real;
    private Wish wish;
    private int holds;
    private bool isGathering;

    private enum Wish { None, Soon, Now }

    public event Action? SaveGameWillBeReplaced;
    public event Action? SaveGameHasBeenReplaced;

    /// <summary>
    /// Time to write down what is otherwise written at a pause, above all the times that offline earnings rest on.
    /// Raised before every save while the game runs. A save asked for meanwhile is met by the one that follows.
    /// </summary>
    public event Action? AutosaveIsDue;

    /// <summary>A save has ended. False when the disk refused; the next one tries again.</summary>
    public event Action<bool>? HasSaved;

    /// <summary>
    /// Saves the values of this moment, as after spending gems, while the game goes on.
    /// While the main scene changes it waits for the end of the change.
    /// </summary>
    public void Autosave()
    {
        if (savingEnabled)
            WriteOrRemember(Wish.Soon);
    }

    /// <summary>
    /// Holds every save back until the result is disposed of, so that none finds a price paid and nothing bought:
    /// <code>using (save.HoldWrites()) { … }</code>
    /// What was asked for meanwhile follows at the end. Holds may lie in one another, but none outlives its frame.
    /// </summary>
    public IDisposable HoldWrites()
    {
        holds++;
        return new Hold(this);
    }

    /// <summary>For good: what is set from now on is lost. The player's data is about to be reset or replaced.</summary>
    public void DisableSaving() => savingEnabled = false;

    protected override void OnRegister()
    {
        base.OnRegister();
        Initialiser!.ManagersHavePaused += OnManagersPaused;
    }

    protected override void OnDeactivate()
    {
        // The next scene's initialiser may already hold this manager, but it was the old one that announced pauses.
        Initialiser!.ManagersHavePaused -= OnManagersPaused;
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
        if (holds > 0)
        {
            holds = 0;
            Host.Faults.Report(new InvalidOperationException("Somebody held the saves back and never let go. Dispose of HoldWrites in the same call."), this, nameof(HoldWrites));
        }
        if (Host.Clock.Real - lastSave >= AutosaveSeconds)
            Autosave();
        else if (wish != Wish.None)
            WriteOrRemember(wish);
    }

    /// <summary>The last manager has heard of a pause and written its values.</summary>
    protected virtual void OnManagersPaused() => SaveUnlessDisabled();

    /// <summary>Whoever keeps values elsewhere puts them into the preferences, which are then written.</summary>
    protected virtual void PutIntoPreferences()
    {
    }

    protected void WillReplaceSaveGame() => SaveGameWillBeReplaced?.Invoke();
    protected void HasReplacedSaveGame() => SaveGameHasBeenReplaced?.Invoke();

    private void WriteOrRemember(Wish wanted)
    {
        wish = (Wish)Math.Max((int)wish, (int)wanted);
        if (holds > 0 || isGathering || wish == Wish.Soon && Initialiser.Live?.GetManager<SceneManager>().Live is { Busy: true })
            return;
        if (IsRunning && savingEnabled)
        {
            isGathering = true;
            AutosaveIsDue.SafeInvoke();
            isGathering = false;
        }
        var waits = wish == Wish.Now;
        wish = Wish.None;
        lastSave = Host.Clock.Real;
        PutIntoPreferences();
        if (waits)
            HasSaved.SafeInvoke(Host.Preferences.Flush());
        else
            Host.Preferences.FlushInBackground().ContinueWith(write => Host.MainThread.Post(() => HasSaved.SafeInvoke(write.Result)), TaskScheduler.Default);
    }

    private void SaveUnlessDisabled()
    {
        if (savingEnabled)
            Save();
    }

    private sealed class Hold(SaveGameManager manager) : IDisposable
    {
        private bool hasEnded;

        public void Dispose()
        {
            if (hasEnded)
                return;
            hasEnded = true;
            manager.holds = Math.Max(manager.holds - 1, 0);
            if (manager.wish != Wish.None)
                manager.WriteOrRemember(manager.wish);
        }
    }
}
