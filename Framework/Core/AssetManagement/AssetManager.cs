using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Halvik.AssetManagement;

/// <summary>
/// Loads whatever is not part of the open scene. A load may name another as its parent, and a parent is finalised
/// only after its own load and all below it have ended, whichever way. No callback runs within the call that starts a load.
/// </summary>
public sealed partial class AssetManager : Manager
{
    public static readonly string LogCategory = typeof(AssetManager).FullName!;

    private AssetBundleManager? assetBundleManager;

    public SceneManager SceneManager { get; private set; } = null!;

    /// <summary>A load under way, or over.</summary>
    public interface IHandle : Halvik.IHandle
    {
        /// <summary>This load and all below it have ended.</summary>
        bool Finalised { get; }
    }

    /// <summary>Loads the resource at that path.</summary>
    public IHandle LoadAsset<TAsset>(
        string assetName, IAsynchronousOperation<TAsset> asynchronousOperation,
        IHandle? parentHandle = null, Action? finaliseAction = null, bool persistDeactivate = false) where TAsset : class
    {
        var loader = CreateAssetLoader(assetName, parentHandle, asynchronousOperation, finaliseAction, persistDeactivate);
        loader.Load<TAsset>(assetName);
        return loader;
    }

    /// <summary>Like <see cref="LoadAsset"/>, but hands out a copy of its own.</summary>
    public IHandle CloneAsset<TAsset>(
        string assetName, IAsynchronousOperation<TAsset> asynchronousOperation,
        IHandle? parentHandle = null, Action? finaliseAction = null, bool persistDeactivate = false) where TAsset : EngineObject
    {
        var clone = new DefaultAsynchronousOperation<TAsset>(
            asset => asynchronousOperation.OnComplete((TAsset)Clone(asset)), asynchronousOperation);
        return LoadAsset(assetName, clone, parentHandle, finaliseAction, persistDeactivate);
    }

    /// <summary>Loads a scene beside the open ones.</summary>
    public IHandle LoadAssetScene(
        string sceneName, IAsynchronousOperation<SceneManager.IScene> asynchronousOperation, bool synchronous = false,
        IHandle? parentHandle = null, Action? finaliseAction = null, bool persistDeactivate = false)
    {
        var loader = CreateAssetLoader(sceneName, parentHandle, asynchronousOperation, finaliseAction, persistDeactivate);
        loader.LoadScene(sceneName, synchronous);
        return loader;
    }

    /// <summary>A parent for other loads. It ends one frame later, so hang them on it at once.</summary>
    public IHandle CreateAssetLoadGroup(
        IAsynchronousOperation asynchronousOperation,
        IHandle? parentHandle = null, Action? finaliseAction = null, bool persistDeactivate = false)
    {
        var loader = CreateManagedObject<AssetManager, GroupAssetLoader>();
        if (persistDeactivate)
            PersistManagedObject(loader);
        loader.SetCompletionAction<object>(_ => asynchronousOperation.OnComplete());
        loader.Parent = (AssetLoader?)parentHandle;
        loader.CancelledAction = asynchronousOperation.OnCancel;
        loader.FinaliseAction = finaliseAction;
        return loader;
    }

    protected override void OnInitialise()
    {
        base.OnInitialise();
        SceneManager = Initialiser!.GetManager<SceneManager>().Live
            ?? throw new InvalidOperationException("Acquire the SceneManager before the AssetManager.");
    }

    protected override void OnActivate(bool firstActivation)
    {
        base.OnActivate(firstActivation);
        Initialiser!.TryGetManager(out assetBundleManager);
    }

    private static EngineObject Clone(EngineObject asset) => asset.Live switch
    {
        SceneObject template => template.Copy(),
        Component part => part.Copy(),
        DataAsset data => data.Copy(),
        _ => throw new InvalidOperationException($"A {asset.GetType().Name} cannot be copied."),
    };

    private bool IsAssetBundleAsset(string name, [NotNullWhen(true)] out AssetBundleManager? bundles)
    {
        bundles = assetBundleManager.Live;
        return bundles != null && bundles.Ready && bundles.ContainsAsset(name);
    }

    private AssetLoader CreateAssetLoader<TAsset>(
        string assetName, IHandle? parentHandle, IAsynchronousOperation<TAsset> asynchronousOperation,
        Action? finaliseAction, bool persistDeactivate)
    {
        if (string.IsNullOrEmpty(assetName))
        {
            throw new InvalidOperationException(
                "Cannot pass a null or empty file name to Load/Clone. Use CreateAssetLoadGroup if a handle is required");
        }
        AssetLoader loader = IsAssetBundleAsset(assetName, out var bundles)
            ? CreateManagedObject<AssetManager, BundleAssetLoader>(bundles)
            : CreateManagedObject<AssetManager, ResourceAssetLoader>();
        if (persistDeactivate)
            PersistManagedObject(loader);
        loader.Parent = (AssetLoader?)parentHandle;
        loader.SetCompletionAction<TAsset>(asynchronousOperation.OnComplete);
        loader.CancelledAction = asynchronousOperation.OnCancel;
        loader.FailedAction = asynchronousOperation.OnFailed;
        loader.ExceptionAction = asynchronousOperation.OnException;
        loader.FinaliseAction = finaliseAction;
        return loader;
    }
}
