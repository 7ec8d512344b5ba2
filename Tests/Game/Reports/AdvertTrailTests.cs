/*
 * Follows adverts from request to reward and compares the events that are reported, word for word
 * and in order. Hear runs an action and returns what was reported during it, while Host.Step moves
 * the clock from which the times are taken. The manager remembers when each kind of advert was
 * requested, so the order of the calls decides whether an event carries a time or a warning.
 */
using Halvik.Utilities.Adverts;
using static Halvik.Analytics.AnalyticsManager;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;
using Status = Template.BaseTemplateGameManager.AdvertServedStatus;

namespace Tests.Game.Reports;

public class AdvertTrailTests : ReportTest
{
    /// <summary>
    /// The ending that the common parameters give to an event. Events expected without it do not
    /// carry them.
    /// </summary>
    private const string OnVideo = ", Session_Count: 1";

    [SetUp]
    public void Begin() => Begin(allowed: true);

    [Test]
    public void AVideoLeavesItsTrail()
    {
        Assert.That(Hear(() => Analytics.LogAdvertRequested(AdType.VideoReward)), Is.EqualTo(new[] { "hv_ad_rewarded_requested Verbose: True" + OnVideo }));
        // 1.5 seconds show up as time_taken: 1500. No more time passes in this test, so each later
        // step reports 1500 too, counted from the request and not from the step before.
        Host.Step(1.5);
        Assert.That(Hear(() => Analytics.LogAdvertLoaded(AdType.VideoReward)), Is.EqualTo(new[]
        {
            "hv_ad_rewarded_loaded Verbose: True, time_taken: 1500" + OnVideo, "Design x_0: RV_Loaded, x_1: 1500",
        }));
        Assert.That(Hear(() => Analytics.LogAdvertStarted(AdType.VideoReward, Reason.Bonus, "ferry")), Is.EqualTo(new[]
        {
            "hv_ad_rewarded_started Verbose: True, time_taken: 1500, placement: ferry" + OnVideo,
        }));
        // The first video also reaches three milestones: RV, RV_x1 and RV_24. Each is sent under
        // its own name and once more as a Monetisation event.
        Assert.That(Hear(() => Analytics.LogAdvertServed(AdType.VideoReward, Reason.Bonus, placement: "ferry")), Is.EqualTo(new[]
        {
            "ads_enabled Verbose: True, parameter: 1" + OnVideo,
            "hv_ad_rewarded_shown Verbose: True, time_taken: 1500, placement: ferry" + OnVideo,
            "hv_full_screen_ad_served Verbose: True" + OnVideo,
            "Design x_0: RV, x_1: Bonus, x_2: ferry",
            "RV ", "Monetisation First: RV" + OnVideo, "RV_x1 ", "Monetisation First: RV_x1" + OnVideo, "RV_24 ", "Monetisation First: RV_24" + OnVideo,
        }));
        // The milestones, and nothing else from this trail, also go to attribution.
        Assert.That(Attributed, Is.EqualTo(new[] { "RV", "RV_x1", "RV_24" }));
    }

    [Test]
    public void ThatThereAreAdvertsIsToldOnceForEachRunOfTheProgram()
    {
        // Serves one video in each of two games within the same process. Only the first may say
        // ads_enabled, and the "shown" in the second proves that its video was reported at all.
        Begin();
        Assert.That(Serve(), Has.Some.StartsWith("ads_enabled"));
        // The game begins anew inside it.
        Begin();
        Assert.That(Serve(), Has.None.StartsWith("ads_enabled").And.Some.Contains("shown"));

        string[] Serve() => Hear(() => Analytics.LogAdvertServed(AdType.VideoReward, Reason.Bonus, placement: "ferry"));
    }

