using Content;
using Engine;

namespace Bench;

internal static class WarLines
{
    /// <summary>What a running mission adds to a frame: its controller, four boats at sea, their displays and the plate.</summary>
    [Line("missions_ms", "ms", Limit = .1)]
    private static double Milliseconds() => Added(static () => Measure.Milliseconds(PlayedGame.Frame, runs: 400));

    [Line("missions_bytes", "bytes", Limit = 0)]
    private static double Bytes() => Added(static () => Measure.Bytes(PlayedGame.Frame, runs: 300));

    private static double Added(Func<double> measure)
    {
        using var played = new PlayedGame(StartBook.Scene);
        var game = played.Manager;
        foreach (var boat in game.WarBoatsController!.Boats)
            game.UnlockBoatFree(boat.id);
        PlayedGame.Frames(120);
        var without = measure();
        game.WarController!.GetMission("region_01").Start(game);
        foreach (var boat in game.WarBoatsController.Boats)
        {
            boat.ReadyToLaunch();
            boat.hud!.OnLaunch();
        }
        PlayedGame.Frames(200);
        return Math.Max(measure() - without, 0);
    }
}
