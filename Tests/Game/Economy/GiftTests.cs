/*
 * Simulates the first twenty minutes of an eager player and weighs the coins from presents against
 * those from play. The test fills a queue with presents and missions, ordered by the second at
 * which they fall due. Whenever the simulated player reports the time, the due entries are run
 * first, then the income since the last report is added and the balance is checked.
 */
using Template;
using Video = Template.MetaDataStorageRewardedVideo;

namespace Tests.Game.Economy;

/// <summary>Presents are nice, but playing has to matter.</summary>
public class GiftTests : EconomyTest
{
    private const int FirstVisit = 20 * 60, SecondsATroop = 34;

    /// <summary>A vehicle brings a quarter of its sheet's time or more, up to all of it.</summary>
    private const float ShareOfVideo = .625f;

    private readonly PriorityQueue<Action, double> plan = new();
    private double fromGifts, fromPlay;

    /// <summary>
    /// The cheapest area that is still closed and not a special offer, worked out anew at each use.
    /// At least one such area has to be left.
    /// </summary>
    private double NextArea => Base.GetAreaValues().Where(area => !Base.IsSpecialOfferArea(AreaNames.Of(area.areaId)) && !Base.GetAreaUnlocked(AreaNames.Of(area.areaId))).Min(static area => area.cost);

    /// <summary>Somebody who spins, watches and claims whatever there is, as soon as it is there, and buys without much thought.</summary>
    [Test]
    public void AnEagerNewcomerLivesOnPlayAndNotOnPresents()
    {
        StartGame();
        (fromGifts, fromPlay) = (0, 0);
        // The share of .625 is the middle between a quarter and the whole.
        var vehicles = Base.MetaDataStorage.GetDataStorage<Video>().Where(video => video.type is Video.Type.Helicopter or Video.Type.CrateSoft).Select(video => video.multiplier * ShareOfVideo).ToList();
        for (var i = 0; i < Base.Globals.spinsPerDay; i++)
            Gift(230 + i * 15, Base.SpinList.First(field => field.type == MetaDataStorageIdleSpin.Type.Reward).value * Base.Globals.spinRewardMultiplier);
        // Gives seven vehicles, at 270, 420 and so on up to 1170 seconds, taking the first two
        // entries of the list in turn.
        for (var i = 0; 270 + i * 150 < FirstVisit; i++)
            Gift(270 + i * 150, vehicles[i % 2]);
        Gift(360, [.. Base.MetaDataStorage.GetDataStorage<MetaDataStorageIdleDailyReward>().Where(step => step.type == DailyCellType.Coins).Select(step => step.multiplier1)]);
        foreach (var (time, tier) in new[] { (620, 0), (690, 2), (1000, 5) })
            Gift(time, (float)Base.SeasonalPassEventsList[0].rewards[tier].AmountFree);
        Mission("region_01", 80, vehicles.Max());
        Mission("region_02", 480, vehicles.Max());

        var player = new SimulatedPlayer(Base, new("Newcomer", FirstVisit / 60, 2, 1, 1.5, 0, 0), seed: 1);
        var last = 0.0;
        player.Played += time =>
        {
            // Looks at the queue again after each entry, because a mission that begins adds its
            // own payment, which may be due already.
            while (time <= FirstVisit && plan.TryPeek(out var next, out var due) && due <= time)
            {
                plan.Dequeue();
                next();
            }
            if (time > FirstVisit)
                return;
            fromPlay += player.ExpectedIncome * (time - last);
            // Writes a line only when a two-minute mark has been passed, as from 119 to 121
            // seconds.
            if ((int)(time / 120) > (int)(last / 120))
                TestContext.Out.WriteLine($"{time / 60:0} min: owns {Base.Currency:0}, next area {NextArea:0}, from play {fromPlay:0}, from gifts {fromGifts:0}");
            Assert.That(Base.Currency, Is.LessThan(20 * NextArea), $"Too rich after {time:0} s.");
            last = time;
        };
        player.Play(1);

        Assert.That(fromGifts, Is.LessThan(fromPlay));
    }

    /// <summary>
    /// The coins are worked out when the present falls due, not when it is planned, so it is worth
    /// what the player's progress makes it worth by then.
    /// </summary>
    private void Gift(double time, params float[] seconds) => plan.Enqueue(() =>
    {
        var coins = seconds.Sum(some => Base.GetOfflineReward((int)some));
        fromGifts += coins;
        Base.Currency += coins;
    }, time);

    /// <summary>
    /// Works in two stages: the reward is fixed when the mission begins and paid when the troops
    /// are through. Ten troops from second 80 on would pay at 80 + 10 * 34 = 420. By then a video
    /// may be worth more, and the reward must still beat it. It counts as play, not as a present.
    /// </summary>
    private void Mission(string id, double start, float video) => plan.Enqueue(() =>
    {
        var mission = Base.GetMission(id);
        var coins = mission.softReward * Base.GetOfflineReward(3600);
        plan.Enqueue(() =>
        {
            TestContext.Out.WriteLine($"{id} pays {coins:0}, a video {Base.GetOfflineReward((int)video):0}");
            Assert.That(coins, Is.GreaterThan(Base.GetOfflineReward((int)video)), id);
            fromPlay += coins;
            Base.Currency += coins;
        }, start + mission.requiredTroops * SecondsATroop);
    }, start);
}
