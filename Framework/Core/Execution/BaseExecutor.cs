namespace Halvik;

/// <summary>Something that runs over several frames on behalf of an owner, who can call it off.</summary>
public interface IAsyncExecutor : IAsynchronousOperation, IHandle
{
    bool IsExecuting { get; }
}

/// <summary>Where to subscribe to the ends of an executor.</summary>
public interface IAsyncExecutorCallbacks<TExecutor>
{
    event Action<TExecutor>? onCancel;
    event Action<TExecutor>? onComplete;
    event Action<TExecutor, IError>? onFailed;
    event Action<TExecutor, Exception>? onException;
}

/// <typeparam name="TExecutor">The concrete executor itself.</typeparam>
public abstract class BaseExecutor<TExecutor> : HostScriptableObject, IAsyncExecutor where TExecutor : BaseExecutor<TExecutor>
{
    protected HostAsyncExecution? executionHandler { get; private set; }

    public IAsyncExecutorCallbacks<TExecutor> ExecutorCallbacks => callbacks;

    private protected abstract Callbacks callbacks { get; }

    protected abstract string debugInfo { get; }

    public abstract bool IsExecuting { get; }

    public abstract bool Cancel();

    /// <summary>Executors come from the Create method of their own class.</summary>
    public static TExecutor CreateInstance() => throw new InvalidOperationException("Cannot instantiate using this method.");

    public void OnComplete() => End(static (executor, _) => executor.callbacks.HandleComplete((TExecutor)executor), 0);

    public void OnFailed(IError error) => End(static (executor, error) => executor.callbacks.HandleFailed((TExecutor)executor, error), error);

    public void OnException(Exception exception) =>
        End(static (executor, exception) => executor.callbacks.HandleException((TExecutor)executor, exception), exception);

    public void OnCancel() => End(static (executor, _) => executor.callbacks.HandleCancel((TExecutor)executor), 0);

    protected virtual void BeginExecution(HostAsyncExecution executionHandler) => this.executionHandler = executionHandler;

    protected virtual void EndExecution() => executionHandler = null;

    // A handler that throws must not leave an executor that is over in the passes.
    private void End<TReason>(Action<BaseExecutor<TExecutor>, TReason> tell, TReason reason)
    {
        try
        {
            tell(this, reason);
        }
        finally
        {
            EndExecution();
        }
    }

    public class Callbacks : IAsyncExecutorCallbacks<TExecutor>
    {
        public event Action<TExecutor>? onCancel;
        public event Action<TExecutor>? onComplete;
        public event Action<TExecutor, IError>? onFailed;
        public event Action<TExecutor, Exception>? onException;

        public void HandleComplete(TExecutor executor) => onComplete?.Invoke(executor);
        public void HandleCancel(TExecutor executor) => onCancel?.Invoke(executor);
        public void HandleFailed(TExecutor executor, IError error) => onFailed?.Invoke(executor, error);
        public void HandleException(TExecutor executor, Exception exception) => onException?.Invoke(executor, exception);
    }

    /// <summary>Lets the owner's collection begin an executor, and nobody else.</summary>
    internal readonly struct Manipulator(BaseExecutor<TExecutor> executor)
    {
        public void BeginExecution(HostAsyncExecution coroutineSpawner) => executor.BeginExecution(coroutineSpawner);
    }

    public class DebugInfo(BaseExecutor<TExecutor> executor)
    {
        public string info => executor.debugInfo;
    }
}
