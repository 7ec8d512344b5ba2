using System.Collections;
using Engine;
using Halvik;
using Halvik.AssetManagement;
using Halvik.Extensions;
using Halvik.Ui;

namespace Template;

/// <summary>The life of the game manager: from loaded assets to the first frame of play, and on through pauses.</summary>
public abstract partial class BasicTemplateGameManager : BaseTemplateGameManager
{
    private const double AdvertRequestInterval = 10;
    private const int HiddenMenuTouches = 3;
    private const double HiddenMenuSeconds = 2;

    /// <summary>Real seconds at which the world was set up; adverts are held back for a while from then on.</summary>
    private float gameStartTime;
    private double advertRequestTimer;
    private double hiddenMenuEnableTimer;
    private bool seenPlatformUpdate;
    private bool isLoadingConsent;

    /// <summary>Raised once, when the fingers for it have rested long enough.</summary>
    public event Action? OnHiddenMenuEnabled;

    public override UiManager UiManager => TemplateInitialiser.UiManager;
    public AssetManager AssetManager => TemplateInitialiser.AssetManager;
    public DebugManager DebugManager => TemplateInitialiser.DebugManager;
    public PushNotificationManager? PushNotificationManager => TemplateInitialiser.PushNotificationManager;
    public LoginManager? LoginManager => TemplateInitialiser.LoginManager;

    /// <summary>The start has ended, and the player plays.</summary>
    public bool LoadingComplete { get; set; }
    public bool HiddenMenuEnabled { get; set; }
    public bool PlatformUpdating { get; set; }
    public float PlatformUpdateProgress { get; set; }

    /// <summary>Begins the names under which consent is saved.</summary>
    public abstract string GameManagerKey { get; }

    /// <summary>Seconds that the start waits for adverts.</summary>
    public virtual float MaximumAdvertWaitTime => 0;
    public virtual bool CanStartGame => true;
    public abstract bool SoundEnabled { get; set; }

    public virtual List<T>? GetMetaDataStorage<T>() => null;

    protected virtual bool GetIsGameReady() => true;

    /// <summary>Everything has loaded: the game wires up its world. The scene is the asset scene.</summary>
    protected virtual void SetupScene(SceneManager.IScene scene) => SetupNotifications();

    /// <summary>The last step of the start.</summary>
    protected virtual void OnLoadComplete()
    {
        LoadingComplete = true;
        CheckForPlatformUpdate();
    }

    public override void RestartTemplate()
    {
        ShowBusyForRestart();
        base.RestartTemplate();
    }

    // ---- Life ----

    protected override void OnInitialise()
    {
        base.OnInitialise();
        InitialiseAdverts();
        IapManager.OnNoAdsPurchased += OnNoAdsPurchased;
        if (TemplateInitialiser.FirstSession)
            SkipChangelog();
        AdvertManager.AdvertVisiblityHasChanged += OnAdvertVisible;
        // A save from the cloud must not replace the game during the start.
        TemplateSaveGameManager.DelayLoad = true;
    }

    protected override void OnShutdown()
    {
        AdvertManager.AdvertVisiblityHasChanged -= OnAdvertVisible;
        AdvertManager.UnregisterIdentifierReadyAction(OnAdvertIdentifierReady);
        IapManager.OnNoAdsPurchased -= OnNoAdsPurchased;
        ShutdownAdverts();
        soundMutes.End();
        base.OnShutdown();
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        AdvertManager.AdvertHasBecomeAvailable += OnAdvertManagerAdvertAvailable;
    }

