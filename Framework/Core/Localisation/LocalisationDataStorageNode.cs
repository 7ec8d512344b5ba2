/*
 * Defines the rows of a localisation table: the languages on offer, and the texts with their
 * translations. LocalisationDataStorage gathers the text rows by key and searches each row's Map
 * when it translates.
 */
using Engine;

namespace Halvik.DataManagement;

public abstract class LocalisationDataStorageBaseNode : DataStorageNode
{
    /// <summary>
    /// Takes the class of the actual row, so renaming a class changes its identifier.
    /// </summary>
    public override string StorageIdentifier => GetType().Name;
}

/// <summary>A language that players can choose.</summary>
[DataStorageNode.Sheet("Languages")]
public class LocalisationDataStorageLanguage : LocalisationDataStorageBaseNode
{
    [Column("Code", unique: true)] public string code = "";
    [Column("Name"), PreserveCase] public string languageName = "";
    [Column("Currency Symbols"), PreserveCase] public string currencySymbols = "";

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => code + " (" + languageName + ")";
}

/// <summary>One text in all its languages.</summary>
public abstract class LocalisationDataStorageNode : LocalisationDataStorageBaseNode
{
    [Column("Key", unique: true), Prefix("loc_{Sheet}_")] public string key = "";
    [ColumnRange("en-GB,en-US")] public Localisation[] localisationList = [];

    /// <summary>
    /// Filled on the first use of Map; later changes to localisationList do not reach it.
    /// </summary>
    private Dictionary<string, string>? cachedMap;

    public class Localisation : IRecord
    {
        /// <summary>
        /// Translate searches with lower-case codes and the dictionary minds case, so "en-us" is
        /// found but "en-US" is not.
        /// </summary>
        [ColumnName] public string language = "";
        [ColumnValue, PreserveCase] public string translation = "";
    }

    /// <summary>
    /// A language listed twice in one row makes this throw.
    /// </summary>
    [SerialiseIgnore]
    public virtual Dictionary<string, string> Map => cachedMap ??= localisationList.ToDictionary(text => text.language, text => text.translation);

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => key;
}

/// <summary>A text from a sheet that has no class of its own.</summary>
public class LocalisationDataStorageText : LocalisationDataStorageNode;
