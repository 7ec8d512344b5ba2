using Engine;
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Halvik.Helper;

namespace Template;

/// <summary>The game's words for what it reports. Every operation sends its event to all back ends, as far as the player allows it.</summary>
public partial class TemplateAnalyticsManager : AnalyticsManager
{
    private readonly EventWriter writer;
    private readonly PlaySessions sessions;
    private readonly AdvertTrail adverts;

    public TemplateAnalyticsManager() => (writer, sessions, adverts) = (new EventWriter(this), new PlaySessions(this), new AdvertTrail(this));

    /// <summary>Somebody has been away for so long that their return counts as a new session.</summary>
    public event Action? sessionEndedEvent;

    public override int SessionTimeout => 60;

    internal SaveGameManager Save => ((SceneInitialiser)Initialiser!).SaveGameManager!;

    protected override IAnalyticsController[] CreateControllers() => [.. base.CreateControllers(), new SingularController()];

    protected override string GetPlayerId() => DeviceHelper.DeviceId;

    /// <summary>Replaces whatever the caller put there.</summary>
    protected override void AddCommonParameters(EventData eventData) => eventData["Session_Count"] = SessionCount;

    protected override void AccumulateAdvertRevenue(AdvertType advertType, string currency, double amount) => adverts.AddRevenue(advertType, currency, amount);

    // ---- Its life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        sessions.Begin();
        Save.AutosaveIsDue += sessions.Stamp;
        Save.SaveGameHasBeenReplaced += sessions.BeginStretch;
    }

    protected override void OnShutdown()
    {
        Save.AutosaveIsDue -= sessions.Stamp;
        Save.SaveGameHasBeenReplaced -= sessions.BeginStretch;
        base.OnShutdown();
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        FirebaseManager.Firebase = Outside.Here.Firebase;
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        (Initialiser as BaseTemplateInitialiser).Live?.RegisterDeepLinkAction(LogDeepLink);
    }

    protected override void OnDeactivate()
    {
        (Initialiser as BaseTemplateInitialiser).Live?.UnregisterDeepLinkAction(LogDeepLink);
        base.OnDeactivate();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
            sessions.Pause();
        else if (sessions.Resume())
            sessionEndedEvent?.Invoke();
    }

    /// <summary>A link that a back end has found for this player.</summary>
    public void OnDeepLink(string deepLink) => (Initialiser as BaseTemplateInitialiser).Live?.RegisterDeepLink(deepLink);
}
