using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Engine;
using Halvik.Extensions;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>
/// Starts a scene and owns its managers. The initialiser of the next scene takes over every manager that it asks for again,
/// with all it knows, and shuts down the rest. It stands on a root object of its scene.
/// </summary>
public abstract class Initialiser : HostBehaviour, IInitialiser, INotificationListener
{
    // Keyed by exactly the type that was asked for. The order is the order of activation.
    private readonly OrderedDictionary<Type, BaseManager> managerMap = [];
    private readonly OrderedDictionary<BaseManager, BaseManager.Activation> activationMap = [];
    private readonly HashSet<BaseManager> transferredManagerSet = [];
    private readonly Dictionary<Type, object> implementerManagerMap = [];
    private readonly List<Type> beingInitialised = [];
    private OrderedDictionary<Type, BaseManager>? transferedManagerMap;
    private Routine? start;
    private bool previousePauseState;
    private bool settingUp;
    private bool exitHasBegun;
    private bool exitHasEnded;

    public event Action? InitialiserHasActivated;
    public event Action? InitialiserHasDeactivated;

    /// <summary>
    /// The program pauses or ends, and every active manager has heard of it. Some of them write their last values only then,
    /// so this is the moment to store them.
    /// </summary>
    public event Action? ManagersHavePaused;

    public DateTime Epoch { get; } = DateTime.UnixEpoch;

    /// <summary>True while managers may be acquired.</summary>
    public bool InInitialise { get; private set; }

    public bool Activated { get; private set; }

    /// <summary>What the start-up is busy with, for the report should it fail.</summary>
    public string InitialisationMarker { private get; set; } = "";

    public ExecutionManager ExecutionManager { get; private set; } = null!;

    public NotificationManager NotificationManager { get; private set; } = null!;

    /// <summary>Seconds since 1970, with fractions, by the wall clock.</summary>
    public virtual double RealEpochSeconds => (Host.Clock.Wall - Epoch).TotalSeconds;

    protected IReadOnlyList<BaseManager> AcquiredManagers => managerMap.Values;

    protected bool IsExiting => exitHasBegun;

    /// <summary>The start has ended without an activation, so there will be none.</summary>
    internal bool StartHasFailed => start is { IsOver: true } && !Activated;

    public TManager? GetManager<TManager>() where TManager : BaseManager =>
        managerMap.TryGetValue(typeof(TManager), out var manager) ? (TManager)manager : null;

    public bool TryGetManager<TManager>([NotNullWhen(true)] out TManager? manager) where TManager : BaseManager
    {
        manager = GetManager<TManager>();
        return manager != null;
    }

    /// <summary>All managers with that interface. The first answer is kept, so ask only after the activation.</summary>
    public IReadOnlyList<TInterface> GetManagerImplementerList<TInterface>() where TInterface : class
    {
        if (!implementerManagerMap.TryGetValue(typeof(TInterface), out var list))
        {
            list = managerMap.Values.OfType<TInterface>().ToList();
            implementerManagerMap.Add(typeof(TInterface), list);
        }
        return (List<TInterface>)list;
    }

    /// <summary>
    /// The manager of that type: the one held, else the one of the previous scene, else a copy of its template below "Managers",
    /// else a new one. Managers acquire those they depend on in their OnRegister.
    /// </summary>
    public TManager AcquireManager<TManager>() where TManager : BaseManager
    {
        if (!InInitialise)
            throw new InvalidOperationException("RegisterManager may only be called from the OnInitialise method");
        if (TryGetManager<TManager>(out var manager))
            return manager;

        var type = typeof(TManager);
        if (transferedManagerMap is not null && transferedManagerMap.TryGetValue(type, out var previous))
            return (TManager)TakeOver(type, previous);
        if (beingInitialised.Contains(type))
        {
            var chain = string.Join(" -> ", beingInitialised.SkipWhile(one => one != type).Append(type).Select(one => one.Name));
            throw new InvalidOperationException($"Managers wait for each other: {chain}. Acquire one of them in OnRegister instead of OnInitialise.");
        }
        beingInitialised.Add(type);
        try
        {
            manager = CreateManager<TManager>();
            activationMap.Add(manager, new BaseManager.Activation(manager));
            manager.Object.MoveTo(Object, keepWorld: false);
            activationMap[manager].InitialiseInitialiser(this, initial: true);
        }
        finally
        {
            beingInitialised.Remove(type);
        }
        managerMap.Add(type, manager);
        activationMap[manager].RegisterInitialiser();
        return manager;
    }

