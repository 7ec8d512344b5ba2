/*
 * Connects an object's update methods to executors that run them. RegisterForUpdate wraps the
 * matching method in an UpdateExecutor, notes it by type and starts it in the shared collection.
 * The note goes when the executor ends, however that happens, so the dictionary mirrors what is
 * running. BehaviourWrapper adds a flag for the application's end.
 */
using Engine;

namespace Halvik.HostWrapper;

/// <summary>
/// Keeps the update registrations and running executors of one object. There are thousands of these,
/// most of which never run anything, so everything inside is made at first use.
/// </summary>
public class ObjectWrapper<TObject>(TObject owner) : IDisposable where TObject : class, IObjectWrapperEvents
{
    /// <summary>
    /// Holds at most one executor for an update type. Null until the first registration and again
    /// after Dispose.
    /// </summary>
    private Dictionary<UpdateType, UpdateExecutor>? updateExecutorsByUpdateType;
    private AsyncExecutorCollection? asynchronousExecutors;
    private TObject? owner = owner;

    /// <summary>
    /// Reading this creates the collection. Reset and DisposeExecutors use the field instead, so
    /// that cleaning up an idle object creates nothing.
    /// </summary>
    public AsyncExecutorCollection AsynchronousExecutors => asynchronousExecutors ??= new AsyncExecutorCollection();

    public bool IsRegisteredForUpdate(UpdateType updateType) =>
        updateExecutorsByUpdateType is not null && updateExecutorsByUpdateType.ContainsKey(updateType);

    public UpdateExecutor RegisterForUpdate(UpdateType updateType, TObject instance)
    {
        // Dispose clears the owner, so registering after it fails here as well.
        if (owner.Live is null)
            throw new ObjectDisposedException(instance.GetType().Name, "Register for updates while the object is alive.");
        // The callbacks below hold this local and not the field, so they still work once Dispose
        // has set the field to null.
        var registrations = updateExecutorsByUpdateType ??= [];
        var executor = UpdateExecutor.Create(GetUpdateDelegate(updateType, instance), updateType);
        var ends = executor.ExecutorCallbacks;
        // All four ways to end drop the entry. If one were left out, the type would still count as
        // registered and could not be registered again.
        ends.onComplete += _ => registrations.Remove(updateType);
        ends.onCancel += _ => registrations.Remove(updateType);
        ends.onFailed += (_, _) => registrations.Remove(updateType);
        ends.onException += (_, _) => registrations.Remove(updateType);
        // Throws for a type that is already registered. As this comes before the start, the second
        // executor never runs and the first goes on undisturbed.
        registrations.Add(updateType, executor);
        AsynchronousExecutors.StartExecutor(executor);
        return executor;
    }

    /// <summary>
    /// Throws if the type is not registered; ask IsRegisteredForUpdate when in doubt.
    /// </summary>
    public void UnregisterForUpdate(UpdateType updateType)
    {
        if (updateExecutorsByUpdateType is null || !updateExecutorsByUpdateType.TryGetValue(updateType, out var executor))
            throw new KeyNotFoundException($"{owner} is not registered for {updateType}.");
        // The entry is not removed here but by the onCancel callback from the registration.
        AsynchronousExecutors.CancelExecutor(executor);
    }

    /// <summary>Cancels everything that runs for the object.</summary>
    public virtual void Reset() => asynchronousExecutors?.Reset();

    public virtual void Dispose()
    {
        // Executors go first, while the registrations their callbacks work on are still in place.
        DisposeExecutors();
        updateExecutorsByUpdateType = null;
        owner = null;
        GC.SuppressFinalize(this);
    }

    internal void DisposeExecutors() => DisposableHelper.DisposeAndMakeDefault(ref asynchronousExecutors);

    /// <summary>
    /// The method is bound to the instance, so an override in a subclass is the one that runs.
    /// </summary>
    private static UpdateDelegate GetUpdateDelegate(UpdateType updateType, TObject instance) => updateType switch
    {
        UpdateType.Update => instance.OnUpdate,
        UpdateType.LateUpdate => instance.OnLateUpdate,
        UpdateType.FixedUpdate => instance.OnFixedUpdate,
        _ => throw new ArgumentException($"Unexpected update-type {updateType}"),
    };
}

public class BehaviourWrapper<TBehaviour>(TBehaviour owner) : ObjectWrapper<TBehaviour>(owner)
    where TBehaviour : Component, IBehaviourWrapperEvents
{
    public bool isQuittingApplication { get; private set; }

    /// <summary>
    /// The flag is set once and not taken back.
    /// </summary>
    public void OnQuitting() => isQuittingApplication = true;
}
