using Template;

namespace Game;

/// <summary>The rivals. There are none yet.</summary>
public class PVPManager
{
    public void Setup(IdleTemplateGameManager gameManager)
    {
    }
}
