using System.Diagnostics;

namespace Bench;

internal static class StartLines
{
    public static readonly string Game = Path.Combine(AppContext.BaseDirectory, "BootcampBay.dll");

    [Line("empty_start_ms", "ms", Limit = 500)]
    private static double EmptyStart() => FirstPicture("empty");

    /// <summary>From the start of the process until the first picture of a scene lies on the disk, without smooth edges.</summary>
    public static double FirstPicture(string scene)
    {
        var picture = Path.Combine(Path.GetTempPath(), $"bench-{Environment.ProcessId}.png");
        try
        {
            var times = new double[9];
            for (var i = 0; i < times.Length; i++)
            {
                var game = new ProcessStartInfo("dotnet", [Game, "--scene", scene, "--plain", "--after", "0", "--picture", picture]);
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
