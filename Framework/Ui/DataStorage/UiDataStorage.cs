using Halvik.DataManagement;

namespace Halvik.Ui;

/// <summary>Stands in a panel's scene and names its nodes.</summary>
public class UiDataStorage : DataStorage
{
    public override Type AssetType => typeof(UiDataStorageAsset);

    public UiDataStorageAsset UiAsset => (UiDataStorageAsset)Asset;

    public void Initialise(UiManager manager) => UiAsset.Initialise(manager);
    public void Shutdown() => UiAsset.Shutdown();
}

/// <summary>Keeps a storage asset referred to from a scene, and nothing else.</summary>
public class UiDataStorageLoader : HostBehaviour
{
    public UiDataStorageAsset? asset;

    public UiDataStorageAsset? UiAsset => asset;
}
