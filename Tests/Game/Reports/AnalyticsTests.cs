/*
 * Tests what reaches Firebase before and after the player agrees, and when Firebase fails. Begin
 * fixes the outcome of Firebase's check and then starts a small scene with the analytics manager.
 * Events logged before Activate wait in the manager, and Received shows what has come through to
 * the stand of Firebase used here. Activate and Deactivate open and close the way, and the tests
 * look at what was kept, dropped or sent in between.
 */
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Template;

namespace Tests.Game.Reports;

public class AnalyticsTests : HostTest
{
    private TemplateAnalyticsManager analytics = null!;

    private static FirebaseProject Firebase => Outside.Here.Firebase;
    /// <summary>
    /// Builds a new array at each call, so an index or length belongs to that moment only.
    /// </summary>
    private static string[] Received => [.. Firebase.Events.Select(one => one.ToString())];

    [SetUp]
    public void Begin() => Begin(Outcome.Succeed, "");

    /// <summary>
    /// The outcome must be set before the initialiser is placed, because starting the managers is
    /// what sets off the check. The step of zero seconds lets them start without moving the clock.
    /// </summary>
    private void Begin(Outcome check, string detail)
    {
        Firebase.Check.Next(check, detail);
        var initialiser = new ReportInitialiser();
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        analytics = initialiser.GetManager<TemplateAnalyticsManager>()!;
    }

    [Test]
    public void WhatWasReportedBeforeThePlayerAgreesFollowsInOrder()
    {
        analytics.SetSegment("tier1");
        analytics.LogMonetisationEvent("open_iap");
        analytics.LogDesignEvent(2.5f, "Upgrade", "", "Gate", null, "3");
        analytics.SessionCount = 8;
        StepUntil(() => analytics.FirebaseManager.Answer is not null);
        // Even with Firebase's answer there, nothing may be sent until the player has agreed.
        Assert.That(Received, Is.Empty);

        analytics.Activate();
        // The second call must not send the waiting events again.
        analytics.Activate();
        // The first two events come from the activation itself. Empty and null parts are left out
        // without a gap, so "3" becomes x_2. Session_Count is still 1 although 8 was set before
        // sending: it is fixed when the event is logged.
        Assert.That(Received[2..], Is.EqualTo(new[] { "open_iap ", "Monetisation First: open_iap, Session_Count: 1", "Design Value: 2.5, x_0: Upgrade, x_1: Gate, x_2: 3" }));
        Assert.That(Firebase.UserProperties["segment"], Is.EqualTo("tier1"));

        analytics.Deactivate();
        analytics.LogDebugEvent("late");
        // Five are the two from the activation and the three above. "late" is held back, not lost,
        // and follows on the next activation.
        Assert.That((Firebase.Collects, Received.Length), Is.EqualTo((false, 5)));
        analytics.Activate();
        Assert.That(Received[^1], Is.EqualTo("Debug Value: late, Session_Count: 8"));
    }

    [TestCase(Outcome.Fail, "UnavailableMissing"), TestCase(Outcome.Cancel, "It broke"), TestCase(Outcome.Never, "")]
    public void TheGameGoesOnWithoutFirebase(Outcome outcome, string detail)
    {
        // The setup has already started a game in which the check succeeds. It is ended and a new
        // one begun, with a log handler that ignores what a failed check may write.
        Host.End();
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Log.Handler = static (_, _) => { };
        Begin(outcome, detail);
        analytics.Activate();
        analytics.LogDebugEvent("nobody hears it");
        // Outcome.Never gives no answer to wait for, so a fixed number of steps is taken. Yielding
        // gives other threads a chance to finish their work.
        for (var i = 0; i < 20; i++)
        {
            Host.Step(.1);
            Thread.Yield();
        }

        Assert.That(Received, Is.Empty);
        Assert.That(Firebase.Collects, Is.False);
    }

    [Test]
    public void AnEventThatIsRefusedHoldsUpNoOther()
    {
        StepUntil(() => analytics.FirebaseManager.Answer is not null);
        // Refused events are tried both while waiting and after activation: an empty name here, an
        // empty parameter name below.
        analytics.LogCustomEvent("");
        analytics.LogCustomEvent("Next", addCommonParameters: false);
        analytics.Activate();
        analytics.LogCustomEvent("Odd", new EventData { [""] = 1 }, false);
        analytics.LogCustomEvent("Absent", new EventData { ["text"] = null }, false);

        analytics.LogCustomEvent("Monetisation", new EventData { ["First"] = null }, false);
        analytics.LogAdvertRevenue(new AnalyticsManager.RevenueData(AnalyticsManager.AdvertType.Banner, null!, "USD", .01));

        // The three stand directly one after another, so the refused ones left nothing behind. A
        // null value is sent as empty text.
        Assert.That(Received[2..5], Is.EqualTo(new[] { "Next ", "Absent text: ", "Monetisation First: " }));
        Assert.That(Received[5], Does.StartWith("ad_impression ad_platform: , "));
    }

    [Test]
    public void WhoeverNeverAgreesFillsNoMemory()
    {
        for (var i = 0; i < 5000; i++)
            analytics.LogDebugEvent($"{i}");
        StepUntil(() => analytics.FirebaseManager.Answer is not null);
        analytics.Activate();

        // The newest event must survive, so when the store is full it is older ones that give way.
        Assert.That(Received[^1], Does.StartWith("Debug Value: 4999"));
        Assert.That(Received, Has.Length.LessThanOrEqualTo(1000));
    }

    /// <summary>
    /// A name that begins with a digit or a sign gets a letter in front, and characters that are
    /// not allowed become underscores. A valid name stays as it is.
    /// </summary>
    [TestCase("5 stars", "x_5_stars"), TestCase("-x", "x_x"), TestCase("Session_Count", "Session_Count"), TestCase("0", "x_0")]
    public void NamesFollowFirebasesRules(string name, string expected) => Assert.That(FirebaseAnalyticsController.ConvertName(name), Is.EqualTo(expected));

    /// <summary>
    /// Acquires just the two managers that these tests need, so no other part of the game can
    /// report events of its own.
    /// </summary>
    private sealed class ReportInitialiser : SceneInitialiser
    {
        public override SaveGameManager? SaveGameManager => GetManager<SaveGameManager>();

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<SaveGameManager>();
            AcquireManager<TemplateAnalyticsManager>();
        }
    }
}
