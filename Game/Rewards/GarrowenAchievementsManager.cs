using Template;

namespace Game;

/// <summary>The player's goals. None is counted yet.</summary>
public class GarrowenAchievementsManager(IdleGameManager gameManager, Dictionary<string, MetaDataStorageNodeAchievements> achievements)
{
    public IdleGameManager GameManager { get; } = gameManager;
    public Dictionary<string, MetaDataStorageNodeAchievements> Achievements { get; } = achievements;

    public void Reset()
    {
    }
}
