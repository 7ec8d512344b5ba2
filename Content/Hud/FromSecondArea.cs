using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Shows a tile once the second area is open: until then, a new player has enough to look at.</summary>
public sealed class FromSecondArea : Component
{
    [Needed] public SceneObject part = null!;

    /// <summary>Not shown without rivals.</summary>
    public bool needsRivals;

    private IdleGameManager? game;

    protected override void FrameHook()
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        if (game.Live is not { TutorialController.Live: not null } running || needsRivals && running.PVPManager is null)
            return;
        // Whoever was promoted is no new player.
        if (running.World == 0 && !running.GetAreaUnlocked(AreaId.Area_ObstacleCourse))
            return;
        part.Active = true;
        enabled = false;
    }
}
