using Halvik.Ui;

namespace Template;

/// <summary>Shared settings of the interface.</summary>
public class UiConfigurationDataStorage : UiDataStorage
{
    public override Type AssetType => typeof(UiConfigurationDataStorageAsset);
}
