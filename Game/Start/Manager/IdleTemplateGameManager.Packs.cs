using Engine;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>
    /// What a pack holds that has arrived without its own record, as after a kill between paying and saving. It was paid for, so it counts.
    /// </summary>
    public PurchaseManager.CurrencyPurchase? OnMissingCurrencyPurchase(string iap)
    {
        SeasonalPassManager.UnlockPremiumPass(iap);
        // A cheaper product holds what it stands in for.
        var usual = FindSale(iap, out _, out var replaced) ? replaced : iap;
        if (IapList.Find(pack => pack.id == usual).Live is not { } found)
            return null;
        return found.value > 0
            ? PurchaseManager.CreateCurrencyPurchase(CurrencyType.Hard, iap, found.value)
            : PurchaseManager.CreateCurrencyPurchase(CurrencyType.Soft, iap, GetOfflineReward((int)found.offlineSeconds));
    }
}
