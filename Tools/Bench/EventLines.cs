/*
 * Measures what it costs to log an event, from the call to the back ends. Event starts a host with
 * a folder of its own, places the small Start initialiser in the scene to get the managers, waits
 * until Firebase has answered, and only then activates analytics and measures.
 */
using Engine;
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Template;

namespace Bench;

internal static class EventLines
{
    private const int EventsInARow = 100;

    /// <summary>One event with five values, from its call until both back ends have it. It also lands in a file, on a worker.</summary>
    [Line("event_us", "us", Limit = 50)]
    private static double Event()
    {
        var folder = Directory.CreateTempSubdirectory("bench-events-").FullName;
        try
        {
            Host.End();
            Host.Begin(new HostOptions { DataFolder = folder });
            Outside.Begin();
            var start = new Start();
            Host.Scenes.Active.Place(new SceneObject("Start") { start });
            // One step lets the initialiser run; the managers are fetched after it.
            Host.Step(1 / 60.0);
            var analytics = start.GetManager<TemplateAnalyticsManager>()!;
            // Steps without game time until the answer is there, so that the start-up is not part
            // of the measurement.
            while (analytics.FirebaseManager.Answer is null)
                Host.Step(0);
            analytics.Activate();
            var time = Measure.Milliseconds(() =>
            {
                for (var i = 0; i < EventsInARow; i++)
                {
                    // The level changes with each event, so no two in a row are alike.
                    analytics.LogCustomEvent(AnalyticsManager.MonetisationEventName, new EventData
                    {
                        [AnalyticsManager.FirstParameterKey] = "unlock", [AnalyticsManager.SecondParameterKey] = "Area_Jump",
                        [AnalyticsManager.ValueParameterKey] = 12.5f, [AnalyticsManager.CurrencyParameterKey] = "EUR", ["Level"] = i,
                    });
                }
            }, runs: 60);
            // Events that were dropped on the way would look fast, so both receivers must have got
            // some.
            if (Outside.Here.Firebase.Events.Count == 0 || Outside.Here.Attribution.Received.Count == 0)
                throw new InvalidOperationException("Somebody has not heard of the events.");
            // From milliseconds for the row to microseconds for one event: 2 ms for 100 events are
            // 20 us each.
            return time / EventsInARow * 1000;
        }
        finally
        {
            Host.End();
            Directory.Delete(folder, recursive: true);
        }
    }

    private class Start : SceneInitialiser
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
