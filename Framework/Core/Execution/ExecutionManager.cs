/*
 * Takes work from callers and runs it in a later frame through an ExecutionQueue. An action and
 * its values are wrapped in a private record, so the queue sees only IExecutable, and FrameHook
 * works off what waits. OnCreated puts a new queue in place of the first, so work handed in
 * earlier would be lost. After OnShutdown the queue throws when more is enqueued.
 */
namespace Halvik;

/// <summary>The one way back to the main thread. What is handed in runs there when the queue is next worked off.</summary>
public class ExecutionManager : Manager
{
    private ExecutionQueue executionQueue = new();

    protected override void OnCreated()
    {
        base.OnCreated();
        executionQueue = new();
    }

    protected override void FrameHook() => executionQueue.Process();

    protected override void OnShutdown()
    {
        executionQueue.Shutdown();
        base.OnShutdown();
    }

    public void EnqueueExecution(IExecutable executable) => executionQueue.Enqueue(Present(executable));

    /// <summary>
    /// The queue compares by reference, so this needs the same object that was enqueued. Work given
    /// as an action cannot be taken back this way, since its wrapper is not returned.
    /// </summary>
    public void RemoveExecution(IExecutable executable) => executionQueue.Remove(Present(executable));

    /// <summary>
    /// A missing action is ignored here, while a missing executable throws.
    /// </summary>
    public void EnqueueExecution(Action? executionAction)
    {
        if (executionAction is not null)
            executionQueue.Enqueue(new ExecutableAction(executionAction));
    }

    public void EnqueueExecution<TValue>(TValue value, Action<TValue>? executionAction)
    {
        if (executionAction is not null)
            executionQueue.Enqueue(new ExecutableAction<TValue>(value, executionAction));
    }

    public void EnqueueExecution<TFirstValue, TSecondValue>(
        TFirstValue firstValue, TSecondValue secondValue, Action<TFirstValue, TSecondValue>? executionAction)
    {
        if (executionAction is not null)
            executionQueue.Enqueue(new ExecutableAction<TFirstValue, TSecondValue>(firstValue, secondValue, executionAction));
    }

    private static IExecutable Present(IExecutable? executable) =>
        executable ?? throw new NullReferenceException("Executable cannot be null");

    private sealed record ExecutableAction(Action Action) : IExecutable
    {
        public void Execute() => Action();
        /// <summary>
        /// The queue puts this text into its fault report, so it names the method that was called
        /// instead of listing the record's members.
        /// </summary>
        public override string ToString() => Name(Action);
    }

    private sealed record ExecutableAction<TValue>(TValue Value, Action<TValue> Action) : IExecutable
    {
        public void Execute() => Action(Value);
        public override string ToString() => Name(Action);
    }

    private sealed record ExecutableAction<TFirstValue, TSecondValue>(
        TFirstValue FirstValue, TSecondValue SecondValue, Action<TFirstValue, TSecondValue> Action) : IExecutable
    {
        public void Execute() => Action(FirstValue, SecondValue);
        public override string ToString() => Name(Action);
    }

    private static string Name(Delegate action) => $"{action.Method.DeclaringType?.Name}.{action.Method.Name}";
}
