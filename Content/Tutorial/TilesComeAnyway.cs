using Engine;
using Game;

namespace Content;

/// <summary>Some players never rest. Where the sergeant finds no quiet moment for a new tile, it comes without a word.</summary>
internal sealed class TilesComeAnyway : Component
{
    private const double LooksEvery = 1, Waits = 45;

    private IdleGameManager? game;
    private string due = "";
    private double dueSince, nextLook;

    protected override void LateFrameHook()
    {
        var now = Host.Clock.Time;
        if (now < nextLook)
            return;
        nextLook = now + LooksEvery;
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        if (game.Live is not { TutorialController.Live: { Phases: [{ Complete: true }, ..] } lessons } here || NewTiles.KnowsThemAll(here))
            return;
        var tile = TileLessons.DueFor(here);
        if (tile != due)
            (due, dueSince) = (tile, now);
        if (due.Length == 0 || now - dueSince < Waits)
            return;
        lessons.Phases.First(phase => phase.name == due).Complete = true;
        Host.Own<NewTiles>().Come(due);
    }
}
