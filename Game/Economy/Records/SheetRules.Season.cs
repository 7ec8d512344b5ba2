/*
 * Checks seasons, orders and awards for rules that span several rows. Each method walks its
 * records in sheet order, remembers what came before and reports through Demand, which collects
 * problems and does not stop. Check calls all three, and none of them depends on the others.
 */
using Engine;

namespace Template;

/// <summary>The rules of seasons, orders and awards.</summary>
internal sealed partial class SheetRules
{
    private void CheckSeasons()
    {
        var seasons = All<MetaDataStorageIdleSeasonalPassEvents>();
        for (var i = 0; i < seasons.Count; i++)
        {
            var season = seasons[i];
            Demand(season.EndDate > season.StartDate, season, "End Date", season.EndDate, "a day after the season's start");
            // The first row has no predecessor, and the test on i keeps the index from falling to
            // -1.
            Demand(i == 0 || season.StartDate > seasons[i - 1].EndDate, season, "Start Date", season.StartDate, "a day after the end of the season before");
            Demand(season.EventType != SeasonPassEventType.None, season, "Event Type", season.EventType, "a theme, which names the season");
            Demand(Host.Resources.Has(SeasonalPassManager.PicturePath(season.EventType)), season, "Event Type", season.EventType, "a theme with a statue");
            Demand(Host.Resources.Has($"People/Hero {season.managerCharacter}"), season, "Manager Character", season.managerCharacter, "somebody who is modelled");
            DemandTexts(season, "Event UID", season.EventId, "idle", "season_pass_skin_title_{0}");
            DemandTexts(season, "Event Type", season.EventType, "idle", "season_pass_title_{0}", "season_pass_statue_{0}");
            DemandTexts(season, "Manager Character", season.managerCharacter, "idle", "season_pass_hero_{0}");
            Demand(season.rewards.Length > 0, season, "Rewards", season.RewardsString, "rows of \"Seasonal Pass Rewards\" with this name");
            // The arguments of Demand are evaluated even when the rule holds, so rewards[0] must
            // not be touched for a season without tiers.
            if (season.rewards.Length > 0)
                Demand(season.rewards[0].SeasonPointsNeeded == 0, season, "Rewards", $"{season.rewards[0].SeasonPointsNeeded} stars for the first tier", "0: it is open from the start");
        }
    }

    /// <summary>The next order of a chain is simply the next row.</summary>
    private void CheckOrders()
    {
        var chains = new HashSet<int>();
        MetaDataStorageIdleSeasonalPassQuest? before = null;
        foreach (var order in All<MetaDataStorageIdleSeasonalPassQuest>())
        {
            var kind = SeasonalPassManager.KindOf(order);
            Demand(kind is not null, order, "Grouping", order.grouping, $"1 to {SeasonalPassManager.OrderKinds.Length}, the kinds of orders");
            // An unknown kind was reported just above and has no keys to look up.
            foreach (var key in kind is null ? [] : (string[])[kind.TitleKey, kind.TextKey(order.amount)])
                DemandText(order, "Grouping", order.grouping, key);
            if (order.questType == SeasonPassQuestType.SeasonalQuests)
            {
                // Only seasonal quests move "before" on, so daily quests between two rows do not
                // break a chain.
                var goesOn = before.Live?.grouping == order.grouping;
                // Add runs only where a chain begins and fails if its number was used earlier.
                // Groupings 4, 4, 5 pass; in 4, 5, 4 the last row is reported, because chain 4 was
                // already left.
                Demand(goesOn || chains.Add(order.grouping), order, "Grouping", order.grouping, "all orders of a chain below each other");
                // A row that goes on must count one more than the row before, and a new chain
                // starts at 0. Indices 0, 1, 3 within a chain report the third row, with 2
                // expected.
                Demand(order.groupingIndex == (goesOn ? before!.groupingIndex + 1 : 0), order, "Seasonal Grouping Index", order.groupingIndex, goesOn ? $"{before!.groupingIndex + 1}: the chain has a gap" : "0: a chain begins here");
                before = order;
            }
        }
    }

    private void CheckAwards()
    {
        var reached = new Dictionary<(Achievements.Condition, AreaId), int>();
        foreach (var award in All<MetaDataStorageNodeAchievements>())
        {
            var goal = (award.condition, award.areaId);
            // A goal not met before counts as 0, so its first amount must be above 0. Rows of
            // other goals may stand between: 10, then 25 passes, but a second 25 is reported.
            Demand(award.amount > reached.GetValueOrDefault(goal), award, "amount", award.amount, "more than in the row before with the same goal");
            // Stored even if it was wrong, so each row is measured against its direct predecessor.
            // After 10 and 5, a 7 passes.
            reached[goal] = award.amount;
            DemandTexts(award, "achievementID", award.achievementID, "achievements", "{0}_title", "{0}_description");
        }
    }
}
