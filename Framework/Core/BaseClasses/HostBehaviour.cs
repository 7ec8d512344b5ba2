/*
 * Routes the engine's component hooks to overridable On methods and gives the component a wrapper
 * for its update registrations and executors. OnCreated makes that wrapper and OnDestroyed
 * disposes of it, so registering works only between the two. The explicit interface members at the
 * end open the protected hooks to callers that hold the component by interface.
 */
using Engine;
using Halvik.HostWrapper;

namespace Halvik;

/// <summary>The base of the framework's components. Whoever overrides a hook calls the base, except for the three update hooks.</summary>
public abstract class HostBehaviour : Component, IBehaviourEvents, IDebugLogType
{
    private BehaviourWrapper<HostBehaviour>? wrapper;

    /// <summary>The program is ending, and components vanish in any order.</summary>
    public bool isQuittingApplication { get; private set; }

    private BehaviourWrapper<HostBehaviour> Wrapper =>
        wrapper ?? throw new InvalidOperationException($"'{Path}' can run updates only between its creation and its destruction.");

    /// <summary>
    /// Sealed, so a subclass can react to these engine hooks only through the On methods, where the
    /// wrapper is made and ended.
    /// </summary>
    protected sealed override void CreateHook() => OnCreated();
    protected sealed override void EnableHook() => OnEnabled();
    protected sealed override void DisableHook() => OnDisabled();
    protected sealed override void DestroyHook() => OnDestroyed();
    protected sealed override void QuitHook() => OnQuitting();

    protected virtual void OnEnabled()
    {
    }

    protected virtual void OnDisabled()
    {
    }

    /// <summary>
    /// An override that skips the base leaves the wrapper null, and the first RegisterForUpdate
    /// then throws.
    /// </summary>
    protected virtual void OnCreated() => wrapper = new BehaviourWrapper<HostBehaviour>(this);

    protected virtual void OnDestroyed() => DisposableHelper.DisposeAndMakeDefault(ref wrapper);

    protected virtual void OnQuitting() => isQuittingApplication = true;

    /// <summary>Cancels everything that runs for this component, its update registrations included.</summary>
    public virtual void Reset() => wrapper?.Reset();

    /// <summary>
    /// These three throw, so a component must override the hook of an update type before it
    /// registers for that type.
    /// </summary>
    protected virtual UpdateState OnUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnLateUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnFixedUpdate() => throw UpdateHooks.CalledDown();

    public AsyncExecutorCollection GetAsynchronousExecutors() => Wrapper.AsynchronousExecutors;

    public bool IsRegisteredForUpdate(UpdateType updateType) => wrapper is not null && wrapper.IsRegisteredForUpdate(updateType);

    public void RegisterForUpdate(UpdateType updateType) => Wrapper.RegisterForUpdate(updateType, this);

    /// <summary>
    /// Components vanish in any order at the end of the program, so the wrapper may be gone by
    /// then; the check avoids the exception that Wrapper would throw. At other times a call after
    /// destruction does throw.
    /// </summary>
    public void UnregisterForUpdate(UpdateType updateType)
    {
        if (!isQuittingApplication)
            Wrapper.UnregisterForUpdate(updateType);
    }

    internal void DisposeExecutors() => wrapper?.DisposeExecutors();

    void IBehaviourWrapperEvents.OnCreated() => OnCreated();
    void IBehaviourWrapperEvents.OnDestroyed() => OnDestroyed();
    void IBehaviourEvents.OnQuitting() => OnQuitting();
    UpdateState IObjectWrapperEvents.OnUpdate() => OnUpdate();
    UpdateState IObjectWrapperEvents.OnLateUpdate() => OnLateUpdate();
    UpdateState IObjectWrapperEvents.OnFixedUpdate() => OnFixedUpdate();
}

internal static class UpdateHooks
{
    public static InvalidOperationException CalledDown() => new("Don't call down to this base method - it's not necessary.");
}
