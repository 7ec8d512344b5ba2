/*
 * Sets up a start that the tests can watch, hold up and break. A test calls Begin to register data
 * and scenes, then Open to load the start scene, then HasStarted to play frames until the game has
 * begun. The initialiser acquires the managers, and the watched game manager writes each step it
 * passes into Log and throws at the step named in Trouble. Both objects are reached through
 * Host.Own, so the test and the manager work on the same ones.
 */
using Content;
using Content.Store;
using Game.Services;
using Halvik;
using Template;

namespace Tests.Game.Start;

/// <summary>The start that every game has, with all its managers and services, but nothing to play behind it.</summary>
public abstract class StartTest : HostTest
{
    /// <summary>
    /// Registration, Open and the RestartManager all use this name, so that a restart leads back to
    /// the same scene.
    /// </summary>
    private const string StartScene = "Watched start";
    private const double Frame = 1 / 60.0;

    /// <summary>
    /// Single throws unless there is exactly one, so this can be read only once the start scene has
    /// set its managers up.
    /// </summary>
    protected static WatchedGameManager Manager => Host.Scenes.FindAll<WatchedGameManager>().Single();
    protected static LogoSplash? Splash => Host.Scenes.Find<LogoSplash>();

    protected static void Begin()
    {
        GameData.Register();
        StartBook.Register();
        ConsentPanel.Register();
        PurchaseTree.Register();
        Host.Scenes.Register("Nothing", "", () => new SceneObject("Nothing"));
        // Given as a factory, so that loading the scene builds an initialiser of its own instead
        // of sharing one object.
        Host.Scenes.Register(StartScene, "", () => new SceneObject("Initialiser") { new WatchedInitialiser { assetSceneName = "Nothing", templateMetaData = Host.Resources.Get<MetaDataStorageTemplate>("data_template") } });
        // In this region the start does not wait for the player's consent. A test that wants the
        // question sets another region between Begin and Open.
        Host.Device.Region = "US";
        Outside.Begin();
        // Read beforehand, so that no worker takes its time while the tests count seconds.
        Host.Resources.Get<MetaDataStorageChangelog>("metadata_changelog");
        Host.Resources.Get<MetaDataStorageSale>("metadata_sale");
    }

    protected static void Open() => Host.Scenes.Load(StartScene);

    /// <summary>Plays frames until the game has started, or so long that it never will.</summary>
    protected static bool HasStarted(double seconds = 20)
    {
        // Counts simulated seconds, so the default of 20 means about 1200 frames at most. If the
        // game has already begun, no frame is played and the answer is true at once.
        for (var passed = 0.0; passed < seconds && !Play.Here.HasBegun; passed += Frame)
        {
            Host.Step(Frame);
            // Workers read sheets beside the frames.
            Thread.Yield();
        }
        return Play.Here.HasBegun;
    }

    protected static void Say(string step) => Host.Own<Log>().Steps.Add(step);
    protected static List<string> Passed => Host.Own<Log>().Steps;

    protected sealed class Log
    {
        public List<string> Steps { get; } = [];
    }

    private sealed class WatchedInitialiser : BaseTemplateInitialiser
    {
        private WatchedGameManager manager = null!;

        public override BaseTemplateGameManager BaseGameManager => manager;
        public override BaseTemplateExperimentManager BaseExperimentManager => GetManager<StandaloneExperimentManager>()!;

        protected override void OnInitialise()
        {
            // Comes before the base call, because BaseExperimentManager finds nothing until this
            // manager is acquired.
            AcquireManager<StandaloneExperimentManager>();
            base.OnInitialise();
            AcquireManager<RestartManager>().templateSceneName = StartScene;
            // Until this last line has run, BaseGameManager gives null.
            manager = AcquireManager<WatchedGameManager>();
        }
    }

    /// <summary>Tells when it is called, and fails on demand.</summary>
    protected class WatchedGameManager : BasicTemplateGameManager
    {
        /// <summary>
        /// Made with nameof so that they are constants, which attributes such as TestCase require,
        /// and equal the names that Pass receives.
        /// </summary>
        public const string Initialise = nameof(OnInitialise), AssetScene = nameof(OnAssetSceneLoaded), Complete = nameof(OnAssetLoadingComplete),
            May = nameof(CanStartGame), Scene = nameof(SetupScene), Ready = nameof(GetIsGameReady), Over = nameof(OnLoadComplete);

        public override string GameManagerKey => "Watched";
        /// <summary>
        /// The cases with silent adverts in StartTests count on this one second.
        /// </summary>
        public override float MaximumAdvertWaitTime => 1;
        public override bool ShowReminderNotifications => true;
        public override bool SoundEnabled { get; set; }

        public override bool CanStartGame
        {
            get
            {
                Pass(May);
                return !Host.Own<Trouble>().HoldsStart;
            }
        }

        protected override void OnInitialise()
        {
            base.OnInitialise();
            Pass(Initialise);
        }

        protected override void OnActivate(bool firstActivation)
        {
            base.OnActivate(firstActivation);
            Pass(nameof(OnActivate));
        }

        public override void OnAssetSceneLoaded(SceneManager.IScene scene, Halvik.AssetManagement.AssetManager.IHandle parentHandle)
        {
            base.OnAssetSceneLoaded(scene, parentHandle);
            Pass(AssetScene);
        }

        public override void OnAssetLoadingComplete(SceneManager.IScene scene)
        {
            // Noted before the base call, unlike in most of the other overrides, so that any step
            // the base call leads to is listed after this one.
            Pass(Complete);
            base.OnAssetLoadingComplete(scene);
        }

        protected override void SetupScene(SceneManager.IScene scene)
        {
            base.SetupScene(scene);
            Pass(Scene);
        }

        protected override bool GetIsGameReady()
        {
            Pass(Ready);
            return base.GetIsGameReady() && !Host.Own<Trouble>().IsNotReady;
        }

        protected override void OnLoadComplete()
        {
            base.OnLoadComplete();
            Pass(Over);
        }

        private static void Pass(string step)
        {
            // Only the last entry is compared. A gate that is asked frame after frame is listed
            // once, but a step that comes back after another one is listed again.
            if (Passed.LastOrDefault() != step)
                Say(step);
            // Thrown after the step is noted, so a failed step still appears in the list.
            if (Host.Own<Trouble>().At == step)
                throw new InvalidOperationException($"{step} is broken.");
        }
    }

    /// <summary>
    /// The two flags are read anew whenever their gate is asked, so a test can clear one between
    /// two calls of HasStarted and the start goes on.
    /// </summary>
    protected sealed class Trouble
    {
        public string At { get; set; } = "";
        public bool HoldsStart { get; set; }
        public bool IsNotReady { get; set; }
    }
}
