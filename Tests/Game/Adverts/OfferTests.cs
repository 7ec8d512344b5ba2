/*
 * Plays rewarded-video offers in a started game, from the offer to the reward and its end. The
 * tests raise an offer with OfferNow or OnQueueBusy, or skip the video with ForcePowerUp, then
 * move the clock and read the buttons, the boosts, the helicopter and the ferry. The setup starts
 * a game before each test and switches DebugNoAds on, so a press pays within a few frames; the
 * popup test switches it off again. Waits are in seconds of game time and leave room for arrivals
 * and departures.
 */
using Game;
using Template;
using Tests.Game.Base;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Tests.Game.Adverts;

/// <summary>Offers for videos in the real base.</summary>
public class OfferTests : LineTest
{
    /// <summary>
    /// Read through Base on each use, because KillAndRestart puts a new game there and a stored
    /// controller would belong to the old one.
    /// </summary>
    private AdsController Offers => Base.AdsController!;

    [SetUp]
    public void OpenTheGame()
    {
        StartGame();
        // Has to come after StartGame, which is what sets Base.
        Base.DebugNoAds = true;
    }

    private AdPowerUp Button(Kind kind) => Offers.getPowerUpByType(kind, Offers.powerupButtons, out _)!;

    [Test]
    public void ABoostIsPaidOnceAndEndsWithItsTime()
    {
        Offers.OfferNow(Kind.ActivitySpeedup);
        PlayFor(1);
        var button = Button(Kind.ActivitySpeedup);
        Assert.That(button.Visible);

        Offers.OnButtonPressed(button);
        // The second press comes while the first is still being handled and must change nothing:
        // the multiplier below is 2.
        Offers.OnButtonPressed(button);
        Assert.That(Host.Clock.Scale, Is.Zero, "The world waits for the video.");
        Steps(3);
        Assert.That((Host.Clock.Scale, Buildings.SpeedupMultiplier, button.Visible), Is.EqualTo((1.0, 2f, false)));

        // The button is hidden by now. The boost must be over 62 seconds after it began, so the
        // late press may not start it afresh.
        PlayFor(30);
        Offers.OnButtonPressed(button);
        PlayFor(32);
        Assert.That(Buildings.SpeedupMultiplier, Is.EqualTo(1), "Nor does a press on a disc that is gone bring it again.");
    }

    [Test]
    public void OffersStandBelowEachOtherTheNewestOnTop()
    {
        Kind[] kinds = [Kind.RecruitsCargo, Kind.ActivitySpeedup, Kind.ExpressCheckIn];
        foreach (var kind in kinds)
        {
            Offers.OfferNow(kind);
            PlayFor(2);
        }
        // The first offer has been pushed down twice, the second once, and the newest stands at 0.
        Assert.That(kinds.Select(Height), Is.EqualTo(new[] { -2, -1, 0 }));
        // With the middle one gone, the oldest moves up from -2 to -1 and the newest keeps its
        // place.
        Offers.Hide(Button(Kind.ActivitySpeedup));
        PlayFor(2);
        Assert.That((Height(Kind.RecruitsCargo), Height(Kind.ExpressCheckIn)), Is.EqualTo((-1, 0)), "the others close up");

        // Measures in button heights, negative downwards; rounding swallows the gaps between the
        // buttons.
        int Height(Kind kind) => (int)MathF.Round(Button(kind).Container.AnchoredPosition.Y / Button(kind).Container.Height);
    }

    [Test]
    public void ALongQueueKeepsTheOfferForTheGates()
    {
        Offers.OnQueueBusy(AreaId.Entrance, 4, 0);
        PlayFor(1);
        var offer = Button(Kind.ExpressCheckIn);
        Assert.That(offer.Visible);
        var left = offer.SecondsLeft;
        // No frame passes between reading the time left and this call, so the difference is just
        // what the second report adds: 30 seconds on the same offer.
        Offers.OnQueueBusy(AreaId.Entrance, 4, 0);
        Assert.That(offer.SecondsLeft - left, Is.EqualTo(30).Within(.01f));
    }

    [Test]
    public void TheHelicopterLandsPaysAndLeaves()
    {
        Offers.OfferNow(Kind.Helicopter);
        PlayFor(15);
        Assert.That(Offers.helicopter.Amount, Is.GreaterThan(0));
        // Worked out before the press, while the amount on offer can still be read. The checks ask
        // for at least this much, since the base may earn something of its own meanwhile.
        var paid = Base.Currency + Offers.helicopter.Amount;
        Offers.OnButtonPressed(Button(Kind.Helicopter));
        Steps(3);
        Assert.That(Base.Currency, Is.GreaterThanOrEqualTo(paid));
        PlayFor(14);
        Assert.That(Offers.helicopter.Busy, Is.False);

        // Only what had reached the preferences by now survives, so the payment must have been
        // stored without waiting for an orderly end.
        KillAndRestart();
        Assert.That(Base.Currency, Is.GreaterThanOrEqualTo(paid));
    }

