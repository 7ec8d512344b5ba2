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

    /// <summary>Median bytes that one call allocates on this thread.</summary>
    public static double Bytes(Action action, int runs = 100)
    {
        WarmUp(action);
        var sizes = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            action();
            sizes[i] = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        return Median(sizes);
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
