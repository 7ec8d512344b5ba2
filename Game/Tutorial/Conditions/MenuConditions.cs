using Engine;

namespace Game;

/// <summary>None is open; one may still be sliding out.</summary>
public class TutorialConditionCloseMenu : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController.Live is { MenuOpen: false };
}

public class TutorialConditionWaitForMenuClose : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController.Live is { MenuFullyClosed: true };
}

public class TutorialConditionWaitForMenuOpen : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController.Live is { MenuFullyOpened: true };
}
