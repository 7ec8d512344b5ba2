/*
 * Decides once, at the start: if double money is already owned the object shows immediately,
 * otherwise the purchase event shows it later. Without a game manager nothing happens.
 */
using Engine;

namespace Game;

/// <summary>Shows the sergeant once the player earns double.</summary>
public class DoubleMoneyDrillSergeant : Component
{
    public IdleGameManager? idleGameManager;
    public SceneObject? ObjectToEnable;

    protected override void StartHook()
    {
        idleGameManager = Host.Scenes.Find<IdleGameManager>();
        if (idleGameManager.Live is not { } game)
            return;
        if (game.HasDoubleMoney)
            EnableDrillSergeant();
        else
            game.DoubleMoneyHasBeenPurchased += EnableDrillSergeant;
    }

    protected override void DestroyHook()
    {
        // Unsubscribing is harmless when the handler was never added, so both cases of StartHook
        // end here.
        if (idleGameManager.Live is { } game)
            game.DoubleMoneyHasBeenPurchased -= EnableDrillSergeant;
    }

    public void EnableDrillSergeant() => ObjectToEnable!.Active = true;
}
