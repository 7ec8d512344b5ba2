using System.Collections;
using System.Globalization;
using Engine;
using Game;
using Game.Services;
using Halvik;
using Halvik.Cache;
using Halvik.Iap;
using Halvik.Ui;

namespace Template;

/// <summary>
/// Starts the game: shows the splash, acquires every manager in a fixed order, and holds the loading of assets back until
/// store and consent have answered.
/// </summary>
public abstract partial class BaseTemplateInitialiser : SceneInitialiser
{
    private const string LaunchedKey = "BaseTemplateInitialiser_Launched";
    private const string FirstSessionVersionKey = "BaseTemplateInitialiser_FirstSessionVersion";

    /// <summary>The records that sort players into segments.</summary>
    public MetaDataStorageTemplate? templateMetaData;

    private LogoSplash? logoSplash;

    // ---- The managers, in the order in which they are acquired ----

    /// <summary>Somebody has launched the game with this data before.</summary>
    public static bool HasBeenPlayed => Host.Preferences.Has(LaunchedKey);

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
    public UserMessagingPlatformManager UserMessagingPlatformManager { get; set; } = null!;
    public FirebaseRemoteConfig RemoteConfig { get; set; } = null!;
    public FirebaseCrashlyticsManager FirebaseCrashlyticsManager { get; set; } = null!;
    public PurchaseManager PurchaseManager { get; set; } = null!;
    public PushNotificationManager? PushNotificationManager { get; set; }

    /// <summary>Who the player is at the account service. Only a game that began with a log-in has one.</summary>
    public LoginManager? LoginManager { get; set; }

    public abstract BaseTemplateGameManager BaseGameManager { get; }
    public abstract BaseTemplateExperimentManager BaseExperimentManager { get; }

    public override SaveGameManager? SaveGameManager => TemplateSaveGameManager;

    public RuntimeConfiguration? RuntimeConfiguration { get; private set; }
    public MetaDataStorageTemplate? TemplateMetaData => templateMetaData;

    /// <summary>Nobody has ever launched the game on this device. After a restart it is false.</summary>
    public bool FirstSession { get; private set; }

    /// <summary>The start must not come to its end, as when the save cannot be read.</summary>
    public bool Halted { get; set; }

    public virtual string VersionText => "v" + Host.Device.Version + ApplicationInfo.BuildNumberSuffix;
    public virtual string DebugManagerCollapseRootPath => "";
    public virtual string TrackingPrefab => "Tracking/prefab_trackingrequest";

    /// <summary>Starts the game anew in this process, as after another save was adopted.</summary>
    public void Restart()
    {
        Host.Preferences.Flush();
        Play.Here.End();
        SceneManager.LoadScene(RestartInitialiser.SceneName);
    }

    /// <summary>The configuration has been loaded, and nothing else.</summary>
    protected virtual void Configure()
    {
    }

    // ---- The start ----

    protected override IEnumerator StartRoutine()
    {
        if (!Host.Own<Process>().HasStarted)
            TemplateSaveGameManager.ReadAhead();
        RuntimeConfiguration = RuntimeConfiguration.GetInstance();
        Configure();
        LoadLogoSplash();
        FirstSession = !HasBeenPlayed;
        if (!Host.Own<Process>().HasStarted)
        {
            Host.Own<Process>().HasStarted = true;
            CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        }
        // The player sees the splash before the managers are set up, which takes a while.
        yield return null;
        Host.Drawing.Hurries = true;
        yield return base.StartRoutine();
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        TemplateSaveGameManager = AcquireManager<TemplateSaveGameManager>();
        // Written back, so that the first start stores its own time.
        FirstLaunchTime = FirstLaunchTime;
        BeginDeepLinks();

        CacheManager = AcquireManager<CacheManager>();
        DataManager = AcquireManager<TemplateDataManager>();
        UiManager = AcquireManager<TemplateUiManager>();
        AnalyticsManager = AcquireManager<TemplateAnalyticsManager>();
        GameExperimentManager = AcquireManager<GameExperimentManager>();
        FacebookManager = AcquireManager<FacebookManager>();
        FacebookManager.Sdk = Outside.Here.Facebook;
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

        ReadInstallReferrer();
        IapManager.OnIapInitialised += IapInitialised;
        if (!IapManager.Populated)
            IapManager.Populate();
        if (!BaseExperimentManager.Initialised)
            BaseExperimentManager.Initialise(GameExperimentManager.Initialise);
        UiManager.SetDataMananger(DataManager);
        PurchaseManager = AcquireManager<PurchaseManager>();
        LoginManager = AcquireLoginManager();
        if (LoginManager.Live is AccountServiceManager account)
            TemplateSaveGameManager.UseCloud(account.SavedGames);
    }

    /// <summary>The ordinary game needs no account, and takes one over only from a scene in which the player has logged in.</summary>
    protected virtual LoginManager? AcquireLoginManager() => TakeOverManager<LoginManager>();

