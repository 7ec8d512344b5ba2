using Engine;
using Template;

namespace Game;

/// <summary>Shows how a mission goes.</summary>
public class WarHUD : Component
{
    public void Setup(IdleTemplateGameManager gameManager)
    {
    }

    public void Reset()
    {
    }
}
