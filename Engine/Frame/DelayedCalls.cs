/*
 * Holds calls until game time reaches them, so they stand still while the clock's scale is 0. Run
 * makes those that are due; Cancel only marks entries as over, since it may be called while Run
 * walks the list. Marked entries stay until Run's end, which is why Has looks at the mark.
 */
namespace Engine;

/// <summary>Calls that wait for their time. They also reach disabled parts and switched-off objects.</summary>
internal sealed class DelayedCalls
{
    private readonly List<Waiting> waiting = [];

    public void Add(Component part, string method, Action? call, double seconds, double repeatSeconds)
    {
        if (!part.Destroyed)
            waiting.Add(new Waiting(part, method, call, Host.Clock.Time + Math.Max(seconds, 0), repeatSeconds));
    }

    public bool Has(Component part, string method) =>
        waiting.Exists(one => ReferenceEquals(one.Part, part) && !one.Over && one.Method == method);

    public void Cancel(Component part, string? method)
    {
        foreach (var one in waiting)
        {
            if (ReferenceEquals(one.Part, part) && (method is null || one.Method == method))
                one.Over = true;
        }
    }

    public void Run()
    {
        // Calls added by a call wait for the next Run, even with no delay.
        var end = waiting.Count;
        for (var i = 0; i < end; i++)
        {
            var one = waiting[i];
            while (!one.Over && one.Time <= Host.Clock.Time)
            {
                // Time or mark changes before the call, so a call can cancel its own repeats or
                // add itself anew. Missed repeats are caught up: due at 1 with a repeat of 0.5, a
                // clock at 2.25 gives calls for 1, 1.5 and 2, and 2.5 is next.
                if (one.Repeat > 0)
                    one.Time += one.Repeat;
                else
                    one.Over = true;
                one.Call();
            }
        }
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            if (!waiting[i].Over)
                waiting[kept++] = waiting[i];
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    private sealed class Waiting(Component part, string method, Action? call, double time, double repeat)
    {
        public readonly Component Part = part;
        public readonly string Method = method;
        public readonly double Repeat = repeat;
        public double Time = time;
        public bool Over;

        public void Call()
        {
            if (call is null)
            {
                Messages.Send(Part, Method);
                return;
            }
            try
            {
                call();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, Part, Method);
            }
        }
    }
}
