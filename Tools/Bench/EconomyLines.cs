/*
 * Times the economy's questions and a simulated player, each in a new game with its own data
 * folder. InNewGame sets up and clears away the host, WithFullBase unlocks the areas on top of
 * that and hands two actions to the measurement: Ask, which is measured, and Change, which alters
 * levels between runs. Pace needs only the new game.
 */
using System.Diagnostics;
using Content;
using Engine;
using Game;
using Template;

namespace Bench;

internal static class EconomyLines
{
    /// <summary>
    /// Ask puts five questions in each turn, so this makes 200 turns.
    /// </summary>
    private const int Questions = 1000;

    /// <summary>What a full base asks in a frame.</summary>
    [Line("economy_ms", "ms", Limit = .6)]
    private static double Milliseconds() => WithFullBase((ask, change) => Measure.Milliseconds(ask, change));

    /// <summary>
    /// Change is left out here, so only the asking can allocate.
    /// </summary>
    [Line("economy_bytes", "bytes", Limit = 0)]
    private static double Bytes() => WithFullBase((ask, _) => Measure.Bytes(ask));

    /// <summary>14 days of the typical player.</summary>
    [Line("pace_s", "s", Limit = 3)]
    private static double Pace() => InNewGame(game =>
    {
        // Started inside the new game, so setting it up does not count.
        var watch = Stopwatch.StartNew();
        var diary = PaceGame.Of(game, PlayerHabits.Typical, 14);
        // A player who gets stuck would give a time that says nothing, so that is an error.
        return diary.NextWorld is null ? throw new InvalidOperationException("The player did not get on.") : watch.Elapsed.TotalSeconds;
    });

    private static double WithFullBase(Func<Action, Action, double> measure) => InNewGame(game =>
    {
        var areas = game.GetAreaValues().Select(area => area.areaId).Where(area => area != AreaId.Area_MMA).ToArray();
        // Made beforehand, because turning an enum into text in Ask would allocate and count.
        var names = Array.ConvertAll(areas, area => area.ToString());
        foreach (var name in names)
            game.DebugUnlockArea(name);
        game.DebugMoney = 1e30;
        game.DebugHardMoney = 1e9;
        var round = 0;
        var answers = new HashSet<double>();
        var value = measure(Ask, Change);
        // A single answer means that Change ran but the value never moved, as if it were stale. No
        // answers at all are fine: Bytes never calls Change.
        return answers.Count != 1 ? value : throw new InvalidOperationException("The answers do not follow the levels.");

        void Ask()
        {
            for (var i = 0; i < Questions / 5; i++)
            {
                var (area, name) = (areas[i % areas.Length], names[i % areas.Length]);
                game.GetTime(IdleUpgrade.ProcessingRate, name);
                game.GetAreaProcessingCapacity(IdleUpgrade.ProcessingCapacity1, area);
                game.GetProductValue(name);
                game.GetUpgradeCost(IdleUpgrade.Product, area);
                game.CanUpgrade(IdleUpgrade.Product, area);
            }
        }

        void Change()
        {
            // Round 1 gives .1, round 9 gives .9 and round 10 starts again at 0, so levels go down
            // as well as up.
            var share = ++round % 10 / 10f;
            foreach (var name in names)
                game.DebugUpgrade(IdleUpgrade.Product, name, 0, 0, share);
            var item = game.HardCurrencyItemList[round % game.HardCurrencyItemList.Count];
            game.SaveGameManager.SetInt(game.GetHardCurrencyItemLevelKey(item), round % item.LevelCount);
            answers.Add(game.GetProductValue(names[0]));
        }
    });

    private static double InNewGame(Func<IdleGameManager, double> measure)
    {
        Host.End();
        var folder = Directory.CreateTempSubdirectory("bench-economy-").FullName;
        try
        {
            Host.Begin(new HostOptions { DataFolder = folder });
            PaceGame.Register();
            IdleTemplateInitialiser.WantedGroup = nameof(GameIdleTemplateInitialiser.ExperimentMode.PrestigeMap1);
            var value = measure(PaceGame.Start());
            // The host ends before its folder is deleted, and a plain one begins for whatever is
            // measured next.
            Host.End();
            Host.Begin();
            return value;
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
