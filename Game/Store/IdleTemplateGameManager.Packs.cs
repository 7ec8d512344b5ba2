using Engine;

namespace Template;

public abstract partial class IdleTemplateGameManager
{
    /// <summary>
    /// What a pack holds that has arrived without its own record, as after a kill between paying and saving. It was paid for, so it counts.
    /// </summary>
    public PurchaseManager.CurrencyPurchase? OnMissingCurrencyPurchase(string iap)
    {
        var usual = IapManager.UsualIap(iap);
        if (Initialiser.PiggyBankManager.Live is { } piggy && usual == piggy.PiggyBankIap)
            return PurchaseManager.CreateCurrencyPurchase(CurrencyType.Hard, usual, piggy.SoldAmount);
        if (IapList.Find(pack => pack.id == usual).Live is { } found)
        {
            return found.value > 0
                ? PurchaseManager.CreateCurrencyPurchase(CurrencyType.Hard, usual, found.value)
                : PurchaseManager.CreateCurrencyPurchase(CurrencyType.Soft, usual, GetOfflineReward((int)found.offlineSeconds));
        }
        SeasonalPassManager.UnlockPremiumPass(usual);
        return null;
    }
}
