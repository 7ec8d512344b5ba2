using Halvik.DataManagement;

namespace Game.Services;

/// <summary>What the store's own pages say about each product. The game never reads it: it asks the store.</summary>
public class StoreCatalogue : DataStorage
{
    public override Type AssetType => typeof(StoreCatalogueAsset);
}

public class StoreCatalogueAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(StoreCatalogueRow);
}

[Sheet("Products")]
public class StoreCatalogueRow : DataStorageNode
{
    [Column("id", unique: true), Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string id = "";
    public double price;
    public string currency = "";
    public string title = "";
    public string description = "";

    public override string StorageIdentifier => GetType().Name;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}