    protected override void OnDeactivate()
    {
        AdvertManager.AdvertHasBecomeAvailable -= OnAdvertManagerAdvertAvailable;
        StopDelayedAdvertRequest();
        base.OnDeactivate();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused)
            return;
        if (NotificationManagerInitialised)
            ScheduleReminderNotifications();
        if (LoadingComplete && !seenPlatformUpdate)
            CheckForPlatformUpdate();
    }

    public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        base.OnLoadSceneAssets(parentHandle);
        LoadBusyPanel(parentHandle);
        LoadOverlayPanel(parentHandle);
        LoadSaleData(parentHandle);
    }

    public override void OnAssetSceneLoaded(SceneManager.IScene scene, AssetManager.IHandle parentHandle)
    {
        base.OnAssetSceneLoaded(scene, parentHandle);
        TemplateInitialiser.Reach(StartStep.AssetScene);
    }

    public override void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
        base.OnAssetLoadingComplete(scene);
        TemplateInitialiser.Reach(StartStep.Assets);
        AdvertManager.Activate(RequestAdverts, null);
        Run(Watched(StartGame(scene)));
    }

    // ---- From loaded assets to the first frame of play ----

    /// <summary>Each "while" looks at once, and then in every frame.</summary>
    private IEnumerator StartGame(SceneManager.IScene scene)
    {
        Host.Drawing.Hurries = false;
        while (!UserMessagingPlatformManager.Ready && !UserMessagingPlatformManager.Unavailable)
            yield return null;
        ApplyUserMessagingPlatformSettings();

        // Adverts hold the start up once, whether it is their platform or their first requests that take so long.
        var deadline = Host.Clock.Real + MaximumAdvertWaitTime;
        while (AdvertManager.Available && !AdvertManager.Activated && !AdvertManager.Failed && Host.Clock.Real < deadline)
            yield return null;
        TemplateInitialiser.Reach(StartStep.Adverts);
        if (GdprAvailable)
        {
            ApplyConsent();
            while (isLoadingConsent || ShowingGdpr)
                yield return null;
            while (AdvertManager.RequestCount > 0 && Host.Clock.Real < deadline)
                yield return null;
        }
        yield return null;
        TemplateInitialiser.Reach(StartStep.Allowed);

        while (!CanStartGame)
            yield return null;
        gameStartTime = (float)Host.Clock.Real;
        Host.Drawing.Hurries = true;
        SetupScene(scene);
        while (!GetIsGameReady())
            yield return null;
        InitialiseNotificationManager();
        ScheduleReminderNotifications();
        TemplateInitialiser.Reach(StartStep.World);
        while (Engine.Host.Drawing.Prepare())
            yield return null;
        Host.Drawing.Hurries = false;
        while (Halted)
            yield return null;

        OnLoadComplete();
        TemplateInitialiser.UnloadLogoSplash();
        // First: a copy that waits may be adopted in the next line.
        TemplateSaveGameManager.ForgetReplacedGame();
        TemplateSaveGameManager.DelayLoad = false;
        LoginManager.Live?.ShowInformation = false;
        Play.Here.Begin();
        RefreshBanner();
    }

    /// <summary>Applies what the player allowed earlier, or asks. Whoever is asked reads in peace: the start waits.</summary>
    private void ApplyConsent()
    {
        if (!GdprApplicable)
        {
            AdvertManager.RegisterIdentifierReadyAction(RemindOnce);
            UpdateGdpr();
            return;
        }
        AdvertManager.RegisterIdentifierReadyAction(OnAdvertIdentifierReady);
        if (CompletedGdpr)
        {
            if (!AcceptedAllGdpr)
                LoadGdprBanner(null);
            UpdateGdpr();
            return;
        }
        isLoadingConsent = true;
        ShowGdpr(GdprMode.BasicWelcome, () => isLoadingConsent = false);

        void RemindOnce()
        {
            AdvertManager.UnregisterIdentifierReadyAction(RemindOnce);
            if (!AdvertManager.IdentifierSupported || !AdvertManager.TrackingEnabled)
                LoadGdprBanner(null);
        }
    }

    /// <summary>A start that fails says so on the splash, instead of leaving it there for ever.</summary>
    private IEnumerator Watched(IEnumerator steps)
    {
        while (true)
        {
            try
            {
                if (!steps.MoveNext())
                    yield break;
            }
            catch (Exception exception)
            {
                TemplateInitialiser.InitialisationException(exception, forceHalt: false);
                throw;
            }
            yield return steps.Current;
        }
    }

    // ---- Each frame ----

    protected override void FrameHook()
    {
        base.FrameHook();
        var seconds = Host.Clock.UnscaledDelta;
        LookForHiddenMenu(seconds);
        advertRequestTimer += seconds;
        if (advertRequestTimer >= AdvertRequestInterval)
        {
            RequestAdverts();
            RefreshBanner();
            advertRequestTimer = 0;
        }
        StepSimulatedAdverts((float)seconds);
        StepSales();
        GdprBannerDisabled = BlockGdprBanner;
    }

    private void LookForHiddenMenu(double seconds)
    {
        if (HiddenMenuEnabled)
            return;
        hiddenMenuEnableTimer = Host.Input.Touches.Count == HiddenMenuTouches ? hiddenMenuEnableTimer + seconds : 0;
        if (hiddenMenuEnableTimer < HiddenMenuSeconds)
            return;
        HiddenMenuEnabled = true;
        var listeners = OnHiddenMenuEnabled;
        OnHiddenMenuEnabled = null;
        listeners.SafeInvoke();
    }

    // ---- Updates of the platform ----

    protected virtual void OnPlatformUpdateAvailable(Action? action) => action?.Invoke();
    protected virtual void OnPlatformUpdateComplete(Action? action) => action?.Invoke();

    private void CheckForPlatformUpdate() => CheckForPlatformUpdate(
        action =>
        {
            seenPlatformUpdate = true;
            OnPlatformUpdateAvailable(action);
        },
        progress => (PlatformUpdateProgress, PlatformUpdating) = (progress, true),
        action =>
        {
            PlatformUpdating = false;
            OnPlatformUpdateComplete(action);
        });

    // ---- What the other files of this class add to its life ----

    partial void InitialiseAdverts();
    partial void ShutdownAdverts();
    partial void StopDelayedAdvertRequest();
    partial void StepSimulatedAdverts(float seconds);
    partial void LoadSaleData(AssetManager.IHandle parentHandle);

    /// <summary>Every frame. Sales are looked at once a second.</summary>
    partial void StepSales();
}
