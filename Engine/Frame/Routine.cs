/*
 * Runs iterator methods as routines that pause at each yield and go on in a later pass.
 * RoutineList.Start takes the first step at once and keeps the routine only if it is not yet over;
 * RoutineList.Step then polls the kept ones, once for ordinary waits and once for those that asked
 * for the end of the frame. BeginFrame has to come before a frame's ordinary pass, because
 * routines whose LastPass equals Pass are skipped there.
 */
using System.Collections;

namespace Engine;

/// <summary>Anything a routine can wait for: <c>yield return scene;</c></summary>
public interface IWait
{
    bool IsOver { get; }
}

/// <summary>Waits for <c>yield return</c> beside null (next frame) and a number (scaled seconds).</summary>
public static class Wait
{
    /// <summary>After this frame's drawing.</summary>
    public static readonly object EndOfFrame = new();

    /// <summary>Real seconds, also while game time stands still.</summary>
    public static IWait Real(double seconds) => new RealSeconds(seconds);

    public static IWait Until(Func<bool> condition) => new Condition(condition);

    private sealed class RealSeconds(double seconds) : IWait
    {
        /// <summary>
        /// Fixed when the object is made, so the time runs from the call to Real, not from the
        /// yield.
        /// </summary>
        private readonly double end = Host.Clock.UnscaledTime + seconds;

        public bool IsOver => Host.Clock.UnscaledTime >= end;
    }

    private sealed class Condition(Func<bool> condition) : IWait
    {
        public bool IsOver => condition();
    }
}

/// <summary>A running routine. Others can wait for its end, whichever way it ends.</summary>
public sealed class Routine : IWait
{
    /// <summary>
    /// Nested enumerators, innermost on top; only the top one advances.
    /// </summary>
    private readonly Stack<IEnumerator> steps = new();
    private IWait? wait;
    private double until = double.NegativeInfinity;
    private bool stepping;
    private List<Routine>? followers;

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool IsOver { get; private set; }

    internal Component Owner { get; }
    internal bool WaitsForEndOfFrame { get; private set; }

    /// <summary>The pass in which it last took a step.</summary>
    internal int LastPass { get; private set; }

    /// <summary>
    /// Between steps this disposes the enumerators at once, and followers notice in their next
    /// pass. During the routine's own step the top enumerator is still running, so Step releases it
    /// and wakes the followers afterwards.
    /// </summary>
    public void Stop()
    {
        if (IsOver)
            return;
        IsOver = true;
        Owner.Routines?.Remove(this);
        if (!stepping)
            Release();
    }

    internal void Step()
    {
        if (IsOver || stepping || wait is { IsOver: false } || Host.Clock.Time < until)
            return;
        wait = null;
        until = double.NegativeInfinity;
        WaitsForEndOfFrame = false;
        LastPass = Host.Routines.Pass;
        stepping = true;
        try
        {
            while (!IsOver && steps.TryPeek(out var current))
            {
                if (!current.MoveNext())
                {
                    (steps.Pop() as IDisposable)?.Dispose();
                    continue;
                }
                // A nested enumerator starts within this same step, and its parent goes on in the
                // same step once it runs out, so nesting costs no frame.
                if (current.Current is IEnumerator nested)
                {
                    steps.Push(nested);
                    continue;
                }
                Await(current.Current);
                break;
            }
        }
        catch (Exception exception)
        {
            // A throw in a nested enumerator ends the whole routine; the outer ones get no chance
            // to catch it.
            Host.Faults.Report(exception, Owner, "routine");
            Stop();
        }
        stepping = false;
        if (steps.Count == 0)
            Stop();
        if (!IsOver)
            return;
        Release();
        // Who waits for this end goes on in the same frame.
        if (followers is null)
            return;
        // Nobody can join the list during this loop, since Await adds followers only to routines
        // that are not over.
        foreach (var follower in followers)
            follower.Step();
    }

    private void Await(object? value)
    {
        switch (value)
        {
            case null:
                break;
            case IWait other:
                wait = other;
                if (other is Routine { IsOver: false } routine)
                    (routine.followers ??= []).Add(this);
                break;
            case float seconds:
                // At time 10, yielding 2 gives 12, and the first pass at 12 or later goes on. Zero
                // waits for the next pass, like null.
                until = Host.Clock.Time + seconds;
                break;
            case double seconds:
                until = Host.Clock.Time + seconds;
                break;
            case int seconds:
                until = Host.Clock.Time + seconds;
                break;
            case var end when ReferenceEquals(end, Wait.EndOfFrame):
                WaitsForEndOfFrame = true;
                break;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {value.GetType().Name}. Yield null, seconds, a routine or an IWait.");
        }
    }

    private void Release()
    {
        // The finally blocks of a stopped routine run now.
        while (steps.TryPop(out var current))
        {
            // Each disposal has its own try, so that a failing inner one does not keep the outer
            // ones from running.
            try
            {
                (current as IDisposable)?.Dispose();
            }
            catch (Exception exception)
            {
                Host.Faults.Report(exception, Owner, "end of a routine");
            }
        }
    }
}

internal sealed class RoutineList
{
    private readonly List<Routine> running = [];
    /// <summary>
    /// Depth of nested Step calls. Only the outermost removes finished routines, since removal
    /// would shift the indexes the others are using.
    /// </summary>
    private int stepping;

    /// <summary>Counts frames, so that a routine started or resumed within a frame does not step again in it.</summary>
    public int Pass { get; private set; }

    public void BeginFrame() => Pass++;

    public Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        (owner.Routines ??= []).Add(routine);
        routine.Step();
        if (!routine.IsOver)
            running.Add(routine);
        return routine;
    }

    public void Step(bool endOfFrame)
    {
        stepping++;
        // Newcomers took their first step when they were started.
        var end = running.Count;
        for (var i = 0; i < end; i++)
        {
            if (running[i].WaitsForEndOfFrame == endOfFrame && (endOfFrame || running[i].LastPass != Pass))
                running[i].Step();
        }
        if (--stepping > 0)
            return;
        // Closes the gaps in order: with A, B, C and B over, C moves to index 1 and one entry is
        // cut off the end.
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (!running[i].IsOver)
                running[kept++] = running[i];
        }
        running.RemoveRange(kept, running.Count - kept);
    }
}
