/*
 * Links a storage type to its asset type, and that asset to the base class of its records, one of
 * which maps a region to a tier.
 */
using Halvik.DataManagement;

namespace Template;

/// <summary>The records that every game of the template has.</summary>
public class MetaDataStorageTemplate : MetaDataStorage
{
    public override Type AssetType => typeof(MetaDataStorageTemplateAsset);
}

public class MetaDataStorageTemplateAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(MetaDataStorageNodeTemplate);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorageTemplate"];
}

public abstract class MetaDataStorageNodeTemplate : MetaDataStorageNode;

/// <summary>Sorts regions into groups of similar players.</summary>
[Sheet("Segment Tiers")]
public class MetaDataStorageTemplateSegmentTier : MetaDataStorageNodeTemplate
{
    /// <summary>
    /// Matched exactly against the locale's region when interstitials are considered; an unlisted
    /// region gives an empty tier.
    /// </summary>
    public string region = "";
    public string tier = "";

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => region + " (" + tier + ")";
}
