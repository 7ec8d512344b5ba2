using Template;

namespace Game;

public class TutorialConditionAreaNotUnlocked : TutorialCondition
{
    public AreaId areaNotUnlocked;

    public override bool GetIsVerified(TutorialController controller) => !controller.GameManager.GetAreaUnlocked(areaNotUnlocked.ToString());
}

public class TutorialConditionAreaUnlocked : TutorialCondition
{
    public AreaId areaUnlocked;

    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GetAreaUnlocked(areaUnlocked.ToString());
}

/// <summary>An upgrade of an area has that level. The number of gates belongs to no area.</summary>
public class TutorialConditionUpgradeLevel : TutorialCondition
{
    public IdleUpgrade upgrade = IdleUpgrade.Product;
    public AreaId areaId;
    public int level = 1;

    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GetUpgradeLevel(upgrade, areaId.ToString()) >= level;
}

/// <summary>The player has the coins for an upgrade of an area, and has never bought it there.</summary>
public class TutorialConditionFirstUpgrade : TutorialCondition
{
    public IdleUpgrade upgrade = IdleUpgrade.Product;
    public AreaId areaId;

    public override bool GetIsVerified(TutorialController controller) =>
        controller.GameManager.GetUpgradeLevel(upgrade, areaId.ToString()) == 0 && controller.GameManager.CanUpgrade(upgrade, areaId);
}