    /// <summary>
    /// A failed request does not stop the clock: the failure comes at 1000 ms, and the advert
    /// loaded after a second request reports 2000.
    /// </summary>
    [Test]
    public void ARetryIsMeasuredFromTheFirstRequest()
    {
        Analytics.LogAdvertRequested(AdType.Interstitial);
        Host.Step(1);
        Assert.That(Hear(() => Analytics.LogAdvertRequestFailedVerbose(AdType.Interstitial, "no fill")), Is.EqualTo(new[]
        {
            "hv_ad_interstitial_request_failed Verbose: True, message: no fill, time_taken: 1000, warning: Advert request failed" + OnVideo,
            "Debug Value: FS request error: no fill" + OnVideo,
        }));
        Analytics.LogAdvertRequested(AdType.Interstitial);
        Host.Step(1);
        Assert.That(Hear(() => Analytics.LogAdvertLoaded(AdType.Interstitial))[0], Is.EqualTo("hv_ad_interstitial_loaded Verbose: True, time_taken: 2000" + OnVideo));
    }

    /// <summary>
    /// With no request there is no start to measure from, so the event has a warning in place of
    /// time_taken.
    /// </summary>
    [Test]
    public void WhatWasNotAskedForIsOdd() =>
        Assert.That(Hear(() => Analytics.LogAdvertLoaded(AdType.Banner)), Is.EqualTo(new[] { "hv_ad_banner_loaded Verbose: True, warning: Advert was not requested" + OnVideo }));

    [Test]
    public void AClosedVideoCountsForNothing()
    {
        Analytics.LogAdvertRequested(AdType.VideoReward);
        // A cancelled video is reported as closed instead of shown and reaches no milestone.
        Assert.That(Hear(() => Analytics.LogAdvertServed(AdType.VideoReward, Reason.Bonus, Status.Cancelled)), Is.EqualTo(new[]
        {
            "hv_ad_rewarded_closed Verbose: True, time_taken: 0" + OnVideo, "hv_full_screen_ad_served Verbose: True" + OnVideo,
        }));
        // Closing also ends the request, so a later load counts as not asked for.
        Assert.That(Hear(() => Analytics.LogAdvertLoaded(AdType.VideoReward))[0], Does.Contain("Advert was not requested"));
    }

    [Test]
    public void TheFifthVideoTellsWhatAllHaveEarned()
    {
        // Amounts are added up for each currency, and those that are not finite are left out: .4 +
        // .02 = .42 USD, with .1 EUR beside it.
        foreach (var (currency, amount) in new[] { ("EUR", .1), ("USD", .4), ("USD", .02), ("USD", double.NaN), ("USD", double.PositiveInfinity) })
            Analytics.LogAdvertRevenue(new RevenueData(AdvertType.VideoReward, "max", currency, amount));
        Assert.That(Analytics.GetAdvertRevenue(AdvertType.VideoReward), Is.EqualTo(new Dictionary<string, double> { ["EUR"] = .1, ["USD"] = .42 }).Within(1e-9));

        var heard = Hear(() =>
        {
            for (var i = 0; i < 5; i++)
                Analytics.LogAdvertServed(AdType.VideoReward, Reason.Bonus);
        });
        // The fifth video carries the dollar sum. The euros are neither converted nor added.
        Assert.That(heard, Has.Some.EqualTo("RV_x5 Currency: USD, Value: 0.42"));
    }

    /// <summary>
    /// Three seconds exactly are not yet long, 3.5 are. The check on the text also passes for an
    /// empty array, so the count alone decides the first case.
    /// </summary>
    [TestCase(3, 0), TestCase(3.5, 1)]
    public void AButtonThatWaitsLongIsTold(double seconds, int events) =>
        Assert.That(Hear(() => Analytics.LogRewardedAdvertButtonDelay("ferry", seconds)), Has.Length.EqualTo(events).And.All.EqualTo("Design Value: 3.5, x_0: RV_Delayed, x_1: ferry"));

    /// <summary>
    /// The Monetisation copies are filtered out to leave the two names of one click: FS_Clicked
    /// and, within the first day, FS_24_Clicked.
    /// </summary>
    [Test]
    public void AClickOnTheFirstDayCountsTwice() =>
        Assert.That(Hear(() => Analytics.LogAdvertClicked(AdType.Interstitial, "")).Where(text => !text.StartsWith("Monetisation", StringComparison.Ordinal)), Is.EqualTo(new[]
        {
            "hv_ad_interstitial_clicked Verbose: True" + OnVideo, "Design x_0: FS_Clicked", "FS_Clicked ", "FS_24_Clicked ",
        }));
}
