using Halvik.Ui;

namespace Template;

/// <summary>The store: one shelf, on which each product has its card, and a large card for the season's gold pass.</summary>
public class UiDataPanelIdleIap : UiDataStorageNodePanel
{
    public UiDataStorageNodeCanvas rootCanvas = new();
    public UiDataStorageNodeButton closeButton = new();
    public UiList<Iap> iapList = new();

    public UiDataStorageNodeEnable seasonPassEnable = new(), doubleMoneyEnable = new();
    public UiDataStorageNodeIapText seasonPassPrice = new(), drillSergeantCost = new();
    public UiDataStorageNodeButton seasonPassButton = new(), drillSergeantButton = new();

    /// <summary>What one product holds, how it looks, and what it costs.</summary>
    public class Iap : UiRow
    {
        public UiDataStorageNodeButton button = new();
        public UiDataStorageNodeImage card = new(), image = new();
        public UiDataStorageNodeText titleText = new(), bannerText = new();
        public UiDataStorageNodeEnable bannerEnable = new();
        public UiDataStorageNodeIapText priceText = new();
    }
}
