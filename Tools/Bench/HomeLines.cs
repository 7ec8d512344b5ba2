using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Content;
using Engine;
using Window;

namespace Bench;

/// <summary>The full base as a player sees it at the start.</summary>
internal static partial class HomeLines
{
    private const int People = 500;

    [Line("home_ms", "ms", Limit = 25)]
    private static double Home() => Look(static window => FrameTime(window));

    /// <summary>The same frame with everything that stands still drawn anew.</summary>
    [Line("home_full_ms", "ms")]
    private static double HomeInFull() => Look(static window =>
    {
        window.AlwaysRedrawStill = true;
        return FrameTime(window);
    });

    /// <summary>What the still layer leaves of a frame. Both are measured in turns, so that a busy machine slows both.</summary>
    [Line("home_part", "x", Limit = .45)]
    private static double HomePart() => Look(static window =>
    {
        var parts = new double[40];
        for (var i = 0; i < parts.Length; i++)
        {
            window.AlwaysRedrawStill = false;
            Frame(window);
            var quick = Frame(window);
            window.AlwaysRedrawStill = true;
            parts[i] = quick / Frame(window);
        }
        return Measure.Median(parts);
    });

    /// <summary>Each kind of people counts twice: this window has one sample a pixel, so they get soft hems.</summary>
    [Line("home_draw_calls", "calls", Limit = 14)]
    private static double DrawCalls() => Look(static window =>
    {
        var calls = new double[90];
        for (var i = 0; i < calls.Length; i++)
        {
            Frame(window);
            calls[i] = window.DrawCalls;
        }
        return Measure.Median(calls);
    });

    /// <summary>What a frame of the living base allocates, drawing included.</summary>
    [Line("home_frame_bytes", "bytes", Limit = 0)]
    private static double FrameBytes() => FullBase.Measure(
        // The size does not matter here, and a small picture is drawn sooner.
        static () => new GameWindow(new WindowOptions { Title = "Bench", Width = 320, Height = 180, Smooth = false, Synchronised = false }),
        static (_, _) => Measure.SteadyBytes(static () => Host.Step(1 / 30.0)));

    /// <summary>Posing 500 people, all of them in sight and moving.</summary>
    [Line("pose_500_ms", "ms", Limit = .3)]
    private static double Pose()
    {
        SceneBook.Register();
        var camera = new Camera { size = 40, near = 1, far = 400 };
        Host.Scenes.Active.Place(new SceneObject("Camera", new At(new Vector3(0, 100, 0), Angles.Turn(90, 0), Vector3.One)) { camera });
        string[] exercises = [PersonAnimator.PushUps, PersonAnimator.StarJumps, PersonAnimator.March, PersonAnimator.Wave];
        for (var i = 0; i < People; i++)
        {
            var soldier = Host.Resources.Get<SceneObject>($"People/Soldier {i % PeopleBook.Soldiers + 1}")!.Copy(new At(new Vector3(i % 25 * 2 - 24, 0, i / 25 * 2 - 20), Quaternion.Identity, Vector3.One));
            soldier.Get<Animator>()!.SetTrigger(exercises[i % exercises.Length]);
        }
        for (var i = 0; i < 30; i++)
            Host.Step(1 / 30.0);
        Host.Drawing.LookAround();
        var time = Measure.Milliseconds(() => Host.Drawing.Arrange(camera), static () => Host.Step(1 / 30.0), runs: 400);
        return Host.Drawing.Figures.SeenCount == People ? time : throw new InvalidOperationException($"Only {Host.Drawing.Figures.SeenCount} of {People} people were posed.");
    }

    /// <summary>What the running game keeps in memory after some seconds.</summary>
    [Line("home_mb", "MB", Limit = 480)]
    private static double Memory()
    {
        var folder = Directory.CreateTempSubdirectory("bench-home-").FullName;
        var game = new ProcessStartInfo("dotnet", [StartLines.Game, "--scene", WorldScene.Name, "--data", folder]);
        using var process = Process.Start(game)!;
        try
        {
            if (process.WaitForExit(TimeSpan.FromSeconds(8)))
                throw new InvalidOperationException($"The game ended by itself with exit code {process.ExitCode}.");
            process.Refresh();
            return process.WorkingSet64 / 1e6;
        }
        finally
        {
            process.Kill();
            process.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }
    }

    internal static double Look(Func<GameWindow, double> measure) => FullBase.Measure(
        static () => new GameWindow(new WindowOptions { Title = "Bench", Smooth = false, Synchronised = false }),
        (window, _) =>
        {
            for (var i = 0; i < 60; i++)
                Frame(window);
            return measure(window);
        });

    internal static double FrameTime(GameWindow window)
    {
        var times = new double[120];
        for (var i = 0; i < times.Length; i++)
            times[i] = Frame(window);
        return Measure.Median(times);
    }

    internal static double Frame(GameWindow window)
    {
        var start = Stopwatch.GetTimestamp();
        window.Step();
        // The graphics card works on after a frame has been ordered: only a finished one counts.
        FinishDrawing();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    [LibraryImport("libGL.so.1", EntryPoint = "glFinish")]
    private static partial void FinishDrawing();
}
