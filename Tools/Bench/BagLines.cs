using Brivant.Analytics;
using Engine;
using Game.Services;

namespace Bench;

internal static class BagLines
{
    /// <summary>What a save pass with a bag of 3 kB takes from its frame. The disk and the service follow meanwhile.</summary>
    [Line("batch_ms", "ms", Limit = .3)]
    private static double Save()
    {
        var folder = Directory.CreateTempSubdirectory("bench-bags-").FullName;
        try
        {
            Host.End();
            Host.Begin(new HostOptions { DataFolder = folder });
            Outside.Begin();
            var logger = EventLoggerBuilder.Build("", true, "player", null);
            logger.Allow(true);
            Fill(logger);
            // Each of these frames is long enough for the loop's next pass, and the bag is large enough to be closed in it.
            return Measure.Milliseconds(static () => Host.Step(.5), between: () =>
            {
                for (var i = 0; i < 8; i++)
                {
                    Thread.Sleep(1);
                    Host.Step(0);
                }
                Fill(logger);
            }, runs: 200);
        }
        finally
        {
            Host.End();
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void Fill(EventLogger logger)
    {
        List<NameValue> parameters = [new("ad_unit", "0123456789abcdef"), new("ad_network", "The Film Company")];
        for (var i = 0; i < 16; i++)
            logger.RewardedDisplay("double_offline_earnings", parameters);
    }
}
