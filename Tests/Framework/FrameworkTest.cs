/*
 * Provides the scenes, initialisers and managers with which tests can follow a start or a change
 * of scene step by step. MainScene registers a scene whose TestInitialiser acquires the managers
 * that a test wants, and Start loads it and takes one step. Initialiser and managers pass their
 * callbacks to Tell, which adds a line to Told and throws if that line is the Trap. Both are
 * static, so nested types and lambdas reach them without a reference to the test.
 */
using Halvik;
using Halvik.AssetManagement;

namespace Tests.Framework;

/// <summary>Scenes with initialisers and managers that write down what they hear.</summary>
public abstract class FrameworkTest : HostTest
{
    /// <summary>Everything heard so far, in order.</summary>
    protected static List<string> Told { get; private set; } = [];

    /// <summary>Who fails at what: "Bank OnActivate".</summary>
    protected static string Trap { get; set; } = "";

    /// <summary>
    /// Static values outlive a test, so without this a trap or old lines would reach the next one.
    /// </summary>
    [SetUp]
    public void ForgetWhatWasTold()
    {
        Told = [];
        Trap = "";
    }

    /// <summary>Registers a main scene whose initialiser acquires managers.</summary>
    protected static void MainScene(string name, Action<TestInitialiser> acquire, string assetScene = "", Action<Action<bool>>? prepare = null) =>
        Host.Scenes.Register(name, "", () => new SceneObject(name + " root")
        {
            new TestInitialiser { Acquire = acquire, Prepare = prepare, assetSceneName = assetScene },
        });

    /// <summary>
    /// The scene must be registered first and contain exactly one TestInitialiser, or Current
    /// throws. After the single step loads may still be under way, so callers go on with Steps.
    /// </summary>
    protected static TestInitialiser Start(string scene)
    {
        Host.Scenes.Active = Host.Scenes.Load(scene);
        Steps(1);
        return Current;
    }

    /// <summary>The initialiser of the present main scene.</summary>
    protected static TestInitialiser Current => Host.Scenes.FindAll<TestInitialiser>().Single();

    /// <summary>
    /// Asks the present initialiser, so after a change of scene it answers for the new one. A
    /// manager that was not acquired comes back as null in spite of the return type.
    /// </summary>
    protected static T Held<T>() where T : BaseManager => Current.GetManager<T>()!;

    protected static string[] TakeTold()
    {
        var told = Told.ToArray();
        Told.Clear();
        return told;
    }

    private static void Tell(object who, string what)
    {
        var line = $"{who.GetType().Name} {what}";
        // Noted before the throw, so a trapped callback is in Told as well.
        Told.Add(line);
        if (line == Trap)
            throw new InvalidOperationException(line);
    }

    public class TestInitialiser : SceneInitialiser
    {
        [NotStored] public Action<TestInitialiser>? Acquire;
        [NotStored] public Action<Action<bool>>? Prepare;

        /// <summary>
        /// These scenes run without a save manager.
        /// </summary>
        public override SaveGameManager? SaveGameManager => null;

        public List<(string Message, string Marker)> Reports { get; } = [];

        protected override void OnInitialise()
        {
            base.OnInitialise();
            Tell(this, nameof(OnInitialise));
            // Comes after Tell, so a trap at OnInitialise leaves the scene without any managers.
            Acquire?.Invoke(this);
        }

        protected override void PrepareLoadAssets(Action<bool>? completionAction)
        {
            if (Prepare is null)
                base.PrepareLoadAssets(completionAction);
            else
                Prepare(completionAction!);
        }

        protected override void OnLoadingComplete() => Tell(this, nameof(OnLoadingComplete));

        protected override void OnDeactivate()
        {
            base.OnDeactivate();
            Tell(this, nameof(OnDeactivate));
        }

        protected override void OnShutdown()
        {
            base.OnShutdown();
            Tell(this, nameof(OnShutdown));
        }

        /// <summary>
        /// Keeps the message and marker for the test and doesn't pass the exception on to the base
        /// class.
        /// </summary>
        protected override void OnInitialisationException(Exception exception, string marker, bool forceHalt) =>
            Reports.Add((exception.Message, marker));
    }

    public abstract class Talker : Manager
    {
        protected override void OnInitialise() => Tell(this, nameof(OnInitialise));
        protected override void OnRegister() => Tell(this, nameof(OnRegister));

        protected override void OnActivate(bool firstActivation)
        {
            // Told before the base call, so a trapped activation never gets to it. "Again" marks a
            // manager that was active before, such as one taken over from the previous scene.
            Tell(this, firstActivation ? "OnActivate" : "OnActivate again");
            base.OnActivate(firstActivation);
        }

        protected override void OnDeactivate()
        {
            Tell(this, nameof(OnDeactivate));
            base.OnDeactivate();
        }

        protected override void OnShutdown()
        {
            Tell(this, nameof(OnShutdown));
            base.OnShutdown();
        }

        protected override void OnPause(bool paused) => Tell(this, paused ? "paused" : "goes on");

        public override void OnLoadSceneAssets(AssetManager.IHandle parentHandle) => Tell(this, nameof(OnLoadSceneAssets));

        public override void OnAssetSceneLoaded(SceneManager.IScene scene, AssetManager.IHandle parentHandle) =>
            Tell(this, $"OnAssetSceneLoaded {scene.Name}");

        public override void OnAssetLoadingComplete(SceneManager.IScene scene) => Tell(this, $"OnAssetLoadingComplete {scene.Name}");
    }
}
