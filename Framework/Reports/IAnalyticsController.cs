using Halvik.Iap;

namespace Halvik.Analytics;

/// <summary>One back end that reports go to.</summary>
public interface IAnalyticsController
{
    /// <summary>The first call. Whoever is silent for longer than the time-out begins a new session.</summary>
    void SetupController(AnalyticsManager ownerManager, int sessionTimeout);

    void SetPlayerId(string id);
    void SetExperiment(string experiment);
    void SetSegment(string segment);

    /// <summary>The player allows reports.</summary>
    void Activate();

    /// <summary>The player has withdrawn that.</summary>
    void Deactivate();

    void LogAdvertRevenue(AnalyticsManager.RevenueData revenueData);

    /// <summary>The same revenue, straight from the advert's own thread.</summary>
    void LogAdvertRevenueImmediate(AnalyticsManager.RevenueData revenueData);

    void LogAdvert(AnalyticsManager.AdvertType type, AnalyticsManager.AdvertMode mode, string provider, string placement);
    void LogCustomEvent(string eventName, EventData eventData);
    void LogTransaction(StoreProduct product, string marker, string? payload, bool restored);
}
