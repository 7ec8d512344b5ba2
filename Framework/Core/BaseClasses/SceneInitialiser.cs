using Engine;
using Halvik.AssetManagement;

namespace Halvik;

/// <summary>
/// The initialiser of a scene with assets: its asset scene and whatever its managers queue load under one parent,
/// and everybody hears when the last of it has ended.
/// </summary>
public abstract class SceneInitialiser : Initialiser
{
    /// <summary>Loaded beside this scene. Only with one do managers hear OnAssetSceneLoaded and OnAssetLoadingComplete.</summary>
    public string assetSceneName = "";
    public bool synchronousAssetSceneLoad = true;
    public bool makeAssetSceneActive = true;

    public SceneManager.IScene Scene { get; private set; } = null!;
    public SceneManager.IScene? AssetScene { get; private set; }
    public SceneManager SceneManager { get; private set; } = null!;
    public AssetManager AssetManager { get; private set; } = null!;
    public DebugManager DebugManager { get; private set; } = null!;

    /// <summary>The store this scene saves to.</summary>
    public abstract SaveGameManager? SaveGameManager { get; }

    public override void Exit()
    {
        if (!BeginExit())
            return;
        EndManagers(DebugManager, AssetManager, SceneManager);
        base.Exit();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Scene = new InitialiserScene(this);
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        SceneManager = AcquireManager<SceneManager>();
        AssetManager = AcquireManager<AssetManager>();
        DebugManager = AcquireManager<DebugManager>();
        SceneManager.PrepareLoadAssetsAction = PrepareLoadAssets;
        SceneManager.LoadAssetsAction = LoadAssets;
    }

    protected override void OnDeactivate()
    {
        if (AssetScene is { } assetScene)
            NotificationManager.Trigger(new NotificationAssetSceneUnloaded(assetScene));
        base.OnDeactivate();
    }

    /// <summary>May take its time, but must answer: true to load the assets, false to do without.</summary>
    protected virtual void PrepareLoadAssets(Action<bool>? completionAction) => completionAction?.Invoke(true);

    protected virtual void OnLoadSceneAssets(AssetManager.IHandle parentHandle)
    {
        foreach (var manager in AcquiredManagers)
            manager.OnLoadSceneAssets(parentHandle);
    }

    protected virtual void OnAssetSceneLoaded(SceneManager.IScene scene, AssetManager.IHandle parentHandle)
    {
        if (makeAssetSceneActive)
            SceneManager.SetActiveScene(scene);
        foreach (var manager in AcquiredManagers)
            manager.OnAssetSceneLoaded(scene, parentHandle);
    }

    protected virtual void OnAssetLoadingComplete(SceneManager.IScene scene)
    {
        foreach (var manager in AcquiredManagers)
            manager.OnAssetLoadingComplete(scene);
    }

    /// <summary>The very last step of the start.</summary>
    protected virtual void OnLoadingComplete()
    {
    }

    private void LoadAssets(Action completionAction)
    {
        AssetManager.IHandle parentHandle = null!;
        var hasFailed = false;
        if (string.IsNullOrEmpty(assetSceneName))
        {
            parentHandle = AssetManager.CreateAssetLoadGroup(new DefaultAsynchronousOperation(), finaliseAction: Finish);
        }
        else
        {
            var operation = new DefaultAsynchronousOperation<SceneManager.IScene>(AssetSceneHasLoaded);
            operation.failedAction += error =>
                InitialisationException(new InvalidOperationException($"The asset scene '{assetSceneName}' is missing. {error}"), false);
            parentHandle = AssetManager.LoadAssetScene(assetSceneName, operation, synchronousAssetSceneLoad, finaliseAction: Finish);
        }
        Guard(() => OnLoadSceneAssets(parentHandle));
        NotificationManager.Trigger(new NotificationLoadSceneAssets(parentHandle));

        void AssetSceneHasLoaded(SceneManager.IScene scene)
        {
            AssetScene = scene;
            try
            {
                Guard(() => OnAssetSceneLoaded(scene, parentHandle));
                NotificationManager.Trigger(new NotificationAssetSceneLoaded(scene));
            }
            catch (Exception exception)
            {
                // Thrown on, it would keep the load open for ever, and with it the way to another scene.
                hasFailed = true;
                Host.Faults.Report(exception, this, nameof(OnAssetSceneLoaded));
            }
        }

        void Finish()
        {
            // An exit in the middle of loading ends all loads; nobody wants to hear that this completes them.
            if (IsExiting)
                return;
            completionAction();
            if (hasFailed)
                return;
            Guard(() =>
            {
                if (AssetScene is { } scene)
                    OnAssetLoadingComplete(scene);
                OnLoadingComplete();
            });
        }
    }

    private void Guard(Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            InitialisationException(exception, false);
            throw;
        }
    }

    /// <summary>The scene that the initialiser itself stands in. It goes when the next main scene has taken over.</summary>
    private sealed class InitialiserScene(SceneInitialiser initialiser) : SceneManager.IScene
    {
        private readonly Engine.Scene hostScene = initialiser.Object.Scene!;

        public string Name => hostScene.Name;

        public IReadOnlyList<SceneObject> RootGameObjectList => hostScene.Roots;

        public void TransferRootGameObjects(IEnumerable<SceneObject> rootGameObjectList)
        {
            foreach (var root in rootGameObjectList.ToArray())
                root.MoveToScene(hostScene);
        }

        public SceneObject CreateGameObject() => CreateGameObject("Game Object");

        public SceneObject CreateGameObject(string name)
        {
            var created = HierarchyHelper.CreateGameObject(name);
            created.MoveToScene(hostScene);
            return created;
        }

        public void Unload(bool destroyGameObjects) =>
            throw new InvalidOperationException("Cannot manually unload an initialiser scene");

        public void Persist() => throw new NotImplementedException("Persist not implemented on initialiser scene");

        public void SetActive(bool active) => throw new NotImplementedException("Enable not implemented on initialiser scene");
    }
}
