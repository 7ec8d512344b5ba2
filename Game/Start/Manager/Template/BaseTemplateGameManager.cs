/*
 * Gives features one place from which to reach the other managers. Nearly all of them are read
 * from the initialiser on each access, so this class keeps no copies that could go stale. The
 * exceptions are GooglePlayPluginsManager, acquired in OnRegister, and the configuration, which is
 * cached. OnInitialise also opens the phase in which notification channels may be registered.
 */
using Engine;
using Game;
using Halvik;
using Halvik.Ui;
using Halvik.Utilities.Adverts;

namespace Template;

/// <summary>
/// The root of the game manager. Through it all features reach the managers, and what all of them share is declared here.
/// </summary>
public abstract partial class BaseTemplateGameManager : Manager
{
    private TemplateConfiguration? templateConfiguration;

    /// <summary>
    /// The cast demands an initialiser derived from BaseTemplateInitialiser. The properties below
    /// go through it, so they fail while Initialiser is still null.
    /// </summary>
    public BaseTemplateInitialiser TemplateInitialiser => (BaseTemplateInitialiser)Initialiser!;
    /// <summary>
    /// The cached configuration is used while its Live gives one; otherwise it is fetched again
    /// with GetInstance, which may also find none.
    /// </summary>
    public TemplateConfiguration? TemplateConfiguration => templateConfiguration = templateConfiguration.Live ?? Template.TemplateConfiguration.GetInstance();
    public RuntimeConfiguration? RuntimeConfiguration => TemplateInitialiser.RuntimeConfiguration;

    public TemplateAnalyticsManager AnalyticsManager => TemplateInitialiser.AnalyticsManager;
    public AdvertManager AdvertManager => TemplateInitialiser.AdvertManager;
    public TemplateDataManager DataManager => TemplateInitialiser.DataManager;
    public TemplateIapManager IapManager => TemplateInitialiser.IapManager;
    public SaveGameManager SaveGameManager => TemplateInitialiser.SaveGameManager!;
    public TemplateSaveGameManager TemplateSaveGameManager => TemplateInitialiser.TemplateSaveGameManager;
    public LeaderboardManager LeaderboardManager => TemplateInitialiser.LeaderboardManager;
    public GameExperimentManager GameExperimentManager => TemplateInitialiser.GameExperimentManager;
    public FacebookManager FacebookManager => TemplateInitialiser.FacebookManager;
    public UiSoundManager UiSoundManager => TemplateInitialiser.UiSoundManager;
    public UserMessagingPlatformManager UserMessagingPlatformManager => TemplateInitialiser.UserMessagingPlatformManager;
    public PurchaseManager PurchaseManager => TemplateInitialiser.PurchaseManager;
    public FirebaseCrashlyticsManager FirebaseCrashlyticsManager => TemplateInitialiser.FirebaseCrashlyticsManager;
    public BaseTemplateExperimentManager ExperimentManager => TemplateInitialiser.BaseExperimentManager;
    /// <summary>
    /// Null until OnRegister has run, whatever its type says.
    /// </summary>
    public GooglePlayPluginsManager GooglePlayPluginsManager { get; set; } = null!;

    public abstract UiManager UiManager { get; }

    public string PlayerId => TemplateInitialiser.PlayerId;
    public double LocalDayEpochSeconds => TemplateInitialiser.LocalDayEpochSeconds;
    public double FirstLaunchTime => TemplateInitialiser.FirstLaunchTime;
    public bool Halted => TemplateInitialiser.Halted;
    public bool IapInitialised => IapManager.Initialised;

    public virtual string DebugInfoText => TemplateInitialiser.Segment + "/v" + Engine.Host.Device.Version + ApplicationInfo.BuildNumberSuffix;

    /// <summary>
    /// An override that has something to do first, such as covering the screen, must end with the
    /// base call, because the restart itself happens here.
    /// </summary>
    public virtual void RestartTemplate() => TemplateInitialiser.Restart();

    /// <summary>
    /// No review is shown here, and the caller is told so by false.
    /// </summary>
    public bool ShowPlatformReview() => false;

    /// <summary>A desktop has no store that updates the game while it runs, so none of the three is ever called.</summary>
    protected void CheckForPlatformUpdate(Action<Action?> updateAvailable, Action<float> updateProgress, Action<Action?> updateComplete)
    {
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        // From here on channels can be registered. An override that leaves out the base call keeps
        // the list null, and RegisterNotificationChannel then throws.
        channels = [];
    }

    protected override void OnRegister()
    {
        base.OnRegister();
        GooglePlayPluginsManager = Initialiser!.AcquireManager<GooglePlayPluginsManager>();
    }
}
