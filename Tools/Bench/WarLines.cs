using Content;
using Engine;
using Game;
using Template;

namespace Bench;

internal static class WarLines
{
    /// <summary>What a running mission adds to a frame: its controller, four boats at sea, their displays and the plate.</summary>
    [Line("missions_ms", "ms", Limit = .1)]
    private static double Milliseconds() => Added(static () => Measure.Milliseconds(Frame, runs: 400));

    [Line("missions_bytes", "bytes", Limit = 0)]
    private static double Bytes() => Added(static () => Measure.Bytes(Frame, runs: 300));

    private static void Frame() => Host.Step(1 / 60.0);

    private static double Added(Func<double> measure)
    {
        // A fresh save each time, gone with the measurement.
        var folder = Directory.CreateTempSubdirectory("bootcamp-bay-bench-").FullName;
        Host.End();
        Host.Begin(new HostOptions { DataFolder = folder });
        GameData.Register();
        SceneBook.Register();
        Host.Device.Region = "US";
        Host.Scenes.Load(StartBook.Scene);
        for (var patience = 0; !Play.Here.HasBegun && patience < 20_000; patience++)
        {
            Frame();
            Thread.Yield();
        }
        var game = Host.Scenes.FindAll<IdleGameManager>().Single();
        foreach (var boat in game.WarBoatsController!.Boats)
            game.UnlockBoatFree(boat.id);
        for (var i = 0; i < 120; i++)
            Frame();
        var without = measure();
        game.WarController!.GetMission("region_01").Start(game);
        foreach (var boat in game.WarBoatsController.Boats)
        {
            boat.ReadyToLaunch();
            boat.hud!.OnLaunch();
        }
        for (var i = 0; i < 200; i++)
            Frame();
        var added = Math.Max(measure() - without, 0);
        Host.End();
        Directory.Delete(folder, recursive: true);
        Host.Begin(new HostOptions());
        return added;
    }
}
