/*
 * Adjusts the player's money and has the game manager refresh its data for a lesson.
 */
using Engine;
using Template;

namespace Game;

/// <summary>A gift: just what the next upgrade costs.</summary>
public class TutorialActionAddMoneyForUpgrade : TutorialAction
{
    public int numUpgrades = 1;
    public IdleUpgrade upgrade = IdleUpgrade.Product;
    public AreaId areaId;

    public override void Execute(TutorialController controller)
    {
        var manager = controller.GameManager;
        var area = areaId.ToString();
        // The price at the current level is multiplied, without looking at later levels: a price
        // of 50 and numUpgrades 3 give 150.
        var gift = numUpgrades * manager.GetUpgradeCost(upgrade, area, manager.GetUpgradeLevel(upgrade, area));
        // The hand's position is passed along, so the blocker and its hand must exist.
        manager.AwardUICurrency(gift, "Tutorial", upgrade.ToString(), controller.uiBlocker!.hand!.Transform.Position, TemplateAnalyticsManager.ResourceItemType.Gift);
    }
}

public class TutorialActionResetMoney : TutorialAction
{
    public override void Execute(TutorialController controller)
    {
        // Without a first world the currency stays as it is.
        if (controller.GameManager.GetWorld(0).Live is { } first)
            controller.GameManager.Currency = first.initialCurrency;
    }
}

public class TutorialActionResetUpgrades : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.GameManager.RefreshData();
}
