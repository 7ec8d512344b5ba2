/*
 * Passes selected game events to the attribution SDK and hands links back to the game's analytics
 * manager. SetupController comes first, since it stores the manager, picks the configuration and
 * creates the SDK object that the other methods use. Activate then starts the SDK, and a player id
 * set earlier waits in an event until that moment. Custom events are filtered by name, and
 * purchases in dollars take that same route a second time as a price band.
 */
using Engine;
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Halvik.Iap;

namespace Template;

/// <summary>
/// Tells the attribution service the few things by which it judges adverts: what players pay, what adverts earn, and some milestones.
/// Links that it finds lead into the game.
/// </summary>
public class SingularController : IAnalyticsController
{
    private const string LinkParameterPrefix = "_p";
    private const decimal PriceBand = 5;

    private SingularConfiguration configuration = new();
    private AnalyticsManager owner = null!;
    /// <summary>
    /// Null if the owner is of another type; links that arrive are then dropped.
    /// </summary>
    private TemplateAnalyticsManager? manager;
    private SingularSdk sdk = null!;
    private bool activated;

    /// <summary>
    /// Holds calls that must wait for the SDK to start; Activate runs them once and empties it.
    /// </summary>
    private event Action? OnSdkInitialised;

    public void SetupController(AnalyticsManager ownerManager, int sessionTimeout)
    {
        owner = ownerManager;
        manager = ownerManager as TemplateAnalyticsManager;
        // Without a live runtime configuration the default one stays. This must come before
        // CreateSdkObject, which reads the keys from it.
        configuration = RuntimeConfiguration.GetInstance().Live?.singular ?? configuration;
        CreateSdkObject(sessionTimeout);
    }

    /// <summary>The service hears nothing before the player agrees, so it must not begin with its object.</summary>
    public void CreateSdkObject(int sessionTimeout)
    {
        sdk = new SingularSdk { SingularAPIKey = configuration.apiKey, SingularAPISecret = configuration.apiSecret, sessionTimeoutSec = sessionTimeout, InitializeOnAwake = false };
        // With the manager it goes through changes of scenes, and ends when the manager does.
        owner.Object.Add(new SceneObject("SingularSDKObject") { sdk });
    }

    /// <summary>
    /// Before activation each call is queued, and they later run in order, so the last id given is
    /// the one that stays.
    /// </summary>
    public void SetPlayerId(string id)
    {
        if (activated)
            sdk.SetCustomUserId(id);
        else
            OnSdkInitialised += () => sdk.SetCustomUserId(id);
    }

    public void SetExperiment(string experiment)
    {
    }

    public void SetSegment(string segment)
    {
    }

    /// <summary>
    /// The first call starts the SDK; later ones only resume tracking, so the start and the link
    /// handlers are not repeated.
    /// </summary>
    public void Activate()
    {
        if (activated)
        {
            sdk.ResumeAllTracking();
            return;
        }
        sdk.InitializeSingularSDK();
        // Taken out and cleared before it runs, so no queued call is kept for a second run.
        var waiting = OnSdkInitialised;
        OnSdkInitialised = null;
        waiting?.Invoke();
        sdk.TrackingOptIn();
        sdk.ResumeAllTracking();
        sdk.SetDeferredDeepLinkHandler(OnDeferredDeepLink);
        sdk.SetSingularLinkHandler(OnSingularLinkResolved);
        activated = true;
    }

    /// <summary>
    /// Leaves the activated flag set, so the next Activate resumes instead of starting again.
    /// </summary>
    public void Deactivate() => sdk.StopAllTracking();

