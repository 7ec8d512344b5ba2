using Engine;
using Halvik.Ui;

namespace Content.Panels;

/// <summary>Tells the page of a row whose button is held.</summary>
public class PurchaseNode : UiDataStorageNode
{
    /// <summary>Buys once and answers whether that was possible.</summary>
    public Func<bool>? buy;
    public Action<bool>? holdHasChanged;
}

public class PurchasePopulator : UiPopulator
{
    [Needed] public PurchaseNode? purchaseData;
    [Needed] public HeldPurchase? purchase;

    public override UiDataStorageNode? Node => purchaseData;

    public override void Register(UiDataStorageNode node) => purchaseData = (PurchaseNode)node;

    public override void Refresh()
    {
    }

    protected override bool Setup()
    {
        if (purchaseData == null || purchase == null)
            return false;
        purchase.buy = () => purchaseData.buy?.Invoke() == true;
        purchase.HoldHasChanged += held => purchaseData.holdHasChanged?.Invoke(held);
        return true;
    }
}
