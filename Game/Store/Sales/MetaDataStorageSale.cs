/*
 * Holds the sale tables and checks them against the store's catalogue. Products on sale and the
 * entries with their days are separate row types under one base class, linked by the product row's
 * id. TimedSales reads both to find what runs now, while FindProblems compares prices row by row.
 */
using Engine;
using Game.Services;
using Halvik.DataManagement;

namespace Template;

/// <summary>Products that are cheaper for some days, and which days.</summary>
public class MetaDataStorageSale : MetaDataStorage
{
    public override Type AssetType => typeof(MetaDataStorageSaleAsset);
    /// <summary>
    /// Both tables are needed, because an entry counts only together with the product row it names.
    /// </summary>
    public bool Valid => HasDataStorage<MetaDataStorageSaleIap>() && HasDataStorage<MetaDataStorageSaleEntry>();
}

public class MetaDataStorageSaleAsset : DataStorageAsset
{
    /// <summary>A sale that asks for more than usual is none.</summary>
    public override IEnumerable<SheetProblem> FindProblems(Func<object, int> rowOf)
    {
        var prices = Host.Resources.Get<StoreCatalogue>("data_store_catalogue")!.GetDataStorage<StoreCatalogueRow>().ToDictionary(static product => product.id, static product => product.price);
        foreach (var sale in DataStorage.OfType<MetaDataStorageSaleIap>())
        {
            // An unknown product is reported first, as it has no price to compare. Equal prices
            // are reported too: 4.99 in place of 4.99 is a problem, 3.99 is not. Where replaceIap
            // is not in the catalogue, double.MaxValue stands in and the price passes.
            if (!prices.TryGetValue(sale.iap, out var price))
                yield return new SheetProblem("Sale Products", rowOf(sale), "iap", sale.iap, "a product of the store");
            else if (prices.GetValueOrDefault(sale.replaceIap, double.MaxValue) is var usual && price >= usual)
                yield return new SheetProblem("Sale Products", rowOf(sale), "iap", $"{price}", $"less than {usual}, the usual price");
        }
    }

    public override Type BaseNodeType => typeof(MetaDataStorageNodeSale);
    public override string[] NamePrefixList => ["DataStorage", "MetaDataStorageSale"];
}

public abstract class MetaDataStorageNodeSale : MetaDataStorageNode;

/// <summary>A cheaper product, and the one that it stands in for.</summary>
[Sheet("Sale Products")]
public class MetaDataStorageSaleIap : MetaDataStorageNodeSale
{
    /// <summary>
    /// Entries refer to this id through their iapId, not to the store's id in iap.
    /// </summary>
    [Column("id", unique: true)] public string id = "";
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string iap = "";
    [Substitute("AppId", SubstituteAttribute.ReplaceType.ApplicationIdentifier)] public string replaceIap = "";
    /// <summary>
    /// TimedSales skips such a product, and with it the entries that name it.
    /// </summary>
    public bool disabled;

    public override string GetDisplayName(int index, List<DataStorageNode> nodeList) => id;
}
