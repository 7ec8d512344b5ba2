using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The way back from other threads. Posted calls run at the start of the next frame; what is awaited on the main thread
/// goes on there too, at the end of the update phase, at most one pass a frame and none while frames are stopped.
/// </summary>
public sealed class MainThread : SynchronizationContext
{
    private readonly Lock gate = new();
    private readonly int thread = Environment.CurrentManagedThreadId;
    private readonly List<Pause> pauses = [];
    private List<(SendOrPostCallback Call, object? State)> posted = [], running = [];
    private List<(SendOrPostCallback Call, object? State)> awaited = [], resuming = [];
    private bool ended;

    public bool IsHere => Environment.CurrentManagedThreadId == thread;

    /// <summary>Runs on the main thread next frame. After the end of the host it refuses politely: it answers false.</summary>
    public bool Post(Action call)
    {
        ArgumentNullException.ThrowIfNull(call);
        lock (gate)
        {
            if (ended)
                return false;
            posted.Add((static state => ((Action)state!)(), call));
            return true;
        }
    }

    /// <summary>Where <c>await</c> goes on.</summary>
    public override void Post(SendOrPostCallback call, object? state)
    {
        lock (gate)
        {
            if (!ended)
                awaited.Add((call, state));
        }
    }

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (!IsHere)
            throw new NotSupportedException("Other threads may not stop for the main thread. Use Post.");
        call(state);
    }

    public override SynchronizationContext CreateCopy() => this;

    /// <summary>A pause in real time: <c>await Host.MainThread.Delay(2)</c>.</summary>
    public Task Delay(double seconds, CancellationToken token = default)
    {
        if (token.IsCancellationRequested)
            return Task.FromCanceled(token);
        var pause = new Pause(Host.Clock.UnscaledTime + seconds, token);
        pauses.Add(pause);
        return pause.Task;
    }

    /// <summary><c>await Host.MainThread.Leave()</c> goes on in a worker thread; <c>await Host.MainThread.Return()</c> comes back.</summary>
    public Leaving Leave() => default;

    public Returning Return() => new(this);

    internal void RunPosted() => Run(ref posted, ref running);

    internal void RunAwaited()
    {
        for (var i = pauses.Count - 1; i >= 0; i--)
        {
            if (pauses[i].TryEnd())
                pauses.RemoveAt(i);
        }
        Run(ref awaited, ref resuming);
    }

    internal void End()
    {
        lock (gate)
        {
            ended = true;
            posted.Clear();
            awaited.Clear();
        }
    }

    private void Run(ref List<(SendOrPostCallback Call, object? State)> queue, ref List<(SendOrPostCallback Call, object? State)> batch)
    {
        lock (gate)
        {
            if (queue.Count == 0)
                return;
            (queue, batch) = (batch, queue);
        }
        foreach (var (call, state) in batch)
        {
            try
            {
                call(state);
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, "Main thread", "queued call");
            }
        }
        batch.Clear();
    }

    private sealed class Pause(double end, CancellationToken token) : TaskCompletionSource
    {
        public bool TryEnd()
        {
            if (token.IsCancellationRequested)
                return TrySetCanceled(token) || true;
            return Host.Clock.UnscaledTime >= end && (TrySetResult() || true);
        }
    }

    public readonly struct Leaving : INotifyCompletion
    {
        public bool IsCompleted => false;
        public Leaving GetAwaiter() => this;
        public void OnCompleted(Action next) => ThreadPool.QueueUserWorkItem(static next => next(), next, preferLocal: false);

        public void GetResult()
        {
        }
    }

    public readonly struct Returning(MainThread home) : INotifyCompletion
    {
        public bool IsCompleted => home.IsHere;
        public Returning GetAwaiter() => this;
        public void OnCompleted(Action next) => home.Post(static next => ((Action)next!)(), next);

        public void GetResult()
        {
        }
    }
}
