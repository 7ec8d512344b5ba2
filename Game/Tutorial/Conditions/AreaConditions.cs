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

/// <summary>The player has the coins for an upgrade that he has never bought there. Without an area, it is one of the whole base.</summary>
public class TutorialConditionFirstUpgrade : TutorialCondition
{
    public IdleUpgrade upgrade = IdleUpgrade.Product;
    public AreaId areaId;

    public override bool GetIsVerified(TutorialController controller)
    {
        var manager = controller.GameManager;
        return areaId == AreaId.Area_Null
            ? manager.GetUpgradeLevel(upgrade) == 0 && manager.CanUpgrade(upgrade)
            : manager.GetUpgradeLevel(upgrade, areaId) == 0 && manager.CanUpgrade(upgrade, areaId);
    }
}