    protected override void OnActivate()
    {
        base.OnActivate();
        if (FirstSession && !Host.Preferences.AreLost)
            NoteFirstSession();
        if (logoSplash.Live is { } splash)
            splash.VersionText = VersionText;
        Reach(StartStep.Managers);
    }

    /// <summary>In one write with what the managers have made of a new player. Whoever leaves before that is still new at the next start.</summary>
    private void NoteFirstSession()
    {
        Host.Preferences.SetInt(LaunchedKey, 1);
        Host.Preferences.SetText(FirstSessionVersionKey, Host.Device.Version);
        TemplateSaveGameManager.Save();
    }

    protected override void OnShutdown()
    {
        IapManager.Live?.OnIapInitialised -= IapInitialised;
        EndDeepLinks();
        DeepLinkReceiver.Deactivate(this);
        base.OnShutdown();
    }

    protected override void PrepareLoadAssets(Action<bool>? completionAction)
    {
        // Without all its managers the game would play on behind the message that it cannot start.
        if (Activated)
            Run(WaitForSubsytems(completionAction));
        else
            completionAction?.Invoke(false);
    }

    /// <summary>Looks at once, and then in each frame.</summary>
    private IEnumerator WaitForSubsytems(Action<bool>? completionAction)
    {
        while (!IapManager.Initialised && !IapManager.Unavailable && !IapManager.Delayed)
            yield return null;
        Reach(StartStep.Store);
        // The player may be asked something now.
        Host.Drawing.Hurries = false;
        InitialiseTracking(() => UserMessagingPlatformManager.Initialise(() =>
        {
            Reach(StartStep.Consent);
            Host.Drawing.Hurries = true;
            // Nobody waits for these two.
            TemplateSaveGameManager.InitialisePlatform();
            FacebookManager.Initialise(false, null);
            base.PrepareLoadAssets(completionAction);
        }));
    }

    /// <summary>Where a device wants to be asked before it lets itself be tracked, the game explains why first.</summary>
    private void InitialiseTracking(Action goOn)
    {
        if (!AdvertManager.RequestTrackingOnLaunch)
        {
            goOn();
            return;
        }
        AdvertManager.RegisterIdentifierReadyAction(Ask);

        void Ask()
        {
            AdvertManager.UnregisterIdentifierReadyAction(Ask);
            if (AdvertManager.IdentifierSupported || AdvertManager.TrackingEnabled)
            {
                goOn();
                return;
            }
            var request = Host.Resources.Get<TrackingRequest>(TrackingPrefab)!.Copy();
            request.Object.MoveToScene(Object.Scene!);
            request.Initialise(AdvertManager);
            request.Activate(goOn);
        }
    }

    /// <summary>Purchases that the store still knows count as made, whatever the save says.</summary>
    private void IapInitialised(StoreProductCollection products)
    {
        foreach (var product in products.All)
        {
            if (product.HasReceipt)
                TemplateSaveGameManager.SetString(product.Id, "1");
        }
        TemplateSaveGameManager.Save();
        IapManager.OnIapInitialised -= IapInitialised;
    }

    // ---- The splash ----

    private void LoadLogoSplash()
    {
        if (RuntimeConfiguration.Live?.logoSplashPrefab.Live is not { } template)
            return;
        var instance = template.Copy();
        instance.MoveToScene(Object.Scene!);
        logoSplash = instance.Get<LogoSplash>();
    }

    /// <summary>Moves the splash's bar on.</summary>
    public void Reach(StartStep step) => logoSplash.Live?.Reach(step);

    /// <summary>Takes the splash away; the game has begun.</summary>
    public void UnloadLogoSplash()
    {
        logoSplash.Live?.Leave();
        logoSplash = null;
        Host.Resources.UnloadUnused();
    }

    /// <summary>The game cannot start. The splash says so and offers to write to whoever can help.</summary>
    protected override void OnInitialisationException(Exception exception, string marker, bool forceHalt)
    {
        base.OnInitialisationException(exception, marker, forceHalt);
        Host.Drawing.Hurries = false;
        var save = new Lazy<string>(() => TemplateSaveGameManager.Export(exception, marker));
        if (TemplateSaveGameManager.HasReplacedGame)
        {
            // Made now, while the save that could not start is still there.
            _ = save.Value;
            TemplateSaveGameManager.ReturnToReplacedGame(TemplateSaveGameManager);
        }
        if (RuntimeConfiguration.Live is not { supportEmail: { Length: > 0 } address } || logoSplash.Live is not { } splash)
            return;
        splash.ShowBootError(() => BootReport.Write(address, VersionText, save.Value), Host.Preferences.AreLost);
        Halted |= forceHalt;
    }

    private sealed class Process
    {
        public bool HasStarted { get; set; }
    }
}

/// <summary>What a start has behind it, for the bar on the splash.</summary>
public enum StartStep
{
    Splash,
    Managers,
    Store,
    Consent,
    AssetScene,
    Assets,
    Adverts,
    Allowed,
    World,
}
