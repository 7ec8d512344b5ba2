/*
 * Gives data assets update registrations and executors through a wrapper that lives from OnEnabled
 * to OnDisabled or Dispose, whichever comes first. Enabling the asset again makes a new wrapper.
 * The explicit interface members pass update calls on to the protected hooks.
 */
using Engine;
using Halvik.Helper;
using Halvik.HostWrapper;

namespace Halvik;

/// <summary>The base of the framework's data assets.</summary>
public abstract class HostScriptableObject : DataAsset, IObjectWrapperEvents, IDisposable, IDebugLogType
{
    private ObjectWrapper<HostScriptableObject>? wrapper;

    private ObjectWrapper<HostScriptableObject> Wrapper =>
        wrapper ?? throw new InvalidOperationException($"{GetType().Name} can run updates only while it is enabled.");

    protected sealed override void EnableHook() => OnEnabled();
    protected sealed override void DisableHook() => OnDisabled();

    protected virtual UpdateState OnUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnLateUpdate() => throw UpdateHooks.CalledDown();
    protected virtual UpdateState OnFixedUpdate() => throw UpdateHooks.CalledDown();

    /// <summary>Cancels everything that runs for this asset, its update registrations included.</summary>
    public virtual void Reset() => wrapper?.Reset();

    /// <summary>
    /// Ends the wrapper without disabling the asset. RegisterForUpdate then throws until OnEnabled
    /// has run again.
    /// </summary>
    public virtual void Dispose()
    {
        DisposableHelper.DisposeAndMakeDefault(ref wrapper);
        GC.SuppressFinalize(this);
    }

    protected virtual void OnEnabled() => wrapper = new ObjectWrapper<HostScriptableObject>(this);

    protected virtual void OnDisabled() => DisposableHelper.DisposeAndMakeDefault(ref wrapper);

    public AsyncExecutorCollection GetAsynchronousExecutors() => Wrapper.AsynchronousExecutors;

    /// <summary>
    /// Answers false without a wrapper instead of throwing, so it can be asked at any time, also
    /// before UnregisterForUpdate.
    /// </summary>
    public bool IsRegisteredForUpdate(UpdateType updateType) => wrapper is not null && wrapper.IsRegisteredForUpdate(updateType);

    public void RegisterForUpdate(UpdateType updateType) => Wrapper.RegisterForUpdate(updateType, this);

    /// <summary>
    /// Needs a live wrapper even while the program quits, unlike the method of the same name in
    /// HostBehaviour, so call it before the asset is disabled or disposed of.
    /// </summary>
    public void UnregisterForUpdate(UpdateType updateType) => Wrapper.UnregisterForUpdate(updateType);

    public override string ToString() => TypeHelper.GetDebugString(this);

    UpdateState IObjectWrapperEvents.OnUpdate() => OnUpdate();
    UpdateState IObjectWrapperEvents.OnLateUpdate() => OnLateUpdate();
    UpdateState IObjectWrapperEvents.OnFixedUpdate() => OnFixedUpdate();
}
