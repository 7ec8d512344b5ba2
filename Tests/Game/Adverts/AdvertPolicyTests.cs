/*
 * Checks when adverts may appear and what they leave behind, against a network inside the game
 * whose outcomes the tests choose. Play sets the region, opens the game and waits for its start;
 * Watch then asks for a rewarded video whose answer lands in heard. Banners are judged by what the
 * network is asked to show, beside what the manager reports.
 */
using Game.Services;
using Halvik.Helper;
using Halvik.Utilities.Adverts;
using Reason = Template.BaseTemplateGameManager.AdvertServedReason;

namespace Tests.Game.Adverts;

public class AdvertPolicyTests : StartTest
{
    private readonly List<string> heard = [];

    private static AdvertNetwork Network => Outside.Here.Adverts;

    /// <summary>
    /// The region is set after Begin and before Open, so that it is in place when the game starts.
    /// </summary>
    private void Play(string region = "BR")
    {
        heard.Clear();
        Begin();
        Host.Device.Region = region;
        Open();
        Assert.That(HasStarted());
        Steps(10);
    }

    /// <summary>
    /// Tells whether the video was accepted, not how it ended. The end adds "reward", "nothing" or
    /// the text of the error to heard.
    /// </summary>
    private bool Watch() => Manager.ShowVideoReward(Reason.Spin, () => heard.Add("reward"), () => heard.Add("nothing"), heard.Add, "spin");

    [TestCase(Outcome.Succeed, "reward")]
    [TestCase(Outcome.Cancel, "nothing")]
    [TestCase(Outcome.Fail, "torn film")]
    public void AVideoEndsInOneAnswerWithSoundAndInputFreeAgain(Outcome outcome, string answer)
    {
        Play();
        Network.UnseenSeconds = 3;
        Network.ShowRewarded.Next(outcome, "torn film");
        Assert.That(Watch());
        // A second request during the video is refused and must not add an answer of its own;
        // heard is compared as a whole below.
        Assert.That((Watch(), Manager.SoundMuted, Manager.Busy), Is.EqualTo((false, true, true)));
        Steps(60, .1);
        Assert.That((string.Join(", ", heard), Manager.SoundMuted, Manager.Busy), Is.EqualTo((answer, false, false)));
        Steps(300);
        Assert.That(Manager.CanShowVideoReward("spin"), "The next one is there.");
    }

    [Test]
    public void ARestartDuringAnAdvertBringsBackTheSound()
    {
        Play();
        // This video never ends by itself, so only the restart can bring the volume back from 0 to
        // 1.
        Network.ShowRewarded.Default = Outcome.Never;
        Watch();
        Assert.That(Host.Audio.Volume, Is.Zero);
        Manager.RestartTemplate();
        Assert.That(HasStarted());
        Assert.That((Host.Audio.Volume, Manager.SoundMuted, Manager.Busy), Is.EqualTo((1, false, false)));
    }

    /// <summary>Two minutes from the start of a first session, and two between any two adverts.</summary>
    [Test]
    public void InterstitialsKeepTheirDistance()
    {
        Play();
        // The limit is 120 seconds: 118 are too few, and 3 more suffice. Later, 200 seconds have
        // passed since the interstitial but only 100 since the video, so it is refused; 21 more
        // make 121.
        Pass(118);
        Assert.That(Interrupt(), Is.False);
        Pass(3);
        Assert.That((Interrupt(), Manager.HasSeenInterstitial), Is.EqualTo((true, true)));
        Pass(100);
        Watch();
        Steps(10);
        Pass(100);
        Assert.That(Interrupt(), Is.False, "The video counts, too.");
        Pass(21);
        Assert.That(Interrupt());

        static void Pass(int seconds) => Steps(seconds, 1);

        static bool Interrupt()
        {
            var shown = Manager.ShowInterstitial(Reason.CloseMenu);
            // Lets the advert end before the next stretch of time is counted.
            Steps(3);
            return shown;
        }
    }

