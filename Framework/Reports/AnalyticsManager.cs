using Halvik.Extensions;
using Halvik.Iap;

namespace Halvik.Analytics;

/// <summary>
/// Tells every back end what happens in the game, while the player allows it. What is reported at other times waits
/// in memory and follows when the player agrees.
/// </summary>
public abstract partial class AnalyticsManager : Manager
{
    private IAnalyticsController[] controllers = [];
    private Action? hasActivated;
    private string pendingExperiment = "";
    private string pendingSegment = "";
    private string playerId = "";
    private bool initialised;
    private bool activated;

    /// <summary>Reports may be sent now. Each listener hears it once.</summary>
    public event Action HasActivated
    {
        add => hasActivated += value;
        remove => hasActivated -= value;
    }

    public string AdvertProvider => "applovin";

    public ExecutionManager ExecutionManager { get; private set; } = null!;
    public FirebaseManager FirebaseManager { get; private set; } = null!;

    /// <summary>Seconds away after which a return counts as a new session.</summary>
    public abstract int SessionTimeout { get; }

    protected abstract string GetPlayerId();

    protected abstract void AddCommonParameters(EventData eventData);

    protected abstract void AccumulateAdvertRevenue(AdvertType advertType, string currency, double amount);

    /// <summary>One new controller for each back end, in the order in which they hear of everything.</summary>
    protected virtual IAnalyticsController[] CreateControllers() => [new FirebaseAnalyticsController()];

    protected override void OnInitialise()
    {
        base.OnInitialise();
        playerId = GetPlayerId();
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        ExecutionManager = Initialiser!.AcquireManager<ExecutionManager>();
        FirebaseManager = Initialiser.AcquireManager<FirebaseManager>();
    }

    public void RegisterActivatedAction(Action activatedAction)
    {
        if (activated)
            activatedAction();
        else
            HasActivated += activatedAction;
    }

    public void UnegisterActivatedAction(Action activatedAction) => HasActivated -= activatedAction;

    public void SetExperiment(string experiment)
    {
        if (!initialised)
            pendingExperiment = experiment;
        foreach (var controller in controllers)
            controller.SetExperiment(experiment);
    }

    public void SetSegment(string segment)
    {
        if (!initialised)
            pendingSegment = segment;
        foreach (var controller in controllers)
            controller.SetSegment(segment);
    }

    public void UpdatePlayerId(string id)
    {
        foreach (var controller in controllers)
            controller.SetPlayerId(id);
    }

    /// <summary>The player allows reports: everything that waited is sent. A back end that fails here fails the caller.</summary>
    public void Activate()
    {
        if (activated)
            return;
        if (initialised)
        {
            foreach (var controller in controllers)
                controller.Activate();
        }
        else
        {
            SetupControllers();
        }
        SendWaiting();
        activated = true;
        var listeners = hasActivated;
        hasActivated = null;
        listeners.SafeInvoke();
    }

    /// <summary>The player no longer allows reports.</summary>
    public void Deactivate()
    {
        if (!initialised || !activated)
            return;
        foreach (var controller in controllers)
            controller.Deactivate();
        activated = false;
    }

    private void SetupControllers()
    {
        controllers = [];
        var created = CreateControllers();
        foreach (var controller in created)
            controller.SetupController(this, SessionTimeout);
        foreach (var controller in created)
            controller.SetPlayerId(playerId);
        foreach (var controller in created)
            controller.Activate();
        // Only now: a set-up that failed half-way is begun anew, with new controllers, at the next try.
        controllers = created;
        initialised = true;
        if (pendingExperiment.Length > 0)
            SetExperiment(pendingExperiment);
        if (pendingSegment.Length > 0)
            SetSegment(pendingSegment);
        pendingExperiment = pendingSegment = "";
    }

    // ---- Events ----

    public void LogCustomEvent(string eventName, EventData? eventData = null, bool addCommonParameters = true)
    {
        eventData ??= [];
        // Also for an event that has to wait: it tells of the moment at which it happened.
        if (addCommonParameters)
            AddCommonParameters(eventData);
        Report(events, new Event(eventName, eventData));
    }

    public void LogTotalPlayTime(TotalPlayTime totalPlayTime) =>
        LogCustomEvent(TotalPlayTimeEventName, new EventData { [FirstParameterKey] = totalPlayTime });

    public void LogTutorialComplete() => LogCustomEvent(TutorialCompleteEventName);

    public void LogTransaction(StoreProduct product, string marker, string? payload = null, bool restoring = false) =>
        Report(transactions, new Transaction(product, marker, payload, restoring));

    public void LogAdvert(AdvertType type, AdvertMode mode, string placement) => Report(adverts, new Advert(type, mode, placement));

    public void LogAdvertShown(AdvertType type, string placement) => LogAdvert(type, AdvertMode.Shown, placement);
    public void LogAdvertFailed(AdvertType type, string placement) => LogAdvert(type, AdvertMode.Failure, placement);
    public void LogAdvertClicked(AdvertType type, string placement) => LogAdvert(type, AdvertMode.Clicked, placement);
    public void LogAdvertReward(string placement) => LogAdvert(AdvertType.VideoReward, AdvertMode.Reward, placement);

    public void LogAdvertRevenue(RevenueData revenueData)
    {
        Report(revenues, revenueData);
        AccumulateAdvertRevenue(revenueData.AdvertType, revenueData.Currency, revenueData.Revenue);
    }

    /// <summary>May come from any thread. Before the activation it does nothing: the same revenue waits as an ordinary report.</summary>
    public void LogAdvertRevenueImmediate(RevenueData revenueData)
    {
        if (activated)
            Tell(revenueData, static (controller, revenue, _) => controller.LogAdvertRevenueImmediate(revenue));
    }
}
