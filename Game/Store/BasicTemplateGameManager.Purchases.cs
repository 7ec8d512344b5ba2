/*
 * Hands purchases on to PurchaseManager, and adds variants for sales and the restoring of earlier
 * purchases. A sale variant asks ActiveSaleIap which product the running sale sells, then goes
 * through the matching ordinary method, so both kinds share one path.
 */
namespace Template;

public abstract partial class BasicTemplateGameManager
{
    public bool Purchase(string iap, bool showPurchaseDialog, Action? onFinished, string marker) =>
        PurchaseManager.Purchase(iap, showPurchaseDialog, onFinished, marker);

    public bool PurchaseCurrency<T>(string iap, bool showPurchaseDialog, T currencyType, double amount, Action? onFinished, string marker) where T : struct, Enum =>
        PurchaseManager.PurchaseCurrency(iap, showPurchaseDialog, currencyType, amount, onFinished, marker);

    public bool PurchaseWorldCurrency<T>(string iap, bool showPurchaseDialog, int world, T currencyType, double amount, Action? onFinished, string marker) where T : struct, Enum =>
        PurchaseManager.PurchaseWorldCurrency(iap, showPurchaseDialog, world, currencyType, amount, onFinished, marker);

    /// <summary>The same pack, cheaper. False and no product when the sale does not run.</summary>
    public bool PurchaseCurrencySale<T>(string id, bool showPurchaseDialog, T currencyType, double amount, out string? purchasedIap, Action? onFinished, string marker) where T : struct, Enum
    {
        // Set before the purchase is tried. A product together with a false result means that the
        // sale runs, but the purchase call returned false.
        purchasedIap = ActiveSaleIap(id, out var iap) ? iap : null;
        return purchasedIap is not null && PurchaseCurrency(iap, showPurchaseDialog, currencyType, amount, onFinished, marker);
    }

    public bool PurchaseWorldCurrencySale<T>(string id, bool showPurchaseDialog, int world, T currencyType, double amount, out string? purchasedIap, Action? onFinished, string marker) where T : struct, Enum
    {
        purchasedIap = ActiveSaleIap(id, out var iap) ? iap : null;
        return purchasedIap is not null && PurchaseWorldCurrency(iap, showPurchaseDialog, world, currencyType, amount, onFinished, marker);
    }

    /// <summary>Asks the store for everything that was bought before.</summary>
    public void RestorePurchases()
    {
        // The callback reads this variable when it runs, not when it is made, so it can dispose a
        // handle that is assigned only after the call has returned true.
        IDisposable? busy = null;
        if (IapManager.RestorePurchases(_ => busy?.Dispose()))
            busy = SetBusy();
    }
}
