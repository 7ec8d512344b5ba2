using System.Diagnostics;

namespace Bench;

internal static class StartLines
{
    /// <summary>From the start of the process until the first picture of an empty scene lies on the disk.</summary>
    [Line("empty_start_ms", "ms")]
    private static double EmptyStart()
    {
        var picture = Path.Combine(Path.GetTempPath(), $"bench-{Environment.ProcessId}.png");
        try
        {
            var times = new double[9];
            for (var i = 0; i < times.Length; i++)
            {
                var game = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "BootcampBay.dll"), "--scene", "empty", "--after", "0", "--picture", picture]);
                var start = DateTime.UtcNow;
                using var process = Process.Start(game)!;
                process.WaitForExit();
                if (process.ExitCode != 0)
                    throw new InvalidOperationException($"The game ended with exit code {process.ExitCode}.");
                times[i] = (File.GetLastWriteTimeUtc(picture) - start).TotalMilliseconds;
            }
            return Measure.Median(times);
        }
        finally
        {
            File.Delete(picture);
        }
    }
}
