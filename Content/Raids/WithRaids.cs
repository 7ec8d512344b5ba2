using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Shows a part of the screen only to players who have rivals.</summary>
public class WithRaids : Component
{
    [Needed] public SceneObject part = null!;

    public static SceneObject Only(SceneObject part)
    {
        part.Active = false;
        return new Box("With raids") { part, new WithRaids { part = part } };
    }

    protected override void FrameHook()
    {
        if (Host.Scenes.Find<IdleGameManager>().Live is not { } game)
            return;
        part.Active = game.PVPManager is not null;
        // Set up before the first frame of play, and the same for as long as the game runs.
        enabled = !Play.Here.HasBegun;
    }
}
