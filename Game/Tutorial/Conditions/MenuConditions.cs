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

/// <summary>The player has upgrades in front of him that make soldiers worth more. The bus stop sells none.</summary>
public class TutorialConditionBuildingMenuOpen : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) =>
        controller.GameManager.GameMenuController.Live is { MenuFullyOpened: true } menus && menus.CurrentMenu.Live is BuildingMenu { Building.Live: not BusStop }
        && !ScreenIsFree.IsCovered(controller.GameManager);
}

/// <summary>The player sees nothing but his base.</summary>
public class TutorialConditionBaseInSight : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) => ScreenIsFree.ShowsBase(controller.GameManager);
}
