using Engine;

namespace Halvik;

/// <summary>Work that any thread hands in and the main thread does, once a frame.</summary>
public class ExecutionQueue
{
    private readonly Lock gate = new();
    private Queue<IExecutable>? executionQueue = new();
    private HashSet<IExecutable> removedSet = new(ReferenceEqualityComparer.Instance);

    public void Enqueue(IExecutable execution)
    {
        lock (gate)
        {
            if (executionQueue is null)
                throw new InvalidOperationException("Execution Queue has been shutdown and will no longer process the queue");
            executionQueue.Enqueue(execution);
        }
    }

    /// <summary>Whatever waits of it is skipped. One that has already run skips its next turn.</summary>
    public void Remove(IExecutable execution)
    {
        lock (gate)
            removedSet.Add(execution);
    }

    public void Process()
    {
        Queue<IExecutable> batch;
        HashSet<IExecutable> removed;
        lock (gate)
        {
            if (executionQueue is not { Count: > 0 })
                return;
            (batch, removed) = (executionQueue, removedSet);
            executionQueue = new();
            removedSet = new(ReferenceEqualityComparer.Instance);
        }
        while (batch.TryDequeue(out var execution))
        {
            if (removed.Contains(execution))
                continue;
            try
            {
                execution.Execute();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, nameof(ExecutionQueue), $"{execution}");
            }
        }
    }

    /// <summary>Drops all that waits.</summary>
    public void Shutdown()
    {
        lock (gate)
            executionQueue = null;
    }
}
