using Engine;
using Game;
using Template;

namespace Content;

/// <summary>Sends a fresh game to another world before its first one is loaded.</summary>
public sealed class BeginsInWorld : Component
{
    public int world;

    protected override void FrameHook()
    {
        if (Object.Get<GameIdleTemplateInitialiser>()?.GameManager is not IdleGameManager { SaveGameManager: not null } game)
            return;
        game.World = world;
        Destroy();
    }
}
