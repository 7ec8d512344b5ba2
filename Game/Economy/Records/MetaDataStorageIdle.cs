using Halvik.DataManagement;

namespace Template;

/// <summary>All numbers that tune the game, one record for each row of its sheets.</summary>
public class MetaDataStorageIdle : MetaDataStorage
{
    public override Type AssetType => typeof(MetaDataStorageIdleAsset);
}

public class MetaDataStorageIdleAsset : DataStorageAsset
{
    public override Type BaseNodeType => typeof(MetaDataStorageNodeIdle);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorageIdle"];

    public override IEnumerable<SheetProblem> FindProblems(Func<object, int> rowOf) => new SheetRules(this, rowOf).Check();
}

/// <summary>The base of all records that tune the game.</summary>
public abstract class MetaDataStorageNodeIdle : MetaDataStorageNode;
