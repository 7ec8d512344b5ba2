using Halvik.AssetManagement;
using Halvik.NotificationManagement;

namespace Halvik;

/// <summary>A scene has loaded, as the main one or beside it.</summary>
public class SceneLoadedNotification(SceneManager.IScene scene) : INotification
{
    public readonly SceneManager.IScene scene = scene;
}

/// <summary>A main scene is there with all its assets.</summary>
public class NotificationSceneTransitionComplete(string? previousScene, string loadedScene) : BaseNotification
{
    /// <summary>None for the first scene of the run.</summary>
    public readonly string? PreviousScene = previousScene;
    public readonly string LoadedScene = loadedScene;
}

public class NotificationBeforeLoadSceneAssets : BaseNotification;

/// <summary>Every manager has queued its loads.</summary>
public class NotificationLoadSceneAssets(AssetManager.IHandle parentHandle) : BaseNotification
{
    public readonly AssetManager.IHandle ParentHandle = parentHandle;
}

public class NotificationAssetSceneLoaded(SceneManager.IScene loadedScene) : BaseNotification
{
    public readonly SceneManager.IScene loadedScene = loadedScene;
}

public class NotificationAssetSceneUnloaded(SceneManager.IScene unloadedScene) : BaseNotification
{
    public readonly SceneManager.IScene UnloadedScene = unloadedScene;
}

public class NotificationLoadSceneAssetsComplete : BaseNotification;
