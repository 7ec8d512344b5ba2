using Engine;
using Template;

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

/// <summary>The player has opened this very place. Whatever else he opens is his own affair.</summary>
public class TutorialConditionPlaceOpened : TutorialConditionWaitForMenuOpen
{
    /// <summary>None for the office.</summary>
    public AreaId place;

    public override bool GetIsVerified(TutorialController controller) => base.GetIsVerified(controller) && controller.GameManager.GameMenuController!.CurrentMenu.Live switch
    {
        ManagementMenu => place == AreaId.Area_Null,
        SpecopsMenu => place == AreaId.Area_SpecOpsRecruitment,
        BuildingMenu or EntranceMenu => controller.GameManager.CurrentBuilding.Live?.AreaId == place,
        _ => false,
    };
}

public class TutorialConditionMapOpened : TutorialConditionWaitForMenuOpen
{
    public override bool GetIsVerified(TutorialController controller) => base.GetIsVerified(controller) && controller.GameManager.GameMenuController!.CurrentMenu.Live is WorldMap;
}