    /// <summary>
    /// Names without a case here are ignored, and so are monetisation events without a first
    /// parameter and play time events whose first parameter is no TotalPlayTime.
    /// </summary>
    public void LogCustomEvent(string eventName, EventData eventData)
    {
        var first = eventData.GetValueOrDefault(AnalyticsManager.FirstParameterKey);
        switch (eventName)
        {
            case AnalyticsManager.MonetisationEventName when first is not null:
                if (eventData.TryGetValue(AnalyticsManager.SecondParameterKey, out var second))
                    sdk.Event(TextOf(first), ("Data", TextOf(second)));
                else
                    sdk.Event(TextOf(first));
                break;
            case AnalyticsManager.TotalPlayTimeEventName when first is TotalPlayTime milestone:
                // The name is built from the milestone's own text, so changing that text changes
                // what the service receives.
                sdk.Event("Played" + milestone);
                break;
            case AnalyticsManager.TutorialCompleteEventName:
                sdk.Event(AnalyticsManager.TutorialCompleteEventName);
                break;
        }
    }

    public void LogAdvertRevenueImmediate(AnalyticsManager.RevenueData revenueData) => sdk.AdRevenue(
        new SingularAdData(revenueData.AdvertPlatform, revenueData.Currency, revenueData.Revenue)
        {
            Details =
            [
                ("Ad group id", revenueData.AdGroupId), ("Ad group name", revenueData.AdGroupName), ("Ad group type", revenueData.AdGroupType),
                ("Placement name", revenueData.PlacementName), ("Ad type", revenueData.Type), ("Ad unit id", revenueData.AdUnitId),
                ("Ad unit name", revenueData.AdUnitName), ("Impression id", revenueData.ImpressionId), ("Network name", revenueData.NetworkName),
                ("Placement id", revenueData.PlacementId), ("Precision", revenueData.Precision),
            ],
        });

    /// <summary>
    /// Does nothing; only LogAdvertRevenueImmediate passes revenue on to the service.
    /// </summary>
    public void LogAdvertRevenue(AnalyticsManager.RevenueData revenueData)
    {
    }

    public void LogAdvert(AnalyticsManager.AdvertType type, AnalyticsManager.AdvertMode mode, string provider, string placement)
    {
    }

    public void LogTransaction(StoreProduct product, string marker, string? payload, bool restored)
    {
        sdk.InAppPurchase(product, restored);
        LogUsdTransaction(product);
    }

    /// <summary>Whoever buys in dollars also counts as one who pays little or much.</summary>
    public void LogUsdTransaction(StoreProduct? product)
    {
        if (product?.Metadata is not { } about || !about.IsoCurrencyCode.Equals("USD", StringComparison.OrdinalIgnoreCase))
            return;
        // A price of 4.99 gives "LT_5_USD", and exactly 5 gives "GTE_5_USD". The 5 in the name is
        // plain text, so it must be changed together with PriceBand. With no second parameter,
        // this text becomes the event's name.
        LogCustomEvent(AnalyticsManager.MonetisationEventName, new EventData
        {
            [AnalyticsManager.FirstParameterKey] = (about.LocalisedPrice < PriceBand ? "LT" : "GTE") + "_5_USD",
        });
    }

    // ---- Links that the service has found ----

    public void OnDeferredDeepLink(string deepLink)
    {
        if (!string.IsNullOrEmpty(deepLink))
            manager.Live?.OnDeepLink(deepLink);
    }

    public void OnSingularLinkResolved(SingularLinkParams linkParams)
    {
        // Whoever makes such links may write anything into them.
        if (!Uri.TryCreate(linkParams.Deeplink, UriKind.Absolute, out var address))
            return;
        var link = new UriBuilder(address);
        // Escaped so that the text stays one value: "a&b=c" becomes "a%26b%3Dc" and cannot add
        // parameters to the link.
        if (!string.IsNullOrEmpty(linkParams.Passthrough))
            link.AppendQuery(LinkParameterPrefix, Uri.EscapeDataString(linkParams.Passthrough));
        manager.Live?.OnDeepLink(link.Uri.AbsoluteUri);
    }

    /// <summary>
    /// The invariant culture writes 1.5 with a point whatever the device's language; null gives an
    /// empty text.
    /// </summary>
    private static string TextOf(object? value) => FormattableString.Invariant($"{value}");
}
