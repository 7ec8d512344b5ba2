/*
 * Keeps loaded assets under their names, so that later lookups need no waiting. LoadAssets asks
 * the asset manager for the names still missing and stores them on completion, before the caller
 * hears of it. The lookups read only this dictionary and start no load. Reset cancels the load
 * remembered last and empties the cache.
 */
using Engine;

namespace Halvik.AssetManagement;

/// <summary>
/// The Get methods expect the name to be loaded and throw otherwise; the Try methods report a
/// missing, null or empty name as false.
/// </summary>
public interface IAssetCacheQuerying
{
    bool Contains(string assetName);
    TAsset? GetAsset<TAsset>(string assetName) where TAsset : EngineObject;
    bool TryGetAsset<TAsset>(string? assetName, out TAsset? asset) where TAsset : EngineObject;
    TComponent? GetComponent<TComponent>(string assetName) where TComponent : class;
    bool TryGetComponent<TComponent>(string? assetName, out TComponent? component) where TComponent : class;
}

/// <summary>Loads a set of assets ahead and then hands them out by name.</summary>
public class AssetCache : HostScriptableObject, IAssetCacheQuerying
{
    private readonly Dictionary<string, EngineObject?> assetsByName = [];
    private AssetManager? assetManager;
    /// <summary>
    /// The load begun last, kept so that Reset can cancel it; null once a load has completed.
    /// </summary>
    private AssetManager.IHandle? loadHandle;

    public static AssetCache Create(IInitialiser initialiser)
    {
        var cache = Make<AssetCache>();
        cache.assetManager = initialiser.GetManager<AssetManager>();
        return cache;
    }

    /// <summary>Loads what is not in the cache yet. The completion receives what has newly arrived.</summary>
    public AssetManager.IHandle LoadAssets(AssetNameGathering assetNames, IAsynchronousOperation<Dictionary<string, EngineObject>> callbacks)
    {
        var operation = new DefaultAsynchronousOperation<Dictionary<string, EngineObject>>(
            loaded =>
            {
                foreach (var (name, asset) in loaded)
                    assetsByName.Add(name, asset);
                // Called after the assets are stored, so the callback can already look them up
                // here.
                callbacks.OnComplete(loaded);
                loadHandle = null;
            },
            callbacks);
        // Names already held are taken out first, because Add above throws on a duplicate.
        assetNames.RemoveRange(assetsByName.Keys);
        return loadHandle = assetNames.LoadAssets(assetManager!, operation);
    }

    public bool Contains(string assetName) => assetsByName.ContainsKey(assetName);

    public TAsset? GetAsset<TAsset>(string assetName) where TAsset : EngineObject => (TAsset?)assetsByName[assetName];

    public bool TryGetAsset<TAsset>(string? assetName, out TAsset? asset) where TAsset : EngineObject
    {
        asset = null;
        if (string.IsNullOrEmpty(assetName) || !assetsByName.TryGetValue(assetName, out var found))
            return false;
        // The cast throws when the asset is of another type; false only means that the name is not
        // held.
        asset = (TAsset?)found;
        return true;
    }

    public TComponent? GetComponent<TComponent>(string assetName) where TComponent : class =>
        GetAsset<SceneObject>(assetName).Live?.Get<TComponent>();

    public bool TryGetComponent<TComponent>(string? assetName, out TComponent? component) where TComponent : class
    {
        var found = TryGetAsset<SceneObject>(assetName, out var template);
        component = template.Live?.Get<TComponent>();
        // Tells whether the asset is held, not whether it has the component: true can come with a
        // null component.
        return found;
    }

    public override void Reset()
    {
        base.Reset();
        // Without this, a load still running could fill the emptied cache again.
        HandleHelper.CancelAndMakeDefault(ref loadHandle);
        assetsByName.Clear();
    }

    public override void Dispose()
    {
        Reset();
        base.Dispose();
    }
}
