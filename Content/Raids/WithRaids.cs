/*
 * Keeps a part of the screen hidden until the running game has a PVPManager, and looks again in
 * FrameHook.
 */
using Engine;
using Game;

namespace Content;

/// <summary>Shows a part of the screen only to players who have rivals.</summary>
public class WithRaids : Component
{
    [Needed] public SceneObject part = null!;

    private IdleGameManager? game;

    /// <summary>
    /// The watcher sits beside the part, not on it, so switching the part off leaves the watcher
    /// running.
    /// </summary>
    public static SceneObject Only(SceneObject part) => new Box("With raids") { part, new WithRaids { part = part } };

    protected override void CreateHook() => part.Active = false;

    protected override void FrameHook()
    {
        game = game.Live ?? Host.Scenes.Find<IdleGameManager>();
        var isShown = game.Live is { PVPManager: not null };
        if (part.Active != isShown)
            part.Active = isShown;
    }
}
