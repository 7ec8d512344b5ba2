using Engine;
using Halvik.AssetManagement;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>
/// A long-lived service of the game. The initialiser of the scene drives its life:
/// OnInitialise once, then for each scene that acquires it OnRegister, OnActivate and OnDeactivate, and OnShutdown at its end.
/// </summary>
public abstract class BaseManager : HostBehaviour, INotificationListener
{
    private readonly HashSet<IManaged> managedObjectMap = [];
    private readonly HashSet<IManaged> persistentManagedObjectMap = [];
    private Activation? activation;

    // Starts paused, so that the first activation says that the game runs.
    private bool previousPauseState = true;
    private bool active;

    /// <summary>The initialiser that holds this manager; none once it has been shut down.</summary>
    public Initialiser? Initialiser { get; private set; }

    /// <summary>
    /// It has been shut down. What an ended game has left behind, such as a listener, a picture in flight or a late answer, may outlive it for some
    /// frames: it asks here first, and then leaves the manager alone.
    /// </summary>
    public bool IsShutDown { get; private set; }

    public DateTime Epoch => Initialiser!.Epoch;

    public double RealEpochSeconds => Initialiser!.RealEpochSeconds;

    // Stops at the largest number instead of starting again below zero in 2038.
    public int EpochSeconds => (int)Math.Clamp(Math.Truncate(RealEpochSeconds), int.MinValue, int.MaxValue);

    public int ManagedCount => managedObjectMap.Count + persistentManagedObjectMap.Count;

    /// <summary>Active, and the game is not paused for it.</summary>
    public bool IsRunning => active && !previousPauseState;

    // ---- Hooks, in the order of a life ----

    /// <summary>Once in a manager's life.</summary>
    protected virtual void OnInitialise()
    {
    }

    /// <summary>At every acquisition, also at a take-over. Acquire the managers you depend on here.</summary>
    protected virtual void OnRegister()
    {
    }

    protected virtual void OnActivate(bool firstActivation)
    {
        active = true;
        if (previousPauseState)
            ChangePause(false);
    }

    protected virtual void OnDeactivate()
    {
        DisposeAll(managedObjectMap);
        try
        {
            if (IsRunning)
                ChangePause(true);
        }
        finally
        {
            active = false;
        }
    }

    protected virtual void OnShutdown()
    {
        DisposeAll(persistentManagedObjectMap);
        DisposeExecutors();
    }

