using Halvik;

namespace Game;

/// <summary>What the player chose for his base.</summary>
public class BaseCustomizationProfile(IdleGameManager gameManager)
{
    /// <summary>Stands in saves for a base without a name of its own.</summary>
    public const string NoName = "null";

    private const string NameKey = "customFortName", FlagKey = "customFlag", UniformKey = "customUniform";

    public IdleGameManager GameManager { get; } = gameManager;
    public SaveGameManager SaveGameManager => GameManager.SaveGameManager;

    public string CustomName { get => SaveGameManager.GetString(NameKey, NoName); set => SaveGameManager.SetString(NameKey, value); }

    /// <summary>A position in the list of flags that may be chosen.</summary>
    public int CustomFlag { get => SaveGameManager.GetInt(FlagKey); set => SaveGameManager.SetInt(FlagKey, value); }

    /// <summary>A position in the list of uniforms that may be chosen.</summary>
    public int CustomUniform { get => SaveGameManager.GetInt(UniformKey); set => SaveGameManager.SetInt(UniformKey, value); }
}
