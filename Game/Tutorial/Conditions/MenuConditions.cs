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
        && !controller.GameManager.IapVisible && !controller.GameManager.DisplayingMenu;
}

/// <summary>He has closed them, or something else lies over them.</summary>
public class TutorialConditionBuildingMenuIsGone : TutorialConditionBuildingMenuOpen
{
    public override bool GetIsVerified(TutorialController controller) => !base.GetIsVerified(controller);
}

/// <summary>
/// The player sees nothing but his base, and no finger rests on it: a view that moves would slip away below it. Nor does it move already:
/// while one pan runs, another is ignored.
/// </summary>
public class TutorialConditionScreenIsFree : TutorialCondition
{
    public override bool GetIsVerified(TutorialController controller) =>
        ScreenIsFree.For(controller.GameManager) && Host.Input.TouchSpan.Length == 0 && controller.GameManager.CameraController.Live is not { IsPanning: true };
}
