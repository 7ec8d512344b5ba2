/*
 * Sets the contract between the framework's objects and the wrapper that runs their updates, with
 * additions for components.
 */
namespace Halvik.HostWrapper;

/// <summary>What every updatable thing of the framework answers to.</summary>
public interface IObjectWrapperEvents
{
    AsyncExecutorCollection GetAsynchronousExecutors();
    void Reset();
    bool IsRegisteredForUpdate(UpdateType updateType);
    void RegisterForUpdate(UpdateType updateType);
    void UnregisterForUpdate(UpdateType updateType);
    /// <summary>
    /// ObjectWrapper picks one of these three by UpdateType and runs it through an executor.
    /// </summary>
    UpdateState OnUpdate();
    UpdateState OnLateUpdate();
    UpdateState OnFixedUpdate();
}

public interface IBehaviourWrapperEvents : IObjectWrapperEvents
{
    bool isQuittingApplication { get; }
    void OnCreated();
    void OnDestroyed();
}

public interface IBehaviourEvents : IBehaviourWrapperEvents
{
    void OnQuitting();
}
