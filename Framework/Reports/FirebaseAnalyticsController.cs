/*
 * Passes custom events, advert revenue and player properties to Firebase, and bridges the time
 * until Firebase reports whether it can be used. The manager calls SetupController first, which
 * registers for that answer. Until it comes firebaseApp is null, and each call leaves its data in
 * a pending field or list. Enable then replays what waited, while Disable drops the waiting lists.
 */
using Halvik.Iap;

namespace Halvik.Analytics;

/// <summary>Sends events and advert revenue to Firebase. What comes before Firebase is ready waits for it.</summary>
public class FirebaseAnalyticsController : IAnalyticsController
{
    private const string ExperimentProperty = "experiment", SegmentProperty = "segment";

    private AnalyticsManager manager = null!;
    private IFirebaseAnalytics? firebaseApp;
    /// <summary>
    /// Remembered apart from the app, because Activate can come before there is one; Enable then
    /// applies it.
    /// </summary>
    private bool activated;
    /// <summary>
    /// Only the latest value of each is kept, and an empty one counts as nothing to set.
    /// </summary>
    private string pendingExperiment = "", pendingPlayerId = "", pendingSegment = "";

    // There until it is known whether Firebase can be used.
    private List<(string Name, EventData Data)>? pendingEvents;
    private List<AnalyticsManager.RevenueData>? pendingRevenue;

    public bool Ready => firebaseApp is not null;
    public FirebaseManager FirebaseManager => manager.FirebaseManager;

    public void SetupController(AnalyticsManager ownerManager, int sessionTimeout)
    {
        // The manager and the lists must be there before the registration: the FirebaseManager
        // property reads the manager, and a callback that came at once would have its clearing of
        // the lists undone if they were made afterwards.
        manager = ownerManager;
        (pendingEvents, pendingRevenue) = ([], []);
        FirebaseManager.RegisterActivation(available =>
        {
            if (available)
                Enable();
            else
                Disable();
        });
    }

    public void Enable()
    {
        // Must come before the replay below. Without an app LogCustomEvent would add to the very
        // list being looped over, which throws.
        firebaseApp = FirebaseManager.Firebase?.DefaultApp;
        if (firebaseApp is null)
        {
            Disable();
            return;
        }
        if (activated)
            firebaseApp.SetAnalyticsCollectionEnabled(true);
        // The properties go ahead of the waiting events, so that they are set when those events
        // are logged.
        if (pendingExperiment.Length > 0)
            SetExperiment(pendingExperiment);
        if (pendingPlayerId.Length > 0)
            SetPlayerId(pendingPlayerId);
        if (pendingSegment.Length > 0)
            SetSegment(pendingSegment);
        // The lists are null when Disable has run before, and then there is nothing to replay.
        foreach (var (name, data) in pendingEvents ?? [])
            SendLate(() => LogCustomEvent(name, data));
        foreach (var revenue in pendingRevenue ?? [])
            SendLate(() => LogAdvertRevenue(revenue));
        // Only drops the lists, despite its name: firebaseApp stays set, and later reports go
        // straight to it.
        Disable();
    }

    /// <summary>Nothing waits any longer.</summary>
    public void Disable() => (pendingEvents, pendingRevenue) = (null, null);

    public void SetPlayerId(string id)
    {
        if (firebaseApp is { } app)
            app.SetUserId(id);
        else
            pendingPlayerId = id;
    }

    public void SetExperiment(string experiment)
    {
        if (firebaseApp is { } app)
            app.SetUserProperty(ExperimentProperty, experiment);
        else
            pendingExperiment = experiment;
    }

    public void SetSegment(string segment)
    {
        if (firebaseApp is { } app)
            app.SetUserProperty(SegmentProperty, segment);
        else
            pendingSegment = segment;
    }

    public void Activate()
    {
        activated = true;
        firebaseApp?.SetAnalyticsCollectionEnabled(true);
    }

    public void Deactivate()
    {
        activated = false;
        firebaseApp?.SetAnalyticsCollectionEnabled(false);
    }

    public void LogCustomEvent(string eventName, EventData eventData)
    {
        if (firebaseApp is not { } app)
        {
            // Once Disable has run without an app the list is null, and the event is dropped here.
            pendingEvents?.Add((eventName, eventData));
            return;
        }
        ExtractMonetisationEvent(eventName, eventData);
        app.LogEvent(ConvertName(eventName), ConvertEventDataToFirebaseParameters(eventData));
    }

