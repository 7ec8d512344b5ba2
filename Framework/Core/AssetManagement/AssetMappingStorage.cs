using Engine;

namespace Halvik.Utilities.AssetManagement;

/// <summary>A mapping as a part of a scene, read when it is first asked for.</summary>
public sealed class AssetMappingStorage : HostBehaviour
{
    public TextAsset? asset;

    private AssetMapping? cachedAssetMapping;

    public AssetMapping AssetMapping => cachedAssetMapping ??= new AssetMapping(
        (asset.Live ?? throw new InvalidOperationException("TextAsset for the mapping file is null")).text);
}
