using Engine;
using Halvik.Collections.Generic;

namespace Halvik;

/// <summary>The running executors of one owner, which end with it.</summary>
public sealed class AsyncExecutorCollection : IDisposable
{
    private HostAsyncExecution? executionHandler = HierarchyHelper.GetChildOfHalvikRoot<HostAsyncExecution>();
    private DeferredHashSet<IAsyncExecutor>? executors;

    /// <summary>Runs the action once, in the next pass of that kind. One that throws is tried again in each pass until it gets through.</summary>
    public IAsyncExecutor DeferExecution(Action action, UpdateType updateType)
    {
        ArgumentNullException.ThrowIfNull(action);
        return StartExecutor(UpdateExecutor.Create(new DeferredAction(action).Run, updateType));
    }

    public TExecutor StartExecutor<TExecutor>(TExecutor executor) where TExecutor : BaseExecutor<TExecutor>
    {
        var handler = executionHandler.Live ?? throw new ObjectDisposedException(nameof(AsyncExecutorCollection));
        AddExecutor(executor);
        new BaseExecutor<TExecutor>.Manipulator(executor).BeginExecution(handler);
        return executor;
    }

    public void CancelExecutor(IAsyncExecutor executor) => executor.Cancel();

    /// <summary>Cancels everything. The collection can be used again at once.</summary>
    public void Reset()
    {
        if (executors is not { } running)
            return;
        executors = null;
        foreach (var executor in running)
        {
            // One whose end is being announced just now is still listed.
            if (executor.IsExecuting)
                CancelExecutor(executor);
        }
    }

    public void Dispose()
    {
        Reset();
        executionHandler = null;
    }

    private void AddExecutor<TExecutor>(TExecutor executor) where TExecutor : BaseExecutor<TExecutor>
    {
        var running = executors ??= new DeferredHashSet<IAsyncExecutor>();
        var callbacks = executor.ExecutorCallbacks;
        callbacks.onCancel += ended => running.Remove(ended);
        callbacks.onComplete += ended => running.Remove(ended);
        callbacks.onFailed += (ended, _) => running.Remove(ended);
        callbacks.onException += (ended, _) => running.Remove(ended);
        running.Add(executor);
    }

    private sealed class DeferredAction(Action action)
    {
        public UpdateState Run()
        {
            action();
            return UpdateState.Finished;
        }
    }
}
