/*
 * Connects the advert base class with the running game: its configuration, purchases, segment and
 * analytics. OnRegister fetches the tracking version from the game's experiments; Activate sets up
 * the platform and attaches the click and revenue handlers, which Deactivate detaches. The
 * segments without interstitials are gathered in Activate and looked up by AdvertBlocked. The
 * manager can outlive a game, so code that may run between two games looks the initialiser up anew
 * and accepts that there is none.
 */
using Engine;
using Game.Services;
using Halvik;
using Halvik.Analytics;
using Halvik.Helper;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>The game's adverts: which platform, which units, and who sees none.</summary>
public class TemplateAdvertManager : AdvertManager
{
    private const string TrackingVersionId = "att_ver", TrackingVersion = "14.5";

    public IVariable<VersionNumber> AppTransparencyTrackingVersion = null!;
    private readonly HashSet<string> noInterstitialSegmentSet = [];
    private BaseTemplateExperimentManager? experiments;

    /// <summary>
    /// A hard cast, which throws when the initialiser is of another type; the shortcuts below go
    /// through it. OnRegister and Reports test the type instead.
    /// </summary>
    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser;
    public RuntimeConfiguration? RuntimeConfiguration => TemplateInitialiser.RuntimeConfiguration;
    public TemplateConfiguration? TemplateConfiguration => TemplateConfiguration.GetInstance();
    public TemplateAnalyticsManager AnalyticsManager => TemplateInitialiser.AnalyticsManager;
    public TemplateIapManager IapManager => TemplateInitialiser.IapManager;
    public DebugManager DebugManager => TemplateInitialiser.DebugManager;
    public BaseTemplateExperimentManager BaseTemplateExperimentManager => TemplateInitialiser.BaseExperimentManager;
    public string CustomSegment => TemplateInitialiser.Segment;

    public override VersionNumber TransparencyTrackingVersion => AppTransparencyTrackingVersion.Value;

    public bool DebugShowDebugger
    {
        // The value is ignored: setting false calls ShowDebugger too.
        set => ShowDebugger();
    }

    /// <summary>
    /// The pattern's "or" binds before &amp;&amp;, so interstitials and banners both depend on the
    /// segment, and rewarded videos are never held back by it.
    /// </summary>
    public bool AdvertBlockedBySegment(AdType adType) => adType is AdType.Interstitial or AdType.Banner && InterstitialBlockedBySegment(CustomSegment);

    public bool InterstitialBlockedBySegment(string segment) => noInterstitialSegmentSet.Contains(segment);

    protected override bool AdvertBlocked(AdType adType) => base.AdvertBlocked(adType) || AdvertBlockedBySegment(adType);

    protected override void OnRegister()
    {
        base.OnRegister();
        // Adverts go on through a restart, but each game brings experiments of its own, and the scene between two games has none.
        if (((BaseManager)this).Initialiser.Live is not BaseTemplateInitialiser game || game.BaseExperimentManager == experiments)
            return;
        // Kept to recognise the same game at its next registration, so that its variable is not
        // created again.
        experiments = game.BaseExperimentManager;
        AppTransparencyTrackingVersion = experiments.CreateVersionNumberVariable(TrackingVersionId, new VersionNumber(TrackingVersion), true);
    }

    protected override bool Activate(Action<bool> onActivated, out IAdvertPlatform advertPlatform)
    {
        var configuration = RuntimeConfiguration.Live?.AdvertConfiguration ?? new AdvertConfiguration();
        advertPlatform = new AppLovinMaxAdvertPlatform(Outside.Here.Adverts, TorvexInitialiser.Instance?.EventLogger) { SdkKey = ServiceAddresses.Here.AdvertsKey ?? "" };
        // Only adds: before the first activation no segment is blocked, and one that was listed
        // stays so through a later activation.
        noInterstitialSegmentSet.UnionWith(configuration.noInterstitialSegmentList);
        foreach (var device in TemplateConfiguration.Live?.adMobTestDevices ?? [])
            advertPlatform.AddTestDevice(AdTestDeviceType.AdMob, device);
        // Purchases and segment are read once, at activation; a later change does not reach the
        // platform from here.
        advertPlatform.SetSegment(IapManager.HasPurchases, IapManager.TotalPurchases, CustomSegment);
        advertPlatform.SetUserId(DeviceHelper.DeviceId);
        if (!advertPlatform.Initialise(
                this, configuration.advertisingIdAndroid, configuration.advertisingSecretAndroid,
                configuration.bannerIdAndroid, configuration.interstitialIdAndroid, configuration.rewardedIdAndroid, onActivated))
            return false;
        // Attached only after a successful start. After a failure the platform is still handed
        // out, but its events do not arrive here.
        advertPlatform.ClickedEvent += OnAdvertClicked;
        advertPlatform.RevenueEvent += OnRevenue;
        return true;
    }

    protected override void Deactivate(IAdvertPlatform advertPlatform)
    {
        advertPlatform.ClickedEvent -= OnAdvertClicked;
        advertPlatform.RevenueEvent -= OnRevenue;
    }

    // Adverts go on through a restart, and nobody counts them between two games.
    private TemplateAnalyticsManager? Reports => (((BaseManager)this).Initialiser as BaseTemplateInitialiser).Live?.AnalyticsManager;

    /// <summary>
    /// Reports is read when the lambda runs, not at the click: the game in charge by then gets it,
    /// or nobody.
    /// </summary>
    private void OnAdvertClicked(AdType adType, string placement) =>
        SafeInvoke(adType, placement, (type, place) => Reports.Live?.LogAdvertClicked(type, place));

    private void OnRevenue(AnalyticsManager.RevenueData revenueData)
    {
        // Some back ends want it on the advert's own thread, at once.
        Reports.Live?.LogAdvertRevenueImmediate(revenueData);
        // The same revenue goes to a second method of the analytics; neither report replaces the
        // other.
        SafeInvoke(revenueData, revenue => Reports.Live?.LogAdvertRevenue(revenue));
    }
}

/// <summary>An advert of that type has been loaded.</summary>
public class NotificationAdvertLoaded(AdType advertType) : BaseNotification
{
    public AdType AdvertType { get; } = advertType;
}
