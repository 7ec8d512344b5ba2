using System.Text;
using Engine;
using Halvik;
using Halvik.AssetManagement;
using Halvik.HostWrapper;

namespace Content.Managers;

public enum Duty
{
    Active,
    Paused,
    TakenOver,
    ShutDown,
}

/// <summary>Knows every manager that has ever been on duty, also those that have gone home.</summary>
public class Roster : Manager
{
    /// <summary>Nobody can look while the game is paused, so the board tells of it for a moment afterwards.</summary>
    private const double PauseShownSeconds = 1.2;

    private readonly List<RosterEntry> entries = [];
    private double lastPause;
    private int shifts;
    private bool hasQuay;

    public IReadOnlyList<RosterEntry> Entries => entries;

    /// <summary>The page that lies open in the office.</summary>
    public int Page { get; set; }

    public HarbourShift Shift => (HarbourShift)Initialiser!;

    protected override void OnInitialise() => RegisterForUpdate(UpdateType.Update);

    /// <summary>The quay and the two panels hang below the scene's own assets, so the splash waits for them too.</summary>
    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        var assets = Shift.AssetManager;
        if (!hasQuay)
            assets.LoadAssetScene(HarbourScenes.Quay, new DefaultAsynchronousOperation<SceneManager.IScene>(static quay => quay.Persist()), parentHandle: parentHandle);
        hasQuay = true;
        assets.LoadAssetScene(HarbourScenes.Board, new DefaultAsynchronousOperation<SceneManager.IScene>(), parentHandle: parentHandle);
        assets.LoadAssetScene(HarbourScenes.Keys, new DefaultAsynchronousOperation<SceneManager.IScene>(), parentHandle: parentHandle);
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        shifts++;
    }

    protected override void OnPause(bool paused) => lastPause = Host.Clock.UnscaledTime;

    protected override UpdateState OnUpdate()
    {
        var managers = Shift.Managers;
        for (var i = 0; i < managers.Count; i++)
        {
            if (!Knows(managers[i]))
                Enter(new RosterEntry(managers[i], shifts, Host.Clock.UnscaledTime));
        }
        var justPaused = Host.Clock.UnscaledTime < lastPause + PauseShownSeconds;
        foreach (var entry in entries)
            entry.Look(justPaused && entry.Since < lastPause, shifts);
        return UpdateState.Updating;
    }

    /// <summary>Who comes back for another shift takes the line of the one who went home.</summary>
    private void Enter(RosterEntry newcomer)
    {
        var line = entries.FindIndex(entry => entry.Name == newcomer.Name);
        if (line < 0)
            entries.Add(newcomer);
        else
            entries[line] = newcomer;
    }

    private bool Knows(BaseManager manager)
    {
        foreach (var entry in entries)
        {
            if (entry.IsAbout(manager))
                return true;
        }
        return false;
    }
}

/// <summary>What the roster knows of one manager.</summary>
public class RosterEntry(BaseManager manager, int firstShift, double since)
{
    private static readonly UpdateType[] passes = Enum.GetValues<UpdateType>();

    private readonly List<IManaged> owned = [];
    private int ownedWhenCounted = -1;

    public string Name { get; } = InWords(manager.GetType().Name);
    public double Since => since;
    public Duty Duty { get; private set; }
    public int Owned { get; private set; }
    public int Updates { get; private set; }

    public bool IsAbout(BaseManager other) => manager == other;

    /// <param name="shift">A number: a reference would keep old shifts in memory.</param>
    public void Look(bool justPaused, int shift)
    {
        if (manager == null || manager.Initialiser == null)
        {
            (Duty, Owned, Updates) = (Duty.ShutDown, 0, 0);
            return;
        }
        Duty = justPaused || !manager.IsRunning ? Duty.Paused : shift == firstShift ? Duty.Active : Duty.TakenOver;
        Owned = manager.ManagedCount;
        Updates = CountUpdates(manager);
    }

    private int CountUpdates(IObjectWrapperEvents owner)
    {
        if (ownedWhenCounted != Owned)
        {
            ownedWhenCounted = Owned;
            owned.Clear();
            owned.AddRange(manager.GetManagedObjects<IManaged>());
        }
        var count = CountOwn(owner);
        foreach (var part in owned)
        {
            if (part.Live is IObjectWrapperEvents updated)
                count += CountOwn(updated);
        }
        return count;
    }

    private static int CountOwn(IObjectWrapperEvents owner)
    {
        var count = 0;
        foreach (var pass in passes)
        {
            if (owner.IsRegisteredForUpdate(pass))
                count++;
        }
        return count;
    }

    /// <summary>"IceCreamStand" reads "Ice cream stand".</summary>
    private static string InWords(string name)
    {
        var words = new StringBuilder();
        foreach (var letter in name)
        {
            if (words.Length > 0 && char.IsUpper(letter))
                words.Append(' ').Append(char.ToLowerInvariant(letter));
            else
                words.Append(letter);
        }
        return words.ToString();
    }
}
