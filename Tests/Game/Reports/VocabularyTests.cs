/*
 * Pins down the exact text of the events that the analytics manager sends to Firebase. A table
 * pairs each call with the events expected from it, and one test walks through the table in a
 * single game, with Hear cutting out what each call added. Further tests cover calls that must be
 * refused, the shortening of long texts, and the helpers that turn durations and numbers into
 * words. Changing a name, a parameter or the order of parameters in the manager breaks the
 * matching row here.
 */
using Halvik;
using Template;
using static Template.TemplateAnalyticsManager;

namespace Tests.Game.Reports;

/// <summary>What each word of the vocabulary says, also the many that this game never uses.</summary>
public class VocabularyTests : ReportTest
{
    /// <summary>
    /// The tail of the events that carry the session count. It holds because Begin starts a fresh
    /// game in its first session and no row lets enough time pass for a second.
    /// </summary>
    private const string Session = "Session_Count: 1";

    /// <summary>
    /// The left side lists the events in the order they are sent, joined by '|'. Empty and null
    /// parts are left out and the rest close up, so "Upgrade", "", "Gate", null, "3" becomes x_0 to
    /// x_2. Worlds and levels given from zero are told one higher, as level 3 becomes 4, and a
    /// value of 1e200 is held down to the largest float. Progression levels are filled up to four
    /// digits, 7 to 0007, while 12345 keeps its five. The rows take the manager as an argument
    /// because the table is static and no game has begun when it is built.
    /// </summary>
    private static readonly (string Events, Action<TemplateAnalyticsManager> Say)[] words =
    [
        ("Design x_0: Upgrade, x_1: Gate, x_2: 3", one => one.LogDesignEvent("Upgrade", "", "Gate", null, "3")),
        ("Design Value: 250, x_0: Upgrade, x_1: InputRate, x_2: 4", one => one.LogIdleUpgrade("Upgrade", "InputRate", 3, 250)),
        ($"Design Value: {(double)float.MaxValue}, x_0: Upgrade, x_1: Late, x_2: 1", one => one.LogIdleUpgrade("Upgrade", "Late", 0, 1e200)),
        ("Design Value: 1, x_0: LevelUp, x_1: 3|Design Value: 2, x_0: LevelUpSoft, x_1: 3|Design Value: 3, x_0: LevelUpHard, x_1: 3", one => one.LogIdleLevelUp(2, 1, 2, 3)),
        ("Design x_0: World, x_1: 2", one => one.LogIdleWorldAvailable(1)),
        ("Design x_0: SelectWorld, x_1: 2", one => one.LogIdleSelectWorld(1)),
        ("Design x_0: Request, x_1: Epic", one => one.LogRequest(UpgradeType.Epic)),
        ("Design x_0: RequestIgnored, x_1: Epic", one => one.LogRequestIgnored(UpgradeType.Epic)),
        ("Design x_0: RequestDenied, x_1: Epic", one => one.LogRequestDenied(UpgradeType.Epic)),
        ("Design x_0: RequestAccepted, x_1: Epic, x_2: unknown", one => one.LogRequestAccepted(UpgradeType.Epic)),
        ("Design x_0: RequestAccepted, x_1: Epic, x_2: False", one => one.LogRequestAccepted(UpgradeType.Epic, false)),
        ("Design x_0: RequestDisabled, x_1: Epic", one => one.LogRequestDisabled(UpgradeType.Epic)),
        ($"open |Monetisation First: open, {Session}", one => one.LogMonetisationEvent("open")),
        ($"open Data: twice|Monetisation First: open, Second: twice, {Session}", one => one.LogMonetisationEvent("open", "twice")),
        ($"paid Currency: EUR, Value: 2.5|Monetisation Value: 2.5, First: paid, Currency: EUR, {Session}", one => one.LogMonetisationEvent(2.5, "paid", "EUR")),
        ($"paid Data: hat, Currency: EUR, Value: 2.5|Monetisation Value: 2.5, First: paid, Second: hat, Currency: EUR, {Session}", one => one.LogMonetisationEvent(2.5, "paid", "hat", "EUR")),
        ($"Resource FlowType: Source, ItemType: Gift, ItemID: hat, Amount: 5, Currency: SoftCurrency, {Session}", one => one.LogResourceEvent(Flow.Source, ResourceItemType.Gift, "hat", 5, "SoftCurrency")),
        ($"Debug Value: oops, {Session}", one => one.LogDebugEvent("oops")),
        ($"Purchase Product: hat, Product_Class: Premium, Coins: 7, Basic_Products_Left: 2, {Session}",
            one => one.LogPurchase(new Hat(), 7, new Dictionary<TemplateStoreManager.ProductClass, int> { [TemplateStoreManager.ProductClass.Basic] = 2 })),
        ($"Store_Opened Product_Class: Special, {Session}", one => one.LogStoreOpened(TemplateStoreManager.ProductClass.Special)),
        ("Progression Status: Start, First: game, Level: 0007", one => one.LogProgressionStartGame(7)),
        ("Progression Status: Complete, First: game, Level: 12345, Second: beach, Score: 9", one => one.LogProgressionStopGame(true, 12345, 9, "beach")),
        ("Progression Status: Fail, First: game, Level: 0001, Score: 0", one => one.LogProgressionStopGame(false, 1, 0)),
        ($"sky_Experiment_blue {Session}", one => one.LogExperimentLegacy("sky", "blue")),
        ($"Custom {Session}", one => one.LogGameEvent("Custom")),
        ($"sky_blue {Session}|sky_sea_green {Session}|Start_MiniGame Time_In_Menu: 2, Env_Level: beach, sky: blue, {Session}", one =>
        {
            one.LogExperiment("sky", "blue");
            // The hyphen becomes an underscore in the event's name. This second variant sends its
            // own event but does not displace the first, so the minigame below still says "sky:
            // blue".
            one.LogExperiment("sky", "sea-green");
            one.LogStartMinigame(2, "beach");
        }),
        ($"Continue_Offered Continue_Reason: Score, {Session}|Continue_Claimed Continue_Reason: Interval, {Session}", one =>
        {
            one.LogContinue(ContinueState.Offered, ContinueReason.Score);
            one.LogContinue(ContinueState.Claimed, ContinueReason.Interval);
        }),
        ($"Promotion_Clicked Promotion_Game: Farm, Asset_Id: 3, {Session}", one => one.LogPromotion(PromotionState.Clicked, "Farm", "3")),
        ($"Game_Background {Session}|Game_Background Time_In_Menu: 1.5, {Session}", one =>
        {
            one.LogPaused();
            // The time in the menu appears only when it is given; the call above sends the same
            // event without it.
            one.LogPaused(1.5f);
        }),
        ($"Streaks_Page Promo_Games: 1, Played_Games: 2, Streak_Days: 3, {Session}", one => one.LogStreaksPage(1, 2, 3)),
        ($"Bonus_Offered Bonus_Description: coins, {Session}", one => one.LogBonusOffered("coins")),
        ($"Bonus_Accepted Bonus_Description: coins, {Session}", one => one.LogBonusAccepted("coins")),
        ($"OpportunityOffered Placement: ferry, {Session}", one => one.LogOpportunityOffer("ferry")),
        ($"OpportunityAccepted Placement: ferry, TimeTaken: 4, {Session}", one => one.LogOpportunityAccepted("ferry", 4)),
        ("Speed x_: 4|Speed x_: 0.5|Speed x_: fast|Speed car: red, bus: 2", one =>
        {
            one.LogParameterEvent("Speed", 4);
            one.LogParameterEvent("Speed", .5f);
            one.LogParameterEvent("Speed", "fast");
            // A list is read as names and values in turn, car: red and bus: 2, whereas the single
            // values above go under the fixed name "x_".
            one.LogParameterEvent("Speed", ["car", "red", "bus", "2"]);
        }),
        ($"hv_ad_rewarded_reward Verbose: True, reward: coins, amount: 3, {Session}", one => one.LogAdvertRewardGiven(Halvik.Utilities.Adverts.AdType.VideoReward, "coins", 3, "ferry")),
        ($"hv_ad_interstitial_blocker_closed {Session}", one => one.LogInterstitialBlocker(false)),
        // The survey's reward goes to whoever opens its link, so its token is nobody else's business.
        ($"Deep_Link URL: bootcampbay://survey/complete?from=site, First: True, {Session}|Design x_0: DeepLink, x_1: bootcampbay://survey/complete?from=site, x_2: True",
            one => one.LogDeepLink(new Uri("bootcampbay://survey/complete?token=secret&from=site"), true)),
    ];

