/*
 * Moves, holds and zooms the camera for a lesson, and can bring a full boat into view. Targets
 * come from a given transform, a place name looked up by Find, or the first character. Pans leave
 * no trace, while actions that hold the view or change its zoom report to the controller's Leave,
 * and the matching later actions clear those traces again.
 */
using System.Numerics;
using Engine;

namespace Game;

public class TutorialActionPanCamera : TutorialActionAtPlace
{
    public Transform? panCameraToTarget;

    public override void Execute(TutorialController controller)
    {
        // With no target the step passes without moving the view.
        if (Find(panCameraToTarget).Live is { } target)
            controller.GameManager.CameraController.Live?.PanToTarget(target, 1);
    }
}

/// <summary>Brings a place into the view, unless it is well in sight already: below no tile, and not below the sergeant.</summary>
public class TutorialActionPanIfUnseen : TutorialActionAtPlace
{
    /// <summary>In parts of the window, counted from below.</summary>
    private static readonly RectArea wellInSight = new(.3f, .35f, .5f, .5f);

    /// <summary>
    /// Passing null means that only the place name decides the target.
    /// </summary>
    public override void Execute(TutorialController controller) => Show(controller, Find(null));

    protected static void Show(TutorialController controller, Transform? target)
    {
        if (target.Live is not { } place || controller.GameManager.CameraController.Live is not { } view)
            return;
        var point = view.WorldToScreenPoint(place.Position);
        // Dividing by the screen size turns pixels into parts of the window. In a window of 1000
        // by 2000, a point at (400, 800) becomes (.4, .4) and the view stays; (400, 400) becomes
        // (.4, .2) and it pans.
        if (!wellInSight.Contains(new Vector2(point.X, point.Y) / Host.Drawing.ScreenSize))
            view.PanToTarget(place, 1);
    }
}

/// <summary>Shows the boat that waits for the player, with the arrow over the button that sends it off.</summary>
public class TutorialActionShowFullBoat : TutorialActionPanIfUnseen
{
    public override void Execute(TutorialController controller)
    {
        if (controller.GameManager.WarBoatsController.Live?.FullBoat.Live is not { } boat)
            return;
        // The arrow has to be placed first, because the next line brings the arrow itself into
        // view, not the boat.
        controller.ShowWorld3DArrowAt(boat.hud!.launchButton!.Transform);
        Show(controller, controller.arrow!.Transform);
    }
}

/// <summary>Pans there and stays. Without a place, the view is the player's again.</summary>
public class TutorialActionPanCameraAndSetFocus : TutorialActionAtPlace
{
    public Transform? panAndFocusCamera;

    public override void Execute(TutorialController controller)
    {
        var target = Find(panAndFocusCamera);
        // Reported in both cases: true takes the focus, false gives it back.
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
        // A missing target is passed on as well, rather than calling StopFollowing as the action
        // above does.
        controller.GameManager.CameraController.Live?.FollowTransform(target);
    }
}

public class TutorialActionSetCameraFocusOnFirstCharacter : TutorialAction
{
    private const float Seconds = .3f;

    public override void Execute(TutorialController controller)
    {
        // Returns before Leave, so no focus trace is set when there is nobody to follow.
        if (controller.GameManager.FirstCharacter.Live is not { } first)
            return;
        controller.Leave(LessonTraces.Focus, true);
        controller.GameManager.CameraController.Live?.FollowTransform(first.Transform, Seconds, true);
    }
}

public class TutorialActionSetZoomLevel : TutorialAction
{
    public float setZoomLevel;

    public override void Execute(TutorialController controller)
    {
        controller.GameManager.CameraController.Live?.SetZoomLevel(setZoomLevel);
        // Sets two traces at once, and each reset below clears just one. A lesson that zooms needs
        // both resets to clear them.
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
        // Clears the zoom trace only; damping stays marked until TutorialActionResetZoomDamping
        // runs.
        controller.Leave(LessonTraces.Zoom, false);
    }
}

public class TutorialActionResetZoomDamping : TutorialAction
{
    public override void Execute(TutorialController controller)
    {
        controller.GameManager.CameraController.Live?.ResetZoomDamping();
        // Leaves the zoom trace as it is.
        controller.Leave(LessonTraces.Damping, false);
    }
}
