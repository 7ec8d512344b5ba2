using Game.Services;
using Halvik;
using Template;

namespace Tests.Game.Reports;

/// <summary>The analytics manager alone, with its back ends, and a player who can be asked.</summary>
public abstract class ReportTest : HostTest
{
    private int savesUnderWay;

    protected TemplateAnalyticsManager Analytics { get; private set; } = null!;

    protected static FirebaseProject Firebase => Outside.Here.Firebase;
    protected static AttributionService Attribution => Outside.Here.Attribution;
    protected static string[] Received => [.. Firebase.Events.Select(one => one.ToString())];
    protected static string[] Attributed => [.. Attribution.Received.Select(one => one.ToString())];

    /// <summary>Starts a game. What it says at every start is forgotten, unless a test is about that.</summary>
    protected void Begin(bool allowed = true)
    {
        Outside.Begin();
        var isNew = !File.Exists(Path.Combine(DataFolder, "preferences.json"));
        var initialiser = new ReportInitialiser();
        Host.Scenes.Active.Place(new SceneObject("Initialiser") { initialiser });
        Host.Step(0);
        Analytics = initialiser.GetManager<TemplateAnalyticsManager>()!;
        // A new player's first save is never announced. It would be taken for the end of a later one.
        StepUntil(() => initialiser.HasSaved || !isNew);
        savesUnderWay = 0;
        initialiser.SaveGameManager!.AutosaveIsDue += () => savesUnderWay++;
        initialiser.SaveGameManager.HasSaved += _ => savesUnderWay--;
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
        StepUntil(() => savesUnderWay == 0);
        var wall = Host.Clock.Wall.AddSeconds(secondsAway);
        Host.Begin(new HostOptions { DataFolder = DataFolder });
        Host.Clock.Wall = wall;
        Host.Log.Handler = static (_, _) => { };
        Begin();
    }

    private sealed class ReportInitialiser : SceneInitialiser
    {
        public bool HasSaved { get; private set; }
        public override SaveGameManager? SaveGameManager => GetManager<SaveGameManager>();

        protected override void OnInitialise()
        {
            base.OnInitialise();
            AcquireManager<SaveGameManager>().HasSaved += _ => HasSaved = true;
            AcquireManager<TemplateAnalyticsManager>();
        }
    }
}