    [Test]
    public void EachWordSaysWhatItShould()
    {
        Begin();
        // Failures are gathered, so one wrong row does not hide those after it.
        Assert.Multiple(() =>
        {
            // The rows share one manager, so whatever a row leaves behind in it, such as an
            // experiment's variant, is there for the rows that follow. A new row has to be placed
            // with that in mind.
            foreach (var (events, say) in words)
                Assert.That(string.Join('|', Hear(() => say(Analytics))), Is.EqualTo(events));
        });
    }

    [Test]
    public void WhatMakesNoSenseIsRefusedAndNotTold()
    {
        Begin();
        // The outer check demands silence as well as the exceptions: a call has to be refused
        // before any part of it is sent.
        Assert.That(Hear(() =>
        {
            // One name without its value cannot form a pair.
            Assert.That(() => Analytics.LogParameterEvent("Speed", ["car"]), Throws.InvalidOperationException);
            // The cast makes a state that the method has no word for, as happens when a state is
            // added to the enum but not to the method. The promotion below is treated alike.
            Assert.That(() => Analytics.LogContinue((ContinueState)7, default), Throws.TypeOf<NotImplementedException>());
            Assert.That(() => Analytics.LogPromotion((PromotionState)7, "", ""), Throws.TypeOf<NotImplementedException>());
        }), Is.Empty);
    }

