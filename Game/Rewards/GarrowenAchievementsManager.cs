using Template;

namespace Game;

/// <summary>The player's goals, soldiers who have finished their training among them.</summary>
public class GarrowenAchievementsManager : AchievementsManager
{
    public GarrowenAchievementsManager(IdleGameManager gameManager, Dictionary<string, MetaDataStorageNodeAchievements> achievements) : base(gameManager, achievements) =>
        gameManager.SoldierGraduated += TrackStatSoldierGraduated;

    public void TrackStatSoldierGraduated(int count) => Count(Achievements.Element.soldierclass_all, count);
}
