using Halvik.Ui;

namespace Content.Panels;

public class StoreNodes : MenuNodes
{
    /// <summary>Pages one above the other, and offers side by side.</summary>
    public readonly UiDataStorageNodeScrollViewPageSnap shelves = new(), offers = new();

    public readonly OfferNodes starter = new(), manager = new(), special = new();
    public readonly UiList<PackNodes> gemPacks = new(), boostPacks = new(), coinPacks = new();
    public readonly UiDataStorageNodeButton nextShelf = new();
}

/// <summary>A large offer that ends soon. Its sale badge is made from a template, whose parts follow these nodes by name.</summary>
public class OfferNodes : UiRow
{
    public UiDataStorageNodeTimer time = new();
    public UiDataStorageNodeRawText price = new(), sale = new();
    public UiDataStorageNodeButton buy = new();
    public UiDataStorageNodePrefabReference badge = new();

    public OfferNodes() => badge.textList = [new() { id = "sale", data = sale }];
}

/// <summary>One card: what it holds, how it looks, what it costs.</summary>
public class PackNodes : UiRow
{
    public UiDataStorageNodeText title = new(), ribbon = new();
    public UiDataStorageNodeRawText price = new(), gemPrice = new();
    public UiDataStorageNodeImage card = new(), art = new();
    public UiDataStorageNodeEnable hasRibbon = new(), isPile = new(), forMoney = new(), forGems = new();
    public UiDataStorageNodeButton buy = new(), buyForGems = new();
}
