using System.Diagnostics;
using Content;
using Desktop;
using Engine;
using Window;

namespace Bench;

internal static class StartLines
{
    public static readonly string Game = Path.Combine(AppContext.BaseDirectory, "BootcampBay.dll");

    [Line("empty_start_ms", "ms", Limit = 500)]
    private static double EmptyStart() => FirstPicture("empty");

    /// <summary>The first thing that a player sees.</summary>
    [Line("splash_ms", "ms", Limit = 600)]
    private static double Splash() => Picture("--after", "0");

    /// <summary>How long a player waits who comes back to an old save.</summary>
    [Line("play_ms", "ms", Limit = 1300)]
    private static double Play()
    {
        var folder = Directory.CreateTempSubdirectory("bench-play-").FullName;
        try
        {
            string[] words = ["--data", folder, "--after", "play"];
            _ = Picture(words);
            return Picture(words);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>The longest frame while the splash hops.</summary>
    [Line("splash_gap_ms", "ms", Limit = 150)]
    private static double SplashGap() => InStartedGame(static longest => longest);

    /// <summary>What a frame of the started game allocates, drawing included.</summary>
    [Line("play_frame_bytes", "bytes", Limit = 0)]
    private static double FrameBytes() => InStartedGame(static _ =>
    {
        // Those who come home on the first day need a while until the yard is full.
        for (var i = 0; i < 1200; i++)
            Host.Step(1 / 30.0);
        return Measure.Bytes(static () => Host.Step(1 / 30.0), runs: 300);
    });

    /// <summary>Measures in a game that has just begun, and gets the milliseconds of the longest frame until then.</summary>
    private static double InStartedGame(Func<double, double> measure)
    {
        var folder = Directory.CreateTempSubdirectory("bench-start-").FullName;
        try
        {
            Host.End();
            Host.Begin(new HostOptions { DataFolder = folder });
            GameData.Register();
            SceneBook.Register();
            // Elsewhere the game would wait for consent.
            Host.Device.Region = "US";
            Games.Prepare(SceneBook.First);
            using var window = new GameWindow(new WindowOptions { Title = "Bench", Smooth = false, Synchronised = false });
            Host.Scenes.Load(SceneBook.First);
            window.Step();
            var longest = 0.0;
            var begin = Stopwatch.GetTimestamp();
            while (!Template.Play.Here.HasBegun)
            {
                if (Stopwatch.GetElapsedTime(begin).TotalSeconds > 60)
                    throw new InvalidOperationException("The game does not begin.");
                var start = Stopwatch.GetTimestamp();
                window.Step();
                longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            return measure(longest);
        }
        finally
        {
            Host.End();
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>From the start of the process until the first picture of a scene lies on the disk, without smooth edges.</summary>
    public static double FirstPicture(string scene) => Picture("--scene", scene, "--after", "0");

    /// <summary>From the start of the process until the picture lies on the disk that the words ask for.</summary>
    private static double Picture(params string[] words)
    {
        var picture = Path.Combine(Path.GetTempPath(), $"bench-{Environment.ProcessId}.png");
        try
        {
            var times = new double[9];
            for (var i = 0; i < times.Length; i++)
            {
                var game = new ProcessStartInfo("dotnet", [Game, .. words, "--plain", "--picture", picture]);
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
