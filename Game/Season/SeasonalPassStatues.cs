using Engine;

namespace Game;

/// <summary>The statues that seasons leave on the lawn.</summary>
public class SeasonalPassStatues : Component
{
    public void Initialise(IdleGameManager gameManager)
    {
    }

    public void OnSelect(Collider collider)
    {
    }
}