    /// <summary>The manager of that kind that the previous scene had, whatever its own type. Without one there is none here either.</summary>
    protected TManager? TakeOverManager<TManager>() where TManager : BaseManager
    {
        if (managerMap.Values.OfType<TManager>().FirstOrDefault().Live is { } held)
            return held;
        foreach (var (type, previous) in transferedManagerMap ?? [])
        {
            if (previous.Live is TManager)
                return (TManager)TakeOver(type, previous);
        }
        return null;
    }

    private BaseManager TakeOver(Type type, BaseManager previous)
    {
        transferedManagerMap!.Remove(type);
        previous.Object.MoveTo(Object, keepWorld: false);
        activationMap[previous].InitialiseInitialiser(this, initial: false);
        managerMap.Add(type, previous);
        activationMap[previous].RegisterInitialiser();
        return previous;
    }

    /// <summary>Reports an exception that ends a step of the start-up.</summary>
    public void InitialisationException(Exception exception, bool forceHalt) =>
        OnInitialisationException(exception, InitialisationMarker, forceHalt);

    /// <summary>Ends the game. Every manager hears its last pause first; asking twice changes nothing.</summary>
    public virtual void Exit()
    {
        BeginExit();
        if (exitHasEnded)
            return;
        exitHasEnded = true;
        EndManagers(ExecutionManager, NotificationManager);
        Object.DestroyNow();
        Host.Quit();
    }

    /// <summary>Tells the managers of the coming end, once. False when the exit is under way already.</summary>
    protected bool BeginExit()
    {
        if (exitHasBegun)
            return false;
        if (settingUp)
            throw new InvalidOperationException("Manager is already being activated");
        exitHasBegun = true;
        foreach (var manager in managerMap.Values.ToArray())
            manager.PauseForExit();
        return true;
    }

    /// <summary>Deactivates and shuts down the managers, one after the other, once none of them is in the middle of a set-up.</summary>
    protected static void EndManagers(params BaseManager?[] managers)
    {
        var activations = managers.OfType<BaseManager>().Select(manager => (manager, new BaseManager.Activation(manager))).ToArray();
        foreach (var (manager, activation) in activations)
        {
            LetGo(activation.DeactivateInitialiser, manager);
            LetGo(activation.ShutdownInitialiser, manager);
        }
    }

    protected override void OnCreated()
    {
        // Players need no log. Whoever develops does.
        Host.Log.Enabled = Host.Development;
        base.OnCreated();
    }

    protected sealed override void StartHook() => start = Run(StartRoutine());

    protected virtual IEnumerator StartRoutine()
    {
        settingUp = true;
        try
        {
            SetupManagers();
        }
        finally
        {
            settingUp = false;
        }
        OnActivate();
        yield break;
    }

    /// <summary>Acquires the managers of the scene. Call the base first.</summary>
    protected virtual void OnInitialise()
    {
        ExecutionManager = AcquireManager<ExecutionManager>();
        NotificationManager = AcquireManager<NotificationManager>();
    }

    protected virtual void OnShutdown() => NotificationManager.Live?.StopListener(this);

    protected virtual void OnActivate()
    {
        Activated = true;
        Raise(InitialiserHasActivated, nameof(InitialiserHasActivated));
    }

