/*
 * Accepts figures and forgets them: the writing methods have empty bodies and the reading ones
 * return 0. Callers may report freely, but can't rely on reading anything back.
 */
using Template;

namespace Game.Statistics;

/// <summary>Where figures about a player would be kept. Nothing reads any, so none is.</summary>
public static class StatisticsManager
{
    public const string stat = "stat";

    public enum StatisticID
    {
        moneyEarnedSoft,
        moneySpentSoft,
        moneyEarnedHard,
        moneySpentHard,
        soldiersGraduated,
        soldiersDischarged,
        soldiersTrainedInArea,
        busesArrived,
        ferriesArrived,
        boatsLaunched,
        dominationAttackSuccessful,
        dominationAttackFailed,
    }

    public static void IncrementStat(StatisticID iD, double ammount)
    {
    }

    public static void SetStat(StatisticID iD, double ammount)
    {
    }

    /// <summary>
    /// Has no effect on GetSolidersTrainedInArea, which returns 0 for any area, however often this
    /// was called.
    /// </summary>
    public static void IncrementSolidersTrainedInArea(AreaId areaId)
    {
    }

    public static double GetStat(StatisticID iD) => 0;
    public static int GetSolidersTrainedInArea(AreaId areaId) => 0;
}