    [TestCase(Kind.Helicopter)]
    [TestCase(Kind.ActivitySpeedup)]
    public void WhoeverClosesThePopupDeclinesTheOffer(Kind kind)
    {
        // Without this the press would pay at once and there would be no popup to close.
        Base.DebugNoAds = false;
        Offers.OfferNow(kind);
        // The helicopter has to fly in before its button can be pressed; the other offer is there
        // within a second.
        PlayFor(kind == Kind.Helicopter ? 15 : 1);
        Offers.OnButtonPressed(Button(kind));
        PlayFor(1);
        Assert.That(Base.GameMenuController!.CurrentMenu, Is.InstanceOf<VideoRewardPopup>());
        Finger.Escape();
        PlayFor(1);
        Assert.That(Button(kind).Visible, Is.False);
        PlayFor(14);
        Assert.That(Offers.helicopter.Busy, Is.False);
    }

    [Test]
    public void TheFerryLetsOffAllItBringsAndSailsAgainForMore()
    {
        var arrived = 0;
        Offers.extraVisitorsCarrier.Object.Get<CharacterSpawner>()!.SomebodyHasCome += _ => arrived++;
        // The fraction is dropped, so 7.9 brings 7. The second load is ordered before the first
        // has landed and must wait for a trip of its own: 7 have come after 45 seconds, 7 + 5 = 12
        // after 110.
        Offers.ForcePowerUp(Kind.RecruitsCargo, 7.9f);
        Offers.ForcePowerUp(Kind.RecruitsCargo, 5);
        PlayFor(45);
        Assert.That(arrived, Is.EqualTo(7));
        PlayFor(65);
        Assert.That(arrived, Is.EqualTo(12));
    }

    [Test]
    public void TheFerrysPopupPromisesWhatAVideoBrings()
    {
        // The popup must say 16 although 32 were just forced, so its text may not repeat the size
        // of the latest load.
        Offers.ForcePowerUp(Kind.RecruitsCargo, 32);
        Base.OpenVideoRewardPopup(Button(Kind.RecruitsCargo));
        PlayFor(1);
        Assert.That(((VideoRewardPopup)Base.GameMenuController!.CurrentMenu!).bonus.text, Is.EqualTo("+16 recruits"));
    }

    [Test]
    public void EverybodyFromTheFerryBecomesASoldierHoweverLongTheQueueAtTheGate()
    {
        StopTheBus();
        // Gives those already on their way time to leave, so that whoever is counted later came by
        // ferry.
        PlayFor(30);
        Assert.That(Character.numberOfCharactersInBase, Is.Zero);
        Offers.ForcePowerUp(Kind.RecruitsCargo, 16);
        var most = 0;
        for (var second = 0; second < 200; second++)
        {
            PlayFor(1);
            // The peak is kept because soldiers may leave again before the last one is in. All 16
            // must be inside at the same time.
            most = Math.Max(most, Character.numberOfCharactersInBase);
        }
        Assert.That(most, Is.EqualTo(16));
    }

    [Test]
    public void AChangeOfWorldEndsEveryBoost()
    {
        // The boosts are given 60 seconds and only about one passes, so it is Reset that ends them
        // and not their own time.
        Offers.ForcePowerUp(Kind.ActivitySpeedup, 60);
        Offers.ForcePowerUp(Kind.ExpressCheckIn, 60);
        Offers.ForcePowerUp(Kind.RecruitsCargo, 5);
        Offers.ForcePowerUp(Kind.DeploymentSpeedup, 60);
        PlayFor(1);
        Offers.Reset();
        Steps(2);
        Assert.That((Buildings.SpeedupMultiplier, Buildings.Entrance.GetExpressCheckinActive(), WarBoatsController.BoatBoostActive, Offers.extraVisitorsCarrier.Busy), Is.EqualTo((1f, false, false, false)));
        Assert.That(Offers.activePowerups.Concat(Offers.powerupButtons).Where(entry => entry.Visible), Is.Empty);

        // The next world gets its visitors, too.
        Offers.ForcePowerUp(Kind.RecruitsCargo, 5);
        Offers.OfferNow(Kind.Helicopter);
        PlayFor(15);
        // A carrier left half stopped by Reset would fail here, as it could not set out again.
        Assert.That((Offers.extraVisitorsCarrier.Busy, Button(Kind.Helicopter).Visible), Is.EqualTo((true, true)));
        PlayFor(60);
        Assert.That(Offers.extraVisitorsCarrier.Busy, Is.False, "The ferry never leaves.");
    }
}
