/*
 * Gives a plain object the two things a manager's component has: the notification bus and the
 * engine's updates. OnInitialise binds the manager and makes the wrapper through which updates are
 * registered; the wrapper reaches the object by IObjectWrapperEvents, whose methods pass on to the
 * protected hooks. Listening goes through Owner to the manager. OnShutdown, also run by Dispose,
 * gives up both, after which Owner and Wrapper throw.
 */
using Engine;
using Halvik.HostWrapper;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A plain object that a manager owns. It can listen and update while it is bound.</summary>
public abstract class ManagedObject<TManager> : IManaged<TManager>, IListenAndNotify, IObjectWrapperEvents where TManager : Manager
{
    private ObjectWrapper<ManagedObject<TManager>>? wrapper;

    public TManager? Manager { get; private set; }

    public Initialiser? Initialiser => Manager.Live?.Initialiser;

    private TManager Owner =>
        Manager.Live ?? throw new InvalidOperationException($"Register {GetType().Name} with a manager before using it.");

    private ObjectWrapper<ManagedObject<TManager>> Wrapper =>
        wrapper ?? throw new InvalidOperationException($"{GetType().Name} can run updates only while a manager owns it.");

    public virtual void OnInitialise(TManager ownerManager)
    {
        // Binding twice is refused before anything changes, so the first wrapper and its
        // registrations stay as they were. After OnShutdown the object may be bound again.
        if (Manager != null)
            throw new InvalidOperationException("Object has already been registered with a manager");
        wrapper = new ObjectWrapper<ManagedObject<TManager>>(this);
        Manager = ownerManager;
    }

    /// <summary>Unbinds the object. Harmless when it is not bound, because one disposal may bring about another.</summary>
    public virtual void OnShutdown()
    {
        // There is no early return, because each step bears being repeated. Updates end first, and
        // Forget comes before the manager is cleared, since it is reached through it. Only
        // listening registered under this object itself ends here; other listeners passed to
        // Listen keep theirs.
        DisposableHelper.DisposeAndMakeDefault(ref wrapper);
        Manager.Live?.Forget(this);
        Manager = null;
    }

    public void Dispose()
    {
        OnShutdown();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// A derived class must override the hook of each update type it registers for, and must not
    /// call the base version, which throws.
    /// </summary>
    protected virtual UpdateState OnUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnLateUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnFixedUpdate() => throw UpdateHooks.CalledDown();

    /// <summary>
    /// Does nothing while unbound, and IsRegisteredForUpdate answers false then; the members that
    /// go through Wrapper throw instead.
    /// </summary>
    public void Reset() => wrapper?.Reset();

    public AsyncExecutorCollection GetAsynchronousExecutors() => Wrapper.AsynchronousExecutors;

    public bool IsRegisteredForUpdate(UpdateType updateType) => wrapper is not null && wrapper.IsRegisteredForUpdate(updateType);

    public void RegisterForUpdate(UpdateType updateType) => Wrapper.RegisterForUpdate(updateType, this);

    public void UnregisterForUpdate(UpdateType updateType) => Wrapper.UnregisterForUpdate(updateType);

    public bool IsListening<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Owner.IsListening<TNotification>(listener);

    public void StopListener<TNotification>(INotificationListener listener) where TNotification : INotification =>
        Owner.StopListener<TNotification>(listener);

    /// <summary>
    /// Naming the type argument picks the overload with one notification type; the one with two
    /// would accept the same arguments.
    /// </summary>
    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action, Predicate<TNotification> predicate)
        where TNotification : INotification => Owner.Listen<TNotification>(listener, action, predicate);

    public void Listen<TActionNotification, TPredicateNotification>(
        INotificationListener listener, Action<TActionNotification> action, Predicate<TPredicateNotification> predicate)
        where TActionNotification : INotification
        where TPredicateNotification : INotification =>
        Owner.Listen<TActionNotification, TPredicateNotification>(listener, action, predicate);

    public void Listen<TNotification>(INotificationListener listener, INotificationTrigger<TNotification> trigger)
        where TNotification : INotification => Owner.Listen(listener, trigger);

    public void Listen<TNotification>(INotificationListener listener, Action<TNotification> action)
        where TNotification : INotification => Owner.Listen(listener, action);

    public void StopListener(INotificationListener listener) => Owner.StopListener(listener);

    public void Trigger(INotification notification) => Owner.Trigger(notification);

    UpdateState IObjectWrapperEvents.OnUpdate() => OnUpdate();
    UpdateState IObjectWrapperEvents.OnLateUpdate() => OnLateUpdate();
    UpdateState IObjectWrapperEvents.OnFixedUpdate() => OnFixedUpdate();
}