    [Test]
    public void TheBannerGoesWithThePurchaseAndMakesRoomForTheGame()
    {
        Play();
        var told = new List<bool>();
        // Added after the start, so the first appearance of the banner isn't in the list. Hiding
        // and showing give false and true; switching adverts off gives one more false, and asking
        // for the banner again adds nothing. Videos stay available.
        Manager.BannerVisibilityHasChanged += told.Add;
        Assert.That((Manager.BannerVisible, IsSeen), Is.EqualTo((true, true)));
        Manager.BannerVisible = false;
        Assert.That(IsSeen, Is.False);
        Manager.BannerVisible = true;
        Assert.That(IsSeen);
        Manager.DebugNoAds = true;
        Manager.BannerVisible = true;
        Assert.That((IsSeen, Manager.CanShowVideoReward("spin")), Is.EqualTo((false, true)));
        Assert.That(told, Is.EqualTo(new[] { false, true, false }));
    }

    [Test]
    public void WhoeverHasPaidForSomethingSeesNoBannerAnyMore()
    {
        Host.Device.Identifier = ApplicationConfiguration.BuildIdentifier;
        Play();
        var told = new List<bool>();
        Manager.BannerVisibilityHasChanged += told.Add;
        // The cheapest kind of proof will do: any consumable counts as a purchase. The restart
        // below shows that the effect lasts beyond the running game.
        Assert.That(Manager.IapManager.PurchaseProductAndValidate(Manager.IapManager.ProductList.First(product => product.IsConsumable).Id, null, null, null, null, ""));
        Steps(10);
        Assert.That((IsSeen, Manager.BannerVisible, string.Join(",", told)), Is.EqualTo((false, false, "False")), "The game makes use of its room.");
        Manager.RestartTemplate();
        Assert.That((HasStarted(), IsSeen), Is.EqualTo((true, false)));
    }

    [Test]
    public void SimulatedAdvertsBeginWithTheNextStart()
    {
        // Development is an option given when the host begins, so the running one has to end
        // first.
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder, Development = true });
        Host.Log.Handler = static (_, _) => { };
        Play();
        Manager.DebugSimulatedAdverts = true;
        Assert.That(Manager.ShowsSimulatedAdverts, Is.False);
        Manager.RestartTemplate();
        Assert.That((HasStarted(), Manager.ShowsSimulatedAdverts), Is.EqualTo((true, true)));
        // Waits up to a minute for a video to be ready. If none comes, Watch fails the test.
        for (var seconds = 0; seconds < 60 && !Manager.CanShowVideoReward("spin"); seconds++)
            Steps(1, 1);
        Assert.That(Watch());
        Steps(3, 1);
        // The reward came without a single call to the network, so the advert was really a
        // simulated one.
        Assert.That((string.Join(",", heard), Network.ShowRewarded.Calls.Count), Is.EqualTo(("reward", 0)));
    }

    [Test]
    public void TheBannerWaitsUntilTheSplashHasGone()
    {
        Begin();
        Host.Device.Region = "BR";
        // Once for the first start and once for a restart. The start is held back, no banner may
        // show meanwhile, and it must be there when the start is let go.
        foreach (var open in new[] { Open, () => Manager.RestartTemplate() })
        {
            Host.Own<Trouble>().HoldsStart = true;
            open();
            Assert.That((HasStarted(5), IsSeen), Is.EqualTo((false, false)));
            Host.Own<Trouble>().HoldsStart = false;
            Assert.That((HasStarted(), IsSeen), Is.EqualTo((true, true)));
        }
    }

    [Test]
    public void NewPlayersFromTheStatesSeeVideosOnly()
    {
        Play("US");
        Assert.That((Manager.HasAdvert(AdType.Interstitial), Manager.HasAdvert(AdType.Banner), Manager.HasAdvert(AdType.VideoReward)), Is.EqualTo((false, false, true)));
    }

    /// <summary>
    /// Asks the network's side. It can differ from Manager.BannerVisible, which is the game's own
    /// view.
    /// </summary>
    private static bool IsSeen => Network.Banners.Values.Any(banner => banner.IsWanted);
}
