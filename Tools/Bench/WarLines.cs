/*
 * Measures what a running mission costs a frame, in time and in allocated bytes. Both lines take
 * their game from Launched, which unlocks the boats, starts a mission and sends the boats off, and
 * they dispose it themselves. The time is the difference between frames with the boats' object
 * active and without it.
 */
using Content;
using Engine;

namespace Bench;

internal static class WarLines
{
    /// <summary>What a running mission adds to a frame: four boats at sea with their displays.</summary>
    [Line("missions_ms", "ms", Limit = .1)]
    private static double Milliseconds()
    {
        using var played = Launched();
        return Measure.Added(isThere => played.Manager.WarBoatsController!.Object.Active = isThere, PlayedGame.Frame);
    }

    [Line("missions_bytes", "bytes", Limit = 0)]
    private static double Bytes()
    {
        using var played = Launched();
        return Measure.Bytes(PlayedGame.Frame, runs: 300);
    }

    private static PlayedGame Launched()
    {
        var played = new PlayedGame(StartBook.Scene);
        var game = played.Manager;
        foreach (var boat in game.WarBoatsController!.Boats)
            game.UnlockBoatFree(boat.id);
        // Gives the unlocked boats two seconds of game time before the mission starts.
        PlayedGame.Frames(120);
        game.WarController!.GetMission("region_01").Start(game);
        foreach (var boat in game.WarBoatsController.Boats)
        {
            boat.ReadyToLaunch();
            boat.hud!.OnLaunch();
        }
        // Another 200 frames pass, so that the launch itself is not part of what is measured.
        PlayedGame.Frames(200);
        return played;
    }
}
