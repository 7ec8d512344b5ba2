/*
 * Plays the real game through its buttons and compares what reaches Firebase, the attribution
 * service and the event service. SetUp starts the game once the event service remembers its bags,
 * and gives enough currency for the purchases. One long test then runs its steps in a single game,
 * each wrapped in Hears, which notes how much every receiver has heard, plays the step and checks
 * just what came after. The steps build on each other's menus and money, so their order matters.
 */
using System.Collections;
using Game;
using Game.Services;
using Template;
using Tests.Game.Base;

namespace Tests.Game.Reports;

/// <summary>What a player does with the game's own buttons, and what each of the three receivers hears of it.</summary>
public class PlayedReportTests : LineTest
{
    private const string Session = "Session_Count: 1";

    private static Outside World => Outside.Here;

    [SetUp]
    public void Open()
    {
        Host.Drawing.ScreenSize = new(1280, 720);
        World.Events.Remembers = true;
        StartGame();
        PlayFor(10);
        // Covers the upgrade for 5 and the unlocking for 500 that follow.
        Base.Currency = 1000;
    }

    /// <summary>
    /// Inside Assert.Multiple a failed expectation does not stop the later steps, so one run shows
    /// all receivers that heard something wrong.
    /// </summary>
    [Test]
    public void EachReceiverHearsItsPart() => Assert.Multiple(() =>
    {
        Hears(() => Buy(Buildings.BuiltBuildings.First().AreaId), [], [],
            $"Resource FlowType: Sink, ItemType: Upgrade, ItemID: Product, Amount: 5, Currency: SoftCurrency, {Session}",
            "Design Value: 5, x_0: Upgrade, x_1: Product, x_2: 2", "Design x_0: Upgrade, x_1: Product, x_2: 1");
        // The way to the harbour is shown behind the first menu.
        Finger.Escape();

        Hears(() => Buy("ManagementAcademy"), ["unlock_Area_ObstacleCourse"], [],
            $"Resource FlowType: Sink, ItemType: Unlock, ItemID: Area_ObstacleCourse, Amount: 500, Currency: SoftCurrency, {Session}",
            $"Monetisation First: unlock_Area_ObstacleCourse, {Session}", "Design x_0: Area Unlocked, x_1: Area_ObstacleCourse, x_2: 0000");

        // The offer has to be tapped before its "Watch" button can be found, with a second of play
        // after each move for the panels to appear.
        Hears(() =>
        {
            Base.AdsController!.OfferNow(MetaDataStorageRewardedVideo.Type.ActivitySpeedup);
            PlayFor(1);
            Tap(Seen<PressButton>(button => button.Path.Contains("Offer ActivitySpeedup", StringComparison.Ordinal)));
            PlayFor(1);
            Tap("Watch");
        }, ["advert revenue", "RV", "RV_x1", "RV_24"], ["AdvertisementDisplays", "AdvertisementRevenues"], "Design x_0: RV");

        Hears(() =>
        {
            // A thousand graduated soldiers make an award claimable; without one, Seen would find
            // no cell with an active button and throw.
            Base.GarrowenAchievementsManager!.TrackStatSoldierGraduated(1000);
            Tap("Awards");
            PlayFor(1);
            Tap(Seen<AchievementsCell>(cell => cell.buyButton!.interactable).buyButton!);
        }, ["achievement_x1"], [], "Design x_0: Achievement Claimed");
        Close();

        Hears(() => Tap("Store"), ["open_iap"], [], $"Monetisation First: open_iap, {Session}");
        Hears(() => Tap(Seen<PressButton>(button => button.Path.Contains("/Shelf/", StringComparison.Ordinal))), ["purchase"], ["InApps"]);
        Hears(() => Host.Sleep(120), [], [], "Design Value: 120, x_0: Session, x_1: 2");
    });

    /// <summary>Firebase may hear more, such as adverts that are loaded meanwhile.</summary>
    private void Hears(Action plays, string[] attribution, string[] bags, params string[] firebase)
    {
        // Counts taken before the step separate its reports from those of earlier steps.
        var (events, told, received) = (World.Firebase.Events.Count, World.Attribution.Received.Count, World.Events.Received.Count);
        plays();
        PlayFor(5);
        // Bags are packed and sent by workers, which take their own time.
        StepUntil(() => bags.All(Packed().Contains), Frame);
        var heard = World.Firebase.Events.Skip(events).Select(one => one.ToString()).ToList();
        // Each expected line need only be the beginning of some event, in whatever order. Lines
        // that match nothing are listed as the failure, beside all that was heard.
        Assert.That(firebase.Where(line => !heard.Exists(one => one.StartsWith(line, StringComparison.Ordinal))), Is.Empty, string.Join("\n", heard));
        // Stricter than for Firebase: names, number and order must all match, so an empty array
        // means that nothing may arrive.
        Assert.That(World.Attribution.Received.Skip(told).Select(one => one.Name), Is.EqualTo(attribution));
        Assert.That(Packed(), Is.EquivalentTo(bags));

        // Evaluated anew at each call, so the wait above sees bags as they come in. Names are
        // distinct, because one step's events may be spread over several bags.
        string[] Packed() => [.. World.Events.Received.Skip(received).SelectMany(bag => Contents(bag.Batch)).Distinct()];
    }

    /// <summary>Beside signs of life and what is said of the player.</summary>
    private static IEnumerable<string> Contents(object batch) => batch.GetType().GetProperties()
        .Where(list => list.GetValue(batch) is IList { Count: > 0 } && list.Name is not ("UserActivities" or "UserProperties" or "UserPropertyChanged")).Select(list => list.Name);

    /// <summary>
    /// Takes an AreaId or the name of a panel; another type fails at the cast. Buys the first
    /// upgradeable cell in sight and closes the menu, so that the next step starts without it.
    /// </summary>
    private void Buy(object menu)
    {
        if (menu is AreaId area)
            Base.OpenPanel(area);
        else
            Base.OpenPanel((string)menu);
        PlayFor(1);
        Tap(Seen<UpgradeCell>(cell => cell.State == UpgradeCell.UpgradeState.upgradeable).buyButton!);
        Close();
    }

    private static void Close()
    {
        PlayFor(1);
        // Some purchases close their menu by themselves.
        if (Host.Scenes.FindAll<PressButton>().Find(button => button.Object.ActiveInHierarchy && button.Path.Contains("/Close/", StringComparison.Ordinal)).Live is { } cross)
            Tap(cross);
        PlayFor(1);
    }

    /// <summary>
    /// Finds the first active component that fits, and throws if there is none, which ends the step
    /// at the button that is missing.
    /// </summary>
    private static T Seen<T>(Func<T, bool> isIt) where T : Component => Host.Scenes.FindAll<T>().First(one => one.Object.ActiveInHierarchy && isIt(one));

    private static void Tap(string words) => Tap(Seen<PressButton>(button => button.Object.GetAllBelow<TextGraphic>().Any(text => text.text.Contains(words, StringComparison.Ordinal))));

    private static void Tap(Control button) => Finger.Tap(button, 3, 3);
}
