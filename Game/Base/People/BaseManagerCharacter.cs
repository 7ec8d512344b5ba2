using Engine;

namespace Game;

/// <summary>The heroes whom the player owns.</summary>
public class BaseManagerCharacter : Component
{
    public void Initialise(IdleGameManager gameManager)
    {
    }

    public void OnSelect(Collider collider)
    {
    }
}
