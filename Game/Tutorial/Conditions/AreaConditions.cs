using Engine;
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

public class TutorialConditionSecondGate : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GetUpgradeLevel(IdleUpgrade.Input3Modifier) > 0;
}

/// <summary>An upgrade of an area has that level. The number of gates belongs to no area.</summary>
public class TutorialConditionUpgradeLevel : TutorialCondition
{
    public IdleUpgrade upgrade = IdleUpgrade.Product;
    public AreaId areaId;
    public int level = 1;

    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GetUpgradeLevel(upgrade, areaId.ToString()) >= level;
}

/// <summary>Otherwise more recruits would only stand outside.</summary>
public class TutorialConditionGatesHaveRoom : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.BuildingsController.Live?.Entrance.Live is not { IsFull: true };
}

/// <summary>For a while all gates have been full though there is room in the base. One gate more helps then, and can be paid.</summary>
public class TutorialConditionGatesAreFull : TutorialCondition
{
    private const double Lasts = 20;

    private double since = double.NaN;

    public override bool GetIsVerified(TutorialController controller)
    {
        var game = controller.GameManager;
        if (game.BuildingsController.Live?.Entrance.Live is not { IsFull: true } || !game.IsSpaceInBase)
            since = double.NaN;
        else if (double.IsNaN(since))
            since = Host.Clock.Time;
        return Host.Clock.Time - since > Lasts && game.GetUpgradeLevel(IdleUpgrade.Input3Modifier) + 1 < game.GetGatesCap()
            && game.Currency >= game.GetUpgradeCost(IdleUpgrade.Input3Modifier);
    }

    internal override void Forget() => since = double.NaN;
}
