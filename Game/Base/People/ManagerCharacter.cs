/*
 * Switches an object on at once if the manager is already hired, or else when the purchase event
 * comes; Initialise has to be called for either, and destruction ends the subscription.
 */
using Engine;

namespace Game;

/// <summary>Shows somebody once the player has hired the manager.</summary>
public class ManagerCharacter : Component
{
    public SceneObject? ObjectToEnable;

    private IdleGameManager? manager;

    public void Initialise(IdleGameManager gameManager)
    {
        manager = gameManager;
        if (gameManager.HasManager)
            EnableCharacter();
        else
            gameManager.ManagerHasBeenPurchased += EnableCharacter;
    }

    protected override void DestroyHook()
    {
        if (manager.Live is { } game)
            game.ManagerHasBeenPurchased -= EnableCharacter;
    }

    public void EnableCharacter() => ObjectToEnable!.Active = true;
}
