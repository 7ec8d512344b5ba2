using Engine;

namespace Game;

public class TutorialActionPanCamera : TutorialActionAtPlace
{
    public Transform? panCameraToTarget;

    public override void Execute(TutorialController controller)
    {
        if (Find(panCameraToTarget).Live is { } target)
            controller.GameManager.CameraController.Live?.PanToTarget(target, 1);
    }
}

/// <summary>The player is to go there by himself. For places that have an arrow of their own.</summary>
public class TutorialActionShowTheWay : TutorialActionAtPlace
{
    public override void Execute(TutorialController controller) => controller.Want(Find(null));
}

/// <summary>Pans there and stays. Without a place, the view is the player's again.</summary>
public class TutorialActionPanCameraAndSetFocus : TutorialActionAtPlace
{
    public Transform? panAndFocusCamera;

    public override void Execute(TutorialController controller)
    {
        var target = Find(panAndFocusCamera);
        controller.Leave(LessonTraces.Focus, target.Live is not null);
        if (target.Live is not null)
            controller.GameManager.CameraController.Live?.FollowTransform(target!, 1, true);
        else
            controller.GameManager.CameraController.Live?.StopFollowing();
    }
}

public class TutorialActionSetCameraFocus : TutorialActionAtPlace
{
    public Transform? focusCamera;

    public override void Execute(TutorialController controller)
    {
        var target = Find(focusCamera);
        controller.Leave(LessonTraces.Focus, target.Live is not null);
        controller.GameManager.CameraController.Live?.FollowTransform(target);
    }
}

public class TutorialActionSetCameraFocusOnFirstCharacter : TutorialAction
{
    private const float Seconds = .3f;

    public override void Execute(TutorialController controller)
    {
        if (controller.GameManager.FirstCharacter.Live is not { } first)
            return;
        controller.Leave(LessonTraces.Focus, true);
        controller.GameManager.CameraController.Live?.FollowTransform(first.Transform, Seconds, true);
    }
}

/// <summary>Points at the boat that waits for the player.</summary>
public class TutorialActionShowFullBoat : TutorialAction
{
    public override void Execute(TutorialController controller) => controller.ShowWorld3DArrow(controller.GameManager.WarBoatsController.Live?.FullBoat.Live?.hull!.Transform);
}

public class TutorialActionSetZoomLevel : TutorialAction
{
    public float setZoomLevel;

    public override void Execute(TutorialController controller)
    {
        controller.GameManager.CameraController.Live?.SetZoomLevel(setZoomLevel);
        controller.Leave(LessonTraces.Zoom | LessonTraces.Damping, true);
    }
}

public class TutorialActionResetZoomLevel : TutorialAction
{
    public override void Execute(TutorialController controller)
    {
        controller.GameManager.CameraController.Live?.ResetZoomLevel();
        // Whatever he does from now on, the view no longer leans in on him.
        controller.GameManager.FirstCharacter = null;
        controller.Leave(LessonTraces.Zoom, false);
    }
}

public class TutorialActionResetZoomDamping : TutorialAction
{
    public override void Execute(TutorialController controller)
    {
        controller.GameManager.CameraController.Live?.ResetZoomDamping();
        controller.Leave(LessonTraces.Damping, false);
    }
}
