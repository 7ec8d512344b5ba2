namespace Game;

/// <summary>None is open; one may still be sliding out.</summary>
public class TutorialConditionCloseMenu : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController is { MenuOpen: false };
}

public class TutorialConditionWaitForMenuClose : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController is { MenuFullyClosed: true };
}

public class TutorialConditionWaitForMenuOpen : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => controller.GameManager.GameMenuController is { MenuFullyOpened: true };
}
