using Engine;
using Game;

namespace Content;

/// <summary>Sends a fresh game to another world before its first one is loaded.</summary>
public sealed class BeginsInWorld : Component
{
    public int world;

    protected override void FrameHook()
    {
        if ((Object.Get<GameIdleTemplateInitialiser>().Live?.GameManager as IdleGameManager).Live is not { } game || game.SaveGameManager.Live is null)
            return;
        game.World = world;
        Destroy();
    }
}
