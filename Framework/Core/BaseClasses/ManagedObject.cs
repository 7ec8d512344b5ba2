using Engine;
using Halvik.HostWrapper;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A plain object that a manager owns. It can listen and update while it is bound.</summary>
public abstract class ManagedObject<TManager> : IManaged<TManager>, IBusMember, IObjectWrapperEvents where TManager : Manager
{
    private ObjectWrapper<ManagedObject<TManager>>? wrapper;

    public TManager? Manager { get; private set; }

    public Initialiser? Initialiser => Manager.Live?.Initialiser;

    IListenAndNotify IBusMember.Bus =>
        Manager.Live ?? throw new InvalidOperationException($"Register {GetType().Name} with a manager before using it.");

    private ObjectWrapper<ManagedObject<TManager>> Wrapper =>
        wrapper ?? throw new InvalidOperationException($"{GetType().Name} can run updates only while a manager owns it.");

    public virtual void OnInitialise(TManager ownerManager)
    {
        if (Manager != null)
            throw new InvalidOperationException("Object has already been registered with a manager");
        wrapper = new ObjectWrapper<ManagedObject<TManager>>(this);
        Manager = ownerManager;
    }

    /// <summary>Unbinds the object. Harmless when it is not bound, because one disposal may bring about another.</summary>
    public virtual void OnShutdown()
    {
        DisposableHelper.DisposeAndMakeDefault(ref wrapper);
        Manager.Live?.Forget(this);
        Manager = null;
    }

    public void Dispose()
    {
        OnShutdown();
        GC.SuppressFinalize(this);
    }

    protected virtual UpdateState OnUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnLateUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnFixedUpdate() => throw UpdateHooks.CalledDown();

    public void Reset() => wrapper?.Reset();

    public AsyncExecutorCollection GetAsynchronousExecutors() => Wrapper.AsynchronousExecutors;

    public bool IsRegisteredForUpdate(UpdateType updateType) => wrapper is not null && wrapper.IsRegisteredForUpdate(updateType);

    public void RegisterForUpdate(UpdateType updateType) => Wrapper.RegisterForUpdate(updateType, this);

    public void UnregisterForUpdate(UpdateType updateType) => Wrapper.UnregisterForUpdate(updateType);

    UpdateState IObjectWrapperEvents.OnUpdate() => OnUpdate();
    UpdateState IObjectWrapperEvents.OnLateUpdate() => OnLateUpdate();
    UpdateState IObjectWrapperEvents.OnFixedUpdate() => OnFixedUpdate();
}
