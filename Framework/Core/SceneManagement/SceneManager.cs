using System.Collections;
using Engine;
using HostScene = Engine.Scene;

namespace Halvik;

/// <summary>
/// Changes the main scene, loads others beside it, and runs each main scene's asset phase.
/// One scene manager lives through the whole run and moves from main scene to main scene.
/// </summary>
public sealed partial class SceneManager : Manager
{
    public static readonly string LogCategory = typeof(SceneManager).FullName!;

    private const double PatienceSeconds = 10;

    /// <summary>How many scenes may load beside the main one at the same time.</summary>
    public int maxmimumLoadingSceneCount = 1;

    private readonly List<Scene> unloadSceneList = [];
    private readonly List<string> loadingSceneMap = [];
    private State currentState = State.Idle;
    private HostScene? currentScene;
    private Action<Action<bool>>? prepareLoadAssets;
    private Action<Action>? loadAssets;
    private int loadingSceneCount;
    private string? previousSceneName;

    public enum State
    {
        Idle = 0,
        LoadingScene = 1,
        WaitingForActivation = 2,
        Activated = 3,
        PreparingLoad = 4,
        LoadingAssets = 5,
    }

    /// <summary>True while a main scene changes or its assets load.</summary>
    public bool Busy => currentState != State.Idle;

    /// <summary>What must be settled before the scene's assets load. It answers true to go on, false to do without.</summary>
    public Action<Action<bool>> PrepareLoadAssetsAction
    {
        set
        {
            RequireInitialise(nameof(PrepareLoadAssetsAction));
            if (prepareLoadAssets is not null)
                throw new InvalidOperationException("PrepareLoadAssets action has already been assigned");
            prepareLoadAssets = value;
        }
    }

    /// <summary>Loads the scene's assets and reports back once, when all have ended.</summary>
    public Action<Action> LoadAssetsAction
    {
        set
        {
            RequireInitialise(nameof(LoadAssetsAction));
            if (loadAssets is not null)
                throw new InvalidOperationException("LoadAssets action has already been assigned");
            loadAssets = value;
        }
    }

    /// <summary>
    /// Replaces the main scene. The new one takes over the managers it asks for again; only then does the old one go.
    /// Without such a scene, or without an initialiser on one of its root objects, the old scene simply goes on.
    /// </summary>
    public ISceneLoadHandle LoadScene(string sceneName)
    {
        if (Busy)
            throw new InvalidOperationException($"Cannot load a scene when SceneManager is in state {currentState}");
        if (sceneName == currentScene?.Name)
            throw new ArgumentException($"Cannot load into a scene from within itself ({sceneName})");
        loadingSceneMap.Add(sceneName);
        currentState = State.LoadingScene;
        var handle = CreateManagedObject<SceneManager, Scene>();
        handle.BecomeMainScene();
        Run(ChangeMainScene(Host.Scenes.LoadAsync(sceneName), handle, currentScene));
        return handle;
    }

    /// <summary>Loads a scene beside the others, each in its turn. The completion receives the scene, or none if there is no such scene.</summary>
    public ISceneLoadHandle LoadSceneAdditive(
        string sceneName, bool synchronous = false, Action<IScene?>? completionAction = null, Action? cancelAction = null)
    {
        var handle = CreateManagedObject<SceneManager, Scene>();
        var loader = new AdditiveSceneLoader(this, sceneName, handle, synchronous, completionAction, cancelAction);
        loadingSceneMap.Add(sceneName);
        Run(loader.BeginLoad());
        return handle;
    }

    /// <summary>Makes an empty scene and moves the given root objects into it.</summary>
    public IScene CreateScene(string name, bool persistent = false, IEnumerable<SceneObject>? transferObjectList = null)
    {
        var handle = CreateManagedObject<SceneManager, Scene>();
        if (persistent)
            PersistManagedObject(handle);
        handle.Complete(Host.Scenes.Create(name));
        handle.TransferRootGameObjects(transferObjectList ?? []);
        return handle;
    }

    /// <summary>New objects go to the active scene. Only scenes made or loaded by this manager can be it.</summary>
    public void SetActiveScene(IScene sceneInterface) => Host.Scenes.Active = ((Scene)sceneInterface).HostScene;

    public bool IsManagedSceneLoad(string sceneName) => loadingSceneMap.Contains(sceneName);

    /// <summary>Once in its life: the first scene has started its managers, now its assets load.</summary>
    protected override void StartHook()
    {
        currentScene = Object.Scene;
        EnterLoadingAssets(currentScene!.Name);
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        UnloadQueuedScenes();
        currentState = State.Activated;
    }

    protected override void OnShutdown()
    {
        UnloadQueuedScenes();
        base.OnShutdown();
    }

