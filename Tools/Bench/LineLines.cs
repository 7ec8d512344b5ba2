using Engine;
using Template;

namespace Bench;

/// <summary>What the crowd of a full base costs where nothing is drawn.</summary>
internal static class LineLines
{
    /// <summary>People, queues, stations, ways and animators.</summary>
    [Line("line_500_ms", "ms", Limit = .5)]
    private static double Step() => FullBase.Measure(static _ => Measure.Milliseconds(static () => Host.Step(1 / 30.0), Host.Drawing.LookAround, runs: 900));

    [Line("steady_frame_bytes", "bytes", Limit = 0)]
    private static double Bytes() => FullBase.Measure(static _ => Measure.SteadyBytes(static () => Host.Step(1 / 30.0)));

    /// <summary>One level of a built area, with everybody who listens.</summary>
    [Line("upgrade_ms", "ms", Limit = .5)]
    private static double Upgrade() => FullBase.Measure(static game =>
    {
        const string area = nameof(AreaId.Area_ObstacleCourse);
        var key = game.GetUpgradeLevelKey(IdleUpgrade.ProcessingRate, area, game.World, game.Zone);
        var before = game.GetUpgradeLevel(IdleUpgrade.ProcessingRate, area) - 1;
        TakeBack();
        return Measure.Milliseconds(Buy, TakeBack);

        void Buy() => game.Upgrade(IdleUpgrade.ProcessingRate, area);

        void TakeBack()
        {
            game.SaveGameManager.SetInt(key, before);
            game.Currency = 1e60;
        }
    });
}
