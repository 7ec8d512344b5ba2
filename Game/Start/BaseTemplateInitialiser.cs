using System.Collections;
using System.Globalization;
using Engine;
using Game;
using Halvik;
using Halvik.Cache;
using Halvik.Helper;
using Halvik.Ui;

namespace Template;

/// <summary>
/// Starts the game: shows the splash, acquires every manager in a fixed order, and holds the loading of assets back until
/// store and consent have answered.
/// </summary>
public abstract partial class BaseTemplateInitialiser : SceneInitialiser
{
    private const string launchedKey = "BaseTemplateInitialiser_Launched";
    private const string firstSessionVersionKey = "BaseTemplateInitialiser_FirstSessionVersion";
    private const string firstLaunchTimeKey = "BaseTemplateInitialiser_FirstLaunchTime";
    private const string playerIdKey = "BaseTemplateInitialiser_PlayerID";
    private const string debugOffsetDaysKey = "BaseTemplateInitialiser_DebugOffsetDays";
    private const string debugLimitedNoAdsKey = "BaseTemplateInitialiser_DebugLimitedNoAds";
    private const int secondsPerDay = 86400;

    public TemplateSaveGameManager TemplateSaveGameManager { get; set; } = null!;
    public CacheManager CacheManager { get; set; } = null!;
    public TemplateDataManager DataManager { get; set; } = null!;
    public TemplateUiManager UiManager { get; set; } = null!;
    public TemplateAnalyticsManager AnalyticsManager { get; set; } = null!;
    public GameExperimentManager GameExperimentManager { get; set; } = null!;
    public FacebookManager FacebookManager { get; set; } = null!;
    public ScreenCaptureManager ScreenCaptureManager { get; set; } = null!;
    public TemplateIapManager IapManager { get; set; } = null!;
    public KeyboardManager KeyboardManager { get; set; } = null!;
    public UiRenderTextureManager RenderTextureManager { get; set; } = null!;
    public TemplateAdvertManager AdvertManager { get; set; } = null!;
    public UiSoundManager UiSoundManager { get; set; } = null!;
    public LeaderboardManager LeaderboardManager { get; set; } = null!;
    public GroupsManager GroupsManager { get; set; } = null!;
    public FirebaseRemoteConfig RemoteConfig { get; set; } = null!;
    public UserMessagingPlatformManager UserMessagingPlatformManager { get; set; } = null!;
    public PurchaseManager PurchaseManager { get; set; } = null!;
    public PushNotificationManager? PushNotificationManager { get; set; }
    public FirebaseCrashlyticsManager FirebaseCrashlyticsManager { get; set; } = null!;

    public RuntimeConfiguration? RuntimeConfiguration { get; private set; }

    /// <summary>Nobody has ever launched the game on this device. After a restart it is false.</summary>
    public bool FirstSession { get; private set; }

    /// <summary>The start must not come to its end, as when the save cannot be read.</summary>
    public bool Halted { get; set; }

    public override SaveGameManager? SaveGameManager => TemplateSaveGameManager;

    public abstract BaseTemplateGameManager BaseGameManager { get; }
    public abstract BaseTemplateExperimentManager BaseExperimentManager { get; }

    public virtual string Segment => "default";

    public virtual string VersionText => "v" + Host.Device.Version + ApplicationInfo.BuildNumberSuffix;

    /// <summary>When the game was launched first, by the local calendar, in seconds since 1970.</summary>
    public double FirstLaunchTime
    {
        get => TemplateSaveGameManager.GetDouble(firstLaunchTimeKey, LocalSeconds(Host.Clock.Local));
        set => TemplateSaveGameManager.SetDouble(firstLaunchTimeKey, value);
    }

    /// <summary>The beginning of today, by the local calendar, in seconds since 1970.</summary>
    public double LocalDayEpochSeconds => LocalSeconds(Host.Clock.Local.Date) + DebugOffsetDays * (double)secondsPerDay;