    private void RequireInitialise(string property)
    {
        if (Initialiser.Live is not { InInitialise: true })
            throw new InvalidOperationException($"{property} can only be assigned from Initialiser.OnInitialise");
    }

    private void UnloadQueuedScenes()
    {
        foreach (var scene in unloadSceneList)
            scene.UnloadInternal(false);
        unloadSceneList.Clear();
    }

    private IEnumerator ChangeMainScene(SceneRequest request, Scene handle, HostScene? oldScene)
    {
        yield return request;
        loadingSceneMap.Remove(request.Name);
        if (request.Scene is not { } scene)
        {
            GiveUp(handle, null, request.Failure?.Message ?? $"Scene '{request.Name}' could not be loaded.");
            yield break;
        }
        if (scene.FindOnRoots<Initialiser>().Live is not { ActiveAndEnabled: true } initialiser)
        {
            GiveUp(handle, scene, $"Scene '{scene.Name}' has no initialiser on any of its root objects, so it cannot become the main scene.");
            yield break;
        }

        var oldActiveScene = Host.Scenes.Active;
        currentScene = scene;
        Host.Scenes.Active = scene;
        // The handle goes on as if it were loading: a loaded one would be unloaded at the take-over that follows now.
        handle.HostScene = scene;
        Announce(new SceneLoadedNotification(handle));

        while (currentState != State.Activated && Initialiser != null && !initialiser.StartHasFailed)
            yield return null;

        if (initialiser.StartHasFailed)
        {
            var reason = $"Scene '{scene.Name}' failed to start.";
            if (currentState != State.Activated && IsRunning)
            {
                // It has not taken anything over, so the old scene can go on.
                currentScene = oldScene;
                Host.Scenes.Active = oldActiveScene;
                GiveUp(handle, scene, reason);
                yield break;
            }
            // There is no way back. It may be showing the player what went wrong, and can be left for another scene.
            handle.Fail(new LogError(LogCategory, reason));
        }
        // A new scene that does without a scene manager has shut this one down, which then ends here with the old scene.
        if (oldScene is not null)
            yield return Host.Scenes.UnloadAsync(oldScene);
        Host.Resources.UnloadUnused();
        EnterLoadingAssets(scene.Name);
    }

    private void GiveUp(Scene handle, HostScene? loaded, string reason)
    {
        if (loaded is not null)
            Host.Scenes.Unload(loaded);
        currentState = State.Idle;
        Host.Log.Error($"{LogCategory}: {reason}");
        handle.Fail(new LogError(LogCategory, reason));
    }

    private void EnterLoadingAssets(string loadedSceneName)
    {
        var answered = false;
        if (prepareLoadAssets is not { } prepare)
        {
            Prepared(true);
            return;
        }
        currentState = State.PreparingLoad;
        try
        {
            prepare(Prepared);
        }
        catch when (!answered)
        {
            Prepared(false);
            throw;
        }
        finally
        {
            prepareLoadAssets = null;
        }
        if (!answered)
            Run(MentionLongPreparation());

        void Prepared(bool success)
        {
            if (answered)
                return;
            answered = true;
            var load = loadAssets;
            loadAssets = null;
            if (!success)
            {
                currentState = State.Idle;
                Host.Log.Warning($"{LogCategory}: the preparation of scene '{loadedSceneName}' was refused, so its assets do not load.");
            }
            else if (load is not null)
            {
                currentState = State.LoadingAssets;
                Announce(new NotificationBeforeLoadSceneAssets());
                load(Loaded);
            }
            else
            {
                currentState = State.Idle;
                EndTransition();
            }
        }

        void Loaded()
        {
            currentState = State.Idle;
            Announce(new NotificationLoadSceneAssetsComplete());
            EndTransition();
        }

        // Whoever hears that the assets are there may already be on the way to the next scene.
        void EndTransition()
        {
            var previous = previousSceneName;
            previousSceneName = loadedSceneName;
            Announce(new NotificationSceneTransitionComplete(previous, loadedSceneName));
        }

        // It may be a player reading a question, so the wait goes on.
        IEnumerator MentionLongPreparation()
        {
            yield return Wait.Real(PatienceSeconds);
            if (!answered)
                Host.Log.Warning($"{LogCategory}: scene '{loadedSceneName}' has been waiting {PatienceSeconds} seconds for its preparation.");
        }
    }

    // A listener that fails must not leave the change of scenes half done.
    private void Announce(NotificationManagement.INotification notification)
    {
        // The last step of loading may have been the end of the game.
        if (Initialiser == null)
            return;
        try
        {
            this.Trigger(notification);
        }
        catch (Exception exception)
        {
            Host.Faults.Report(exception, this, notification.GetType().Name);
        }
    }
}
