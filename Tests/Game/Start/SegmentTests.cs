/*
 * Checks that a segment takes a player only if region, day, videos watched and time since the last
 * video all fit, by calling CheckRequirements directly with no scene or steps.
 */
using Template;

namespace Tests.Game.Start;

public class SegmentTests : HostTest
{
    /// <summary>
    /// Days ago and the videos watched then. The totals just meet the limits of the segment below:
    /// 1 for one day, 1 + 2 = 3 for three days, 1 + 2 + 4 = 7 for seven. Day 7 already lies
    /// outside.
    /// </summary>
    private static readonly Dictionary<int, int> videos = new() { [0] = 1, [1] = 2, [5] = 4, [7] = 100 };

    [TestCase("us", 1, false, 600, true, TestName = "Whoever meets all conditions belongs to a segment")]
    [TestCase("row", 1, false, 600, false, TestName = "Other regions have segments of their own")]
    [TestCase("us", 2, false, 600, false, TestName = "A segment of the first day ends with it")]
    [TestCase("us", 1, false, 601, false, TestName = "A video too long ago no longer counts")]
    public void ASegmentHasItsConditions(string tier, int day, bool hasBought, int secondsSinceVideo, bool fits) => Assert.That(
        new MetaDataStorageTemplateSegment { tier = "us", day1 = true, oneDayAdverts = 1, threeDayAdverts = 3, sevenDayAdverts = 7, timeSinceAdvert = 600 }
            .CheckRequirements(tier, day, hasBought, videos, secondsSinceVideo), Is.EqualTo(fits));

    /// <summary>
    /// Eight are asked for and only seven count; the hundred of day 7 would otherwise meet the
    /// condition easily.
    /// </summary>
    [Test]
    public void VideosOfMoreThanSevenDaysAgoDontCount() =>
        Assert.That(new MetaDataStorageTemplateSegment { sevenDayAdverts = 8 }.CheckRequirements("", 1, false, videos, 0), Is.False);
}
