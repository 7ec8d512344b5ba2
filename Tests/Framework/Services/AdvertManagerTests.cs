/*
 * Checks how an advert manager activates, shows adverts, counts watched videos and finds the
 * advertising identifier. The tests drive the manager through Open, Load and Show of the base
 * class, in that order, and script the network's outcomes beforehand. Callbacks and events leave
 * words in Heard, so that comparing that list checks both what was reported and in which order.
 * Time moves through Steps and the host's clock.
 */
using Game.Services;
using Halvik.Utilities.Adverts;

namespace Tests.Framework.Services;

public class AdvertManagerTests : AdvertTest
{
    /// <summary>
    /// The words "seen" and "gone" come from the visibility event, "completed" from the completion
    /// event, the rest from the callbacks of Show. An interstitial that is cancelled still counts
    /// as watched, whereas a cancelled video gives neither reward nor completion. A failure reports
    /// its error text alone.
    /// </summary>
    [TestCase(Outcome.Succeed, AdType.VideoReward, false, ExpectedResult = "seen, Reward 1, gone, watched, VideoReward completed")]
    [TestCase(Outcome.Succeed, AdType.VideoReward, true, ExpectedResult = "seen, Reward 1, gone, watched, VideoReward completed")]
    [TestCase(Outcome.Cancel, AdType.VideoReward, false, ExpectedResult = "seen, gone, cancelled")]
    [TestCase(Outcome.Fail, AdType.VideoReward, true, ExpectedResult = "torn")]
    [TestCase(Outcome.Cancel, AdType.Interstitial, false, ExpectedResult = "seen, gone, watched, Interstitial completed")]
    [TestCase(Outcome.Fail, AdType.Interstitial, false, ExpectedResult = "torn")]
    public string EveryShowingEndsInOneAnswerOnTheMainThread(Outcome outcome, AdType type, bool worker)
    {
        Open();
        Load(type);
        // Drops the "ready" that Open has left, so that the joined text holds the showing alone.
        Heard.Clear();
        var control = type == AdType.Interstitial ? Network.ShowInterstitial : Network.ShowRewarded;
        control.WorkerThread = worker;
        control.Next(outcome, "torn");

        Assert.That(Show(type), Is.True);
        // Nothing may be reported from within the call itself; the answer has to wait for the
        // steps that follow.
        Assert.That(Heard, Is.Empty);
        Steps(4);
        Assert.That(Manager.DisplayingAdvert(type), Is.False);
        Assert.That(Manager.CanRequestAdvert(type), Is.True);
        return string.Join(", ", Heard);
    }

    [Test]
    public void NothingIsAskedForBeforeConsentHasBeenPassedOn()
    {
        // Consent needs an activation to go to, so passing it on earlier throws.
        Assert.That(() => Manager.UpdateConsent(true, true), Throws.InvalidOperationException);
        Manager.Activate(() => Heard.Add("first"), null);
        Manager.Activate(() => Heard.Add("second"), null);
        Steps(3);
        Assert.That(Manager.Activated && !Manager.Ready && !Manager.CanRequestAdvert(AdType.Banner) && Heard.Count == 0, Is.True);

        Host.Device.Region = "FR";
        // Both waiting callbacks run inside this call, the later one first, with no step in
        // between. In the region FR the answers reach the network as given.
        Manager.UpdateConsent(ageConfirmed: true, consentGiven: false);
        Assert.That((Manager.Platform.GdprAgeConfirmed, Network.HasUserConsent), Is.EqualTo((true, false)));
        Assert.That(Heard, Is.EqualTo(new[] { "second", "first" }));

        Host.Device.Region = "US";
        // In the region US two refusals arrive as (true, true): the answers given are not what is
        // passed on there.
        Manager.UpdateConsent(false, false);
        Assert.That((Manager.Platform.GdprAgeConfirmed, Network.HasUserConsent), Is.EqualTo((true, true)));
    }

