using System.Diagnostics;

namespace Bench;

internal static class Measure
{
    /// <summary>
    /// Median milliseconds of one call. Warms up first: the compiler improves a method after some calls and a moment's wait,
    /// and values from before that say little about the game.
    /// </summary>
    public static double Milliseconds(Action action, int runs = 200) => Milliseconds(action, static () => { }, runs);

    /// <summary>The same, with work between the calls that is not measured.</summary>
    public static double Milliseconds(Action action, Action between, int runs = 200)
    {
        WarmUp(action + between);
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            action();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            between();
        }
        return Median(times);
    }

    /// <summary>What something adds to a frame. It is there in every other turn, for a base is never as busy as a moment ago.</summary>
    public static double Added(Action<bool> show, Action frame, Action<bool>? before = null)
    {
        const int turns = 40, framesOfATurn = 25, settling = 5;
        var (with, without) = (new List<double>(), new List<double>());
        for (var turn = 0; turn < turns; turn++)
        {
            var isThere = turn % 2 == 0;
            show(isThere);
            for (var i = 0; i < framesOfATurn; i++)
            {
                before?.Invoke(isThere);
                var start = Stopwatch.GetTimestamp();
                frame();
                // The first frames make up for what was switched.
                if (i >= settling)
                    (isThere ? with : without).Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
        }
        return Median([.. with]) - Median([.. without]);
    }

    /// <summary>Median bytes that one call allocates on this thread.</summary>
    public static double Bytes(Action action, int runs = 100) => Bytes(action, runs, .5);

    /// <summary>
    /// What a frame of a crowded base allocates when nothing happens in it. In about every second one somebody is paid, fires or
    /// is sent on, which may cost a little, so the quietest quarter counts.
    /// </summary>
    public static double SteadyBytes(Action frame, int runs = 500) => Bytes(frame, runs, .25);

    private static double Bytes(Action action, int runs, double share)
    {
        WarmUp(action);
        var sizes = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Array.Sort(sizes);
        return sizes[(int)(sizes.Length * share)];
    }

    public static double Median(double[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }

    private static void WarmUp(Action action)
    {
        var watch = Stopwatch.StartNew();
        for (var round = 0; round < 3; round++)
        {
            for (var i = 0; i < 40 && watch.ElapsedMilliseconds < 2000; i++)
                action();
            Thread.Sleep(120);
        }
    }
}