    /// <summary>The scene's assets start to load. Queue all loads now, under the parent.</summary>
    public virtual void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
    }

    public virtual void OnAssetSceneLoaded(SceneManager.IScene scene, AssetManager.IHandle parentHandle)
    {
    }

    public virtual void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
    }

    /// <summary>The game pauses, ends or goes on. Only changes are told, and only while active.</summary>
    protected virtual void OnPause(bool paused)
    {
    }

    /// <summary>For operations that make no sense after the shut-down.</summary>
    protected void ValidateManager()
    {
        if (Initialiser == null)
            throw new InvalidOperationException("Manager has been shut down and cannot be used at this point in time");
    }

    // ---- Pause and end, as the engine reports them ----

    protected sealed override void PauseHook(bool paused)
    {
        if (active && paused != previousPauseState)
            TellOfPause(paused);
    }

    protected override void OnQuitting()
    {
        base.OnQuitting();
        if (IsRunning)
            TellOfPause(true);
    }

    /// <summary>The last pause before <see cref="Initialiser.Exit"/> takes the managers apart. One that fails does not silence the others.</summary>
    internal void PauseForExit()
    {
        if (!IsRunning)
            return;
        try
        {
            TellOfPause(true);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, nameof(OnPause));
        }
    }

    private void TellOfPause(bool paused)
    {
        try
        {
            ChangePause(paused);
        }
        finally
        {
            if (paused)
                Initialiser.Live?.ManagerHasPaused();
        }
    }

    private void ChangePause(bool paused)
    {
        try
        {
            OnPause(paused);
        }
        finally
        {
            previousPauseState = paused;
        }
    }

    // ---- Owned objects ----

    public TObject CreateManagedObject<TManager, TObject>(params object?[] arguments)
        where TManager : Manager
        where TObject : ManagedObject<TManager>
    {
        var managed = (TObject)Activator.CreateInstance(typeof(TObject),
            System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic,
            null, arguments, null)!;
        RegisterManagedObject<TManager, TObject>(managed);
        return managed;
    }

    public void RegisterManagedObject<TManager, TObject>(TObject? managedObject)
        where TManager : Manager
        where TObject : ManagedObject<TManager> => Register<TManager>(managedObject);

    public void RegisterManagedBehaviour<TManager, TBehaviour>(TBehaviour? managedBehaviour)
        where TManager : Manager
        where TBehaviour : ManagedBehaviour<TManager> => Register<TManager>(managedBehaviour.Live);

    public void RegisterManagedScriptableObject<TManager, TScriptableObject>(TScriptableObject? managedScriptableObject)
        where TManager : Manager
        where TScriptableObject : ManagedScriptableObject<TManager> => Register<TManager>(managedScriptableObject.Live);

    /// <summary>Disposes of an owned object now. A foreign one is disposed of as well, and then refused.</summary>
    public void ReleaseManagedObject(IManaged managedObject)
    {
        managedObject.Dispose();
        var owned = managedObjectMap.Remove(managedObject);
        var persistent = persistentManagedObjectMap.Remove(managedObject);
        if (!owned && !persistent)
        {
            throw new InvalidOperationException(
                $"Object is not owned by this manager. Ensure {GetType().Name}.Create/RegisterManagedObject was called");
        }
        if (owned && persistent)
            throw new InvalidOperationException("Managed object was both persistent and non-persistent");
    }

    /// <summary>Keeps an owned object through deactivations, until the shut-down.</summary>
    public void PersistManagedObject(IManaged managedObject)
    {
        var owned = managedObjectMap.Remove(managedObject);
        var isNew = persistentManagedObjectMap.Add(managedObject);
        if (!owned && isNew)
        {
            persistentManagedObjectMap.Remove(managedObject);
            throw new InvalidOperationException("Managed object cannot be found. Ensure that it is created with CreateManaged*Object()?");
        }
        if (owned && !isNew)
            throw new InvalidOperationException("Managed object was both persistent and non-persistent");
    }

    public List<TManaged> GetManagedObjects<TManaged>() where TManaged : IManaged =>
        [.. managedObjectMap.OfType<TManaged>(), .. persistentManagedObjectMap.OfType<TManaged>()];

    public void ForEachManaged(Action<IManaged> action)
    {
        foreach (var managed in GetManagedObjects<IManaged>())
            action(managed);
    }

    private void Register<TManager>(IManaged<TManager>? managed) where TManager : Manager
    {
        if ((object?)managed is null)
            return;
        var isNew = managedObjectMap.Add(managed);
        try
        {
            managed.OnInitialise((TManager)(BaseManager)this);
        }
        catch
        {
            // It belongs to somebody else, who will dispose of it.
            if (isNew)
                managedObjectMap.Remove(managed);
            throw;
        }
    }

    /// <summary>Disposing of one object may release others of this manager, so a copy is walked and those are left out.</summary>
    private void DisposeAll(HashSet<IManaged> owned)
    {
        foreach (var managed in owned.ToArray())
        {
            if (!owned.Contains(managed))
                continue;
            try
            {
                managed.Dispose();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, this, $"end of a {managed.GetType().Name}");
            }
        }
        owned.Clear();
    }

    /// <summary>Drives a manager through the steps of its life for one initialiser. A manager has at most one at a time.</summary>
    public sealed class Activation
    {
        private BaseManager? manager;

        public Activation(BaseManager ownerManager)
        {
            if (ownerManager.activation is not null)
                throw new InvalidOperationException("Manager is already being activated");
            manager = ownerManager;
            ownerManager.activation = this;
        }

        private BaseManager Manager => manager.Live ?? throw new InvalidOperationException("This activation is over.");

        public void InitialiseInitialiser(Initialiser ownerInitialiser, bool initial)
        {
            Manager.Initialiser = ownerInitialiser;
            if (initial)
                Manager.OnInitialise();
        }

        public void RegisterInitialiser() => Manager.OnRegister();

        public void ActivateInitialiser(bool firstActivation) => Manager.OnActivate(firstActivation);

        public void DeactivateInitialiser() => Manager.OnDeactivate();

        public void ShutdownInitialiser()
        {
            Manager.OnShutdown();
            Manager.StopRoutines();
            Manager.enabled = false;
            Manager.Initialiser = null;
            Manager.IsShutDown = true;
        }

        public void Complete()
        {
            if (manager != null)
                manager.activation = null;
            manager = null;
        }
    }

    /// <summary>Shows errors that a player must see.</summary>
    public interface IErrorHandler
    {
        void OnError(Manager manager, string message, Action recoveryAction);
        void OnError(Manager manager, string title, string message, string confirm, Action recoveryAction);
    }
}
