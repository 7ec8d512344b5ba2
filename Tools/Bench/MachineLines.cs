namespace Bench;

internal static class MachineLines
{
    private static double kept;

    /// <summary>A fixed loop, so that machines can be compared: scale every limit by this line.</summary>
    [Line("reference_ms", "ms")]
    private static double Reference() => Measure.Milliseconds(() =>
    {
        var sum = 0.0;
        for (var i = 1; i <= 1_000_000; i++)
            sum += Math.Sqrt(i) / (i + 1);
        kept = sum;
    }, runs: 60);
}