    public string PlayerId => TemplateSaveGameManager.GetOrSetString(playerIdKey, "");

    public int DebugOffsetDays
    {
        get => TemplateSaveGameManager.GetInt(debugOffsetDaysKey);
        set => TemplateSaveGameManager.SetInt(debugOffsetDaysKey, value);
    }

    public bool DebugLimitedNoAds
    {
        get => TemplateSaveGameManager.GetBoolean(debugLimitedNoAdsKey);
        set => TemplateSaveGameManager.SetBoolean(debugLimitedNoAdsKey, value);
    }

    /// <summary>Starts the game anew in this process, as after another save was adopted.</summary>
    public void Restart()
    {
        Host.Preferences.Flush();
        SceneManager.LoadScene(RestartInitialiser.SceneName);
    }

    /// <summary>Takes the splash away; the game has begun.</summary>
    public void UnloadLogoSplash()
    {
    }

    protected override IEnumerator StartRoutine()
    {
        RuntimeConfiguration = RuntimeConfiguration.GetInstance();
        Configure();
        CheckFirstSession();
        return base.StartRoutine();
    }

    /// <summary>The configuration has been loaded, and nothing else.</summary>
    protected virtual void Configure()
    {
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        TemplateSaveGameManager = AcquireManager<TemplateSaveGameManager>();
        // Written back, so that the first start stores its own time.
        FirstLaunchTime = FirstLaunchTime;

        CacheManager = AcquireManager<CacheManager>();
        DataManager = AcquireManager<TemplateDataManager>();
        UiManager = AcquireManager<TemplateUiManager>();
        AnalyticsManager = AcquireManager<TemplateAnalyticsManager>();
        GameExperimentManager = AcquireManager<GameExperimentManager>();
        FacebookManager = AcquireManager<FacebookManager>();
        ScreenCaptureManager = AcquireManager<ScreenCaptureManager>();
        IapManager = AcquireManager<TemplateIapManager>();
        KeyboardManager = AcquireManager<KeyboardManager>();
        RenderTextureManager = AcquireManager<UiRenderTextureManager>();
        AdvertManager = AcquireManager<TemplateAdvertManager>();
        UiSoundManager = AcquireManager<UiSoundManager>();
        LeaderboardManager = AcquireManager<LeaderboardManager>();
        GroupsManager = AcquireManager<GroupsManager>();
        UserMessagingPlatformManager = AcquireManager<UserMessagingPlatformManager>();
        RemoteConfig = AcquireManager<FirebaseRemoteConfig>();
        FirebaseCrashlyticsManager = AcquireManager<FirebaseCrashlyticsManager>();

        if (!IapManager.Populated)
            IapManager.Populate();
        if (!BaseExperimentManager.Initialised)
            BaseExperimentManager.Initialise(GameExperimentManager.Initialise);
        UiManager.SetDataMananger(DataManager);
        PurchaseManager = AcquireManager<PurchaseManager>();
    }

    protected override void PrepareLoadAssets(Action<bool>? completionAction) => Run(WaitForSubsytems(completionAction));

    private IEnumerator WaitForSubsytems(Action<bool>? completionAction)
    {
        while (!IapManager.Initialised && !IapManager.Unavailable && !IapManager.Delayed)
            yield return null;
        UserMessagingPlatformManager.Initialise(() =>
        {
            TemplateSaveGameManager.InitialisePlatform();
            FacebookManager.Initialise(false, null);
            base.PrepareLoadAssets(completionAction);
        });
    }

    private void CheckFirstSession()
    {
        FirstSession = !Host.Preferences.Has(launchedKey);
        Host.Preferences.SetInt(launchedKey, 1);
        if (FirstSession)
            Host.Preferences.SetText(firstSessionVersionKey, Host.Device.Version);
    }

    private static double LocalSeconds(DateTime local) => (local - DateTime.UnixEpoch).TotalSeconds;
}
