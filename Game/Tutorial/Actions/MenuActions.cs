/*
 * Opens and closes menus and marks a tutorial phase complete, each action passing a single call to
 * the controller or its game manager.
 */
using Template;

namespace Game;

public class TutorialActionOpenBuildingMenu : TutorialAction
{
    public AreaId openMenu;

    public override void Execute(TutorialController controller) => controller.GameManager.OpenPanel(openMenu);
}

public class TutorialActionOpenManagementMenu : TutorialAction
{
    /// <summary>
    /// This panel is named by a string, where the action above passes an AreaId.
    /// </summary>
    public override void Execute(TutorialController controller) => controller.GameManager.OpenPanel("ManagementAcademy");
}

public class TutorialActionCloseAllMenus : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.GameManager.CloseAllMenus();
}

public class TutorialActionCloseHangarMenu : TutorialAction
{
    /// <summary>
    /// Nothing here picks out the hangar: the call goes to the menu controller, which must exist.
    /// </summary>
    public override void Execute(TutorialController controller) => controller.GameManager.GameMenuController!.CloseMenu();
}

public class TutorialActionMarkPhaseComplete : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.MarkPhaseComplete();
}

/// <summary>Reserved for lessons about the war.</summary>
public class TutorialActionActivateWarButton : TutorialAction;

/// <summary>Reserved for lessons about the war.</summary>
public class TutorialActionResetCurrentWar : TutorialAction;
