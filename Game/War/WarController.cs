using Template;

namespace Game;

/// <summary>The missions. None ever runs yet.</summary>
public class WarController
{
    public void Setup(IdleTemplateGameManager gameManager)
    {
    }

    public void Update()
    {
    }

    public void Reset()
    {
    }
}
