using System.Collections;
using Engine;

namespace Halvik;

/// <summary>Runs an enumerator, and those it yields, as a routine of the engine.</summary>
public class CoroutineExecutor : BaseExecutor<CoroutineExecutor>
{
    private Callbacks coroutineCallbacks = new();
    private IEnumerator? initialEnumerator;
    private Routine? hostCoroutine;

    public override bool IsExecuting => hostCoroutine is not null;

    private protected override BaseExecutor<CoroutineExecutor>.Callbacks callbacks => coroutineCallbacks;

    protected override string debugInfo => $"{initialEnumerator}";

    public static CoroutineExecutor Create(IEnumerator enumerator, Callbacks callbacks)
    {
        var executor = Make<CoroutineExecutor>();
        executor.initialEnumerator = enumerator;
        executor.coroutineCallbacks = callbacks;
        return executor;
    }

    public override bool Cancel()
    {
        if (!IsExecuting)
            throw new InvalidOperationException("Cannot cancel a coroutine that isn't currently executing.");
        OnCancel();
        hostCoroutine = null;
        return true;
    }

    public override void Dispose()
    {
        if (IsExecuting)
            Cancel();
        base.Dispose();
    }

    protected override void BeginExecution(HostAsyncExecution executionHandler)
    {
        try
        {
            var body = UpdateEnumeratorCoroutine();
            base.BeginExecution(executionHandler);
            var routine = executionHandler.CreateCoroutineForExecutor(body, this);
            hostCoroutine = routine.IsOver ? null : routine;
        }
        catch (Exception exception)
        {
            OnException(exception);
        }
    }

    protected override void EndExecution()
    {
        executionHandler.Live?.CancelCoroutineExecutor(this);
        base.EndExecution();
        hostCoroutine = null;
    }

    private IEnumerator UpdateEnumeratorCoroutine()
    {
        using var steps = new CoroutineWrapper(initialEnumerator!);
        while (steps.isUpdating)
        {
            var wait = steps.Update();
            if (steps.isUpdating)
                yield return wait;
        }
        OnComplete();
    }

    public new class Callbacks : BaseExecutor<CoroutineExecutor>.Callbacks;
}

/// <summary>Steps through an enumerator, and those it yields, by hand.</summary>
public sealed class CoroutineWrapper : IDisposable
{
    private Stack<IEnumerator>? currentEnumerators = new();

    public CoroutineWrapper(IEnumerator enumerator) => currentEnumerators.Push(enumerator);

    public bool isFinished => currentEnumerators is not { Count: > 0 };

    public bool isUpdating => !isFinished;

    /// <summary>One step. Answers with what the engine can wait for, or with nothing, which means the next frame.</summary>
    public object? Update()
    {
        while (currentEnumerators is { Count: > 0 } enumerators)
        {
            var enumerator = enumerators.Peek();
            if (!enumerator.MoveNext())
            {
                enumerators.Pop();
                continue;
            }
            if (enumerator.Current is not IEnumerator nested)
                return enumerator.Current is IWait or double or float || ReferenceEquals(enumerator.Current, Wait.EndOfFrame) ? enumerator.Current : null;
            enumerators.Push(nested);
        }
        return null;
    }

    public void Dispose() => currentEnumerators = null;
}
