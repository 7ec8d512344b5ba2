namespace Halvik.AssetManagement;

/// <summary>Would serve assets from downloaded bundles. The game ships whole, so there are none and it never gets ready.</summary>
public class AssetBundleManager : Manager
{
    public bool Ready => false;

    public bool ContainsAsset(string assetName) => throw NotReady();

    public Halvik.IHandle LoadAsset<TAssetType>(string assetName, IAsynchronousOperation<TAssetType> operation) => throw NotReady();

    private static InvalidOperationException NotReady() => new("AssetBundleManager is not yet ready");
}
