using Halvik.DataManagement;

namespace Template;

/// <summary>Products that are cheaper for some days, and which days.</summary>
public class MetaDataStorageSale : MetaDataStorage
{
    public override Type AssetType => typeof(MetaDataStorageSaleAsset);
    public bool Valid => HasDataStorage<MetaDataStorageSaleIap>() && HasDataStorage<MetaDataStorageSaleEntry>();
}

public class MetaDataStorageSaleAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(MetaDataStorageNodeSale);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorageSale"];
}

public abstract class MetaDataStorageNodeSale : MetaDataStorageNode;

/// <summary>A cheaper product, and the one that it stands in for.</summary>
[Sheet("Sale Products")]
public class MetaDataStorageSaleIap : MetaDataStorageNodeSale
{
    [Column("id", unique: true)] public string id = "";
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string iap = "";
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string replaceIap = "";
    public bool disabled;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}
