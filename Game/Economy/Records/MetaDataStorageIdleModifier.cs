using Halvik.DataManagement;

namespace Template;

/// <summary>Factors on everything that happens in a world or zone.</summary>
public abstract class MetaDataStorageIdleModifier : MetaDataStorageNodeIdle
{
    /// <summary>Shown as what a world or zone asks for.</summary>
    public int unlockLevel;
    public double inputRateMultiplier = 1;
    public double inputRateCostMultiplier = 1;
    public double inputCapacity1CostMultiplier = 1;
    public double inputCapacity2CostMultiplier = 1;
    public double productValueMultiplier = 1;
    public double productCostMultiplier = 1;
    public double processingRateMultiplier = 1;
    public double processingCostMultiplier = 1;
    public double processingCapacity1CostMultiplier = 1;
    public double processingCapacity2CostMultiplier = 1;
    public double outputRateMultiplier = 1;
    public double outputRateCostMultiplier = 1;
    public double outputCapacity1CostMultiplier = 1;
    public double outputCapacity2CostMultiplier = 1;
    public double deliveryRateMultiplier = 1;
    public double deliveryRateCostMultiplier = 1;
    public double deliveryCapacity1CostMultiplier = 1;
    public double deliveryCapacity2CostMultiplier = 1;
}

/// <summary>A base that is begun anew, for better pay. Rows count from world 0.</summary>
[Sheet("Worlds")]
public class MetaDataStorageIdleWorld : MetaDataStorageIdleModifier
{
    public string world = "";
    public string id = "";
    public string unlockDependency = "";
    public double unlockCost;
    public string currencyPrefix = "$";
    public string currencySuffix = "";
    public string hardCurrencyPrefix = "£";
    public double initialCurrency;
    public double initialHardCurrency;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => world;
}

[Sheet("Zones")]
public class MetaDataStorageIdleZone : MetaDataStorageIdleModifier
{
    public double cost;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => $"Zone {index}";
}

/// <summary>A training area. The order of the rows is that of unlocking and of every list of buildings.</summary>
[Sheet("Areas Modifier")]
public class MetaDataStorageIdleAreasModifier : MetaDataStorageNodeIdle
{
    [Column("areaId", unique: true)] public AreaId areaId;
    public int unlockLevel;
    public double cost = 1;
    public double productValueMultiplier = 1;
    public double productCostMultiplier = 1;
    public double processingRateMultiplier = 1;
    public double processingCostMultiplier = 1;
    public double processingCapacity1CostMultiplier = 1;
    public double processingCapacity2CostMultiplier = 1;
    public int processingCapacity1Max = 1;
    public int processingCapacity2Max = 1;
    /// <summary>On the price of the multiplier that is bought with gems.</summary>
    public double premiumProductMultiplier = 1;
    public int constructionTimeMultiplier = 1;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => areaId.ToString();
}

[Sheet("Character Class Modifier")]
public class MetaDataStorageIdleCharacterClassModifier : MetaDataStorageNodeIdle
{
    [Column("classId", unique: true)] public string classId = "";
    /// <summary>Soldiers of the class come once this area is open.</summary>
    public AreaId unlockDependency;
    public double productValueMultiplier = 1;
    public double productValueCostMultiplier = 1;
    public double processingRateMultiplier = 1;
    public double processingRateCostMultiplier = 1;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => classId;
}

/// <summary>The way of a class through the base; empty places are skipped.</summary>
[Sheet("Character Class Profiles")]
public class MetaDataStorageIdleCharacterClassProfiles : MetaDataStorageNodeIdle
{
    public string classId = "";
    public AreaId area1;
    public AreaId area2;
    public AreaId area3;
    public AreaId area4;
    public AreaId area5;
    public AreaId area6;
    public AreaId area7;
    public AreaId area8;
    public AreaId area9;
    public AreaId area10;
    public AreaId area11;
    public AreaId area12;
    public AreaId area13;

    internal List<AreaId> Route =>
        [.. new[] { area1, area2, area3, area4, area5, area6, area7, area8, area9, area10, area11, area12, area13 }.Where(area => area != AreaId.Area_Null)];

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => classId;
}