    [Test]
    public void AReferrerIsToldInShortWords()
    {
        Begin();
        // The address has 11 + 150 = 161 characters. Texts are cut at 100, which leaves 89 of the
        // x's behind "utm_source=", while the source told on its own keeps 100 of them.
        var result = new InstallReferrer.Result("utm_source=" + new string('x', 150), 5) { AppInstallTime = 6 };
        // Comes before the telling, which is expected to give utm_source as a parameter of its own
        // beside the address.
        result.Decode();
        // Single also makes sure that the referrer is told in one event and no more.
        var heard = Hear(() => Analytics.LogInstallReferrer(result)).Single();
        Assert.That(heard, Is.EqualTo($"InstallReferrer URL: utm_source={new string('x', 89)}, ClickTime: 5, InstallTime: 6, InstantExperienceLaunched: False, utm_source: {new string('x', 100)}, {Session}"));
    }

    /// <summary>
    /// A larger unit is taken only above one whole of it, so 60 stays in seconds and 61 becomes a
    /// minute. The rest is cut off, not rounded: 1e6 seconds are about 1.65 weeks and give 1. The
    /// sign does not affect the choice of unit.
    /// </summary>
    [TestCase(60, "60seconds"), TestCase(61, "1minutes"), TestCase(-7200, "-2hours"), TestCase(86401, "1days"), TestCase(1e6, "1weeks"), TestCase(0, "0seconds")]
    public void DurationsAreToldInWords(double seconds, string words) => Assert.That(GetDurationId(seconds), Is.EqualTo(words));

    /// <summary>
    /// The number is counted in tens (da), hundreds (h), thousands (k) or millions (M) and the
    /// remainder is dropped, so 42 is four tens. Below ten it stands without a unit, and a minus
    /// sign stays in front.
    /// </summary>
    [TestCase(7, "7"), TestCase(42, "4da"), TestCase(512, "5h"), TestCase(5000, "5k"), TestCase(2.5e6, "2M"), TestCase(-42, "-4da")]
    public void NumbersAreToldInWords(double number, string words) => Assert.That(GetNumericId(number), Is.EqualTo(words));

    /// <summary>
    /// Supplies the "hat" and "Premium" that the purchase row expects. The store it would belong to
    /// is null, so LogPurchase can be tested this way only while it does without the first
    /// argument.
    /// </summary>
    private sealed class Hat() : TemplateStoreManager.Product(null!, "hat", "Hat", null, null, TemplateStoreManager.ProductClass.Premium, false, 0);
}
