#if DEVELOPMENT
using Engine;
using Game;
using Halvik;

namespace Template;

/// <summary>Turns the calendar, and gives what a season and the awards usually ask work for.</summary>
internal sealed class SeasonDebug(IdleGameManager game)
{
    private const int Stars = 50, LastSeconds = 5;

    private readonly IdleGameManager game = game;

    [DebugManager.Option("Now", order: 0)]
    public string Now => Season.claimingEndOfEventRewards ? "a farewell waits" : !Season.inEvent ? "no season"
        : $"{Season.CurrentEvent!.EventId}, tier {Season.CurrentTierValue}, {Season.CurrentPointsValue} stars, {Season.TimeLeftForEvent.Days} days left";

    private SeasonalPassManager Season => game.SeasonalPassManager;

    private static double Today => (Host.Clock.Wall - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>The running one says farewell first, as for every player.</summary>
    [DebugManager.Option("Next season", order: 1)]
    public void NextSeason()
    {
        if (game.SeasonalPassEventsList.Where(season => season.StartDate > Today).MinBy(season => season.StartDate).Live is { } next)
            Host.Clock.Pass(next.StartDate - Today + 1);
    }

    [DebugManager.Option("End of the season", order: 2)]
    public void EndSeason()
    {
        if (Season.inEvent)
            Host.Clock.Pass(Math.Max(Season.CurrentEvent!.EndDate - Today - LastSeconds, 0));
    }

    [DebugManager.Option("50 stars", order: 3)]
    public void AddStars()
    {
        if (Season.inEvent)
            Season.ChangeCurrentPointsValue(Stars, true);
    }

    [DebugManager.Option("Gold pass", order: 4)]
    public void GiveGoldPass()
    {
        if (Season.inEvent)
            Season.UnlockPremiumPass(Season.CurrentEvent!.IapString);
    }

    [DebugManager.Option("Fill the awards", order: 5)]
    public void FillAwards() => game.GarrowenAchievementsManager?.Fill();
}
#endif
