using Template;

namespace Game;

/// <summary>What the player chose for his base: the standard flag and uniform, and no name of its own, until there is a wardrobe.</summary>
public class BaseCustomizationProfile(IdleTemplateGameManager gameManager)
{
    public IdleTemplateGameManager GameManager { get; } = gameManager;
    public string CustomName => "";
    public int CustomFlag => 0;
    public int CustomUniform => 0;
}
