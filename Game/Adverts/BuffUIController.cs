using Engine;
using Template;

namespace Game;

/// <summary>Shows which boosts run. There are none yet.</summary>
public class BuffUIController : Component
{
    public void Setup(IdleTemplateGameManager gameManager)
    {
    }
}
