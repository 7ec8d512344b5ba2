using Game.Services;
using Halvik;
using Template;

namespace Tests.Game.Reports;

/// <summary>The analytics manager alone, with its back ends, and a player who can be asked.</summary>
public abstract class ReportTest : HostTest
{
    private string lastSave = "";

    protected TemplateAnalyticsManager Analytics { get; private set; } = null!;

    protected static FirebaseProject Firebase => Outside.Here.Firebase;
    protected static AttributionService Attribution => Outside.Here.Attribution;
    protected static string[] Received => [.. Firebase.Events.Select(one => one.ToString())];
    protected static string[] Attributed => [.. Attribution.Received.Select(one => one.ToString())];

    /// <summary>Starts a game. What it says at every start is forgotten, unless a test is about that.</summary>
    protected void Begin(bool allowed = true)
    {
        Outside.Begin();
        var initialiser = new ReportInitialiser();
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        Analytics = initialiser.GetManager<TemplateAnalyticsManager>()!;
        lastSave = "";
        initialiser.SaveGameManager!.AutosaveIsDue += () => Host.Preferences.SetText("Save", lastSave = Guid.NewGuid().ToString());
        StepUntil(() => Analytics.FirebaseManager.Answer is not null);
        if (allowed)
            Analytics.Activate();
    }

    /// <summary>What Firebase hears while that happens.</summary>
    protected static string[] Hear(Action what)
    {
        var before = Firebase.Events.Count;
        what();
        return Received[before..];
    }

    /// <summary>The process is killed: nobody hears of a pause, and only what the last save wrote is there.</summary>
    protected void KillAndBegin(double secondsAway = 0)
    {
        // A worker writes it.
        StepUntil(() => lastSave.Length == 0 || AtomicFile.Read(Path.Combine(DataFolder, "preferences.json"), System.Text.Encoding.UTF8.GetString)?.Contains(lastSave) == true);
        var wall = Host.Clock.Wall.AddSeconds(secondsAway);
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = wall;
        Host.Log.Handler = static (_, _) => { };
        Begin();
    }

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
