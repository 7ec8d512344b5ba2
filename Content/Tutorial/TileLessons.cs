using Engine;
using Game;
using Template;
using Pose = Game.TutorialCharacter.Pose;

namespace Content;

/// <summary>
/// When each tile of the main screen comes to a new player: once he can do something with it for the first time. The sergeant says a sentence
/// then, the text "loc_ftue_" with the lesson's name. Names are known to saves: they never change.
/// </summary>
internal static class TileLessons
{
    public const string Spin = "tile_spin", Upgrades = "tile_upgrades", Awards = "tile_awards", Season = "tile_season", Raids = "tile_raids",
        Daily = "tile_daily", Store = "tile_store", LongerPay = "tile_longer_pay", PiggyBank = "tile_piggy_bank", Style = "tile_style",
        SpecialOffer = "tile_special_offer", Features = "tile_features";

    /// <summary>Where several could come, the first of them does.</summary>
    private static readonly (string Name, Pose Pose, Func<IdleGameManager, bool> IsOfUse)[] table =
    [
        (Spin, Pose.pose_05, static game => game.DailySpinCount > 0),
        (Upgrades, Pose.pose_02, static game => game.HardCurrencyItemList.Exists(item => game.GetHardCurrencyItemUpgradeCost(item) <= game.HardCurrency)),
        (Awards, Pose.pose_06, HasEarnedMedal),
        (Season, Pose.pose_02, static game => HasGrown(game) && game.SeasonalPassManager.SeasonPassNotificationsCount > 0),
        (Raids, Pose.pose_04, HasGrown),
        (Daily, Pose.pose_03, static game => HasGrown(game) && game.GetDailyVideosWatched() == 0),
        (Store, Pose.pose_03, HasGrown),
        (LongerPay, Pose.pose_06, HasGrown),
        (PiggyBank, Pose.pose_05, static game => HasSettledIn(game) && game.Initialiser.PiggyBankManager.Live is { } pig && pig.PiggyBank >= 2 * pig.GetStartingAmount()),
        // These come and go by rules of their own.
        (Style, Pose.pose_06, static _ => true),
        (SpecialOffer, Pose.pose_03, HasSettledIn),
        (Features, Pose.pose_03, HasGrown),
    ];

    /// <summary>The first that he could use now and hasn't got, or nothing.</summary>
    public static string DueFor(IdleGameManager game)
    {
        var tiles = Host.Own<NewTiles>();
        foreach (var tile in table)
        {
            if (!tiles.HasCome(tile.Name) && tiles.MayCome(tile.Name) && tile.IsOfUse(game))
                return tile.Name;
        }
        return "";
    }

    /// <summary>The second area is bought: the player knows how his base works.</summary>
    private static bool HasGrown(IdleGameManager game) => game.GetAreaUnlocked(nameof(AreaId.Area_ObstacleCourse));

    /// <summary>Nothing is offered for money in the first hour. Who looks for it finds it in the store.</summary>
    private static bool HasSettledIn(IdleGameManager game) => game.AnalyticsManager.TotalOnlineSeconds > 3600;

    private static bool HasEarnedMedal(IdleGameManager game) =>
        game.GarrowenAchievementsManager is { } awards && Array.Exists(awards.CurrentAchievements, slot => awards.IsComplete(slot));
}