    protected virtual void OnDeactivate()
    {
        Activated = false;
        Raise(InitialiserHasDeactivated, nameof(InitialiserHasDeactivated));
    }

    protected virtual void OnPause(bool paused)
    {
    }

    protected virtual void OnInitialisationException(Exception exception, string marker, bool forceHalt)
    {
    }

    protected override void PauseHook(bool paused)
    {
        if (paused == previousePauseState)
            return;
        previousePauseState = paused;
        if (Activated)
            OnPause(paused);
    }

    protected override void OnQuitting()
    {
        base.OnQuitting();
        if (previousePauseState)
            return;
        previousePauseState = true;
        OnPause(true);
    }

    /// <summary>Managers hear of a pause in any order; the last one to be told brings about <see cref="ManagersHavePaused"/>.</summary>
    internal void ManagerHasPaused()
    {
        foreach (var manager in managerMap.Values)
        {
            if (manager.IsRunning)
                return;
        }
        ManagersHavePaused.SafeInvoke();
    }

    private static TManager CreateManager<TManager>() where TManager : BaseManager
    {
        var templates = Host.Resources.GetAll<TManager>("Managers");
        if (templates.Count > 1)
        {
            throw new InvalidOperationException(
                $"There are {templates.Count} manager prefabs for {typeof(TManager).Name}. There must be one only in the project");
        }
        if (templates.Count == 1)
            return templates[0].Copy();
        var manager = Activator.CreateInstance<TManager>();
        Host.Scenes.Active.Place(new SceneObject(typeof(TManager).Name) { manager });
        return manager;
    }

    private void SetupManagers()
    {
        var previous = FindTransferInitialiser();
        if (previous != null)
        {
            transferedManagerMap = previous.managerMap;
            foreach (var manager in transferedManagerMap.Values)
            {
                var activation = new BaseManager.Activation(manager);
                activationMap.Add(manager, activation);
                LetGo(activation.DeactivateInitialiser, manager);
                transferredManagerSet.Add(manager);
            }
            LetGo(previous.OnDeactivate, previous);
        }

        try
        {
            InInitialise = true;
            OnInitialise();
            InInitialise = false;
            foreach (var manager in managerMap.Values)
                activationMap[manager].ActivateInitialiser(!transferredManagerSet.Contains(manager));
        }
        catch (Exception exception)
        {
            InitialisationException(exception, false);
            throw;
        }
        finally
        {
            // Also after a failed start, so that the way out and the way to another scene stay open.
            InInitialise = false;
            foreach (var manager in transferedManagerMap?.Values.ToArray() ?? [])
                LetGo(activationMap[manager].ShutdownInitialiser, manager, exception => InitialisationException(exception, false));
            transferedManagerMap = null;
            CompleteActivations();
            if (previous != null)
                LetGo(previous.OnShutdown, previous);
        }
    }

    /// <summary>Whoever fails to leave must not keep the next scene from starting, or the player from going home.</summary>
    private static void LetGo(Action step, Component who, Action<Exception>? tell = null)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, who, step.Method.Name);
            tell?.Invoke(exception);
        }
    }

    private void CompleteActivations()
    {
        foreach (var activation in activationMap.Values)
            activation.Complete();
        transferredManagerSet.Clear();
        activationMap.Clear();
    }

    /// <summary>The initialiser of the scene before this one, which stands on a root object like this one.</summary>
    private Initialiser? FindTransferInitialiser()
    {
        foreach (var scene in Host.Scenes.Loaded)
        {
            foreach (var root in scene.Roots)
            {
                if (root.Get<Initialiser>().Live is { } found && !ReferenceEquals(found, this))
                    return found;
            }
        }
        return null;
    }

    // A listener that fails ends this announcement, but not the start or the end of a scene.
    private void Raise(Action? announcement, string name)
    {
        try
        {
            announcement?.Invoke();
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, name);
        }
    }
}
