/*
 * Passes a purchase on to PurchaseManager unchanged and returns that manager's result.
 */
namespace Template;

public abstract partial class BasicTemplateGameManager
{
    public bool Purchase(string iap, bool showPurchaseDialog, Action? onFinished, string marker) =>
        PurchaseManager.Purchase(iap, showPurchaseDialog, onFinished, marker);
}
