/*
 * Lets the game run for hours with a player who reacts by chance, and checks that offers keep
 * coming, do not overlap with their own effect and never leave the world standing still. Each look
 * steps the host, then Watch records and checks the offers, and Answer acts for the player. The
 * seed fixes the player's choices. A second test keeps making offers while the game restarts.
 */
using Game;
using Game.Services;
using Tests.Game.Base;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Tests.Game.Adverts;

/// <summary>Hours with a player who watches, refuses, breaks off or looks away, in any order.</summary>
public class OfferHoursTests : LineTest
{
    /// <summary>
    /// A look each quarter of a second, for 5400 seconds: 21600 looks in a run.
    /// </summary>
    private const double Look = .25, Hours = 1.5;

    private readonly Dictionary<Kind, int> came = [];
    private readonly Dictionary<Kind, double> last = [];

    private AdsController Offers => Base.AdsController!;
    private static AdvertNetwork Network => Outside.Here.Adverts;

    [Test]
    public void OffersComeAndGoAndNothingGetsStuck([Values(1, 2)] int seed)
    {
        came.Clear();
        last.Clear();
        StartGame();
        StopTheBus();
        Network.UnseenSeconds = 2;
        var luck = new Random(seed);
        // What was offered at the last look, by kind, so that an offer counts once when it appears
        // and not at every look.
        var seen = new bool[Enum.GetValues<Kind>().Length];
        var stillFor = 0.0;
        for (var time = 0.0; time < Hours * 3600; time += Look)
        {
            Host.Step(Look);
            // Grows while the game's time is stopped and starts again from 0 once it moves. Forty
            // looks in a row reach 10 seconds and fail.
            stillFor = Host.Clock.Scale > 0 ? 0 : stillFor + Look;
            Assert.That(stillFor, Is.LessThan(10), "The world waits for a video that has ended.");
            foreach (var kind in Enum.GetValues<Kind>())
                Watch(kind, seen);
            Answer(luck);
            // Happens about twice in a run on average, at any moment, even during an offer or a
            // video.
            if (luck.Next(12_000) == 0)
                Offers.Reset();
        }

        // One needs a mission; all others have come again and again.
        Assert.That(Enum.GetValues<Kind>().Where(kind => kind != Kind.DeploymentSpeedup).Select(kind => came.GetValueOrDefault(kind)), Has.All.GreaterThan(5), string.Join(", ", came));

        // Whatever ran at the end must be undone by the reset: no boost left, and no button or
        // running offer visible.
        Offers.Reset();
        PlayFor(1);
        Assert.That((Buildings.SpeedupMultiplier, Buildings.Entrance.GetExpressCheckinActive(), WarBoatsController.BoatBoostActive), Is.EqualTo((1f, false, false)));
        Assert.That(Offers.activePowerups.Concat(Offers.powerupButtons).Where(entry => entry.Visible), Is.Empty);
    }

    /// <summary>The old world stands for some frames after its game has ended. Any fault fails the test.</summary>
    [Test]
    public void AnOfferThatIsDueWhileTheGameRestartsWaitsForTheNextOne()
    {
        StartGame();
        PlayFor(2);
        var (before, offers) = (Base, Offers);
        Base.RestartTemplate();
        StepUntil(() =>
        {
            // The old controller is asked for every kind at each step for as long as it lives. The
            // wait ends when exactly one game manager stands and it is a new one.
            if (offers.Live is not null)
                Array.ForEach(Enum.GetValues<Kind>(), offers.OfferNow);
            return Host.Scenes.FindAll<IdleGameManager>() is [{ } next] && next != before;
        }, .1);
    }

    private void Watch(Kind kind, bool[] seen)
    {
        var offered = Offers.getPowerUpByType(kind, Offers.powerupButtons, out _).Live is { Visible: true };
        var runs = Offers.getPowerUpByType(kind, Offers.activePowerups, out _).Live is { Active: true };
        // The helicopter and the soft crate are left out, as they may be offered again while the
        // last one still runs.
        Assert.That(offered && runs && kind is not (Kind.Helicopter or Kind.CrateSoft), Is.False, $"{kind} is offered while it runs.");
        if (offered && !seen[(int)kind])
        {
            came[kind] = came.GetValueOrDefault(kind) + 1;
            // The ferry and long queues bring the other two earlier.
            if (kind is Kind.RecruitsCargo or Kind.Helicopter or Kind.CrateSoft && last.TryGetValue(kind, out var before))
                Assert.That(Offers.TotalTime - before, Is.GreaterThan(Base.GetRewardedVideoData(kind).lockout), $"{kind} came without a pause.");
            // Stored after the check above, which needs the time of the offer before. The first
            // offer of a kind has none and is not checked.
            last[kind] = Offers.TotalTime;
        }
        seen[(int)kind] = offered;
    }

    private void Answer(Random luck)
    {
        // An open popup comes first. While it is still opening or its button is locked, the player
        // may press other things instead.
        if (Base.GameMenuController!.CurrentMenu.Live is VideoRewardPopup popup && popup.button.interactable && Base.GameMenuController.MenuFullyOpened)
        {
            if (luck.Next(3) == 0)
            {
                popup.Close();
                return;
            }
            // Two of the four numbers succeed, so half of the videos watched bring the reward.
            Network.ShowRewarded.Next(luck.Next(4) switch { 0 => Outcome.Fail, 1 => Outcome.Cancel, _ => Outcome.Succeed });
            // The player presses twice, but only one outcome has been laid out.
            popup.OnDisplayAd();
            popup.OnDisplayAd();
        }
        else if (luck.Next(30) == 0 && Offers.powerupButtons.Find(entry => entry.Visible).Live is { } disc)
        {
            Offers.OnButtonPressed(disc);
        }
        else if (luck.Next(60) == 0)
        {
            // Taps whether or not the vehicle is on offer at the moment.
            Offers.OnRVVehicleTap(luck.Next(2) == 0 ? Offers.helicopter : Offers.Crate!);
        }
    }
}
