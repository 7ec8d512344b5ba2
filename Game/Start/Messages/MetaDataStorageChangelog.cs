/*
 * Holds the changelog records, each a version with its text, from which OverlayPanel picks those
 * to show the player.
 */
using Halvik;
using Halvik.DataManagement;

namespace Template;

/// <summary>What is new in each version.</summary>
public class MetaDataStorageChangelog : MetaDataStorage
{
    public override Type AssetType => typeof(MetaDataStorageChangelogAsset);
}

public class MetaDataStorageChangelogAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(MetaDataStorageNodeChangelog);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorageChangelog"];
}

[Sheet("Changelog")]
public class MetaDataStorageNodeChangelog : MetaDataStorageNode
{
    private const int LongestLabel = 23, Shortened = 20;

    public string version = "";
    public string changes = "";

    /// <summary>
    /// Built anew from the text at each read, so records compare as version numbers.
    /// </summary>
    [SerialiseIgnore] public VersionNumber Version => new(version);
    [SerialiseIgnore] public string Changes => changes;

    /// <summary>
    /// Changes of 23 characters appear whole; 24 are cut to the first 20 plus three dots.
    /// </summary>
    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) =>
        changes.Length == 0 ? version : $"{version} [{(changes.Length > LongestLabel ? changes[..Shortened] + "..." : changes)}]";
}
