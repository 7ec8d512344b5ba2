using Game;
using Halvik.Ui;
using Template;
using Tests.Game.Base;
using Kind = Template.MetaDataStorageRewardedVideo.Type;

namespace Tests.Game.Adverts;

/// <summary>Offers for videos in the real base.</summary>
public class OfferTests : LineTest
{
    private AdsController Offers => Base.AdsController!;

    [SetUp]
    public void OpenTheGame()
    {
        StartGame();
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
        Offers.OnButtonPressed(button);
        Assert.That(Host.Clock.Scale, Is.Zero, "The world waits for the video.");
        Steps(3);
        Assert.That((Host.Clock.Scale, Buildings.SpeedupMultiplier, button.Visible), Is.EqualTo((1.0, 2f, false)));

        PlayFor(30);
        Offers.OnButtonPressed(button);
        PlayFor(32);
        Assert.That(Buildings.SpeedupMultiplier, Is.EqualTo(1), "Nor does a press on a disc that is gone bring it again.");
    }

    [Test]
    public void OffersWithoutRoomWaitForTheirTurn()
    {
        Kind[] kinds = [Kind.RecruitsCargo, Kind.ActivitySpeedup, Kind.ExpressCheckIn, Kind.CrateSoft];
        foreach (var kind in kinds)
            Offers.OfferNow(kind);
        PlayFor(15);
        Assert.That(kinds.Select(Button), Has.All.Property("Visible").True);
        Assert.That(Seen(), Has.Length.EqualTo(2), "In the first hour.");
        Base.AnalyticsManager.TotalOnlineSeconds = 3600;
        PlayFor(1);
        var seen = Seen();
        Assert.That(seen, Has.Length.EqualTo(3));
        for (var i = 1; i < seen.Length; i++)
            Assert.That(Place(seen[i]).Maximum.Y, Is.LessThanOrEqualTo(Place(seen[i - 1]).Minimum.Y + 1));

        var last = Offers.powerupButtons.Single(offer => offer.Visible && !seen.Contains(offer));
        var places = seen.Select(Place).ToArray();
        Offers.Hide(seen[0]);
        PlayFor(1);
        Assert.That(Seen(), Is.EqualTo(new[] { last, seen[1], seen[2] }));
        Assert.That(Seen().Select(Place), Is.EqualTo(places), "The others stay where the finger expects them.");

        AdPowerUp[] Seen() => [.. Offers.powerupButtons.Where(static offer => offer.Visible && CanvasGroup.AlphaOf(offer.Object) > 0).OrderBy(static offer => offer.Place)];
        static RectArea Place(AdPowerUp offer) => offer.Container.GetScreenRectangle(null);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void APressOnAnOfferThatHasJustGoneReachesNothingBehindIt(bool forLesson)
    {
        Offers.OfferNow(Kind.ExpressCheckIn);
        PlayFor(1);
        var offer = Button(Kind.ExpressCheckIn);
        var place = offer.Container.GetScreenRectangle(null).Centre;
        // The yard moves below it.
        var (camera, view) = (Base.MainCam!, Base.CameraController!);
        var focus = new SceneObject("Focus");
        focus.Transform.Position = view.FollowPosition + Lot("Area_Excercise").Transform.Position - camera.ToRay(place).Ground()!.Value;
        view.FollowTransform(focus.Transform);
        PlayFor(2);

        if (forLesson)
            TutorialController.active = true;
        else
            Offers.Hide(offer);
        PlayFor(.35);
        Finger.Tap(place, 2, 10);
        Assert.That(Base.GameMenuController!.MenuOpen, Is.False);

        PlayFor(1);
        Finger.Tap(place, 2, 10);
        Assert.That(Base.GameMenuController.MenuOpen);
    }

    [Test]
    public void ALongQueueKeepsTheOfferForTheGatesButDoesNotPileUpItsTime()
    {
        Offers.OfferNow(Kind.ExpressCheckIn);
        PlayFor(1);
        var offer = Button(Kind.ExpressCheckIn);
        var usual = offer.Duration;
        for (var i = 0; i < 50; i++)
            Offers.OnQueueBusy(AreaId.Entrance, 4, 0);
        Assert.That(offer.SecondsLeft, Is.InRange(29, Math.Max(usual, 30)));
        PlayFor(usual - 5);
        Offers.OnQueueBusy(AreaId.Entrance, 4, 0);
        Assert.That(offer.SecondsLeft, Is.InRange(29, 31));
    }

    [Test]
    public void TheHelicopterLandsPaysAndLeaves()
    {
        Offers.OfferNow(Kind.Helicopter);
        PlayFor(15);
        Assert.That(Offers.helicopter.Amount, Is.GreaterThan(0));
        var before = Base.Currency;
        Offers.OnButtonPressed(Button(Kind.Helicopter));
        Steps(3);
        Assert.That(Base.Currency - before, Is.GreaterThanOrEqualTo(Offers.helicopter.Amount));
        PlayFor(14);
        Assert.That(Offers.helicopter.Busy, Is.False);
    }

    [Test]
    public void APopupThatClosesLeavesItsOfferForAWhile()
    {
        Base.DebugNoAds = false;
        Offers.OfferNow(Kind.Helicopter);
        PlayFor(15);
        for (var i = 0; i < 2; i++)
        {
            Offers.OnButtonPressed(Button(Kind.Helicopter));
            PlayFor(1);
            Assert.That(Base.GameMenuController!.CurrentMenu, Is.InstanceOf<VideoRewardPopup>());
            Finger.Escape();
            PlayFor(5);
        }
        PlayFor(30);
        Assert.That((Button(Kind.Helicopter).Visible, Offers.helicopter.Busy), Is.EqualTo((false, false)));
    }

    [TestCase(Kind.Helicopter)]
    [TestCase(Kind.CrateSoft)]
    public void ALoadThatWaitedGrowsWithTheBaseAndNeverShrinks(Kind kind)
    {
        Base.DebugNoAds = false;
        Offers.OfferNow(kind);
        PlayFor(15);
        TreasureVehicle vehicle = kind == Kind.Helicopter ? Offers.helicopter : Offers.Crate!;
        var atFirst = vehicle.Amount;
        Base.DebugMoney = 1e6;
        for (var i = 0; i < 20; i++)
            Base.Upgrade(IdleUpgrade.Product, nameof(AreaId.Area_Excercise));
        Offers.OnRVVehicleTap(vehicle);
        Assert.That(vehicle.Amount, Is.GreaterThan(atFirst * 2));

        vehicle.Amount = 1e9;
        Offers.OnButtonPressed(Button(kind));
        Assert.That(vehicle.Amount, Is.EqualTo(1e9));
    }

    [Test]
    public void TheFerryLetsOffAllItBringsAndSailsAgainForMore()
    {
        var arrived = 0;
        Offers.extraVisitorsCarrier.Object.Get<CharacterSpawner>()!.SomebodyHasCome += _ => arrived++;
        Offers.ForcePowerUp(Kind.RecruitsCargo, 7.9f);
        Offers.ForcePowerUp(Kind.RecruitsCargo, 5);
        PlayFor(45);
        Assert.That(arrived, Is.EqualTo(7));
        PlayFor(65);
        Assert.That(arrived, Is.EqualTo(12));
    }

    [Test]
    public void EverybodyFromTheFerryBecomesASoldierHoweverLongTheQueueAtTheGate()
    {
        StopTheBus();
        PlayFor(30);
        Assert.That(Character.numberOfCharactersInBase, Is.Zero);
        Offers.ForcePowerUp(Kind.RecruitsCargo, 16);
        var most = 0;
        for (var second = 0; second < 200; second++)
        {
            PlayFor(1);
            most = Math.Max(most, Character.numberOfCharactersInBase);
        }
        Assert.That(most, Is.EqualTo(16));
    }

    [Test]
    public void AChangeOfWorldEndsEveryBoost()
    {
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
        Assert.That((Offers.extraVisitorsCarrier.Busy, Button(Kind.Helicopter).Visible), Is.EqualTo((true, true)));
        PlayFor(60);
        Assert.That(Offers.extraVisitorsCarrier.Busy, Is.False, "The ferry never leaves.");
    }
}