    [Test]
    public void AVideoLeftBehindByARestartBlocksNoLaterOne()
    {
        Open();
        Load(AdType.VideoReward);
        Load(AdType.Interstitial);
        // Holds back the network's answer until Release, so that the video is still showing when
        // the scene changes.
        Network.ShowRewarded.Manual = true;
        Show(AdType.VideoReward);
        // No step follows this request, so it is still open at the restart, after which
        // RequestCount must be zero.
        Manager.RequestAdvert(AdType.Banner, () => Heard.Add("banner"), null);
        Heard.Clear();

        var manager = Begin("Lagoon");
        Assert.That(manager, Is.SameAs(Manager));
        Assert.That(manager.RequestCount, Is.Zero);
        Network.ShowRewarded.Release();
        Steps(4);
        Assert.That(Heard, Is.Empty, "Whoever asked has gone with the old scene.");
        Assert.That(manager.DisplayingConflictingAdvert(AdType.Interstitial), Is.False);
        // The interstitial was loaded before the restart and can still be shown after it.
        Assert.That(Show(AdType.Interstitial), Is.True);
    }

    [Test]
    public void ARequestThatThePlatformRefusesIsNotWaitedFor()
    {
        // Naming the same banner unit twice makes the platform refuse, and the exception passes
        // through Activate.
        Manager.Banners = "banner-1,banner-1";
        Assert.That(() => Manager.Activate(null, null), Throws.InvalidOperationException);
        Assert.That(Manager.Available, Is.False);
    }

    [Test]
    public void VideosAreCountedByTheHourForAWeek()
    {
        Open();
        Watch();
        Host.Clock.Pass(23 * 3600);
        Watch();
        Host.Clock.Pass(3600);
        // The key is the age in whole days: the second video is one hour old and falls under 0,
        // the first is 23 + 1 = 24 hours old and falls under 1.
        Assert.That(Manager.DailyVideoRewardCount, Is.EqualTo(new Dictionary<int, int> { [0] = 1, [1] = 1 }));
        Assert.That(Manager.TimeSinceVideoRewardComplete, Is.EqualTo(3600).Within(5));

        // The first video is now 24 + 144 = 168 hours old and drops out; the second, at 145 hours,
        // and the new one remain.
        Host.Clock.Pass(144 * 3600);
        Watch();
        Assert.That(Manager.TrackingWindowList.Sum(window => window.RewardedCount), Is.EqualTo(2), "The first one is a week old.");

        void Watch()
        {
            Load(AdType.VideoReward);
            Show(AdType.VideoReward);
            Steps(4);
        }
    }

    [Test]
    public void AnotherSaveBringsVideosOfItsOwn()
    {
        Open();
        Manager.TrackDebugAdvert(AdType.VideoReward);
        // With the key gone from the save, the next scene must read the list afresh rather than
        // keep what the manager had in memory.
        Manager.SaveGameManager.DeleteKey(AdvertManager.TrackingWindowListKey);
        Begin("Lagoon");
        Assert.That(Manager.TrackingWindowList, Is.Empty);
    }

    [Test]
    public void ADamagedListOfVideosCostsNobodyTheReward()
    {
        // Text that cannot be parsed costs one fault, while the callbacks of the showing still
        // run.
        Manager.SaveGameManager.SetString(AdvertManager.TrackingWindowListKey, "[{");
        Open();
        Load(AdType.VideoReward);
        Heard.Clear();
        Show(AdType.VideoReward);
        Steps(4);
        Assert.That(Heard, Does.Contain("watched"));
        Assert.That(TakeFaults(), Has.Count.EqualTo(1));
    }

    [Test]
    public void ALostIdentifierIsAskedForAgainAtTheNextReturn()
    {
        Steps(2);
        Assert.That((Manager.IdentifierReady, Manager.TrackingEnabled), Is.EqualTo((true, true)));
        // The outcomes are used up in order, one for each return: the first request gets no answer
        // and ends with an empty identifier, the second is cancelled and gives 36 characters with
        // tracking off.
        Outside.Here.Identity.AdvertisingId.Next(Outcome.Never);
        Outside.Here.Identity.AdvertisingId.Next(Outcome.Cancel);
        Return();
        Assert.That(Manager.IdentifierReady, Is.False);
        Steps(3, 6);
        Assert.That((Manager.IdentifierReady, Manager.Identifier), Is.EqualTo((true, "")));
        Return();
        Assert.That((Manager.IdentifierReady, Manager.TrackingEnabled, Manager.Identifier!.Length), Is.EqualTo((true, false, 36)));

        static void Return()
        {
            Host.Pause(true);
            Host.Pause(false);
            Steps(3);
        }
    }
}