    public void LogAdvertRevenue(AnalyticsManager.RevenueData revenueData)
    {
        if (firebaseApp is not { } app)
        {
            pendingRevenue?.Add(revenueData);
            return;
        }
        FirebaseParameter[] parameters =
        [
            new("ad_platform", revenueData.AdvertPlatform), new("ad_source", revenueData.NetworkName), new("ad_unit_name", revenueData.AdUnitName),
            new("ad_format", revenueData.Type), new("currency", revenueData.Currency), new("value", revenueData.Revenue),
        ];
        app.LogEvent("ad_impression", parameters);
        // The same showing goes out under two names, so a sum over both counts its revenue twice.
        app.LogEvent("hv_ad_impression", parameters);
    }

    /// <summary>Money events are also counted under a name of their own each. Always false: the event itself still has to be sent.</summary>
    public bool ExtractMonetisationEvent(string eventName, EventData eventData)
    {
        // One without a name of its own is still counted as itself.
        if (eventName != AnalyticsManager.MonetisationEventName || TextOf(eventData.GetValueOrDefault(AnalyticsManager.FirstParameterKey)) is not { Length: > 0 } name)
            return false;
        // With First "Gem pack", Second 5, Currency "EUR" and Value 1.99, an extra event
        // "Gem_pack" carries Data "5", Currency "EUR" and Value "1.99". All are texts here, while
        // the Monetisation event itself keeps its numbers as numbers.
        var extracted = new EventData();
        Take(AnalyticsManager.SecondParameterKey, "Data");
        Take(AnalyticsManager.CurrencyParameterKey, AnalyticsManager.CurrencyParameterKey);
        Take(AnalyticsManager.ValueParameterKey, AnalyticsManager.ValueParameterKey);
        // Needs an app. LogCustomEvent has checked for one; any other caller must look at Ready
        // first.
        firebaseApp!.LogEvent(ConvertName(name), ConvertEventDataToFirebaseParameters(extracted));
        return false;

        void Take(string from, string to)
        {
            // A missing key is left out, while a key that holds null is sent as an empty text.
            if (eventData.TryGetValue(from, out var value))
                extracted[to] = TextOf(value);
        }
    }

    public bool ExtractCustomEvent(string eventName, EventData eventData) => ExtractMonetisationEvent(eventName, eventData);

    /// <summary>Names hold letters, digits and lines only, and begin with a letter.</summary>
    public static string ConvertName(string name)
    {
        // "Gem pack" becomes "Gem_pack", "3 stars" becomes "x_3_stars" and "_tag" becomes "x_tag".
        // An empty name stays empty, and letters outside the Latin alphabet are kept.
        var plain = name.Replace(character => !char.IsLetterOrDigit(character), '_');
        return plain.Length == 0 || char.IsLetter(plain[0]) ? plain : plain[0] == '_' ? "x" + plain : "x_" + plain;
    }

    public static List<FirebaseParameter> ConvertEventDataToFirebaseParameters(EventData eventData)
    {
        var parameters = new List<FirebaseParameter>(eventData.Count);
        foreach (var (key, value) in eventData)
        {
            var name = ConvertName(key);
            // An ulong has its own case because Convert.ToInt64 throws above long.MaxValue; the
            // unchecked cast wraps instead, so ulong.MaxValue is sent as -1. Flags, enumeration
            // values and null fall to the last case: true becomes "True" and null an empty text.
            parameters.Add(value switch
            {
                ulong number => new FirebaseParameter(name, unchecked((long)number)),
                sbyte or byte or short or ushort or int or uint or long => new FirebaseParameter(name, Convert.ToInt64(value)),
                float or double or decimal => new FirebaseParameter(name, Convert.ToDouble(value)),
                _ => new FirebaseParameter(name, TextOf(value)),
            });
        }
        return parameters;
    }

    // Firebase counts neither payments nor the steps of an advert, and revenue comes the ordinary way.

    public void LogTransaction(StoreProduct product, string marker, string? payload, bool restored)
    {
    }

    /// <summary>
    /// Has to stay empty while LogAdvertRevenue sends: RevenueData.SendLate calls both, so late
    /// revenue would be counted twice.
    /// </summary>
    public void LogAdvertRevenueImmediate(AnalyticsManager.RevenueData revenueData)
    {
    }

    public void LogAdvert(AnalyticsManager.AdvertType type, AnalyticsManager.AdvertMode mode, string provider, string placement)
    {
    }

    /// <summary>
    /// The invariant culture keeps 1.5 as "1.5" on a device whose language writes a comma.
    /// </summary>
    private static string TextOf(object? value) => FormattableString.Invariant($"{value}");

    /// <summary>An event that Firebase refuses must not hold up those behind it.</summary>
    private static void SendLate(Action send)
    {
        try
        {
            // Only an ArgumentException is swallowed; any other kind ends the replay and leaves
            // Enable.
            send();
        }
        catch (ArgumentException)
        {
            // As when it is sent at once: the hub lets it go, too.
        }
    }
}
