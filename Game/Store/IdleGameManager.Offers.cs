using Engine;
using Template;

namespace Game;

/// <summary>What this game has on offer, and what a purchase brings at once.</summary>
public partial class IdleGameManager
{
    public override bool HasManager => base.HasManager || IapManager.HasPurchasedNonConsumable(LegacyNoAdsIap);

    public override bool CanShowNonConsumable(MetaDataStorageIdleNonConsumable nonConsumable, DisplayArea displayArea) => nonConsumable.id switch
    {
        NonConsumable.Customization => !IapManager.HasPurchasedNonConsumable(nonConsumable.iap),
        NonConsumable.DoubleMoney => true,
        NonConsumable.MMA => displayArea != DisplayArea.MainHUD && !HasPuchasedSpecialOfferArea(nameof(AreaId.Area_MMA)),
        _ => false,
    };

    /// <summary>Only boats at sea can be hurried.</summary>
    public override bool GetIsRewardedVideoOfferApplicable(MetaDataStorageRewardedVideo.Type powerUpType) => powerUpType == MetaDataStorageRewardedVideo.Type.DeploymentSpeedup
        ? WarController?.CurrentMission is not null && WarBoatsController.Live is { AnyBoatDeployed: true } : base.GetIsRewardedVideoOfferApplicable(powerUpType);

    protected override void OnProductPurchased(string iap)
    {
        switch (NonConsumableList.Find(product => product.iap == iap).Live)
        {
            case { id: NonConsumable.Customization }:
                mainMenuPanel?.SetCustomizationState(true);
                break;
            // At once, as the payment is noted: a game killed in between would lose the area.
            case { id: NonConsumable.MMA }:
                ExpireSpecialOffer(AreaId.Area_MMA);
                UnlockIAPArea(nameof(AreaId.Area_MMA));
                break;
        }
        base.OnProductPurchased(iap);
    }
}
