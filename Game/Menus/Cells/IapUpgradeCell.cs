/*
 * Adapts an upgrade row to items paid in hard currency. The price comes from the game's list of
 * such items, at the row's Index. UpdateState lets the button be pressed only while the upgrade
 * can be bought, and TriggerBuy checks that before it passes the purchase to the menu and plays
 * the animation.
 */
using Engine;
using Template;

namespace Game;

/// <summary>A lasting upgrade that is paid in gems. Without enough of them the press leads to the store.</summary>
public class IapUpgradeCell : UpgradeCell
{
    public Picture? progressBar;
    public ThemedImage[] themedImages = [];

    public class ThemedImage : IRecord
    {
        public Graphic? image;
        public IAPThemeData.ColourEnum colourEnum;
    }

    public IdleTemplateGameManager GameManager => GameMenu.GameManager;

    /// <summary>
    /// A balance equal to the price is enough: 50 gems buy an item that costs 50. Index must lie
    /// within HardCurrencyItemList.
    /// </summary>
    public override bool Affordable => GameManager.GetHardCurrencyItemUpgradeCost(GameManager.HardCurrencyItemList[Index]) <= GameManager.HardCurrency;

    protected override bool DimsWhenComplete => false;

    public override void OnInstantiate()
    {
        base.OnInstantiate();
        canHoldBuy = true;
    }

    public override void CannotAfford() => GameManager.ShowIapStorePanel();

    public override void TriggerBuy()
    {
        if (!buyButton!.interactable)
            return;
        GameMenu.BuyPressed(this, ButtonPosition, idleUpgrade);
        animator.Live?.SetTrigger(Bought);
    }

    public override void UpdateState()
    {
        // The base goes first, so that the button's state set here is the one that stays.
        base.UpdateState();
        buyButton!.interactable = State == UpgradeState.upgradeable;
    }

    public void ThemeCell(IAPThemeData.Theme theme)
    {
        foreach (var part in themedImages)
        {
            // Any value other than Primary and Secondary takes the tertiary colour.
            part.image!.colour = part.colourEnum switch
            {
                IAPThemeData.ColourEnum.Primary => theme.primaryColour,
                IAPThemeData.ColourEnum.Secondary => theme.secondaryColour,
                _ => theme.tertiaryColour,
            };
        }
    }
}
